/*
 * Puts a title over the validated input field it extends, and passes the field's submit event on
 * to the inherited confirm handler when LoadContents has asked for that.
 */
#include "Framework/Screens/Inputs/UIInputPopup.h"

#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Framework {

namespace {
const RegisterScreen<UIInputPopup> registeredUIInputPopup("UIInputPopup");
}

void UIInputPopup::OnAwake() {
    UIValidateInputFieldBehaviour::OnAwake();
    _inputField->OnSubmit.AddListener(*this, &UIInputPopup::OnSubmit);
}

void UIInputPopup::LoadContents(const InputContents& contents, const std::optional<std::string>& titleText,
                                ConfirmOnSubmit confirmOnSubmit) {
    // Set before the contents are loaded, because these may open the field for typing at once.
    _confirmOnSubmit = confirmOnSubmit == ConfirmOnSubmit::Yes;
    UIValidateInputFieldBehaviour::LoadContents(contents);
    // Without a title the one shown so far stays.
    if (titleText) _titleText->Text = *titleText;
}

void UIInputPopup::Exit() { PopupUtils::ExitNearestPopupAsync(Owner()); }

void UIInputPopup::OnSubmit(std::string) {
    if (_confirmOnSubmit) HandleOnClickConfirmButton();
}

void UIInputPopup::Describe(ComponentRecord<UIInputPopup>& record) {
    using Self = UIInputPopup;
    record.Extends<UIValidateInputFieldBehaviour>();
    record.Fields<&Self::_titleText, &Self::_confirmOnSubmit>();
}

}
