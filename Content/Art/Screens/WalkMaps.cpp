/*
 * Builds the maps that show during a walk: the round one in the corner, the one that fills the
 * screen, the offer of a taxi ride and the bar for its progress. Small functions return parts by
 * value, and larger ones nest them into a tree whose components find one another through paths in
 * JSON text. A path that begins with @ starts at the part that carries it, any other at the root
 * of the screen. Renaming or moving a part therefore means changing the paths that name it. The
 * registration at the end files the finished trees under their keys.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CityTourParts.h"
#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"
#include "Engine/Objects/Layers.h"

// What shows those who walk where they are, and lets them fly elsewhere.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// The presenter and the markers of the round map both get unitsForMetre, so land and marks keep
// the same scale. At 3 units for a metre, a map of 300 shows 100 metres from rim to rim.
constexpr float edge = 32, mapSize = 300, unitsForMetre = 3;
// Land that nobody has restored.
constexpr std::string_view wild = "#BFD9A0FF";

// Beside the button that leads out of the walk.
ScreenPart Title() {
    // The presenter reaches the text as Title/Name, so it starts without words. The plate begins
    // 44 below the upper edge and is 80 high, so it ends at 124, and Social follows at 140.
    return ScreenPart("Title")
        .At({0, 1}, {156, -edge - 12}, {380, 80})
        .With("UIImage", Plate(paper, 40, shadow))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {28, 0}, {44, 44}).With("UIImage", Picture("Glyph_Home", blue)))
        .Add(ScreenPart("Name").At({0, 0.5f}, {86, 0}, {270, 44}).With("UIText", FittingWords(text, 32, "MiddleLeft")));
}

// Pale until the player has done it.
ScreenPart SocialButton(const char* name, float position, std::string_view done) {
    // The name does three jobs: it names the part, picks the picture (Like gives Glyph_Like) and
    // names what a click calls. A new button needs a glyph and a handler of that same name.
    ScreenPart button(name);
    button.At({0, 1}, {position, 0}, {136, 64})
        .With("UIImage", Plate(paper, 32, shadow))
        .With("SimpleFSMController", TwoStates({"@/Sign:SimpleFSMGraphicColor"}))
        .With("UISocialButton", socialButton)
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {18, 0}, {36, 36})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", name), calm))
                 .With("SimpleFSMGraphicColor", TwoColors(calm, done)))
        .Add(ScreenPart("Count").At({0, 0.5f}, {62, 0}, {62, 36}).With("UIText", FittingWords(text, 26, "MiddleLeft")))
        .Add(SparksOnShow(done).At({0, 0.5f}, {36, 0}, {10, 10}));
    // The path has no @, so it is read from the root of the minimap and finds the controller on
    // Social, not on the button.
    return CallsOnClick(button, "Social:UISocialInteractionButtonController", name);
}

ScreenPart Social() {
    // Two buttons of 136 with a gap of 16 put the second at 152 and end at 288, within the width
    // of 290. The controller finds them by the names that SocialButton gives them.
    return ScreenPart("Social")
        .At({0, 1}, {156, -edge - 108}, {290, 64})
        .With("UISocialInteractionButtonController", R"({"_follow":"@/Follow","_like":"@/Like"})")
        .Add(SocialButton("Like", 0, red))
        .Add(SocialButton("Follow", 152, blue));
}

// The picture needs a fixed quarter turn to point the right way. It sits on the inner part, so
// that the outer one starts unturned and whoever turns Player need not reckon with it.
ScreenPart PlayerArrow(float size) {
    return ScreenPart("Player")
        .At({0.5f, 0.5f}, {}, {size, size})
        .Add(ScreenPart("Arrow").Fill().Turned(-90).With("UIImage", Picture("Glyph_Navigation", blue)));
}

// Parts added later are drawn over earlier ones, so the order matters: land, marks, the player,
// then the rim that covers the edge of the image. The plate has a radius of 150, the image 148 and
// the marks 120, which keeps the marks clear of the rim. Marks has no size of its own and sits in
// the middle, so places in it count from the centre of the map.
ScreenPart RoundMap() {
    ScreenPart map("Map");
    map.At({1, 1}, {-edge, -edge}, {mapSize, mapSize})
        .With("UIImage", Plate(wild, mapSize / 2, shadow))
        .With("SceneObjectRegisterBehaviour", R"({"Id":"WalkMapButton"})")
        .Add(ScreenPart("Image")
                 .At({0.5f, 0.5f}, {}, {mapSize, mapSize})
                 .With("UIRoundMapImage", fmt::format(R"({{"RaycastTarget":false,"_radius":{}}})", mapSize / 2 - 2)))
        .Add(ScreenPart("Marks")
                 .At({0.5f, 0.5f}, {}, {})
                 .With("CanvasGroup", R"({"BlocksRaycasts":false})")
                 .With("UIRoundMapMarkers",
                       fmt::format(R"({{"_scale":{},"_radius":{}}})", unitsForMetre, mapSize / 2 - 30)))
        .Add(PlayerArrow(64))
        .Add(ScreenPart("Rim").Fill().With(
            "UIImage", fmt::format(R"({{"Color":"#FFFFFF00","CornerRadius":{},"RaycastTarget":false,{}}})", mapSize / 2,
                                   Border(white, 7))))
        .Add(ScreenPart("Open")
                 .At({1, 0}, {0, 0}, {72, 72})
                 .With("UIImage", Plate(paper, 36, fmt::format(R"({},"RaycastTarget":false)", shadow)))
                 .Add(Glyph("Map", blue, 34)));
    // The whole disc is the button. Open is merely a sign on it and has no click of its own.
    return CallsOnClick(map, ".:UIMinimapPresenter", "HandleOnClickMinimap");
}

// Centred below the round map. Its right side lies 32 + (300 - 72) / 2 = 146 from the screen's
// edge, so its middle is at 182, the same as the map's at 32 + 150. It starts with an alpha of 0
// and lets touches through, and UIFadeByCameraZoom works on that same CanvasGroup.
ScreenPart ZoomSign() {
    return ScreenPart("Zoom")
        .At({1, 1}, {-edge - (mapSize - 72) / 2, -edge - mapSize - 20}, {72, 72})
        .With("UIImage", Plate(paper, 36, fmt::format(R"({},"RaycastTarget":false)", shadow)))
        .With("CanvasGroup", R"({"Alpha":0,"BlocksRaycasts":false})")
        .With("UIFadeByCameraZoom", R"({"_canvasGroup":"@"})")
        .Add(Glyph("Search", blue, 32));
}

// The presenter sits on the root and names its parts by path, so Map, Title and Social have to
// stay direct children with these names.
ScreenPart Minimap() {
    return ScreenPart("")
        .Fill()
        .With("UIMinimapPresenter",
              fmt::format(R"({{"_minimapImage":"Map/Image","_title":"Title","_userNameText":"Title/Name",
"_minimapScale":{},"_playerPin":"Map/Player","_socialInteractionController":"Social"}})",
                          unitsForMetre))
        .Add(Title())
        .Add(Social())
        .Add(RoundMap())
        .Add(ZoomSign());
}

// An original to be copied, not a pin on the map. Blue is the colour for states without an entry
// of their own, here SelectWait, while NotSelected turns greyish and Selected orange. The state
// names in the colours have to match those in the list.
ScreenPart TaxiPin() {
    constexpr States states{"SelectWait", "NotSelected", "Selected"};
    ScreenPart pin("TaxiPin");
    pin.At({0.5f, 0.5f}, {}, {84, 84})
        .Hidden()
        .With("UIImage", Plate(blue, 42, fmt::format("{},{}", shadow, Border(white, 6))))
        .With("SimpleFSMGraphicColor", states.Colors(blue, {{"NotSelected", "#8FA7B8FF"}, {"Selected", orange}}))
        .With("SimpleFSMController", states.Switch({"@:SimpleFSMGraphicColor"}))
        .With("UIVillageMapDroneTaxiPin", R"({"TooltipTarget":"@","_simpleFSMController":"@"})")
        .Add(Glyph("Taxi", white, 36));
    return CallsOnClick(pin.Silent(), "@:UIVillageMapDroneTaxiPin", "OnClick");
}

// Just the arrow inside is named as the part to turn, so the plate and its shadow stay upright
// while the player looks around.
ScreenPart PlayerPin() {
    ScreenPart pin("PlayerPin");
    pin.At({0.5f, 0.5f}, {}, {80, 80})
        .Hidden()
        .With("UIImage", Plate(paper, 40, shadow))
        .With("UIVillageMapPin", R"({"_rotatedTransform":"@/Player","_tooltipTarget":"@"})")
        .Add(PlayerArrow(64));
    return CallsOnClick(pin, "@:UIVillageMapPin", "OnClick");
}

// A ring that grows around a pin.
ScreenPart Ping() {
    // The fill is fully transparent, so nothing but the border shows. At 80 units it starts
    // exactly as large as the player's pin, and it lets touches through, since it would otherwise
    // catch taps meant for the pin beneath it.
    return ScreenPart("Ping")
        .At({0.5f, 0.5f}, {}, {80, 80})
        .Hidden()
        .With("UIImage",
              fmt::format(R"({{"Color":"#FFFFFF00","CornerRadius":40,"RaycastTarget":false,{}}})", Border(orange, 8)))
        .With("CanvasGroup", R"({"BlocksRaycasts":false})")
        .With("Animator", R"({"Controller":"MapPingMoves"})");
}

// The keys start with a time and a value. In 1.2 seconds the ring grows to three times its size,
// from 80 to 240 units, stays opaque for the first 0.6 and has faded out at the end. Gone then
// holds the alpha at 0. The curves have an empty path because the Animator sits on the ring
// itself.
void WritePing(ArtFolder& art) {
    const std::string grow = ScaleCurves("", "RectTransform", "xy", "[0,1,0,0],[1.2,3,0,0]") +
                             Curve("", "CanvasGroup", "Alpha", "[0,1,0,0],[0.6,1,0,0],[1.2,0,0,0]");
    // The length of Ping has to match the last key of its curves. A shorter one would cut the
    // fading off before Gone takes over.
    AddMoves(art, "MapPingMoves",
             {{"Ping", 1.2, grow, "Gone"}, {"Gone", 1, Curve("", "CanvasGroup", "Alpha", "[0,0,0,0]")}});
}

ScreenPart LocateButton() {
    ScreenPart button("Locate");
    button.At({1, 0}, {-edge, edge}, {128, 128})
        .With("UIImage", Plate(paper, 64, shadow))
        .Add(Glyph("Locate", blue, 56));
    // The presenter on the root does the work. It holds the paths to the originals of both the
    // player's pin and the ring.
    return CallsOnClick(button, ".:UIVillageMapPresenter", "OnPingPlayerPin");
}

// As wide as the name of the room.
ScreenPart MapTitle() {
    // ContentSizeFitter replaces the width of 260 by what the row needs: 28 + 44 + 14 + 44 = 130
    // plus the name, so a name of 130 units gives 260. The name therefore uses Words, whose size
    // is fixed, where other labels shrink to fit a given box.
    return ScreenPart("Title")
        .At({0, 1}, {156, -edge - 12}, {260, 80})
        .With("UIImage", Plate(paper, 40, shadow))
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleLeft","Spacing":14,"Padding":{"Left":28,"Right":44}})")
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})")
        .Add(ScreenPart("Sign")
                 .With("LayoutElement", R"({"PreferredWidth":44,"PreferredHeight":44})")
                 .With("UIImage", Picture("Glyph_Map", blue)))
        .Add(ScreenPart("Name").With("UIText", Words("", text, 32, "MiddleLeft")));
}

ScreenPart VillageMap() {
    ScreenPart free("Free");
    free.At({0.5f, 1}, {0, -edge}, {104, 104})
        .Hidden()
        .With("UIImage", Plate(green, 52, shadow))
        .Add(Glyph("Taxi", white, 44));
    // Children are drawn in the order in which they are added: the colour of wild land, the
    // rendered image over it, then stops, marks and people, and the buttons on top. Wild and Image
    // take no touches. Originals is hidden and holds what the presenters copy, so its paths, too,
    // count from this root. Counters is told its own path, which has to change if it ever leaves
    // Safe.
    return ScreenPart("")
        .Fill()
        .With("VillageMapRenderBehaviour", R"({"_villageMapImage":"Image"})")
        .With("CameraTopViewBehaviour", R"({"_cameraConfigKey":"VillageMap"})")
        .With("UIVillageMapPresenter", R"({"_title":"Safe/Title/Name","_currencies":"Safe/Currencies",
"_taxiPinGroupPresenter":"Stops","_pinRoot":"People","_markers":"Marks",
"_playerPinTemplate":"Originals/PlayerPin","_focusingPingEffect":"Originals/Ping","_veskPassOn":"Safe/Free"})")
        .With("GlobalUIActiveBehaviour", "{}")
        // Taps and keys are meant for the map.
        .With("CharacterControllerLockBehaviour", "{}")
        .Add(ScreenPart("Wild").Fill().With("UIImage", Plate(wild, 0, R"("RaycastTarget":false)")))
        .Add(ScreenPart("Image").Fill().With("RawImage", R"({"RaycastTarget":false})"))
        .Add(
            ScreenPart("Stops").Fill().With("UIVillageMapDroneTaxiPinGroupPresenter",
                                            R"({"_droneTaxiPinRoot":"@","_droneTaxiPinTemplate":"Originals/TaxiPin"})"))
        .Add(ScreenPart("Marks").Fill().With("UIVillageMapMarkers", "{}"))
        .Add(ScreenPart("People").Fill())
        .Add(ScreenPart("Safe")
                 .Fill()
                 .With("SafeArea", safeArea)
                 .Add(MapTitle())
                 .Add(std::move(free))
                 .Add(LocateButton())
                 .Add(CityTourParts::Counters("Safe/Counters", {166, 0}, ".:UIVillageMapPresenter")
                          .At({0, 1}, {440, -edge - 14}, {316, 76}))
                 .Add(ScreenPart("Currencies")
                          .Fill()
                          .With("ShowTopCurrencyListBehaviour", R"({"_container":"@","_currencyFlags":"Crystal"})")))
        .Add(LeaveButton("PanelExitActionBehaviour"))
        .Add(ScreenPart("Originals").Hidden().Add(TaxiPin()).Add(PlayerPin()).Add(Ping()));
}

ScreenPart RideOffer() {
    // Inside the card, Use is 420 - 32 = 388 wide. The label ends at 218 and the price begins at
    // 388 - 24 - 116 = 248, so the two never meet. The price is inactive in the first state and
    // active in the second.
    ScreenPart use("Use"), price("Price");
    price.At({1, 0.5f}, {-24, 0}, {116, 52})
        .With("UIImage", Plate(white, 26, R"("RaycastTarget":false)"))
        .With("SimpleFSMSetActive", R"({"_target":"@","StateDefs":[{"Active":false},{"Active":true}]})")
        .With("UIElementPrice", R"({"_currencyIcon":"@/Icon","_amountText":"@/Amount","_controlColor":false})")
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {8, 0}, {42, 42})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"))
        .Add(ScreenPart("Amount")
                 .OnLayer(InterfaceLayer)
                 .At({0, 0.5f}, {54, 0}, {54, 40})
                 .With("UIText", FittingWords(text, 30, "MiddleCenter")));
    // Touches of anything else would close it.
    use.Fill({32, 32})
        .OnLayer(InterfaceLayer)
        .With("UIImage", Plate(orange, 32))
        .Add(ScreenPart("Label")
                 .OnLayer(InterfaceLayer)
                 .At({0, 0.5f}, {28, 0}, {190, 48})
                 .With("UIText", FittingWords(white, 36, "MiddleLeft"))
                 .With("LocalizedText", Translated("FlyThere")))
        .Add(std::move(price));
    // This has to come before the button is moved into the root below, because afterwards the
    // local part no longer holds it.
    PaysOnClick(use, ".:UIDroneTaxiUseTooltip", "HandleOnClickUse");
    // Both the state controller and the tooltip sit here and reach the price as Use/Price, so the
    // price has to stay a child of the button.
    return ScreenPart("")
        .OnLayer(InterfaceLayer)
        .At({0.5f, 0.5f}, {}, {420, 136})
        .With("UIImage", Plate(card, 44, shadow))
        .With("SimpleFSMController", TwoStates({"Use/Price:SimpleFSMSetActive"}))
        .With("UIDroneTaxiUseTooltip", R"({"_simpleFSMController":".","_crystalPrice":"Use/Price"})")
        .Add(std::move(use));
}

// The back key asks whether to end what the walk belongs to.
ScreenPart Ride(std::string_view backKey) {
    // Skip and bar are built first and moved into Safe at the end, so any change to them belongs
    // before the return.
    ScreenPart skip("Skip"), bar("Bar");
    skip.At({1, 0}, {-edge, edge}, {270, 104})
        .With("UIImage", Plate(paper, 36, shadow))
        .Add(ScreenPart("Label")
                 .Fill({40, 20})
                 .With("UIText", FittingWords(text, 36, "MiddleCenter"))
                 .With("LocalizedText", R"({"Text":"@","_overrideKey":true,"_key":"$client.Celebration.Skip"})"));
    // The call changes the part that it is given, so its result can be dropped.
    CallsOnClick(skip, ".:UIDroneTaxiDriveProgressPanel", "HandleOnClickSkip");
    // The bar is 28 high and its fill 12 less, which gives 16 and the corner radius of 8. The fill
    // starts at 0. The taxi follows the same image that the panel fills, so sign and bar cannot
    // drift apart.
    bar.At({0.5f, 1}, {0, -64}, {760, 28})
        .With("UIImage", Plate(night, 14, fmt::format(R"({},"RaycastTarget":false)", Border(white, 5))))
        .Add(ScreenPart("Fill").Fill({12, 12}).With(
            "SlicedFilledImage",
            fmt::format(R"({{"Color":"{}","CornerRadius":8,"FillAmount":0,"RaycastTarget":false}})", orange)))
        .Add(ScreenPart("Taxi")
                 .At({0, 0.5f}, {}, {76, 76})
                 .With("UIImage", Plate(blue, 38, fmt::format(R"({},"RaycastTarget":false)", Border(white, 5))))
                 .With("UIElementFollowSlicedFilledImage", R"({"_followTargetImage":"Safe/Bar/Fill"})")
                 .Add(Glyph("Taxi", white, 34)));
    // The back key's component is added under the given name and then called by that name, so
    // whatever is passed in must be a component that has an Execute.
    return ScreenPart("")
        .Fill()
        .With("UIDroneTaxiDriveProgressPanel", R"({"_fullProgressBar":"Safe/Bar/Fill"})")
        .With("GlobalUIActiveBehaviour", "{}")
        // Nobody uses what he flies over.
        .With("CharacterControllerLockBehaviour", "{}")
        .With("VillageInteractionHideBehaviour", "{}")
        .With(backKey, "{}")
        .With("BackKeyTriggerBehaviour", Triggers(fmt::format(".:{}", backKey), "Execute"))
        .Add(ScreenPart("Safe").Fill().With("SafeArea", safeArea).Add(std::move(bar)).Add(std::move(skip)));
}

// The map is filed under two keys with the same content, and the ride under two that differ in
// what the back key does. WritePing supplies the MapPingMoves that the ring in VillageMap names.
const RegisterScreens walkMaps([](ScreenFolder& screens) {
    WritePing(screens.Art);
    screens.Add("UIMinimap", Minimap());
    screens.Add("UIVillageMapDetail", VillageMap());
    screens.Add("UICityTourMapDetail", VillageMap());
    screens.Add("UIDroneTaxiUseTooltip", RideOffer());
    screens.Add("UIDroneTaxiDriveProgressPanel", Ride("OpenQuitPopupActionBehaviour"));
    screens.Add("UIDroneTaxiDriveProgressPanel_CityTour", Ride("CityTourGameModeExitBehaviour"));
});

}

}
