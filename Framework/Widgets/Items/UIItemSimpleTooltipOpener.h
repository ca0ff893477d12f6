#pragma once

#include "Base/Records/ItemKey.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Sprite.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Widgets/Tooltips/UITooltipPositionControlBehaviour.h"

namespace Nimb::Framework {

// Shows the one tooltip of a scene that tells what an item is.
class UIItemSimpleTooltipOpener : public Object {
public:
    UIItemSimpleTooltipOpener(Container& container, RectTransform& root, BackKeyManager& backKeyManager,
                              TooltipPositionControllerProvider& tooltipPositionControllerProvider);

    // Blocks, Pipos and badges have none.
    void Open(RectTransform& target, const ItemKey& itemKey, const TooltipPlace& place = {},
              Sprite* overrideIcon = nullptr);
    void Hide();
    // So that the first one comes at once.
    Task<> PrewarmAsync();

private:
    struct Request {
        Handle<RectTransform> Target;
        Base::ItemKey ItemKey;
        TooltipPlace Place;
        Handle<Sprite> OverrideIcon;
    };

    Task<> OpenAsync(Request request);
    // Throws an OperationCancelledException when it is no longer wanted.
    Task<> PrepareAsync(CancellationToken token);
    void Show(const Request& request);

    Container& _container;
    Handle<RectTransform> _root;
    BackKeyManager& _backKeyManager;
    TooltipPositionControllerProvider& _tooltipPositionControllerProvider;
    Handle<UITooltipPositionControlBehaviour> _positionController;
    Handle<SceneObject> _instance;
    CancellationSource _cts;
};

}
