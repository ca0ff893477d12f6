#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Content/Art/Sounds/Wave.h"

namespace Nimb::Content {

// Of things in the world. They are heard from where they stand.
enum class Hearing { Everywhere, Near };
enum class Lasting { Ends, GoesOn };

// A sound of the game and how it is made.
struct SoundRecipe {
    // Below "event:/se/".
    std::string Path;
    std::function<Wave()> Make;
    float Volume = 0.5f;
    Hearing Heard = Hearing::Everywhere;
    Lasting Lasts = Lasting::Ends;
};

// What fingers do to the interface, and what it answers.
std::vector<SoundRecipe> InterfaceSounds();
// Building and everything else that happens in a village.
std::vector<SoundRecipe> VillageSounds();
// Voices and feet of residents.
std::vector<SoundRecipe> PipoSounds();
// Of the emotions that residents show, in the order of their numbers.
std::vector<std::string> EmotionNames();

}
