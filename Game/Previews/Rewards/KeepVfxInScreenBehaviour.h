#pragma once

#include "Engine/Core/Vector.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Camera.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// Moves an effect to the edge of the screen whose middle would lie beyond it.
class KeepVfxInScreenBehaviour : public Component {
public:
    void OnAwake() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<KeepVfxInScreenBehaviour>& record);

private:
    Handle<Transform> _vfxRoot;
    Vector3 _vfxCenterOffset;
    Named<Camera, "WorldCamera"> _worldCamera;
    // Of the effect's middle, as seen from here.
    Vector3 _originalLocalPos;
};

}
