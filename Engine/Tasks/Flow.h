#pragma once

#include <coroutine>
#include <string_view>
#include <type_traits>
#include <vector>

#include "Engine/Core/Object.h"

namespace Nimb::Engine {

template <class T>
consteval bool IsLambda() {
    return std::string_view(__PRETTY_FUNCTION__).find("T = (lambda at") != std::string_view::npos;
}

// The part of every coroutine that does not depend on its result. All running ones are known, so that those that still
// wait at the end of the process can be dropped.
class Flow {
public:
    // Flows outlive what starts them, so the objects that they were called on or with keep their memory until the end.
    template <class... Arguments>
    explicit Flow(Arguments&... arguments) {
        Link();
        (Hold(arguments), ...);
    }
    ~Flow();
    Flow(const Flow&) = delete;
    Flow& operator=(const Flow&) = delete;

    static std::size_t Count();
    // Destroys all that still wait. Nothing runs afterwards.
    static void DropAll();
    static bool AreDropped();

protected:
    std::coroutine_handle<> _handle;

private:
    void Link();

    template <class Argument>
    void Hold(Argument& argument) {
        using Type = std::remove_cv_t<Argument>;
        // A lambda that is a flow itself comes as a constant, one that is handed to a flow does not.
        static_assert(!IsLambda<Type>() || std::is_empty_v<Type> || !std::is_const_v<Argument>,
                      "The captures die with the lambda while the flow still runs; pass them as parameters.");
        if constexpr (std::is_base_of_v<Object, Type>) _holds.emplace_back(argument);
    }

    std::vector<LifeHold> _holds;
    Flow* _previous = nullptr;
    Flow* _next = nullptr;
};

}
