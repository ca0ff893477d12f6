#pragma once

#include "Base/Types/TimeValues.h"
#include "Engine/Tasks/Task.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

// What happens when the player acts on a wild site of his village. Keep the index of a site, not its record, over a
// wait.
struct ISiteCleanFlowForResourceProp {
    // Collecting comes before cleaning. A restricted area is cleaned as a whole.
    enum class FlowType { Clean, Collect, Restrict };

    virtual ~ISiteCleanFlowForResourceProp() = default;
    // Offers to send a robot there, or to finish the work of the one that is there.
    virtual Task<> StartAsync(VillageSiteIndex site, UtcTime now) = 0;
    virtual void HideBubbleAndSiteDeselect() = 0;
    virtual FlowType GetFlowType(const SiteCleanRecord& site, const SiteLayout& layout) const = 0;
};

}
