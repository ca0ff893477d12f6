/*
 * Builds a small scene for each event page and saves its portrait as a sprite. WriteEventPictures
 * holds the table of page names and builder functions, and runs each builder on its own model with
 * the shared palette. Many builders start with PlaceLand and then put buildings or blocks on it by
 * name, so those names have to stay as they are where the pieces are defined.
 */
#include <algorithm>

#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Icons/PictureModels.h"
#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Portrait.h"

// One for each page of the event panel, by which players know its tab.
namespace Nimb::Content {

using namespace PictureModels;

namespace {

void PlaceLand(Model& model, Ink ink = Inks::Grass) {
    // The cone ends at -0.1, where the cylinder starts, and that ends at 0, so things placed at
    // height 0 stand on the land. Both have six sides and a radius of 5 where they meet.
    model.Cone({0, -1.3f, 0}, 4.2f, 5, 1.2f, 6, Darker(ink, 0.3f)).Cylinder({0, -0.1f, 0}, 5, 0.1f, 6, ink);
}

void FirstHouse(Model& model) {
    PlaceLand(model);
    PutBuilding(model, "Icon_Building_Cottage", {{}, 0, 0.8f});
}
void PlaceGift(Model& model, std::string_view name, Vector3 place, float scale) {
    const Model::Placed placed(model, place, {}, scale);
    // Kept in a variable, as the search gives an iterator into it. The name has to be exactly that
    // of a gift, because the piece found is built at once.
    const std::vector<SceneryPiece> gifts = Gifts();
    std::ranges::find(gifts, name, &SceneryPiece::Name)->Build(model);
}
void ManyGifts(Model& model) {
    PlaceGift(model, "Gift_Gold", {}, 1);
    PlaceGift(model, "Gift_Red", {1.6f, 0, 1.8f}, 0.7f);
}
void TwoFriends(Model& model) {
    PutPipo(model, 4, Inks::Orange, {{1, 0, -1}, 40});
    PutPipo(model, 9, Inks::Green, {{-1, 0, 1}, 40});
}
void SeasonNews(Model& model) {
    PlaceLand(model);
    PutBlock(model, "tree_pine", {{1.4f, 0, -1.8f}, 0, 1.2f});
    PutBlock(model, "signpost", {{-1.2f, 0, 1.6f}, 30, 1.4f});
}
void GreenLand(Model& model) {
    PlaceLand(model);
    PutBlock(model, "tree_round", {{1.2f, 0, -1.4f}, 0, 1.1f});
    PutBlock(model, "tree_pine", {{-2.2f, 0, -0.6f}, 0, 0.75f});
    PutBlock(model, "flower_bed", {{0.4f, 0, 2.2f}, 0, 0.7f});
}
void LostStar(Model& model) {
    const Model::Placed turned(model, {}, facing);
    PutStar(model, 5, Inks::Gold);
}
void NeighborHouse(Model& model) {
    PlaceLand(model, Inks::Slabs);
    PutBuilding(model, "Icon_Building_Townhouse", {{0, 0, -0.4f}, 0, 0.74f});
    PutBlock(model, "flag", {{3, 0, 2.4f}, 0, 0.8f});
}
void SpringErrands(Model& model) {
    PutBlock(model, "crate", {{-1, 0, 0}, 15, 1.2f});
    PutBlock(model, "barrel", {{1.6f, 0, -0.6f}, 0, 1.2f});
    PutBlock(model, "cabbages", {{0.6f, 0, 2.2f}, 20, 0.7f});
}
void OwnDesign(Model& model) {
    PlaceLand(model, Inks::Sand);
    const Ink inks[] = {Inks::Red, Inks::Cream, Inks::Blue, Inks::Orange, Inks::Mint};
    // Places are 2.4 apart for cubes 2.3 wide, which leaves gaps of 0.1. Each place goes with the
    // ink of the same index, so both lists need the same length.
    const Vector3 places[] = {{-1.2f, 0, 0}, {1.2f, 0, 0}, {0, 0, 2.4f}, {0, 2.4f, 0}, {0, 0, -2.4f}};
    for (std::size_t i = 0; i < std::size(inks); ++i) model.SoftBox(places[i], {2.3f, 2.3f, 2.3f}, inks[i], 0.08f);
}
void GiftTrain(Model& model) { PutBlock(model, "locomotive", {{}, 30}); }
void Sweets(Model& model) {
    for (const auto& [place, size] : {std::pair{Vector3{-1, 0, 0}, 1.6f}, {Vector3{1.4f, 0, 1.4f}, 1.1f}}) {
        // Measures are multiples of size, so both sweets keep one shape. At 1.6 the ball's middle
        // is 1.12 high and the stalk goes from 2.16 to 2.96.
        model.Ball(place + Vector3{0, size * 0.7f, 0}, {size, size * 0.75f, size}, Inks::Orange, 1, 0)
            .Cylinder(place + Vector3{0, size * 1.35f, 0}, size * 0.14f, size * 0.5f, 5, Inks::Green);
    }
}
void CostumeParty(Model& model) { PutPipo(model, 13, 0x7B4BB7, {{}, 40}); }

}

void WriteEventPictures(ArtFolder& art, Palette& palette) {
    const std::pair<const char*, void (*)(Model& model)> pages[] = {
        {"FirstWeek", &FirstHouse}, {"Gifts", &ManyGifts},   {"Friends", &TwoFriends},     {"News", &SeasonNews},
        {"Spending", &GreenLand},   {"Chapters", &LostStar}, {"Neighbor", &NeighborHouse}, {"Coupons", &SpringErrands},
        {"Single", &OwnDesign},     {"Train", &GiftTrain},   {"Candies", &Sweets},         {"Costumes", &CostumeParty}};
    for (const auto& [page, build] : pages) {
        // A new model each time, or shapes of the earlier pages would show up in this one.
        Model model(palette);
        build(model);
        art.AddSprite({std::string("UIEventPage_") + page + "_Picture"}, DrawPortrait(model, 640));
    }
}

}
