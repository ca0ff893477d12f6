/*
 * Opens the panel of published blueprints in fixed steps: fetch the rewards, refresh the
 * blueprints, build the services, load the first structures, push the panel. The services live in
 * a container of their own, made anew for each opening and handed to the panel at the end.
 */
#include "Features/CreatorStudio/Published/PublishedBlueprintManagementPanelOpener.h"

#include <algorithm>

#include "Features/BlueprintCatalog/Published/PublishedBlueprintEventBus.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintFlags.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintRewardRecord.h"
#include "Features/BlueprintCatalog/Published/SortedPublishedBlueprintListProvider.h"
#include "Features/CreatorStudio/Published/PublishedBlueprintListDeletionServant.h"
#include "Features/CreatorStudio/Published/UIPublishedBlueprintManagementPanelPresenter.h"
#include "Features/CreatorStudio/Rewards/PublishedBlueprintApiProcessor.h"
#include "Features/CreatorStudio/Rewards/PublishedBlueprintRewardFlow.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

namespace {

constexpr std::ptrdiff_t prefetchCount = 20;

// The container is a child of the given one. The reward record is bound as a finished object,
// because it is made from the rewards just fetched; the other services are bound by type.
Owned<Container> MakeServices(Container& parent, const std::vector<PublishedBlueprintReward>& rewards,
                              Framework::RedDotFlag& rewardFlag) {
    auto services = MakeOwned<Container>(&parent);
    services->BindSingle(std::shared_ptr<PublishedBlueprintRewardRecord>(
        MakeOwned<PublishedBlueprintRewardRecord>(rewards, rewardFlag)));
    services->BindSingle<PublishedBlueprintEventBus>();
    services->BindSingle<SortedPublishedBlueprintListProvider>();
    services->BindSingle<PublishedBlueprintListDeletionServant>();
    services->BindSingle<PublishedBlueprintRewardFlow>();
    return services;
}

}

std::vector<BlueprintGuid> PublishedBlueprintManagementPanelOpener::ListFirst(
    const PublishedBlueprintRecordSet& blueprints, const PublishedBlueprintRewardRecord& rewards,
    std::optional<BlueprintGuid> focus) {
    std::vector<std::shared_ptr<PublishedBlueprintRecord>> sorted(blueprints.begin(), blueprints.end());
    std::ranges::stable_sort(sorted, PublishedBlueprintOrders::ByNewest);
    // The second sort is stable, so the reward order decides and blueprints equal in it stay
    // newest first.
    std::ranges::stable_sort(sorted, PublishedBlueprintOrders::ByReward{rewards});
    std::vector<BlueprintGuid> guids;
    for (const auto& blueprint : sorted) guids.push_back(blueprint->Guid);
    const auto focused = focus ? std::ranges::find(guids, *focus) : guids.end();
    // Without a focus, or with one that is not in the list, the window starts at the top.
    const std::ptrdiff_t place = focused == guids.end() ? 0 : focused - guids.begin();
    // Leaves up to 10 places before the focus. At place 15 the first 5 go and places 5 to 24
    // remain; at place 3 nothing is cut in front. Near the end the window is shorter: place 28 of
    // 30 leaves 12.
    guids.erase(guids.begin(), guids.begin() + std::max<std::ptrdiff_t>(place - prefetchCount / 2, 0));
    if (std::ssize(guids) > prefetchCount) guids.resize(prefetchCount);
    return guids;
}

Task<> PublishedBlueprintManagementPanelOpener::PushAsync(std::optional<BlueprintGuid> focus) {
    const auto rewards = co_await _rewards.GetRewardListAsync();
    co_await _publishedBlueprints.RefreshBlueprintAsync(!rewards.empty());
    auto services = MakeServices(_diContainer, rewards, _rewardFlag);
    auto first = ListFirst(_publishedBlueprints.Records(), services->Resolve<PublishedBlueprintRewardRecord>(), focus);
    // Awaited before the panel is pushed, so that the cells find these structures at once. With no
    // blueprints there is nothing to ask for.
    if (!first.empty()) co_await _structures.GetBlueprintAsync(std::move(first));
    auto* panel = co_await _panelOpener.PushAsync<UIPublishedBlueprintManagementPanelPresenter>(
        "UIPublishedBlueprintManagementPanel", *services);
    // The panel was built from these services, so it must take them over; otherwise they would end
    // with this method.
    panel->GetComponent<Framework::PanelContextBehaviour>()->Keep(std::move(services));
    panel->LoadContents(focus);
}

}
