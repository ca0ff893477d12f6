#pragma once

#include "Engine/Objects/RectTransform.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// All tooltips of a scene find their places by one controller, which is made when the first one needs it.
class TooltipPositionControllerProvider : public Object {
public:
    explicit TooltipPositionControllerProvider(RectTransform& root) : _root(root) {}

    Task<UITooltipPositionControlBehaviour*> GetAsync();

private:
    Handle<RectTransform> _root;
    Handle<UITooltipPositionControlBehaviour> _controller;
};

}
