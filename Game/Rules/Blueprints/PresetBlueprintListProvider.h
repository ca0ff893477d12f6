/*
 * Offers the preset blueprints of a magazine category or of a theme as freshly built records. The
 * lists are not kept between calls, so a caller that needs one repeatedly should hold on to it.
 */
#pragma once

#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Data {
struct BlueprintPresetThemeInfo;
}

namespace Nimb::Network {
class StructureModelRecordRepo;
}

namespace Nimb::Game {

// The blueprints of the game itself, as the magazine lists them.
class PresetBlueprintListProvider : public Object {
public:
    using List = std::vector<std::shared_ptr<PresetBlueprintRecord>>;

    PresetBlueprintListProvider(const BlueprintOverrideDataTable& overrides, const BlueprintPresetTable& presets,
                                const TextRepo& texts, Network::StructureModelRecordRepo& structures)
        : _overrides(overrides), _presets(presets), _texts(texts), _structures(structures) {}

    // Both are empty where the game has nothing to offer.
    List GetPresetBlueprints(const BlueprintMagazineCategoryKey& category);
    // The theme alone decides which presets are listed. The category is only passed on to the
    // records.
    List GetPresetBlueprints(const BlueprintMagazineCategoryKey& category, const BlueprintPresetThemeInfo& theme);

private:
    // Appends to list and leaves what is already in it, which lets one category collect from
    // several rows.
    void Add(const BlueprintMagazineCategoryKey& category, const std::vector<BlueprintPresetKey>& keys, List& list);

    const BlueprintOverrideDataTable& _overrides;
    const BlueprintPresetTable& _presets;
    const TextRepo& _texts;
    Network::StructureModelRecordRepo& _structures;
};

}
