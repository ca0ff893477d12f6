/*
 * Keeps the list of groups and the mask of keys that are on, and turns both into visibility once
 * per Update. Activate only marks a group; the next Update measures it against the camera,
 * advances the fades and then scales the groups that are on. Deactivate and Update drop groups
 * whose root is gone before they use the handlers.
 */
#include "Framework/Pins/PinGroupRegistry.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"
#include "Framework/Pins/PinActivationUpdateManager.h"

namespace Nimb::Framework {

void PinGroupRegistry::Register(SceneObject& root, PinGroupKey key) {
    // Built first, as it throws without a canvas group, and by then nothing has been registered.
    PinGroupHandler handler(root, _config, key);
    _bubbles.AddGroupHandler(root, key);
    const bool isOn = PinGroupKeyUtils::Overlaps(key, _activatedPinGroupKeys);
    _groups.push_back({std::move(handler), isOn ? Stage::SwitchedOn : Stage::Off});
}

void PinGroupRegistry::Unregister(SceneObject& root) {
    _bubbles.RemoveGroupHandler(root);
    const auto isOfRoot = [&](const Entry& group) { return group.Handler.Target() == &root; };
    const auto found = std::ranges::find_if(_groups, isOfRoot);
    if (found == _groups.end()) return;
    // Moved out and erased before it is hidden, since switching the root off may change the list.
    PinGroupHandler handler = std::move(found->Handler);
    _groups.erase(found);
    handler.DeactivateImmediate();
}

void PinGroupRegistry::Activate(PinGroupKey key) {
    _activatedPinGroupKeys |= key;
    for (Entry& group : _groups) {
        if (group.Handler.Key() == key && group.Stage == Stage::Off) group.Stage = Stage::SwitchedOn;
    }
}

void PinGroupRegistry::Deactivate(PinGroupKey key) {
    _activatedPinGroupKeys &= ~key;
    ForgetLost();
    for (Entry& group : _groups) {
        if (group.Handler.Key() != key) continue;
        group.Stage = Stage::Off;
        // This only clears the wanted flag. Update still calls UpdateAlpha for groups that are
        // Off, which finishes the fade.
        group.Handler.SetActiveWithFade(false);
    }
}

void PinGroupRegistry::ForgetLost() {
    std::erase_if(_groups, [](const Entry& group) { return !group.Handler.Target(); });
}

void PinGroupRegistry::Update(float cameraDistance, ZoomLevel zoomLevel, float deltaTime) {
    ForgetLost();
    // By index, since what a group shows or hides may register others.
    for (std::size_t i = 0; i < _groups.size(); ++i) {
        const bool isNew = _groups[i].Stage == Stage::SwitchedOn;
        // Set before the handler is called, so that a Deactivate during that call would not be
        // overwritten.
        if (isNew) _groups[i].Stage = Stage::On;
        const bool isMeasured = isNew || (_groups[i].Stage == Stage::On && zoomLevel == ZoomLevel::Changed);
        if (isMeasured) _groups[i].Handler.UpdateActiveStateByCameraDistance(cameraDistance);
    }
    for (std::size_t i = 0; i < _groups.size(); ++i) _groups[i].Handler.UpdateAlpha(deltaTime);
    for (const Entry& group : _groups) {
        if (group.Stage == Stage::On) group.Handler.UpdateScale(cameraDistance, _config.ScaleFactor);
    }
}

}
