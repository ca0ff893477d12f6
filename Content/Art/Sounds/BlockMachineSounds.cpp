/*
 * Builds the sounds of the gacha boxes out of clicks, swishes and short phrases, and registers
 * them under names that begin with "gacha/". The four opening sounds share LidFlies and differ in
 * the tones laid over it, from eight down to one.
 */
#include "Content/Art/Sounds/Motifs.h"
#include "Content/Art/Sounds/SoundRecipes.h"

namespace Nimb::Content {

namespace {

// A heavy box that has fallen onto wood.
Wave BoxFalls() { return Click(36, 1).Add(Knock(43), 0.01f, 0.8f).Add(Swish(0.12f, 900), 0.02f, 0.5f); }
Wave LidFlies() { return Click(60, 0.7f).Add(Swish(0.22f, 3200), 0.02f, 0.7f); }
Wave Arrival() {
    return Swish(0.3f, 1400).Add(Click(31, 1), 0.26f).Add(Knock(38), 0.28f).Add(Swish(0.25f, 2600), 0.6f);
}
// Something rare is among the boxes.
Wave Omen() { return Phrase(&Chime, {72, 79, 84, 91}, 0.07f).Add(Phrase(&Pluck, {60, 67, 72}, 0.09f), 0.05f, 0.7f); }
Wave RareBoxOpens() {
    // The Mallet tones start at 0.08, 0.15, 0.22 and 0.29 seconds, so the Chime at 0.34 takes over
    // the rise from their top tone, 84.
    return LidFlies()
        .Add(Phrase(&Mallet, {72, 76, 79, 84}, 0.07f), 0.08f)
        .Add(Phrase(&Chime, {84, 88, 91, 96}, 0.05f), 0.34f);
}

std::vector<SoundRecipe> BlockMachineSounds() {
    return {{"gacha/arrival", &Arrival, 0.45f},
            {"gacha/omen", &Omen, 0.45f},
            {"gacha/box_fall", &BoxFalls, 0.4f},
            {"gacha/box_open_s", &RareBoxOpens},
            {"gacha/box_open_a", [] { return LidFlies().Add(Phrase(&Mallet, {72, 76, 79, 84}, 0.06f), 0.08f); }, 0.45f},
            {"gacha/box_open_b", [] { return LidFlies().Add(Phrase(&Mallet, {72, 79}, 0.06f), 0.08f); }, 0.4f},
            {"gacha/box_open_c", [] { return LidFlies().Add(Mallet(72), 0.08f, 0.8f); }, 0.4f}};
}

const RegisterSounds blockMachineSounds(&BlockMachineSounds);

}

}
