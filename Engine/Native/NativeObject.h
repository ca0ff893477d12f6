#pragma once

#include <functional>
#include <map>

#include "Engine/Native/NativeValue.h"

namespace Nimb::Engine {

// What can be called by names across the bridge: a stand-in for a class of the device, an object that such a class
// made, or an object of the game that the device calls back. It lists what it offers in its constructor:
//     PushManager::PushManager() {
//         Method("cancelLocalPush", &PushManager::CancelLocalPush);
//     }
class NativeObject : public std::enable_shared_from_this<NativeObject> {
public:
    virtual ~NativeObject() = default;
    NativeObject(const NativeObject&) = delete;
    NativeObject& operator=(const NativeObject&) = delete;

    // Throws a NativeException for a method that is not there or takes something else.
    template <class Result = void, class... Argument>
    Result Call(std::string_view method, Argument&&... arguments) {
        const NativeValue result = CallWith(method, {ToNative(std::forward<Argument>(arguments))...});
        if constexpr (!std::is_void_v<Result>) return FromNative<Result>(result);
    }
    template <class Value>
    Value Get(std::string_view field) {
        return FromNative<Value>(Read(field));
    }
    NativeValue CallWith(std::string_view method, const NativeArguments& arguments);

protected:
    NativeObject() = default;

    template <class Owner, class Result, class... Parameter>
    void Method(std::string name, Result (Owner::*method)(Parameter...)) {
        _methods[std::move(name)] = {sizeof...(Parameter), [this, method](const NativeArguments& arguments) {
                                         return Invoke(method, arguments, std::index_sequence_for<Parameter...>());
                                     }};
    }
    template <class Owner, class Value>
    void Field(std::string name, Value Owner::* field) {
        _fields[std::move(name)] = [this, field] { return ToNative(static_cast<Owner*>(this)->*field); };
    }

private:
    struct Callable {
        std::size_t parameterCount = 0;
        std::function<NativeValue(const NativeArguments&)> call;
    };

    template <class Owner, class Result, class... Parameter, std::size_t... Index>
    NativeValue Invoke(Result (Owner::*method)(Parameter...), const NativeArguments& arguments,
                       std::index_sequence<Index...>) {
        auto call = [&] {
            return (static_cast<Owner*>(this)->*method)(
                FromNative<std::remove_cvref_t<Parameter>>(arguments[Index])...);
        };
        if constexpr (std::is_void_v<Result>) {
            call();
            return {};
        } else {
            return ToNative(call());
        }
    }
    NativeValue Read(std::string_view field);

    std::map<std::string, Callable, std::less<>> _methods;
    std::map<std::string, std::function<NativeValue()>, std::less<>> _fields;
};

}
