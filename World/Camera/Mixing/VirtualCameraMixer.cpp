/*
 * Mixes the states of cameras in fixed slots by weight. A camera enters with weight 0 and gains
 * its share through IncreaseWeightTo or AdjustWeightTo1, while the others and the frozen remainder
 * in _vanish give theirs up. Vanish moves a leaving camera's last state and weight into that
 * remainder, so the sum is kept. Update moves the cameras on and then blends through Get; a link
 * remembers one camera's slot for its owner.
 */
#include "World/Camera/Mixing/VirtualCameraMixer.h"

#include <fmt/format.h>

#include <algorithm>

#include "Engine/Core/Log.h"

namespace Nimb::Game {

namespace {

void LogRefusal(const std::string& text) { Log::Error("[VirtualCameraMixer] " + text); }

}

int VirtualCameraMixer::GetIndexOf(const IVirtualCamera& camera) const {
    // Compares addresses, so only the very same object is found.
    const auto found = std::ranges::find(_items, &camera, [](const auto& item) { return item.Camera.get(); });
    if (found == _items.end()) throw KeyNotFoundException("주어진 카메라가 없습니다.");
    return static_cast<int>(found - _items.begin());
}

std::vector<int> VirtualCameraMixer::OccupiedIndices() const {
    std::vector<int> indices;
    for (int i = 0; i < SlotCount; ++i) {
        if ((*this)[i].Camera) indices.push_back(i);
    }
    return indices;
}

// Takes the lowest free slot; the others never move, so an index stays valid until its camera
// leaves. The first camera also lends its state to _vanish with weight 1, which keeps the sum at 1
// while its own weight is 0.
int VirtualCameraMixer::Add(std::shared_ptr<IVirtualCamera> camera) {
    const auto free = std::ranges::find(_items, nullptr, &VirtualCameraMixItem::Camera);
    if (free == _items.end()) throw InvalidOperationException("비어있는 슬롯이 없습니다.");
    // An empty mixer shows the new one at once.
    if (_count == 0 && _vanish.Weight == 0) _vanish = {camera->Get(), 1};
    *free = {std::move(camera), 0};
    ++_count;
    return static_cast<int>(free - _items.begin());
}

int VirtualCameraMixer::AddWithWeight1(std::shared_ptr<IVirtualCamera> camera) {
    const int index = Add(std::move(camera));
    AdjustWeightTo1(index);
    return index;
}

void VirtualCameraMixer::Vanish(int index) {
    const auto camera = std::exchange(At(index).Camera, nullptr);
    --_count;
    const float weight = At(index).Weight;
    // A camera without weight was not in the picture and leaves nothing behind.
    if (weight == 0) return;
    const float sum = weight + _vanish.Weight;
    // The parts are scaled to add up to 1 for the blend. A camera at 0.3 leaving beside a
    // remainder of 0.1 gives 0.75 and 0.25, and the new remainder weighs 0.4.
    const std::array<WeightedCameraState, 2> parts{
        {{camera->Get(), weight / sum}, {_vanish.State, _vanish.Weight / sum}}};
    _vanish = {_vanish.Weight == 0 ? parts[0].State : CameraStateUtils::Blend(parts), sum};
}

void VirtualCameraMixer::Replace(int index, std::shared_ptr<IVirtualCamera> camera) {
    At(index).Camera = std::move(camera);
}

void VirtualCameraMixer::AdjustWeightTo1(int index) {
    for (VirtualCameraMixItem& item : _items) item.Weight = 0;
    At(index).Weight = 1;
    _vanish.Weight = 0;
}

void VirtualCameraMixer::IncreaseWeightTo(int index, float weight) {
    if (weight >= 1) return AdjustWeightTo1(index);
    if (weight <= 0) return LogRefusal("가중치를 0으로 내리려했습니다.");
    const float old = At(index).Weight;
    if (old == weight) return;
    if (weight < old) return LogRefusal(fmt::format("가중치를 내리려했습니다: {0} -> {1}", old, weight));

    // Going from 0.2 to 0.6 gives a share of 0.4 / 0.8 = 0.5, so another camera at 0.5 falls to
    // 0.25. The checks above rule out an old weight of 1, which would divide by zero.
    const float share = (1 - weight) / (1 - old);
    float rest = 1 - weight;
    for (VirtualCameraMixItem& item : _items) {
        if (!item.Camera || &item == &At(index)) continue;
        item.Weight *= share;
        rest -= item.Weight;
    }
    At(index).Weight = weight;
    // The remainder takes what is left, 0.15 in that example; rounding may push it just below
    // zero.
    _vanish.Weight = std::max(rest, 0.0f);
}

void VirtualCameraMixer::ForceRemove(int index) {
    At(index).Camera = nullptr;
    --_count;
}
void VirtualCameraMixer::ForceSetWeightTo(int index, float weight) { At(index).Weight = weight; }

CameraState VirtualCameraMixer::Get() const {
    // Without cameras there is nothing to blend, and the last frozen picture stays.
    if (_count == 0) return _vanish.State;
    for (const auto& [camera, weight] : _items) {
        if (camera && weight != 0) _weightBuffer.push_back({camera->Get(), weight});
    }
    if (_vanish.Weight != 0) _weightBuffer.push_back(_vanish);
    const CameraState blend = CameraStateUtils::Blend(_weightBuffer);
    _weightBuffer.clear();
    return blend;
}

CameraState VirtualCameraMixer::Update(float deltaTime) {
    for (const auto& [camera, weight] : _items) {
        // Cameras without weight stand still. The returned state is dropped, because Get reads it
        // again below.
        if (camera && weight != 0) camera->Update(deltaTime);
    }
    return Get();
}

int VirtualCameraMixerLink::Index() const {
    if (!_cameraIndex) throw InvalidOperationException("The camera is not in the mixer.");
    return *_cameraIndex;
}

void VirtualCameraMixerLink::Disconnect() {
    const int index = Index();
    // Forgotten first, so the link counts as disconnected even when the mixer is already gone.
    _cameraIndex.reset();
    if (Mixer) Mixer->Vanish(index);
}

}
