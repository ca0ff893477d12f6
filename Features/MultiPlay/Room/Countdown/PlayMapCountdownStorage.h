#pragma once

#include <optional>

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Features/MultiPlay/Room/State/SyncedRecords.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// The countdown that everybody sees, and a timer for each player. As with variables, whatever is done to them is only
// asked for, and done where the room's server is. Each process counts by itself.
class PlayMapCountdownStorage : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    explicit PlayMapCountdownStorage(const IPlayRoom& room) : _room(room) {}

    Event<const CountdownState&> OnSetCountdownRequested;
    Event<int> OnSetHighlightCountdownRequested;
    Event<const Mid&, const CountdownState&> OnSetPlayerTimerRequested;

    // In each frame, with the whole seconds that are left. None when it does not run.
    Event<std::optional<int>> OnCountdownUpdated;
    Event<const Mid&, std::optional<int>> OnPlayerTimerUpdated;
    // When the last second, the one called 0, is over.
    Event<> OnCountdownCompleted;
    Event<const Mid&> OnPlayerTimerCompleted;

    void StartCountdown(int seconds);
    // Starts it anew, with what that makes of its whole length.
    void ModifyCountdown(ArithmeticOperator arithmetic, int seconds);
    void PauseCountdown();
    void ResumeCountdown();
    void CancelCountdown() { OnSetCountdownRequested({}); }
    // The last seconds are shown large. -1 for none.
    void SetHighlightCountdown(int seconds) { OnSetHighlightCountdownRequested(seconds); }

    void StartPlayerTimer(const Mid& mid, int seconds);
    void ModifyPlayerTimer(const Mid& mid, ArithmeticOperator arithmetic, int seconds);
    void PausePlayerTimer(const Mid& mid);
    void ResumePlayerTimer(const Mid& mid);
    void CancelPlayerTimer(const Mid& mid) { OnSetPlayerTimerRequested(mid, {}); }

    const CountdownState& CurrentCountdownState() const { return _countdown.State; }
    // All zero for whoever never had one.
    CountdownState CurrentPlayerTimerState(const Mid& mid) const;
    // Until its end has been told.
    bool IsPlayerTimerRunning(const Mid& mid) const;
    int HighlightRangeNumber() const { return _highlightRangeNumber; }

    // What the room's server has decided.
    void SetState(const CountdownState& state);
    void SetState(const Mid& mid, const CountdownState& state);
    void SetHighlight(int seconds) { _highlightRangeNumber = seconds; }

    void Dispose() override;

private:
    struct Timer {
        CountdownState State;
        bool IsRunning = false;
        CancellationSource Loop;
    };
    using Tell = std::function<void(std::optional<int>)>;

    void Run(Timer& timer, const CountdownState& state, Tell tell, std::function<void()> complete);
    Task<> CountAsync(Timer& timer, CancellationToken token, Tell tell, std::function<void()> complete);

    const IPlayRoom& _room;
    Timer _countdown;
    Dictionary<Mid, Timer> _playerTimers;
    int _highlightRangeNumber = -1;
};

}
