/*
 * Makes and registers three sounds of the city tour: the entry, its completion and the opening of
 * a box.
 */
#include "Content/Art/Sounds/Motifs.h"
#include "Content/Art/Sounds/SoundRecipes.h"

namespace Nimb::Content {

namespace {

std::vector<SoundRecipe> CityTourSounds() {
    return {
        {"city_tour/entry", [] { return Swish(0.25f, 2400).Add(Phrase(&Mallet, {67, 72, 76}, 0.09f), 0.12f); }, 0.4f},
        {"city_tour/complete", [] { return Phrase(&Chime, {72, 76, 79, 84, 88}, 0.08f); }, 0.45f},
        // The lid is off after 1.5 seconds.
        {"city_tour/box_open",
         [] {
             Wave box;
             // Twelve clicks, 0.1 seconds apart from 0.3 to 1.4, climb from tone 45 to 56 and grow
             // firmer, so the last comes just before the lid.
             for (int i = 0; i < 12; ++i) {
                 box.Add(Click(45 + i, 0.3f + 0.04f * static_cast<float>(i)), 0.3f + 0.1f * static_cast<float>(i));
             }
             return box.Add(Swish(0.4f, 3200), 1.45f).Add(Phrase(&Chime, {76, 81, 84, 88}, 0.06f), 1.5f);
         },
         0.45f},
    };
}

const RegisterSounds cityTourSounds(&CityTourSounds);

}

}
