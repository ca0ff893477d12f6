/*
 * Checks how walkers on the street get their detailed looks and how villagers are put on the
 * rails. The fixture supplies a world, a root for the scene objects and skeleton templates, which
 * the JSON settings refer to by name. Each test creates its systems by hand, so that it decides
 * when they update and when they are destroyed.
 */
#include "Data/Tables/Pipos/PipoColorTables.h"
#include "Engine/Entities/World.h"
#include "Engine/Rendering/Camera.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Catalogs/PipoStreetDetailBuilder.h"
#include "World/Catalogs/Tests/CatalogsTest.h"
#include "World/Catalogs/VehicleCatalog.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/EntityBuilder.h"
#include "World/Core/PipoControlWorldSettings.h"
#include "World/Pipos/PipoBaseSkeleton.h"
#include "World/Pipos/PipoStreetDetailSkeleton.h"
#include "World/StreetLife/Rails/VehicleRailFactory.h"
#include "World/StreetLife/Tests/Roads.h"
#include "World/StreetLife/Vehicles/VehicleEntityFactory.h"
#include "World/StreetLife/Vehicles/VehicleMaterials.h"
#include "World/StreetLife/Villagers/VillagerFactory.h"
#include "World/StreetLife/Walkers/PipoSpawnSystem.h"
#include "World/StreetLife/Walkers/StreetPipoLODSystem.h"

namespace Nimb::Game {

class DetailsTest : public CatalogsTest {
protected:
    // Works for both skeleton types used below, as they share the names of the pivots and
    // materials. Other fields, such as BodyRenderer, are left to the caller.
    template <class Skeleton>
    Skeleton& MakeSkeleton(const std::string& name) {
        auto& skeleton = Template(name).AddComponent<Skeleton>();
        // Goes through the addresses of the fields, so that each of the seven gets a child object
        // of its own.
        for (auto* pivot : {&skeleton.Hair, &skeleton.Eye, &skeleton.Eyebrow, &skeleton.Mouth, &skeleton.Face,
                            &skeleton.Breast, &skeleton.Waist}) {
            *pivot = SceneObject::Create("Pivot", &skeleton.GetTransform()).GetTransform();
        }
        skeleton.OriginalTextureMaterial = paint;
        skeleton.OriginalPaletteMaterial = paint;
        return skeleton;
    }

    // Stands before entities, whose initialiser already uses the world.
    World world{"World"};
    EntityManager& entities = world.Entities();
    Transform& root = SceneObject::Create("WorldRoaming").GetTransform();
    PipoStreetSkinColorTable skinColors{{{}}};
    PipoStreetHairColorTable hairColors{{{}}};
};

// With room for a single detailed walker, follows how that place is given, taken over by a nearer
// one and given up with the system.
TEST_F(DetailsTest, OnlyTheNearestPassersByHaveFaces) {
    MakeSkeleton<PipoStreetDetailSkeleton>("Skeleton");
    Template("Part");
    const auto& catalog = Settings<PipoStreetDetailCatalog>(
        R"({"Template": "Skeleton", "EyeList": [{"Template": "Part"}], "EyebrowList": [{"Template": "Part"}],
            "MouthList": [{"Template": "Part"}], "ModelList": [{"HairList": [{"Template": "Part"}]}]})");
    const PipoStreetDetailBuilder builder(catalog, hairColors, skinColors);
    CameraArm& arm = CameraArm::Create(SceneObject::Create("Rig"), SceneObject::Create<Camera>("Camera"));
    PipoControlWorldSettings settings;
    settings.MaxStreetPipoDetail = 1;
    const auto addWalker = [&](float distance) {
        const auto* archetype = entities.CreateArchetype<RenderBounds, RenderGroup, PedestrianComponent,
                                                         PedestrianAppearanceComponent, CellCoordShared>();
        // Both vectors of the bounds are the same, so the walker differs from the others in
        // nothing but its place on the x axis.
        return BuildEntity(entities, archetype)
            .SetRenderGroup(RenderMask::Detailed)
            .Set(RenderBounds({distance, 0, 0}, {distance, 0, 0}))
            .GetEntity();
    };
    // Reads the mask of the render group, so it sees what the system has written to the walker and
    // not the scene object made for it.
    const auto isDetailed = [&](Entity walker) {
        return Contains(entities.GetComponent<RenderGroup>(walker).DefaultMask, LOD::MostDetailed);
    };
    // The walker at 49 is nearer than the one at 51 and is expected to get the single place.
    const Entity far = addWalker(49), out = addWalker(51);
    auto& system = world.CreateSystem<StreetPipoLODSystem>(catalog, builder, Named<Transform, "WorldRoaming">{&root},
                                                           arm, settings, Optional<StreetPipoTextureCatalog>());
    system.Update();
    // A second update with nothing changed must leave the result alone: there is still one child
    // under the root.
    system.Update();
    EXPECT_TRUE(isDetailed(far));
    EXPECT_FALSE(isDetailed(out));
    EXPECT_EQ(1, root.ChildCount());
    // At 20 this one is nearer than 49, so the next update has to move the detail from one to the
    // other.
    const Entity near = addWalker(20);
    system.Update();
    EXPECT_TRUE(isDetailed(near));
    EXPECT_FALSE(isDetailed(far));
    // Destroying the system has to undo its work: the mask loses the detail, and no walker keeps
    // the tag.
    world.DestroySystem(system);
    EXPECT_FALSE(isDetailed(near));
    EXPECT_TRUE(EntityQuery(entities, With<const DetailStreetPipoTagComponent>()).IsEmpty());
}

