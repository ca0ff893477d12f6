#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Achievements/Fwd.h"

namespace Nimb::Game {

class InterruptionManager;

// Asks once, when the game begins, how far the player has come in this season. With the first start of each day the
// board opens by itself.
class AchievementGetProgressDaemon : public Object {
public:
    struct Services {
        const IClock& Clock;
        const Base::Calendar& Calendar;
        const AchievementDataTable& Seasons;
        Network::IAchievementApi& Api;
        Model::Transactor& Transactor;
        Data::PreferenceCollection& Preferences;
        const Framework::IFeatureLock& FeatureLock;
        InterruptionManager& Interruptions;
    };

    explicit AchievementGetProgressDaemon(const Services& services) : _services(services) { FetchAsync(); }

private:
    Task<> FetchAsync();
    void ReserveBoard();

    const Services& _services;
};

}
