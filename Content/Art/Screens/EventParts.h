#pragma once

#include "Content/Art/Screens/ScreenKit.h"

// What the pages of events have in common. The tabs lie over their left side.
namespace Nimb::Content::EventParts {

using namespace ScreenKit;

// Whether the name of the event stands before a light or a dark scene.
enum class SceneLight { Day, Night };

// The scene fills the screen. The body lies beside the tabs, below the name of the event and the time that is left, and
// its path is "Safe/Body".
ScreenPart EventPage(std::string_view component, std::string_view fields, ScreenPart scene, ScreenPart body,
                     SceneLight light = SceneLight::Day);
// What the event counts of the player's deeds, in the upper left corner of the body. Its number is called "Text".
ScreenPart Counter(std::string_view name, ScreenPart sign);
// A scene of sky over land, for pages without a picture of their own.
ScreenPart OpenLand(std::string_view sky, std::string_view horizon, std::string_view land);

}
