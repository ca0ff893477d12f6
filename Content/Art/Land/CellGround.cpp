/*
 * Writes what the ground of a map cell consists of: textures, materials, meshes, templates and the
 * settings that tie them together by name. Land and deep sea are cut into six wedges, each in four
 * kinds of connection; WriteSlices calls one writer for all 24 and returns their names as a piece
 * of JSON. Plain sea, decorations and clouds are not cut. WriteCellGround runs everything and puts
 * the same land into the catalogs for village, hill and lake. Places and sizes that look random
 * come from Speckle with fixed seeds.
 */
#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <optional>
#include <tuple>

#include "Content/Art/Land/Coast.h"
#include "Content/Art/Land/Land.h"
#include "Content/Art/Tools/Movements.h"
#include "Content/Art/Tools/Painting.h"

namespace Nimb::Content {

namespace {

constexpr float seaLevel = -2.2f;
constexpr Ink beach = 0xF3E2B3, wetSand = 0xE6CF99, foam = 0xF4FCFB, shallow = 0x9FE3E6, nearSea = 0x80D3E4,
              deepSea = 0x58B8D8;

// Each step starts with its distance from the border, negative outside it, and then its height.
// The order goes from the meadow outwards, and the first step is also the flat surface in
// WriteLandSlice. Foam and the strips beyond it lie 0.12 to 0.04 above the sea, so that they cover
// it.
const std::vector<CoastStep>& LandCoast() {
    static const std::vector<CoastStep> coast{{24, 0, 9, Inks::Grass},
                                              {23, -0.5f, 9, 0x86BF66},
                                              {13, -1.5f, 8, beach},
                                              {6, seaLevel, 7, wetSand},
                                              {4, seaLevel + 0.12f, 7, foam},
                                              {-14, seaLevel + 0.08f, 6, shallow},
                                              {-46, seaLevel + 0.04f, 10, nearSea}};
    return coast;
}
// The deepest colour starts 170 inside the border and 0.04 below the sea. From there the surface
// rises to exactly seaLevel at the border, which is the height of the plain sea in WriteSea.
const std::vector<CoastStep>& DeepCoast() {
    static const std::vector<CoastStep> coast{{170, seaLevel - 0.04f, 26, deepSea},
                                              {90, seaLevel - 0.02f, 22, Blend(deepSea, Inks::Water, 0.35f)},
                                              {0, seaLevel, 0, Blend(deepSea, Inks::Water, 0.7f)}};
    return coast;
}

// The four records of a catalog, by which sides of a wedge are connected.
struct SliceKind {
    const char* Name;
    bool IsCcwConnected, IsCwConnected;
};
constexpr SliceKind sliceKinds[] = {
    {"EdgePair", false, false}, {"EdgeR", true, false}, {"EdgeL", false, true}, {"Full", true, true}};

// Meadow that goes on without a seam over all cells: paler where it is dry.
Image PaintMeadow() {
    constexpr float size = 96;
    Painting painting(1024, size, Inks::Grass);
    const auto color = [](Ink ink) {
        return Color{static_cast<float>(ink >> 16 & 255) / 255, static_cast<float>(ink >> 8 & 255) / 255,
                     static_cast<float>(ink & 255) / 255, 1};
    };
    const Color grass = color(0x93CC6E), dry = color(0xA9D97F), lush = color(0x84C168);
    painting.Tint([&](Vector2 place, Color) {
        const Vector2 from = place + Vector2{size / 2, size / 2};
        // The second argument of SoftNoise is the period, and must be 96 divided by the scale for
        // the edges to meet: 96 / 12 = 8, 96 / 6 = 16, and below 96 / 1.5 = 64.
        const float large = SoftNoise(from / 12, 8) * 0.65f + SoftNoise(from / 6, 16, 3) * 0.35f;
        const float fine = (SoftNoise(from / 1.5f, 64, 5) - 0.5f) * 0.05f;
        // Patches with a clear edge, as painted with a broad brush.
        const auto step = [](float value, float edge) { return std::clamp((value - edge) / 0.025f, 0.0f, 1.0f); };
        // Dry grass comes in two stages, 55% from 0.56 and the rest from 0.68, each with a ramp of
        // 0.025: a value of 0.57 gives a step of 0.4. Lush grass is mixed in at 45% up to 0.34 and
        // is gone by 0.365.
        Color tone = grass + (dry - grass) * (0.55f * step(large, 0.56f) + 0.45f * step(large, 0.68f));
        tone = tone + (lush - tone) * (0.45f * (1 - step(large, 0.34f)));
        return (tone * (1 + fine)).WithAlpha(1);
    });
    for (int i = 0; i < 420; ++i) {
        // Tufts start 1 unit or more from the edges, and no blade reaches further than about 0.7,
        // so none is cut off at the seam.
        const Vector2 at{Speckle(i, 1) * 94 - 47, Speckle(i, 2) * 94 - 47};
        const Ink tuft = i % 3 ? 0x7FBF62 : 0xC7E79A;
        painting.FillNear(tuft, at, 1,
                          [&](Vector2 place) { return Shapes::Line(place, at, at + Vector2{0.25f, 0.5f}, 0.11f); });
        painting.FillNear(tuft, at, 1,
                          [&](Vector2 place) { return Shapes::Line(place, at, at + Vector2{-0.3f, 0.42f}, 0.1f); });
    }
    return painting.Picture();
}

// Out of the way of the site groups, which fill the middle and the back of a village's cell.
bool IsWild(Vector2 place) { return std::abs(place.x) > 302 || place.y > 256 || place.y < -546; }

// Makes three or four plants: one in the middle, the others 5 to 8 away and roughly a third of a
// turn apart. The seed alone decides kind, number and size, so the same seed gives the same grove.
// Kind 3 is pine, 4 is blossom and the lower ones are plain trees.
void Grove(Model& model, Vector2 middle, int seed) {
    const int kind = static_cast<int>(Speckle(seed, 7) * 5);
    for (int i = 0; i < 3 + seed % 2; ++i) {
        const float angle = 2.1f * static_cast<float>(i) + Speckle(seed, i);
        const float way = i == 0 ? 0 : 5 + 3 * Speckle(seed, i, 2);
        const float size = 1.1f + 0.6f * Speckle(seed, i, 3);
        const Model::Placed placed(model, {middle.x + std::cos(angle) * way, 0, middle.y + std::sin(angle) * way}, {},
                                   size);
        if (kind == 3) {
            for (const float tier : {0.0f, 1.0f})
                model.Cone({0, 1 + tier * 2.6f, 0}, 2.3f - tier * 0.7f, 0, 4.2f - tier * 0.6f, 6,
                           Blend(Inks::Pine, 0xBFE07A, 0.1f * tier));
        } else {
            model.Cone({}, 0.55f, 0.4f, 2.4f, 4, Inks::Trunk);
            model.Ball({0, 4.2f, 0}, {2.7f, 2.4f, 2.7f},
                       kind == 4  ? Inks::Blossom
                       : seed % 3 ? Inks::Leaves
                                  : 0x74BC57,
                       0);
        }
    }
}

void Parasol(Model& model, Vector3 place, Ink ink) {
    model.Cylinder(place, 0.12f, 3.2f, 4, Inks::White).Cone(place + Vector3{0, 3, 0}, 2.8f, 0, 1.4f, 8, ink);
    model.Box(place + Vector3{3.4f, 0, 0.6f}, {1.6f, 0.35f, 3.4f}, Lighter(ink, 0.3f));
}

void Boat(Model& model, Vector3 place, float yaw, Ink ink) {
    const Model::Placed placed(model, place, {0, yaw, 0}, 1.3f);
    model.Box({0, -0.3f, 0}, {2.4f, 1.5f, 7}, Inks::White, -0.4f).Box({0, 1.1f, 0}, {3.5f, 0.3f, 8}, ink);
    model.Box({0, 1, 0}, {0.28f, 10.5f, 0.28f}, Inks::Trunk);
    // The last argument of Face is a point behind the face. Taken on both sides in turn, it lets
    // each sail be seen from either side.
    for (const float side : {-1.0f, 1.0f}) {
        model.Face({{0, 2.4f, 0.4f}, {0, 11, 0.4f}, {0.4f, 2.4f, 4.8f}}, Inks::White, {side, 4, 2});
        model.Face({{0, 2.4f, -0.4f}, {0, 9.6f, -0.4f}, {0.3f, 2.4f, -3.9f}}, ink, {side, 4, -2});
    }
}

void Lighthouse(Model& model, Vector3 place) {
    const Model::Placed placed(model, place);
    model.Cylinder({0, 0.05f, 0}, 20, 0.06f, 18, shallow).Cylinder({0, 0.1f, 0}, 15, 0.06f, 18, foam);
    model.Ball({}, {13, 3.4f, 11}, beach, 1, 0.08f).Ball({-1, 2, -1}, {8.5f, 3.4f, 7.5f}, Inks::Grass, 1, 0.08f);
    // Each ring is as wide below as the one under it is on top, 3.5 - 0.3 = 3.2 for the second.
    // Five rings of 4 end at 4.6 + 20 = 24.6, where the platform starts.
    for (int i = 0; i < 5; ++i) {
        const auto ring = static_cast<float>(i);
        model.Cone({0, 4.6f + ring * 4, 0}, 3.5f - 0.3f * ring, 3.2f - 0.3f * ring, 4, 10,
                   i % 2 ? Inks::White : Inks::Red);
    }
    model.Cylinder({0, 24.6f, 0}, 3.2f, 0.6f, 10, Inks::White).Cylinder({0, 25.2f, 0}, 1.6f, 2.6f, 8, Inks::Lamp);
    model.Cone({0, 27.8f, 0}, 2.4f, 0, 2.6f, 10, Inks::Red);
    model.SoftBox({5, 4.4f, 2.5f}, {4.4f, 3, 4}, Inks::Cream, 0.2f)
        .Gable({5, 7.4f, 2.5f}, {4.4f, 2.2f, 4}, 0.4f, Inks::Blue, Inks::Cream);
}

// What people have left on the beaches, and boats before them.
void AddSeaside(Model& model, const Wedge& wedge) {
    constexpr Ink cloths[] = {0xE8645A, 0x4FA3D9, 0xFFC94D, 0x59B08C, 0xF08AA5};
    // The line at 18 is halfway between the steps of LandCoast at 23 and 13, so the sand there is
    // at -1, halfway between -0.5 and -1.5, and the parasols stand at that height. Both contours
    // are read with the same index and must have equally many points.
    const std::vector<Vector2> sand = wedge.Contour(18, 8.5f), water = wedge.Contour(-75, 6);
    const std::size_t first = wedge.IsCcwConnected ? 2 : 1, last = sand.size() - (wedge.IsCwConnected ? 2 : 1);
    for (std::size_t i = first; i < last; ++i) {
        const int seed = wedge.Index * 31 + static_cast<int>(i);
        // The two tests are independent: point 5 of wedge 1 has seed 36, which is even and leaves
        // 1 when divided by 5, so it gets a parasol and a boat.
        if (seed % 2 == 0) Parasol(model, {sand[i].x, -1, sand[i].y}, cloths[seed % 5]);
        if (seed % 5 == 1)
            Boat(model, {water[i].x, seaLevel, water[i].y}, 360 * Speckle(seed, 3), cloths[(seed + 2) % 5]);
    }
    // Behind a village, where its player looks to.
    if (wedge.Index == 2 && !wedge.IsCwConnected) {
        const Vector2 rock = wedge.Contour(-120, 0).back();
        Lighthouse(model, {rock.x - 110, seaLevel, rock.y});
    }
}

bool IsFree(const Wedge& wedge, Vector2 place, float margin) {
    // A hexagon with corners at 576 on the x axis and at 288 beside the flat sides at 576. The
    // point (400, 300) gives 1100 and is inside, (450, 300) gives 1200 and is not.
    const bool isInside = std::abs(place.y) < 576 && 2 * std::abs(place.x) + std::abs(place.y) < 1152;
    return isInside && IsWild(place) && wedge.Contains(place) && wedge.DistanceToBorder(place) > margin;
}

// Where a wood, a field or a pond has room.
std::optional<Vector2> FindPlace(const Wedge& wedge, float margin, std::vector<std::pair<Vector2, float>>& taken,
                                 float radius, int seed) {
    // Tries at most 300 points and takes the first that fits, adding it to taken so that later
    // calls keep clear of it. Without a fit the list stays as it was and the caller leaves the
    // thing out.
    for (int i = 0; i < 300; ++i) {
        // Both seed and seed + 1 are used, so the seeds of two calls must differ by two or more to
        // have points of their own. The root spreads the points evenly over the disc, which at 590
        // just covers the corners of the hexagon; without it they would crowd in the middle.
        const float angle = 6.28318f * Speckle(i, seed, wedge.Index),
                    way = 590 * std::sqrt(Speckle(i, seed + 1, wedge.Index));
        const Vector2 place{std::cos(angle) * way, std::sin(angle) * way};
        if (!IsFree(wedge, place, margin)) continue;
        const bool isTaken = std::ranges::any_of(
            taken, [&](const auto& other) { return (other.first - place).Length() < other.second + radius; });
        if (isTaken) continue;
        taken.emplace_back(place, radius);
        return place;
    }
    return std::nullopt;
}

// A flat, wavy fan of 16 triangles, 0.3927 being a sixteenth of a turn. The radius varies by at
// most 21%. Discs with the same seed have the same outline and fit into one another, on which Pond
// relies. The point far below makes the faces look up.
void Disc(Model& model, Vector2 middle, float radius, float height, Ink ink, int seed) {
    std::vector<Vector3> rim;
    for (int i = 0; i < 16; ++i) {
        const float angle = 0.3927f * static_cast<float>(i);
        const float way =
            radius * (1 + 0.14f * std::sin(angle * 2 + static_cast<float>(seed)) + 0.07f * std::sin(angle * 3));
        rim.push_back({middle.x + std::cos(angle) * way, height, middle.y + std::sin(angle) * way});
    }
    for (std::size_t i = 0; i < rim.size(); ++i)
        model.Face({{middle.x, height, middle.y}, rim[i], rim[(i + 1) % rim.size()]}, ink, {0, -500, 0});
}

// Its crowns close, so that it is a wood from above and not many trees.
void Wood(Model& model, Vector2 middle, float radius, int seed) {
    Disc(model, middle, radius * 1.06f, 0.15f, 0x80BE62, seed);
    const bool isPine = seed % 3 == 1;
    const int count = static_cast<int>(radius * 0.95f);
    for (int i = 0; i < count; ++i) {
        // Turning by 2.4 from tree to tree, close to the golden angle, while the distance grows
        // with the root, gives every tree about the same room. A radius of 42 makes 39 trees, the
        // first 4 from the middle and the last 39.6.
        const float angle = 2.4f * static_cast<float>(i) + Speckle(seed, 5);
        const float way = radius * 0.95f * std::sqrt((static_cast<float>(i) + 0.4f) / static_cast<float>(count));
        const Vector3 place{middle.x + std::cos(angle) * way, 0, middle.y + std::sin(angle) * way};
        const float size = 0.8f + 0.45f * Speckle(seed, i);
        if (isPine) {
            model.Cone(place + Vector3{0, 1, 0}, 5 * size, 0, 13 * size, 6,
                       i % 3 ? Inks::Pine : Blend(Inks::Pine, 0xBFE07A, 0.12f));
        } else {
            model.Cone(place, 0.7f, 0.5f, 4, 4, Inks::Trunk);
            model.Ball(place + Vector3{0, 6.5f * size, 0}, {6 * size, 4.8f * size, 6 * size},
                       i % 9 == 4 ? Ink(0x9CCB5C)
                       : i % 3    ? Inks::Leaves
                                  : Ink(0x74BC57),
                       0);
        }
    }
}

void Field(Model& model, Vector2 middle, int seed) {
    constexpr Ink crops[] = {0xE7C766, 0xA9D468, 0xC9A46E, 0x8CC65F, 0xEBD98A};
    const Model::Placed placed(model, {middle.x, 0, middle.y}, {0, 30 + 60 * static_cast<float>(seed % 3), 0});
    for (int i = 0; i < 4; ++i) {
        // The strips lie at -25.5, -8.5, 8.5 and 25.5. They are 15.5 wide and 17 apart, which
        // leaves a gap of 1.5.
        const float x = static_cast<float>(i) * 17 - 25.5f, length = 46 + 8 * Speckle(seed, i);
        // Steps of two through five crops don't repeat within four strips: seed 0 takes 0, 2, 4
        // and 1.
        const Ink crop = crops[(seed + i * 2) % 5];
        model.Box({x, 0, 0}, {15.5f, 0.7f, length}, crop);
        for (int row = 0; row < 3; ++row)
            model.Box({x - 5 + 5 * static_cast<float>(row), 0.6f, 0}, {1.5f, 0.7f, length - 3}, Lighter(crop, 0.14f));
    }
    for (int i = 0; i < 6; ++i)
        model.Ball({-38, 1, static_cast<float>(i) * 9 - 22}, {3.4f, 2.6f, 4.4f}, Inks::Hedge, 0);
}

void Pond(Model& model, Vector2 middle, int seed) {
    // Each disc is smaller and 0.12 higher than the one before, so that it shows on top. The
    // groves have their middles at 38, beyond the bank, which reaches at most 27 * 1.21 = 32.7.
    Disc(model, middle, 27, 0.12f, 0xD9D08F, seed), Disc(model, middle, 24, 0.24f, shallow, seed);
    Disc(model, middle, 19, 0.36f, Inks::Water, seed);
    for (int i = 0; i < 3; ++i)
        Grove(model,
              middle + Vector2{std::cos(2.1f * static_cast<float>(i)), std::sin(2.1f * static_cast<float>(i))} * 38,
              seed + i);
}

// A way along three of the six sides, so that each side has one. It winds, and meets those of the neighbours at the
// corners.
void AddWays(Model& model, const Wedge& wedge) {
    constexpr int steps = 12;
    constexpr float half = 3.4f;
    const auto add = [&](int side, bool isConnected, bool isFirstHalf) {
        // If connected, wedge 0 draws the first half of side 0 and skips side 5, while wedge 3
        // draws the second half of side 2 and skips side 3. Without the test on side, two cells
        // would lay their ways over each other.
        if (!isConnected || side > 2) return;
        const Vector2 from = Wedge{side, true, true}.Corner(), to = Wedge{(side + 1) % 6, true, true}.Corner();
        const Vector2 along = (to - from).Normalized(), across{-along.y, along.x};
        const auto at = [&](int i) {
            const float share = static_cast<float>(i) / (2 * steps);
            // The first sine winds twice, the second fades it out towards the corners. Both ends
            // and the middle at 0.5 stay on the straight line, so the halves drawn by two wedges
            // meet.
            return from + (to - from) * share + across * (15 * std::sin(share * 12.566f) * std::sin(share * 3.1416f));
        };
        for (int i = isFirstHalf ? 0 : steps; i < (isFirstHalf ? steps : 2 * steps); ++i) {
            const auto edge = [&](int k, float offset, float height) {
                const Vector2 place = at(k) + across * offset;
                return Vector3{place.x, height, place.y};
            };
            for (const auto& [width, height, ink] :
                 {std::tuple{half + 1.2f, 0.2f, Ink(0xB9CF86)}, {half, 0.3f, Ink(0xE6D3A4)}})
                model.Face({edge(i, -width, height), edge(i + 1, -width, height), edge(i + 1, width, height),
                            edge(i, width, height)},
                           ink, {0, -500, 0});
        }
    };
    // The second half of the side before the corner, and the first of the one behind it.
    add((wedge.Index + 5) % 6, wedge.IsCcwConnected, false);
    add(wedge.Index, wedge.IsCwConnected, true);
}

void AddWoods(Model& model, const Wedge& wedge) {
    const int seed = wedge.Index * 57;
    std::vector<std::pair<Vector2, float>> taken;
    AddWays(model, wedge);
    // The largest come first while there is still room, then fields, pond and groves, all with the
    // same taken list. A margin of radius + 24 keeps the circle of the wood behind the step at 24,
    // where the coast begins.
    for (int i = 0; i < 3; ++i) {
        const float radius = 42 - 7 * static_cast<float>(i);
        if (const auto place = FindPlace(wedge, radius + 24, taken, radius + 6, 10 + i * 3))
            Wood(model, *place, radius, seed + i);
    }
    for (int i = 0; i < 2; ++i) {
        if (const auto place = FindPlace(wedge, 60, taken, 44, 30 + i * 3)) Field(model, *place, seed + i);
    }
    if (wedge.Index % 2 == 0) {
        if (const auto place = FindPlace(wedge, 50, taken, 40, 50)) Pond(model, *place, seed);
    }
    for (int i = 0; i < 9; ++i) {
        if (const auto place = FindPlace(wedge, 40, taken, 14, 70 + i * 2)) Grove(model, *place, i + seed);
    }
}

std::string WriteLandSlice(ArtFolder& art, Palette& palette, const Wedge& wedge, const std::string& name) {
    Model ground(palette), things(palette);
    AddSurface(ground, wedge, LandCoast().front());
    // Texture coordinates depend on the position alone, so wedges join without a seam. Cells do as
    // well: the hexagon in IsFree puts neighbours 864 and 576 apart along the two axes, or 0 and
    // 1152, all multiples of 96.
    ground.Project([](Vector3 vertex) { return Vector2{vertex.x / 96, vertex.z / 96}; });
    if (wedge.HasBorder()) {
        AddCoast(things, wedge, LandCoast());
        AddSeaside(things, wedge);
    }
    AddWoods(things, wedge);
    art.AddMesh({name + "Ground"}, ground);
    art.AddMesh({name + "Things"}, things);
    // Doubled braces become single ones in the result. The mesh names must be those of the two
    // calls above.
    art.AddTemplate({name}, fmt::format(R"({{"children":{{
"Ground":{{"components":{{"MeshFilter":{{"mesh":"{0}Ground"}},"MeshRenderer":{{"materials":["CellGroundMaterial"],"shadowCasting":"Off"}}}}}},
"Things":{{"components":{{"MeshFilter":{{"mesh":"{0}Things"}},"MeshRenderer":{{"materials":["CellWater"]}}}}}}}}}})",
                                        name));
    return name;
}

