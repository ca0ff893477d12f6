#include <fmt/format.h>

#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/Island.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

void AddCell(Caller& caller, const ProtoCoord2& coord, std::int64_t islandId, ProtoGetCellsRes& answer) {
    ProtoCell& cell = *answer.add_cells();
    cell.set_id(fmt::format("{}_{}_{}", islandId, coord.x(), coord.z()));
    const auto owner = caller.Players.FindByCell(cell.id());
    if (!owner) return;
    const ProtoVillageBase& village = owner->world().villagedetailinfo().base();
    cell.set_villageid(village.id());
    *answer.add_villagebaseinfos() = village;
    *answer.add_simpleusers() = owner->world().simpleuserinfo();
}

ProtoVillageDetail VillageOf(Caller& caller, std::int64_t id) {
    // What the player has just changed is not in the store yet.
    if (id == caller.Village().base().id()) return caller.Village();
    const auto owner = caller.Players.FindByVillage(id);
    return owner ? owner->world().villagedetailinfo() : ProtoVillageDetail();
}

}

void AddWorld(CallTable& calls) {
    calls.On(Rpcs::GetCells, [](Caller& caller, const auto& request, auto& answer) {
        for (const ProtoCoord2& coord : request.cellcoords()) AddCell(caller, coord, request.islandid(), answer);
    });
    calls.On(Rpcs::GetVillageDetailById, [](Caller& caller, const auto& request, auto& answer) {
        answer = VillageOf(caller, request.villageid());
    });
    calls.On(Rpcs::GetWorldIsland, [](Caller&, const auto& request, auto& answer) {
        answer.mutable_island()->set_id(request.islandid());
        answer.mutable_island()->set_title(Island::Title);
    });
    calls.On(Rpcs::GetHomeCellId, [](Caller& caller, const auto& request, auto& answer) {
        const auto player = caller.Players.Find(request.mid());
        if (player) answer.set_cellid(player->world().villagedetailinfo().base().cellid());
    });
    calls.On(Rpcs::GetOwnCellId, [](Caller& caller, const auto& request, auto& answer) {
        const auto player = caller.Players.Find(request.mid());
        if (!player) return;
        answer.set_cellid(player->world().villagedetailinfo().base().cellid());
        answer.set_villageid(player->world().villagedetailinfo().base().id());
    });
    calls.On(Rpcs::GetSegment, [](Caller& caller, const auto& request, auto& answer) {
        *answer.mutable_segment() = caller.Segment(request.segmentguidbytes());
    });
}

}
