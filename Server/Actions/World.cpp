/*
 * Answers questions about the world map: which cells have owners, what a village looks like, where
 * a player lives and what a segment holds. Owners are looked up in the player store by cell,
 * village or player id. VillageOf then swaps in the caller's own village where that is the one
 * asked for. An id without an owner or player leaves the matching part of the answer empty instead
 * of throwing.
 */
#include <fmt/format.h>

#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/Island.h"
#include "Server/Players/Landmarks.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// What the player has just changed is not in the store yet.
ProtoVillageDetail VillageOf(const Caller& caller, const Saves::Player& owner) {
    const ProtoVillageDetail& stored = owner.world().villagedetailinfo();
    // Villages are compared by id, so callers who look at their own home get the version in hand,
    // and for others the stored one is copied.
    return stored.base().id() == caller.Village().base().id() ? caller.Village() : stored;
}

void AddCell(Caller& caller, const ProtoCoord2& coord, std::int64_t islandId, ProtoGetCellsRes& answer) {
    ProtoCell& cell = *answer.add_cells();
    // Island 7 with x 3 and z -2 gives "7_3_-2". The search for the owner uses this text, so its
    // form has to match the cell ids saved with the villages.
    cell.set_id(fmt::format("{}_{}_{}", islandId, coord.x(), coord.z()));
    const auto owner = caller.Players.FindByCell(cell.id());
    // A free cell stays in the answer with its id alone. The client gets no village or user for
    // it.
    if (!owner) return;
    const ProtoVillageDetail village = VillageOf(caller, *owner);
    cell.set_villageid(village.base().id());
    ProtoVillageBase& seen = *answer.add_villagebaseinfos();
    seen = village.base();
    // The signature blocks are worked out from the whole village and written into the answer's
    // copy of the base, so the saved village stays unchanged.
    seen.set_signatureblockbytes(Landmarks::BlocksOf(caller.Rules, village));
    *answer.add_simpleusers() = owner->world().simpleuserinfo();
}

ProtoVillageDetail VillageOf(const Caller& caller, std::int64_t id) {
    const auto owner = caller.Players.FindByVillage(id);
    // An unknown id gives an empty village, not a refusal.
    return owner ? VillageOf(caller, *owner) : ProtoVillageDetail();
}

void AddWorld(CallTable& calls) {
    calls.On(Rpcs::GetCells, [](Caller& caller, const auto& request, auto& answer) {
        // Cells are answered in the order of the coordinates that Bounded lets through.
        for (const ProtoCoord2& coord : Bounded(request.cellcoords())) {
            AddCell(caller, coord, request.islandid(), answer);
        }
    });
    calls.On(Rpcs::GetVillageDetailById, [](Caller& caller, const auto& request, auto& answer) {
        answer = VillageOf(caller, request.villageid());
    });
    calls.On(Rpcs::GetWorldIsland, [](Caller&, const auto& request, auto& answer) {
        // The id is echoed without a check, and each island bears the same title.
        answer.mutable_island()->set_id(request.islandid());
        answer.mutable_island()->set_title(Island::Title);
    });
    calls.On(Rpcs::GetHomeCellId, [](Caller& caller, const auto& request, auto& answer) {
        const auto player = caller.Players.Find(request.mid());
        if (player) answer.set_cellid(player->world().villagedetailinfo().base().cellid());
    });
    // Despite the name, the player comes from the request, as in the call above. The village id is
    // given in addition to the cell.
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

const RegisterCalls registeredWorld(&AddWorld);

}

}
