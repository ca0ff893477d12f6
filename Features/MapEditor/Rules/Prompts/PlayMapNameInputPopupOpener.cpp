/*
 * Asks an author for a name, a number or a text through an input popup and hands back the accepted
 * answer as a task. A name is returned as it comes from the popup, whereas a number is parsed here
 * and a text is sent to the server for a verdict. A refusal leaves the same popup open for another
 * try. Each prompt closes its popup itself once it has an answer that it accepts.
 */
#include "Features/MapEditor/Rules/Prompts/PlayMapNameInputPopupOpener.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Core/Text.h"
#include "Framework/Screens/Inputs/InputPopupOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Network/Player/InputApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {

using Framework::CharacterCategory;
using Framework::ConfirmOnSubmit;
using Framework::InputContents;
using Framework::UIInputPopup;

// An answer without a value becomes an OperationCancelledException, which also ends the retry
// loops of the prompts that wait here. An empty string is still an answer and passes through.
Task<std::string> WaitForAnswerAsync(const UIInputPopup& popup) {
    const std::optional<std::string> answer = co_await popup.Task();
    if (!answer) throw OperationCancelledException();
    co_return *answer;
}

InputContents ContentsOf(const InputWeightValidator& validator, std::string text, CharacterCategory allowed) {
    return {.Validator = validator,
            .DefaultInput = std::move(text),
            .AllowedCharacter = allowed,
            .ActivateImmediately = true};
}

}

Task<std::string> PlayMapNameInputPopupOpener::PromptNameAsync(FormattedTextKey title, std::string defaultText) {
    UIInputPopup& popup =
        _inputPopupOpener.Open(ContentsOf(InputWeightValidator::PlayMapParameterNameValidator, std::move(defaultText),
                                          Framework::CharacterCategoryPreset::PlayMapName),
                               title, ConfirmOnSubmit::Yes);
    std::string name = co_await WaitForAnswerAsync(popup);
    popup.Exit();
    co_return name;
}

Task<int> PlayMapNameInputPopupOpener::PromptNumberAsync(std::string title, int defaultValue) {
    UIInputPopup& popup = _inputPopupOpener.Open(
        ContentsOf(InputWeightValidator::NumberValidator, std::to_string(defaultValue), CharacterCategory::Number),
        title, ConfirmOnSubmit::Yes);
    // A refused answer shows an alert in the same popup and waits again, so the loop ends with a
    // parsed number or with a cancelled prompt.
    while (true) {
        const std::optional<int> number = ParseInt(co_await WaitForAnswerAsync(popup));
        if (number) {
            popup.Exit();
            co_return *number;
        }
        // Some keyboards write numbers in other signs.
        popup.ReloadTextAlertError(NameValidationTextKeys::AlertInputServerInvalidCharacter);
    }
}

Task<std::string> PlayMapNameInputPopupOpener::PromptTextAsync(std::string title, std::string defaultText) {
    UIInputPopup* const opened = Framework::PopupStackUtils::Open(_popupStack, *_multilineTemplate);
    if (!opened) throw InvalidOperationException("The popup could not be opened.");
    const Handle<UIInputPopup> popup = opened;
    popup->LoadContents(ContentsOf(InputWeightValidator::PlayMapTextValidator, std::move(defaultText),
                                   Framework::CharacterCategoryPreset::PlayMapText),
                        title, ConfirmOnSubmit::Yes);
    while (true) {
        std::string text = co_await WaitForAnswerAsync(*popup);
        const auto verdict = co_await _inputApi.ValidateNameAsync(text, true, false);
        // The popup can be gone by the time the server replies. Both outcomes below use it, so
        // this test has to come before them, and even a valid text then counts as cancelled.
        if (!popup) throw OperationCancelledException();
        if (verdict->namevalidationresult().isvalid()) {
            popup->Exit();
            co_return text;
        }
        popup->ReloadNameValidationError(verdict->namevalidationresult());
    }
}

}
