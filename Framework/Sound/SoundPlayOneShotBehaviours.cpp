/*
 * Components that play one sound when a chosen moment arrives. Each callback of the engine passes
 * its TriggerType to PlaySound, which goes on only if that is the configured one. The sound is
 * then either a shared one, named by a SoundEventType, or the component's own event. The title
 * form also copes with a player that arrives after OnEnable.
 */
#include "Framework/Sound/SoundPlayOneShotBehaviours.h"

#include <fmt/format.h>

#include "Engine/Sound/SoundEvent.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/Sound/SoundPlayer.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<SoundPlayOneShotBehaviour> registeredSoundPlayOneShot;
const RegisterComponent<TitleSoundPlayOneShotBehaviour> registeredTitleSoundPlayOneShot;
}

std::string_view SoundPlayOneShotBehaviourBase::GetEventName(SoundEventType soundEventType) {
    switch (soundEventType) {
        case SoundEventType::TapEnableButton: return SoundEventNames::TapEnableButton;
        case SoundEventType::TapDisableButton: return SoundEventNames::TapDisableButton;
        case SoundEventType::OpenPopup: return SoundEventNames::OpenPopup;
        case SoundEventType::MovePage: return SoundEventNames::MovePage;
        case SoundEventType::ClosePopup: return SoundEventNames::ClosePopup;
        case SoundEventType::AlertNegative: return SoundEventNames::AlertNegative;
        default: throw ArgumentOutOfRangeException("There is no such sound: " + EnumName(soundEventType));
    }
}

void SoundPlayOneShotBehaviourBase::PlaySound(TriggerType inputTriggerType) {
    // With TriggerType::None no callback matches, and only a direct call of PlaySound() is heard.
    if (inputTriggerType == _triggerType) PlaySound();
}

void SoundPlayOneShotBehaviourBase::PlaySound() {
    Framework::SoundPlayer* player = SoundPlayer();
    if (!player) {
        throw MissingObjectException(
            fmt::format("SoundPlayOneShotBehaviourBase에 SoundPlayer가 없습니다. ({})", Name()));
    }
    // A shared sound wins over _event, which counts only while the type is None.
    if (_soundEventType != SoundEventType::None) return player->PlayOneShot(GetEventName(_soundEventType));
    const SoundEvent& event = _event.Event();
    event.Is3D ? player->PlayOneShot3D(event.Id, Owner()) : player->PlayOneShot(event.Id);
}

Task<> SoundPlayOneShotBehaviourBase::PlaySound(float delay) {
    co_await Delay(delay);
    // The object may have been destroyed during the wait.
    if (IsAlive()) PlaySound();
}

void SoundPlayOneShotBehaviourBase::SetEvent(const EventReference& event) {
    _event = event;
    // Without this a shared type set earlier would still win and the new event would not be heard.
    _soundEventType = SoundEventType::None;
}

void SoundPlayOneShotBehaviourBase::InitializeDefaultButton() {
    _triggerType = TriggerType::UIClick;
    _soundEventType = SoundEventType::TapEnableButton;
}

void SoundPlayOneShotBehaviourBase::Describe(ComponentRecord<SoundPlayOneShotBehaviourBase>& record) {
    using Self = SoundPlayOneShotBehaviourBase;
    record.Field("_triggerType", &Self::_triggerType);
    record.Field("_soundEventType", &Self::_soundEventType);
    record.Field("_event", &Self::_event);
    record.Injects<&Self::_soundPlayer>();
}

void TitleSoundPlayOneShotBehaviour::OnEnable() {
    // Leaves quietly, where the base would throw for a sound that is due at Enabled. OnStart makes
    // up for it.
    if (!SoundPlayer()) return;
    _hasHeardEnable = true;
    PlaySound(TriggerType::Enabled);
}

void TitleSoundPlayOneShotBehaviour::OnStart() {
    // Only an enabling that found no player is repeated. Since a component has a single trigger,
    // at most one of the two calls plays.
    if (!_hasHeardEnable) OnEnable();
    PlaySound(TriggerType::Started);
}

}
