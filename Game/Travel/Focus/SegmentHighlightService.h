#pragma once

#include "Framework/System/ISoundPlayer.h"
#include "Game/Openers/WayHome.h"
#include "Game/Travel/Focus/RectLightWallBlingEffect.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

// Brings the player home, turns the camera to one of his buildings, and lets light rise around it.
class SegmentHighlightService : public Object {
public:
    SegmentHighlightService(const SegmentRecordSet& segments, const RectLightWallBlingEffectFactory& effects,
                            const RoamingModeCameraHandlerProvider& cameraHandlerProvider,
                            Framework::ISoundPlayer& soundPlayer, IWayHome& home)
        : _segments(segments),
          _lightWall(MakeOwned<SegmentLightWall>(effects)),
          _cameraHandlerProvider(cameraHandlerProvider),
          _soundPlayer(soundPlayer),
          _home(home) {}

    // Throws a KeyNotFoundException for a building that is not there.
    Task<> HighlightAsync(SegmentGuid segmentGuid);
    Task<> HighlightAsync(const SegmentRecord& segmentRecord) { return HighlightAsync(segmentRecord.Guid); }

private:
    void TurnCameraTo(const SegmentRecord& segmentRecord) const;

    const SegmentRecordSet& _segments;
    const Owned<SegmentLightWall> _lightWall;
    const RoamingModeCameraHandlerProvider& _cameraHandlerProvider;
    Framework::ISoundPlayer& _soundPlayer;
    IWayHome& _home;
};

}
