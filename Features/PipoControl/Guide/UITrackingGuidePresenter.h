#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/RectTransform.h"
#include "Features/PipoControl/Guide/TrackingGuideModel.h"

namespace Nimb::Base {
class CameraTranslator;
}
namespace Nimb::Engine {
class UIImage;
class UIText;
}
namespace Nimb::Framework {
struct IAlert;
}

namespace Nimb::Game {

// An arrow on a circle around the character, which points to the target.
class UITrackingGuidePresenter : public Component {
public:
    void OnAwake() override;
    void OnLateUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UITrackingGuidePresenter>& record);

private:
    void HandleOnTargetChanged(const std::optional<TrackingGuideTarget>& target);
    void PlaceGuideTargetEffect(Transform& target);
    Vector2 CalcDirection(Vector3 root, Vector3 way) const;
    // On the way from the middle, but not outside of the visible area.
    Vector2 KeepVisible(Vector2 center, Vector2 point) const;

    Handle<Transform> _guide, _guideArrow;
    Handle<RectTransform> _visibleArea;
    Handle<UIImage> _iconImage;
    Handle<UIText> _distanceText;
    Handle<SceneObject> _guideTargetEffect;
    // The least and the greatest.
    Vector2 _radiusRange{150, 420};
    // At that distance of the camera.
    float _refRadius = 320, _refCameraDistance = 16;
    // The middle of the circle, from what the camera looks at.
    float _heightDelta = -2;
    float _minWorldDistance = 15;
    bool _orthographicGuide = false;

    Named<Transform, "WorldRoaming"> _worldRoot;
    TrackingGuideModel* _trackingGuideModel = nullptr;
    const Game::CameraArm* _cameraArm = nullptr;
    const CameraTranslator* _cameraTranslator = nullptr;
    std::optional<TrackingGuideTarget> _target;
    Handle<SceneObject> _currentGuideTargetEffect;
    Subscription _subscription;
};

// Shown while there is a guide to be dismissed.
class UITrackingGuideDismissActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    void OnAwake() override;
    void OnDestroy() override { _subscription.Dispose(); }
    static void Describe(ComponentRecord<UITrackingGuideDismissActionBehaviour>& record);

private:
    TrackingGuideModel* _trackingGuideModel = nullptr;
    Framework::IAlert* _alert = nullptr;
    Subscription _subscription;
};

}
