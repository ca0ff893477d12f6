/*
 * Gives the same answer for every village and site, Locked with level 99, and reads neither
 * argument.
 */
#include "Game/Rules/Land/ExpandableSiteAnalyzer.h"

#include "Base/Types/LevelKeys.h"
#include "Base/Types/VillageKeys.h"

namespace Nimb::Game {

std::pair<SiteExpandableState, Level> ExpandableSiteAnalyzer::Analyze(const VillageRecord&, VillageSiteIndex) const {
    return {SiteExpandableState::Locked, Level(99)};
}

}
