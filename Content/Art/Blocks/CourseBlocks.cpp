/*
 * Makes the blocks that react to runners, each from two sides: functions that shape meshes, and
 * functions that return the JSON of a template with its colliders, triggers and behaviours.
 * WriteCourseBlocks stores the separate meshes, then the animations, then the templates. Nothing
 * but names ties these together: a template names its meshes and its controller, and an animation
 * finds the child it moves by its path, so a renamed child, state or mesh must be changed in all
 * of them. Blocks with moving parts are shaped whole for CourseBlocks and in pieces for their
 * templates.
 */
#include <fmt/format.h>

#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Blocks/UsableParts.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Movements.h"

// Blocks that hurry, hinder or notice whoever runs over them.
namespace Nimb::Content {

using namespace UsableParts;

namespace {

// Between two stripes of a conveyor, and how fast they run, in metres.
constexpr float stripeDistance = 0.8f, conveyorSpeed = 4;
// The pole, the platform on it and the collider in VanishingPlatform all take their height from
// here, so they stay together.
constexpr float platformHeight = 2;

void BuildJumpPad(Model& model) {
    // The three discs stack up to 0.3, 0.42 and 0.5; the last is also the top of the collider in
    // JumpPad.
    model.Cylinder({}, 1.8f, 0.3f, 10, Inks::Slate).Cylinder({0, 0.3f, 0}, 1.45f, 0.12f, 10, Inks::Orange);
    model.Cylinder({0, 0.42f, 0}, 0.7f, 0.08f, 10, Inks::White);
}

// The arrows point where nobody has to look: whoever runs is pushed ahead.
void BuildDashPlate(Model& model) {
    model.Box({}, {3.8f, 0.2f, 3.8f}, Inks::Slate);
    for (const float z : {-1.1f, 0.1f, 1.3f}) {
        for (const float side : {-1.0f, 1.0f}) {
            // Each arrow is two mirrored bars. Turned by 35 degrees, a bar reaches about 0.7 to
            // either side of its middle at 0.65, so the two just overlap in the centre. The 0.2
            // lifts them onto the plate.
            const Model::Placed turned(model, {side * 0.65f, 0.2f, z}, {0, side * 35, 0});
            model.Box({}, {1.7f, 0.06f, 0.45f}, Inks::Gold);
        }
    }
}

void BuildBelt(Model& model) {
    model.Box({}, {3.6f, 0.25f, 3.9f}, Inks::Dark);
    for (const float side : {-1.0f, 1.0f}) {
        // The rims at both ends cover z from 1.4 to 2 and rise to 0.36, above the stripes at 0.3.
        // That hides the stripes where their movement starts over.
        model.Box({0, 0, side * 1.7f}, {3.9f, 0.36f, 0.6f}, Inks::Slate);
        model.Box({side * 1.8f, 0, 0}, {0.3f, 0.36f, 3.9f}, Inks::Slate);
    }
}
// They come out from below one end, and go below the other.
void BuildStripes(Model& model) {
    for (int stripe = 0; stripe < 4; ++stripe) {
        // The stripes start at -1.6, -0.8, 0 and 0.8, and ConveyorRuns moves them on by one
        // distance. Each then lies where the next one began, and the last has gone from 0.8 to
        // 1.6, below the far rim, so the loop shows no jump.
        const float z = -1.6f + stripeDistance * static_cast<float>(stripe);
        model.Box({0, 0.25f, z}, {3.2f, 0.05f, 0.3f}, Inks::Gold);
    }
}
// The whole block in one mesh. Conveyor uses the two pieces instead, since only the stripes move.
void BuildConveyor(Model& model) { BuildBelt(model), BuildStripes(model); }

void BuildBoxingGlove(Model& model) {
    // The parts overlap so that no gap shows: the pole ends at 1.35, the cuff runs from 1.2 to
    // 1.6, and the fist from 1.3 to 2.9, where the collider in BoxingGlove ends too.
    model.Cylinder({}, 0.7f, 0.25f, 8, Inks::Slate).Cylinder({0, 0.25f, 0}, 0.25f, 1.1f, 6, Inks::Dark);
    model.Box({0, 1.2f, 0}, {1, 0.4f, 1}, Inks::White);
    model.Ball({0, 2.1f, 0}, {0.85f, 0.8f, 0.85f}, Inks::Red, 1, 0)
        .Ball({0.75f, 1.9f, 0}, {0.3f, 0.4f, 0.35f}, Inks::Red);
}

void BuildPlatformPole(Model& model) {
    model.Cylinder({}, 0.9f, 0.2f, 8, Inks::Slate).Cylinder({0, 0.2f, 0}, 0.2f, platformHeight - 0.2f, 6, Inks::White);
}
// The height is part of the mesh itself, so the child that shows it stays at the origin and
// PlatformMoves can shake it around x = 0.
void BuildPlatform(Model& model) {
    model.SoftBox({0, platformHeight, 0}, {3.6f, 0.4f, 3.6f}, Inks::Rose, 0.12f);
    model.Box({0, platformHeight + 0.4f, 0}, {1.6f, 0.04f, 1.6f}, Inks::White);
}
void BuildVanishingPlatform(Model& model) { BuildPlatformPole(model), BuildPlatform(model); }

void BuildIce(Model& model) {
    // The thickness of 0.2 comes back as the height given to Ground in WriteCourseBlocks; change
    // both together, or runners sink in or float.
    model.Box({}, {3.9f, 0.2f, 3.9f}, Inks::Sky);
    for (const float x : {-0.9f, 0.4f}) {
        const Model::Placed turned(model, {x, 0.2f, x / 2}, {0, 35, 0});
        model.Box({}, {0.18f, 0.02f, 1.7f}, Inks::White);
    }
}

void BuildMud(Model& model) {
    // As with the ice, the 0.16 must match the height given to Ground. The darker spots start at
    // that height to lie on top.
    model.Cone({}, 1.95f, 1.8f, 0.16f, 9, Inks::Door);
    for (const float x : {-0.8f, 0.7f}) model.Cylinder({x, 0.16f, -x}, 0.35f, 0.03f, 7, Inks::Trunk);
}

void BuildPlateFrame(Model& model) { model.Box({}, {2.8f, 0.16f, 2.8f}, Inks::Slate); }
// It reaches from 0.16 to 0.42. When Sink lowers it by 0.18 its top is at 0.24, still 0.08 above
// the frame.
void BuildPlateTop(Model& model) { model.SoftBox({0, 0.16f, 0}, {2.3f, 0.26f, 2.3f}, Inks::Green, 0.08f); }
void BuildSteppingPlate(Model& model) { BuildPlateFrame(model), BuildPlateTop(model); }

void BuildGate(Model& model) {
    for (const float x : {-1.7f, 1.7f}) {
        model.Box({x, 0, 0}, {0.5f, 0.3f, 0.9f}, Inks::Slate).Box({x, 0.3f, 0}, {0.35f, 3.7f, 0.35f}, Inks::Blue);
    }
    model.SoftBox({0, 3.7f, 0}, {3.8f, 0.6f, 0.5f}, Inks::White, 0.12f);
}
// Within its frame, while somebody is there.
void BuildGateLight(Model& model) {
    // The strips end at 1.52, just inside the posts, which begin at 1.525, so their faces do not
    // fall together and flicker. The strip below stops at 3.7, right under the beam.
    for (const float x : {-1.45f, 1.45f}) model.Box({x, 0.1f, 0}, {0.14f, 3.6f, 0.45f}, Inks::Lamp);
    model.Box({0, 3.56f, 0}, {3, 0.14f, 0.45f}, Inks::Lamp);
}

void BuildHen(Model& model) {
    // The legs end at 0.4, inside the body, which begins at 0.3.
    for (const float x : {-0.16f, 0.16f}) model.Box({x, 0, 0}, {0.07f, 0.4f, 0.07f}, Inks::Orange);
    model.Ball({0, 0.66f, 0}, {0.4f, 0.36f, 0.52f}, Inks::White, 1, 0)
        .Ball({0, 1.05f, 0.4f}, {0.2f, 0.24f, 0.2f}, Inks::White);
    model.Box({0, 1.24f, 0.38f}, {0.07f, 0.16f, 0.26f}, Inks::Red)
        .Box({0, 1, 0.62f}, {0.1f, 0.09f, 0.16f}, Inks::Orange);
    model.Box({0, 0.75f, -0.5f}, {0.2f, 0.4f, 0.16f}, Inks::Cream);
}

// The hand runs from z = 0.05 to -0.85, so it turns about a point near its end. -Z becomes up once
// Clocks has tipped the clock by 90 degrees.
void BuildHourHand(Model& model) { model.Box({0, 0, -0.4f}, {0.24f, 0.02f, 0.9f}, Inks::Dark); }
// It starts at 0.03, above the hour hand, which ends at 0.02, so the two can pass each other.
void BuildMinuteHand(Model& model) { model.Box({0, 0.03f, -0.58f}, {0.16f, 0.02f, 1.25f}, Inks::Dark); }

std::string JumpPad() {
    // With this speed whoever runs lands 20 metres away, as JumpBlockActionBehaviour::CalculateJumpSpeed has it.
    constexpr float speed = 33.8f;
    // As fmt fills this text, braces of the JSON are doubled and single ones are places for
    // arguments. Both calls hang on one trigger, so the jump and its sound come from the same hit.
    return Usable(fmt::format(R"({},{},"JumpBlockActionBehaviour":{{"_settings":"PipoWalkSettings","_jumpSpeed":{}}},
"PlaySoundBlockActionBehaviour":{{"_event":"event:/se/block/spring"}},"PipoCollisionTriggerBehaviour":{{
"_hitDirectionType":"Top","_onHitTrigger":{{"calls":[{},{}]}}}})",
                              Shown("jump_pad"), Solid({0, 0.25f, 0}, {3.2f, 0.5f, 3.2f}), speed,
                              Runs("JumpBlockActionBehaviour", "OnAction"),
                              Runs("PlaySoundBlockActionBehaviour", "Play")));
}

std::string DashPlate() {
    // DashTrail is the template that WriteCourseBlocks adds for this block. The empty second
    // argument means that stepping off runs nothing.
    return Usable(fmt::format(R"({},{},"DashBlockActionBehaviour":{{"_pipoEffect":"DashTrail"}},{})",
                              Shown("dash_plate"), Solid({0, 0.1f, 0}, {3.8f, 0.2f, 3.8f}),
                              SteppedOn(Runs("DashBlockActionBehaviour", "OnAction"), "")));
}

std::string Conveyor() {
    // Runners are pushed along +Z with conveyorSpeed, the same way and speed as the stripes move,
    // so what they see fits what they feel. The collider ends at 0.3, level with the top of the
    // stripes.
    return Usable(fmt::format(R"({},{},"Animator":{{"Controller":"ConveyorRuns"}},"ConveyorBlockActionBehaviour":{{
"_moveVector":[0,0,1],"_velocity":{}}},{})",
                              Shown("ConveyorBelt"), Solid({0, 0.15f, 0}, {3.9f, 0.3f, 3.9f}), conveyorSpeed,
                              SteppedOn(Runs("ConveyorBlockActionBehaviour", "OnEnter"),
                                        Runs("ConveyorBlockActionBehaviour", "OnExit"))),
                  Child("Stripes", Shown("ConveyorStripes")));
}

