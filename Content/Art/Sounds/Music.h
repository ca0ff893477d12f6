#pragma once

#include "Content/Art/Sounds/Score.h"

// The music of the game. All of it is made of one theme.
namespace Nimb::Content {

// These two have the same length and harmonies, so that they can blend into each other at any time.
Stereo VillageDay();
Stereo VillageNight();

Stereo TitleMusic();
Stereo BuildingMusic();
Stereo VisitMusic();
Stereo FilmMusic();
// While people wait for an attraction to be opened, and once it is. The first tier is the greatest.
Stereo OpeningMusic();
enum class Built { Freely, AfterBlueprint };
Stereo CelebrationMusic(Built built, int tier);
// While the recorder runs: little more than its clockwork.
Stereo RecordingMusic();

// Music that a feature brings, for "event:/music/" with that name. It goes on until something else plays:
//     const RegisterMusic waitingForBoxes("gacha_waiting", &WaitingForBoxes);
struct RegisterMusic {
    RegisterMusic(const char* name, Stereo (*make)(), float volume = 0.6f);
};

Wave MakerJingle();
Wave TitleJingle();

}
