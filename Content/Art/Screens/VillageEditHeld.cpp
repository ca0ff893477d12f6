/*
 * Supplies what the edit screens need for a building in the player's hand: its part in the world,
 * the buttons around it, the card with its name and price, the camera controls and the effect when
 * it is put down. HeldSegment puts the first three together. It is told its own path, from which
 * the widget and its buttons address components elsewhere in the tree, while links within a part
 * start at "@". The materials, settings and effect template named in these strings are written
 * when the screens are registered.
 */
#include <fmt/format.h>

#include "Content/Art/Land/GroundLayers.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/VillageEditParts.h"
#include "Content/Art/Tools/Painting.h"

// The building that the player moves about his village.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr Vector2 middle{0.5f, 0.5f};

// The radius is half the size, so it is a circle at any size. The glyph grows along: a disc of 112
// gets one of about 51.5.
ScreenPart Disc(const char* name, Vector2 position, float size, std::string_view color, std::string_view sign,
                std::string_view signColor) {
    return ScreenPart(name)
        .At(middle, position, {size, size})
        .With("UIImage", Plate(color, size / 2, fmt::format("{},{}", shadow, Border(white, 5))))
        .Add(Glyph(sign, signColor, size * 0.46f));
}

// The name is also that of the glyph. The two turn buttons differ only in name, side and handler.
ScreenPart Turn(const char* name, float x, std::string_view widget, std::string_view operation) {
    ScreenPart button = Disc(name, {x, -86}, 112, paper, name, blue);
    return CallsOnClick(button, widget, operation);
}

// Both faces have the same size and place and the same check, so only the colour seems to change.
// Each has an id of its own, "VillageEditPlaceButton" or "VillageEditNotHereButton", by which it
// can be told which one shows.
ScreenPart Face(const char* name, std::string_view color) {
    return Disc(name, {}, 126, color, "Check", white)
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"VillageEdit{}Button"}})", name))
        .Add(Label("Place", -40));
}

// One button with two faces, so that it does not rest anew whenever the building comes to a free place.
ScreenPart Confirm(std::string_view held) {
    // The Button is on the part around both faces and knows one handler. HandleConfirm is not told
    // from here which face is showing, so it has to find out for itself whether the place is free.
    // HeldSegment gets the faces as "Confirm/Place" and "Confirm/NotHere" to switch them.
    return ScreenPart("Confirm")
        .At(middle, {267, 82}, {126, 126})
        .With("Button", fmt::format(R"({{"TargetGraphic":"@/Place","OnClick":{{"calls":[{}]}}}})",
                                    Call(fmt::format("{}:HeldSegment", held), "HandleConfirm")))
        .With("HastyTapFilter", "{}")
        .Add(Face("NotHere", "#9DB0BCFF"))
        .Add(Face("Place", green));
}

// Stands on the left at the same height as Confirm on the right, 82 above the middle.
ScreenPart Store(std::string_view widget) {
    ScreenPart button = Disc("Store", {-268, 82}, 112, paper, "Archive", calm);
    CallsOnClick(button, widget, "HandleOnClickArchiveButton");
    return button.With("SceneObjectRegisterBehaviour", R"({"Id":"VillageEditStoreButton"})").Add(Label("Store", -40));
}

// Lets a mouse take the building itself. A tap there is one on the world.
ScreenPart Grip() {
    // The image has an alpha of 0: there is nothing to see, but it gives the pointer something to
    // hit. Widget adds it before the buttons, so that they lie over it and are hit first.
    return ScreenPart("Grip")
        .At(middle, {}, {200, 200})
        .With("UIImage", R"({"Color":"#FFFFFF00"})")
        .With("DragButton", R"({"_acceptClick":true})");
}

// Puts the buttons around a single point, as the part has no size of its own and every child is
// placed from its middle.
ScreenPart Widget(std::string_view held, VillageEditParts::Storing storing) {
    // With "Ground/Held" this is "Ground/Held/Widget:UISegmentEditWidget". The part below must
    // therefore be called Widget and stand directly in the held segment.
    const std::string widget = fmt::format("{}/Widget:UISegmentEditWidget", held);
    // Where storing is not offered, a hidden part of the same name takes the place of the button,
    // so that the path "@/Store" in the widget still leads somewhere.
    ScreenPart store = storing == VillageEditParts::Storing::Offered ? Store(widget) : ScreenPart("Store").Hidden();
    // The controller and the area stand outside this part, beside it in the held segment, so they
    // are named through the given path and not through "@".
    return ScreenPart("Widget")
        .At(middle, {}, {})
        .With("UISegmentEditWidget", fmt::format(R"({{"_syncPoint":"@/Middle","_archiveButtonRoot":"@/Store",
"_keepCameraPosition":"{}"}})",
                                                 held))
        .With("SegmentEditButtonPlaces", fmt::format(R"({{"_widget":"@","_controller":"{}/World/Controller",
"_grip":"@/Grip","_area":"{}/Area"}})",
                                                     held, held))
        .Add(ScreenPart("Middle").At(middle, {}, {}))
        .Add(Grip())
        .Add(std::move(store))
        .Add(Confirm(held))
        .Add(Turn("TurnLeft", -205, widget, "HandleOnClickRotateCCW"))
        .Add(Turn("TurnRight", 205, widget, "HandleOnClickRotateCW"))
        .Add(Disc("Move", {0, -150}, 136, blue, "Drag", white).With("DragButton", "{}"));
}

