/*
 * Writes a controllable walking figure with its hover board, sounds, movement settings and
 * animator. WalkingClips gathers the clips, and DescribeController turns each into a state of the
 * same name, with the ways out from WaysFrom and the triggers from DescribeTriggers.
 * WriteWalkingFigure registers these assets and then the template, whose JSON comes from
 * DescribeWalkingPuppet. Clips, states, parameters, sounds and child paths are tied together by
 * plain strings, so renaming one means renaming it wherever it is quoted.
 */
#include <fmt/format.h>
#include <fmt/ranges.h>

#include <map>
#include <set>

#include "Content/Art/Figures/FigureClip.h"
#include "Content/Art/Figures/Figures.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

using namespace FigureFields;

namespace {

// The white top starts at 0.1 + 0.22 = 0.32, just where the blue box ends.
void BuildHoverBoard(Model& model) {
    model.SoftBox({0, 0.1f, 0}, {1.3f, 0.22f, 2.6f}, Inks::Blue, 0.1f)
        .Box({0, 0.32f, 0}, {0.9f, 0.04f, 2}, Inks::White);
}

// Both feet of a cycle.
void AddSteps(FigureClip& clip) {
    for (const float share : {0.25f, 0.75f}) clip.Call(share, "PlayOneShotWithCondition", "PipoFootsteps");
}

FigureClip Hovering(const char* name, float leaning) {
    FigureClip clip(name, 1.6f);
    // The board is inactive in what DescribeWalkingPuppet describes, so the hovering clips have to
    // show it. The path must match the child Puppet/Board there.
    clip.Show("/Board")
        .Swing("", height, 0.5f, 0.7f)
        .Hold("", lean, leaning)
        .Swing("/ArmL", spread, -50, -62)
        .Swing("/ArmR", spread, 50, 62);
    return clip;
}

std::vector<FigureClip> WalkingClips() {
    std::vector<FigureClip> clips = FigureClips();
    for (FigureClip& clip : clips) {
        if (clip.Name() == "Walk" || clip.Name() == "Run") AddSteps(clip);
    }
    // The returned reference is into clips and may dangle once another clip is added, so each
    // chain has to be finished within its own statement.
    const auto add = [&](const char* name, float length) -> FigureClip& { return clips.emplace_back(name, length); };
    add("Jump", 0.3f).Arms(-20, -60).Hold("/LegL", lean, -48).Hold("/LegR", lean, 22).Hold("", lean, 6);
    add("Fall", 0.5f)
        .Swing("/ArmL", spread, -105, -125)
        .Swing("/ArmR", spread, 105, 125)
        .Hold("/LegL", lean, -24)
        .Hold("/LegR", lean, 18);
    // Down into the knees and up again.
    add("Land", 0.26f)
        .Swing("", height, 0, -0.32f)
        .Swing("/Body", "LocalScale.y", 1, 0.9f)
        .Swing("/LegL", lean, 0, -30)
        .Swing("/LegR", lean, 0, 30)
        .Swing("/ArmL", spread, -60, -30)
        .Swing("/ArmR", spread, 60, 30)
        .Call(0.05f, "SpawnVfxObject", "PipoVfx_Land");
    add("Stunned", 0.8f).Swing("", spread, -9, 9).Hold("/ArmL", spread, -12).Hold("/ArmR", spread, 12);
    clips.push_back(Hovering("HoverIdle", 0));
    clips.push_back(Hovering("HoverMove", 14));
    clips.push_back(Hovering("HoverAir", -8));
    // The arms swap the same two angles, so that one goes from -150 to -95 while the other goes
    // the opposite way.
    add("LadderMove", 0.8f)
        .Swing("/ArmL", lean, -150, -95)
        .Swing("/ArmR", lean, -95, -150)
        .Legs(-42, 4)
        .Call(0.25f, "PlayOneShot", "PipoLadderStep")
        .Call(0.75f, "PlayOneShot", "PipoLadderStep");
    // It hits when the arm is stretched.
    add("Punch", 0.35f)
        .Swing("/ArmR", lean, -20, -105)
        .Swing("/ArmR", spread, 28, 0)
        .Swing("/Body", lean, 0, 14)
        .Call(0.34f, "HandleMeleeAttackEvent");
    add("Throw", 0.4f).Swing("/ArmR", lean, -190, -60).Swing("/Body", lean, -10, 14).Legs(0, 24);
    add("LadderReach", 0.5f).Swing("", height, 0, 0.3f).Swing("/ArmL", lean, -70, 0).Swing("/ArmR", lean, -70, 0);
    return clips;
}

// The conditions are JSON objects already joined by commas, or an empty text for none.
std::string When(std::string_view to, std::string_view conditions, float duration = 0.12f) {
    return fmt::format(R"({{"to":"{}","duration":{},"conditions":[{}]}})", to, duration, conditions);
}
// An exitTime of 1 holds the change back until the clip has run through. Conditions, if given,
// must be met as well.
std::string AtEnd(std::string_view to, std::string_view conditions = {}) {
    return fmt::format(R"({{"to":"{}","exitTime":1,"duration":0.12,"conditions":[{}]}})", to, conditions);
}

// Keys ahead and aside together give about 1.41, which is below 1.7, so a slanting walk does not
// turn into a run. Both tests are strict: at exactly 1.7 a walk stays a walk and a run stays a
// run.
constexpr std::string_view rests = R"({"parameter":"Speed","test":"Less","value":0.1})",
                           walks = R"({"parameter":"Speed","test":"Greater","value":0.1})",
                           // Keys that lead both ahead and aside count almost half as much again.
    runs = R"({"parameter":"Speed","test":"Greater","value":1.7})",
                           slows = R"({"parameter":"Speed","test":"Less","value":1.7})",
                           stands = R"({"parameter":"Grounded"})",
                           flies = R"({"parameter":"Grounded","test":"IsNotSet"})",
                           isOnWater = R"({"parameter":"OnWater"})";

// Where each state leads to by itself. Poses stay until something else is played.
std::string WaysFrom(const std::string& state) {
    // Where several ways can be open at once, the narrower stands first. Over water, Fall meets
    // Grounded as well as OnWater, so HoverIdle has to come before Land, which asks for Grounded
    // alone. In Run, a speed of 0 is below both 0.1 and 1.7, so Idle has to come before Walk.
    const std::map<std::string, std::vector<std::string>> ways{
        {"Idle", {When("Fall", flies), When("Walk", walks)}},
        {"Walk", {When("Fall", flies), When("Run", runs), When("Idle", rests)}},
        {"Run", {When("Fall", flies), When("Idle", rests), When("Walk", slows)}},
        {"Jump", {AtEnd("Fall")}},
        {"Fall", {When("HoverIdle", fmt::format("{},{}", stands, isOnWater)), When("Land", stands, 0.05f)}},
        {"Land", {When("Walk", walks), AtEnd("Idle")}},
        {"Punch", {AtEnd("HoverIdle", isOnWater), AtEnd("Idle")}},
        {"Throw", {AtEnd("HoverIdle", isOnWater), AtEnd("Idle")}},
        {"HoverIdle", {When("HoverAir", flies), When("HoverMove", walks)}},
        {"HoverMove", {When("HoverAir", flies), When("HoverIdle", rests)}},
        {"HoverAir", {When("HoverIdle", stands)}}};
    const auto found = ways.find(state);
    // A state without an entry, such as LadderMove, gets an empty list of transitions.
    return found == ways.end() ? "" : fmt::format("{}", fmt::join(found->second, ","));
}

std::string DescribeTriggers() {
    // These lead out of whatever state is playing, which is how EndStun ends Stunned, a state with
    // no way of its own. Each trigger must also be declared among the parameters in
    // DescribeController.
    const std::pair<std::string_view, std::string_view> leads[] = {
        {"Jump", "Jump"},         {"BeginStun", "Stunned"},     {"EndStun", "Idle"},    {"MeleeAttack", "Punch"},
        {"RangeAttack", "Throw"}, {"LandToWater", "HoverIdle"}, {"WaterToLand", "Idle"}};
    std::string ways;
    for (const auto& [trigger, state] : leads) {
        ways += When(state, fmt::format(R"({{"parameter":"{}"}})", trigger), 0.08f) + ",";
    }
    ways.pop_back();
    return ways;
}

std::string DescribeController() {
    // The clips named here do not loop. Jump, Land, Punch and Throw have ways that wait for the
    // end of the clip.
    const std::set<std::string_view> once{"Jump", "Land", "LadderReach", "Punch", "Throw"};
    std::string states, contents;
    for (const FigureClip& clip : WalkingClips()) {
        const bool isOnce = once.contains(clip.Name());
        const float speed = clip.Name() == "Walk" ? 1.7f : clip.Name() == "Run" ? 1.4f : 1;
        // The bool prints as true or false, which is valid JSON without quotes.
        states += fmt::format(R"({{"name":"{0}","clip":"{0}","loops":{1},"speed":{2},"transitions":[{3}]}},)",
                              clip.Name(), !isOnce, speed, WaysFrom(clip.Name()));
        contents += clip.Describe() + ",";
    }
    states.pop_back(), contents.pop_back();
    // The machine starts in Fall with Grounded already set, so a figure that begins on the ground
    // goes straight on to Land, and one on water to HoverIdle.
    return fmt::format(
        R"({{"machine":{{"parameters":[{{"name":"Speed"}},{{"name":"Grounded","kind":"Bool","default":1}},
{{"name":"WasGrounded","kind":"Bool"}},{{"name":"OnWater","kind":"Bool"}},{{"name":"Jump","kind":"Trigger"}},
{{"name":"LandToWater","kind":"Trigger"}},{{"name":"WaterToLand","kind":"Trigger"}},{{"name":"MeleeAttack","kind":"Trigger"}},
{{"name":"RangeAttack","kind":"Trigger"}},{{"name":"BeginStun","kind":"Trigger"}},{{"name":"EndStun","kind":"Trigger"}}],
"layers":[{{"name":"Base","defaultState":"Fall","states":[{}],"anyStateTransitions":[{}],
"behaviours":[{{"type":"AnimationLayerBehaviour"}}]}}]}},"clips":[{}]}})",
        states, DescribeTriggers(), contents);
}

