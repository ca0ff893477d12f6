/*
 * Checks a typed text when editing ends and announces it once it is accepted. The check waits
 * until no pointer is pressed, then goes from the cheap tests to the server's answer. The last
 * accepted text is remembered, so that asking again about the same one costs nothing. The owner
 * can also call the check itself, as before leaving, and can take back an accepted text through
 * Refuse.
 */
#include "Features/MapEditor/Editing/Settings/UIPlaySettingTextInput.h"

#include "Engine/Input/TouchManager.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Editing/Saving/PlayMapSaveState.h"
#include "Network/Player/InputApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

void UIPlaySettingTextInput::LoadContents(const Framework::InputContents& contents) {
    // The text loaded at the start counts as accepted, and a missing one as empty.
    _lastValidText = contents.DefaultInput.value_or("");
    _allowSpecialChar = Overlaps(contents.AllowedCharacter, Framework::CharacterCategory::Punctuation);
    _inputField->LoadContents(contents);
    _edits = _inputField->InputField().OnEndEdit.Subscribe([this](const std::string&) { ValidateAfterTouchAsync(); });
}

Task<> UIPlaySettingTextInput::ValidateAfterTouchAsync() {
    // Touches do not count while the server is asked, and one has just begun somewhere else.
    co_await IfAlive(*this, WaitUntil([] { return TouchManager::Instance().PressedPointers().empty(); }));
    co_await ValidateTextAsync();
}

Task<bool> UIPlaySettingTextInput::ValidateTextAsync() {
    // The field is empty then, which is not what the player wants.
    if (_inputField->TryShowLastServerErrorAlert()) co_return false;
    const std::string text = _inputField->GetInputText(false);
    // Not announced again, so leaving without a change neither asks the server nor marks the map
    // as unsaved.
    if (text == _lastValidText) co_return true;
    if (!_inputField->TryCheckInputValidate(false)) co_return false;
    // An empty text that passed the field's own check is accepted without asking the server.
    if (!text.empty()) {
        const auto answer = co_await IfAlive(*this, _inputApi->ValidateNameAsync(text, _allowSpecialChar, false));
        // The next one has a verdict of its own.
        if (text != _inputField->GetInputText(false)) co_return false;
        const auto& verdict = answer->namevalidationresult();
        if (!verdict.isvalid()) {
            _inputField->ReloadNameValidationError(verdict);
            co_return false;
        }
    }
    _lastValidText = text;
    OnValidationSuccess(text);
    _state->SetSaved(false);
    co_return true;
}

void UIPlaySettingTextInput::Refuse(const Protocol::ProtoNameValidationResult& verdict) {
    if (verdict.isvalid()) return;
    // Without this the refused text would still equal the last valid one and pass at once. An
    // empty optional differs from every string, even from an empty one.
    _lastValidText.reset();
    _inputField->ReloadNameValidationError(verdict);
}

void UIPlaySettingTextInput::Describe(ComponentRecord<UIPlaySettingTextInput>& record) {
    using Self = UIPlaySettingTextInput;
    record.Fields<&Self::_inputField>();
    record.Injects<&Self::_inputApi, &Self::_state>();
}

namespace {
const RegisterComponent<UIPlaySettingTextInput> registeredUIPlaySettingTextInput;
}

}
