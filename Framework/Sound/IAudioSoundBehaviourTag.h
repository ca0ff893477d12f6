#pragma once

namespace Nimb::Framework {

// Marks the components that play sounds.
struct IAudioSoundBehaviourTag {
    virtual ~IAudioSoundBehaviourTag() = default;
};

}
