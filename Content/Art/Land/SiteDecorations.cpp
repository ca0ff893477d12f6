#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <vector>

#include "Content/Art/Land/Land.h"
#include "Content/Art/Tools/SeededRandom.h"

namespace Nimb::Content {

namespace {

struct Plant {
    // Of the scenery's pieces, without "Prop_".
    const char* Name;
    Vector2 Place;
    float Size = 1;
};
struct Decoration {
    const char* Name;
    std::vector<Plant> Plants;
    // What is left once all was collected.
    std::vector<Plant> Rest;
};

// For sites of 24 metres, from their middle. The patches under the plants grow together with those of the next site.
const std::vector<Decoration>& Decorations() {
    static const std::vector<Plant> stumps{
        {"Patch", {0, 0}, 1.5f}, {"Stump", {-4, 2}}, {"Stump", {3, -3}, 0.8f}, {"Stump", {4, 5}}};
    static const std::vector<Decoration> all{
        {"OakGrove",
         {{"Patch", {0, 0}, 1.9f},
          {"Oak", {-4.5f, 3}, 1.2f},
          {"Oak", {3.5f, 4.5f}},
          {"Oak", {1, -4.5f}, 1.3f},
          {"Flowers", {-5, -5}}},
         stumps},
        {"Pines",
         {{"Patch", {0, 0}, 1.8f},
          {"Pine", {-4, 4}, 1.1f},
          {"Pine", {2.5f, 5}, 0.9f},
          {"Pine", {4.5f, -1.5f}, 1.15f},
          {"Pine", {-2.5f, -4.5f}}},
         stumps},
        {"BlossomGrove",
         {{"Patch", {0, 0}, 1.8f},
          {"Blossom", {-4, 3.5f}, 1.1f},
          {"Blossom", {4, 2}, 1.25f},
          {"Blossom", {0, -4.5f}},
          {"Flowers", {5, -5}}},
         stumps},
        {"Boulders",
         {{"Patch", {0, 0}, 1.7f},
          {"Boulder", {-4, 2}, 1.4f},
          {"Boulder", {3.5f, 4}, 0.9f},
          {"Boulder", {2.5f, -4}, 1.2f},
          {"Reeds", {-5, -4}, 0.8f}},
         {{"Patch", {0, 0}, 1.4f}, {"Boulder", {-2, 1}, 0.5f}, {"Boulder", {3, -2}, 0.4f}}},
        {"ReedPond",
         {{"Pond", {0, 0}, 2},
          {"Reeds", {-5.5f, 3}, 1.2f},
          {"Reeds", {5, 4}},
          {"Reeds", {4, -5.5f}, 1.1f},
          {"Boulder", {-6, -5}, 0.6f}},
         {{"Pond", {0, 0}, 1.6f}, {"Reeds", {4, 3}, 0.7f}}},
        {"RuinColumns",
         {{"Patch", {0, 0}, 1.8f},
          {"Column", {-5, 4}, 1.2f},
          {"Column", {0, 5}},
          {"Column", {5, 3.5f}, 1.3f},
          {"Column", {-4, -4}, 0.9f},
          {"Boulder", {4, -4}, 0.6f}},
         {{"Patch", {0, 0}, 1.5f}, {"Boulder", {-3, 2}, 0.6f}, {"Boulder", {3, -3}, 0.5f}}},
        {"ScrapHeap",
         {{"Patch", {0, 0}, 1.7f}, {"Scrap", {-3, 2}, 2}, {"Scrap", {4, 1}, 1.5f}, {"Scrap", {0, -4.5f}, 1.3f}},
         {{"Patch", {0, 0}, 1.4f}, {"Scrap", {2, 1}, 0.6f}}},
        {"OldCart",
         {{"Patch", {0, 0}, 1.7f}, {"Cart", {-2, 1}, 1.6f}, {"Flowers", {4.5f, 4}, 1.2f}, {"Oak", {5, -4}, 1.1f}},
         {{"Patch", {0, 0}, 1.4f}, {"Flowers", {3, 3}}}},
        {"GiantMushrooms",
         {{"Patch", {0, 0}, 1.8f},
          {"Mushroom", {-4, 3}, 1.5f},
          {"Mushroom", {3, 4}},
          {"Mushroom", {2, -4}, 1.9f},
          {"Mushroom", {-4.5f, -4.5f}, 0.8f}},
         {{"Patch", {0, 0}, 1.4f}, {"Mushroom", {2, 1}, 0.4f}, {"Mushroom", {-3, -2}, 0.5f}}},
        {"FlowerMeadow",
         {{"Patch", {0, 0}, 2},
          {"Flowers", {-5, 4}, 1.6f},
          {"Flowers", {4, 5}, 1.5f},
          {"Flowers", {0, 0}, 1.7f},
          {"Flowers", {5, -4}, 1.5f},
          {"Flowers", {-4.5f, -5}, 1.6f}},
         {{"Patch", {0, 0}, 1.6f}, {"Flowers", {2, 2}, 0.8f}}}};
    return all;
}

std::string Describe(const std::vector<Plant>& plants) {
    std::vector<std::string> templates;
    std::string placements;
    SeededRandom random(plants.front().Name);
    for (const Plant& plant : plants) {
        const std::string name = fmt::format("\"Prop_{}\"", plant.Name);
        const auto known = std::ranges::find(templates, name);
        const auto index = known - templates.begin();
        if (known == templates.end()) templates.push_back(name);
        const float half = random.Range(0.0f, 3.14f);
        placements += fmt::format(
            R"({{"TemplateIndex":{0},"LocalPosition":[{1},0,{2}],"LocalRotation":[0,{3:.4f},0,{4:.4f}],"LocalScale":[{5},{5},{5}]}},)",
            index, plant.Place.x + Tile, plant.Place.y + Tile, std::sin(half), std::cos(half), plant.Size);
    }
    placements.pop_back();
    return fmt::format(
        R"({{"Templates":[{}],"SiteDecoPlacements":[{}],"EffectPlacements":[{{"LocalPosition":[0,2,0]}}],"Size":[2,2]}})",
        fmt::join(templates, ","), placements);
}

}

void WriteSiteDecorations(ArtFolder& art) {
    const std::string bundle = "SiteDecoBlueprints";
    art.AddPlaceholder({"ArtAssets_SiteDecoBlueprints_Placeholder", bundle});
    for (const Decoration& decoration : Decorations()) {
        art.AddSettings({decoration.Name, bundle}, "SiteDecoBlueprint", Describe(decoration.Plants));
        art.AddSettings({std::string(decoration.Name) + "_Collected", bundle}, "SiteDecoBlueprint",
                        Describe(decoration.Rest));
    }
}

}
