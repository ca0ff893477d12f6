#pragma once

#include <optional>
#include <span>
#include <vector>

#include "Engine/Entities/Entity.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Material.h"
#include "World/Buildings/Fwd.h"
#include "World/Meshes/MeshContainers.h"

namespace Nimb::Game {

// What the detail of buildings is made with.
struct SegmentMeshServices {
    EntityManager& Entities;
    StructureMeshRepo& MeshRepo;
    const BuildingMaterialReplacementCatalog& MaterialReplacementCatalog;
    const GameEventBus& Events;
    WorldAnimationPauseFlag& AnimationPauseFlag;
};

// Draws a building of blocks in detail, by meshes that are borrowed.
class SegmentMeshRenderer : public Component {
public:
    // The services outlive it.
    void Setup(const SegmentMeshServices& services);
    // The meshes were borrowed under the key, and go back with the next ones, with Discard or with the renderer. Blocks
    // with a life of their own stand right under the building, and belong to the renderer from now on; an
    // ArgumentException is thrown otherwise. Some are drawn however far away the building is.
    void Init(Entity renderGroup, int structureMeshKey, const MeshCombineResult& meshes,
              std::span<Transform* const> childBlocks = {}, std::span<Transform* const> childBlocksNonCulling = {});
    // Back to boxes.
    void Discard();
    void ClearRenderers();

    void ShowOnlyChildRenderObjects() { ShowCombinedMeshes(false); }
    void ShowAllRenderObjects() { ShowCombinedMeshes(true); }
    // Nothing while there is no detail.
    std::optional<Vector3> BottomCenter() const { return _bottomCenter; }

    void OnDisable() override { Discard(); }
    static void Describe(ComponentRecord<SegmentMeshRenderer>& record);

private:
    void MarkDetailed(SegmentSceneObject& segment);
    std::vector<MeshRenderer*> AddCombinedMeshes(const MeshCombineResult& meshes);
    void AddChildBlock(Transform& block, std::vector<MeshRenderer*>& renderers);
    void SetMaterial(MeshRenderer& renderer, Material* material) const;
    void ShowCombinedMeshes(bool isShown);

    const SegmentMeshServices* _services = nullptr;
    Handle<Transform> _renderRoot, _nonCullingRoot;
    MeshRenderer4 _meshRenderer;
    MaterialPropertyBlock _materialProperty;
    // Zero while nothing is borrowed.
    int _structureMeshKey = 0;
    Entity _renderGroupEntity;
    std::vector<Handle<SceneObject>> _childBlocks;
    std::optional<Vector3> _bottomCenter;
};

}
