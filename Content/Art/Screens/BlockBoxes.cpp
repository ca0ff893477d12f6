/*
 * Builds the result popup of a draw, once for one box and once for five, together with the
 * animations and the timeline that drive it. Registration writes the moves per grade first, then a
 * timeline and a popup per box count. The timeline sends signals with a box index, the popup's
 * presenter is wired to their receivers, and each cell has an Animator that plays its moves. A 3D
 * stage far below the origin is filmed by its own camera and shown as a picture, with labels and
 * buttons laid over it. Names of parts, tracks, labels and moves are repeated in strings on both
 * sides and have to agree.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BlockMachineParts.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// Where the boxes of a draw are opened. They fall onto a stage, the best one last, and open from left to right.
namespace Nimb::Content {

using namespace BlockMachineParts;

namespace {

constexpr std::string_view presenter = ".:UISpecialBlockGachaResultPopupPresenter";
// Each loop adds a full turn in 90 seconds, 4 degrees per second. Being relative and linear, it
// passes from one loop to the next without a jolt.
constexpr std::string_view turning =
    R"({"Kind":"LocalRotate","Vector":[0,0,-360],"IsRelative":true,"Duration":90,"Ease":"Linear","Loops":-1})";
// In seconds. Between the arrival and the first box the player has the word.
constexpr double arrival = 0.9, focus = 0.2, betweenBoxes = 0.42;

// Count sets how many cells, labels and markers are made, and Name ends the names of the timeline
// and the screen, so popup and timeline find each other.
struct Boxes {
    int Count;
    const char* Name;
    // Of the camera, in degrees.
    float View;
    // The moment at which the buttons take over. Five boxes give 0.9 + 0.1 + 5 * 0.42 = 3.1, one
    // box gives 1.42. Either way that is 0.27 after the last box gets its Open signal.
    double End() const { return arrival + 0.1 + Count * betweenBoxes; }
};
constexpr Boxes five{5, "5Cells", 13}, one{1, "1Cell", 8.5f};

// The path counts from the popup's root and relies on Stage holding Cells, whose children are
// named by their index.
std::string Place(int box) { return fmt::format("Stage/Cells/{}", box); }
std::string Active(std::string_view path, int isActive) {
    return Curve(path, "", "Active", fmt::format("[0,{},0,0]", isActive));
}

// How a box moves on its place. Each move says where everything is, since it may follow any other.
struct CellPose {
    // The defaults are the pose at rest: on the ground, full size, upright, without label or
    // light. A move therefore names just what differs. Keys are time, value, and the slopes before
    // and after.
    std::string_view Fall = "[0,0,0,0]", Height = "[0,1,0,0]", Width = "[0,1,0,0]", Tilt = "[0,0,0,0]",
                     Label = "[0,0,0,0]", Light = "[0,0,0,0]";
    // A switch, 1 for active and 0 for not, rather than a curve.
    int Burst = 0;

    // Writes every channel, even those left at their defaults. Focused, for example, sets Fall and
    // Tilt but still writes label, light and burst as 0, so nothing from an earlier move lingers.
    std::string Curves() const {
        return Move("Drop", "LocalPosition.y", Fall) + ScaleCurves("Drop", "Transform", "y", Height) +
               ScaleCurves("Drop", "Transform", "xz", Width) + Move("Drop", "LocalEulerAngles.z", Tilt) +
               Scale("Label", Label) + Scale("Light", Light) + Active("Burst", Burst);
    }
};

// The better what is in it, the longer it shines, and the more.
struct Opening {
    // Grade becomes the ending of the controller's name. Length is that of the Open move in
    // seconds, and Light is the scale that the light reaches.
    char Grade;
    double Length, Light;
};

void WriteCellMoves(ArtFolder& art, const Opening& opening) {
    // The light is up at 0.22, holds until 0.3 before the end and then shrinks to nothing. For S,
    // with length 1.3, it holds at 1 until 1.0; for C, with length 0.6, it holds at 0.35 until
    // 0.3. A length of 0.52 or less would put these keys out of order.
    const std::string light = fmt::format("[0,0,0,0],[0.05,0,0,0],[0.22,{0},0,0],[{1},{0},0,0],[{2},0,0,0]",
                                          opening.Light, opening.Length - 0.3, opening.Length);
    // The late label overshoots to 1.15 and rests at 0.5, which has to fit into the shortest
    // opening, at present 0.6.
    constexpr std::string_view shown = "[0,1,0,0]", hidden = "[0,0,0,0]",
                               appearsLate = "[0,0,0,0],[0.3,0,0,0],[0.42,1.15,0,0],[0.5,1,0,0]";
    // In Appear the box falls from 15, lands at 0.17, hops to 0.5 and is still at 0.3. The sound
    // stands at 0.17 too, so it has to move along if the landing does. The squash to 0.82 follows
    // just after. End and Skip lead to the same pose, a shown label with the light out, and differ
    // in length alone.
    AddMoves(art, fmt::format("BlockCellMoves_{}", opening.Grade),
             {{"Hidden", 1, CellPose{.Height = hidden, .Width = hidden}.Curves()},
              {"Appear",
               0.3,
               CellPose{.Fall = "[0,15,-20,-20],[0.17,0,-130,12],[0.23,0.5,0,0],[0.3,0,-14,0]",
                        .Height = "[0,1.1,0,0],[0.16,1.1,0,0],[0.2,0.82,0,0],[0.27,1.03,0,0],[0.3,1,0,0]"}
                   .Curves(),
               {},
               0.17,
               "PlayOneShot",
               "BlockBoxFalls"},
              {"Focused", 0.2,
               CellPose{.Fall = "[0,0,12,12],[0.1,0.7,0,0],[0.2,0,-12,0]",
                        .Tilt = "[0,0,0,0],[0.05,5,0,0],[0.12,-5,0,0],[0.2,0,0,0]"}
                   .Curves()},
              {"Open", opening.Length, CellPose{.Label = appearsLate, .Light = light, .Burst = 1}.Curves()},
              {"End", 0.3, CellPose{.Label = shown}.Curves()},
              {"Skip", 0.05, CellPose{.Label = shown}.Curves()}});
}

// Hidden until the Open move activates it. With a rate of 0 the paper comes from the single burst
// at 0.08, 7 pieces in each of 5 colours, so 35 in all. The turn by -90 degrees points the cones
// upwards.
ScreenPart Burst() {
    constexpr std::string_view colors[] = {"#FFD45EFF", "#3FA7F0FF", "#4CAF6AFF", "#E8625AFF", "#FFF6DCFF"};
    ScreenPart burst("Burst");
    burst.InWorld({0, 2.6f, 0}).Hidden();
    // By reference, since the index in the name is taken from the element's address within the
    // array.
    for (const std::string_view& color : colors) {
        burst.Add(ScreenPart(fmt::format("Paper{}", &color - colors))
                      .InWorld({}, {-90, 0, 0})
                      .OnLayer(stageLayer)
                      .With("ParticleSystem", fmt::format(R"({{"isLooping":false,"duration":0.2,"emissionRate":0,
"bursts":[{{"time":0.08,"count":7}}],"shape":"Cone","shapeRadius":0.8,"shapeAngle":38,"startSpeed":{{"min":7,"max":15}},
"startLifetime":{{"min":0.6,"max":1.2}},"startSize":{{"min":0.24,"max":0.44}},"startScale":[1,0.6],
"startRotation":{{"min":0,"max":360}},"gravity":1.6,"startColor":"{}",
"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,1],[0.7,1],[1,0]]}}}})",
                                                          color))
                      .With("ParticleRenderer", "{}"));
    }
    return burst;
}

// Around what rises from the box, and behind it.
ScreenPart Light() {
    // The moves scale the parent, and the children keep their own sizes in proportion. With a
    // light of 0.35 the glow of 5.5 is seen at about 1.9.
    ScreenPart light("Light"), glow = Thing("Glow", "StageBackdrop", "StageGlow"),
                               rays = Thing("Rays", "StageBackdrop", "StageRays");
    glow.InWorld({0, 0.7f, -2.2f}).Scaled(5.5f);
    rays.InWorld({0, 0, 2}).Scaled(22).With("TweenAnimation", turning);
    return light.InWorld({0, 3.4f, 0}).Add(std::move(glow)).Add(std::move(rays));
}

// The levels split the work: the cell holds the place, Drop is what the moves shift, squash and
// tilt, and Box below it holds the turn. So the animation does not overwrite the turn, and the
// plinth beside Drop stands still. Badge and count are not in here but in the flat part at
// "Labels/" plus the same index. The Label added below is an empty point in the world that the
// flat one is tied to.
ScreenPart Cell(int box, Vector3 position, float turn) {
    const std::string label = fmt::format("Labels/{}", box);
    ScreenPart cell(std::to_string(box)), drop("Drop");
    drop.Add(ScreenPart("Box").InWorld({0, 0.4f, 0}, {0, turn, 0}).OnLayer(stageLayer));
    return cell.InWorld(position)
        .With("Animator", R"({"Controller":"BlockCellMoves_C"})")
        .With("SfxAnimationEventPlayBehaviour", R"({"_isPlayLimited":false})")
        .With("SpecialBlockGachaResultAutoMovingBehaviour", R"({"_rotateVelocity":-32})")
        .With("SpecialBlockGachaBoxPreviewStage",
              R"({"_root":"@/Drop/Box","_autoMovingBehaviour":"@","_dayNightModelProvider":"DayNightModelProvider",
"_dayNightProgress":0.1})")
        .With("UISpecialBlockGachaResultCellPresenter",
              fmt::format(R"({{"_animator":"@","_sGradeAnimatorController":"BlockCellMoves_S",
"_aGradeAnimatorController":"BlockCellMoves_A","_bGradeAnimatorController":"BlockCellMoves_B",
"_cGradeAnimatorController":"BlockCellMoves_C","_newBadge":"{0}/New","_gradeBadge":"{0}/Grade","_countText":"{0}/Count",
"_gradeStates":"{0}","_boxPreviewStage":"@"}})",
                          label))
        .Add(Thing("Plinth", "BlockPlinth"))
        .Add(std::move(drop))
        .Add(ScreenPart("Label").InWorld({0, -0.3f, -3.1f}))
        .Add(Light())
        .Add(Burst());
}

// As they stand beside each other, the outer ones farther away.
ScreenPart Cells(const Boxes& boxes) {
    // There are five turns, so Count must not go beyond 5 without more of them. A single box uses
    // the first.
    constexpr float distance = 4.75f, turns[] = {28, 24, -26, -24, -30};
    ScreenPart cells("Cells");
    for (int i = 0; i < boxes.Count; ++i) {
        // Counts from the middle. Five boxes get -2 to 2, hence x from -9.5 to 9.5 and z of 1.8,
        // -0.6, -1.4, -0.6 and 1.8. A single box gets 0 and stands at x 0, z -1.4.
        const float place = static_cast<float>(i) - static_cast<float>(boxes.Count - 1) / 2;
        cells.Add(Cell(i, {place * distance, 0, place * place * 0.8f - 1.4f}, turns[i]));
    }
    return cells;
}

ScreenPart Stage(const Boxes& boxes) {
    // Far away and at a small angle, nothing is distorted.
    constexpr float tilt = 15, distance = 62, height = 2;
    // Steps back 62 from a point 2 above the stage's origin, against the line of sight, so that
    // point is in the centre of the picture. With a tilt of 15 degrees the eye is at about y 18, z
    // -60.
    const Vector3 eye = Vector3::Up * height - Quaternion::Euler({tilt, 0, 0}) * Vector3::Forward * distance;
    ScreenPart stage("Stage"), rays = Thing("Rays", "StageBackdrop", "StageRays");
    rays.InWorld({0, 4, 30})
        .Scaled(34)
        .With(
            "TweenAnimation",
            R"({"Kind":"LocalRotate","Vector":[0,0,-360],"IsRelative":true,"Duration":90,"Ease":"Linear","Loops":-1})");
    // The offset of -10000 keeps the stage away from whatever stands near the origin. The camera
    // draws stageLayer and nothing else, so a part that is to be seen here must be on that layer.
    return stage.InWorld({0, -10000, 0})
        .Add(ScreenPart("Camera")
                 .InWorld(eye, {tilt, 0, 0})
                 .With("Camera",
                       fmt::format(R"({{"cullingMask":{},"clearFlags":"SolidColor","backgroundColor":"#1B4266FF",
"fieldOfView":{}}})",
                                   1 << stageLayer, boxes.View)))
        .Add(std::move(rays))
        .Add(Thing("Floor", "BlockStage"))
        .Add(ScreenPart("FullBox")
                 .InWorld({0, 0.1f, -1})
                 .OnLayer(stageLayer)
                 .With("SpecialBlockGachaFullBoxPreviewStage", R"({"_root":"@"})"))
        .Add(Cells(boxes));
}

// What is in a box, once that is open.
ScreenPart Label(int box) {
    // The name must be the bare index, since Cell looks for its badge, count and mark below
    // "Labels/" and that index. StageLabel gets the camera and the matching point on the stage.
    ScreenPart label(std::to_string(box));
    return label.At({0.5f, 0.5f}, {}, {156, 76})
        .Scaled(0)
        .With("StageLabel", fmt::format(R"({{"_camera":"Stage/Camera","_place":"{}/Label"}})", Place(box)))
        .With("UIImage", Plate(paper, 38, fmt::format("{},{}", unseen, shadow)))
        .With("SimpleFSMController", "{}")
        .Add(GradeBadge({0, 0.5f}, {8, 0}, 60))
        .Add(Told("Count", {text, 36}).At({1, 0.5f}, {-16, 0}, {74, 52}))
        .Add(std::move(NewMark("New").At({0.5f, 1}, {0, 46}, {82, 40})));
}

// The sound plays when the part becomes active. It starts hidden, and an activation track of the
// timeline switches it on at the right moment.
ScreenPart SoundOf(const char* name, std::string_view sound) {
    return ScreenPart(name).Hidden().With(
        "SoundPlayOneShotBehaviour",
        fmt::format(R"({{"_triggerType":"Enabled","_event":"event:/se/gacha/{}"}})", sound));
}

ScreenPart SkipButton() {
    ScreenPart skip("Skip");
    skip.At({1, 0}, {-32, 32}, {240, 104}).With("UIImage", Plate(paper, 36, shadow));
    return std::move(CallsOnClick(skip, presenter, "HandleOnClickSkipButton"))
        .Add(Says("Hint", "Celebration.TapToGoOn", {white, 30, "MiddleRight"})
                 .At({0, 0.5f}, {-430, 0}, {400, 60})
                 .With("OutlineEffect", R"({"EffectColor":"#12304FD0"})"))
        .Add(Says("Label", "Celebration.Skip", {calm, 36}).Fill({116, 24}, {-26, 0}))
        .Add(ScreenPart("Sign").At({1, 0.5f}, {-28, 0}, {44, 44}).With("UIImage", Picture("Glyph_Skip", calm)));
}

// For another draw, and the way back.
ScreenPart Buttons() {
    // Invisible at first, as alpha is 0 until the timeline fades it in. Alpha does not stop taps
    // in itself; until then the Touch part, which ResultPopup adds later and so lies above,
    // catches them.
    ScreenPart buttons("Buttons"), leave("Leave");
    leave.At({0, 1}, {32, -32}, {104, 104}).With("UIImage", Plate(paper, 32, shadow)).Add(Glyph("Back", blue, 44));
    return buttons.Fill()
        .With("CanvasGroup", R"({"Alpha":0})")
        .With("UIElementToggleGroupActive", R"({"_targetsB":["@/Again"]})")
        .With("BackKeyTriggerBehaviour", Triggers("@/Leave:PopupCloseActionBehaviour", "Execute"))
        .Add(std::move(MakeButton(leave, "BlockBoxesLeave", "PopupCloseActionBehaviour", "{}", "Execute")))
        .Add(ScreenPart("Again").Fill().Add(
            PriceInfo("Price", "Content/Purse", AgainButton("Draw", presenter, "HandleOnClickGachaButton"))
                .At({0.5f, 0}, {0, 36}, {680, 190})));
}

// "+1" from a membership, before it flies to the rest.
ScreenPart Bonus() {
    // The Animator plays BlockBonusMoves, and an event of that animation calls the presenter back
    // to go on with its flow. Without the receiver that call would not arrive.
    return ScreenPart("Bonus")
        .At({0.5f, 0.5f}, {0, 150}, {420, 110})
        .With("UIImage", Plate(orange, 55, fmt::format("{},{},{}", unseen, shadow, Border(white, 5))))
        .With("Animator", R"({"Controller":"BlockBonusMoves"})")
        .With("AnimationEventReceiver", fmt::format(R"({{"_eventTrigger":{{"calls":[{}]}}}})",
                                                    Call(presenter, "ContinueMembershipBonusVeskMileageGainFlow")))
        .With("UIMembershipBonusBlockMileageEffectPresenter",
              R"({"_animator":"@","_seasonCurrencyIcon":"@/Icon","_amountText":"@/Amount"})")
        .Add(MileageIcon("Icon").At({0, 0.5f}, {24, 0}, {78, 78}))
        .Add(Told("Amount", {white, 52}).Fill({130, 20}, {50, 0}));
}

// The names Box0, Box1 and so on have to match the labels that WriteTimeline sets. The comma goes
// before each entry but the first, so one box gives a list without any.
std::string Labels(const Boxes& boxes) {
    std::string labels;
    for (int i = 0; i < boxes.Count; ++i) {
        labels += fmt::format(R"({}{{"type":"LabelMarkerAsset","name":"Box{}"}})", i ? "," : "", i);
    }
    return labels;
}

// The order of the Add calls at the end is the drawing order, later parts on top. Touch covers the
// content while the boxes open, and Corner comes after it so that the skip button can still be
// hit.
ScreenPart ResultPopup(const Boxes& boxes) {
    ScreenPart popup(""), touch("Touch"), labels("Labels"), content("Content"), sounds("Sounds");
    std::string cells;
    for (int i = 0; i < boxes.Count; ++i) {
        cells += fmt::format(R"({}"{}")", i ? "," : "", Place(i));
        labels.Add(Label(i));
    }
    sounds.Add(SoundOf("Arrival", "arrival")).Add(SoundOf("Omen", "omen"));
    content.Fill()
        .With("SafeArea", safeArea)
        .Add(Purse("MiddleRight").At({1, 1}, {-20, -8}, {980, 112}).With("CanvasGroup", R"({"Alpha":0})"))
        .Add(GradeOnlyBadge("Badge").At({0.5f, 1}, {0, -28}, {220, 90}))
        .Add(Buttons());
    CallsOnClick(touch.Fill().With("TouchArea", "{}"), presenter, "HandleOnTouchScreen");
    ScreenPart corner("Corner");
    // As long as it is there, the key shows what was won instead of leaving.
    corner.Fill()
        .With("SafeArea", safeArea)
        .With("BackKeyTriggerBehaviour", Triggers(presenter, "HandleOnClickSkipButton"))
        .Add(SkipButton());
    // The popup does not close on the back key by itself, as Corner and Buttons each bring a
    // trigger for it. The bindings go by track name, and "Hold" keeps the last frame, without
    // which the buttons could fall back to alpha 0.
    return popup.Fill()
        .With("PopupConfigBehaviour",
              R"({"InvokeBackKeyOnBGClick":false,"CloseOnBackKey":false,"UseDefaultPopupSound":false})")
        .With("SpecialBlockGachaBoxResultPopupInstaller", R"({"_catalog":"SpecialBlockGachaBoxCatalog"})")
        .With("Director", fmt::format(R"({{"Timeline":"BlockBoxes_{}","AtEnd":"Hold","Bindings":[
{{"track":"Screen","target":"."}},{{"track":"Arrival sound","target":"Sounds/Arrival"}},
{{"track":"S box sound","target":"Sounds/Omen"}}]}})",
                                      boxes.Name))
        .With("CutsceneReceiver", "{}")
        .With("SpecialBlockGachaResultCellSignalReceiver", "{}")
        .With("TrackMuteBehaviour", R"({"_director":"."})")
        .With("UISpecialBlockGachaResultPopupPresenter",
              fmt::format(R"({{"_mainTimeline":".","_cutsceneReceiver":".","_cellSignalReceiver":".",
"_trackMuteBehaviour":".","_cells":[{}],"_fullBoxPreviewStage":"Stage/FullBox","_fullBoxTrackName":"Full box",
"_skipLabel":{{"type":"LabelMarkerAsset","name":"End"}},"_skipOpeningToLabel":[{}],"_gachaButtonToggle":"Content/Buttons",
"_priceInfo":"Content/Buttons/Again/Price","_buttonCanvasGroup":"Content/Buttons","_topCurrencyCanvasGroup":"Content/Purse",
"_gradeOnlyBadge":"Content/Badge","_membershipBonusEffect":"Bonus","_delayBetweenSameGradeBlock":0.02,
"_delayOfAppearanceSGrade":0.35,"_delayOfAppearanceAGrade":0.15,"_delayOfAppearanceBCGrade":0}})",
                          cells, Labels(boxes)))
        .Add(ScreenPart("Picture")
                 .Fill()
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("StagePicture", R"({"_stage":"Stage","_camera":"Stage/Camera"})"))
        .Add(std::move(labels.Fill()))
        .Add(std::move(content))
        .Add(std::move(touch))
        .Add(std::move(corner))
        .Add(Bonus())
        .Add(std::move(sounds))
        .Add(Stage(boxes));
}

std::string PhaseMarker(double time) { return SignalMarker(time, "PhaseSignalAsset", R"("phase":"LoadNext")"); }
// The last argument is a piece of JSON without braces, to be put among the marker's other members.
std::string CellMarker(double time, std::string_view action, int box) {
    return SignalMarker(time, "SpecialBlockGachaResultCellSignalAsset",
                        fmt::format(R"("Action":"{}","Index":{})", action, box));
}

// It comes down, and all boxes leave it at once.
std::string FullBoxTrack() {
    // The box lands at 0.3, is squashed at 0.34, swells at 0.74 and is gone at 0.86, just before
    // the timeline pauses at 0.9. If arrival is made shorter, these keys have to be too.
    const std::string curves =
        Move("", "LocalPosition.y", "[0,18,-10,-10],[0.3,0,-110,16],[0.38,0.9,0,0],[0.46,0,-18,0]") +
        ScaleCurves("", "Transform", "xz",
                    "[0,1,0,0],[0.3,1,0,0],[0.34,1.1,0,0],[0.46,1,0,0],[0.6,0.92,0,0],[0.74,1.16,0,0],[0.86,0,-8,0]") +
        ScaleCurves("", "Transform", "y",
                    "[0,1,0,0],[0.3,1,0,0],[0.34,0.8,0,0],[0.46,1,0,0],[0.6,1.1,0,0],[0.74,0.9,0,0],[0.86,0,-8,0]");
    // The curve helpers end in a comma, so the last one is cut off to close the list properly. The
    // track itself ends in one because more tracks follow. Its clip lasts 20 seconds, far longer
    // than either timeline, so the vanished box stays under its control to the end.
    return fmt::format(R"({{"type":"AnimationTrack","name":"Full box","clips":[{{"start":0,"duration":20,
"asset":{{"type":"AnimationClipAsset","clip":{{"name":"FullBox","length":0.9,"curves":[{}]}}}}}}]}},)",
                       std::string_view(curves).substr(0, curves.size() - 1));
}

std::string SoundTrack(std::string_view name, double start) {
    return fmt::format(R"({{"type":"ActivationTrack","name":"{}","clips":[{{"start":{},"duration":0.5}}]}},)", name,
                       start);
}

// The screen's timeline: the full box falls, playback pauses at arrival, then the boxes are
// focused and opened in turn, and at the end the buttons take over.
void WriteTimeline(ArtFolder& art, const Boxes& boxes) {
    const double end = boxes.End();
    // Alpha is 0 up to the end and reaches 1 a quarter of a second later.
    const auto fadeIn = [&](std::string_view path) {
        return Curve(path, "CanvasGroup", "Alpha", fmt::format("[0,0,0,0],[{},0,0,0],[{},1,0,0]", end, end + 0.25));
    };
    // Takes Touch and Corner away 0.02 after the end. From then on taps reach the buttons, and the
    // back key belongs to them.
    const std::string gone = fmt::format("[0,1,0,0],[{},1,0,0],[{},0,0,0]", end, end + 0.02);
    std::string markers = PhaseMarker(arrival) + fmt::format(R"({{"type":"PauseMarker","time":{}}},)", arrival);
    for (int i = 0; i < boxes.Count; ++i) {
        // Box 2, the third, is focused at 0.9 + 0.05 + 0.84 = 1.79 and opens at 1.99. Its label is
        // at 1.98, so a jump there passes over the focusing but still meets the Open signal.
        const double start = arrival + 0.05 + i * betweenBoxes, open = start + focus;
        // Whoever cannot wait has it open at once, and no tap leads back.
        markers += CellMarker(start, "Focused", i) + LabelMarker(open - 0.01, fmt::format("Box{}", i)) +
                   CellMarker(open, "Open", i);
    }
    // Unlike the box labels, End comes after its signal. It is still ahead of the fade, so whoever
    // skips sees the buttons come up.
    markers += PhaseMarker(end) + LabelMarker(end + 0.01, "End");
    // The fade is done at 0.25 after the end, so 0.4 leaves some room. Five boxes make 3.5
    // seconds, one makes 1.82.
    AddTimeline(art, fmt::format("BlockBoxes_{}", boxes.Name), "Screen", end + 0.4,
                fadeIn("Content/Buttons") + fadeIn("Content/Purse") + Curve("Touch", "", "Active", gone) +
                    Curve("Corner", "", "Active", gone),
                markers, FullBoxTrack() + SoundTrack("Arrival sound", 0.02) + SoundTrack("S box sound", 0.4));
}

const RegisterScreens blockBoxes([](ScreenFolder& screens) {
    // The letters must be the four that Cell names in its controllers. Length and light both fall
    // from S to C.
    for (const Opening& opening : {Opening{'S', 1.3, 1}, {'A', 0.95, 0.8}, {'B', 0.7, 0.5}, {'C', 0.6, 0.35}}) {
        WriteCellMoves(screens.Art, opening);
    }
    // The plate has its full size at 0.28 and stands still for the rest of Appear.
    AddMoves(
        screens.Art, "BlockBonusMoves",
        {{"Appear", 0.7, ScaleCurves("", "RectTransform", "xy", "[0,0,0,0],[0.18,1.12,0,0],[0.28,1,0,0]"), "Gone", 0.6},
         {"Gone", 0.25, ScaleCurves("", "RectTransform", "xy", "[0,1,0,0],[0.25,0,-6,0]")}});
    for (const Boxes& boxes : {one, five}) {
        WriteTimeline(screens.Art, boxes);
        screens.Add(fmt::format("UISpecialBlockGachaResultPopup_{}", boxes.Name), ResultPopup(boxes));
    }
});

}

}
