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

Wave MakerJingle();
Wave TitleJingle();

}
