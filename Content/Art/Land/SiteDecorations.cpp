/*
 * Describes what stands on wild sites and what floats over them, as JSON blueprints.
 * WriteSiteDecorations first writes a particle template for each kind of air, then two blueprints
 * for each entry of the table: the full one with its air, and one ending in _Collected with what
 * remains and no air. Describe turns a list of plants into a list of distinct templates and
 * placements that point into it by index, so the order in which templates are added decides the
 * numbers.
 */
#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <vector>

#include "Content/Art/Land/Land.h"
#include "Content/Art/Tools/SeededRandom.h"

namespace Nimb::Content {

namespace {

// Places count from the middle of the site, with the second number along Z. Describe adds Tile to
// both, because placements count from the site's corner. On a site of 24 metres that is 12, so the
// first oak at {-4.5, 3} lands at [7.5, 0, 15].
struct Plant {
    // Of the scenery's pieces, without "Prop_".
    const char* Name;
    Vector2 Place;
    float Size = 1;
};
// Plants and Rest need at least one entry each, since Describe reads the first and cuts the comma
// after the last. Air has to equal one of the names in siteAirs, which DescribeAir relies on when
// it looks it up.
struct Decoration {
    const char* Name;
    // Of the air over it, see siteAirs.
    const char* Air;
    std::vector<Plant> Plants;
    // What is left once all was collected.
    std::vector<Plant> Rest;
};

// For sites of 24 metres, from their middle. The patches under the plants grow together with those of the next site.
const std::vector<Decoration>& Decorations() {
    // Shared by the three groves, each of which gets its own copy. It has to stand before the
    // table, which reads it while being built.
    static const std::vector<Plant> stumps{
        {"Patch", {0, 0}, 1.5f}, {"Stump", {-4, 2}}, {"Stump", {3, -3}, 0.8f}, {"Stump", {4, 5}}};
    static const std::vector<Decoration> all{
        {"OakGrove",
         "Leaves",
         {{"Patch", {0, 0}, 1.9f},
          {"Oak", {-4.5f, 3}, 1.2f},
          {"Oak", {3.5f, 4.5f}},
          {"Oak", {1, -4.5f}, 1.3f},
          {"Flowers", {-5, -5}}},
         stumps},
        {"Pines",
         "Leaves",
         {{"Patch", {0, 0}, 1.8f},
          {"Pine", {-4, 4}, 1.1f},
          {"Pine", {2.5f, 5}, 0.9f},
          {"Pine", {4.5f, -1.5f}, 1.15f},
          {"Pine", {-2.5f, -4.5f}}},
         stumps},
        {"BlossomGrove",
         "Petals",
         {{"Patch", {0, 0}, 1.8f},
          {"Blossom", {-4, 3.5f}, 1.1f},
          {"Blossom", {4, 2}, 1.25f},
          {"Blossom", {0, -4.5f}},
          {"Flowers", {5, -5}}},
         stumps},
        {"Boulders",
         "Dust",
         {{"Patch", {0, 0}, 1.7f},
          {"Boulder", {-4, 2}, 1.4f},
          {"Boulder", {3.5f, 4}, 0.9f},
          {"Boulder", {2.5f, -4}, 1.2f},
          {"Reeds", {-5, -4}, 0.8f}},
         {{"Patch", {0, 0}, 1.4f}, {"Boulder", {-2, 1}, 0.5f}, {"Boulder", {3, -2}, 0.4f}}},
        {"ReedPond",
         "Fireflies",
         {{"Pond", {0, 0}, 2},
          {"Reeds", {-5.5f, 3}, 1.2f},
          {"Reeds", {5, 4}},
          {"Reeds", {4, -5.5f}, 1.1f},
          {"Boulder", {-6, -5}, 0.6f}},
         {{"Pond", {0, 0}, 1.6f}, {"Reeds", {4, 3}, 0.7f}}},
        {"RuinColumns",
         "Dust",
         {{"Patch", {0, 0}, 1.8f},
          {"Column", {-5, 4}, 1.2f},
          {"Column", {0, 5}},
          {"Column", {5, 3.5f}, 1.3f},
          {"Column", {-4, -4}, 0.9f},
          {"Boulder", {4, -4}, 0.6f}},
         {{"Patch", {0, 0}, 1.5f}, {"Boulder", {-3, 2}, 0.6f}, {"Boulder", {3, -3}, 0.5f}}},
        {"ScrapHeap",
         "Smoke",
         {{"Patch", {0, 0}, 1.7f}, {"Scrap", {-3, 2}, 2}, {"Scrap", {4, 1}, 1.5f}, {"Scrap", {0, -4.5f}, 1.3f}},
         {{"Patch", {0, 0}, 1.4f}, {"Scrap", {2, 1}, 0.6f}}},
        {"OldCart",
         "Leaves",
         {{"Patch", {0, 0}, 1.7f}, {"Cart", {-2, 1}, 1.6f}, {"Flowers", {4.5f, 4}, 1.2f}, {"Oak", {5, -4}, 1.1f}},
         {{"Patch", {0, 0}, 1.4f}, {"Flowers", {3, 3}}}},
        {"GiantMushrooms",
         "Fireflies",
         {{"Patch", {0, 0}, 1.8f},
          {"Mushroom", {-4, 3}, 1.5f},
          {"Mushroom", {3, 4}},
          {"Mushroom", {2, -4}, 1.9f},
          {"Mushroom", {-4.5f, -4.5f}, 0.8f}},
         {{"Patch", {0, 0}, 1.4f}, {"Mushroom", {2, 1}, 0.4f}, {"Mushroom", {-3, -2}, 0.5f}}},
        {"FlowerMeadow",
         "Petals",
         {{"Patch", {0, 0}, 2},
          {"Flowers", {-5, 4}, 1.6f},
          {"Flowers", {4, 5}, 1.5f},
          {"Flowers", {0, 0}, 1.7f},
          {"Flowers", {5, -4}, 1.5f},
          {"Flowers", {-4.5f, -5}, 1.6f}},
         {{"Patch", {0, 0}, 1.6f}, {"Flowers", {2, 2}, 0.8f}}},
        // Nothing is left of it, since it flies away.
        {"FallenShip",
         "Smoke",
         {{"Patch", {0, 0}, 2}, {"Ship", {0, 0.5f}, 1.5f}, {"Scrap", {-6, -5}, 0.8f}, {"Scrap", {6.5f, 4}, 0.6f}},
         {{"Patch", {0, 0}, 1.6f}}}};
    return all;
}

// What moves in the air over wild sites. There are hundreds of them, so each has only a few particles.
struct SiteAir {
    std::string_view Name, Color;
    // Size is a middle value: particles range from 0.7 to 1.3 times it, so leaves of 0.5 come out
    // between 0.35 and 0.65. Negative gravity lets dust, fireflies and smoke rise.
    float Height, Gravity, Size;
};
constexpr SiteAir siteAirs[] = {{"Leaves", "#8FBF5AFF", 7, 0.09f, 0.5f},
                                {"Petals", "#FFC4D6FF", 5, 0.06f, 0.45f},
                                {"Dust", "#F3EBD8A0", 1.5f, -0.02f, 0.9f},
                                {"Fireflies", "#F6FF9CFF", 1.5f, -0.05f, 0.4f},
                                {"Smoke", "#8C949CA0", 2, -0.12f, 1.6f}};

void WriteSiteAirs(ArtFolder& art) {
    for (const SiteAir& air : siteAirs) {
        // At 1.1 particles a second that live 4 seconds at most, about four are in the air over a
        // site at a time.
        art.AddTemplate({fmt::format("SiteAir_{}", air.Name)},
                        fmt::format(R"({{"components":{{"ParticleRenderer":{{"materials":["Puffs"]}},
"ParticleSystem":{{"emissionRate":1.1,"shape":"Box","shapeScale":[15,2,15],"startSpeed":{{"min":0.3,"max":0.9}},
"gravity":{},"startLifetime":{{"min":2.6,"max":4}},"startSize":{{"min":{},"max":{}}},"startColor":"{}",
"colorOverLifetime":{{"colors":[[0,1,1,1]],"alphas":[[0,0],[0.2,1],[0.7,1],[1,0]]}}}}}}}})",
                                    air.Gravity, air.Size * 0.7f, air.Size * 1.3f, air.Color));
    }
}

