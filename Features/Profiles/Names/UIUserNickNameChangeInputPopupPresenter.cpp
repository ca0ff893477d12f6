/*
 * Fills the shared name input popup for a player who already has a name, and passes what he enters
 * on to the confirm popup. Nothing is sent to the server here: this step only collects the name
 * and shows the price.
 */
#include "Features/Profiles/Names/UIUserNickNameChangeInputPopupPresenter.h"

#include "Base/Records/Price.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Profiles/Names/UserNickNameChangeConfirmPopupOpener.h"
#include "Framework/Screens/Inputs/CharacterCategory.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Flows/Prompts/UINameChangeInputPopupPresenter.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

void UIUserNickNameChangeInputPopupPresenter::OnStart() {
    // Listens before the contents are loaded, so that no confirmation can come without a listener.
    _nameChangeInputPopupPresenter->OnConfirm.AddListener(*this,
                                                          &UIUserNickNameChangeInputPopupPresenter::HandleOnConfirm);
    // The current name is handed over along with the validator and the character preset for
    // nicknames.
    _nameChangeInputPopupPresenter->LoadContents(InputWeightValidator::NickNameValidator, _userRecord->Name,
                                                 Framework::CharacterCategoryPreset::NickName);
    // No price at all stands for a free change. Otherwise the price comes from the settings, so it
    // is not written down here.
    _nameChangeInputPopupPresenter->SetPrice(
        _miscRecord->HasFreeNicknameChange ? std::nullopt : _settings->NameChange.PriceItems.ToPrice());
}

void UIUserNickNameChangeInputPopupPresenter::HandleOnConfirm(std::string nickname) {
    // Neither task is awaited: this popup starts to leave, and the next one starts to open with
    // the name moved into it.
    _popupExit->ExitAsync();
    _confirmPopupOpener->OpenAsync(std::move(nickname));
}

void UIUserNickNameChangeInputPopupPresenter::Describe(
    ComponentRecord<UIUserNickNameChangeInputPopupPresenter>& record) {
    using Self = UIUserNickNameChangeInputPopupPresenter;
    record.Fields<&Self::_nameChangeInputPopupPresenter>();
    record.Injects<&Self::_settings, &Self::_miscRecord, &Self::_userRecord, &Self::_confirmPopupOpener,
                   &Self::_popupExit>();
}

namespace {
const RegisterComponent<UIUserNickNameChangeInputPopupPresenter> registeredUIUserNickNameChangeInputPopupPresenter;
}

}
