#pragma once

#include "Content/Art/Screens/ScreenPart.h"

// What the screen of a dialogue shows besides people and their words.
namespace Nimb::Content::DialoguePictures {

// Behind the people, and covers the screen.
ScreenPart BackgroundImage();
ScreenPart CenterImage();
ScreenPart Video();
// What effects see of a portrait.
ScreenPart PictureForEffects();

}
