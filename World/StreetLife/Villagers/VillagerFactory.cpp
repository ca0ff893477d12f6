/*
 * Builds a villager from three entities: the walker, who holds the render group, the simple
 * figure, called model here, and a hybrid that moves the scene object with his own looks. The
 * hybrid hangs below the model but belongs to the walker's group, where it takes the level that
 * the model gives up. The walker also gets the PipoVillagerComponent, by which DestroyAll and the
 * detail system find him.
 */
#include "World/StreetLife/Villagers/VillagerFactory.h"

#include "Base/Numbers/Rounding.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Objects/SceneObject.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/SceneLinks.h"
#include "World/Core/EntityBuilder.h"
#include "World/Core/NimbSceneObjectEntity.h"
#include "World/Pipos/PipoBaseSkeleton.h"
#include "World/Pipos/VillagerSpawner.h"
#include "World/StreetLife/Vehicles/VehicleEntityFactory.h"

namespace Nimb::Game {
namespace {

// The steps lift the hips, on which the simple figures stand.
constexpr Vector3 fromHipsToFeet{0, -0.9f, 0};

}

VillagerFactory::VillagerFactory(Named<Transform, "WorldRoaming"> worldRoot, const PipoStreetCatalog& catalog,
                                 const VehicleEntityFactory& pedestrians)
    : _root(SceneObject::Create("Villagers", worldRoot.target).GetTransform()),
      _catalog(catalog),
      _pedestrians(pedestrians) {}

VillagerFactory::Villager VillagerFactory::Create(const FCell2& cell, PerkKey perkKey,
                                                  const PipoAppearanceAsset& appearance, Islands islands) {
    // Done before anything else is made, so that nothing is left over if there is no road and this
    // throws.
    const Entity model = _pedestrians.SpawnPedestrian(cell, islands);
    // His own figure shows in place of the simple one.
    auto& member = Entities().EditComponent<RenderMember>(model);
    member.LOD = LOD::Culled;
    // The group is passed by value. The reference to the member must not be used after this call,
    // which creates an entity and adds a component and so may move what it refers to.
    return {model, CreateHybridEntity(perkKey, appearance, member.Group, model)};
}

SceneObject& VillagerFactory::CreateHybridEntity(PerkKey perkKey, const PipoAppearanceAsset& appearance, Entity walker,
                                                 Entity model) {
    SceneObject& villager = VillagerSpawner::Instantiate(*_catalog.GetComplex(), appearance);
    villager.GetTransform().SetParent(_root.Get());
    const auto* archetype =
        Entities()
            .CreateArchetype<RenderMember, Transform, LocalToWorld, LocalToParent, Parent, DestroyWithoutParent,
                             CopyTransformToSceneObject, HybridActiveComponent, NeedDestroyHybridComponent>();
    const Entity hybrid = BuildEntity(Entities(), archetype)
                              .SetRenderMember(walker, LOD::Detailed)
                              .SetHybridActive(true)
                              .SetLocalToParent(Matrix4x4::Translate(fromHipsToFeet))
                              .Set(Parent{model})
                              .GetEntity();
    NimbSceneObjectEntity::AddComponent(villager, GetWorld(), hybrid);
    // Goes on the walker, not on the model, and comes last, when the hybrid it names is complete.
    Entities().AddComponent(walker, PipoVillagerComponent{perkKey, hybrid});
    return villager;
}

void VillagerFactory::Destroy(Entity model, SceneObject* object) const {
    _pedestrians.Destroy(model);
    Engine::Destroy(object);
}

// Destroys the walkers. Their hybrids carry DestroyWithoutParent, and are not named here.
void VillagerFactory::DestroyAll() const { Entities().DestroyEntities(Query(With<const PipoVillagerComponent>())); }

int VillagerFactory::CalculateSpawnableRoadCount(const FCell2& cell) const {
    const CellRails rails(Entities(), cell, Islands::Left);
    // One for each node and one for each unit of road length, where halves go to the even number:
    // 4 nodes and a length of 10.5 give 14, and 11.5 gives 16.
    return static_cast<int>(rails.Nodes().size()) + RoundHalfToEven(rails.RoadLength());
}

}
