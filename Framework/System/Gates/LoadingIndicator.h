#pragma once

#include "Engine/Objects/Component.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Covers the screen with a turning wheel. Most waits are over before there is anything to see of it.
class LoadingIndicator : public Component {
public:
    // As a root of the scene.
    static SceneObject& Create();

    void OnEnable() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<LoadingIndicator>& record);

private:
    Handle<Transform> _wheel;
    double _shownSince = 0;
};

}
