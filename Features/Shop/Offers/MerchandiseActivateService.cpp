/*
 * Activates reserved groups of merchandise through the shop's service and announces those that
 * belong to the tab of time deals. A reservation waits in a queue with its time, and a pass tries
 * each entry once and keeps what failed for a later pass. The popup of a success goes its own way:
 * it waits for the feature to unlock, then for its picture, and is then handed to the
 * interruptions. The pass does not wait for any of this.
 */
#include "Features/Shop/Offers/MerchandiseActivateService.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Features/Shop/Offers/CashShopImageRepo.h"
#include "Framework/System/IFeatureLock.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CashShopApi.h"

namespace Nimb::Game {

void MerchandiseActivateService::ReserveGroupToActivate(MerchandiseGroupKey groupKey) {
    const auto isReserved = [&](const auto& group) { return group.first == groupKey; };
    // A group that is already waiting keeps its place and its first time.
    if (std::ranges::any_of(_groupsToActivate, isReserved)) return;
    _groupsToActivate.emplace_back(groupKey, ClockUtils::Now(_clock));
}

Task<bool> MerchandiseActivateService::TryActivateReservedGroupsAsync() {
    // Whoever asks during a pass gets the task of that pass. A second one beside it would erase
    // from the same queue and upset the indices.
    if (_pass.IsCompleted()) _pass = ActivateAllAsync();
    return _pass;
}

Task<bool> MerchandiseActivateService::ActivateAllAsync() {
    // More may come while it waits.
    for (std::size_t i = 0; i < _groupsToActivate.size();) {
        // A copy, because a reservation made during the wait may make the vector move its entries.
        const auto [group, start] = _groupsToActivate[i];
        const auto [answer, commits] =
            co_await CommitAsync(_transactor, _cashShopApi.ActivateMerchandisePackageIndirectAsync(group, start));
        if (answer.Success()) {
            // The index still fits after the wait, since reservations only add at the end. It is
            // not raised, as the next entry has moved into this place: with A, B and C, where only
            // B fails, B alone is left and the pass gives false.
            _groupsToActivate.erase(_groupsToActivate.begin() + static_cast<std::ptrdiff_t>(i));
            ReservePopupAsync(group);
        } else {
            ++i;
        }
    }
    co_return _groupsToActivate.empty();
}

Task<> MerchandiseActivateService::WaitUntilUnlockedAsync() {
    if (_featureLock.IsUnlocked(FeatureType::TimeDeal)) co_return;
    CompletionSource<> unlocked;
    // A local, so that it lasts through the wait below and ends with the coroutine.
    const Subscription waiting =
        _featureLock.SubscribeOneShot(FeatureType::TimeDeal, [unlocked]() mutable { unlocked.SetResult(); });
    co_await unlocked.GetTask();
}

Task<> MerchandiseActivateService::ReservePopupAsync(MerchandiseGroupKey groupKey) {
    const auto tab = std::ranges::find(*_script.CashShopTabInfoTable, CashShopTabKey::TimeDeal, &CashShopTabInfo::Key);
    if (tab == _script.CashShopTabInfoTable->end() ||
        std::ranges::find(tab->MerchandiseGroup, groupKey) == tab->MerchandiseGroup.end()) {
        co_return;
    }
    const MerchandiseGroupInfo group = (*_script.MerchandiseGroupTable)[groupKey];
    // The first package stands for the group, so the group must have at least one. Both records
    // are copied and do not depend on the tables during the waits that follow.
    const MerchandisePackageInfo package = (*_script.MerchandisePackageTable)[group.PackageKey.front()];
    if (package.DetailPopupType == DetailPopupType::None) co_return;
    co_await WaitUntilUnlockedAsync();
    // Null if the picture cannot be had; the popup is reserved all the same.
    Sprite* background = co_await _images.GetAsync(package.DetailPopupImage.Get());
    _interruptions.Reserve(InterruptionType::TimeDealDetailPopup,
                           std::make_shared<TimeDealPopupInterruptionArgs>(group, package, background));
}

}
