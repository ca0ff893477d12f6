/*
 * Gives a building its detailed look from combined meshes and child blocks, and takes it away
 * again. Setup comes first, as it stores the services and makes the two roots. Init clears the
 * earlier detail, marks the render group, and hands the new renderers to SegmentSceneObject, which
 * applies its effect to them. Discard undoes this, and the borrowed meshes go back to the repo
 * under their key.
 */
#include "World/Buildings/SegmentMeshRenderer.h"

#include "Engine/Entities/EntityManager.h"
#include "Model/Events/GameEventBus.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/Components/Blocks.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Land/AnimationControlBehaviour.h"
#include "World/Meshes/StructureMeshRepo.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<SegmentMeshRenderer> registeredSegmentMeshRenderer;
}

void SegmentMeshRenderer::Setup(const SegmentMeshServices& services) {
    _services = &services;
    _renderRoot = SceneObject::Create("Renderer", &GetTransform()).GetTransform();
    _nonCullingRoot = SceneObject::Create("NonCullingRoot", &GetTransform()).GetTransform();
    _meshRenderer = MeshRenderer4(*_renderRoot);
}

void SegmentMeshRenderer::Init(Entity renderGroup, int structureMeshKey, const MeshCombineResult& meshes,
                               std::span<Transform* const> childBlocks,
                               std::span<Transform* const> childBlocksNonCulling) {
    // The old key has to go back before it is overwritten below, or its meshes would never be
    // returned.
    ClearRenderers();
    auto& segment = *GetComponent<SegmentSceneObject>();
    _renderGroupEntity = renderGroup;
    _structureMeshKey = structureMeshKey;
    // Fills the property block with the centre, so it has to run before SetMaterial gives that
    // block to the renderers.
    MarkDetailed(segment);
    std::vector<MeshRenderer*> renderers = AddCombinedMeshes(meshes);
    for (Transform* block : childBlocks) AddChildBlock(*block, renderers);
    // These keep their own materials, get no property block and are not in the list of renderers.
    // They are remembered only so that ClearRenderers destroys them.
    for (Transform* block : childBlocksNonCulling) {
        block->SetParent(_nonCullingRoot.Get(), Keep::WorldPlace);
        _childBlocks.emplace_back(block->Owner());
    }
    segment.ResetAndReapplyEffect(renderers, *_renderRoot, *_nonCullingRoot);
    // Sent last, when the renderers are in place and the effect has been applied again.
    _services->Events.OnSetSegmentRenderer(_services->Entities.GetComponent<SegmentGuidComponent>(renderGroup).Value);
}

void SegmentMeshRenderer::MarkDetailed(SegmentSceneObject& segment) {
    EntityManager& entities = _services->Entities;
    entities.EditComponent<RenderMember>(_renderGroupEntity).LOD = LOD::Detailed;
    // One that was hidden while its meshes were made stays hidden.
    if (!segment.IsHidden())
        entities.EditComponent<RenderGroup>(_renderGroupEntity).DefaultMask |= RenderMask::Detailed;
    const Vector3 center = entities.GetComponent<RenderBounds>(_renderGroupEntity).BottomCenter();
    _bottomCenter = center;
    _materialProperty.SetVector("_SegmentCenter", {center.x, center.y, center.z, 1});
}

std::vector<MeshRenderer*> SegmentMeshRenderer::AddCombinedMeshes(const MeshCombineResult& meshes) {
    for (const auto& [mesh, material] : meshes) {
        MeshRenderer& renderer = _meshRenderer.AddMeshRenderer();
        renderer.GetComponent<MeshFilter>()->SharedMesh = mesh;
        SetMaterial(renderer, material.Get());
    }
    return _meshRenderer.ToList();
}

void SegmentMeshRenderer::AddChildBlock(Transform& block, std::vector<MeshRenderer*>& renderers) {
    // By now the key is stored and the group marked, so after a throw Discard still returns the
    // meshes.
    if (block.Parent() != &GetTransform()) throw ArgumentException("자식 오브젝트를 등록해야 합니다.");
    block.SetParent(_renderRoot.Get());
    _childBlocks.emplace_back(block.Owner());
    // Inactive ones are included, as they may be switched on later without passing through here
    // again.
    for (auto* animation : block.Owner().GetComponentsInChildren<AnimationControlBehaviour>(Inactive::Included)) {
        animation->Initialize(_services->AnimationPauseFlag);
    }
    for (MeshRenderer* renderer : block.Owner().GetComponentsInChildren<MeshRenderer>(Inactive::Included)) {
        // The block's own material goes through the same replacement as those of the combined
        // meshes.
        SetMaterial(*renderer, renderer->SharedMaterial());
        renderers.push_back(renderer);
    }
}

void SegmentMeshRenderer::SetMaterial(MeshRenderer& renderer, Material* material) const {
    renderer.SetSharedMaterial(_services->MaterialReplacementCatalog.Replace(material));
    renderer.SetProperties(_materialProperty);
}

void SegmentMeshRenderer::ClearRenderers() {
    _materialProperty.Clear();
    _bottomCenter.reset();
    // The key is set to zero as it is returned, so a second call cannot return the same meshes
    // twice.
    if (_structureMeshKey != 0) {
        _services->MeshRepo.Return(std::exchange(_structureMeshKey, 0));
        _meshRenderer.Clear();
    }
    for (const auto& block : std::exchange(_childBlocks, {})) Destroy(block.Get());
    // Init relies on this component, but clearing also works when it is not there.
    if (auto* segment = GetComponent<SegmentSceneObject>()) segment->ClearRenderers();
}

void SegmentMeshRenderer::Discard() {
    // OnDisable calls this too, so it may come when no detail was made or after an earlier
    // Discard. The null entity ends it then.
    if (_renderGroupEntity == Entity::Null) return;
    ClearRenderers();
    const Entity entity = std::exchange(_renderGroupEntity, Entity::Null);
    EntityManager& entities = _services->Entities;
    // The entity may have been destroyed before the scene object is disabled, and then there is no
    // mask to change.
    if (!entities.HasComponent<RenderGroup>(entity)) return;
    entities.EditComponent<RenderGroup>(entity).DefaultMask &= ~RenderMask::Detailed;
}

void SegmentMeshRenderer::ShowCombinedMeshes(bool isShown) {
    // Switches only the combined meshes. The child blocks stay as they are, which is what
    // ShowOnlyChildRenderObjects relies on.
    for (MeshRenderer* renderer : _meshRenderer.ToList()) renderer->Owner().SetActive(isShown);
}

void SegmentMeshRenderer::Describe(ComponentRecord<SegmentMeshRenderer>&) {}

}
