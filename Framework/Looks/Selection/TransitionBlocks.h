/*
 * Holds the settings for four ways of showing the state of a control. Each block has one value for
 * each state and keeps its defaults in the initializers of its fields, so Default only has to
 * return an empty pair of braces. Of picks the value for a state, and the scale and color blocks
 * also carry a duration and a time flag that the caller has to read for itself.
 */
#pragma once

#include <string>

#include "Engine/Core/Color.h"
#include "Engine/Core/Object.h"
#include "Engine/Core/Vector.h"
#include "Framework/Looks/Fwd.h"

// What a control looks like in each of its states.
namespace Nimb::Framework {

// A new state needs a field in each block and a case in the shared choice behind Of.
enum class SelectionState { Normal, Highlighted, Pressed, Selected, Disabled };

// A state without a sprite leaves the one before.
struct SpriteBlock {
    Handle<Sprite> NormalSprite, HighlightedSprite, PressedSprite, SelectedSprite, DisabledSprite;

    static SpriteBlock Default() { return {}; }
    // These throw an ArgumentOutOfRangeException for what is no state.
    const Handle<Sprite>& Of(SelectionState state) const;
    static void Describe(Record<SpriteBlock>& record);
};

struct ScaleBlock {
    Vector3 NormalScale = Vector3::One;
    // A control 100 wide appears 105 wide when highlighted and 90 when pressed.
    Vector3 HighlightedScale{1.05f, 1.05f, 1.05f};
    Vector3 PressedScale{0.9f, 0.9f, 0.9f};
    Vector3 SelectedScale;
    Vector3 DisabledScale = Vector3::One;
    float TransitionDuration = 0.1f;
    bool IgnoreTimeScale = true;

    static ScaleBlock Default() { return {}; }
    Vector3 Of(SelectionState state) const;
    static void Describe(Record<ScaleBlock>& record);
};

struct ColorBlock {
    Color NormalColor = Color::White;
    Color HighlightedColor = Color::White;
    Color PressedColor = Color32(200, 200, 200);
    Color SelectedColor = Color32(200, 200, 200);
    // The gray of the pressed state at about half opacity, 128 of 255.
    Color DisabledColor = Color32(200, 200, 200, 128);
    float TransitionDuration = 0.1f;
    bool IgnoreTimeScale = true;

    static ColorBlock Default() { return {}; }
    Color Of(SelectionState state) const;
    static void Describe(Record<ColorBlock>& record);
};

struct AnimatorBlock {
    std::string NormalTrigger = "Normal";
    std::string HighlightedTrigger = "Highlighted";
    std::string PressedTrigger = "Pressed";
    std::string SelectedTrigger = "Selected";
    std::string DisabledTrigger = "Disabled";

    static AnimatorBlock Default() { return {}; }
    const std::string& Of(SelectionState state) const;
    static void Describe(Record<AnimatorBlock>& record);
};

}
