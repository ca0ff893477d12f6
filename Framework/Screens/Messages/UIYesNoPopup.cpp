/*
 * Asks a question and keeps the answer until someone fetches it. Both buttons go through Answer,
 * which stores the choice, runs the callback and asks the popup to close. WaitAsync watches the
 * stored choice, and the end of the popup counts as no.
 */
#include "Framework/Screens/Messages/UIYesNoPopup.h"

#include "Base/Scenes/SceneObjects.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Popups/PopupBehaviours.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Framework {

namespace {
const RegisterScreen<UIYesNoPopup> registeredUIYesNoPopup("UIYesNoPopup");

// The X answers no as well.
void ShowRefusals(const UIYesNoPopup& popup, const Button& noButton, bool areShown) {
    SetGOActive(noButton, areShown);
    const auto* close = popup.GetComponentInChildren<PopupCloseActionBehaviour>(Inactive::Included);
    if (close) SetGOActive(*close, areShown);
}

}

void UIYesNoPopup::OnAwake() {
    // The callback is read at the click, not here, so it may be set or replaced after the popup
    // awoke.
    _yesButton->OnClick.AddListener([this] { Answer(true, _onClickYes); });
    _noButton->OnClick.AddListener([this] { Answer(false, _onClickNo); });
}

void UIYesNoPopup::Answer(bool input, const std::function<void()>& callback) {
    // Stored before the callback and the exit, so OnDestroy finds an answer and leaves it alone.
    _input = input;
    if (callback) callback();
    PopupUtils::ExitNearestPopupAsync(Owner());
}

void UIYesNoPopup::OnDestroy() {
    if (!_input) _input = false;
}

Task<bool> UIYesNoPopup::WaitAsync() {
    co_await WaitUntil([this] { return _input.has_value() || !IsAlive(); });
    // Fetching the answer empties it, so it serves one wait. The next wait needs another answer or
    // the end of the popup.
    co_return std::exchange(_input, std::nullopt).value_or(false);
}

// What remains is the yes button, for messages that can only be confirmed.
UIYesNoPopup& UIYesNoPopup::ShowOnlyOneButton() {
    SetGOActive(*_yesButton, true);
    ShowRefusals(*this, *_noButton, false);
    return *this;
}

UIYesNoPopup& UIYesNoPopup::ShowTwoButton() {
    SetGOActive(*_yesButton, true);
    ShowRefusals(*this, *_noButton, true);
    return *this;
}

// The setters return the popup itself so that calls can be chained.
UIYesNoPopup& UIYesNoPopup::SetText(const std::string& text) { return _text->Text = text, *this; }
UIYesNoPopup& UIYesNoPopup::SetTitleText(const std::string& text) { return _titleText->Text = text, *this; }
UIYesNoPopup& UIYesNoPopup::SetSubText(const std::string& text) {
    SetGOActive(*_subText, true);
    return _subText->Text = text, *this;
}
UIYesNoPopup& UIYesNoPopup::SetYesButtonText(const std::string& text) { return _yesButtonText->Text = text, *this; }
UIYesNoPopup& UIYesNoPopup::SetNoButtonText(const std::string& text) { return _noButtonText->Text = text, *this; }
UIYesNoPopup& UIYesNoPopup::SetOnClickYes(std::function<void()> callback) {
    _onClickYes = std::move(callback);
    return *this;
}
UIYesNoPopup& UIYesNoPopup::SetOnClickNo(std::function<void()> callback) {
    _onClickNo = std::move(callback);
    return *this;
}

void UIYesNoPopup::Describe(ComponentRecord<UIYesNoPopup>& record) {
    using Self = UIYesNoPopup;
    record.Fields<&Self::_titleText, &Self::_text, &Self::_subText, &Self::_yesButton, &Self::_noButton,
                  &Self::_yesButtonText, &Self::_noButtonText>();
}

}
