/*
 * Two of these classes listen from their construction until Dispose, and the third is called by
 * the game mode. All of them keep references to records and tables, which must outlive them, and
 * so they see the state at the time of each event rather than a copy from the start.
 */
#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Base/Types/PlayerTypes.h"
#include "Base/Types/ProgressKeys.h"
#include "Data/Tables/Fwd.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Analytics/Fwd.h"
#include "Game/Modes/IGameModePlugin.h"
#include "Model/Events/Fwd.h"

// Listen to the game, and tell the makers.
namespace Nimb::Game {

// Reports logouts under the player who has left, except in the state that HandleOnLogout filters
// out.
class LogoutLoggingService : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    LogoutLoggingService(GameEventBus& gameEventBus, const QuestRecordSet& quests, const QuestGroupTable& questGroups);
    // The callback holds a pointer to this object, so the subscription must end before the object
    // does.
    void Dispose() override { _loggedOut.Dispose(); }

private:
    void HandleOnLogout(const Mid& oldMid, LogoutSource source) const;

    const QuestRecordSet& _quests;
    // Found once at construction, so it relies on the quest groups staying as they are.
    const QuestGroupKey _lastQuestGroupKey;
    // Declared last on purpose of order: members are initialized as declared, so the fields that
    // the callback reads are ready before it can be called.
    Subscription _loggedOut;
};

// The steps by which campaigns are measured.
class AppsFlyerLoggingService : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    AppsFlyerLoggingService(GameEventBus& gameEventBus, const SegmentRecordSet& segments);
    void Dispose() override { _subscriptions.Dispose(); }

private:
    void HandleOnActivateSegment(const BuildingKey& buildingKey, bool isRenovate) const;

    // Read when a segment is activated, to see whether it is the only attraction.
    const SegmentRecordSet& _segments;
    // Holds both subscriptions, so that one Dispose ends them together.
    Subscriptions _subscriptions;
};

// Tells of each visit how many special blocks the player could give there.
class GameModePlugIn_VisitVillageLog : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    GameModePlugIn_VisitVillageLog(const Mid& villageOwnerMid, const SegmentRecordSet& segments,
                                   const SendSpecialBlockGiftAvailableRecord& gifts,
                                   const SpecialBlockInventory& inventory,
                                   const ReplacementBlockTable& replacementBlocks)
        : _villageOwnerMid(villageOwnerMid),
          _segments(segments),
          _gifts(gifts),
          _inventory(inventory),
          _replacementBlocks(replacementBlocks) {}
    // Sends one event for each call, even when the number is 0, so visits without possible gifts
    // are counted too.
    void OnBeforeGameModeStart() override;

private:
    // As many as are left for today, or a few more.
    int CountPossibleGifts() const;

    // A copy, unlike the references below, so the caller's Mid need not live on.
    const Mid _villageOwnerMid;
    const SegmentRecordSet& _segments;
    const SendSpecialBlockGiftAvailableRecord& _gifts;
    const SpecialBlockInventory& _inventory;
    const ReplacementBlockTable& _replacementBlocks;
};

}
