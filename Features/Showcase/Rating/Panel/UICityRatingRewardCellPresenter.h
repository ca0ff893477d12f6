/*
 * Declares a cell that shows one reward in one of three bubble states, passes a click on to a
 * callback and plays its stamp as a task.
 */
#pragma once

#include <functional>
#include <string>

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/Showcase/Fwd.h"

namespace Nimb::Game {

class UIElementItemIcon;

// What a round brings, stamped once the player has it.
class UICityRatingRewardCellPresenter : public Component {
public:
    // Show casts these to int, so their order must match the states of the controller: Locked is
    // 0, Received 1, Unlocked 2.
    enum class BubbleState { Locked, Received, Unlocked };

    void LoadContents(const std::string& roundText, const RewardGroup& rewardGroup, BubbleState bubbleState,
                      std::function<void()> onClick);
    // Ends when the stamp is down.
    Task<> PlayStampAnimationAsync();
    // LoadContents must have set the callback before a click, as an empty std::function throws.
    void HandleOnClick() { _onClick(); }
    static void Describe(ComponentRecord<UICityRatingRewardCellPresenter>& record);

private:
    void Show(BubbleState state) const;

    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<UIElementItemIcon> _uiElementItemIcon;
    Handle<UIText> _amount, _round;
    Handle<Animator> _animator;
    std::string _stampTriggerParamName, _stampAnimationName;
    std::function<void()> _onClick;
};

}
