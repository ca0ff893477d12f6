/*
 * Hands touches from a target layer to the layers behind it when a new finger lands elsewhere. A
 * press first cuts the fingers on the layer down to one, with some exceptions; if a new finger is
 * off the layer, the layer is then disabled and its fingers are cancelled. It is enabled again
 * when no finger is down, when the focus is lost or when the component is disabled.
 */
#include "Framework/Looks/Pointers/RedispatchPointer.h"

#include <algorithm>

#include "Base/Scenes/SceneUtils.h"
#include "Engine/Frame/Application.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Looks/Pointers/UILayerPressSensor.h"
#include "Framework/System/Gates/RedispatchPointerWhenOffLayerIgnoreFlag.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Framework {

using Redispatch = RedispatchPointerWhenOffLayerPointerExists;

namespace {

// Takes the first match in the order of the root objects, and null if no root holds one.
template <class T>
T* FindInScene() {
    for (const SceneObject* root : SceneUtils::RootObjects()) {
        if (T* found = root->GetComponentInChildren<T>()) return found;
    }
    return nullptr;
}

const RegisterComponent<Redispatch> registeredRedispatch;
const RegisterComponent<PreventPointerRedispatch> registeredPreventPointerRedispatch;
const RegisterMainScenePart registeredPart("PointerRedispatch", nullptr, [](Scene& scene) {
    InstantiateComponent2<Redispatch>(scene.GetContainer(), SceneObject::Create("PointerRedispatch"));
});

}

void Redispatch::OnEnable() {
    if (!_targetLayer) _targetLayer = FindInterfaceLayer();
    TouchManager& touches = TouchManager::Instance();
    _subscriptions +=
        touches.PointersPressed.Subscribe([this](const TouchPointers& pressed) { HandleOnPressed(pressed); });
    _subscriptions +=
        touches.PointersReleased.Subscribe([this](const TouchPointers& released) { HandleOnReleased(released); });
    _subscriptions +=
        Application::OnFocusChanged().Subscribe([this](bool hasFocus) { HandleOnFocusChanged(hasFocus); });
}

void Redispatch::OnDisable() {
    _subscriptions.Dispose();
    // The layer may be disabled in the middle of a gesture, and without the subscriptions no
    // release would enable it again.
    if (_targetLayer) _targetLayer->SetEnabled(true);
}

void Redispatch::HandleOnPressed(const TouchPointers& pressed) {
    // While the layer is disabled, as after a handover, further presses change nothing.
    if (_ignoreFlag->Get() || !_targetLayer->IsEnabled()) return;
    CancelFurtherFingers();
    if (std::ranges::all_of(pressed, [this](const TouchPointer* pointer) { return IsOnLayer(*pointer); })) return;
    // The layer goes first, so that it is already out of the way when its fingers are returned.
    _targetLayer->SetEnabled(false);
    TouchManager& touches = TouchManager::Instance();
    for (const TouchPointer* pointer : touches.PressedPointers()) {
        if (IsOnLayer(*pointer)) touches.CancelPointer(pointer->Id, AfterCancel::Returned);
    }
}

void Redispatch::CancelFurtherFingers() const {
    TouchManager& touches = TouchManager::Instance();
    bool isFirst = true;
    for (const TouchPointer* pointer : touches.PressedPointers()) {
        // The order of the two tests matters: only a finger on the layer uses up the exemption of
        // the first. Of fingers on the layer, off it and on it again, only the third gets to the
        // check below.
        if (!IsOnLayer(*pointer) || std::exchange(isFirst, false)) continue;
        const SceneObject* target = pointer->PressTarget.Get();
        if (!target || !target->GetComponent<IAllowMultiTouch>()) touches.CancelPointer(pointer->Id);
    }
}

void Redispatch::HandleOnReleased(const TouchPointers&) {
    if (TouchManager::Instance().PressedPointers().empty()) _targetLayer->SetEnabled(true);
}

void Redispatch::HandleOnFocusChanged(bool hasFocus) {
    if (hasFocus) return;
    _targetLayer->SetEnabled(true);
    // No release will ever be heard of the fingers that are down now.
    TouchInput* input = FindInScene<TouchInput>();
    if (!input || !input->IsEnabled()) return;
    input->SetEnabled(false);
    input->SetEnabled(true);
}

void Redispatch::Describe(ComponentRecord<Redispatch>& record) {
    using Self = Redispatch;
    record.Fields<&Self::_targetLayer>();
    record.Injects<&Self::_ignoreFlag>();
}

void PreventPointerRedispatch::OnEnable() {
    // The one found is kept, so that OnDisable switches the same one back on. If there is none,
    // both do nothing.
    _redispatch = FindInScene<Redispatch>();
    if (_redispatch) _redispatch->SetEnabled(false);
}
void PreventPointerRedispatch::OnDisable() {
    if (_redispatch) _redispatch->SetEnabled(true);
}

}
