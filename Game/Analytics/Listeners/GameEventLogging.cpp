/*
 * Turns happenings in the game into events for the makers. Two services subscribe to the game's
 * event bus when they are constructed and filter what they hear; the plug-in instead computes its
 * number once, before a game mode starts. They only read the player's records.
 */
#include "Game/Analytics/Listeners/GameEventLogging.h"

#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Game/Analytics/Events/ClientLogger.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Quests/QuestRecordSet.h"
#include "Model/Records/Village/GiftRecords.h"

namespace Nimb::Game {

LogoutLoggingService::LogoutLoggingService(GameEventBus& gameEventBus, const QuestRecordSet& quests,
                                           const QuestGroupTable& questGroups)
    : _quests(quests),
      _lastQuestGroupKey(QuestGroupKey::FromIndex(questGroups.Count() - 1)),
      _loggedOut(gameEventBus.OnLogout.Subscribe(
          [this](const Mid& oldMid, LogoutSource source) { HandleOnLogout(oldMid, source); })) {}

void LogoutLoggingService::HandleOnLogout(const Mid& oldMid, LogoutSource source) const {
    // No logout is sent while the last quest group is in progress. With 30 groups in the table
    // that is the one at index 29.
    if (!_quests.IsOnProgress(_lastQuestGroupKey)) ClientLogger::Logout(oldMid, source);
}

AppsFlyerLoggingService::AppsFlyerLoggingService(GameEventBus& gameEventBus, const SegmentRecordSet& segments)
    : _segments(segments) {
    _subscriptions += gameEventBus.OnActivateSegment.Subscribe(
        [this](const BuildingKey& key, bool isRenovate) { HandleOnActivateSegment(key, isRenovate); });
    _subscriptions +=
        gameEventBus.OnRegisterCreator.Subscribe([] { AppsFlyersLogger::Log(AppsFlyerEventName::RegisterCreator); });
}

void AppsFlyerLoggingService::HandleOnActivateSegment(const BuildingKey& buildingKey, bool isRenovate) const {
    // A renovation activates a segment again, and would otherwise report the same milestone twice.
    if (isRenovate) return;
    // The two named buildings are tested first, so neither is reported as the first blueprint. For
    // any other attraction the set is expected to hold the new one already: a size of 1 means it
    // is the first.
    if (buildingKey == BuildingKeys::Home) {
        AppsFlyersLogger::Log(AppsFlyerEventName::CompleteBuildEarthRestoreCenter);
    } else if (buildingKey == BuildingKeys::CoinFountain) {
        AppsFlyersLogger::Log(AppsFlyerEventName::CompleteBuildCoinFountain);
    } else if (BuildingKeyUtils::IsAttraction(buildingKey) && _segments.Attractions().size() == 1) {
        AppsFlyersLogger::Log(AppsFlyerEventName::CompleteBuildFirstBlueprint);
    }
}

int GameModePlugIn_VisitVillageLog::CountPossibleGifts() const {
    const int remaining = _gifts.DailyRemainSendingGiftAvailableCount;
    // Needed because the loop below stops only after it has added something: with nothing left for
    // today it could still return a positive number.
    if (remaining == 0) return 0;
    // Needs are summed over all attractions before they are compared with the inventory, so that
    // stock isn't counted twice. If two attractions need 3 and 4 of a block and the player has 5,
    // this gives 5 and not 7.
    Dictionary<BlockKey, int> needed;
    for (const auto& attraction : _segments.Attractions()) {
        // Attractions without a structure, or not among those that can get a gift, add nothing.
        if (!attraction->Structure || !_gifts.Contains(attraction->Guid)) continue;
        for (const auto& [key, count] : attraction->Structure->BakeBlockKeyAmountMap()) {
            if (_replacementBlocks.IsReplacementBlock(key)) needed[key] += count;
        }
    }
    int amount = 0;
    for (const auto& [key, count] : needed) {
        // The structure holds the replacement, but the player owns the original, so the inventory
        // is asked for that.
        const BlockKey original = _replacementBlocks.GetOriginalBlockKeyByReplacementBlockKey(key);
        amount += std::min(count, _inventory[original]);
        // The sum isn't cut to the limit: with 5 left and amounts of 4 and then 3 it returns 7.
        // Whoever needs a strict limit must apply it.
        if (amount > remaining) break;
    }
    return amount;
}

void GameModePlugIn_VisitVillageLog::OnBeforeGameModeStart() {
    CommunityLogger::VisitVillage(_villageOwnerMid, CountPossibleGifts());
}

}
