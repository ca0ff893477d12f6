/*
 * Opens the credits panel behind a screen transition and binds the opener to its interface for the
 * "Credits" scene part. The transition covers the screen first, then popups close, the panel is
 * pushed and its rolling is set up, and only then does the transition play back.
 */
#include "Features/Settings/Credits/UICreditsPanelOpener.h"

#include "Engine/Injection/Container.h"
#include "Features/Settings/Credits/UICreditsPanelPresenter.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/System/Scenes/SceneTransitioner.h"

namespace Nimb::Game {

using Framework::SceneTransitioner;

Task<> UICreditsPanelOpener::OpenAsync() { co_await PromptAsync(); }

Task<UICreditsPanelPresenter*> UICreditsPanelOpener::PromptAsync() {
    co_await SceneTransitioner::Instance().PlayForwardAsync(1);
    // Also when the panel cannot be opened.
    const Subscription uncovered([] { SceneTransitioner::Instance().PlayBackwardAsync(1); });
    _popupStack.CloseAll();
    auto* panel = co_await _panelOpener.PushAsync<UICreditsPanelPresenter>("UICreditsPanel");
    // The panel stands still until this call, as its total height is zero before.
    panel->Prompt();
    co_return panel;
}

namespace {

const Framework::RegisterMainScenePart registeredCredits("Credits", [](Container& container) {
    container.BindInterfacesSingle<UICreditsPanelOpener>();
});

}

}
