#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

constexpr float front = 2;
constexpr Ink wall = Inks::Cream;

void Wall(Model& model) { model.Box({}, {4, 4, 4}, wall); }

// White frame, glass, a cross bar and a sill.
void Pane(Model& model, float x, float bottom, Vector2 size) {
    model.Box({x, bottom, front}, {size.x, size.y, 0.24f}, Inks::White);
    model.Box({x, bottom + 0.25f, front + 0.05f}, {size.x - 0.5f, size.y - 0.5f, 0.24f}, Inks::Window);
    model.Box({x, bottom + size.y * 0.55f, front + 0.09f}, {size.x - 0.5f, 0.16f, 0.24f}, Inks::White);
    model.Box({x, bottom - 0.2f, front + 0.15f}, {size.x + 0.3f, 0.24f, 0.5f}, Inks::White);
}

void Door(Model& model) {
    Wall(model);
    model.Box({0, 0.2f, front}, {2.5f, 3.3f, 0.3f}, Inks::White);
    model.Box({0, 0.2f, front + 0.08f}, {1.9f, 2.95f, 0.3f}, Inks::Red);
    model.Box({0, 2, front + 0.14f}, {1.1f, 0.75f, 0.26f}, Inks::Window);
    model.Box({0.65f, 1.4f, front + 0.3f}, {0.2f, 0.2f, 0.2f}, Inks::Gold);
    model.Box({0, 0, front + 0.5f}, {3, 0.3f, 1}, Inks::Stone);
}

void ShopFront(Model& model) {
    Wall(model);
    model.Box({0, 0.4f, front}, {3.6f, 2.7f, 0.24f}, Inks::White);
    model.Box({0, 0.65f, front + 0.06f}, {3.1f, 2.2f, 0.24f}, Inks::ShopWindow);
    model.Box({0, 0.65f, front + 0.1f}, {0.16f, 2.2f, 0.24f}, Inks::White);
    model.SoftBox({0, 0.1f, front + 0.3f}, {3.6f, 0.55f, 0.6f}, Inks::Wood, 0.12f);
    for (const float x : {-1.2f, -0.4f, 0.4f, 1.2f})
        model.Box({x, 0.55f, front + 0.3f}, {0.55f, 0.35f, 0.45f}, Inks::Hedge);
}

void Railing(Model& model, Vector3 base, float length) {
    model.Box(base + Vector3{0, 1, 0}, {length, 0.2f, 0.26f}, Inks::White);
    for (float x = -length / 2 + 0.3f; x < length / 2; x += 0.68f) {
        model.Box(base + Vector3{x, 0, 0}, {0.2f, 1, 0.18f}, Inks::White);
    }
}

void Balcony(Model& model) {
    Wall(model);
    Pane(model, 0, 0.5f, {2.3f, 3});
    model.Box({0, 0, front + 0.75f}, {3.8f, 0.35f, 1.5f}, Inks::White);
    Railing(model, {0, 0.35f, front + 1.4f}, 3.8f);
}

void Awning(Model& model) {
    for (int strip = 0; strip < 5; ++strip) {
        const float x = -1.6f + static_cast<float>(strip) * 0.8f;
        const Ink ink = strip % 2 == 0 ? Inks::Red : Inks::White;
        const Model::Placed turned(model, {x, 0, 0}, {0, 90, 0});
        model.Extrusion({}, {{-front, 1.1f}, {-front, 1.35f}, {front, 3}, {front, 2.75f}}, 0.8f, ink);
        model.Box({-front + 0.08f, 0.75f, 0}, {0.16f, 0.45f, 0.8f}, ink);
    }
}

void Fence(Model& model) {
    model.Box({0, 0.55f, 0}, {4, 0.22f, 0.16f}, Inks::White).Box({0, 1.1f, 0}, {4, 0.22f, 0.16f}, Inks::White);
    for (const float x : {-1.5f, -0.5f, 0.5f, 1.5f}) {
        model.Extrusion({x, 0, 0.1f}, {{-0.24f, 0}, {0.24f, 0}, {0.24f, 1.4f}, {0, 1.75f}, {-0.24f, 1.4f}}, 0.16f,
                        Inks::White);
    }
}

void SignWall(Model& model) {
    Wall(model);
    model.SoftBox({0, 1.3f, front + 0.1f}, {3.4f, 1.5f, 0.4f}, Inks::Blue, 0.15f);
    model.Ball({0, 2.05f, front + 0.3f}, {0.5f, 0.5f, 0.15f}, Inks::White, 0, 0);
}

void ShutterWindow(Model& model) {
    Wall(model);
    Pane(model, 0, 1, {1.7f, 2.2f});
    for (const float x : {-1.3f, 1.3f}) {
        model.Box({x, 0.95f, front + 0.04f}, {0.8f, 2.3f, 0.2f}, Inks::Green);
        for (const float y : {1.35f, 1.95f, 2.55f})
            model.Box({x, y, front + 0.1f}, {0.56f, 0.2f, 0.16f}, Lighter(Inks::Green));
    }
}

}

std::vector<BlockShape> WallBlocks() {
    return {
        {"window", [](Model& model) { Wall(model), Pane(model, 0, 1, {2.3f, 2.2f}); }},
        {"tall_window", [](Model& model) { Wall(model), Pane(model, 0, 0.5f, {2, 3.1f}); }},
        {"door", &Door},
        {"shop_front", &ShopFront},
        {"balcony", &Balcony},
        {"awning", &Awning},
        {"fence", &Fence},
        {"railing", [](Model& model) { Railing(model, {}, 4); }},
        {"sign_wall", &SignWall},
        {"shutter_window", &ShutterWindow},
    };
}

}
