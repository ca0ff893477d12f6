#pragma once

#include "Engine/Entities/ComponentSystem.h"
#include "World/Catalogs/CellGroundCatalogs.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Builds what cells stand on, and the clouds over those without a village.
class CellGroundFactory : public ComponentSystem {
public:
    // All scene objects stand below the root.
    CellGroundFactory(const CellGroundRepo& ground, Transform& root) : _ground(ground), _root(root) {}

    void Create(const FCell2& cell, TerrainType terrain, TerrainConnectedDirs connectedDirs);
    void CreateCellCloud(const FCell2& cell);
    // The ground and the cloud of the cell, but nothing else that stands there.
    void Destroy(const FCell2& cell);

private:
    void OnCreate() override;
    Entity CreateGroup(const FCell2& cell);
    // Calls the other function for each placement without a template.
    NativeArray<Entity> CreateTiles(const FCell2& cell, const Archetype* archetype,
                                    const CellGroundPlacements& placements, FunctionRef<void()> reportMissing);
    SceneObject& Place(const CellGroundPlacement& placement, const FCell2& cell) const;

    const CellGroundRepo& _ground;
    Transform& _root;
    const Archetype* _groupArchetype = nullptr;
    const Archetype* _groundArchetype = nullptr;
    const Archetype* _cloudArchetype = nullptr;
};

}
