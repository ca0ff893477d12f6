/*
 * Builds the screens for the pictures a player takes of his village: the camera mode, the popups
 * to leaf through pictures, to choose one and to replace one, and the small view of a picture for
 * use elsewhere. In camera mode the parts Taking and Confirm are two states of one body, and their
 * buttons call one presenter at the root. The three popups share Pages, which works inside a card
 * because its paths begin with "Card". Sizes hang together through pageSize, cardWidth and
 * pagesEnd.
 */
#include "Content/Art/Screens/VillagePictures.h"

#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {
// One whole turn in 1.2 seconds, without end. Linear pace hides the seam between two turns; any
// easing would make the sign halt once a round.
constexpr std::string_view turning =
    R"({"Kind":"LocalRotate","Vector":[0,0,-360],"IsRelative":true,"Duration":1.2,"Ease":"Linear","Loops":-1})";
}

// Hidden until its owner needs it. VillagePicture refers to it as "@/Loading", so the name must
// stay.
ScreenPart VillagePictures::Loading(float size) {
    return ScreenPart("Loading")
        .At({0.5f, 0.5f}, {}, {size, size})
        .Hidden()
        .With("UIImage", Picture("Glyph_Rotate", calm))
        .With(
            "TweenAnimation",
            R"({"Kind":"LocalRotate","Vector":[0,0,-360],"IsRelative":true,"Duration":1.2,"Ease":"Linear","Loops":-1})");
}

ScreenPart VillagePictures::VillagePicture(std::string_view name, Vector2 size, std::string_view ground) {
    // The rim is as wide as a square corner reaches beyond a round one.
    constexpr float radius = 28, rim = 12;
    // A square corner reaches 28 * (1.414 - 1) = 11.6 beyond a round one of radius 28, hence a rim
    // of 12. Corners is 12 larger on each side and comes last, so its border hides the picture's
    // square corners and leaves a round opening. The ground must therefore be the colour of
    // whatever lies behind. The camera sign lies beneath View and is covered once a picture is
    // there.
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {}, size)
        .With("UIImage", Plate(cell, radius, unseen))
        .With("UIRepresentativeImage", R"({"_image":"@/View/Picture","_loadingIndicator":"@/Loading"})")
        .Add(Glyph("Camera", "#B4C6D3FF", size.y * 0.7f))
        .Add(ScreenPart("View")
                 .Fill()
                 .With("RectangleMask", "{}")
                 .Add(ScreenPart("Picture").At({0.5f, 0.5f}, {}, size).With("RawImage", R"({"RaycastTarget":false})")))
        .Add(Loading(size.y * 0.2f))
        .Add(ScreenPart("Corners")
                 .Fill({-2 * rim, -2 * rim})
                 .With("UIImage", Plate("#00000000", radius + rim, std::string(unseen) + "," + Border(ground, rim))));
}

