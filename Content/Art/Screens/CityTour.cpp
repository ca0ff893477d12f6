/*
 * Builds what a walk through a host's village needs: the activity itself, the boxes that stand
 * there, the film of a box being opened, and the notice of what was found. A box exists twice for
 * each tier, once as a usable object in the village and once as an animated pair of body and lid
 * for the film. The film runs on a timeline, and its signal at the moment the lid comes off starts
 * the presenter's reward flow. Its stage is a separate bit of world, seen by a camera of its own
 * and shown as a picture in the popup.
 */
#include <fmt/format.h>

#include "Content/Art/Blocks/UsableParts.h"
#include "Content/Art/Screens/BlockMachineParts.h"
#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/CityTourParts.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/WalkParts.h"
#include "Content/Art/Tools/Movements.h"

// The player walks through the village of a host, and opens the boxes that he finds there.
namespace Nimb::Content {

using namespace BlockMachineParts;

namespace {

// The tier becomes part of mesh and template names and is also a state of the film, so a new tier
// needs meshes with matching names and a place in the States of BoxFilm. The colour serves both
// the glow in the village and the rays in the film.
struct TourBox {
    std::string_view Tier, Glow;
};
constexpr TourBox tourBoxes[] = {{"Silver", "#DCEBFAFF"}, {"Gold", "#FFE08AFF"}, {"Platinum", "#C9B8FFFF"}};

ScreenPart TourActivity() {
    // The mode's control panel is a path that begins with the panel name given here, so the two
    // change together.
    return WalkParts::WalkActivity({.Panel = "UICityTourPanel",
                                    .Poses = WalkParts::Poses::Shown,
                                    .Surroundings = WalkParts::Surroundings::Nothing,
                                    .WayOut = "CityTourGameModeExitBehaviour"})
        .With("CityTourModeInstaller", "{}")
        .With("CityTourMode", R"({"_controlPanel":"UICityTourPanel/Content"})")
        .With("CityTourBoxRewardInteractionObjectCreator", "{}")
        .With("CityTourInteractionPipoCreator", R"({"_pipoTemplate":"PipoBase_VillageInteractionObject",
"_pickUpPipoEffectCatalog":"CityTourPickUpPipoEffectCatalog"})")
        .Add(CityTourParts::EntryFilm());
}

// ---- In the village

std::string Calls(std::string_view event, std::string_view operation) {
    // Gives one event with a single call, as in "_onLeave":{"calls":[...]}. The operation belongs
    // to the box's own behaviour, which PlacedBox puts on the same object.
    return fmt::format(R"("{}":{{"calls":[{}]}})", event,
                       UsableParts::Runs("CityTourBoxRewardInteractionBehaviour", operation));
}

// Rises from the box, so that it can be seen from far away.
std::string Glow(std::string_view color) {
    // The turn of -90 degrees points the narrow cone upwards. The fastest and longest-lived puffs
    // climb about 7.3, which is 2.6 times 2.8, and the slowest about 1.9. Alpha rises over the
    // first fifth of a life and falls to 0 at its end, so puffs neither pop up nor vanish at once.
    return fmt::format(R"("Glow":{{"position":[0,0.6,0],"rotation":[-90,0,0],"components":{{"ParticleRenderer":{{
"materials":["Puffs"]}},"ParticleSystem":{{"emissionRate":9,"shape":"Cone","shapeRadius":1.5,"shapeAngle":3,
"startSpeed":{{"min":1.2,"max":2.6}},"startLifetime":{{"min":1.6,"max":2.8}},"startSize":{{"min":0.35,"max":0.8}},
"startColor":"{}","colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,0],[0.2,1],[0.7,0.8],[1,0]]}}}}}}}})",
                       color);
}

std::string PlacedBox(const TourBox& box) {
    const std::string use =
        fmt::format(R"("VillageInteractionTriggerBehaviour":{{"_type":"CityTourBoxReward",{},{},{},{},{}}})",
                    Calls("_onInteraction", "HandleOnInteraction"), Calls("_onApproach", "HandleApproach"),
                    Calls("_onLeave", "HandleLeave"), Calls("_onBecameInteractable", "HandleBecameInteractable"),
                    Calls("_onBecameNotInteractable", "HandleBecameNotInteractable"));
    // The solid is 1.8 high with its middle at 0.9, so it stands on the ground. Top is an empty
    // child that the behaviour gets by name, and the glow is added beside it.
    return UsableParts::Usable(
        fmt::format(
            R"({},{},"CityTourBoxRewardInteractionBehaviour":{{"_bubbleTemplate":"InteractionGiftBubble","_top":"Top"}},{})",
            DescribeMesh(fmt::format("Gift_{}", box.Tier), "NimbPaletteShared"),
            UsableParts::Solid({0, 0.9f, 0}, {2.2f, 1.8f, 2.2f}), use),
        fmt::format(R"("Top":{{"position":[0,1.2,0]}},{})", Glow(box.Glow)));
}

// ---- The film

// In seconds. The reward appears when the lid is off.
constexpr double lidOff = 1.5, filmEnd = 3;

std::string FilmBox(const TourBox& box) {
    // Body and Lid are the names that the curves of TourBoxMoves use, and the empty path there is
    // the object with the Animator. Both parts lie on the stage layer, the only one that the
    // film's camera draws.
    const auto part = [&](std::string_view name, std::string_view mesh) {
        return fmt::format(R"("{}":{{"layer":{},"components":{{{}}}}})", name, stageLayer,
                           DescribeMesh(fmt::format("{}_{}", mesh, box.Tier), "StagePalette"));
    };
    return fmt::format(R"({{"components":{{"Animator":{{"Controller":"TourBoxMoves"}}}},"children":{{{},{}}}}})",
                       part("Body", "GiftOpen"), part("Lid", "GiftLid"));
}

// It shakes, ever harder, until the lid flies off.
void WriteBoxMoves(ArtFolder& art) {
    std::string shake = "[0,0,0,0]";
    for (int i = 0; i < 12; ++i) {
        // Twelve swings from 0.3 to 1.4 seconds change sides each time and grow by 0.6: 1.5, -2.1,
        // 2.7 and so on to -8.1. The key after the loop brings the box upright at lidOff, so
        // lidOff has to remain later than 1.4 to keep the keys in order.
        const double time = 0.3 + i * 0.1;
        shake += fmt::format(",[{},{},0,0]", time, (i % 2 ? -1 : 1) * (1.5 + i * 0.6));
    }
    shake += fmt::format(",[{},0,0,0]", lidOff);
    // The root shakes and swells, and the lid moves within it, so both parts shake as one until
    // the lid leaves at 1.45. By 2.4 it has risen 6, gone 3.5 aside and turned by 170 degrees. The
    // swelling to 1.15 just after lidOff gives the opening its kick. A length of 10 outlasts the
    // film.
    AddMoves(art, "TourBoxMoves",
             {{"Open", 10,
               Move("", "LocalEulerAngles.z", shake) +
                   Scale("", fmt::format("[0,0,0,0],[0.25,1.1,0,0],[0.35,1,0,0],[{},1,0,0],[{},1.15,0,0],[{},1,0,0]",
                                         lidOff - 0.1, lidOff + 0.06, lidOff + 0.25)) +
                   Move("Lid", "LocalPosition.y",
                        fmt::format("[0,0,0,0],[{},0,0,14],[{},6,4,0]", lidOff - 0.05, lidOff + 0.9)) +
                   Move("Lid", "LocalPosition.x",
                        fmt::format("[0,0,0,0],[{},0,0,3],[{},3.5,3,0]", lidOff - 0.05, lidOff + 0.9)) +
                   Move("Lid", "LocalEulerAngles.z",
                        fmt::format("[0,0,0,0],[{},0,0,0],[{},-170,0,0]", lidOff - 0.05, lidOff + 0.9))}});
}

ScreenPart Burst() {
    ScreenPart burst("Burst");
    // Hidden until the timeline shows it, for the papers start their single burst when they become
    // active.
    burst.InWorld({0, 1.4f, 0}, {-90, 0, 0}).Hidden();
    for (const std::string_view color : {"#F2A23AFF", "#3FA7F0FF", "#4CAF6AFF", "#E8625AFF", "#FFF6DCFF"}) {
        // The name is the colour without its hash, as in PaperF2A23AFF, which keeps the five names
        // distinct. With no steady emission, each gives 12 scraps once, 60 together.
        burst.Add(ScreenPart(fmt::format("Paper{}", color.substr(1)))
                      .InWorld({})
                      .OnLayer(stageLayer)
                      .With("ParticleSystem", fmt::format(R"({{"isLooping":false,"duration":0.2,"emissionRate":0,
"bursts":[{{"time":0,"count":12}}],"shape":"Cone","shapeRadius":0.6,"shapeAngle":24,"startSpeed":{{"min":5,"max":9}},
"startLifetime":{{"min":1.2,"max":2.2}},"startSize":{{"min":0.12,"max":0.22}},"startScale":[1,0.6],
"startRotation":{{"min":0,"max":360}},"gravity":0.8,"startColor":"{}",
"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,1],[0.8,1],[1,0]]}}}})",
                                                          color))
                      .With("ParticleRenderer", "{}"));
    }
    return burst;
}

ScreenPart BoxStage() {
    // The stage lies far below the village, and the mask lets the camera draw the stage layer
    // alone. Looking down by 11 degrees from 4.1 up and 15 away, it aims at a height of about 1.2
    // over the box. The clear background has no alpha, so that the night and the rays behind the
    // picture show around the box. Box is empty here and goes to the presenter as the root of the
    // stage.
    return ScreenPart("Stage")
        .InWorld({0, -14000, 0})
        .Add(ScreenPart("Camera")
                 .InWorld({0, 4.1f, -15}, {11, 0, 0})
                 .With("Camera",
                       fmt::format(R"({{"cullingMask":{},"clearFlags":"SolidColor","backgroundColor":"#00000000",
"fieldOfView":22,"farClipPlane":100}})",
                                   1 << stageLayer)))
        .Add(ScreenPart("Box").InWorld({}, {0, 24, 0}))
        .Add(Burst());
}

