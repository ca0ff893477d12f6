/*
 * Runs the steps that greet the author when the editor starts, strictly one after another, so that
 * no two panels or popups compete. Each wait goes through IfAlive with this component, because the
 * steps after it read its fields.
 */
#include "Features/MapEditor/Editing/Entry/PlayMapEditorStartFlow.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Editing/Areas/PlayMapAreaPresenter.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorStarter.h"
#include "Features/MapEditor/Editing/Saving/PlayMapAutoSaveService.h"
#include "Features/MapEditor/Rules/Presets/PlayMapPresetRequirementState.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupOpener.h"

namespace Nimb::Game {

Task<> PlayMapEditorStartFlow::OnStartAsync() {
    co_await IfAlive(*this, _autoSave->Offer());
    if (_startOption && *_startOption == PlayMapEditorStartOption::OpenSettings) {
        const Handle<SceneObject> panel =
            co_await IfAlive(*this, _panelOpener->PushAsync("UIPlayMapSettingsPanel", *_container));
        // PushAsync ends when the panel is there, not when it is closed. The handle turns false
        // once the panel is gone, and only then does the flow go on.
        co_await IfAlive(*this, WaitUntil([panel] { return !panel; }));
    }
    if (_areaPresenter->IsMissing()) co_await IfAlive(*this, _areaPresenter->PromptPlayAreaAsync());
    // Read this late so that changes from the settings and the area prompt count. With 2 of 3 met
    // the guide opens; with 3 of 3 or 0 of 0 it does not.
    const auto [met, total] = _presetRequirementState->GetStatus();
    if (met < total) co_await IfAlive(*this, _popupOpener->OpenAsync("PlayMapPresetGuidePopup", *_container));
}

void PlayMapEditorStartFlow::Describe(ComponentRecord<PlayMapEditorStartFlow>& record) {
    using Self = PlayMapEditorStartFlow;
    record.Injects<&Self::_startOption, &Self::_container, &Self::_panelOpener, &Self::_popupOpener,
                   &Self::_areaPresenter, &Self::_presetRequirementState, &Self::_autoSave>();
}

namespace {
const RegisterComponent<PlayMapEditorStartFlow> registeredPlayMapEditorStartFlow;
}

}