// The icon of 48 on the left and the amount of 76 on the right leave 6 of the 130 between them.
// The preferred size is what the layout of Info counts with.
ScreenPart Price() {
    return ScreenPart("Cost")
        .With("LayoutElement", R"({"PreferredWidth":130,"PreferredHeight":56})")
        .With("UIElementPrice", R"({"_currencyIcon":"@/Icon","_amountText":"@/Amount"})")
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {}, {48, 48})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"))
        .Add(ScreenPart("Amount").At({1, 0.5f}, {}, {76, 48}).With("UIText", FittingWords(text, 30, "MiddleRight")));
}

// The preferred width is the same 326 that both lines have, so a long name is fitted into it and
// does not widen the card.
ScreenPart Words() {
    return ScreenPart("Words")
        .With("LayoutElement", R"({"PreferredWidth":326,"PreferredHeight":80})")
        .Add(ScreenPart("Name").At({0, 1}, {}, {326, 46}).With("UIText", FittingWords(text, 34, "MiddleLeft")))
        .Add(ScreenPart("Type").At({0, 0}, {}, {326, 36}).With("UIText", FittingWords(muted, 26, "MiddleLeft")));
}

// As wide as its words, and its price if it has one.
ScreenPart Info() {
    // Takes the sign and the landmark out of the row, so they keep their own place and do not
    // count for the width.
    constexpr std::string_view beside = R"({"IgnoreLayout":true})";
    // Without a price the width is 110 + 326 + 24 = 460, with one it is 16 + 130 more, so 606. The
    // 110 on the left keep the sign clear, which reaches from 14 to 90. The presenter gets Cost
    // both as the group to show or hide and as the price to fill.
    return ScreenPart("Info")
        .At({0.5f, 1}, {0, -edge}, {460, 104})
        .With("UIImage", Plate(paper, 34, fmt::format(R"({},"RaycastTarget":false)", shadow)))
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleLeft","Spacing":16,"Padding":{"Left":110,"Right":24}})")
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})")
        .With("UIEditingSegmentInfoPresenter", R"({"_type":"@/Words/Type","_name":"@/Words/Name","_costGroup":"@/Cost",
"_price":"@/Cost","_signatureBuildingGroup":"@/Landmark"})")
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {14, 0}, {76, 76})
                 .With("LayoutElement", beside)
                 .With("UIImage", Plate(blue, 38, R"("RaycastTarget":false)"))
                 .Add(Glyph("Build", white, 30)))
        .Add(Words())
        .Add(Price())
        .Add(ScreenPart("Landmark")
                 .At({1, 1}, {10, 10}, {48, 48})
                 .Hidden()
                 .With("LayoutElement", beside)
                 .With("UIImage", Plate(orange, 24, shadow))
                 .Add(Glyph("Rating", white, 16)));
}

// It sways below the point that the player holds.
ScreenPart Controller() {
    // The nesting matters: what is put into Content hangs below Sway and tilts with it, while
    // Controller itself stays upright. The curves hold keys of input, value and two slopes. The
    // first passes a tilt from -45 to 45 on unchanged, and the multiplier of 110 then gives it
    // strength. The second rises to 38 at a speed of 200 and flattens out there.
    return ScreenPart("Controller")
        .With("EditingSegmentController", R"({"_rolyPolySimulator":"@/Sway","_contentRoot":"@/Sway/Content"})")
        .Add(ScreenPart("Sway")
                 .With("RolyPolySimulator", R"({"_centerOfMass":"@","_tiltToForce":[[-45,-45,1,1],[45,45,1,1]],
"_forceMultiplier":110,"_speedToImpulse":[[0,0,0.3,0.3],[200,38,0,0]],"_damping":0.09})")
                 .Add(ScreenPart("Content")));
}

