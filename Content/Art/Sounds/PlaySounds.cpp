/*
 * Lists the sounds below "play/" and registers that list through a global constant. Some have a
 * function of their own and the others are lambdas in the list; either way a sound is made when
 * its recipe's Make is called. The unnamed namespace keeps Coin, LastSeconds and TimeOver apart
 * from functions of the same names elsewhere.
 */
#include "Content/Art/Sounds/Motifs.h"
#include "Content/Art/Sounds/SoundRecipes.h"

// What is heard where players play together.
namespace Nimb::Content {

namespace {

Wave Blast() {
    // The fixed seed gives the same noise each time. Glide and click both start with it at 0 s, so
    // that the blast has its full weight at once.
    Wave blast = Noise(0.7f, 420, 40, SeededRandom("blast")).FadeOut(0.6f);
    return blast.Add(Glide(50, 26, 0.35f), 0, 0.9f).Add(Click(40, 1), 0, 0.8f);
}

// Short, since many may come at once.
Wave Coin() { return Phrase(&Chime, {83, 88}, 0.07f).Add(Coins(1), 0.02f, 0.3f); }
Wave LastSeconds() { return Mallet(76).Add(Click(64, 0.6f), 0, 0.6f); }
Wave TimeOver() { return Phrase(&Mallet, {79, 79, 84}, 0.09f).Add(Click(52, 0.9f), 0, 0.7f); }

std::vector<SoundRecipe> PlaySounds() {
    return {
        {"play/coin", &Coin, 0.4f},
        {"play/last_seconds", &LastSeconds, 0.45f},
        {"play/time_over", &TimeOver, 0.5f},
        {"play/hit", [] { return Click(45, 1).Add(Glide(64, 50, 0.1f), 0.01f, 0.5f); }, 0.45f, Hearing::Near},
        {"play/throw", [] { return Swish(0.22f, 2600); }, 0.4f, Hearing::Near},
        {"play/blast", &Blast, 0.5f, Hearing::Near},
        {"play/puff", [] { return Swish(0.3f, 1400); }, 0.35f, Hearing::Near},
        {"play/win", [] { return Phrase(&Mallet, {67, 72, 76, 79, 84}, 0.1f).Add(Coins(4), 0.5f, 0.5f); }, 0.5f},
        {"play/lose", [] { return Phrase(&Mallet, {67, 64, 60, 55}, 0.16f); }, 0.45f},
        {"play/go", [] { return Phrase(&Chime, {72, 84}, 0.08f); }, 0.45f},
    };
}

const RegisterSounds playSounds(&PlaySounds);

}

}