std::string BoxingGlove() {
    return Usable(fmt::format(R"({},{},"PunchPipoBlockActionBehaviour":{{"_punchAwayFrom":"YAxis"}},
"PipoCollisionTriggerBehaviour":{{"_onHitTriggerDetail":{{"calls":[{}]}}}})",
                              Shown("boxing_glove"), Solid({0, 1.45f, 0}, {1.7f, 2.9f, 1.7f}),
                              Runs("PunchPipoBlockActionBehaviour", "OnAction")));
}

// It trembles before it goes.
std::string VanishingPlatform() {
    // Stepping on starts two things at once: the hiding, and a timer that plays Tremble when it
    // starts and Rest when it ends. Stepping off is reported to the hiding alone.
    const std::string platform = fmt::format(
        "{},{}", Solid({0, platformHeight + 0.2f, 0}, {3.6f, 0.4f, 3.6f}),
        SteppedOn(Runs("HideBlockActionBehaviour", "OnEnter") + "," + Runs("ActionTimerTriggerBehaviour", "OnAction"),
                  Runs("HideBlockActionBehaviour", "OnExit")));
    return Usable(
        fmt::format(R"({},"Animator":{{"Controller":"PlatformMoves"}},"HideBlockActionBehaviour":{{"_target":"Platform",
"_hideStartTimeSec":1,"_showTimeSec":3}},"SwitchAnimationBlockActionBehaviour":{{"_animator":".","_switchOnTrigger":"Tremble",
"_switchOffTrigger":"Rest"}},"ActionTimerTriggerBehaviour":{{"_oneActionAtOneTime":true,"_onStartTrigger":{{"calls":[{}]}},
"_onEndTrigger":{{"calls":[{}]}}}})",
                    Shown("PlatformPole"), Runs("SwitchAnimationBlockActionBehaviour", "SwitchOnPlay"),
                    Runs("SwitchAnimationBlockActionBehaviour", "SwitchOffPlay")),
        fmt::format(R"("Platform":{{"components":{{{}}},"children":{{{}}}}})", platform,
                    Child("Look", Shown("PlatformTop"))));
}

