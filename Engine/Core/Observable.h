#pragma once

#include <exception>
#include <functional>
#include <utility>

#include "Engine/Core/Event.h"

namespace Nimb::Engine {

// What a stream tells its subscriber. After the end of either kind nothing more comes.
template <class T>
struct Observer {
    std::function<void(const T&)> OnNext;
    std::function<void()> OnCompleted;
    std::function<void(const std::exception_ptr&)> OnError;
};

// Values as they happen, for whoever listens at that time.
template <class T>
class Subject {
public:
    Subscription Subscribe(Observer<T> observer) {
        if (_hasEnded) {
            if (!_error && observer.OnCompleted) observer.OnCompleted();
            if (_error && observer.OnError) observer.OnError(_error);
            return {};
        }
        Subscription next = observer.OnNext ? _next.Subscribe(std::move(observer.OnNext)) : Subscription();
        Subscription end = _end.Subscribe([observer = std::move(observer)](const std::exception_ptr& error) {
            if (!error && observer.OnCompleted) observer.OnCompleted();
            if (error && observer.OnError) observer.OnError(error);
        });
        auto both = std::make_shared<std::pair<Subscription, Subscription>>(std::move(next), std::move(end));
        return Subscription([both] {
            both->first.Dispose();
            both->second.Dispose();
        });
    }
    Subscription Subscribe(std::function<void(const T&)> onNext) { return Subscribe(Observer<T>{std::move(onNext)}); }

    void Next(const T& value) {
        if (!_hasEnded) _next(value);
    }
    void Complete() { End(nullptr); }
    void Fail(std::exception_ptr error) { End(std::move(error)); }
    bool HasEnded() const { return _hasEnded; }
    // Forgets the subscribers without a word to them.
    void Dispose() {
        _hasEnded = true;
        _next.Clear();
        _end.Clear();
    }

private:
    void End(std::exception_ptr error) {
        if (std::exchange(_hasEnded, true)) return;
        _error = std::move(error);
        _next.Clear();
        // A listener may destroy this subject.
        const auto end = std::exchange(_end, {});
        end(_error);
    }

    Event<const T&> _next;
    Event<const std::exception_ptr&> _end;
    std::exception_ptr _error;
    bool _hasEnded = false;
};

// A value that tells when it changes. Subscribers hear the current one at once.
template <class T>
class ObservableValue {
public:
    explicit ObservableValue(T value = {}) : _value(std::move(value)) {}

    const T& Get() const { return _value; }
    // Silent when nothing changes.
    void Set(T value) {
        if (!(_value == value)) SetAndNotify(std::move(value));
    }
    void SetAndNotify(T value) {
        _value = std::move(value);
        _changes.Next(T(_value));
    }

    Subscription Subscribe(Observer<T> observer) {
        if (observer.OnNext) observer.OnNext(T(_value));
        return _changes.Subscribe(std::move(observer));
    }
    Subscription Subscribe(std::function<void(const T&)> onNext) { return Subscribe(Observer<T>{std::move(onNext)}); }
    // Without the current value.
    Subscription SubscribeChanges(std::function<void(const T&)> onNext) {
        return _changes.Subscribe(std::move(onNext));
    }
    // Subscribers hear that it is completed.
    void Complete() { _changes.Complete(); }

private:
    T _value;
    Subject<T> _changes;
};

}
