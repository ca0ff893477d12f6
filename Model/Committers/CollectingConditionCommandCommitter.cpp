/*
 * Counts what the player does towards quests, daily missions and the missions of the home. Plain
 * events go through Increase, which offers them to all three, while events with a key of their own
 * go straight to the one record that counts them. Home missions are mostly filtered by the
 * conditions of the player's current home level entry, so the same event may count at one level
 * and be dropped at another. Tables, layout and user are just read here; the three record sets are
 * what changes.
 */
#include "Base/Collections/Lists.h"
#include "Base/Records/VillageLayout.h"
#include "Base/Types/BuildingType.h"
#include "Data/Tables/Events/DailyMissionTable.h"
#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Progress/DailyMissionRecordSet.h"
#include "Model/Records/Quests/QuestRecordSet.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/CollectingCommands.h"

namespace Nimb::Model {

namespace {

class CollectingConditionCommandCommitter : public Object, public ICommandCommitter {
public:
    CollectingConditionCommandCommitter(QuestRecordSet& quests, const VillageLayout& villageLayout,
                                        DailyMissionRecordSet& dailyMissions,
                                        const DailyMissionTable& dailyMissionTable,
                                        HomeMissionCollectingRecordSet& homeMissions,
                                        const PlayerHomeLevelTable& homeLevels, const UserRecord& user,
                                        const IRestrictAreaChecker& restrictAreas)
        : _quests(quests),
          _villageLayout(villageLayout),
          _dailyMissions(dailyMissions),
          _dailyMissionTable(dailyMissionTable),
          _homeMissions(homeMissions),
          _homeLevels(homeLevels),
          _user(user),
          _restrictAreas(restrictAreas) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {
            BuildCommitMethod(
                [this](const IncreaseCollectingDetailCommand& command) { Increase(command.Event, command.Amount); }),
            BuildCommitMethod([this](const IncreaseCollectingBlockEditCommand& command) {
                // Edits on other types of building are dropped before they reach any counter.
                if (BuildingKeyUtils::GetBuildingType(command.BuildingKey) != BuildingType::Attraction) return;
                Increase(PlayEventType::BlockEditCountAttraction, command.Amount);
            }),
            BuildCommitMethod([this](const IncreaseCollectingResourcePropCommand& command) {
                IncreaseResourceProp(command.VillageSiteIndex);
            }),
            BuildCommitMethod([this](const IncreaseCollectingRestrictCorePropCommand& command) {
                // The core prop of a restricted area is translated to its village site first, so
                // both prop commands share one way of counting.
                IncreaseResourceProp(_restrictAreas.GetCorePropSiteIndex(command.RestrictAreaKey));
            }),
            BuildCommitMethod([this](const IncreaseCollectingFunctionalItemCommand& command) {
                // Goes to the quests alone, with the item key as text to tell items apart. Daily
                // and home missions do not see it.
                _quests.AddAmount(PlayEventType::GetFunctionalItem, command.Key.ToString(), command.Amount);
            }),
            // The change of a balance is below 0 for what was spent.
            BuildCommitMethod([this](const IncreaseCollectingSpendCurrencyCommand& command) {
                // The sign is turned so that the counter grows: a balance change of -30 adds 30.
                IncreaseHomeMission(PlayEventType::Home_SpendCurrencyItem, EnumName(command.Key), -command.Amount);
            }),
            BuildCommitMethod([this](const IncreaseCollectingSpendTimeCurrencyCommand& command) {
                IncreaseHomeMission(PlayEventType::Home_SpendTimeCurrency, EnumName(command.Key), -command.Amount);
            }),
            BuildCommitMethod([this](const IncreaseCollectingSpendFunctionalItemCommand& command) {
                IncreaseHomeMission(PlayEventType::Home_SpendFunctionalItem, command.Key.ToString(), command.Amount);
            }),
            BuildCommitMethod([this](const IncreaseCollectingRunningSegmentCountCommand& command) {
                IncreaseRunningSegmentCount(command);
            }),
        };
    }

private:
    // The quests get the amount in any case. Daily missions and home missions each apply a filter
    // of their own, and one of them passing over the event does not stop the other.
    void Increase(PlayEventType event, int amount) {
        _quests.AddAmount(event, amount);
        // An event without a daily mission in the table gives no key, and the daily count is then
        // skipped.
        if (const auto mission = _dailyMissionTable.TryGetKeyFromEventType(event)) {
            _dailyMissions.AddAmount(*mission, amount);
        }
        // Plain events have no key, so the home mission is counted under an empty one.
        IncreaseHomeMission(event, {}, amount);
    }

    void IncreaseResourceProp(VillageSiteIndex site) {
        // Quests count the kind of prop, not the place. Two sites with the same PropKey add to the
        // same counter, 1 for each command.
        _quests.AddAmount(PlayEventType::CollectResourceProp, _villageLayout[site].PropKey.ToString(), 1);
    }

    // Counts only what the next level of the home asks for.
    void IncreaseHomeMission(PlayEventType event, const std::string& key, int amount) {
        // Looked up anew at each call, so a change of the user's level takes effect with the next
        // event.
        const PlayerHomeLevelInfo& level = _homeLevels[_user.Level];
        // Compares the event type alone. The key and amount of the event play no part in whether
        // it is counted.
        const auto asksForIt = [&](const PlayCondition& condition) { return condition.Key == event; };
        // One match in either list of conditions is enough, and a match in both still adds the
        // amount once. Without a match the amount is dropped, not saved for a later level.
        if (TryGet(level.CollectingCondition, asksForIt) || TryGet(level.UserCondition, asksForIt)) {
            _homeMissions.AddAmount(event, key, amount);
        }
    }

    // Writes to the home missions directly, without the level filter of IncreaseHomeMission, so
    // running attractions are counted whatever the current level asks for.
    void IncreaseRunningSegmentCount(const IncreaseCollectingRunningSegmentCountCommand& command) {
        using enum PlayEventType;
        if (BuildingKeyUtils::GetBuildingType(command.BuildingKey) != BuildingType::Attraction) return;
        // Market is the one source that counts as bought; any other value of Maker counts as
        // created. A market attraction thus adds 1 under the blueprint event and nothing under the
        // create event.
        const bool isBought = command.Maker == IncreaseCollectingRunningSegmentCountCommand::BuildingFrom::Market;
        _homeMissions.AddAmount(isBought ? Home_RunningSegmentCountByBlueprintAttractionBuildingKey
                                         : Home_RunningSegmentCountByCreateAttractionBuildingKey,
                                command.BuildingKey.Text(), 1);
    }

    QuestRecordSet& _quests;
    const VillageLayout& _villageLayout;
    DailyMissionRecordSet& _dailyMissions;
    const DailyMissionTable& _dailyMissionTable;
    HomeMissionCollectingRecordSet& _homeMissions;
    const PlayerHomeLevelTable& _homeLevels;
    const UserRecord& _user;
    const IRestrictAreaChecker& _restrictAreas;
};

const RegisterCommitter<CollectingConditionCommandCommitter> registeredCollectingConditionCommandCommitter;

}

}
