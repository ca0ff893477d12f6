/*
 * Builds a small scene for each of three games and stores its portrait as a sprite.
 * WritePlayMapPictures gives each scene a new model and calls its function, which lays the ground
 * first and then sets blocks and dressed figures on it through PlacePlayer and PlaceBlock.
 */
#include <algorithm>

#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Figures/Figures.h"
#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Portrait.h"

// The games that makers of play maps can begin with.
namespace Nimb::Content {

namespace {

void PlacePlayer(Model& model, int look, Vector3 place, float turn) {
    const Model::Placed placed(model, place, {0, turn, 0}, 1.05f);
    BuildDressedFigure(model, look);
}

void PlaceBlock(Model& model, std::string_view name, Vector3 place, float turn = 0, float scale = 1) {
    const Model::Placed placed(model, place, {0, turn, 0}, scale);
    const std::vector<BlockShape> blocks = AllBlocks();
    // Only names that AllBlocks knows may be given, as the result is not checked.
    std::ranges::find(blocks, name, &BlockShape::Name)->Build(model);
}

void CoinHunt(Model& model) {
    model.Cylinder({0, -1, 0}, 8.6f, 1, 40, Inks::Slabs);
    for (const Vector3 place :
         {Vector3{-4.6f, 0, 3.4f}, {-1.4f, 0, 5.6f}, {2.6f, 0, 5}, {5.6f, 0, 1.6f}, {5.2f, 0, -2.6f}}) {
        const Model::Placed placed(model, place, {0, 30, 0}, 1.15f);
        BuildCoin(model);
    }
    PlaceBlock(model, "fountain", {-2.6f, 0, -3.4f}, 0, 1.2f);
    PlaceBlock(model, "tree_blossom", {3.4f, 0, -5.4f}, 0, 0.8f);
    PlacePlayer(model, 1, {0.6f, 0, 2.4f}, 30);
    PlacePlayer(model, 4, {2.8f, 0, -0.4f}, 70);
}

void Race(Model& model) {
    model.Cylinder({0, -1, 0}, 8.6f, 1, 40, Inks::Grass);
    // Turns whatever follows, players included, so the track and the runners keep their straight
    // coordinates. The round ground is already built.
    const Model::Placed turned(model, {}, {0, 40, 0});
    model.Box({0, 0, 0}, {6, 0.1f, 15.6f}, Inks::Paving);
    for (int i = 0; i < 6; ++i) {
        // Every other square lies one further along the track: the first at z 4.4, the second at
        // 5.4. That makes two chequered rows, on top of the paving, which is 0.1 high.
        model.Box({-2.5f + static_cast<float>(i), 0.1f, 4.4f + static_cast<float>(i % 2)}, {1, 0.05f, 1}, Inks::Dark);
    }
    for (const float side : {-3.4f, 3.4f}) model.Box({side, 0, 5}, {0.6f, 5.4f, 0.6f}, Inks::Red);
    // As wide as both posts with their thickness: 2 * (3.4 + 0.3) = 7.4.
    model.SoftBox({0, 4.6f, 5}, {7.4f, 1.2f, 0.8f}, Inks::Red, 0.1f);
    PlacePlayer(model, 2, {-1.3f, 0.1f, 2}, 0);
    PlacePlayer(model, 5, {1.3f, 0.1f, -0.8f}, 0);
    PlacePlayer(model, 7, {-0.8f, 0.1f, -4}, 0);
}

void LastOneStanding(Model& model) {
    model.Cylinder({0, -1, 0}, 8.6f, 0.6f, 40, Inks::Water);
    constexpr Ink inks[] = {Inks::Red, Inks::Blue, Inks::Orange, Inks::White, Inks::Green, Inks::Mint};
    for (int plate = 0; plate < 9; ++plate) {
        // Some have vanished.
        if (plate == 2 || plate == 3) continue;
        // Column and row are counted from the middle one: plate 8 gives x 3.8 and z 3.8, where one
        // of the players stands.
        const float x = static_cast<float>(plate % 3 - 1) * 3.8f, z = static_cast<float>(plate / 3 - 1) * 3.8f;
        // Steps of 5 through six inks keep touching plates apart in colour: plate 4 takes ink 20 %
        // 6 = 2, plate 5 takes ink 1. The top is at -0.6 + 1 = 0.4, the height at which the
        // players stand.
        model.SoftBox({x, -0.6f, z}, {3.4f, 1, 3.4f}, inks[(plate * 5) % std::size(inks)], 0.1f);
    }
    PlacePlayer(model, 3, {0, 0.4f, 0}, 40);
    PlacePlayer(model, 0, {3.8f, 0.4f, 3.8f}, 40);
    PlacePlayer(model, 6, {-3.8f, 0.4f, 3.8f}, 40);
}

}

void WritePlayMapPictures(ArtFolder& art, Palette& palette) {
    constexpr int size = 440;
    const std::pair<const char*, void (*)(Model& model)> games[] = {
        {"PlayMap_CoinHunt", &CoinHunt}, {"PlayMap_Race", &Race}, {"PlayMap_LastOneStanding", &LastOneStanding}};
    for (const auto& [name, build] : games) {
        Model model(palette);
        build(model);
        art.AddSprite({name}, DrawPortrait(model, size));
    }
}

}
