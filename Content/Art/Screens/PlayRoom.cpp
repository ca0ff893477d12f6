/*
 * Builds the screens used while playing in a room: the walking activity, the corner panel with its
 * buttons, the host popup, the menu popup and the pin of a player on the map. Buttons of the
 * corner panel call the activity component on its root, while those of the popups call components
 * on the popup itself or on the button. Each target is a string of path, component and method
 * name, so it has to follow when one of these is renamed.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/WalkParts.h"

// The buttons with which players leave a room, talk and choose what else they can do.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// One button and its gap make a step of 124, which both the column at the left and the room code
// beside it are measured by.
constexpr float side = 104, spacing = 20;
constexpr std::string_view activity = ".:MultiPlayActivity";

// Below the way out.
ScreenPart SideButton(std::string_view name, std::string_view sign, int place, std::string_view operation) {
    // Place 0 is left for the way out, so the callers count from 1. Place 2, for example, lies 2 *
    // 124 = 248 below the upper edge margin.
    ScreenPart button = SignButton(name, sign, activity, operation, side);
    return std::move(button.At({0, 1}, {edge, -edge - (side + spacing) * static_cast<float>(place)}, {side, side}));
}

ScreenPart Code() {
    // Starts one step to the right of the margin, beside place 0 of the column. The corner radius
    // is half the height, which makes the ends round.
    ScreenPart code("Code");
    code.At({0, 1}, {edge + side + spacing, -edge - 12}, {236, barHeight})
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .With("UIPlayMapCodePresenter", R"({"_text":"@/Text"})")
        .Add(ScreenPart("Sign").At({0, 0.5f}, {26, 0}, {40, 40}).With("UIImage", Picture("Glyph_PlayCode", calm)))
        .Add(Told("Text", {text, 32, "MiddleLeft"}).At({0, 0.5f}, {76, 0}, {142, 48}));
    return std::move(CallsOnClick(code, "@:UIPlayMapCodePresenter", "HandleOnClickPlayCodeToClipboard"));
}

ScreenPart PlayScreen() {
    // The hide list and the activation behaviour name parts by their path from this root, so Safe
    // and the names of its children are fixed by those strings. The slot for the variables button
    // is not made by SideButton and repeats its formula for place 4; a change to the column has to
    // be made in both.
    return ScreenPart("")
        .Fill()
        .With("MultiPlayActivity",
              R"({"_chatPopupHideList":["Safe/Chat","Safe/Menu","Safe/Host","Safe/UIOpenVariablePopupButton"]})")
        .With("PlayMapUIActivationBehaviour",
              R"({"_hostPopup":"Safe/Host","_variablePopup":"Safe/UIOpenVariablePopupButton"})")
        .With("PlayMapBgmStackPlayBehaviour", "{}")
        // Opens the camera for the menu.
        .With("UICityTourPanelPresenter", "{}")
        .Add(
            ScreenPart("Safe")
                .Fill()
                .With("SafeArea", safeArea)
                .Add(Code())
                .Add(SideButton("Chat", "PlayChat", 1, "HandleOnOpenCommunicationPopup"))
                .Add(SideButton("Menu", "Menu", 2, "HandleOnOpenMenuPopup"))
                .Add(SideButton("Host", "Member", 3, "HandleOnOpenHostPopup"))
                .Add(Slot("UIOpenVariablePopupButton").At({0, 1}, {edge, -edge - (side + spacing) * 4}, {side, side})));
}

ScreenPart HostChoice() {
    // The paths start with "@", the part itself, so they hold wherever a copy of this choice is
    // put.
    ScreenPart choice("Choice");
    choice.At({0.5f, 1}, {}, {620, 96})
        .With("UIImage", Plate(inner, 32))
        .With("UIMultiPlayHostMenuButtonPresenter", R"({"_text":"@/Text"})")
        .Add(Told("Text", {text, 34}).Fill({64, 16}));
    return std::move(CallsOnClick(choice, "@:UIMultiPlayHostMenuButtonPresenter", "HandleOnClick"));
}

ScreenPart HostPopup() {
    // The layout group leaves the sizes of the choices alone and the fitter makes the content as
    // high as they need. Three choices take 3 * 96 + 2 * 16 = 320 and fit the view of 560 - 176 =
    // 384; a fourth makes 432 and has to be scrolled. The content's width of 648 is the card's 760
    // less the margin of 112.
    ScreenPart choices("Content");
    choices.At({0, 1}, {}, {648, 96})
        .With("VerticalLayoutGroup",
              R"({"ChildAlignment":"UpperCenter","Spacing":16,"ControlWidth":false,"ControlHeight":false})")
        .With("ContentSizeFitter", R"({"VerticalFit":"PreferredSize"})");
    // The template is not hidden itself, only its parent Originals is, so a copy placed under
    // Content is visible without being switched on.
    return Popup("UIMultiPlayHostPopupPresenter",
                 R"({"_hostButtonsRoot":"Card/Choices/View/Content","_buttonTemplate":"Originals/Choice"})",
                 Card({760, 560}, "MultiPlay.HostMenu")
                     .Add(Scroll("Choices", std::move(choices)).Fill({112, 176}, {0, -56})))
        .Add(ScreenPart("Originals").Hidden().Add(HostChoice()));
}

ScreenPart MenuChoice(std::string_view name, std::string_view sign, std::string_view key, int place) {
    // Places lie 120 apart, which leaves 20 between choices of 100. Place 1 ends 136 + 120 + 100 =
    // 356 below the top, within the menu card's 420; a third choice needs a higher card. The click
    // is left to the caller, since the choices have different targets.
    return ScreenPart(std::string(name))
        .At({0.5f, 1}, {0, -136 - 120 * static_cast<float>(place)}, {560, 100})
        .With("UIImage", Plate(inner, 32))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {30, 0}, {48, 48})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), blue)))
        .Add(Says("Text", key, {text, 36, "MiddleLeft"}).At({0, 0.5f}, {104, 0}, {420, 56}));
}

ScreenPart MenuPopup() {
    ScreenPart photo = MenuChoice("Photo", "Camera", "MultiPlay.PhotoPanelTitle", 0);
    ScreenPart leave = MenuChoice("Leave", "Back", "MultiPlay.LeaveInstanceTitle", 1);
    // The clicks are attached before the parts are moved into the card. Photo calls the popup's
    // presenter, but Leave calls the exit behaviour directly, which is why that component is added
    // to the popup's root below.
    CallsOnClick(photo, ".:UIMultiPlayMenuPopupPresenter", "HandleClickTakePhotoButton");
    CallsOnClick(leave, ".:MultiPlayGameModeExitBehaviour", "Execute");
    return Popup("UIMultiPlayMenuPopupPresenter", R"({"_button":["Card/Photo"]})",
                 Card({672, 420}, "MultiPlay.Menu").Add(std::move(photo)).Add(std::move(leave)))
        .With("MultiPlayGameModeExitBehaviour", "{}");
}

const RegisterScreens playing([](ScreenFolder& screens) {
    // The name MultiPlayActivity goes to the walking screen here, while the component of that name
    // sits on PlayScreen, registered as UIMultiPlayPanelCorner.
    screens.Add("MultiPlayActivity",
                WalkParts::WalkActivity({.Panel = "UIMultiPlayPanel",
                                         .Character = WalkParts::Character::OfTheRoom,
                                         .Poses = WalkParts::Poses::Shown,
                                         .TrackingGuide = "UIMultiPlayTrackingGuide",
                                         .WayOut = "MultiPlayGameModeExitBehaviour"})
                    .With("MultiPlayModeInstaller", R"({"_multiPlayConstSettings":"MultiPlayConstSettings",
"_trackingGuideSprite":"Glyph_Flag"})"));
    screens.Add("UIMultiPlayPanelCorner", PlayScreen());
    screens.Add("UIMapPin_Player", WalkParts::MapPin("Pipo", orange));
    screens.Add("UIMultiPlayHostPopup", HostPopup());
    screens.Add("UIMultiPlayMenuPopup", MenuPopup());
});

}

}
