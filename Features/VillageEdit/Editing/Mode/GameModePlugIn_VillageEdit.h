/*
 * Declares the plug-in that brackets a village edit. Its constructor notes which buildings exist,
 * so it has to be made before the edit places new ones.
 */
#pragma once

#include <unordered_set>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/VillageEdit/Fwd.h"
#include "Game/Modes/IGameModePlugin.h"

namespace Nimb::Game {

class SegmentDestroySystem;
class TrainRailData;

// Trains rest during an edit, and what was placed but not saved goes with it.
class GameModePlugIn_VillageEdit : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    GameModePlugIn_VillageEdit(const GameEventBus& events, const VillageRecord& village,
                               const ISegmentProxyProvider& segments, SegmentDestroySystem& destroyer,
                               TrainRailData& trains);

    void OnBeforeGameModeStart() override;
    void OnAfterGameModeExit() override;

private:
    const GameEventBus& _events;
    // Read again on exit, so it shows what was saved by then.
    const VillageRecord& _village;
    const ISegmentProxyProvider& _segments;
    SegmentDestroySystem& _destroyer;
    TrainRailData& _trains;
    // Keeps buildings that were there at first from being destroyed on exit, even if their records
    // are gone by then.
    std::unordered_set<SegmentGuid> _initialSegmentGuids;
};

}
