/*
 * Lets callers name only a group of sites, while the layout, records and factories that the work
 * needs are held here. Building the land and fading its clouds are two separate calls, so the
 * caller sets their order and the time between them. The event bus is not raised by the processor
 * itself.
 */
#pragma once

#include "Base/Types/VillageKeys.h"
#include "Engine/Core/Event.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

struct SiteGroupUnlockEventBus {
    // The land looks as it is by then.
    Event<SiteGroupIndex> OnAfterSiteGroupWorldUpdate;
};

// Lets land that was unlocked appear.
class SiteGroupWorldEventProcessor : public Object {
public:
    // Only references are kept, so what is passed in must outlive this object.
    SiteGroupWorldEventProcessor(MyVillageSiteFactory& sites, SiteCloudFactory& clouds, const VillageLayout& layout,
                                 const VillageRecord& village, const UserRecord& user,
                                 const SiteGroupUnlockRecord& unlockRecord, const ISiteCleanCellCoordProvider& cell)
        : _sites(sites),
          _clouds(clouds),
          _layout(layout),
          _village(village),
          _user(user),
          _unlockRecord(unlockRecord),
          _cell(cell) {}

    void UnlockSiteGroup(SiteGroupIndex group);
    void RemoveSiteCloudByFadeOut(SiteGroupIndex group);

private:
    MyVillageSiteFactory& _sites;
    SiteCloudFactory& _clouds;
    const VillageLayout& _layout;
    const VillageRecord& _village;
    const UserRecord& _user;
    const SiteGroupUnlockRecord& _unlockRecord;
    const ISiteCleanCellCoordProvider& _cell;
};

}
