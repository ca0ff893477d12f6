#pragma once

#include <functional>
#include <span>
#include <vector>

#include "Base/Geometry/Cell.h"
#include "Base/Geometry/Site.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/Object.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Knows which sites of the own village the player can clean now: those beside the own land whose group is unlocked and
// whose props are all collected. Until the village is built, updates do nothing.
class CleanableSiteStorage : public Object {
public:
    CleanableSiteStorage(const VillageLayout& layout, SiteCleanRecordSet& cleanRecords,
                         const SiteCleanConditionChecker& conditions, const ResourcePropRichTable& resourceProps);

    const FCell2& CellCoord() const { return _cell; }
    const SiteSet& GetSiteIndices() const { return _indices; }
    const std::vector<SiteLayout>& GetSiteLayouts() const { return _layouts; }
    // Beside the own land.
    const SiteSet& GetAdjacentSites() const;
    // Those among them that cannot be cleaned yet.
    SiteSet GetCollectingSiteIndices() const;
    std::vector<SiteLayout> CollectOwnedSiteLayouts() const;

    // The village was built in this cell.
    void Reset(const FCell2& cell);
    void UpdateAfterExpand(VillageSiteIndex expanded);
    void UpdateAfterResourcePropCollectComplete(VillageSiteIndex collected);
    // Returns the sites that are new.
    std::vector<SiteLayout> UpdateUnlocked();

    Event<> OnUpdated;

private:
    bool IsCleanable(VillageSiteIndex site);
    void Add(VillageSiteIndex site);

    const VillageLayout& _layout;
    SiteCleanRecordSet& _cleanRecords;
    const SiteCleanConditionChecker& _conditions;
    const ResourcePropRichTable& _resourceProps;
    SiteSet _indices;
    std::vector<SiteLayout> _layouts;
    FCell2 _cell;
    bool _isInitialized = false;
};

}
