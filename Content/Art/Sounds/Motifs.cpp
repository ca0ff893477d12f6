/*
 * Joins single tones from the instruments into short phrases, strokes and noises. Each random
 * source starts from a fixed seed inside its function, so the sounds do not change from one run to
 * the next.
 */
#include "Content/Art/Sounds/Motifs.h"

#include <utility>

namespace Nimb::Content {

Wave Phrase(Instrument instrument, std::initializer_list<float> tones, float step) {
    Wave phrase;
    float second = 0;
    // exchange hands over the old second and stores the next one: with a step of 0.1 the tones
    // start at 0, 0.1 and 0.2.
    for (const float tone : tones) phrase.Add(instrument(tone), std::exchange(second, second + step), 0.5f);
    return WithRoom(phrase, 0.25f, Ending::FadesAway);
}

Wave Coins(int count) {
    SeededRandom random("coins");
    Wave coins;
    for (int i = 0; i < count; ++i) {
        // Five tones that never quarrel.
        constexpr float steps[] = {0, 2, 4, 7, 9};
        // The index must stay between 0 and 4; the tones then run from 84 to 93.
        const float tone = 84 + steps[random.Range(0, 5)];
        coins.Add(Chime(tone), static_cast<float>(i) * 0.055f + random.Range(0.0f, 0.02f), 0.35f);
    }
    return coins;
}

Wave Swish(float seconds, float keepLow) {
    return Noise(seconds, keepLow, 300, SeededRandom("swish")).FadeIn(seconds * 0.45f).FadeOut(seconds * 0.5f);
}

Wave Hammering(int strokes, float step) {
    SeededRandom random("hammer");
    Wave hammering;
    for (int i = 0; i < strokes; ++i) {
        hammering.Add(Knock(random.Range(58.0f, 62.0f)), static_cast<float>(i) * step, random.Range(0.6f, 0.9f));
    }
    return WithRoom(hammering, 0.2f, Ending::FadesAway);
}

Wave Click(float tone, float firmness) {
    Wave click = Knock(tone).Scale(0.3f + firmness * 0.5f);
    return click.Add(Mallet(tone + 12), 0, 0.25f * firmness);
}

}
