/*
 * Loads one building into its image when it starts, then turns the view by however much its
 * rotation field has changed since the last frame.
 */
#include "Game/Previews/Buildings/SimpleBuildingPreviewLoader.h"

#include "Game/Previews/Buildings/BuildingPreviewImage.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<SimpleBuildingPreviewLoader> registeredSimpleBuildingPreviewLoader;
}

void SimpleBuildingPreviewLoader::OnStart() {
    _buildingPreviewImage->LoadBuilding(_buildingKey, _previewSettings.Get());
}

void SimpleBuildingPreviewLoader::OnUpdate() {
    // The first frame compares with 0, so a start at 30 sends 60; going on to 45 then sends 30.
    const float turn = _cameraRotation - std::exchange(_prevCameraRotation, _cameraRotation);
    // The view turns by half a degree for each unit.
    if (turn != 0) _buildingPreviewImage->ForceMoveCameraRaw({2 * turn, 0});
}

void SimpleBuildingPreviewLoader::Describe(ComponentRecord<SimpleBuildingPreviewLoader>& record) {
    using Self = SimpleBuildingPreviewLoader;
    record.Fields<&Self::_buildingPreviewImage, &Self::_buildingKey, &Self::_previewSettings, &Self::_cameraRotation>();
}

}
