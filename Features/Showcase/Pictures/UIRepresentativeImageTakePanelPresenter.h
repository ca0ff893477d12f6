#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Showcase/Pictures/TakeRepresentativeResult.h"
#include "Framework/Looks/Fwd.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Base {
class WorldScreenShotService;
}

namespace Nimb::Game {

// The player looks for a view of his village and takes it, as often as he likes.
class UIRepresentativeImageTakePanelPresenter : public Component {
public:
    enum class ChooseSlot { Now, Afterwards };

    void SetTargetSlot(RepresentativeImageSlotType slot, ChooseSlot choose);
    // Cancelled when he leaves without one, whichever way.
    Task<TakeRepresentativeResult> WaitForResult() const { return _result.GetTask(); }

    void HandleClickTakeScreenShot();
    void HandleClickExitConfirm();
    void HandleClickRegisterButton();
    void HandleClickClose();

    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIRepresentativeImageTakePanelPresenter>& record);

private:
    Task<> RegisterAsync();
    void Flash() const;

    Handle<RawImage> _screenShotImage;
    Handle<Graphic> _flash;
    Handle<RectTransform> _frame;
    // Its states: looking for a view, and looking at what was taken.
    Handle<Framework::SimpleFSMController> _fsmController;
    const Base::WorldScreenShotService* _screenShotService = nullptr;
    Framework::PopupOpener* _popupOpener = nullptr;
    RepresentativeImageFlowServant* _servant = nullptr;
    Framework::SoundPlayer* _soundPlayer = nullptr;

    RepresentativeImageSlotType _targetSlotType = RepresentativeImageSlotType::Representative;
    ChooseSlot _chooseSlot = ChooseSlot::Now;
    std::shared_ptr<Texture2D> _screenShot;
    CompletionSource<TakeRepresentativeResult> _result;
    OneFlow _registering;
};

}
