#pragma once

#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Data {
class SpecialBlockMachineDailySeenRegistry;
class SpecialBlockMachineSeenRegistry;
}

namespace Nimb::Game {

// Knows which machines the player has yet to look at. Those with draws that come back each day are new each day.
class SpecialBlockMachineNewDotService : public Object {
public:
    SpecialBlockMachineNewDotService(Data::SpecialBlockMachineSeenRegistry& seen,
                                     Data::SpecialBlockMachineDailySeenRegistry& seenToday,
                                     const SpecialBlockGachaMachineTabTable& tabs,
                                     const SpecialBlockGachaMachineTable& machines, const Calendar& calendar);

    void SetSeen(SpecialBlockMachineKey machine);
    bool IsNew(SpecialBlockMachineKey machine) const;
    // Never at all.
    bool IsNotSeen(SpecialBlockMachineKey machine) const;

private:
    Data::SpecialBlockMachineSeenRegistry& _seen;
    Data::SpecialBlockMachineDailySeenRegistry& _seenToday;
    const SpecialBlockGachaMachineTable& _machines;
    const Calendar& _calendar;
};

// Of all tabs, each once.
std::vector<SpecialBlockMachineKey> ListMachines(const SpecialBlockGachaMachineTabTable& tabs);

}
