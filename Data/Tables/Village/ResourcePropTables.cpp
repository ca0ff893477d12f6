/*
 * Describes the rows of resource props and builds the lookups that lead from a prop to its reward.
 * A prop belongs to one group, and a site group assigns a reward key to each prop group that it
 * offers. A prop without a group or an offer does not stop this chain: special keys carry the miss
 * through to a reward with nothing to collect. The registrations at the end tie each table to the
 * name of its data.
 */
#include "Data/Tables/Village/ResourcePropTables.h"

#include "Base/Collections/Sequences.h"
#include "Base/Records/RewardCurrencies.h"

namespace Nimb::Data {

void ResourcePropBlueprintInfo::Describe(Record<ResourcePropBlueprintInfo>& record) {
    using Self = ResourcePropBlueprintInfo;
    record.Field<&Self::Default>().With(TV::Required());
    record.Field<&Self::CompleteCollect>().With(TV::Required());
}

ResourcePropBlueprintInfo ResourcePropBlueprintInfo::CreateErrorInfo(ResourcePropKey key) {
    const std::string start = "Error-" + key.ToString();
    // Key 7 gives "Error-7:Default" and "Error-7:CompleteCollect", so the missing key can be read
    // from the blueprint's name.
    return {SiteDecoBlueprintKey(start + ":Default"), SiteDecoBlueprintKey(start + ":CompleteCollect")};
}

void ResourcePropInfo::Describe(Record<ResourcePropInfo>& record) {
    using Self = ResourcePropInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Field<&Self::Blueprint>().With(TV::Required());
    record.Fields<&Self::Name>();
}

ResourcePropInfo ResourcePropTable::CreateErrorInfo(ResourcePropKey key) {
    return {key, ResourcePropBlueprintInfo::CreateErrorInfo(key), ErrorFieldBuilder::ErrorField("Name", key)};
}

void ResourcePropGroupInfo::Describe(Record<ResourcePropGroupInfo>& record) {
    using Self = ResourcePropGroupInfo;
    // The member is called Key but the data says "GroupKey", so the name is given by hand.
    record.Field("GroupKey", &Self::Key).With(TV::Required(), TV::Key());
    record.Field<&Self::PropKeys>().With(TV::TableKeyRef<ResourcePropTable>());
    record.Fields<&Self::Name, &Self::SelectAudioEvent>();
}

ResourcePropGroupTable::ResourcePropGroupTable(std::vector<ResourcePropGroupInfo> rows)
    : DictionaryTable(std::move(rows), DuplicateKeys::Refuse),
      _byProp(IndexRowsByElements<ResourcePropGroupTable>(Rows(), &ResourcePropGroupInfo::PropKeys)) {}

ResourcePropGroupKey ResourcePropGroupTable::GetGroupKey(ResourcePropKey key) const {
    const ResourcePropGroupInfo* group = _byProp.Find(key);
    // This key is meant to match no offer, so that the collect table answers with its error key.
    return group ? group->Key : ResourcePropGroupKey(INT32_MAX);
}

void ResourcePropCollectInfo::RewardInfo::Describe(Record<RewardInfo>& record) {
    using Self = RewardInfo;
    // These references name the member Key of the other tables and not the "GroupKey" of their
    // data.
    record.Field("GroupKey", &Self::PropGroupKey).With(TV::TableFieldRef<ResourcePropGroupTable>("Key"));
    record.Field("Reward", &Self::RewardKey).With(TV::TableFieldRef<ResourcePropCollectRewardTable>("Key"));
}

void ResourcePropCollectInfo::Describe(Record<ResourcePropCollectInfo>& record) {
    using Self = ResourcePropCollectInfo;
    record.Field<&Self::SiteGroupIndex>().With(TV::Required());
    record.Field("ResourceProp", &Self::AvailableRewards);
}

ResourcePropCollectTable::ResourcePropCollectTable(const std::vector<ResourcePropCollectInfo>& rows) {
    const auto add = [&](const ResourcePropCollectInfo& row) {
        // The site group and the prop group form the key together, so the same prop group may have
        // another reward elsewhere.
        for (const auto& [group, reward] : row.AvailableRewards) _rewards.Add({row.SiteGroupIndex, group}, reward);
    };
    AddRows<ResourcePropCollectTable>(rows, &ResourcePropCollectInfo::AvailableRewards, DuplicateKeys::Refuse, add);
}

ResourcePropCollectRewardKey ResourcePropCollectTable::operator[](const ResourcePropCollectKey& key) const {
    const ResourcePropCollectRewardKey* reward = _rewards.Find(key);
    // A miss is a normal answer here and is neither logged nor thrown.
    return reward ? *reward : ResourcePropCollectRewardKey::Error;
}

int ResourcePropCollectTable::GetGroupRewardCounts(SiteGroupIndex index) const {
    return Count(GetPropGroupKeys(index));
}

std::vector<ResourcePropGroupKey> ResourcePropCollectTable::GetPropGroupKeys(SiteGroupIndex index) const {
    std::vector<ResourcePropGroupKey> groups;
    // Walks through the offers of all site groups, since the dictionary can be searched only by
    // the full key. The cost grows with the whole table.
    for (const auto& [key, reward] : _rewards) {
        if (key.Index == index) groups.push_back(key.GroupKey);
    }
    return groups;
}

ResourcePropGroupKey ResourcePropCollectTable::GetRandomPropGroupKey(SiteGroupIndex index) const {
    const std::vector<ResourcePropGroupKey> groups = GetPropGroupKeys(index);
    // An empty list, from a site group without offers, makes this throw.
    return PickRandom(groups);
}

void ResourcePropCollectRewardInfo::Describe(Record<ResourcePropCollectRewardInfo>& record) {
    using Info = ResourcePropCollectRewardInfo;
    record.Field<&Info::Key>().With(TV::Required(), TV::Key());
    record.Field<&Info::UserLevel>().With(TV::Required(), TV::PositiveNum());
    record.Field<&Info::CollectTimeSec>().With(TV::GreaterThanOrEqual(0));
    // At most one kind of price is allowed, so taking the first currency loses nothing.
    record.Field<&Info::PriceItems>().With(TV::SingleOrEmptyRewardItems());
    record.Field<&Info::RewardItems>().With(TV::SingleOrEmptyRewardItems());
    // A prop can be collected once or not at all.
    record.Field<&Info::CollectingCount>().With(TV::Required(), TV::Range(0, 1));
}

CurrencyKeyAndAmount ResourcePropCollectRewardInfo::GetCollectPrice() const { return FirstCurrency(PriceItems); }

std::pair<int, float> ResourcePropCollectRewardInfo::GetRemainCountAndProgress(int count) const {
    const int remaining = GetRemainCount(count);
    // With a collecting count of 1, a count of 0 gives 1 and 1.0, and a count of 1 gives 0 and
    // 0.0. Both numbers are cast first, as a division of integers would cut off the fraction.
    return {remaining, static_cast<float>(remaining) / static_cast<float>(CollectingCount)};
}

ResourcePropCollectRewardTable::ResourcePropCollectRewardTable(std::vector<ResourcePropCollectRewardInfo> rows)
    : _rows(std::move(rows)),
      _byKey(IndexRows<ResourcePropCollectRewardTable>(_rows, &ResourcePropCollectRewardInfo::Key)) {}

const ResourcePropCollectRewardInfo& ResourcePropCollectRewardTable::operator[](
    ResourcePropCollectRewardKey key) const {
    if (const auto* row = _byKey.Find(key)) return *row;
    // CollectingCount keeps its default of 0, which is what lets the site be cleaned without
    // collecting. The key asked for is kept in the row.
    ResourcePropCollectRewardInfo nothing;
    nothing.Key = key;
    nothing.UserLevel = Level::One;
    // The caller gets a reference, so the row must live on in the index and not in this local
    // variable.
    return _byKey.AddMadeUp(key, std::move(nothing));
}

const RegisterTable<ResourcePropTable> registeredResourcePropTable("Village_ResourceProp");
// This name also appears in the log, as in "Village_ResourcePropGroup[1].PropKeys".
const RegisterTable<ResourcePropGroupTable> registeredResourcePropGroupTable("Village_ResourcePropGroup");
const RegisterTable<ResourcePropCollectTable> registeredResourcePropCollectTable("Village_ResourcePropCollect");
// The data's name lacks the "Collect" of the class, so neither can be derived from the other.
const RegisterTable<ResourcePropCollectRewardTable> registeredResourcePropCollectRewardTable(
    "Village_ResourcePropReward");

}
