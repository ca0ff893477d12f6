#pragma once

#include <utility>

#include "Engine/Injection/TypeKey.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

enum class SiteExpandableState { Owned, Locked, Available, Unreachable };

// Land cannot be bought yet: every site is locked, and needs a level that nobody has.
struct IExpandableSiteAnalyzer {
    virtual ~IExpandableSiteAnalyzer() = default;
    virtual std::pair<SiteExpandableState, Level> Analyze(const VillageRecord& village,
                                                          VillageSiteIndex site) const = 0;
};

class ExpandableSiteAnalyzer : public Object, public IExpandableSiteAnalyzer {
public:
    using Interfaces = Types<IExpandableSiteAnalyzer>;
    std::pair<SiteExpandableState, Level> Analyze(const VillageRecord& village, VillageSiteIndex site) const override;
};

}
