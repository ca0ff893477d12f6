/*
 * Records drawing as closures and replays them later. The recording methods pack their arguments
 * into a lambda and append it, so the graphics state stays untouched until Execute runs the list.
 * Targets are stored as unresolved CommandTarget values and looked up during the run, so one list
 * can draw into another camera's target each time. Named temporary textures live in one map that
 * all lists share; a command that uses a name has to run after the one that makes it.
 */
#include "Engine/Rendering/DrawCommandList.h"

#include <fmt/format.h>

#include <unordered_map>

#include "Engine/Core/Errors.h"
#include "Engine/Rendering/CameraPicture.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"

namespace Nimb::Engine {

namespace {

// Shared by all lists: one may make a texture before the opaque draws and another release it after everything.
std::unordered_map<InternedText, RenderTexture*>& Temporaries() {
    static std::unordered_map<InternedText, RenderTexture*> textures;
    return textures;
}

// Unknown names are ignored, so releasing twice or before the first creation does nothing.
void Release(InternedText name) {
    const auto found = Temporaries().find(name);
    if (found == Temporaries().end()) return;
    RenderTexture::ReleaseTemporary(found->second);
    Temporaries().erase(found);
}

}

RenderTexture* CommandTarget::Resolve() const {
    if (_kind == Kind::Camera) return CameraPicture::Target();
    if (_kind == Kind::Texture) return _texture.Get();
    // Looked up on each call, since the texture behind a name may change whenever a GetTemporary
    // command runs.
    const auto found = Temporaries().find(_name);
    if (found != Temporaries().end()) return found->second;
    throw KeyNotFoundException(fmt::format("There is no temporary render texture \"{}\".", _name.View()));
}

void DrawCommandList::Execute() const {
    // Commands run in the order of recording and stay in the list for the next run. An exception
    // from one ends the run and leaves the later ones undone.
    for (const auto& command : _commands) command();
}

void DrawCommandList::GetTemporary(InternedText name, RenderTextureDescription description, FilterMode filter) {
    Add([=] {
        // Sizes are filled into a copy, so a zero in the recorded description follows the target
        // of each run: 0 by 256 becomes 1920 by 256 for a target of 1920 by 1080.
        RenderTextureDescription sized = description;
        const RenderTexture* camera = CameraPicture::Target();
        const Vector2Int size = camera ? Vector2Int{camera->Width(), camera->Height()} : Graphics::ScreenSize();
        if (sized.Width == 0) sized.Width = size.x;
        if (sized.Height == 0) sized.Height = size.y;
        // The earlier texture of this name is given back first, since overwriting the map entry
        // would drop the pointer needed to release it.
        Release(name);
        Temporaries()[name] = RenderTexture::GetTemporary(sized, filter);
    });
}

void DrawCommandList::ReleaseTemporary(InternedText name) {
    Add([=] { Release(name); });
}

void DrawCommandList::SetTarget(CommandTarget target) {
    Add([=] { Graphics::SetActiveTarget(target.Resolve()); });
}

void DrawCommandList::ClearTarget(ClearParts parts, Color color) {
    Add([=] { Graphics::Clear(parts, color); });
}

void DrawCommandList::Blit(CommandTarget source, CommandTarget target, const Material* material, int pass) {
    Add([=] { Graphics::Blit(source.Resolve(), target.Resolve(), material, pass); });
}

void DrawCommandList::DrawMesh(const Mesh& mesh, const Material& material, const Matrix4x4& localToWorld, int subMesh,
                               int pass) {
    // A plain copying capture would duplicate the mesh and the material; naming them by reference
    // keeps the caller's objects. The matrix is copied.
    Add([=, &mesh, &material] { Graphics::DrawNow(mesh, material, localToWorld, subMesh, pass); });
}

void DrawCommandList::DrawMeshInstanced(const Mesh& mesh, const Material& material, std::span<const Matrix4x4> matrices,
                                        int subMesh, int pass, const MaterialPropertyBlock* properties) {
    // The span and the property block may be gone by the time the command runs, so their contents
    // are copied. Without properties an empty block is stored and passed on.
    Add([=, &mesh, &material, kept = std::vector(matrices.begin(), matrices.end()),
         block = properties ? *properties : MaterialPropertyBlock()] {
        Graphics::DrawInstancedNow(mesh, material, kept, subMesh, pass, &block);
    });
}

void DrawCommandList::DrawProcedural(int vertexCount, const Material& material, int pass) {
    Add([=, &material] { Graphics::DrawProceduralNow(vertexCount, material, pass); });
}

void DrawCommandList::DrawRenderer(Renderer& renderer, const Material& material, int subMesh, int pass) {
    Add([=, &material, handle = Handle<Renderer>(renderer)] {
        if (handle) handle->DrawNow(material, subMesh, pass);
    });
}

void DrawCommandList::SetGlobalFloat(InternedText name, float value) {
    Add([=] { Shader::Globals().SetFloat(name, value); });
}

void DrawCommandList::SetGlobalVector(InternedText name, Vector4 value) {
    Add([=] { Shader::Globals().SetVector(name, value); });
}

void DrawCommandList::SetGlobalColor(InternedText name, Color value) {
    Add([=] { Shader::Globals().SetColor(name, value); });
}

void DrawCommandList::SetGlobalTexture(InternedText name, CommandTarget value) {
    Add([=] { Shader::Globals().SetTexture(name, value.Resolve()); });
}

void DrawCommandList::SetGlobalTexture(InternedText name, Texture2D& value) {
    Add([name, handle = Handle<Texture2D>(value)] { Shader::Globals().SetTexture(name, handle.Get()); });
}

}
