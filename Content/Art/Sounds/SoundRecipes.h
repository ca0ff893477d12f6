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

// Each feature has a file of its own with its sounds, in which it registers the function that lists them:
//     const RegisterSounds villageSounds(&VillageSounds);
struct RegisterSounds {
    using List = std::vector<SoundRecipe> (*)();
    explicit RegisterSounds(List list);
};

}
