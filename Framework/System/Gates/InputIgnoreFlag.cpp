#include "Framework/System/Gates/InputIgnoreFlag.h"

#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Gates/TouchIgnoreFlag.h"

namespace Nimb::Framework {

void InputIgnoreFlag::Set(const FlagOwner& key) {
    _touchIgnoreFlag.Set(key);
    _backKeyIgnoreFlag.Set(key);
}

void InputIgnoreFlag::Unset(const FlagOwner& key) {
    _touchIgnoreFlag.Unset(key);
    _backKeyIgnoreFlag.Unset(key);
}

InputIgnoreFlagScope::InputIgnoreFlagScope(InputIgnoreFlag& flag, FlagOwner key) : _flag(flag), _key(std::move(key)) {
    flag.Set(_key);
}

void InputIgnoreFlagScope::Dispose() {
    if (_flag) std::exchange(_flag, nullptr)->Unset(_key);
}

}
