/*
 * Lists the Pipos that a gate can give, going from its groups to their collections and on to the
 * details of each Pipo. A weight is the Pipo's own times the one that the gate's weight row sets
 * for its grade; the results are not scaled to any total.
 */
#include "Data/Tables/Gacha/PipoGachaChances.h"

#include <algorithm>

#include "Data/Tables/Collections/PipoCollectionTable.h"
#include "Data/Tables/Gacha/PipoGachaGateTable.h"
#include "Data/Tables/Gacha/PipoGachaTables.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"

namespace Nimb::Data {

namespace {

int WeightOf(const PipoGachaWeightInfo& weights, PerkPipoGrade grade) {
    switch (grade) {
        case PerkPipoGrade::Master: return weights.MasterWeight;
        case PerkPipoGrade::Expert: return weights.ExpertWeight;
        // Leaves the switch for the return below, which also covers a value outside the enum.
        case PerkPipoGrade::Citizen: break;
    }
    return weights.CitizenWeight;
}

}

std::vector<PipoGachaChance> PipoGachaChances::operator[](const PipoGachaGateInfo& gate) const {
    const PipoGachaWeightInfo& weights = Weights[gate.WeightKey];
    std::vector<PipoGachaChance> chances;
    for (const PipoGachaGroupKey& group : gate.PipoGroups) {
        for (const PerkKey pipo : Collections[Groups[group].CollectionKey].PerkEntry) {
            // A Pipo in two groups keeps its first place, and its weight is not added twice: 10 of
            // its own times 3 for its grade stays 30.
            if (std::ranges::find(chances, pipo, &PipoGachaChance::Pipo) != chances.end()) continue;
            const PerkPipoDetailInfo& detail = Pipos[pipo];
            chances.push_back({pipo, detail.GachaWeight * WeightOf(weights, detail.Grade)});
        }
    }
    return chances;
}

}
