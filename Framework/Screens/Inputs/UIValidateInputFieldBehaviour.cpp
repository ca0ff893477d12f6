/*
 * Takes text from the player, keeps it within a weight limit, and gives it out through a task once
 * it is confirmed. Each change of the text is measured, cut when it is too heavy, counted on
 * screen, and turned into a valid state that switches the button. The confirm button completes the
 * task only when no server error is kept and the length fits. Loading contents ends the task that
 * was waited for and begins another. Refused characters are only noted at first, and told of in
 * the next update.
 */
#include "Framework/Screens/Inputs/UIValidateInputFieldBehaviour.h"

#include <fmt/format.h>

#include "Base/Scenes/SceneObjects.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/RichTextHelper.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Core/Text.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Framework/Screens/Notices/Alert.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<UIValidateInputFieldBehaviour> registeredUIValidateInputFieldBehaviour;
}

void UIValidateInputFieldBehaviour::OnAwake() {
    // A validator set beforehand stays. LoadContents relies on it, so that has to run after this.
    if (!_inputValidator) _inputValidator = _inputField->Owner().GetOrAddComponent<UIInputValidator>();
    _inputField->OnValueChanged.AddListener(*this, &UIValidateInputFieldBehaviour::HandleOnChangeInputValue);
    _inputValidator->OnRefuse.Add(*this, &UIValidateInputFieldBehaviour::HandleOnRefuse);
}

void UIValidateInputFieldBehaviour::LoadContents(const InputContents& contents) {
    _byteTextMessageOverridden = !contents.OverrideByteTextMessage.empty();
    if (_byteMessageText) SetGOActive(*_byteMessageText, contents.Validator || _byteTextMessageOverridden);
    _inputWeightValidator = contents.Validator.value_or(InputWeightValidator::TextValidator);
    TryClearServerError();
    // Otherwise the next tap would bring the refused text back over the new contents.
    _lastBanAlertText.clear();
    RestartTask();
    _inputValidator->SetAllowedCharacter(contents.AllowedCharacter);
    // No event is raised here, so the count and the valid state are worked out by hand below.
    // Without a default the text in the field stays.
    if (contents.DefaultInput) _inputField->SetTextWithoutNotify(std::string(Trim(*contents.DefaultInput)));
    // Only numbers and nothing else: Letter and Number together remain Standard.
    const bool isNumber = contents.AllowedCharacter == CharacterCategory::Number;
    _inputField->ContentType = isNumber ? InputContentType::IntegerNumber : InputContentType::Standard;
    UpdateByteTexts(MeasuredText());
    if (contents.ActivateImmediately) _inputField->ActivateInputField();
    SetIsValid(CheckLengthValid(MeasuredText()));
    if (_byteMessageText && _byteTextMessageOverridden) _byteMessageText->Text = contents.OverrideByteTextMessage;
}

// The new source is in place before the old task ends, so whoever resumes and asks for Task at
// once gets the new one. The empty result ends a loop that waits for texts.
void UIValidateInputFieldBehaviour::RestartTask() { std::exchange(_tcs, {}).TrySetResult(std::nullopt); }

void UIValidateInputFieldBehaviour::SetIsValid(bool isValid) {
    // _isValid starts out empty, so the first call goes through even for false, and the button
    // gets its state.
    if (_isValid == isValid) return;
    _isValid = isValid;
    if (_buttonController) _buttonController->SetStateWithoutTransition(!isValid);
    OnChangedValidState(isValid);
}

void UIValidateInputFieldBehaviour::HandleOnChangeInputValue(std::string) {
    // What was refused must not come back over a text that was pasted meanwhile.
    if (!_lastBanAlertText.empty() && !_inputField->Text().empty()) {
        _lastBanAlertText.clear();
        TryClearServerError();
    }
    std::string text = MeasuredText();
    if (_inputWeightValidator.UseWeightLimit) {
        // MeasuredText has no blanks around it, so it goes back into the field only when it was
        // cut. Writing it each time would eat the blank after a word before the next one is typed.
        if (auto cut = InputWeightCalculator::TryApplyCharacterLimit(text, _inputWeightValidator.MaxWeight)) {
            text = std::move(*cut);
            _inputField->SetTextWithoutNotify(text);
        }
    }
    UpdateByteTexts(text);
    SetIsValid(CheckLengthValid(text));
}

void UIValidateInputFieldBehaviour::UpdateByteTexts(const std::string& text) {
    const int weight = InputWeightCalculator::GetWeight(text);
    UpdateByteTexts(_inputWeightValidator.Check(weight), weight);
}

void UIValidateInputFieldBehaviour::UpdateByteTexts(bool isValid, int weight) {
    if (!ExistByteMessageText()) return;
    const int limit = _inputWeightValidator.MaxWeight;
    if (_byteMessageType == ByteMessageType::OnlyNumber) {
        // A weight of 5 under a limit of 12 reads "(5/12) Bytes".
        _byteMessageText->Text = fmt::format("({}/{}) Bytes", weight, limit);
        return;
    }
    const std::string colored = RichTextHelper::Color(isValid ? _defaultByteColor : _errorByteColor, weight);
    _byteMessageText->Text =
        TextRepoUtils::Format(*_textRepo, NameValidationTextKeys::FormatInputPopupByteNoti, colored, limit);
}

