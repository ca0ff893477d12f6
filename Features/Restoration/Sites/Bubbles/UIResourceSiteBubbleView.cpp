#include "Features/Restoration/Sites/Bubbles/UIResourceSiteBubbleView.h"

#include "Features/Restoration/Sites/SiteWorkCosts.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIResourceSiteBubbleAnimController> registeredUIResourceSiteBubbleAnimController;
const RegisterComponent<UIResourceSiteBubbleView> registeredUIResourceSiteBubbleView;
}

void UIResourceSiteBubbleAnimController::Play(SiteBubbleEntrance entrance) {
    _animator->SetTrigger(entrance == SiteBubbleEntrance::Show ? _showTrigger : _showCollectToCleanTrigger);
}

void UIResourceSiteBubbleAnimController::Describe(ComponentRecord<UIResourceSiteBubbleAnimController>& record) {
    record.Field<&UIResourceSiteBubbleAnimController::_animator>();
    record.Field<&UIResourceSiteBubbleAnimController::_showTrigger>();
    record.Field<&UIResourceSiteBubbleAnimController::_showCollectToCleanTrigger>();
    record.Field<&UIResourceSiteBubbleAnimController::_disableTrigger>();
}

void UIResourceSiteBubbleView::SetMode(ResourceSiteBubbleMode mode) {
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(mode));
}

void UIResourceSiteBubbleView::Pop(bool cleanRobotAffordable, Seconds cleanNeedTime, SiteBubbleEntrance entrance) {
    RefreshCleanRobotAffordability(cleanRobotAffordable);
    _cleanRobotNeedTimeText->SetText(cleanNeedTime);
    _animController->Play(entrance);
}

void UIResourceSiteBubbleView::SetGreenEssence(GreenEssence price, bool priceAffordable) {
    _greenEssencePriceText->Set(price.ToCommaString(), priceAffordable);
}

void UIResourceSiteBubbleView::SetCorePropRequireItem(int amount, int need, Sprite* icon) {
    _corePropRequireItem->SetIcon(icon);
    _corePropRequireItem->SetAmount(amount, need);
}

void UIResourceSiteBubbleView::RefreshCleanRobotAffordability(bool isAffordable) {
    _possibleGroup->SetActive(isAffordable);
    _impossibleGroup->SetActive(!isAffordable);
}

void UIResourceSiteBubbleView::Describe(ComponentRecord<UIResourceSiteBubbleView>& record) {
    record.Field<&UIResourceSiteBubbleView::_simpleFSMController>();
    record.Field<&UIResourceSiteBubbleView::_greenEssencePriceText>();
    record.Field<&UIResourceSiteBubbleView::_cleanRobotNeedTimeText>();
    record.Field<&UIResourceSiteBubbleView::_possibleGroup>();
    record.Field<&UIResourceSiteBubbleView::_impossibleGroup>();
    record.Field<&UIResourceSiteBubbleView::_animController>();
    record.Field<&UIResourceSiteBubbleView::_corePropRequireItem>();
}

}
