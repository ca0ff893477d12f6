/*
 * Turns the server's verdict on a name into an alert, an invalid state and, for banned words, a
 * coloured copy of the text. Both kinds of error first clear the one before, then store their
 * message in _lastServerErrorAlertText and show it. That message doubles as the flag for a pending
 * server error: while it is empty, there is nothing to show again or to clear.
 */
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Core/Text.h"
#include "Framework/Screens/Inputs/BannedWords.h"
#include "Framework/Screens/Inputs/UIValidateInputFieldBehaviour.h"
#include "Protocol/Entities/NameValidation.pb.h"

// What the server thinks of a text, as the field shows it.
namespace Nimb::Framework {

void UIValidateInputFieldBehaviour::ReloadNameValidationError(const Protocol::ProtoNameValidationResult& proto) {
    switch (proto.errortype()) {
        case Protocol::InvalidCharacter:
            return ReloadTextAlertError(NameValidationTextKeys::AlertInputServerInvalidCharacter);
        case Protocol::InvalidLength:
            return ReloadTextAlertError(NameValidationTextKeys::AlertInputServerInvalidLength);
        case Protocol::Other: return ReloadTextAlertError(NameValidationTextKeys::AlertInputServerOtherError);
        case Protocol::ContainBannedWord:
            return ReloadContainBanWordsError({proto.filteredwords().begin(), proto.filteredwords().end()});
        // A verdict with any other error type throws, so callers must not pass one on.
        default: throw ArgumentOutOfRangeException("ErrorType: " + std::to_string(proto.errortype()));
    }
}

void UIValidateInputFieldBehaviour::ReloadTextAlertError(const TextKey& errorTextKey) {
    // Has to come first, since clearing empties the stored message and sets the validity anew from
    // the length alone.
    TryClearServerError();
    _lastServerErrorAlertText = (*_textRepo)[errorTextKey];
    SetIsValid(false);
    ShowAlert(_lastServerErrorAlertText);
    RestartTask();
}

void UIValidateInputFieldBehaviour::ReloadContainBanWordsError(const std::vector<std::string>& words) {
    TryClearServerError();
    // Highlight needs the longest words first and none empty.
    SetBanWords(BannedWords::Sort(words));
    ShowAlert(_lastServerErrorAlertText);
    RestartTask();
}

void UIValidateInputFieldBehaviour::SetBanWords(const std::vector<std::string>& words) {
    // Read before the field is emptied below. False asks for the typed text alone, never the
    // placeholder.
    std::string text = GetInputText(false);
    SetIsValid(false);
    if (_inputWeightValidator.UseWeightLimit) {
        // Without a shortened text from the calculator, the text stays whole.
        text = InputWeightCalculator::TryApplyCharacterLimit(text, _inputWeightValidator.MaxWeight).value_or(text);
    }
    SetActivePlaceholder(false);
    // The coloured copy takes the place of the typed text, so the field is emptied, without
    // telling listeners, who would take it for an edit by the player.
    _inputField->SetTextWithoutNotify("");
    if (_banAlertText) _banAlertText->Text = BannedWords::Highlight(text, words, _banTextColor);
    UpdateByteTexts(text);
    // Moved last, as the lines above still need the text. It keeps what the player typed, which
    // the field no longer holds.
    _lastBanAlertText = std::move(text);
    _lastServerErrorAlertText = TextRepoUtils::Format(
        *_textRepo, NameValidationTextKeys::FormatAlertInputServerContainsBanWords, Join(",", words));
}

// The result tells the caller whether an alert was shown.
bool UIValidateInputFieldBehaviour::TryShowLastServerErrorAlert() {
    if (_lastServerErrorAlertText.empty()) return false;
    ShowAlert(_lastServerErrorAlertText);
    return true;
}

void UIValidateInputFieldBehaviour::TryClearServerError() {
    if (_lastServerErrorAlertText.empty()) return;
    SetActivePlaceholder(false);
    if (_banAlertText) _banAlertText->Text.clear();
    const std::string text = MeasuredText();
    UpdateByteTexts(text);
    // With the server's objection gone, the length alone decides here.
    SetIsValid(CheckLengthValid(text));
    _lastServerErrorAlertText.clear();
}

}