namespace {

// The presenter sits on the root of the camera mode; shutter, close button and both buttons of
// Confirm call it there.
constexpr std::string_view takePanel = ".:UIRepresentativeImageTakePanelPresenter";
// The shape of all pictures.
constexpr Vector2 pageSize{1152, 648};

// Half the size as corner radius makes the plate a circle. What a press does is left to the
// caller.
ScreenPart RoundButton(std::string_view name, std::string_view sign, Vector2 corner, Vector2 position, float size) {
    return ScreenPart(std::string(name))
        .At(corner, position, {size, size})
        .With("UIImage", Plate(card, size / 2, shadow))
        .Add(Glyph(sign, blue, size * 0.5f));
}

// Two of them tilt the camera for as long as they are held.
ScreenPart Tilt() {
    // No click is bound here: a click comes once, on release, while tilting lasts as long as the
    // press. The presenter gets the buttons themselves instead. At 60 above and below the middle,
    // two buttons of 104 leave a gap of 16.
    ScreenPart tilt("Tilt");
    for (const auto& [name, sign, position] : {std::tuple("Up", "Up", 60.0f), std::tuple("Down", "Down", -60.0f)}) {
        tilt.Add(
            RoundButton(name, sign, {0, 0.5f}, {edge * 2, position}, 104).With("Button", R"({"TargetGraphic":"@"})"));
    }
    // Lower from afar, the picture would reach beyond the land that is drawn.
    return tilt.Fill().With("UICameraTiltButtonPresenter",
                            R"({"_upButton":"@/Up","_downButton":"@/Down","_minimumTilt":30})");
}

// Crossed out while the streets are empty.
ScreenPart Crowds() {
    // Of the two states, Hidden shows a red bar across the sign, and Seen is an empty part, so
    // that the sign stands alone.
    ScreenPart crowds = RoundButton("Crowds", "Pipo", {0, 0}, {edge * 2, edge * 2}, 104);
    crowds.With("UIActiveVehicleAndPipoToggleBehaviour", R"({"_fsmController":"@"})")
        .Add(ScreenPart("Hidden")
                 .At({0.5f, 0.5f}, {}, {84, 10})
                 .Turned(-45)
                 .Hidden()
                 .With("UIImage", Plate(red, 5, unseen)))
        .Add(ScreenPart("Seen"));
    // This path counts from the root of the activity, so it follows the nesting in Taking and
    // TakeModeActivity. Wrapping any of those parts in another means changing it here.
    MakeStates(crowds, "Ground/Body/Taking/Safe/Crowds", {"Hidden", "Seen"});
    return std::move(CallsOnClick(crowds, "@:UIActiveVehicleAndPipoToggleBehaviour", "HandleClickToggle"));
}

ScreenPart Taking() {
    // The frame stands outside Safe, because it marks the picture and has to keep its full size
    // and place. The buttons go inside, clear of notches and round screen corners. The frame's
    // 1920 by 1080 has the same proportions as pageSize, so the picture is not stretched later.
    ScreenPart taking("Taking"), shutter("Shutter");
    shutter.At({1, 0.5f}, {-edge * 2, 0}, {152, 152})
        .With("UIImage", Plate(orange, 76, fmt::format("{},{}", shadow, Border(white, 8))))
        .Add(Glyph("Camera", white, 76));
    return taking.Fill()
        .Add(ScreenPart("Frame")
                 .At({0.5f, 0.5f}, {}, {1920, 1080})
                 .With("UIImage", Plate("#00000000", 0, fmt::format("{},{}", unseen, Border(white, 6)))))
        .Add(ScreenPart("Safe")
                 .Fill()
                 .With("SafeArea", safeArea)
                 .Add(Tilt())
                 .Add(Crowds())
                 .Add(std::move(CallsOnClick(shutter, takePanel, "HandleClickTakeScreenShot"))));
}

// The paper is 48 larger than the picture, and Image gives up the same 48, which leaves exactly
// pageSize with a white rim of 24 all round. The buttons are 440 wide and stand 236 to either side
// of the middle, so 32 remain between them.
ScreenPart Confirm() {
    return ScreenPart("Confirm")
        .Fill()
        .With("UIImage", Plate(night, 0))
        .Add(ScreenPart("Paper")
                 .At({0.5f, 0.5f}, {0, 70}, pageSize + Vector2{48, 48})
                 .With("UIImage", Plate(white, 24, shadow))
                 .Add(ScreenPart("Image").Fill({48, 48}).With("RawImage", R"({"RaycastTarget":false})")))
        .Add(MainButton("Again", "RepresentativeImage.Again", blue, takePanel, "HandleClickExitConfirm")
                 .At({0.5f, 0}, {-236, 48}, {440, mainButtonHeight}))
        .Add(MainButton("Use", "RepresentativeImage.Use", green, takePanel, "HandleClickRegisterButton")
                 .At({0.5f, 0}, {236, 48}, {440, mainButtonHeight}));
}

// Close stands beside Body, not in one of its states, so it stays there both while taking and
// while confirming; added later, it also lies on top. The back key calls the same handler as a
// click, so both ways out behave alike.
ScreenPart TakeModeActivity() {
    ScreenPart body("Body"), close = RoundButton("Close", "Close", {0, 1}, {edge * 2, -edge}, 104);
    body.Fill().Add(Taking()).Add(Confirm());
    CallsOnClick(close, takePanel, "HandleClickClose")
        .With("BackKeyTriggerBehaviour", Triggers(takePanel, "HandleClickClose"));
    // The presenter's paths reach deep into the tree and must follow each change of name or
    // nesting in Taking and Confirm. Flash comes last to cover everything in Ground, and is 200
    // larger on each side so that no edge shows. It starts out clear.
    return ScreenPart("")
        .Fill()
        .With("PanelStackPushBehaviour", R"({"_panel":"Ground"})")
        .With("MyVillageVisibilityControlBehaviour", R"({"_setting":"VillagePictureVisibility"})")
        .With("UIRepresentativeImageTakePanelPresenter", R"({"_screenShotImage":"Ground/Body/Confirm/Paper/Image",
"_flash":"Ground/Flash","_frame":"Ground/Body/Taking/Frame","_fsmController":"Ground/Body"})")
        .Add(ScreenPart("Ground")
                 .Fill()
                 .With("PersistentPanel", "{}")
                 .Add(std::move(MakeStates(body, "Ground/Body", {"Taking", "Confirm"})))
                 .Add(ScreenPart("Corner").Fill().With("SafeArea", safeArea).Add(std::move(close)))
                 .Add(ScreenPart("Flash").Fill({-400, -400}).With("UIImage", Plate("#FFFFFF00", 0, unseen))));
}

