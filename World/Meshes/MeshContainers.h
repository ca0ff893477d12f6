#pragma once

#include <array>
#include <vector>

#include "Base/Scenes/MeshCombining.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Renderer.h"
#include "World/Meshes/Fwd.h"

namespace Nimb::Game {

// Up to four renderers below a parent, which are used again and again. That is as many meshes as a building has.
class MeshRenderer4 {
public:
    MeshRenderer4() = default;
    explicit MeshRenderer4(Transform& parent) : _parent(&parent) {}

    bool IsValid() const { return static_cast<bool>(_parent); }
    bool IsInvalid() const { return !IsValid(); }
    int Count() const { return _count; }

    // Shows it. Throws a NotSupportedException beyond the fourth.
    MeshRenderer& AddMeshRenderer();
    MeshRenderer& GetMeshRenderer(int index);
    MeshFilter& GetMeshFilter(int index);
    // Hides all of them.
    void Clear();
    // The ones in use, the last one first.
    std::vector<MeshRenderer*> ToList();

private:
    MeshRenderer& Create() const;

    Handle<Transform> _parent;
    std::array<Handle<MeshRenderer>, 4> _meshRenderers;
    int _count = 0;
};

// A mesh with an outline that can be switched on. Made from a template, for pools.
class MeshContainerBehaviour : public Component {
public:
    void Set(Mesh* mesh, Material* material);
    void UpdateMesh(Mesh* mesh);
    void UpdateMaterial(Material* material);
    void SetEnableOutline(bool isEnabled);
    void Purge();

    void OnAwake() override { SetEnableOutline(false); }
    static void Describe(ComponentRecord<MeshContainerBehaviour>& record);

private:
    Handle<MeshFilter> _filter;
    Handle<MeshRenderer> _renderer;
    Handle<SSOutlineFeed> _outlineFeed;
};

// Let combined meshes go with their object.
class DisposeMeshCombineResultBehaviour : public Component {
public:
    void SetMeshesToDestroy(MeshCombineResult result) { _meshCombineResult = std::move(result); }
    void OnDestroy() override { _meshCombineResult.Dispose(); }

private:
    MeshCombineResult _meshCombineResult;
};
class DisposeSingleMeshBehaviour : public Component {
public:
    void SetMesh(Owned<Mesh> mesh) { _mesh = std::move(mesh); }
    void OnDestroy() override { _mesh.reset(); }

private:
    Owned<Mesh> _mesh;
};

}
