#include "Features/Restoration/Sites/SiteCleanApiProcessor.h"

#include <algorithm>
#include <cstdlib>

#include "Model/Records/Wire/Amounts.h"
#include "Model/Transactions/Transactor.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {

GreenEssence FindSpentEssence(const Protocol::ProtoItemUpdateResult& update) {
    const auto& currencies = update.currencyupdateresult();
    const auto spent = std::ranges::find(currencies, Protocol::ProtoCurrencyType::GreenEssence,
                                         [](const auto& pair) { return pair.currencytype(); });
    return spent == currencies.end() ? GreenEssence() : GreenEssence(std::abs(GetDelta(spent->updateresult())));
}

// Nothing when the work was free.
ItemKeyAndAmount FindConsumedItem(const Protocol::ProtoItemUpdateResult& update) {
    if (update.functionalitemupdateresults().empty()) return {};
    const auto& item = update.functionalitemupdateresults(0);
    return {ItemKey(FunctionalItemKey(item.itemkey())), std::abs(GetDelta(item))};
}

}

Task<GreenEssence> SiteCleanApiProcessor::StartWorkResourceSiteAsync(VillageSiteIndex siteIndex) {
    const auto result = co_await _api.StartWorkResourceSiteAsync(siteIndex);
    TransactorUtils::Commit(_transactor, result);
    co_return FindSpentEssence(result.Response->itemupdateresult());
}

Task<SiteCleanApiProcessor::Finished> SiteCleanApiProcessor::FinishWorkResourceSiteAsync(VillageSiteIndex siteIndex) {
    const auto result = co_await _api.FinishWorkResourceSiteAsync(siteIndex);
    if (result.Success()) TransactorUtils::Commit(_transactor, result.Transaction);
    co_return Finished{result.TryGetError(), result.Transaction};
}

Task<ItemKeyAndAmount> SiteCleanApiProcessor::StartWorkRestrictAreaAsync(RestrictAreaKey restrictAreaKey) {
    const auto result = co_await _api.StartWorkRestrictAreaAsync(restrictAreaKey);
    TransactorUtils::Commit(_transactor, result);
    co_return FindConsumedItem(result.Response->itemupdateresult());
}

Task<Transaction> SiteCleanApiProcessor::FinishWorkRestrictAreaAsync(RestrictAreaKey restrictAreaKey) {
    const auto result = co_await _api.FinishWorkRestrictAreaAsync(restrictAreaKey);
    TransactorUtils::Commit(_transactor, result);
    co_return result.Transaction;
}

}
