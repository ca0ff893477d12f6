/*
 * Writes all that the drone taxi needs: the meshes of hull and rotor, a loop that spins the
 * rotors, settings for driving and camera, and the template that joins them by name. One pass over
 * the arms makes both the curves and the children of the rotors, so their paths agree.
 */
#include <fmt/format.h>

#include <array>

#include "Content/Art/Figures/Figures.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Movements.h"

namespace Nimb::Content {

namespace {

// The second number is used along Z and shortened by 0.7 in both hull and template, so the rotors
// stand at 2.3 in X and 1.61 in Z.
constexpr std::array<Vector2, 4> arms{Vector2{-2.3f, -2.3f}, Vector2{-2.3f, 2.3f}, Vector2{2.3f, -2.3f},
                                      Vector2{2.3f, 2.3f}};
// Sets both the height of the rotors in the template and the length of the posts below them.
constexpr float rotorHeight = 1.15f;

// A seat between four arms, below which it stands on two runners.
void BuildHull(Model& model) {
    model.SoftBox({0, 0.1f, 0}, {2.4f, 0.6f, 3}, Inks::Gold, 0.2f)
        .SoftBox({0, 0.6f, -1.2f}, {2, 2.2f, 0.4f}, Inks::Blue, 0.15f)
        .Box({0, 0.62f, 0.1f}, {1.9f, 0.16f, 2.2f}, Inks::Blue)
        .Box({0, 0.3f, 1.5f}, {1.4f, 0.24f, 0.12f}, Inks::Lamp);
    for (const float side : {-1.0f, 1.0f}) model.Box({side, -0.5f, 0}, {0.18f, 0.14f, 3}, Inks::Dark);
    for (const Vector2 arm : arms) {
        // The bar is centred at 0.7 of the way out, 1.61, and reaches from 0.76 to 2.46: from
        // inside the hull to just past the post.
        model.Box({arm.x / 2 + arm.x * 0.2f, 0.3f, arm.y * 0.7f}, {1.7f, 0.18f, 0.28f}, Inks::White)
            .Cylinder({arm.x, 0.2f, arm.y * 0.7f}, 0.26f, rotorHeight - 0.3f, 8, Inks::Dark);
    }
}

void BuildRotor(Model& model) {
    // The origin lies in the middle, as each rotor turns about its own Y axis.
    model.Box({}, {2.6f, 0.07f, 0.24f}, Inks::White).Cylinder({0, -0.05f, 0}, 0.16f, 0.2f, 8, Inks::Red);
}

}

void WriteDroneTaxi(ArtFolder& art, Palette& palette) {
    Model hull(palette), rotor(palette);
    BuildHull(hull);
    BuildRotor(rotor);
    art.AddMesh({"DroneTaxi"}, hull);
    art.AddMesh({"DroneTaxiRotor"}, rotor);
    std::string turns, rotors;
    for (std::size_t i = 0; i < arms.size(); ++i) {
        const std::string name = fmt::format("Drone/Rotor{}", i);
        // A full turn in 0.25 seconds is 1440 degrees a second. With that slope at both ends the
        // speed stays even, also where the loop starts again. The length given to AddLoop must
        // match the last key.
        turns += Curve(name, "Transform", "LocalEulerAngles.y", "[0,0,1440,1440],[0.25,360,1440,1440]");
        // Starts with a comma, since the rotors follow the seat in the list of children.
        rotors += fmt::format(R"(,"{}":{{"position":[{},{},{}],"components":{{{}}}}})", name, arms[i].x, rotorHeight,
                              arms[i].y * 0.7f, DescribeMesh("DroneTaxiRotor", "NimbPaletteShared"));
    }
    AddLoop(art, "DroneTaxiMoves", 0.25, turns);
    art.AddSettings({"DroneTaxiDriveSettings"}, "DroneTaxiDriveSettings",
                    R"({"DroneHeight":16,"MoveSpeed":24,"RotationSpeed":3})");
    art.AddSettings({"DroneTaxiCameraSettings"}, "PipoControlCameraSettings",
                    R"({"DefaultDistance":34,"DefaultTilt":32,"FOV":37,"MinDistance":20,"MaxDistance":60})");
    // The components on the root find each other by "." and act on the child Drone, which is moved
    // along the path and followed by the camera. Seat and rotors lie below Drone and so move with
    // it.
    art.AddTemplate({"LongTake_DroneTaxi"},
                    fmt::format(R"({{"components":{{"Animator":{{"Controller":"DroneTaxiMoves"}},
"DroneTaxiDriveLongTake":{{"CameraController":".","DroneTaxiSeatRoot":"Drone/Seat","FollowRotationCameraController":".",
"PathMoveBehaviour":"."}},"PathMoveBehaviour":{{"_moveTarget":"Drone","_curveType":"CatmullRom"}},
"FollowRotationCameraController":{{"_target":"Drone"}},
"PipoControlCameraController":{{"_settings":"DroneTaxiCameraSettings","_cameraTarget":"Drone","_renderTarget":"Drone",
"_autoCreateCamera":false}}}},"children":{{"Drone":{{"components":{{{}}}}},"Drone/Seat":{{"position":[0,0.75,-0.3]}}{}}}}})",
                                DescribeMesh("DroneTaxi", "NimbPaletteShared"), rotors));
}

}
