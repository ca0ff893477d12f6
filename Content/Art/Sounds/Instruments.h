#pragma once

#include "Content/Art/Sounds/Wave.h"
#include "Content/Art/Tools/SeededRandom.h"

// Each gives one tone, as long as it can be heard. Tones are counted in half steps from the lowest C of a piano's
// middle, which is 60.
namespace Nimb::Content {

float FrequencyOf(float tone);

// Wooden bars with soft sticks.
Wave Mallet(float tone);
// A small guitar.
Wave Pluck(float tone);
// A music box.
Wave Chime(float tone);
Wave Bass(float tone, float seconds);
// Strings far away.
Wave Pad(float tone, float seconds);
// Glides from one tone to the other: a drop, a bubble, a bow.
Wave Glide(float fromTone, float toTone, float seconds);
// Air, water, sand.
Wave Noise(float seconds, float keepLow, float keepHigh, SeededRandom random);
// Wood on wood, or a step.
Wave Knock(float tone);
Wave Shaker(float seconds);

}
