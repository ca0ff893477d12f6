#pragma once

#include <functional>

#include "Base/Records/PipoAppearance.h"
#include "Game/Previews/Pipos/PipoPreviewImage.h"
#include "Game/Previews/Stages/PictureFill.h"

namespace Nimb::Game {

// A Pipo from head to foot, in its clothes and moving.
class UIPipoFullImageRenderPresenter : public Component {
public:
    // In the clothes of a perk Pipo. The colour covers those that the player doesn't have. The callback may be empty.
    void LoadContents(PerkKey perkKey, bool useFillColor, std::function<void()> clickCallback);
    void LoadContents(const PipoAppearance& appearance, std::function<void()> clickCallback);
    // From its beginning. One that the Pipo does not know is logged, and it stands idle.
    void PlayAnimation(const std::string& stateName);
    void SetPipoFillColor(const Color& color);
    void HandleOnClickPipo();

    static void Describe(ComponentRecord<UIPipoFullImageRenderPresenter>& record);

private:
    PipoBaseSkeleton& Skeleton();

    // Those on the same object unless they are given.
    Handle<PipoBaseSkeleton> _pipoBaseSkeleton;
    Handle<RawImage> _pipoRenderImage;
    Color _notOwnedColor{0.5f, 0.5f, 0.5f, 0.5f};
    Color _emptyColor = Color::Clear;
    const Data::PerkPipoRichTable* _perkPipoRichTable = nullptr;
    const PipoAppearanceServiceCollection* _pipoAppearanceServices = nullptr;
    std::function<void()> _clickCallback;
    PictureFill _fill;
};

}
