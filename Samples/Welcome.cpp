/*
 * Builds the welcome scene from coloured blocks and a six-cornered mesh, and sets it moving.
 * BuildWelcome binds the list of places, lays the ground, adds houses, trees and the resident, and
 * ends with camera and light. From then on the components run by themselves: the resident walks
 * the places in a coroutine, its eyes blink in a routine, and the camera is placed anew on each
 * update. The parts of a house, a tree or the resident hang on one parent, so that placing or
 * turning the parent moves them all.
 */
#include <cmath>

#include "Engine/Objects/Scene.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Light.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tweens/Tween.h"
#include "Samples/Blocks.h"

// A village of a few blocks on its cell, a resident who hops about, and a camera that circles them.
namespace Nimb::Samples {

namespace {

// Bound in the scene's container and injected into the resident.
struct Village {
    // The resident visits them in this order and then starts over. The first one is also where
    // AddResident puts it.
    std::vector<Vector3> Places{{-5, 0, -3.5f}, {0, 0, -5.5f}, {5, 0, -3.5f}, {1.5f, 0, 0.5f}, {-1.5f, 0, 0.5f}};
};

class Resident : public Component {
public:
    static void Describe(ComponentRecord<Resident>& record) { record.Injects<&Resident::_village>(); }
    void OnStart() override { WalkAsync(); }

private:
    Task<> WalkAsync() {
        // Begins with 1 because the resident already stands on place 0. With five places, 4 is
        // followed by 0.
        for (std::size_t next = 1;; next = (next + 1) % _village->Places.size()) {
            co_await HopAsync(_village->Places[next]);
            co_await Delay(0.3);
            // The resident may be gone after the wait. This has to be asked before the next hop
            // touches its transform.
            if (!IsAlive()) co_return;
        }
    }
    Task<> HopAsync(Vector3 target) {
        const Vector3 start = GetTransform().LocalPosition();
        GetTransform().SetLocalRotation(Quaternion::LookRotation(target - start));
        // About one hop for each unit of the way, rounded down. From the first place to the second
        // it is 5.39 units, so 5 hops in 1.5 seconds. At least 1 keeps the duration above zero
        // when the places lie close together.
        const int hops = std::max(1, static_cast<int>(Distance(start, target)));
        CompletionSource<> landed;
        // Only OnKill completes the task, so the walk goes on when the tween is killed and not
        // when the last position is set. The tween has the resident as its target because its
        // callback uses this.
        Tween(static_cast<float>(hops) * 0.3f, nullptr,
              [this, start, target, hops](float way) {
                  // Each half wave of the sine is one hop, and a whole number of them brings the
                  // resident back to the ground at the end. With 5 hops the first peak, 0.7 high,
                  // comes at a way of 0.1.
                  const float height = std::abs(std::sin(way * Pi * static_cast<float>(hops)));
                  GetTransform().SetLocalPosition(Lerp(start, target, way) + Vector3{0, height * 0.7f, 0});
              })
            .SetEase(Ease::Linear)
            .SetTarget(*this)
            .OnKill([landed]() mutable { landed.SetResult(); });
        co_await landed.GetTask();
    }

