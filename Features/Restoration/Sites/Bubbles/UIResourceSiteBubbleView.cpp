#include "Features/Restoration/Sites/Bubbles/UIResourceSiteBubbleView.h"

#include "Features/Restoration/Sites/SiteWorkCosts.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIResourceSiteBubbleAnimController> registeredUIResourceSiteBubbleAnimController;
const RegisterComponent<UIResourceSiteBubbleView> registeredUIResourceSiteBubbleView;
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
    CleanRobotNeedTimeText->SetText(cleanNeedTime);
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
    PossibleGroup->SetActive(isAffordable);
    ImpossibleGroup->SetActive(!isAffordable);
}

void UIResourceSiteBubbleView::Describe(ComponentRecord<UIResourceSiteBubbleView>& record) {
    record.Field<&UIResourceSiteBubbleView::_simpleFSMController>();
    record.Field<&UIResourceSiteBubbleView::GreenEssencePriceText>();
    record.Field<&UIResourceSiteBubbleView::CleanRobotNeedTimeText>();
    record.Field<&UIResourceSiteBubbleView::PossibleGroup>();
    record.Field<&UIResourceSiteBubbleView::ImpossibleGroup>();
    record.Field<&UIResourceSiteBubbleView::_animController>();
    record.Field<&UIResourceSiteBubbleView::_corePropRequireItem>();
}

}
