/*
 * Switches a column between its normal and its membership tabs. The two representative buttons
 * always get opposite states, and only the root of the normal group is resized, over a short
 * transition. The lock on the membership button is set apart from this and does not depend on
 * which group is open.
 */
#include "Features/BuildMode/Editing/Lists/UIBlockInventoryDoubleTabButtonGroup.h"

#include "Engine/Tweens/TransformTweens.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void UIBlockInventoryTabRepresentativeButton::SetExpanded(bool isExpanded) {
    // The bool becomes state 0 or 1, so the expanded look has to be the second state.
    _simpleFSMController->SetStateWithoutTransition(isExpanded);
}

void UIBlockInventoryTabRepresentativeButton::Describe(
    ComponentRecord<UIBlockInventoryTabRepresentativeButton>& record) {
    using Self = UIBlockInventoryTabRepresentativeButton;
    record.Fields<&Self::_simpleFSMController, &Self::_lockGO>();
}

void UIBlockInventoryDoubleTabButtonGroup::SetShowNormalButtonGroup(bool isShown) {
    const auto heightOf = [](const Component& part) { return part.Owner().GetRectTransform().Size().y; };
    _normalTabRepresentativeButton->SetExpanded(!isShown);
    _membershipTabRepresentativeButton->SetExpanded(isShown);
    // In a column 600 high with buttons of 80, the normal group gets 520 when it is open and 80
    // when only its button is left.
    const float height = isShown ? heightOf(*this) - heightOf(*_membershipTabRepresentativeButton)
                                 : heightOf(*_normalTabRepresentativeButton);
    // A transition that is still running would go on pulling the size towards its old goal.
    Tweens::Kill(*_normalRootRT);
    TweenSizeDelta(*_normalRootRT, {_normalRootRT->SizeDelta().x, height}, _transitionDuration)
        .SetEase(_transitionCurve);
}

void UIBlockInventoryDoubleTabButtonGroup::SetMembershipAvailability(bool isAvailable) {
    _membershipTabRepresentativeButton->SetIsLocked(!isAvailable);
}

void UIBlockInventoryDoubleTabButtonGroup::Describe(ComponentRecord<UIBlockInventoryDoubleTabButtonGroup>& record) {
    using Self = UIBlockInventoryDoubleTabButtonGroup;
    record.Fields<&Self::_normalRootRT, &Self::_normalTabRepresentativeButton,
                  &Self::_membershipTabRepresentativeButton, &Self::_transitionDuration, &Self::_transitionCurve>();
}

namespace {
const RegisterComponent<UIBlockInventoryTabRepresentativeButton> registeredUIBlockInventoryTabRepresentativeButton;
const RegisterComponent<UIBlockInventoryDoubleTabButtonGroup> registeredUIBlockInventoryDoubleTabButtonGroup;
}

}