ScreenPart BoxFilm() {
    constexpr States tiers{"Silver", "Gold", "Platinum"};
    ScreenPart rays("Rays");
    std::vector<std::string> looks;
    rays.Fill();
    for (const TourBox& box : tourBoxes) {
        // Each part is named after its tier and seen only in the state of that name. The
        // controller gets one path for each, from the root of the popup.
        rays.Add(tiers.Show(
            ScreenPart(std::string(box.Tier)).Fill().Add(CelebrationParts::Shine({0, 0}, 1500, box.Glow)), {box.Tier}));
        looks.push_back(fmt::format("Rays/{}:SimpleFSMSetActive", box.Tier));
    }
    rays.With("SimpleFSMController", tiers.Switch(looks));
    // Neither the back key nor a click on the background closes the popup by default. The track is
    // bound to Stage, and that is why the timeline can call the papers simply Burst.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", R"({"BackgroundCoverMode":"Transparent","InvokeBackKeyOnBGClick":false,
"CloseOnBackKey":false,"UseDefaultPopupSound":false})")
        .With("Director", R"({"Timeline":"TourBoxFilm","Bindings":[{"track":"Screen","target":"Stage"}]})")
        .With("SignalReceiver", R"({"Reactions":[{"signal":"LidOff","reaction":{"calls":[
{"target":".:UICityTourBoxRewardLongTakePopupPresenter","operation":"HandlePlayGainFlowAsync"}]}}]})")
        .With("SoundPlayOneShotBehaviour", R"({"_triggerType":"Enabled","_event":"event:/se/city_tour/box_open"})")
        .With("UICityTourBoxRewardLongTakePopupPresenter",
              R"({"_tierController":"Rays","_director":".","_stageRoot":"Stage/Box"})")
        .Add(CelebrationParts::Night())
        .Add(std::move(rays))
        .Add(ScreenPart("Picture")
                 .Fill()
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("StagePicture", R"({"_stage":"Stage","_camera":"Stage/Camera"})"))
        .Add(BoxStage());
}

