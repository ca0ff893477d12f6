/*
 * Turns tones into waves by calculation. Mallet, Pluck, Chime, Bass and Knock go through Ring,
 * which sums a few fading sines with AddPartial; Pad calls AddPartial itself, Glide follows a
 * moving frequency, and Noise filters random samples for Knock and Shaker. The lists of partials
 * give each instrument its character, so a change there is heard wherever that instrument plays.
 */
#include "Content/Art/Sounds/Instruments.h"

#include <cmath>
#include <numbers>

namespace Nimb::Content {

namespace {

constexpr float circle = 2 * std::numbers::pi_v<float>;

struct Partial {
    // Of the tone's own frequency.
    float Ratio;
    float Gain;
    // In how many seconds it falls to a third.
    float Decay;
};

// A turning pointer is much quicker than a sine for each sample.
void AddPartial(Wave& wave, float frequency, float gain, float decay) {
    // Half of SamplesPerSecond is the highest frequency that samples can hold; above it a partial
    // would fold back as a wrong, lower tone. High tones lose their upper partials here instead.
    if (frequency > Wave::SamplesPerSecond * 0.45f) return;
    const float angle = circle * frequency / Wave::SamplesPerSecond;
    const float shrink = std::exp(-1 / (decay * Wave::SamplesPerSecond));
    const float cosine = std::cos(angle) * shrink;
    const float sine = std::sin(angle) * shrink;
    float x = gain;
    float y = 0;
    for (float& sample : wave.Samples()) {
        sample += y;
        const float next = x * cosine - y * sine;
        // Needs the old x, which is why the new one waits in next.
        y = x * sine + y * cosine;
        x = next;
    }
}

Wave Ring(float tone, float seconds, std::initializer_list<Partial> partials) {
    Wave wave(seconds);
    for (const Partial& partial : partials) {
        AddPartial(wave, FrequencyOf(tone) * partial.Ratio, partial.Gain, partial.Decay);
    }
    return wave.FadeIn(0.002f).FadeOut(0.02f);
}

}

// Tone 69 gives 440, and 12 more double it: 81 gives 880.
float FrequencyOf(float tone) { return 440 * std::exp2((tone - 69) / 12); }

Wave Mallet(float tone) { return Ring(tone, 1.1f, {{1, 0.8f, 0.28f}, {3.93f, 0.16f, 0.05f}, {9.2f, 0.05f, 0.015f}}); }

Wave Pluck(float tone) {
    return Ring(tone, 1.6f,
                {{1, 0.55f, 0.45f}, {2, 0.28f, 0.3f}, {3, 0.16f, 0.2f}, {4, 0.07f, 0.13f}, {5, 0.05f, 0.08f}});
}

Wave Chime(float tone) { return Ring(tone, 2.2f, {{1, 0.6f, 0.6f}, {2.76f, 0.14f, 0.25f}, {5.4f, 0.05f, 0.08f}}); }

Wave Bass(float tone, float seconds) {
    Wave wave = Ring(tone, seconds, {{1, 0.9f, 0.9f}, {2, 0.22f, 0.5f}, {3, 0.06f, 0.25f}});
    return wave.FadeIn(0.01f).FadeOut(0.08f);
}

Wave Pad(float tone, float seconds) {
    // Two that are slightly apart move against each other.
    constexpr float forEver = 1000;
    Wave wave(seconds);
    // At tone 69 the two lie about 2.5 Hz apart, so they swell and sink about as often each
    // second.
    for (const float detune : {-0.05f, 0.05f}) {
        for (const int harmonic : {1, 2, 3}) {
            const float gain = 0.22f / static_cast<float>(harmonic * harmonic);
            AddPartial(wave, FrequencyOf(tone + detune) * static_cast<float>(harmonic), gain, forEver);
        }
    }
    return wave.FadeIn(seconds * 0.3f).FadeOut(seconds * 0.35f);
}

Wave Glide(float fromTone, float toTone, float seconds) {
    Wave wave(seconds);
    float phase = 0;
    const auto count = static_cast<float>(wave.Samples().size());
    for (std::size_t i = 0; i < wave.Samples().size(); ++i) {
        const float way = static_cast<float>(i) / count;
        // Adds up the phase step by step, because the frequency changes; multiplying the current
        // frequency by the time would bend the pitch too far.
        phase += FrequencyOf(std::lerp(fromTone, toTone, way)) / Wave::SamplesPerSecond;
        wave.Samples()[i] = std::sin(circle * phase) * (1 - way) * (1 - way);
    }
    return wave.FadeIn(0.004f);
}

// The seed decides the noise: callers that pass a fresh SeededRandom with the same word get the
// same samples again.
Wave Noise(float seconds, float keepLow, float keepHigh, SeededRandom random) {
    Wave wave(seconds);
    for (float& sample : wave.Samples()) sample = random.Range(-1.0f, 1.0f);
    return wave.KeepLow(keepLow).KeepHigh(keepHigh);
}

Wave Knock(float tone) {
    Wave wave = Ring(tone, 0.25f, {{1, 0.8f, 0.035f}, {2.4f, 0.3f, 0.015f}});
    return wave.Add(Noise(0.02f, 3000, 400, SeededRandom("knock")).FadeOut(0.02f), 0, 0.3f);
}

Wave Shaker(float seconds) {
    return Noise(seconds, 9000, 4500, SeededRandom("shaker")).FadeIn(seconds * 0.3f).FadeOut(seconds * 0.6f);
}

}
