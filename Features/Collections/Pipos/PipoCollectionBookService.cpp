/*
 * Answers what a set of Pipos has reached and what it can still pay. The counts and levels come
 * from the player's Pipos, while the rewards already taken come from the records of the sets. The
 * dots are built on these answers, first for one set and then for the whole panel.
 */
#include "Features/Collections/Pipos/PipoCollectionBookService.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Collections/PipoCollectionTable.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Pipos/PipoCollectionRecords.h"

namespace Nimb::Game {

namespace {
constexpr int pipoCount = 5;
}

int PipoCollectionBookService::GetCollectedPipoCount(PipoCollectionKey key) const {
    return static_cast<int>(std::ranges::count_if(_collections[key].PerkEntry, [this](PerkKey pipo) {
        const auto record = _pipos.TryGet(pipo);
        // A Pipo without a record, or with one below level one, does not count.
        return record && record->Level >= Level::One;
    }));
}

bool PipoCollectionBookService::HasCollectedAllPipos(PipoCollectionKey key) const {
    // The set must list at least five Pipos to be completed.
    return GetCollectedPipoCount(key) >= pipoCount;
}

bool PipoCollectionBookService::HasReceivedCompleteReward(PipoCollectionKey key) const {
    const auto* record = _records.TryGet(key);
    return record && record->HasReceivedCompleteReward;
}

bool PipoCollectionBookService::CanReceiveCompleteReward(PipoCollectionKey key) const {
    return HasCollectedAllPipos(key) && !HasReceivedCompleteReward(key);
}

Level PipoCollectionBookService::GetCollectionLevel(PipoCollectionKey key) const {
    int sum = 0;
    // Pipos without a record add nothing. Levels 3, 2 and 1 with two missing make a collection
    // level of 6.
    for (const PerkKey pipo : _collections[key].PerkEntry) {
        if (const auto record = _pipos.TryGet(pipo)) sum += record->Level.GetValue();
    }
    return Level(sum);
}

int PipoCollectionBookService::CountReceivableLevelRewards(PipoCollectionKey key) const {
    if (!HasReceivedCompleteReward(key)) return 0;
    // The record can be indexed without a check, since HasReceivedCompleteReward is true only if
    // it exists.
    const Level last = _records[key].LastRewardReceivedLevel, level = GetCollectionLevel(key);
    return static_cast<int>(std::ranges::count_if(_collections[key].LevelRewardInfos, [&](const auto& reward) {
        // The last level taken is left out and the present one is included. With last at 5, level
        // at 12 and rewards at 5, 10 and 15, only the one at 10 counts.
        return last < reward.SumOfPipoLevel && reward.SumOfPipoLevel <= level;
    }));
}

bool PipoCollectionBookService::CheckGreenDot(PipoCollectionKey key) const {
    const auto pays = [this](PerkKey pipo) { return _firstCollectRewards.CanReceive(pipo); };
    // Any one of three rewards is enough: for a first Pipo, for the whole set, or for a level.
    return std::ranges::any_of(_collections[key].PerkEntry, pays) || CanReceiveCompleteReward(key) ||
           CanReceiveLevelReward(key);
}

bool PipoCollectionBookService::CheckNewDot(PipoCollectionKey key) const {
    return _collections[key].CheckUpdateLabel(ClockUtils::Now(_clock)) && !_seen.Contains(key);
}

bool PipoCollectionBookService::CheckPanelGreenDot() const {
    return std::ranges::any_of(_collections, [this](const auto& info) { return CheckGreenDot(info.Key); });
}

bool PipoCollectionBookService::CheckPanelNewDot() const {
    return std::ranges::any_of(_collections, [this](const auto& info) { return CheckNewDot(info.Key); });
}

}
