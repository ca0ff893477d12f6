#pragma once

#include "Base/Types/LevelKeys.h"
#include "Engine/Core/Event.h"
#include "Features/LiveOps/Season/Fwd.h"

namespace Nimb::Game {

// Knows which levels of the pass the player has reached, but not seen open yet.
class UnlockedVeskPassRewardProvider : public Object {
public:
    UnlockedVeskPassRewardProvider(const VeskPassSeason& season, TransactionNotifier& notifier);

    Level LastCheckedLevel() const { return _lastCheckedLevel; }
    bool Contains(Level level) const { return _lastCheckedLevel < level && level <= _unlockedLevel; }
    // He has seen this one, and all below.
    void SetCheckedLevel(Level level);

private:
    Level _lastCheckedLevel, _unlockedLevel;
    Subscriptions _commands;
};

}
