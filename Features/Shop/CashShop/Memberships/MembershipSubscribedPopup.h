/*
 * Declares the popup for new members and its opener. The presenter is of no use until one of its
 * loaders has chosen the look, which the opener does as soon as the popup exists.
 */
#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Framework {
struct IPopupExit;
}

namespace Nimb::Game {

// Welcomes a new member.
class UIMembershipSubscribedPopupPresenter : public Component {
public:
    void LoadContents_Cash() { Show(Look::Cash); }
    void LoadContents_Trial(int days);
    void LoadContents_Lite(int days);
    void HandleOnClick();
    static void Describe(ComponentRecord<UIMembershipSubscribedPopupPresenter>& record);

private:
    // The values are passed on as state numbers, so their order has to match the states of the
    // controller: Cash is 0, Trial 1 and Lite 2.
    enum class Look { Cash, Trial, Lite };
    void Show(Look look) { _simpleFSMController->SetStateWithoutTransition(static_cast<int>(look)); }

    Handle<Framework::SimpleFSMController> _simpleFSMController;
    // Each is written only by the loader of its own look.
    Handle<UIText> _trialDescText, _liteDescText;
    const TextRepo* _textRepo = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
};

// The tasks end when the popup is there.
class MembershipSubscribedPopupOpener : public Object {
public:
    explicit MembershipSubscribedPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    Task<> OpenAsync_Cash();
    Task<> OpenAsync_Trial(int days);
    Task<> OpenAsync_Lite(int days);

private:
    Task<UIMembershipSubscribedPopupPresenter*> Open_Internal();

    Framework::PopupOpener& _popupOpener;
};

}
