#pragma once

#include <string_view>
#include <vector>

#include "Engine/Core/Observable.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Engine {
class CanvasGroup;
}

namespace Nimb::Game {

class CanvasGroupFader;

// While a block is dragged, nothing else in build mode listens to fingers, and the interface stands back.
class BlockDragInputAndGestureController : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<BlockDragInputAndGestureController>& record);

private:
    // Until the drag ends, in whichever way.
    struct Hold {
        Subscription Input, End;
    };

    template <class T>
    void HoldInputDuring(Subject<T>& drag, std::string_view key, Hold& hold);
    void HandleIgnoreInput(bool isIgnored);

    std::vector<Handle<CanvasGroupFader>> _faders;
    Handle<CanvasGroup> _canvasGroupBlockRoot;
    Handle<SceneObject> _fadeOutOnlyActiveObject;
    EditWheelWidgetEventBus* _eventBus = nullptr;
    BuildModeFlagCollection* _buildModeFlag = nullptr;
    SignalBus* _signalBus = nullptr;
    Hold _fromEventBus, _fromSignal;
    Subscriptions _subscriptions;
};

}
