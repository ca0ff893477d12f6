/*
 * Fills a row that shows the free and the paid reward of one level side by side.
 * VeskPassPanelServant adds it to the popup in which a level is bought, and loads it once from the
 * reward table.
 */
#include "Features/LiveOps/Season/Pass/UIUnlockVeskPassRewardGroupPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIUnlockVeskPassRewardGroupPresenter> registeredUIUnlockVeskPassRewardGroupPresenter;
}

void UIUnlockVeskPassRewardGroupPresenter::LoadContents(const RewardPair& freeReward, const RewardPair& passReward,
                                                        bool isSpecial) {
    // The bool is the state index, so the controller needs its plain look at 0 and its special
    // look at 1.
    _special->SetStateWithoutTransition(isSpecial);
    _freeItem->LoadContents(freeReward.Key, freeReward.Amount);
    _passItem->LoadContents(passReward.Key, passReward.Amount);
}

void UIUnlockVeskPassRewardGroupPresenter::Describe(ComponentRecord<UIUnlockVeskPassRewardGroupPresenter>& record) {
    using Self = UIUnlockVeskPassRewardGroupPresenter;
    record.Fields<&Self::_special, &Self::_freeItem, &Self::_passItem>();
}

}
