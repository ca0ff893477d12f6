/*
 * Fills a container with the objects that one building session shares. InstallBindings goes from
 * the structure systems to the model with its recorder, then to what draws and sounds, and last to
 * saving and the block lists. Where an activity may bring its own service, the container is asked
 * first and a default is bound only if it has none. InstallDragging is a call of its own, because
 * it needs a screen to find the wheel in.
 */
#include "Features/BuildMode/Editing/Session/BuildModeInstaller.h"

#include "Engine/Injection/Container.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/BuildMode/Editing/Camera/CameraHeightTweener.h"
#include "Features/BuildMode/Editing/Dragging/AddBlockByDragDaemon.h"
#include "Features/BuildMode/Editing/Dragging/BlockManipulator.h"
#include "Features/BuildMode/Editing/Dragging/BuildModeTapBroadcastDaemon.h"
#include "Features/BuildMode/Editing/Effects/BlockAutoPlaceEffectDaemon.h"
#include "Features/BuildMode/Editing/Effects/BlockCollisionRendererDaemon.h"
#include "Features/BuildMode/Editing/Effects/BlockFaceRenderer.h"
#include "Features/BuildMode/Editing/Effects/BlockGroupAnimationApplier.h"
#include "Features/BuildMode/Editing/Effects/BlockPurchaseEffects.h"
#include "Features/BuildMode/Editing/Effects/BuildAreaVisualizer.h"
#include "Features/BuildMode/Editing/Effects/BuildModeMagnetRenderModeDaemon.h"
#include "Features/BuildMode/Editing/Effects/BuildModeSoundPlayer.h"
#include "Features/BuildMode/Editing/Effects/ChangedBlockFlash.h"
#include "Features/BuildMode/Editing/Effects/MagnetRenderer.h"
#include "Features/BuildMode/Editing/Effects/SegmentBoundaryRenderer.h"
#include "Features/BuildMode/Editing/Effects/SelectedRootRenderer.h"
#include "Features/BuildMode/Editing/Effects/TransparentBlockOutlineApplier.h"
#include "Features/BuildMode/Editing/Lists/BlockFavoriteService.h"
#include "Features/BuildMode/Editing/Lists/MembershipBlocks.h"
#include "Features/BuildMode/Editing/Lists/UIPanelBlockInventoryModel.h"
#include "Features/BuildMode/Editing/Saving/BlockPurchaseContext.h"
#include "Features/BuildMode/Editing/Saving/BuildModeAlerts.h"
#include "Features/BuildMode/Editing/Saving/BuildModeInventories.h"
#include "Features/BuildMode/Editing/Saving/StructureAutoSaveService.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildCommandRecorder.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Wheel/BuildModeLockCopyButtonChecker.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetEventBus.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetProvider.h"
#include "Features/BuildMode/Editing/Wheel/SimpleWheelWidget.h"
#include "Features/BuildMode/Steps/BlueprintTutorialCreator.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/StructureSystems.h"