// For flat blocks that change how one runs while on them. The component must have both OnEnter and
// OnExit, and fields is JSON without its outer braces. Half the height as centre sets the collider
// on the ground: a height of 0.2 gives 0 to 0.2.
std::string Ground(std::string_view mesh, float height, std::string_view component, std::string_view fields) {
    return Usable(fmt::format(R"({},{},"{}":{{{}}},{})", Shown(mesh), Solid({0, height / 2, 0}, {3.8f, height, 3.8f}),
                              component, fields, SteppedOn(Runs(component, "OnEnter"), Runs(component, "OnExit"))));
}

std::string SteppingPlate() {
    return Usable(
        fmt::format(R"({},{},"Animator":{{"Controller":"SteppingPlateMoves"}},"SwitchAnimationBlockActionBehaviour":{{
"_animator":".","_switchOnTrigger":"Sink","_switchOffTrigger":"Rise"}},"PlaySoundBlockActionBehaviour":{{
"_event":"event:/se/block/switch_on"}},{})",
                    Shown("PlateFrame"), Solid({0, 0.15f, 0}, {2.8f, 0.3f, 2.8f}),
                    SteppedOn(Runs("SwitchAnimationBlockActionBehaviour", "SwitchOnPlay") + "," +
                                  Runs("PlaySoundBlockActionBehaviour", "Play"),
                              Runs("SwitchAnimationBlockActionBehaviour", "SwitchOffPlay"))),
        Child("Top", Shown("PlateTop")));
}

