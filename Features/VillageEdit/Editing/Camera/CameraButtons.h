#pragma once

#include <optional>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Features/VillageEdit/Fwd.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Passes/CameraPasses.h"

namespace Nimb::Engine {
class Sprite;
class UIImage;
}

namespace Nimb::Game {

// Turns the view by a quarter, and shows which way it looks.
class UICameraAngleButtonPresenter : public Component {
public:
    void HandleOnClick();

    void OnStart() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<UICameraAngleButtonPresenter>& record);

private:
    void Refresh(float rootSpin);

    Handle<UIImage> _image;
    // Clockwise.
    std::vector<Handle<Sprite>> _headings;
    CameraConfigKey _cameraConfigKey;
    const CameraOwnership* _cameraOwnership = nullptr;
    const CameraArm* _cameraArm = nullptr;
    CameraConfigTable* _cameraConfigTable = nullptr;
    float _standardRootSpin = 30;
    std::optional<float> _lastRootSpin;
};

// Looks straight down, along the grid, and back.
class UICameraTopViewButtonPresenter : public Component {
public:
    void HandleOnClick();

    void OnStart() override;
    void OnDestroy() override { _view.reset(); }
    static void Describe(ComponentRecord<UICameraTopViewButtonPresenter>& record);

private:
    CameraState StayAtSegment(CameraState state) const;

    Handle<UIImage> _image;
    Handle<Sprite> _on, _off;
    float _blendDuration = 0.3f;
    CameraConfigKey _cameraConfigKey;
    CameraOwnership* _cameraOwnership = nullptr;
    const CameraHandlerFactory* _cameraHandlerFactory = nullptr;
    CameraConfigTable* _cameraConfigTable = nullptr;
    const ICoordTranslator* _coords = nullptr;
    // What the view stays above, if the screen is about a building.
    Optional<SegmentRecord> _segment;
    Owned<SimpleCameraHandler> _handler;
    // While the view is on. At the end of the scene, the camera may go first.
    Owned<CameraOwnershipAcquireScope> _view;
};

}
