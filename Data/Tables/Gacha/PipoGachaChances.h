#pragma once

#include <vector>

#include "Base/Types/PipoKeys.h"
#include "Data/Tables/Fwd.h"
#include "Engine/Core/Object.h"

namespace Nimb::Data {

struct PipoGachaGateInfo;

struct PipoGachaChance {
    PerkKey Pipo;
    // Compared with that of all others behind the gate.
    int Weight = 0;

    bool operator==(const PipoGachaChance&) const = default;
};

// Who may come through a gate, and how likely. The server draws by what players are told.
struct PipoGachaChances : Object {
    PipoGachaChances(const PipoGachaPipoGroupTable& groups, const PipoCollectionTable& collections,
                     const PipoGachaWeightTable& weights, const PerkPipoDetailTable& pipos)
        : Groups(groups), Collections(collections), Weights(weights), Pipos(pipos) {}

    // Each Pipo once, in the order of the groups.
    std::vector<PipoGachaChance> operator[](const PipoGachaGateInfo& gate) const;

    const PipoGachaPipoGroupTable& Groups;
    const PipoCollectionTable& Collections;
    const PipoGachaWeightTable& Weights;
    const PerkPipoDetailTable& Pipos;
};

}
