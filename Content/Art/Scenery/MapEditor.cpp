/*
 * Writes what is needed to edit a map: handles to move and scale, rings to turn, a front marker,
 * the box of an area and a border of light. The helpers add meshes, materials and templates under
 * fixed names, and two settings assets at the end tie these names to their roles. Nothing but the
 * name links a template to its mesh or material, so a renamed part has to be renamed in those
 * strings too. The border also draws on RisingLightTexture, which WriteLightWall adds.
 */
#include <fmt/format.h>

#include <cmath>
#include <numbers>

#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"

// What the editor of play maps shows around the things that it edits.
namespace Nimb::Content {

namespace {

constexpr Ink handleInk = 0x2F80C9;
// The collider of the edited area repeats this as plain numbers, 8 for the size and 4 for the
// middle, and PlayMapArea has the same box. They have to change together.
constexpr float areaSize = 8;

// Along Z, as all handles.
void WriteHandle(ArtFolder& art, Palette& palette, const std::string& name, bool isArrow) {
    Model model(palette);
    {
        // Parts are built upwards along Y, and this turn lays them along +Z. It is in force until
        // the block ends.
        const Model::Placed forward(model, {}, {90, 0, 0});
        model.Cylinder({}, 0.45f, 4, 10, handleInk);
        if (isArrow) {
            model.Cone({0, 4, 0}, 1.3f, 0, 2.8f, 12, handleInk);
        } else {
            model.Box({0, 4, 0}, {2, 2, 2}, handleInk);
        }
    }
    // The arrow ends at 4 + 2.8 = 6.8 and the block at 4 + 2 = 6. The collider below reaches from
    // 3.4 - 4 = -0.6 to 7.4, so it covers both.
    art.AddMesh({name}, model);
    // Thicker than what is seen, since it is meant for fingers.
    art.AddTemplate({name},
                    fmt::format(R"({{"components":{{{},"BoxCollider":{{"Center":[0,0,3.4],"Size":[5,5,8]}}}}}})",
                                DescribeMesh(name, "PlayMapHandle")));
}

void WriteRing(ArtFolder& art, Palette& palette, const std::string& name, Ink ink) {
    constexpr int parts = 36;
    // A 36th of the circle is 4.71 / 36 = 0.131 long. The extra 5% makes it 0.137, so that
    // neighbouring straight pieces overlap along the middle of the ring.
    constexpr float radius = 0.75f, length = 2 * std::numbers::pi_v<float> * radius / parts * 1.05f;
    // Builds the same circle at a chosen thickness, once to be seen and once to be touched.
    const auto build = [&](float width) {
        Model model(palette);
        for (int i = 0; i < parts; ++i) {
            const Model::Placed turned(model, {}, {0, 360.0f * static_cast<float>(i) / parts, 0});
            // A box stands on its place, so it is lowered by half its width to keep the ring
            // centred on the plane y = 0.
            model.Box({0, -width / 2, radius}, {length, width, width}, ink);
        }
        return model;
    };
    art.AddMesh({name}, build(0.03f));
    // More than five times as thick as the visible ring. The collider refers to it by the suffix
    // _Touch, and it is never drawn by this template.
    art.AddMesh({name + "_Touch"}, build(0.16f));
    art.AddTemplate({name}, fmt::format(R"({{"components":{{{},"MeshCollider":{{"Mesh":"{}_Touch"}}}}}})",
                                        DescribeMesh(name, "PlayMapHandle"), name));
}

// A cone with four sides, laid down so that its tip points to +Z, the front of all scenery.
void WriteFrontMarker(ArtFolder& art, Palette& palette) {
    Model model(palette);
    const Model::Placed forward(model, {0, 0.3f, 0}, {90, 0, 0});
    model.Cone({}, 1, 0, 1.6f, 4, Inks::Orange);
    art.AddObject({"PlayMapFrontMarker"}, model, "PlayMapHandle");
}

// A third as thick as glass, with edges that are seen from afar.
void WriteEditedArea(ArtFolder& art, Palette& palette) {
    constexpr float edge = 0.14f, half = areaSize / 2;
    Model sides(palette), edges(palette);
    sides.Box({}, {areaSize, areaSize, areaSize}, Inks::White);
    // Makes the twelve edges of the cube: four posts, then four bars along Z and four along X. In
    // the last box x serves as the Z place, which saves another loop. The upper bars start at 8 -
    // 0.14 = 7.86, so that they end level with the top.
    for (const float x : {-half, half}) {
        for (const float z : {-half, half}) edges.Box({x, 0, z}, {edge, areaSize, edge}, Inks::White);
        for (const float y : {0.0f, areaSize - edge}) {
            edges.Box({x, y, 0}, {edge, edge, areaSize}, Inks::White);
            edges.Box({0, y, x}, {areaSize, edge, edge}, Inks::White);
        }
    }
    // Sides and edges are separate meshes because they get different materials, one transparent
    // and one shared with other objects.
    art.AddMesh({"PlayMapAreaSides"}, sides);
    art.AddMesh({"PlayMapAreaEdges"}, edges);
    art.AddMaterial({"PlayMapAreaSides"}, "Nimb/NimbPaletteTransparent",
                    R"({"_MainTex":"Palette","_Color":"#FFFFFF55"})");
    art.AddTemplate({"PlayMapEditedArea"},
                    fmt::format(R"({{"components":{{"BoxCollider":{{"Center":[0,4,0],"Size":[8,8,8]}}}},"children":{{
"Sides":{{"components":{{{}}}}},"Edges":{{"components":{{{}}}}}}}}})",
                                DescribeMesh("PlayMapAreaSides", "PlayMapAreaSides"),
                                DescribeMesh("PlayMapAreaEdges", "NimbPaletteShared")));
}

