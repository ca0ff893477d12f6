#pragma once

#include <vector>

#include "Engine/Objects/Component.h"
#include "World/Camera/Fwd.h"

namespace Nimb::Game {

// The camera through which the player sees the world: the last one that came, or the oldest of those that are left.
class MainCameraProvider : public Object {
public:
    // Null when there is none.
    Camera* Get() const { return _camera.Get(); }
    void Push(Camera& camera);
    // Null stands for one that is gone.
    void Remove(const Camera* camera);

private:
    std::vector<Handle<Camera>> _cachedCameras;
    Handle<Camera> _camera;
};

// Makes a camera the main one while it is enabled.
class MainCameraRegisterBehaviour : public Component {
public:
    void OnEnable() override;
    void OnStart() override { OnEnable(); }
    void OnDisable() override;
    static void Describe(ComponentRecord<MainCameraRegisterBehaviour>& record);

private:
    Handle<Camera> _camera;
    MainCameraProvider* _provider = nullptr;
    Handle<Camera> _registered;
};

// Sees as far as another camera.
class ClipPlanesSynchronizer : public Component {
public:
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<ClipPlanesSynchronizer>& record);

private:
    Handle<Camera> _myCamera;
    Handle<Camera> _sourceCamera;
};

// Sees as wide as another camera.
class FieldOfViewSynchronizer : public Component {
public:
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<FieldOfViewSynchronizer>& record);

private:
    Handle<Camera> _myCamera;
    Handle<Camera> _sourceCamera;
};

}
