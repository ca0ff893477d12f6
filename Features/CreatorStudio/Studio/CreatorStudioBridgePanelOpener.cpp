/*
 * Fetches the creator's summary, refreshes the player's blueprints and then pushes the studio
 * panel, one after the other.
 */
#include "Features/CreatorStudio/Studio/CreatorStudioBridgePanelOpener.h"

#include "Features/CreatorStudio/Studio/UICreatorStudioBridgePanelPresenter.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Model/Records/Creators/CreatorRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CreatorApi.h"

namespace Nimb::Game {

Task<> CreatorStudioBridgePanelOpener::PushAsync(CreatorStudioTab tab) {
    const auto [summary, commits] = co_await CommitAsync(_transactor, _creatorApi.GetCreatorStudioSummaryAsync());
    co_await _publishedBlueprints.RefreshBlueprintAsync(false);
    // A container of its own on top of the shared one, so that the summary is bound for this panel
    // alone.
    auto services = MakeOwned<Container>(&_diContainer);
    services->BindValue(CreatorBlueprintSummaryRecord(*summary.Response));
    auto* panel = co_await _panelOpener.PushAsync<UICreatorStudioBridgePanelPresenter>(
        "UICreatorStudioBridgePanel_Playmap", *services);
    // Hands the container over to the panel. Otherwise it would be destroyed when this coroutine
    // ends, while the panel is still open.
    panel->GetComponent<Framework::PanelContextBehaviour>()->Keep(std::move(services));
    panel->LoadContents(tab);
}

}
