/*
 * Builds a popup for trying out sounds: three input fields and two buttons above, a log and a list
 * of banks below. The small functions make the parts, and JukeBox() sets them on a card and tells
 * the UIJukeBoxPopup component their paths. Both buttons call that component on the root, so its
 * name in jukeBox and in the call of Popup() has to agree.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// For those who make the sounds. Players never see it, so it speaks English alone.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr std::string_view jukeBox = ".:UIJukeBoxPopup";
// 48 + 820 ends the left column at 868, and 1364 - 48 - 400 starts the right one at 916, which
// leaves 48 between them.
constexpr float left = 48, fieldWidth = 820, fieldHeight = 84, columnWidth = 400;

ScreenPart Plain(std::string_view name, std::string_view words, const TextLook& look) {
    return ScreenPart(std::string(name)).With("UIText", Words(words, look.Color, look.Size, look.Alignment));
}

ScreenPart Field(std::string_view name, std::string_view hint, float top) {
    ScreenPart view("View");
    view.Fill({56, 0})
        .With("RectangleMask", "{}")
        .Add(Plain("Text", "", {text, 32, "MiddleLeft"})
                 .Fill()
                 .Add(ScreenPart("Marks").Fill().With("TextMarks", R"({"RaycastTarget":false})")))
        .Add(Plain("Hint", hint, {muted, 32, "MiddleLeft"}).Fill());
    // Braces, since round brackets would declare a function here.
    ScreenPart field{std::string(name)};
    field.At({0, 1}, {left, -top}, {fieldWidth, fieldHeight}).With("UIImage", Plate(inner, 28));
    return std::move(MakeInput(field).Add(std::move(view)));
}

ScreenPart Button(std::string_view name, std::string_view color, std::string_view operation, float top) {
    ScreenPart button{std::string(name)};
    button.At({1, 1}, {-left, -top}, {columnWidth, fieldHeight})
        .With("UIImage", Plate(color, 28, shadow))
        .Add(Plain("Label", name, {white, 36}).Fill());
    return std::move(CallsOnClick(button, jukeBox, operation));
}

// As long as it gets. What is beyond the edge is old.
ScreenPart Sheet(std::string_view name, float side, float width) {
    // A side of 0 is left and 1 is right, and it serves as the corner as well. The offset changes
    // its sign with it, so that the margin points inwards both times.
    return ScreenPart(std::string(name))
        .At({side, 0}, {side > 0 ? -left : left, 44}, {width, 360})
        .With("UIImage", Plate(inner, 28, unseen))
        .Add(ScreenPart("View")
                 .Fill({48, 32})
                 .With("RectangleMask", "{}")
                 .Add(ScreenPart("Text").Fill().With("UIText", fmt::format(R"({{"Color":"{}",{},"Style":{{"FontSize":26,
"Vertical":"Overflow"}}}})",
                                                                           text, unseen))));
}

ScreenPart JukeBox() {
    ScreenPart paper = Card({1364, 840});
    // The last field ends at 328 + 84 = 412 and the sheets begin at 840 - 44 - 360 = 436, so a
    // further row needs a higher card.
    paper.Add(Plain("Title", "Juke box", {text, 46, "MiddleLeft"}).At({0, 1}, {left, -36}, {700, 64}))
        .Add(Field("Event", "se/button_tap_general", 124))
        .Add(Button("Play", orange, "HandleOnClickPlayButton", 124))
        .Add(Field("Bank", "Address of a bank", 228))
        .Add(Field("Assets", "Address of its assets", 328))
        .Add(Button("Load", blue, "HandleOnClickBankDownAndLoadButton", 328))
        .Add(Sheet("Log", 0, fieldWidth))
        .Add(Sheet("Banks", 1, columnWidth));
    return Popup("UIJukeBoxPopup", R"({"_playInputField":"Card/Event","_bankUrlField":"Card/Bank",
"_assetBankUrlField":"Card/Assets","_loadedBankText":"Card/Banks/View/Text","_logText":"Card/Log/View/Text"})",
                 std::move(paper));
}

const RegisterScreens jukeBoxScreen([](ScreenFolder& screens) { screens.Add("UIJukeBoxPopup", JukeBox()); });

}

}
