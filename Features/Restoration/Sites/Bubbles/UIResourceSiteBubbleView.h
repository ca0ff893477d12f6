/*
 * Declares the bubble's view and the small controller that fires its animations. The view passes
 * calls on to widgets, while the controller hides the names of the animator's triggers behind
 * three methods. Both have their parts recorded as fields rather than creating them.
 */
#pragma once

#include "Base/Scenes/SceneObjectGroup.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Features/Restoration/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Elements/Groups.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Framework/Widgets/Timers/TimeWidgets.h"

namespace Nimb::Game {

// How the bubble comes: anew, or in place of the one that offered to collect there.
enum class SiteBubbleEntrance { Show, CollectToClean };

class UIResourceSiteBubbleAnimController : public Component {
public:
    void SetShowTrigger() { _animator->SetTrigger(_showTrigger); }
    void SetShowCollectToCleanTrigger() { _animator->SetTrigger(_showCollectToCleanTrigger); }
    void SetDisableTrigger() { _animator->SetTrigger(_disableTrigger); }
    static void Describe(ComponentRecord<UIResourceSiteBubbleAnimController>& record);

private:
    Handle<Animator> _animator;
    // Have to agree with the triggers of the animator, which are found by these names.
    std::string _showTrigger = "Show", _showCollectToCleanTrigger = "ShowCollectToClean", _disableTrigger = "Disable";
};

class UIResourceSiteBubbleView : public Component {
public:
    void SetMode(ResourceSiteBubbleMode mode);
    void Pop(bool cleanRobotAffordable, Seconds cleanNeedTime, SiteBubbleEntrance entrance);
    void SetGreenEssence(GreenEssence price, bool priceAffordable);
    void SetCorePropRequireItem(int amount, int need, Sprite* icon);
    // Recolours the text and leaves the number, so a change in what the player owns needs no new
    // price.
    void RefreshPriceAffordability(bool isAffordable) { GreenEssencePriceText->SetEnoughColor(isAffordable); }
    void RefreshCleanRobotAffordability(bool isAffordable);
    // A refusal fires the disable trigger. It settles no answer, so the question stays open for
    // another click.
    void PlayAlertAnimation() { _animController->SetDisableTrigger(); }
    // Used as an entrance by Pop, and on its own through the presenter.
    void PlayCollectToCleanAnimation() { _animController->SetShowCollectToCleanTrigger(); }
    static void Describe(ComponentRecord<UIResourceSiteBubbleView>& record);

private:
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<Framework::UIElementEnoughText> GreenEssencePriceText;
    Handle<Framework::UIElementTimeSpan> CleanRobotNeedTimeText;
    // Whether a robot is free.
    Handle<SceneObjectGroup> PossibleGroup, ImpossibleGroup;
    Handle<UIResourceSiteBubbleAnimController> _animController;
    Handle<Framework::UIElementIconOwnNeedPresenter> _corePropRequireItem;
};

}
