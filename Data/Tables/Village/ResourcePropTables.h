#pragma once

#include "Base/Records/CompositeKeys.h"
#include "Base/Records/RewardItems.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/TimeValues.h"
#include "Data/Tables/Table.h"

// What stands on the sites of a village and is collected before the site can be cleaned.
namespace Nimb::Data {

struct ResourcePropBlueprintInfo {
    // While there is something left to collect, and afterwards.
    SiteDecoBlueprintKey Default, CompleteCollect;

    static ResourcePropBlueprintInfo CreateErrorInfo(ResourcePropKey key);
    static void Describe(Record<ResourcePropBlueprintInfo>& record);
};

struct ResourcePropInfo {
    ResourcePropKey Key;
    ResourcePropBlueprintInfo Blueprint;
    std::string Name;

    static void Describe(Record<ResourcePropInfo>& record);
};

class ResourcePropTable : public DictionaryTable<ResourcePropTable, ResourcePropInfo> {
public:
    using DictionaryTable::DictionaryTable;
    static ResourcePropInfo CreateErrorInfo(ResourcePropKey key);
};

// Props that give the same reward within a site group.
struct ResourcePropGroupInfo {
    ResourcePropGroupKey Key;
    std::vector<ResourcePropKey> PropKeys;
    TextKey Name;
    // Heard when the player taps a site with such a prop.
    std::string SelectAudioEvent;

    static void Describe(Record<ResourcePropGroupInfo>& record);
};

class ResourcePropGroupTable : public DictionaryTable<ResourcePropGroupTable, ResourcePropGroupInfo> {
public:
    // Throws an ArgumentException when a group or a prop comes twice.
    explicit ResourcePropGroupTable(std::vector<ResourcePropGroupInfo> rows);

    // The largest key for a prop without a group, which is in no other table.
    ResourcePropGroupKey GetGroupKey(ResourcePropKey key) const;
    static ResourcePropGroupInfo CreateErrorInfo(ResourcePropGroupKey key) { return {key, {}, {}, {}}; }

private:
    RowIndex<ResourcePropKey, ResourcePropGroupInfo> _byProp;
};

// What a site group has to offer.
struct ResourcePropCollectInfo {
    struct RewardInfo {
        ResourcePropGroupKey PropGroupKey;
        ResourcePropCollectRewardKey RewardKey;

        static void Describe(Record<RewardInfo>& record);
    };

    Base::SiteGroupIndex SiteGroupIndex;
    std::vector<RewardInfo> AvailableRewards;

    static void Describe(Record<ResourcePropCollectInfo>& record);
};

class ResourcePropCollectTable {
public:
    using Row = ResourcePropCollectInfo;

    // Throws an ArgumentException when a site group has a reward twice.
    explicit ResourcePropCollectTable(const std::vector<ResourcePropCollectInfo>& rows);

    // The error key when the site group does not have such props.
    ResourcePropCollectRewardKey operator[](const ResourcePropCollectKey& key) const;
    int GetGroupRewardCounts(SiteGroupIndex index) const;
    std::vector<ResourcePropGroupKey> GetPropGroupKeys(SiteGroupIndex index) const;
    // Throws an ArgumentOutOfRangeException for a site group without props.
    ResourcePropGroupKey GetRandomPropGroupKey(SiteGroupIndex index) const;

private:
    Dictionary<ResourcePropCollectKey, ResourcePropCollectRewardKey> _rewards;
};

// Counts are how often the player has collected the prop so far.
struct ResourcePropCollectRewardInfo {
    ResourcePropCollectRewardKey Key;
    Level UserLevel;
    Seconds CollectTimeSec;
    // A currency, or a functional item in restricted areas.
    Base::RewardItems PriceItems;
    Base::RewardItems RewardItems;
    // 0 for a prop that only stands there.
    int CollectingCount = 0;

    // Both throw for a price of the other kind.
    CurrencyKeyAndAmount GetCollectPrice() const;
    ItemKeyAndAmount GetCollectItem() const { return PriceItems.FunctionalItems().Single(); }

    int GetRemainCount(int count) const { return CollectingCount - count; }
    // The progress is no number where there is nothing to collect.
    std::pair<int, float> GetRemainCountAndProgress(int count) const;
    bool IsOriginalEmpty() const { return CollectingCount == 0; }
    bool HasRemainCollecting(int count) const { return count < CollectingCount; }
    bool IsCompleteCollect(int count) const { return !HasRemainCollecting(count); }
    bool IsCleanEnable(int count) const { return IsOriginalEmpty() || IsCompleteCollect(count); }
    bool CheckUseDefaultBlueprint(int count) const { return IsOriginalEmpty() || HasRemainCollecting(count); }
    static void Describe(Record<ResourcePropCollectRewardInfo>& record);
};

class ResourcePropCollectRewardTable {
public:
    using Row = ResourcePropCollectRewardInfo;

    // Throws an ArgumentException when a key comes twice.
    explicit ResourcePropCollectRewardTable(std::vector<ResourcePropCollectRewardInfo> rows);
    // There is nothing to collect for a missing key, as on most sites.
    const ResourcePropCollectRewardInfo& operator[](ResourcePropCollectRewardKey key) const;

private:
    std::vector<ResourcePropCollectRewardInfo> _rows;
    mutable RowIndex<ResourcePropCollectRewardKey, ResourcePropCollectRewardInfo> _byKey;
};

}
