/*
 * Works out what a shop has produced up to now, what its coins come to and how strong its team is,
 * from the last recorded production entry and the clock. Summarize takes the team's mastery level
 * first, since that level picks the stack size and storage from the tables, then advances the
 * entry to the present and adds the effects of the talents. Later steps read fields of the summary
 * that earlier ones have filled, so their order matters. The records are only read: progress is
 * computed anew at each call and never written back.
 */
#include "Features/Production/Shops/ShopProductionSummarizeService.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Buildings/ShopMasteryApplyTable.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

namespace {

// Tells talents that work on production from the one that adds to mastery. Only the former can be
// disabled for an item, and only the latter gives bonus points to the team.
constexpr bool IsBonus(PerkPipoTalentType talent) { return talent != PerkPipoTalentType::AddTeamMastery; }

// Multiplies before it divides, and drops the fraction: 10 percent of 33 is 3.
BlockPiece PercentOf(BlockPiece amount, int percent) { return BlockPiece(amount.GetValue() * percent / 100); }

// Scales a full store to a day: 600 pieces in 8 hours make 3 stores a day, so 1800. The check for
// zero prevents a division by zero when stacks or storage are zero.
BlockPiece GetDailyOutput(BlockPiece fullStore, Milliseconds untilFull) {
    if (untilFull == Milliseconds::Zero) return BlockPiece::Zero;
    constexpr auto day = static_cast<float>(Milliseconds(Seconds::_1Day).GetValue());
    const float times = day / static_cast<float>(untilFull.GetValue());
    return BlockPiece(static_cast<std::int64_t>(times * static_cast<float>(fullStore.GetValue())));
}

}

// Stacks count toward the next item, from the last one that was whole.
struct ShopProductionSummarizeService::Progress {
    int ItemCount, StackSize;
    // The end of the last whole stack, less than one stack before now. It stays empty for a shop
    // that stands still, where nobody reads it.
    UtcTime LastStackTime;
};

ShopProductionSummarizeService::ShopProductionSummarizeService(
    const BuildingSettings& settings, const ShopProductionRecord& production, const SegmentRecordSet& segments,
    const PerkPipoRecordSet& pipos, const ShopBuildingTable& shops, const ShopMasteryApplyTable& masteries,
    const PerkPipoRichTable& perks, const IClock& clock)
    : _secondPerStack(settings.Shop.SecondPerStack),
      _production(production),
      _segments(segments),
      _pipos(pipos),
      _shops(shops),
      _masteries(masteries),
      _perks(perks),
      _clock(clock) {}

ShopProductionSummary ShopProductionSummarizeService::Summarize(SegmentGuid shop) const {
    // Taken once, so that all times in the summary refer to the same moment.
    const UtcTime now = ClockUtils::Now(_clock);
    const BuildingKey building = _segments[shop].BuildingKey;
    const Level mastery = GetTeamMasteryInfo(shop).Level;
    const ShopBuildingProductionInfo info = GetShopProductionBaseInfo(building, mastery);
    ShopProductionSummary summary;
    summary.SegmentGuid = shop;
    summary.BuildingKey = building;
    summary.SummarizedTime = now;
    summary.MaxProduceItemCount = info.MaxProductionItemCount;
    // Without an entry this stands as it is: the whole duration still lies ahead, beginning now.
    summary.TotalProduceTimeFromTo = {now, info.TotalProduceDuration};
    summary.BlockPiecePer24Hours = info.BlockPiecePer24Hour;
    summary.MaxCoinStorage = info.MaxBlockPieceStorage;

    const Entry* entry = _production.GetProductionEntry(shop);
    if (entry) AddProgress(*entry, info, mastery, summary);
    return summary;
}

void ShopProductionSummarizeService::AddProgress(const Entry& entry, const ShopBuildingProductionInfo& shop,
                                                 Level mastery, ShopProductionSummary& summary) const {
    // Without a team that works, production stands still.
    const bool isWorking = mastery > Level::Zero;
    // A shop that stands still keeps the counts of its entry, however much time has passed.
    const Progress progress = isWorking ? Advance(entry, shop, summary.SummarizedTime)
                                        : Progress{entry.LastProducedItemCount, entry.LastStackSize, {}};
    const int allStacks = progress.StackSize + shop.BaseRewardStack * progress.ItemCount;
    summary.ProducedItemCount = progress.ItemCount;
    // Puts the start back by all stacks made so far, those in finished items included, so that the
    // elapsed part of the span matches the progress.
    summary.TotalProduceTimeFromTo.From = summary.SummarizedTime - GetDuration(allStacks);
    if (isWorking) AddTeam(progress, shop, summary);
    // Comes last because it needs the item count and, for a working shop, the placed Pipos with
    // their disabled talents.
    summary.ReceivableBlockPiece = GetReceivableBlockPiece(summary, entry);
}

