#pragma once

#include <unordered_set>

#include "Base/Types/ShopKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Framework {
class SoundPlayer;
class UINoticeOpener;
}

namespace Nimb::Game {

// Fetches what deals pay each day. It comes by mail.
class PeriodicRewardService : public Object {
public:
    PeriodicRewardService(const MerchandiseConditionChecker& checker, Network::ICashShopApi& cashShopApi,
                          Transactor& transactor, Framework::UINoticeOpener& notices, Framework::SoundPlayer& sounds,
                          const TextRepo& texts, Optional<IUnreadMailStatusUpdater> mails)
        : _checker(checker),
          _cashShopApi(cashShopApi),
          _transactor(transactor),
          _notices(notices),
          _sounds(sounds),
          _texts(texts),
          _mails(mails) {}

    // Nothing happens for deals that are over or have paid today.
    Task<> RequestPeriodicRewardsAsync(std::vector<MerchandiseKey> keys);
    Task<> RequestPeriodicRewardAsync(MerchandiseKey key) { return RequestPeriodicRewardsAsync({key}); }
    // Tells the player where it is.
    void AnnounceMail();

private:
    Task<> RequestAsync(MerchandiseKey key);

    const MerchandiseConditionChecker& _checker;
    Network::ICashShopApi& _cashShopApi;
    Transactor& _transactor;
    Framework::UINoticeOpener& _notices;
    Framework::SoundPlayer& _sounds;
    const TextRepo& _texts;
    const Optional<IUnreadMailStatusUpdater> _mails;
    // The server refuses a second request of the day.
    std::unordered_set<MerchandiseKey> _pendingPeriodicKeys;
};

}
