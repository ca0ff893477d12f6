/*
 * Runs the input field of the chat. Changes are cut to the weight that a chat line may have, a
 * submitted text goes to the popup and leaves the field empty, and the clear button is there only
 * while the field holds something.
 */
#include "Features/MultiPlay/Screens/Talk/UIMultiPlayChatPresenter.h"

#include "Data/Texts/InputWeight.h"
#include "Features/MultiPlay/Screens/Talk/UIMultiPlayCommunicationPopupPresenter.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMultiPlayChatPresenter> registeredUIMultiPlayChatPresenter;
}

void UIMultiPlayChatPresenter::OnStart() {
    _inputField->OnValueChanged.AddListener(*this, &UIMultiPlayChatPresenter::OnValueChanged);
    // Whoever types by a keyboard goes on with the next line.
    _inputField->OnSubmit.AddListener([this](const std::string&) {
        OnSendChat();
        _inputField->ActivateInputField();
    });
    // The button gets its first state here, before anything has been typed.
    UpdateClearButton();
}

void UIMultiPlayChatPresenter::OnSendChat() {
    // The popup drops an empty text, so nothing needs to be checked here. The field must be read
    // before Reset empties it.
    _communicationPopup->SendChat(_inputField->Text());
    Reset();
}

void UIMultiPlayChatPresenter::Reset() {
    _inputField->SetText("");
    UpdateClearButton();
}

void UIMultiPlayChatPresenter::OnValueChanged(std::string text) {
    const int longest = InputWeightValidator::ChatValidator.MaxWeight;
    if (const auto cut = InputWeightCalculator::TryApplyCharacterLimit(text, longest)) {
        // A notification would lead straight back into this method.
        _inputField->SetTextWithoutNotify(*cut);
    }
    UpdateClearButton();
}

void UIMultiPlayChatPresenter::UpdateClearButton() const { _clearButton->SetActive(!_inputField->Text().empty()); }

void UIMultiPlayChatPresenter::Describe(ComponentRecord<UIMultiPlayChatPresenter>& record) {
    using Self = UIMultiPlayChatPresenter;
    record.Fields<&Self::_communicationPopup, &Self::_inputField, &Self::_clearButton>();
    record.Operations<&Self::OnSendChat, &Self::Reset>();
}

}
