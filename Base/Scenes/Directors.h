#pragma once

#include <functional>
#include <string_view>

#include "Base/Scenes/Fwd.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Base {

// End at once unless the director plays, or when it is paused already.
Task<> UntilStopAsync(Director& director, CancellationToken token = {});
Task<> UntilPauseAsync(Director& director, CancellationToken token = {});

// Until the director stops. One that plays already goes on, which is logged as an error.
Task<> PlayAsync(Director& director, CancellationToken token = {});
// From the start, whatever it was doing.
Task<> ReplayAsync(Director& director, CancellationToken token = {});

// The first of that name counts. These throw an InvalidOperationException when there is none.
void SearchTrackAndBind(Director& director, std::string_view trackName, Object* object);
// For all directors that play the timeline.
void SearchTrackAndMute(Director& director, std::string_view trackName, bool isMuted);
void SearchSignalAssetAndAddReaction(SignalReceiver& receiver, std::string_view signalName,
                                     std::function<void()> reaction);

}
