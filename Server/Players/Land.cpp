/*
 * Answers what can still be cleaned in one caller's village, by joining the fixed layout and the
 * rule tables with the flags and robots saved for the player. Site and CoreOf both end in Open,
 * which decides by unlocked groups and cleaned flags, while Site first turns away restricted
 * areas. CountOwnedChunks and Shorten read the same saved state for sums and times.
 */
#include "Server/Players/Land.h"

#include "Base/Records/VillageLayout.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Data/Tables/Village/RestrictAreaTables.h"
#include "Data/Tables/Village/VillageBuffTable.h"
#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Content/VillageLayoutFile.h"
#include "Server/Players/SiteFlags.h"

namespace Nimb::Server {

namespace {

const VillageLayout& Layout() {
    // Built on the first call and then shared by every Land.
    static const VillageLayout layout(MakeVillageLayout());
    return layout;
}

}

// _props is built from _areas, so _areas has to stay declared before it in the class.
Land::Land(const Caller& caller)
    : _caller(caller),
      _areas(caller.Rules.Get<Data::RestrictPositionTable>(), caller.Rules.Get<Data::RestrictAreaTable>(), Layout()),
      _props(caller.Rules.Get<Data::ResourcePropGroupTable>(), caller.Rules.Get<Data::ResourcePropCollectTable>(),
             caller.Rules.Get<Data::ResourcePropCollectRewardTable>(), _areas) {}

const SiteLayout& Land::Open(VillageSiteIndex index) const {
    const SiteLayout* site = Layout().TryGet(index);
    const SiteGroupBitField open(_caller.Village().unlockedsitegroupflags());
    // The test for null must come first, as the group is read from the site.
    if (!site || open.IsUnset(site->GroupIndex) || SiteFlags::IsCleaned(_caller.Village(), index)) throw Refusal();
    return *site;
}

const SiteLayout& Land::Site(VillageSiteIndex index) const {
    if (_areas.TryGetRestrictArea(index)) throw Refusal();
    return Open(index);
}

const SiteLayout& Land::CoreOf(RestrictAreaKey area) const {
    const auto* position = _caller.Rules.Get<Data::RestrictPositionTable>().TryGetValue(area);
    if (!position) throw Refusal();
    // Goes straight to Open, since Site would refuse a core that lies in a restricted area.
    return Open(position->CoreResourceProp.SiteIndex);
}

int Land::CountOwnedChunks() const {
    int count = 0;
    for (const SiteLayout& site : Layout().Sites()) {
        // Areas are added, not sites: one of 2 by 2 adds 4.
        const bool isRestricted = _areas.TryGetRestrictArea(site.Index).has_value();
        if (!isRestricted && SiteFlags::IsCleaned(_caller.Village(), site.Index)) count += site.Size.Area();
    }
    for (const Protocol::ProtoCleanRobot& robot : _caller.Player.world().cleanrobots()) {
        const SiteLayout* site = Layout().TryGet(VillageSiteIndex(robot.workvalue()));
        if (robot.worktype() == Protocol::SiteClean && site) count += site->Size.Area();
    }
    return count;
}

Milliseconds Land::Shorten(Seconds work) const {
    std::vector<BuildingVillageBuffKey> buffs;
    for (const Protocol::ProtoVillageBuff& buff : _caller.Player.world().villagebuffs()) {
        buffs.emplace_back(BuildingKey(buff.buildingkey()), VillageBuffKey(buff.buffkey()));
    }
    return _caller.Rules.Get<Data::VillageBuffTable>().Calculate(VillageBuffType::CleanTimeDecrease, buffs, work);
}

}
