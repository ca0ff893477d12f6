/*
 * Makes the things that mark and cover sites on the ground: fences and warning tape, strips of
 * weeds, dashed outlines of site groups, ground textures with their materials, and the skins that
 * lie under buildings. WriteSites runs the writers in turn. They draw models or pictures, add them
 * to the ArtFolder under a name, and add catalogs whose JSON refers to them by that name, so a
 * name changed in one place has to change in the other. The models share one Palette, so
 * WriteSites has to run before Pictures::Write paints that palette.
 */
#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "Content/Art/Land/GroundLayers.h"
#include "Content/Art/Land/Land.h"
#include "Content/Art/Tools/Atlas.h"

namespace Nimb::Content {

namespace {

// Has to be the name under which Pictures::WriteMaterials adds the shared material, as objects
// refer to it by name only.
constexpr const char* sharedPaint = "NimbPaletteShared";
// Both the painters of skins and their atlas use this size, so that each picture fits its place in
// the atlas.
constexpr int skinPixels = 240;

// Fences stand a little within the land that they go around.
constexpr float fenceLine = HalfTile - 0.5f;

// Posts stand every 1.5 from 0.6 after the start, each with a pointed cap.
void Fence(Model& model, float from, float to) {
    for (float x = from + 0.6f; x < to; x += 1.5f) {
        model.Box({x, 0, fenceLine}, {0.38f, 1, 0.16f}, Inks::White)
            .Cone({x, 1, fenceLine}, 0.24f, 0, 0.25f, 4, Inks::White);
    }
    // The rails run the full length from one end to the other, so that those of neighbouring
    // straight pieces meet. They lie 0.12 off the line of the posts.
    for (const float y : {0.3f, 0.7f})
        model.Box({(from + to) / 2, y, fenceLine - 0.12f}, {to - from, 0.14f, 0.1f}, Inks::Cream);
}
void Post(Model& model) { model.SoftBox({fenceLine, 0, fenceLine}, {0.5f, 1.35f, 0.5f}, Inks::White, 0.15f); }

// Lays the tape in pieces of length 1, red first, then white in turn. The length should be a whole
// number, or the last piece would stick out past the end.
void Tape(Model& model, float from, float to) {
    for (float x = from; x < to; x += 1) {
        const Ink ink = static_cast<int>(x - from) % 2 ? Inks::White : Inks::Red;
        model.Box({x + 0.5f, 0.75f, fenceLine}, {1, 0.3f, 0.06f}, ink);
    }
    model.Cylinder({(from + to) / 2, 0, fenceLine}, 0.12f, 1.2f, 5, Inks::Orange);
}
void Cone(Model& model) {
    const Vector3 place{fenceLine, 0, fenceLine};
    model.Box(place, {0.9f, 0.12f, 0.9f}, Inks::Orange).Cone(place, 0.35f, 0.1f, 1.2f, 7, Inks::Orange);
    // At a height of 0.5 the cone has narrowed to about 0.25, so a band of 0.28 stands out from it
    // instead of vanishing inside.
    model.Cylinder(place + Vector3{0, 0.5f, 0}, 0.28f, 0.25f, 7, Inks::White);
}

// Draws one kind of edge from two functions: one for a line between two X positions, one for a
// corner. The catalog's keys stay the same for each kind and only the name in front of the
// templates differs.
void WriteEdges(ArtFolder& art, Palette& palette, const std::string& name, void (*line)(Model&, float, float),
                void (*corner)(Model&)) {
    Model straight(palette), inner(palette), outer(palette);
    line(straight, -HalfTile, HalfTile);
    // Inner and outer corners look alike but are added as two objects, since the catalog names a
    // template for each.
    corner(inner), corner(outer);
    art.AddObject({name + "Straight"}, straight, sharedPaint);
    art.AddObject({name + "InnerCorner"}, inner, sharedPaint);
    art.AddObject({name + "OuterCorner"}, outer, sharedPaint);
    art.AddSettings({name + "Catalog"}, "SiteEdgeCatalog",
                    fmt::format(R"({{"StraightTemplate":"{0}Straight","InnerCornerTemplate":"{0}InnerCorner",)"
                                R"("OuterCornerTemplate":"{0}OuterCorner"}})",
                                name));
}

// A strip of bare earth with weeds, along X.
void Weeds(Model& model, float halfLength, int seed) {
    constexpr Ink earth = 0xB59A6E;
    // One patch for each unit of length: a half length of 5.5 gives 11 patches at X from -5 to 5,
    // and 1 gives two, at -0.5 and 0.5.
    const int count = static_cast<int>(halfLength * 2);
    for (int i = 0; i < count; ++i) {
        const float x = -halfLength + 0.5f + static_cast<float>(i);
        const float z = Speckle(i, 1, seed) * 1.2f - 0.6f;
        model.Cylinder({x, 0, z}, 0.75f + 0.4f * Speckle(i, 2, seed), 0.05f, 7, i % 2 ? earth : Darker(earth, 0.1f));
        // Weeds grow on odd patches only, and those at 3 and 9 get the paler colour.
        if (i % 2) model.Cone({x, 0, z}, 0.25f, 0, 0.9f, 4, i % 3 ? Inks::Hedge : 0xA8B060);
        // Stones go with patches 2, 6 and 10, which have no weed, and lie on the other side of the
        // middle because Z is turned round. A strip of two patches gets none.
        if (i % 4 == 2) model.Ball({x, 0.15f, -z}, {0.35f, 0.25f, 0.3f}, Inks::Stone, 0, 0.2f);
    }
}

void WriteCleanableSites(ArtFolder& art, Palette& palette) {
    std::string json = "{";
    for (const auto& [name, halfLength] :
         {std::pair{"Straight", 5.5f}, {"Corner", 1.0f}, {"_3Way", 1.0f}, {"_4Way", 1.0f}}) {
        Model weeds(palette);
        // The seed is the half length cut to a whole number: 5 for the straight piece and 1 for
        // the other three, which therefore come out alike.
        Weeds(weeds, halfLength, static_cast<int>(halfLength));
        art.AddObject({std::string("CleanableSite") + name}, weeds, sharedPaint);
        json += fmt::format(R"("{0}Template":"CleanableSite{0}",)", name);
    }
    // Turns the comma after the last entry into the closing brace. This needs at least one entry,
    // or it would overwrite the opening brace.
    json.back() = '}';
    art.AddSettings({"CleanableSiteCatalog"}, "CleanableSiteCatalog", json);
}

// Dashes along X on the side of a site group that lies at -Z, or along Z on the one at -X.
Model GroupLine(Palette& palette, bool isVertical) {
    constexpr float half = 48, dash = 1.4f, step = 5, halfWidth = 0.24f;
    Model model(palette);
    // A dash is drawn only if it fits whole. They start at -47, -42 and so on up to 43, which
    // makes 19, the last of them ending at 44.4.
    for (float from = -half + 1; from + dash <= half; from += step) {
        // Lets one loop serve both directions by choosing which axis runs along the line. The
        // dashes straddle the border at -48, half of their width on each side.
        const auto at = [&](float along, float across) {
            return isVertical ? Vector3{-half + across, 0, along} : Vector3{along, 0, -half + across};
        };
        model.Face({at(from, -halfWidth), at(from, halfWidth), at(from + dash, halfWidth), at(from + dash, -halfWidth)},
                   Inks::White, {0, -1, 0});
    }
    return model;
}

void WriteGroupLines(ArtFolder& art, Palette& palette) {
    art.AddMesh({"SiteGroupHorizontalLine"}, GroupLine(palette, false));
    art.AddMesh({"SiteGroupVerticalLine"}, GroupLine(palette, true));
    Model area(palette);
    area.Face({{-48, 0, -48}, {-48, 0, 48}, {48, 0, 48}, {48, 0, -48}}, Inks::White, {0, -1, 0});
    art.AddMesh({"SiteGroupArea"}, area);
    art.AddSettings({"SiteGroupMeshCatalog"}, "SiteGroupMeshCatalog",
                    R"({"AreaMesh":"SiteGroupArea","HorizontalOutlineMesh":"SiteGroupHorizontalLine",
"VerticalOutlineMesh":"SiteGroupVerticalLine"})");
}

// Grass that goes on without a seam, as large as a site.
Image PaintLawn() {
    // The picture spans two tiles, with the origin in its middle.
    constexpr float size = 2 * Tile;
    constexpr Ink lawn = 0x9ED67A;
    Painting painting(512, size, lawn);
    painting.FillAll(lawn).Tint([](Vector2 place, Color before) {
        // Moves the origin to the corner, so that the noise gets no negative places. Both noises
        // span 24 units, 8 cells of 3 and 32 cells of 0.75, and that has to match the size of the
        // picture for the lawn to join up with itself.
        const Vector2 from = place + Vector2{Tile, Tile};
        const float tone = (SoftNoise(from / 3, 8) - 0.5f) * 0.07f + (SoftNoise(from / 0.75f, 32, 2) - 0.5f) * 0.04f;
        // Red and blue change more than green, so the hue shifts a little along with the
        // brightness. With both noises at 1 the tone is 0.055, which multiplies green by 1.055 and
        // red by 1.0715.
        return Color{before.r * (1 + tone * 1.3f), before.g * (1 + tone), before.b * (1 + tone * 1.2f), 1};
    });
    for (int i = 0; i < 90; ++i) {
        // Keeps the foot of each tuft within 11.5 of the middle, so that its blades are not cut
        // off at the border, where the cut would show as a seam.
        const Vector2 place{Speckle(i, 1) * 23 - 11.5f, Speckle(i, 2) * 23 - 11.5f};
        const Ink tuft = i % 3 ? Darker(lawn, 0.14f) : Lighter(Inks::Meadow, 0.35f);
        for (const float lean : {-0.22f, 0.0f, 0.22f}) {
            painting.Fill(tuft,
                          [&](Vector2 at) { return Shapes::Line(at, place, place + Vector2{lean, 0.42f}, 0.06f); });
        }
        // Every eleventh tuft, from the first on, gets a flower at its foot, painted after the
        // blades so that it covers them.
        if (i % 11 == 0) painting.Fill(Inks::White, [&](Vector2 at) { return Shapes::Circle(at, place, 0.16f); });
    }
    return painting.Picture();
}

// Slanting stripes that repeat every 6 units of x + y. A place is in a stripe where the distance
// to the nearest multiple of 6 is below 1.5: a sum of 7 gives 1 and is inside, 8 gives 2 and is
// outside. The stripes join from one copy to the next only while two tiles are a multiple of 6.
Image PaintWarning() {
    Painting painting(256, 2 * Tile, Inks::Red);
    painting.Fill(
        Inks::Red, [](Vector2 place) { return std::abs(std::remainder(place.x + place.y, 6.0f)) - 1.5f; }, 0.3f);
    return painting.Picture();
}

// A round white light whose colour is the same everywhere, so that only alpha fades. The curve is
// flat at both ends: half of the way out, light is 0.5 and alpha is 0.5 as well.
Image PaintGlow() {
    Image image(64, 64);
    for (int y = 0; y < 64; ++y) {
        for (int x = 0; x < 64; ++x) {
            const Vector2 place{(static_cast<float>(x) - 31.5f) / 32, (static_cast<float>(y) - 31.5f) / 32};
            // Without the lower limit, the corners would get a negative light, and its square
            // would make them visible again.
            const float light = std::max(0.0f, 1 - place.Length());
            image.At(x, y) = Color32(Color{1, 1, 1, light * light * (3 - 2 * light)});
        }
    }
    return image;
}

// Materials name their textures by address. The texture called Palette is not added here but at
// the end of Pictures::Write.
void WriteMaterials(ArtFolder& art) {
    art.AddTexture({"LawnTexture"}, PaintLawn());
    art.AddTexture({"WarningTexture"}, PaintWarning());
    art.AddTexture({"GlowTexture"}, PaintGlow());
    art.AddGroundMaterial({"SiteSkin"}, "Nimb/TextureOnlyTransparent", "LawnTexture", GroundLayer::SiteSkin);
    art.AddGroundMaterial({"SiteRestrict"}, "Nimb/TextureOnlyTransparent", "WarningTexture", GroundLayer::Edge);
    art.AddMaterial({"SitePropNormal"}, "Nimb/NimbPalette", R"({"_MainTex":"Palette"})");
    art.AddMaterial({"SitePropDimmed"}, "Nimb/NimbPalette", R"({"_MainTex":"Palette","_Color":"#C9D3DEFF"})");
    art.AddSettings({"SiteMaterialCatalog"}, "SiteMaterialCatalog",
                    R"({"SiteSkin":"SiteSkin","SitePropNormal":"SitePropNormal","SitePropDimmed":"SitePropDimmed",
"Restrict":"SiteRestrict"})");

    std::string groups = "{";
    for (const auto& [name, color] : {std::pair{"Adjacent", "#FFFFFF80"},
                                      {"Owned", "#FFFBF2E6"},
                                      {"PressUnlockable", "#FFE28AA0"},
                                      {"PressLocked", "#F2858580"},
                                      {"SiteGroupUnlockMaterial", "#FFF3C4B0"}}) {
        // The address always has the prefix, even where the name already starts with it, while the
        // catalog's key is the bare name.
        const std::string address = std::string("SiteGroup") + name;
        art.AddTintedGroundMaterial({address}, color, GroundLayer::Line);
        groups += fmt::format(R"("{}":"{}",)", name, address);
    }
    groups.back() = '}';
    art.AddSettings({"SiteGroupMaterialCatalog"}, "SiteGroupMaterialCatalog", groups);
    art.AddMaterial({"StreetLight"}, "Nimb/StreetLight", R"({"_MainTex":"GlowTexture","_Color":"#FF8F3A3A"})");
    // All of them have good values of their own.
    art.AddSettings(
        {"WorldEffectSettings"}, "WorldEffectSettings",
        R"({"TransparencyFinalAlpha":0.42,"TransparencyMaxShadow":0.6,"ShadowFinalAlpha":0.6,"BuildingFadeThreshold":0.25})");
    art.AddSettings({"RoamingWorldMaterialCatalog"}, "RoamingWorldMaterialCatalog",
                    R"({"StreetLight":"StreetLight","SiteMaterialCatalog":"SiteMaterialCatalog",
"SiteGroupMaterialCatalog":"SiteGroupMaterialCatalog"})");
}

// How far a place lies outside of a building's ground, which goes on to these sides: -X 1, -Z 2, +X 4, +Z 8.
float GroundDistance(Vector2 place, int sides, float margin) {
    // On a side where the ground goes on, the edge is pushed out to three tiles, far beyond the
    // picture, so neither it nor its round corners show. Sides of 1 therefore leave -X open and
    // keep an edge on the other three.
    const auto reach = [&](int side) { return sides & side ? 3 * Tile : HalfTile - margin; };
    const Vector2 low{-reach(1), -reach(2)}, high{reach(4), reach(8)};
    // The result is negative inside. The corner radius shrinks by the margin, so that edges with
    // different margins run parallel around a corner; the margin has to stay below 2.2.
    return Shapes::Box(place, (low + high) / 2, (high - low) / 2, 2.2f - margin);
}

Painting PaintGarden(int sides) {
    constexpr Ink lawn = 0xA9DC82;
    Painting painting(skinPixels, Tile, lawn);
    painting.Fill(lawn, [&](Vector2 place) { return GroundDistance(place, sides, 1); }, 0.85f, 1.6f);
    return painting;
}
// Leaves room for the border of the paving that it may lie on, and is like it.
Painting PaintPlaza(int sides) {
    constexpr float border = 1.3f;
    Painting painting(skinPixels, Tile, Inks::Slabs);
    painting.Fill(Inks::Slabs, [&](Vector2 place) { return GroundDistance(place, sides, border); })
        .Tint([](Vector2 place, Color before) { return PaveWithSlabs(place, before, 0); });
    return painting;
}
Painting PaintFlowerGarden(int sides) {
    Painting painting = PaintGarden(sides);
    // The bed is what lies inside the outer edge at 0.7 but outside the inner one at 1.7, a ring
    // one unit wide. It is missing along sides where the ground goes on, and with all four open
    // there is no bed and so no flower.
    const auto bed = [&](Vector2 place) {
        return std::max(GroundDistance(place, sides, 0.7f), -GroundDistance(place, sides, 1.7f));
    };
    painting.Fill(0xA87B52, bed);
    constexpr Ink petals[] = {0xF27C8A, 0xFFD257, Inks::White, 0xB58BE0};
    for (int i = 0; i < 500; ++i) {
        const Vector2 flower{Speckle(i, 5) * Tile - HalfTile, Speckle(i, 6) * Tile - HalfTile};
        // Skips flowers less than their own radius from the edge of the bed, so none hangs over
        // it.
        if (bed(flower) > -0.2f) continue;
        // Even numbers become leaves. Halving the odd ones first lets them go through all four
        // petals: 1, 3, 5 and 7 give 0, 1, 2 and 3, where the bare remainder would give only 1 and
        // 3.
        painting.Fill(i % 2 ? petals[i / 2 % 4] : Inks::Hedge,
                      [&](Vector2 place) { return Shapes::Circle(place, flower, 0.2f); });
    }
    return painting;
}

void WriteBuildingSkins(ArtFolder& art) {
    Atlas atlas("SegmentSkinAtlas", 6, skinPixels);
    std::string rows;
    for (const auto& [name, draw] :
         {std::pair{"Lawn", &PaintGarden}, {"Plaza", &PaintPlaza}, {"Garden", &PaintFlowerGarden}}) {
        std::string variations, last;
        // One set of sides for each shape: none, one, two that meet, two opposite, three, and all.
        // The other ten of the sixteen sets are quarter turns of these. The last one also becomes
        // the default, so the order matters.
        for (const int sides : {0, 1, 3, 5, 7, 15}) {
            last = atlas.Add(draw(sides));
            variations += fmt::format(R"({{"Connection":{},"Variant":{}}},)", sides, last);
        }
        variations.pop_back();
        const std::string address = std::string("SegmentSkin") + name;
        art.AddSettings(
            {address}, "SegmentSkinCatalog",
            fmt::format(R"({{"Template":"SegmentSkinTile","Default":{},"Variations":[{}]}})", last, variations));
        // True in the first round only, so whichever skin comes first in the list also serves as
        // the default.
        if (rows.empty()) {
            // What buildings stand on that ask for nothing else, in the world and in previews.
            rows = fmt::format(
                R"({{"Key":"SegmentSkin_Default","Catalog":"{0}"}},{{"Key":"SegmentSkin_GrassAlpha_Catalog","Catalog":"{0}"}},)",
                address);
        }
        rows += fmt::format(R"({{"Key":"{}","Catalog":"{}"}},)", name, address);
    }
    rows.pop_back();
    // Has to wait until the loops have added all 18 pictures.
    atlas.Write(art);
    art.AddGroundMaterial({"SegmentSkinMaterial"}, "Nimb/TextureAtlasTransparent", "SegmentSkinAtlasTexture",
                          GroundLayer::BuildingSkin);
    art.AddTemplate(
        {"SegmentSkinTile"},
        R"({"components":{"MeshFilter":{"mesh":"GroundTile"},"MeshRenderer":{"materials":["SegmentSkinMaterial"]}}})");
    art.AddSettings({"SegmentSkinCatalogRepo"}, "SegmentSkinCatalogRepo", fmt::format(R"({{"Catalogs":[{}]}})", rows));
}

}

void WriteSites(ArtFolder& art, Palette& palette) {
    WriteEdges(art, palette, "SiteEdge", &Fence, &Post);
    WriteEdges(art, palette, "SiteDangerEdge", &Tape, &Cone);
    WriteCleanableSites(art, palette);
    WriteGroupLines(art, palette);
    WriteMaterials(art);
    WriteBuildingSkins(art);
}

}
