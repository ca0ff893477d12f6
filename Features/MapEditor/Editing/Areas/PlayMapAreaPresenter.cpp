/*
 * Opens the area editor on the map being edited and, once the player confirms, marks the map as
 * unsaved and tells the rest of the editor through two signals.
 */
#include "Features/MapEditor/Editing/Areas/PlayMapAreaPresenter.h"

#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/MapEditor/Editing/Areas/UIMultiPlayAreaEditorPresenter.h"
#include "Features/MapEditor/Editing/Saving/PlayMapSaveState.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Screens/Panels/PanelOpener.h"

namespace Nimb::Game {

bool PlayMapAreaPresenter::IsMissing() const { return _services.PlayMap->Rect.Count() <= 1; }

Task<> PlayMapAreaPresenter::PromptPlayAreaAsync() {
    auto* editor = co_await _services.PanelOpener.PushAsync<UIMultiPlayAreaEditorPresenter>(
        "UIMultiPlayAreaEditorPanel", _services.Container);
    // The panel edits the shared map itself and puts the old area back when it is closed, so there
    // is nothing to undo here.
    if (!co_await editor->EditAsync(_services.Village, _services.PlayMap)) co_return;
    _services.State.SetSaved(false);
    _services.Signals.Fire<RequestRefreshInstancePositionByAreaSignal>();
    _services.Signals.Fire<AfterUpdateSettingSignal>();
}

}
