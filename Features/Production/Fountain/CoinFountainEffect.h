#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Timelines/Director.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Game {

class SyncWorldSceneObjectBehaviour;

// The water of the fountain, and what glitters in it when there is something to collect.
class CoinFountainEffect : public Component {
public:
    void Initialize(const SegmentRecord& fountain);
    void SetCollectible(bool collectible);
    // The fountain rests afterwards.
    void PlayCollect();

    // It goes on where it was.
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<CoinFountainEffect>& record);

private:
    void Play(const Handle<Director>& timeline);

    Handle<Director> _idleLoopTimeline, _collectibleLoopTimeline, _playCollectTimeline;
    Handle<SyncWorldSceneObjectBehaviour> _syncer;
    Handle<Director> _curTimeline;
    double _curTimelineTime = 0;
    Subscription _collectEnd;
};

}
