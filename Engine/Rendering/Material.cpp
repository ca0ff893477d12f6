/*
 * Builds materials from a shader, a shader's name or another material, and finds their render
 * queue. Each way of construction calls Change once.
 */
#include "Engine/Rendering/Material.h"

#include <fmt/format.h>

#include "Engine/Core/Log.h"

namespace Nimb::Engine {

Material::Material(Engine::Shader* shader, std::string name) : Asset(std::move(name)), Shader(shader) { Change(); }

Material::Material(std::string_view shaderName) : Material(Engine::Shader::Find(shaderName), std::string(shaderName)) {
    // The material stays usable with a null shader, for which RenderQueue falls back to the error
    // shader.
    if (!Shader) Log::Error(fmt::format("There is no shader \"{}\".", shaderName));
}

Material::Material(const Material& source)
    : Asset(source.Name),
      ShaderValues(source),
      Shader(source.Shader),
      Keywords(source.Keywords),
      EnableInstancing(source.EnableInstancing),
      _renderQueue(source._renderQueue) {
    Change();
}

int Material::RenderQueue() const {
    // Tests whether a queue was set, so a set queue of 0 counts too.
    if (_renderQueue) return *_renderQueue;
    return Shader ? Shader->RenderQueue() : Engine::Shader::Error().RenderQueue();
}

}
