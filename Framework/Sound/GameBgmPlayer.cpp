/*
 * Plays one piece of music at a time from a stack of pushed events, with the world's music as its
 * base. Pushing pauses what is heard, and popping the top brings back what lies beneath. While a
 * pause key is held the stack may change but nothing starts; releasing the last key plays whatever
 * is then on top. The base begins with the first known phase and remembers its position across
 * pauses.
 */
#include "Framework/Sound/GameBgmPlayer.h"

#include <algorithm>

#include "Engine/Sound/Sound.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/Sound/SoundPlayer.h"

namespace Nimb::Framework {

namespace {

void SetDayParameter(bool isDay) { Sound::SetParameter("isDay", isDay ? 1.0f : 0.0f); }

}

GameBgmPlayer::GameBgmPlayer(SoundPlayer& soundPlayer, IDayNightPhaseProvider& phaseProvider)
    : _soundPlayer(soundPlayer),
      _phaseProvider(phaseProvider),
      _baseInstance(soundPlayer.Create(SoundEventNames::MusicWorld)) {
    _subscriptions +=
        phaseProvider.GetOnFirstPhase().Subscribe([this](DayNightPhase phase) { HandleFirstPhase(phase); });
    _subscriptions += phaseProvider.GetOnChangePhase().Subscribe(
        [this](DayNightPhase, DayNightPhase current) { UpdateDayNight(current); });
}

void GameBgmPlayer::HandleFirstPhase(DayNightPhase phase) {
    UpdateDayNight(phase);
    // A film or other music may have been quicker.
    if (!_pauseFlag && _stack.empty()) _soundPlayer.Play(_baseInstance);
}

void GameBgmPlayer::PushPlay(std::string_view path, SoundStop fade) { PushPlay(Sound::FindEvent(path).Id, fade); }
void GameBgmPlayer::PopPlay(std::string_view path, SoundStop fade) { PopPlay(Sound::FindEvent(path).Id, fade); }
bool GameBgmPlayer::IsPlaying(std::string_view path) const { return IsPlaying(Sound::FindEvent(path).Id); }
bool GameBgmPlayer::IsPlaying(const Guid& id) const {
    return std::ranges::find(_stack, id, &Entry::Id) != _stack.end();
}

void GameBgmPlayer::PushPlay(const Guid& id, SoundStop fade) {
    // What is held silent was paused then, and its place must not be lost.
    if (!_pauseFlag) PauseAudible(fade);
    const SoundInstance instance = _soundPlayer.Create(id);
    if (!_pauseFlag) _soundPlayer.Play(instance);
    // Pushed last, because PauseAudible above acts on the top of the stack and has to find the
    // former one.
    _stack.push_back({id, instance});
}

void GameBgmPlayer::PopPlay(const Guid& id, SoundStop fade) {
    const auto lowest = std::ranges::find(_stack, id, &Entry::Id);
    if (lowest == _stack.end()) return;
    // Read before the erase, which changes the top. With A below B, popping A leaves B playing,
    // while popping B resumes A.
    const bool wasOnTop = _stack.back().Id == id;
    _soundPlayer.Stop(lowest->Instance, fade);
    _stack.erase(lowest);
    if (!_pauseFlag && wasOnTop) ResumeAudible();
}

void GameBgmPlayer::Pause(const FlagOwner& key, SoundStop fade) {
    // An owner that pauses twice holds one pause, so a single Resume releases it.
    if (_pauseFlag.IndexOf(key) >= 0) return;
    if (_pauseFlag.Set(key)) PauseAudible(fade);
}

void GameBgmPlayer::Resume(const FlagOwner& key) {
    if (_pauseFlag.Unset(key)) ResumeAudible();
}

Subscription Play(GameBgmPlayer& music, const Guid& id, SoundStop fade) {
    music.PushPlay(id, fade);
    // The handle is tested on release because the player may be gone before the subscription.
    return Subscription([player = Handle(&music), id, fade] {
        if (player) player->PopPlay(id, fade);
    });
}

Subscription Hold(GameBgmPlayer& music, const FlagOwner& owner, SoundStop fade) {
    music.Pause(owner, fade);
    return Subscription([held = Handle(&music), owner] {
        if (held) held->Resume(owner);
    });
}

void GameBgmPlayer::PauseAudible(SoundStop fade) {
    if (!_stack.empty()) return _soundPlayer.Pause(_stack.back().Instance, fade);
    const auto phase = CurrentPhase();
    if (!phase) return;
    // Position and time of day are kept together, since ResumeBase returns to the position only
    // when the time of day still matches.
    _lastPauseTimelinePositionForMainBGM = _baseInstance.TimelineMilliseconds();
    _isLastPauseTimeDay = IsDaySound(*phase);
    _soundPlayer.Pause(_baseInstance, SoundStop::AllowFadeOut);
}

void GameBgmPlayer::ResumeAudible() {
    if (!_stack.empty()) return _soundPlayer.Play(_stack.back().Instance);
    if (const auto phase = CurrentPhase()) ResumeBase(IsDaySound(*phase));
}

void GameBgmPlayer::ResumeBase(bool isDay) {
    // Music pushed before the first phase saves nothing about the base. The defaults are then
    // night and position 0, so a night resumes at 0 and a day gets a new instance.
    if (isDay == _isLastPauseTimeDay) {
        // It may still be fading out, and would begin anew then.
        _soundPlayer.Pause(_baseInstance, SoundStop::Immediately);
        _baseInstance.SetTimelineMilliseconds(_lastPauseTimelinePositionForMainBGM);
    } else {
        _soundPlayer.Stop(_baseInstance, SoundStop::Immediately);
        _baseInstance = _soundPlayer.Create(SoundEventNames::MusicWorld);
        SetDayParameter(isDay);
    }
    _soundPlayer.Play(_baseInstance);
}

void GameBgmPlayer::UpdateDayNight() const {
    if (const auto phase = CurrentPhase()) UpdateDayNight(*phase);
}

void GameBgmPlayer::UpdateDayNight(DayNightPhase phase) const { SetDayParameter(IsDaySound(phase)); }

void GameBgmPlayer::Dispose() {
    // The behaviours check this before they pop or resume, so objects destroyed later leave the
    // stopped player alone.
    IsDisposed = true;
    _subscriptions.Dispose();
    for (; !_stack.empty(); _stack.pop_back()) _soundPlayer.Stop(_stack.back().Instance, SoundStop::Immediately);
    _soundPlayer.Stop(_baseInstance, SoundStop::Immediately);
}

}
