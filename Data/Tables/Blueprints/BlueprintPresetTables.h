#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/LevelKeys.h"
#include "Data/Tables/Items/ItemInfo.h"
#include "Data/Tables/Table.h"

// Blueprints that come with the game.
namespace Nimb::Data {

// Where a blueprint comes from. Those above Reward are official.
enum class BlueprintSource { Normal = 0, Preset = 2, Reward, Hjw, HjwPremium, VeskAcademy, NpcChaos };

struct BlueprintPresetInfo : IItemInfo {
    BlueprintPresetKey Key;
    BuildingKey AttractionBuildingKey;
    // The file that holds the blocks.
    std::string BuildingBlueprint;
    std::string CreatorType;
    std::optional<Base::CreatorGrade> CreatorGrade;
    int BlueprintGrade = 0;
    // Nothing where the price follows from the grade and the blocks.
    std::optional<BlockPiece> BlockPiecePrice;

    static void Describe(Record<BlueprintPresetInfo>& record);
};

class BlueprintPresetTable : public RowList<BlueprintPresetInfo> {
public:
    // Throws an ArgumentException when a key comes twice.
    explicit BlueprintPresetTable(std::vector<BlueprintPresetInfo> rows);

    // A preset "ERROR" for a missing key, which is logged.
    const BlueprintPresetInfo& operator[](const BlueprintPresetKey& key) const;
    // Null when there is none.
    const BlueprintPresetInfo* TryGet(const BlueprintPresetKey& key) const { return _byKey.Find(key); }
    // Of a creator type. Throws an ArgumentOutOfRangeException for one that is not known.
    static BlueprintSource GetSource(std::string_view creatorType);

private:
    RowIndex<BlueprintPresetKey, BlueprintPresetInfo> _byKey;
};

// Presets that are shown together.
struct BlueprintPresetThemeInfo {
    struct RepresentImageInfo {
        std::string Big, Small;

        static void Describe(Record<RepresentImageInfo>& record);
    };

    BlueprintPresetThemeKey Key;
    TextKey Title, Desc;
    RepresentImageInfo RepresentImage;
    std::string CreatorName;
    Base::CreatorGrade CreatorGrade{};
    Level UnlockLevel;
    std::vector<BlueprintPresetKey> BlueprintPresetList;

    static void Describe(Record<BlueprintPresetThemeInfo>& record);
};

// A missing key throws a KeyNotFoundException.
class BlueprintPresetThemeTable : public SimpleKeyValueTable<BlueprintPresetThemeTable, BlueprintPresetThemeInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
};

// Names blueprints of players that the server recommends. Other rows refer to it, and the game does not read it.
struct QualifiedBlueprintInfo {
    std::string Key;
    TextKey Title;
    BuildingKey AttractionBuildingKey;
    std::string BuildingBlueprint;
    std::string CreatorName;
    int LikeCount = 0;
    int BuyCount = 0;

    static void Describe(Record<QualifiedBlueprintInfo>& record);
};

class QualifiedBlueprintTable {
public:
    using Row = QualifiedBlueprintInfo;
    explicit QualifiedBlueprintTable(const std::vector<QualifiedBlueprintInfo>&) {}
};

}
