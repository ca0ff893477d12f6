/*
 * Starts the creator challenge, with a choice of theme first when the summary asks for one. Both
 * ways end in the same call to the build mode starter, and both see to the favourite blocks before
 * it. StartAsync awaits neither way, so its task does not tell when the mode has started.
 */
#include "Features/BuildMode/Entry/CreatorChallengeBuildModeStartFlow.h"

#include "Data/Preferences/BlockFavoriteRegistry.h"
#include "Data/Tables/Creators/CreatorChallengeTables.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Previews/Transitions/UITransitionPlayer.h"
#include "Game/Rules/Structures/CreatorChallengeBuildSummaryService.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/CreatorChallengeApi.h"

namespace Nimb::Game {

Task<> CreatorChallengeBuildModeStartFlow::StartAsync(std::shared_ptr<SegmentRecord> segmentRecord,
                                                      CreatorChallengeBuildSummary summary) {
    if (summary.Type == CreatorChallengeBuildSummary::ResultType::SelectTheme) {
        StartSelectThemeFlowAsync(std::move(segmentRecord));
        co_return;
    }
    // SetFavoriteSlotGroup clears the bar first, so it is called only for an empty one, and blocks
    // already there are kept. In that case the summary must carry a theme.
    if (_services.Favorites.Count() == 0) SetFavoriteSlotGroup(*summary.SelectedThemeKey);
    _services.Modes.StartCreatorChallengeBuildAttractionAsync(std::move(segmentRecord));
}

Task<> CreatorChallengeBuildModeStartFlow::StartSelectThemeFlowAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    const Handle<SceneObject> popup = co_await OpenThemesAsync();
    auto* selection = popup ? popup->GetComponentInChildren<ICreatorChallengeThemeSelection>() : nullptr;
    // What stands in for a missing screen offers none.
    if (!selection) co_return;
    const CreatorChallengeThemeKey theme = co_await selection->WaitForSelectCompleteAsync();
    // The bar is changed only after this wait, so it does not show a theme that is still being
    // sent.
    co_await CommitAsync(_services.Transactor, _services.Api.SelectCreatorChallengeThemeAsync(theme));
    SetFavoriteSlotGroup(theme);
    // Tested again, because the popup may have gone during the waits.
    if (popup) co_await Framework::PopupUtils::ExitNearestPopupAsync(*popup);
    // The transition is not awaited and may call back after this coroutine has ended. The callback
    // therefore has its own share of the record and refers to the starter, not to this flow.
    _services.Transitions.PlayAsync("UITransition_CreatorChallenge", [&modes = _services.Modes, segmentRecord] {
        return modes.StartCreatorChallengeBuildAttractionAsync(segmentRecord);
    });
}

// Nothing else is open then. The panels stay when there is no such popup.
Task<SceneObject*> CreatorChallengeBuildModeStartFlow::OpenThemesAsync() {
    constexpr const char* address = "UICreatorChallengeBuildThemeSelectPopup";
    // Awaited before anything is closed, so the old screens stay while the template is prepared.
    co_await _services.Popups.PrepareTemplateAsync(address);
    _services.Panels.RemoveAllImmediateWithoutPersistentPanel();
    _services.Popups.PopupStack().CloseAll();
    co_return co_await _services.Popups.OpenAsync(address);
}

void CreatorChallengeBuildModeStartFlow::SetFavoriteSlotGroup(const CreatorChallengeThemeKey& theme) {
    // Without this a second theme would be added behind the first.
    _services.Favorites.Clear();
    for (const BlockKey block : _services.Themes[theme].BlockKeys) _services.Favorites.Add(block);
}

}
