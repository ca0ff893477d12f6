/*
 * Paints every road style into one shared texture and writes the meshes, materials and catalogues
 * that use it. WriteRoads drives it: for each style, DescribeTiles and DescribeSidewalk add
 * pictures to the atlas and put the numbers it hands back into JSON, so the atlas can be written
 * only after the last style. The sidewalk pieces are built once for all styles from the table of
 * pieces, whose names also form the template names in the catalogues, so both sides have to spell
 * them alike. Most lists are built with a comma after each entry and lose the last one before use.
 */
#include <fmt/format.h>

#include <cmath>
#include <numbers>

#include "Content/Art/Land/GroundLayers.h"
#include "Content/Art/Land/Land.h"
#include "Content/Art/Land/RoadPictures.h"
#include "Content/Art/Tools/Atlas.h"

namespace Nimb::Content {

namespace {

constexpr const char* material = "RoadMaterial";
constexpr float kerbHeight = 0.25f;
constexpr float inner = Lane, outer = HalfTile;

// Walls show the colour of the line above them.
void Slab(Model& model, const std::vector<Vector2>& outline, std::size_t edges) {
    // Only the first sides of the outline, as many as edges says, get a wall. The rest stay open
    // because they lie inside a larger slab or at the border of the tile.
    std::vector<Vector3> top;
    for (const Vector2 corner : outline) top.push_back({corner.x, kerbHeight, corner.y});
    model.Face(top, Inks::Paving, {0, -100, 0});
    Vector3 middle;
    for (const Vector3 corner : top) middle = middle + corner / static_cast<float>(top.size());
    for (std::size_t i = 0; i < edges; ++i) {
        // The remainder closes the outline: with 4 corners and 4 edges, the last wall runs from
        // corner 3 back to corner 0.
        const Vector3 from = top[i], to = top[(i + 1) % top.size()], down{0, -kerbHeight, 0};
        model.Face({from, to, to + down, from + down}, Inks::Paving, middle);
    }
}

// Angles are in degrees, and both ends are included, so 8 steps give 9 points. From 0 to 90 they
// lie 11.25 degrees apart.
std::vector<Vector2> PointsOnArc(Vector2 center, float radius, float from, float to) {
    constexpr int steps = 8;
    std::vector<Vector2> points;
    for (int i = 0; i <= steps; ++i) {
        const float angle = (from + (to - from) * static_cast<float>(i) / steps) * std::numbers::pi_v<float> / 180;
        points.push_back(center + Vector2{std::cos(angle), std::sin(angle)} * radius);
    }
    return points;
}

// Along +Z.
void Straight(Model& model) {
    Slab(model, {{-HalfTile, inner}, {HalfTile, inner}, {HalfTile, outer}, {-HalfTile, outer}}, 4);
}
// From a road's round corner, towards +X and +Z, over the straight pieces that meet there.
void OuterCorner(Model& model) {
    const Model::Placed above(model, {0, 0.03f, 0});
    // The outline is hollow, so it is cut into triangles that meet at the outer corner: 9 points
    // of the arc and one at each end make 11, hence 10 triangles. Only the first side of each, the
    // one along the curve, gets a wall.
    std::vector<Vector2> curve = PointsOnArc({}, inner, 0, 90);
    curve.insert(curve.begin(), {outer, 0});
    curve.push_back({0, outer});
    for (std::size_t i = 0; i + 1 < curve.size(); ++i) Slab(model, {curve[i], curve[i + 1], {outer, outer}}, 1);
}
// Where two pavements meet around a corner of land.
void InnerCorner(Model& model) {
    std::vector<Vector2> outline = PointsOnArc({outer, outer}, outer - inner, 180, 270);
    // Counted before the corner is added, so the walls follow the 8 sides of the arc and leave out
    // the two straight ones at the tile's border.
    const std::size_t edges = outline.size() - 1;
    outline.push_back({outer, outer});
    Slab(model, outline, edges);
}

// In the colour that the picture has in its middle.
void Rail(Model& model, FunctionRef<void()> build) {
    // Only vertices that build adds are moved to the single place in the picture. Those before
    // them keep their coordinates, which matters because a bridge starts as a copy of a finished
    // sidewalk piece.
    const std::size_t first = model.Vertices().size();
    build();
    model.Project([](Vector3) { return PlaceOnTile({-1.5f, 0, -1.5f}); }, first);
}
void StraightRail(Model& model) {
    Rail(model, [&] {
        // The posts are 3 apart, so on a tile of 12 the outer ones stand 1.5 from its ends and the
        // row goes on evenly on the next tile.
        for (const float x : {-4.5f, -1.5f, 1.5f, 4.5f}) model.Box({x, 0, 5.7f}, {0.3f, 1.4f, 0.3f}, Inks::White);
        for (const float y : {0.8f, 1.3f}) model.Box({0, y, 5.7f}, {Tile, 0.18f, 0.2f}, Inks::White);
    });
}
void CornerRail(Model& model) {
    Rail(model, [&] { model.Box({5.7f, 0, 5.7f}, {0.45f, 1.7f, 0.45f}, Inks::White); });
}

// Ways through the grass have tufts and stones beside them.
void Tufts(Model& model, Vector2 middle, int count) {
    for (int i = 0; i < count; ++i) {
        // A row spreads 5 to either side, a single tuft only 0.5. Every fourth is a stone: a row
        // of 8 has two, at 3 and 7, and a single one is a tuft.
        const float spread = count > 1 ? 5 : 0.5f;
        const Vector3 place{middle.x + (Speckle(i, 1, count) * 2 - 1) * spread, 0,
                            middle.y + Speckle(i, 2) * 1.6f - 0.8f};
        const bool isStone = i % 4 == 3;
        model.Cone(place, isStone ? 0.4f : 0.22f, isStone ? 0.2f : 0, isStone ? 0.25f : 0.6f, isStone ? 5 : 3,
                   isStone ? Inks::Stone : Inks::Hedge);
    }
}

struct Piece {
    const char* Name;
    void (*Build)(Model& model);
    void (*BuildRail)(Model& model);
    // Each has a part of the picture for itself.
    Vector2 Mirrored;
};
// The signs keep the pieces apart in the picture: Straight uses the strip at the top, InnerCorner
// the lower left and OuterCorner the lower right. The corner {HalfTile, HalfTile} lands at (0, 0)
// for InnerCorner and at (1, 0) for OuterCorner.
constexpr Piece pieces[] = {{"Straight", &Straight, &StraightRail, {1, 1}},
                            {"InnerCorner", &InnerCorner, &CornerRail, {-1, -1}},
                            {"OuterCorner", &OuterCorner, &CornerRail, {1, -1}}};

void WriteSidewalkPieces(ArtFolder& art, Palette& palette) {
    for (const Piece& piece : pieces) {
        Model plain(palette);
        piece.Build(plain);
        plain.Project(
            [&](Vector3 vertex) { return PlaceOnTile({vertex.x * piece.Mirrored.x, 0, vertex.z * piece.Mirrored.y}); });
        Model bridge = plain;
        piece.BuildRail(bridge);
        art.AddObject({std::string("Sidewalk") + piece.Name}, plain, material);
        art.AddObject({std::string("Sidewalk") + piece.Name + "Bridge"}, bridge, material);
        Model wild(palette);
        Tufts(wild, piece.Build == &Straight ? Vector2{0, 5} : Vector2{5, 5}, piece.Build == &Straight ? 8 : 1);
        art.AddObject({std::string("Wayside") + piece.Name}, wild, "NimbPaletteShared");
    }
}

std::string DescribeTiles(const RoadStyle& style, Atlas& atlas) {
    // The picture of the first shape is also the default. Since the last commas are cut from both
    // lists, RoadShapes needs at least one entry and RoadVariations has to be 1 or more.
    std::string tiles, variations, first;
    for (const int shape : RoadShapes) {
        const std::string variant = atlas.Add(style.Paint(shape, 0));
        if (first.empty()) first = variant;
        tiles += fmt::format(R"({{"Connections":{},"Variant":{}}},)", shape, variant);
    }
    for (int i = 1; i <= RoadVariations; ++i) {
        variations +=
            fmt::format(R"({{"Connections":5,"Variation":{},"Variant":{}}},)", i, atlas.Add(style.Paint(5, i)));
    }
    tiles.pop_back(), variations.pop_back();
    return fmt::format(R"({{"DefaultVariant":{},"DefaultVariations":[{}],"Variations":[{}]}})", first, tiles,
                       variations);
}

std::string DescribeSidewalk(const RoadStyle& style, Atlas& atlas) {
    std::string json = "{";
    for (const Piece& piece : pieces) {
        json += fmt::format(R"("{0}Template":"{1}{0}","{0}BridgeTemplate":"Sidewalk{0}Bridge",)", piece.Name,
                            style.PaintSidewalk ? "Sidewalk" : "Wayside");
    }
    // A style without a sidewalk gets tufts beside the road but still names the paved bridge
    // pieces, so it needs paving too and borrows that of the first style. The first style
    // therefore has to have PaintSidewalk.
    const std::string paving =
        atlas.Add(style.PaintSidewalk ? style.PaintSidewalk() : RoadStyles().front().PaintSidewalk());
    return json + fmt::format(R"("TextureVariations":[{}]}})", paving);
}

}

Vector2 PlaceOnTile(Vector3 vertex) { return {(vertex.x + HalfTile) / Tile, (vertex.z + HalfTile) / Tile}; }

void WriteRoads(ArtFolder& art, Palette& palette) {
    Atlas atlas("RoadAtlas", 8, RoadPixels);
    std::string rows;
    for (const RoadStyle& style : RoadStyles()) {
        AddTileIcon(art, fmt::format("Icon_Road_{}", style.Key), style.Paint(5, 0).Picture());
        const std::string tiles = fmt::format("Road{}", style.Key), sidewalk = fmt::format("Sidewalk{}", style.Key);
        art.AddSettings({tiles}, "RoadTileCatalog", DescribeTiles(style, atlas));
        art.AddSettings({sidewalk}, "SidewalkCatalog", DescribeSidewalk(style, atlas));
        rows += fmt::format(
            R"({{"Key":"{}","TileCatalog":"{}","SidewalkCatalog":"{}","AddAudioEvent":"event:/se/assemble_blocks_soft"}},)",
            style.Key, tiles, sidewalk);
    }
    rows.pop_back();
    atlas.Write(art);

    Model tile(palette);
    tile.Face({{-HalfTile, 0, -HalfTile}, {-HalfTile, 0, HalfTile}, {HalfTile, 0, HalfTile}, {HalfTile, 0, -HalfTile}},
              Inks::Paving, {0, -1, 0});
    tile.Project(&PlaceOnTile);
    art.AddObject({"GroundTile"}, tile, "RoadTileMaterial");
    art.AddGroundMaterial({"RoadTileMaterial"}, "Nimb/TextureAtlasTransparent", "RoadAtlasTexture", GroundLayer::Road);
    art.AddMaterial({material}, "Nimb/TextureAtlas", R"({"_MainTex":"RoadAtlasTexture"})");
    art.AddSettings({"RoadCatalog"}, "RoadCatalog", R"({"Mesh":"GroundTile","Material":"RoadTileMaterial"})");
    WriteSidewalkPieces(art, palette);
    art.AddSettings(
        {"RoadCatalogRepo"}, "RoadCatalogRepo",
        fmt::format(R"({{"TileTemplate":"GroundTile","ErrorMaterial":"NimbTofuShared",)"
                    R"("DeleteAudioEvent":"event:/se/structure/construction_road_remove","Catalogs":[{}]}})",
                    rows));
}

}
