/*
 * Drives the level-up popup around its entrance timeline. LoadContents shows the old level and
 * keeps the new one in _currentLevel, until HandleSetLevel writes it to the text. The overload
 * with a list also makes a cell for each unlock and then prepares their appearance effect. A click
 * on close skips the entrance or leaves the popup, depending on how far the entrance has come.
 */
#include "Game/Flows/LevelUps/UILevelUpPopupPresenter.h"

#include <limits>

#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Flows/LevelUps/UIEarthRestoreCenterLevelUpUnlockCellPresenter.h"
#include "Game/Flows/Rewards/UIRewardAppearEffector.h"
#include "World/Cutscenes/SkippableTimeline.h"

namespace Nimb::Game {

void UILevelUpPopupPresenter::LoadContents(Level previous, Level current) {
    // Shows the first picture now, since the timeline itself begins in the next frame.
    _view->LevelUpLongTake->SetTime(std::numeric_limits<float>::denorm_min());
    // Setting the time does not suffice here; Evaluate applies the timeline at that time.
    _view->LevelUpLongTake->Evaluate();
    _currentLevel = current;
    // The old number stays up until HandleSetLevel, so a rise from 4 to 5 starts out showing 4.
    _view->LevelText->Text = previous.ToString();
}

void UILevelUpPopupPresenter::LoadContents(Level previous, Level current,
                                           const std::vector<UnlockInfoHolder>& unlockList) {
    LoadContents(previous, current);
    for (const UnlockInfoHolder& unlocked : unlockList) {
        auto& cell = Templates::Instantiate(*_view->UnlockCell, _view->Contents.Get(), *_diContainer);
        // The copy is switched on explicitly, so it shows even if the template is kept inactive.
        cell.Owner().SetActive(true);
        cell.LoadContents(unlocked);
    }
    // Comes after the loop, so that the cells are already under Contents when the effector
    // receives it.
    _view->RewardAppearEffector->Initialize(*_view->Contents, _view->ScrollRect.Get());
}

void UILevelUpPopupPresenter::HandleSetLevel() { _view->LevelText->Text = _currentLevel.ToString(); }

void UILevelUpPopupPresenter::HandleClickClose() {
    auto& entrance = *_view->DirectorStateBehaviour;
    // While the entrance is neither finished nor skippable, a click does nothing. One that skips
    // does not close the popup as well; that takes another click.
    if (entrance.IsFinished()) {
        _popupExit->ExitAsync();
    } else if (entrance.IsSkippable()) {
        // The cells' effect is finished along with the entrance, but just in popups that list
        // rewards.
        if (_view->ExistReward) _view->RewardAppearEffector->ForceFinish();
        entrance.Skip();
    }
}

void UILevelUpPopupView::Describe(ComponentRecord<UILevelUpPopupView>& record) {
    using Self = UILevelUpPopupView;
    record.Fields<&Self::LevelText, &Self::LevelUpLongTake, &Self::DirectorStateBehaviour, &Self::ExistReward,
                  &Self::UnlockCell, &Self::ScrollRect, &Self::Contents, &Self::RewardAppearEffector>();
}

void UILevelUpPopupPresenter::Describe(ComponentRecord<UILevelUpPopupPresenter>& record) {
    using Self = UILevelUpPopupPresenter;
    record.Fields<&Self::_view>();
    record.Operations<&Self::HandleSetLevel, &Self::HandleClickClose>();
    record.Injects<&Self::_popupExit, &Self::_diContainer>();
}

namespace {
const RegisterComponent<UILevelUpPopupView> registeredUILevelUpPopupView;
const RegisterComponent<UILevelUpPopupPresenter> registeredUILevelUpPopupPresenter;
}

}
