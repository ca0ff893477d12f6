#pragma once

#include <filesystem>
#include <vector>

namespace Nimb::Content {

// Sound of one channel, with values around 0 that mostly stay within 1.
class Wave {
public:
    static constexpr int SamplesPerSecond = 32000;
    static std::size_t CountOf(float seconds) { return static_cast<std::size_t>(seconds * SamplesPerSecond); }

    Wave() = default;
    explicit Wave(float seconds) : _samples(CountOf(seconds)) {}

    float Seconds() const { return static_cast<float>(_samples.size()) / SamplesPerSecond; }
    std::vector<float>& Samples() { return _samples; }
    const std::vector<float>& Samples() const { return _samples; }

    // Grows where the other one reaches beyond the end.
    Wave& Add(const Wave& other, float atSecond = 0, float gain = 1);
    // What reaches beyond the end goes on at the beginning, so that a loop has no seam.
    Wave& AddLooped(const Wave& other, float atSecond, float gain);

    Wave& Scale(float factor);
    // To the same greatest value, so that sounds are about equally loud.
    Wave& Normalize(float peak);
    // Takes away what lies above, or below, about this many swings a second.
    Wave& KeepLow(float frequency);
    Wave& KeepHigh(float frequency);
    // Without these, a sound begins and ends with a crack.
    Wave& FadeIn(float seconds);
    Wave& FadeOut(float seconds);

private:
    std::vector<float> _samples;
};

// Loops get no tail behind their end.
enum class Ending { FadesAway, Loops };
// A little of the air around it, which makes dry tones pleasant.
Wave WithRoom(const Wave& dry, float amount, Ending ending);

// As FLAC, one channel each.
void WriteSound(const std::filesystem::path& file, const std::vector<const Wave*>& channels);

}
