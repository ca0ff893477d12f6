/*
 * Turns the stop and pause events of a director into tasks, and finds tracks and signals by name.
 * The waits look at the director's state before they subscribe, because an event that has already
 * been raised would not end them.
 */
#include "Base/Scenes/Directors.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Timelines/Director.h"
#include "Engine/Timelines/Signals.h"
#include "Engine/Timelines/Timeline.h"

namespace Nimb::Base {

namespace {

constexpr DebugLogger engineExtensionMethodsLogger{"EngineExtensionMethods"};

Task<> UntilAsync(Event<Director&>& event, CancellationToken token) {
    // The listener and the wait condition share the flag, so it lives as long as either of them.
    // The subscription is a local of the coroutine and is kept for the whole wait.
    const auto hasHappened = std::make_shared<bool>(false);
    const Subscription subscription = event.Subscribe([hasHappened](Director&) { *hasHappened = true; });
    co_await WaitUntil([hasHappened] { return *hasHappened; }, std::move(token));
}

Track& FindTrack(const Director& director, std::string_view name) {
    // A director without a timeline ends in the same exception as a name that is not found.
    if (const Timeline* timeline = director.Timeline()) {
        for (Track* track : timeline->OutputTracks()) {
            if (track->Name == name) return *track;
        }
    }
    throw InvalidOperationException("The timeline has no track " + std::string(name));
}

}

Task<> UntilStopAsync(Director& director, CancellationToken token) {
    return director.IsPlaying() ? UntilAsync(director.OnStopped, std::move(token)) : Task<>();
}

Task<> UntilPauseAsync(Director& director, CancellationToken token) {
    return director.State() == PlayState::Paused ? Task<>() : UntilAsync(director.OnPaused, std::move(token));
}

Task<> PlayAsync(Director& director, CancellationToken token) {
    if (director.IsPlaying())
        engineExtensionMethodsLogger.Error(&director,
                                           "이미 재생 중인 타임라인을 다시 재생했습니다: " + director.Name());
    // Play has to come before the wait, since UntilStopAsync returns a finished task for a
    // director that is not playing.
    director.Play();
    return UntilStopAsync(director, std::move(token));
}

Task<> ReplayAsync(Director& director, CancellationToken token) {
    // Stopping first keeps PlayAsync from finding the director still playing and logging an error.
    // Evaluate then applies the state at time 0 before playback begins.
    director.Stop();
    director.SetTime(0);
    director.Evaluate();
    return PlayAsync(director, std::move(token));
}

void SearchTrackAndBind(Director& director, std::string_view trackName, Object* object) {
    director.SetBinding(FindTrack(director, trackName), object);
}

void SearchTrackAndMute(Director& director, std::string_view trackName, bool isMuted) {
    FindTrack(director, trackName).IsMuted = isMuted;
}

void SearchSignalAssetAndAddReaction(SignalReceiver& receiver, std::string_view signalName,
                                     std::function<void()> reaction) {
    EventList* list = receiver.FindReaction(signalName);
    // Only a signal that the receiver already has a list for can get another reaction; no list is
    // created here.
    if (!list) throw InvalidOperationException("The receiver knows no signal " + std::string(signalName));
    list->AddListener(std::move(reaction));
}

}
