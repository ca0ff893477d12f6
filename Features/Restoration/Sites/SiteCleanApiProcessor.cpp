/*
 * Sends the start and finish requests for sites and restricted areas, and commits the answers
 * through the transactor before anything is handed back. The start calls read the cost out of the
 * item update in the answer. The finish calls pass on the transaction, from which the caller can
 * read what has changed.
 */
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
    // The cost is given without its sign, so a delta of -30 comes out as 30. Without an entry for
    // the essence the default value is given.
    const auto spent = std::ranges::find(currencies, Protocol::ProtoCurrencyType::GreenEssence,
                                         [](const auto& pair) { return pair.currencytype(); });
    return spent == currencies.end() ? GreenEssence() : GreenEssence(std::abs(GetDelta(spent->updateresult())));
}

// Nothing when the work was free.
ItemKeyAndAmount FindConsumedItem(const Protocol::ProtoItemUpdateResult& update) {
    // Must come before the read of index 0 below. Only the first updated item is taken as the
    // cost.
    if (update.functionalitemupdateresults().empty()) return {};
    const auto& item = update.functionalitemupdateresults(0);
    return {ItemKey(FunctionalItemKey(item.itemkey())), std::abs(GetDelta(item))};
}

}

Task<GreenEssence> SiteCleanApiProcessor::StartWorkResourceSiteAsync(VillageSiteIndex siteIndex) {
    const auto [answer, commits] = co_await CommitAsync(_transactor, _api.StartWorkResourceSiteAsync(siteIndex));
    co_return FindSpentEssence(answer.Response->itemupdateresult());
}

Task<SiteCleanApiProcessor::Finished> SiteCleanApiProcessor::FinishWorkResourceSiteAsync(VillageSiteIndex siteIndex) {
    const auto [answer, commits] = co_await CommitAsync(_transactor, _api.FinishWorkResourceSiteAsync(siteIndex));
    // The error travels beside the transaction because the finish flow tells a full inventory from
    // other failures by it.
    co_return Finished{answer.TryGetError(), answer.Transaction};
}

Task<ItemKeyAndAmount> SiteCleanApiProcessor::StartWorkRestrictAreaAsync(RestrictAreaKey restrictAreaKey) {
    const auto [answer, commits] = co_await CommitAsync(_transactor, _api.StartWorkRestrictAreaAsync(restrictAreaKey));
    co_return FindConsumedItem(answer.Response->itemupdateresult());
}

Task<ServerChanges> SiteCleanApiProcessor::FinishWorkRestrictAreaAsync(RestrictAreaKey restrictAreaKey) {
    const auto [answer, commits] = co_await CommitAsync(_transactor, _api.FinishWorkRestrictAreaAsync(restrictAreaKey));
    co_return answer.Transaction;
}

}
