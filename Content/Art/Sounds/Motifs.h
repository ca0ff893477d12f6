#pragma once

#include <initializer_list>

#include "Content/Art/Sounds/Instruments.h"

// Small phrases that the sounds of the game are put together from.
namespace Nimb::Content {

using Instrument = Wave (*)(float tone);

// One tone after the other.
Wave Phrase(Instrument instrument, std::initializer_list<float> tones, float step);
// A handful of coins, the more the longer.
Wave Coins(int count);
// Cloth or paper that passes by.
Wave Swish(float seconds, float keepLow);
// So many strokes of a hammer, each a little different.
Wave Hammering(int strokes, float step);
// A thing that finds its place, from very soft to firm.
Wave Click(float tone, float firmness);

}
