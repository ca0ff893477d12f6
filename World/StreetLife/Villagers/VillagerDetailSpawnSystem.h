/*
 * Looks for villagers that lack a detailed body and loads one for each without holding up the
 * frame. The tasks run on over many frames and use the members kept here, so they have to be
 * cancelled before the system goes.
 */
#pragma once

#include "Engine/Entities/SystemGroup.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "World/Core/Components/StreetLife.h"
#include "World/Pipos/PipoAppearanceAsset.h"
#include "World/StreetLife/Fwd.h"

namespace Nimb::Game {

// Gives villagers a body with a face of its own, to be seen when one walks among them.
class VillagerDetailSpawnSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<SimulationSystemGroup>;
    VillagerDetailSpawnSystem(Named<Transform, "WorldRoaming"> worldRoot, const PerkPipoFashionTable& fashion,
                              const PipoAppearanceServiceCollection& appearances,
                              const PipoStreetDetailCatalog& catalog);

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    // Takes its arguments by value, since it is still running when the call that began it has
    // returned.
    Task<> CreateVillagerDetailEntity(Entity walker, PerkKey perkKey, CancellationToken token);
    SceneObject& CreateBody(const PipoAppearanceAsset& appearance) const;

    Handle<Transform> _worldRoot;
    const PerkPipoFashionTable& _fashion;
    const PipoAppearanceServiceCollection& _appearances;
    const PipoStreetDetailCatalog& _catalog;
    // One source for all tasks, so that a single call stops them together.
    CancellationSource _cancellation;
    EntityQuery _villagersWithoutDetail;
};

}
