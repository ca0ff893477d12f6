/*
 * Pairs a thin presenter, which leaves the showing of rewards to its base class, with the opener
 * that brings it up and gives it the rewards.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"
#include "Game/Flows/Rewards/UIRewardPopupPresenter.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

// All that was found on a tour.
class UICityTourResultPopupPresenter : public UIRewardPopupPresenter {
public:
    // This hides the base method of the same name, so the call must name the base class to reach
    // the version with two arguments.
    void LoadContents(const RewardGroup& rewardGroup) { UIRewardPopupPresenter::LoadContents(rewardGroup, {}); }
    static void Describe(ComponentRecord<UICityTourResultPopupPresenter>& record);
};

class CityTourResultPopupOpener : public Object {
public:
    explicit CityTourResultPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    // Ends when the player has closed it.
    Task<> PromptAsync(RewardGroup rewardGroup) const;

private:
    // Not owned, so it has to outlive this opener.
    Framework::PopupOpener& _popupOpener;
};

}