void ShopProductionSummarizeService::AddTeam(const Progress& progress, const ShopBuildingProductionInfo& shop,
                                             ShopProductionSummary& summary) const {
    const bool isFull = progress.ItemCount == shop.MaxProductionItemCount;
    const UtcTime anchor = isFull ? summary.SummarizedTime : progress.LastStackTime;
    // While the store has room, this start does not move between two calls: each new stack shifts
    // the anchor and the stacks taken off it by the same time. Counting back from now instead
    // would make it drift by the unfinished part of a stack.
    summary.CurrentProduceTimeFromTo = {anchor - GetDuration(progress.StackSize), GetDuration(shop.BaseRewardStack)};
    // Needs the current item's span from the line above, which becomes the span in which a
    // disabled talent is off.
    summary.PlacedPipos = GetPlacedPipoInfos(summary.SegmentGuid, progress.ItemCount, summary.CurrentProduceTimeFromTo);
    summary.BonusBlockPieceRatio = GetBonusBlockPieceRatio(summary.PlacedPipos, progress.ItemCount);
    const BlockPiece perItem = GetPiecePerItem(summary.BuildingKey);
    // Replaces the storage from the base info, which knows no bonus. With 100 pieces per item, a
    // ratio of 15 and 10 items it is 115 * 10 = 1150. The percentage is rounded per item, as in
    // GetReceivableBlockPiece.
    summary.MaxCoinStorage = (perItem + PercentOf(perItem, summary.BonusBlockPieceRatio)) * shop.MaxProductionItemCount;
}

// Turns the time since the last update into whole stacks, and those into items. With 60 seconds
// per stack, 10 stacks per item and an entry of 3 items and 4 stacks, 17.5 minutes add 17 stacks.
// The 21 stacks finish 2 items, which gives 5 items, 1 stack left and a last stack that ended 30
// seconds ago.
ShopProductionSummarizeService::Progress ShopProductionSummarizeService::Advance(const Entry& entry,
                                                                                 const ShopBuildingProductionInfo& shop,
                                                                                 UtcTime now) const {
    // The server's clock can be ahead.
    const UtcTime last = UtcTime::Min(entry.LastUpdateTime, now);
    const int newStacks = static_cast<int>((now - last) / _secondPerStack);
    const int stacks = entry.LastStackSize + newStacks;
    // The maximum depends on the mastery level, so a weaker team can have less storage than is
    // already filled. Without the clamp, finished would be negative and take items away.
    const int room = std::max(shop.MaxProductionItemCount - entry.LastProducedItemCount, 0);
    const int finished = std::min(static_cast<int>(DivideOrZero(stacks, shop.BaseRewardStack)), room);
    return {entry.LastProducedItemCount + finished, stacks - finished * shop.BaseRewardStack,
            last + GetDuration(newStacks)};
}

// Fills one place per slot, and empty slots stay empty. Throws if a slot holds a Pipo that the
// player's records don't have.
ShopProductionSummarizeService::PlacedPipos ShopProductionSummarizeService::GetPlacedPipoInfos(
    SegmentGuid shop, int producedItemCount, const UtcFromTo& currentItem) const {
    PlacedPipos pipos;
    for (const auto& slot : _production.GetSlotEntries(shop)) {
        if (!slot) continue;
        PlacedPipoInShop& pipo = pipos.at(static_cast<std::size_t>(slot->SlotIndex)).emplace();
        pipo.PerkPipoRecord = _pipos.TryGet(slot->PerkPipoGuid);
        if (!pipo.PerkPipoRecord) throw KeyNotFoundException(slot->PerkPipoGuid.ToString());
        if (slot->SkipTalentApply) {
            // Remembers the item for which the talent is off, by the number of items finished
            // before it. With 3 recorded, the talent is off while the count is 3 and works again
            // from 4 on. The entry exists here, because AddTeam runs only for a shop that has one.
            pipo.DisabledTalentProduceItemCount = _production.GetProductionEntry(shop)->LastProducedItemCount;
        }
        const PerkPipoTalentInfo* talent = _perks[slot->PerkPipoGuid.PerkKey].Talent;
        if (!talent) continue;
        pipo.PipoTalentKey = talent->Key;
        const bool isDisabled = pipo.DisabledTalentProduceItemCount == producedItemCount;
        // A talent for team mastery gets no disabled span, since GetTeamMasteryInfo counts it
        // regardless of the skip.
        if (isDisabled && IsBonus(talent->TalentType)) pipo.DisabledTalentFromTo = currentItem;
    }
    return pipos;
}

// Adds up the coin talents of the team in percent. Given a count, it leaves out talents that are
// off for the item made at that count; with nullopt it takes them all.
int ShopProductionSummarizeService::GetBonusBlockPieceRatio(const PlacedPipos& pipos,
                                                            std::optional<int> producedItemCount) const {
    int ratio = 0;
    for (const auto& pipo : pipos) {
        if (!pipo || !pipo->PipoTalentKey) continue;
        // The count is tested first because two empty optionals compare equal, which would disable
        // every Pipo without a skip.
        const bool isDisabled = producedItemCount && pipo->DisabledTalentProduceItemCount == producedItemCount;
        // The talent pointer can be followed because a talent key is set only for a perk that has
        // one.
        const PerkPipoTalentInfo& talent = *_perks[pipo->PerkPipoRecord->PerkKey()].Talent;
        if (isDisabled || talent.TalentType != PerkPipoTalentType::AddBonusCoinGetRatio) continue;
        ratio += talent.GetParam(pipo->PerkPipoRecord->Level);
    }
    return ratio;
}

