/*
 * Fills the map detail popup and answers its buttons. LoadContents must come first, and LoadRoom
 * may follow when the player came by a room; both store their records and then call the Show
 * methods, which draw from those records. Clicks that talk to the server run through the one flow
 * and leave the work to the servant, and afterwards the looks are read afresh. Events redraw the
 * prices or the room, or close the popup, for as long as the subscriptions last.
 */
#include "Features/PlaySquare/Detail/UIPlayMapDetailPopupPresenter.h"

#include "Base/Numbers/NumberText.h"
#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Platform/Device.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PlaySquare/Rooms/PlayRoomCreatePanelOpener.h"
#include "Features/PlaySquare/Rooms/PlaySquareEventBus.h"
#include "Features/PlaySquare/Rooms/UIPlayRoomListCellPresenter.h"
#include "Features/Sharing/Cards/SharePopupOpeners.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Sources/RecordSources.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/System/IAlert.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Hud/Profiles/UIMypoProfileImageWithNamePresenter.h"
#include "Game/Openers/Players.h"
#include "Game/Previews/Blueprints/UICreatorLicensePresenter.h"
#include "Game/Previews/PlayMaps/UIPlayMapCellBasePresenter.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Game/Rules/Time/TimeCurrencyUpdateDaemon.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

void UIPlayMapDetailPopupPresenter::Construct(PlaySquareEventBus& events, Model::TransactionNotifier& notifier,
                                              TimeCurrencyUpdateDaemon& tokens) {
    // Both sources can change what the player can pay: a transaction that updates a time currency,
    // and tokens that recharge with time.
    _subscriptions += notifier.Subscribe<Model::UpdateTimeCurrencyCommand>([this] { ShowPrices(); });
    _subscriptions += tokens.OnRecharged.Subscribe([this](TimeCurrencyType) { ShowPrices(); });
    // The bus speaks of all rooms, so the event is compared with the room shown here. The record
    // is still null before LoadRoom, and stays so for a map without a room.
    _subscriptions += events.OnNotifyCannotEnterRoom.Subscribe([this](PlayRoomGuid room) {
        if (_playRoomInfoRecord && _playRoomInfoRecord->PlayRoomGuid == room) ShowRoom();
    });
    _subscriptions += events.OnNotifyNotExistPlayMap.Subscribe([this](PlayMapGuid map) {
        // Nothing is left to show once this map is gone, so the popup closes itself.
        if (_playMapInfoRecord && _playMapInfoRecord->PlayMapGuid == map) _popupExit->ExitAsync();
    });
}

void UIPlayMapDetailPopupPresenter::LoadContents(Map playMapInfoRecord, std::optional<UserInfoRecord> owner) {
    _playMapInfoRecord = std::move(playMapInfoRecord);
    _ownerUserInfo = std::move(owner);
    _mapCellPresenter->LoadContents(_playMapInfoRecord);
    // Switched both ways, so that the licence is hidden when the maker is unknown and no stale one
    // is seen.
    _creatorLicensePresenter->Owner().SetActive(_ownerUserInfo.has_value());
    if (_ownerUserInfo) _creatorLicensePresenter->LoadContents(*_ownerUserInfo);
    // The popup opens with the right look at once, without playing a change. The flag serves as
    // the state's number: 0 is not kept, 1 is kept.
    _favoriteFSMController->SetStateWithoutTransition(_services->Servant.IsFavorite(_playMapInfoRecord->PlayMapGuid));
    ShowLike();
    ShowPrices();
    ShowState();
}

