/*
 * Carries out four kinds of deep links: profile, attraction, blueprint and play map.
 * ValidateDeepLink judges the packed values, AskWillExecuteAsync asks the player through _visits,
 * and ExecuteAsync goes to the target. Validation has to come first, because ExecuteAsync unpacks
 * again without the Try form and does not repeat the tests. The player's own attractions and
 * blueprints are looked up in local records, those of others on the server.
 */
#include "Features/Mail/Links/DeepLinkActions.h"

#include <algorithm>

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Tasks/Await.h"
#include "Features/Mail/Links/DeepLinkVisits.h"
#include "Features/Profiles/Visits/SomeoneVillageBuildingRouter.h"
#include "Game/Analytics/Events/ClientLogger.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/Players.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/BlueprintApi.h"
#include "Network/World/CellApi.h"
#include "Network/World/MultiPlayApi.h"
#include "Protocol/Entities/Village.pb.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

using Data::DeepLinkTextKeys;
using namespace DeepLinkParser;

Task<bool> OpenProfileDeepLinkAction::ValidateDeepLink(std::string args) {
    const auto mid = TryUnpack(&UnpackProfileParam, args);
    // The player's own profile needs no question about whether it can be visited.
    co_return mid && (_visits.IsPlayer(*mid) || co_await _visits.IsVisitableAsync(*mid));
}

Task<bool> OpenProfileDeepLinkAction::AskWillExecuteAsync() {
    return _visits.AskAsync(DeepLinkTextKeys::OpenProfileTitle, DeepLinkTextKeys::OpenProfileDesc,
                            DeepLinkTextKeys::OpenProfileOk);
}

Task<> OpenProfileDeepLinkAction::ExecuteAsync(std::string args) {
    const Mid mid = UnpackProfileParam(args);
    ClientLogger::EnterThroughSharedProfile(mid);
    // The journey has to end first, so that the profile opens at its destination.
    co_await WaitForEnd(_visits.VisitAsync(mid));
    co_await _profiles.OpenAsync(mid, true, true, UserProfileTabType::Profile);
}

Task<bool> VisitAttractionDeepLinkAction::ValidateDeepLink(std::string args) {
    const auto target = TryUnpack(&UnpackAttractionParam, args);
    if (!target) co_return false;
    const auto [owner, attraction] = *target;
    if (_visits.IsPlayer(owner)) {
        const auto segment = _village.SegmentRecordSet.TryGet(attraction);
        // It must still stand and be running, the same test that StandsInVillageOfAsync makes for
        // others.
        co_return segment && segment->IsRunning();
    }
    // The && stops at the first no, so the village is not fetched for an owner who cannot be
    // visited.
    co_return co_await _visits.IsVisitableAsync(owner) && co_await StandsInVillageOfAsync(owner, attraction);
}

Task<bool> VisitAttractionDeepLinkAction::StandsInVillageOfAsync(Mid owner, SegmentGuid attraction) {
    // The owner's record gives the world and the village under which the segments are asked for.
    const UserInfoRecord user = co_await _visits.FindAsync(owner);
    const auto village = co_await _cells.GetVillageDetailAsync(user.WorldId(), user.Address.VillageGuid);
    co_return std::ranges::any_of(village->segments(), [&](const Protocol::ProtoSegment& segment) {
        return segment.segmentguidbytes() == attraction.ToByteString() && segment.state() == Protocol::Running;
    });
}

Task<bool> VisitAttractionDeepLinkAction::AskWillExecuteAsync() {
    return _visits.AskAsync(DeepLinkTextKeys::OpenAttractionTitle, DeepLinkTextKeys::OpenAttractionDesc,
                            DeepLinkTextKeys::OpenAttractionOk);
}

Task<> VisitAttractionDeepLinkAction::ExecuteAsync(std::string args) {
    const auto [owner, attraction] = UnpackAttractionParam(args);
    ClientLogger::EnterThroughSharedAttraction(owner, attraction);
    co_await WaitForEnd(_visits.VisitAsync(owner));
    // A building of the player's own has its own opener; any other is reached through the services
    // of the visited village.
    co_await (_visits.IsPlayer(owner) ? _ownBuildings.OpenAsync(attraction) : OpenInVisitedVillageAsync(attraction));
}

