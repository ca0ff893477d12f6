/*
 * Runs the panel on which a player names and creates a multiplayer room for one map. LoadContents
 * fills the widgets and keeps the map; a click then goes through PrevCheckCreateRoom,
 * CreateRoomAsync and MakeAndEnterAsync, which check price and name, push the loading screen,
 * create the room, wait for it and join it. A step that fails ends the chain and is told by an
 * alert, a popup, the token guide or the name field. LoadContents has to come before the first
 * click, because these steps read the map record it stores.
 */
#include "Features/PlaySquare/Rooms/UIPlayRoomCreatePanelPresenter.h"

#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/RichTextHelper.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PlaySquare/Rooms/PlaySquareRoomManager.h"
#include "Features/PlaySquare/Rooms/UIPlaySquareWaitCreateRoomLoadingPresenter.h"
#include "Framework/Screens/Inputs/UIValidateInputFieldBehaviour.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Hud/Profiles/UIMypoProfileImageWithNamePresenter.h"
#include "Game/Openers/Shops.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Previews/PlayMaps/UIPlayMapCellBasePresenter.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Game/Rules/Time/TimeCurrencyUpdateDaemon.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Network/Player/InputApi.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

using Framework::Affordable;
using Network::CreateMultiModePlayRoomError;
using Network::JoinMultiModePlayRoomError;

// Time currency changes through transactions and through recharging, so either event makes the
// price element check again whether the player has enough. Both lambdas hold this, which is why
// the subscriptions are kept for OnDestroy to dispose of.
void UIPlayRoomCreatePanelPresenter::Construct(Model::TransactionNotifier& notifier,
                                               TimeCurrencyUpdateDaemon& timeCurrencies) {
    _subscriptions += notifier.Subscribe<Model::UpdateTimeCurrencyCommand>([this] { UpdateEnoughState(); });
    _subscriptions += timeCurrencies.OnRecharged.Subscribe([this](TimeCurrencyType) { UpdateEnoughState(); });
}

void UIPlayRoomCreatePanelPresenter::LoadContents(std::shared_ptr<PlayMapInfoRecord> map, const UserInfoRecord& maker) {
    // The parameter is empty after this move, so everything below reads the member instead.
    _playMapInfoRecord = std::move(map);
    _mapCellPresenter->LoadContents(_playMapInfoRecord);
    _mypoProfile->LoadContents(maker);
    _description->Text = Data::RichTextHelper::AsWritten(_playMapInfoRecord->Description);
    // The bool serves as the state index: an empty description gives state 0, any other text state
    // 1.
    _descFsmController->SetStateWithoutTransition(!_playMapInfoRecord->Description.empty());
    _validateInputFieldBehaviour->SetPlaceholderText(_playMapInfoRecord->MapName);
    _validateInputFieldBehaviour->LoadContents({.Validator = _multiPlaySettings->NameInputWeightValidator(),
                                                .AllowedCharacter = Framework::CharacterCategoryPreset::PlayMapName});
    // The setting must hold a price, since value() is called without a test, here as in
    // IsEnoughPrice.
    const Price price = _multiPlaySettings->MultiModePlayRoomCreatePrice.ToPrice().value();
    _roomCreatePriceElement->LoadContents(price, IsEnoughPrice() ? Affordable::Yes : Affordable::No);
}

bool UIPlayRoomCreatePanelPresenter::IsEnoughPrice() const {
    return _enoughChecker->Check(_multiPlaySettings->MultiModePlayRoomCreatePrice.ToPrice().value());
}

void UIPlayRoomCreatePanelPresenter::UpdateEnoughState() const {
    _roomCreatePriceElement->SetEnoughState(IsEnoughPrice() ? Affordable::Yes : Affordable::No);
}

void UIPlayRoomCreatePanelPresenter::HandleOnClickCreateRoom() {
    // When a check fails, the flow gets an empty task, so the click sends nothing to the server.
    _creation.Run([this] { return PrevCheckCreateRoom() ? CreateRoomAsync() : Task<>(); });
}

// The price comes first, so a player with too few tokens is led to the guide before hearing
// anything about the name. After that, an alert for the last server error stops the click, and the
// input is validated only when there was no such alert.
bool UIPlayRoomCreatePanelPresenter::PrevCheckCreateRoom() {
    if (!IsEnoughPrice()) {
        OpenMultiPlayTokenAcquisitionGuide();
        return false;
    }
    auto& input = *_validateInputFieldBehaviour;
    return !input.TryShowLastServerErrorAlert() && input.TryCheckInputValidate(true);
}

Task<> UIPlayRoomCreatePanelPresenter::CreateRoomAsync() {
    // The name is read once, ahead of the first wait, so the text that the server validates is the
    // same one the room is created with.
    const std::string name = _validateInputFieldBehaviour->GetInputText(true);
    const auto answer = co_await IfAlive(*this, _inputApi->ValidateNameAsync(name, false, false));
    // A refused name returns before the loading screen is pushed, so the reason can be shown on
    // the field at once.
    if (!answer->namevalidationresult().isvalid()) {
        co_return _validateInputFieldBehaviour->ReloadNameValidationError(answer->namevalidationresult());
    }
    _validateInputFieldBehaviour->InputField().DeactivateInputField();
    // The handle can turn empty when its screen goes, hence the test in each lambda that holds it.
    // The subscription below runs its lambda when this coroutine ends, be it by success, an early
    // return or an exception, so MakeAndEnterAsync can return anywhere without closing the screen
    // itself.
    const Loading loading = co_await IfAlive(*this, _panelOpener->PushAsync<UIPlaySquareWaitCreateRoomLoadingPresenter>(
                                                        "UIPlaySquareWaitCreateRoomLoading"));
    // The game that begins takes it along with all other screens.
    const Subscription closes([loading] {
        if (loading) loading->SetCancel();
    });
    co_await MakeAndEnterAsync(name, loading);
}

