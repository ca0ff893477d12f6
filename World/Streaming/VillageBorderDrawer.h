#pragma once

#include "Base/Geometry/CubeCoord.h"
#include "Engine/Core/Curve.h"
#include "Engine/Objects/Component.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// Shows where the villages around the camera end, as long as a finger is on the screen.
class VillageBorderDrawer : public Component {
public:
    // The mesh begins at the smallest corner of a cell.
    void Init(const Mesh& mesh, const Material& material, Curve alphaOverDistance);
    void Draw(const CubeCoordFloat& root, const CubeCoord& cell);

    void OnUpdate() override;
    static void Describe(ComponentRecord<VillageBorderDrawer>& record);

private:
    Handle<const Mesh> _mesh;
    Handle<const Material> _material;
    const CameraArm* _cameraArm = nullptr;
    float _alphaMultiplier = 1;
    // How fast it comes and goes.
    float _lerpFactor = 5;
    // In cells from the camera.
    Curve _alphaOverDistance;
    float _multiplier = 0;
};

// Draws nothing without the assets "VillageBorder".
void AddVillageBorder(Transform& root);

}
