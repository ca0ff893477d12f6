/*
 * Checks smaller parts of the street life one by one: the random looks and the gait of walkers,
 * the shadows given to riders and the transparency of vehicles. The first two call plain objects
 * with chosen numbers. The shadow test runs its system in a world and reads the spawned entities
 * back, and the transparency test watches the material that the service changes.
 */
#include <gmock/gmock.h>

#include "Data/Tables/Pipos/PipoColorTables.h"
#include "Engine/Entities/RenderMesh.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Entities/World.h"
#include "Engine/Tasks/FrameTime.h"
#include "World/Catalogs/VehicleCatalog.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/EntityBuilder.h"
#include "World/StreetLife/Transparency/StreetTransparency.h"
#include "World/StreetLife/Vehicles/VehicleMaterials.h"
#include "World/StreetLife/Vehicles/VehicleShadowSpawnSystem.h"
#include "World/StreetLife/Walkers/PipoSpawnProperty.h"
#include "World/StreetLife/Walkers/PipoWalk.h"

namespace Nimb::Game::Tests {
namespace {

using testing::UnorderedElementsAre;

TEST(PipoSpawnProperty, StaysWithinItsConfiguration) {
    const PipoSpawnConfig config{{1, 2}, {4, 6}, 3, 5};
    for (std::uint32_t seed = 1; seed < 1000; ++seed) {
        const PipoSpawnProperty property(config, seed * 311);
        // Lower bounds are included, upper ones are not.
        EXPECT_TRUE(property.Speed >= 1 && property.Speed < 2 && property.Offset >= 4 && property.Offset < 6);
        EXPECT_TRUE(property.DressIndex >= 0 && property.DressIndex < 64 && property.SkinIndex < 3);
        EXPECT_LT(property.HairIndex, 5);
    }
    PipoSpawnProperty dressed(config, 7);
    // Dresses lie in a grid of 8 by 8: 11 is row 1, column 3, which gives 3 / 8 = 0.375 and 1 / 8
    // = 0.125.
    dressed.DressIndex = 11;
    EXPECT_EQ(dressed.DressCoord(), (Vector2{0.375f, 0.125f}));
}

TEST(PipoWalk, SwingsToBothSidesInTurn) {
    PipoStreetAnimation animation;
    animation.StateA.Rotation = {0, 0, 20};
    const PipoWalk walk(animation, Matrix4x4::Identity);
    // The walk swings with the sine of five times the time, so this finds the moment at which the
    // swing has the given value. The x of the turned up vector tells how far the body leans.
    const auto leanAt = [&](float swing) { return walk.PoseAt(std::asin(swing) / 5).MultiplyVector(Vector3::Up).x; };
    EXPECT_NEAR(leanAt(0), 0, 1e-5f);
    // A turn of 20 degrees about Z tips the up vector towards negative x, by about 0.342.
    EXPECT_NEAR(leanAt(1), -std::sin(20 * DegreesToRadians), 1e-5f);
    EXPECT_NEAR(leanAt(-1), -leanAt(1), 1e-5f);
}

TEST(VehicleShadowSpawnSystem, GivesEachRiderOneShadow) {
    VehicleCatalog catalog;
    // The first numbers differ, so that each shadow shows below which of the two settings it got.
    catalog.VehicleUvOffsetTiling = {1, 0, 0, 0};
    catalog.PedestrianUvOffsetTiling = {2, 0, 0, 0};
    const VehicleMaterials materials(catalog);
    World world("World");
    EntityManager& entities = world.Entities();
    auto& system = world.CreateSystem<VehicleShadowSpawnSystem>(catalog, materials);
    const auto* archetype = entities.CreateArchetype<RenderGroup, CellCoordShared, VehicleShadowSpawnRequest>();
    const Entity car = BuildEntity(entities, archetype).SetRenderGroup(RenderMask::Basic).GetEntity();
    const Entity walker = BuildEntity(entities, archetype).SetRenderGroup(RenderMask::Detailed).GetEntity();
    // This component alone makes the rider a walker, whose shadow takes the pedestrian setting.
    entities.AddComponent<PedestrianComponent>(walker);
    system.Update();
    // A second update must not add shadows: the list would otherwise hold more than two.
    system.Update();
    std::vector<std::tuple<Entity, LOD, float>> shadows;
    EntityQuery(entities, With<const Parent, const RenderMember, const MaterialProperty>())
        .ForEach([&](const Parent& parent, const RenderMember& member, const MaterialProperty& uv) {
            shadows.emplace_back(parent.Value, member.LOD, uv.Value.x);
        });
    EXPECT_THAT(shadows,
                UnorderedElementsAre(std::tuple(car, LOD::Basic, 1.0f), std::tuple(walker, LOD::Detailed, 2.0f)));
}

TEST(VehicleTransparencyService, GivesBackTheLooksOfTheMaterial) {
    Material paint("Nimb/NimbPalette");
    VehicleCatalog catalog;
    catalog.Material = paint;
    const VehicleMaterials materials(catalog);
    const Material& shown = *materials.Vehicle;
    VehicleTransparencyService service(catalog, materials);
    // Before activation the alpha is dropped, so the property must not appear on the material.
    service.SetAlpha(0.5f);
    EXPECT_FALSE(shown.Has("_Transparency"));
    EXPECT_TRUE(service.Activate());
    // The second call reports that nothing changed. It must not take the effect's looks for the
    // original ones, or they would come back on Deactivate.
    EXPECT_FALSE(service.Activate());
    service.SetAlpha(0.5f);
    EXPECT_EQ(shown.GetFloat("_Transparency"), 0.5f);
    EXPECT_EQ(shown.RenderQueue(), TransparentQueue);
    service.Deactivate();
    EXPECT_EQ(shown.Shader, paint.Shader);
    EXPECT_EQ(shown.RenderQueue(), paint.RenderQueue());
}

}
}
