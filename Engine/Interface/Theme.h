#pragma once

#include <string>

#include "Engine/Core/Color.h"
#include "Engine/Records/Fwd.h"

namespace Nimb::Engine {

// The looks of the whole interface, from Themes/Default.json. Lengths are in units of the canvas.
struct Theme {
    std::string FontFamily;

    Color Background;
    Color Panel;
    // For parts of a panel that stand out from it: rows, fields, quiet buttons.
    Color Surface;
    Color Text;
    Color MutedText;
    Color Primary;
    Color PrimaryText;
    Color Accent;
    Color Danger;
    // Behind a popup.
    Color Shade;
    Color Shadow;
    // How a control is coloured while a finger is over it or on it, and when it does not react.
    Color HoverTint;
    Color PressTint;
    Color DisabledTint;

    float SmallText = 0;
    float NormalText = 0;
    float LargeText = 0;
    float TitleText = 0;

    float PanelRadius = 0;
    float ControlRadius = 0;
    float SmallRadius = 0;

    float SmallSpace = 0;
    float NormalSpace = 0;
    float LargeSpace = 0;
    float ControlHeight = 0;
    // Seconds that a control takes to change its colour.
    float FadeTime = 0;

    static const Theme& Current();
    static void Describe(Record<Theme>& record);
};

}
