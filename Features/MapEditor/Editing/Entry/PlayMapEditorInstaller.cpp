/*
 * Fills the container of the map editor's screen and keeps colliders in the roaming world as long
 * as that screen needs them. InstallBindings puts a signal bus of the editor's own in place first,
 * then the three assets from the component's record, then the services that work on things,
 * handles, rules and saving. Most services are only described here and get built when somebody
 * needs them; those marked Eager are built without being asked for. PlayMapEditorColliders is one
 * of these: it adds its system to the world when it is made and takes it out again in Dispose.
 */
#include "Features/MapEditor/Editing/Entry/PlayMapEditorInstaller.h"

#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MapEditor/Editing/Areas/PlayMapAreaPresenter.h"
#include "Features/MapEditor/Editing/Areas/PlayMapBorder.h"
#include "Features/MapEditor/Editing/Areas/PlayStockAreaMeshRepo.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorAssets.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorRootProvider.h"
#include "Features/MapEditor/Editing/Handles/MultiPlayInstanceForwardObjectBehaviour.h"
#include "Features/MapEditor/Editing/Handles/PlayMapDirectionMoveHandler.h"
#include "Features/MapEditor/Editing/Handles/PlayMapInstanceRotateHandler.h"
#include "Features/MapEditor/Editing/Handles/PlayMapInstanceScaleHandler.h"
#include "Features/MapEditor/Editing/Saving/PlayMapAutoSaveService.h"
#include "Features/MapEditor/Editing/Saving/PlayMapReloadVillageService.h"
#include "Features/MapEditor/Editing/Saving/PlayMapSaver.h"
#include "Features/MapEditor/Editing/Stocks/AddOrEditStockFlow.h"
#include "Features/MapEditor/Editing/Stocks/StockEditorOpener.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceCollection.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceTapHandler.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/PlayMapRuleEditorInstaller.h"
#include "Features/MapEditor/Rules/Presets/PlayMapPresetRequirementState.h"
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"
#include "Features/MultiPlay/Props/PlayMapInstanceColliderFactory.h"
#include "Framework/Assets/BlockCustomColliders.h"
#include "World/Buildings/Colliders/BlockCustomColliderCombiner.h"
#include "World/Buildings/Colliders/SegmentColliderSystem.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Core/PipoControlWorldSettings.h"
#include "World/Core/RoamingSystems.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PlayMapEditorInstaller> registeredPlayMapEditorInstaller;

// Resolve has to come before BindSingle: it fetches the bus that the container knew until now,
// which the new one gets as its parent. The editor's signals are declared on the new bus before
// anyone can receive it.
void BindSignals(Container& container) {
    const auto signals = std::make_shared<SignalBus>(&container.Resolve<SignalBus>());
    DeclareEditorSignals(*signals);
    container.BindSingle(signals);
}

// The colliders and the tap handler are bound by their interfaces alone, so no service can ask for
// them by class. Without Eager nothing here would bring them to life.
void BindThings(Container& container) {
    container.BindSingle<BlockCustomColliderLoader>();
    container.BindSingle<BlockCustomColliderCache>();
    container.BindSingle<BlockCustomColliderCombiner>();
    container.BindInterfacesSingle<PlayMapEditorColliders>().Eager();
    container.BindSingle<PlayMapInstanceColliderFactory>();
    container.BindSingle<PlayStockAreaMeshRepo>();
    container.BindInterfacesAndSelfSingle<PlayMapInstanceCollection>();
    container.BindInterfacesSingle<PlayMapInstanceTapHandler>().Eager();
}

void BindHandles(Container& container) {
    container.BindSingle<PlayMapBorder>();
    container.BindSingle<PlayMapDirectionMoveHandler>();
    container.BindSingle<PlayMapInstanceRotateHandler>();
    container.BindSingle<PlayMapInstanceScaleHandler>();
    container.BindSingle<MultiPlayInstanceForwardObjectBehaviour>();
}

}

// All three handles are dereferenced here, so each must be filled in the component's record before
// the container is installed.
void PlayMapEditorInstaller::InstallBindings(Container& container) {
    BindSignals(container);
    container.BindSingle(*_asset);
    container.BindSingle(*_pivotContainer);
    container.BindSingle(*_pipoControlWorldSettings);
    container.BindInterfacesAndSelfSingle<PlayMapEditorRootProvider>();
    container.BindSingle<PlaySceneEditedModel>();
    BindThings(container);
    BindHandles(container);
    container.BindInterfacesAndSelfSingle<PlayMapPresetRequirementState>();
    PlayMapRuleEditorInstaller::InstallBindings(container);
    container.BindSingle<AddOrEditStockFlow>();
    container.BindSingle<StockEditorOpener>();
    container.BindInterfacesAndSelfSingle<PlayMapAutoSaveService>().Eager();
    container.BindSingle<PlayMapSaver>();
    container.BindSingle<PlayMapReloadVillageService>();
    container.BindSingle<PlayMapAreaPresenter>();
}

void PlayMapEditorInstaller::Describe(ComponentRecord<PlayMapEditorInstaller>& record) {
    using Self = PlayMapEditorInstaller;
    record.Fields<&Self::_asset, &Self::_pivotContainer, &Self::_pipoControlWorldSettings>();
}

// The system receives this object while its constructor still runs. That works because the world
// and the camera arm are set in the initializer list, so GetTransform can already answer.
PlayMapEditorColliders::PlayMapEditorColliders(Container& container, Named<World, "WorldRoaming"> world,
                                               CameraArm& cameraArm)
    : _world(*world), _cameraArm(cameraArm) {
    SegmentRenderMode mode = SegmentRenderMode::Simple;
    // Passed as the interface, since the system wants a provider and not this class. The container
    // could not supply it, as the Interfaces list names IDisposable alone.
    IControlCharacterProvider& character = *this;
    _colliders = RoamingSystems::AddTo(*_world, container.Instantiate<SegmentColliderSystem>(mode, character));
}

// The root of the camera arm takes the place of a character, so the colliders follow the view. The
// result is null once the arm is disposed, and callers must expect that.
Transform* PlayMapEditorColliders::GetTransform() const {
    return _cameraArm.IsDisposed() ? nullptr : &_cameraArm.ExposeRoot();
}

// The world belongs to others and may have ended first, so both its handle and its state are
// checked. Only the system that was added here is destroyed.
void PlayMapEditorColliders::Dispose() {
    if (_world && _world->IsCreated() && _colliders) _world->DestroySystem(*_colliders);
}

}
