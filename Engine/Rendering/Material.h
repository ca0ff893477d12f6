#pragma once

#include <optional>

#include "Engine/Rendering/Shader.h"

namespace Nimb::Engine {

// A shader with values for it. Values are kept by name, so they outlive a change of the shader. Of things that lie flat
// on each other at the same height, those with the higher "_GroundLayer" are seen, whatever shader they have.
class Material final : public Asset, public ShaderValues {
public:
    Handle<Engine::Shader> Shader;
    KeywordSet Keywords;
    // Lets one draw show many instances.
    bool EnableInstancing = false;

    explicit Material(Engine::Shader* shader, std::string name = {});
    // Logs an unknown name, and then looks like an error.
    explicit Material(std::string_view shaderName);
    // Same name, shader, keywords, values and render queue.
    Material(const Material& source);

    // The shader's own queue unless another was set.
    int RenderQueue() const;
    void SetRenderQueue(std::optional<int> queue) { _renderQueue = queue; }

private:
    std::optional<int> _renderQueue;
};

}
