#pragma once

#include "Engine/Rooms/Fwd.h"
#include "Engine/Rooms/Wire.h"

// What the two ends of a room tell each other. Every message begins with its kind.
namespace Nimb::Engine {

enum class RoomMessageKind : std::uint8_t {
    // Of the game, told apart by the number of its type.
    Game,
    // From clients.
    Ready,
    AddPlayer,
    CallServer,
    Ping,
    // From the server.
    Spawn,
    Unspawn,
    CallOwner,
    Pong,
    // From whoever writes the behaviour.
    Changes,
};

// The same in all processes, unlike the numbers that compilers give to types.
std::uint32_t WireNumber(std::string_view name);

struct SpawnMessage {
    std::uint32_t Id = 0;
    std::string TemplateId;
    Vector3 Position;
    Quaternion Rotation;
    bool IsOwned = false;
    bool IsPlayer = false;
    // The full state of all behaviours.
    std::vector<std::uint8_t> State;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Id, TemplateId, Position, Rotation, IsOwned, IsPlayer, State);
    }
};

struct ChangesMessage {
    std::uint32_t Id = 0;
    std::uint8_t Behaviour = 0;
    std::vector<std::uint8_t> Changes;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Id, Behaviour, Changes);
    }
};

// The behaviour is clean afterwards.
ChangesMessage PackChanges(std::uint32_t object, std::size_t index, NetworkBehaviour& behaviour);

struct CallMessage {
    std::uint32_t Id = 0;
    std::uint8_t Behaviour = 0;
    std::uint32_t Call = 0;
    std::vector<std::uint8_t> Arguments;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Id, Behaviour, Call, Arguments);
    }
};

struct PongMessage {
    double ClientTime = 0;
    double ServerTime = 0;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(ClientTime, ServerTime);
    }
};

template <class... Values>
std::vector<std::uint8_t> PackRoomMessage(RoomMessageKind kind, const Values&... values) {
    WireWriter writer;
    writer(kind, values...);
    return {writer.Data().begin(), writer.Data().end()};
}

}
