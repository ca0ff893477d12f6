/*
 * Shows the current scene's number, the arrows beside it and whether the scene is empty, and
 * carries out the buttons that step between scenes, add one or open its rules. Data flows one way:
 * the buttons change the edited model or fire signals, and these lead back to Refresh, which reads
 * everything anew from the model. No button therefore writes a text or a state itself.
 */
#include "Features/MapEditor/Editing/Scenes/UISceneSelectorPresenter.h"

#include <fmt/format.h>

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/Keys/PlayRuleTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Editing/Scenes/UISceneEditorPresenter.h"
#include "Features/MapEditor/Editing/Screen/PageArrows.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/System/IAlert.h"

namespace Nimb::Game {

void UISceneSelectorPresenter::OnStart() {
    // The payload is ignored, so one generic lambda serves the four signals and the change of
    // scene alike.
    const auto refresh = [this](const auto&) { Refresh(); };
    _subscriptions += _signalBus->Subscribe<AfterUpdateInstanceSignal>(refresh);
    _subscriptions += _signalBus->Subscribe<AfterUpdateStockSignal>(refresh);
    _subscriptions += _signalBus->Subscribe<AfterUpdateRuleSignal>(refresh);
    _subscriptions += _signalBus->Subscribe<AfterUpdateSceneSignal>(refresh);
    // OnStart does not call Refresh itself, so the first texts depend on this subscription or on
    // the first signal.
    _subscriptions += _sceneEditedModel->CurrentScene().Subscribe(refresh);
}

void UISceneSelectorPresenter::Refresh() {
    const PlaySceneEdited& scene = *_sceneEditedModel->CurrentScene().Get();
    const int index = _sceneEditedModel->CurrentSceneIndex(), count = _sceneEditedModel->Count();
    // Instances are not asked about: only stocks, rules and constants make a scene count as
    // filled.
    const bool isEmpty = scene.Stocks.empty() && scene.RuleSet.Rules.empty() && scene.RuleSet.Constants.Count() == 0;
    // The numbers of PageArrows are the states. Index 0 of 3 scenes gives Next, state 2; index 1
    // gives Both, state 3; a lone scene gives None, state 0.
    _fsmController->SetStateWithoutTransition(static_cast<int>(ArrowsBeside(index, count)));
    _emptyStateFsmController->SetStateWithoutTransition(isEmpty);
    // The index counts from zero and the author from one: index 2 of 5 scenes is formatted with 3,
    // followed by "/5".
    _sceneTitle->Text =
        fmt::format("{}<color=#6B7B8AFF>/{}</color>",
                    TextRepoUtils::Format(*_textRepo, PlayRuleTextKeys::SceneIndexFormat, index + 1), count);
}

void UISceneSelectorPresenter::Select(int step) {
    // The selection goes first, while the scene it belongs to is still the current one.
    _signalBus->Fire<UnSelectInstanceSignal>();
    _sceneEditedModel->SelectScene(_sceneEditedModel->CurrentSceneIndex() + step);
}

void UISceneSelectorPresenter::CreateNewScene() {
    // Reaching the limit is already too many: with a limit of 5 and five scenes only the alert
    // appears and the model stays as it was.
    if (_sceneEditedModel->Count() >= _multiPlaySettings->PlayMapRestriction.MaxSceneCount) {
        return _alert->Pop(PlayMapTextKeys::AlertMaxSceneCount);
    }
    _signalBus->Fire<UnSelectInstanceSignal>();
    _sceneEditedModel->AddEmptyScene();
    // Count is read again after the adding, so with three scenes before, index 3 is selected.
    _sceneEditedModel->SelectScene(_sceneEditedModel->Count() - 1);
    _signalBus->Fire<AfterUpdateSceneSignal>();
}

void UISceneSelectorPresenter::OpenRuleEditor() {
    _flow.Run([this] { return OpenRuleEditorAsync(); });
}

Task<> UISceneSelectorPresenter::OpenRuleEditorAsync() {
    auto* panel =
        co_await IfAlive(*this, _panelOpener->PushAsync<UISceneEditorPresenter>("UISceneEditorPanel", *_container));
    // The scene is read after the wait, so the panel gets the one that is current once it has
    // opened.
    panel->LoadContent(_sceneEditedModel->CurrentScene().Get());
}

void UISceneSelectorPresenter::Describe(ComponentRecord<UISceneSelectorPresenter>& record) {
    using Self = UISceneSelectorPresenter;
    record.Fields<&Self::_sceneTitle, &Self::_fsmController, &Self::_emptyStateFsmController>();
    record.Injects<&Self::_sceneEditedModel, &Self::_signalBus, &Self::_textRepo, &Self::_multiPlaySettings,
                   &Self::_alert, &Self::_panelOpener, &Self::_container>();
    record.Operations<&Self::SelectPrevScene, &Self::SelectNextScene, &Self::CreateNewScene, &Self::OpenRuleEditor>();
}

namespace {
const RegisterComponent<UISceneSelectorPresenter> registeredUISceneSelectorPresenter;
}

}
