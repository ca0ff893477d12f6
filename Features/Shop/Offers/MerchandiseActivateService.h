#pragma once

#include <vector>

#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Rendering/Sprite.h"
#include "Engine/Tasks/Task.h"
#include "Features/Shop/Fwd.h"
#include "Game/Interruptions/InterruptionManager.h"

namespace Nimb::Game {

// An offer that has just begun, with its picture if there is one.
struct TimeDealPopupInterruptionArgs : InterruptionArgument {
    TimeDealPopupInterruptionArgs(const Data::MerchandiseGroupInfo& group, const Data::MerchandisePackageInfo& package,
                                  Sprite* background)
        : MerchandiseGroupInfo(group), MerchandisePackageInfo(package), InitialBackgroundSprite(background) {}

    const Data::MerchandiseGroupInfo MerchandiseGroupInfo;
    const Data::MerchandisePackageInfo MerchandisePackageInfo;
    const Handle<Sprite> InitialBackgroundSprite;
};

// Tells the server which offers begin for the player, since he has done what they wait for.
class MerchandiseActivateService : public Object {
public:
    MerchandiseActivateService(const IClock& clock, Network::ICashShopApi& cashShopApi, Transactor& transactor,
                               InterruptionManager& interruptions, const CashShopScriptRecord& script,
                               CashShopImageRepo& images, Framework::IFeatureLock& featureLock)
        : _clock(clock),
          _cashShopApi(cashShopApi),
          _transactor(transactor),
          _interruptions(interruptions),
          _script(script),
          _images(images),
          _featureLock(featureLock) {}

    // The offer lasts from now on, whenever the server hears of it.
    void ReserveGroupToActivate(MerchandiseGroupKey groupKey);
    // False when one is left, which the next call tries again. Several that wait share one pass.
    Task<bool> TryActivateReservedGroupsAsync();

private:
    Task<bool> ActivateAllAsync();
    Task<> ReservePopupAsync(MerchandiseGroupKey groupKey);
    Task<> WaitUntilUnlockedAsync();

    const IClock& _clock;
    Network::ICashShopApi& _cashShopApi;
    Transactor& _transactor;
    InterruptionManager& _interruptions;
    const CashShopScriptRecord& _script;
    CashShopImageRepo& _images;
    Framework::IFeatureLock& _featureLock;
    std::vector<std::pair<MerchandiseGroupKey, UtcTime>> _groupsToActivate;
    Task<bool> _pass = Task<bool>::FromResult(true);
};

}
