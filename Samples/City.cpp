/*
 * Builds the city scenes for three times of day and two viewpoints. The City component gets its
 * streets and boxes from CityPlan, adds the surrounding cells and woods, and draws these great
 * numbers as instances each frame, while the town hall and the sea are ordinary objects. BuildCity
 * adds the sun and the camera, and gives CityEffects the time of day and the plan's street lights.
 */
#include "Engine/Objects/Scene.h"
#include "Engine/Rendering/Light.h"
#include "Engine/Rendering/Quality.h"
#include "Engine/Rendering/Renderer.h"
#include "Samples/CityEffects.h"
#include "Samples/CityPlan.h"
#include "Samples/CityShapes.h"

// A cell of the world with a city of 100,000 boxes, its neighbours, and a town hall made of combined meshes.
namespace Nimb::Samples {

namespace {

// Groves of large trees, enough to be seen from the city.
void AddWood(Instances& woods, Vector3 cell, int seed) {
    // The 260 trees form 20 groves of 13: i / 13 stays the same within a grove, and so does its
    // centre.
    for (int i = 0; i < 260; ++i) {
        const std::uint32_t chaos = Chaos(seed, i / 13, 7);
        const auto near = [&](int salt) { return static_cast<float>(Chaos(seed, i, salt) % 1300) / 10 - 65; };
        // One number serves both axes: the remainder by 760 gives x, and the quotient, which does
        // not depend on it, gives z.
        const Vector3 grove{static_cast<float>(chaos % 760) - 380, 0, static_cast<float>(chaos / 760 % 860) - 430};
        const Vector3 tree = grove + Vector3{near(8), 0, near(9)};
        // Tests the place within the cell, before the cell's own offset is added. Trees too close
        // to the edge are dropped, so a grove there is thinner.
        if (!CityPlan::IsInCell(tree.x, tree.z, 80)) continue;
        const Vector3 place = cell + tree;
        // near gives -65 to 64.9, so sizes run from 5.75 to about 12.2.
        const float size = 9 + near(10) * 0.05f;
        woods.Add(Matrix4x4::TRS(place + Vector3::Up * (size / 2), Quaternion::Identity, {size, size, size}),
                  UvOf(Paint::Leaves));
        // The smaller cube reaches from 0.9 to 1.5 of the size, so it sinks a little into the one
        // below, which ends at 1.
        woods.Add(Matrix4x4::TRS(place + Vector3::Up * (size * 1.2f), Quaternion::Identity, Vector3::One * size * 0.6f),
                  UvOf(Paint::Leaves));
    }
}

// Fills the woods as well as the cells it returns, so the woods have to exist before the call.
Instances PlaceCells(Instances& woods) {
    Instances cells;
    for (int x = -4; x <= 4; ++x) {
        for (int z = -4; z <= 4; ++z) {
            // Odd columns move by half the distance between rows, so that the six-sided cells fit
            // into each other.
            const float shift = x % 2 == 0 ? 0 : CityPlan::CellDepth;
            const Vector3 place{static_cast<float>(x) * CityPlan::CellHalf * 3, 0,
                                static_cast<float>(z) * CityPlan::CellDepth * 2 + shift};
            const bool isCity = x == 0 && z == 0;
            const std::uint32_t kind = Chaos(x, z, 5) % 5;
            // One kind of five is left out, and open sea shows in its place. The city's own cell
            // in the middle is never skipped.
            if (!isCity && kind == 0) continue;
            const Paint top = isCity || kind < 3 ? Paint::Grass : kind == 3 ? Paint::Meadow : Paint::Desert;
            // The beach is slightly wider than the top and sunk by 4, which leaves a rim around
            // the land.
            cells.Add(Matrix4x4::TRS(place + Vector3::Down * 4, Quaternion::Identity, {0.955f, 14, 0.955f}),
                      UvOf(Paint::Beach));
            cells.Add(Matrix4x4::TRS(place, Quaternion::Identity, {0.915f, 10, 0.915f}), UvOf(top));
            // The city's cell gets no woods here, since CityPlan plants its trees.
            if (!isCity && top != Paint::Desert) AddWood(woods, place, static_cast<int>(kind) + x * 9 + z);
        }
    }
    return cells;
}

// Owns what the city is made of, and draws all that comes in great numbers.
class City : public Component {
public:
    void OnAwake() override {
        // Draw sends these two as instances, which needs the switch on the material.
        for (Material* material : {&_boxes, &_roads}) material->EnableInstancing = true;
        _boxes.SetTexture("_Main", &Palette());
        _roads.SetTexture("_MainTex", &_roadAtlas);
        _palette.SetTexture("_MainTex", &Palette());
        _sea.SetColor("_Color", {0.42f, 0.78f, 0.88f});
        BuildCell(_cell);
        BuildTownHall(_townHall);
        AddObject("Town hall", _townHall, _palette);
        MeshRenderer& sea = AddObject("Sea", Mesh::Quad(), _sea);
        sea.ShadowCasting = ShadowCastingMode::Off;
        sea.GetTransform().SetLocalPosition({0, -6, 0});
        sea.GetTransform().SetLocalEulerAngles({90, 0, 0});
        sea.GetTransform().SetLocalScale({20000, 20000, 1});
    }
    // Instanced draws last for one frame, so they are issued again each time. Only the near boxes
    // cast shadows, which keeps the shadow pass small.
    void OnLateUpdate() override {
        Draw(_cell, _boxes, _cells, ShadowCastingMode::Off);
        Draw(Mesh::Quad(), _roads, _plan.Roads, ShadowCastingMode::Off);
        Draw(Mesh::Cube(), _boxes, _woods, ShadowCastingMode::Off);
        Draw(Mesh::Cube(), _boxes, _plan.NearBoxes, ShadowCastingMode::On);
        Draw(Mesh::Cube(), _boxes, _plan.FarBoxes, ShadowCastingMode::Off);
    }

