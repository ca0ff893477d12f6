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
// While the recorder runs: little more than its clockwork.
Stereo RecordingMusic();

Wave MakerJingle();
Wave TitleJingle();

}
