#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "Base/Time/Fwd.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"

namespace Nimb::Base {

struct ScheduledItemToken : IntLike<ScheduledItemToken> {
    using IntLike::IntLike;
    static const ScheduledItemToken Invalid;
};
inline constexpr ScheduledItemToken ScheduledItemToken::Invalid{-1};

// Remembers what it was made from, so that a failure can say so.
struct ScheduledAction {
    ScheduledAction() = default;
    template <class Callable>
        requires std::is_invocable_v<Callable&>
    ScheduledAction(Callable callable) : Run(std::move(callable)), Source(&typeid(Callable)) {}
    ScheduledAction(std::function<void()> run, const std::type_info* source) : Run(std::move(run)), Source(source) {}

    std::function<void()> Run;
    const std::type_info* Source = nullptr;
};

// Calls back at a given time of the game.
struct IScheduler {
    virtual ~IScheduler() = default;
    virtual UtcTime Now() const = 0;
    // A time that is past comes in the next frame.
    virtual void Register(ScheduledItemToken token, UtcTime time, ScheduledAction action) = 0;
    // False when nothing waits under the token.
    virtual bool TryCancel(ScheduledItemToken token) = 0;
    // For tokens that must be there.
    virtual void Cancel2(ScheduledItemToken token) = 0;
};

class Scheduler : public Object, public IScheduler, public ITickable, public IDisposable {
public:
    using Interfaces = Types<IScheduler, ITickable, IDisposable>;

    explicit Scheduler(const IClock& clock) : _clock(clock) {}

    UtcTime Now() const override;
    void Register(ScheduledItemToken token, UtcTime time, ScheduledAction action) override;
    bool TryCancel(ScheduledItemToken token) override;
    // Throws an exception when nothing waits under the token.
    void Cancel2(ScheduledItemToken token) override;

    // A callback that fails ends the pass; what is due behind it comes in the next frame.
    void Tick() override;
    // From here on it takes nothing and can cancel everything.
    void Dispose() override;

private:
    struct ScheduledItem {
        UtcTime Time;
        // Empty once it is cancelled or has begun.
        ScheduledAction Action;
        ScheduledItemToken Token;
    };

    static bool TryRun(const ScheduledAction& action);

    const IClock& _clock;
    // In the order of their times unless it is dirty.
    std::vector<ScheduledItem> _scheduledItems;
    bool _isDirty = false;
    bool _isDisposed = false;
};

// Remembers what was registered through it, so that a feature can cancel all of its callbacks when it ends.
class SubScheduler : public IScheduler {
public:
    explicit SubScheduler(IScheduler& scheduler) : _scheduler(scheduler) {}

    UtcTime Now() const override { return _scheduler.Now(); }
    void Register(ScheduledItemToken token, UtcTime time, ScheduledAction action) override;
    bool TryCancel(ScheduledItemToken token) override;
    // Unlike that of the scheduler, this takes any token.
    void Cancel2(ScheduledItemToken token) override { TryCancel(token); }
    void CancelAll();

private:
    using Tokens = std::vector<ScheduledItemToken>;

    static bool Forget(Tokens& tokens, ScheduledItemToken token);

    IScheduler& _scheduler;
    // A callback may be the end of this object.
    std::shared_ptr<Tokens> _tokens = std::make_shared<Tokens>();
};

// One callback of an object, such as the next refresh of a screen. It ends with the object's life.
class TimedCall {
public:
    explicit TimedCall(const Object& owner) : _owner(owner) {}

    // Replaces the earlier one.
    void Set(IScheduler& scheduler, UtcTime time, ScheduledAction action);
    void Cancel() { _action.reset(); }

private:
    Handle<const Object> _owner;
    // The scheduler only knows it weakly, and may be gone before the owner.
    std::shared_ptr<ScheduledAction> _action;
};

namespace SchedulerTokenIssuer {

ScheduledItemToken Issue();

}

namespace SchedulerUtils {

ScheduledItemToken Register(IScheduler& scheduler, UtcTime time, ScheduledAction action);
Task<> WaitUntilAsync(IScheduler& scheduler, UtcTime time);

}

}
