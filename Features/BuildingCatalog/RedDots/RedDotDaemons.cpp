/*
 * Two listeners turn game events into marks: one for buildings unlocked by level, grade or Pipos,
 * the other for blueprints received. Both write to a registry first and then update the flags,
 * which read that registry, so the order matters. The subscriptions last until Dispose.
 */
#include "Features/BuildingCatalog/RedDots/RedDotDaemons.h"

#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Features/BuildingCatalog/RedDots/BuildingRedDotFlags.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"
#include "Game/Rules/Construction/ConstructSpecialBuildingPossibilityChecker.h"
#include "Game/Rules/Construction/UnlockBuildingChecker.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/PipoCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

BuildingDirtyStateUpdateDaemon::BuildingDirtyStateUpdateDaemon(
    BuildingRedDotStateRegistry& dots, const UnlockBuildingChecker& unlocks,
    const ConstructSpecialBuildingPossibilityChecker& possibilities, BuildingRedDotFlagRepo& flags,
    GameEventBus& events, TransactionNotifier& notifier, const PerkPipoRecordSet& pipos,
    const CreatorGradeTable& grades, const UserRecord& user, const IBuildingUnlockConditionChecker& conditions)
    : _dots(dots), _unlocks(unlocks), _possibilities(possibilities), _flags(flags), _pipos(pipos), _grades(grades) {
    // Runs before the subscriptions are made. It relies on the members set in the initializer
    // list, so those must not move into the body below this call.
    if (!dots.IsInitByDaemon()) MarkFirst(user, conditions);
    _subscriptions += events.OnLevelChangeComplete.Subscribe([this](Level level) { HandleLevel(level); });
    _subscriptions += events.OnCreatorGradeChangeComplete.Subscribe(
        [this](CreatorGrade previous, CreatorGrade current) { HandleGrade(previous, current); });
    using PiposAdded = ApplyPerkPipoAddResultCommitResult;
    _subscriptions += notifier.SubscribeResult<ApplyPerkPipoAddResultCommand, PiposAdded>(
        [this](const PiposAdded* result) { HandlePipos(*result); });
}

void BuildingDirtyStateUpdateDaemon::MarkFirst(const UserRecord& user,
                                               const IBuildingUnlockConditionChecker& conditions) {
    // Records in the registry that the first marking has been done, so a daemon made later with
    // the same registry state skips it.
    _dots.SetInitForDaemon();
    for (const BuildingKey& building : _unlocks.GetAllBuildingsByLevel(user.Level)) {
        // An attraction that unlocks at level one gets no dot, while one that unlocks at level
        // three does. Other buildings are marked only if more of them can be built now.
        const bool isNew = BuildingKeyUtils::IsAttraction(building) ? conditions.GetUnlockLevel(building) > Level::One
                                                                    : conditions.CanBuildMore(building);
        if (isNew) _dots.Add(building, DotFlagType::NewDot);
    }
    // A grade that still has its default value is not looked up, and adds no marks.
    if (user.Creator.Grade != CreatorGrade{}) {
        const CreatorGradeInfo& grade = _grades.GetInfoByExp(user.Creator.Grade, user.Creator.Exp);
        for (const BuildingKey& building : _unlocks.GetAllBuildingsByCreatorGrade(grade)) {
            // Only attractions are marked for the grade here, whereas HandleGrade marks whatever
            // the grade unlocks.
            if (BuildingKeyUtils::IsAttraction(building)) _dots.Add(building, DotFlagType::NewDot);
        }
    }
    _flags.UpdateAllAndNotify();
}

void BuildingDirtyStateUpdateDaemon::HandleLevel(Level level) {
    std::vector<BuildingKey> buildings;
    for (const auto& unlocked : _unlocks.GetUnlockBuildings(level)) buildings.push_back(unlocked.BuildingKey);
    MarkNew(buildings);
}

void BuildingDirtyStateUpdateDaemon::HandleGrade(CreatorGrade previous, CreatorGrade current) {
    // An event that reports the same grade twice adds no marks and leaves the flags alone.
    if (previous != current) MarkNew(_unlocks.GetUnlockBuildings(_grades.GetInfoByGrade(current, 1)));
}

void BuildingDirtyStateUpdateDaemon::MarkNew(const std::vector<BuildingKey>& buildings) {
    for (const BuildingKey& building : buildings) _dots.Add(building, DotFlagType::NewDot);
    // Once after the loop is enough, because each flag reads the registry afresh. It also runs
    // when the list is empty.
    _flags.UpdateAllAndNotify();
}

// Looks for special buildings that newly added Pipos make possible. They get a GreenDot, which has
// a flag of its own and does not light the NewDot flags of the building types.
void BuildingDirtyStateUpdateDaemon::HandlePipos(const ApplyPerkPipoAddResultCommitResult& result) {
    for (const auto& pipo : result.ApplyPipos()) {
        // Others have only risen.
        if (pipo.Current > Level::One) continue;
        // The perk is read through the Pipo's guid, so its record must already be in the set when
        // the result arrives. Without a possible building, nothing is marked.
        if (const auto building = _possibilities.Check(_pipos[pipo.Guid].PerkKey())) {
            _dots.Add(*building, DotFlagType::GreenDot);
        }
    }
    _flags.UpdateAllAndNotify();
}

BlueprintCheckHistoryUpdateDaemon::BlueprintCheckHistoryUpdateDaemon(TransactionNotifier& notifier,
                                                                     NewBlueprintRegistry& marks,
                                                                     BlueprintItemRedDotFlag& flag) {
    // One generic handler serves both commands, as each carries a BlueprintItemRecord. It holds
    // the registry and the flag by reference, so both must outlive the subscriptions.
    const auto mark = [&marks, &flag](const auto& command) {
        marks.Add(command.BlueprintItemRecord->ItemGuid);
        flag.UpdateAndNotify();
    };
    _subscriptions += notifier.Subscribe<AddBlueprintItemCommand>(mark);
    _subscriptions += notifier.Subscribe<AddRewardBlueprintItemCommand>(mark);
}

}
