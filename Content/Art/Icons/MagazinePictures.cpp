/*
 * Draws a small diorama for each category or theme of the magazine and saves it as a sprite.
 * Scenes holds the data: a name, a colour for the ground and the pieces with their places. Build
 * looks the pieces up by name among the buildings and blocks and sets them on a round base, and
 * WriteMagazinePictures makes a portrait of each result. The builders come from the same functions
 * as the icons, so a change to a building's shape shows here too.
 */
#include <algorithm>

#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Tools/ArtFolder.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Portrait.h"

// What the categories and themes of the magazine are about: a few buildings on a piece of land.
namespace Nimb::Content {

namespace {

// A building that has an icon, or a block.
struct ScenePiece {
    // Has to be spelled exactly as in BuildingIcons or AllBlocks. It is only a view, so the text
    // has to outlive the piece, as the literals in Scenes do.
    std::string_view Name;
    Vector3 Place;
    // Turn is in degrees about the upright axis.
    float Turn = 0, Scale = 1;
};

struct MagazineScene {
    const char* Name;
    Ink Ground;
    std::vector<ScenePiece> Pieces;
};

std::vector<MagazineScene> Scenes() {
    return {{"Green",
             Inks::Grass,
             {{"Icon_Attraction_2x2", {0, 0, -2}, 10, 1.25f},
              {"wheat", {5, 0, 3}, 0, 0.9f},
              {"wheat", {1.4f, 0, 4.4f}, 0, 0.9f},
              {"tree_round", {-6, 0, 0}, 0, 0.7f},
              {"tree_round", {-3.6f, 0, 4.4f}, 40, 0.6f},
              {"tree_pine", {5.6f, 0, -3}, 0, 0.7f}}},
            {"Squares",
             Inks::Slabs,
             {{"Icon_Attraction_3x3", {-1, 0, -2.4f}, 0, 1.15f},
              {"fountain", {3.6f, 0, 3.2f}, 0, 0.8f},
              {"tree_blossom", {-6, 0, 1.6f}, 0, 0.65f},
              {"tree_blossom", {5.6f, 0, -3}, 30, 0.65f},
              {"bench", {-2.6f, 0, 4.6f}, 0, 0.8f}}},
            {"Landmarks",
             Inks::Grass,
             {{"Icon_Attraction_4x4", {0, 0, -1}, 20, 1.1f},
              {"tree_pine", {-6.4f, 0, -1}, 0, 0.7f},
              {"tree_pine", {-5, 0, 3.4f}, 0, 0.6f},
              {"flag", {4.6f, 0, 4.6f}, 0, 0.8f}}},
            {"New",
             Inks::Grass,
             {{"Icon_Building_Townhouse", {-3, 0, -2.4f}, 0, 0.8f},
              {"Icon_Attraction_6x2", {2.8f, 0, 1}, 30, 1.1f},
              {"tree_round", {-5.6f, 0, 3}, 0, 0.65f},
              {"tree_blossom", {4.6f, 0, -4.4f}, 0, 0.7f},
              {"crate", {-1.6f, 0, 4.8f}, 15, 0.8f}}},
            {"Popular",
             Inks::Slabs,
             {{"Icon_Attraction_4x4", {-2.4f, 0, -3}, 20, 0.75f},
              {"Icon_Attraction_3x3", {3, 0, 2}, 0, 0.8f},
              {"tree_blossom", {-5.4f, 0, 3}, 0, 0.7f},
              {"flag", {5.6f, 0, -3.6f}, 0, 0.8f}}},
            {"Park",
             Inks::Grass,
             {{"fountain", {0, 0, -1}, 0, 1.2f},
              {"tree_round", {-5, 0, -2.6f}, 0, 0.9f},
              {"tree_blossom", {4.8f, 0, -3}, 0, 0.9f},
              {"flower_bed", {-3.6f, 0, 3.8f}, 0, 0.9f},
              {"bench", {2.6f, 0, 4.4f}, 10, 0.9f}}},
            {"Corner",
             Inks::Slabs,
             {{"awning", {-1, 0, -3.4f}, 0, 1.4f},
              {"bench", {-2.4f, 0, 2.4f}, 30, 1.1f},
              {"bench", {3, 0, 2.6f}, -30, 1.1f},
              {"parasol_table", {0.4f, 0, 2.4f}, 0, 1},
              {"lamp", {5.2f, 0, -2.4f}, 0, 1},
              {"tree_blossom", {-5.8f, 0, -1}, 0, 0.8f}}},
            {"Tower",
             Inks::Grass,
             {{"Icon_Attraction_4x4", {0, 0, -1.6f}, 30, 1},
              {"bush", {-4, 0, 3}, 0, 0.9f},
              {"hedge", {3.4f, 0, 4}, 20, 0.8f},
              {"tree_pine", {5.4f, 0, -2}, 0, 0.9f},
              {"rock", {-5.8f, 0, -1}, 0, 0.9f}}}};
}

void Build(Model& model, const MagazineScene& scene) {
    // From -1 up to 0, so that pieces placed at height 0 stand on it.
    model.Cylinder({0, -1, 0}, 8.6f, 1, 40, scene.Ground);
    // Both lists are kept for the whole loop, because the searches below give iterators into them.
    const std::vector<Icon> buildings = BuildingIcons();
    const std::vector<BlockShape> blocks = AllBlocks();
    for (const ScenePiece& thing : scene.Pieces) {
        // Made anew in each pass, so that the place, turn and scale of one piece don't carry over
        // to the next.
        const Model::Placed placed(model, thing.Place, {0, thing.Turn, 0}, thing.Scale);
        // Buildings come first, so a block with the same name as a building would not be used. A
        // name that isn't a building's has to be a block's, as that result is built directly.
        const auto building = std::ranges::find(buildings, thing.Name, &Icon::Name);
        building != buildings.end() ? building->Build(model)
                                    : std::ranges::find(blocks, thing.Name, &BlockShape::Name)->Build(model);
    }
}

}

void WriteMagazinePictures(ArtFolder& art, Palette& palette) {
    constexpr int size = 440;
    for (const MagazineScene& scene : Scenes()) {
        Model model(palette);
        Build(model, scene);
        art.AddSprite({std::string("Magazine_") + scene.Name}, DrawPortrait(model, size));
    }
}

}
