#pragma once

#include <string_view>

#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// What the interface needs of the game's sound.
struct ISoundPlayer {
    virtual ~ISoundPlayer() = default;
    // Such as "event:/se/button_tap_general".
    virtual void PlayOneShot(std::string_view eventPath) = 0;
    virtual void PlayOneShot(const Guid& eventId) = 0;
};

}