void WriteBoxes(ScreenFolder& screens) {
    for (const TourBox& box : tourBoxes) {
        screens.Art.AddTemplate({fmt::format("TourBox_{}", box.Tier)}, PlacedBox(box));
        screens.Art.AddTemplate({fmt::format("TourBoxFilm_{}", box.Tier)}, FilmBox(box));
    }
    WriteBoxMoves(screens.Art);
    // Burst is shown from 1.5 to 4 seconds, one second past the end, so the papers are not
    // switched off within the film. The signal's name has to be the one to which the popup's
    // SignalReceiver reacts.
    AddTimeline(screens.Art, "TourBoxFilm", "Screen", filmEnd, Show("Burst", lidOff, filmEnd + 1),
                SignalMarker(lidOff, "SignalAsset", R"("name":"LidOff")"));
    screens.Add("UICityTourBoxRewardLongTakePopup", BoxFilm());
}

// ---- What is to be found, and that all of it is

ScreenPart Count(const char* name, std::string_view sign, std::string_view color, float position) {
    // The tick is seen in the second of two states: the pattern has one digit for each state, so
    // "01" means hidden and then shown. The sign @ keeps the path relative to this part, so both
    // counts can use the same code.
    return ScreenPart(name)
        .At({0.5f, 0.5f}, {position, -22}, {190, 84})
        .With("SimpleFSMController", TwoStates({"@/Done:SimpleFSMSetActive"}))
        .Add(ScreenPart("Disc")
                 .At({0, 0.5f}, {}, {84, 84})
                 .With("UIImage", Plate(color, 42, fmt::format("{},{}", unseen, Border(white, 5))))
                 .Add(Glyph(sign, white, 36)))
        .Add(Told("Text", {text, 48, "MiddleLeft"}).At({0, 0.5f}, {104, 0}, {84, 66}))
        .Add(SeenIn(ScreenPart("Done").At({0, 0.5f}, {54, -30}, {44, 44}).With("UIImage", Plate(green, 22, unseen)),
                    "01")
                 .Add(Glyph("Check", white, 18)));
}

