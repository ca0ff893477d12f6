/*
 * Lets the player choose between an empty map, one of his own and a preset, and hands the choice
 * to whoever awaits WaitForResultAsync. The empty map is chosen at once, while the other two ways
 * open a list and wait for its answer. All answers leave through Choose, which completes the
 * waiting task at most once.
 */
#include "Features/PlaySquare/OwnMaps/UIPlayMapCreateBridgePanelPresenter.h"

#include <algorithm>

#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/System/IAlert.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"

namespace Nimb::Game {

void UIPlayMapCreateBridgePanelPresenter::OnStart() {
    // The same test that the list of own maps filters by, so the button does not open an empty
    // list. It is made once, at the start.
    _canLoadCustomMap = std::ranges::any_of(
        _playMapInfoRecordSet->List(), [](const auto& map) { return map->Status == Model::PlayMapStatus::Published; });
    // State 0 when there is a map to copy, state 1 when there is none.
    _loadCustomMapFSMController->SetStateWithoutTransition(!_canLoadCustomMap);
}

// Completes nothing by itself. A caller still waiting gets its empty result from OnDestroy.
void UIPlayMapCreateBridgePanelPresenter::Close() { _panelExit->ExitAsync(); }

void UIPlayMapCreateBridgePanelPresenter::Show(Page page) const {
    // The page's number is the state: Ways 0, OwnMaps 1, Presets 2, Opening 3. Reordering the enum
    // changes what is shown.
    _listFSMController->SetStateWithoutTransition(static_cast<int>(page));
}

void UIPlayMapCreateBridgePanelPresenter::Choose(std::optional<CreatePlayMapSelectResult> result) {
    // Emptied before the result is set, so that a waiter which resumes at once and waits again
    // does not lose its new completion. With nobody waiting, the result is dropped.
    if (auto completion = std::exchange(_completion, std::nullopt)) completion->TrySetResult(std::move(result));
}

void UIPlayMapCreateBridgePanelPresenter::HandleOnClickLoadCustomMapButton() {
    if (!_canLoadCustomMap) return _alert->Pop(Data::PlayMapTextKeys::DoesNotExitLoadableCustomMap);
    Prompt(Page::OwnMaps);
}
void UIPlayMapCreateBridgePanelPresenter::HandleOnClickLoadPresetButton() { Prompt(Page::Presets); }

void UIPlayMapCreateBridgePanelPresenter::Prompt(Page list) {
    _prompt.Run([=, this] { return PromptAsync(list); });
}

Task<> UIPlayMapCreateBridgePanelPresenter::PromptAsync(Page list) {
    Show(list);
    UIPlayMapCreatePresenterBase& presenter = GetPresenter(list);
    presenter.LoadContents();
    auto chosen = co_await IfAlive(*this, presenter.WaitForResultAsync());
    // Comes before Choose, because the waiter may switch to the Opening page as soon as it has the
    // result.
    Show(Page::Ways);
    // A list closed without a choice only leads back to the three ways, and the caller goes on
    // waiting.
    if (chosen) Choose(std::move(chosen));
}

UIPlayMapCreatePresenterBase& UIPlayMapCreateBridgePanelPresenter::GetPresenter(Page list) const {
    if (list == Page::Presets) return *_loadPresetPresenter;
    // Any page but Presets ends up here. Prompt is called with the two list pages only.
    return *_loadCustomMapPresenter;
}

void UIPlayMapCreateBridgePanelPresenter::Describe(ComponentRecord<UIPlayMapCreateBridgePanelPresenter>& record) {
    using Self = UIPlayMapCreateBridgePanelPresenter;
    record.Fields<&Self::_loadCustomMapFSMController, &Self::_listFSMController, &Self::_loadCustomMapPresenter,
                  &Self::_loadPresetPresenter>();
    record.Injects<&Self::_alert, &Self::_playMapInfoRecordSet, &Self::_panelExit>();
    record.Operations<&Self::HandleOnClickCreateNewCustomMapButton, &Self::HandleOnClickLoadCustomMapButton,
                      &Self::HandleOnClickLoadPresetButton>();
}

namespace {
const RegisterComponent<UIPlayMapCreateBridgePanelPresenter> registeredUIPlayMapCreateBridgePanelPresenter;
}

}
