/*
 * Builds the vehicles of the streets from simple solids, each centred on X and Z, with its wheels
 * on the ground at Y 0 and its front towards +Z. Cars and coaches share wheels, lights and width
 * and differ in length, height and ink, while the tractor places its own wheels. The names in the
 * list at the end are also what the traffic weights are looked up by.
 */
#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

constexpr float carWidth = 2.7f;

void Wheel(Model& model, Vector3 place, float radius) {
    // The turn lays the cylinder's height along +X, so starting 0.3 back centres the 0.6 wide tyre
    // on the place. The hub is 0.64 wide and shows 0.02 on either side.
    const Model::Placed turned(model, place - Vector3{0.3f, 0, 0}, {0, 0, -90});
    model.Cylinder({}, radius, 0.6f, 8, Inks::Dark).Cylinder({0, -0.02f, 0}, radius * 0.5f, 0.64f, 6, Inks::Paving);
}

void Axles(Model& model, float length) {
    // Height equals radius, so the wheels touch the ground. A length of 5.4 puts the axles at Z
    // -1.55 and 1.55.
    for (const float x : {-1.15f, 1.15f}) {
        for (const float z : {-length / 2 + 1.15f, length / 2 - 1.15f}) Wheel(model, {x, 0.68f, z}, 0.68f);
    }
}

void Lights(Model& model, float length) {
    for (const float x : {-0.85f, 0.85f}) {
        model.Box({x, 0.95f, length / 2}, {0.55f, 0.4f, 0.14f}, Inks::Lamp);
        model.Box({x, 0.95f, -length / 2}, {0.5f, 0.35f, 0.14f}, 0xC0E0483C);
    }
}

void Car(Model& model, Ink ink) {
    constexpr float length = 5.4f;
    Axles(model, length);
    Lights(model, length);
    model.SoftBox({0, 0.55f, 0}, {carWidth, 1.15f, length}, ink, 0.3f);
    // The body ends at 0.55 + 1.15 = 1.7, where the glass begins. The glass ends at 2.65, and the
    // roof starts at 2.6 to leave no gap.
    model.Box({0, 1.7f, -0.35f}, {carWidth - 0.3f, 0.95f, length * 0.56f}, Inks::Window, 0.25f);
    model.SoftBox({0, 2.6f, -0.35f}, {carWidth - 0.7f, 0.35f, length * 0.56f - 0.4f}, Inks::White, 0.12f);
}

// High and long, with a window all around.
void Coach(Model& model, float length, float height, Ink ink) {
    Axles(model, length);
    Lights(model, length);
    model.SoftBox({0, 0.55f, 0}, {carWidth, height, length}, ink, 0.3f);
    model.Box({0, height * 0.55f, 0}, {carWidth + 0.06f, height * 0.3f, length - 0.8f}, Inks::Window);
    // Posts stand 0.02 further out than the glass, or they would vanish in it. A length of 5.4
    // gets two, at -1.1 and 0.4, and 7.6 gets four.
    for (float z = -length / 2 + 1.6f; z < length / 2 - 1; z += 1.5f) {
        model.Box({0, height * 0.55f, z}, {carWidth + 0.1f, height * 0.3f, 0.2f}, Inks::White);
    }
    model.Box({0, height * 0.55f, length / 2 - 0.2f}, {carWidth - 0.5f, height * 0.32f, 0.5f}, Inks::Window);
}

void IceCreamTruck(Model& model) {
    Coach(model, 5.8f, 2.6f, Inks::Rose);
    // The roof lies at 0.55 + 2.6 = 3.15, so the cone is sunk by 0.05.
    model.Cone({0, 3.1f, -0.8f}, 0.15f, 0.65f, 1.1f, 8, Inks::Sand)
        .Ball({0, 4.5f, -0.8f}, {0.75f, 0.65f, 0.75f}, Inks::White, 1, 0);
    model.Box({carWidth / 2 + 0.35f, 2.5f, -0.6f}, {0.8f, 0.16f, 2.4f}, Inks::Red);
}

void Tractor(Model& model) {
    // Axles() would make four equal wheels, but here the rear ones are larger. Each again stands
    // as high as its radius.
    for (const float x : {-1.15f, 1.15f}) {
        Wheel(model, {x, 1.15f, -1.1f}, 1.15f);
        Wheel(model, {x, 0.65f, 1.5f}, 0.65f);
    }
    model.SoftBox({0, 0.9f, 0.9f}, {1.4f, 1.2f, 2.6f}, Inks::Green, 0.2f)
        .SoftBox({0, 0.9f, -1}, {1.7f, 1, 1.6f}, Inks::Green, 0.2f);
    for (const float x : {-0.75f, 0.75f}) {
        for (const float z : {-1.6f, -0.4f}) model.Box({x, 1.8f, z}, {0.14f, 1.7f, 0.14f}, Inks::White);
    }
    model.SoftBox({0, 3.5f, -1}, {1.9f, 0.25f, 1.7f}, Inks::Red, 0.1f)
        .Cylinder({0.4f, 2.1f, 1.6f}, 0.12f, 0.9f, 5, Inks::Dark);
}

}

std::vector<SceneryPiece> Vehicles() {
    return {{"Vehicle_Car_Red", [](Model& model) { Car(model, Inks::Red); }},
            {"Vehicle_Car_Blue", [](Model& model) { Car(model, Inks::Blue); }},
            {"Vehicle_Car_Yellow", [](Model& model) { Car(model, Inks::Gold); }},
            {"Vehicle_Car_Mint", [](Model& model) { Car(model, 0x7FCDB0); }},
            {"Vehicle_Van", [](Model& model) { Coach(model, 5.4f, 2.4f, Inks::Orange); }},
            {"Vehicle_Bus", [](Model& model) { Coach(model, 7.6f, 3, Inks::Red); }},
            {"Vehicle_IceCreamTruck", &IceCreamTruck},
            {"Vehicle_Tractor", &Tractor}};
}

}
