#pragma once

#include "Base/Types/ShopTypes.h"
#include "Content/Art/Screens/ScreenLooks.h"
#include "Content/Art/Screens/ScreenPart.h"

// What the screens around the world are made of.
namespace Nimb::Content::HudParts {

using namespace ScreenLooks;

constexpr std::string_view safeArea = R"({"_left":true,"_right":true,"_top":true,"_bottom":true,"_useLetterBox":true})";
constexpr float margin = 28;

// Longer words get smaller, down to half the size.
struct TextLook {
    std::string_view Color = text;
    float Size = 32;
    std::string_view Alignment = "MiddleCenter";
};
// In the player's language.
ScreenPart Says(std::string_view name, std::string_view key, const TextLook& look = {});
// What the program fills in.
ScreenPart Told(std::string_view name, const TextLook& look = {});
// Longer words go on in the next line.
ScreenPart Lines(std::string_view name, const TextLook& look = {});

ScreenPart Glyph(std::string_view sign, std::string_view color, float less);

// Lies over what leads to a feature until that is open.
ScreenPart LockedCover(std::string_view feature, float radius, float signSize);
// The label reads well over whatever lies behind.
ScreenPart Label(std::string_view key, float height);
// One of the interface's own texts.
std::string Translated(std::string_view key);
ScreenPart Dot(const char* name, std::string_view color);
// A player's face, in a circle of this size.
ScreenPart Avatar(Vector2 corner, Vector2 position, float size);
// The same in the frame of his grade as a creator, and what fills both when a UIUserProfilePresenter shows him.
ScreenPart FramedAvatar(Vector2 corner, Vector2 position, float size);
std::string FillAvatar(std::string_view path);
// A face with the name below it, for a UIMypoProfileImageWithNamePresenter.
ScreenPart NamedAvatar(std::string_view name, float size, std::string_view color = text);
// A player's master level, over his face. The number is called "Text".
ScreenPart LevelBadge(Vector2 corner, Vector2 position, float size);

// Makes a part the place that gains of a kind fly to.
ScreenPart& TakesGains(ScreenPart& part, std::string_view gain);
// The sign of a currency shakes when some of it arrives, and when a block was paid with it.
ScreenPart& ShakesWith(ScreenPart& sign, Base::UICurrencyType currency);

// How much the player has of a currency, and the way to more, in the upper right corner of a part with this path.
ScreenPart Amount(const char* name, std::string_view sign, std::string_view color, Vector2 position,
                  std::string_view content = "Content");

// Counts who likes or follows somebody, with its sparks. It is its own controller.
inline constexpr std::string_view socialButton = R"({"_text":"@/Count","_vfxGO":"@/Sparks","_fsmController":"@",
"_enableClickSound":"event:/se/roaming_mode/cityrating_visit_stamp",
"_disableClickSound":"event:/se/button_unequip_general"})";

// A component of another object, by its path from the root.
std::string Call(std::string_view target, std::string_view operation);
ScreenPart& CallsOnClick(ScreenPart& part, std::string_view target, std::string_view operation);
// For what costs something.
ScreenPart& PaysOnClick(ScreenPart& part, std::string_view target, std::string_view operation);
// Guides find it by its name.
ScreenPart& MakeButton(ScreenPart& part, std::string_view name, std::string_view component,
                       std::string_view fields = "{}", std::string_view operation = "HandleOnClick");
// Leads out of the mode that it belongs to, or out of what else the action leaves, from the upper left corner.
ScreenPart LeaveButton(std::string_view action = "GameModeExitActionBehaviour");
// Some feature says what it does, and may lay a badge over it: the screen "UIHudBadge_" with the name.
ScreenPart& MakeHudButton(ScreenPart& part, std::string_view name);
// The place of a screen that some feature brings, or of nothing.
ScreenPart Slot(std::string_view address);

// A hand that goes the way that a finger should go. What it carries is called "Carried".
ScreenPart DragGuide(std::string_view name, ScreenPart carried);

// Of a popup, in the upper right corner of its card.
ScreenPart CloseButton();

std::string Pipe(std::string_view plug, std::string_view processors, std::string_view action);
std::string Pipes(std::initializer_list<std::string> pipes);
// The second colour belongs to the second state.
std::string TwoColors(std::string_view first, std::string_view second);
// Switches these components between two looks.
std::string TwoStates(std::initializer_list<std::string_view> machines);

}
