#pragma once

#include <vector>

#include "Engine/Objects/Component.h"
#include "Framework/Looks/Fwd.h"

// Components that show and hide objects when others call them.
namespace Nimb::Framework {

// Shows one group of objects or the other.
class UIElementToggleGroupActive : public Component {
public:
    enum class TargetType { A, B };

    bool IsOn(TargetType type) const { return _currentOnType == type; }
    void SetOn(TargetType type);
    static void Describe(ComponentRecord<UIElementToggleGroupActive>& record);

private:
    std::vector<Handle<SceneObject>> _targetsA;
    std::vector<Handle<SceneObject>> _targetsB;
    TargetType _currentOnType = TargetType::A;
};

// Shows its object when a control says no.
class ReverseActiveBehaviour : public Component {
public:
    void SetReverseActive(bool active);
    static void Describe(ComponentRecord<ReverseActiveBehaviour>& record);
};

}
