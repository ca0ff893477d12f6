#pragma once

#include "Base/Interface/Fwd.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"

namespace Nimb::Base {

// Shows a still picture of the world behind the interface while anybody holds it.
struct IFullScreenWorldScreenShot {
    virtual ~IFullScreenWorldScreenShot() = default;
    virtual void Set() = 0;
    virtual void Unset() = 0;
    virtual void SetBlockRaycast(bool value) = 0;
};

// Moves the world's camera once in every frame.
struct ICameraSystem {
    virtual ~ICameraSystem() = default;
    virtual Subscription SubscribeAfterUpdate(std::function<void()> callback) = 0;
};

// Holds the picture while it is enabled.
class ShowFullScreenWorldScreenShotBehaviour : public Component {
public:
    void Set();
    void Unset();

    void OnAwake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<ShowFullScreenWorldScreenShotBehaviour>& record);

private:
    void RenewOnce();

    // Holds it for as long as it exists instead, so that the picture never changes.
    bool _neverUpdateCapture = false;
    // Takes the picture anew when the camera has moved for the first time.
    bool _useAfterUpdate = false;
    bool _blockRaycast = true;
    Optional<IFullScreenWorldScreenShot> _fullScreenWorldScreenShotManager;
    Optional<ICameraSystem> _cameraSystem;
    Subscription _afterUpdate;
};

// Covers the whole canvas, wherever its object stands in the tree.
class FullScreenResizeBehaviour : public Component {
public:
    void OnAwake() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<FullScreenResizeBehaviour>& record);

private:
    Handle<RectTransform> _canvasTransform;
    Handle<RectTransform> _rectTransform;
};

}
