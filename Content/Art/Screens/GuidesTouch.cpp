#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// What points at something that is to be tapped.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

std::string Frame(std::string_view color, float radius, float width) {
    return fmt::format(R"({{"Color":"{}","_cornerRadius":{},"_width":{},"RaycastTarget":false}})", color, radius,
                       width);
}

ScreenPart Ring(float cornerRadius) {
    return ScreenPart("Ring").Fill().With("UIGuideFrame", Frame(orange, cornerRadius, 9));
}

ScreenPart Hand() {
    return ScreenPart("Hand")
        .At({0.5f, 0.5f}, {22, -54}, {112, 112})
        .With("UIImage", Picture("Glyph_Finger", white))
        .With("OutlineEffect", R"({"EffectColor":"#1F3140FF","EffectDistance":[4,4]})");
}

// A window in the dark, with a ring and a hand that call for a tap.
ScreenPart Marker(float cornerRadius) {
    ScreenPart touch("GuideTap");
    touch.Fill().Silent().With("TouchArea", "{}").With("Button", R"({"TargetGraphic":"@"})");
    return ScreenPart("")
        .At({0.5f, 0.5f}, {}, {160, 160})
        .With("Animator", R"({"Controller":"TouchGuideMoves"})")
        .Add(ScreenPart("Dark").Fill().With("UIGuideFrame", Frame("#00000080", cornerRadius, 4000)))
        .Add(Ring(cornerRadius))
        .Add(std::move(touch))
        .Add(Hand());
}

const RegisterScreens touchGuides([](ScreenFolder& screens) {
    screens.Add("TouchGuide_Marker", Marker(44));
    screens.Add("TouchGuide_RoundMarker", Marker(1000));
    // Leaves everything to be touched.
    screens.Add(
        "TouchGuide_Hint",
        ScreenPart("").Fill().With("Animator", R"({"Controller":"TouchGuideMoves"})").Add(Ring(1000)).Add(Hand()));
    // Nothing else can be touched.
    screens.Add("TouchGuide_Background", ScreenPart("").Fill().With("TouchArea", "{}"));
    // A tap beside it ends the guide, unless it was still meant for what stood there before.
    screens.Add("TouchGuide_BGTransparent_CloseGuide", ScreenPart("")
                                                           .Fill()
                                                           .Silent()
                                                           .With("TouchArea", "{}")
                                                           .With("Button", R"({"TargetGraphic":"."})")
                                                           .With("HastyTapFilter", "{}"));
    const std::string pulse = ScaleCurves("Ring", "RectTransform", "xy", "[0,1,0,0],[0.4,1.1,0,0],[1,1,0,0]");
    const std::string press = ScaleCurves("Hand", "RectTransform", "xy", "[0,0.9,0,0],[0.4,1.1,0,0],[1,0.9,0,0]");
    AddLoop(screens.Art, "TouchGuideMoves", 1, pulse + press);
});

}

}
