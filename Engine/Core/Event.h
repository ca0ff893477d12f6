#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "Engine/Core/Object.h"

namespace Nimb::Engine {

// Ends something when it goes, or earlier by Dispose. Disposing twice is harmless.
class [[nodiscard]] Subscription {
public:
    Subscription() = default;
    explicit Subscription(std::function<void()> end) : _end(std::move(end)) {}
    Subscription(Subscription&& other) noexcept : _end(std::exchange(other._end, nullptr)) {}
    Subscription& operator=(Subscription&& other) noexcept {
        if (this != &other) {
            Dispose();
            _end = std::exchange(other._end, nullptr);
        }
        return *this;
    }
    ~Subscription() { Dispose(); }

    void Dispose() {
        if (auto end = std::exchange(_end, nullptr)) end();
    }
    explicit operator bool() const { return _end != nullptr; }

private:
    std::function<void()> _end;
};

// The subscriptions of one owner, ended together.
class Subscriptions {
public:
    Subscriptions& operator+=(Subscription subscription) {
        _all.push_back(std::move(subscription));
        return *this;
    }
    void Dispose() { std::exchange(_all, {}).clear(); }

private:
    std::vector<Subscription> _all;
};

// Callbacks that are called in the order in which they were added. A call walks the list as it was at its start, but
// skips what was removed meanwhile.
template <class... Arguments>
class Event {
public:
    using Callback = std::function<void(Arguments...)>;

    // Lasts until the returned subscription goes.
    Subscription Subscribe(Callback callback) {
        auto entry = std::make_shared<Entry>(Entry{std::move(callback), nullptr, {}});
        Entries().push_back(entry);
        return Subscription([list = std::weak_ptr(_list), entry] {
            if (const auto entries = list.lock()) Erase(*entries, [&](const auto& other) { return other == entry; });
        });
    }

    // Named by target and operation, so that Remove finds it. Ends by itself with the target.
    template <class Target, class Owner>
    void Add(Target& target, void (Owner::*operation)(Arguments...)) {
        auto call = [&target, operation](Arguments... arguments) {
            (target.*operation)(std::forward<Arguments>(arguments)...);
        };
        std::erase_if(Entries(), [](const auto& entry) { return entry->name && !entry->target; });
        Entries().push_back(std::make_shared<Entry>(
            Entry{std::move(call), std::make_shared<Name<Owner>>(operation), Handle<const Object>(&target)}));
    }
    // Removes the newest one of that name.
    template <class Target, class Owner>
    void Remove(Target& target, void (Owner::*operation)(Arguments...)) {
        if (!_list) return;
        for (auto entry = _list->rbegin(); entry != _list->rend(); ++entry) {
            const auto* name = dynamic_cast<const Name<Owner>*>((*entry)->name.get());
            if (name && name->operation == operation && (*entry)->target == static_cast<const Object*>(&target)) {
                (*entry)->removed = true;
                _list->erase(std::next(entry).base());
                return;
            }
        }
    }

    // What they throw reaches the caller, and the rest is not called.
    void operator()(Arguments... arguments) const {
        if (!_list || _list->empty()) return;
        for (const auto& entry : std::vector(*_list)) {
            const bool ended = entry->removed || (entry->name && !entry->target);
            if (!ended) entry->call(arguments...);
        }
    }
    void Invoke(Arguments... arguments) const { (*this)(arguments...); }

    bool HasListeners() const { return Count() > 0; }
    std::size_t Count() const { return _list ? _list->size() : 0; }
    void Clear() {
        if (_list) Erase(*_list, [](const auto&) { return true; });
    }

private:
    struct AnyName {
        virtual ~AnyName() = default;
    };
    template <class Owner>
    struct Name : AnyName {
        explicit Name(void (Owner::*value)(Arguments...)) : operation(value) {}
        void (Owner::*operation)(Arguments...);
    };
    struct Entry {
        Callback call;
        std::shared_ptr<AnyName> name;
        Handle<const Object> target;
        bool removed = false;
    };
    using List = std::vector<std::shared_ptr<Entry>>;

    template <class Matches>
    static void Erase(List& list, Matches matches) {
        std::erase_if(list, [&](const auto& entry) {
            const bool remove = matches(entry);
            if (remove) entry->removed = true;
            return remove;
        });
    }
    List& Entries() {
        if (!_list) _list = std::make_shared<List>();
        return *_list;
    }

    std::shared_ptr<List> _list;
};

}
