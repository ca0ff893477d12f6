/*
 * Connects taps on buildings in the player's village with the screens that belong to them. The
 * handler knows the router only by its interface and passes it a guid. Both consult a
 * SegmentRecordSet: the handler to turn down buildings that are not in it, the router to get the
 * record whose state picks one of four optional openers.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Openers/Buildings.h"
#include "Game/Roaming/Fwd.h"
#include "World/Taps/TapTriggerBehaviours.h"

namespace Nimb::Game {

class MyVillageBuildingRouter : public Object, public IMyVillageBuildingRouter {
public:
    using Interfaces = Types<IMyVillageBuildingRouter>;

    MyVillageBuildingRouter(PanelStack& panelStack, const SegmentRecordSet& segmentRecordSet,
                            const CleanRobotRecordSet& cleanRobotRecordSet, Alert& alert,
                            Optional<IBuildingDetailPanelOpener> buildingDetailPanelOpener,
                            Optional<IBlueprintBuildEnterFlow> blueprintBuildEnterFlow,
                            Optional<IRenovationBuildEnterFlow> renovationBuildEnterFlow,
                            Optional<IEarthRestoreCenterPopupOpener> earthRestoreCenterPopupOpener)
        : _panelStack(panelStack),
          _segmentRecordSet(segmentRecordSet),
          _cleanRobotRecordSet(cleanRobotRecordSet),
          _alert(alert),
          _buildingDetailPanelOpener(buildingDetailPanelOpener),
          _blueprintBuildEnterFlow(blueprintBuildEnterFlow),
          _renovationBuildEnterFlow(renovationBuildEnterFlow),
          _earthRestoreCenterPopupOpener(earthRestoreCenterPopupOpener) {}

    // Throws a KeyNotFoundException for a building that is not the player's.
    Task<> RouteAsync(SegmentGuid segmentGuid) override;
    // Takes the record straight from the record set's Home, so there is no guid to look up and no
    // KeyNotFoundException from a failed lookup.
    Task<> RouteHomeAsync() override;

private:
    // Takes a share in the record by value, because it runs on after the caller's own pointer is
    // gone.
    Task<> Internal_RouteAsync(std::shared_ptr<SegmentRecord> segmentRecord);
    // What a feature that is still to come would open is only announced.
    template <class Opener, class Open>
    void OpenIfThere(const Optional<Opener>& opener, Open open);

    // The router owns none of these. They must outlive it and any route that still waits for
    // panels to close.
    PanelStack& _panelStack;
    const SegmentRecordSet& _segmentRecordSet;
    // Tells a home building in a robot level-up from one under ordinary construction.
    const CleanRobotRecordSet& _cleanRobotRecordSet;
    Alert& _alert;
    // Fixed at construction. Where one of the four is empty, its branch falls back to _alert.
    const Optional<IBuildingDetailPanelOpener> _buildingDetailPanelOpener;
    const Optional<IBlueprintBuildEnterFlow> _blueprintBuildEnterFlow;
    const Optional<IRenovationBuildEnterFlow> _renovationBuildEnterFlow;
    const Optional<IEarthRestoreCenterPopupOpener> _earthRestoreCenterPopupOpener;
};

// Takes the taps on the player's own buildings. While something is about to come up by itself they do nothing.
class MyVillageSegmentTapHandler : public SegmentTapTriggerBehaviourBase {
public:
    static void Describe(ComponentRecord<MyVillageSegmentTapHandler>& record);

protected:
    // Gives true when the tap is used up, also when a reserved interruption swallows it, and false
    // for a segment that is not in the record set.
    bool HandleTap(const RaycastHit& hit) override;

private:
    // HandleTap relies on all three having been injected, as Describe lists them.
    IMyVillageBuildingRouter* _myVillageBuildingRouter = nullptr;
    SegmentRecordSet* _segmentRecordSet = nullptr;
    InterruptionManager* _interruptionManager = nullptr;
};

}
