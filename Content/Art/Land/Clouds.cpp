/*
 * Paints nine clouds and writes them with the meshes, material and settings that show them. For
 * each cloud number a spiral of round puffs is laid out and sorted, then blended pixel by pixel,
 * each puff over those before it, so the sorting has to come first. Nothing is random: shape, size
 * and brightness all follow from the number. The nine pictures share one atlas, and the first four
 * also go out as sprites and textures of their own.
 */
#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "Content/Art/Land/Land.h"
#include "Content/Art/Tools/Atlas.h"

namespace Nimb::Content {

namespace {

constexpr int cloudPixels = 325, picturesInRow = 3;

struct Puff {
    Vector2 Middle;
    float Radius;
};

float Smooth(float share) {
    // Without the clamp the curve would turn back outside 0 to 1: a share of 2 would give -4.
    share = std::clamp(share, 0.0f, 1.0f);
    return share * share * (3 - 2 * share);
}

// From the far ones to the near ones. The camera looks along -Z and a little along -X.
std::vector<Puff> PuffsOf(int cloud) {
    std::vector<Puff> puffs;
    // Some are large, some small, some long, so that no edge is straight.
    constexpr float sizes[] = {1, 0.74f, 0.92f, 0.8f, 1, 0.72f, 0.96f, 0.78f, 0.88f};
    constexpr float lengths[] = {1, 1.15f, 0.8f, 1.25f, 0.92f, 1, 1.2f, 0.85f, 1.1f};
    const float size = sizes[cloud % 9], length = lengths[cloud % 9];
    // A turn of 2.4 radians for each puff and a way that grows with the square root spread the
    // puffs evenly, with no visible arms.
    for (int i = 0; i < 22; ++i) {
        const auto number = static_cast<float>(i);
        const float angle = 2.4f * number + static_cast<float>(cloud) * 1.3f;
        const float way = 0.137f * std::sqrt(number + 0.3f);
        // Length stretches one axis and shrinks the other by the same factor. Cloud 3 has size 0.8
        // and length 1.25, so it spreads 1.0 wide and 0.64 high. The radius stays above 0.1 even
        // for the smallest cloud, which matters because CloudAt divides by it.
        puffs.push_back({{std::cos(angle) * way * size * length, std::sin(angle) * way * size / length},
                         size * 0.305f + 0.062f * std::sin(static_cast<float>(i * 5 + cloud * 2)) - 0.0024f * number});
        if (i % 4 == cloud % 4) puffs.back().Radius *= 1.22f;
    }
    std::ranges::sort(puffs, {}, [](const Puff& puff) { return puff.Middle.x * 0.5f + puff.Middle.y * 0.87f; });
    return puffs;
}

// Each puff has its own light and shade, and shades those behind it, which parts it from them.
Color CloudAt(Vector2 place, const std::vector<Puff>& puffs, float light) {
    float alpha = 0, tone = 1;
    for (const Puff& puff : puffs) {
        const Vector2 from = (place - puff.Middle) / puff.Radius;
        // Full cover up to about 0.72 of the radius, then a soft edge that ends at the radius.
        const float cover = Smooth((1 - from.Length()) * 3.6f);
        const float halo = std::clamp((1.5f - from.Length()) / 0.75f, 0.0f, 1.0f);
        // The shade reaches half a radius beyond the puff. It must darken the tone before the
        // puff's own light is mixed in: where the cover is full that light replaces it, so only
        // what lies behind stays dark.
        tone *= 1 - 0.42f * halo * halo;
        const float own = std::clamp(0.8f - (from.x * 0.5f + from.y * 0.87f) * 0.85f, 0.0f, 1.0f);
        tone += (own - tone) * cover;
        alpha = 1 - (1 - alpha) * (1 - cover);
    }
    tone *= light;
    return {0.74f + 0.25f * tone, 0.83f + 0.165f * tone, 0.94f + 0.05f * tone, alpha * 0.98f};
}

Image PaintCloud(int cloud) {
    const std::vector<Puff> puffs = PuffsOf(cloud);
    Painting painting(cloudPixels, 2, Inks::White);
    // Steps of 4 modulo 9 give each of the nine clouds its own brightness, from 1 for cloud 0 down
    // to about 0.86 for cloud 2, with neighbours in the atlas well apart.
    painting.Tint(
        [&](Vector2 place, Color) { return CloudAt(place, puffs, 1 - 0.16f * static_cast<float>(cloud * 4 % 9) / 9); });
    return painting.Picture();
}

}

void WriteClouds(ArtFolder& art, Palette& palette) {
    Atlas atlas("SiteCloudAtlas", picturesInRow, cloudPixels);
    for (int cloud = 0; cloud < picturesInRow * picturesInRow; ++cloud) {
        const Image picture = PaintCloud(cloud);
        atlas.Add(picture);
        // They also close in front of the camera, and float in the sky.
        if (cloud >= 4) continue;
        art.AddSprite({fmt::format("CloudPuffs{}", cloud)}, picture);
        art.AddTexture({fmt::format("SkyCloudTexture{}", cloud)}, picture);
    }
    atlas.Write(art);
    art.AddMaterial({"SiteCloud"}, "Nimb/CloudTransparent", R"({"_MainTex":"SiteCloudAtlasTexture"})");
    Model quad(palette);
    quad.Face({{-0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}, {0.5f, -0.5f, 0}}, Inks::White, {0, 0, 1});
    quad.Project([](Vector3 vertex) { return Vector2{vertex.x + 0.5f, vertex.y + 0.5f}; });
    art.AddMesh({"Quad"}, quad);
    // Lower and higher ones, so that a field of clouds has hills.
    Model bank(palette);
    struct Layer {
        float X, Y, Size, Height;
    };
    for (const Layer layer :
         {Layer{0, 0, 1, 0}, {-0.17f, -0.13f, 0.58f, 0.9f}, {0.17f, 0.1f, 0.5f, 1.5f}, {-0.03f, 0.14f, 0.38f, 2.2f}}) {
        // Remembers where this layer's vertices begin, so that Project below leaves the earlier
        // layers alone.
        const std::size_t first = bank.Vertices().size();
        const float half = layer.Size / 2, z = -layer.Height;
        const Vector3 middle{layer.X, layer.Y, z};
        bank.Face({middle + Vector3{-half, -half, 0}, middle + Vector3{-half, half, 0}, middle + Vector3{half, half, 0},
                   middle + Vector3{half, -half, 0}},
                  Inks::White, middle + Vector3{0, 0, 1});
        bank.Project(
            [&](Vector3 vertex) {
                // Each layer shows the whole picture whatever its size: the left edge of the
                // second is at -0.46, and (-0.46 + 0.17) / 0.58 + 0.5 is 0.
                return Vector2{(vertex.x - middle.x) / layer.Size + 0.5f, (vertex.y - middle.y) / layer.Size + 0.5f};
            },
            first);
    }
    art.AddMesh({"CloudBank"}, bank);
    Model cube(palette);
    cube.Box({0, -0.5f, 0}, {1, 1, 1}, Inks::White);
    art.AddMesh({"Cube"}, cube);
    art.AddSettings({"PrimitiveMeshCatalog"}, "PrimitiveMeshCatalog", R"({"Quad":"Quad","Cube":"Cube"})");
    art.AddSettings(
        {"SiteCloudCatalog"}, "SiteCloudCatalog",
        R"({"Mesh":"CloudBank","Material":"SiteCloud","TextureAtlas":"SiteCloudAtlas","ScaleFactor":2.25})");
}

}
