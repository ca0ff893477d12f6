/*
 * Builds the prefabs and timelines for a draw of Pipos: a film in which a gate opens, a page on
 * which one of them is presented, and a popup with a slot for each of five. Parts, tracks, curves
 * and component fields find each other by name or path alone, so a renamed part has to be renamed
 * in all the strings that point at it. The film's times come from one set of constants, which
 * curves, activation clips and markers share, so that they move together. The page has one
 * timeline for each case, and all of these drive the same parts. Much of the JSON is joined as
 * text, and whether a piece begins or ends with a comma is part of what its function promises.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BlockMachineParts.h"
#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/PipoParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// New Pipos come through their gate: the film, what is told of each, and all of them in the end. The gate is seen from
// -Z.
namespace Nimb::Content {

using namespace BlockMachineParts;

namespace {

// Targets for calls. What stands before the colon is a path from the root of the screen, where "."
// is the root itself, so each of these works only in the screen whose root carries that component.
constexpr std::string_view film = ".:PerkPipoGachaResultLongTake",
                           arrival = ".:UIPerkPipoGachaResultLongTakeDetailPresenter";
// The index is the grade that GradeLight takes, and the words also name parts, tracks and pictures
// such as PipoPlane_Expert. A new order would change which lamps are lit.
constexpr const char* grades[] = {"Citizen", "Expert", "Master"};
// Lamps and sparks glow, whatever time it is.
constexpr std::string_view shine = R"({"FadeAmount":0.12,"_ignoreGlobalPhase":true,"DayAmount":0.06})";
// In seconds. While the gate is closed, the film goes from the end of the wait back to its beginning.
constexpr double ready = 2.2, waiting = 3, opens = 6.2, opened = 7, filmEnd = 7.9;

// From one value to the other.
std::string Change(double from, double to, double before, double after) {
    // The first two arguments are times and the last two are values. Keys are time, value, slope
    // in and slope out; the slopes of 0 ease both ends. Change(6.2, 6.9, 0, 104) stays at 0 until
    // 6.2, reaches 104 at 6.9 and keeps it until 7.9. Times must rise and lie before filmEnd.
    return fmt::format("[0,{0},0,0],[{1},{0},0,0],[{2},{3},0,0],[{4},{3},0,0]", before, from, to, after, filmEnd);
}

// A size of 0 is meant for a glow that a curve brings in later, as with the stage's Light, which
// StageCurves scales to 8.
ScreenPart Glow(std::string name, Vector3 place, float size) {
    return Thing(std::move(name), "StageBackdrop", "StageGlow").InWorld(place).Scaled(size);
}

// On the arch: one in the middle, or one at each side of it.
ScreenPart Lamp(std::string name, float turn, bool isLit) {
    // Turns an upward arm around the arch's centre at height 4.6. A turn of 0 gives a height of
    // 9.65; 37 gives about x -2.77 and y 8.27, which is on the left for a camera at -Z.
    const Vector3 place =
        Vector3{0, 4.6f, 0} + Quaternion::Euler({0, 0, turn}) * Vector3::Up * (turn == 0 ? 5.05f : 4.6f);
    ScreenPart lamp = Thing(std::move(name), isLit ? "PipoGateLamp" : "PipoGateLampOff");
    lamp.InWorld(place, {0, 0, turn});
    // The glow is a child of the lamp, so it tilts along with it. Its negative z puts it on the
    // camera's side of the lamp.
    return isLit ? lamp.Add(Glow("Glow", {0, 0.62f, -0.7f}, 1.9f)) : lamp;
}

// What tells the grade before the doors open, and the sky behind them.
ScreenPart GradeLight(int grade) {
    // Has to equal the angle of the unlit lamps in Gate, since the lit ones appear in the same
    // places.
    constexpr float sides = 37;
    // The part is named after its grade, because Bindings looks for it at "Stage/Grades/" plus
    // that name.
    ScreenPart light(grades[grade]), sky = Thing("Sky", fmt::format("PipoGateSky_{}", grades[grade])),
                                     rays = Thing("Rays", "StageBackdrop", "StageRays");
    // Starts hidden; the activation track of the same name in WriteFilm switches it on just after
    // the gate is ready.
    light.Hidden();
    // The number of lit lamps is the grade plus one: 0 lights the middle, 1 lights both sides, 2
    // lights all three.
    if (grade != 1) light.Add(Lamp("Middle", 0, true));
    if (grade != 0) light.Add(Lamp("Left", sides, true)).Add(Lamp("Right", -sides, true));
    // Sky and rays start at scale 0 and grow only once the doors move, so that they do not show
    // around the closed gate.
    sky.InWorld({0, 4, 26}).Scaled(0);
    // One unit nearer to the camera than the sky, so that the rays are drawn before it and not
    // hidden by it.
    rays.InWorld({0, 4, 25})
        .Scaled(0)
        .With(
            "TweenAnimation",
            R"({"Kind":"LocalRotate","Vector":[0,0,-360],"IsRelative":true,"Duration":70,"Ease":"Linear","Loops":-1})");
    return light.Add(std::move(sky)).Add(std::move(rays));
}

// With an emission rate of 0 and a burst at time 0, all the papers fly when the part is switched
// on: 12 of each of five colours, 60 in all. It stays hidden until StageCurves shows it at the
// moment the gate is open.
ScreenPart GateConfetti() {
    constexpr std::string_view colors[] = {"#F2A23AFF", "#3FA7F0FF", "#4CAF6AFF", "#E8625AFF", "#FFF6DCFF"};
    ScreenPart burst("Confetti");
    burst.InWorld({0, 4, -2}).Hidden();
    for (const std::string_view& color : colors) {
        // The index comes from the address of the element, which works only while the loop takes
        // its elements by reference; a copy would not lie in the array. The turn by -90 points the
        // cone upwards.
        burst.Add(ScreenPart(fmt::format("Paper{}", &color - colors))
                      .InWorld({}, {-90, 0, 0})
                      .OnLayer(stageLayer)
                      .With("ParticleSystem", fmt::format(R"({{"isLooping":false,"duration":0.3,"emissionRate":0,
"bursts":[{{"time":0,"count":12}}],"shape":"Cone","shapeRadius":3,"shapeAngle":45,"startSpeed":{{"min":7,"max":15}},
"startLifetime":{{"min":1.4,"max":2.8}},"startSize":{{"min":0.18,"max":0.34}},"startScale":[1,0.6],
"startRotation":{{"min":0,"max":360}},"gravity":0.7,"startColor":"{}",
"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,1],[0.8,1],[1,0]]}}}})",
                                                          color))
                      .With("ParticleRenderer", "{}"));
    }
    return burst;
}

// Both doors are the same model, the right one turned by 180 degrees. That is why its curve runs
// from 180 to 76 while the left one runs from 0 to 104: each swings by 104 degrees, in opposite
// directions. The unlit lamps stay where they are, and those of GradeLight come on in their
// places.
ScreenPart Gate() {
    constexpr float side = 3.4f;
    return Thing("Gate", "PipoGate")
        .Add(Lamp("Middle", 0, false))
        .Add(Lamp("Left", 37, false))
        .Add(Lamp("Right", -37, false))
        .Add(Thing("LeftDoor", "PipoGateDoor").InWorld({-side, 0, 0}))
        .Add(Thing("RightDoor", "PipoGateDoor").InWorld({side, 0, 0}, {0, 180, 0}));
}

// Everything the film's camera sees. The part named Pipo is empty here and is handed to the film's
// component as _pipoRoot; it is turned by 180 degrees to face the camera.
ScreenPart FilmStage() {
    ScreenPart stage("Stage"), lights("Grades"), planes("Planes");
    // Lights and planes of all grades are built, each hidden, and are switched on by their own
    // tracks. The planes fly together, since the curve moves their common parent.
    for (int grade = 0; grade < 3; ++grade) {
        lights.Add(GradeLight(grade));
        planes.Add(Thing(grades[grade], fmt::format("PipoPlane_{}", grades[grade])).Hidden());
    }
    // The stage lies far below the origin, away from whatever stands near it, and its camera draws
    // stageLayer alone. So a part of the stage that is not on that layer stays invisible. The
    // camera's place and tilt written here are those at which its curves end.
    return stage.InWorld({0, -12000, 0})
        .Add(ScreenPart("Camera")
                 .InWorld({0, 8.7f, -43.8f}, {5.4f, 0, 0})
                 .With("Camera",
                       fmt::format(R"({{"cullingMask":{},"clearFlags":"SolidColor","backgroundColor":"#8FB9DCFF",
"fieldOfView":18,"farClipPlane":400}})",
                                   1 << stageLayer))
                 .With("PostProcessApplier", "{}")
                 .With("BloomBehaviour", shine))
        .Add(Thing("Square", "PipoGateSquare"))
        .Add(Gate())
        .Add(std::move(lights))
        .Add(std::move(planes.InWorld({-40, 14, 12}, {0, 0, 6})))
        .Add(Glow("Light", {0, 4, 1.4f}, 0))
        .Add(ScreenPart("Pipo").InWorld({0, 0.05f, -1}, {0, 180, 0}).OnLayer(stageLayer))
        .Add(GateConfetti());
}

// The sound plays when the part is enabled, so the part has to start hidden. To hear it again, the
// part must first be switched off, which the activation tracks do after their clip.
ScreenPart OneShot(const char* name, std::string_view sound) {
    return ScreenPart(name).Hidden().With(
        "SoundPlayOneShotBehaviour",
        fmt::format(R"({{"_triggerType":"Enabled","_event":"event:/se/gacha_pipo/{}"}})", sound));
}

// Film puts this under Corner and names it as "Corner/Skip" in _skipButton, so the name and the
// parent belong together.
ScreenPart FilmSkip() {
    ScreenPart skip("Skip");
    skip.At({1, 0}, {-32, 32}, {240, 104}).With("UIImage", Plate(paper, 36, shadow));
    return std::move(CallsOnClick(skip, film, "HandleOnClickSkipButton"))
        .Add(Says("Label", "Celebration.Skip", {calm, 36}).Fill({116, 24}, {-26, 0}))
        .Add(ScreenPart("Sign").At({1, 0.5f}, {-28, 0}, {44, 44}).With("UIImage", Picture("Glyph_Skip", calm)));
}

// Each field begins with a comma, as in ,"PipoGachaWaitingBgm":"event:/music/pipo_gate_waiting".
// The result must therefore follow another field, as it does at the end of the component's JSON in
// Film.
std::string Sounds() {
    std::string sounds;
    for (const auto& [field, path] : std::initializer_list<std::pair<const char*, const char*>>{
             {"PipoGachaWaitingBgm", "music/pipo_gate_waiting"},
             {"PipoGachaDoorSignCitizen", "se/gacha_pipo/door_sign_citizen"},
             {"PipoGachaDoorSignExpert", "se/gacha_pipo/door_sign_expert"},
             {"PipoGachaDoorSignMaster", "se/gacha_pipo/door_sign_master"},
             {"PipoGachaDetailJingleCitizen", "se/gacha_pipo/jingle_citizen"},
             {"PipoGachaDetailJingleExpert", "se/gacha_pipo/jingle_expert"},
             {"PipoGachaDetailJingleMaster", "se/gacha_pipo/jingle_master"}}) {
        sounds += fmt::format(R"(,"{}":"event:/{}")", field, path);
    }
    return sounds;
}

// Joins the tracks of PipoGateFilm to parts of the screen. Track names must match those written by
// WriteFilm, and targets must match the paths under the film's root. There are four fixed entries
// and two for each grade, ten in all.
std::string Bindings() {
    std::string bindings = R"({"track":"Screen","target":"."},{"track":"Stage","target":"Stage"},
{"track":"Plane sound","target":"Sounds/Plane"},{"track":"Door sound","target":"Sounds/Doors"})";
    for (const char* grade : grades) {
        bindings += fmt::format(R"(,{{"track":"{0}","target":"Stage/Grades/{0}"}},
{{"track":"Airplane_{0}","target":"Stage/Planes/{0}"}})",
                                grade);
    }
    return bindings;
}

// Later children lie over earlier ones. Touch fills the screen but comes before Corner, so that
// the skip button still gets its taps, and Picture, which shows the stage, comes first and lies
// beneath the rest.
ScreenPart Film() {
    ScreenPart root(""), touch("Touch"), place("Place"), corner("Corner"), sounds("Sounds"), tap("Tap");
    // Hidden until the timeline shows it at GateReady, so a tap during the flight of the plane
    // does not reach the gate.
    CallsOnClick(touch.Fill().Hidden().With("TouchArea", "{}"), film, "HandleOnClickGateTouchWaitInteraction");
    tap.At({0.5f, 0}, {0, 70}, {460, 96})
        .Hidden()
        .With("UIImage", Plate(orange, 48, fmt::format("{},{}", unseen, shadow)))
        .With("TweenAnimation", R"({"Kind":"Scale","Vector":[1.07,1.07,1],"Duration":0.5,"Ease":"InOutSine","Loops":-1,
"LoopKind":"Yoyo"})")
        .Add(Says("Text", "PipoGate.TapGate", {white, 42}).Fill({48, 16}));
    place.Fill().With("SafeArea", safeArea);
    corner.Fill().With("SafeArea", safeArea).Add(FilmSkip());
    sounds.Add(OneShot("Plane", "plane")).Add(OneShot("Doors", "doors_open"));
    // The director keeps the last frame at the end, so the Pipo stays in view. The label names in
    // the fields of the component and the signal names in the reactions must be those of the
    // markers in WriteFilm; nothing but the name joins them.
    return root.Fill()
        .With("Canvas", R"({"OverrideSorting":true,"SortingOrder":20})")
        .With("GraphicRaycaster", "{}")
        .With("Director", fmt::format(R"({{"Timeline":"PipoGateFilm","AtEnd":"Hold","Bindings":[{}]}})", Bindings()))
        .With("CutsceneReceiver", "{}")
        .With("TrackMuteBehaviour", R"({"_director":"."})")
        .With("SignalReceiver", R"({"Reactions":[
{"signal":"GateReady","reaction":{"calls":[{"target":".:PerkPipoGachaResultLongTake","operation":"HandleOnGateReady"}]}},
{"signal":"PipoAppears","reaction":{"calls":[{"target":".:PerkPipoGachaResultLongTake","operation":"HandleOnPipoAppears"}]}}]})")
        .With("PerkPipoGachaAnimationSequentialPlayer", "{}")
        .With("PerkPipoGachaResultLongTake",
              fmt::format(R"({{"UISafeAreaRoot":"Place","_director":".","_cutsceneReceiver":".",
"_trackMuteBehaviour":".","_gateStartPointLabelMarker":{{"type":"LabelMarkerAsset","name":"GateReady"}},
"_gateEndPointLabelMarker":{{"type":"LabelMarkerAsset","name":"GateOpens"}},
"_gateOpenedLabelMarker":{{"type":"LabelMarkerAsset","name":"GateOpened"}},"_skipButton":"Corner/Skip",
"_pipoRoot":"Stage/Pipo","_pipoAnimationSequentialPlayer":".","_dayNightModelProvider":"DayNightModelProvider",
"_dayNightProgress":0.1{}}})",
                          Sounds()))
        .Add(ScreenPart("Picture")
                 .Fill()
                 .With("RawImage", "{}")
                 .With("StagePicture", R"({"_stage":"Stage","_camera":"Stage/Camera"})"))
        .Add(std::move(touch))
        .Add(std::move(tap))
        .Add(std::move(place))
        .Add(std::move(corner))
        .Add(std::move(sounds))
        .Add(FilmStage());
}

// The next Pipo of a draw may have other tracks, so that none may leave its object behind.
std::string Activation(std::string_view name, double start, double duration) {
    // Ends with a comma, so that tracks can be joined one after another. The part is inactive
    // outside its clip, and a clip that reaches beyond the timeline's end keeps it active in the
    // held last frame.
    return fmt::format(R"({{"type":"ActivationTrack","name":"{}","afterwards":"Inactive",
"clips":[{{"start":{},"duration":{}}}]}},)",
                       name, start, duration);
}

// Paths are relative to Stage, to which the track is bound. Each piece ends with a comma, the last
// one too, and WriteFilm relies on that.
std::string StageCurves() {
    // The camera comes from far off, is near the gate at ready, keeps its distance while the gate
    // waits, and moves closer once it opens. The Pipo has no size until the doors start, then
    // comes from z 3 behind them to -2.5 in front. The confetti is shown beyond filmEnd, so that
    // it is not cut off in the last frame.
    std::string curves =
        Move("Camera", "LocalPosition.y", fmt::format("[0,30,0,-12],[{},9,0,0],[{},8.7,0,0]", ready, filmEnd)) +
        Move("Camera", "LocalPosition.z",
             fmt::format("[0,-106,0,36],[{},-46,0,0],[{},-46,0,0],[{},-43.8,0,0]", ready, opens, filmEnd)) +
        Move("Camera", "LocalEulerAngles.x", fmt::format("[0,14,0,0],[{},5.4,0,0],[{},5.4,0,0]", ready, filmEnd)) +
        Move("Planes", "LocalPosition.x", fmt::format("[0,-30,0,28],[{},34,28,0],[{},34,0,0]", ready, filmEnd)) +
        Move("Gate/LeftDoor", "LocalEulerAngles.y", Change(opens, opened - 0.1, 0, 104)) +
        Move("Gate/RightDoor", "LocalEulerAngles.y", Change(opens, opened - 0.1, 180, 76)) +
        Scale("Light", Change(opens, opened, 0, 8)) +
        Move("Pipo", "LocalPosition.z", Change(opened - 0.3, opened + 0.5, 3, -2.5)) +
        Scale("Pipo", fmt::format("[0,0,0,0],[{0},0,0,0],[{1},1.4,0,0],[{2},1.95,0,0],[{3},1.95,0,0]", opens,
                                  opens + 0.05, opened + 0.4, filmEnd)) +
        Show("Confetti", opened, filmEnd + 1);
    // Sky and rays get curves in all grades, at the same times; those whose grade is switched off
    // grow unseen. They start 0.1 seconds after the doors begin to turn.
    for (const char* grade : grades) {
        curves += Scale(fmt::format("Grades/{}/Sky", grade), Change(opens + 0.1, opened, 0, 34)) +
                  Scale(fmt::format("Grades/{}/Rays", grade), Change(opens + 0.1, opened, 0, 32));
    }
    return curves;
}

// Curves under the root go to AddTimeline directly, while those of the stage need a track of their
// own because their paths start at Stage.
void WriteFilm(ArtFolder& art) {
    const std::string stageCurves = StageCurves();
    // The curves are put into a JSON array by hand, so the comma after the last one has to go.
    // Were StageCurves to stop ending with a comma, this would cut off a bracket instead.
    std::string others = fmt::format(R"({{"type":"AnimationTrack","name":"Stage","clips":[{{"start":0,"duration":{0},
"asset":{{"type":"AnimationClipAsset","clip":{{"name":"PipoGateStage","length":{0},"curves":[{1}]}}}}}}]}},)",
                                     filmEnd, std::string_view(stageCurves).substr(0, stageCurves.size() - 1));
    // The light goes on at 2.3 for 5.7 seconds, that is until 8.0, just past the film's end at
    // 7.9, so that it still shines in the held last frame. The plane is there only until the gate
    // is ready. The times are the same for all grades; the timeline itself does not choose one.
    for (const char* grade : grades) {
        others +=
            Activation(grade, ready + 0.1, filmEnd - ready) + Activation(fmt::format("Airplane_{}", grade), 0, ready);
    }
    others += Activation("Plane sound", 0.05, 0.5) + Activation("Door sound", opens, 0.5);
    // At 6.1 the film jumps back to GateWaits at 3, again and again, until something moves it on
    // to GateOpens at 6.2. The jump must stay before opens, or the doors would start to turn
    // before each return. The tap sign goes at 6.15, while Touch stays until 6.7. The Pipo is
    // announced at 6.8, shortly before the gate is fully open.
    AddTimeline(
        art, "PipoGateFilm", "Screen", filmEnd,
        Show("Touch", ready, opened - 0.3) + Show("Tap", ready + 0.2, opens - 0.05),
        LabelMarker(ready, "GateReady") + SignalMarker(ready + 0.05, "SignalAsset", R"("name":"GateReady")") +
            LabelMarker(waiting, "GateWaits") +
            fmt::format(
                R"({{"type":"JumpMarker","time":{},"label":{{"type":"LabelMarkerAsset","name":"GateWaits"}}}},)",
                opens - 0.1) +
            LabelMarker(opens, "GateOpens") + LabelMarker(opened - 0.25, "GateOpened") +
            SignalMarker(opened - 0.2, "SignalAsset", R"("name":"PipoAppears")"),
        others);
}

// ---- What is told of a Pipo

ScreenPart Chip(const char* name, float left, float width) {
    // Hangs on the upper left corner of its parent and is moved up by 44, over the edge. The
    // category takes 32 to 332, so the talent at 348 leaves a gap of 16.
    return ScreenPart(name)
        .At({0, 1}, {left, 44}, {width, 76})
        .With("UIImage", Plate(paper, 38, fmt::format("{},{}", unseen, shadow)));
}

// What the Pipo is good at, and how good by now.
ScreenPart Abilities() {
    // A path that begins with "@" starts at the part that carries the component, so this block can
    // stand in any parent. Paths without it start at the root of the screen.
    ScreenPart abilities("Abilities");
    return abilities.Fill()
        .With("UISimplePipoPerkCategoryAndTalentPresenter",
              R"({"_simplePerkCategoryPresenter":"@/Category","_simplePipoTalentPresenter":"@/Talent"})")
        .Add(Chip("Category", 32, 300)
                 .With("PipelineDefComponent",
                       Pipes({Pipe("PerkCategoryNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"@/Name"})"),
                              Pipe("PerkCategoryIconPlugDef", "",
                                   R"({"type":"SetPerkCategoryIconActionDef","Target":"@/Icon"})")}))
                 .With("UISimplePerkCategoryPresenter", R"({"_masteryText":"@/Mastery","_pipelineDefComponent":"@"})")
                 .Add(ScreenPart("Icon")
                          .At({0, 0.5f}, {10, 0}, {56, 56})
                          .With("UIImage", Plate(white, 28, unseen))
                          .With("UIPerkCategoryIcon", R"({"_backgroundImage":"@","_iconImage":"@/Sign"})")
                          .Add(ScreenPart("Sign").Fill({24, 24}).With(
                              "UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")))
                 .Add(Told("Name", {text, 30, "MiddleLeft"}).At({0, 0.5f}, {80, 0}, {128, 50}))
                 .Add(ScreenPart("Star")
                          .At({1, 0.5f}, {-60, 0}, {32, 32})
                          .With("UIImage", Picture("Glyph_Rating", orange)))
                 .Add(Told("Mastery", {text, 30, "MiddleRight"})
                          .At({1, 0.5f}, {-18, 0}, {40, 50})
                          .With("UIElementSameTextGroup", R"({"_texts":["@"]})")))
        .Add(Chip("Talent", 348, 300)
                 .With("UISimplePipoTalentPresenter", R"({"_icon":"@/Icon","_titleText":"@/Title"})")
                 .Add(ScreenPart("Icon")
                          .At({0, 0.5f}, {14, 0}, {50, 50})
                          .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                          .With("UIElementImageAsync", R"({"_image":"@"})")
                          .With("UIPerkTalentIcon",
                                R"({"_iconImage":"@","_showTooltipOnClick":false,"_emptyTalentIcon":"Icon_Pipo"})"))
                 .Add(Told("Title", {text, 28, "MiddleLeft"}).At({0, 0.5f}, {78, 0}, {206, 50})));
}

// Starts at scale 0 and is brought in by PopUp. It shares the card's upper right corner with
// Progress, which works because each timeline shows only one of the two.
ScreenPart RedPill(const char* name, std::string_view key, float width) {
    return ScreenPart(name)
        .At({1, 1}, {-36, 34}, {width, 68})
        .Scaled(0)
        .With("UIImage", Plate(red, 34, fmt::format("{},{},{}", unseen, shadow, Border(white, 5))))
        .Add(Says("Text", key, {white, 36}).Fill({32, 10}));
}

ScreenPart ArrivalCard() {
    // Within this function paper is the part and hides the colour of the same name that FilmSkip
    // and Chip use.
    ScreenPart paper("Card"), levels("Progress");
    // GainedLevels needs its parent's path from the root, so "Card/Progress" must follow if either
    // part is renamed or moved. The row is 250 wide, but its last icon ends at 240; moving it by 5
    // puts the icons in the middle.
    levels.At({1, 1}, {-36, 40}, {292, 76})
        .Scaled(0)
        .With("UIImage", Plate(card, 38, fmt::format("{},{}", unseen, shadow)))
        .Add(PipoParts::GainedLevels("Card/Progress", {0.5f, 0.5f}, {5, 0}, 40));
    return paper.At({0.5f, 0}, {0, 32}, {980, 206})
        .With("UIImage", Plate(card, 44, fmt::format("{},{}", unseen, shadow)))
        .With("PipelineDefComponent",
              Pipes({Pipe("PerkPipoFullNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"@/Name"})"),
                     Pipe("PerkNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"@/Perk"})"),
                     Pipe("PerkPipoGradeIconPlugDef", "", R"({"type":"SetSpriteActionDef","Image":"@/Grade"})")}))
        .Add(ScreenPart("Grade").At({0, 0.5f}, {30, -4}, {144, 144}).With("UIImage", R"({"RaycastTarget":false})"))
        .Add(Told("Name", {text, 54, "MiddleLeft"}).At({0, 1}, {204, -38}, {730, 68}))
        .Add(Told("Perk", {blue, 32, "MiddleLeft"}).At({0, 1}, {204, -104}, {730, 42}))
        .Add(Told("Says", {calm, 32, "MiddleLeft"}).At({0, 1}, {204, -148}, {690, 44}))
        .Add(Glyph("Down", blue, 0).At({1, 0}, {-34, 28}, {40, 40}))
        .Add(Abilities())
        .Add(RedPill("New", "PipoGate.New", 180))
        .Add(std::move(levels));
}

// One way of presenting a Pipo. From each plan come a timeline, by WriteDetailMoves, and the
// director that plays it, by DetailDirector.
struct DetailPlan {
    // Also names the part under Timelines and the timeline PipoArrival_ plus this name. Detail's
    // fields spell out these paths, and WriteDetailMoves compares it with "MaxLevel".
    const char* Name;
    // In seconds: the card, what is new about the Pipo, and when a tap goes on.
    double Card, News, Done;
    // The path of the mark that pops up. It must be one of the two that WriteDetailMoves goes
    // through, otherwise both stay off.
    std::string_view Mark;
    // Adds the ribbon and a pause before the card.
    bool IsMaster = false;
};
// NewMaster is New moved by 1.5 seconds, which leaves room for the ribbon and the pause at 1.2.
constexpr DetailPlan detailPlans[] = {{"New", 0, 0.4, 0.7, "Card/New"},
                                      {"NewMaster", 1.5, 1.9, 2.2, "Card/New", true},
                                      {"LevelUp", 0, 0.7, 1.1, "Card/Progress"},
                                      {"MaxLevel", 0, 0.3, 0.9, "Card/Progress"}};

std::string PopUp(std::string_view path, double at) {
    return ScaleCurves(path, "RectTransform", "xy",
                       fmt::format("[0,0,0,0],[{},0,0,0],[{},1.1,0,0],[{},1,0,0]", at, at + 0.16, at + 0.25));
}
// Keeps a part at scale 0. The timelines share one screen, so each must also put away what another
// may have left standing.
std::string Off(std::string_view path) { return ScaleCurves(path, "RectTransform", "xy", "[0,0,0,0]"); }

void WriteDetailMoves(ArtFolder& art, const DetailPlan& plan) {
    // Compared as a string_view, since == on two const char* would compare addresses and not the
    // letters.
    const bool isGift = std::string_view(plan.Name) == "MaxLevel";
    // Masters wait for a tap before anything is told of them.
    const std::string_view hintAtPause = plan.IsMaster ? "[0.6,0,0,0],[0.9,1,0,0],[1.25,1,0,0],[1.5,0,0,0]," : "";
    // Touch is shown until filmEnd, which is later than the end of any of these timelines, so it
    // stays while the last frame is held. Next covers 0.6 to 1.25 and with it the pause at 1.2.
    // The hint is fully visible at that pause, fades while the ribbon shrinks, and returns at
    // Done.
    std::string curves =
        PopUp("Card", plan.Card) + (isGift ? PopUp("Gift", 0.5) : Off("Gift")) + Show("Touch", plan.Done, filmEnd) +
        (plan.IsMaster ? Show("Next", 0.6, 1.25) : Curve("Next", "", "Active", "[0,0,0,0]")) +
        Curve("Hint", "CanvasGroup", "Alpha",
              fmt::format("[0,0,0,0],{}[{},0,0,0],[{},1,0,0]", hintAtPause, plan.Done, plan.Done + 0.3)) +
        ScaleCurves("Ribbon", "RectTransform", "xy",
                    plan.IsMaster
                        ? fmt::format("[0,0,0,0],[0.2,1.15,0,0],[0.32,1,0,0],[1.2,1,0,0],[{},0,-6,0]", plan.Card)
                        : std::string("[0,0,0,0]"));
    // One mark pops up and the other is put away. For LevelUp, Progress starts at 0.2 and has
    // settled at 0.45, before the news at 0.7.
    for (const std::string_view mark : {"Card/New", "Card/Progress"}) {
        curves += mark == plan.Mark ? PopUp(mark, mark == "Card/New" ? plan.News : plan.Card + 0.2) : Off(mark);
    }
    const auto signal = [](double time, const char* name) {
        return SignalMarker(time, "SignalAsset", fmt::format(R"("name":"{}")", name));
    };
    // The timeline halts here until a tap on Next calls HandleOnPlayNewPipoNextStep; the card
    // comes only after it.
    std::string markers = plan.IsMaster ? std::string(R"({"type":"PauseMarker","time":1.2},)") : "";
    // With a gift there is no gained level to show, so both signals are left out. The names sent
    // here must be in the list of DetailDirector.
    if (!isGift) markers += signal(plan.News, "ShowLevelUpInfo") + signal(plan.News + 0.05, "ShowLevelUpStarIcon");
    markers += signal(plan.Done, "CheckUnlockVillageBuff");
    // The hint needs until Done + 0.3 to appear, so the timeline has to last longer than that.
    AddTimeline(art, fmt::format("PipoArrival_{}", plan.Name), "Screen", plan.Done + 0.4, curves, markers);
}

// The director sits under Timelines, but its track is bound to ".", the root, so all of them move
// the same card. Each signal calls the method named HandleOn plus the signal, so signal and method
// names have to agree.
ScreenPart DetailDirector(const DetailPlan& plan) {
    std::string reactions;
    for (const char* signal : {"CheckUnlockVillageBuff", "ShowLevelUpInfo", "ShowLevelUpStarIcon"}) {
        reactions +=
            fmt::format(R"({}{{"signal":"{}","reaction":{{"calls":[{{"target":"{}","operation":"HandleOn{}"}}]}}}})",
                        reactions.empty() ? "" : ",", signal, arrival, signal);
    }
    return ScreenPart(plan.Name)
        .With("Director", fmt::format(R"({{"Timeline":"PipoArrival_{}","AtEnd":"Hold","Bindings":[
{{"track":"Screen","target":"."}}]}})",
                                      plan.Name))
        .With("CutsceneReceiver", "{}")
        .With("SignalReceiver", fmt::format(R"({{"Reactions":[{}]}})", reactions));
}

// Touch and Next both fill the screen and come last, to lie over everything else. They are shown
// at different times: Next during the pause for masters, Touch from Done on. Card, Gift, Ribbon,
// Next and Touch are named in the curves of WriteDetailMoves.
ScreenPart Detail() {
    ScreenPart root(""), touch("Touch"), next("Next"), timelines("Timelines"), gift("Gift");
    CallsOnClick(touch.Fill().Hidden().With("TouchArea", "{}"), ".:DisableActionBehaviour", "Execute");
    CallsOnClick(next.Fill().Hidden().With("TouchArea", "{}"), arrival, "HandleOnPlayNewPipoNextStep");
    gift.At({0.5f, 0.5f}, {520, 60}, {240, 240})
        .Scaled(0)
        .With("UIImage", Plate(card, 48, fmt::format("{},{},{}", unseen, shadow, Border("#FFE29AFF", 6))))
        .Add(RewardTile("Reward", 200).At({0.5f, 0.5f}, {}, {200, 200}));
    for (const DetailPlan& plan : detailPlans) timelines.Add(DetailDirector(plan));
    ScreenPart hint = CelebrationParts::Hint();
    return root.Fill()
        .With("DisableActionBehaviour", "{}")
        .With("PipelineDefGroupComponent", R"({"_pipelineDefBehaviours":["Card"]})")
        .With("UIFullImagePipoGainPopupPresenter",
              R"({"_uiSimplePipoPerkCategoryAndTalentPresenter":"Card/Abilities","_pipelineDefGroupComponent":".",
"_pipoPrevNextArrowButtonRoot":"Arrows"})")
        .With("UIPerkPipoGachaResultLongTakeDetailPresenter", R"({"_fullImagePipoGainPopupPresenter":".",
"_pipoLevelIconListPresenter":"Card/Progress/Levels","_sayEnterText":"Card/Says","_duplicateRewardIcon":"Gift/Reward",
"_newTimeline":"Timelines/New","_newMasterTimeline":"Timelines/NewMaster","_levelUpTimeline":"Timelines/LevelUp",
"_maxLevelTimeline":"Timelines/MaxLevel","PipoGachaNewMasterBgm":"event:/music/pipo_gate_master",
"PipoGachaResultBgm":"event:/music/pipo_gate_result"})")
        .Add(ScreenPart("Arrows"))
        .Add(std::move(timelines))
        .Add(ArrivalCard())
        .Add(std::move(gift))
        .Add(CelebrationParts::Ribbon("Ribbon", "$client.PipoGate.Master", {0, -330}, 760).Scaled(0))
        .Add(std::move(hint.At({0, 0}, {32, 40}, {260, 60})))
        .Add(std::move(next))
        .Add(std::move(touch));
}

// ---- All of them

constexpr Vector2 slotSize{300, 560};

// Fills Marks, as its siblings do, so the three lie upon each other and the states made in Slot
// have to show one at a time.
ScreenPart SlotMark(const char* name, std::string_view key, std::string_view color) {
    return ScreenPart(name)
        .Fill()
        .With("UIImage", Plate(color, 26, fmt::format("{},{}", unseen, Border(white, 4))))
        .Add(Says("Text", key, {white, 28}).Fill({24, 8}));
}

ScreenPart Slot(int index) {
    // The path from the root, for Slot2 "Card/Slots/Slot2". The level icons and the states need
    // it, so it holds only while Summary puts the slots under Card/Slots.
    const std::string name = fmt::format("Slot{}", index), path = "Card/Slots/" + name;
    ScreenPart slot(name), marks("Marks");
    marks.At({0.5f, 1}, {0, 18}, {212, 52})
        .Add(SlotMark("New", "PipoGate.New", red))
        .Add(SlotMark("LevelUp", "PipoGate.LevelUp", green))
        .Add(SlotMark("Highest", "PipoGate.Highest", "#8C7AD6FF"));
    return slot.At({0, 0.5f}, {}, slotSize)
        .With("UIImage", Plate(white, 40, unseen))
        .With("GradientEffect", R"({"FirstColor":"#FFDFAEFF","SecondColor":"#FFF8E8FF"})")
        .With("PipelineDefComponent",
              Pipes({Pipe("PerkPipoNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"@/Name"})"),
                     Pipe("PerkPipoGradeIconPlugDef", "", R"({"type":"SetSpriteActionDef","Image":"@/Grade"})")}))
        .With("UIPerkPipoGachaResultSlotPresenter", R"({"_levelUpStateFsmController":"@/Marks",
"_pipoLevelIconListPresenter":"@/Levels","_pipeline":"@","_skeleton":"@/Figure"})")
        .Add(ScreenPart("Figure")
                 .At({0.5f, 0}, {0, 110}, {slotSize.x, 430})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("PipoPreviewImage", R"({"_rotatedByDrag":false})")
                 .With("UIPipoFullImageRenderPresenter", "{}"))
        .Add(ScreenPart("Grade").At({0, 1}, {14, -40}, {68, 68}).With("UIImage", R"({"RaycastTarget":false})"))
        .Add(Told("Name", {text, 38}).At({0.5f, 0}, {0, 62}, {slotSize.x - 32, 52}))
        .Add(PipoParts::GainedLevels(path, {0.5f, 0}, {4, 22}, 32))
        .Add(std::move(MakeStates(marks, path + "/Marks", {"New", "LevelUp", "Highest"})));
}

// Five slots of 300 and four gaps of 24 take 1596 of the 1620 that the row offers. More or wider
// slots would need a larger card.
ScreenPart Summary() {
    constexpr Vector2 size{1700, 860};
    ScreenPart paper = Card(size, "PipoGate.Result"), slots("Slots"), rewards("Rewards");
    slots.At({0.5f, 0.5f}, {0, -18}, {size.x - 80, slotSize.y})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":24,"ControlWidth":false,"ControlHeight":false})");
    std::string list;
    // Slots and their paths are made in the same loop, so that the order in _slots is the order on
    // the screen.
    for (int i = 0; i < 5; ++i) {
        slots.Add(Slot(i));
        list += fmt::format(R"({}"Card/Slots/Slot{}")", i ? "," : "", i);
    }
    rewards.At({0, 0}, {48, 12}, {300, 112})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleLeft","Spacing":16,"ControlWidth":false,"ControlHeight":false})")
        .Add(RewardTile("Reward", 112));
    paper.Add(std::move(slots))
        .Add(std::move(rewards))
        // Below, players have just tapped the gate and the cards of those who came.
        .Add(AgainButton("Again", ".:UIPerkPipoGachaResultPopupPresenter", "HandleOnClickRetryGacha")
                 .At({0.5f, 1}, {0, -16}, drawButtonSize));
    return Popup("UIPerkPipoGachaResultPopupPresenter",
                 fmt::format(R"({{"_slots":[{}],"_duplicateRewardRoot":"Card/Rewards",
"_rewardTemplate":"Card/Rewards/Reward","_purchaseButton":"Card/Again","_topCurrencyListBehaviour":"Purse"}})",
                             list),
                 std::move(paper.At({0.5f, 0.5f}, {0, -44}, size)))
        .Add(Purse("MiddleCenter").At({0.5f, 1}, {0, -4}, {1200, 112}));
}

// Constructed at program start because it is a constant at namespace scope; no other code here
// calls the functions above. The names given to Add are those under which the screens are stored.
const RegisterScreens pipoArrivals([](ScreenFolder& screens) {
    WriteFilm(screens.Art);
    for (const DetailPlan& plan : detailPlans) WriteDetailMoves(screens.Art, plan);
    screens.Add("LongTake_PerkPipoGachaResult", Film());
    screens.Add("UILongTake_PerkPipoGachaResultDetail", Detail());
    screens.Add("UIPerkPipoGachaResultPopup", Summary());
});

}

}
