#pragma once

#include <vector>

#include "Engine/Core/Object.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Hears of the back key while it is ignored.
struct IBackKeyIgnoreHandler {
    virtual ~IBackKeyIgnoreHandler() = default;
    virtual void Handle() = 0;
};

// Gives the back key to the newest handler that wants it.
class BackKeyManager : public Object, public ITickable {
public:
    using Interfaces = Types<ITickable>;

    explicit BackKeyManager(const BackKeyIgnoreFlag& ignoreFlag) : _ignoreFlag(ignoreFlag) {}

    void Tick() override;
    // As if the key was pressed, also while it is ignored.
    void ForceInvoke();

    // Handlers belong to whoever makes them, and leave by themselves when they are gone.
    void Add(BackKeyHandler& handler);
    void Remove(const BackKeyHandler& handler);
    Owned<BackKeyHandler> CreateAndAddHandler();

    void SetBackKeyIgnoreHandler(IBackKeyIgnoreHandler* handler) { _backKeyIgnoreHandler = handler; }

private:
    const BackKeyIgnoreFlag& _ignoreFlag;
    // The oldest first.
    std::vector<Handle<BackKeyHandler>> _handlers;
    Handle<IBackKeyIgnoreHandler> _backKeyIgnoreHandler;
};

}
