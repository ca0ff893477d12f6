/*
 * Holds a sound instance for each audible pace and the pace asked for last, by which Play tells a
 * change from a repetition.
 */
#pragma once

#include <array>

#include "Engine/Sound/SoundInstance.h"
#include "Features/PipoControl/Fwd.h"
#include "Framework/Sound/EventReference.h"

namespace Nimb::Game {

// The hum of the board on which a Pipo crosses water.
class PipoHoverboardSounds {
public:
    // The first three values index _instances, so None must stay last.
    enum class Pace { Idle, Default, Fast, None };

    void Create(const Framework::SoundPlayer& player, const std::array<Framework::EventReference, 3>& events);
    void Release();
    void Play(Pace pace, const SceneObject& pipo);

private:
    // Not owned, and null until Create.
    const Framework::SoundPlayer* _player = nullptr;
    std::array<SoundInstance, 3> _instances;
    Pace _pace = Pace::None;
};

}
