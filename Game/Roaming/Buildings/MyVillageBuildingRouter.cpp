/*
 * Decides what opens when the player picks one of their own buildings. Taps come in through the
 * handler and RouteAsync, the home building through RouteHomeAsync, and both end in
 * Internal_RouteAsync, which clears the panels on top and then chooses an opener by the building's
 * state.
 */
#include "Game/Roaming/Buildings/MyVillageBuildingRouter.h"

#include "Base/Types/KeySets.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PersistentPanel.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/ModeParts.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Village/CleanRobots.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Game {

template <class Opener, class Open>
void MyVillageBuildingRouter::OpenIfThere(const Optional<Opener>& opener, Open open) {
    // The cast gives both branches the type void. The task that open returns is not awaited, so a
    // route ends without waiting for what it opened.
    opener ? static_cast<void>(open(*opener)) : _alert.Pop_NotYetImplemented();
}

// Not a coroutine itself, so the exception leaves the call directly instead of waiting in a task
// that the caller may drop.
Task<> MyVillageBuildingRouter::RouteAsync(SegmentGuid segmentGuid) {
    const std::shared_ptr<SegmentRecord> segment = _segmentRecordSet.TryGet(segmentGuid);
    if (!segment) throw KeyNotFoundException("The building is not the player's: " + segmentGuid.ToString());
    return Internal_RouteAsync(segment);
}
Task<> MyVillageBuildingRouter::RouteHomeAsync() { return Internal_RouteAsync(_segmentRecordSet.Home); }

Task<> MyVillageBuildingRouter::Internal_RouteAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    co_await PersistentPanel::RemoveNonPersistentTopPanelsAsync(_panelStack);
    // The state is read after this wait, so a change made while the panels close still counts. The
    // shared pointer in the coroutine's frame keeps the record alive meanwhile.
    const SegmentState state = segmentRecord->State;
    const bool isRising =
        SegmentRecordUtils::IsHome(*segmentRecord) && _cleanRobotRecordSet.TryGetCleanRobotWorkInLevelUp();
    // Only the home building can be rising: another building under construction goes to the
    // blueprint flow even while robots work on a level-up.
    if (state == SegmentState::UnderConstruction && isRising) {
        OpenIfThere(_earthRestoreCenterPopupOpener, [](auto& opener) { return opener.OpenAsync(true); });
    } else if (state == SegmentState::UnderConstruction) {
        OpenIfThere(_blueprintBuildEnterFlow, [&](auto& flow) { return flow.EnterAsync(segmentRecord); });
    } else if (state == SegmentState::UnderRenovation) {
        OpenIfThere(_renovationBuildEnterFlow, [&](auto& flow) { return flow.EnterAsync(segmentRecord); });
    } else {
        OpenIfThere(_buildingDetailPanelOpener, [&](auto& opener) { return opener.OpenAsync(segmentRecord->Guid); });
    }
}

bool MyVillageSegmentTapHandler::HandleTap(const RaycastHit& hit) {
    if (_interruptionManager->AnyReserved()) return true;
    const SegmentGuid segment = RaycastResolver::ResolveSegmentGuid(hit);
    // Turning down unknown segments here keeps RouteAsync from throwing on a tap.
    if (!_segmentRecordSet->Has(segment)) return false;
    _myVillageBuildingRouter->RouteAsync(segment);
    return true;
}

void MyVillageSegmentTapHandler::Describe(ComponentRecord<MyVillageSegmentTapHandler>& record) {
    using Self = MyVillageSegmentTapHandler;
    record.Extends<SegmentTapTriggerBehaviourBase>();
    record.Injects<&Self::_myVillageBuildingRouter, &Self::_segmentRecordSet, &Self::_interruptionManager>();
}

namespace {
const RegisterModePart<MyVillageSegmentTapHandler> registeredMyVillageSegmentTapHandler(GameModeKeys::MyVillage);
}

}
