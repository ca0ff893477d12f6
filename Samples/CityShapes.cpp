/*
 * Paints three small images pixel by pixel and builds two meshes, all from plain numbers. The slab
 * writes its own triangles, while the town hall is stacked from boxes. Builder keeps a coloured
 * copy of the cube for each box and merges them in Build, so every Add has to come before it. The
 * colours lie in the UVs, which lets one mesh hold many.
 */
#include "Samples/CityShapes.h"

#include <cmath>

#include "Samples/CityColors.h"
#include "Samples/CityPlan.h"

namespace Nimb::Samples {

// A straight piece on the left, a crossing on the right.
Image PaintRoads() {
    Image image(64, 32, Color32(137, 142, 153));
    const Color32 pavement(217, 210, 195);
    const Color32 line(245, 240, 225);
    for (int i = 0; i < 32; ++i) {
        // The pavement covers x 0 to 4 and, mirrored, 27 to 31.
        for (int side = 0; side < 5; ++side) image.At(side, i) = image.At(31 - side, i) = pavement;
        // Dashes of 8 and gaps of 8 fit twice into 32 pixels, so the line goes on evenly when the
        // piece repeats.
        if (i % 16 < 8) image.At(15, i) = image.At(16, i) = line;
    }
    for (int y = 0; y < 32; ++y) {
        for (int x = 0; x < 32; ++x) {
            // These corners are as wide as the pavement of the straight piece, so the two meet
            // without a step.
            const bool isCorner = (x < 5 || x > 26) && (y < 5 || y > 26);
            if (isCorner) image.At(32 + x, y) = pavement;
        }
    }
    return image;
}

Image PaintGlow() {
    Image image(64, 64);
    for (int y = 0; y < 64; ++y) {
        for (int x = 0; x < 64; ++x) {
            // The centre lies between pixels 31 and 32. At 16 pixels from it the light is 0.5
            // squared, or 0.25, and past 32 pixels the clamp keeps it at 0.
            const float distance = Vector2{static_cast<float>(x) - 31.5f, static_cast<float>(y) - 31.5f}.Length() / 32;
            const float light = std::pow(Clamp01(1 - distance), 2.0f);
            image.At(x, y) = Color32(Color{light, light, light, 1});
        }
    }
    return image;
}

Image PaintCloud() {
    constexpr Vector3 puffs[] = {{20, 30, 15}, {34, 36, 20}, {46, 29, 14}, {30, 24, 14}};
    Image image(64, 64);
    for (int y = 0; y < 64; ++y) {
        for (int x = 0; x < 64; ++x) {
            float shade = 0;
            for (const Vector3 puff : puffs) {
                const float distance = Vector2{static_cast<float>(x) - puff.x, static_cast<float>(y) - puff.y}.Length();
                // Radius 20 gives 0.5 at distance 18 and 1 from 16 inwards. The maximum keeps
                // overlapping puffs from darkening each other's soft edges.
                shade = std::max(shade, Clamp01((puff.z - distance) / 4));
            }
            image.At(x, y) = Color32(Color{0, 0, 0, shade});
        }
    }
    return image;
}

void BuildCell(Mesh& mesh) {
    const float h = CityPlan::CellHalf;
    const float l = CityPlan::CellDepth;
    const Vector3 corners[] = {{-h, 0, l}, {h, 0, l}, {2 * h, 0, 0}, {h, 0, -l}, {-h, 0, -l}, {-2 * h, 0, 0}};
    std::vector<Vector3> vertices;
    std::vector<std::uint32_t> triangles;
    // Each triangle gets vertices of its own, as a shared corner could hold only one normal for
    // the top and the sides.
    const auto add = [&](std::initializer_list<Vector3> triangle) {
        for (const Vector3 vertex : triangle) {
            triangles.push_back(static_cast<std::uint32_t>(vertices.size()));
            vertices.push_back(vertex);
        }
    };
    for (int i = 0; i < 6; ++i) {
        const Vector3 a = corners[i];
        const Vector3 b = corners[(i + 1) % 6];
        add({Vector3::Zero, a, b});
        add({a, a + Vector3::Down, b});
        add({b, a + Vector3::Down, b + Vector3::Down});
    }
    mesh.SetVertices(std::move(vertices));
    mesh.SetTriangles(std::move(triangles));
    mesh.RecalculateNormals();
}

namespace {

// Boxes of palette colours that become one mesh.
class Builder {
public:
    // The base is the middle of the underside: y 2.5 and height 14 put the centre at 9.5.
    void Add(Vector3 base, Vector3 size, Paint paint) {
        // Each box needs its own copy of the cube, because the UVs that colour it belong to the
        // mesh.
        auto& box = _boxes.emplace_back(MakeOwned<Mesh>());
        const std::vector cube = {MeshInstance{&Mesh::Cube()}};
        box->Combine(cube);
        box->SetUv(std::vector(24, TexelOf(paint)));
        const Vector3 center = base + Vector3::Up * (size.y / 2);
        _instances.push_back({box.get(), Matrix4x4::TRS(center, Quaternion::Identity, size)});
    }
    void Build(Mesh& mesh) const { mesh.Combine(_instances); }

private:
    // Owns the meshes that _instances points to, so both must live until Build.
    std::vector<Engine::Owned<Mesh>> _boxes;
    std::vector<MeshInstance> _instances;
};

void AddTower(Builder& builder, Vector3 base, float width, float height, Paint roof) {
    builder.Add(base, {width, height, width}, Paint::Cream);
    // Windows are 3 high and must end below the top: height 27 gives rows at 5, 11, 17 and 23.
    for (float y = 5; y < height - 3; y += 6) {
        for (const float side : {-0.25f, 0.25f}) {
            const float half = width / 2;
            builder.Add(base + Vector3{side * width, y, -half}, {width * 0.2f, 3, 0.5f}, Paint::Window);
            builder.Add(base + Vector3{side * width, y, half}, {width * 0.2f, 3, 0.5f}, Paint::Window);
            builder.Add(base + Vector3{-half, y, side * width}, {0.5f, 3, width * 0.2f}, Paint::Window);
            builder.Add(base + Vector3{half, y, side * width}, {0.5f, 3, width * 0.2f}, Paint::Window);
        }
    }
    builder.Add(base + Vector3::Up * height, {width + 2, 1, width + 2}, Paint::Stone);
    for (int step = 0; step < 5; ++step) {
        const float size = width * (1 - static_cast<float>(step) * 0.2f);
        builder.Add(base + Vector3::Up * (height + 1 + static_cast<float>(step) * 1.6f), {size, 1.6f, size}, roof);
    }
}

}

void BuildTownHall(Mesh& mesh) {
    Builder builder;
    builder.Add({0, 0, 0}, {92, 0.4f, 92}, Paint::Sand);
    // Heights add up: 0.4 and three steps of 0.7 give 2.5, where the walls start; they end at 16.5
    // and the ledge at 17.7, where the roof starts.
    for (int step = 0; step < 3; ++step) {
        const float size = 52 - static_cast<float>(step) * 2.5f;
        builder.Add({0, 0.4f + static_cast<float>(step) * 0.7f, 0}, {size, 0.7f, size * 0.7f}, Paint::Stone);
    }
    builder.Add({0, 2.5f, 0}, {40, 14, 22}, Paint::Peach);
    builder.Add({0, 16.5f, 0}, {43, 1.2f, 25}, Paint::Stone);
    for (int step = 0; step < 4; ++step) {
        const float inset = static_cast<float>(step) * 5;
        builder.Add({0, 17.7f + static_cast<float>(step) * 1.5f, 0}, {41 - inset, 1.5f, 23 - inset}, Paint::RedRoof);
    }
    for (int column = -4; column <= 4; ++column) {
        const float x = static_cast<float>(column) * 4.4f;
        builder.Add({x, 2.5f, -13}, {1.3f, 14, 1.3f}, Paint::Cream);
        if (column != 0 && column < 4) builder.Add({x + 2.2f, 7, -11}, {2, 5, 0.6f}, Paint::Window);
    }
    builder.Add({0, 2.5f, -11}, {4, 6, 0.8f}, Paint::Door);
    AddTower(builder, {-21, 2.5f, 0}, 11, 27, Paint::BlueRoof);
    AddTower(builder, {21, 2.5f, 0}, 11, 27, Paint::BlueRoof);
    // Begins half a metre inside the walls, so that no gap shows below it.
    AddTower(builder, {0, 16, 4}, 9, 24, Paint::BlueRoof);
    for (const float x : {-38.0f, -26.0f, 26.0f, 38.0f}) {
        for (const float z : {-38.0f, 38.0f}) {
            builder.Add({x, 0.4f, z}, {1, 3, 1}, Paint::Trunk);
            builder.Add({x, 3, z}, {5, 4, 5}, Paint::Leaves);
            builder.Add({x, 7, z}, {3, 2, 3}, Paint::Leaves);
        }
        builder.Add({x * 0.5f, 0.4f, -30}, {0.5f, 6, 0.5f}, Paint::Stone);
        builder.Add({x * 0.5f, 6.4f, -30}, {1.3f, 1.3f, 1.3f}, Paint::Lamp);
    }
    builder.Build(mesh);
}

}