std::string WriteDeepSlice(ArtFolder& art, Palette& palette, const Wedge& wedge, const std::string& name) {
    Model water(palette);
    if (wedge.HasBorder()) {
        AddSurface(water, wedge, DeepCoast().front());
        AddCoast(water, wedge, DeepCoast());
    } else {
        // Same height and colour as the first step of DeepCoast, so that wedges with and without a
        // border meet.
        AddSurface(water, wedge, {0, seaLevel - 0.04f, 0, deepSea});
    }
    art.AddObject({name}, water, "CellWater");
    return name;
}

// Returns the four records, each with six wedges.
std::string WriteSlices(ArtFolder& art, Palette& palette, const char* name, decltype(&WriteLandSlice) write) {
    // Stays without outer braces, so that WriteCellGround can put entries of its own before it.
    // Its names are built like CellLandEdgeR3, from the given name, the kind and the wedge.
    std::string json;
    for (const SliceKind& kind : sliceKinds) {
        json += fmt::format(R"("{}":{{"Templates":[)", kind.Name);
        for (int i = 0; i < 6; ++i) {
            const Wedge wedge{i, kind.IsCcwConnected, kind.IsCwConnected};
            json += fmt::format("\"{}\",", write(art, palette, wedge, fmt::format("{}{}{}", name, kind.Name, i)));
        }
        // Each name ends in a comma, and the bracket takes the place of the last one. The comma
        // after the last kind is removed below.
        json.back() = ']';
        json += "},";
    }
    json.pop_back();
    return json;
}

