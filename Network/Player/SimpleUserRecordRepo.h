/*
 * Declares a store of short player records with a lookup that may wait for the server and one that
 * answers at once from the cache.
 */
#pragma once

#include <unordered_map>

#include "Base/Time/Fwd.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/TypeKey.h"
#include "Model/Records/Players/UserSummaries.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/JoinedRequests.h"

namespace Nimb::Network {

struct ISimpleUserRecordRepo {
    // Any accepts a cached record that has not expired. JustFetched passes the cache by.
    enum class Age { Any, JustFetched };

    virtual ~ISimpleUserRecordRepo() = default;
    virtual Task<UserInfoRecord> GetAsync(Mid mid, Age age) = 0;
    // Null when the player is not known, or known for too long.
    virtual const UserInfoRecord* TryGetCached(Mid mid) = 0;
};

// Knows other players for a while, since screens show the same ones again and again.
class SimpleUserRecordRepo : public Object, public ISimpleUserRecordRepo {
public:
    using Interfaces = Types<ISimpleUserRecordRepo>;

    SimpleUserRecordRepo(IUserQueryApi& userQueryApi, const IClock& clock, const UserRecord& user,
                         const VillageRecord& village, const MypoRecord& mypo, ICellSimpleRepo& cellSimpleRepo);

    Task<UserInfoRecord> GetAsync(Mid mid, Age age) override;
    const UserInfoRecord* TryGetCached(Mid mid) override;

private:
    struct Stored {
        UserInfoRecord Record;
        UtcTime Expiry;
    };

    UserInfoRecord GetPlayerRecord() const;
    Task<UserInfoRecord> Fetch(Mid mid);
    void Store(UserInfoRecord record);
    void HandleOnAddCell(const Protocol::CellSimple& cell);

    Handle<IUserQueryApi> _userQueryApi;
    // The clock and the three records are held by reference, so they must outlive the repo.
    const IClock& _clock;
    const UserRecord& _user;
    const VillageRecord& _village;
    const MypoRecord& _mypo;
    std::unordered_map<Mid, Stored> _cache;
    JoinedRequests<Mid, UserInfoRecord> _requests;
    // Stands last, so it is destroyed first and no cell can reach the handler once the cache is
    // gone.
    Subscription _cells;
};

}
