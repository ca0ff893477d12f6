#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Tweens/Ease.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

// Stands for a group of tabs, and opens it.
class UIBlockInventoryTabRepresentativeButton : public Component {
public:
    // While the tabs of the other group are shown.
    void SetExpanded(bool isExpanded);
    void SetIsLocked(bool isLocked) { _lockGO->SetActive(isLocked); }
    static void Describe(ComponentRecord<UIBlockInventoryTabRepresentativeButton>& record);

private:
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<SceneObject> _lockGO;
};

// A column with two groups of tabs, one of which is open. The other one leaves it all the room but that of its button.
class UIBlockInventoryDoubleTabButtonGroup : public Component {
public:
    void SetShowNormalButtonGroup(bool isShown);
    void SetMembershipAvailability(bool isAvailable);
    static void Describe(ComponentRecord<UIBlockInventoryDoubleTabButtonGroup>& record);

private:
    Handle<RectTransform> _normalRootRT;
    Handle<UIBlockInventoryTabRepresentativeButton> _normalTabRepresentativeButton, _membershipTabRepresentativeButton;
    // In seconds.
    float _transitionDuration = 0.3f;
    Ease _transitionCurve = Ease::InQuad;
};

}
