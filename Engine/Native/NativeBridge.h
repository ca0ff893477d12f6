#pragma once

#include "Engine/Native/NativeObject.h"

// The way to what belongs to the device: stores, notifications, sign-ins. On a phone the maker's plugins stand behind
// the names of their classes; here stand-ins do, which do what a desktop can and refuse the rest as a phone would.
// Everything is called on the main thread. No answer comes within the call that asked for it.
namespace Nimb::Engine {

namespace Native {

// The static side of a class. Throws a NativeException for one that is not there.
NativeObject& Class(std::string_view name);
// A new object of the class, which lives as long as someone refers to it.
NativeReference New(std::string_view name);

// For the stand-ins. Calls the operation of that name on the components of that scene object, at the start of the next
// frame. Messages keep their order, and those to nobody are dropped. May be called from any thread.
void SendMessage(std::string object, std::string operation, std::string text = {});
// Calls an object of the game on another thread, as phones do. Such calls come one after another.
void CallBack(NativeReference object, std::string method, NativeArguments arguments = {});
void Register(std::string name, NativeReference (*make)());

}

// Stands in the source file of a stand-in:
//     const RegisterNativeClass<PushManager> registered("com.corvish.push.PushManager");
template <class T>
struct RegisterNativeClass {
    explicit RegisterNativeClass(std::string name) {
        Native::Register(std::move(name), []() -> NativeReference { return std::make_shared<T>(); });
    }
};

}