// The particle system emits nothing by itself, as its rate is 0 and it does not start on its own.
// It is there for DropDownGuideRenderer, which gets it together with the two colours, green and
// red. The part lies slightly above the origin of World, by 0.05.
ScreenPart Cells() {
    return ScreenPart("Cells")
        .InWorld({0, 0.05f, 0}, {-90, 0, 0})
        .With("ParticleSystem", R"({"isLooping":false,"playOnAwake":false,"emissionRate":0})")
        .With("ParticleRenderer", R"({"alignment":"Local","materials":["EditedGroundCell"]})")
        .With("DropDownGuideRenderer",
              R"({"_particleSystem":"@","_normalColor":"#1FC455F0","_errorColor":"#F0443CF0"})");
}

ScreenPart ZoomSlider() {
    // The thickness of the line, and twice the radius of its ends.
    constexpr float line = 12;
    const auto track = [](const char* name, std::string_view color) {
        return ScreenPart(name).Fill().With("UIImage", Plate(color, line / 2, R"("RaycastTarget":false)"));
    };
    // Stands left of the two camera buttons: they are 96 wide and it starts 124 from their edge,
    // which leaves 28 between. Its height of 92 is the middle between theirs, (150 + 34) / 2. It
    // begins unseen and lets taps through, and UIFadeByCameraZoom gets the group that decides
    // both.
    return ScreenPart("Zoom")
        .At({1, 0.5f}, {-edge - 124, 92}, {56, 300})
        .With("UIImage", Plate(paper, 28, fmt::format(R"({},"RaycastTarget":false)", shadow)))
        .With("CanvasGroup", R"({"Alpha":0,"BlocksRaycasts":false})")
        .With("UIFadeByCameraZoom", R"({"_canvasGroup":"@"})")
        .With("UICameraZoomSliderPresenter", R"({"_slider":"@/Slider"})")
        .Add(ScreenPart("Slider")
                 .At(middle, {}, {line, 250})
                 .With("Slider", R"({"Direction":"BottomToTop","Fill":"@/Fill"})")
                 .Add(track("Line", "#D5E3ECFF"))
                 .Add(track("Fill", blue)));
}

// The cell is white throughout, so that its colour can come from the guide renderer in Cells. The
// soft box leaves a narrow rim free, which keeps neighbouring cells apart.
Engine::Image PaintCell() {
    Painting painting(128, 2, 0xFFFFFF);
    painting.Fill(0xFFFFFF, [](Vector2 place) { return Shapes::Box(place, {}, {0.95f, 0.95f}, 0.05f); }, 0.9f, 0.02f);
    return painting.Picture();
}

// The ground of the building is see-through, so that the cells below show.
void WriteMaterials(ArtFolder& art) {
    // The names are the links here: the material refers to this texture, and the particle renderer
    // in Cells to the material.
    art.AddTexture({"EditedGroundCellTexture"}, PaintCell());
    art.AddGroundMaterial({"EditedGroundCell"}, "Nimb/Particle", "EditedGroundCellTexture", GroundLayer::Grid);
    art.AddMaterial({"HeldBuilding"}, "Nimb/NimbPaletteHeld", R"({"_MainTex":"Palette","_AlphaAnimation":1})");
    // The ground gets an alpha value of 0.2 where the building has 1, which is why it needs a
    // material of its own and a separate entry in the map below.
    art.AddMaterial({"HeldBuildingGround"}, "Nimb/TextureAtlasEffect",
                    R"({"_MainTex":"SegmentSkinAtlasTexture","_AlphaAnimation":0.2})");
    std::string links;
    // All four palette materials turn into the same one while the building is held, so what sets
    // them apart does not show during that time.
    for (const char* original : {"NimbPaletteShared", "NimbPaletteTransparentShared", "NimbPaletteBuildingShared",
                                 "NimbPaletteBuildingTransparentShared"}) {
        // Each entry ends with a comma, since the one for the ground always follows in the
        // settings below and closes the list without one.
        links += fmt::format(R"({{"Original":"{}","Replacement":"HeldBuilding"}},)", original);
    }
    art.AddSettings({"VillageEditModeConfig"}, "VillageEditModeConfig",
                    fmt::format(R"({{"SegmentHandleMaterialMap":[{}
{{"Original":"SegmentSkinMaterial","Replacement":"HeldBuildingGround"}}]}})",
                                links));
    art.AddSettings({"VillageEditWorldEffectSettings"}, "WorldEffectSettings",
                    R"({"TransparencyFinalAlpha":0.94,"TransparencyMaxShadow":1,"ShadowFinalAlpha":0.9})");
}