namespace Nimb::Game {

namespace {

// Contract is what the container is asked for, Service what is bound when it has none. Nothing
// here ties the two types together, so a Service that does not implement Contract would still
// compile.
template <class Contract, class Service>
void BindUnlessThere(Container& container) {
    if (!container.HasBinding<Contract>()) container.BindInterfacesSingle<Service>();
}

// Some activities take blocks from elsewhere.
void InstallPurchases(Container& container) {
    // One check decides over both bindings. An activity with its own purchase context does not get
    // BlockPurchaseEffects from here either, and binds them itself if it wants them.
    if (container.HasBinding<IBlockPurchaseContext>()) return;
    container.BindInterfacesSingle<BlockPurchaseContext>();
    container.BindSingle<BlockPurchaseEffects>().Eager();
}

}

// Each HasBinding check sees the container as it is at that moment. A replacement bound after this
// call comes too late to keep the default out.
void BuildModeInstaller::InstallBindings(Container& container) {
    StructureSystems::DeclareSignals(container);
    StructureSystems::InstallBindings(container);
    StructureSystems::InstallDisplay(container);
    container.BindInterfacesSingle<BuildArea>();
    container.BindSingle<BuildModeFlagCollection>();
    // Bound as itself and not through BindUnlessThere, which binds by interface: BuildModeModel
    // takes this class by its own name.
    if (!container.HasBinding<BlueprintTutorialCreator>()) container.BindSingle<BlueprintTutorialCreator>();
    container.BindSingle<BuildModeModel>();
    container.BindSingle<BlockSelection>();
    container.BindInterfacesSingle<BuildCommandRecorder>();
    container.BindSingle<BlockSpawner>();
    container.BindSingle<EditWheelWidgetEventBus>();
    container.BindInterfacesSingle<EditWheelWidgetProvider>();
    container.BindInterfacesSingle<BuildModeLockCopyButtonChecker>();
    container.BindSingle<BlockManipulator::Finders>();
    // Nothing in this function asks for the manipulator or the daemons below, so they are marked
    // Eager and do not wait for some other object to request them.
    container.BindSingle<BlockManipulator>().Eager();
    container.BindSingle<BuildModeTapBroadcastDaemon>().Eager();
    container.BindSingle<BuildModeSoundPlayer>().Eager();
    container.BindInterfacesSingle<MagnetRenderer>();
    container.BindInterfacesSingle<BlockCollisionRendererDaemon>();
    container.BindInterfacesSingle<BuildAreaVisualizer>();
    container.BindSingle<SegmentBoundaryRenderer::Plot>();
    container.BindInterfacesSingle<SegmentBoundaryRenderer>();
    container.BindInterfacesSingle<BlockFaceRenderer>();
    container.BindInterfacesSingle<SelectedRootRenderer>();
    container.BindSingle<ChangedBlockFlash>().Eager();
    container.BindInterfacesSingle<TransparentBlockOutlineApplier>();
    container.BindSingle<BlockGroupAnimationApplier>().Eager();
    container.BindSingle<BlockAutoPlaceEffectDaemon>().Eager();
    container.BindSingle<BuildModeMagnetRenderModeDaemon>().Eager();
    // A default that gives way does so as a whole. With an IBuildModeSaveStateService already
    // there, for example, BuildModeSaveStateService is not bound at all, under none of its
    // interfaces.
    BindUnlessThere<IBuildModeBlockInventory, BuildModeActivityInventory>(container);
    InstallPurchases(container);
    BindUnlessThere<IBuildModeAlertProcessor, BuildModeAlertProcessor>(container);
    BindUnlessThere<IBuildModeSaveStateService, BuildModeSaveStateService>(container);
    BindUnlessThere<IStructureAutoSaveService, StructureAutoSaveService>(container);
    BindUnlessThere<IBuildModeMembershipBlockAvailability, BuildModeMembershipBlockAvailability>(container);
    // From here on nothing is checked again, so an activity must not bind these itself.
    container.BindInterfacesSingle<BuildModeBlockUnlockedChecker>();
    container.BindSingle<BlockFavoriteState>();
    container.BindSingle<BlockFavoriteService>();
    container.BindSingle<UIPanelBlockInventoryModel>();
    container.BindInterfacesAndSelfSingle<CameraHeightTweener>();
}

void BuildModeInstaller::InstallDragging(Container& container, const SceneObject& screen) {
    // The wheel may be switched off while the screen is set up, so inactive objects are searched
    // too. The result is dereferenced at once: the screen must contain a SimpleWheelWidget.
    container.BindSingle(*screen.GetComponentInChildren<SimpleWheelWidget>(Inactive::Included));
    // Bound here and not in InstallBindings, so that a session whose screen has no such wheel gets
    // no drag daemon.
    container.BindSingle<AddBlockByDragDaemon>().Eager();
}

}
