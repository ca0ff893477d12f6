#pragma once

#include <array>
#include <memory>

#include "Base/Collections/ListDictionary.h"
#include "Base/Geometry/BitField.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Task.h"
#include "Game/Interruptions/Fwd.h"
#include "Model/Events/GameModes.h"

namespace Nimb::Game {

// What a reservation carries to its handler. Each handler knows the class of its own.
struct InterruptionArgument {
    virtual ~InterruptionArgument() = default;
};
using SharedInterruptionArgument = std::shared_ptr<const InterruptionArgument>;

struct IInterruptionHandler {
    virtual ~IInterruptionHandler() = default;
    virtual void OnReserved(const SharedInterruptionArgument& argument) = 0;
    // To the end: until its popups are closed and its flows are over.
    virtual Task<> PlayAsync() = 0;
};

// Shows what comes up unasked, one after the other, as soon as the lock allows it. The lowest type goes first, and
// those of one type in the order in which they came.
class InterruptionManager : public Object {
public:
    InterruptionManager(Container& container, const InterruptionLock& lock) : _container(container), _lock(lock) {}

    // Handlers are made when they are needed, with the services of the scene.
    template <class Handler>
    void BindHandler(InterruptionType interruptionType) {
        _makers[IndexOf(interruptionType)] = [](Container& container) {
            return std::shared_ptr<IInterruptionHandler>(container.Instantiate<Handler>());
        };
    }
    bool HasHandler(InterruptionType interruptionType) const { return _makers[IndexOf(interruptionType)] != nullptr; }
    // A type that no feature has bound is logged and never played.
    void Reserve(InterruptionType interruptionType, SharedInterruptionArgument argument = nullptr);
    // Throws what the handler ends with, or an InvalidOperationException for a type without one. Cancelled when the
    // scene ends before its turn.
    Task<> ReserveAndWaitUntilCompleteAsync(InterruptionType interruptionType,
                                            SharedInterruptionArgument argument = nullptr);

    // Until the last one of the type has been played.
    bool IsReserved(InterruptionType interruptionType) const { return _reserved[static_cast<int>(interruptionType)]; }
    bool AnyReserved() const { return _reserved != BitField32(); }
    // The next one of the type that waits. Null when there is none.
    IInterruptionHandler* FirstOrDefault(InterruptionType interruptionType) const;

private:
    using Handler = std::shared_ptr<IInterruptionHandler>;
    struct ReservedInterruptionHandlerEntry {
        Game::InterruptionManager::Handler Handler;
        CompletionSource<> End;
    };

    static std::size_t IndexOf(InterruptionType interruptionType);
    Handler TakeHandler(InterruptionType interruptionType);
    Task<> Add(InterruptionType interruptionType, const SharedInterruptionArgument& argument);
    Task<> RunAsync();
    Task<> PlayFirstAsync(InterruptionType interruptionType);
    void CancelAll();

    Container& _container;
    const InterruptionLock& _lock;
    std::array<std::function<Handler(Container&)>, static_cast<std::size_t>(InterruptionType::OneShot) + 1> _makers;
    ListDictionary<InterruptionType, std::shared_ptr<ReservedInterruptionHandlerEntry>> _handlers;
    ListDictionary<InterruptionType, Handler> _handlerPool;
    BitField32 _reserved;
    bool _running = false;
};

}
