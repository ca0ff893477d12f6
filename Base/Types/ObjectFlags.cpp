/*
 * Implements the flag that is on while it has at least one owner, the texts that describe owners,
 * and the logging for the stack flag. Set and Unset keep a list of distinct owners and raise
 * OnFlagChanged only when that list stops or starts being empty.
 */
#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Base/Types/ObjectSetFlag.h"
#include "Base/Types/ObjectStackFlag.h"
#include "Engine/Core/Text.h"

namespace Nimb::Base {

// An owner is known either by a type or, when _type is null, by a text.
std::string FlagOwner::TypeName() const { return _type ? Engine::TypeName(*_type) : "String"; }
std::string FlagOwner::ToString() const { return _type ? TypeName() : _text.String(); }

namespace {
constexpr DebugLogger setLogger{"ObjectSetFlag"};
constexpr DebugLogger stackLogger{"ObjectStackFlag"};
}

bool ObjectSetFlag::Set(const FlagOwner& key) {
    if (IndexOf(key) >= 0) {
        setLogger.Error(key.Context(), "동일한 키가 두번 추가되었습니다: " + key.Describe());
        return false;
    }
    _flags.push_back(key);
    // With owners A and B, setting A raises the event, and setting B or unsetting A does not;
    // unsetting B then raises it with false. The list is changed before the event, so handlers
    // already see the new state.
    if (_flags.size() > 1) return false;
    OnFlagChanged(true);
    return true;
}

bool ObjectSetFlag::Unset(const FlagOwner& key) {
    const int index = IndexOf(key);
    if (index < 0) {
        setLogger.Error(key.Context(), "등록되지 않은 키를 제거하려 했습니다: " + key.Describe());
        return false;
    }
    _flags.erase(_flags.begin() + index);
    if (!_flags.empty()) return false;
    OnFlagChanged(false);
    return true;
}

int ObjectSetFlag::IndexOf(const FlagOwner& key) const {
    const auto found = std::ranges::find(_flags, key);
    return found == _flags.end() ? -1 : static_cast<int>(found - _flags.begin());
}

std::string ObjectSetFlag::ToString() const {
    std::vector<std::string> owners;
    for (const FlagOwner& owner : _flags) owners.push_back(owner.ToString());
    return Join(", ", owners);
}

// Kept out of the template's header, which therefore needs no logger.
void LogMissingFlagOwner(const FlagOwner& key) {
    stackLogger.Error("주어진 키에 해당하는 값을 찾지 못했습니다: " + key.Describe() + " (" + key.TypeName() + ")");
}

}
