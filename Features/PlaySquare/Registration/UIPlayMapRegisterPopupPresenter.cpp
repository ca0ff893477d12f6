/*
 * Shows a map that is to be published, or one that already is, and leads from there to the editor,
 * the publication, the square or the sharing. One of the two load methods has to come first, since
 * the handlers read the record that Show stores. Editing, registering and fetching a picture all
 * save the texts before they move on, and stay in the popup when that fails. After a publication
 * the same popup changes to its published form while a film plays.
 */
#include "Features/PlaySquare/Registration/UIPlayMapRegisterPopupPresenter.h"

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/RichTextHelper.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Editing/Areas/PlayMapCreator.h"
#include "Features/Sharing/Cards/SharePopupOpeners.h"
#include "Framework/Screens/Inputs/UIValidateInputFieldBehaviour.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Widgets/Tooltips/UICommonTooltipOpener.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Previews/Blueprints/UICreatorLicensePresenter.h"
#include "Game/Previews/PlayMaps/UIPlayMapCellBasePresenter.h"
#include "Model/Records/RecordCollection.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

using Data::PlayMapTextKeys;

void UIPlayMapRegisterPopupPresenter::LoadContents(Map map) {
    Show(std::move(map));
    LoadTexts();
}

void UIPlayMapRegisterPopupPresenter::LoadContentsAsComplete(Map map) {
    // Set before Show, which picks the state of the popup from this flag.
    _published = true;
    Show(std::move(map));
    // The input fields are not loaded in this form, so the description goes into a plain text
    // instead.
    _descriptionText->Text = Data::RichTextHelper::AsWritten(_playMapInfoRecord->Description);
}

void UIPlayMapRegisterPopupPresenter::Show(Map map) {
    // Stored first, because the cell and GetCurrentState read the member and the parameter is
    // empty after the move.
    _playMapInfoRecord = std::move(map);
    _cell->LoadContents(_playMapInfoRecord);
    _creatorLicensePresenter->LoadContents(_services->Records.ToUserInfoRecord());
    _mainFSMController->SetStateWithoutTransition(static_cast<int>(GetCurrentState()));
}

UIPlayMapRegisterPopupPresenter::State UIPlayMapRegisterPopupPresenter::GetCurrentState() const {
    // Goes before the test of the picture, so a published map without an image still counts as
    // published.
    if (_published) return State::Published;
    return _playMapInfoRecord->ImageUrl.empty() ? State::NoThumbnail : State::Ready;
}

void UIPlayMapRegisterPopupPresenter::LoadTexts() {
    using namespace Framework;
    // Serves as the placeholder and as the first input. It need not equal MapName, and where the
    // two differ SaveTextsAsync can find a change although the player has typed nothing.
    const std::string name = _services->Creator.NameOf(*_playMapInfoRecord);
    _roomNameInputField->SetPlaceholderText(name);
    _roomNameInputField->LoadContents({.Validator = _services->Settings.NameInputWeightValidator(),
                                       .DefaultInput = name,
                                       .AllowedCharacter = CharacterCategoryPreset::PlayMapName});
    _roomDescInputField->LoadContents({.Validator = _services->Settings.DescInputWeightValidator(),
                                       .DefaultInput = _playMapInfoRecord->Description,
                                       .AllowedCharacter = CharacterCategoryPreset::PlayMapDesc});
}

Task<bool> UIPlayMapRegisterPopupPresenter::SaveTextsAsync() {
    // A refusal from the last attempt that still stands keeps the texts from being sent again. The
    // test stops at the first field that shows an alert, so the player gets one at a time.
    if (_roomNameInputField->TryShowLastServerErrorAlert() || _roomDescInputField->TryShowLastServerErrorAlert()) {
        co_return false;
    }
    const std::string name = _roomNameInputField->GetInputText(true);
    const std::string description = _roomDescInputField->GetInputText(false);
    // Nothing to save counts as success, so the callers go on without a request. This comes before
    // the validation, which therefore looks only at texts that have changed.
    if (name == _playMapInfoRecord->MapName && description == _playMapInfoRecord->Description) co_return true;
    if (!_roomNameInputField->TryCheckInputValidate(true) || !_roomDescInputField->TryCheckInputValidate(false)) {
        co_return false;
    }
    // The fields are used again after the wait, so it is tied to the life of this popup.
    const auto verdicts =
        co_await IfAlive(*this, _services->Servant.SaveTextsAsync(_playMapInfoRecord->PlayMapGuid, name, description));
    const auto& ofName = verdicts->namevalidationresult();
    const auto& ofDescription = verdicts->descriptionvalidationresult();
    // Both verdicts are shown before the result is formed, so the player learns of two refusals at
    // once. A good name with a refused description still gives false.
    if (!ofName.isvalid()) _roomNameInputField->ReloadNameValidationError(ofName);
    if (!ofDescription.isvalid()) _roomDescInputField->ReloadNameValidationError(ofDescription);
    co_return ofName.isvalid() && ofDescription.isvalid();
}

void UIPlayMapRegisterPopupPresenter::HandleOnClickEditButton() {
    // Shares its flow with registering and with the way to the settings, since each of them can
    // save the texts and leave the popup.
    _flow.Run([this] { return EditAsync(); });
}
Task<> UIPlayMapRegisterPopupPresenter::EditAsync() {
    if (co_await IfAlive(*this, SaveTextsAsync())) Leave(PlayMapEditorStartOption::None);
}

void UIPlayMapRegisterPopupPresenter::Leave(PlayMapEditorStartOption option) {
    // Called before the exit, because the servant gets the record by reference and the popup holds
    // it.
    _services->Servant.GoToEdit(*_playMapInfoRecord, option);
    _popupExit->ExitAsync();
}

