/*
 * Paints the kinds of ground a site can have and builds the meshes that show them, along with the
 * coloured grids over marked chunks. A mesh does not stand for one tile: it is centred on a vertex
 * where four tiles meet, and bits tell which of them are ground. WriteSiteTiles builds five such
 * meshes once and shares them among all styles, each of which has its own pictures in the atlas.
 * Painting and meshes rely on one layout, ground in the lower four fifths and border above, so the
 * constants for it bind both. WriteTileGrids stands apart, with its own atlas.
 */
#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Content/Art/Land/GroundLayers.h"
#include "Content/Art/Land/Land.h"
#include "Content/Art/Tools/Atlas.h"

namespace Nimb::Content {

namespace {

// A tile's picture fills four fifths of its part of the texture. The strip above shows its border, from within to
// without.
constexpr float pictureShare = 0.8f;
// The size of a whole picture in metres, strip included: 15 for a tile of 12. Paintings count from
// their middle, so the part with the ground reaches from -7.5 to 4.5 and has its middle at (12 -
// 15) / 2 = -1.5, the offset that the painters below use.
constexpr float pictureSize = Tile / pictureShare;
constexpr int groundPixels = 240;
// The heights in the picture where the meshes begin and end the border. They stay a little inside
// the strip from 0.8 to 1, so that filtering does not draw in the ground below or the next picture
// above.
constexpr float firstBorder = 0.83f, lastBorder = 0.98f;
constexpr float borderWidth = 1.2f;
// The radius of the outer line around a corner. It has to be larger than borderWidth, since the
// inner line of a convex corner has what is left: 3.2 - 1.2 = 2.
constexpr float rounding = 3.2f;

constexpr Ink flowerInks[] = {0xF27C8A, 0xFFD257, Inks::White, 0xB58BE0, 0xFF9D5C};

// Border needs at least two colours, because Paint blends between neighbours. For grass, sand and
// flowers the first one equals Base, so the border begins without a seam.
struct GroundStyle {
    const char* Key;
    Ink Base;
    // The picture of a tile around the middle of the ground, again and again.
    void (*Paint)(Painting& painting, int variant);
    // Its border: colours at equal steps, which fade away in the end.
    std::vector<Ink> Border;
    bool RequireBridge = false;
    const char* Footstep = "Dirt";
};

// Small things strewn over a tile that keep away from its edges, where the next tile may be turned.
void Strew(int count, int seed, FunctionRef<void(Vector2 place, int index)> add) {
    const Vector2 middle{(Tile - pictureSize) / 2, (Tile - pictureSize) / 2};
    for (int i = 0; i < count; ++i) {
        // With Speckle between 0 and 1, places lie up to 5.3 from the middle of the tile. On a
        // tile of 12 that leaves 0.7 to the edge, enough for a lily pad with a radius of 0.55. The
        // seed decides the places, so variants with different seeds are strewn differently.
        const Vector2 place{Speckle(i, 1, seed) * 10.6f - 5.3f, Speckle(i, 2, seed) * 10.6f - 5.3f};
        add(middle + place, i);
    }
}

void PaintGrass(Painting& painting, int variant) {
    Strew(26, 3 + variant, [&](Vector2 middle, int i) {
        // Each third tuft is a light one, and in variant 1 just these carry a white flower: 9 of
        // the 26.
        const Ink tuft = i % 3 ? Darker(Inks::Grass, 0.12f) : Lighter(Inks::Meadow, 0.3f);
        painting.Fill(tuft,
                      [&](Vector2 place) { return Shapes::Line(place, middle, middle + Vector2{0.1f, 0.4f}, 0.08f); });
        if (variant == 1 && i % 3 == 0)
            painting.Fill(Inks::White, [&](Vector2 place) { return Shapes::Circle(place, middle, 0.13f); });
    });
}

void PaintPaving(Painting& painting, int variant) {
    const Vector2 middle{(Tile - pictureSize) / 2, (Tile - pictureSize) / 2};
    painting.Tint([&](Vector2 place, Color before) { return PaveWithSlabs(place - middle, before, variant); });
    if (variant == 0) return;
    for (int i = 0; i < 25; ++i) {
        // The stones sit on the middles of slabs, which are 2 wide and lie at even distances from
        // the middle of the tile. Because a row has 5 places, an odd number, taking every second
        // index gives a chequered pattern of 13 stones.
        const Vector2 stone = middle + Vector2{static_cast<float>(i % 5) * 2 - 4, static_cast<float>(i / 5) * 2 - 4};
        if (i % 2 == 0)
            painting.Fill(
                Inks::Brick,
                [&](Vector2 place) { return std::abs(place.x - stone.x) + std::abs(place.y - stone.y) - 0.42f; }, 0.7f);
    }
}

void PaintSand(Painting& painting, int variant) {
    Strew(30, 11 + variant, [&](Vector2 middle, int i) {
        const Ink grain = i % 4 ? Darker(0xF3E2B3, 0.08f) : Lighter(0xF3E2B3, 0.5f);
        painting.Fill(grain, [&](Vector2 place) {
            return variant ? Shapes::Line(place, middle, middle + Vector2{0.9f, 0.1f}, 0.07f)
                           : Shapes::Circle(place, middle, 0.12f);
        });
    });
}

// Beds look the same from all sides, since tiles are turned.
void PaintFlowers(Painting& painting, int variant) {
    const Vector2 middle{(Tile - pictureSize) / 2, (Tile - pictureSize) / 2};
    constexpr float step = 1.2f;
    for (int i = 0; i < 81; ++i) {
        const int column = i % 9, row = i / 9;
        const Vector2 plant =
            middle + Vector2{static_cast<float>(column - 4) * step, static_cast<float>(row - 4) * step};
        // The rings count from 0 in the middle to 4 at the rim, so each has its own ink and
        // variant 0 looks alike from all four sides. The plant in a corner is in ring 4 and takes
        // the last ink. Variant 1 spreads the inks by index instead.
        const int ring = std::max(std::abs(column - 4), std::abs(row - 4));
        const Ink petals = flowerInks[(variant ? i * 7 : ring) % 5];
        const auto disc = [&](Ink ink, float radius, Vector2 aside) {
            // The 1 limits painting to the surroundings of the plant and has to cover the discs.
            // The leaves reach farthest, 0.08 + 0.54 = 0.62.
            painting.FillNear(ink, plant, 1,
                              [&](Vector2 place) { return Shapes::Circle(place, plant + aside, radius); });
        };
        disc(Darker(Inks::Leaves, 0.1f), 0.54f, {0, -0.08f});
        for (const Vector2 aside : {Vector2{-0.2f, -0.12f}, Vector2{0.2f, -0.12f}, Vector2{0, 0.2f}})
            disc(petals, 0.24f, aside);
    }
}

void PaintWater(Painting& painting, int variant) {
    Strew(7, 31 + variant, [&](Vector2 middle, int) {
        painting.Fill(
            Lighter(Inks::Water, 0.45f),
            [&](Vector2 place) { return Shapes::Line(place, middle, middle + Vector2{1.2f, 0}, 0.07f); }, 0.8f);
    });
    if (variant == 0) return;
    // A fixed seed is enough, since only variant 1 gets this far. Pads 1 and 3 bloom.
    Strew(4, 41, [&](Vector2 middle, int i) {
        painting.Fill(Inks::Hedge, [&](Vector2 place) { return Shapes::Circle(place, middle, 0.55f); });
        if (i % 2) painting.Fill(Inks::Blossom, [&](Vector2 place) { return Shapes::Circle(place, middle, 0.2f); });
    });
}

const std::vector<GroundStyle>& GroundStyles() {
    static const std::vector<GroundStyle> styles{
        {"Grass", 0xA9DC82, &PaintGrass, {0xA9DC82, 0x93CC6E, 0x93CC6E}},
        {"Paving", Inks::Slabs, &PaintPaving, {0xF2EAD8, 0xF2EAD8, 0xCFC3A8, 0xCFC3A8}, false, "Hard"},
        {"Sand", 0xF3E2B3, &PaintSand, {0xF3E2B3, 0xE9D7A4, 0xD5CF8E}},
        {"Flowers", 0x8CCB68, &PaintFlowers, {0x8CCB68, 0x7FBF5E, 0x8FCB6C}},
        {"Water", Inks::Water, &PaintWater, {0x8FDCE8, 0xC9F0F2, 0xEAD9A6, 0xE9DDAF, 0xB9CF86}, true}};
    return styles;
}

Painting Paint(const GroundStyle& style, int variant) {
    Painting painting(groundPixels, pictureSize, style.Base);
    painting.FillAll(style.Base);
    style.Paint(painting, variant);
    // The border covers whatever was painted there.
    return std::move(painting.Tint([&](Vector2 place, Color before) {
        // Turns the place, which counts from the middle, into a share of the picture from 0 below
        // to 1 above. The border's first colour already begins at 0.812, below the 0.83 that the
        // meshes use.
        const float height = place.y / pictureSize + 0.5f;
        if (height < pictureShare + 0.012f) return before;
        // From 0 at the inner line to 1 at the outer. With three colours, 0.5 gives step 1, which
        // is the second colour itself. At 1 the step is 2, but the index is held at 1 so that
        // index + 1 still exists, and the blend is then wholly the third colour.
        const float way = std::clamp((height - firstBorder) / (lastBorder - firstBorder), 0.0f, 1.0f);
        const float step = way * static_cast<float>(style.Border.size() - 1);
        const auto index = std::min(static_cast<std::size_t>(step), style.Border.size() - 2);
        const Ink ink = Blend(style.Border[index], style.Border[index + 1], step - static_cast<float>(index));
        const auto part = [&](int shift) { return static_cast<float>(ink >> shift & 255) / 255; };
        // Shifts by 16, 8 and 0 take red, green and blue. The border stays opaque for two thirds
        // of the way and then fades: at 0.9 the opacity is 0.3, at 1 it is 0.
        return Color{part(16), part(8), part(0), std::min(1.0f, (1 - way) * 3)};
    }));
}

// Vertices between -HalfTile and HalfTile come out between 0 and 0.8, so the ground never reaches
// into the border strip.
Vector2 PlaceInPicture(Vector3 vertex) { return PlaceOnTile(vertex) * pictureShare; }

// Half of a border: within and without. Seen from above, the ground lies to the left of it.
struct Border {
    std::vector<Vector2> Inside, Outside;
    // Points are added in pairs, so both lists have the same length and equal indices lie opposite
    // each other. AddPart relies on that when it makes a quad from two neighbouring pairs.
    void Add(Vector2 inside, Vector2 outside) { Inside.push_back(inside), Outside.push_back(outside); }
};

// Round the corner of one tile, from -Z to -X of the vertex.
Border ConvexBorder() {
    // Comes in straight from -Z, follows a quarter circle in 6 steps of 15 degrees and leaves
    // straight towards -X. At angle 0 the pair is {-1.2, -3.2} and {0, -3.2}, in line with the
    // pair before it, so there is no kink.
    Border border;
    border.Add({-borderWidth, -HalfTile}, {0, -HalfTile});
    for (int i = 0; i <= 6; ++i) {
        const float angle = std::numbers::pi_v<float> / 12 * static_cast<float>(i);
        const Vector2 way{std::cos(angle), std::sin(angle)}, center{-rounding, -rounding};
        border.Add(center + way * (rounding - borderWidth), center + way * rounding);
    }
    border.Add({-HalfTile, -borderWidth}, {-HalfTile, 0});
    return border;
}
Border StraightBorder() {
    Border border;
    border.Add({HalfTile, -borderWidth}, {HalfTile, 0});
    border.Add({-HalfTile, -borderWidth}, {-HalfTile, 0});
    return border;
}
// Around the missing tile at -X +Z.
Border ConcaveBorder() {
    Border border;
    border.Add({borderWidth, HalfTile}, {0, HalfTile});
    for (int i = 0; i <= 6; ++i) {
        const float angle = -std::numbers::pi_v<float> / 12 * static_cast<float>(i);
        const Vector2 way{std::cos(angle), std::sin(angle)}, center{-rounding, rounding};
        // Here the ground lies outside the circle, so the inner line has the larger radius, 3.2 +
        // 1.2 = 4.4.
        border.Add(center + way * (rounding + borderWidth), center + way * rounding);
    }
    border.Add({-HalfTile, -borderWidth}, {-HalfTile, 0});
    return border;
}

Vector3 OnGround(Vector2 place) { return {place.x, 0, place.y}; }

// All between the border and a corner from which one sees all of it.
void AddPart(Model& model, const Border& border, Vector2 center, std::vector<Vector2> before = {},
             const std::vector<Vector2>& after = {}) {
    const Vector3 below{0, -1, 0};
    const std::size_t first = model.Vertices().size();
    // The points before, the inner line and the points after have to form one unbroken path, which
    // is filled with triangles that meet at center. For case 3 the path is the line at -1.2
    // followed by low, which takes two triangles.
    std::vector<Vector2> outline = std::move(before);
    outline.insert(outline.end(), border.Inside.begin(), border.Inside.end());
    outline.insert(outline.end(), after.begin(), after.end());
    for (std::size_t i = 0; i + 1 < outline.size(); ++i)
        model.Face({OnGround(center), OnGround(outline[i]), OnGround(outline[i + 1])}, Inks::Grass, below);
    // Starts at first because case 5 adds two parts to one model. Without it, the second part
    // would also overwrite the border coordinates of the first.
    model.Project(&PlaceInPicture, first);
    for (std::size_t i = 0; i + 1 < border.Inside.size(); ++i) {
        const std::size_t start = model.Vertices().size();
        const std::vector<Vector3> strip{OnGround(border.Inside[i]), OnGround(border.Inside[i + 1]),
                                         OnGround(border.Outside[i + 1]), OnGround(border.Outside[i])};
        model.Face(strip, Inks::Grass, below);
        model.Project(
            [&](Vector3 vertex) {
                // The border's colours change only with height, so 0.4 is just some place across
                // the picture. The side is found by exact comparison, which works as long as the
                // vertices are the very points given to Face.
                const bool isOutside = vertex == strip[2] || vertex == strip[3];
                return Vector2{0.4f, isOutside ? lastBorder : firstBorder};
            },
            start);
    }
}

// By the tiles of the ground around the vertex: left bottom 1, right bottom 2, right top 4, left top 8.
Model BuildCorner(Palette& palette, int tiles) {
    Model model(palette);
    const Vector2 low{-HalfTile, -HalfTile}, right{HalfTile, -HalfTile}, high{HalfTile, HalfTile};
    // Of the 15 ways to have ground around a vertex, each is one of these five after quarter
    // turns: 2, 4 and 8 are turns of 1, and 10 is 5 turned once. The default case fills all four
    // tiles and has no border, so it is right for 15 only.
    switch (tiles) {
        case 1: AddPart(model, ConvexBorder(), low); break;
        case 3: AddPart(model, StraightBorder(), right, {}, {low}); break;
        case 5: {
            AddPart(model, ConvexBorder(), low);
            Border other = ConvexBorder();
            // Negating both numbers is a half turn and not a mirroring, so the ground stays to the
            // left of the border.
            for (auto* line : {&other.Inside, &other.Outside}) {
                for (Vector2& place : *line) place = -place;
            }
            AddPart(model, other, high);
            break;
        }
        case 7: AddPart(model, ConcaveBorder(), right, {high}, {low}); break;
        default:
            model.Face({OnGround(low), OnGround({-HalfTile, HalfTile}), OnGround(high), OnGround(right)}, Inks::Grass,
                       {0, -1, 0});
            model.Project(&PlaceInPicture);
    }
    return model;
}

// Marked chunks around a corner, with thin lines between them and a thick one where others begin.
Painting PaintGridCorner(int tiles, Ink ink) {
    const auto isMarked = [&](Vector2 place) {
        // A place on an axis counts as left or bottom. For example, {1, -1} is at the right
        // bottom, so bit 2 is tested.
        const bool isRight = place.x > 0, isTop = place.y > 0;
        return (tiles & (isTop ? isRight ? 4 : 8 : isRight ? 2 : 1)) != 0;
    };
    const auto isAtEdge = [&](Vector2 place, float width, bool hasNeighbour) {
        // Looks at the place mirrored across the near axis and compares whether that one is
        // marked. With tiles 3, {0.1, -3} has the marked {-0.1, -3} opposite and belongs to a thin
        // line, while {3, -0.2} faces the unmarked {3, 0.2} and belongs to a thick one.
        return (std::abs(place.x) < width && isMarked({-place.x, place.y}) == hasNeighbour) ||
               (std::abs(place.y) < width && isMarked({place.x, -place.y}) == hasNeighbour);
    };
    const auto fill = [&](Painting& painting, Ink part, float opacity, FunctionRef<bool(Vector2)> isPart) {
        // A negative value means inside, as with the other shapes. Unmarked chunks are left out
        // here for all three layers, so the thick line lies wholly on the marked side.
        painting.Fill(part, [&](Vector2 place) { return isMarked(place) && isPart(place) ? -1.0f : 1.0f; }, opacity);
    };
    Painting painting(groundPixels, Tile, ink);
    fill(painting, ink, 0.34f, [](Vector2) { return true; });
    fill(painting, Inks::White, 0.5f, [&](Vector2 place) { return isAtEdge(place, 0.14f, true); });
    fill(painting, Lighter(ink, 0.6f), 1, [&](Vector2 place) { return isAtEdge(place, 0.35f, false); });
    return painting;
}

// Lies on whole tiles of water, from their corner on.
void WriteWaterStencil(ArtFolder& art, Palette& palette) {
    Model water(palette);
    water.Face({{0, 0, 0}, {0, 0, Tile}, {Tile, 0, Tile}, {Tile, 0, 0}}, Inks::Water, {0, -1, 0});
    art.AddMesh({"WaterStencil"}, water);
    art.AddGroundMaterial({"WaterStencil"}, "Nimb/WaterStencil", "SiteTileAtlasTexture", GroundLayer::SiteTile);
}

}

Color PaveWithSlabs(Vector2 place, Color before, int seed) {
    constexpr float slab = 2;
    constexpr int inTile = static_cast<int>(Tile / slab);
    // Numbers the slabs around the tile, so that one cut by the edge gets the same tone on both
    // sides. On a tile of 12, way -6 gives (-3 + 12) % 6 = 3 and way 6 gives (3 + 12) % 6 = 3.
    // Adding 2 * inTile comes first because % keeps the sign of a negative number.
    const auto index = [&](float way) { return (static_cast<int>(std::lround(way / slab)) + 2 * inTile) % inTile; };
    // The distance to the nearest joint. Slabs are centred on even metres, so joints run along the
    // odd ones: 1 gives 0 and 2 gives 1.
    const auto toJoint = [&](float way) { return std::abs(std::remainder(way - slab / 2, slab)); };
    const bool isJoint = std::min(toJoint(place.x), toJoint(place.y)) < 0.06f;
    const float tone = isJoint ? 0.88f : 0.97f + 0.05f * Speckle(index(place.x), index(place.y), seed);
    // The tone is for the colour alone, so the opacity from before is set again.
    return (before * tone).WithAlpha(before.a);
}

void WriteSiteTiles(ArtFolder& art, Palette& palette) {
    std::string slices;
    for (const int tiles : {1, 3, 5, 7, 15}) {
        const std::string mesh = fmt::format("SiteTileCorner{}", tiles);
        art.AddMesh({mesh}, BuildCorner(palette, tiles));
        slices += fmt::format(R"({{"Connections":{},"Mesh":"{}"}},)", tiles, mesh);
    }
    slices.pop_back();
    Atlas atlas("SiteTileAtlas", 4, groundPixels);
    std::string rows;
    for (const GroundStyle& style : GroundStyles()) {
        AddTileIcon(art, fmt::format("Icon_SiteTile_{}", style.Key), Paint(style, 0).Picture(), pictureShare);
        std::string variants;
        for (int variant = 0; variant < 2; ++variant) {
            // Names count from 1 and variants from 0, so SiteTileGrass1 shows variant 0.
            const std::string name = fmt::format("SiteTile{}{}", style.Key, variant + 1);
            // The slices are the same text in each catalogue; Variant picks the picture.
            // RequireBridge also decides about the stencil, which among these styles only water
            // turns on.
            art.AddSettings({name}, "SiteTileCatalog",
                            fmt::format(R"({{"Slices":[{}],"Material":"SiteTileMaterial","Variant":{},)"
                                        R"("RenderStencil":{}}})",
                                        slices, atlas.Add(Paint(style, variant)), style.RequireBridge));
            variants += fmt::format("\"{}\",", name);
        }
        variants.pop_back();
        rows += fmt::format(R"({{"Key":"{}","RequireBridge":{},"TileCatalogs":[{}],"FootstepType":"{}",)"
                            R"("AddAudioEvent":"event:/se/assemble_blocks_soft"}},)",
                            style.Key, style.RequireBridge, variants, style.Footstep);
    }
    rows.pop_back();
    // Written only now that all five styles have added their two pictures.
    atlas.Write(art);
    AddEraserIcon(art);
    art.AddGroundMaterial({"SiteTileMaterial"}, "Nimb/TextureAtlasTransparent", "SiteTileAtlasTexture",
                          GroundLayer::SiteTile);
    WriteWaterStencil(art, palette);
    art.AddSettings({"SiteTileCatalogRepo"}, "SiteTileCatalogRepo",
                    fmt::format(R"({{"Catalogs":[{}],"StencilMesh":"WaterStencil","StencilMaterial":"WaterStencil",)"
                                R"("DeleteAudioEvent":"event:/se/structure/construction_road_remove"}})",
                                rows));
}

void WriteTileGrids(ArtFolder& art) {
    Atlas atlas("TileGridAtlas", 4, groundPixels);
    constexpr int shapes[] = {1, 3, 5, 7, 15};
    const std::pair<const char*, Ink> grids[] = {{"TileGridAddable", 0x3F9BE0}, {"TileGridDeletable", 0xE8645A}};
    for (const auto& [name, ink] : grids) {
        for (const int tiles : shapes) atlas.Add(PaintGridCorner(tiles, ink));
    }
    // Counts through the atlas in the order in which the loop above filled it, so both loops have
    // to walk the grids and shapes alike. The shape 5 of TileGridDeletable, for example, is
    // picture 5 + 2 = 7.
    int picture = 0;
    for (const auto& [name, ink] : grids) {
        std::string elements;
        for (const int tiles : shapes)
            elements += fmt::format(R"({{"Flags":{},"Uv4":{}}},)", tiles, atlas.DescribeRect(picture++));
        elements.pop_back();
        art.AddSettings(
            {name}, "TileGridCatalog",
            fmt::format(R"({{"CommonMesh":"Quad","CommonMaterial":"TileGrid","Elements":[{}]}})", elements));
    }
    atlas.Write(art);
    art.AddGroundMaterial({"TileGrid"}, "Nimb/FlatAtlasTransparent", "TileGridAtlasTexture", GroundLayer::Grid);
}

}
