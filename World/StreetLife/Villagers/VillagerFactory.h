#pragma once

#include "Engine/Entities/ComponentSystem.h"
#include "Engine/Injection/Argument.h"
#include "World/Pipos/PipoAppearanceAsset.h"
#include "World/StreetLife/Vehicles/CellRails.h"

namespace Nimb::Game {

// Lets residents of the village walk its streets. They move like all others there, but each looks like himself.
class VillagerFactory : public ComponentSystem {
public:
    struct Villager {
        // By which the village knows him.
        Entity Model;
        SceneObject& Object;
    };

    VillagerFactory(Named<Transform, "WorldRoaming"> worldRoot, const PipoStreetCatalog& catalog,
                    const VehicleEntityFactory& pedestrians);

    // Throws a VehicleRailNotFoundException when there is no road to walk on.
    Villager Create(const FCell2& cell, PerkKey perkKey, const PipoAppearanceAsset& appearance, Islands islands);
    void Destroy(Entity model, SceneObject* object) const;
    void DestroyAll() const;
    // How many villagers the roads of the cell can bear.
    int CalculateSpawnableRoadCount(const FCell2& cell) const;

    // What all of their objects stand below.
    const Transform& Root() const { return *_root; }

private:
    SceneObject& CreateHybridEntity(PerkKey perkKey, const PipoAppearanceAsset& appearance, Entity walker,
                                    Entity model);

    Handle<Transform> _root;
    const PipoStreetCatalog& _catalog;
    const VehicleEntityFactory& _pedestrians;
};

}
