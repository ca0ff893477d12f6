/*
 * Builds the space port's bridge panel with its three doors, the button that opens it and the
 * bubble over the building. PortPanel sets three copies of Door in a row and hangs a picture and a
 * locked cover in each, while GateDoor also switches its window between two states. Clicks go to a
 * presenter named by a string, and presenters find texts and dots by paths such as
 * "Content/Body/Rating/New". Part names and those strings must therefore change together.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Bubbles.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// The doors of the space port, and what leads to them.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// The component that PortPanel hands to Panel as its presenter. Door sends its clicks there, so
// both spellings must agree.
constexpr std::string_view portPanel = ".:UISpacePortBridgePanelPresenter";
// Doors are 520 wide and their centres 568 apart, which leaves 48 between neighbours. The window
// is 464 wide, so 28 stays free on either side, the same as windowTop leaves above it.
constexpr Vector2 doorSize{520, 720};
constexpr float doorDistance = 568;
constexpr Vector2 windowSize{doorSize.x - 56, 470};
constexpr float windowTop = 28;

// Place counts doors from the middle: -1 puts the centre at -568, 0 at the middle, 1 at 568. The
// name also ends the registered Id, so "Gates" becomes "SpacePortGates", and renaming a door
// changes both that Id and the paths leading to it. The "New" dot is added here for each door
// because presenters set up by the callers refer to it.
ScreenPart Door(const char* name, float place, std::string_view color, const char* key, const char* hint,
                const char* operation) {
    ScreenPart door(name);
    door.At({0.5f, 0.5f}, {place * doorDistance, 0}, doorSize)
        .With("UIImage", Plate(card, 48, shadow))
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"SpacePort{}"}})", name))
        .Add(ScreenPart("Window")
                 .At({0.5f, 1}, {0, -windowTop}, windowSize)
                 .With("UIImage", Plate(white, 36, unseen))
                 .With("GradientEffect", fmt::format(R"({{"FirstColor":"{}","SecondColor":"#FFF6E2FF"}})", color))
                 .With("RectangleMask", "{}"))
        .Add(Says("Title", key, {text, 46}).At({0.5f, 0}, {0, 132}, {doorSize.x - 60, 66}))
        .Add(Says("Hint", hint, {muted, 30}).At({0.5f, 0}, {0, 72}, {doorSize.x - 60, 48}));
    return std::move(CallsOnClick(door, portPanel, operation)).Add(Dot("New", red));
}

// Takes the anchor, offset and size of the "Window" part in Door, so the cover hides the window
// but leaves title and hint readable. If the window moves, this follows through the shared
// constants; the 36 is repeated by hand.
ScreenPart LockedWindow(std::string_view feature) {
    return std::move(LockedCover(feature, 36, 130).At({0.5f, 1}, {0, -windowTop}, windowSize));
}

// The offset counts from the top edge of the door, not of the window. A picture of 400 at -60
// reaches from 60 to 460 below that edge, inside the window's 28 to 498.
ScreenPart PictureIn(std::string_view sprite, Vector2 position, float size) {
    return ScreenPart("Picture").At({0.5f, 1}, position, {size, size}).With("UIImage", Picture(sprite, white));
}

// In a season its Pipo stands in the window.
ScreenPart GateDoor() {
    // One digit per state decides what is seen: "10" shows Plain in the first state, "01" shows
    // Season in the second. The presenter receives the controller on the door itself as "@" and
    // can change the state through it. The locked cover is added last, after both.
    ScreenPart door = Door("Gates", 1, "#FFD9A0FF", "PipoGate.Title", "SpacePort.GatesHint",
                           "HandleOnClickPerkPipoGachaButton"),
               plain("Plain"), season("Season");
    plain.Fill().Add(PictureIn("PipoGate_Open", {0, -44}, 440));
    season.Fill()
        .Add(ScreenPart("Pipo")
                 .At({0.5f, 1}, {0, -30}, {440, 440})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("PipoPreviewImage", R"({"_rotatedByDrag":false})")
                 .With("UIPipoFullImageRenderPresenter", "{}"))
        .Add(Image("Passport").At({0, 1}, {44, -44}, {96, 96}))
        .Add(ScreenPart("Owned")
                 .At({1, 1}, {-44, -44}, {60, 60})
                 .With("UIImage", Plate(green, 30, unseen))
                 .Add(Glyph("Check", white, 24)))
        .Add(Told("Name", {text, 34}).At({0.5f, 1}, {0, -432}, {420, 48}))
        .Add(Told("Term", {muted, 26}).At({0.5f, 0}, {0, 34}, {doorSize.x - 60, 40}));
    return door.With("SimpleFSMController", TwoStates({"@/Plain:SimpleFSMSetActive", "@/Season:SimpleFSMSetActive"}))
        .With(
            "UISpacePortBridgePerkPipoGachaButtonPresenter",
            R"({"_pipoSkeletonImage":"@/Season/Pipo","_pickupTimeText":"@/Season/Term","_pipoNameText":"@/Season/Name",
"_checkImage":"@/Season/Owned","_passportProfileImage":"@/Season/Passport","_onOffFsmController":"@"})")
        .With("UIPerkPipoGachaRedDotFlagPresenter", R"({"_notiBadge":"@/New"})")
        .Add(SeenIn(std::move(plain), "10"))
        .Add(SeenIn(std::move(season), "01"))
        .Add(LockedWindow("PipoGacha"));
}

// What the doors ask for.
ScreenPart Tickets(const char* name, const char* icon, float right) {
    // Hangs from the top right corner of the body but 108 up, so its 64 of height lies wholly
    // above the body. With offsets of -240 and 0 and a width of 200, the two counters stand 40
    // apart.
    return ScreenPart(name)
        .At({1, 1}, {right, 108}, {200, 64})
        .With("UIImage", Plate(night, 32, unseen))
        .Add(ScreenPart("Icon").At({0, 0.5f}, {8, 0}, {72, 72}).With("UIImage", Picture(icon, white)))
        .Add(Told("Amount", {white, 34, "MiddleRight"}).At({1, 0.5f}, {-28, 0}, {90, 50}));
}

ScreenPart PortPanel() {
    ScreenPart body("Body"),
        rating = Door("Rating", -1, "#A9DDF5FF", "CityRating.Title", "SpacePort.RatingHint",
                      "HandleOnClickCityRatingButton"),
        tours =
            Door("Tours", 0, "#BFE8C4FF", "SpacePort.Tours", "SpacePort.ToursHint", "HandleOnClickCityTourEntryButton");
    // The dots are reached in different ways. The panel's presenter gets those of Rating and
    // Tours, Tours hands its dot to a presenter of its own as well, and the dot of Gates is known
    // only to the one set in GateDoor.
    rating.Add(PictureIn("Magazine_Popular", {0, -60}, 400)).Add(LockedWindow("CityRating"));
    tours.With("UICityTourRedDotFlagPresenter", R"({"_notiBadge":"@/New"})")
        .Add(PictureIn("Residents_Travellers", {0, -60}, 400))
        .Add(LockedWindow("CityTour"));
    body.Add(std::move(rating))
        .Add(std::move(tours))
        .Add(GateDoor())
        .Add(Tickets("TourTickets", "Icon_Item_TourTicket", -240))
        .Add(Tickets("PipoTickets", "Icon_Item_PipoGacha", 0));
    // These paths start at the root of the panel, so they depend on the names "Body", "Rating",
    // "Tours", "PipoTickets" and "TourTickets" given above, and on "Amount" in Tickets.
    return Panel("UISpacePortBridgePanelPresenter",
                 R"({"_pipoTicketAmountText":"Content/Body/PipoTickets/Amount",
"_tourTicketAmountText":"Content/Body/TourTickets/Amount","_cityRatingNewDotGo":"Content/Body/Rating/New",
"_cityTourNewDotGo":"Content/Body/Tours/New"})",
                 "SpacePort.Title", std::move(body));
}

// The root has no name and fills its parent, so whoever places it decides its size. "New" needs no
// "@/" here because the button is the root, and the dot it names is added only at the end.
ScreenPart PortButton() {
    ScreenPart button("");
    button.Fill()
        .With("UIImage", Plate(paper, 40, shadow))
        .With("OpenSpacePortBridgePanelActionBehaviour", "{}")
        .With("SpacePortForButtonRedDotPresenter", R"({"_newDot":"New"})")
        .With("SceneObjectRegisterBehaviour", R"({"Id":"SpacePortButton"})")
        .Add(Glyph("SpacePort", calm, 34));
    // The click runs Execute on the behaviour attached to this same root a few lines above;
    // removing that one would leave the click without a target.
    return std::move(CallsOnClick(button, ".:OpenSpacePortBridgePanelActionBehaviour", "Execute")).Add(Dot("New", red));
}

// Nothing else here calls the builders: they run when the registered function is given a folder.
const RegisterScreens spacePort([](ScreenFolder& screens) {
    screens.Add("UISpacePortBridgePanel", PortPanel());
    screens.Add("UISpacePortButton", PortButton());
    screens.Add("SpaceportBubble", BuildingBubble("SpacePort", blue));
});

}

}
