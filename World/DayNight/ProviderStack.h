#pragma once

#include <algorithm>
#include <vector>

#include "Engine/Core/Event.h"
#include "World/DayNight/Fwd.h"

namespace Nimb::Game {

// The one that was pushed last counts, until it is removed. Below all of them lies the default.
template <class T>
class ProviderStack : public Object {
public:
    // Also when nothing was there to be removed.
    Event<> OnChanged;

    explicit ProviderStack(T& defaultProvider) : _providers{&defaultProvider} {}

    void Push(T& provider) {
        _providers.push_back(&provider);
        OnChanged();
    }
    void Remove(T& provider) {
        const auto found = std::ranges::find(_providers, &provider);
        if (found != _providers.end()) _providers.erase(found);
        OnChanged();
    }
    T& Get() const { return At(_providers.size() - 1); }
    T& GetFirst() const { return At(0); }

private:
    T& At(std::size_t index) const {
        if (index < _providers.size()) return *_providers[index];
        throw InvalidOperationException("No provider is left.");
    }

    std::vector<T*> _providers;
};

}
