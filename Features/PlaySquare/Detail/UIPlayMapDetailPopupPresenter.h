/*
 * Declares the component behind the map detail popup, with the services it uses and the records it
 * shows. The public side is loading, first the map and then perhaps a room, and the click
 * handlers. The private Show methods each redraw one part from the stored records, so they can be
 * called again after any change. The coroutines wait for the servant and then redraw.
 */
#pragma once

#include <optional>

#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/PlaySquare/Detail/PlayMapDetailPopupServant.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Connecting/PlugConnectBehaviour.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Framework {
class UIElementPrice;
struct IPipelineSystemFactory;
struct IPopupExit;
}
namespace Nimb::Model {
class TransactionNotifier;
}

namespace Nimb::Game {

class SharePlayMapPopupOpener;
class TimeCurrencyUpdateDaemon;
class UICreatorLicensePresenter;
class UIMypoProfileImageWithNamePresenter;
struct IUserProfilePopupOpener;

// A map with its maker, what players think of it, and the ways into a room where it is played.
class UIPlayMapDetailPopupPresenter : public Component {
public:
    using Map = PlayMapDetailPopupServant::Map;
    using Room = PlayMapDetailPopupServant::Room;

    // Gathers what the popup asks for into one injected object. The members are references, so
    // whatever they name must outlive it.
    struct Services {
        PlayMapDetailPopupServant& Servant;
        PlayRoomCreatePanelOpener& RoomCreation;
        SharePlayMapPopupOpener& Sharing;
        IPlaySquareRoomManager& Rooms;
        IUserProfilePopupOpener& Profiles;
        const Data::MultiPlaySettings& Settings;
        const EnoughChecker& Enough;
        const UserRecord& User;
        Framework::IPipelineSystemFactory& Pipelines;
        Framework::IAlert& Alert;
    };

    // Nobody when the maker is gone.
    void LoadContents(Map playMapInfoRecord, std::optional<UserInfoRecord> owner);
    // The room by which the player has found the map.
    void LoadRoom(Room playRoomInfoRecord, const std::optional<UserInfoRecord>& creator);

    // Describe lists these handlers as operations by which the template's buttons reach them.
    // Apart from loading, they are the only way in for the player.
    void HandleOnClickLike();
    void HandleOnClickFavorite();
    void HandleOnClickSearchRoom();
    void HandleOnClickCreateRoom();
    void HandleOnClickEnterRoom();
    void HandleOnClickShareDeepLink();
    void HandleOnClickPlayCodeToClipboard();
    void HandleOnClickMapCreatorLicense();

    // The subscribed callbacks capture this component, so they must end with it, or a later event
    // would reach a destroyed object.
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIPlayMapDetailPopupPresenter>& record);

private:
    // The states of the controllers, in their order.
    enum class OpenState { OwnMap, OtherMap, OwnMapInRoom, OtherMapInRoom };
    // The values are passed on as numbers, 0 for Hidden up to 2 for Liked, so a new state must not
    // shift the others unless the controller changes too.
    enum class LikeState { Hidden, CanLike, Liked };

    void Construct(PlaySquareEventBus& events, Model::TransactionNotifier& notifier, TimeCurrencyUpdateDaemon& tokens);
    bool IsOwnMap() const;
    void ShowState() const;
    void ShowRoom();
    void ShowPrices() const;
    void ShowLike() const;
    Task<> LikeAsync();
    Task<> FavoriteAsync();
    Task<> SearchRoomAsync();
    // For services, which may ask for it when the popup has gone.
    PlayMapDetailPopupServant::Step Exit() const;

    Handle<UIPlayMapCellBasePresenter> _mapCellPresenter;
    // The first two take their numbers from the enums above, the third from a bool.
    Handle<Framework::SimpleFSMController> _popupOpenStateFSMController, _likeFSMController, _favoriteFSMController;
    Handle<UIText> _likeCountText;
    Handle<ParticleSystem> _likeButtonEffect;
    Handle<UICreatorLicensePresenter> _creatorLicensePresenter;
    Handle<Framework::UIElementPrice> _roomSearchJoinPrice, _roomJoinPrice;
    Handle<Framework::PipelineDefComponent> _roomInfoPipelineDefComponent;
    Handle<UIPlayRoomNetworkQualityPresenter> _networkQualityPresenter;
    Handle<UIMypoProfileImageWithNamePresenter> _ownerProfilePresenter, _roomCreatorProfilePresenter;
    // Null until injection, and used without a check, so nothing may be loaded before that.
    const Services* _services = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;

    // Shared with the lists, so a like counted here is seen there as well.
    Map _playMapInfoRecord;
    // Null when the popup shows a map alone; ShowState takes its choice from this.
    Room _playRoomInfoRecord;
    // Kept because LoadRoom shows the owner once more, and sharing needs him later.
    std::optional<UserInfoRecord> _ownerUserInfo;
    // Lives between calls of ShowRoom, each of which hands it to Reconnect.
    Handle<Framework::PlugConnectBehaviour> _roomConnection;
    // One flow for all clicks that wait for the server.
    OneFlow _flow;
    Subscriptions _subscriptions;
};

}