std::string DescribeAir(std::string_view name, std::size_t templateIndex) {
    const SiteAir& air = *std::ranges::find(siteAirs, name, &SiteAir::Name);
    return fmt::format(R"({{"TemplateIndex":{},"LocalPosition":[{},{},{}]}})", templateIndex, Tile, air.Height, Tile);
}

std::string Describe(const std::vector<Plant>& plants, std::string_view air = {}) {
    std::vector<std::string> templates;
    std::string placements;
    // Seeded with the name of the first plant, so the turns are the same on each run, and lists
    // that begin with the same plant draw the same sequence. A plant inserted in the middle
    // changes the turns of those after it.
    SeededRandom random(plants.front().Name);
    for (const Plant& plant : plants) {
        const std::string name = fmt::format("\"Prop_{}\"", plant.Name);
        const auto known = std::ranges::find(templates, name);
        // Worked out before push_back, which may invalidate the iterator. For a new name the
        // distance equals the size of the list, the very slot it is about to fill. In OakGrove the
        // patch becomes 0, the three oaks share 1 and the flowers become 2.
        const auto index = known - templates.begin();
        if (known == templates.end()) templates.push_back(name);
        // Half of the turn around Y, as the quaternion (0, sin, 0, cos) needs it, so 0 to 3.14
        // covers the whole circle. A half of 1.57 gives about (0, 1, 0, 0), a turn by 180 degrees.
        const float half = random.Range(0.0f, 3.14f);
        placements += fmt::format(
            R"({{"TemplateIndex":{0},"LocalPosition":[{1},0,{2}],"LocalRotation":[0,{3:.4f},0,{4:.4f}],"LocalScale":[{5},{5},{5}]}},)",
            index, plant.Place.x + Tile, plant.Place.y + Tile, std::sin(half), std::cos(half), plant.Size);
    }
    placements.pop_back();
    // The size is read before the air's template is appended, so it is the index that template
    // will get: 3 in OakGrove. Swapping these two lines would point one past the end. Without air,
    // EffectPlacements stays an empty list.
    const std::string effect = air.empty() ? "" : DescribeAir(air, templates.size());
    if (!air.empty()) templates.push_back(fmt::format("\"SiteAir_{}\"", air));
    return fmt::format(R"({{"Templates":[{}],"SiteDecoPlacements":[{}],"EffectPlacements":[{}],"Size":[2,2]}})",
                       fmt::join(templates, ","), placements, effect);
}

}

void WriteSiteDecorations(ArtFolder& art) {
    WriteSiteAirs(art);
    const std::string bundle = "SiteDecoBlueprints";
    art.AddPlaceholder({"ArtAssets_SiteDecoBlueprints_Placeholder", bundle});
    for (const Decoration& decoration : Decorations()) {
        art.AddSettings({decoration.Name, bundle}, "SiteDecoBlueprint", Describe(decoration.Plants, decoration.Air));
        art.AddSettings({std::string(decoration.Name) + "_Collected", bundle}, "SiteDecoBlueprint",
                        Describe(decoration.Rest));
    }
}

}
