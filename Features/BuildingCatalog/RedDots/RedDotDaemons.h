#pragma once

#include "Base/Types/PlayerTypes.h"
#include "Data/Preferences/NewMarks.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildingCatalog/Fwd.h"

namespace Nimb::Model {
class ApplyPerkPipoAddResultCommitResult;
}

// These set the dots of the catalog. The catalog takes them away when the player looks.
namespace Nimb::Game {

class ConstructSpecialBuildingPossibilityChecker;
class UnlockBuildingChecker;

// Marks buildings that a level, a grade or new Pipos have put on offer.
class BuildingDirtyStateUpdateDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    BuildingDirtyStateUpdateDaemon(BuildingRedDotStateRegistry& dots, const UnlockBuildingChecker& unlocks,
                                   const ConstructSpecialBuildingPossibilityChecker& possibilities,
                                   BuildingRedDotFlagRepo& flags, GameEventBus& events, TransactionNotifier& notifier,
                                   const PerkPipoRecordSet& pipos, const CreatorGradeTable& grades,
                                   const UserRecord& user, const IBuildingUnlockConditionChecker& conditions);

    void Dispose() override { _subscriptions.Dispose(); }

private:
    // Once for each account: what was on offer before there were dots.
    void MarkFirst(const UserRecord& user, const IBuildingUnlockConditionChecker& conditions);
    void HandleLevel(Level level);
    void HandleGrade(CreatorGrade previous, CreatorGrade current);
    void HandlePipos(const ApplyPerkPipoAddResultCommitResult& result);
    void MarkNew(const std::vector<BuildingKey>& buildings);

    BuildingRedDotStateRegistry& _dots;
    const UnlockBuildingChecker& _unlocks;
    const ConstructSpecialBuildingPossibilityChecker& _possibilities;
    BuildingRedDotFlagRepo& _flags;
    const PerkPipoRecordSet& _pipos;
    const CreatorGradeTable& _grades;
    Subscriptions _subscriptions;
};

// Marks blueprints that the player has received.
class BlueprintCheckHistoryUpdateDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    BlueprintCheckHistoryUpdateDaemon(TransactionNotifier& notifier, NewBlueprintRegistry& marks,
                                      BlueprintItemRedDotFlag& flag);

    void Dispose() override { _subscriptions.Dispose(); }

private:
    Subscriptions _subscriptions;
};

}
