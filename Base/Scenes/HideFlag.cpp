/*
 * Merges the wishes of several owners into one active state of a target, written only when a flag
 * reports a change or ResetVisibility is called.
 */
#include "Base/Scenes/HideFlag.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Base {

HideFlag::HideFlag(SceneObject& target) : _target(target) {}

bool HideFlag::Set(const FlagOwner& key) {
    if (!_flag.Set(key)) return false;
    ResetVisibility();
    return true;
}

bool HideFlag::Unset(const FlagOwner& key) {
    if (!_flag.Unset(key)) return false;
    ResetVisibility();
    return true;
}

void HideFlag::ResetVisibility() {
    if (_target) _target->SetActive(!_flag);
}

UICameraHideFlag::UICameraHideFlag(Camera& camera) : HideFlag(camera.Owner()) {}
WorldCameraHideFlag::WorldCameraHideFlag(Camera& camera) : HideFlag(camera.Owner()) {}

// The target keeps the state it has until the first change, even though nobody has asked to show
// it yet.
VisibleFlag::VisibleFlag(SceneObject& target) : _target(target) {}

void VisibleFlag::ResetVisibility() {
    if (_target) _target->SetActive(_showFlag && !_hideFlag);
}

}
