/*
 * Keeps lists of encounters that hold one entry per player and stay sorted by time. Add sees to
 * both: it removes the player's old entry and appends the new one, which needs calls whose times
 * do not run backwards.
 */
#include "Server/Players/Encounters.h"

#include <algorithm>

namespace Nimb::Server::Encounters {

const Saves::Encounter* Find(const List& list, const std::string& mid) {
    const auto found = std::ranges::find(list, mid, &Saves::Encounter::mid);
    return found == list.end() ? nullptr : &*found;
}

const Saves::Encounter* FindRecent(const List& list, const std::string& mid, UtcTime now) {
    const Saves::Encounter* found = Find(list, mid);
    // An entry exactly one Pause old is no longer recent, and RemoveOld drops it from that same
    // moment.
    return found && UtcTime(found->timemillisec()) + Pause > now ? found : nullptr;
}

void Add(List& list, const std::string& mid, UtcTime now) {
    Remove(list, mid);
    Saves::Encounter& encounter = *list.Add();
    encounter.set_mid(mid);
    encounter.set_timemillisec(now.GetValue());
}

void Remove(List& list, const std::string& mid) {
    // This only moves the kept entries forward, in their order; the erase then shortens the list.
    const auto gone = std::ranges::remove(list, mid, &Saves::Encounter::mid);
    list.erase(gone.begin(), gone.end());
}

void RemoveOld(List& list, UtcTime now) {
    const auto gone = std::ranges::remove_if(
        list, [&](const Saves::Encounter& encounter) { return UtcTime(encounter.timemillisec()) + Pause <= now; });
    list.erase(gone.begin(), gone.end());
}

}