void UIPlayMapDetailPopupPresenter::LoadRoom(Room playRoomInfoRecord, const std::optional<UserInfoRecord>& creator) {
    _playRoomInfoRecord = std::move(playRoomInfoRecord);
    _networkQualityPresenter->LoadContents(_services->Rooms.GetNetworkQuality(_playRoomInfoRecord->ClusterName));
    const auto show = [](UIMypoProfileImageWithNamePresenter& portrait, const std::optional<UserInfoRecord>& user) {
        portrait.Owner().SetActive(user.has_value());
        if (user) portrait.LoadContents(*user);
    };
    // Uses the owner that LoadContents has stored, which is why that call must come before this
    // one.
    show(*_ownerProfilePresenter, _ownerUserInfo);
    show(*_roomCreatorProfilePresenter, creator);
    ShowRoom();
    // LoadContents has already set a state for a map alone. Now that the room is stored, the same
    // map moves to its state with a room, for example from 0 to 2 if it is the player's own.
    ShowState();
    // Friends may have come since the list was made.
    _services->Rooms.RefreshNearPlayRoomInfo(_playRoomInfoRecord);
}

bool UIPlayMapDetailPopupPresenter::IsOwnMap() const { return _playMapInfoRecord->OwnerMid == _services->User.Mid; }

void UIPlayMapDetailPopupPresenter::ShowState() const {
    using enum OpenState;
    // The enum's values are the controller's state numbers: someone else's map is 1 alone and 3
    // with a room.
    const OpenState state =
        _playRoomInfoRecord ? (IsOwnMap() ? OwnMapInRoom : OtherMapInRoom) : (IsOwnMap() ? OwnMap : OtherMap);
    _popupOpenStateFSMController->SetStateWithoutTransition(static_cast<int>(state));
}

void UIPlayMapDetailPopupPresenter::ShowRoom() {
    // Builds the room's part of the popup from the current record. The kept connection is passed
    // in again each time, so this can be called whenever the room has changed.
    _services->Pipelines.Build(*_roomInfoPipelineDefComponent)
        .Add(Framework::SourceOption_PlayRoomInfoRecord{_playRoomInfoRecord})
        .Reconnect(_roomConnection);
}

void UIPlayMapDetailPopupPresenter::ShowPrices() const {
    // Single expects the settings to hold one entry price. Both ways into a room, by search and by
    // the button of a known room, cost the same.
    const Price price(_services->Settings.MultiModePlayRoomEnterPrice.Single());
    const auto isEnough = _services->Enough.Check(price) ? Framework::Affordable::Yes : Framework::Affordable::No;
    _roomSearchJoinPrice->LoadContents(price, isEnough);
    _roomJoinPrice->LoadContents(price, isEnough);
}

void UIPlayMapDetailPopupPresenter::ShowLike() const {
    using enum LikeState;
    const bool isLiked = _services->Servant.IsLike(_playMapInfoRecord->PlayMapGuid);
    // Ownership is tested first, so the player's own map hides the button even if it is marked as
    // liked.
    const LikeState state = IsOwnMap() ? Hidden : isLiked ? Liked : CanLike;
    _likeFSMController->SetStateWithoutTransition(static_cast<int>(state));
    _likeCountText->Text = ToStringWithSIUnit(_playMapInfoRecord->LikeCount);
}

void UIPlayMapDetailPopupPresenter::HandleOnClickLike() {
    _flow.Run([this] { return LikeAsync(); });
}
Task<> UIPlayMapDetailPopupPresenter::LikeAsync() {
    // The popup may be closed while the server is answering. What follows touches members, so the
    // wait is tied to this component's life.
    const bool isLiked = co_await IfAlive(*this, _services->Servant.LikeAsync(_playMapInfoRecord));
    // Drawn after a failure too, since the count or the mark may have changed elsewhere; only the
    // effect is kept for success.
    ShowLike();
    if (isLiked) _likeButtonEffect->Play();
}

void UIPlayMapDetailPopupPresenter::HandleOnClickFavorite() {
    _flow.Run([this] { return FavoriteAsync(); });
}
Task<> UIPlayMapDetailPopupPresenter::FavoriteAsync() {
    // False covers a refusal by the player as well as an error, and in both cases the look stays.
    if (!co_await IfAlive(*this, _services->Servant.ToggleFavoriteAsync(_playMapInfoRecord))) co_return;
    // Here the change is played, unlike at loading. The state is asked for again rather than
    // flipped, so it matches the records.
    _favoriteFSMController->TransitionToState(_services->Servant.IsFavorite(_playMapInfoRecord->PlayMapGuid));
}

