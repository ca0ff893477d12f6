#pragma once

#include <array>

#include "Base/Types/ObjectSetFlag.h"
#include "Engine/Objects/Component.h"
#include "World/Taps/RaycastMask.h"

namespace Nimb::Game {

// While anybody holds it, taps do not reach the world.
class TapEventIgnoreFlag : public Object, public ObjectSetFlag {
public:
    bool IsOn() const { return static_cast<bool>(*this); }
};

// Which things of the world can be tapped: all that nobody blocks.
class TapEventMaskProvider {
public:
    RaycastMask Get() const { return _raycastMask; }
    // Each block needs one that takes it back.
    void SetBlock(RaycastTargetType type);
    void UnsetBlock(RaycastTargetType type);
    void SetBlock(RaycastMask mask);
    void UnsetBlock(RaycastMask mask);

private:
    RaycastMask _raycastMask = RaycastMask::All;
    std::array<int, 32> _blockCounts{};
};

// Both hold while the component is enabled.
class TapEventIgnoreBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<TapEventIgnoreBehaviour>& record);

private:
    TapEventIgnoreFlag* _ignoreFlag = nullptr;
};

class TapEventMaskBlockBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<TapEventMaskBlockBehaviour>& record);

private:
    RaycastMask _blockRaycastMask = RaycastMask::None;
    TapEventMaskProvider* _maskProvider = nullptr;
};

}
