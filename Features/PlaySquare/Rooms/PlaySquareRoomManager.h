#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Injection/TypeKey.h"
#include "Features/PlaySquare/Rooms/RoomListCursor.h"
#include "Model/Records/PlayMaps/PlayRoomInfoRecord.h"
#include "Network/World/MultiPlayApi.h"

namespace Nimb::Base {
class RewardItems;
}
namespace Nimb::Data {
struct MultiPlaySettings;
}
namespace Nimb::Model {
class Transactor;
}

namespace Nimb::Game {

class DedicatedServerClusterManager;
class EnoughChecker;
class GonePlayMaps;
class MultiPlayModeStarter;
class MultiPlayNetworkCreator;
class TemporaryPlayMapInfoRecordSetRepo;
struct PlaySquareEventBus;

enum class PlayRoomNetworkQuality { Good, Normal, Bad };

// Finds rooms for the square, opens new ones, and leads the player into them. Only the server knows who comes back to a
// room, which is free.
struct IPlaySquareRoomManager {
    using Room = std::shared_ptr<PlayRoomInfoRecord>;
    // What the screens have to finish first.
    using Step = std::function<Task<>()>;

    virtual ~IPlaySquareRoomManager() = default;
    virtual bool IsRoomListEnd() const = 0;
    // Grows with each page.
    virtual const std::vector<Room>& RoomList() const = 0;
    // A refused name is a success without a room.
    virtual Task<Network::CreateMultiModePlayRoomApiResult> CreateRoomAsync(std::string roomName, PlayMapGuid mapGuid,
                                                                            int maxPlayerCount) = 0;
    // Whether it can be entered by then.
    virtual Task<bool> WaitCreateRoomAsync(PlayRoomGuid roomGuid) = 0;
    // These two end when the player is in the game. The loading ends once the room has answered, and the exit closes
    // what is left of the screens. Without a game he has paid nothing, and is where he was or at home.
    virtual Task<Network::JoinMultiModePlayRoomApiResult> JoinRoomAsync(Room room, Step loading = {},
                                                                        Step exit = {}) = 0;
    // The server chooses the room.
    virtual Task<Network::JoinMultiModePlayRoomByMapGuidApiResult> JoinRoomByMapGuidAsync(PlayMapGuid mapGuid,
                                                                                          Step exit = {}) = 0;
    // Begins anew, or adds the next page.
    virtual Task<> GetRoomListAsync(bool isContinue) = 0;
    // How many players there are in the room and those beside it in the list.
    virtual Task<> RefreshNearPlayRoomInfo(Room room) = 0;
    virtual PlayRoomNetworkQuality GetNetworkQuality(const std::string& clusterName) const = 0;
};

class PlaySquareRoomManager : public Object, public IPlaySquareRoomManager {
public:
    using Interfaces = Types<IPlaySquareRoomManager>;

    struct Services {
        Network::IMultiPlayApi& Api;
        Model::Transactor& Transactor;
        DedicatedServerClusterManager& Clusters;
        MultiPlayNetworkCreator& Network;
        MultiPlayModeStarter& Starter;
        const Data::MultiPlaySettings& Settings;
        const EnoughChecker& Enough;
        TemporaryPlayMapInfoRecordSetRepo& Maps;
        GonePlayMaps& GoneMaps;
        PlaySquareEventBus& Events;
    };

    explicit PlaySquareRoomManager(const Services& services) : _services(services) {}

    bool IsRoomListEnd() const override { return _lastRoomCursor.IsEnd(); }
    const std::vector<Room>& RoomList() const override { return _roomList; }
    Task<Network::CreateMultiModePlayRoomApiResult> CreateRoomAsync(std::string roomName, PlayMapGuid mapGuid,
                                                                    int maxPlayerCount) override;
    Task<bool> WaitCreateRoomAsync(PlayRoomGuid roomGuid) override;
    Task<Network::JoinMultiModePlayRoomApiResult> JoinRoomAsync(Room room, Step loading, Step exit) override;
    Task<Network::JoinMultiModePlayRoomByMapGuidApiResult> JoinRoomByMapGuidAsync(PlayMapGuid mapGuid,
                                                                                  Step exit) override;
    Task<> GetRoomListAsync(bool isContinue) override;
    Task<> RefreshNearPlayRoomInfo(Room room) override;
    PlayRoomNetworkQuality GetNetworkQuality(const std::string& clusterName) const override;

private:
    struct Seat;

    bool IsEnoughMultiPlayToken(const RewardItems& price) const;
    Task<Network::JoinMultiModePlayRoomApiResult> TakeSeatAsync(PlayRoomGuid room);
    Task<bool> ConnectRoomAsync(Seat seat, Step loading, Step exit);
    Task<> PlayAsync(Seat seat, Step loading, Step exit);
    Task<> FreeSeatAsync();
    // Five on either side.
    std::vector<Room> GetNearPlayRooms(const PlayRoomInfoRecord& room) const;
    void AddRooms(const Protocol::ProtoGetMultiModePlayRoomListRes& page);

    const Services _services;
    std::vector<Room> _roomList;
    RoomListCursor _lastRoomCursor;
    // Only the latest answer counts.
    int _requestCount = 0;
    // Of lists that are on their way.
    int _beginningCount = 0;
};

}
