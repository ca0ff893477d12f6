#pragma once

#include <cstdint>

namespace Nimb::Base {

// The parts of a day of the game's world.
enum class DayNightPhase : std::uint8_t { Day = 0, Dusk = 1, Night = 2, Dawn = 3 };

}