bool UIValidateInputFieldBehaviour::Update_Internal() {
    // Looked at in each update, before the return for an unchanged focus.
    if (std::exchange(_hasRefused, false)) TellOfRefusal();
    if (!UIInputFieldBehaviour::Update_Internal()) return false;
    TryClearServerError();
    if (_moveTweenAnimation) {
        _inputField->IsFocused() ? _moveTweenAnimation->PlayForward() : _moveTweenAnimation->PlayBackwards();
    }
    return true;
}

void UIValidateInputFieldBehaviour::HandleOnInputFocusChanged(bool isFocused) {
    if (isFocused && !_lastBanAlertText.empty()) {
        // Taking it out makes it come back only once.
        _inputField->SetTextWithoutNotify(std::exchange(_lastBanAlertText, {}));
    }
}

void UIValidateInputFieldBehaviour::SetActivePlaceholder(bool isActive) {
    UIInputFieldBehaviour::SetActivePlaceholder(isActive);
    // The measured text may be the placeholder's, so it is counted after that was switched.
    UpdateByteTexts(MeasuredText());
}

void UIValidateInputFieldBehaviour::SetInputText(const std::string& text) {
    TryClearServerError();
    // What was refused must not come back over it.
    _lastBanAlertText.clear();
    _inputField->SetText(std::string(Trim(text)));
    UpdateByteTexts(text);
    SetIsValid(CheckLengthValid(text));
}

void UIValidateInputFieldBehaviour::ClearInputText() { SetInputText(""); }

void UIValidateInputFieldBehaviour::HandleOnClickConfirmButton() {
    _inputField->DeactivateInputField();
    // When the first says yes the length is not looked at, so one tap brings one alert.
    if (TryShowLastServerErrorAlert() || !TryCheckInputValidate(false)) return;
    // Another tap changes nothing until RestartTask has put in a new source.
    _tcs.TrySetResult(GetInputText(false));
}

void UIValidateInputFieldBehaviour::HandleOnClickDisableButton() {
    if (TryShowLastServerErrorAlert() || !TryCheckInputValidate(false)) return;
    // Reached when nothing is wrong with the text, though the button is in its second state.
    throw ArgumentException("의도하지 않은 Disable상태입니다.");
}

bool UIValidateInputFieldBehaviour::TryCheckInputValidate(bool placeHolderTextIfEmpty) {
    if (CheckLengthValid(GetInputText(placeHolderTextIfEmpty))) return true;
    ShowAlert(TextRepoUtils::Format(*_textRepo, NameValidationTextKeys::AlertInputLackMinWeight,
                                    _inputWeightValidator.MinWeight));
    return false;
}

void UIValidateInputFieldBehaviour::PlayInputFieldDisableTween() {
    if (_inputFieldDisableTweenAnimation) _inputFieldDisableTweenAnimation->Restart();
}

void UIValidateInputFieldBehaviour::ShowAlert(const std::string& text) {
    PlayInputFieldDisableTween();
    _alert->Pop(text);
}

void UIValidateInputFieldBehaviour::TellOfRefusal() {
    const TextKey refusal("$client.NameValidation.AlertInputRefusedCharacter");
    // The new one stands for those before it.
    _alert->Withdraw(refusal);
    _alert->Pop(refusal);
}

void UIValidateInputFieldBehaviour::Describe(ComponentRecord<UIValidateInputFieldBehaviour>& record) {
    using Self = UIValidateInputFieldBehaviour;
    record.Extends<UIInputFieldBehaviour>();
    // SetIsValid picks by place: 0, the confirming state, for a valid text and 1 for the rest.
    record.Field<&Self::_buttonController>().With(
        States{{{"", {"HandleOnClickConfirmButton"}}, {"", {"HandleOnClickDisableButton"}}}});
    record.Fields<&Self::_byteMessageText, &Self::_byteMessageType, &Self::_banAlertText>();
    record.Field<&Self::_inputValidator>().With(LeftOut());
    record.Field<&Self::_moveTweenAnimation>().With(LeftOut());
    record.Field<&Self::_inputFieldDisableTweenAnimation>().With(LeftOut());
    record.Fields<&Self::_defaultByteColor, &Self::_errorByteColor, &Self::_banTextColor,
                  &Self::_usePlaceHolderTextIfEmptyOnValidateCheck>();
    record.Injects<&Self::_alert, &Self::_textRepo>();
    const Label confirm{"$client.Term.Confirm"};
    record.Operation("HandleOnClickConfirmButton", &Self::HandleOnClickConfirmButton).With(confirm);
    record.Operation("HandleOnClickDisableButton", &Self::HandleOnClickDisableButton).With(confirm);
}

}
