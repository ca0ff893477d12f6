/*
 * Compares the Pipos that a player owns with the steps of each running special building and brings
 * the saved buffs up to date. The saved list holds the step last reached for a building, found by
 * its key, so a second call with nothing new changes nothing and returns nothing.
 */
#include "Server/Players/VillageBuffs.h"

#include <algorithm>
#include <optional>

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Saves.pb.h"
#include "Server/Content/GameRules.h"

namespace Nimb::Server::VillageBuffs {

using namespace Protocol;

namespace {

// Counts the player's entries, not distinct keys: two Pipos with the same fitting key count as
// two.
int CountPipos(const Saves::Player& player, const Data::SpecialBuildingInfo& building) {
    return static_cast<int>(std::ranges::count_if(player.pipos().perkpipolist(), [&](const ProtoPerkPipo& pipo) {
        return std::ranges::count(building.PerkEntries(), PerkKey(pipo.perkpipokey())) > 0;
    }));
}

std::optional<VillageBuffKey> FindStep(const Saves::Player& player, const Data::SpecialBuildingInfo& building) {
    const int pipos = CountPipos(player, building);
    std::optional<VillageBuffKey> reached;
    // The last step that fits wins, so this relies on steps listed by ascending count. With steps
    // at 3, 5 and 8 and 6 Pipos, the one at 5 is returned; with 2 Pipos there is none.
    for (const VillageBuffUnlockByPerkCountInfo& step : building.VillageBuff.UnlockInfos) {
        if (step.PerkPipoCount <= pipos) reached = step.VillageBuffKey;
    }
    return reached;
}

}

std::vector<ProtoVillageBuff> Renew(Saves::Player& player, const GameRules& rules) {
    std::vector<ProtoVillageBuff> activated;
    auto& buffs = *player.mutable_world()->mutable_villagebuffs();
    for (const ProtoSegment& segment : player.world().villagedetailinfo().segments()) {
        if (segment.usetype() != Special || segment.state() != Running) continue;
        const std::string& building = segment.buildingkey();
        const auto step = FindStep(player, rules.Get<Data::SpecialBuildingTable>()[BuildingKey(building)]);
        const auto found = std::ranges::find(buffs, building, &ProtoVillageBuff::buildingkey);
        // No step reached leaves a buff from earlier in place, and the same step again is no news
        // to report.
        if (!step || (found != buffs.end() && found->buffkey() == step->GetValue())) continue;
        // An entry of this building is overwritten, so that it does not end up with two buffs at
        // once.
        ProtoVillageBuff& buff = found == buffs.end() ? *buffs.Add() : *found;
        buff.set_buildingkey(building);
        buff.set_buffkey(step->GetValue());
        activated.push_back(buff);
    }
    return activated;
}

}
