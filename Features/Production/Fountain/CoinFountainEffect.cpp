/*
 * Plays one of three timelines on the fountain: idle, collectible or collecting. Changes between
 * them go through Play, which stops the current timeline before it starts the next. Switching the
 * object off stores the current time, and switching it on takes it up again.
 */
#include "Features/Production/Fountain/CoinFountainEffect.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Buildings/SyncWorldSceneObjectBehaviour.h"

namespace Nimb::Game {

void CoinFountainEffect::Initialize(const SegmentRecord& fountain) { _syncer->ChangeSyncTarget(fountain.Guid); }

void CoinFountainEffect::SetCollectible(bool collectible) {
    Play(collectible ? _collectibleLoopTimeline : _idleLoopTimeline);
}

void CoinFountainEffect::PlayCollect() {
    Play(_playCollectTimeline);
    _collectEnd = _playCollectTimeline->OnStopped.Subscribe([this](Director&) {
        // An inactive object starts nothing here. The collect timeline stays the current one, so
        // OnEnable plays that again.
        if (Owner().IsActiveInHierarchy()) Play(_idleLoopTimeline);
    });
}

void CoinFountainEffect::Play(const Handle<Director>& timeline) {
    // Dropped before the old timeline is stopped, so that breaking off a collect cannot start the
    // idle loop through its end handler.
    _collectEnd.Dispose();
    if (_curTimeline) _curTimeline->Stop();
    _curTimeline = timeline;
    _curTimeline->Play();
}

void CoinFountainEffect::OnDisable() {
    if (_curTimeline) _curTimelineTime = _curTimeline->Time();
}

void CoinFountainEffect::OnEnable() {
    // Nothing has been played before the first Play, so there is nothing to take up.
    if (!_curTimeline) return;
    _curTimeline->Play();
    _curTimeline->SetTime(_curTimelineTime);
}

void CoinFountainEffect::Describe(ComponentRecord<CoinFountainEffect>& record) {
    using Self = CoinFountainEffect;
    record.Fields<&Self::_idleLoopTimeline, &Self::_collectibleLoopTimeline, &Self::_playCollectTimeline,
                  &Self::_syncer>();
}

namespace {
const RegisterComponent<CoinFountainEffect> registeredCoinFountainEffect;
}

}
