/*
 * Draws the bubble and judges nothing itself: what is affordable arrives as flags and goes on to
 * texts, groups and animation triggers. The presenter sets the mode first, then calls Pop, and
 * then fills in the price or the item.
 */
#include "Features/Restoration/Sites/Bubbles/UIResourceSiteBubbleView.h"

#include "Features/Restoration/Sites/SiteWorkCosts.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIResourceSiteBubbleAnimController> registeredUIResourceSiteBubbleAnimController;
const RegisterComponent<UIResourceSiteBubbleView> registeredUIResourceSiteBubbleView;
}

void UIResourceSiteBubbleAnimController::Describe(ComponentRecord<UIResourceSiteBubbleAnimController>& record) {
    using Self = UIResourceSiteBubbleAnimController;
    record.Fields<&Self::_animator, &Self::_showTrigger, &Self::_showCollectToCleanTrigger, &Self::_disableTrigger>();
}

void UIResourceSiteBubbleView::SetMode(ResourceSiteBubbleMode mode) {
    // The number of the mode is the number of the state, so reordering the enum would show another
    // state.
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(mode));
}

void UIResourceSiteBubbleView::Pop(bool cleanRobotAffordable, Seconds cleanNeedTime, SiteBubbleEntrance entrance) {
    RefreshCleanRobotAffordability(cleanRobotAffordable);
    CleanRobotNeedTimeText->SetText(cleanNeedTime);
    // Comes after the groups and the time are set, so the entrance starts with the new contents.
    entrance == SiteBubbleEntrance::Show ? _animController->SetShowTrigger() : PlayCollectToCleanAnimation();
}

void UIResourceSiteBubbleView::SetGreenEssence(GreenEssence price, bool priceAffordable) {
    GreenEssencePriceText->Set(price.ToCommaString(), priceAffordable);
}

void UIResourceSiteBubbleView::SetCorePropRequireItem(int amount, int need, Sprite* icon) {
    _corePropRequireItem->SetIcon(icon);
    _corePropRequireItem->SetAmount(amount, need);
}

void UIResourceSiteBubbleView::RefreshCleanRobotAffordability(bool isAffordable) {
    // The two groups are switched against each other, so that one is on and the other off after
    // each call.
    PossibleGroup->SetActive(isAffordable);
    ImpossibleGroup->SetActive(!isAffordable);
}

void UIResourceSiteBubbleView::Describe(ComponentRecord<UIResourceSiteBubbleView>& record) {
    using Self = UIResourceSiteBubbleView;
    record.Fields<&Self::_simpleFSMController, &Self::GreenEssencePriceText, &Self::CleanRobotNeedTimeText,
                  &Self::PossibleGroup, &Self::ImpossibleGroup, &Self::_animController, &Self::_corePropRequireItem>();
}

}
