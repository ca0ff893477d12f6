/*
 * Keeps one sound instance for each pace and switches between them when the pace changes. Create
 * must come before the first change of pace, since Play uses the player unchecked.
 */
#include "Features/PipoControl/Character/PipoHoverboardSounds.h"

#include "Framework/Sound/SoundPlayer.h"

namespace Nimb::Game {

void PipoHoverboardSounds::Create(const SoundPlayer& player, const std::array<EventReference, 3>& events) {
    _player = &player;
    for (std::size_t i = 0; i < events.size(); ++i) {
        // An event that is not set leaves its instance as it was constructed.
        if (!events[i].IsNull()) _instances[i] = player.Create(events[i]);
    }
}

void PipoHoverboardSounds::Release() {
    for (SoundInstance& instance : _instances) {
        instance.Detach();
        if (_player) _player->Stop(instance, SoundStop::AllowFadeOut);
    }
}

void PipoHoverboardSounds::Play(Pace pace, const SceneObject& pipo) {
    const Pace old = std::exchange(_pace, pace);
    // The same pace again must not restart its sound.
    if (old == pace) return;
    // None has no instance, and its value would index past the end of the array.
    if (old != Pace::None) _player->Pause(_instances[static_cast<std::size_t>(old)], SoundStop::AllowFadeOut);
    if (pace == Pace::None) return;
    const SoundInstance& instance = _instances[static_cast<std::size_t>(pace)];
    _player->Play(instance);
    _player->AttachToSceneObject(instance, pipo);
}

}
