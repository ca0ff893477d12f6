#pragma once

#include <map>
#include <optional>
#include <vector>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Features/MultiPlay/Room/Messages/NetworkWrapMessage.h"

namespace Nimb::Game {

enum class Departure;

// How the player of this device introduces himself.
struct IMultiPlayLoginMessageProvider {
    virtual ~IMultiPlayLoginMessageProvider() = default;
    virtual LoginMessage Get() const = 0;
};

// Asks whoever gives out the seats. Without one, all may come in.
struct IRoomDoor {
    virtual ~IRoomDoor() = default;
    virtual Task<bool> AdmitAsync(LoginMessage login) = 0;
    // His seat is free again.
    virtual void Leave(const Mid& player) = 0;
};

// Who is in a room, as its server knows it. A connection that says what no honest client says ends by the exception.
class MultiPlayMembers : public Object {
public:
    MultiPlayMembers(MultiPlayManager& room, MultiPlayEventBus& eventBus, const PipoControlModeInputModel& input,
                     Optional<IMultiPlayLoginMessageProvider> ownLogin, Optional<IRoomDoor> door)
        : _room(room),
          _multiPlayEventBus(eventBus),
          _input(input),
          _multiPlayLoginMessageProvider(ownLogin),
          _door(door) {}

    // Null before the login.
    const LoginMessage* FindLogin(const RoomConnection& connection) const;
    bool IsMember(const RoomConnection& connection) const;

    // Whoever does not say who he is in time has to go.
    Task<> ExpectLoginAsync(Handle<RoomConnection> connection);
    // He comes in once he has done both.
    void HandleOnLoginMessageServer(RoomConnection& connection, const LoginMessage& login);
    void OnServerAddPlayer(RoomConnection& connection);
    void OnServerDisconnect(const RoomConnection& connection);

private:
    // A connection from its first word to its end.
    struct Guest {
        std::optional<LoginMessage> Login;
        bool WantsPlayer = false;
        bool IsAdmitted = false;
    };
    struct Member {
        int Connection = 0;
        Handle<MultiPlayPipoController> Avatar;
    };

    Task<> JoinAsync(Handle<RoomConnection> connection);
    Task<> JoinHostAsync(Handle<RoomConnection> connection);
    void Seat(RoomConnection& connection, const LoginMessage& login);
    void Register(Member member);
    void TryDisconnectDuplicatedConnectionPlayer(const std::string& mid);
    void DisconnectPlayer(int connection, Departure departure);
    bool IsKnown(const std::string& mid) const;
    void SetAdmin();

    MultiPlayManager& _room;
    MultiPlayEventBus& _multiPlayEventBus;
    const PipoControlModeInputModel& _input;
    const Optional<IMultiPlayLoginMessageProvider> _multiPlayLoginMessageProvider;
    const Optional<IRoomDoor> _door;
    std::map<int, Guest> _guests;
    // Whoever comes takes the place that was left last. The first one becomes the admin when there is none.
    std::vector<std::optional<Member>> _members;
    std::vector<std::size_t> _freePlaces;
    int _maxConnectedCount = 0;
};

}