PlayMapDetailPopupServant::Step UIPlayMapDetailPopupPresenter::Exit() const {
    // Captures a handle to the object and not this component, so the step can be called after the
    // popup has gone; it then gives an empty task.
    return
        [popup = Handle(&Owner())] { return popup ? Framework::PopupUtils::ExitNearestPopupAsync(*popup) : Task<>(); };
}

void UIPlayMapDetailPopupPresenter::HandleOnClickEnterRoom() {
    // Goes through the same flow as liking, keeping and searching, so these do not run beside each
    // other.
    _flow.Run([this] { return _services->Servant.JoinRoomAsync(_playRoomInfoRecord, Exit()); });
}

void UIPlayMapDetailPopupPresenter::HandleOnClickSearchRoom() {
    _flow.Run([this] { return SearchRoomAsync(); });
}
Task<> UIPlayMapDetailPopupPresenter::SearchRoomAsync() {
    const auto search = _services->Servant.JoinRoomByMapGuidAsync(_playMapInfoRecord->PlayMapGuid, Exit());
    // False means that there was no room and the player agreed to open one, so this goes on as if
    // he had clicked the button for it.
    if (!co_await IfAlive(*this, search)) HandleOnClickCreateRoom();
}

void UIPlayMapDetailPopupPresenter::HandleOnClickCreateRoom() {
    // Neither call is awaited: the panel does not wait until this popup has closed.
    _popupExit->ExitAsync();
    _services->RoomCreation.OpenAsync(_playMapInfoRecord);
}

void UIPlayMapDetailPopupPresenter::HandleOnClickShareDeepLink() {
    // Sharing needs the maker's data, so the button does nothing when the maker is gone.
    if (_ownerUserInfo) _services->Sharing.OpenAsync(_playMapInfoRecord, *_ownerUserInfo);
}

void UIPlayMapDetailPopupPresenter::HandleOnClickPlayCodeToClipboard() {
    // The code belongs to the room, so this may be called only after LoadRoom.
    Clipboard::SetText(_playRoomInfoRecord->PlayCode);
    _services->Alert.Pop(Data::PlaySquareTextKeys::CopyPlayCodeAlertText);
}

void UIPlayMapDetailPopupPresenter::HandleOnClickMapCreatorLicense() {
    // Needs only the owner's id from the map, so it does not depend on the loaded user.
    _services->Profiles.OpenAsync(_playMapInfoRecord->OwnerMid, true, true, UserProfileTabType::Profile);
}

void UIPlayMapDetailPopupPresenter::Describe(ComponentRecord<UIPlayMapDetailPopupPresenter>& record) {
    using Self = UIPlayMapDetailPopupPresenter;
    record.Fields<&Self::_mapCellPresenter, &Self::_popupOpenStateFSMController, &Self::_likeFSMController,
                  &Self::_favoriteFSMController, &Self::_likeCountText, &Self::_likeButtonEffect,
                  &Self::_creatorLicensePresenter, &Self::_roomSearchJoinPrice, &Self::_roomJoinPrice,
                  &Self::_roomInfoPipelineDefComponent, &Self::_networkQualityPresenter, &Self::_ownerProfilePresenter,
                  &Self::_roomCreatorProfilePresenter>();
    // These come from the container, while the fields above come from the popup's template.
    record.Injects<&Self::_services, &Self::_popupExit>();
    record.Construct(&Self::Construct);
    record.Operations<&Self::HandleOnClickLike, &Self::HandleOnClickFavorite, &Self::HandleOnClickSearchRoom,
                      &Self::HandleOnClickCreateRoom, &Self::HandleOnClickEnterRoom, &Self::HandleOnClickShareDeepLink,
                      &Self::HandleOnClickPlayCodeToClipboard, &Self::HandleOnClickMapCreatorLicense>();
}

namespace {
const RegisterComponent<UIPlayMapDetailPopupPresenter> registeredUIPlayMapDetailPopupPresenter;
}

}
