/*
 * Answers the calls that collect what shop segments have produced and that put Pipos into their
 * staff slots or take them out. Collecting goes through Production, books the yield as BlockPiece
 * in Belongings, counts a deed and then describes the production for the answer. Both staff calls
 * run through ChangeStaff, which brings the production up to now before the slot list in the
 * player's shops changes. Refused requests end in a thrown Refusal.
 */
#include <algorithm>

#include "Data/Tables/Buildings/BuildingInfo.h"
#include "Data/Tables/Pipos/PerkCategoryTable.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Production.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

void Collect(Caller& caller, const ProtoAllCollectProfitFromShopSegmentReq& request,
             ProtoAllCollectProfitFromShopSegmentRes& answer) {
    Belongings belongings(caller);
    for (const std::string& guid : request.segmentguidbyteslist()) {
        ProtoSegmentProductionInfo& production = Production::Of(caller, guid);
        // The yield is booked before Describe runs, so the answer shows the production as it is
        // after collecting.
        belongings.Change(ProtoCurrencyType::BlockPiece, Production::Collect(caller, production));
        *answer.add_segmentproductionupdateresults() = Production::Describe(caller, production);
    }
    // One deed is counted per listed segment: a request with three guids adds 3 in one go, where
    // the call for a single segment counts without an amount.
    Deeds::Count(caller, PlayEventType::CollectProfitFromShopSegment, request.segmentguidbyteslist_size());
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

void Remove(Caller& caller, const std::string& guid, int slotIndex) {
    auto& slots = *caller.Player.mutable_shops()->mutable_segmentslotpipoinfolist();
    // The entries to keep move to the front, and the returned range is the leftover tail, so erase
    // needs both of its ends. If no slot matches, the range is empty and nothing is erased.
    const auto gone = std::ranges::remove_if(slots, [&](const ProtoSegmentPipoSlotInfo& slot) {
        return slot.segmentguidbytes() == guid && slot.slotindex() == slotIndex;
    });
    slots.erase(gone.begin(), gone.end());
}

// What the old staff has finished stays.
template <class Answer>
void ChangeStaff(Caller& caller, const std::string& guid, Answer& answer, auto change) {
    ProtoSegmentProductionInfo& production = Production::Of(caller, guid);
    // This has to come before the change: the time up to now belongs to the staff that worked in
    // it, and afterwards the slot list no longer tells who that was.
    Production::Advance(caller, production);
    change(production);
    *answer.mutable_segmentproductionupdateresult() = Production::Describe(caller, production);
}

bool IsOfTheTrade(const Caller& caller, const ProtoPlacePipoInSegmentSlotReq& request) {
    const auto& trades = Production::BuildingOf(caller, request.segmentguidbytes()).PipoSlotPerkCategory;
    // The sign is tested first because the index is cast to an unsigned type below. With two
    // trades, slots 0 and 1 pass, while -1 and 2 are turned down.
    if (request.slotindex() < 0 || request.slotindex() >= std::ssize(trades)) return false;
    const PerkCategoryKey& trade = trades[static_cast<std::size_t>(request.slotindex())];
    // A slot for All takes any Pipo without a look into the category table.
    return trade == PerkCategoryKey::All ||
           caller.Rules.Get<Data::PerkCategoryTable>()[trade].Has(PerkKey(request.perkpipokey()));
}

void Place(Caller& caller, const ProtoPlacePipoInSegmentSlotReq& request, bool isItemBegun) {
    const auto& pipos = caller.Player.pipos().perkpipolist();
    const bool isOwned = std::ranges::find(pipos, request.perkpipokey(), &ProtoPerkPipo::perkpipokey) != pipos.end();
    const auto& slots = caller.Player.shops().segmentslotpipoinfolist();
    // The search covers the slots of all the player's segments, so a Pipo must be taken out of its
    // present slot, even this very one, before it can be placed again.
    const bool isBusy =
        std::ranges::find(slots, request.perkpipokey(), &ProtoSegmentPipoSlotInfo::perkpipokey) != slots.end();
    // All checks come before Remove, so a refused request leaves the slot's present Pipo where it
    // is.
    if (!isOwned || isBusy || !IsOfTheTrade(caller, request)) throw Refusal();
    // Whoever held the slot makes room, which keeps one entry at most for each pair of segment and
    // slot index.
    Remove(caller, request.segmentguidbytes(), request.slotindex());
    ProtoSegmentPipoSlotInfo& slot = *caller.Player.mutable_shops()->add_segmentslotpipoinfolist();
    slot.set_segmentguidbytes(request.segmentguidbytes());
    slot.set_slotindex(request.slotindex());
    slot.set_perkpipokey(request.perkpipokey());
    slot.set_lastupdatetimemillisec(caller.Now.GetValue());
    slot.set_skipfirstbonusapply(isItemBegun);
}

void AddShops(CallTable& calls) {
    calls.On(Rpcs::AllCollectProfitFromShopSegment, Collect);
    calls.On(Rpcs::CollectProfitFromShopSegment, [](Caller& caller, const auto& request, auto& answer) {
        ProtoSegmentProductionInfo& production = Production::Of(caller, request.segmentguidbytes());
        Belongings belongings(caller);
        belongings.Change(ProtoCurrencyType::BlockPiece, Production::Collect(caller, production));
        Deeds::Count(caller, PlayEventType::CollectProfitFromShopSegment);
        *answer.mutable_segmentproductionupdateresult() = Production::Describe(caller, production);
        *answer.mutable_itemupdateresult() = belongings.Changes();
    });
    calls.On(Rpcs::PlacePipoInSegmentSlot, [](Caller& caller, const auto& request, auto& answer) {
        // The stack size is read after ChangeStaff has advanced the production, so it tells
        // whether an item is under way at this moment and not at the last update.
        ChangeStaff(caller, request.segmentguidbytes(), answer,
                    [&](const auto& production) { Place(caller, request, production.laststacksize() > 0); });
    });
    calls.On(Rpcs::RemovePipoFromSegmentSlot, [](Caller& caller, const auto& request, auto& answer) {
        ChangeStaff(caller, request.segmentguidbytes(), answer,
                    [&](const auto&) { Remove(caller, request.segmentguidbytes(), request.slotindex()); });
    });
}

// Constructing this object at program start hands AddShops over for registration, so the handlers
// need no other mention by name.
const RegisterCalls registeredShops(&AddShops);

}

}
