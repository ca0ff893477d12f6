/*
 * Builds what shows the variables of a map during play: a cell with a name and its values, a popup
 * that lists such cells, and the button that opens the popup. The list asks for its cells by the
 * name UIPlayMapVariable, and the room screen reserves a slot under the button's name, so the
 * names used at registration tie the pieces together.
 */
#include "Content/Art/Screens/PlayMapParts.h"
#include "Content/Art/Screens/Screens.h"

// For authors who try out their maps: what the variables are just now.
namespace Nimb::Content {

using namespace PlayMapParts;

namespace {

constexpr float width = 512;

ScreenPart Variable() {
    // Value starts hidden and is given to the cell as _valueCell, next to the empty part Values as
    // _root. Nickname and number take 290 + 170 = 460 of the 464 units across, so widening one
    // means narrowing the other.
    ScreenPart value("Value");
    value.At({0.5f, 1}, {}, {width - 48, 46})
        .Hidden()
        .With("UIPlayMapVariableItemCellValue", R"({"_nickname":"@/Nickname","_value":"@/Number"})")
        .Add(Told("Nickname", {muted, 28, "MiddleLeft"}).At({0, 0.5f}, {}, {290, 42}))
        .Add(Told("Number", {text, 32, "MiddleRight"}).At({1, 0.5f}, {}, {170, 46}));
    return ScreenPart("")
        .At({0, 1}, {}, {width, 130})
        .With("UIImage", Plate(inner, 28))
        .With("UIPlayMapVariableItemCell", R"({"_name":"Name","_root":"Values","_valueCell":"Value"})")
        .Add(Told("Name", {text, 32, "MiddleLeft"}).At({0, 1}, {24, -14}, {width - 48, 48}))
        .Add(ScreenPart("Values").Fill({0, 64}, {0, -32}))
        .Add(std::move(value));
}

// Beside its button and above the stick, so that they can be watched while one plays.
ScreenPart VariableList() {
    // The extra 64 in the card's width is what the list gives up again as its margin, so the list
    // is exactly as wide as a cell, 512.
    ScreenPart paper = Card({width + 64, 520}, "MultiPlay.Variables");
    paper.At({0, 1}, {160, -edge}, {width + 64, 520}).Add(List("List", "UIPlayMapVariable").Fill({64, 160}, {0, -48}));
    // No cover, no closing by a click on the background and no lock on the character: all three
    // settings are needed for play to go on behind the list.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour",
              R"({"BackgroundCoverMode":"None","InvokeBackKeyOnBGClick":false,"LockCharacterControl":false})")
        .With("SafeArea", safeArea)
        .With("UIPlayMapVariablePopupPresenter", R"({"_listView":"Card/List"})")
        .Add(std::move(paper));
}

// A toggle for the column of buttons on the left.
ScreenPart VariableButton() {
    // Fills whatever slot holds it, so the slot decides the size. Plate and glyph change colour
    // together, from blue on paper to white on blue; if only one of them were listed in the
    // controller, the blue glyph would vanish on the blue plate.
    ScreenPart button("");
    button.Fill()
        .With("UIImage", Plate(paper, 32, shadow))
        .With("SimpleFSMGraphicColor", TwoColors(paper, blue))
        .With("SimpleFSMController", TwoStates({".:SimpleFSMGraphicColor", "Glyph:SimpleFSMGraphicColor"}))
        .With("UIOpenVariablePopupButton", R"({"_fsmController":"."})")
        .Add(Glyph("Variables", blue, 44).With("SimpleFSMGraphicColor", TwoColors(blue, white)));
    return std::move(CallsOnClick(button, ".:UIOpenVariablePopupButton", "HandleOnClick"));
}

const RegisterScreens playMapVariables([](ScreenFolder& screens) {
    screens.Add("UIPlayMapVariable", Variable());
    screens.Add("UIPlayMapVariablePopup", VariableList());
    screens.Add("UIOpenVariablePopupButton", VariableButton());
});

}

}
