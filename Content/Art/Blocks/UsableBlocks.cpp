/*
 * Composes templates for blocks that can be sat on, switched, climbed, ridden or otherwise used.
 * Each function returns the JSON text of one block, made by Usable from the components of its root
 * and, where it has them, its children. Components find children, pivots and assets by name, so
 * those names must agree within a template and with what WriteUsableBlocks adds. That function
 * writes the extra meshes, the material and the curve, and then every text under the block's name
 * with "_used" behind it.
 */
#include <fmt/format.h>

#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Blocks/UsableParts.h"
#include "Content/Art/Tools/Inks.h"

// Some blocks do something for those who walk through the village: each has a template for that besides its plain
// model, with colliders of its own.
namespace Nimb::Content {

using namespace UsableParts;

namespace {

// Of a lift, in metres.
constexpr float liftHeight = 8;

std::string Bench() {
    // The pivots are 0.8 to either side of the middle. Their names have to be those listed in
    // "_pivots".
    constexpr float seat = 0.8f, height = 0.62f;
    return Usable(
        fmt::format(R"({},{},"ChairBlockActionBehaviour":{{"_pipoAnimationName":"Sit","_pivots":["Left","Right"],
"_isRotatable":true}},{})",
                    Shown("bench"), Solid({0, 0.46f, 0}, {3.2f, 0.92f, 1}),
                    UsedByButton(Runs("ChairBlockActionBehaviour", "OnAction"))),
        fmt::format("{},{},{}", Pivot("Left", {-seat, height, 0.1f}), Pivot("Right", {seat, height, 0.1f}),
                    Child("Back", Solid({0, 1.4f, -0.55f}, {3.2f, 1, 0.2f}))));
}

std::string Lamp() {
    // One press runs both calls, so the light and its sound switch together.
    const std::string calls =
        Runs("OnOffBlockActionBehaviour", "SwitchPlay") + "," + Runs("SwitchSoundBlockActionBehaviour", "SwitchPlay");
    return Usable(
        fmt::format(
            R"({},{},"OnOffBlockActionBehaviour":{{"_component":"Glow:ParticleRenderer"}},"SwitchSoundBlockActionBehaviour":{{
"_OnEvent":"event:/se/block/switch_on","_OffEvent":"event:/se/block/switch_off"}},{})",
            Shown("lamp"), Solid({0, 2.6f, 0}, {0.6f, 5.2f, 0.6f}), UsedByButton(calls)),
        R"("Glow":{"position":[0,4.85,0],"components":{"ParticleSystem":{"emissionRate":2,"startLifetime":{"min":1.5,"max":1.5},
"startSpeed":{"min":0,"max":0},"startSize":{"min":5,"max":5},"shapeRadius":0,"startColor":"#FFD27A60","colorOverLifetime":{"colors":[[0,1,1,1]],
"alphas":[[0,0],[0.5,1],[1,0]]}},"ParticleRenderer":{"enabled":false,"materials":["LampGlow"]}}})");
}

std::string Ladder() {
    // Where he climbs, so that his hands reach the rungs, and where he stands behind the wall's edge.
    constexpr float reach = 0.95f, beyond = -1.5f, height = 4;
    // He steps off once it is as high as his chest, early enough for devices that show few frames.
    constexpr float chest = 2.2f;
    // "Start" is in front of the ladder and "Top" behind it, 0.05 above its end. Both are turned
    // by 180 degrees, to face along -z. "Check" is at 4 - 2.2 = 1.8.
    return Usable(fmt::format(R"({},{},"LadderBlockActionBehaviour":{{"_pipoLadderMoveAnimationName":"LadderMove",
"_pipoLadderReachAnimationName":"LadderReach","_startPivot":"Start","StandingPivot":"Top","StandingCheckPoint":"Check"}},{})",
                              Shown("ladder"), Solid({0, height / 2, 0}, {1.2f, height, 0.2f}),
                              UsedByButton(Runs("LadderBlockActionBehaviour", "OnAction"))),
                  fmt::format("{},{},{}", Pivot("Start", {0, 0.3f, reach}, 180),
                              Pivot("Top", {0, height + 0.05f, beyond}, 180), Pivot("Check", {0, height - chest, 0})));
}

std::string Spring() {
    // No button here: a hit from the top runs both calls, the jump and its sound.
    return Usable(fmt::format(
        R"({},{},"SpringBlockActionBehaviour":{{"_settings":"PipoWalkSettings"}},"PlaySoundBlockActionBehaviour":{{
"_event":"event:/se/block/spring"}},"PipoCollisionTriggerBehaviour":{{"_hitDirectionType":"Top",
"_onHitTrigger":{{"calls":[{},{}]}}}})",
        Shown("spring"), Solid({0, 0.72f, 0}, {2.6f, 1.45f, 2.6f}), Runs("SpringBlockActionBehaviour", "OnAction"),
        Runs("PlaySoundBlockActionBehaviour", "Play")));
}

