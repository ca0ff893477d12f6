#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "Base/Geometry/Ground.h"
#include "Base/Records/CompositeKeys.h"
#include "Base/Records/RewardItems.h"
#include "Base/Records/VillageBuffUnlockByPerkCountInfo.h"
#include "Base/Types/BuildingType.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

struct BuildingCondition {
    UChunk ChunkWidth, ChunkLength;
    int Grade = 0;

    static void Describe(Record<BuildingCondition>& record);
};

// What all kinds of buildings have.
class BuildingInfo {
public:
    Base::BuildingKey BuildingKey;
    std::uint16_t Index = 0;
    std::string Icon;
    // For display.
    int SortBy = 0;
    int BlockVertexMax = 0;
    BuildingCondition Condition;
    TextKey Name, Desc;
    // The looks of the ground around it.
    std::optional<Base::SegmentSkinKey> SegmentSkinKey;
    Base::HappinessPoint HappinessPointSupply;
    // Played when the building's details open.
    std::string Sound;
    Base::RewardItems RewardItems;
    int HeightLimit = 0;

    UChunk2 Size() const { return {Condition.ChunkWidth, Condition.ChunkLength}; }
    Base::SegmentSkinKey SegmentSkinKeyOrDefault() const {
        return SegmentSkinKey.value_or(Base::SegmentSkinKey::Default);
    }
    std::optional<BlockPiece> BlockPiecePrice() const { return _priceItems.BlockPiece(); }
    bool HasHappinessPoint() const { return HappinessPointSupply > HappinessPoint::Zero; }

    static void Describe(Record<BuildingInfo>& record);

protected:
    // Stands for a building that is missing.
    void MakeError(Base::BuildingKey key);

private:
    void ReadSegmentSkin();

    Base::RewardItems _priceItems;
    std::string _segmentSkin;
};

struct VillageBuffUnlockInfo {
    // In steps: each takes more Pipos.
    std::vector<VillageBuffUnlockByPerkCountInfo> UnlockInfos;

    static void Describe(Record<VillageBuffUnlockInfo>& record);
};

// The home, the space port and others that are part of every village.
class SpecialBuildingInfo : public BuildingInfo {
public:
    static constexpr BuildingType Kind = BuildingType::Special;

    TextKey BuffSummary;
    bool UniquePerUser = false;
    VillageBuffUnlockInfo VillageBuff;

    // What a tap on the building opens. Empty when there is nothing.
    const std::string& PanelName() const { return _onClick ? *_onClick : _activityType; }
    // Those that can be placed in the building.
    const std::vector<PerkKey>& PerkEntries() const { return _perkEntries; }
    bool HasVillageBuff() const { return !VillageBuff.UnlockInfos.empty(); }
    // Counted from 1; 0 for a buff that the building does not have.
    int GetVillageBuffStep(VillageBuffKey key) const;

    static SpecialBuildingInfo CreateErrorInfo(Base::BuildingKey key);
    static void Describe(Record<SpecialBuildingInfo>& record);

private:
    std::optional<std::string> _onClick;
    std::string _activityType;
    std::vector<PerkKey> _perkEntries;
};

class ResidenceBuildingInfo : public BuildingInfo {
public:
    static constexpr BuildingType Kind = BuildingType::Residence;

    static ResidenceBuildingInfo CreateErrorInfo(Base::BuildingKey key);
    static void Describe(Record<ResidenceBuildingInfo>& record);
};

struct ShopSaleItemInfo {
    Base::RewardItems RewardItems;
    std::string ItemIcon;
    TextKey ItemName;

    static void Describe(Record<ShopSaleItemInfo>& record);
};

class ShopBuildingInfo : public BuildingInfo {
public:
    static constexpr BuildingType Kind = BuildingType::Shop;

    // Says how much the shop produces at a time.
    AbilityKey ProductionSlotAbilityKey;
    Base::BuildingTier BuildingTier;
    // Who can work in the shop, for each place.
    std::vector<PerkCategoryKey> PipoSlotPerkCategory;
    ShopSaleItemInfo Sale;
    // The points for each level of mastery, the first level first.
    std::vector<MasteryPoint> MasteryApplyLv;

    Level GetMasteryLevelFromPoint(MasteryPoint point) const;

    static ShopBuildingInfo CreateErrorInfo(Base::BuildingKey key);
    static void Describe(Record<ShopBuildingInfo>& record);
};

enum class BlueprintButtonSize { Normal, Half, Double };

// For attractions from a height on; 0 for none.
struct SecondBlueprintButtonSize {
    int Height = 0;
    BlueprintButtonSize ButtonSize = BlueprintButtonSize::Normal;

    static void Describe(Record<SecondBlueprintButtonSize>& record);
};

// Built out of blocks by players.
class AttractionBuildingInfo : public BuildingInfo {
public:
    static constexpr BuildingType Kind = BuildingType::Attraction;

    std::string BuildingPreviewTemplate;
    Data::BlueprintButtonSize BlueprintButtonSize = Data::BlueprintButtonSize::Normal;
    Data::SecondBlueprintButtonSize SecondBlueprintButtonSize;
    BlockPiece AttractionDeleteBlockPiecePrice;

    Data::BlueprintButtonSize ResolveBlueprintButtonSize(float height) const;

    static AttractionBuildingInfo CreateErrorInfo(Base::BuildingKey key);
    static void Describe(Record<AttractionBuildingInfo>& record);
};

}
