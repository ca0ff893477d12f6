/*
 * Reckons what a shop has produced only when asked, from the time that has passed since its last
 * update. Of finds or starts the record, Advance turns time into stacks and stacks into stored
 * items, Collect pays these out, and Describe packs the outcome for the client. Advance applies
 * the present team to the whole time passed, so it has to run before the team changes.
 */
#include "Server/Players/Production.h"

#include <algorithm>

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Buildings/ShopMasteryApplyTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/ShopTeam.h"

namespace Nimb::Server::Production {

using namespace Protocol;

namespace {

// A shop whose reward holds no block pieces is worth zero, which is no error.
BlockPiece WorthOf(const Data::ShopBuildingInfo& shop) {
    return shop.Sale.RewardItems.BlockPiece().value_or(BlockPiece::Zero);
}

// From the second item on, talents count for all who work there.
void Finish(Caller& caller, ProtoSegmentProductionInfo& production, const ShopTeam& team, int items) {
    const std::string& shop = production.segmentguidbytes();
    const BlockPiece worth = WorthOf(BuildingOf(caller, shop));
    BlockPiece bonus(std::int64_t{production.bonusblockpieceamount()});
    // The bonus is drawn for each item, and added to what earlier runs have left uncollected.
    for (int i = 0; i < items; ++i) bonus += team.DrawBonus(worth, i == 0);
    production.set_bonusblockpieceamount(static_cast<int>(bonus.GetValue()));
    production.set_lastproductionamount(production.lastproductionamount() + items);
    // The flags of this shop's slots are cleared once an item is finished. A run that finishes
    // none leaves them for the next.
    for (ProtoSegmentPipoSlotInfo& slot : *caller.Player.mutable_shops()->mutable_segmentslotpipoinfolist()) {
        if (items > 0 && slot.segmentguidbytes() == shop) slot.set_skipfirstbonusapply(false);
    }
}

}

// A new record begins at the present time, so a shop earns nothing for the time before its first
// call.
ProtoSegmentProductionInfo& Of(Caller& caller, const std::string& shop) {
    const ProtoSegment& segment = caller.Segment(shop);
    if (segment.usetype() != Shop || segment.state() != Running) throw Refusal();
    auto& productions = *caller.Player.mutable_shops()->mutable_segmentproductioninfolist();
    const auto found = std::ranges::find(productions, shop, &ProtoSegmentProductionInfo::segmentguidbytes);
    if (found != productions.end()) return *found;
    ProtoSegmentProductionInfo& production = *productions.Add();
    production.set_segmentguidbytes(shop);
    production.set_lastupdatetimemillisec(caller.Now.GetValue());
    return production;
}

const Data::ShopBuildingInfo& BuildingOf(const Caller& caller, const std::string& shop) {
    return caller.Rules.Get<Data::ShopBuildingTable>()[BuildingKey(caller.Segment(shop).buildingkey())];
}

void Advance(Caller& caller, ProtoSegmentProductionInfo& production) {
    const auto& shop = BuildingOf(caller, production.segmentguidbytes());
    const ShopTeam team(caller, production.segmentguidbytes());
    const Level mastery = shop.GetMasteryLevelFromPoint(team.Points());
    const Seconds stack = caller.Rules.Get<Data::GeneralSettings>().Building.Shop.SecondPerStack;
    // Clocks can be set back.
    const UtcTime last = UtcTime::Min(UtcTime(production.lastupdatetimemillisec()), caller.Now);
    // Nothing is produced, but the time is used up, so that it is not paid for later. This also
    // keeps a stack length of zero out of the division below.
    if (mastery == Level::Zero || stack <= Seconds::Zero) {
        production.set_lastupdatetimemillisec(caller.Now.GetValue());
        return;
    }
    const auto& tier = caller.Rules.Get<Data::ShopMasteryApplyTable>()[shop.BuildingTier];
    const auto index = static_cast<std::size_t>(mastery.ToIndex());
    const int stacksPerItem = tier.BaseRewardStack.at(index), storage = tier.BaseMaxStorage.at(index);

    // With 10 seconds a stack, 6 stacks an item, 4 stacks left over and 95 seconds passed, there
    // are 9 new stacks and 13 in all. They make 2 items if there is room, and 1 stack remains.
    const std::int64_t newStacks = (caller.Now - last) / stack;
    const std::int64_t stacks = production.laststacksize() + newStacks;
    // The store may hold more than the present mastery allows; room is then zero and not negative.
    const int room = std::max(storage - production.lastproductionamount(), 0);
    // The smaller value is taken in 64 bits, so that the cast holds even after a very long
    // absence.
    const int finished = static_cast<int>(std::min<std::int64_t>(stacks / stacksPerItem, room));
    // Nobody works for a store that is full.
    production.set_laststacksize(finished == room ? 0 : static_cast<int>(stacks - finished * stacksPerItem));
    // Moves on by whole stacks and not to the present, or frequent calls would lose the begun
    // stack. Of 95 seconds, 90 are used and 5 count next time.
    production.set_lastupdatetimemillisec((last + stack * static_cast<int>(newStacks)).GetValue());
    Finish(caller, production, team, finished);
}

// Advances first, so that items finished up to now are paid as well. With 5 items worth 20 each
// and a bonus of 7 it returns 107. Stacks towards the next item stay.
std::int64_t Collect(Caller& caller, ProtoSegmentProductionInfo& production) {
    Advance(caller, production);
    const BlockPiece worth = WorthOf(BuildingOf(caller, production.segmentguidbytes()));
    const BlockPiece income = worth * production.lastproductionamount();
    const std::int64_t bonus = production.bonusblockpieceamount();
    production.set_lastproductionamount(0);
    production.set_bonusblockpieceamount(0);
    return income.GetValue() + bonus;
}

// Copies the record as it stands, so call it after Advance or Collect. The slots' flags go along
// because Finish may have cleared them.
ProtoSegmentProductionUpdateResult Describe(const Caller& caller, const ProtoSegmentProductionInfo& production) {
    ProtoSegmentProductionUpdateResult state;
    *state.mutable_productioninfo() = production;
    for (const ProtoSegmentPipoSlotInfo& slot : caller.Player.shops().segmentslotpipoinfolist()) {
        if (slot.segmentguidbytes() != production.segmentguidbytes()) continue;
        auto& pair = *state.add_skipfirstbonusapplyupdatepairlist();
        pair.set_slotindex(slot.slotindex());
        pair.set_skipfirstbonusapply(slot.skipfirstbonusapply());
    }
    return state;
}

}
