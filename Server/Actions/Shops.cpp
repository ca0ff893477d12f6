#include <algorithm>

#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Production.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

constexpr int slotsInShop = 4;

ProtoSegmentProductionInfo& ProductionOf(Caller& caller, const std::string& guid) {
    auto& productions = *caller.Player.mutable_shops()->mutable_segmentproductioninfolist();
    const auto found = std::ranges::find(productions, guid, &ProtoSegmentProductionInfo::segmentguidbytes);
    if (found == productions.end()) throw Refusal();
    return *found;
}

void Collect(Caller& caller, const ProtoAllCollectProfitFromShopSegmentReq& request,
             ProtoAllCollectProfitFromShopSegmentRes& answer) {
    Belongings belongings(caller.Player, caller.Rules);
    for (const std::string& guid : request.segmentguidbyteslist()) {
        ProtoSegmentProductionInfo& production = ProductionOf(caller, guid);
        belongings.Change(ProtoCurrencyType::BlockPiece, Production::Collect(caller, production));
        *answer.add_segmentproductionupdateresults()->mutable_productioninfo() = production;
    }
    Deeds::Count(caller, PlayEventType::CollectProfitFromShopSegment, request.segmentguidbyteslist_size());
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

void Remove(Caller& caller, const std::string& guid, int slotIndex) {
    auto& slots = *caller.Player.mutable_shops()->mutable_segmentslotpipoinfolist();
    const auto gone = std::ranges::remove_if(slots, [&](const ProtoSegmentPipoSlotInfo& slot) {
        return slot.segmentguidbytes() == guid && slot.slotindex() == slotIndex;
    });
    slots.erase(gone.begin(), gone.end());
}

// What the old staff has finished stays.
template <class Answer>
void ChangeStaff(Caller& caller, const std::string& guid, Answer& answer, auto change) {
    ProtoSegmentProductionInfo& production = ProductionOf(caller, guid);
    Production::Advance(caller, production);
    change();
    *answer.mutable_segmentproductionupdateresult()->mutable_productioninfo() = production;
}

void Place(Caller& caller, const ProtoPlacePipoInSegmentSlotReq& request) {
    const auto& pipos = caller.Player.pipos().perkpipolist();
    const bool isOwned = std::ranges::find(pipos, request.perkpipokey(), &ProtoPerkPipo::perkpipokey) != pipos.end();
    const auto& slots = caller.Player.shops().segmentslotpipoinfolist();
    const bool isBusy =
        std::ranges::find(slots, request.perkpipokey(), &ProtoSegmentPipoSlotInfo::perkpipokey) != slots.end();
    if (!isOwned || isBusy || request.slotindex() < 0 || request.slotindex() >= slotsInShop) throw Refusal();
    Remove(caller, request.segmentguidbytes(), request.slotindex());
    ProtoSegmentPipoSlotInfo& slot = *caller.Player.mutable_shops()->add_segmentslotpipoinfolist();
    slot.set_segmentguidbytes(request.segmentguidbytes());
    slot.set_slotindex(request.slotindex());
    slot.set_perkpipokey(request.perkpipokey());
    slot.set_lastupdatetimemillisec(caller.Now.GetValue());
}

}

void AddShops(CallTable& calls) {
    calls.On(Rpcs::AllCollectProfitFromShopSegment, Collect);
    calls.On(Rpcs::CollectProfitFromShopSegment, [](Caller& caller, const auto& request, auto& answer) {
        ProtoSegmentProductionInfo& production = ProductionOf(caller, request.segmentguidbytes());
        Belongings belongings(caller.Player, caller.Rules);
        belongings.Change(ProtoCurrencyType::BlockPiece, Production::Collect(caller, production));
        Deeds::Count(caller, PlayEventType::CollectProfitFromShopSegment);
        *answer.mutable_segmentproductionupdateresult()->mutable_productioninfo() = production;
        *answer.mutable_itemupdateresult() = belongings.Changes();
    });
    calls.On(Rpcs::PlacePipoInSegmentSlot, [](Caller& caller, const auto& request, auto& answer) {
        ChangeStaff(caller, request.segmentguidbytes(), answer, [&] { Place(caller, request); });
    });
    calls.On(Rpcs::RemovePipoFromSegmentSlot, [](Caller& caller, const auto& request, auto& answer) {
        ChangeStaff(caller, request.segmentguidbytes(), answer,
                    [&] { Remove(caller, request.segmentguidbytes(), request.slotindex()); });
    });
}

}