void UIPlayMapRegisterPopupPresenter::HandleOnClickRegisterButton() {
    _flow.Run([this] { return RegisterAsync(); });
}
Task<> UIPlayMapRegisterPopupPresenter::RegisterAsync() {
    const PlayMapGuid map = _playMapInfoRecord->PlayMapGuid;
    // Turns back before the texts are saved. If the player agrees to go to the settings,
    // GoToWorldSettingAsync saves them.
    if (GetCurrentState() == State::NoThumbnail) {
        co_return co_await GoToWorldSettingAsync(GoToEditorWorldSettingSource::DisabledMapRegister);
    }
    // Has to come before the publication, which sends only the guid and would leave out texts that
    // are not saved yet.
    if (!co_await IfAlive(*this, SaveTextsAsync())) co_return;
    // The editor offers them, and nobody can change a map that is published.
    if (_services->Servant.HasUnsavedChanges(map)) co_return Leave(PlayMapEditorStartOption::None);
    co_await IfAlive(*this, _services->Servant.PublishAsync(map));
    co_await PlayRegisterLongTakeAsync();
}

Task<> UIPlayMapRegisterPopupPresenter::PlayRegisterLongTakeAsync() {
    // The film has a cell of its own, filled before its object is shown so that it does not appear
    // with old or empty contents.
    _longTakeCell->LoadContents(_playMapInfoRecord);
    _registerLongTake->Owner().SetActive(true);
    // Done between showing the film and playing it, so the popup is already in its published form
    // when the film is hidden at the end. It also sets the flag that makes GetCurrentState answer
    // Published from now on.
    LoadContentsAsComplete(_playMapInfoRecord);
    _registerLongTake->Play();
    // The condition holds a copy of the handle and no this, so it does not depend on the popup. A
    // film that no longer exists counts as ended, or the wait would have no end.
    co_await IfAlive(*this, WaitUntil([film = _registerLongTake] { return !film || !film->IsPlaying(); }));
    _registerLongTake->Owner().SetActive(false);
}

void UIPlayMapRegisterPopupPresenter::HandleOnClickNotExistsThumbnailTooltip() {
    _services->Tooltips.OpenWarningRed(*_thumbnailTooltipParent, PlayMapTextKeys::RequireThumbnailTooltipTitle,
                                       PlayMapTextKeys::RequireThumbnailTooltipMessage);
}

void UIPlayMapRegisterPopupPresenter::HandleOnClickNotRegisteredThumbnail() {
    _flow.Run([this] { return GoToWorldSettingAsync(GoToEditorWorldSettingSource::EditThumbnail); });
}

Task<> UIPlayMapRegisterPopupPresenter::GoToWorldSettingAsync(GoToEditorWorldSettingSource source) {
    using Keys = PlayMapTextKeys;
    // Two ways lead here, a registration without a picture and a click on the missing picture.
    // Only the texts of the question depend on which it was.
    const bool isRegistering = source == GoToEditorWorldSettingSource::DisabledMapRegister;
    const bool isWanted = co_await IfAlive(
        *this, _services->Popups
                   .Open(isRegistering ? Keys::RequireThumbnailPopupTitle : Keys::GoToEditorForTakeThumbnailPopupTitle)
                   .ShowDescription(isRegistering ? Keys::RequireThumbnailPopupMessage
                                                  : Keys::GoToEditorForTakeThumbnailPopupMessage)
                   .ShowActionButtonWithClose(Data::TermTextKeys::Shortcut, Data::TermTextKeys::Cancel)
                   .WaitAsync());
    // The order matters: a player who cancels saves nothing, and one whose texts are refused stays
    // here to correct them.
    if (isWanted && co_await IfAlive(*this, SaveTextsAsync())) Leave(PlayMapEditorStartOption::OpenSettings);
}

void UIPlayMapRegisterPopupPresenter::HandleOnClickGoToPlayButton() {
    // The servant does the opening in its own flow, since this popup begins to close on the next
    // line.
    _services->Servant.GoToPlay(_playMapInfoRecord->PlayMapGuid);
    _popupExit->ExitAsync();
}

void UIPlayMapRegisterPopupPresenter::HandleOnClickShareDeepLink() {
    // Not awaited, and the popup stays open beneath the sharing.
    _services->Sharing.OpenAsync(_playMapInfoRecord, _services->Records.ToUserInfoRecord());
}

void UIPlayMapRegisterPopupPresenter::Describe(ComponentRecord<UIPlayMapRegisterPopupPresenter>& record) {
    using Self = UIPlayMapRegisterPopupPresenter;
    record.Fields<&Self::_mainFSMController, &Self::_cell, &Self::_longTakeCell, &Self::_descriptionText,
                  &Self::_creatorLicensePresenter, &Self::_thumbnailTooltipParent, &Self::_roomNameInputField,
                  &Self::_roomDescInputField, &Self::_registerLongTake>();
    record.Injects<&Self::_services, &Self::_popupExit>();
    record.Operations<&Self::HandleOnClickNotExistsThumbnailTooltip, &Self::HandleOnClickNotRegisteredThumbnail,
                      &Self::HandleOnClickEditButton, &Self::HandleOnClickRegisterButton,
                      &Self::HandleOnClickGoToPlayButton, &Self::HandleOnClickShareDeepLink>();
}

namespace {
const RegisterComponent<UIPlayMapRegisterPopupPresenter> registeredUIPlayMapRegisterPopupPresenter;
}

}
