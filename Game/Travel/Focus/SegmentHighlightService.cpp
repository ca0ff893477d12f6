/*
 * Draws the player's eye to a building in a fixed order: go home, start the camera's flight, wait
 * a little, then play the sound and raise the light. The task lasts until the light wall's own
 * hiding task is done.
 */
#include "Game/Travel/Focus/SegmentHighlightService.h"

#include "Engine/Tasks/Await.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "World/Camera/Passes/CameraPasses.h"

namespace Nimb::Game {

Task<> SegmentHighlightService::HighlightAsync(SegmentGuid segmentGuid) {
    // Shorter than the flight of 0.6 s, which is not awaited, so the light starts about 0.2 s
    // before the camera arrives.
    constexpr double pause = 0.4;
    co_await _home.ReturnAsync();
    TurnCameraTo(_segments[segmentGuid]);
    co_await Delay(pause);
    // Looked up anew, as the building may have been removed during the pause.
    const auto segment = _segments.TryGet(segmentGuid);
    if (!segment) co_return;
    _soundPlayer.PlayOneShot("event:/se/edit_block/pipoplacement_find_end");
    _lightWall->Show(*segment);
    co_await _lightWall->HideAfterAppearingAsync();
}

void SegmentHighlightService::TurnCameraTo(const SegmentRecord& segmentRecord) const {
    constexpr float flight = 0.6f;
    CameraState state = _cameraHandlerProvider.CameraState().MutateRootPosition(
        XZ(_cameraHandlerProvider.Translate(segmentRecord.Center()).ToUnit2F()));
    CameraStateUtils::ApplyInitialCameraState(_cameraHandlerProvider.CameraConfig, state);
    _cameraHandlerProvider.TweenAsync(state, flight);
}

}
