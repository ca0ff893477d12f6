#pragma once

#include "Base/Types/ProgressKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Season/Fwd.h"
#include "Features/LiveOps/Season/Pass/Purchases/ActivateVeskPassService.h"

namespace Nimb::Game {

// Sells the pass of a season for money, and shows the player what he got.
class ActivateVeskPassFlow : public Object {
public:
    ActivateVeskPassFlow(const VeskPassPeriodTable& periods, Framework::LoadedFromFileTextureRepo& pictures,
                         Framework::PopupOpener& popups, IRewardReceiveFlow& rewards)
        : _periods(periods), _pictures(pictures), _popups(popups), _rewards(rewards) {}

    // Ends cancelled when the player closes the popup.
    Task<ActivateVeskPassResult> ActivateAsync(VeskPassKey key);

private:
    const VeskPassPeriodTable& _periods;
    Framework::LoadedFromFileTextureRepo& _pictures;
    Framework::PopupOpener& _popups;
    IRewardReceiveFlow& _rewards;
};

}