void WriteSea(ArtFolder& art, Palette& palette) {
    Model sea(palette);
    for (int i = 0; i < 6; ++i) AddSurface(sea, {i, true, true}, {0, seaLevel, 0, Inks::Water});
    for (int i = 0; i < 70; ++i) {
        const Vector3 place{Speckle(i, 1) * 700 - 350, seaLevel + 0.06f, Speckle(i, 2) * 940 - 470};
        const float length = 5 + 7 * Speckle(i, 3);
        // Flat slivers, 5 to 12 long and 0.06 above the sea so that they aren't lost in it. The
        // last point lies below, which makes them look up.
        sea.Face({place, place + Vector3{length / 2, 0, 0.6f}, place + Vector3{length, 0, 0},
                  place + Vector3{length / 2, 0, -0.2f}},
                 0xBDEBF4, place + Vector3{0, -1, 0});
    }
    art.AddObject({"CellSea"}, sea, "CellWater");
}

// Hills with facets and woods on them, for the middle of a cell.
void Hills(Model& model) {
    for (int i = 0; i < 5; ++i) {
        // One hill in the middle and four round it, a fifth of a turn apart. Their size falls from
        // 1 to 0.48.
        const float angle = 1.26f * static_cast<float>(i), way = i == 0 ? 0.0f : 150.0f;
        const float size = 1 - 0.13f * static_cast<float>(i);
        const Vector3 place{std::cos(angle) * way, 0, std::sin(angle) * way};
        model.Ball(place, {95 * size, 40 * size, 85 * size}, i % 2 ? 0x86C468 : 0x7BBB62, 1, 0.12f);
        for (int k = 0; k < 3; ++k)
            Grove(model, {place.x * 1.75f + static_cast<float>(k * 26 - 26), place.z * 1.75f}, i * 3 + k);
    }
}
void Lake(Model& model) {
    const auto ring = [&](float radius, float height, Ink ink) {
        std::vector<Vector3> outline;
        for (int i = 0; i < 28; ++i) {
            const float angle = 6.28318f * static_cast<float>(i) / 28;
            // The waves scale with the radius, so beach, shallows and water keep one outline and
            // nest. Sideways the beach reaches at most 190 * 1.23 = 234, just short of the groves'
            // 235.
            const float way = radius * (1 + 0.16f * std::sin(angle * 2 + 1) + 0.07f * std::sin(angle * 5));
            outline.push_back({std::cos(angle) * way, height, std::sin(angle) * way * 0.75f});
        }
        for (std::size_t i = 0; i < outline.size(); ++i)
            model.Face({{0, height, 0}, outline[i], outline[(i + 1) % outline.size()]}, ink, {0, -500, 0});
    };
    ring(190, 0.12f, beach), ring(178, 0.24f, shallow), ring(160, 0.36f, Inks::Water);
    for (int i = 0; i < 12; ++i)
        Grove(model, {std::cos(0.52f * static_cast<float>(i)) * 235, std::sin(0.52f * static_cast<float>(i)) * 200}, i);
}
void Islet(Model& model) {
    model.Cylinder({0, seaLevel + 0.1f, 0}, 34, 0.05f, 16, shallow)
        .Cylinder({0, seaLevel + 0.15f, 0}, 27, 0.05f, 16, foam);
    model.Ball({0, seaLevel, 0}, {24, 5, 20}, beach, 1, 0.1f)
        .Ball({0, seaLevel + 2.4f, 0}, {15, 4.5f, 12}, Inks::Grass, 1, 0.1f);
    for (const float lean : {-14.0f, 10.0f}) {
        const Model::Placed palm(model, {lean * 0.4f, 3, 0}, {0, lean * 9, lean}, 1.5f);
        model.Cone({}, 0.7f, 0.45f, 8, 5, Inks::Trunk);
        for (int i = 0; i < 6; ++i) {
            // Nested in the placement of the palm, so the leaves lean with the trunk, whose top is
            // at 8. Each box starts at its own zero and so hangs from that top.
            const Model::Placed leaf(model, {0, 8, 0}, {0, 60 * static_cast<float>(i), -22});
            model.Box({2.3f, 0, 0}, {4.6f, 0.2f, 1.1f}, i % 2 ? Inks::Leaves : Inks::Hedge);
        }
    }
}
void Rocks(Model& model) {
    for (int i = 0; i < 5; ++i) {
        const Vector3 place{Speckle(i, 1) * 40 - 20, seaLevel, Speckle(i, 2) * 40 - 20};
        model.Cylinder(place + Vector3{0, 0.08f, 0}, 9, 0.05f, 10, foam)
            .Ball(place, {6, 5 + 4 * Speckle(i, 3), 5}, Inks::Stone, 0, 0.2f);
    }
}
void Boats(Model& model) {
    Boat(model, {-60, seaLevel, 30}, 40, Inks::Red);
    Boat(model, {50, seaLevel, -50}, 130, 0x4FA3D9);
    Boat(model, {90, seaLevel, 80}, 250, 0xFFC94D);
}

