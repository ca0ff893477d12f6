/*
 * Turns the batches of a canvas into meshes and materials and adds them to a draw list. Update has
 * to run before AddTo, which draws as many parts as the last Update counted. Meshes are refilled
 * only where their content differs, while materials are made anew on each Update.
 */
#include "Engine/Interface/CanvasPicture.h"

#include <fmt/format.h>

#include <cstring>

#include "Engine/Core/Event.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Engine {

namespace {

Shader& InterfaceShader() {
    static const Owned<Shader> shader = [] {
        ShaderPass pass{"Interface.glsl", {}};
        pass.Blend = BlendMode::Alpha;
        // Depth is neither tested nor written, so the order of drawing alone decides what covers
        // what.
        pass.DepthTest = DepthTest::Always;
        pass.DepthWrite = DepthWrite::Off;
        pass.Culling = FaceCulling::Off;
        return MakeOwned<Shader>("Nimb/Interface", TransparentQueue, std::vector{pass});
    }();
    return *shader;
}

InternedText SlotName(std::size_t slot) {
    static const std::vector<InternedText> names = [] {
        std::vector<InternedText> made;
        // The end is included: with a largest count of 7 the names run from _Texture0 to
        // _Texture7.
        for (std::size_t i = 0; i <= CanvasBatch::LargestTextureCount; ++i)
            made.emplace_back(fmt::format("_Texture{}", i));
        return made;
    }();
    return names[slot];
}

// To the last bit, which is faster than by value.
template <class Value>
bool AreSame(const std::vector<Value>& left, const std::vector<Value>& right) {
    // Empty lists are settled first, as their data may be null, which memcmp does not allow.
    return left.size() == right.size() &&
           (left.empty() || std::memcmp(left.data(), right.data(), left.size() * sizeof(Value)) == 0);
}

Owned<Material> MaterialFor(const CanvasBatch& batch) {
    // A copy, since its textures are those of this batch.
    auto material = batch.Material ? MakeOwned<Material>(*batch.Material) : MakeOwned<Material>(&InterfaceShader());
    for (std::size_t i = 0; i < batch.Textures.size(); ++i) {
        auto* texture = const_cast<Texture*>(batch.Textures[i]);
        // The first texture goes to slot 1. Slot 0 is left alone, in keeping with the numbers in
        // the vertices.
        material->SetTexture(SlotName(i + 1), texture);
        if (i == 0 && batch.Material) material->SetTexture("_MainTex", texture);
    }
    return material;
}

}

void CanvasPicture::Fill(Part& part, const CanvasBatch& batch) {
    if (!part.Mesh) {
        part.Mesh = MakeOwned<Mesh>();
        // Indices of 16 bits would end at 65,536 vertices, which a batch may exceed.
        part.Mesh->IndexFormat = IndexFormat::UInt32;
    }
    Mesh& mesh = *part.Mesh;
    const bool isSame = AreSame(mesh.Vertices(), batch.Positions) && AreSame(mesh.Uv(), batch.Uv) &&
                        AreSame(mesh.Colors(), batch.Colors) && AreSame(mesh.Normals(), batch.Details) &&
                        AreSame(mesh.Triangles(0), batch.Triangles);
    if (isSame) return;
    mesh.SetVertices(batch.Positions);
    mesh.SetUv(batch.Uv);
    mesh.SetColors(batch.Colors);
    // The normals hold no directions but the details of each vertex, so the shader must read them
    // as such.
    mesh.SetNormals(batch.Details);
    mesh.SetTriangles(batch.Triangles);
}

void CanvasPicture::Update(const Canvas& root) {
    const bool isChanged = MakeBatches(root, _shown, _batches);
    _usedParts = _batches.size();
    // The list only grows. Parts beyond the used count keep their meshes for a later frame with
    // more batches.
    if (_parts.size() < _usedParts) _parts.resize(_usedParts);
    for (std::size_t i = 0; i < _usedParts; ++i) {
        if (isChanged) Fill(_parts[i], _batches[i]);
        // The values of a graphic's own material may change at any time.
        _parts[i].Material = MaterialFor(_batches[i]);
    }
}

void CanvasPicture::AddTo(DrawCommandList& list, const Matrix4x4& canvasToWorld) const {
    for (std::size_t i = 0; i < _usedParts; ++i) list.DrawMesh(*_parts[i].Mesh, *_parts[i].Material, canvasToWorld);
}

}
