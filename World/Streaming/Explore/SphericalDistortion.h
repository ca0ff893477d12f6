#pragma once

#include "Base/Geometry/SphericalHelper.h"
#include "Engine/Objects/Component.h"
#include "Framework/Widgets/WorldAnchored/SphericalFollowing.h"
#include "World/Streaming/Explore/Fwd.h"

namespace Nimb::Game {

// Bends all that is drawn onto a globe while it is enabled. The globe grows with the distance of the camera, so that it
// always looks the same.
class SphericalDistortion : public Component, public Framework::ISphericalDistortion {
public:
    SphericalProperties Properties() const override { return _properties; }
    bool DistortionEnabled() const { return IsActiveAndEnabled(); }

    void SetFog(const DayNightFogColor* color, Texture* lookup);
    // After the camera has moved.
    void UpdateProperties(const CameraArm& arm);
    // How the picture behind the globe is fitted to the screen: the scale, then the offset.
    static Vector4 CalculateBackgroundScaleOffset(float aspect);

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<SphericalDistortion>& record);

private:
    void UpdateFog() const;

    float _referenceWidth = 10;
    float _curve = 0.02f;
    // Of the top of the globe, from the root of the camera.
    Vector3 _center;
    Handle<const DayNightFogColor> _fogColor;
    Handle<Texture> _fogLookup;
    float _visibleRange = 0.6f;
    SphericalProperties _properties{Matrix4x4::Identity, Matrix4x4::Identity, 1, 1};
};

namespace SphericalDistortionHelper {

// The cell that a ray hits on the globe.
std::optional<FCell2> Raycast(const Framework::ISphericalDistortion& distortion, const Ray& ray);

}

}
