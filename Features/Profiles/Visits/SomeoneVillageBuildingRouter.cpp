/*
 * Turns a tap on a building of the visited village into a panel or an alert. The tap handler
 * resolves the hit to a segment and claims the tap only if the village has it; the router then
 * looks the segment up again and picks what to show. The handler is registered for two game modes,
 * which thus share this path.
 */
#include "Features/Profiles/Visits/SomeoneVillageBuildingRouter.h"

#include "Base/Types/KeySets.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Engine/Tasks/Await.h"
#include "Features/Profiles/Visits/SomeoneVillageAttractionPanelOpener.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Modes/ModeParts.h"
#include "Model/Records/Village/SomeoneVillageVisitInfoProvider.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Game {

Task<> SomeoneVillageBuildingRouter::RouteAsync(SegmentGuid segmentGuid) {
    // The visit may end while a bubble is tapped.
    const auto village = _visit.VillageRecord();
    const auto segment = village ? village->SegmentRecordSet.TryGet(segmentGuid) : nullptr;
    if (!segment) return {};
    return _opening.Run([&] { return OpenAsync(segment); });
}

// Takes the pointer by value, so the coroutine holds its own share of the record after RouteAsync
// has returned.
Task<> SomeoneVillageBuildingRouter::OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    // This test comes first, so a segment that is not running gets the construction alert even if
    // it is no attraction.
    if (!segmentRecord->IsRunning()) {
        _alert.Pop(AttractionTextKeys::AlertStillConstruction);
    } else if (!SegmentRecordUtils::IsAttraction(*segmentRecord)) {
        _alert.Pop(AttractionTextKeys::AlertNotAttraction);
    } else {
        co_await _panels.OpenAsync(std::move(segmentRecord));
    }
}

bool SomeoneVillageSegmentTapHandler::HandleTap(const RaycastHit& hit) {
    const SegmentGuid segment = RaycastResolver::ResolveSegmentGuid(hit);
    const auto village = _visit->VillageRecord();
    if (!village || !village->SegmentRecordSet.Has(segment)) return false;
    // The task is not awaited: the tap counts as handled even if it leads only to an alert.
    _router->RouteAsync(segment);
    return true;
}

void SomeoneVillageSegmentTapHandler::Describe(ComponentRecord<SomeoneVillageSegmentTapHandler>& record) {
    using Self = SomeoneVillageSegmentTapHandler;
    record.Extends<SegmentTapTriggerBehaviourBase>();
    record.Injects<&Self::_visit, &Self::_router>();
}

namespace {
const RegisterModePart<SomeoneVillageSegmentTapHandler> tapsOfVisitors(GameModeKeys::SomeoneVillage);
const RegisterModePart<SomeoneVillageSegmentTapHandler> tapsOfRaters(GameModeKeys::CityRating);
}

}
