/*
 * Fills the container of a walking mode with the services that the parts of one walk share, such
 * as the event bus, the provider of the character and the check for water. It also creates two
 * named root objects at the village, which others resolve by their names. Features registered
 * through PipoControlParts then add their own services, and OnDestroy removes the root objects.
 */
#include "Features/PipoControl/Mode/PipoControlModeInstaller.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/PipoControl/Controls/CharacterControllerInput.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Features/PipoControl/Mode/PipoControlModeSystemInstaller.h"
#include "Features/PipoControl/Mode/PipoControlParts.h"
#include "Features/PipoControl/Mode/PositionOnWaterTileCheckService.h"
#include "Features/PipoControl/Things/MapMarkers.h"
#include "Framework/Assets/BlockCustomColliders.h"
#include "Game/Gains/ScreenEffectVfxSpawner.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Buildings/Colliders/BlockCustomColliderCombiner.h"
#include "World/Catalogs/PipoStreetDetailBuilder.h"
#include "World/Core/PipoControlWorldSettings.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PipoControlModeInstaller> registeredPipoControlModeInstaller;
}

void PipoControlModeInstaller::InstallBindings(Container& container) {
    container.BindSingle<PipoControlModeEventBus>();
    container.BindInterfacesAndSelfSingle<PipoCharacterProvider>();
    container.BindSingle<CharacterControllerInput>();
    container.BindSingle<MapMarkers>();
    // This and the next binding hand over existing objects from the fields of this component, so
    // both fields must be set.
    container.BindSingle(*_pipoStreetDetailCatalog);
    container.BindSingle(*_pipoControlWorldSettings);
    container.BindSingle<PipoStreetDetailBuilder>();
    container.BindSingle<BlockCustomColliderLoader>();
    container.BindSingle<BlockCustomColliderCombiner>();
    container.BindInterfacesAndSelfSingle<ScreenEffectVfxSpawner>();
    container.BindInterfacesSingle<PositionOnWaterTileCheckService>();
    // It does its work in its constructor and is bound only as something to dispose, so it has to
    // be built eagerly instead of waiting for somebody to ask for it.
    container.BindInterfacesSingle<PipoControlModeSystemInstaller>().Eager();
    // VillageMapRenderBehaviour looks up both names to hide these objects on the map, so a name
    // has to change in both places.
    BindNewRootObject(container, "ControlModePipoObjectRoot");
    BindNewRootObject(container, "CityTourBoxRewardInteractionObjectRoot");
    PipoControlParts::InstallAll(container);
}

void PipoControlModeInstaller::BindNewRootObject(Container& container, const char* name) {
    SceneObject& object = SceneObject::Create(name);
    const FCell2 cell = _coordTranslator->ToFloating(_inputs->VillageRecord->CellCoord());
    // The root stands at the minimum corner of the village's cell, so local positions below it
    // count from that corner.
    object.GetTransform().SetPosition(cell.Min().ToUnit3F());
    // Both roots have the same type, and the id is what tells them apart.
    container.BindSingle(object).WithId(name);
    _rootObjects.emplace_back(object);
}

void PipoControlModeInstaller::OnDestroy() {
    // They are created without a parent, so they would not go together with this component.
    for (const Handle<SceneObject>& object : _rootObjects) Destroy(object.Get());
}

void PipoControlModeInstaller::Describe(ComponentRecord<PipoControlModeInstaller>& record) {
    using Self = PipoControlModeInstaller;
    record.Fields<&Self::_pipoStreetDetailCatalog, &Self::_pipoControlWorldSettings>();
    record.Injects<&Self::_coordTranslator, &Self::_inputs>();
}

}
