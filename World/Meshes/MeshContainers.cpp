/*
 * Manages scene objects that show meshes and are kept for reuse. MeshRenderer4 creates its
 * renderers on demand and hides them on Clear, while MeshContainerBehaviour passes mesh, material
 * and outline on to the components beside it.
 */
#include "World/Meshes/MeshContainers.h"

#include "World/Graphics/Outline/SSOutlineFeed.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<MeshContainerBehaviour> registeredMeshContainerBehaviour;
}

MeshRenderer& MeshRenderer4::Create() const {
    const std::vector<const ComponentClass*> classes{&ComponentClass::Of<MeshFilter>(),
                                                     &ComponentClass::Of<MeshRenderer>()};
    // Filter and renderer are made together, which GetMeshFilter relies on.
    return *SceneObject::Create({}, _parent.Get(), classes).GetComponent<MeshRenderer>();
}

MeshRenderer& MeshRenderer4::GetMeshRenderer(int index) {
    if (index < 0 || index >= static_cast<int>(_meshRenderers.size())) {
        throw NotSupportedException("A building has four mesh renderers, and none with the index " +
                                    std::to_string(index) + ".");
    }
    Handle<MeshRenderer>& renderer = _meshRenderers[static_cast<std::size_t>(index)];
    // A renderer hidden by Clear is shown again here, so asking for one by index has a visible
    // effect.
    if (renderer) {
        renderer->Owner().SetActive(true);
    } else {
        renderer = Create();
    }
    return *renderer;
}

MeshRenderer& MeshRenderer4::AddMeshRenderer() {
    // Counting comes after the call, so a fifth request throws and leaves the count at four.
    MeshRenderer& added = GetMeshRenderer(_count);
    ++_count;
    return added;
}

MeshFilter& MeshRenderer4::GetMeshFilter(int index) { return *GetMeshRenderer(index).GetComponent<MeshFilter>(); }

void MeshRenderer4::Clear() {
    _count = 0;
    // Goes through all slots and not just the counted ones, because GetMeshRenderer can fill a
    // slot without counting it.
    for (const Handle<MeshRenderer>& renderer : _meshRenderers) {
        if (!renderer) continue;
        renderer->Owner().SetActive(false);
        renderer->GetComponent<MeshFilter>()->SharedMesh = nullptr;
        renderer->SetSharedMaterial(nullptr);
    }
}

std::vector<MeshRenderer*> MeshRenderer4::ToList() {
    std::vector<MeshRenderer*> renderers;
    // With three in use this gives 2, 1, 0.
    for (int i = _count - 1; i >= 0; --i) renderers.push_back(&GetMeshRenderer(i));
    return renderers;
}

void MeshContainerBehaviour::Set(Mesh* mesh, Material* material) {
    UpdateMesh(mesh);
    UpdateMaterial(material);
}

void MeshContainerBehaviour::UpdateMesh(Mesh* mesh) { _filter->SharedMesh = mesh; }
void MeshContainerBehaviour::UpdateMaterial(Material* material) { _renderer->SetSharedMaterial(material); }
void MeshContainerBehaviour::SetEnableOutline(bool isEnabled) { _outlineFeed->SetEnabled(isEnabled); }

void MeshContainerBehaviour::Purge() {
    // Lets go of mesh and material, so that an idle container does not refer to them.
    Set(nullptr, nullptr);
    SetEnableOutline(false);
}

void MeshContainerBehaviour::Describe(ComponentRecord<MeshContainerBehaviour>& record) {
    using Self = MeshContainerBehaviour;
    record.Fields<&Self::_filter, &Self::_renderer, &Self::_outlineFeed>();
}

}
