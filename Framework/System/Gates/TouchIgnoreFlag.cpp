/*
 * Keeps two sets of holders, those who want touches swallowed and those who suspend that, and
 * switches a full-screen touch layer by them. The layer is made when first needed and reused after
 * that. A helper ties one hold to the life of a task.
 */
#include "Framework/System/Gates/TouchIgnoreFlag.h"

#include "Engine/Input/TouchLayer.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Framework/System/Gates/AutoAddTouchLayerBehaviour.h"

namespace Nimb::Framework {

void TouchIgnoreFlag::Set(const FlagOwner& key) {
    if (_flag.Set(key) && !_disableFlag) ShowLayer();
}

void TouchIgnoreFlag::Unset(const FlagOwner& key) {
    if (_flag.Unset(key)) HideLayer();
}

void TouchIgnoreFlag::SetDisabled(const FlagOwner& key) {
    if (_disableFlag.Set(key)) HideLayer();
}

void TouchIgnoreFlag::UnsetDisabled(const FlagOwner& key) {
    // Whoever holds _flag stays recorded while it is disabled, so the layer comes back here if a
    // holder is left.
    if (_disableFlag.Unset(key) && _flag) ShowLayer();
}

void TouchIgnoreFlag::Dispose() { Destroy(_touchIgnoreLayer.Get()); }

void TouchIgnoreFlag::ShowLayer() {
    if (!_touchIgnoreLayer) _touchIgnoreLayer = CreateTouchIgnoreLayer();
    _touchIgnoreLayer->SetActive(true);
}

void TouchIgnoreFlag::HideLayer() {
    if (_touchIgnoreLayer) _touchIgnoreLayer->SetActive(false);
}

SceneObject& TouchIgnoreFlag::CreateTouchIgnoreLayer() {
    return SceneObject::Create(
        "TouchIgnoreLayer", nullptr,
        {&ComponentClass::Of<Canvas>(), &ComponentClass::Of<GraphicRaycaster>(), &ComponentClass::Of<TouchArea>(),
         &ComponentClass::Of<FullScreenTouchLayer>(), &ComponentClass::Of<AutoAddTouchLayerBehaviour>()});
}

Task<> TouchIgnoreFlagUtils::WithTouchIgnore(Task<> task, TouchIgnoreFlag& flag, FlagOwner key) {
    // Lives in the coroutine's frame, so its destructor releases the key whether the task returns
    // or throws. The handle skips the release if the flag is destroyed during the wait.
    struct Hold {
        Hold(TouchIgnoreFlag& held, FlagOwner owner) : flag(held), key(std::move(owner)) { held.Set(key); }
        ~Hold() {
            if (flag) flag->Unset(key);
        }
        Handle<TouchIgnoreFlag> flag;
        FlagOwner key;
    } const hold(flag, std::move(key));
    co_await task;
}

}
