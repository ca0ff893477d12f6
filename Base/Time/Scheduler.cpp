/*
 * Runs callbacks once their time on the game's clock has come. Register appends to a list; Tick
 * sorts it if needed, runs the due items from the front and then erases those it has begun.
 * SubScheduler and TimedCall wrap a callback before they hand it on: the one drops its token after
 * the run, the other first checks that its owner and its action still exist. SchedulerUtils issues
 * the tokens for callers that bring none.
 */
#include "Base/Time/Scheduler.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Base {

namespace {
constexpr DebugLogger schedulerLogger{"Scheduler"};
}

UtcTime Scheduler::Now() const { return ClockUtils::Now(_clock); }

void Scheduler::Register(ScheduledItemToken token, UtcTime time, ScheduledAction action) {
    if (_isDisposed) return;
    // Sorting waits for the next tick, which may find many new ones.
    if (!_scheduledItems.empty() && time < _scheduledItems.back().Time) _isDirty = true;
    _scheduledItems.push_back({time, std::move(action), token});
}

bool Scheduler::TryCancel(ScheduledItemToken token) {
    if (_isDisposed) return true;
    if (token == ScheduledItemToken::Invalid) return false;
    const auto found = std::ranges::find(_scheduledItems, token, &ScheduledItem::Token);
    if (found == _scheduledItems.end()) return false;
    // The item itself stays until its time, so that a pass that is on its way keeps its place.
    found->Action = {};
    return true;
}

void Scheduler::Cancel2(ScheduledItemToken token) {
    if (!TryCancel(token)) throw Exception("스케쥴된 아이템이 아닙니다: " + token.ToString());
}

void Scheduler::Tick() {
    if (_scheduledItems.empty()) return;
    // The sort is stable so that items with equal times run in the order of their registration.
    if (std::exchange(_isDirty, false)) std::ranges::stable_sort(_scheduledItems, {}, &ScheduledItem::Time);
    const UtcTime now = Now();
    const auto isDue = [now](const ScheduledItem& item) { return item.Time <= now; };
    // Counted once before the pass. What a callback registers lands behind these items and waits
    // for the next tick, so a callback that registers itself for the present moment cannot keep
    // the loop going forever.
    const auto dueCount =
        static_cast<std::size_t>(std::ranges::find_if_not(_scheduledItems, isDue) - _scheduledItems.begin());
    std::size_t done = 0;
    bool goesOn = true;
    // A callback may register, cancel and dispose.
    while (goesOn && done < dueCount && !_isDisposed) {
        // The action is moved out first, because its own callback may make the vector grow or
        // clear it. The index advances before the call, so an action that throws is erased as well
        // and does not run again.
        goesOn = TryRun(std::exchange(_scheduledItems[done++].Action, {}));
    }
    // Dispose has already cleared the list, and erasing from it by the old count would run past
    // its end.
    if (!_isDisposed) _scheduledItems.erase(_scheduledItems.begin(), _scheduledItems.begin() + std::ptrdiff_t(done));
}

bool Scheduler::TryRun(const ScheduledAction& action) {
    try {
        // A cancelled item has no Run and counts as a success, so the pass goes on.
        if (action.Run) action.Run();
        return true;
    } catch (...) {
        schedulerLogger.Error("스케쥴된 함수를 실행하던 도중 예외가 발생했습니다: " + FullTypeName(*action.Source));
        schedulerLogger.Exception(std::current_exception());
        return false;
    }
}

void Scheduler::Dispose() {
    _isDisposed = true;
    _scheduledItems.clear();
}

void SubScheduler::Register(ScheduledItemToken token, UtcTime time, ScheduledAction action) {
    // Handed on by itself, or the log of a failure would name the wrapper below instead of the
    // caller's callable.
    const std::type_info* source = action.Source;
    auto run = [tokens = _tokens, token, run = std::move(action.Run)] {
        // Also when the callback fails, or a later CancelAll would stumble over it.
        const Subscription forget([&] { Forget(*tokens, token); });
        run();
    };
    _scheduler.Register(token, time, ScheduledAction(std::move(run), source));
    _tokens->push_back(token);
}

bool SubScheduler::TryCancel(ScheduledItemToken token) {
    if (!Forget(*_tokens, token)) return false;
    _scheduler.Cancel2(token);
    return true;
}

void SubScheduler::CancelAll() {
    // A callback may call this while it runs: its token is still in the list here, and Scheduler
    // keeps the item until the end of the pass, so Cancel2 finds it and does not throw.
    for (const ScheduledItemToken token : *_tokens) _scheduler.Cancel2(token);
    _tokens->clear();
}

bool SubScheduler::Forget(Tokens& tokens, ScheduledItemToken token) {
    const auto found = std::ranges::find(tokens, token);
    if (found == tokens.end()) return false;
    tokens.erase(found);
    return true;
}

void TimedCall::Set(IScheduler& scheduler, UtcTime time, ScheduledAction action) {
    const std::type_info* source = action.Source;
    // Releases the earlier action. Its item stays in the scheduler but can no longer lock its weak
    // pointer, and so does nothing when its time comes.
    _action = std::make_shared<ScheduledAction>(std::move(action));
    auto run = [owner = _owner, waiting = std::weak_ptr(_action)] {
        // It may set the next one.
        const auto due = waiting.lock();
        if (due && owner) due->Run();
    };
    SchedulerUtils::Register(scheduler, time, ScheduledAction(std::move(run), source));
}

ScheduledItemToken SchedulerTokenIssuer::Issue() {
    // One count for all schedulers, starting at 0, so that it does not begin with Invalid, which
    // is -1.
    static int nextToken = 0;
    return ScheduledItemToken(nextToken++);
}

ScheduledItemToken SchedulerUtils::Register(IScheduler& scheduler, UtcTime time, ScheduledAction action) {
    const ScheduledItemToken token = SchedulerTokenIssuer::Issue();
    scheduler.Register(token, time, std::move(action));
    return token;
}

Task<> SchedulerUtils::WaitUntilAsync(IScheduler& scheduler, UtcTime time) {
    CompletionSource<> source;
    // The task is returned at once; the tick that finds the time due completes it through this
    // copy of the source.
    Register(scheduler, time, [source]() mutable { source.TrySetResult(); });
    return source.GetTask();
}

}
