#pragma once

#include <vector>

#include "Content/Art/Screens/ScreenKit.h"

// What the layouts of all modes are made of in which the player walks through a village: controls, round map, way out,
// and whom he can talk to. A mode takes the whole activity and adds the components that are its own:
//     ScreenPart tour = WalkActivity({.Panel = "UICityTourPanel", .Surroundings = Surroundings::Nothing});
//     screens.Add("CityTourActivity", tour.With("CityTourInstaller", "{}"));
//     screens.Add("UICityTourPanelCorner", Score());
// The last one is what the mode shows besides the controls. It is a screen of its own, is called as the panel with
// "Corner" behind it, and fills the panel, above all else. Free places are the upper edge, between the name of the
// village and the round map, and the left edge above the stick.
//
// Paths for components on the root: "UICityTourPanel/Content" is all that keeps clear of the device's edges, with the
// stick and the buttons in "Controls" below it. Whoever hides them fades the CanvasGroup of "Controls".
namespace Nimb::Content::WalkParts {

using namespace ScreenKit;

// A room makes the characters of all its players, and builds its own walls. Its leaders share the place of the round
// map.
enum class Character { OfTheMode, OfTheRoom };
// Whether the player can wave and dance, by a button beside the others.
enum class Poses { Hidden, Shown };
// With nothing around the village, far land fades into the sky.
enum class Surroundings { Neighbors, Nothing };

struct Walk {
    // Guides find it by this name.
    std::string_view Panel = "UIWalkPanel";
    WalkParts::Character Character = WalkParts::Character::OfTheMode;
    WalkParts::Poses Poses = WalkParts::Poses::Hidden;
    WalkParts::Surroundings Surroundings = WalkParts::Surroundings::Neighbors;
    // The screen that leads to something.
    std::string_view TrackingGuide = "UITrackingGuide";
    // A hidden screen around the button that talks to people, at "Pointer" and its own name below the panel.
    std::string_view Pointer = {};
    // What the arrow in the corner does.
    std::string_view WayOut = "GameModeExitActionBehaviour";
    // What quests and events count when the mode begins, by the names of PlayEventType.
    std::vector<std::string_view> PlayEvents = {};
};
ScreenPart WalkActivity(const Walk& walk);

enum class People { Solid, InNobodysWay };
// A village that belongs to nobody, with all that its file puts there.
ScreenPart NPCVillageActivity(People people, Walk walk);

// For somebody or something on both maps, by the address of the screen:
//     screens.Add("UIMapPin_Present", MapPin("Gift", orange));
// A MapMarker with that address brings it there.
ScreenPart MapPin(std::string_view sign, std::string_view color);

}
