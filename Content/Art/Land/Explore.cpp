/*
 * Writes the meshes, materials and settings for villages seen from above. Each mesh is put
 * together from the six wedges of a cell with borders on all sides and no waves, so plates, border
 * line and ring are plain hexagons that differ in inset, height and colour. The catalog at the end
 * refers to these assets by name, so a name changed in one place has to change in the other.
 */
#include "Content/Art/Land/Coast.h"
#include "Content/Art/Land/GroundLayers.h"
#include "Content/Art/Land/Land.h"

namespace Nimb::Content {

namespace {

// The ground of a village as it is seen from far above: a plate a little smaller than the cell.
Model Plate(Palette& palette, float border, Ink ink, Ink rim) {
    Model plate(palette);
    for (int i = 0; i < 6; ++i) {
        const Wedge wedge{i, false, false};
        // Above the fields of the land below.
        const CoastStep edge{border + 22, 7, 0, ink};
        AddSurface(plate, wedge, edge);
        // With a border of 60 the rim runs flat from inset 82 to 60, then the side falls from
        // height 7 to 0 between 60 and 52.
        AddCoast(plate, wedge, {edge, {border, 7, 0, rim}, {border - 8, 0, 0, Darker(rim)}});
    }
    return plate;
}

// The line between villages, from the smallest corner of the square around a cell.
void WriteVillageBorder(ArtFolder& art, Palette& palette) {
    Model border(palette);
    // The cell reaches from -576 to 576, so this offset makes it start at 0. The object has to
    // exist before the strips are added.
    const Model::Placed placed(border, {576, 0, 576});
    for (int i = 0; i < 6; ++i) {
        AddCoast(border, {i, false, false}, {{5, 0.5f, 0, Inks::White}, {0, 0.5f, 0, Inks::White}});
    }
    art.AddMesh({"VillageBorderMesh"}, border);
    art.AddTintedGroundMaterial({"VillageBorder"}, "#FFFFFFFF", GroundLayer::Line);
}

}

void WriteExploreArt(ArtFolder& art, Palette& palette) {
    WriteVillageBorder(art, palette);
    WriteExploreSky(art);
    art.AddMesh({"ExploreMyVillage"}, Plate(palette, 60, Inks::Meadow, Inks::Gold));
    art.AddMesh({"ExploreOtherVillage"}, Plate(palette, 60, Inks::Grass, Inks::Cream));
    art.AddMaterial({"ExplorePlate"}, "Nimb/NimbPaletteGlobe", R"({"_MainTex":"Palette"})");
    art.AddMaterial({"ExploreOutline"}, "Nimb/FlatGlobeTransparent", R"({"_Color":"#FFF3C4C0"})");
    art.AddMaterial({"ExploreNightLight"}, "Nimb/StreetLight", R"({"_MainTex":"GlowTexture","_Color":"#FF944080"})");
    Model ring(palette);
    // The ring lies between insets 48 and 30, outside the foot of the plate at 52, and 5 higher
    // than its top.
    for (int i = 0; i < 6; ++i) AddCoast(ring, {i, false, false}, {{48, 12, 0, Inks::Gold}, {30, 12, 0, Inks::Gold}});
    art.AddObject({"ExploreRing"}, ring, "ExplorePlate");
    art.AddSettings(
        {"VillageExploreAssetCatalog"}, "VillageExploreAssetCatalog",
        R"({"MyVillageEffect":"ExploreRing","MyVillageSkinMesh":"ExploreMyVillage","OtherVillageSkinMesh":"ExploreOtherVillage",
"MyVillageSkinMaterial":"ExplorePlate","OtherVillageSkinMaterial":"ExplorePlate","OutlineMaterial":"ExploreOutline",
"NightLightMaterial":"ExploreNightLight"})");
}

}
