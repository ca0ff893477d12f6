#pragma once

#include <string>

#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Game {

// Tells the other players of a room what a character did with a block. The numbers are sent.
struct BlockInteractionMessage : BaseNetworkMessage {
    enum class InteractionType { Area = 0, ColliderHit = 1, Ground = 2, Button = 3, Force = 4 };
    enum class InteractionState { None = 0, Enter = 1, Exit = 2 };

    InteractionType Type = InteractionType::Area;
    InteractionState State = InteractionState::None;
    std::string TemplateBlockId;
    // How many interactions the room has asked for, each because of the one before. 0 for the player's own wish.
    int SystemCallCount = 0;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Type, State, TemplateBlockId, SystemCallCount);
    }
};

}
