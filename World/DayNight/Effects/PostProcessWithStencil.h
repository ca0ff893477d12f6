#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Camera.h"
#include "World/DayNight/Fwd.h"

namespace Nimb::Game {

// Draws the picture of its camera once more through a material, which may look at what the stencil holds.
class PostProcessWithStencilBehaviour : public Component {
public:
    void SetupCommandBuffer(Material& material);
    void OnAwake() override;
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<PostProcessWithStencilBehaviour>& record);

private:
    // Until it is given another one.
    Handle<Material> _defaultMaterial;
    DrawCommandList _commandBuffer{"PostProcessWithStencil"};
};

// Does so on the camera of its scene while it is enabled.
class PostProcessWithStencilApplier : public Component {
public:
    void Construct(Camera& camera);
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<PostProcessWithStencilApplier>& record);

private:
    Handle<Material> _material;
    Handle<PostProcessWithStencilBehaviour> _postProcess;
};

}
