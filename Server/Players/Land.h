#pragma once

#include "Data/Tables/Village/ResourcePropRichTable.h"
#include "Data/Tables/Village/RestrictAreas.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// What there is to restore in the caller's village.
class Land {
public:
    explicit Land(const Caller& caller);

    // Both throw a Refusal for what is locked or restored, and the first one for the sites of restricted areas.
    const SiteLayout& Site(VillageSiteIndex index) const;
    const SiteLayout& CoreOf(RestrictAreaKey area) const;
    const Data::RestrictAreas& Areas() const { return _areas; }

    const Data::ResourcePropCollectRewardInfo& PropOn(const SiteLayout& site) const {
        return _props.GetRewardInfo(site);
    }
    // Those that count for the price of the next one: not the restricted ones, but those on which a robot still works.
    int CountOwnedChunks() const;
    // How long robots work with the help of the village's buffs.
    Milliseconds Shorten(Seconds work) const;

private:
    const SiteLayout& Open(VillageSiteIndex index) const;

    const Caller& _caller;
    const Data::RestrictAreas _areas;
    const Data::ResourcePropRichTable _props;
};

}
