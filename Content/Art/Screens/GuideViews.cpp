/*
 * Builds four full-size popups and stores them, with the road's movement, when guideViews
 * registers. Three come from View, which puts a presenter on an otherwise empty, transparent
 * popup. RoadView has none: RoadStage shows a road to a camera of its own, the card displays that
 * picture, and the RoadViewMoves clip grows the road and then calls for closing. Parts find one
 * another by paths such as Stage/Camera, so names and paths must change together.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// Popups that only show new players something in their village.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

enum class Taps { Close, DoNothing };

// Only the camera moves, so that nothing is heard to open.
ScreenPart View(std::string_view presenter, Taps taps = Taps::DoNothing, std::string_view fields = "{}") {
    // One answer goes into two fields through {0}, so a tap on the background and the back key
    // either both close the view or both do nothing. fmt writes a bool as true or false, as JSON
    // wants it.
    return std::move(
        ScreenPart("")
            .Fill()
            .With("PopupConfigBehaviour",
                  fmt::format(
                      R"({{"BackgroundCoverMode":"Transparent","InvokeBackKeyOnBGClick":{0},"CloseOnBackKey":{0},
"UseDefaultPopupSound":false}})",
                      taps == Taps::Close))
            .With(presenter, fields));
}

// A road on the green, which only the camera beside it sees.
ScreenPart RoadStage() {
    ScreenPart camera("Camera"), road("Road");
    // The mask 131072 is 1 shifted left by 17, the road's layer, so changing one without the other
    // empties the picture.
    camera.InWorld({-68, 100, -54}, {42, 38, 0})
        .With("Camera", R"({"cullingMask":131072,"clearFlags":"SolidColor","backgroundColor":"#93C763FF",
"fieldOfView":22,"nearClipPlane":1,"farClipPlane":1000})");
    road.InWorld({}).OnLayer(17).With("BuildRoadTutorialRenderer",
                                      R"({"_roadTileSet":"Asphalt","_dayNightModelProvider":"DayNightModelProvider"})");
    return ScreenPart("Stage").Add(std::move(camera)).Add(std::move(road));
}

// It closes when the road is there, or by any tap.
ScreenPart RoadView() {
    // The picture is 48 narrower and 112 lower than the card and moves up by 32. That leaves 24
    // above it and 88 below, where the words take 16 to 76.
    constexpr float edge = 24, caption = 88;
    // It leads from one to the other.
    const auto house = [](const char* icon, Vector2 place) {
        return std::move(ScreenPart(icon).At({0.5f, 0.5f}, place, {190, 190}).With("UIImage", Picture(icon, white)));
    };
    ScreenPart card("Card");
    card.At({0.5f, 0.5f}, {}, {960, 640})
        .With("UIImage", Plate(paper, 44, shadow))
        .Add(ScreenPart("Picture")
                 .Fill({2 * edge, edge + caption}, {0, (caption - edge) / 2})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("RawImageFromCamera", R"({"_camera":"Stage/Camera"})")
                 .Add(house("Icon_Building_Cottage", {225, -162}))
                 .Add(house("Icon_Building_Home", {-165, 155})))
        .Add(ScreenPart("Words")
                 .At({0.5f, 0}, {0, 16}, {860, 60})
                 .With("UIText", FittingWords(text, 36, "MiddleCenter"))
                 .With("LocalizedText", R"({"Text":"@","_overrideKey":true,"_key":"Guide.RoadView"})"));
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", R"({"InvokeBackKeyOnBGClick":true,"CloseOnBackKey":true})")
        .With("PopupCloseActionBehaviour", "{}")
        .With("Animator", R"({"Controller":"RoadViewMoves"})")
        .Add(RoadStage())
        .Add(std::move(card));
}

const RegisterScreens guideViews([](ScreenFolder& screens) {
    screens.Add("CleanSiteView", View("FocusCleanSiteEventPresenter"));
    screens.Add("CosmoView", View("FocusCosmoEventPresenter", Taps::Close));
    screens.Add("NewbieBaseView", View("NewbieBaseEventPresenter", Taps::DoNothing,
                                       R"({"_cameraDistance":170,"_segmentFocusDelay":0.6,"_constructionStartDelay":1,
"_constructionCompleteDelay":2,"_constructionActivateDelay":2})"));
    screens.Add("RoadView", RoadView());
    // The road grows from 1 to 6 between 0.5 and 3, at an even slope of 5 / 2.5 = 2. Execute waits
    // for the end at 4, so the finished road stands for one more second.
    constexpr double length = 4;
    AddMoves(screens.Art, "RoadViewMoves",
             {{.Name = "Grow",
               .Length = length,
               .Curves = Curve("Stage/Road", "BuildRoadTutorialRenderer", "_roadLength",
                               "[0,1,0,0],[0.5,1,0,2],[3,6,2,0],[4,6,0,0]"),
               .Event = length,
               .Operation = "Execute"}});
});

}

}
