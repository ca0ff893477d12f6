/*
 * Keeps the list of enabled renderers and turns their meshes into draw items. Collect finds the
 * mesh by the mesh filter, AddAll goes through its sub-meshes, and Add joins material, settings
 * and distance into an item. The distance comes from the active view, so that has to be set before
 * collecting. DrawNow goes past the list and draws at once with the material it is given.
 */
#include "Engine/Rendering/Renderer.h"

#include <cmath>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/DrawList.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<MeshFilter> registeredMeshFilter;
const RegisterComponent<MeshRenderer> registeredMeshRenderer;

std::vector<Renderer*>& EnabledRenderers() {
    static std::vector<Renderer*> renderers;
    return renderers;
}

// Made at first use, since the shader comes from a catalog that is itself built on demand.
const Material& ErrorMaterial() {
    static const Material material(&Shader::Error(), "Error");
    return material;
}

}

void Renderer::Describe(ComponentRecord<Renderer>& record) {
    using Self = Renderer;
    record.Field("shadowCasting", &Self::ShadowCasting);
    record.Field("receiveShadows", &Self::ReceiveShadows);
    record.Field("sortingOrder", &Self::SortingOrder);
    record.Field("materials", &Self::_materials);
}

const std::vector<Renderer*>& Renderer::All() { return EnabledRenderers(); }

void Renderer::OnEnable() {
    // The index lets OnDisable remove the renderer without a search.
    _place = EnabledRenderers().size();
    EnabledRenderers().push_back(this);
}

void Renderer::OnDisable() {
    // The last one takes the free place, since thousands come and go with a building.
    Renderer* last = EnabledRenderers().back();
    // With A, B and C at 0, 1 and 2, disabling A puts C at 0, so the list keeps no order. The last
    // renderer simply writes itself to its own place before it is popped.
    EnabledRenderers()[_place] = last;
    last->_place = _place;
    EnabledRenderers().pop_back();
}

std::vector<Handle<Material>> Renderer::SharedMaterials() const {
    std::vector<Handle<Material>> materials = _materials;
    // An own material implies at least one entry: OwnMaterial makes room for it, and setting the
    // list drops it.
    if (_ownMaterial) materials.front() = _ownMaterial.get();
    return materials;
}

void Renderer::SetSharedMaterials(std::vector<Handle<Material>> materials) {
    _materials = std::move(materials);
    _ownMaterial.reset();
}

Material* Renderer::SharedMaterial() const {
    if (_ownMaterial) return _ownMaterial.get();
    return _materials.empty() ? nullptr : _materials.front().Get();
}

void Renderer::SetSharedMaterial(Material* material) {
    // Handing back what SharedMaterial returned changes nothing. Without this the reset below
    // would destroy the very material that was just stored.
    if (_ownMaterial && material == _ownMaterial.get()) return;
    if (_materials.empty()) _materials.resize(1);
    _materials.front() = material;
    _ownMaterial.reset();
}

Material& Renderer::OwnMaterial() {
    if (!_ownMaterial) {
        // The own material is still empty here, so this is the first entry of the list, or null.
        const Material* shared = SharedMaterial();
        if (_materials.empty()) _materials.resize(1);
        _ownMaterial = MakeOwned<Material>(shared ? *shared : ErrorMaterial());
    }
    return *_ownMaterial;
}

void Renderer::Add(DrawList& list, const Mesh& mesh, const Matrix4x4& localToWorld, int subMesh) const {
    const auto index = static_cast<std::size_t>(subMesh);
    const Material* material = SharedMaterial();
    // The own material replaces that of sub-mesh 0 alone. With two materials, sub-mesh 2 finds no
    // entry and gets the error material.
    if (index > 0) material = index < _materials.size() ? _materials[index].Get() : nullptr;
    DrawItem item;
    item.Mesh = &mesh;
    item.SubMesh = subMesh;
    item.Material = material ? material : &ErrorMaterial();
    // An address and no copy, as with mesh and material, so all three must outlive the use of the
    // item.
    item.Properties = &_properties;
    item.LocalToWorld = localToWorld;
    item.Shadows = ShadowCasting;
    item.ReceiveShadows = ReceiveShadows;
    item.SortingOrder = SortingOrder;
    const Vector3 center = localToWorld.MultiplyPoint3x4(mesh.Bounds.Center);
    // The view looks along negative z: a center at z = -12 is 12 away, and one behind the camera
    // gets a negative distance.
    item.Distance = -Graphics::ActiveView().WorldToCamera.MultiplyPoint3x4(center).z;
    list.Add(item);
}

void Renderer::AddAll(DrawList& list, const Mesh& mesh, const Matrix4x4& localToWorld) const {
    for (int subMesh = 0; subMesh < mesh.SubMeshCount(); ++subMesh) Add(list, mesh, localToWorld, subMesh);
}

void MeshFilter::Describe(ComponentRecord<MeshFilter>& record) { record.Field("mesh", &MeshFilter::SharedMesh); }

void MeshRenderer::Describe(ComponentRecord<MeshRenderer>& record) { record.Extends<Renderer>(); }

const Mesh* MeshRenderer::FindMesh() const {
    // Looked for on each call until there is one, then remembered.
    if (!_filter) _filter = GetComponent<MeshFilter>();
    return _filter ? _filter->SharedMesh.Get() : nullptr;
}

Bounds MeshRenderer::WorldBounds() const {
    const Mesh* mesh = FindMesh();
    const Matrix4x4& matrix = GetTransform().LocalToWorldMatrix();
    // Without a mesh the box has no size and lies at the object's position.
    return mesh ? TransformBounds(mesh->Bounds, matrix) : Bounds{matrix.Position(), {}};
}

void MeshRenderer::Collect(DrawList& list) {
    if (const Mesh* mesh = FindMesh()) AddAll(list, *mesh, GetTransform().LocalToWorldMatrix());
}

void MeshRenderer::DrawNow(const Material& material, int subMesh, int pass) {
    const Mesh* mesh = FindMesh();
    if (!mesh) return;
    Graphics::DrawNow(*mesh, material, GetTransform().LocalToWorldMatrix(), subMesh, pass, &_properties);
}

Bounds TransformBounds(const Bounds& bounds, const Matrix4x4& matrix) {
    const Vector3 e = bounds.Extents;
    // Absolute values keep negative matrix entries from shrinking the box. Extents of (2, 1, 0.5)
    // turned by 90 degrees about y reach 0.5 along x, 1 along y and 2 along z.
    const auto reach = [&](int row) {
        return std::abs(matrix(row, 0)) * e.x + std::abs(matrix(row, 1)) * e.y + std::abs(matrix(row, 2)) * e.z;
    };
    return {matrix.MultiplyPoint3x4(bounds.Center), {reach(0), reach(1), reach(2)}};
}

}
