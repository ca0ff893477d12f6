/*
 * Declares the component that ties two instanced render systems to the cameras' pre-cull event.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "World/Core/InstancedRenderSystem.h"

namespace Nimb::Game {

// Lets the render systems draw for each camera that is about to look.
class RenderSystemUpdater : public Component {
public:
    static RenderSystemUpdater& AddComponent(SceneObject& object, MeshPropertyRenderSystem& properties,
                                             MeshBufferRenderSystem& buffers);
    void Init(MeshPropertyRenderSystem& properties, MeshBufferRenderSystem& buffers);

    void OnEnable() override;
    void OnDisable() override;

private:
    void DrawFor(const Camera& camera) const;

    Handle<InstancedRenderSystem> _properties, _buffers;
    // Its callback captures this component by pointer, so OnDisable has to dispose of it before
    // the component goes away.
    Subscription _preCull;
};

}
