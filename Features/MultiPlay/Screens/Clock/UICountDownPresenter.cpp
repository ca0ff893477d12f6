/*
 * Shows one number at a time and removes its own object when no further SetNumber call comes
 * before the closing routine ends.
 */
#include "Features/MultiPlay/Screens/Clock/UICountDownPresenter.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICountDownPresenter> registeredUICountDownPresenter;
}

void UICountDownPresenter::SetNumber(int number) {
    // Ends the wait begun for the previous number, which would otherwise close the new one too
    // early.
    StopAllRoutines();
    _number->Text = std::to_string(number);
    _animator->SetTrigger(_setTrigger);
    StartRoutine(CloseLater());
}

Routine UICountDownPresenter::CloseLater() {
    // Numbers that come a second apart keep it open, as 1.0 is less than 1.2; after the last one
    // the object goes at 1.2 + 0.2 = 1.4 seconds.
    constexpr double seconds = 1.2, leaving = 0.2;
    co_yield RoutineWait::Seconds(seconds);
    _animator->SetTrigger(_closeTrigger);
    co_yield RoutineWait::Seconds(leaving);
    Destroy(&Owner());
}

void UICountDownPresenter::Describe(ComponentRecord<UICountDownPresenter>& record) {
    using Self = UICountDownPresenter;
    record.Fields<&Self::_number, &Self::_animator, &Self::_setTrigger, &Self::_closeTrigger>();
}

}
