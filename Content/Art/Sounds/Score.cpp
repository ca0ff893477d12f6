/*
 * Turns written lines of tones into a stereo loop. A Score takes its length from tempo and bars,
 * Add and AddRhythm lay sounds on a grid of eighths through Put, and Finish adds the room and sets
 * the level. The length stays fixed after the constructor, and what rings past the end is heard at
 * the beginning.
 */
#include "Content/Art/Sounds/Score.h"

#include <algorithm>
#include <cmath>

#include "Content/Art/Sounds/Instruments.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"

namespace Nimb::Content {

namespace {

constexpr int eighthsPerBar = 8;

std::vector<std::string> Steps(std::string line) {
    std::ranges::replace(line, '|', ' ');
    return Engine::Split(line, ' ', Engine::SplitOptions::RemoveEmpty);
}

}

// The place of a letter in the table is its distance from C in semitones, with blanks where the
// black keys lie. "F#3" is 12 * (3 + 1) + 5 + 1 = 54. An empty name becomes '?', which the table
// lacks, so it throws like an unknown letter.
int ToneOf(std::string_view name) {
    constexpr std::string_view names = "C D EF G A B";
    const std::size_t step = names.find(name.empty() ? '?' : name.front());
    const char octave = name.empty() ? '?' : name.back();
    if (step == std::string_view::npos || octave < '0' || octave > '9')
        throw Engine::FormatException("Not a tone: " + std::string(name));
    const int shift = name.size() < 3 ? 0 : name[1] == '#' ? 1 : -1;
    return 12 * (octave - '0' + 1) + static_cast<int>(step) + shift;
}

Wave PlayMallet(float tone, float) { return Mallet(tone); }
Wave PlayPluck(float tone, float) { return Pluck(tone); }
Wave PlayChime(float tone, float) { return Chime(tone); }

// An eighth is half a beat, hence 30 and not 60: at 120 beats a minute it takes 0.25 s, and 8 bars
// take 16 s.
Score::Score(float beatsPerMinute, int bars)
    : _secondsPerEighth(30 / beatsPerMinute),
      _eighths(bars * eighthsPerBar),
      _music{Wave(_secondsPerEighth * static_cast<float>(_eighths)),
             Wave(_secondsPerEighth * static_cast<float>(_eighths))} {}

void Score::Put(const Wave& sound, int eighth, float gain, float place) {
    const float second = static_cast<float>(eighth) * _secondsPerEighth;
    // Square roots keep the power of both sides together the same at each place: 0.5 gives either
    // side about 0.71 of the gain. Place must lie between 0 and 1.
    _music.Left.AddLooped(sound, second, gain * std::sqrt(1 - place));
    _music.Right.AddLooped(sound, second, gain * std::sqrt(place));
}

Score& Score::Add(const Voice& voice) {
    const std::vector<std::string> steps = Steps(std::string(voice.Line));
    const int count = static_cast<int>(steps.size());
    for (int eighth = 0; eighth < _eighths; ++eighth) {
        const std::string& step = steps[static_cast<std::size_t>(eighth % count)];
        if (step == "." || step == "-") continue;
        int length = 1;
        // In "C4 . - E4" the first tone is held for two eighths. Counting stops at the end of the
        // line, so a "." at its start does not lengthen the last tone of the round before.
        while (eighth % count + length < count && steps[static_cast<std::size_t>(eighth % count + length)] == ".")
            ++length;
        const float tone = static_cast<float>(ToneOf(step)) + voice.Transpose;
        Put(voice.Play(tone, static_cast<float>(length) * _secondsPerEighth), eighth, voice.Gain, voice.Place);
    }
    return *this;
}

Score& Score::AddRhythm(std::string_view line, const Wave& sound, float gain, float place) {
    const std::vector<std::string> steps = Steps(std::string(line));
    for (int eighth = 0; eighth < _eighths; ++eighth) {
        if (steps[static_cast<std::size_t>(eighth) % steps.size()] == "x") Put(sound, eighth, gain, place);
    }
    return *this;
}

Stereo Score::Finish(float room, float peak) {
    Stereo finished{WithRoom(_music.Left, room, Ending::Loops), WithRoom(_music.Right, room, Ending::Loops)};
    finished.Left.Normalize(peak);
    finished.Right.Normalize(peak);
    return finished;
}

}