std::string Lift() {
    std::string posts;
    // Whole numbers keep the names short and distinct: "Post-1-1", "Post-11", "Post1-1" and
    // "Post11".
    for (const int x : {-1, 1}) {
        for (const int z : {-1, 1}) {
            // Each post leaves a comma behind it, so another child has to follow, which is the
            // platform.
            posts += Child(fmt::format("Post{}{}", x, z),
                           Solid({static_cast<float>(x) * 1.8f, liftHeight / 2, static_cast<float>(z) * 1.8f},
                                 {0.3f, liftHeight, 0.3f})) +
                     ",";
        }
    }
    // Whoever is squeezed is told to what squeezes him, so the part that moves moves itself.
    const std::string platform = fmt::format(
        R"({},{},"SoundPlay3DBehaviour":{{"_event":"event:/se/block/lift","_playWhenEnable":false}},
"LiftBlockActionBehaviour":{{"_start":[0,0,0],"_end":[0,{},0],"_curve":"LiftMoves","_speed":4,"_pause":2,
"_soundPlay3DBehaviour":"Platform"}})",
        Shown("LiftPlatform"), Solid({0, 0.3f, 0}, {3.3f, 0.4f, 3.3f}), liftHeight);
    // The posts belong to the root and stay, while the platform is a child with a mesh, a collider
    // and a behaviour of its own.
    return Usable(Shown("LiftPosts"), posts + Child("Platform", platform));
}

std::string Sails() {
    // Turns the wings by a behaviour instead of the loop that "sails_moving" uses. The path has to
    // match the children below, where the axle holds the tilt so that the wings turn about their
    // own forward axis.
    return Usable(R"("RotatingBlockActionBehaviour":{"_pivot":"Axle/Wings","_rotatingSpeed":-6,"_axis":"Forward"})",
                  fmt::format(R"("Axle":{{"position":[0,{},0],"rotation":[-90,0,0],"children":{{{}}}}})", sailsDistance,
                              Child("Wings", Shown("SailsWings"))));
}

std::string Train(std::string_view mesh, bool isHead, std::string_view solid, std::string_view children = {}) {
    // Only the head of a train sounds. The text brings its own comma, so leaving it empty keeps
    // the JSON valid.
    const std::string sound = isHead ? R"("SoundPlay3DBehaviour":{"_event":"event:/se/world/train"},)" : std::string();
    // fmt writes a bool as true or false, which JSON takes as it is.
    return Usable(fmt::format(R"({},{},{}"TrainBlockActionBehaviour":{{"_isHead":{},"_trainSpeed":{{
"MaxForwardSpeed":6,"Acceleration":1,"RotationSpeed":0.8,"StopRangeOffset":0}}}})",
                              Shown(mesh), solid, sound, isHead),
                  children);
}

std::string Locomotive() { return Train("locomotive", true, Solid({0, 1.8f, 0}, {2.2f, 3.6f, 3.8f})); }

// One steps onto its floor from the side at +X, and the boards keep him there.
std::string Wagon() {
    // Heights are those of the drawn wagon once it is lowered by 0.45: its floor ends at 1.45 -
    // 0.45 = 1, and its boards go from there to 1.9, with their middle at 1.45.
    constexpr float floor = 1, board = 0.9f, middle = floor + board / 2;
    return Train("wagon", false, Solid({0, floor / 2, 0}, {2.2f, floor, 3.8f}),
                 fmt::format("{},{},{}", Child("Front", Solid({0, middle, 1.75f}, {2.1f, board, 0.15f})),
                             Child("Rear", Solid({0, middle, -1.75f}, {2.1f, board, 0.15f})),
                             Child("Side", Solid({-0.98f, middle, 0}, {0.15f, board, 3.5f}))));
}

void LiftPosts(Model& model) {
    for (const float x : {-1.8f, 1.8f}) {
        // The platform ends at 0.5 when it is down and at 8.5 when it is up, so the posts are half
        // a metre longer than its way.
        for (const float z : {-1.8f, 1.8f}) model.Box({x, 0, z}, {0.3f, liftHeight + 0.5f, 0.3f}, Inks::Slate);
    }
}

void LiftPlatform(Model& model) {
    // The same shapes as in the plain lift of SpecialBlocks.cpp, in a mesh of their own so that
    // they can move without the posts.
    model.SoftBox({0, 0.1f, 0}, {3.3f, 0.4f, 3.3f}, Inks::Gold, 0.12f);
    for (const float side : {-1.0f, 1.0f}) model.Box({side * 1.5f, 0.5f, 0}, {0.16f, 1.1f, 3}, Inks::White);
}

}

void WriteUsableBlocks(ArtFolder& art, Palette& palette, const std::string& bundle) {
    const auto addMesh = [&](const std::string& name, void (*build)(Model&)) {
        // A new model for each mesh, so nothing of the one before gets into it.
        Model model(palette);
        build(model);
        art.AddMesh({name}, model);
    };
    addMesh("LiftPosts", &LiftPosts), addMesh("LiftPlatform", &LiftPlatform);
    art.AddMaterial({"LampGlow"}, "Nimb/ParticleAdditive", R"({"_MainTex":"GlowTexture"})");
    // Goes from 0 to 1 with level ends, so the lift starts and stops gently.
    art.AddSettings({"LiftMoves"}, "AnimationCurveBlockActionSO", R"({"_animationCurve":[[0,0,0,0],[1,1,0,0]]})");
    // The first entry spells out std::pair because the type of the list cannot be deduced from
    // bare braces. The others follow it.
    for (const auto& [name, look] : {std::pair{"bench", Bench()},
                                     {"lamp", Lamp()},
                                     {"ladder", Ladder()},
                                     {"spring", Spring()},
                                     {"lift", Lift()},
                                     {"sails", Sails()},
                                     {"locomotive", Locomotive()},
                                     {"wagon", Wagon()}}) {
        // The fountain has a "_used" template as well, but WriteMovingBlocks writes that one.
        art.AddTemplate({fmt::format("{}_used", name), bundle}, look);
    }
}

}
