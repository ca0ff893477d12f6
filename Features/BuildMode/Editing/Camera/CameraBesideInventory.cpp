#include "Features/BuildMode/Editing/Camera/CameraBesideInventory.h"

#include <algorithm>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "World/Camera/Passes/DistancePasses.h"

namespace Nimb::Game {

void CameraBesideInventory::OnStart() {
    _postprocess->InsertAdditionalPass(_actionPass);
    _shifts = _postprocess;
}

void CameraBesideInventory::OnDestroy() {
    if (_shifts) _shifts->RemoveAdditionalPass(_actionPass);
}

float CameraBesideInventory::FindOffset() const {
    if (!_inventory->Owner().IsActiveInHierarchy()) return 0;
    const float screen = GetComponent<RectTransform>()->Size().x;
    const float covered = _inventory->Size().x - _inventory->AnchoredPosition().x;
    return covered / screen / -2;
}

CameraState CameraBesideInventory::Shift(CameraState state, float deltaTime) {
    // Screens in a second.
    constexpr float speed = 0.9f;
    const float way = speed * deltaTime;
    _offset += std::clamp(FindOffset() - _offset, -way, way);
    ViewportOffsetPass::TryApply(state, {_offset, 0});
    return state;
}

void CameraBesideInventory::Describe(ComponentRecord<CameraBesideInventory>& record) {
    using Self = CameraBesideInventory;
    record.Fields<&Self::_inventory>();
    record.Injects<&Self::_postprocess>();
}

namespace {
const RegisterComponent<CameraBesideInventory> registeredCameraBesideInventory;
}

}
