/*
 * Turns one popup into one awaited answer. A click stores the choice and asks the popup to exit,
 * while the task completes in OnDestroy, so the caller resumes once the popup is torn down.
 */
#include "Features/Onboarding/FirstEntry/FirstEntrySkipFlow.h"

#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

Task<FirstEntrySkipResult> FirstEntrySkipFlow::PromptAsync() {
    const auto* popup =
        co_await PopupViews::OpenAsync<UIFirstEntrySkipPopupPresenter>(_popupOpener, "FirstEntrySkipPopup");
    co_return co_await popup->WaitAsync();
}

void UIFirstEntrySkipPopupPresenter::Answer(FirstEntrySkipResult answer) {
    // This asks whether an answer exists, not which one: Skip has the value 0 but still blocks a
    // later Continue.
    if (_answer) return;
    _answer = answer;
    _popupExit->ExitAsync();
}

void UIFirstEntrySkipPopupPresenter::OnDestroy() { _answer ? _end.SetResult(*_answer) : _end.SetCancelled(); }

void UIFirstEntrySkipPopupPresenter::Describe(ComponentRecord<UIFirstEntrySkipPopupPresenter>& record) {
    using Self = UIFirstEntrySkipPopupPresenter;
    record.Injects<&Self::_popupExit>();
    record.Operations<&Self::OnClickSkipButton, &Self::OnClickContinueButton>();
}

namespace {
const RegisterComponent<UIFirstEntrySkipPopupPresenter> registeredUIFirstEntrySkipPopupPresenter;
}

}
