/*
 * Builds the cutscene for a finished attraction and registers its stage, timeline, materials and
 * sound catalog. Film sets up the stage with the camera views, the crowds, the gate and the
 * interface, while Curves and Markers say what moves, appears or stops at which second. The
 * timeline loops before the ribbon until the cut, then signals the stage to show the attraction
 * and goes on to the flight. Both halves meet only in path strings and names, so a part renamed on
 * the stage must be renamed in the curves and in the fields of AttractionBuildCompleteLongTake
 * too.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/DetailParts.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// A new attraction is opened: people wait behind a ribbon for the player to cut it. Then the camera flies around what
// he has built. Both begin where the village is seen from at first, so that they show the front.
namespace Nimb::Content {

using namespace DetailParts;

namespace {

// In seconds. Until the ribbon is cut, the film goes from the end of the wait back to its beginning.
constexpr double waiting = 2.8, cut = 7, revealed = 8.2, built = 9.2, end = 20;

// Keys are time, value, and the slopes before and after. The value holds at 1 until the given time
// and falls to 0 within 0.01 seconds, so it is a step and no slow fade.
std::string Hide(std::string_view path, double at) {
    return Curve(path, "", "Active", fmt::format("[0,1,0,0],[{},1,0,0],[{},0,0,0]", at, at + 0.01));
}

// Every second one is in the air while the others stand.
std::string Jumps(std::string_view path, double delay) {
    // A jump lasts half a second and the rest after it just as long. With delay 0 the group is up
    // from 7 to 7.5 and stands until 8; with delay 0.5 it is up from 7.5 to 8, exactly while the
    // first one stands.
    constexpr double jump = 0.5;
    std::string keys = fmt::format("[0,0,0,0],[{},0,0,0]", cut + delay);
    // A jump is written only if it lands before the end. Without delay the last one starts at 19
    // and its closing key falls on 20; with 0.5 the last starts at 18.5.
    for (double time = cut + delay; time + jump < end; time += jump * 2) {
        // Top, landing and next start. The slopes of -6 and 6 make people hit and leave the ground
        // at speed, while the zero slopes between them keep them flat on it.
        keys += fmt::format(",[{},1.3,0,0],[{},0,-6,0],[{},0,0,6]", time + jump / 2, time + jump, time + jump * 2);
    }
    return Move(path, "LocalPosition.y", keys);
}

std::string Curves() {
    // First values repeat the poses given to the same parts in Film, 26, -62 and 22 for the
    // approach and 210 for the turn, so nothing leaps when the timeline starts. The flight makes
    // one full round from 210 to 570 degrees in 11.8 seconds, which is why slopes of 30 keep it
    // nearly even. The attraction appears at 8.4 and the after-image goes at 8.5; the overlap
    // avoids an empty moment. Things shown until end + 1 stay visible through the last frame.
    std::string curves =
        Move("Approach/View", "LocalPosition.y", fmt::format("[0,26,0,0],[{},7,0,0],[{},7,0,0]", waiting, end)) +
        Move("Approach/View", "LocalPosition.z", fmt::format("[0,-62,0,0],[{},-27,0,0],[{},-27,0,0]", waiting, end)) +
        Move("Approach/View", "LocalEulerAngles.x", fmt::format("[0,22,0,0],[{},2,0,0],[{},2,0,0]", waiting, end)) +
        Move("Flight/Turn", "LocalEulerAngles.y",
             fmt::format("[0,210,0,0],[{},210,0,30],[{},570,30,0]", revealed, end)) +
        Show("Contents/Interface/Cut", waiting, cut - 0.05) + Show("Contents/Interface/End", built, end + 1) +
        Show("Contents/Gate/Confetti", cut, end + 1) + Show("Contents/Confetti", built - 0.4, end + 1) +
        Show("Contents/Fireworks", 14, end + 1) + Hide("Contents/Gate/Bow", cut + 0.4) +
        Hide("Contents/AfterImage", revealed + 0.3) + Show("Contents/Attraction", revealed + 0.2, end + 1) +
        ScaleCurves("Contents/Attraction", "Transform", "y",
                    fmt::format("[0,0,0,0],[{},0,0,0],[{},1.08,0,0],[{},1,0,0],[{},1,0,0]", revealed + 0.2, built - 0.3,
                                built, end));
    // Just these two crowds are given a Feelings part in Contents.
    for (const char* side : {"Left", "Back"}) {
        curves += Show(fmt::format("Contents/{}Crowd/Feelings", side), cut, end);
    }
    // One curve fits both halves, because the right one is turned by 180 degrees on its post. They
    // fall to -84 in half a second and swing back to -78.
    for (const char* half : {"Left", "Right"}) {
        curves += Move(fmt::format("Contents/Gate/{}Ribbon", half), "LocalEulerAngles.z",
                       fmt::format("[0,0,0,0],[{},0,0,0],[{},-84,-40,0],[{},-78,0,0]", cut, cut + 0.5, cut + 0.8));
    }
    for (const char* side : {"Left", "Right", "Back", "Forward"}) {
        curves +=
            Jumps(fmt::format("Contents/{}Crowd/Up", side), 0) + Jumps(fmt::format("Contents/{}Crowd/Down", side), 0.5);
    }
    return curves;
}

// The smaller the reward, the sooner it ends.
std::string Markers() {
    // The condition's name is built from the tier: tier 3 gives All_3, which stops at 14, just
    // when the fireworks would begin. All_2 stops at 17, and otherwise the film runs to 20.
    const auto stop = [](double time, const char* tier) {
        return fmt::format(R"({{"type":"ConditionStopMarker","time":{},"arg":"All_{}"}},)", time, tier);
    };
    // The jump at 6.9 leads back to the label at 2.8. It has to come before the Cut button is
    // hidden at 6.95, or the button would blink out in each round. Getting past the jump takes a
    // move to RibbonIdleEnd at 7, the label that Film hands to the long take. The signal at 8.2
    // comes 0.2 seconds before the attraction becomes visible.
    return LabelMarker(waiting, "RibbonIdle") +
           fmt::format(
               R"({{"type":"JumpMarker","time":{},"label":{{"type":"LabelMarkerAsset","name":"RibbonIdle"}}}},)",
               cut - 0.1) +
           LabelMarker(cut, "RibbonIdleEnd") + SignalMarker(revealed, "SignalAsset", R"("name":"ShowAttraction")") +
           stop(14, "3") + stop(17, "2");
}

ScreenPart Thing(std::string name, Vector3 position, std::string_view mesh, Vector3 rotation = {}) {
    return ScreenPart(std::move(name))
        .InWorld(position, rotation)
        .With("MeshFilter", fmt::format(R"({{"mesh":"{}"}})", mesh))
        .With("MeshRenderer", R"({"materials":["NimbPaletteShared"]})");
}

// Flies up in all colours.
ScreenPart Burst(std::string name, Vector3 position, std::string_view fields, std::string_view more = "") {
    // A particle system is made for each colour, so the counts in the given fields apply five
    // times: a burst of 26 throws 130 papers.
    constexpr std::string_view colors[] = {"#F2A23AFF", "#3FA7F0FF", "#4CAF6AFF", "#E8625AFF", "#FFE29AFF"};
    ScreenPart burst(std::move(name));
    // Hidden until a Show in Curves turns it on.
    burst.InWorld(position).Hidden();
    // The loop must go by reference, because the index in the name is the distance of the
    // element's address from the start of the array. A copy would have an unrelated address.
    for (const std::string_view& color : colors) {
        ScreenPart paper(fmt::format("Paper{}", &color - colors));
        // Tilted by -90 degrees, so that what is thrown along the forward axis goes up. The fields
        // come without outer braces and are followed by the colour; papers stay opaque for 80
        // percent of their life and then fade.
        paper.InWorld({}, {-90, 0, 0})
            .With("ParticleSystem", fmt::format(R"({{{},"startColor":"{}",
"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,1],[0.8,1],[1,0]]}}}})",
                                                fields, color))
            .With("ParticleRenderer", R"({"materials":["Puffs"]})");
        burst.Add(std::move(paper));
    }
    if (!more.empty()) burst.With("ResizableAnchoredObject", more);
    return burst;
}

// Of people on one side. They leave a way around the attraction.
ScreenPart Crowd(std::string side, Vector3 distance, const char* axis) {
    // The side is at once the first half of the part's name and the anchor of its bound, so it has
    // to be a valid anchor. Of the distance only x and z are used. The axis is the one along which
    // that side runs: Z for Left and Right, X for Back and Forward.
    ScreenPart crowd(side + "Crowd");
    return crowd.With("AroundSimplePipoGroupBehaviour", R"({"_bound":"@/Bound","_up":"@/Up","_down":"@/Down"})")
        .Add(ScreenPart("Bound").With(
            "ResizableBoundaryObject",
            fmt::format(R"({{"_anchor":"{}","_delta":[{},0,{}],"_scaleMultiplier":12,"_stretchAxis":"{}"}})", side,
                        distance.x, distance.z, axis)))
        .Add(ScreenPart("Up"))
        .Add(ScreenPart("Down"));
}

ScreenPart UserName() {
    // The canvas is laid out in large units and scaled by 0.01: 1180 by 220 becomes 11.8 by 2.2,
    // narrower than the 14 between the ribbons' outer ends.
    return ScreenPart("Sign")
        .InWorld({0, 11.7f, -0.6f})
        .Add(ScreenPart("Name")
                 .At({0.5f, 0.5f}, {}, {1180, 220})
                 .Scaled(0.01f)
                 .With("Canvas", R"({"RenderMode":"WorldSpace"})")
                 .With("UIText", R"({"Material":"PaintedWords",)" + FittingWords(text, 150, "MiddleCenter").substr(1)));
}

// Good ones, on the sides that the camera looks at when the attraction appears.
ScreenPart Feelings() {
    ScreenPart feelings("Feelings");
    // Starts hidden, and Curves shows it from the cut on. The flight starts at a turn of 210
    // degrees, looking towards negative x and z, which is where the Left and Back crowds stand.
    return feelings.Hidden().With("SimpleInteractionSpawnRepeatedly",
                                  R"({"_showRate":0.04,"_emojiMin":0,"_emojiMax":3})");
}

// Two posts with the ribbon between them, and those who stand there.
ScreenPart Gate() {
    constexpr float post = 7, hand = 1.5f;
    // Turned by 180 degrees, so inside the gate negative z points out to the front. The sign at
    // -0.6 is therefore before the posts, and the two figures at 2.4 stand behind the ribbon.
    ScreenPart gate = Thing("Gate", {}, "CelebrationGate", {0, 180, 0});
    gate.With("ResizableAnchoredObject", R"({"_anchor":"Forward","_delta":[0,0,5]})")
        .Add(UserName())
        .Add(Thing("LeftRibbon", {-post, hand, 0}, "CelebrationRibbon"))
        .Add(Thing("RightRibbon", {post, hand, 0}, "CelebrationRibbon", {0, 180, 0}))
        .Add(Thing("Bow", {0, hand, 0}, "CelebrationBow"))
        .Add(ScreenPart("PerkPipo").InWorld({-3.6f, 0, 2.4f}, {0, 170, 0}))
        .Add(ScreenPart("Cosmo").InWorld({3.6f, 0, 2.4f}, {0, 190, 0}))
        .Add(Burst("Confetti", {0, 3, -1}, R"("isLooping":false,"duration":0.2,"emissionRate":0,
"bursts":[{"time":0,"count":26}],"shape":"Cone","shapeRadius":5,"shapeAngle":35,"startSpeed":{"min":9,"max":17},
"startLifetime":{"min":1.2,"max":2.4},"startSize":{"min":0.22,"max":0.45},"gravity":0.7)"));
    // The numbers become part of the names, Fan-14 to Fan14, and Film lists them in FanClubRoots.
    // A changed place needs a changed name there. The turn follows from the place too: -14 gives
    // 201 degrees and 14 gives 159.
    constexpr float places[] = {-14, -11, 11, 14};
    for (const float place : places) {
        gate.Add(ScreenPart(fmt::format("Fan{}", place)).InWorld({place, 0, -1}, {0, 180 - place * 1.5f, 0}));
    }
    return gate;
}

ScreenPart PillButton(const char* name, std::string_view key, Vector2 corner, Vector2 position, Vector2 size,
                      std::string_view color, std::string_view operation) {
    ScreenPart button(name);
    // Half the height as radius makes round ends, 64 for the Cut button of 128. Both buttons start
    // hidden; Curves shows Cut, while Skip is handed to the long take as _skipButton.
    button.At(corner, position, size).Hidden().With("UIImage", Plate(color, size.y / 2, shadow));
    return CallsOnClick(button, ".:AttractionBuildCompleteLongTake", operation)
        .Add(CelebrationParts::Translated("Words", key, white, size.y * 0.42f).Fill());
}

// Takes all taps meanwhile.
ScreenPart Interface() {
    ScreenPart ending("End");
    ending.Fill()
        .Hidden()
        .Add(CelebrationParts::Ribbon("Ribbon", "$client.Celebration.Built", {0, 420}, 560))
        .Add(ScreenPart("Name")
                 .At({0.5f, 0}, {0, 196}, {1500, 110})
                 .With("UIText", FittingWords(white, 84, "MiddleCenter"))
                 .With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}","EffectDistance":[4,4]}})", shade))
                 .With("UIBuildingNamePresenter", R"({"_buildingName":"@"})"))
        .Add(ScreenPart("Gain")
                 .At({0.5f, 0}, {0, 84}, {300, 92})
                 .With("UIImage", Plate(paper, 46, fmt::format(R"("RaycastTarget":false,{})", shadow)))
                 .Add(ScreenPart("Icon")
                          .At({0, 0.5f}, {12, 0}, {70, 70})
                          .With("UIImage", Picture("Icon_Currency_GreenEssence", white)))
                 .Add(ScreenPart("Amount")
                          .At({0, 0.5f}, {96, 0}, {176, 60})
                          .With("UIText", FittingWords(text, 42, "MiddleCenter"))));
    ScreenPart interface("Interface");
    // Touch comes first and so lies beneath the rest. Added after the buttons it would take their
    // taps as well.
    return interface.Fill()
        .With("Canvas", R"({"RenderMode":"ScreenSpaceCamera","SortingOrder":10})")
        .With("CanvasScaler", "{}")
        .With("GraphicRaycaster", "{}")
        .Add(ScreenPart("Touch").Fill().With("TouchArea", "{}"))
        .Add(std::move(ending))
        .Add(PillButton("Cut", "$client.Celebration.CutRibbon", {0.5f, 0}, {0, 110}, {620, 128}, orange,
                        "HandleOnClickRibbonCutInteraction"))
        .Add(PillButton("Skip", "$client.Celebration.Skip", {1, 1}, {-48, -48}, {230, 84}, night, "HandleOnClickSkip"));
}

ScreenPart Contents() {
    ScreenPart contents("Contents");
    // Hidden as a whole; the curves act on its children and do not show it, but the long take
    // receives it as _contentsRoot. Attraction and AfterImage are empty here and are handed over
    // as roots. The Forward crowd stands at 24 instead of 15, because the gate is on that side, at
    // 5.
    contents.Hidden()
        .With("DayNightTimeOverride", R"({"_dayNightTime":"."})")
        .Add(ScreenPart("Attraction"))
        .Add(ScreenPart("AfterImage"))
        .Add(Gate())
        .Add(Crowd("Left", {-15, 0, 0}, "Z").Add(Feelings()))
        .Add(Crowd("Right", {15, 0, 0}, "Z"))
        .Add(Crowd("Back", {0, 0, -15}, "X").Add(Feelings()))
        .Add(Crowd("Forward", {0, 0, 24}, "X"))
        .Add(Burst("Confetti", {0, 4, 0}, R"("isLooping":true,"duration":1.6,"emissionRate":0,
"bursts":[{"time":0,"count":30}],"shape":"Cone","shapeRadius":9,"shapeAngle":30,"startSpeed":{"min":16,"max":30},
"startLifetime":{"min":1.6,"max":3},"startSize":{"min":0.35,"max":0.7},"gravity":1)"))
        .Add(Burst("Fireworks", {0, 42, 0}, R"("isLooping":true,"duration":1.3,"emissionRate":0,
"bursts":[{"time":0,"count":34},{"time":0.7,"count":26}],"shape":"Sphere","shapeRadius":16,"startSpeed":{"min":14,"max":20},
"startLifetime":{"min":0.7,"max":1.2},"startSize":{"min":0.5,"max":1},"gravity":0.3)"))
        .Add(Interface());
    return contents;
}

ScreenPart Film() {
    constexpr float tilt = 21, distance = 2.3f;
    // Steps back from the centre against the direction of sight. At a tilt of 21 degrees and a
    // distance of 2.3 this gives about (0, 0.82, -2.15), and as the view has the same tilt it
    // looks straight at the centre of the turn.
    const Vector3 view = Quaternion::Euler({tilt, 0, 0}) * Vector3::Forward * -distance;
    ScreenPart film("");
    // The Stage track is bound to this root, so the paths in Curves start here. The resizable
    // group names its members one by one, and a new anchored or bounded part has to be entered
    // there. Approach is turned by 180 degrees, which brings its view from -62 to the front side.
    return film
        .With("Director", R"({"Timeline":"AttractionFilm","AtEnd":"Stop","Bindings":[{"track":"Stage","target":"."}]})")
        .With("CutsceneReceiver", "{}")
        .With("SignalReceiver", R"({"Reactions":[{"signal":"ShowAttraction","reaction":{"calls":[
{"target":".:AttractionBuildCompleteLongTake","operation":"HandleShowAttraction"}]}}]})")
        .With("FixedDayNightTimeBehaviour", "{}")
        .With("ResizableGroupBehaviour", R"({"_resizableComponents":["Approach:ResizableAnchoredObject",
"Contents/Gate:ResizableAnchoredObject","Contents/LeftCrowd/Bound:ResizableBoundaryObject",
"Contents/RightCrowd/Bound:ResizableBoundaryObject","Contents/BackCrowd/Bound:ResizableBoundaryObject",
"Contents/ForwardCrowd/Bound:ResizableBoundaryObject"]})")
        .With("AttractionBuildCompleteLongTake", R"({"Director":".","Camera":"Camera",
"AttractionRoot":"Contents/Attraction","AfterImageRoot":"Contents/AfterImage","Crowds":["Contents/LeftCrowd",
"Contents/RightCrowd","Contents/BackCrowd","Contents/ForwardCrowd"],"FanClubRoots":["Contents/Gate/Fan-14",
"Contents/Gate/Fan-11","Contents/Gate/Fan11","Contents/Gate/Fan14"],"PerkPipo":"Contents/Gate/PerkPipo",
"Cosmo":"Contents/Gate/Cosmo","DayNightTime":".","_contentsRoot":"Contents","_resizableGroup":".",
"_userNameTextMesh":"Contents/Gate/Sign/Name","_buildingName":"Contents/Interface/End/Name",
"_gainText":"Contents/Interface/End/Gain/Amount","_interface":"Contents/Interface",
"_skipButton":"Contents/Interface/Skip","_afterImageMaterial":"AttractionAfterImage","_cutsceneReceiver":".",
"_ribbonIdleEndLabelMarker":{"type":"LabelMarkerAsset","name":"RibbonIdleEnd"},"_flight":"Flight",
"_approachView":"Approach/View","_flightView":"Flight/Turn/View","_soundCatalog":"AttractionBuildCompleteSoundCatalog"})")
        .Add(ScreenPart("Camera").With("Camera", R"({"fieldOfView":37})"))
        .Add(ScreenPart("Approach")
                 .InWorld({}, {0, 180, 0})
                 .With("ResizableAnchoredObject", R"({"_anchor":"Forward"})")
                 .Add(ScreenPart("View").InWorld({0, 26, -62}, {22, 0, 0})))
        .Add(ScreenPart("Flight").Add(
            ScreenPart("Turn").InWorld({}, {0, 210, 0}).Add(ScreenPart("View").InWorld(view, {tilt, 0, 0}))))
        .Add(Contents());
}

void WriteSoundCatalog(ArtFolder& art) {
    std::string music, effects;
    // Both lists are written in one loop, so the same position in each belongs to the same name.
    for (const char* name : {"opening", "new_1", "new_2", "new_3", "blueprint_1", "blueprint_2", "blueprint_3"}) {
        music += fmt::format(R"("event:/music/attraction_complete_{}",)", name);
        effects += fmt::format(R"("event:/se/attraction_complete/{}",)", name);
    }
    // Takes off the comma after the last entry. This needs at least one name in the list above,
    // since pop_back on an empty string is undefined.
    music.pop_back(), effects.pop_back();
    art.AddSettings({"AttractionBuildCompleteSoundCatalog"}, "AttractionBuildCompleteSoundCatalog",
                    fmt::format(R"({{"_bgmList":[{}],"_curSfxList":[{}]}})", music, effects));
}

const RegisterScreens attractionFilm([](ScreenFolder& screens) {
    // The stage refers to the timeline, the materials and the catalog by the names used below, so
    // they must be changed together.
    screens.Add("LongTake_AttractionBuildComplete", Film());
    AddTimeline(screens.Art, "AttractionFilm", "Stage", end, Curves(), Markers());
    screens.Art.AddMaterial({"AttractionAfterImage"}, "Nimb/NimbPaletteHeld",
                            R"({"_MainTex":"Palette","_AlphaAnimation":0.35})");
    screens.Art.AddMaterial({"PaintedWords"}, "Nimb/PaintedWords", "{}");
    WriteSoundCatalog(screens.Art);
});

}

}
