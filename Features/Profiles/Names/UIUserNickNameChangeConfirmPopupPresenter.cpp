/*
 * Sends the new name to the server and acts on the answer. Confirming starts ChangeAsync, which
 * goes on to RestartAsync when the name is accepted, and otherwise pops a notice and closes the
 * popup. The cancel button and the back key both end in HandleOnCancel. LoadContents must have run
 * before the player confirms, because the name that is sent is the one stored there.
 */
#include "Features/Profiles/Names/UIUserNickNameChangeConfirmPopupPresenter.h"

#include "Base/Scenes/IGameSceneLoader.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Openers/Shops.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {
// Seconds between the notice of success and the restart, which takes the notice away.
constexpr float timeToRead = 1.5f;
}

void UIUserNickNameChangeConfirmPopupPresenter::OnStart() {
    // The back key does the same as the cancel button, notice included. The callback holds this,
    // so OnDestroy has to erase it under the same owner.
    _backKeyHandler->Push(*this, [this] { HandleOnCancel(); });
}
void UIUserNickNameChangeConfirmPopupPresenter::OnDestroy() { _backKeyHandler->Erase(*this); }

void UIUserNickNameChangeConfirmPopupPresenter::LoadContents(std::string nickName) {
    _nickName = std::move(nickName);
    _nameText->Text = _nickName;
}

void UIUserNickNameChangeConfirmPopupPresenter::HandleOnCancel() {
    _popupExit->ExitAsync();
    _alert->Pop(NameValidationTextKeys::CancelChangeName);
}

Task<> UIUserNickNameChangeConfirmPopupPresenter::ChangeAsync() {
    // Lives until the coroutine ends, so it spans the request and, after a success, the delay
    // before the restart as well.
    const Framework::InputIgnoreFlagScope changing(*_inputIgnoreFlag, *this);
    const auto result = co_await IfAlive(*this, _accountApi->EditUserNameAsync(_nickName));
    const auto answer = result.TryGetResponse();
    // An answer alone is not a success: the server can reply and still refuse the name in its
    // validation result. Only a valid one restarts the game, and this path leaves before the exit
    // below.
    if (answer && answer->namevalidationresult().isvalid()) co_return co_await RestartAsync();
    if (answer) {
        _alert->Pop(NameValidationTextKeys::AlertInputServerOtherError);
    } else {
        Explain(*result.TryGetError());
    }
    _popupExit->ExitAsync();
}

// The new start reads all that goes with the name.
Task<> UIUserNickNameChangeConfirmPopupPresenter::RestartAsync() {
    _alert->Pop(NameValidationTextKeys::SuccessChangeName_RestartGame);
    co_await IfAlive(*this, Delay(timeToRead));
    _gameSceneLoader->RestartApp();
}

void UIUserNickNameChangeConfirmPopupPresenter::Explain(Network::EditUserNameError error) {
    switch (error) {
        using enum Network::EditUserNameError;
        case SVR_ERROR_30006_USERNAME_UNAVAILABLE: return _alert->Pop(NameValidationTextKeys::AlertUnavailableUserName);
        case SVR_ERROR_30101_EDIT_USER_NAME_SAME_PREV_NAME:
            return _alert->Pop(NameValidationTextKeys::ChangeNameFailed_SameName);
        // Leaves the switch for the lines below, as does an error that has no case here. The other
        // cases return with their own notice.
        case SVR_ERROR_51202_NOT_ENOUGH_ITEM: break;
    }
    // The guide service is optional. Without it the player gets just the notice, with no way to
    // the item.
    if (!_acquisitionGuideService) return _alert->Pop(NameValidationTextKeys::NotEnoughItem);
    // The first item of the group decides which guide is followed.
    const auto* item = _functionalItemTable->GetItems(FunctionalDefinitionGroup::NameChange).front();
    _acquisitionGuideService->ExecuteOrErrorAlertAsync(item->AcquisitionGuide, NameValidationTextKeys::NotEnoughItem);
}

void UIUserNickNameChangeConfirmPopupPresenter::Describe(
    ComponentRecord<UIUserNickNameChangeConfirmPopupPresenter>& record) {
    using Self = UIUserNickNameChangeConfirmPopupPresenter;
    record.Fields<&Self::_nameText>();
    record
        .Injects<&Self::_accountApi, &Self::_popupExit, &Self::_alert, &Self::_inputIgnoreFlag, &Self::_backKeyHandler,
                 &Self::_functionalItemTable, &Self::_acquisitionGuideService, &Self::_gameSceneLoader>();
    record.Operations<&Self::HandleOnConfirm, &Self::HandleOnCancel>();
}

namespace {
const RegisterComponent<UIUserNickNameChangeConfirmPopupPresenter> registeredUIUserNickNameChangeConfirmPopupPresenter;
}

}
