/*
 * Ties pushes and pauses of the game's music to the life of scene objects. A stack behaviour
 * pushes and pops its event either with enable and disable or with start and destroy;
 * _keepWhenDisable chooses the pair and must not change between the two halves. A pause behaviour
 * uses itself as the key from start to destroy.
 */
#include "Framework/Sound/GameBgmBehaviours.h"

namespace Nimb::Framework {

namespace {

const RegisterComponent<GameBgmStackPlayBehaviour> registeredGameBgmStackPlay;
const RegisterComponent<GameBgmPauseBehaviour> registeredGameBgmPause;

SoundStop FadeIf(bool isWanted) { return isWanted ? SoundStop::AllowFadeOut : SoundStop::Immediately; }

}

GameBgmPlayer* GameBgmStackPlayBehaviour::GameBgmPlayer() const {
    // A disposed player has already emptied its stack, so callers treat it like one that was never
    // injected.
    return _gameBgmPlayer && !_gameBgmPlayer->IsDisposed ? _gameBgmPlayer.target : nullptr;
}

void GameBgmStackPlayBehaviour::PushPlay() {
    if (auto* player = GameBgmPlayer()) player->PushPlay(GetGuid(), FadeIf(_fadeoutOnEnable));
}
void GameBgmStackPlayBehaviour::PopPlay() {
    if (auto* player = GameBgmPlayer()) player->PopPlay(GetGuid(), FadeIf(_fadeoutOnDisable));
}

void GameBgmStackPlayBehaviour::OnEnable() {
    if (!_keepWhenDisable) PushPlay();
}
void GameBgmStackPlayBehaviour::OnStart() {
    if (_keepWhenDisable) PushPlay();
}
void GameBgmStackPlayBehaviour::OnDisable() {
    if (!_keepWhenDisable) PopPlay();
}
void GameBgmStackPlayBehaviour::OnDestroy() {
    if (_keepWhenDisable) PopPlay();
}

void GameBgmStackPlayBehaviour::Describe(ComponentRecord<GameBgmStackPlayBehaviour>& record) {
    using Self = GameBgmStackPlayBehaviour;
    record.Field("_bgmEvent", &Self::_bgmEvent);
    record.Field("_fadeoutOnEnable", &Self::_fadeoutOnEnable);
    record.Field("_fadeoutOnDisable", &Self::_fadeoutOnDisable);
    record.Field("_keepWhenDisable", &Self::_keepWhenDisable);
    record.Injects<&Self::_gameBgmPlayer>();
}

void GameBgmPauseBehaviour::OnStart() {
    // Without a player _isPausing stays false, which keeps OnDestroy from reaching through the
    // empty _gameBgmPlayer.
    if (!_gameBgmPlayer) return;
    _gameBgmPlayer->Pause(this, SoundStop::AllowFadeOut);
    _isPausing = true;
}

void GameBgmPauseBehaviour::OnDestroy() {
    if (_isPausing && !_gameBgmPlayer->IsDisposed) _gameBgmPlayer->Resume(this);
}

void GameBgmPauseBehaviour::Describe(ComponentRecord<GameBgmPauseBehaviour>& record) {
    record.Injects<&GameBgmPauseBehaviour::_gameBgmPlayer>();
}

}
