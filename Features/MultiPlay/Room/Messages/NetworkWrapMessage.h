#pragma once

#include <cstdint>
#include <string>
#include <vector>

// What the network itself carries. All else that players and the room tell each other travels in the envelope.
namespace Nimb::Game {

// Whom the room passes a message on to.
enum class BroadCastType {
    All,
    ExceptSelf,
    // It stays with the room.
    OnlyToServer
};

struct NetworkWrapMessage {
    // The player who sent it. From a client it has to be that client's player.
    std::string CasterMid;
    // By which the catalogue knows it.
    std::string ClassTypeName;
    std::vector<std::uint8_t> Message;
    // The room decides it, whatever clients say.
    Game::BroadCastType BroadCastType = Game::BroadCastType::All;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(CasterMid, ClassTypeName, Message, BroadCastType);
    }
};

struct ProfileCardState {
    int PoseIndex = 0;
    int BackgroundItemKey = 0;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(PoseIndex, BackgroundItemKey);
    }
};

// Who has connected, told once and right away.
struct LoginMessage {
    std::string Mid;
    std::string Name;
    int SerialTag = 0;
    Game::ProfileCardState ProfileCardState;
    // A PipoCostumeAppearance as JSON.
    std::string CostumeAppearanceJsonStr;
    // The word by which the game server knows whom it gave a seat.
    std::string Seat;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Mid, Name, SerialTag, ProfileCardState, CostumeAppearanceJsonStr, Seat);
    }
};

}
