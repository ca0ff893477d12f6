/*
 * Switches the objects of the configured kinds on and off with one button. The flag _isHide is the
 * only state; Apply carries it over to the objects in the collection and runs again after every
 * instance update and scene change, so objects that come later obey it too.
 */
#include "Features/MapEditor/Editing/Screen/UIPlayMapEditorShowInstancePresenter.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceCollection.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void UIPlayMapEditorShowInstancePresenter::OnStart() {
    // New ones come while the others are hidden.
    const auto apply = [this](const auto&) { Apply(); };
    _subscriptions += _signalBus->Subscribe<AfterUpdateInstanceSignal>(apply);
    // This listens for changes alone, so OnStart calls Apply once itself.
    _subscriptions += _sceneEditedModel->CurrentScene().SubscribeChanges(apply);
    _fsmController->SetStateWithoutTransition(_isHide);
    Apply();
}

void UIPlayMapEditorShowInstancePresenter::OnDestroy() { _subscriptions.Dispose(); }

void UIPlayMapEditorShowInstancePresenter::HandleOnClickButton() {
    _isHide = !_isHide;
    _fsmController->SetStateWithoutTransition(_isHide);
    // What is not seen cannot be changed.
    _signalBus->Fire<UnSelectInstanceSignal>();
    // Runs after the selection is dropped, so the outline and handles are released while the
    // object is still active.
    Apply();
}

void UIPlayMapEditorShowInstancePresenter::Apply() const {
    const PlaySceneEdited& scene = *_sceneEditedModel->CurrentScene().Get();
    for (const PlayMapInstanceEdited* instance : _instanceCollection->Instances()) {
        const IPlayStockEdited* stock = scene.FindStock(instance->Instance->StockId);
        // An instance whose stock is not in the current scene keeps its state.
        if (!stock) continue;
        const bool isArea = stock->Type() == PlayStockType::Area;
        // Whatever is not an area counts as a prop.
        const auto type = isArea ? HideInstanceType::Area : HideInstanceType::Prop;
        // Kinds outside the mask are left alone. With the mask Prop and _isHide true, props are
        // switched off and areas stay as they are; the next click switches the props on again.
        if (Overlaps(_hideInstanceTypes, type)) instance->Owner().SetActive(!_isHide);
    }
}

void UIPlayMapEditorShowInstancePresenter::Describe(ComponentRecord<UIPlayMapEditorShowInstancePresenter>& record) {
    using Self = UIPlayMapEditorShowInstancePresenter;
    record.Fields<&Self::_fsmController, &Self::_hideInstanceTypes>();
    record.Injects<&Self::_instanceCollection, &Self::_sceneEditedModel, &Self::_signalBus>();
    record.Operations<&Self::HandleOnClickButton>();
}

namespace {
const RegisterComponent<UIPlayMapEditorShowInstancePresenter> registeredUIPlayMapEditorShowInstancePresenter;
}

}