std::string Gate() {
    // One call serves for entering and leaving, as it switches the light to its other state. That
    // works only because the light starts disabled below; if it started lit, it would be dark
    // while somebody is there.
    const std::string light = Runs("OnOffBlockActionBehaviour", "SwitchPlay");
    std::string posts;
    for (const float x : {-1.7f, 1.7f}) {
        // Each post has its own collider, which leaves 2.9 metres between them to run through,
        // just the width of the volume. The names must differ as they are keys of one object, and
        // the comma is right even after the last, since Light follows.
        posts += Child(x < 0 ? "Left" : "Right", Solid({x, 2, 0}, {0.5f, 4, 0.6f})) + ",";
    }
    return Usable(fmt::format(R"({},{},"OnOffBlockActionBehaviour":{{"_component":"Light:MeshRenderer"}},
"PipoAreaTriggerBehaviour":{{"_onEnterTrigger":{{"calls":[{}]}},"_onExitTrigger":{{"calls":[{}]}}}})",
                              Shown("gate"), Volume({0, 1.8f, 0}, {2.9f, 3.6f, 1.2f}), light, light),
                  posts + R"("Light":{"components":{"MeshFilter":{"mesh":"GateLight"},"MeshRenderer":{"enabled":false,
"materials":["NimbPaletteBuildingShared"]}}})");
}

