/*
 * Shapes samples of one channel and writes them as FLAC. The methods that change a wave work in
 * place and return it, so a chain of calls acts in the order it is written. WithRoom leaves the
 * dry sound as it is and builds a new wave from echoes, and WriteSound weaves several waves into
 * the channels of one file.
 */
#include "Content/Art/Sounds/Wave.h"

#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <memory>
#include <numbers>

#include "Engine/Core/Errors.h"

namespace Nimb::Content {

namespace {

// The share of the way that a smoothed level moves towards each new sample. 600 swings a second
// give 1 - exp(-0.118), about 0.11; higher frequencies follow more closely.
float Smoothing(float frequency) {
    return 1 - std::exp(-2 * std::numbers::pi_v<float> * frequency / Wave::SamplesPerSecond);
}

// An echo that feeds on itself and loses its edges.
void AddEcho(const std::vector<float>& dry, std::vector<float>& wet, std::size_t delay, float feedback, Ending ending) {
    std::vector<float> line(delay);
    float soft = 0;
    // A loop is gone through twice, so that its beginning hears its end.
    for (int round = ending == Ending::Loops ? 0 : 1; round < 2; ++round) {
        for (std::size_t i = 0; i < wet.size(); ++i) {
            float& slot = line[i % delay];
            // Read before the slot is filled again, so within a round this is what went in delay
            // samples ago: 951 samples are about 30 ms.
            const float echo = slot;
            soft += (echo - soft) * 0.45f;
            slot = (i < dry.size() ? dry[i] : 0) + soft * feedback;
            // The first round of a loop only fills the line; adding it as well would count the
            // echoes twice.
            if (round == 1) wet[i] += echo;
        }
    }
}

}

Wave& Wave::Add(const Wave& other, float atSecond, float gain) {
    const std::size_t start = CountOf(atSecond);
    if (_samples.size() < start + other._samples.size()) _samples.resize(start + other._samples.size());
    for (std::size_t i = 0; i < other._samples.size(); ++i) _samples[start + i] += other._samples[i] * gain;
    return *this;
}

Wave& Wave::AddLooped(const Wave& other, float atSecond, float gain) {
    // The wave must have its length already, since it does not grow here. In a wave of 12 s, a
    // sound of 0.2 s at 11.9 s has its second half at the beginning.
    std::size_t at = CountOf(atSecond) % _samples.size();
    for (const float sample : other._samples) {
        _samples[at] += sample * gain;
        if (++at == _samples.size()) at = 0;
    }
    return *this;
}

Wave& Wave::Scale(float factor) {
    for (float& sample : _samples) sample *= factor;
    return *this;
}

Wave& Wave::Normalize(float peak) {
    float greatest = 0;
    for (const float sample : _samples) greatest = std::max(greatest, std::abs(sample));
    // Silence has no peak to divide by and stays as it is.
    return greatest > 0 ? Scale(peak / greatest) : *this;
}

Wave& Wave::KeepLow(float frequency) {
    const float share = Smoothing(frequency);
    float level = 0;
    for (float& sample : _samples) sample = level += (sample - level) * share;
    return *this;
}

Wave& Wave::KeepHigh(float frequency) {
    const float share = Smoothing(frequency);
    float level = 0;
    for (float& sample : _samples) {
        level += (sample - level) * share;
        // The level holds the low part, so taking it away leaves the high one.
        sample -= level;
    }
    return *this;
}

Wave& Wave::FadeIn(float seconds) {
    const std::size_t count = std::min(CountOf(seconds), _samples.size());
    for (std::size_t i = 0; i < count; ++i) _samples[i] *= static_cast<float>(i) / static_cast<float>(count);
    return *this;
}

Wave& Wave::FadeOut(float seconds) {
    const std::size_t count = std::min(CountOf(seconds), _samples.size());
    for (std::size_t i = 0; i < count; ++i) {
        // Counted from the end, so that the very last sample becomes 0. A wave shorter than the
        // fade is faded over its whole length.
        _samples[_samples.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(count);
    }
    return *this;
}

Wave WithRoom(const Wave& dry, float amount, Ending ending) {
    Wave wet(dry.Seconds() + (ending == Ending::FadesAway ? 0.8f : 0));
    // The way through seconds may round the count, but a loop must keep its exact number of
    // samples.
    wet.Samples().resize(ending == Ending::Loops ? dry.Samples().size() : wet.Samples().size());
    // Lengths without a common factor do not ring.
    for (const std::size_t delay : {951u, 1187u, 1373u, 1601u}) {
        AddEcho(dry.Samples(), wet.Samples(), delay, 0.72f, ending);
    }
    wet.Scale(amount / 4);
    // The dry sound joins after the scaling, so amount changes only the echoes.
    wet.Add(dry);
    if (ending == Ending::FadesAway) wet.FadeOut(0.3f);
    return wet;
}

void WriteSound(const std::filesystem::path& file, const std::vector<const Wave*>& channels) {
    SF_INFO info{};
    info.samplerate = Wave::SamplesPerSecond;
    info.channels = static_cast<int>(channels.size());
    info.format = SF_FORMAT_FLAC | SF_FORMAT_PCM_16;
    const std::unique_ptr<SNDFILE, decltype(&sf_close)> sound(sf_open(file.c_str(), SFM_WRITE, &info), &sf_close);
    if (!sound) throw Engine::IoException("Cannot write " + file.string());
    // The first channel sets the number of frames, so there must be at least one and the others
    // must not be shorter.
    const std::size_t count = channels.front()->Samples().size();
    std::vector<short> values;
    values.reserve(count * channels.size());
    for (std::size_t i = 0; i < count; ++i) {
        for (const Wave* channel : channels) {
            // Clamped before the conversion, since 1.5 would give 48000, which a short cannot
            // hold; so it becomes 32000. The channels take turns within each frame.
            values.push_back(static_cast<short>(std::clamp(channel->Samples()[i], -1.0f, 1.0f) * 32000));
        }
    }
    if (sf_writef_short(sound.get(), values.data(), static_cast<sf_count_t>(count)) != static_cast<sf_count_t>(count))
        throw Engine::IoException("Cannot write all of " + file.string());
}

}