Task<> VisitAttractionDeepLinkAction::OpenInVisitedVillageAsync(SegmentGuid attraction) {
    const GameModeEnvironmentPointer mode = _gameModes.CurrentGameModeEnvironment();
    // Taken after the visit, so this is the container of the mode the player is in by now. Its
    // VillageRecord stands for the visited village, unlike _village, which holds the player's own.
    Container& services = mode->DiContainer();
    const auto segment = services.Resolve<VillageRecord>().SegmentRecordSet.TryGet(attraction);
    // Its owner may have taken it away on the journey.
    if (!segment) co_return co_await _visits.TellFailureAsync();
    co_await WaitForEnd(services.Resolve<ISomeoneVillageBuildingRouter>().RouteAsync(attraction));
}

Task<bool> OpenBlueprintDeepLinkAction::ValidateDeepLink(std::string args) {
    const auto target = TryUnpack(&UnpackBlueprintParam, args);
    if (!target) co_return false;
    const auto [maker, blueprint] = *target;
    if (_visits.IsPlayer(maker)) {
        const auto record = _ownBlueprints.Records().TryGet(blueprint);
        // A blueprint of the player's own must be OnSale; for others IsOnSaleAsync looks for it in
        // the maker's sale list.
        co_return record && record->State == BlueprintState::OnSale;
    }
    co_return co_await _visits.IsVisitableAsync(maker) && co_await IsOnSaleAsync(maker, blueprint);
}

Task<bool> OpenBlueprintDeepLinkAction::IsOnSaleAsync(Mid maker, BlueprintGuid blueprint) {
    const auto answer = co_await _blueprints.GetSaleBlueprintList2Async(maker);
    co_return std::ranges::any_of(answer->saleblueprintlist(), [&](const auto& onSale) {
        return onSale.blueprintguidbytes() == blueprint.ToByteString();
    });
}

Task<bool> OpenBlueprintDeepLinkAction::AskWillExecuteAsync() {
    return _visits.AskAsync(DeepLinkTextKeys::OpenBlueprintTitle, DeepLinkTextKeys::OpenBlueprintDesc,
                            DeepLinkTextKeys::OpenBlueprintOk);
}

Task<> OpenBlueprintDeepLinkAction::ExecuteAsync(std::string args) {
    const auto [maker, blueprint] = UnpackBlueprintParam(args);
    ClientLogger::EnterThroughSharedBlueprint(maker, blueprint);
    // GoAsync needs the owner's record, which the visit returns.
    const UserInfoRecord owner = co_await _visits.VisitAsync(maker);
    co_await _ways.GoAsync(owner, blueprint, false);
}

Task<bool> OpenPlayMapDeepLinkAction::ValidateDeepLink(std::string args) {
    const auto target = TryUnpack(&UnpackPlayMapParam, args);
    // Without a search opener the link is refused here, and ExecuteAsync counts on that when it
    // uses _search.
    if (!target || !_search) co_return false;
    const auto answer = co_await _playMaps.GetMultiModePlayMapInfoListByGuidAsync({target->second});
    // One guid is asked for, so an empty list means that the server has no such play map. Of those
    // found, any status but Deleted passes.
    if (answer->playmapinfolist().empty()) co_return false;
    co_return PlayMapInfoRecord(answer->playmapinfolist(0)).Status != PlayMapStatus::Deleted;
}

Task<bool> OpenPlayMapDeepLinkAction::AskWillExecuteAsync() {
    return _visits.AskAsync(DeepLinkTextKeys::OpenPlayMapTitle, DeepLinkTextKeys::OpenPlayMapDesc,
                            DeepLinkTextKeys::OpenPlayMapOk);
}

Task<> OpenPlayMapDeepLinkAction::ExecuteAsync(std::string args) {
    // Only the second value of the link is needed, as in ValidateDeepLink.
    const PlayMapGuid playMap = UnpackPlayMapParam(args).second;
    // A search from where the player stands is tried first. Only if it gives false does he go
    // home, where the search is opened and run for the same play map.
    if (co_await _search->TrySearchAsync(playMap)) co_return;
    co_await _visits.GoHomeAsync();
    co_await _search->OpenAndSearchAsync(playMap);
}

}
