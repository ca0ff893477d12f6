/*
 * Shows what the next level unlocks, the time the work needs and whether it can begin, and starts
 * it on a click. LoadContents reads the current level once and uses it for both the level text and
 * the unlock list, so the two agree. The click hands the work to the servant, which gets a
 * callback that closes the popup.
 */
#include "Features/Restoration/Home/UIEarthRestoreCenterUnlockListPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Records/ValueForms.h"
#include "Features/Restoration/Home/EarthRestoreCenterServant.h"
#include "Features/Restoration/Home/EarthRestoreCenterStateProvider.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Widgets/Timers/TimeWidgets.h"
#include "Game/Flows/LevelUps/UIEarthRestoreCenterLevelUpUnlockCellPresenter.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIEarthRestoreCenterUnlockListPresenter> registeredUIEarthRestoreCenterUnlockListPresenter;
}

void UIEarthRestoreCenterUnlockListPresenter::LoadContents() {
    const Level level = _earthRestoreCenterStateProvider->Level();
    // Note the negation: state 0 means that all missions are complete, state 1 that some are still
    // open. The restore button of the popup uses the opposite order.
    _restoreFSMController->SetStateWithoutTransition(!_earthRestoreCenterStateProvider->IsAllComplete());
    // White is set explicitly when there are enough robots, so that a color from an earlier load
    // does not remain.
    const Color color =
        _earthRestoreCenterStateProvider->IsEnoughCleanRobot() ? Color::White : _notEnoughCleanRobotColor;
    for (const Handle<Graphic>& graphic : _graphicsForSetColorWhenNotEnoughCleanRobot) graphic->Color = color;
    _restoreTime->SetText(_servant->GetRequireTimeForRestore());
    _nextLevelText->Text = level.Next().ToString();
    // The range runs from the current level to the one after it, for example from 4 to 5.
    for (const auto& unlocked : _earthRestoreCenterUnlockChecker->GetUnlockInfos(level, level.Next())) {
        auto& cell = Templates::Instantiate(*_unlockCell, _cellRoot.Get(), *_diContainer);
        // A copy takes over the active state of its template, so the cells of a hidden template
        // have to be switched on.
        cell.Owner().SetActive(true);
        cell.LoadContents(unlocked);
    }
}

void UIEarthRestoreCenterUnlockListPresenter::HandleOnClickRestoreButton() {
    // The callback holds a handle to the exit and not this component, as the popup may be gone by
    // the time the servant calls it. The handle is tested first for the same reason.
    _servant->TryRestoreAsync([exit = Handle(_popupExit)] {
        if (exit) exit->ExitAsync();
    });
}

void UIEarthRestoreCenterUnlockListPresenter::Describe(
    ComponentRecord<UIEarthRestoreCenterUnlockListPresenter>& record) {
    using Self = UIEarthRestoreCenterUnlockListPresenter;
    record.Fields<&Self::_unlockCell, &Self::_cellRoot, &Self::_nextLevelText, &Self::_restoreFSMController,
                  &Self::_restoreTime, &Self::_graphicsForSetColorWhenNotEnoughCleanRobot,
                  &Self::_notEnoughCleanRobotColor>();
    record.Operations<&Self::HandleOnClickRestoreButton>();
    record.Injects<&Self::_earthRestoreCenterStateProvider, &Self::_earthRestoreCenterUnlockChecker, &Self::_servant,
                   &Self::_popupExit, &Self::_diContainer>();
}

}
