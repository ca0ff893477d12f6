#pragma once

#include "Base/Geometry/SphericalHelper.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Fwd.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Shows where on the globe of the explore world an object of the flat world stands.
class SphericalTestBehaviour : public Component {
public:
    // The globe that shaders bend the world onto.
    static SphericalProperties GetSphericalProperties();
    // Either its renderer shows it, moved onto the globe, or it is drawn there by its matrix.
    void UseMatrixChanged(bool useMatrix);

    void OnEnable() override;
    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnDisable() override { _drawing.Dispose(); }
    static void Describe(ComponentRecord<SphericalTestBehaviour>& record);

    Handle<Transform> Root;
    bool UseMatrix = false;
    // Moves the root to where the pointer is.
    bool FollowMouse = false;

private:
    void DrawMesh(const Camera& camera) const;

    Handle<Mesh> _mesh;
    Handle<Material> _mat;
    Subscription _drawing;
};

}
