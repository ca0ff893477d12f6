/*
 * Hands out short records of players from three sources, tried in order: the player's own live
 * records, a cache with limited age, and the server. Cells that arrive from the world fill the
 * same cache, so a player can be known without a request.
 */
#include "Network/Player/SimpleUserRecordRepo.h"

#include "Base/Time/ClockUtils.h"
#include "Model/Records/RecordCollection.h"
#include "Network/Player/UserQueryApi.h"
#include "Network/World/CellSimpleRepo.h"
#include "Protocol/Entities/SimpleUser.pb.h"
#include "Protocol/Entities/Village.pb.h"

namespace Nimb::Network {

namespace {

// An entry stored at second 1000 expires at 1180. It is still served at 1180 itself and dropped
// when read later.
constexpr Seconds MaxStoreTime(180);

}

SimpleUserRecordRepo::SimpleUserRecordRepo(IUserQueryApi& userQueryApi, const IClock& clock, const UserRecord& user,
                                           const VillageRecord& village, const MypoRecord& mypo,
                                           ICellSimpleRepo& cellSimpleRepo)
    : _userQueryApi(userQueryApi),
      _clock(clock),
      _user(user),
      _village(village),
      _mypo(mypo),
      _cells(cellSimpleRepo.OnAddCell.Subscribe([this](const auto& cell) { HandleOnAddCell(cell); })) {}

Task<UserInfoRecord> SimpleUserRecordRepo::GetAsync(Mid mid, Age age) {
    // The player's own record is built fresh from the model, so even JustFetched needs no request
    // here.
    if (mid == _user.Mid) co_return GetPlayerRecord();
    if (const auto* cached = age == Age::Any ? TryGetCached(mid) : nullptr) co_return *cached;
    co_return co_await _requests.Get(mid, [this, mid] { return Fetch(mid); });
}

Task<UserInfoRecord> SimpleUserRecordRepo::Fetch(Mid mid) {
    auto record = co_await _userQueryApi->GetSimpleUserAsync(mid);
    // The repo may have ended during the wait, so the cache is written only while it lives. The
    // record is a local and is returned either way.
    if (IsAlive()) Store(record);
    co_return record;
}

const UserInfoRecord* SimpleUserRecordRepo::TryGetCached(Mid mid) {
    const auto found = _cache.find(mid);
    if (found == _cache.end()) return nullptr;
    if (found->second.Expiry >= ClockUtils::Now(_clock)) return &found->second.Record;
    _cache.erase(found);
    return nullptr;
}

UserInfoRecord SimpleUserRecordRepo::GetPlayerRecord() const {
    return {_user.ToSimple(), _village.HomeAddress(), _mypo.PipoCostumeAppearance};
}

void SimpleUserRecordRepo::Store(UserInfoRecord record) {
    // The id must be read first, since the record is moved away in the next statement.
    const Mid mid = record.Mid();
    _cache.insert_or_assign(mid, Stored{std::move(record), ClockUtils::Now(_clock) + MaxStoreTime});
}

void SimpleUserRecordRepo::HandleOnAddCell(const Protocol::CellSimple& cell) {
    if (!cell.Owner || !cell.Village) return;
    const HomeAddress address(cell.CellAddress.WorldId, VillageGuid(cell.Village->id()));
    // The cell gives no appearance here, so readers must be ready for a record without one.
    Store({SimpleUserRecord(*cell.Owner), address, std::nullopt});
}

}