// Side is 0 for the left edge and 1 for the right. A shift of 52, half the button, puts its middle
// right on the edge of the picture. The name goes into the handler's: "Left" calls
// HandleClickLeftButton.
ScreenPart Turn(std::string_view name, std::string_view sign, float side) {
    ScreenPart button = RoundButton(name, sign, {side, 0.5f}, {side > 0 ? 52.0f : -52.0f, 0}, 104);
    return std::move(CallsOnClick(button, "Card/Pages:UIRepresentativeImageListBasePresenter",
                                  fmt::format("HandleClick{}Button", name)));
}

// One picture at a time. Its place is that of the card, below its title.
ScreenPart Pages() {
    // Page shows one of three states: the picture, a note that there is none, or the turning sign.
    // Arrows, dots and the mark for the first picture are added after it and so lie over it.
    ScreenPart page("Page"), dot("Dot");
    page.Fill()
        .Add(
            ScreenPart("Shown").Fill().Add(ScreenPart("Picture").Fill().With("RawImage", R"({"RaycastTarget":false})")))
        .Add(ScreenPart("Empty")
                 .Fill()
                 .With("UIImage", Plate(cell, 28, unseen))
                 .Add(ScreenPart("Sign")
                          .At({0.5f, 0.5f}, {0, 60}, {160, 160})
                          .With("UIImage", Picture("Glyph_Camera", calm)))
                 .Add(Says("Text", "RepresentativeImage.Empty", {calm, 36}).At({0.5f, 0.5f}, {0, -70}, {900, 60})))
        .Add(ScreenPart("Loading")
                 .Fill()
                 .With("UIImage", Plate(cell, 28, unseen))
                 .Add(ScreenPart("Turning")
                          .At({0.5f, 0.5f}, {}, {96, 96})
                          .With("UIImage", Picture("Glyph_Rotate", calm))
                          .With("TweenAnimation", turning)));
    // The pattern for the dots, hidden itself. A corner of 10 makes it round at a height of 20 and
    // a pill at 36, the height of the selected one. The group in Dots controls neither width nor
    // height, so that these sizes last.
    dot.At({0.5f, 0.5f}, {}, {20, 20}).Hidden().With("UIImage", Plate(white, 10, unseen));
    return ScreenPart("Pages")
        .At({0.5f, 1}, {0, -132}, pageSize)
        .With("UIRepresentativeImageListBasePresenter", R"({"_originalImage":"@/Page/Shown/Picture",
"_slotFSMController":"@/Page","_representativeGroup":"@/First","_pageButtonGroup":"@/Buttons","_pageDotRoot":"@/Dots",
"_pageDotOriginal":"@/Dot","_pageDotNotSelectedColor":"#FFFFFF90","_selectPageDotHeight":36,
"_notSelectPageDotHeight":20})")
        .Add(std::move(MakeStates(page, "Card/Pages/Page", {"Shown", "Empty", "Loading"})))
        .Add(ScreenPart("First")
                 .With("SceneObjectGroup", R"({"_members":["@"]})")
                 .At({0, 1}, {24, -24}, {460, 64})
                 .With("UIImage", Plate(night, 32, unseen))
                 .Add(Says("Text", "RepresentativeImage.First", {white, 28}).Fill({48, 12})))
        .Add(std::move(dot))
        .Add(ScreenPart("Dots")
                 .At({0.5f, 0}, {0, 20}, {200, 40})
                 .With("HorizontalLayoutGroup",
                       R"({"ChildAlignment":"MiddleCenter","Spacing":16,"ControlWidth":false,"ControlHeight":false})"))
        .Add(ScreenPart("Buttons")
                 .Fill()
                 .With("SceneObjectGroup", R"({"_members":["@"]})")
                 .Add(Turn("Left", "Previous", 0))
                 .Add(Turn("Right", "Next", 1)));
}

