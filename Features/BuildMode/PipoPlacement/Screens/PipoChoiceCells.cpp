/*
 * Fills the cells from which a Pipo and a pose are chosen. The Pipo cell leaves both picture and
 * click to its inner presenter, while the pose cell keeps its number and reports the click itself.
 */
#include "Features/BuildMode/PipoPlacement/Screens/PipoChoiceCells.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"

namespace Nimb::Game {

void UISelectPipoCell::Init(std::function<void(PerkKey)> onClick) { _pipoCell->Init(std::move(onClick)); }

void UISelectPipoCell::LoadContents(PerkKey pipo, bool isPlaced, bool isSelected) {
    _pipoCell->LoadContents(pipo);
    _pipoCell->SetActiveSelected(isSelected);
    _placed->SetActive(isPlaced);
}

// There is no click operation here, as the inner cell was given the callback in Init.
void UISelectPipoCell::Describe(ComponentRecord<UISelectPipoCell>& record) {
    using Self = UISelectPipoCell;
    record.Fields<&Self::_pipoCell, &Self::_placed>();
}

void UISelectPoseCell::LoadContents(std::string icon, int pose, bool isSelected) {
    _pose = pose;
    _selected->SetActive(isSelected);
    // The icon comes asynchronously behind a placeholder. The pose is already stored by then, so a
    // click needs no icon.
    _image->SetCataloguedSpriteAsync(std::move(icon), Framework::Placeholder::Shown);
}

void UISelectPoseCell::Describe(ComponentRecord<UISelectPoseCell>& record) {
    using Self = UISelectPoseCell;
    record.Fields<&Self::_image, &Self::_selected>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UISelectPipoCell> registeredUISelectPipoCell;
const RegisterComponent<UISelectPoseCell> registeredUISelectPoseCell;
}

}