std::string Hen() {
    return Usable(
        fmt::format(R"({},"Animator":{{"Controller":"HenMoves"}},"AnimalBlockActionBehaviour":{{"_animator":".",
"_randomTriggerParameters":["Peck","Look"],"_actionTriggerParameter":"Flutter"}},"PipoAreaTriggerBehaviour":{{
"_onEnterTrigger":{{"calls":[{}]}}}})",
                    Volume({0, 1, 0}, {4, 2, 4}), Runs("AnimalBlockActionBehaviour", "OnAction")),
        Child("Body", Shown("hen")));
}

// The hands turn about their own vertical axes, so each clock lies on its back.
std::string Clocks() {
    std::string sides;
    for (int side = 0; side < 4; ++side) {
        // The behaviour finds its hands by their path from the root of the block: for side 1,
        // turned by 90 degrees, the hour hand is Side1/Clock/Hour.
        const std::string path = fmt::format("Side{}/Clock", side);
        sides += fmt::format(
            R"({}"Side{}":{{"position":[0,2,0],"rotation":[0,{},0],"children":{{"Clock":{{"position":[0,0,{}],
"rotation":[90,0,0],"components":{{"AnalogClockBlockActionBehaviour":{{"_hourHand":"{}/Hour","_minuteHand":"{}/Minute"}}}},
"children":{{{},{}}}}}}}}})",
            side > 0 ? "," : "", side, side * 90, clockDistance, path, path, Child("Hour", Shown("ClockHourHand")),
            Child("Minute", Shown("ClockMinuteHand")));
    }
    return Usable(fmt::format("{},{}", Shown("ClockWithoutHands"), Solid({0, 2, 0}, {4, 4, 4})), sides);
}

void AddMeshes(ArtFolder& art, Palette& palette) {
    // These names are what the templates ask for. The first pair is spelled out so that the type
    // of the list can be deduced from it.
    for (const auto& [name, build] : {std::pair{"ConveyorBelt", &BuildBelt},
                                      {"ConveyorStripes", &BuildStripes},
                                      {"PlatformPole", &BuildPlatformPole},
                                      {"PlatformTop", &BuildPlatform},
                                      {"PlateFrame", &BuildPlateFrame},
                                      {"PlateTop", &BuildPlateTop},
                                      {"GateLight", &BuildGateLight},
                                      {"ClockWithoutHands", &BuildClockWithoutHands},
                                      {"ClockHourHand", &BuildHourHand},
                                      {"ClockMinuteHand", &BuildMinuteHand}}) {
        // The build functions add to what a model already holds, so each mesh needs a fresh one.
        Model model(palette);
        build(model);
        art.AddMesh({name}, model);
    }
}

