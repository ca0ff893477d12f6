#include <algorithm>

#include "Base/Time/GameDateConverter.h"
#include "Data/Tables/Cities/CityTourTables.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Pipos/PerkPipoDetailInfo.h"
#include "Data/Tables/Pipos/PerkPipoSettings.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Records/Json.h"
#include "Server/Actions/Actions.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Draws.h"
#include "Server/Players/Encounters.h"
#include "Server/Players/Fame.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Players/Profiles.h"
#include "Server/Players/Rewards.h"

// Players walk through each other's villages, and find boxes and Pipos there.
namespace Nimb::Server {

using namespace Protocol;

namespace {

constexpr int offeredTours = 5, ticketsOfTour = 1;
using Tier = ProtoReceiveCityTourRewardReq;

// Tables that only servers read.
template <class Row>
std::vector<Row> Rows(const Caller& caller, const std::string& table) {
    return Json::Read<std::vector<Row>>(caller.Rules.File("Tables/" + table + ".json"));
}

ProtoCityTourRecommendInfo::ProtoCityTourVisitStatus StatusOf(const Caller& caller, const std::string& mid) {
    if (caller.Player.tour().hostmid() == mid) return ProtoCityTourRecommendInfo::CITY_TOUR_VISIT_STATUS_STARTED;
    const bool isOver = Encounters::FindRecent(caller.Player.tours(), mid, caller.Now);
    return isOver ? ProtoCityTourRecommendInfo::CITY_TOUR_VISIT_STATUS_COMPLETE
                  : ProtoCityTourRecommendInfo::CITY_TOUR_VISIT_STATUS_READY;
}

void ListTours(Caller& caller, ProtoGetCityTourRecommendListRes& answer) {
    for (const std::string& mid : caller.Players.AllMids()) {
        if (mid == caller.Mid || answer.citytourinfolist_size() == offeredTours) continue;
        const auto host = caller.Players.Find(mid);
        auto& info = *answer.add_citytourinfolist();
        *info.mutable_userinfo() = Fame::UserInfo(*host);
        info.set_representativeimageurl(PictureOf(caller, *host, 0));
        info.set_villagelikecount(host->fame().totalvillagelikecount());
        info.set_needticket(ticketsOfTour);
        info.set_status(StatusOf(caller, mid));
    }
    if (answer.citytourinfolist().empty()) throw Refusal("SVR_ERROR_53407_EMPTY_CITY_TOUR_RECOMMEND_POOL");
    const auto days = GameDateConverter::CreateBasePST();
    answer.set_lastresetunixtimemillisec(days.GetBeginTimeOf(days.GetDateOf(caller.Now)).GetValue());
}

// The best boxes are rare.
void HideBoxes(int count, ProtoStartCityTourRes& state) {
    state.set_totalplatinumcount(count / 5);
    state.set_totalgoldcount(count / 3);
    state.set_totalsilvercount(count - state.totalplatinumcount() - state.totalgoldcount());
}

void StartTour(Caller& caller, const ProtoStartCityTourReq& request, ProtoStartCityTourRes& answer) {
    Saves::CityTour& tour = *caller.Player.mutable_tour();
    // Whoever comes back goes on where the tour was left.
    if (tour.hostmid() == request.hostmid() && !tour.hostmid().empty()) {
        answer = tour.state();
        return;
    }
    Fame::Player(caller, request.hostmid());
    if (request.hostmid() == caller.Mid || StatusOf(caller, request.hostmid()) != 0) throw Refusal();
    tour.Clear();
    tour.set_hostmid(request.hostmid());
    const int boxes = caller.Rules.Get<Data::CityTourRewardTable>().GetBoxCount(Ticket(ticketsOfTour));
    HideBoxes(std::clamp(request.limitrewardcount(), 0, boxes), *tour.mutable_state());
    const auto pipos = Rows<Data::CityTourPickupPipoPoolInfo>(caller, "CityTour_PickupPipoPool");
    if (!pipos.empty()) {
        tour.mutable_state()->set_pickupperkpipokey(
            pipos[Draw(std::vector<int>(pipos.size(), 1))].PerkPipoKey.GetValue());
    }
    answer = tour.state();

    const auto ticket =
        caller.Rules.Get<Data::FunctionalItemTable>().GetRepresentativeItemKey(FunctionalDefinitionGroup::TourTicket);
    Belongings belongings(caller);
    belongings.Change(FUNCTIONAL, ticket.GetValue(), -ticketsOfTour);
    *answer.mutable_functionalitemupdateresults() = belongings.Changes().functionalitemupdateresults(0);
}

// Opens one more box of its kind, unless all are open.
int OpenBox(ProtoStartCityTourRes& state, Tier::ProtoCityTourRewardTier tier) {
    const auto open = [](int received, int total) {
        if (received >= total) throw Refusal();
        return received + 1;
    };
    switch (tier) {
        case Tier::CITY_TOUR_REWARD_TIER_PLATINUM:
            state.set_receivedplatinumcount(open(state.receivedplatinumcount(), state.totalplatinumcount()));
            return state.receivedplatinumcount();
        case Tier::CITY_TOUR_REWARD_TIER_GOLD:
            state.set_receivedgoldcount(open(state.receivedgoldcount(), state.totalgoldcount()));
            return state.receivedgoldcount();
        default:
            state.set_receivedsilvercount(open(state.receivedsilvercount(), state.totalsilvercount()));
            return state.receivedsilvercount();
    }
}

void TakeBox(Caller& caller, const ProtoReceiveCityTourRewardReq& request, ProtoReceiveCityTourRewardRes& answer) {
    Saves::CityTour& tour = *caller.Player.mutable_tour();
    answer.set_finaltierrewardcount(OpenBox(*tour.mutable_state(), request.tier()));
    // In the order of the tiers.
    const auto boxes = Rows<Data::CityTourBoxInfo>(caller, "CityTour_Box");
    const auto& keys = boxes.at(static_cast<std::size_t>(request.tier())).RewardTableKey;
    const RewardScript found = Rewards::Give(caller, keys[Draw(std::vector<int>(keys.size(), 1))].GetValue());
    answer.set_decidedrewardsjsonstr(Json::Write(found));

    RewardScript all;
    if (!tour.rewards().empty()) all = Json::Read<RewardScript>(tour.rewards());
    all.Rewards.insert(all.Rewards.end(), found.Rewards.begin(), found.Rewards.end());
    tour.set_rewards(Json::Write(all));
    Deeds::Count(caller, PlayEventType::GetCityTourBox);
    Deeds::Count(caller, PlayEventType::Home_GetCityTourBoxCount);
    Deeds::CountForever(caller, PlayEventType::GetCityTourBoxCount);
}

void TakePipo(Caller& caller, ProtoReceiveCityTourPickUpPipoRes& answer) {
    Saves::CityTour& tour = *caller.Player.mutable_tour();
    const PerkKey pipo(tour.state().pickupperkpipokey());
    if (pipo == PerkKey() || tour.foundpipo() != 0) throw Refusal();
    const auto& prices = caller.Rules.Get<Data::PerkPipoSettings>().PipoPickupPrice;
    const PerkPipoGrade grade = caller.Rules.Get<Data::PerkPipoDetailTable>()[pipo].Grade;
    const int price = grade == PerkPipoGrade::Master   ? prices.Master
                      : grade == PerkPipoGrade::Expert ? prices.Expert
                                                       : prices.Citizen;
    const auto& items = caller.Rules.Get<Data::FunctionalItemTable>();
    Belongings payment(caller), found(caller);
    payment.Change(FUNCTIONAL, items.GetRepresentativeItemKey(FunctionalDefinitionGroup::PipoPickup).GetValue(),
                   -price);
    found.Add(pipo);
    tour.set_foundpipo(pipo.GetValue());
    tour.mutable_state()->set_pickupstatus(ProtoStartCityTourRes::CITY_TOUR_PICK_UP_PIPO_ACCEPTED);
    *answer.mutable_functionalitemupdateresults() = payment.Changes().functionalitemupdateresults(0);
    *answer.mutable_rewardsresult() = found.Changes();
    Deeds::Count(caller, PlayEventType::GetCityTourPerkPipo);
}

template <class Answer>
void EndTour(Caller& caller, Answer& answer) {
    const Saves::CityTour tour = caller.Player.tour();
    if (tour.hostmid().empty()) throw Refusal();
    answer.set_receivedrewardjsonstr(tour.rewards());
    if (tour.foundpipo() != 0) answer.set_receivedperkpipokey(tour.foundpipo());
    Encounters::RemoveOld(*caller.Player.mutable_tours(), caller.Now);
    Encounters::Add(*caller.Player.mutable_tours(), tour.hostmid(), caller.Now);
    caller.Player.clear_tour();
}

void AddCityTours(CallTable& calls) {
    calls.On(Rpcs::GetCityTourRecommendList,
             [](Caller& caller, const auto&, auto& answer) { ListTours(caller, answer); });
    calls.On(Rpcs::StartCityTour, StartTour);
    calls.On(Rpcs::ReceiveCityTourReward, TakeBox);
    calls.On(Rpcs::ReceiveCityTourPickUpPipo,
             [](Caller& caller, const auto&, auto& answer) { TakePipo(caller, answer); });
    calls.On(Rpcs::DiscardCityTour, [](Caller& caller, const auto&, auto& answer) {
        EndTour(caller, answer);
        Deeds::Count(caller, PlayEventType::CityTourComplete);
    });
    calls.On(Rpcs::GetCityTourRewardHistory,
             [](Caller& caller, const auto&, auto& answer) { EndTour(caller, answer); });
    // A flight to a village where nobody goes on foot.
    calls.On(Rpcs::PayForCityTourTaxiFare, [](Caller& caller, const auto&, auto& answer) {
        Belongings belongings(caller);
        const Crystal price = caller.Rules.Get<Data::GeneralSettings>().DroneTaxi.CrystalPrice;
        belongings.Change(ProtoCurrencyType::Crystal, -price.GetValue());
        *answer.mutable_crystalupdateres() = belongings.ChangeOf(ProtoCurrencyType::Crystal);
    });
}

const RegisterCalls registeredCityTours(&AddCityTours);

}

}
