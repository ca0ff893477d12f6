#pragma once

#include "Engine/Rendering/Camera.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// Has all shaders bend the world onto a globe, with this object on top of it.
class SphericalCameraTarget : public Component {
public:
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<SphericalCameraTarget>& record);

private:
    float _referenceWidth = 10;
    // From 0.0001 to 1. The smaller it is, the flatter is the world.
    float _curve = 0.01f;
};

// Keeps the pictures of its camera flat.
class IgnoreSphericalCamera : public Component, public ICameraCallbacks {
public:
    void OnPreCull() override;
    void OnPostRender() override;

private:
    bool _needToReset = false;
};

}
