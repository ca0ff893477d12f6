/*
 * Gives the screen of a visited place a back key action that asks the mode to exit, and registers
 * the same component under four activity names. In the player's own village OnStart adds no
 * action.
 */
#include "Game/Roaming/UIVillageActivity.h"

#include "Base/Types/KeySets.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Game/Modes/GameModeExits.h"

namespace Nimb::Game {

void UIVillageActivity::OnStart() {
    if (_mode->Key == GameModeKeys::MyVillage) return;
    // The exit is held through a handle and checked at each press, so a press after it is gone
    // does nothing.
    _backKeyHandler->Push(*this, [exit = Handle(_exit)] {
        if (exit) exit->RequestExit();
    });
}

void UIVillageActivity::Describe(ComponentRecord<UIVillageActivity>& record) {
    record.Inject(&UIVillageActivity::_mode);
    record.Inject(&UIVillageActivity::_exit);
    record.Inject(&UIVillageActivity::_backKeyHandler);
}

namespace {
const RegisterScreen<UIVillageActivity> registeredMyVillageActivity("MyVillageActivity");
const RegisterScreen<UIVillageActivity> registeredSomeoneVillageActivity("SomeoneVillageActivity");
const RegisterScreen<UIVillageActivity> registeredEmptyCellActivity("EmptyCellActivity");
const RegisterScreen<UIVillageActivity> registeredUnknownWaitingActivity("UnknownWaitingActivity");
}

}
