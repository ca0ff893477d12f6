/*
 * Asks the player to write his name and lets him confirm only while it matches. Each change of the
 * input picks one of two buttons, and the task from PromptAsync ends with the confirm click or
 * with the popup's destruction, whichever comes first.
 */
#include "Features/Settings/Accounts/UIQuitGameAccountInputPopup.h"

#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

Task<bool> UIQuitGameAccountInputPopup::PromptAsync() {
    _accountText->Text = _userInfoRecord->Name;
    _descriptuonText->Text = (*_textRepo)[SettingsPopupTextKeys::AskQuitGameAccountInputAccoutDescription];
    // The first result stands, so the destruction after a confirm does not turn the yes into a no.
    return _confirmed.GetTask();
}

void UIQuitGameAccountInputPopup::HandleOnChangeInputValue(std::string value) {
    // The match is exact: for the name Nimb, nimb will not do. Without a record no input is right.
    const bool isRight = _userInfoRecord && value == _userInfoRecord->Name;
    _confirmableButton->SetActive(isRight);
    _unconfirmableButton->SetActive(!isRight);
}

void UIQuitGameAccountInputPopup::Exit() { Framework::PopupUtils::ExitNearestPopupAsync(Owner()); }

void UIQuitGameAccountInputPopup::Describe(ComponentRecord<UIQuitGameAccountInputPopup>& record) {
    using Self = UIQuitGameAccountInputPopup;
    record
        .Fields<&Self::_accountText, &Self::_descriptuonText, &Self::_confirmableButton, &Self::_unconfirmableButton>();
    record.Injects<&Self::_textRepo, &Self::_userInfoRecord>();
    record.Operations<&Self::HandleOnChangeInputValue, &Self::HandleOnClickConfirmButton>();
}

namespace {
const RegisterComponent<UIQuitGameAccountInputPopup> registeredUIQuitGameAccountInputPopup;
}

}
