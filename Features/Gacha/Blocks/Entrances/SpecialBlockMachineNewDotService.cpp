/*
 * Keeps track of seen machines in two registries: one for machines ever seen, one with the date on
 * which a daily machine was last seen. SetSeen writes them, IsNew reads both and IsNotSeen only
 * the first.
 */
#include "Features/Gacha/Blocks/Entrances/SpecialBlockMachineNewDotService.h"

#include "Base/Collections/Lists.h"
#include "Base/Time/Calendar.h"
#include "Data/Preferences/LastSeenValues.h"
#include "Data/Preferences/SeenMarks.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaTables.h"

namespace Nimb::Game {

// Keeps the order of first appearance: tabs with machines 1, 2 and 2, 3 give 1, 2, 3.
std::vector<SpecialBlockMachineKey> ListMachines(const SpecialBlockGachaMachineTabTable& tabs) {
    std::vector<SpecialBlockMachineKey> machines;
    for (const SpecialBlockGachaMachineTabInfo& tab : tabs) {
        for (const SpecialBlockMachineKey& machine : tab.MachineKeys()) {
            if (!Contains(machines, machine)) machines.push_back(machine);
        }
    }
    return machines;
}

// Who has seen none yet begins with those that there are: only later ones are news.
SpecialBlockMachineNewDotService::SpecialBlockMachineNewDotService(
    Data::SpecialBlockMachineSeenRegistry& seen, Data::SpecialBlockMachineDailySeenRegistry& seenToday,
    const SpecialBlockGachaMachineTabTable& tabs, const SpecialBlockGachaMachineTable& machines,
    const Calendar& calendar)
    : _seen(seen), _seenToday(seenToday), _machines(machines), _calendar(calendar) {
    // SetSeen uses the members, so this has to stay in the body, after they have been set.
    if (!seen.NeedFirstSetting) return;
    for (const SpecialBlockMachineKey& machine : ListMachines(tabs)) SetSeen(machine);
}

void SpecialBlockMachineNewDotService::SetSeen(SpecialBlockMachineKey machine) {
    // A daily machine goes into both registries. The date is replaced at each look, so the entry
    // holds the latest one.
    if (_machines[machine].IsDailyResetMachine()) _seenToday.AddOrReplace(machine, _calendar.Today());
    _seen.Add(machine);
}

bool SpecialBlockMachineNewDotService::IsNew(SpecialBlockMachineKey machine) const {
    // A daily machine last seen yesterday is new again here, while IsNotSeen stays false for it.
    const bool isOfEarlierDay =
        _machines[machine].IsDailyResetMachine() && IsExpiredLastSeenGameDate(_seenToday, machine, _calendar.Today());
    return isOfEarlierDay || IsNotSeen(machine);
}

bool SpecialBlockMachineNewDotService::IsNotSeen(SpecialBlockMachineKey machine) const { return !_seen.Has(machine); }

}
