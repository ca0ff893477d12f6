#pragma once

#include "Base/Records/KeyAndAmount.h"
#include "Features/Restoration/Fwd.h"
#include "Model/Transactions/ServerChanges.h"
#include "Network/World/SiteApis.h"

namespace Nimb::Game {

// Lets robots begin and end their work on the land. By the time that a call ends, the records know of it.
class SiteCleanApiProcessor : public Object {
public:
    struct Finished {
        std::optional<Network::FinishWorkResourceSiteError> Error;
        // Invalid after an error.
        Model::ServerChanges Transaction;
    };

    SiteCleanApiProcessor(Network::ISiteCleanApi& api, Model::Transactor& transactor)
        : _api(api), _transactor(transactor) {}

    // These two give what it has cost.
    Task<GreenEssence> StartWorkResourceSiteAsync(VillageSiteIndex siteIndex);
    Task<ItemKeyAndAmount> StartWorkRestrictAreaAsync(RestrictAreaKey restrictAreaKey);
    Task<Finished> FinishWorkResourceSiteAsync(VillageSiteIndex siteIndex);
    Task<Model::ServerChanges> FinishWorkRestrictAreaAsync(RestrictAreaKey restrictAreaKey);

private:
    Network::ISiteCleanApi& _api;
    Model::Transactor& _transactor;
};

}