TEST_F(DetailsTest, VillagersWalkInTheirOwnLooks) {
    auto& skeleton = MakeSkeleton<PipoBaseSkeleton>("Skeleton");
    // MakeSkeleton does not fill this field, which the street detail skeleton is not given at all.
    skeleton.BodyRenderer = skeleton.GetComponent<MeshRenderer>();
    Template("Simple");
    const auto& catalog =
        Settings<PipoStreetCatalog>(R"({"Simple": [{"Template": "Simple", "Probability": 1}], "Complex": "Skeleton"})");
    const VehicleCatalog vehicles;
    const VehicleMaterials materials(vehicles);
    // The systems are created in the order in which they need each other: the villager factory
    // takes the pedestrians, and those take the Pipos.
    auto& pipos = world.CreateSystem<PipoSpawnSystem>(catalog, skinColors, hairColors);
    auto& pedestrians = world.CreateSystem<VehicleEntityFactory>(vehicles, materials, pipos);
    auto& factory = world.CreateSystem<VillagerFactory>(Named<Transform, "WorldRoaming">{&root}, catalog, pedestrians);
    // Has to come before the rails are laid, since a cell without them is what makes it throw.
    EXPECT_THROW(factory.Create({0, 0}, PerkKey(1), {}, Islands::Left), VehicleRailNotFoundException);

    // Five tiles in a row give two end nodes with three tiles between them, hence 2 + 3 places
    // below.
    world.CreateSystem<VehicleRailFactory>().Create({0, 0}, Tests::DrawRoads({"#####"}));
    EXPECT_EQ(2 + 3, factory.CalculateSpawnableRoadCount({0, 0}));
    const auto [model, object] = factory.Create({0, 0}, PerkKey(7), {}, Islands::Left);
    // The model starts out culled. The key of the resident is not on the model but on the group
    // entity that it belongs to.
    const RenderMember member = entities.GetComponent<RenderMember>(model);
    EXPECT_EQ(LOD::Culled, member.LOD);
    EXPECT_EQ(PerkKey(7), entities.GetComponent<PipoVillagerComponent>(member.Group).PerkKey);
    EXPECT_EQ(&factory.Root(), object.GetTransform().Parent());
    // A handle turns false once its object is gone, so it can still be asked after Destroy, where
    // the reference could not.
    const Handle<SceneObject> shown = object;
    factory.Destroy(model, shown.Get());
    Frames(2);
    EXPECT_FALSE(shown);
    // Destroy was given just the model and the object, yet the group must go with them.
    EXPECT_FALSE(entities.Exists(member.Group));
}

}