struct Landmark {
    const char* Name;
    void (*Build)(Model& model);
};

// They rise and fall with the waves.
void WriteBoats(ArtFolder& art, Palette& palette) {
    Model model(palette);
    Boats(model);
    art.AddMesh({"CellBoats"}, model);
    // Both curves end with the value and slope they began with, so the loop of 4 runs on without a
    // jerk. Their path Boats has to match the child in the template below.
    AddLoop(
        art, "BoatsBob", 4,
        Curve("Boats", "Transform", "LocalPosition.y", "[0,0,0,0],[2,0.8,0,0],[4,0,0,0]") +
            Curve("Boats", "Transform", "LocalEulerAngles.z", "[0,0,0.7,0.7],[1,0.6,0,0],[3,-0.6,0,0],[4,0,0.7,0.7]"));
    art.AddTemplate({"CellBoats"}, fmt::format(R"({{"components":{{"Animator":{{"Controller":"BoatsBob"}}}},
"children":{{"Boats":{{"components":{{{}}}}}}}}})",
                                               DescribeMesh("CellBoats", "NimbPaletteShared")));
}

void WriteDecorations(ArtFolder& art, Palette& palette) {
    for (const Landmark& landmark :
         {Landmark{"CellHills", &Hills}, {"CellLake", &Lake}, {"CellIslet", &Islet}, {"CellRocks", &Rocks}}) {
        Model model(palette);
        landmark.Build(model);
        art.AddObject({landmark.Name}, model, "NimbPaletteShared");
    }
    WriteBoats(art, palette);
    // For the sea the probabilities add up to 100, as 30 + 12 + 12 + 46, and the last entry has no
    // template.
    const auto add = [&](const char* name, const char* decorations) {
        art.AddSettings({name}, "CellDecorationCatalog", fmt::format(R"({{"CenterDecorations":[{}]}})", decorations));
    };
    add("HillDecorations", R"({"Template":"CellHills"})");
    add("LakeDecorations", R"({"Template":"CellLake"})");
    // Most of the sea is empty.
    add("SeaDecorations", R"({"Template":"CellBoats","Probability":30},{"Template":"CellIslet","Probability":12},
{"Template":"CellRocks","Probability":12},{"Probability":46})");
}