// Dust flies up at its edges while the building still bounces.
void WritePutDownEffect(ArtFolder& art) {
    // The building starts 1.6 higher and drops to its place in 0.45 seconds, and the dust bursts
    // at 0.12, within the 0.2 that its system runs. A later burst needs a longer duration. Dust
    // stands beside the container and not in it, so it is neither moved nor stretched along with
    // the building.
    art.AddTemplate({"SegmentPutDownEffect"}, R"({"children":{
"Dust":{"position":[0,0.5,0],"rotation":[-90,0,0],"scale":[12,12,12],"components":{
"ParticleSystem":{"isLooping":false,"duration":0.2,"emissionRate":0,"bursts":[{"time":0.12,"count":40}],"shape":"Cone","shapeAngle":75,
"startColor":"#EFE3C4E0","startSpeed":{"min":0.5,"max":1},"startLifetime":{"min":0.5,"max":0.9},"startSize":{"min":0.12,"max":0.26},
"colorOverLifetime":{"colors":[[0,1,1,1]],"alphas":[[0,0.9],[1,0]]}},"ParticleRenderer":{"materials":["Puffs"]}}},
"!SegmentContainer":{"components":{"TweenAnimation":[
{"Kind":"LocalMove","Vector":[0,1.6,0],"IsFrom":true,"Duration":0.45,"Ease":"OutBounce"},
{"Kind":"Scale","Vector":[1.06,0.9,1.06],"IsFrom":true,"Delay":0.14,"Duration":0.5,"Ease":"OutElastic"}]}}}})");
}

// Adds no screen of its own, only the materials, settings and template that the parts here name.
const RegisterScreens heldSegment([](ScreenFolder& screens) {
    WriteMaterials(screens.Art);
    WritePutDownEffect(screens.Art);
});

}

// The zoom slider is placed to fit the two buttons, so moving one of them means adjusting
// ZoomSlider too.
ScreenPart VillageEditParts::CameraButtons() {
    // The eye is only what the button starts with. The presenters get "@/Glyph" as their image,
    // along with the names of the sprites to show in it. The height is measured from the middle of
    // the right edge.
    const auto button = [](const char* name, float y, std::string_view component, std::string_view fields) {
        ScreenPart part(name);
        part.At({1, 0.5f}, {-edge, y}, {96, 96}).With("UIImage", Plate(paper, 48, shadow)).Add(Glyph("Eye", blue, 46));
        // The name becomes "CameraAngleButton" or "CameraTopViewButton". The part is local, so it
        // is moved into the returned value and not referred to.
        return std::move(MakeButton(part, fmt::format("Camera{}Button", name), component, fields));
    };
    return ScreenPart("Camera")
        .Fill()
        .With("CancelCameraTweenOnDragDetected", "{}")
        .Add(button(
            "Angle", 150, "UICameraAngleButtonPresenter",
            R"({"_image":"@/Glyph","_cameraConfigKey":"MyVillage","_headings":["Glyph_Rise","Glyph_HeadRight","Glyph_HeadDown","Glyph_Back"]})"))
        .Add(button(
            "TopView", 34, "UICameraTopViewButtonPresenter",
            R"({"_image":"@/Glyph","_cameraConfigKey":"MyVillage","_on":"Glyph_Rotate","_off":"Glyph_TopView"})"))
        .Add(ZoomSlider());
}

// The fields for a SegmentPutDownVfxManager, as the edit screen uses them. The name has to be that
// of the template in WritePutDownEffect.
std::string VillageEditParts::PutDownEffect() { return R"({"_effectTemplate":"SegmentPutDownEffect"})"; }

// The path has to be the one this part will have in the finished screen, and has to end in "Held",
// since that name is fixed below. With a wrong one the links through "@" would still fit, but
// those of the widget and the confirm button would lead nowhere.
ScreenPart VillageEditParts::HeldSegment(std::string_view path, Storing storing) {
    // World holds the controller and the cells that the guide daemon joins. SafeZone and Area are
    // bare rectangles, given by their margins, that other components measure against: the first
    // serves the camera, the second the places of the buttons. The widget comes after them and the
    // info card last, so the card is drawn over the buttons.
    return ScreenPart("Held")
        .Fill()
        .With("HeldSegment",
              R"({"_widget":"@/Widget","_info":"@/Top/Info","_confirmButton":"@/Widget/Confirm/Place",
"_confirmDisableButton":"@/Widget/Confirm/NotHere","_controller":"@/World/Controller","_worldPart":"@/World"})")
        .With("KeepCameraPositionOnUICameraZone",
              R"({"_activationZone":"@/SafeZone","_safeZone":"@/SafeZone","_sensitivity":50})")
        .Add(ScreenPart("World")
                 .With("DropDownGuideDrawDaemon", R"({"_controller":"@/Controller","_renderer":"@/Cells"})")
                 .Add(Controller())
                 .Add(Cells()))
        .Add(ScreenPart("SafeZone").Fill({520, 420}))
        .Add(ScreenPart("Area").Fill({180, 330}, {-60, 25}))
        .Add(Widget(path, storing))
        .Add(ScreenPart("Top").Fill().With("SafeArea", safeArea).Add(Info()));
}

}