ScreenPart Notice() {
    ScreenPart band("Band");
    // Waiting and All take the same place with the opposite patterns "10" and "01", so exactly one
    // of them is seen. The band has a state of its own, apart from those of the two counts inside
    // it.
    band.At({0.5f, 1}, {0, -edge}, {560, 190})
        .With("UIImage", Plate("#FFFDF7FF", 44, fmt::format("{},{}", unseen, shadow)))
        .With("SimpleFSMController", TwoStates({"Band/Waiting:SimpleFSMSetActive", "Band/All:SimpleFSMSetActive"}))
        .Add(SeenIn(Says("Waiting", "CityTour.Found", {muted, 30}).At({0.5f, 1}, {0, -14}, {500, 48}), "10"))
        .Add(SeenIn(Says("All", "CityTour.AllFound", {green, 34}).At({0.5f, 1}, {0, -14}, {500, 48}), "01"))
        .Add(Count("Boxes", "Gift", orange, -110))
        .Add(Count("Pipo", "Pipo", blue, 130));
    // The notice lets touches through and does not lock the character, so the player can walk on
    // while it is shown.
    return ScreenPart("")
        .Fill()
        .With("CanvasGroup", R"({"BlocksRaycasts":false})")
        .With("PopupConfigBehaviour", R"({"BackgroundCoverMode":"None","InvokeBackKeyOnBGClick":false,
"CloseOnBackKey":false,"UseDefaultPopupSound":false,"LockCharacterControl":false})")
        .With("PopupCloseActionBehaviour", "{}")
        .With("Animator", R"({"Controller":"TourNoticeMoves"})")
        .With("UICityTourEntryRewardNotiPresenter", R"({"_allGroupFSMController":"Band",
"_rewardGroupFSMController":"Band/Boxes","_pipoGroupFSMController":"Band/Pipo","_rewardCountText":"Band/Boxes/Text",
"_pipoCountText":"Band/Pipo/Text","_entrySound":"event:/se/city_tour/entry",
"_completeSound":"event:/se/city_tour/complete"})")
        .Add(std::move(band));
}

void WriteNotice(ScreenFolder& screens) {
    constexpr double length = 3.4;
    AddMoves(screens.Art, "TourNoticeMoves",
             {{.Name = "Shown",
               .Length = length,
               .Curves = ScaleCurves("Band", "RectTransform", "xy",
                                     fmt::format("[0,0,0,0],[0.2,1.08,0,0],[0.3,1,0,0],[{},1,0,0],[{},0,0,0]",
                                                 length - 0.3, length - 0.05)),
               .Event = length - 0.04,
               .Operation = "Execute"}});
    screens.Add("CityTourEntryRewardNoti", Notice());
}

const RegisterScreens cityTour([](ScreenFolder& screens) {
    screens.Add("CityTourActivity", TourActivity());
    WriteBoxes(screens);
    WriteNotice(screens);
});

}

}
