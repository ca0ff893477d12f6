/*
 * Stops the trains when the edit begins and tidies up when it ends. The GUIDs known at
 * construction are compared at the end with the current records, to find buildings that exist only
 * on the scene.
 */
#include "Features/VillageEdit/Editing/Mode/GameModePlugIn_VillageEdit.h"

#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Buildings/SegmentDestroySystem.h"
#include "World/StreetLife/Trains/TrainRailData.h"

namespace Nimb::Game {

GameModePlugIn_VillageEdit::GameModePlugIn_VillageEdit(const GameEventBus& events, const VillageRecord& village,
                                                       const ISegmentProxyProvider& segments,
                                                       SegmentDestroySystem& destroyer, TrainRailData& trains)
    : _events(events), _village(village), _segments(segments), _destroyer(destroyer), _trains(trains) {
    for (const auto& segment : village.SegmentRecordSet) _initialSegmentGuids.insert(segment->Guid);
}

void GameModePlugIn_VillageEdit::OnBeforeGameModeStart() {
    // Updates stop before the reset, so no train moves on from it during the edit.
    _trains.IsUpdate = false;
    _events.OnFireResetTrain();
}

void GameModePlugIn_VillageEdit::OnAfterGameModeExit() {
    for (const auto& segment : _segments.SegmentProxies()) {
        const SegmentGuid guid = segment->Guid();
        // Destroyed only if in neither set. One saved during the edit is in the records, and one
        // from before is in the first set.
        if (!_village.SegmentRecordSet.Has(guid) && !_initialSegmentGuids.contains(guid)) {
            _destroyer.DestroySegment(guid);
        }
    }
    // Nodes are made after the leftovers are gone, then trains are reset, and only then do they
    // update again.
    _events.OnFireCreateTrainNode();
    _events.OnFireResetTrain();
    _trains.IsUpdate = true;
}

}
