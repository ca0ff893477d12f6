#pragma once

#include <unordered_map>
#include <vector>

#include "Engine/Core/Guid.h"
#include "Engine/Injection/Container.h"
#include "World/Meshes/Fwd.h"

namespace Nimb::Game {

// Small models of buildings for lists, by the GUID of a blueprint or a building. Combining one takes long, so those
// that are given back wait for the next one who asks.
class StructurePreviewObjectRepo : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    StructurePreviewObjectRepo(StructureMeshCombiner& combiner, const BuildingTable& buildingTable);

    // With the middle of its ground at the parent's origin.
    SceneObject& Get(const Guid& key, const StructureModel& structure, const BuildingKey& building, Transform& parent);
    void Return(const Guid& key, SceneObject& preview);
    // Those that are in use stay.
    void ClearCache();
    void Dispose() override;

private:
    SceneObject& Take(const Guid& key, const StructureModel& structure);

    StructureMeshCombiner& _combiner;
    const BuildingTable& _buildingTable;
    Handle<SceneObject> _poolRoot;
    std::unordered_map<Guid, std::vector<Handle<SceneObject>>> _pools;
};

}