// Lies flat, as the clouds over locked land do, and has one of their four pictures.
void AddPuff(Model& model, Vector3 middle, float size, int picture) {
    const float half = size / 2;
    // Only vertices from here on are projected below. Otherwise each new puff would also change
    // the picture of those before it.
    const std::size_t first = model.Vertices().size();
    model.Face({middle + Vector3{-half, 0, -half}, middle + Vector3{-half, 0, half}, middle + Vector3{half, 0, half},
                middle + Vector3{half, 0, -half}},
               Inks::White, middle + Vector3{0, -1, 0});
    const Vector2 corner{static_cast<float>(picture % 3), static_cast<float>(picture / 3)};
    model.Project(
        [&](Vector3 vertex) {
            // Runs from -0.5 to 0.5 across the puff. With the factor 0.96, picture 0 spans 0.02 /
            // 3 to 0.98 / 3 and not the full third.
            const Vector3 from = (vertex - middle) / size;
            // Away from the rims between the pictures.
            return (corner + Vector2{0.5f, 0.5f} + Vector2{from.x, from.z} * 0.96f) / 3;
        },
        first);
}

void WriteCellClouds(ArtFolder& art, Palette& palette) {
    std::string templates;
    for (int cloud = 0; cloud < 3; ++cloud) {
        Model model(palette);
        const float height = 125 + 20 * static_cast<float>(cloud);
        for (int i = 0; i < 5; ++i) {
            // Puffs shrink towards the ends: 104 in the middle and 70.4 at 48 from it, to which
            // the call below adds up to 14.
            const float along = static_cast<float>(i) * 24 - 48, size = 104 - std::abs(along) * 0.7f;
            AddPuff(model, {along, height, 24 * Speckle(i, cloud) - 12}, size + 14 * Speckle(i, cloud, 2),
                    (i + cloud) % 4);
        }
        const std::string name = fmt::format("CellCloud{}", cloud + 1);
        art.AddObject({name}, model, "SiteCloud");
        templates += fmt::format("\"{}\",", name);
    }
    templates.pop_back();
    art.AddSettings({"CellCloudCatalog"}, "CellCloudCatalog",
                    fmt::format(R"({{"CellCloudTemplates":[{}]}})", templates));
}

}

