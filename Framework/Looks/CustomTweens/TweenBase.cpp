#include "Framework/Looks/CustomTweens/TweenBase.h"

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Framework {

void TweenBase::StartTween() {
    StopCoroutine();
    // The first step is taken within the call and may be the last.
    _routine.emplace();
    const RoutineHandle started = StartRoutine(TweenRoutine());
    if (_routine) _routine = started;
}

bool TweenBase::StopCoroutine() {
    if (!_routine) return false;
    std::exchange(_routine, std::nullopt)->Stop();
    return true;
}

void TweenBase::EndTween() {
    if (StopCoroutine()) SetEnd();
}

void TweenBase::Describe(ComponentRecord<TweenBase>& record) { record.Fields<&TweenBase::_duration>(); }

}
