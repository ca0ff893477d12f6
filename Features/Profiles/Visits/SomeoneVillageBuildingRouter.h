/*
 * Declares the router that decides what a tapped building opens while visiting, and the tap
 * handler that feeds it. The handler knows the router only by its interface, and both read the
 * village from the same kind of visit provider.
 */
#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Profiles/Fwd.h"
#include "World/Taps/TapTriggerBehaviours.h"

namespace Nimb::Model {
struct ISomeoneVillageVisitInfoProvider;
}

namespace Nimb::Game {

class SomeoneVillageAttractionPanelOpener;

// What a building of the village that the player visits opens.
struct ISomeoneVillageBuildingRouter {
    virtual ~ISomeoneVillageBuildingRouter() = default;
    virtual Task<> RouteAsync(SegmentGuid segmentGuid) = 0;
};

// For all kinds of visits. Only attractions have something to show.
class SomeoneVillageBuildingRouter : public Object, public ISomeoneVillageBuildingRouter {
public:
    using Interfaces = Types<ISomeoneVillageBuildingRouter>;

    SomeoneVillageBuildingRouter(const Model::ISomeoneVillageVisitInfoProvider& visit,
                                 SomeoneVillageAttractionPanelOpener& panels, Framework::Alert& alert)
        : _visit(visit), _panels(panels), _alert(alert) {}

    Task<> RouteAsync(SegmentGuid segmentGuid) override;

private:
    Task<> OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord);

    // Held by reference, so the provider, the opener and the alert must outlive the router.
    const Model::ISomeoneVillageVisitInfoProvider& _visit;
    SomeoneVillageAttractionPanelOpener& _panels;
    Framework::Alert& _alert;
    // RouteAsync starts its openings through this flow, and only after the segment was found.
    OneFlow _opening;
};

class SomeoneVillageSegmentTapHandler : public SegmentTapTriggerBehaviourBase {
public:
    static void Describe(ComponentRecord<SomeoneVillageSegmentTapHandler>& record);

protected:
    // False for what others may take.
    bool HandleTap(const RaycastHit& hit) override;

private:
    // Both pointers are null until injected. HandleTap uses them without a check, so injection has
    // to come before the first tap.
    const Model::ISomeoneVillageVisitInfoProvider* _visit = nullptr;
    ISomeoneVillageBuildingRouter* _router = nullptr;
};

}
