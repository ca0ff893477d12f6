#pragma once

#include <vector>

#include "Engine/Objects/EventList.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Who set a block off. No Pipo when it was the block itself, or when he is gone.
struct BlockTouch : Object {
    BlockTouch(PipoCharacterController* pipo, bool isLocalPlayer);

    Handle<PipoCharacterController> Pipo;
    // Otherwise another player of the room did it, and this is how it looks here.
    bool IsLocalPlayer;
};

// Squeezed between a ceiling and a floor.
struct BlockSqueeze : Object {
    BlockSqueeze(bool aboveGoingDown, bool belowGoingUp) : AboveGoingDown(aboveGoingDown), BelowGoingUp(belowGoingUp) {}

    bool AboveGoingDown, BelowGoingUp;
};

// What a template does when its block is set off. Operations that take a BlockTouch* learn of it; others take what the
// template gives them, or nothing.
class BlockEvent {
public:
    void Invoke(PipoCharacterController* pipo, bool isLocalPlayer) const;
    // The same with more than that, such as a CollisionTriggerParams*.
    template <class Occasion>
    void Invoke(Occasion& occasion) const {
        Invoke(typeid(Occasion*), occasion);
    }
    static void Describe(Record<BlockEvent>& record);

private:
    void Invoke(const std::type_info& parameter, Object& argument) const;

    std::vector<StoredCall> _calls;
};

}
