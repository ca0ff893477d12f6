/*
 * Requests the daily rewards of the given deals side by side and refreshes the mail status once
 * when all have answered. A key counts as pending from the start of its request to its end, which
 * keeps overlapping calls from asking for it twice.
 */
#include "Features/Shop/CashShop/Purchases/PeriodicRewardService.h"

#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Tasks/Await.h"
#include "Features/Shop/Offers/MerchandiseConditionChecker.h"
#include "Framework/Screens/Notices/UINoticeOpener.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Game/Openers/VillageModes.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CashShopApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

Task<> PeriodicRewardService::RequestPeriodicRewardsAsync(std::vector<MerchandiseKey> keys) {
    std::vector<Task<>> requests;
    for (const MerchandiseKey& key : keys) {
        // Both checks are needed: the checker knows only what has been settled, while the pending
        // set covers requests still on their way.
        const bool isDue = _checker.CanReceiveDailyReward(key) && !_pendingPeriodicKeys.contains(key);
        if (isDue) requests.push_back(RequestAsync(key));
    }
    // With nothing due, the mail status is left alone.
    if (requests.empty()) co_return;
    co_await WhenAll(std::move(requests));
    // Refreshed once for all requests, not once for each. The updater is optional and may be
    // absent.
    if (_mails) _mails->Refresh();
}

Task<> PeriodicRewardService::RequestAsync(MerchandiseKey key) {
    _pendingPeriodicKeys.insert(key);
    // Removes the key when the coroutine ends, also by an exception, so a failed request can be
    // tried again later.
    const Subscription ended([this, key] { _pendingPeriodicKeys.erase(key); });
    co_await CommitAsync(_transactor, _cashShopApi.ReceiveDailyRewardOfPeriodicMerchandiseIndirectAsync(key));
}

void PeriodicRewardService::AnnounceMail() {
    _notices.Open(_texts[CashShopTextKeys::DailyRewardSendedToMail], Framework::UINoticeOpener::IconType::Mail);
    _sounds.PlayOneShot(Framework::SoundEventNames::CashShopMonthlyDealsNotice);
}

}
