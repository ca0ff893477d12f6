/*
 * Binds the services that stream the world and creates the root objects under which villages and
 * pins hang. InstallBindings first binds the island's terrain and address, then makes the roots,
 * and then binds the scaffold factories that refer to them. A static object at the end registers
 * this as a part of the main scene, together with the step that adds the village border.
 */
#include "Engine/Injection/Container.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Model/Records/RecordCollection.h"
#include "World/Catalogs/TerrainMapLoader.h"
#include "World/Streaming/FocusedCellProvider.h"
#include "World/Streaming/GlobalStreamerState.h"
#include "World/Streaming/HouseWatch.h"
#include "World/Streaming/IslandAddressProvider.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"
#include "World/Streaming/Scaffolds/VillageScaffoldManager.h"
#include "World/Streaming/TerrainMapProvider.h"
#include "World/Streaming/VillageBorderDrawer.h"
#include "World/Streaming/WorldInstaller.h"
#include "World/Streaming/WorldManager.h"

namespace Nimb::Game {

namespace {

void BindIsland(Container& container) {
    // A loader that is already bound is kept.
    if (!container.HasBinding<TerrainMapLoader>()) container.BindSingle<TerrainMapLoader>();
    // Called inside the factories below, so the village record has to be bound only by the time
    // they run.
    const auto address = [](Container& services) {
        return services.Resolve<VillageRecord>().CellAddress().IslandAddress();
    };
    container.BindFactory<TerrainMapProvider>([address](Container& services) {
        return MakeOwned<TerrainMapProvider>(services.Resolve<TerrainMapLoader>(), address(services),
                                             services.Resolve<LoginResult>().IslandTitle);
    });
    container.BindFactory<IslandAddressProvider>([address](Container& services) {
        return MakeOwned<IslandAddressProvider>(services.Resolve<TerrainMapProvider>(), address(services));
    });
    // This and the next binding hand out the resolved provider itself, by reference, so both
    // interfaces lead to it without a copy.
    container.BindResolveSingle<IIslandAddressProvider, IslandAddressProvider>(
        [](IslandAddressProvider& found) -> auto& { return found; });
    container.BindResolveSingle<IIslandMap, IslandAddressProvider>(
        [](IslandAddressProvider& found) -> auto& { return found; });
}

// The name serves both as the object's name and as the id of the binding, so renaming a root also
// changes what Resolve must ask for.
Transform& AddRoot(Container& container, const char* name) {
    Transform& root = SceneObject::Create(name).GetTransform();
    container.BindSingle(root).WithId(name);
    return root;
}

void BindScaffolds(Container& container, Transform& worldRoot, Transform& pinRoot) {
    struct Kind {
        const char* Id;
        ScaffoldKind Kind;
        Transform& Root;
    };
    // The ids must match the Named parameters of VillageScaffoldManager, which asks for three of
    // these four.
    for (const auto& [id, kind, root] :
         {Kind{"SomeoneVillageWorldScaffoldFactory", ScaffoldKind::SomeoneVillageWorld, worldRoot},
          {"PipoControlWorldScaffoldFactory", ScaffoldKind::PipoControlWorld, worldRoot},
          {"SomeoneVillagePinScaffoldFactory", ScaffoldKind::SomeoneVillagePin, pinRoot},
          {"CityRatingVillagePinScaffoldFactory", ScaffoldKind::CityRatingVillagePin, pinRoot}}) {
        // The factory lambda outlives this temporary table. It copies kind, and root refers to the
        // Transform itself because the field is a reference, so neither points into the table.
        container
            .BindFactory<VillageScaffoldFactory>([&root, kind](Container& services) {
                // The definition is put together when the factory runs, from the decorators
                // registered for this kind.
                return MakeOwned<VillageScaffoldFactory>(services, root, services.Resolve<ICoordTranslator>(),
                                                         VillageScaffoldDef::Of(kind));
            })
            .WithId(id);
    }
    container.BindInterfacesAndSelfSingle<VillageScaffoldManager>();
}

// The player's own village has its decorations from the start.
void BindOwnVillage(Container& container, const char* rootName, const char* id, int layer) {
    Transform& root = AddRoot(container, rootName);
    // Decorators take the layer of this object for their own children. With PinLayer,
    // CreateScaffoldChild therefore gives them a RectTransform and a CanvasGroup; with WorldLayer
    // it does not.
    root.Owner().Layer = layer;
    container.BindSingle(root.Owner().AddComponent<MyVillageDecoratorCollection>()).WithId(id);
}

}

void StreamingInstaller::InstallBindings(Container& container) {
    BindIsland(container);
    container.BindSingle<GlobalStreamerState>();
    container.BindValue(CellStreamerEventBus());
    container.BindInterfacesAndSelfSingle<FocusedCellProvider>();
    // The factories keep references to these two roots, so the roots must exist before
    // BindScaffolds and outlive the factories.
    Transform& worldRoot = AddRoot(container, "WorldRoot");
    Transform& pinRoot = AddRoot(container, "VillageScaffoldPinRoot");
    BindOwnVillage(container, "MyVillageRoot", "MyVillage", VillageScaffoldDef::WorldLayer);
    BindOwnVillage(container, "MyVillagePinRoot", "MyVillagePin", VillageScaffoldDef::PinLayer);
    BindScaffolds(container, worldRoot, pinRoot);
    container.BindSingle<WorldManager>();
    container.BindSingle<HouseWatch>();
}

namespace {

// Needs the root that InstallBindings has bound under this id, so it can run only afterwards.
void BuildBorder(Scene& scene) { AddVillageBorder(scene.GetContainer().Resolve<Transform>("WorldRoot")); }

const RegisterMainScenePart registeredStreaming("World.Streaming", StreamingInstaller::InstallBindings, BuildBorder);

}

}
