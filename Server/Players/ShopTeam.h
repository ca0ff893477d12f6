#pragma once

#include <string>
#include <vector>

#include "Base/Types/Amounts.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// The Pipos who work in a shop, with their talents.
class ShopTeam {
public:
    ShopTeam(const Caller& caller, const std::string& shop);

    MasteryPoint Points() const;
    // What the talents add to an item of that worth. Some of it is luck. Whoever came when the item was begun already
    // adds nothing to it.
    BlockPiece DrawBonus(BlockPiece worth, bool isBegunBefore) const;

private:
    struct Worker {
        int Points;
        bool IsLate;
        // Null for a Pipo without one.
        const Data::PerkPipoTalentInfo* Talent;
        int TalentParam;

        bool Has(Data::PerkPipoTalentType type) const { return Talent && Talent->TalentType == type; }
    };
    static Worker Describe(const Caller& caller, const Protocol::ProtoSegmentPipoSlotInfo& slot);

    std::vector<Worker> _workers;
};

}