void WriteSounds(ArtFolder& art, const std::string& bundle) {
    // The quotes belong to the result, so the formats below insert it without adding their own.
    const auto sound = [](std::string_view name) { return fmt::format(R"("event:/se/char/{}")", name); };
    art.AddSettings({"PipoFootsteps", bundle}, "SfxAnimationConditionEvent",
                    fmt::format(R"({{"EventReferenceList":[{0},{0}]}})", sound("step")));
    art.AddSettings({"PipoLadderStep", bundle}, "SfxAnimationEvent",
                    fmt::format(R"({{"EventReference":{}}})", sound("ladder")));
}

}

// Both texts are put in front of other members, so each must be empty or end in a comma.
std::string DescribeWalkingPuppet(std::string_view moreComponents, std::string_view moreChildren) {
    // The motor's center lies at half its height, 3.8 / 2 = 1.9, which puts its foot at 0.
    // Changing the height means changing the center too.
    return DescribePuppet(
        "PipoWalkMoves",
        fmt::format(
            R"({}"CharacterMotor":{{"Center":[0,1.9,0],"Height":3.8,"Radius":0.75}},
"SfxAnimationEventPlayBehaviour":{{"_isPlayLimited":false}},"PipoCharacterStuckChecker":{{}},
"PipoCharacterController":{{"FollowTargetTransform":"Beside","_settingsWalk":"PipoWalkSettings","_settingsRun":"PipoRunSettings","_sfxBehaviour":".",
"_soundListener":"Ears","_hoverIdleSoundReference":"event:/se/char/hover_idle",
"_hoverDefaultSoundReference":"event:/se/char/hover_default","_hoverFastSoundReference":"event:/se/char/hover_fast",
"_moveFastSoundReference":"event:/se/char/jump"}},
"PipoControlCameraController":{{"_settings":"PipoControlCameraSettings","_cameraTarget":"Eyes","_renderTarget":"Puppet"}},)",
            moreComponents),
        fmt::format(
            R"({}"Ears":{{"position":[0,3,0],"components":{{"SoundListener":{{}}}}}},"Eyes":{{"position":[0,2,0]}},
"Beside":{{"position":[-3.4,0,-1.5]}},
"Puppet/Board":{{"active":false,"position":[0,-0.3,0],"components":{{{}}}}},)",
            moreChildren, DescribeMesh("HoverBoard", "PipoPalette")));
}

void WriteWalkingFigure(ArtFolder& art, Palette& palette, const std::string& bundle) {
    Model board(palette);
    BuildHoverBoard(board);
    art.AddMesh({"HoverBoard", bundle}, board);
    WriteSounds(art, bundle);
    art.AddSettings({"PipoWalkMoves", bundle}, "AnimatorController", DescribeController());
    // This is plain JSON and not a format: an empty object that sets no values.
    art.AddSettings({"PipoWalkSettings", bundle}, "PipoCharacterControlSettings", "{}");
    art.AddSettings({"PipoRunSettings", bundle}, "PipoCharacterControlSettings", R"({"MaxSpeed":13})");
    art.AddSettings({"PipoControlCameraSettings", bundle}, "PipoControlCameraSettings", "{}");
    std::string figure = DescribeWalkingPuppet(R"("MypoUpdateEventReceiver":{"_skeleton":"."},)", {});
    // It wakes once it stands in its place.
    figure.insert(1, R"("active":false,)");
    art.AddTemplate({"PipoControlCharacter", bundle}, figure);
}

}
