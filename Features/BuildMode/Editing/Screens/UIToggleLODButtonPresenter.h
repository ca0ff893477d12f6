#pragma once

#include "Base/Types/RenderTypes.h"
#include "Engine/Objects/Component.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

class ElementMaskScope;

// Takes away what stands around the plot, and brings it back with the next press.
class UIToggleLODButtonPresenter : public Component {
public:
    void OnClick();
    static void Describe(ComponentRecord<UIToggleLODButtonPresenter>& record);

private:
    ElementMask _defaultElementMask = ElementMask::Building | ElementMask::Road;
    ElementMask _overrideElementMask = ElementMask::Road;
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    ElementMaskScope* _elementMaskManager = nullptr;
    bool _override = false;
};

}
