#pragma once

#include <optional>
#include <vector>

#include "Base/Types/FlagOwner.h"

namespace Nimb::Base {

void LogMissingFlagOwner(const FlagOwner& key);

// Has the value of whoever came last and is still there.
template <class T = bool>
class ObjectStackFlag {
public:
    struct Entry {
        FlagOwner Key;
        T Value;
    };

    ObjectStackFlag() = default;
    explicit ObjectStackFlag(std::vector<Entry> stack) : _stack(std::move(stack)) {}
    static ObjectStackFlag Create() { return {}; }

    // One owner may set several values.
    void Set(const FlagOwner& key, T value) { _stack.push_back({key, std::move(value)}); }
    // Takes away the owner's newest value. Returns whether that was the flag's.
    bool Unset(const FlagOwner& key) {
        const int index = IndexOf(key);
        if (index < 0) {
            LogMissingFlagOwner(key);
            return false;
        }
        _stack.erase(_stack.begin() + index);
        return index == static_cast<int>(_stack.size());
    }
    // That of the newest value, or -1.
    int IndexOf(const FlagOwner& key) const {
        int index = static_cast<int>(_stack.size()) - 1;
        while (index >= 0 && !(_stack[static_cast<std::size_t>(index)].Key == key)) --index;
        return index;
    }
    std::optional<T> Peek() const { return _stack.empty() ? std::nullopt : std::optional(_stack.back().Value); }

private:
    std::vector<Entry> _stack;
};

}
