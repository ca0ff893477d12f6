/*
 * Fills the container with the world of the edited structure, the systems that run in it, what
 * displays them, and the signals between the parts of build mode. A system is made when it is
 * resolved: the container supplies its dependencies, then the world takes it in and keeps it,
 * while the container holds only a pointer. From then on the world's Tick and LateTick drive the
 * update groups. DeclareSignals resolves the signal bus at once, so the bus must be bound before
 * it is called.
 */
#include "Features/BuildMode/Structures/StructureSystems.h"

#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BlockTransformSystem.h"
#include "Features/BuildMode/Structures/BlockVertexCountSystem.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/Display/BlockGroupAnimation.h"
#include "Features/BuildMode/Structures/Display/BuildModeMaterials.h"
#include "Features/BuildMode/Structures/Display/StructureRenderSystem.h"
#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"
#include "Features/BuildMode/Structures/Placement/BuildingPackagePlacementFinderSystem.h"
#include "Features/BuildMode/Structures/Placement/BuildingPlacementFinderSystem.h"
#include "Features/BuildMode/Structures/Placement/DecoPlacementFinderSystem.h"
#include "Features/BuildMode/Structures/Raycaster.h"
#include "Features/BuildMode/Structures/SpaceOccupancySystem.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"
#include "World/Core/RoamingSystems.h"
#include "World/Core/WorldHelper.h"

namespace Nimb::Game::StructureSystems {

namespace {

// The village has many entities, and whoever reads one waits for all jobs of its world.
class StructureWorld : public World, public ITickable, public ILateTickable {
public:
    using Interfaces = Types<World, ITickable, ILateTickable>;

    // The groups are added on construction, so they are there before the first Tick and before any
    // system is resolved into this world.
    StructureWorld() : World("BuildMode") { WorldHelper::CreateAndAddCoreSystemGroups(*this); }
    void Tick() override { UpdateGroup<SimulationSystemGroup>(); }
    // The camera has moved by now.
    void LateTick() override { UpdateGroup<PresentationSystemGroup>(); }
};

// Resolving a system resolves the World too, so asking for any one system is enough to bring the
// world into being.
template <class System>
Binding& Bind(Container& container) {
    // The pointer kept is already that of System, and the contract is for System itself, so it can
    // be handed on without a cast. A contract for one of its bases would need one that adjusts the
    // address.
    const Binding::Contract contract{KeyOf<System>(), [](void* system) { return system; }};
    return container.Add(TypeName<System>(), {contract}, [](Container& services, const GivenArguments&) {
        System& system = RoamingSystems::AddTo(services.Resolve<World>(), services.Instantiate<System>());
        // A shared_ptr built from an empty one owns nothing: it points at the system but never
        // deletes it. The world is the owner, so the pointer is good only as long as the world
        // lives.
        return std::shared_ptr<void>(std::shared_ptr<void>(), &system);
    });
}

template <class... System>
void BindAll(Container& container) {
    (Bind<System>(container), ...);
}

template <class... Signal>
void Declare(SignalBus& signals, WithoutSubscriber withoutSubscriber) {
    (signals.Declare<Signal>(withoutSubscriber), ...);
}

}

void InstallBindings(Container& container) {
    container.BindInterfacesSingle<StructureWorld>();
    // The entity manager is part of the world and is handed out by reference, so both bindings
    // lead to the same entities.
    container.BindResolveSingle<EntityManager, World>([](World& world) -> EntityManager& { return world.Entities(); });
    container.BindSingle<BlockPropertyGetter>();
    BindAll<BlockGroupSystem, BlockTransformSystem, StructureManagerSystem, BuildingPlacementFinderSystem,
            DecoPlacementFinderSystem, BuildingPackagePlacementFinderSystem, DecoPackagePlacementFinderSystem,
            MagnetOccupancySystem, SpaceOccupancySystem, CollisionStateSystem, BlockVertexCountSystem>(container);
    container.BindInterfacesSingle<Raycaster>();
}

void InstallDisplay(Container& container) {
    container.BindSingle<BuildModeMaterials>();
    container.BindSingle<BlockGroupAnimation>();
    // Eager makes this one without waiting for somebody to ask for it.
    Bind<StructureRenderSystem>(container).Eager();
}

void DeclareSignals(Container& container) {
    auto& signals = container.Resolve<SignalBus>();
    Declare<BuildActionTypeSelectSignal, OpenBlockInventorySignal, BlockAddCellSelectedSignal, ButtonClickedSignal,
            BackgroundTapSignal, BlockClickedSignal, MagnetRenderModeChangedSignal, BuildActionChangedSignal,
            UndoSignal, RedoSignal, BeginBlockDragSignal, BlockDragSignal, WorldClickSignal, BlockDragInterruptSignal,
            BeginSkipBlueprintSignal, EndSkipBlueprintSignal>(signals, WithoutSubscriber::Warns);
    // These may be fired while nobody listens without a warning, unlike the group above.
    Declare<AutoSaveRequestSignal, AfterBlockMoveSignal, AfterBlockRotateSignal, AfterBlockMoveByDragSignal,
            AfterExplicitBlockSelectSignal, AfterBlockRemoveSignal, BlockPressedSignal, BlockLongPressedSignal,
            BlockLongPressFailedSignal, BlockPlacementConfirmSignal, HintBlockPlacedSignal, AutoplayBlockPlacedSignal,
            BlockSelectionChangedSignal, BlockHighlightSignal, CollisionValidityChangedSignal,
            CollisionStateChangedSignal>(signals, WithoutSubscriber::IsSilent);
}

}
