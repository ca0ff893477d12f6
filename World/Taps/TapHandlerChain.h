#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <vector>

#include "Engine/Core/Log.h"
#include "Engine/Core/Object.h"
#include "Engine/Core/Shapes.h"
#include "Framework/Looks/Pointers/ICustomTapHandlerChain.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Game {

void LogMissingCallback(const Object& key);

// Offers something to callbacks until one of them takes it. Lower priorities come first, see TapSteps, and of equal
// ones the elder.
template <class T>
class PriorityCallbackChain {
public:
    using Callback = std::function<bool(const T& argument)>;

    int Count() const { return static_cast<int>(_entries.size()); }
    // One key may add several.
    void Add(const Object& key, int priority, Callback callback) {
        const auto next =
            std::ranges::upper_bound(_entries, priority, {}, [](const auto& entry) { return entry->Priority; });
        _entries.insert(next, std::make_shared<Entry>(Entry{&key, priority, std::move(callback)}));
    }
    // The first that the key has added. Logged when there is none.
    void Remove(const Object& key) {
        const auto found = std::ranges::find(_entries, &key, [](const auto& entry) { return entry->Key; });
        if (found == _entries.end()) return LogMissingCallback(key);
        (*found)->Key = nullptr;
        _entries.erase(found);
    }
    // Whether one has taken it. Those that come meanwhile have to wait for the next, and those that go are not asked.
    bool Invoke(const T& argument) const {
        for (const std::shared_ptr<Entry>& entry : std::vector(_entries)) {
            if (entry->Key && Offer(*entry, argument)) return true;
        }
        return false;
    }

private:
    struct Entry {
        const Object* Key;
        int Priority;
        Callback Call;
    };

    // A failure is no reason to keep it from the others.
    static bool Offer(const Entry& entry, const T& argument) {
        try {
            return entry.Call(argument);
        } catch (...) {
            Log::Exception(std::current_exception());
            return false;
        }
    }

    std::vector<std::shared_ptr<Entry>> _entries;
};

// What features add themselves to in order to hear of taps on the world. Each tap is offered to one kind of thing after
// the other, see TapEventInvoker.
template <class T>
class TapHandlerChain : public Object {
public:
    using Argument = T;
    using Callback = typename PriorityCallbackChain<T>::Callback;

    int Count() const { return _callbacks.Count(); }
    void Add(const Object& key, int priority, Callback callback) { _callbacks.Add(key, priority, std::move(callback)); }
    void Remove(const Object& key) { _callbacks.Remove(key); }
    bool Invoke(const T& argument) const { return _callbacks.Invoke(argument); }

private:
    PriorityCallbackChain<T> _callbacks;
};

struct PipoTapResult {
    Engine::Entity Entity;
    // Null for people who only pass by.
    SceneObject* Villager = nullptr;
};

class PipoTapHandlerChain : public TapHandlerChain<PipoTapResult> {};
class SegmentTapHandlerChain : public TapHandlerChain<RaycastHit> {};
class SiteTapHandlerChain : public TapHandlerChain<RaycastHit> {};
class SiteGroupTapHandlerChain : public TapHandlerChain<RaycastHit> {};
class CellTapHandlerChain : public TapHandlerChain<FCell2> {};
class EmptySpaceTapHandlerChain : public TapHandlerChain<Ray> {};
// For all taps that reached the world, whoever took them.
class AfterTapHandlerChain : public TapHandlerChain<Ray> {};

// Before all others.
class CustomTapHandlerChain : public Object, public ICustomTapHandlerChain {
public:
    using Interfaces = Types<ICustomTapHandlerChain>;

    void Add(const Object& key, int priority, Handler handler) override {
        _callbacks.Add(key, priority, std::move(handler));
    }
    void Remove(const Object& key) override { _callbacks.Remove(key); }
    bool Invoke(const Ray& ray) const { return _callbacks.Invoke(ray); }

private:
    PriorityCallbackChain<Ray> _callbacks;
};

}
