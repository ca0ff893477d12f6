#pragma once

#include "Base/Interface/UIMeshRender.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// Shows something in the mesh view of its object, and turns it before the player.
class Turntable : public Component {
public:
    // The player turns it by hand from now on.
    void SetRotate(Vector2 dir);
    void ResetRotate() { _meshRenderer->EulerAngle.y = _rotationOrigin; }

    void OnAwake() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<Turntable>& record);

protected:
    void Turn(float share);

    Handle<UIMeshRender> _meshRenderer;
    // Larger models are shrunk to these, in metres: in width and depth, and in height.
    float _referenceSize = 4;
    float _referenceHeight = 6;
    // Degrees in a second. Below zero, clockwise as seen from above.
    float _rotationSpeed = -60;
    bool _useRotation = true;
    float _rotationOrigin = 150;
};

// Makes the mesh view that previews stand on, in default screens.
UIMeshRender& AddMeshView(const std::string& name, Transform& parent);

}
