/*
 * Moves a player's village to another cell for crystals, and answers requests to change worlds.
 * MoveVillage writes the new cell into the save, takes the price and counts the move, while
 * MoveWorld only reports where the village already stands.
 */
#include "Base/Geometry/CellAddress.h"
#include "Data/Tables/Village/LandPriceTables.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Places.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// Whoever comes too late for a place gets the nearest one.
void MoveVillage(Caller& caller, const ProtoMoveVillageReq& request, ProtoMoveVillageRes& answer) {
    ProtoVillageBase& village = *caller.Village().mutable_base();
    // Compared with the cell that was asked for, before any search for a free one, so a request to
    // stay costs nothing.
    if (request.tocellid() == village.cellid()) throw Refusal();
    ProtoVillageMoveInfo& move = *answer.mutable_resultmoveinfo();
    // The old cell has to be noted before the village gets its new one below.
    move.set_fromcellid(village.cellid());
    // The cell found may differ from the one requested, so the save is filled from this result and
    // not from the request.
    move.set_tocellid(Places::NearestTo(caller.Players, CellIdParser::ToCellCoord(request.tocellid())));
    move.set_villageid(village.id());
    village.set_cellid(move.tocellid());

    Belongings belongings(caller);
    // The price comes from the table and does not depend on the distance, nor on whether the
    // wished cell was the one found.
    const Crystal price = caller.Rules.Get<Data::VillagePriceTable>().GetRelocationPrice();
    belongings.Change(ProtoCurrencyType::Crystal, -price.GetValue());
    *answer.mutable_crystalupdateres() = belongings.ChangeOf(ProtoCurrencyType::Crystal);
    Deeds::CountForever(caller, PlayEventType::VillageMoving);
}

// There is one world, in which everybody lives already.
void MoveWorld(Caller& caller, const ProtoMoveWorldReq& request, ProtoMoveWorldRes& answer) {
    // World 0 is the only one accepted. The answer says that the move is complete, though neither
    // the village nor the crystals change.
    if (request.worldid() != 0) throw Refusal();
    answer.set_resultcode("complete");
    answer.set_cellid(caller.Village().base().cellid());
    answer.set_villageid(caller.Village().base().id());
}

void AddMoving(CallTable& calls) {
    calls.On(Rpcs::MoveVillage, MoveVillage);
    calls.On(Rpcs::MoveWorld, MoveWorld);
}

const RegisterCalls registeredMoving(&AddMoving);

}

}