void AddCourseMoves(ArtFolder& art) {
    const auto height = [](std::string_view path, std::string_view keys) {
        return Move(path, "LocalPosition.y", keys);
    };
    // A key holds a time, a value and the slopes before and after it. Here they are [0,0,4,4] and
    // [0.2,0.8,4,4]: with the slope equal to the speed, the stripes move evenly instead of easing
    // in and out at each turn of the loop.
    AddLoop(art, "ConveyorRuns", stripeDistance / conveyorSpeed,
            Move("Stripes", "LocalPosition.z",
                 fmt::format("[0,0,{1},{1}],[{2},{0},{1},{1}]", stripeDistance, conveyorSpeed,
                             stripeDistance / conveyorSpeed)));
    // The last name in a state is the one that follows it. Tremble follows itself, so it goes on
    // until Rest is triggered, which puts the platform back at 0.
    AddMoves(art, "PlatformMoves",
             {{"Rest", 1, Move("Platform/Look", "LocalPosition.x", "[0,0,0,0]")},
              {"Tremble", 0.2,
               Move("Platform/Look", "LocalPosition.x", "[0,0,0,0],[0.05,0.07,0,0],[0.15,-0.07,0,0],[0.2,0,0,0]"),
               "Tremble"}});
    // Sink names no successor, so the plate stays down as long as somebody stands on it. Rise
    // begins at -0.18, where Sink ended, and leads back to Idle.
    AddMoves(art, "SteppingPlateMoves",
             {{"Idle", 1, height("Top", "[0,0,0,0]")},
              {"Sink", 0.12, height("Top", "[0,0,0,0],[0.12,-0.18,0,0]")},
              {"Rise", 0.25, height("Top", "[0,-0.18,0,0],[0.25,0,0,0]"), "Idle"}});
    // Every movement starts and ends at 0, so it joins Idle without a jerk. Flutter moves height
    // and tilt with keys at the same times, so that each hop goes with a lean to one side.
    AddMoves(
        art, "HenMoves",
        {{"Idle", 1, height("Body", "[0,0,0,0]")},
         {"Peck", 1.2,
          Move("Body", "LocalEulerAngles.x", "[0,0,0,0],[0.3,38,0,0],[0.5,20,0,0],[0.7,38,0,0],[1.2,0,0,0]"), "Idle"},
         {"Look", 1.6,
          Move("Body", "LocalEulerAngles.y", "[0,0,0,0],[0.3,40,0,0],[0.8,40,0,0],[1.1,-30,0,0],[1.6,0,0,0]"), "Idle"},
         {"Flutter", 1,
          height("Body", "[0,0,0,0],[0.2,1.1,0,0],[0.4,0.7,0,0],[0.6,1.2,0,0],[1,0,0,0]") +
              Move("Body", "LocalEulerAngles.z", "[0,0,0,0],[0.2,14,0,0],[0.4,-14,0,0],[0.6,14,0,0],[1,0,0,0]"),
          "Idle"}});
}

}

std::vector<BlockShape> CourseBlocks() {
    // Blocks without separate pieces, such as jump_pad and hen, are asked for by these same names
    // in their templates.
    return {{"jump_pad", &BuildJumpPad},
            {"dash_plate", &BuildDashPlate},
            {"conveyor", &BuildConveyor},
            {"boxing_glove", &BuildBoxingGlove},
            {"vanishing_platform", &BuildVanishingPlatform},
            {"ice", &BuildIce},
            {"mud", &BuildMud},
            {"stepping_plate", &BuildSteppingPlate},
            {"gate", &BuildGate},
            {"hen", &BuildHen}};
}

void WriteCourseBlocks(ArtFolder& art, Palette& palette, const std::string& bundle) {
    AddMeshes(art, palette);
    AddCourseMoves(art);
    // The delay outlasts the puffs: they are sent out for 0.5 seconds and live up to 0.8, which
    // makes 1.3 of the 1.5 seconds.
    art.AddTemplate({"DashTrail", bundle},
                    R"({"components":{"SelfDestroy":{"_destroyDelay":1.5},"ParticleSystem":{"duration":0.5,
"isLooping":false,"simulationSpace":"World","emissionRate":40,"startLifetime":{"min":0.4,"max":0.8},"startSpeed":{"min":0.2,"max":0.8},
"startSize":{"min":0.5,"max":1.1},"shapeRadius":0.3,"startColor":"#FFF2C0A0"},"ParticleRenderer":{"materials":["Puffs"]}}})");
    for (const auto& [name, look] : {std::pair{"jump_pad", JumpPad()},
                                     {"dash_plate", DashPlate()},
                                     {"conveyor", Conveyor()},
                                     {"boxing_glove", BoxingGlove()},
                                     {"vanishing_platform", VanishingPlatform()},
                                     {"ice", Ground("ice", 0.2f, "PipoChangeAccelerationBlockActionBehaviour",
                                                    R"("_accelerationMultiplier":0.02)")},
                                     {"mud", Ground("mud", 0.16f, "PipoChangeMaxSpeedBlockActionBehaviour",
                                                    R"("_maxSpeedMultiplier":0.6,"_withAniSpeed":true)")},
                                     {"stepping_plate", SteppingPlate()},
                                     {"gate", Gate()},
                                     {"hen", Hen()},
                                     {"clock_wall", Clocks()}}) {
        // The ending keeps the template's name apart from that of the block: jump_pad gets
        // jump_pad_used.
        art.AddTemplate({fmt::format("{}_used", name), bundle}, look);
    }
}

}
