#pragma once

namespace Nimb::Game {

// What players see of a character, on the same object. Where nobody looks, as in the room's program, there is none.
struct IPlayerFigure {
    virtual ~IPlayerFigure() = default;
    // The character knows whose it is and how it looks. Its object may sleep until then.
    virtual void Appear() = 0;
};

}
