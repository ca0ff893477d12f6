/*
 * Turns presses on the touch screen into calls of the back key. While it is enabled it hears of
 * each batch of new presses, and unless the ignore flag is set or there is no invoker, it checks
 * where the fingers landed and invokes at most once for the batch.
 */
#include "Framework/Looks/Pointers/InvokeBackKeyOnTouchScreenBehaviour.h"

#include "Engine/Interface/Selectable.h"
#include "Engine/Objects/Layers.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"

namespace Nimb::Framework {

using InvokeBackKey = InvokeBackKeyOnTouchScreenBehaviour;

void InvokeBackKey::OnEnable() {
    _pressed = TouchManager::Instance().PointersPressed.Subscribe(
        [this](const TouchPointers& pressed) { HandleOnPressed(pressed); });
}

void InvokeBackKey::HandleOnPressed(const TouchPointers& pressed) const {
    if (!_backKeyIgnoreFlag->Get() && _backKeyInvoker && ActsAsBackKey(pressed)) _backKeyInvoker->Invoke();
}

bool InvokeBackKey::ActsAsBackKey(const TouchPointers& pressed) const {
    if (!_container) return true;
    // The first finger that is off the interface or on a control decides for the whole batch.
    // Fingers between the controls leave it to the next one.
    for (const TouchPointer* pointer : pressed) {
        const SceneObject* target = pointer->PressTarget.Get();
        // The world has layers that find no object of their own.
        if (!target || target->Layer != InterfaceLayer) return true;
        if (IsOnControl(target->GetTransform())) return false;
    }
    return true;
}

bool InvokeBackKey::IsOnControl(const Transform& target) const {
    // A target outside the container ends the walk at once, so a button elsewhere on the interface
    // still acts as the back key.
    for (const Transform* at = &target; at && at->IsChildOf(*_container); at = at->Parent()) {
        if (at->Owner().GetComponent<Selectable>()) return true;
    }
    return false;
}

void InvokeBackKey::Describe(ComponentRecord<InvokeBackKey>& record) {
    using Self = InvokeBackKey;
    record.Fields<&Self::_container>();
    record.Injects<&Self::_backKeyIgnoreFlag, &Self::_backKeyInvoker>();
}

namespace {
const RegisterComponent<InvokeBackKey> registeredInvokeBackKey;
}

}
