/*
 * Runs the part of the game that belongs to a dialogue event. RunAsync announces the event
 * together with a task for its end, then lets RunEventAsync do the work and settles that task with
 * success or the exception. RunEventAsync handles three types itself and looks for the rest among
 * the bound events.
 */
#include "Features/Onboarding/Events/DialogueEventRunner.h"

#include "Base/Types/KeySets.h"
#include "Base/Types/Value.h"
#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/Onboarding/LongTake/FirstTutorialModeEvent.h"
#include "Game/Gains/FakeItemGainFlow.h"

namespace Nimb::Game {

Task<> DialogueEventRunner::RunAsync(Framework::DialogueEventType eventType) {
    CompletionSource<> end;
    // Fired before the work begins, so listeners already hold the end task while the event runs.
    _signalBus.Fire(Framework::DialogueEventStartSignal{eventType, end.GetTask()});
    try {
        co_await RunEventAsync(eventType);
    } catch (...) {
        // Those who wait for the end must not wait for ever.
        end.TrySetException(std::current_exception());
        throw;
    }
    end.TrySetResult();
}

Task<> DialogueEventRunner::RunEventAsync(Framework::DialogueEventType eventType) {
    switch (eventType) {
        using enum Framework::DialogueEventType;
        case FirstTutorialMode: return _firstTutorialModeEvent->RunAsync(BuildingKeys::RocketCosmo);
        case BlueprintBuildHelp: return {};
        // Not awaited: the event counts as ended while the gain flow may still be running.
        case FakeItemGain: _fakeItemGainFlow.RunAsync(); return {};
        default: break;
    }
    // Only now, since they may tell stories themselves.
    for (IDialogueEvent* event : _container.ResolveAll<IDialogueEvent>()) {
        // The first event with the type wins.
        if (event->Type() == eventType) return event->RunAsync();
    }
    // This method is no coroutine, so the exception lands directly in the try block of RunAsync
    // and reaches those who wait for the end too.
    ThrowOutOfRange("eventType", static_cast<int>(eventType));
}

}