// The card is 88 wider than the picture on each side, which leaves 36 beyond the arrows that stick
// out by 52. The 132 is the room for the title and must match the offset in Pages and that of New
// in RegisterPopup.
constexpr float cardWidth = pageSize.x + 176, pagesEnd = pageSize.y + 132 + edge;

ScreenPart ListPopup() {
    return Popup("UIRepresentativeImageListPopupPresenter", R"({"_base":"Card/Pages"})",
                 Card({cardWidth, pagesEnd + edge}, "RepresentativeImage.ListTitle").Add(Pages()));
}

// Higher than ListPopup by one button and one edge, the row that Take needs at the bottom.
ScreenPart SelectionPopup() {
    return Popup("UIRepresentativeImageSelectionPopupPresenter", R"({"_base":"Card/Pages"})",
                 Card({cardWidth, pagesEnd + mainButtonHeight + edge * 2}, "RepresentativeImage.SelectionTitle")
                     .Add(Pages())
                     .Add(MainButton("Take", "RepresentativeImage.Take", orange,
                                     ".:UIRepresentativeImageSelectionPopupPresenter",
                                     "HandleClickTakeRepresentativeImageButton")
                              .At({0.5f, 0}, {0, edge}, {520, mainButtonHeight})));
}

// The new picture lies over the old one while the button is held.
ScreenPart RegisterPopup() {
    // New has the place and size of Pages and is added after it, so that it covers the old picture
    // exactly and nothing jumps when the two change. Compare has no click handler, as the
    // presenter needs the button itself to know how long it is held.
    ScreenPart compare("Compare");
    compare.At({0.5f, 0}, {-236, edge}, {440, mainButtonHeight})
        .With("UIImage", Plate(blue, 34, shadow))
        .With("Button", R"({"TargetGraphic":"@"})")
        .Add(Says("Label", "RepresentativeImage.Compare", {white, 40}).Fill({48, 16}));
    return Popup("UIRepresentativeImageRegisterPopupPresenter",
                 R"({"_newImage":"Card/New","_compareButton":"Card/Compare","_base":"Card/Pages"})",
                 Card({cardWidth, pagesEnd + mainButtonHeight + edge * 2}, "RepresentativeImage.RegisterTitle")
                     .Add(Pages())
                     .Add(ScreenPart("New")
                              .At({0.5f, 1}, {0, -132}, pageSize)
                              .Hidden()
                              .With("RawImage", R"({"RaycastTarget":false})"))
                     .Add(std::move(compare))
                     .Add(MainButton("Replace", "RepresentativeImage.Replace", green,
                                     ".:UIRepresentativeImageRegisterPopupPresenter", "HandleClickRegisterImage")
                              .At({0.5f, 0}, {236, edge}, {440, mainButtonHeight})));
}

const RegisterScreens villagePictures([](ScreenFolder& screens) {
    // What floats over the village belongs to the game.
    screens.Art.AddSettings({"VillagePictureVisibility"}, "MyVillageVisibilitySetting",
                            R"({"HidePinDecorators":true,"HideCleanRobot":true,"HideCoinFountainFx":true})");
    screens.Add("RepresentativeImageTakeModeActivity", TakeModeActivity());
    screens.Add("UIRepresentativeImageListPopup", ListPopup());
    screens.Add("UIRepresentativeImageSelectionPopup", SelectionPopup());
    screens.Add("UIRepresentativeImageRegisterPopup", RegisterPopup());
});

}

}
