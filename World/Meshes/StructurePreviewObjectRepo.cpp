/*
 * Lends out preview models and takes them back into one pool for each key. Get reuses a pooled
 * object or has a new one combined, then places it under the caller's parent; Return hangs it
 * below the inactive pool root. Objects on loan are in no pool, so ClearCache does not touch them.
 */
#include "World/Meshes/StructurePreviewObjectRepo.h"

#include "Base/Records/StructureModel.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Engine/Objects/SceneObject.h"
#include "World/Meshes/StructureMeshCombinerUtils.h"

namespace Nimb::Game {

StructurePreviewObjectRepo::StructurePreviewObjectRepo(StructureMeshCombiner& combiner,
                                                       const BuildingTable& buildingTable)
    : _combiner(combiner),
      _buildingTable(buildingTable),
      _poolRoot(SceneObject::Create("StructurePreviewObjectRepo Pool")) {
    _poolRoot->SetActive(false);
}

SceneObject& StructurePreviewObjectRepo::Take(const Guid& key, const StructureModel& structure) {
    auto& pool = _pools[key];
    while (!pool.empty()) {
        // The object may have been destroyed while it was pooled; its handle is then empty and is
        // dropped.
        const Handle<SceneObject> pooled = pool.back();
        pool.pop_back();
        if (pooled) return *pooled;
    }
    return StructureMeshCombinerUtils::CreateSceneObject(_combiner, structure.Blocks(), _poolRoot->GetTransform(), {});
}

SceneObject& StructurePreviewObjectRepo::Get(const Guid& key, const StructureModel& structure,
                                             const BuildingKey& building, Transform& parent) {
    SceneObject& preview = Take(key, structure);
    Transform& transform = preview.GetTransform();
    preview.SetActive(true);
    // Local position and scale refer to the parent, so the parent has to be set first.
    transform.SetParent(&parent);
    // The last parent may have turned it.
    transform.SetRotation(Quaternion::Identity);
    transform.SetLocalPosition(-_buildingTable[building].Size().Half().ToUnit3F());
    transform.SetLocalScale(Vector3::One);
    return preview;
}

void StructurePreviewObjectRepo::Return(const Guid& key, SceneObject& preview) {
    preview.GetTransform().SetParent(&_poolRoot->GetTransform());
    preview.SetActive(false);
    // The key must be the one given to Get, and each loan is returned once; otherwise the pool
    // would hand out a wrong model, or the same one twice.
    _pools[key].push_back(preview);
}

void StructurePreviewObjectRepo::ClearCache() {
    for (const auto& [key, pool] : std::exchange(_pools, {})) {
        for (const Handle<SceneObject>& preview : pool) Destroy(preview.Get());
    }
}

void StructurePreviewObjectRepo::Dispose() {
    ClearCache();
    Destroy(_poolRoot.Get());
}

}
