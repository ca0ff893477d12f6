/*
 * Draws the badge pictures: a six-sided plate with a small scene before it for each kind of badge.
 * The table of badges pairs a name with an instance of the Badge template, which builds the plate
 * and then calls the scene's own function. WriteBadgePictures builds the models one after another
 * with a shared palette, draws them in parallel and registers the sprites in the order of the
 * table.
 */
#include <array>

#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Icons/PictureModels.h"
#include "Content/Art/Icons/PictureParts.h"
#include "Content/Art/Tools/ArtFolder.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Parallel.h"
#include "Content/Art/Tools/Portrait.h"

// Before a plate that has six corners like the world's cells lies what the badge was won with.
namespace Nimb::Content {

namespace BadgeModels {

using namespace PictureModels;
using namespace PictureParts;

namespace {

// Each half is a fan of five triangles from the outline to one raised point, closed by a sixth
// along the middle. The back stays open, so the heart has to be seen from the front. Its lower tip
// is the origin, which is therefore what callers place.
void Heart(Model& model, Ink ink) {
    for (const float side : {-1.0f, 1.0f}) {
        const Vector2 outline[] = {
            {0, 0},    {side * 1.75f, 1.75f}, {side * 2.05f, 2.65f}, {side * 1.65f, 3.4f}, {side * 0.85f, 3.55f},
            {0, 2.85f}};
        for (std::size_t i = 0; i + 1 < std::size(outline); ++i) {
            const Vector2 a = outline[i], b = outline[i + 1];
            model.Face({{a.x, a.y, 0}, {b.x, b.y, 0}, {side * 0.75f, 2.2f, 0.85f}}, ink, {0, 1.8f, -2});
        }
        model.Face({{0, 0, 0}, {side * 0.75f, 2.2f, 0.85f}, {0, 2.85f, 0}}, ink, {0, 1.8f, -2});
    }
}

// Gold for those that shine, and silver for the rest.
void Plate(Model& model, Ink field, bool shines) {
    const Ink rim = shines ? 0xF7C548 : 0xA6BBCC;
    const Model::Placed seen(model, {}, facing);
    const Model::Placed upright(model, {}, {90, 0, 0});
    // Each layer starts where the one below ends: -0.9 + 0.5 = -0.4, then -0.4 + 0.9 = 0.5. The
    // field comes last and ends at 0.64, just above the 0.62 of the ring around it, so that it is
    // not hidden.
    model.Cone({0, -0.9f, 0}, 6.5f, 7.1f, 0.5f, 6, Darker(rim, 0.3f)).Cone({0, -0.4f, 0}, 7.1f, 6.0f, 0.9f, 6, rim);
    model.Cone({0, 0.5f, 0}, 5.8f, 5.3f, 0.12f, 6, Lighter(field, 0.3f)).Cylinder({0, 0.6f, 0}, 5.3f, 0.04f, 6, field);
}
void Ground(Model& model, Ink ink = Inks::Grass, float radius = 4.7f) {
    // The cone ends at -1.3 + 1.2 = -0.1 and the disc on it at 0, so scenes can put their things
    // at height 0.
    model.Cone({0, -1.3f, 0}, radius - 0.8f, radius, 1.2f, 6, Darker(ink, 0.3f));
    model.Cylinder({0, -0.1f, 0}, radius, 0.1f, 6, ink);
}

void Homes(Model& model) {
    Ground(model, Inks::Grass, 5.3f);
    // At -0.1 the building starts at the underside of the ground's top disc, and its lowest 0.1 is
    // sunk into it.
    PutBuilding(model, "Icon_Building_Cottage", {{0, -0.1f, 0}, 0, 0.82f});
}
void Shops(Model& model) {
    Ground(model, Inks::Slabs, 5.3f);
    PutBuilding(model, "Icon_Building_Bakery", {{0, -0.1f, 0}, 0, 0.76f});
}
void Attractions(Model& model) {
    Ground(model);
    PutBuilding(model, "Icon_Attraction_3x3", {{0, 0, 0}, 0, 1.25f});
}
void Gardens(Model& model) {
    Ground(model);
    PutBlock(model, "tree_round", {{1.2f, 0, -1.4f}, 0, 1.1f});
    PutBlock(model, "tree_pine", {{-2.2f, 0, -0.6f}, 0, 0.75f});
    PutBlock(model, "flower_bed", {{0.4f, 0, 2.2f}, 0, 0.7f});
}
void Happiness(Model& model) {
    Ground(model);
    PutBlock(model, "flower_bed", {{-1.6f, 0, 1.6f}, 0, 0.6f});
    PutBlock(model, "flower_bed", {{2, 0, 1.6f}, 0, 0.6f});
    const Model::Placed placed(model, {0, 1.2f, -0.4f}, facing, 1.55f);
    Heart(model, Inks::Red);
}
void Pipos(Model& model) {
    Ground(model);
    PutPipo(model, 18, Inks::Green, {{0.2f, 0, 0}, 32, 2});
}
void Plans(Model& model) {
    Ground(model, Inks::Wood);
    const Model::Placed placed(model, {0, 0, -0.6f}, {-12, 26, 0});
    // Each layer of the plan lies further forward than the last, from 0 over 0.12, 0.22 and 0.32
    // to 0.36, or it would vanish in the one behind. The smaller blue house over the white one
    // leaves an outline 1.6 - 1.35 = 0.25 wide at the sides.
    model.Box({}, {6.2f, 6, 0.3f}, 0x3F7FC4).Box({0, 0.3f, 0.12f}, {5.6f, 5.4f, 0.16f}, 0x4E90D6);
    model.Extrusion({0, 1, 0.22f}, {{-1.6f, 0}, {1.6f, 0}, {1.6f, 1.9f}, {0, 3.4f}, {-1.6f, 1.9f}}, 0.12f, Inks::White);
    model.Extrusion({0, 1.2f, 0.32f}, {{-1.35f, 0}, {1.35f, 0}, {1.35f, 1.6f}, {0, 2.9f}, {-1.35f, 1.6f}}, 0.1f,
                    0x4E90D6);
    model.Box({0, 1.2f, 0.36f}, {0.7f, 1.2f, 0.12f}, Inks::White);
    // This is placed within the leaning sheet, whose placing is still in force. The turn by -90
    // lays the roll on its side, and its height equals its radius of 0.55, so it rests on the
    // sheet's lower edge.
    const Model::Placed rolled(model, {-2.9f, 0.55f, 1.5f}, {0, 0, -90});
    model.Cylinder({}, 0.55f, 4.6f, 8, Inks::White).Cylinder({0, 1.9f, 0}, 0.6f, 0.7f, 8, Inks::Red);
}
void Likes(Model& model) {
    Ground(model, Inks::Grass, 5.3f);
    PutBuilding(model, "Icon_Building_Townhouse", {{0.5f, -0.1f, -0.5f}, 0, 0.74f});
    const Model::Placed placed(model, {-1.6f, 0.3f, 2.4f}, facing, 1.15f);
    Heart(model, Inks::Red);
}
void Level(Model& model) {
    Ground(model, Inks::Slabs, 5.3f);
    PutBuilding(model, "Icon_Building_Home", {{0, -0.1f, 0}, 0, 0.62f});
}
void Winter(Model& model) {
    Ground(model, 0xEAF4FB);
    AddSnowyTree(model, {1.7f, 0, -1.2f});
    AddSnowyTree(model, {-2.6f, 0, -1}, 0.62f);
    model.Ball({-0.9f, 0.9f, 2}, {1.1f, 1, 1.1f}, 0xF4FAFF, 1, 0)
        .Ball({-0.9f, 2.4f, 2}, {0.75f, 0.75f, 0.75f}, 0xF4FAFF, 1, 0);
    model.Cylinder({-0.9f, 2.95f, 2}, 0.75f, 0.14f, 8, Inks::Red).Cylinder({-0.9f, 3, 2}, 0.48f, 0.6f, 8, Inks::Red);
}
void Spring(Model& model) {
    Ground(model);
    PutBlock(model, "tree_blossom", {{0.4f, 0, -0.8f}, 0, 1.35f});
    PutBlock(model, "flower_bed", {{-1.6f, 0, 2.2f}, 0, 0.6f});
}
void Summer(Model& model) {
    Ground(model, Inks::Sand);
    PutBlock(model, "parasol_table", {{0.3f, 0, -0.4f}, 0, 1.45f});
    model.Ball({-2.2f, 0.75f, 2.2f}, {0.85f, 0.85f, 0.85f}, Inks::Red, 1, 0);
}
void Autumn(Model& model) {
    Ground(model, 0xD9C06A);
    AddAutumnTree(model, {0.6f, 0, -0.8f});
    // The first entry names the array type, so the second can be bare braces. Heights follow from
    // the size: at 0.7 the ball's middle is at 0.49 and its half height is 0.525, which sinks it
    // slightly into the ground.
    for (const auto& [x, z, size] : {std::array{-1.9f, 2.1f, 1.0f}, {0.2f, 2.9f, 0.7f}}) {
        model.Ball({x, size * 0.7f, z}, {size, size * 0.75f, size}, Inks::Orange, 1, 0)
            .Cylinder({x, size * 1.3f, z}, 0.14f, 0.4f, 5, Inks::Green);
    }
}

// Scene, colour and rim are template arguments, so that every instance has the same plain
// signature and fits the function pointer in BadgePicture. The plate is built before the placing
// below, which moves and enlarges the scene alone.
template <auto Build, Ink Field, bool Shines = true>
void Badge(Model& model) {
    Plate(model, Field, Shines);
    const Model::Placed before(model, Seen(0, -3.2f, 12), {}, 1.06f);
    Build(model);
}

struct BadgePicture {
    const char* Name;
    void (*Build)(Model& model);
};
// The name becomes part of the sprite's name. The four seasons pass false and so get the silver
// rim.
constexpr BadgePicture badges[] = {{"Homes", &Badge<&Homes, 0x5BA7DE>},
                                   {"Shops", &Badge<&Shops, 0xE9776C>},
                                   {"Attractions", &Badge<&Attractions, 0x8B78D6>},
                                   {"Land", &Badge<&Gardens, 0x8CD0E8>},
                                   {"Happiness", &Badge<&Happiness, 0xFFD9A0>},
                                   {"Pipos", &Badge<&Pipos, 0x4FB0A5>},
                                   {"Plans", &Badge<&Plans, 0xF3E3C0>},
                                   {"Likes", &Badge<&Likes, 0xF6B9C4>},
                                   {"Level", &Badge<&Level, 0x3F74B5>},
                                   {"Winter", &Badge<&Winter, 0x7FB4E0, false>},
                                   {"Spring", &Badge<&Spring, 0x8FD3B0, false>},
                                   {"Summer", &Badge<&Summer, 0x4FBFD6, false>},
                                   {"Autumn", &Badge<&Autumn, 0x8C6BB0, false>}};

}

}

void WriteBadgePictures(ArtFolder& art, Palette& palette) {
    constexpr int size = 512;
    std::vector<Model> models;
    // The new model's reference holds only until the next emplace_back, so it is built within the
    // same statement.
    for (const auto& badge : BadgeModels::badges) badge.Build(models.emplace_back(palette));
    std::vector<Image> pictures(models.size());
    // The pictures have their full number beforehand, so each task writes to its own slot and the
    // vector never grows meanwhile.
    InParallel(pictures.size(), [&](std::size_t i) { pictures[i] = DrawPortrait(models[i], size); });
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        art.AddSprite({std::string("Badge_") + BadgeModels::badges[i].Name, "ItemIcons"}, pictures[i]);
    }
}

}
