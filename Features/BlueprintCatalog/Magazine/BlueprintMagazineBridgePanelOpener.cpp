/*
 * Brings the custom magazine categories up to date from the server and then pushes the bridge
 * panel. PromptAsync does the same and finishes only when that panel is gone.
 */
#include "Features/BlueprintCatalog/Magazine/BlueprintMagazineBridgePanelOpener.h"

#include "Base/Time/ClockUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BlueprintMagazineApi.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<OpenBlueprintMagazineBridgePanelActionBehaviour>
    registeredOpenBlueprintMagazineBridgePanelActionBehaviour;
}

Task<SceneObject*> BlueprintMagazineBridgePanelOpener::OpenAsync() {
    // What changes while the server answers is asked for the next time.
    const UtcTime now = ClockUtils::Now(_clock);
    co_await CommitAsync(_transactor, _api.GetCustomMagazineCategoryListAsync(_lastUpdateTime));
    // Moved on only after the commit. If the request throws, the old time stays, and the next
    // opening asks for the same span again.
    _lastUpdateTime = now;
    co_return co_await _panelOpener.PushAsync("UIBlueprintMagazineBridgePanel");
}

Task<> BlueprintMagazineBridgePanelOpener::PromptAsync() {
    // Held as a handle, which turns false once the panel is destroyed. A raw pointer would stay
    // non-null, and the wait below would not end.
    const Handle<SceneObject> panel = co_await OpenAsync();
    co_await WaitWhile([panel] { return static_cast<bool>(panel); });
}

void OpenBlueprintMagazineBridgePanelActionBehaviour::Describe(
    ComponentRecord<OpenBlueprintMagazineBridgePanelActionBehaviour>& record) {
    record.Extends<ActionBehaviour>();
    record.Injects<&OpenBlueprintMagazineBridgePanelActionBehaviour::_blueprintMagazineBridgePanelOpener>();
}

}
