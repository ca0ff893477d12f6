#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Keeps a touch layer at its place among the others, also when a new scene brings its own.
class AutoAddTouchLayerBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<AutoAddTouchLayerBehaviour>& record);

private:
    void AddLayer();

    // That of its own object unless another is set.
    Handle<TouchLayer> _layer;
    // 0 is in front.
    int _layerIndex = 0;
    Subscription _sceneLoaded;
};

}
