/*
 * Declares the tables that play maps draw on: music, dialogue animations, presets, requirements
 * and the looks of props. Four of them look up a row by its key, while the requirement table keeps
 * a list for each preset. A preset row holds only the path of its map, and ReadFromFile loads the
 * map anew on each call. The validator joins presets and requirements by looking up each required
 * stock in that map.
 */
#pragma once

#include "Base/Collections/ListDictionary.h"
#include "Base/Records/PlayMapPacked.h"
#include "Base/Types/BlockKeys.h"
#include "Base/Types/PlayMapKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"
#include "Data/Tables/TableValidators.h"

namespace Nimb::Data {

struct PlayMapBgmInfo {
    PlayMapBgmKey Key;
    std::string BGM;
    TextKey Text;

    static void Describe(Record<PlayMapBgmInfo>& record);
};

// The music that authors of play maps choose from.
class PlayMapBgmTable : public SimpleKeyValueTable<PlayMapBgmTable, PlayMapBgmInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    // Keeps the key that was asked for, with empty music and an empty text key.
    static PlayMapBgmInfo CreateErrorInfo(const PlayMapBgmKey& key) { return {key, {}, {}}; }
    std::vector<std::string> GetPlayMapTexts() const;
};

struct PlayMapDialogueAnimationInfo {
    std::string Animation;
    TextKey Text;

    static void Describe(Record<PlayMapDialogueAnimationInfo>& record);
};

// The row has no Key member, so the table is told to use the Animation text as its key.
class PlayMapDialogueAnimationTable
    : public SimpleKeyValueTable<PlayMapDialogueAnimationTable, PlayMapDialogueAnimationInfo,
                                 &PlayMapDialogueAnimationInfo::Animation> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
};

// A play map to start from.
struct PlayMapPresetInfo {
    PlayMapPresetKey Key;
    TextKey Name, Desc;
    // Below the folder "PlayMaps" of the downloaded data.
    std::string FilePath;
    std::string Thumbnail;
    // The data must give positive numbers; 0 is only the value before a row is read.
    int RecommendedWidth = 0, RecommendedHeight = 0;

    // Throws a FileNotFoundException, or a FormatException when the file holds no play map.
    PlayMapPacked ReadFromFile(const PathTranslator& pathTranslator) const;
    static void Describe(Record<PlayMapPresetInfo>& record);
};

class PlayMapPresetTable : public SimpleKeyValueTable<PlayMapPresetTable, PlayMapPresetInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
};

// How many of a prop a map made from a preset has to keep.
struct PlayMapPresetRequirementInfo {
    PlayMapPresetKey Key;
    // Counts from 0 in the Scenes of the preset's map.
    int SceneIndex = 0;
    // Has to be among the Stocks of that scene.
    PlayStockKey StockId;
    // The data must give at least 1.
    int MinCount = 0;

    static void Describe(Record<PlayMapPresetRequirementInfo>& record);
};

// Reads the preset's map file for every requirement, so five requirements of one preset mean five
// reads.
class PlayMapPresetRequirementInfoValidator : public TableTypeValidator<PlayMapPresetRequirementInfo> {
public:
    std::string PassDesc() const override { return "프리셋에 존재하는 스톡이 사용되었습니다."; }
    void ValidateTyped(const PlayMapPresetRequirementInfo& requirement, ICachedLoader& cachedLoader,
                       std::string_view json) const override;
};

class PlayMapPresetRequirementTable {
public:
    using Row = PlayMapPresetRequirementInfo;

    explicit PlayMapPresetRequirementTable(const std::vector<PlayMapPresetRequirementInfo>& rows);
    // A preset may have none.
    const std::vector<PlayMapPresetRequirementInfo>& GetRequirements(const PlayMapPresetKey& key) const;

private:
    // Filled only in the constructor, so a list handed out by GetRequirements does not change
    // afterwards.
    ListDictionary<PlayMapPresetKey, PlayMapPresetRequirementInfo> _requirements;
};

enum class PlayPropInteractionType { None, Button, Enter, Touch };

// A prop looks like a block or like a template.
struct PlayPropAppearanceInfo {
    PlayPropAppearanceKey Key;
    // The type is qualified because the member has the same name, which would otherwise change its
    // meaning within the struct.
    std::optional<Base::BlockKey> BlockKey;
    std::string ArtAsset;
    PlayPropInteractionType InteractionType = PlayPropInteractionType::None;

    // Only None switches interaction off, so a value added to the enum counts as interactable
    // without a change here.
    bool IsInteractableWithPipo() const { return InteractionType != PlayPropInteractionType::None; }
    static void Describe(Record<PlayPropAppearanceInfo>& record);
};

class PlayPropAppearanceTable : public SimpleKeyValueTable<PlayPropAppearanceTable, PlayPropAppearanceInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    static PlayPropAppearanceInfo CreateErrorInfo(const PlayPropAppearanceKey& key);
};

}
