#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Objects/Component.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// Always shows the same building, and lets an animation turn it.
class SimpleBuildingPreviewLoader : public Component {
public:
    void OnStart() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<SimpleBuildingPreviewLoader>& record);

private:
    Handle<BuildingPreviewImage> _buildingPreviewImage;
    BuildingKey _buildingKey;
    Handle<BuildingPreviewSettings> _previewSettings;
    // In degrees.
    float _cameraRotation = 0;
    float _prevCameraRotation = 0;
};

}
