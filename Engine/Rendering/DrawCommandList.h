#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

#include "Engine/Core/InternedText.h"
#include "Engine/Core/Object.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Rendering/GraphicsDevice.h"
#include "Engine/Rendering/RenderTexture.h"

namespace Nimb::Engine {

// A texture, a temporary one by the name that a command list gave it, or what the camera draws into.
class CommandTarget {
public:
    CommandTarget(RenderTexture* texture) : _texture(texture), _kind(Kind::Texture) {}
    CommandTarget(RenderTexture& texture) : CommandTarget(&texture) {}
    CommandTarget(InternedText name) : _name(name), _kind(Kind::Name) {}
    CommandTarget(const char* name) : CommandTarget(InternedText(name)) {}
    static CommandTarget Camera() { return CommandTarget(); }

    // Null is the screen. Raises an error when the texture is gone or the name has none.
    RenderTexture* Resolve() const;

private:
    enum class Kind { Camera, Texture, Name };
    CommandTarget() = default;

    Handle<RenderTexture> _texture;
    InternedText _name;
    Kind _kind = Kind::Camera;
};

// Drawing that is written down once and run by cameras or at once, as often as wanted. Meshes and materials must last
// as long as the list holds them.
class DrawCommandList final : public Object {
public:
    std::string Name;

    explicit DrawCommandList(std::string name = {}) : Name(std::move(name)) {}

    void Clear() { _commands.clear(); }
    bool IsEmpty() const { return _commands.empty(); }
    void Execute() const;

    // A width or height of zero is that of the camera's target. Other lists find the texture by the same name until it
    // is released.
    void GetTemporary(InternedText name, RenderTextureDescription description,
                      FilterMode filter = FilterMode::Bilinear);
    void ReleaseTemporary(InternedText name);

    void SetTarget(CommandTarget target);
    void ClearTarget(ClearParts parts, Color color = Color::Clear);
    void Blit(CommandTarget source, CommandTarget target, const Material* material = nullptr, int pass = 0);

    void DrawMesh(const Mesh& mesh, const Material& material, const Matrix4x4& localToWorld, int subMesh = 0,
                  int pass = 0);
    void DrawMeshInstanced(const Mesh& mesh, const Material& material, std::span<const Matrix4x4> matrices,
                           int subMesh = 0, int pass = 0, const MaterialPropertyBlock* properties = nullptr);
    void DrawProcedural(int vertexCount, const Material& material, int pass = 0);
    // With another material than its own. Draws nothing once the renderer is gone.
    void DrawRenderer(Renderer& renderer, const Material& material, int subMesh = 0, int pass = 0);

    void SetGlobalFloat(InternedText name, float value);
    void SetGlobalVector(InternedText name, Vector4 value);
    void SetGlobalColor(InternedText name, Color value);
    void SetGlobalTexture(InternedText name, CommandTarget value);
    void SetGlobalTexture(InternedText name, Texture2D& value);

private:
    template <class Command>
    void Add(Command command) {
        _commands.emplace_back(std::move(command));
    }

    std::vector<std::function<void()>> _commands;
};

}
