/*
 * Leads into a tour by two ways that meet in EnterAsync. The requested way fetches the village,
 * counts its places for boxes, has the server start the tour and builds the record from the
 * answer. The other way is given a finished record and asks only for the village. Both fetch the
 * village first and stop on null, so a village that cannot be visited never leads to a start
 * request or a transition.
 */
#include "Features/CityTour/Ways/CityTourModeStartFlow.h"

#include "Base/Scenes/Tasks.h"
#include "Base/Types/Constants.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Engine/Core/Log.h"
#include "Features/CityTour/Ways/CityTourTransitioner.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"
#include "Game/Travel/VillagePlaceCandidatePointCalculator.h"
#include "Model/Events/SessionDataStore.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CityTourApi.h"
#include "Network/World/CellApi.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger logger("CityTourModeStartFlow");
}

Task<> CityTourModeStartFlow::StartAsync(CityTourEntryGuid cityTourEntryGuid, UserInfoRecord hostUserInfoRecord,
                                         CityTourRun run, std::function<void()> onFaded) {
    // Only this overload goes through _flow. The arguments are captured by value, and RequestAsync
    // takes them by value again, so nothing refers back to the caller's variables while the
    // coroutine waits.
    return _flow.Run([=, this] { return RequestAsync(cityTourEntryGuid, hostUserInfoRecord, run, onFaded); });
}

Task<> CityTourModeStartFlow::RequestAsync(CityTourEntryGuid entry, UserInfoRecord host, CityTourRun run,
                                           std::function<void()> onFaded) {
    const std::shared_ptr<VillageRecord> village = co_await FetchVillageAsync(host.Address);
    if (!village) co_return;
    CityTourCandidates candidates = CreateCandidates(*village);
    // The server is told how many boxes the village has room for, so the candidates must exist
    // before the request. With 12 points left in Box, places is 12.
    const auto places = static_cast<int>(candidates.Box.size());
    // A failure here is not caught in this method but goes on to whoever awaits the start.
    // EnterAsync has not been called by then, so no transition has begun.
    const auto [answer, commits] =
        co_await CommitAsync(_services.Changes, _services.CityTourApi.StartCityTourAsync(host.Mid(), places));
    const auto& started = *answer.Response;
    const auto record = std::make_shared<CityTourRecord>(host, started, GetPerkPipoStatus(started));
    co_await EnterAsync({entry, record, village, std::move(candidates), CityTourModeStarter::Kind::Requested, run},
                        onFaded);
}

Task<> CityTourModeStartFlow::StartAsync(CityTourRecord cityTourRecord) {
    const auto record = std::make_shared<CityTourRecord>(std::move(cityTourRecord));
    const std::shared_ptr<VillageRecord> village = co_await FetchVillageAsync(record->OwnerUserInfoRecord.Address);
    if (!village) co_return;
    // A new guid stands in for the list entry, and the run counts as the first. Unrequested makes
    // the starter bind the empty api processor. The empty callback is allowed, since the
    // transitioner tests it before calling.
    co_await EnterAsync({CityTourEntryGuid(Guid::New()), record, village, CreateCandidates(*village),
                         CityTourModeStarter::Kind::Unrequested, CityTourRun::First},
                        {});
}

Task<std::shared_ptr<VillageRecord>> CityTourModeStartFlow::FetchVillageAsync(HomeAddress address) const {
    // Held until the coroutine ends, by whichever path, so a failed request also gives the flag
    // back.
    const Framework::LoadingFlagScope loading(_services.Loading);
    Framework::Alert& alert = _services.Alert;
    std::shared_ptr<VillageRecord> village;
    // An exception leaves village null, which the check below turns into the alert. Callers
    // therefore see no exception from the request, only null.
    try {
        const auto detail = co_await _services.CellApi.GetVillageDetailAsync(address.WorldId, address.VillageGuid);
        village = std::make_shared<VillageRecord>(*detail, address.WorldId);
    } catch (...) {
        logger.Error("빌리지 정보를 얻는데에 실패하였습니다.");
        Log::Exception(std::current_exception());
    }
    if (!village) {
        alert.Pop(ErrorTextKeys::AlertServerRequestFailed);
    } else if (!village->SegmentRecordSet.Signature()) {
        // The host has gone since the list was made.
        alert.Pop(SocialTextKeys::AlertCannotVisitVillage);
        // Dropping the record makes both failures look the same, so callers need a single test for
        // null.
        village = nullptr;
    }
    co_return village;
}

Task<> CityTourModeStartFlow::EnterAsync(CityTourModeStarter::Tour tour, std::function<void()> onFaded) {
    _services.Session.StartedCityTourTime = DateTime::UtcNow().ToLocalTime();
    // Address and name are copied out before the next statement moves the tour into the lambda.
    // After that move nothing may be read from tour.
    const CellAddress address = tour.Village->CellAddress();
    const std::string host = tour.Record->OwnerUserInfoRecord.User.Name;
    // The captured tour is const inside the lambda, so StartAsync gets a copy of it and can change
    // the candidates freely.
    const auto start = [&starter = _services.Starter, tour = std::move(tour)] { return starter.StartAsync(tour); };
    Framework::Alert& alert = _services.Alert;
    try {
        co_await _services.Transitioner.EnterAsync(address, host, start, onFaded);
    } catch (...) {
        // He is home again, where the list offers to go on.
        LogFailureUnlessCancelled(std::current_exception());
        alert.Pop(ErrorTextKeys::AlertServerRequestFailed);
    }
}

// The fixed taxi points have to come first, through the constructor, because adding box or Pipo
// points strikes out whatever is fixed at that moment. If a point is both a fixed one and a
// SiteTileCenter, it is missing from Box but still enters DroneTaxi, which is filled without that
// step.
CityTourCandidates CityTourModeStartFlow::CreateCandidates(const VillageRecord& villageRecord) const {
    using enum VillagePlaceCandidateType;
    const auto find = [&](VillagePlaceCandidateType types) { return _services.Places.Calculate(types, villageRecord); };
    CityTourCandidates candidates(find(SignatureBuildingTopPoint | SpacePortTopRightPoint));
    candidates.AddBoxCandidates(find(SegmentAreaEdge | SiteTileCenter));
    candidates.AddPipoCandidates(find(SegmentAreaEdge | SideWalkCenter));
    candidates.AddDroneTaxiCandidates(find(SegmentAreaEdge | SiteTileCenter | SideWalkCenter));
    return candidates;
}

// Ownership is tested before the answer's pick-up status, so an accepted Pipo without a record
// here is still NotOwned or NotHaveMet. Accepted is tested before the level, so an owned Pipo at
// the highest level gives Done. Otherwise the level decides: if the highest were 5, level 4 would
// give Owned and level 5 IsMaxLevel.
CityTourPerkPipoStatus CityTourModeStartFlow::GetPerkPipoStatus(const Protocol::ProtoStartCityTourRes& proto) const {
    const PerkKey key(proto.pickupperkpipokey());
    const auto owned = _services.Pipos.TryGet(key);
    if (!owned) {
        return _services.Pipos.IsEncountered(key) ? CityTourPerkPipoStatus::NotOwned
                                                  : CityTourPerkPipoStatus::NotHaveMet;
    }
    if (proto.pickupstatus() == Protocol::ProtoStartCityTourRes::CITY_TOUR_PICK_UP_PIPO_ACCEPTED) {
        return CityTourPerkPipoStatus::Done;
    }
    return owned->Level < Const::PerkPipoMaxLevel ? CityTourPerkPipoStatus::Owned : CityTourPerkPipoStatus::IsMaxLevel;
}

}
