/*
 * Builds the camera rig and binds its parts in the scene's container. The camera comes from the
 * container or is made new, and the rig gets the arm, the system and the frame buffers, while the
 * gestures get a child object. The container then hands out these same objects, so that the
 * factories and the rig share one set of buffers.
 */
#include "World/Camera/Installers/CameraArmInstaller.h"

#include "Engine/Input/TouchLayer.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/System/Performance/FrameRateThrottler.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Arm/CameraDistanceRangeOverride.h"
#include "World/Camera/Handlers/CameraHandlerFactory.h"
#include "World/Camera/Input/FrameBufferManager.h"
#include "World/Camera/Input/GestureHandler.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Camera/Mixing/MainCamera.h"
#include "World/Camera/StateMachine/OrbitCameraFSMFactory.h"
#include "World/Camera/Tweens/CameraArmTweens.h"

namespace Nimb::Game {

namespace {

// Draws at full speed while the camera glides.
struct GlidingCamera : Object, ICameraArm {
    using Interfaces = Types<ICameraArm>;
    explicit GlidingCamera(const CameraArm& arm) : Arm(arm) {}
    Vector2 RootVelocity() const override { return Arm.RootVelocity().ToUnit2(); }
    // Only a reference, so this must not outlive the rig's arm.
    const CameraArm& Arm;
};

CameraSystem& MakeRig(Camera& camera) {
    SceneObject& rig = SceneObject::Create("CameraRig");
    CameraSystem& system = rig.AddComponent<CameraSystem>();
    system.CameraArm = CameraArm::Create(rig, camera);
    // The system calls EndFrame through this handle in each late update, so it must be set before
    // the first one.
    system.FrameBufferManager = rig.AddComponent<FrameBufferManager>();
    camera.Owner().AddComponent<MainCameraRegisterBehaviour>();
    camera.Owner().AddComponent<WorldTouchLayer>();
    return system;
}

}

CameraSystem& CameraArmInstaller::InstallBindings(Container& container) {
    Camera* const camera = container.TryResolve<Camera>("WorldCamera");
    CameraSystem& system = MakeRig(camera ? *camera : SceneObject::Create<Camera>("WorldCamera"));
    FrameBufferManager& buffers = *system.FrameBufferManager;
    // A child of its own, since Create switches its owner off for a while, which on the rig would
    // stop the whole rig.
    GestureHandler& gestures = GestureHandler::Create(SceneObject::Create("Gestures", &system.GetTransform()));
    if (!container.HasBinding<CameraArmConfig>()) container.BindSingle<CameraArmConfig>();
    if (!container.HasBinding<MainCameraProvider>()) container.BindSingle<MainCameraProvider>();

    container.BindSingle(*system.CameraArm);
    container.BindInterfacesSingle<GlidingCamera>();
    // The passes keep references to these buffers. With a copy in place of std::ref they would
    // watch one that no finger writes to.
    container.BindSingle<CameraPassFactory>().WithArguments(std::ref(system.Camera()), std::ref(buffers.Gesture),
                                                            std::ref(buffers.MouseRightClickFrameBuffer));
    container.BindSingle<TriggerCollection>().WithArguments(std::ref(gestures));
    container.BindSingle(system.Ownership);
    container.BindSingle(system.Graph);
    // Its flows end with the scene, before the rig that it is a part of.
    system.Graph.SetLifetime(container.GetLifetime());
    container.BindSingle(system);
    container.BindSingle<ICameraSystem>(system);
    container.BindSingle<CameraFSMFactory>();
    container.BindSingle<OrbitCameraFSMFactory>();
    container.BindSingle<CameraHandlerFactory>();
    container.BindSingle<CameraArmTweenerProvider>();
    container.BindSingle<CameraDistanceRangeOverride>();
    container.BindSingle(buffers.Frustum);
    container.BindSingle(buffers.Gesture);
    container.BindSingle(gestures);
    return system;
}

}
