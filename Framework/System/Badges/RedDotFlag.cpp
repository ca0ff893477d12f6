/*
 * Stores flags and tells listeners of changes. A group listens to its members and recalculates
 * itself whenever one of them reports.
 */
#include "Framework/System/Badges/RedDotFlag.h"

#include <algorithm>

namespace Nimb::Framework {

void RedDotFlag::SetValueAndNotify(bool value, RedDotNotify notify) {
    // Stores first, so that listeners who read Value already get the new one.
    if (std::exchange(_value, value) != value || notify == RedDotNotify::Always) OnChange(value);
}

RedDotFlagGroup::RedDotFlagGroup(std::vector<IRedDotFlag*> flags) : _flags(std::move(flags)) {
    for (IRedDotFlag* flag : _flags) _subscriptions += flag->OnChange.Subscribe([this](bool) { Refresh(); });
    Refresh();
}

void RedDotFlagGroup::SetValue(bool newFlag) {
    _value = newFlag;
    OnChange(newFlag);
}

void RedDotFlagGroup::Refresh() {
    // A second member turning on leaves the group on, so nobody is told again.
    if (const bool flag = CalcFlag(); flag != _value) SetValue(flag);
}

bool RedDotFlagGroup::CalcFlag() const { return std::ranges::any_of(_flags, &IRedDotFlag::Value); }

}
