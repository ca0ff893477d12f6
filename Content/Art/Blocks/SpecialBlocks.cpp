/*
 * Draws railway tracks, the vehicles on them and a lift, and joins the block lists of all groups
 * into one. Bed, Sleeper and Wheels are shared parts. They place themselves with Model::Placed,
 * which holds until the end of its scope and adds to one that is already open, so a vehicle first
 * lowers itself and then draws its wheels and body.
 */
#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

// Trains stand on tracks as blocks do on others, so the rails reach the top of a metre.
constexpr float bedHeight = 0.5f;

void Bed(Model& model, Vector3 place, float yaw, float length) {
    // Turns the box about its own middle, so its length follows the direction given by yaw.
    const Model::Placed turned(model, place, {0, yaw, 0});
    model.Box({}, {3.2f, bedHeight, length}, Inks::Stone);
}

void Sleeper(Model& model, Vector3 place, float yaw) {
    const Model::Placed turned(model, place + Vector3::Up * bedHeight, {0, yaw, 0});
    model.Box({}, {2.6f, 0.22f, 0.55f}, Inks::Trunk);
}

// From the middle of one side to that of the opposite one.
void StraightTrack(Model& model) {
    Bed(model, {}, 0, 4);
    // The outer sleepers are 0.5 from the edges, so their distance of 1 goes on into the next
    // track.
    for (const float z : {-1.5f, -0.5f, 0.5f, 1.5f}) Sleeper(model, {0, 0, z}, 0);
    // Rails end at 0.5 + 0.22 + 0.25 = 0.97, just below a metre.
    for (const float x : {-0.8f, 0.8f}) model.Box({x, bedHeight + 0.22f, 0}, {0.2f, 0.25f, 4}, Inks::Slate);
}

// From the middle of the side at -Z to that of the side at +X.
void CurvedTrack(Model& model) {
    // The curve turns around this corner of the block. With a radius of 2, 0 degrees gives {0, 0,
    // -2} and 90 degrees gives {2, 0, 0}, the middles of the two sides. The same angle serves as
    // yaw, so pieces lie along the curve.
    const Vector3 center{2, 0, -2};
    const auto at = [&](float radius, float degrees) {
        return center + Quaternion::Euler(0, degrees, 0) * Vector3{-radius, 0, 0};
    };
    for (const float degrees : {15.0f, 45.0f, 75.0f}) {
        // Each bed covers 30 degrees. At its outer edge, 3.6 from the corner, that is an arc of
        // about 1.88, hence the length of 1.9.
        Bed(model, at(2, degrees), degrees, 1.9f);
        Sleeper(model, at(2, degrees), degrees);
    }
    // These are 2 - 0.8 and 2 + 0.8, so the rails meet those of a straight track.
    for (const float radius : {1.2f, 2.8f}) {
        for (int part = 0; part < 5; ++part) {
            const float degrees = static_cast<float>(part) * 18 + 9;
            const Model::Placed turned(model, at(radius, degrees) + Vector3{0, bedHeight + 0.22f, 0}, {0, degrees, 0});
            // An arc of 18 degrees is 0.314 of the radius long. The little more closes the joints.
            model.Box({}, {0.2f, 0.25f, radius * 0.33f}, Inks::Slate);
        }
    }
}

// Of the lower end of the wheels in the drawings below.
constexpr float wheelHeight = 0.45f;

void Wheels(Model& model) {
    for (const float z : {-1.1f, 1.1f}) {
        for (const float x : {-0.85f, 0.85f}) {
            // The turn lays the cylinder along -x, so starting it 0.1 further right centres its
            // width of 0.2 on x. Its lower end is at 0.95 - 0.5 = 0.45, which is wheelHeight.
            const Model::Placed turned(model, {x + 0.1f, 0.95f, z}, {0, 0, 90});
            model.Cylinder({}, 0.5f, 0.2f, 8, Inks::Dark);
        }
    }
}

void Locomotive(Model& model) {
    const Model::Placed lowered(model, {0, -wheelHeight, 0}, {});
    Wheels(model);
    model.SoftBox({0, 1, 0}, {2.1f, 0.5f, 3.8f}, Inks::Slate, 0.12f);
    {
        // The scope ends this turn before the cab is drawn.
        const Model::Placed turned(model, {0, 2.2f, -0.4f}, {90, 0, 0});
        model.Cylinder({}, 0.8f, 2.2f, 8, Inks::Red);
    }
    model.SoftBox({0, 1.5f, -1.2f}, {2, 2, 1.4f}, Inks::Red, 0.2f);
    // Wider than the cab by 0.03 on each side, so the panes show through its walls.
    model.Box({0, 2.3f, -1.2f}, {2.06f, 0.7f, 0.8f}, Inks::Window)
        .SoftBox({0, 3.5f, -1.2f}, {2.4f, 0.3f, 1.8f}, Inks::White, 0.1f);
    model.Cone({0, 2.9f, 1}, 0.25f, 0.45f, 0.9f, 6, Inks::Dark)
        .Ball({0, 2.2f, 1.95f}, {0.3f, 0.3f, 0.2f}, Inks::Lamp, 0, 0);
}

// Open at the side at +X, where people get on.
void Wagon(Model& model) {
    const Model::Placed lowered(model, {0, -wheelHeight, 0}, {});
    Wheels(model);
    model.SoftBox({0, 1, 0}, {2.1f, 0.45f, 3.7f}, Inks::Slate, 0.12f);
    model.Box({-0.98f, 1.45f, 0}, {0.15f, 0.9f, 3.5f}, Inks::Blue);
    for (const float z : {-1.75f, 1.75f}) {
        model.Box({0, 1.45f, z}, {2.1f, 0.9f, 0.15f}, Inks::Blue);
        // Posts reach 1.45 + 2.25 = 3.7, where the roof begins.
        for (const float x : {-0.95f, 0.95f}) model.Box({x, 1.45f, z * 0.95f}, {0.14f, 2.25f, 0.14f}, Inks::White);
    }
    model.SoftBox({0, 3.7f, 0}, {2.4f, 0.25f, 3.8f}, Inks::White, 0.1f);
}

void Lift(Model& model) {
    for (const float x : {-1.8f, 1.8f}) {
        for (const float z : {-1.8f, 1.8f}) model.Box({x, 0, z}, {0.3f, 4, 0.3f}, Inks::Slate);
    }
    model.SoftBox({0, 0.1f, 0}, {3.3f, 0.4f, 3.3f}, Inks::Gold, 0.12f);
    for (const float side : {-1.0f, 1.0f}) model.Box({side * 1.5f, 0.5f, 0}, {0.16f, 1.1f, 3}, Inks::White);
    model.Box({0, 3.7f, 0}, {3.9f, 0.3f, 3.9f}, Inks::Slate);
}

}

std::vector<BlockShape> SpecialBlocks() {
    // UsableBlocks.cpp refers to "locomotive" and "wagon" by these names.
    return {{"track_straight", &StraightTrack},
            {"track_curve", &CurvedTrack},
            {"locomotive", &Locomotive},
            {"wagon", &Wagon},
            {"lift", &Lift}};
}

std::vector<BlockShape> AllBlocks() {
    std::vector<BlockShape> all;
    // The lists are copied in this order, and nothing here removes a name that occurs twice.
    for (const auto& shapes :
         {BasicBlocks(), WallBlocks(), RoofBlocks(), NatureBlocks(), StreetBlocks(), SpecialBlocks(), CourseBlocks()}) {
        all.insert(all.end(), shapes.begin(), shapes.end());
    }
    return all;
}

}
