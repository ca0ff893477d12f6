#pragma once

#include "Base/Geometry/Rect.h"
#include "Base/Geometry/SegmentPlacement.h"
#include "Engine/Entities/Entity.h"
#include "Engine/Injection/Container.h"
#include "World/Buildings/SegmentAppearance.h"

namespace Nimb::Game {

// Puts buildings into the roaming world. All that it makes stands in the entity world, and goes with the building or
// its cell.
class SegmentFactory : public Object {
public:
    using Interfaces = Types<>;
    SegmentFactory(Named<World, "WorldRoaming"> world, SegmentObjects& objects, SegmentStructures& structures,
                   SegmentResidents& residents, const SegmentLights& lights, ColliderFactory& colliders,
                   const BuildingTable& buildingTable, const GameEventBus& events);

    // What is under construction shows its blocks only to its owner.
    void Create(const FCell2& cell, SegmentGuid guid, const BuildingKey& key, const Base::SegmentPlacement& placement,
                const SegmentAppearanceDef& appearance, bool showSegmentData);
    void Create(const FCell2& cell, const SegmentRecord& segment, const PipoMannequinRecord* mannequins,
                bool showSegmentData);
    void Create(const FCell2& cell, const SegmentRecord& segment, bool showSegmentData) {
        Create(cell, segment, nullptr, showSegmentData);
    }
    // Only the player's own buildings change.
    void Respawn(const FCell2& cell, const SegmentRecord& segment, const PipoMannequinRecord* mannequins) {
        Create(cell, segment, mannequins, true);
    }
    // Buildings of the same key share their combined meshes.
    int GetStructureMeshKey(const SegmentAppearanceDef& appearance, bool useTemplate);

private:
    Entity CreateEntity(const FCell2& cell, SegmentGuid guid, const FChunkRect& rect, bool hasBlocks);
    void AddConstructionBox(Entity entity, SegmentSceneObject& object, const UChunk2& size);
    void AddBlocks(Entity entity, const FChunkRect& rect, const SegmentBody& body,
                   const SegmentAppearanceDef& appearance);
    void AddSceneTemplate(const FCell2& cell, SegmentGuid guid, SegmentSceneObject& segment,
                          const SegmentAppearanceDef& appearance);
    void RequestSkin(const FCell2& cell, Entity entity, const FChunkRect& rect, Base::SegmentSkinKey key);

    EntityManager& _entities;
    SegmentObjects& _objects;
    SegmentStructures& _structures;
    SegmentResidents& _residents;
    const SegmentLights& _lights;
    ColliderFactory& _colliders;
    const BuildingTable& _buildingTable;
    const GameEventBus& _events;
};

}
