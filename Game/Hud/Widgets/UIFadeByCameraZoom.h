/*
 * Declares a component that ties the alpha of a canvas group to the pinch gesture and listens from
 * OnStart until OnDestroy.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tweens/Tween.h"
#include "World/Camera/Fwd.h"

namespace Nimb::Engine {
class CanvasGroup;
}

namespace Nimb::Game {

// Seen for as long as the player zooms.
class UIFadeByCameraZoom : public Component {
public:
    void OnStart() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIFadeByCameraZoom>& record);

private:
    void Appear();
    void Disappear();

    Handle<CanvasGroup> _canvasGroup;
    const GestureHandler* _gestures = nullptr;
    // Kept so that a new pinch can stop the fade of the last one.
    Tween _fade;
    Subscriptions _subscriptions;
};

}
