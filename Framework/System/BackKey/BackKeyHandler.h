#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Core/Object.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// What the back key does on one screen. The newest callback is asked first, until one has handled the key.
class BackKeyHandler : public Object {
public:
    // Tells whether it has handled the key.
    using Callback = std::function<bool()>;
    using Action = std::function<void()>;

    BackKeyHandler() { _callbacks.reserve(8); }

    // Entries last until their owner erases them or is gone.
    void Push(const Object& owner, Callback callback, std::string nameForLog);
    void Push(const Object& owner, Action action);
    // The callback decides whether it has handled the key.
    void PushOptional(const Object& owner, Callback callback);
    // Erases itself before it runs.
    void PushOneShot(const Object& owner, Action action);
    // Swallows the key.
    void PushDoNothing(const Object& owner);
    // Below all others, so that it runs only when nothing else does.
    void PushFallback(const Object& owner, Action action);
    // The newest one of this owner.
    void Erase(const Object& owner);

    bool Invoke();

    // "PopupStack.Open" for a lambda made in PopupStack::Open.
    static std::string GetNiceName(const std::type_info& method);

private:
    struct CallbackInfo {
        // Compared by its address, as owners also erase while they are being destroyed.
        const Object* Obj;
        Handle<const Object> Life;
        BackKeyHandler::Callback Callback;
        std::string NameForLog;
        bool IsErased = false;
    };
    using Entry = std::shared_ptr<CallbackInfo>;

    static Entry MakeEntry(const Object& owner, Callback callback, std::string nameForLog);
    static Callback Handled(Action action);
    void Remove(std::vector<Entry>::iterator entry);

    // The oldest first.
    std::vector<Entry> _callbacks;
};

}