Task<> UIPlayRoomCreatePanelPresenter::MakeAndEnterAsync(std::string name, Loading loading) {
    const auto made =
        co_await IfAlive(*this, _playSquareRoomManager->CreateRoomAsync(name, _playMapInfoRecord->PlayMapGuid,
                                                                        _playMapInfoRecord->GetPlayerCount()));
    // Creation can fail in two ways: with an error, or with a response whose verdict refuses the
    // name. Failed() has to be tested first, because the response is dereferenced right after it.
    if (made.Failed() || !made.TryGetResponse()->namevalidationresult().isvalid()) co_return ShowWhyNot(made);
    const auto room = std::make_shared<PlayRoomInfoRecord>(made.TryGetResponse()->playroominfo());
    // An answer to the creation request does not yet mean that the room can be joined, so its guid
    // is waited for separately.
    if (!co_await IfAlive(*this, _playSquareRoomManager->WaitCreateRoomAsync(room->PlayRoomGuid))) {
        co_return _alert->Pop(PlaySquareTextKeys::CreateRoomError_DefaultExceptionMessage);
    }
    // JoinRoomAsync receives this and decides when the bar fills up. SetFinish has to come before
    // the wait, because the bar completes its task only after it has been told to finish. If the
    // loading screen is gone, joining counts as cancelled.
    const auto fillBar = [loading] {
        if (!loading) throw OperationCancelledException();
        loading->SetFinish();
        return loading->WaitFinish();
    };
    // When the game cannot begin, this panel may be gone all the same.
    Framework::Alert& alert = *_alert;
    // This wait is not wrapped in IfAlive, so the code after it can run once the panel has been
    // destroyed. It may use locals such as alert, but no members.
    const auto joined = co_await _playSquareRoomManager->JoinRoomAsync(room, fillBar);
    if (joined.Failed()) alert.Pop(PlaySquareTextKeys::JoinRoomError_DefaultExceptionMessage);
}

void UIPlayRoomCreatePanelPresenter::ShowWhyNot(const Network::CreateMultiModePlayRoomApiResult& result) {
    using enum CreateMultiModePlayRoomError;
    using Keys = PlaySquareTextKeys;
    // Without an error, the caller comes here just for a refused name, so the response exists and
    // holds the verdict to show.
    if (!result.Failed()) {
        const auto& verdict = result.TryGetResponse()->namevalidationresult();
        return _validateInputFieldBehaviour->ReloadNameValidationError(verdict);
    }
    switch (*result.TryGetError()) {
        // The panel was opened for this one map, so it closes when the server no longer knows the
        // map, and a popup says why.
        case SVR_ERROR_56000_NOT_EXIST_MULTI_MODE_PLAY_MAP_INFO:
            _panelExit->ExitAsync();
            _commonPopupOpener->OpenOkPopupAsync(Keys::CreateRoomError_NotExistPlayMapAlertPopupTitle,
                                                 Keys::CreateRoomError_NotExistMultiModePlayMapInfo);
            break;
        // The server can find too few tokens even though IsEnoughPrice passed before the request;
        // both cases lead to the same guide.
        case SVR_ERROR_51008_NOT_ENOUGH_TIME_CURRENCY: OpenMultiPlayTokenAcquisitionGuide(); break;
        default: _alert->Pop(Keys::CreateRoomError_DefaultExceptionMessage);
    }
}

void UIPlayRoomCreatePanelPresenter::OpenMultiPlayTokenAcquisitionGuide() const {
    // Where no guide service is injected, a click without enough tokens ends here with no message.
    if (!_acquisitionGuideService) return;
    const auto& tokens = (*_timeCurrencyTable)[TimeCurrencyType::MultiPlayToken];
    _acquisitionGuideService->ExecuteOrCommonErrorAlertAsync(tokens.AcquisitionGuide);
}

// The map record, the creation flow and the subscriptions are not listed, as the class fills them
// itself while it runs.
void UIPlayRoomCreatePanelPresenter::Describe(ComponentRecord<UIPlayRoomCreatePanelPresenter>& record) {
    using Self = UIPlayRoomCreatePanelPresenter;
    record.Fields<&Self::_roomCreatePriceElement, &Self::_mapCellPresenter, &Self::_mypoProfile,
                  &Self::_descFsmController, &Self::_description, &Self::_validateInputFieldBehaviour>();
    record.Injects<&Self::_playSquareRoomManager, &Self::_alert, &Self::_multiPlaySettings, &Self::_panelOpener,
                   &Self::_panelExit, &Self::_enoughChecker, &Self::_inputApi, &Self::_timeCurrencyTable,
                   &Self::_acquisitionGuideService, &Self::_commonPopupOpener>();
    record.Construct(&Self::Construct);
    record.Operations<&Self::HandleOnClickCreateRoom>();
}

namespace {
const RegisterComponent<UIPlayRoomCreatePanelPresenter> registeredUIPlayRoomCreatePanelPresenter;
}

}
