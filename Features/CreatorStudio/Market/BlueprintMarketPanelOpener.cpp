/*
 * Gathers what a creator's market needs before its panel is pushed: the published records, the
 * blueprint in focus if the set lacks it, and the structures of the rows likely to be seen first.
 * A container made for this one panel carries the records and their sorted list to the presenters.
 * The panel takes that container over, and only then loads its contents.
 */
#include "Features/CreatorStudio/Market/BlueprintMarketPanelOpener.h"

#include <algorithm>

#include "Features/BlueprintCatalog/Published/SortedPublishedBlueprintListProvider.h"
#include "Features/CreatorStudio/Market/UIBlueprintMarketPanelPresenter.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Network/World/BlueprintApi.h"
#include "Network/World/StructureModelRecordRepo.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

// Sorts a copy, newest first, so the set itself keeps its order. An empty set gives an empty list.
std::vector<BlueprintGuid> BlueprintMarketPanelOpener::ListFirst(const PublishedBlueprintRecordSet& blueprints,
                                                                 std::optional<BlueprintGuid> focus) {
    constexpr std::ptrdiff_t prefetchCount = 6;
    std::vector<std::shared_ptr<PublishedBlueprintRecord>> sorted(blueprints.begin(), blueprints.end());
    std::ranges::stable_sort(sorted, PublishedBlueprintOrders::ByNewest);
    const auto focused = std::ranges::find_if(sorted, [&](const auto& blueprint) { return blueprint->Guid == focus; });
    // Without a focus, or with one that the set lacks, the place is 0 and the window starts at the
    // front.
    const std::ptrdiff_t place = focused == sorted.end() ? 0 : focused - sorted.begin();
    // Three rows before the focus are taken where there are as many. A focus at 10 gives 7 to 12,
    // and one at 1 gives 0 to 5. Near the end the window is shorter: the last of ten rows, at 9,
    // gives 6 to 9.
    const std::ptrdiff_t start = std::max<std::ptrdiff_t>(place - prefetchCount / 2, 0);
    std::vector<BlueprintGuid> guids;
    for (std::ptrdiff_t i = start; i < std::min(start + prefetchCount, std::ssize(sorted)); ++i) {
        guids.push_back(sorted[static_cast<std::size_t>(i)]->Guid);
    }
    return guids;
}

Task<> BlueprintMarketPanelOpener::AddAsync(Records records, BlueprintGuid guid) {
    const auto answer = co_await _blueprintApi.GetBlueprintInfoListByGuidAsync({guid});
    // An empty answer leaves the set as it was, and the panel still opens, with the first rows
    // prefetched instead.
    if (answer->blueprintinfolist().empty()) co_return;
    records->TryAdd(std::make_shared<PublishedBlueprintRecord>(answer->blueprintinfolist(0)));
}

Task<> BlueprintMarketPanelOpener::PushAsync(UserInfoRecord owner, std::optional<BlueprintGuid> focus) {
    const Records records = co_await _blueprints.GetAsync(owner.Mid());
    // This comes before ListFirst, which can only find the focus among the records of the set.
    if (focus && !records->TryGet(*focus)) co_await AddAsync(records, *focus);
    auto first = ListFirst(*records, focus);
    if (!first.empty()) co_await _structures.GetBlueprintAsync(std::move(first));
    auto services = MakeOwned<Container>(&_diContainer);
    // The presenters get this very set injected, so they also see the record that AddAsync has put
    // in.
    services->BindSingle(records);
    services->BindSingle<SortedPublishedBlueprintListProvider>();
    auto* panel = co_await _panelOpener.PushAsync<UIBlueprintMarketPanelPresenter>("UIBlueprintMarketPanel", *services);
    // Without this the container would go when this coroutine ends, while the panel still uses
    // what is bound in it.
    panel->GetComponent<Framework::PanelContextBehaviour>()->Keep(std::move(services));
    panel->LoadContents(owner, focus);
}

}
