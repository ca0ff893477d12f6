/*
 * Declares the calls for cleaning sites and restricted areas and for unlocking site groups, as two
 * interfaces with one implementation each. Work comes in pairs: a start call and a finish call
 * that take the same key. The results are typed by the protocol responses, except that unlocking
 * answers with an empty message.
 */
#pragma once

#include "Base/Types/VillageKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

using StartWorkResourceSiteApiResult = SendResult<Protocol::ProtoStartWorkResourceSiteRes>;
using StartWorkRestrictAreaApiResult = SendResult<Protocol::ProtoStartWorkRestrictAreaRes>;
using FinishWorkRestrictAreaApiResult = SendResult<Protocol::ProtoFinishWorkRestrictAreaRes>;
using UnlockSiteGroupApiResult = SendResult<Protocol::Empty>;

// The enumerator is spelled exactly like the error text that the server sends with its failed
// status.
enum class FinishWorkResourceSiteError { SVR_ERROR_51200_EXCEED_INVENTORY_STORAGE_CAP };
using FinishWorkResourceSiteApiResult =
    TrySendResult<Protocol::ProtoFinishWorkResourceSiteRes, FinishWorkResourceSiteError>;

// Robots clean the land of the village. A site is collected several times before it is clean; an area with all its
// sites at once.
struct ISiteCleanApi {
    virtual ~ISiteCleanApi() = default;
    virtual Task<StartWorkResourceSiteApiResult> StartWorkResourceSiteAsync(VillageSiteIndex siteIndex) = 0;
    // Of the four calls only this one has an expected error. Look at TryGetError before using the
    // result, since a full inventory is reported there.
    virtual Task<FinishWorkResourceSiteApiResult> FinishWorkResourceSiteAsync(VillageSiteIndex siteIndex) = 0;
    virtual Task<StartWorkRestrictAreaApiResult> StartWorkRestrictAreaAsync(RestrictAreaKey areaKey) = 0;
    virtual Task<FinishWorkRestrictAreaApiResult> FinishWorkRestrictAreaAsync(RestrictAreaKey areaKey) = 0;
};

// It holds no state besides that of Api, so nothing here remembers which work has been started.
class SiteCleanApi : public Api, public ISiteCleanApi {
public:
    using Interfaces = Types<ISiteCleanApi>;
    using Api::Api;

    Task<StartWorkResourceSiteApiResult> StartWorkResourceSiteAsync(VillageSiteIndex siteIndex) override;
    Task<FinishWorkResourceSiteApiResult> FinishWorkResourceSiteAsync(VillageSiteIndex siteIndex) override;
    Task<StartWorkRestrictAreaApiResult> StartWorkRestrictAreaAsync(RestrictAreaKey areaKey) override;
    Task<FinishWorkRestrictAreaApiResult> FinishWorkRestrictAreaAsync(RestrictAreaKey areaKey) override;
};

struct ISiteGroupApi {
    virtual ~ISiteGroupApi() = default;
    // The answer carries no data; the transaction of the result names the group that was passed
    // in.
    virtual Task<UnlockSiteGroupApiResult> UnlockSiteGroupAsync(SiteGroupIndex siteGroupIndex) = 0;
};

class SiteGroupApi : public Api, public ISiteGroupApi {
public:
    using Interfaces = Types<ISiteGroupApi>;
    using Api::Api;

    Task<UnlockSiteGroupApiResult> UnlockSiteGroupAsync(SiteGroupIndex siteGroupIndex) override;
};

}