    Village* _village = nullptr;
};

// Opens and closes its eyes, or a window its shutters.
class Blinking : public Component {
public:
    void OnStart() override { StartRoutine(Blink()); }

private:
    Routine Blink() {
        // Read once, before the first blink. Both changes start from this scale, so nothing adds
        // up over time. An eye 0.18 high closes to 0.027.
        const Vector3 open = GetTransform().LocalScale();
        while (true) {
            co_yield RoutineWait::Seconds(1.8);
            GetTransform().SetLocalScale({open.x, open.y * 0.15f, open.z});
            co_yield RoutineWait::Seconds(0.12);
            GetTransform().SetLocalScale(open);
        }
    }
};

class Circling : public Component {
public:
    void OnUpdate() override {
        // Taken from the clock and not added up per frame, so the frame rate does not change the
        // speed.
        const float angle = static_cast<float>(Time::Now()) * 9 - 25;
        const Quaternion turn = Quaternion::Euler(27, angle, 0);
        // Steps back 26 units against the direction of view from a point 1.5 above the centre.
        // That point therefore stays in the middle of the picture at any angle.
        GetTransform().SetPositionAndRotation(Vector3{0, 1.5f, 0} - turn * Vector3{0, 0, 26}, turn);
    }
};

constexpr Color Hex(std::uint32_t rgb) {
    // The shift binds before the mask, so this takes one byte and brings it to 0 to 1. 0xF2784B
    // becomes about 0.95, 0.47 and 0.29.
    const auto part = [rgb](int shift) { return static_cast<float>(rgb >> shift & 255) / 255; };
    return {part(16), part(8), part(0), 1};
}

// A plate with six corners, as the cells of the world have them.
Mesh& Cell() {
    // Made on the first call and shared by all plates. A plate gets its size from its transform,
    // since a change to the mesh would show on every one.
    static const auto mesh = [] {
        auto made = MakeOwned<Mesh>();
        std::vector<Vector3> vertices;
        std::vector<std::uint32_t> triangles;
        // Corners lie 60 degrees apart on a circle of radius 1. Corner 6 falls on corner 0 again
        // and closes the ring.
        const auto corner = [](int i, float y) {
            const float angle = static_cast<float>(i) * Pi / 3;
            return Vector3{std::cos(angle), y, std::sin(angle)};
        };
        // Each triangle gets three vertices of its own, even where corners coincide. Shared ones
        // would get averaged normals and make the edges look round.
        const auto add = [&](Vector3 a, Vector3 b, Vector3 c) {
            for (const Vector3 vertex : {a, b, c}) {
                triangles.push_back(static_cast<std::uint32_t>(vertices.size()));
                vertices.push_back(vertex);
            }
        };
        // Each side adds one triangle of the top and two of the wall, which reaches from 0 down to
        // -1. There is no underside. The order of the corners decides which way a triangle faces.
        for (int i = 0; i < 6; ++i) {
            add({0, 0, 0}, corner(i + 1, 0), corner(i, 0));
            add(corner(i, 0), corner(i + 1, 0), corner(i + 1, -1));
            add(corner(i, 0), corner(i + 1, -1), corner(i, -1));
        }
        made->SetVertices(std::move(vertices));
        made->SetTriangles(std::move(triangles));
        // Needs both the vertices and the triangles, so it comes last.
        made->RecalculateNormals();
        return made;
    }();
    return *mesh;
}

void AddPlate(Blocks& blocks, const char* name, float radius, float height, float top, Color color) {
    Transform& plate = blocks.Add(name, &blocks.GetTransform(), Cell(), color).GetTransform();
    // The mesh has its top at 0, so this is the height of the surface, and the plate's thickness
    // goes down from there.
    plate.SetLocalPosition({0, top, 0});
    plate.SetLocalScale({radius, height, radius});
}

void AddHouse(Blocks& blocks, Vector3 place, float turn, Color walls, Color roof, int floors) {
    Transform& house = SceneObject::Create("House", &blocks.GetTransform()).GetTransform();
    house.SetLocalPosition(place);
    house.SetLocalEulerAngles({0, turn, 0});
    const float height = 1.6f * static_cast<float>(floors);
    blocks.Add("Walls", &house, Vector3::Zero, {2.6f, height, 2.4f}, walls);
    for (int step = 0; step < 4; ++step) {
        // The roof is a stair of four blocks, 3.2, 2.4, 1.6 and 0.8 wide, each 0.35 above the
        // last.
        const float inset = static_cast<float>(step) * 0.8f;
        blocks.Add("Roof", &house, {0, height + static_cast<float>(step) * 0.35f, 0}, {3.2f - inset, 0.35f, 2.9f},
                   roof);
    }
    blocks.Add("Door", &house, {0, 0, -1.2f}, {0.6f, 1.1f, 0.1f}, Hex(0x7A5236));
    for (int floor = 0; floor < floors; ++floor) {
        for (const float side : {-0.85f, 0.85f}) {
            // One pair for each floor, at 0.6 and 2.2 in a house of two floors. A z of -1.2 is the
            // front of walls 2.4 deep.
            blocks.Add("Window", &house, {side, 0.6f + 1.6f * static_cast<float>(floor), -1.2f}, {0.45f, 0.55f, 0.08f},
                       Hex(0xFFF3B8));
        }
    }
}

void AddTree(Blocks& blocks, Vector3 place, float size) {
    Transform& tree = SceneObject::Create("Tree", &blocks.GetTransform()).GetTransform();
    tree.SetLocalPosition(place);
    // The parts below are laid out for a size of 1, and the parent scales them together.
    tree.SetLocalScale(Vector3::One * size);
    blocks.Add("Trunk", &tree, Vector3::Zero, {0.35f, 0.9f, 0.35f}, Hex(0x8A6242));
    blocks.Add("Leaves", &tree, {0, 0.8f, 0}, {1.5f, 0.9f, 1.5f}, Hex(0x5DAA54));
    blocks.Add("Top", &tree, {0, 1.7f, 0}, {0.9f, 0.7f, 0.9f}, Hex(0x7CC465));
}

void AddResident(Blocks& blocks) {
    Resident& resident = SceneObject::Create<Resident>("Pipo", &blocks.GetTransform());
    Transform* body = &resident.GetTransform();
    // Must stay equal to the first of the village's places, as the walk sets out for the second.
    body->SetLocalPosition({-5, 0, -3.5f});
    blocks.Add("Legs", body, Vector3::Zero, {0.5f, 0.35f, 0.35f}, Hex(0x3E5C8A));
    blocks.Add("Shirt", body, {0, 0.35f, 0}, {0.7f, 0.55f, 0.45f}, Hex(0xF2784B));
    blocks.Add("Head", body, {0, 0.9f, 0}, {0.85f, 0.75f, 0.75f}, Hex(0xFFD9B8));
    blocks.Add("Hair", body, {0, 1.5f, -0.05f}, {0.95f, 0.3f, 0.85f}, Hex(0x5A3A2C));
    for (const float side : {-0.2f, 0.2f}) {
        // The eyes lie towards positive z, the side that LookRotation turns to the target.
        blocks.Add("Eye", body, {side, 1.15f, 0.38f}, {0.1f, 0.18f, 0.05f}, Hex(0x2B2B33)).AddComponent<Blinking>();
    }
}

void BuildWelcome(Scene& scene) {
    // Comes before AddResident, because the resident has the village injected.
    scene.GetContainer().BindValue(Village());
    Blocks& blocks = SceneObject::Create<Blocks>("Village");
    AddPlate(blocks, "Sea", 900, 1, -1.6f, Hex(0x6CC7E0));
    AddPlate(blocks, "Beach", 11.6f, 1, -0.5f, Hex(0xF3E2B3));
    AddPlate(blocks, "Grass", 10.5f, 1, 0, Hex(0x9ED67A));
    blocks.Add("Street", &blocks.GetTransform(), {0, 0, -4.5f}, {15, 0.04f, 1.5f}, Hex(0xD9D2C3));
    AddHouse(blocks, {-4.5f, 0, 0.5f}, 12, Hex(0xFFF4E0), Hex(0xE8625A), 1);
    AddHouse(blocks, {0, 0, 3.6f}, 0, Hex(0xE3EEF7), Hex(0x4E86C6), 2);
    AddHouse(blocks, {4.6f, 0, 0.6f}, -14, Hex(0xFDE9C9), Hex(0xF2A541), 1);
    for (const Vector3 place : {Vector3{-7.2f, 0, 2.5f}, {-3, 0, 6.2f}, {3.4f, 0, 6.6f}, {7.4f, 0, 2.2f}, {6, 0, -6}}) {
        // Trees grow from left to right: 0.78 at x = -7.2 and 1.22 at x = 7.4.
        AddTree(blocks, place, 1 + place.x * 0.03f);
    }
    AddResident(blocks);

    Camera& camera = SceneObject::Create<Camera>("Camera");
    camera.FieldOfView = 45;
    // Sets position and rotation on each update, so neither is given here.
    camera.Owner().AddComponent<Circling>();
    Light& sun = SceneObject::Create<Light>("Sun");
    sun.GetTransform().SetEulerAngles({48, 35, 0});
    sun.Color = Hex(0xFFF0D6);
    sun.Shadows = LightShadows::Hard;
    sun.ShadowStrength = 0.7f;
}

const RegisterScene welcome("welcome", BuildWelcome);

}

}