// Adds the items finished since the entry to what the entry already holds. Say 2 items are
// recorded with a bonus of 20, 5 are done, each is worth 100, and a talent of 10 percent was off
// for the first new one: 220 + 300 + 0 + 10 * 2 = 540.
BlockPiece ShopProductionSummarizeService::GetReceivableBlockPiece(const ShopProductionSummary& summary,
                                                                   const Entry& entry) const {
    const BlockPiece perItem = GetPiecePerItem(summary.BuildingKey);
    const BlockPiece known = perItem * entry.LastProducedItemCount + entry.BonusBlockPiece;
    const int finished = summary.ProducedItemCount - entry.LastProducedItemCount;
    // Also the way out for a shop that stands still, whose count equals that of the entry.
    if (finished < 1) return known;
    // The first one was begun before, perhaps without the whole team.
    const int firstRatio = GetBonusBlockPieceRatio(summary.PlacedPipos, entry.LastProducedItemCount);
    const int ratio = GetBonusBlockPieceRatio(summary.PlacedPipos, std::nullopt);
    return known + perItem * finished + PercentOf(perItem, firstRatio) + PercentOf(perItem, ratio) * (finished - 1);
}

TeamMasteryInfo ShopProductionSummarizeService::GetTeamMasteryInfo(SegmentGuid shop,
                                                                   std::optional<PerkKey> except) const {
    std::vector<PerkPipoGuid> pipos;
    for (const auto& slot : _production.GetSlotEntries(shop)) {
        if (slot) pipos.push_back(slot->PerkPipoGuid);
    }
    return GetTeamMasteryInfo(_segments[shop].BuildingKey, pipos, except);
}

TeamMasteryInfo ShopProductionSummarizeService::GetTeamMasteryInfo(const BuildingKey& building,
                                                                   std::span<const PerkPipoGuid> pipos,
                                                                   std::optional<PerkKey> except) const {
    std::vector<StaffMember> staff;
    // Takes the levels from the records as they are now. The overload for staff members lets a
    // caller ask about other levels.
    for (const PerkPipoGuid& pipo : pipos) staff.emplace_back(pipo.PerkKey, _pipos[pipo].Level);
    return GetTeamMasteryInfo(building, staff, except);
}

TeamMasteryInfo ShopProductionSummarizeService::GetTeamMasteryInfo(const BuildingKey& building,
                                                                   std::span<const StaffMember> pipos,
                                                                   std::optional<PerkKey> except) const {
    TeamMasteryInfo team;
    for (const auto& [key, level] : pipos) {
        // An empty optional equals no key, so without an exception everybody counts.
        if (key == except) continue;
        const PerkPipoRichInfo& perk = _perks[key];
        team.TotalPoint += perk.Detail.GetMasteryPointFromLevel(level);
        if (!perk.Talent || IsBonus(perk.Talent->TalentType)) continue;
        team.BonusPoint += MasteryPoint(perk.Talent->GetParam(level));
    }
    // The bonus is part of the total and is also kept apart. Members worth 100 and 50 with a
    // talent of 20 give a total of 170 and a bonus of 20, and the level is read from the 170.
    team.TotalPoint += team.BonusPoint;
    team.Level = _shops[building].GetMasteryLevelFromPoint(team.TotalPoint);
    return team;
}

// The building's tier picks the row of the table and the mastery level the column. A level beyond
// the columns makes at() throw.
ShopBuildingProductionInfo ShopProductionSummarizeService::GetShopProductionBaseInfo(const BuildingKey& building,
                                                                                     Level mastery) const {
    const ShopMasteryApplyInfo& info = _masteries[_shops[building].BuildingTier];
    // A shop without a team shows what the first level would make.
    const auto index = static_cast<std::size_t>(Level::Max(mastery, Level::One).ToIndex());
    ShopBuildingProductionInfo shop;
    shop.BaseRewardStack = info.BaseRewardStack.at(index);
    shop.MaxProductionItemCount = info.BaseMaxStorage.at(index);
    // Stacks per item times items gives the time to fill an empty store: 60 seconds, 10 stacks and
    // 5 items make 3000 seconds.
    const Seconds untilFull = _secondPerStack * shop.BaseRewardStack * shop.MaxProductionItemCount;
    shop.TotalProduceDuration = Milliseconds::FromSeconds(static_cast<float>(untilFull.GetValue()));
    shop.MaxBlockPieceStorage = GetPiecePerItem(building) * shop.MaxProductionItemCount;
    shop.BlockPiecePer24Hour = GetDailyOutput(shop.MaxBlockPieceStorage, shop.TotalProduceDuration);
    return shop;
}

BlockPiece ShopProductionSummarizeService::GetPiecePerItem(const BuildingKey& building) const {
    return _shops[building].Sale.RewardItems.BlockPiece().value();
}

}
