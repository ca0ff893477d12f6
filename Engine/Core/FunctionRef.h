#pragma once

#include <memory>
#include <type_traits>
#include <utility>

namespace Nimb::Engine {

template <class Signature>
class FunctionRef;

// A callable that is only called before the function it was handed to returns. It owns and allocates nothing.
template <class Result, class... Arguments>
class FunctionRef<Result(Arguments...)> {
public:
    template <class Callable>
        requires(!std::is_same_v<std::remove_cvref_t<Callable>, FunctionRef> &&
                 std::is_invocable_r_v<Result, Callable&, Arguments...>)
    FunctionRef(Callable&& callable)
        : _target(const_cast<void*>(static_cast<const void*>(std::addressof(callable)))),
          _call([](void* target, Arguments... arguments) -> Result {
              return (*static_cast<std::remove_reference_t<Callable>*>(target))(std::forward<Arguments>(arguments)...);
          }) {}

    Result operator()(Arguments... arguments) const { return _call(_target, std::forward<Arguments>(arguments)...); }

private:
    void* _target;
    Result (*_call)(void*, Arguments...);
};

}
