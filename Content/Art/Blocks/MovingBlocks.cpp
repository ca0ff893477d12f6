/*
 * Draws the parts of flags and sails and writes templates for blocks that move. WriteMovingBlocks
 * turns the parts into named meshes, adds animation loops, and composes templates as JSON text
 * that refers to meshes, loops and child objects by name. BuildFlag and BuildSails draw the same
 * parts into one plain model, so the still blocks match the moving ones. A name changed in one
 * string has to change wherever it is repeated.
 */
#include <fmt/format.h>

#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Movements.h"

// Some blocks move while their village lives: each has a template for that besides its plain model.
namespace Nimb::Content {

namespace {

void FlagPole(Model& model) {
    model.Cylinder({}, 0.14f, 6, 5, Inks::White).Ball({0, 6.1f, 0}, {0.26f, 0.26f, 0.26f}, Inks::Gold, 0, 0);
}
void FlagCloth(Model& model) {
    // The outline is notched at cloth[2], so it is cut there, along a line from {0.1, 5}, into two
    // convex pieces.
    const std::vector<Vector2> cloth{{0.1f, 4.2f}, {2.2f, 4.35f}, {1.75f, 5.05f}, {2.2f, 5.8f}, {0.1f, 5.8f}};
    model.Extrusion({}, {cloth[0], cloth[1], cloth[2], {0.1f, 5}}, 0.1f, Inks::Blue);
    model.Extrusion({}, {{0.1f, 5}, cloth[2], cloth[3], cloth[4]}, 0.1f, Inks::Blue);
}

// Four wings of wood and cloth around their hub.
void Wings(Model& model) {
    model.Box({0, -0.7f, -0.15f}, {1.4f, 1.4f, 1.7f}, Inks::Trunk);
    for (int wing = 0; wing < 4; ++wing) {
        const Model::Placed turned(model, {}, {0, 0, static_cast<float>(wing) * 90});
        model.Box({0, 0.5f, 0}, {0.5f, 8.5f, 0.4f}, Inks::Trunk);
        for (const float side : {-1.0f, 1.0f}) {
            // A face looks away from this point. The cloth is laid twice, once for each side, and
            // its strips lie 0.05 in front of it because they would share its plane otherwise.
            const Vector3 behind{0, 4, -side};
            model.Face({{0.2f, 2, 0}, {2.7f, 2, 0}, {2.7f, 8.8f, 0}, {0.2f, 8.8f, 0}}, Inks::White, behind);
            for (const float y : {3.6f, 5.4f, 7.2f}) {
                const float z = side * 0.05f;
                model.Face({{0.2f, y, z}, {2.7f, y, z}, {2.7f, y + 0.25f, z}, {0.2f, y + 0.25f, z}}, Inks::Wood,
                           behind);
            }
        }
    }
}

// Small round things that fly up from a place, such as drops.
std::string Spring(std::string_view material, float height, std::string_view particles) {
    // Double braces come out of fmt as single ones, while inserted text stays as it is. The
    // particles follow a comma, so they must hold at least one member. The turn by -90 points the
    // emitter's forward axis up.
    return fmt::format(R"({{"position":[0,{},0],"rotation":[-90,0,0],"components":{{
"ParticleSystem":{{"simulationSpace":"World",{}}},"ParticleRenderer":{{"materials":["{}"]}}}}}})",
                       height, particles, material);
}

}

std::string Shown(std::string_view mesh) { return DescribeMesh(mesh, "NimbPaletteBuildingShared"); }

void BuildFlag(Model& model) { FlagPole(model), FlagCloth(model); }
void BuildSails(Model& model) {
    // Has to match the position and rotation of "Axle" in the sails templates.
    const Model::Placed hung(model, {0, sailsDistance, 0}, {-90, 0, 0});
    Wings(model);
}

void WriteMovingBlocks(ArtFolder& art, Palette& palette, const std::string& bundle) {
    const auto addMesh = [&](const std::string& name, void (*build)(Model&)) {
        Model model(palette);
        build(model);
        art.AddMesh({name}, model);
    };
    addMesh("FlagPole", &FlagPole), addMesh("FlagCloth", &FlagCloth), addMesh("SailsWings", &Wings);
    // The first and the last key hold the same angle, -16, so the loop starts again without a
    // jump.
    AddLoop(art, "FlagWaves", 2.6,
            Curve("Cloth", "Transform", "LocalEulerAngles.y",
                  "[0,-16,0,0],[0.7,14,0,0],[1.3,-4,0,0],[1.9,20,0,0],[2.6,-16,0,0]"));
    // -360 degrees in 14 seconds are -25.714 a second. Both keys have that slope, so the speed is
    // even, also where the loop starts again.
    AddLoop(art, "SailsTurn", 14,
            Curve("Axle/Wings", "Transform", "LocalEulerAngles.z", "[0,0,-25.714,-25.714],[14,-360,-25.714,-25.714]"));

    art.AddTemplate(
        {"flag_moving", bundle},
        fmt::format(
            R"({{"components":{{"Animator":{{"Controller":"FlagWaves"}},{}}},"children":{{"Cloth":{{"components":{{{}}}}}}}}})",
            Shown("FlagPole"), Shown("FlagCloth")));
    // The axle holds the tilt, which leaves the loop to turn the wings about their own z alone.
    art.AddTemplate({"sails_moving", bundle}, fmt::format(R"({{"components":{{"Animator":{{"Controller":"SailsTurn"}}}},
"children":{{"Axle":{{"position":[0,{},0],"rotation":[-90,0,0],"children":{{"Wings":{{"components":{{{}}}}}}}}}}}}})",
                                                          sailsDistance, Shown("SailsWings")));
    // The smoke starts at 3.6, just inside the chimney's pot, which ends at 3.2 + 0.5 = 3.7.
    art.AddTemplate({"chimney_moving", bundle},
                    fmt::format(R"({{"components":{{{}}},"children":{{"Smoke":{}}}}})", Shown("chimney"),
                                Spring("Puffs", 3.6f, R"("emissionRate":0.9,"startLifetime":{"min":4,"max":5.5},
"startSpeed":{"min":1.2,"max":1.8},"startSize":{"min":2.2,"max":3},"shapeRadius":0.2,"shapeAngle":9,"startColor":"#F4F4F8A0",
"sizeOverLifetime":[[0,0.3,1.4,1.4],[1,1,0.2,0.2]],"colorOverLifetime":{"colors":[[0,1,1,1]],"alphas":[[0,0],[0.15,1],[1,0]]})")));
    const std::string drops = Spring("Puffs", 3, R"("emissionRate":34,"startLifetime":{"min":0.9,"max":1.1},
"startSpeed":{"min":3.6,"max":4.6},"startSize":{"min":0.2,"max":0.4},"shapeRadius":0.1,"shapeAngle":17,"gravity":1,
"startColor":"#E4F8FFE0")");
    // The extra components come right after those of the mesh, so they are either empty or begin
    // with a comma.
    const auto fountain = [&](std::string_view more) {
        return fmt::format(R"({{"components":{{{}{}}},"children":{{"Drops":{}}}}})", Shown("fountain"), more, drops);
    };
    art.AddTemplate({"fountain_moving", bundle}, fountain(""));
    // Walkers hear it from where it stands.
    art.AddTemplate({"fountain_used", bundle}, fountain(R"(,"BoxCollider":{"Center":[0,0.5,0],"Size":[3.6,1,3.6]},
"AmbientSoundPlayBehaviour":{"_event":"event:/se/world/fountain"})"));
}

}
