/*
 * Declares the popup in which a new picture is compared with the old ones and registered for a
 * slot. LoadContents comes first; whoever opened the popup then awaits WaitForResult, which ends
 * with a completed registration or with the popup's destruction.
 */
#pragma once

#include "Engine/Interface/Selectable.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Showcase/Pictures/TakeRepresentativeResult.h"
#include "Features/Showcase/Pictures/UIRepresentativeImageListBasePresenter.h"
#include "Framework/Screens/Fwd.h"
#include "Framework/Sound/Fwd.h"

namespace Nimb::Game {

// The player chooses which of his pictures the new one replaces. Holding a button shows the new one over the old.
class UIRepresentativeImageRegisterPopupPresenter : public Component {
public:
    void LoadContents(RepresentativeImageSlotType showSlotType, std::shared_ptr<Texture2D> newImageTexture);
    // Cancelled when it is closed.
    Task<TakeRepresentativeResult> WaitForResult() const { return _result.GetTask(); }
    void HandleClickRegisterImage();
    void SetActiveNewImageWithTween(bool isShown);

    void OnUpdate() override;
    // Ends the wait of a caller when nothing was registered, so that he isn't left hanging.
    void OnDestroy() override { _result.TrySetResult(TakeRepresentativeResult()); }
    static void Describe(ComponentRecord<UIRepresentativeImageRegisterPopupPresenter>& record);

private:
    Task<> RegisterAsync();

    Handle<RawImage> _newImage;
    Handle<Selectable> _compareButton;
    Handle<UIRepresentativeImageListBasePresenter> _base;
    Framework::IPopupExit* _popupExit = nullptr;
    RepresentativeImageFlowServant* _servant = nullptr;
    Framework::SoundPlayer* _soundPlayer = nullptr;

    std::shared_ptr<Texture2D> _newImageTexture;
    // The button's state as last acted upon, against which OnUpdate finds a press or a release.
    bool _isComparing = false;
    CompletionSource<TakeRepresentativeResult> _result;
    // Holds the running registration, which works on this object's members.
    OneFlow _registering;
};

}
