/*
 * Keeps one hide flag for each pin root and one more for the pin camera. Callers set and unset the
 * root flags under their own key, and after each such change the camera flag is brought into line.
 * A root shows again when its last key is gone. InstallBindings collects the roots by name and
 * makes those it cannot find.
 */
#include "Game/Main/PinRootHideManager.h"

#include "Engine/Injection/Container.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Game {

PinRootHideManager::PinRootHideManager(Camera& pinCamera, const Roots& roots) : _pinCameraHideFlag(pinCamera.Owner()) {
    for (const auto& [type, root] : roots) {
        // A root that is gone gets no flag, so it neither counts as visible nor keeps the camera
        // on.
        if (root) _hideFlags.emplace(type, root->Owner());
    }
}

void PinRootHideManager::SetAllHide(const FlagOwner& key) {
    for (auto& [type, flag] : _hideFlags) flag.Set(key);
    // While this is set, the camera stays on even if each root is hidden.
    _canvasPinRootUsedFlag.Set(key);
    UpdatePinCameraHide();
}

void PinRootHideManager::UnsetAllHide(const FlagOwner& key) {
    for (auto& [type, flag] : _hideFlags) flag.Unset(key);
    _canvasPinRootUsedFlag.Unset(key);
    UpdatePinCameraHide();
}

void PinRootHideManager::SetHideExcept(const FlagOwner& key, PinRootType except) {
    for (auto& [type, flag] : _hideFlags) {
        // The exception is tested by overlap, so one value can spare several groups.
        if (!Overlaps(except, type)) flag.Set(key);
    }
    if (!Overlaps(except, PinRootType::CanvasPin)) _canvasPinRootUsedFlag.Set(key);
    UpdatePinCameraHide();
}

// Needs the same key and exception as the call it undoes. With another exception, some groups
// would keep the key and stay hidden.
void PinRootHideManager::UnsetHideExcept(const FlagOwner& key, PinRootType except) {
    for (auto& [type, flag] : _hideFlags) {
        if (!Overlaps(except, type)) flag.Unset(key);
    }
    if (!Overlaps(except, PinRootType::CanvasPin)) _canvasPinRootUsedFlag.Unset(key);
    UpdatePinCameraHide();
}

// Names the owners of the first hidden root in the map's order, not of all hidden roots. If none
// is hidden, the canvas flag speaks for itself.
std::string PinRootHideManager::HiddenBy() const {
    const auto hidden = std::ranges::find_if(_hideFlags, [](const auto& root) { return bool(root.second); });
    return hidden == _hideFlags.end() ? _canvasPinRootUsedFlag.ToString() : hidden->second.Owners();
}

void PinRootHideManager::InstallBindings(Container& container) {
    Roots roots;
    for (const auto& [type, name] : {std::pair(PinRootType::MyVillage, "MyVillagePinRoot"),
                                     {PinRootType::CommonVillage, "CommonVillagePinRoot"},
                                     {PinRootType::VillageExplore, "VillageExplorePinRoot"},
                                     {PinRootType::PipoControlModeBubble, "PipoControlModeBubbleRoot"},
                                     {PinRootType::VillageScaffold, "VillageScaffoldPinRoot"},
                                     {PinRootType::SimpleInteraction, "SimpleInteractionPinRoot"}}) {
        auto* root = container.TryResolve<Transform>(name);
        if (!root) {
            // Bound under its name as well, so later lookups find this root.
            root = &SceneObject::Create(name).GetTransform();
            container.BindSingle(*root).WithId(name);
        }
        roots.emplace(type, *root);
    }
    container.BindInterfacesAndSelfSingle(
        std::make_shared<PinRootHideManager>(container.Resolve<Camera>("PinCamera"), roots));
}

bool PinRootHideManager::IsCameraUsed() const {
    return _canvasPinRootUsedFlag ||
           !std::ranges::all_of(_hideFlags, [](const auto& root) { return static_cast<bool>(root.second); });
}

void PinRootHideManager::UpdatePinCameraHide() {
    // Used and hidden, or unused and shown, are the two states that need a change, and in both the
    // values are equal.
    if (IsCameraUsed() != static_cast<bool>(_pinCameraHideFlag)) return;
    if (_pinCameraHideFlag) {
        _pinCameraHideFlag.Unset(*this);
    } else {
        _pinCameraHideFlag.Set(*this);
    }
}

}
