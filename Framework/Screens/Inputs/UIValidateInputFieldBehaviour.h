#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Data/Texts/InputWeight.h"
#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Tweens/TweenAnimation.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Inputs/UIInputFieldBehaviour.h"
#include "Framework/Screens/Inputs/UIInputValidator.h"
#include "Protocol/Fwd.h"

namespace Nimb::Framework {

// What a field asks for.
struct InputContents {
    // Without one the text may be long, and is not counted for the player.
    std::optional<InputWeightValidator> Validator = {};
    std::optional<std::string> DefaultInput = {};
    CharacterCategory AllowedCharacter = CharacterCategory::Letter | CharacterCategory::Number;
    bool ActivateImmediately = false;
    // In place of how long the text is.
    std::string OverrideByteTextMessage = {};
};

// Takes a text of the right length from the player, and shows what the server thinks of it:
//     while (const auto name = co_await field.Task()) {
//         const auto verdict = co_await SendAsync(*name);
//         if (verdict.isvalid()) break;
//         field.ReloadNameValidationError(verdict);
//     }
class UIValidateInputFieldBehaviour : public UIInputFieldBehaviour {
public:
    enum class ByteMessageType { OnlyNumber = 0, WithTextKeyFormat = 1 };

    Event<bool> OnChangedValidState;

    void LoadContents(const InputContents& contents);
    bool IsValid() const { return _isValid.value_or(false); }
    void SetIsValid(bool isValid);
    // The text once it is confirmed, or nothing when the field is loaded anew or gone. Each verdict begins a new task.
    Engine::Task<std::optional<std::string>> Task() const { return _tcs.GetTask(); }

    void SetInputText(const std::string& text);
    void ClearInputText() override;

    // Verdicts of the server. They last until the player turns to the field again. Throw an ArgumentOutOfRangeException
    // for a result without an error.
    void ReloadNameValidationError(const Protocol::ProtoNameValidationResult& proto);
    void ReloadTextAlertError(const TextKey& errorTextKey);

    void HandleOnClickConfirmButton();
    void HandleOnClickDisableButton();
    void HandleOnChangeInputValue(std::string);
    bool TryShowLastServerErrorAlert();
    // Tells the player when the text has the wrong length.
    bool TryCheckInputValidate(bool placeHolderTextIfEmpty);
    void PlayInputFieldDisableTween();

    void OnAwake() override;
    void OnDestroy() override { _tcs.TrySetResult(std::nullopt); }
    static void Describe(ComponentRecord<UIValidateInputFieldBehaviour>& record);

protected:
    bool Update_Internal() override;
    void HandleOnInputFocusChanged(bool isFocused) override;
    void SetActivePlaceholder(bool isActive) override;

private:
    friend class InputPopupLook;
    bool ExistByteMessageText() const { return _byteMessageText && !_byteTextMessageOverridden; }
    bool CheckLengthValid(const std::string& text) const { return _inputWeightValidator.Check(text); }
    std::string MeasuredText() const { return GetInputText(_usePlaceHolderTextIfEmptyOnValidateCheck); }
    void UpdateByteTexts(const std::string& text);
    void UpdateByteTexts(bool isValid, int weight);
    void ShowAlert(const std::string& text);
    void HandleOnRefuse() { _hasRefused = true; }
    void TellOfRefusal();
    void RestartTask();
    void TryClearServerError();
    void ReloadContainBanWordsError(const std::vector<std::string>& words);
    void SetBanWords(const std::vector<std::string>& words);

    // The second state is for a button that does nothing yet.
    Handle<SimpleFSMController> _buttonController;
    Handle<UIText> _byteMessageText;
    ByteMessageType _byteMessageType = ByteMessageType::WithTextKeyFormat;
    // Lies over the field and shows the banned words in its text.
    Handle<UIText> _banAlertText;
    Handle<UIInputValidator> _inputValidator;
    // Makes room for the keyboard.
    Handle<TweenAnimation> _moveTweenAnimation;
    Handle<TweenAnimation> _inputFieldDisableTweenAnimation;
    Color _defaultByteColor = Color32(120, 224, 83);
    Color _errorByteColor = Color32(228, 55, 70);
    Color _banTextColor = Color32(228, 119, 70);
    Alert* _alert = nullptr;
    const TextRepo* _textRepo = nullptr;
    bool _usePlaceHolderTextIfEmptyOnValidateCheck = false;

    InputWeightValidator _inputWeightValidator = InputWeightValidator::TextValidator;
    std::optional<bool> _isValid;
    CompletionSource<std::optional<std::string>> _tcs;
    // Empty when the server has nothing against the text.
    std::string _lastServerErrorAlertText;
    // Comes back into the field when the player taps it.
    std::string _lastBanAlertText;
    bool _byteTextMessageOverridden = false;
    // Since the last frame. One notice is enough for a pasted text.
    bool _hasRefused = false;
};

}
