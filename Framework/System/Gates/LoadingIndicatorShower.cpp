/*
 * Counts the requests to show the indicator and the requests to suppress it, and joins both counts
 * into one shown state. Each change of a count goes through Refresh, which acts only when that
 * state flips.
 */
#include "Framework/System/Gates/LoadingIndicatorShower.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Gates/LoadingIndicator.h"

namespace Nimb::Framework {

namespace {
constexpr DebugLogger loadingIndicatorShowerLogger("LoadingIndicatorShower");
}

void LoadingIndicatorShower::Set() {
    ++_flag;
    Refresh();
}

void LoadingIndicatorShower::Unset() {
    if (_flag == 0)
        return loadingIndicatorShowerLogger.Error("Set / Unset이 쌍으로 이루어지지 않았습니다. 플래그를 복구합니다.");
    --_flag;
    Refresh();
}

void LoadingIndicatorShower::SetDisabled() {
    ++_disabledFlag;
    Refresh();
}

void LoadingIndicatorShower::UnsetDisabled() {
    --_disabledFlag;
    Refresh();
}

void LoadingIndicatorShower::Dispose() { Destroy(_inst.Get()); }

void LoadingIndicatorShower::Refresh() {
    const bool isShown = _flag > 0 && _disabledFlag <= 0;
    // Nested waits end here: a count going from 1 to 2 leaves the state true, so the back key flag
    // is set once per showing.
    if (std::exchange(_isShown, isShown) == isShown) return;
    if (isShown && !_inst) _inst = LoadingIndicator::Create();
    if (_inst) _inst->SetActive(isShown);
    isShown ? _backKeyIgnoreFlag.Set(*this) : _backKeyIgnoreFlag.Unset(*this);
}

}
