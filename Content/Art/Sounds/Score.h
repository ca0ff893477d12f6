#pragma once

#include <functional>
#include <string_view>

#include "Content/Art/Sounds/Wave.h"

namespace Nimb::Content {

// Two channels that are as long as each other.
struct Stereo {
    Wave Left;
    Wave Right;
};

// "C4" is 60, "F#3" and "Bb4" are fine as well.
int ToneOf(std::string_view name);

// A line of tones for one instrument: names separated by blanks, each an eighth long. "." lets the last one ring on,
// "-" is silence, and bars are for the eye.
struct Voice {
    std::string_view Line;
    // Gets the tone and how long it is held, in seconds.
    std::function<Wave(float tone, float seconds)> Play;
    float Gain = 0.5f;
    // From 0, all left, to 1.
    float Place = 0.5f;
    float Transpose = 0;
};

// For voices of instruments that ring as long as they like.
Wave PlayMallet(float tone, float seconds);
Wave PlayPluck(float tone, float seconds);
Wave PlayChime(float tone, float seconds);

// Music that goes round without a seam.
class Score {
public:
    Score(float beatsPerMinute, int bars);

    // A shorter line is repeated to the end.
    Score& Add(const Voice& voice);
    // The same for something without a tone, in each eighth that has an "x".
    Score& AddRhythm(std::string_view line, const Wave& sound, float gain, float place);
    Stereo Finish(float room, float peak);

private:
    void Put(const Wave& sound, int eighth, float gain, float place);

    float _secondsPerEighth;
    int _eighths;
    Stereo _music;
};

}
