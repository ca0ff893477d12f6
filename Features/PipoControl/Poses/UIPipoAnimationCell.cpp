/*
 * Fills one cell of the pose grid with its icon, its pose and the callback for a click.
 */
#include "Features/PipoControl/Poses/UIPipoAnimationCell.h"

#include "Framework/Looks/Images/UIElementImageAsync.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPipoAnimationCell> registeredUIPipoAnimationCell;
}

void UIPipoAnimationCell::LoadContents(std::string icon, std::string pose,
                                       std::function<void(const std::string&)> onClick) {
    // Each call replaces pose and callback together, so a cell that is filled again reports its
    // new pose. The icon is not waited for.
    _pose = std::move(pose);
    _onClick = std::move(onClick);
    _poseImage->SetCataloguedSpriteAsync(std::move(icon), Framework::Placeholder::Shown);
}

void UIPipoAnimationCell::Describe(ComponentRecord<UIPipoAnimationCell>& record) {
    using Self = UIPipoAnimationCell;
    record.Fields<&Self::_poseImage, &Self::_selectObject>();
    record.Operations<&Self::HandleOnClick>();
}

}
