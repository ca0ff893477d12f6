/*
 * Works out what the pipos placed in one shop add to its work. The constructor picks the slots of
 * that shop, and Describe turns each into a Worker with its points and talent at its present
 * level. Points and DrawBonus read only these workers, so a team does not notice a level that
 * rises after it was made.
 */
#include "Server/Players/ShopTeam.h"

#include <algorithm>

#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Draws.h"

namespace Nimb::Server {

using namespace Protocol;
using enum Data::PerkPipoTalentType;

namespace {

Level LevelOf(const Caller& caller, int pipo) {
    const auto& pipos = caller.Player.pipos().perkpipolist();
    const auto found = std::ranges::find(pipos, pipo, &ProtoPerkPipo::perkpipokey);
    // One slot with a pipo that the player does not have makes the whole team fail.
    if (found == pipos.end()) throw Refusal();
    return Level(found->pipolevel());
}

// Draws between two weights, such as 30 against 70. Above 100 the second stays at 0 instead of
// turning negative.
bool IsLucky(int percent) { return Draw({percent, std::max(100 - percent, 0)}) == 0; }

}

ShopTeam::ShopTeam(const Caller& caller, const std::string& shop) {
    for (const ProtoSegmentPipoSlotInfo& slot : caller.Player.shops().segmentslotpipoinfolist()) {
        if (slot.segmentguidbytes() == shop) _workers.push_back(Describe(caller, slot));
    }
}

ShopTeam::Worker ShopTeam::Describe(const Caller& caller, const ProtoSegmentPipoSlotInfo& slot) {
    const Level level = LevelOf(caller, slot.perkpipokey());
    const auto& pipo = caller.Rules.Get<Data::PerkPipoDetailTable>()[PerkKey(slot.perkpipokey())];
    const auto* talent = pipo.Talent ? &caller.Rules.Get<Data::PerkPipoTalentTable>()[*pipo.Talent] : nullptr;
    return {pipo.GetMasteryPointFromLevel(level).GetValue(), slot.skipfirstbonusapply(), talent,
            talent ? talent->GetParam(level) : 0};
}

MasteryPoint ShopTeam::Points() const {
    int points = 0;
    for (const Worker& worker : _workers) {
        points += worker.Points + (worker.Has(AddTeamMastery) ? worker.TalentParam : 0);
    }
    return MasteryPoint(points);
}

BlockPiece ShopTeam::DrawBonus(BlockPiece worth, bool isBegunBefore) const {
    int ratio = 0;
    BlockPiece items;
    for (const Worker& worker : _workers) {
        if (isBegunBefore && worker.IsLate) continue;
        if (worker.Has(AddBonusCoinGetRatio)) ratio += worker.TalentParam;
        // A shop's store has room for pieces only.
        if (worker.Has(AddBonusItemGetProbability) && IsLucky(worker.TalentParam))
            items += worker.Talent->AddBonus.RewardItems.BlockPiece().value_or(BlockPiece::Zero);
    }
    // The ratios are summed before they are applied, and the fraction is dropped: 10 and 5 on a
    // worth of 250 give 3,750 / 100 = 37.
    return items + BlockPiece(worth.GetValue() * ratio / 100);
}

}
