#include "Server/Players/Production.h"

#include <algorithm>

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Buildings/ShopMasteryApplyTable.h"
#include "Data/Tables/Pipos/PerkPipoDetailInfo.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"

namespace Nimb::Server::Production {

using namespace Protocol;

namespace {

const Data::ShopBuildingInfo& ShopOf(Caller& caller, const ProtoSegmentProductionInfo& production) {
    const BuildingKey key(caller.Segment(production.segmentguidbytes()).buildingkey());
    return caller.Rules.Get<Data::ShopBuildingTable>()[key];
}

int LevelOf(const Caller& caller, int pipoKey) {
    const auto& pipos = caller.Player.pipos().perkpipolist();
    const auto found = std::ranges::find(pipos, pipoKey, &ProtoPerkPipo::perkpipokey);
    return found == pipos.end() ? 0 : found->pipolevel();
}

Level MasteryLevel(Caller& caller, const ProtoSegmentProductionInfo& production) {
    int points = 0;
    for (const ProtoSegmentPipoSlotInfo& slot : caller.Player.shops().segmentslotpipoinfolist()) {
        const int level = LevelOf(caller, slot.perkpipokey());
        if (slot.segmentguidbytes() != production.segmentguidbytes() || level == 0) continue;
        const auto& pipo = caller.Rules.Get<Data::PerkPipoDetailTable>()[PerkKey(slot.perkpipokey())];
        points += pipo.GetMasteryPointFromLevel(Level(level)).GetValue();
    }
    return ShopOf(caller, production).GetMasteryLevelFromPoint(MasteryPoint(points));
}

}

void Advance(Caller& caller, ProtoSegmentProductionInfo& production) {
    const Level mastery = MasteryLevel(caller, production);
    const int stackSeconds = caller.Rules.Get<Data::GeneralSettings>().Building.Shop.SecondPerStack.GetValue();
    if (mastery == Level::Zero || stackSeconds <= 0) {
        production.set_lastupdatetimemillisec(caller.Now.GetValue());
        return;
    }
    const auto& tier = caller.Rules.Get<Data::ShopMasteryApplyTable>()[ShopOf(caller, production).BuildingTier];
    const auto index = static_cast<std::size_t>(mastery.ToIndex());
    const int stacksPerItem = tier.BaseRewardStack.at(index), storage = tier.BaseMaxStorage.at(index);

    const std::int64_t elapsed = std::max<std::int64_t>(caller.Now.GetValue() - production.lastupdatetimemillisec(), 0);
    const std::int64_t stacks = elapsed / 1000 / stackSeconds;
    const std::int64_t all = production.laststacksize() + stacks;
    const int room = std::max(storage - production.lastproductionamount(), 0);
    const int finished = static_cast<int>(std::min<std::int64_t>(all / stacksPerItem, room));
    const bool isFull = finished == room;
    production.set_lastproductionamount(production.lastproductionamount() + finished);
    production.set_laststacksize(isFull ? 0 : static_cast<int>(all - std::int64_t{finished} * stacksPerItem));
    production.set_lastupdatetimemillisec(production.lastupdatetimemillisec() + stacks * stackSeconds * 1000);
}

std::int64_t Collect(Caller& caller, ProtoSegmentProductionInfo& production) {
    Advance(caller, production);
    const auto worth = ShopOf(caller, production).Sale.RewardItems.BlockPiece().value_or(Base::BlockPiece::Zero);
    const std::int64_t income =
        worth.GetValue() * production.lastproductionamount() + production.bonusblockpieceamount();
    production.set_lastproductionamount(0);
    production.set_bonusblockpieceamount(0);
    return income;
}

}