void WriteCellGround(ArtFolder& art, Palette& palette) {
    art.AddTexture({"MeadowTexture"}, PaintMeadow());
    // What lies above the sea looks the same by it.
    art.AddMaterial({"CellWater"}, "Nimb/NimbWater", R"({"_MainTex":"Palette"})");
    art.AddMaterial({"CellGroundMaterial"}, "Nimb/TextureOnly", R"({"_MainTex":"MeadowTexture"})");
    WriteDecorations(art, palette);
    WriteCellClouds(art, palette);
    WriteSea(art, palette);
    // Written once and used by three catalogs below, which differ only in their decorations.
    const std::string land = WriteSlices(art, palette, "CellLand", &WriteLandSlice);
    const std::string deep = WriteSlices(art, palette, "CellDeep", &WriteDeepSlice);
    const auto add = [&](const char* name, const std::string& json) {
        art.AddSettings({name}, "CellGroundTileCatalog", "{" + json + "}");
    };
    add("GroundVillage", R"("GroundType":"Sliced",)" + land);
    add("GroundHill", R"("GroundType":"Sliced","Decorations":"HillDecorations",)" + land);
    add("GroundLake", R"("GroundType":"Sliced","Decorations":"LakeDecorations",)" + land);
    add("GroundSea", R"("GroundType":"Single","Single":"CellSea","Decorations":"SeaDecorations")");
    add("GroundShore", R"("GroundType":"Single","Single":"CellSea")");
    add("GroundDeep", R"("GroundType":"Sliced",)" + deep);
    // These names must be those added above. The border kinds use the same catalogs as the kinds
    // they belong to.
    art.AddSettings(
        {"CellGroundRepo"}, "CellGroundRepo",
        R"({"Village":"GroundVillage","Lake":"GroundLake","Hill":"GroundHill","Sea":"GroundSea","Shore":"GroundShore",
"Deep":"GroundDeep","VillageBorder":"GroundVillage","ShoreBorder":"GroundShore","DeepBorder":"GroundDeep",
"CellCloudCatalog":"CellCloudCatalog"})");
}

}
