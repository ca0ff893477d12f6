#pragma once

#include <coroutine>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "Engine/Core/Object.h"

namespace Nimb::Engine {

template <class T>
consteval bool IsLambda() {
    return std::string_view(__PRETTY_FUNCTION__).find("T = (lambda at") != std::string_view::npos;
}

// How long services last that were made together: those of a scene, or of a game mode within it. The flows on them, and
// on all objects that were given them, end just before, while everything that their locals give back to is still there.
class Lifetime {
public:
    explicit Lifetime(std::shared_ptr<Lifetime> outer) : _outer(std::move(outer)) {}

    void End();
    bool IsOver() const { return _isOver || (_outer && _outer->IsOver()); }
    bool IsWithin(const Lifetime& other) const { return this == &other || (_outer && _outer->IsWithin(other)); }

private:
    std::shared_ptr<Lifetime> _outer;
    bool _isOver = false;
};

// The part of every coroutine that does not depend on its result. All running ones are known.
//
// A flow ends with the lifetime of the object that it was called on, so that after each await all services are still
// there. One without an object, such as a lambda, may refer to locals of the flow that started it, and ends with that
// one. But if nobody keeps its task, it goes on.
class Flow : public Object {
public:
    // The objects that it was called on or with may die earlier, and keep their memory until it ends.
    template <class... Arguments>
    explicit Flow(Arguments&... arguments) : _owner(OwnerAmong(arguments...)) {
        Begin();
        (Hold(arguments), ...);
    }
    ~Flow() override;

    static std::size_t Count();
    // Destroys all that still wait. Nothing runs afterwards.
    static void DropAll();
    static bool AreDropped();

    // For awaiters.
    bool IsOver() const;
    void BeginToWait();
    void GoOn();
    void End() { std::exchange(_handle, nullptr).destroy(); }

protected:
    // Whether anybody waits for the result or still may.
    virtual bool IsWanted() const = 0;

    std::coroutine_handle<> _handle;

private:
    friend class Lifetime;

    void Begin();
    const std::shared_ptr<Lifetime>& CurrentLifetime() const;
    bool EndsWith(const Lifetime& lifetime) const;

    static const Object* OwnerAmong() { return nullptr; }
    template <class First, class... Others>
    static const Object* OwnerAmong(const First& first, const Others&...) {
        if constexpr (std::is_base_of_v<Object, First>) return &first;
        return nullptr;
    }
    template <class Argument>
    void Hold(Argument& argument) {
        using Type = std::remove_cv_t<Argument>;
        // A lambda that is a flow itself comes as a constant, one that is handed to a flow does not.
        static_assert(!IsLambda<Type>() || std::is_empty_v<Type> || !std::is_const_v<Argument>,
                      "The captures die with the lambda while the flow still runs; pass them as parameters.");
        if constexpr (std::is_base_of_v<Object, Type>) _holds.emplace_back(argument);
    }

    std::vector<LifeHold> _holds;
    const Object* _owner;
    // The flow that started this one. Without an owner it has the same lifetime.
    Handle<const Flow> _starter;
    // The one that goes on when this one waits or ends.
    Flow* _outer = nullptr;
    bool _isWaiting = false;
    Flow* _previous = nullptr;
    Flow* _next = nullptr;
};

// Lets a flow go on that waits, unless it has ended.
class Wakening {
public:
    explicit Wakening(Flow& flow) : _flow(flow) {}
    void operator()() const {
        if (_flow) _flow->GoOn();
    }

private:
    Handle<Flow> _flow;
};

// How flows wait for anything.
template <class Awaiter>
struct FlowAwaiter {
    bool await_ready() { return !Waiting.IsOver() && Inner.await_ready(); }
    void await_suspend(std::coroutine_handle<>) {
        Waiting.BeginToWait();
        if (Waiting.IsOver()) return Waiting.End();
        Inner.await_suspend(Wakening(Waiting));
    }
    decltype(auto) await_resume() { return Inner.await_resume(); }
    Flow& Waiting;
    Awaiter Inner;
};

}