void WriteBorder(ArtFolder& art) {
    art.AddMaterial({"PlayMapBorder"}, "Nimb/ParticleAdditive",
                    R"({"_MainTex":"RisingLightTexture","_Color":"#5FB4F0B0"})");
    // The quad has its middle at 2 and is 6 high, so it spans -1 to 5. The dark lowest 15% of the
    // texture takes up 0.9 of that, and the light starts at about -0.1, just below the ground.
    const auto wall = [](std::string_view name, float x, float z, int turn) {
        return fmt::format(R"("{}":{{"position":[{},2,{}],"rotation":[0,{},0],"scale":[1,6,1],"components":{{{}}}}})",
                           name, x, z, turn, DescribeMesh("Quad", "PlayMapBorder"));
    };
    art.AddTemplate({"PlayMapBorder"},
                    fmt::format(R"({{"children":{{{},{},{},{}}}}})", wall("North", 0, 0.5f, 0),
                                wall("South", 0, -0.5f, 180), wall("East", 0.5f, 0, 90), wall("West", -0.5f, 0, 270)));
}

}

void WriteMapEditorParts(ArtFolder& art, Palette& palette) {
    art.AddMaterial({"PlayMapHandle"}, "Nimb/NimbPaletteIgnoreZTest", R"({"_MainTex":"Palette"})");
    WriteHandle(art, palette, "PlayMapMoveHandle", true);
    WriteHandle(art, palette, "PlayMapScaleHandle", false);
    WriteRing(art, palette, "PlayMapTurnRing", handleInk);
    WriteRing(art, palette, "PlayMapFreeRing", Inks::Orange);
    WriteFrontMarker(art, palette);
    WriteEditedArea(art, palette);
    WriteBorder(art);
    // AreaSides names a mesh and AreaMaterial a material, though both are called PlayMapAreaSides.
    art.AddSettings({"PlayMapEditorAsset"}, "PlayMapEditorAsset",
                    R"({"AreaInstanceTemplate":"PlayMapEditedArea","AreaMaterial":"PlayMapAreaSides",
"AreaEdgeMaterial":"NimbPaletteShared","AreaSides":"PlayMapAreaSides","AreaEdges":"PlayMapAreaEdges",
"PlayAreaTemplate":"PlayMapBorder"})");
    // The three axes share one move handle and one scale handle, which point along +Z as they are
    // built.
    art.AddSettings({"PlayMapEditModePivotContainer"}, "PlayMapEditModePivotContainer",
                    R"({"RightXAxisMoveTouchObject":"PlayMapMoveHandle","UpYAxisMoveTouchObject":"PlayMapMoveHandle",
"ForwardZAxisMoveTouchObject":"PlayMapMoveHandle","RightXAxisScaleTouchObject":"PlayMapScaleHandle",
"UpYAxisScaleTouchObject":"PlayMapScaleHandle","ForwardZAxisScaleTouchObject":"PlayMapScaleHandle",
"FixedAxisTemplate":"PlayMapTurnRing","FreeAxisTemplate":"PlayMapFreeRing","FixedScaleRatioByCameraDistance":0.11,
"FreeScaleRatioByCameraDistance":0.16,"DefaultTemplate":"PlayMapFrontMarker"})");
}

}
