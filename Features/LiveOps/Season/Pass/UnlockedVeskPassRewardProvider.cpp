/*
 * Follows the player's level through two commands and keeps it apart from the highest level he has
 * seen open. With 3 seen and experience that reaches 5, levels 4 and 5 count as new.
 */
#include "Features/LiveOps/Season/Pass/UnlockedVeskPassRewardProvider.h"

#include <algorithm>

#include "Features/LiveOps/Season/Pass/VeskPassSeason.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

// The callbacks hold the season by reference, so it has to outlive this object.
UnlockedVeskPassRewardProvider::UnlockedVeskPassRewardProvider(const VeskPassSeason& season,
                                                               TransactionNotifier& notifier)
    : _lastCheckedLevel(season.Level()) {
    _commands += notifier.Subscribe<UpdateVeskPassExpCommand>(
        [this, &season](const auto& command) { _unlockedLevel = season.LevelOf(command.VeskPassExp); });
    // A pass that comes whole opens nothing.
    _commands += notifier.Subscribe<UpdateVeskPassInfoCommand>(
        [this, &season] { _lastCheckedLevel = _unlockedLevel = season.Level(); });
}

void UnlockedVeskPassRewardProvider::SetCheckedLevel(Level level) {
    // Levels may be checked in any order: after 6, a call with 4 leaves 6.
    _lastCheckedLevel = std::max(_lastCheckedLevel, level);
}

}
