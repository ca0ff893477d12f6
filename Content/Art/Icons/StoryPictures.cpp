/*
 * Draws the pictures for the pages of events. Five scenes tell of the star: one, two and three
 * single rays, then a star with four of them, then the whole star. WriteStoryPictures runs the
 * functions in the table, then takes buildings and two gifts from other lists and gives them event
 * names. Each picture has a model of its own.
 */
#include <algorithm>

#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Icons/PictureModels.h"
#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Portrait.h"

// What the pages of events show: the story of a star that fell into the village, which has a ray more in each chapter,
// and a street in the evening.
namespace Nimb::Content {

using namespace PictureModels;

namespace {

constexpr Ink duskLand = 0x6FA08C, fallenStar = 0xFFD04A;

void StoryLand(Model& model, Ink ink = duskLand) {
    // The cone widens upwards to just below the flat top, whose surface is at height 0. Things in
    // the scenes stand on that.
    model.Cone({0, -2.6f, 0}, 5.2f, 8, 2.5f, 6, Darker(ink, 0.4f)).Cylinder({0, -0.1f, 0}, 8, 0.1f, 6, ink);
}
void Splinter(Model& model, Vector3 place, float lean, float size) {
    // The half turn points the ray's tip down, so place is its upper end. With a size of 2.5 the
    // tip is 2.2 * 2.5 = 5.5 away from there.
    const Model::Placed stuck(model, place, {facing.x, facing.y, 180 + lean}, size);
    PutRay(model, 0, fallenStar, 0.6f);
}

void TheStarHasFallen(Model& model) {
    StoryLand(model);
    model.Cylinder({-1.4f, 0, 2}, 2.8f, 0.14f, 9, 0x7A6556).Cylinder({-1.4f, 0.1f, 2}, 2.1f, 0.08f, 9, 0x4F4440);
    Splinter(model, {-1.4f, 5.2f, 2}, 20, 2.5f);
    // Look 15 with a green vest comes back in later chapters, as does look 3 with a blossom one.
    // Keep look and vest together, so that the two can be recognised.
    PutPipo(model, 15, Inks::Green, {{3.6f, 0, 1.6f}, -70, 2});
    PutBlock(model, "tree_pine", {{2.4f, 0, -4}, 0, 1.4f});
    PutBlock(model, "tree_pine", {{-2, 0, -4.6f}, 0, 1.1f});
    PutBlock(model, "rock", {{-5, 0, -0.8f}, 0, 0.9f});
}

void ItHumsWhileOneBuilds(Model& model) {
    StoryLand(model);
    constexpr Ink inks[] = {Inks::Cream, Inks::Red, Inks::Blue, Inks::Orange, Inks::Cream, Inks::Mint};
    // Blocks are 2.8 wide and stand 3 apart, which leaves narrow seams. The two at height 2.8 rest
    // on those in the middle and at the right, and the inks above go with the places by index.
    constexpr Vector3 places[] = {{-3, 0, -2.6f},   {0, 0, -2.6f},    {3, 0, -2.6f},
                                  {0, 2.8f, -2.6f}, {3, 2.8f, -2.6f}, {3, 0, 0.4f}};
    for (std::size_t i = 0; i < std::size(places); ++i) model.SoftBox(places[i], {2.8f, 2.7f, 2.8f}, inks[i], 0.12f);
    Splinter(model, {-3, 8.4f, -2.6f}, 10, 2.2f);
    Splinter(model, {1.4f, 11, -2.6f}, -16, 2.2f);
    PutPipo(model, 18, Inks::Orange, {{-1.6f, 0, 2.6f}, 20, 2});
}

void AnotherOneLiesAmongFlowers(Model& model) {
    StoryLand(model);
    for (const auto& [x, z] : {std::pair{-3.6f, -2.8f}, {1, -3.8f}, {-3.8f, 1.2f}})
        PutBlock(model, "flower_bed", {{x, 0, z}, 0, 1.05f});
    // The three splinters stand over the three flower beds, so they have to be moved together.
    Splinter(model, {-3.8f, 5, 1.2f}, 14, 2.1f);
    Splinter(model, {-3.2f, 5.2f, -2.8f}, -14, 2.1f);
    Splinter(model, {1.4f, 5.2f, -3.8f}, 8, 2.1f);
    PutPipo(model, 3, Inks::Blossom, {{2.4f, 0, 2.2f}, 10, 2.1f});
}

void OneRayIsMissing(Model& model) {
    StoryLand(model);
    model.Cylinder({0, 0, -1.6f}, 2.6f, 0.7f, 6, Inks::Stone).Cylinder({0, 0.7f, -1.6f}, 2, 0.5f, 6, Inks::Paving);
    {
        // The braces end this placing before the Pipos come. Otherwise they would be lifted,
        // tilted and enlarged with the star.
        const Model::Placed star(model, {0, 6.4f, -1.6f}, facing, 2.4f);
        PutStar(model, 4, fallenStar, 0x55707E);
    }
    PutPipo(model, 15, Inks::Green, {{4.6f, 0, 0}, 0, 1.9f});
    PutPipo(model, 3, Inks::Blossom, {{-1.6f, 0, 4.4f}, 50, 1.9f});
    PutBlock(model, "lamp", {{-5, 0, -2.6f}});
}

void ItReturnsToTheSky(Model& model) {
    StoryLand(model);
    PutBuilding(model, "Icon_Building_Cottage", {{-1.4f, -0.1f, -1.8f}, 0, 0.8f});
    {
        // Given as the viewer sees it, so the star stays to the right of the middle and high up in
        // the picture. It has the same tilt as the viewer's side, with a lean of 16 degrees.
        const Model::Placed star(model, Seen(1.6f, 11), {facing.x, facing.y, 16}, 2.1f);
        PutStar(model, 5, fallenStar);
    }
    PutPipo(model, 15, Inks::Green, {{4.4f, 0, 0.6f}, 20, 1.9f});
    PutPipo(model, 3, Inks::Blossom, {{0.6f, 0, 4.2f}, 20, 1.9f});
}

// Each of them has sweets for whoever rings.
void HouseWithPumpkins(Model& model) {
    PutBuilding(model, "Icon_Building_Cottage", {{}, 0, 1});
    for (const auto& [x, z, size] : {std::array{3.4f, 5.2f, 1.0f}, {5.2f, 3.6f, 0.7f}}) {
        // The ball's middle is a little lower than its radius, so it sinks slightly into the
        // ground. At size 1 it reaches from -0.05 to 1.45, and the stalk begins at 1.3, inside it.
        model.Ball({x, size * 0.7f, z}, {size, size * 0.75f, size}, Inks::Orange, 1, 0)
            .Cylinder({x, size * 1.3f, z}, 0.14f, 0.4f, 5, Inks::Green);
    }
}

// Name becomes the sprite's name as it is.
struct StoryPicture {
    const char* Name;
    void (*Build)(Model& model);
};
constexpr StoryPicture storyPictures[] = {
    {"Event_Chapter1", &TheStarHasFallen},           {"Event_Chapter2", &ItHumsWhileOneBuilds},
    {"Event_Chapter3", &AnotherOneLiesAmongFlowers}, {"Event_Chapter4", &OneRayIsMissing},
    {"Event_Chapter5", &ItReturnsToTheSky},          {"Event_SweetsHouse", &HouseWithPumpkins}};

}

void WriteStoryPictures(ArtFolder& art, Palette& palette) {
    const auto add = [&](const std::string& name, void (*build)(Model& model)) {
        Model model(palette);
        build(model);
        art.AddSprite({name}, DrawPortrait(model, 512));
    };
    for (const auto& [name, build] : storyPictures) add(name, build);
    constexpr std::string_view building = "Icon_Building_";
    for (const Icon& icon : BuildingIcons()) {
        // Icon_Building_Cottage becomes Event_Village_Cottage. Icons without that beginning are
        // passed over.
        if (icon.Name.starts_with(building)) add("Event_Village_" + icon.Name.substr(building.size()), icon.Build);
    }
    for (const SceneryPiece& piece : Gifts()) {
        // The names are compared in full, so a gift of another name is left out, and a renamed one
        // would simply lose its picture.
        if (piece.Name == "Gift_Platinum") add("Event_Gift", piece.Build);
        if (piece.Name == "GiftOpen_Platinum") add("Event_GiftOpen", piece.Build);
    }
}

}
