/*
 * Opens the popup that greets a new member and gives it one of three looks: cash, trial or lite.
 * Each opener method awaits the same popup and then calls the matching loader, which sets the look
 * and, for trial and lite, writes the number of days into that look's text. A click leaves the
 * popup.
 */
#include "Features/Shop/CashShop/Memberships/MembershipSubscribedPopup.h"

#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMembershipSubscribedPopupPresenter> registeredUIMembershipSubscribedPopupPresenter;
}

void UIMembershipSubscribedPopupPresenter::LoadContents_Trial(int days) {
    // Each look has its own text, so the state and the text that is filled have to belong
    // together.
    Show(Look::Trial);
    _trialDescText->Text = TextRepoUtils::Format(*_textRepo, MembershipTextKeys::SubscribedTrialDaysDescFormat, days);
}

void UIMembershipSubscribedPopupPresenter::LoadContents_Lite(int days) {
    Show(Look::Lite);
    _liteDescText->Text = TextRepoUtils::Format(*_textRepo, MembershipTextKeys::SubscribedLiteDaysDescFormat, days);
}

void UIMembershipSubscribedPopupPresenter::HandleOnClick() { _popupExit->ExitAsync(); }

void UIMembershipSubscribedPopupPresenter::Describe(ComponentRecord<UIMembershipSubscribedPopupPresenter>& record) {
    using Self = UIMembershipSubscribedPopupPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_trialDescText, &Self::_liteDescText>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_textRepo, &Self::_popupExit>();
}

// Not a coroutine itself: it passes on the task, and the callers await it.
Task<UIMembershipSubscribedPopupPresenter*> MembershipSubscribedPopupOpener::Open_Internal() {
    return PopupViews::OpenAsync<UIMembershipSubscribedPopupPresenter>(_popupOpener, "UIMembershipSubscribedPopup");
}

// Takes no days, as the cash look has no text to fill in.
Task<> MembershipSubscribedPopupOpener::OpenAsync_Cash() { (co_await Open_Internal())->LoadContents_Cash(); }
Task<> MembershipSubscribedPopupOpener::OpenAsync_Trial(int days) {
    (co_await Open_Internal())->LoadContents_Trial(days);
}
Task<> MembershipSubscribedPopupOpener::OpenAsync_Lite(int days) {
    (co_await Open_Internal())->LoadContents_Lite(days);
}

}
