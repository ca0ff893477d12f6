/*
 * Builds five short sounds for paths below "play_map/" out of shared motifs, and registers their
 * list through a global constant whose constructor runs while globals are set up.
 */
#include "Content/Art/Sounds/Motifs.h"
#include "Content/Art/Sounds/SoundRecipes.h"

namespace Nimb::Content {

namespace {

// Short, since many may come at once.
Wave Coin() { return Phrase(&Chime, {83, 88}, 0.07f).Add(Coins(1), 0.02f, 0.3f); }
Wave LastSeconds() { return Mallet(76).Add(Click(64, 0.6f), 0, 0.6f); }
Wave TimeOver() { return Phrase(&Mallet, {79, 79, 84}, 0.09f).Add(Click(52, 0.9f), 0, 0.7f); }
Wave Win() {
    // The chimes enter at 0.56 s with 0.8 of their level, and Add lengthens the wave where they
    // ring past the mallets.
    return Phrase(&Mallet, {67, 72, 76, 79, 76, 84}, 0.11f).Add(Phrase(&Chime, {84, 88, 91, 96}, 0.06f), 0.56f, 0.8f);
}
Wave Lose() { return Phrase(&Pluck, {67, 64, 62, 55}, 0.2f).Add(Bass(43, 0.8f), 0.58f, 0.5f); }

std::vector<SoundRecipe> PlayMapSounds() {
    return {{"play_map/coin", &Coin, 0.4f},
            {"play_map/last_seconds", &LastSeconds, 0.45f},
            {"play_map/time_over", &TimeOver, 0.5f},
            {"play_map/win", &Win, 0.55f},
            {"play_map/lose", &Lose, 0.5f}};
}

const RegisterSounds playMapSounds(&PlayMapSounds);

}

}