    const CityPlan& Plan() const { return _plan; }

private:
    MeshRenderer& AddObject(const char* name, Mesh& mesh, Material& material) {
        MeshRenderer& renderer = SceneObject::Create<MeshRenderer>(name, &GetTransform());
        renderer.Owner().AddComponent<MeshFilter>().SharedMesh = &mesh;
        renderer.SetSharedMaterial(&material);
        return renderer;
    }
    static void Draw(const Mesh& mesh, const Material& material, const Instances& instances,
                     ShadowCastingMode shadows) {
        MaterialPropertyBlock properties;
        // Matrices and Uvs are matched by index, so both lists need the same length and order.
        properties.SetVectorArray("_Uv", instances.Uvs);
        Graphics::DrawMeshInstanced(mesh, material, instances.Matrices,
                                    {.Properties = &properties, .Shadows = shadows, .ReceiveShadows = true});
    }

    CityPlan _plan;
    Instances _woods;
    // PlaceCells writes to _woods, and members are initialized in the order they are declared, so
    // _woods has to stay above this line.
    Instances _cells = PlaceCells(_woods);
    Material _boxes{"Nimb/NimbTofu"};
    Material _roads{"Nimb/TextureAtlas"};
    Material _palette{"Nimb/NimbPalette"};
    Material _sea{"Nimb/TextureOnly"};
    Texture2D _roadAtlas{PaintRoads(), Mipmaps::Generate};
    Mesh _cell;
    Mesh _townHall;
};

struct Viewpoint {
    Vector3 Position;
    Vector3 Angles;
};
constexpr Viewpoint OverTheRoofs{{-66, 84, -172}, {19.5f, 21, 0}};
constexpr Viewpoint FromAbove{{-500, 1150, -1750}, {34, 17, 0}};

void BuildCity(const DayLight& light, const Viewpoint& viewpoint) {
    const City& city = SceneObject::Create<City>("City");
    SceneObject::Create<Light>("Sun");
    Quality().ShadowDistance = 320;

    Camera& camera = SceneObject::Create<Camera>("Camera");
    camera.FieldOfView = 42;
    camera.NearClipPlane = 2;
    // Also places the fog, which begins halfway between the near and the far plane, here at 2201.
    camera.FarClipPlane = 4400;
    camera.GetTransform().SetPositionAndRotation(viewpoint.Position, Quaternion::Euler(viewpoint.Angles));
    CityEffects& effects = camera.Owner().AddComponent<CityEffects>();
    // Keeps a pointer, so the light has to outlive the camera, as the static ones of DayLight do.
    effects.TimeOfDay = &light;
    effects.StreetLights = city.Plan().StreetLights;
}

const RegisterScene day("city", [](Scene&) { BuildCity(DayLight::Day, OverTheRoofs); });
const RegisterScene above("city-above", [](Scene&) { BuildCity(DayLight::Day, FromAbove); });
const RegisterScene dusk("city-dusk", [](Scene&) { BuildCity(DayLight::Dusk, OverTheRoofs); });
const RegisterScene night("city-night", [](Scene&) { BuildCity(DayLight::Night, OverTheRoofs); });

}

}
