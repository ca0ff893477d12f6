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

// What events do whatever their arguments are. It is compiled once instead of with each kind of event.
class AnyEvent {
public:
    bool HasListeners() const { return Count() > 0; }
    std::size_t Count() const { return _list ? _list->size() : 0; }
    void Clear();

protected:
    struct AnyName {
        virtual ~AnyName() = default;
    };
    struct AnyEntry {
        std::shared_ptr<AnyName> name;
        Handle<const Object> target;
        bool removed = false;

        bool HasEnded() const { return removed || (name && !target); }
    };
    using List = std::vector<std::shared_ptr<AnyEntry>>;

    // Lasts until the returned subscription goes.
    Subscription Append(std::shared_ptr<AnyEntry> entry);
    // Lasts until it is removed or its target goes.
    void AppendNamed(std::shared_ptr<AnyEntry> entry);

    std::shared_ptr<List> _list;

private:
    List& Entries();
};

// Callbacks that are called in the order in which they were added. A call walks the list as it was at its start, but
// skips what was removed meanwhile.
template <class... Arguments>
class Event : public AnyEvent {
public:
    using Callback = std::function<void(Arguments...)>;

    // Lasts until the returned subscription goes.
    Subscription Subscribe(Callback callback) { return Append(std::make_shared<Entry>(std::move(callback))); }

    // Named by target and operation, so that Remove finds it. Ends by itself with the target.
    template <class Target, class Owner>
    void Add(Target& target, void (Owner::*operation)(Arguments...)) {
        auto call = [&target, operation](Arguments... arguments) {
            (target.*operation)(std::forward<Arguments>(arguments)...);
        };
        AppendNamed(std::make_shared<Entry>(std::move(call), std::make_shared<Name<Owner>>(operation), &target));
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
            if (!entry->HasEnded()) static_cast<const Entry&>(*entry).call(arguments...);
        }
    }
    void Invoke(Arguments... arguments) const { (*this)(arguments...); }

private:
    template <class Owner>
    struct Name : AnyName {
        explicit Name(void (Owner::*value)(Arguments...)) : operation(value) {}
        void (Owner::*operation)(Arguments...);
    };
    struct Entry : AnyEntry {
        explicit Entry(Callback callback, std::shared_ptr<AnyName> name = nullptr, Handle<const Object> target = {})
            : AnyEntry{std::move(name), std::move(target)}, call(std::move(callback)) {}
        Callback call;
    };
};

}
