/*
 * Lets the player give a blueprint another name. LoadContents puts the present name and the price
 * of a change into the input, and a confirmed name goes to the server. A name found invalid leaves
 * the popup open with the result shown in the input, while an accepted one brings an alert and
 * closes it. Cancelling by button or back key also alerts and closes, but sends nothing.
 */
#include "Features/BlueprintCatalog/Detail/UIBlueprintNameChangePopupPresenter.h"

#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Texts/InputWeight.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Game/Flows/Prompts/UINameChangeInputPopupPresenter.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BlueprintApi.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {
// This name has to match the one with which ChangeNameAsync in UIBlueprintDetailClicks.cpp opens
// the popup.
const RegisterScreen<UIBlueprintNameChangePopupPresenter> registeredUIBlueprintNameChangePopup(
    "UIBlueprintNameChangePopup");
}

void UIBlueprintNameChangePopupPresenter::OnStart() {
    // Makes the back key act as the cancel button. OnDestroy has to take the entry out again,
    // since the lambda holds this.
    _backKeyHandler->Push(*this, [this] { HandleOnClickCancel(); });
    _nameInput->OnConfirm.AddListener(*this, &UIBlueprintNameChangePopupPresenter::HandleOnConfirm);
}

void UIBlueprintNameChangePopupPresenter::OnDestroy() { _backKeyHandler->Erase(*this); }

// Has to come before a name is confirmed, because ChangeAsync takes the Guid from _blueprint.
void UIBlueprintNameChangePopupPresenter::LoadContents(std::shared_ptr<BlueprintRecord> blueprint) {
    _blueprint = std::move(blueprint);
    _nameInput->LoadContents(InputWeightValidator::AttractionValidator, _blueprint->Name,
                             Framework::CharacterCategoryPreset::Attraction);
    _nameInput->SetPrice(_generalSettings->BlueprintNameChange.PriceItems.ToPrice());
}

void UIBlueprintNameChangePopupPresenter::HandleOnConfirm(std::string name) {
    // The lambda refers to the local name, so it has to run before this method returns.
    // ChangeAsync takes the string by value, which keeps it alive in the coroutine beyond that.
    _flow.Run([&] { return ChangeAsync(std::move(name)); });
}

Task<> UIBlueprintNameChangePopupPresenter::ChangeAsync(std::string name) {
    const auto [answer, commits] = co_await IfAlive(
        *this, CommitAsync(*_transactor, _blueprintApi->UpdateBlueprintNameAsync(_blueprint->Guid, std::move(name))));
    // An answer can arrive and still refuse the name, so its validation result is read before
    // anything is reported as done. The popup stays open then, and the player can try another
    // name.
    if (!answer.Response->namevalidationresult().isvalid()) {
        co_return _nameInput->ReloadNameValidationError(answer.Response->namevalidationresult());
    }
    _alert->Pop(PublishedBlueprintTextKeys::SuccessBlueprintNameChangeAlertText);
    _popupExit->ExitAsync();
}

void UIBlueprintNameChangePopupPresenter::HandleOnClickCancel() {
    _alert->Pop(PublishedBlueprintTextKeys::CancelBlueprintNameChangeAlertText);
    _popupExit->ExitAsync();
}

void UIBlueprintNameChangePopupPresenter::Describe(ComponentRecord<UIBlueprintNameChangePopupPresenter>& record) {
    using Self = UIBlueprintNameChangePopupPresenter;
    record.Fields<&Self::_nameInput>();
    record.Operation("HandleOnClickCancel", &Self::HandleOnClickCancel).With(Label{"$client.Term.Cancel"});
    record.Injects<&Self::_generalSettings, &Self::_blueprintApi, &Self::_transactor, &Self::_alert,
                   &Self::_backKeyHandler, &Self::_popupExit>();
}

}
