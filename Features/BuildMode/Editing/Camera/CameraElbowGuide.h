#pragma once

#include "Base/Geometry/BlockCoord.h"
#include "Engine/Core/Color.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Base {
class CameraTranslator;
}
namespace Nimb::Engine {
class RectTransform;
class UIText;
}

namespace Nimb::Framework {
class CameraAltitudeController;
}

// Show the player where he builds, and how high the camera looks.
namespace Nimb::Game {

class CameraArm;
class TriggerCollection;

// A line from the ground to the point that the camera looks at, for as long as the player changes its height or turns
// around it.
class CameraElbowGuide : public Component {
public:
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<CameraElbowGuide>& record);

private:
    bool IsTurning() const;
    void Place() const;

    Handle<Framework::CameraAltitudeController> _cameraAltitudeController;
    // Stands at the upper end.
    Handle<RectTransform> _top;
    Handle<RectTransform> _line;
    Handle<UIText> _heightText;
    const CameraArm* _cameraArm = nullptr;
    const CameraTranslator* _cameraTranslator = nullptr;
    const TriggerCollection* _triggers = nullptr;
};

// The plot with the cells for parts of the shell. It rises with the camera while the player changes its height.
class CameraElbowGuideGrid : public Component {
public:
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<CameraElbowGuideGrid>& record);

private:
    void Build(const UMeter3& size);

    Handle<Framework::CameraAltitudeController> _cameraAltitudeController;
    Color _tint{1, 1, 1, 0.7f};
    const CameraArm* _cameraArm = nullptr;
    const IBuildArea* _buildArea = nullptr;
    const IStructureRootProvider* _structureRoot = nullptr;
    UMeter3 _size;
    Mesh _mesh;
    Material _material{"Nimb/FlatTransparent"};
};

}
