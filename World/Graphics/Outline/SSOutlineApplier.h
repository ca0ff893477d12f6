/*
 * Declares the outline step, which registers with the PostProcessApplier of its own object while
 * it is enabled.
 */
#pragma once

#include "Engine/Rendering/DrawCommandList.h"
#include "World/Graphics/PostProcess/PostProcessApplier.h"

namespace Nimb::Game {

// Draws the outlines of all feeds into the picture of its camera.
class SSOutlineApplier : public Component, public IPostProcess, public IPostProcessCommand {
public:
    RenderTexture* ApplyCommand(RenderTexture* source) override;
    // Takes all it needs as parameters, so the same commands can be recorded into another list.
    static void SetupCommandBuffer(DrawCommandList& commands, RenderTexture& source, RenderTexture& destination,
                                   const Material& material);

    void OnAwake() override;
    // Steps run in the order of registering; the type only decides whether the mask lets it run.
    void OnEnable() override { _applier->AddPostprocess(*this, PostProcessType::SSOutline); }
    void OnDisable() override;

private:
    Owned<Material> _material;
    DrawCommandList _commands{"Outlines"};
    Handle<PostProcessApplier> _applier;
};

}
