/*
 * Builds display records for preset blueprints from their keys. One overload gathers the keys of
 * the override rows of a category, the other takes those of a theme, and both pass them to Add,
 * which joins table data, text and the structure file.
 */
#include "Game/Rules/Blueprints/PresetBlueprintListProvider.h"

#include "Data/Tables/Blueprints/BlueprintMagazineTables.h"
#include "Data/Texts/TextRepo.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

PresetBlueprintListProvider::List PresetBlueprintListProvider::GetPresetBlueprints(
    const BlueprintMagazineCategoryKey& category) {
    List list;
    for (const BlueprintOverrideDataInfo& row : _overrides) {
        // Several rows may share a category; their presets are appended in table order, without
        // removing duplicates.
        if (row.TabCategory == category) Add(category, row.BlueprintPresetList, list);
    }
    return list;
}

PresetBlueprintListProvider::List PresetBlueprintListProvider::GetPresetBlueprints(
    const BlueprintMagazineCategoryKey& category, const BlueprintPresetThemeInfo& theme) {
    List list;
    Add(category, theme.BlueprintPresetList, list);
    return list;
}

void PresetBlueprintListProvider::Add(const BlueprintMagazineCategoryKey& category,
                                      const std::vector<BlueprintPresetKey>& keys, List& list) {
    for (const BlueprintPresetKey& key : keys) {
        const BlueprintPresetInfo& preset = _presets[key];
        // The structure is loaded for its MaxHeight alone, so each key costs a call to
        // LoadFromFile.
        list.push_back(std::make_shared<PresetBlueprintRecord>(category, preset, _texts[preset.Name],
                                                               _structures.LoadFromFile(key)->MaxHeight));
    }
}

}
