#pragma once

#include <functional>

#include "Engine/Tasks/Task.h"
#include "Features/Restoration/Fwd.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Network {
struct IUserApi;
}

namespace Nimb::Game {

struct IVillageBuffValueCalculator;

// Sends a robot to work on the next level of the home.
class EarthRestoreCenterServant : public Object {
public:
    EarthRestoreCenterServant(const EarthRestoreCenterStateProvider& state, const IVillageBuffValueCalculator& buffs,
                              const SegmentRecordSet& segments, Network::IUserApi& userApi, Transactor& transactor,
                              Framework::PopupOpener& popupOpener)
        : _state(state),
          _buffs(buffs),
          _segments(segments),
          _userApi(userApi),
          _transactor(transactor),
          _popupOpener(popupOpener) {}

    // If the work began now.
    Milliseconds GetRequireTimeForRestore() const;
    // Calls back when the work has begun. Without an idle robot it shows what they are at instead.
    Task<> TryRestoreAsync(std::function<void()> onComplete);

private:
    const EarthRestoreCenterStateProvider& _state;
    const IVillageBuffValueCalculator& _buffs;
    const SegmentRecordSet& _segments;
    Network::IUserApi& _userApi;
    Transactor& _transactor;
    Framework::PopupOpener& _popupOpener;
};

}
