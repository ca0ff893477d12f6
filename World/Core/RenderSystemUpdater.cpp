/*
 * Makes both instanced render systems update once for each camera that raises the pre-cull event
 * while the component is enabled.
 */
#include "World/Core/RenderSystemUpdater.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Game {

RenderSystemUpdater& RenderSystemUpdater::AddComponent(SceneObject& object, MeshPropertyRenderSystem& properties,
                                                       MeshBufferRenderSystem& buffers) {
    auto& added = object.AddComponent<RenderSystemUpdater>();
    added.Init(properties, buffers);
    return added;
}

void RenderSystemUpdater::Init(MeshPropertyRenderSystem& properties, MeshBufferRenderSystem& buffers) {
    _properties = properties;
    _buffers = buffers;
}

void RenderSystemUpdater::OnEnable() {
    // Subscribing does not touch the two handles, so Init may also follow after this.
    _preCull = Camera::OnAnyPreCull().Subscribe([this](const Camera& camera) { DrawFor(camera); });
}

void RenderSystemUpdater::OnDisable() { _preCull.Dispose(); }

void RenderSystemUpdater::DrawFor(const Camera& camera) const {
    for (const Handle<InstancedRenderSystem>& system : {_properties, _buffers}) {
        if (!system) continue;
        system->ActiveCamera = &camera;
        system->Update();
        // The systems hold a bare pointer, so it is cleared before the camera can go away.
        system->ActiveCamera = nullptr;
    }
}

}
