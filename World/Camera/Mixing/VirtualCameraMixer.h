#pragma once

#include <array>
#include <optional>

#include "Engine/Core/Object.h"
#include "World/Camera/Mixing/VirtualCamera.h"

namespace Nimb::Game {

struct VirtualCameraMixItem {
    // None in a free slot.
    std::shared_ptr<IVirtualCamera> Camera;
    float Weight = 0;
};

// Blends up to 16 cameras. What those who left showed last stays in the picture until others have taken its share, so
// that nothing jumps. All weights, that share included, add up to 1.
class VirtualCameraMixer : public Object, public IVirtualCamera {
public:
    static constexpr int SlotCount = 16;

    int Count() const { return _count; }
    const VirtualCameraMixItem& operator[](int index) const { return _items[static_cast<std::size_t>(index)]; }
    // Throws a KeyNotFoundException.
    int GetIndexOf(const IVirtualCamera& camera) const;
    // In ascending order.
    std::vector<int> OccupiedIndices() const;
    float VanishWeight() const { return _vanish.Weight; }

    // Give the slot. Throw an InvalidOperationException when all are taken.
    int Add(std::shared_ptr<IVirtualCamera> camera);
    int AddWithWeight1(std::shared_ptr<IVirtualCamera> camera);
    // Keeps its last picture.
    void Vanish(int index);
    void Replace(int index, std::shared_ptr<IVirtualCamera> camera);

    void AdjustWeightTo1(int index);
    // Weights only rise, and those of all others fall in proportion.
    void IncreaseWeightTo(int index, float weight);
    // The sum of the weights is the caller's affair.
    void ForceRemove(int index);
    void ForceSetWeightTo(int index, float weight);

    CameraState Get() const override;
    CameraState Update(float deltaTime) override;

private:
    VirtualCameraMixItem& At(int index) { return _items[static_cast<std::size_t>(index)]; }

    std::array<VirtualCameraMixItem, SlotCount> _items;
    int _count = 0;
    WeightedCameraState _vanish;
    // Reused, so that no frame allocates.
    mutable std::vector<WeightedCameraState> _weightBuffer;
};

// A camera's place in a mixer, while it has one.
class VirtualCameraMixerLink {
public:
    VirtualCameraMixerLink(VirtualCameraMixer& mixer, std::shared_ptr<IVirtualCamera> camera)
        : Mixer(mixer), Camera(std::move(camera)) {}

    void Connect() { _cameraIndex = Mixer->Add(Camera); }
    void ConnectWithWeight1() { _cameraIndex = Mixer->AddWithWeight1(Camera); }
    // These throw an InvalidOperationException without a connection.
    void Disconnect();
    float Weight() const { return (*Mixer)[Index()].Weight; }
    void SetWeight(float weight) { Mixer->IncreaseWeightTo(Index(), weight); }

    bool IsConnected() const { return _cameraIndex.has_value(); }
    bool IsDisconnected() const { return !IsConnected(); }

    // With the scene, it may go before those who are linked to it.
    Handle<VirtualCameraMixer> Mixer;
    std::shared_ptr<IVirtualCamera> Camera;

private:
    int Index() const;

    std::optional<int> _cameraIndex;
};

}
