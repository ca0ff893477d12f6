#pragma once

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Sound/EventReference.h"
#include "Framework/Sound/IAudioSoundBehaviourTag.h"

namespace Nimb::Framework {

// When a sound is played. Scene data hold the numbers.
enum class TriggerType { UIClick = 0, Started = 1, Destroyed = 2, Enabled = 3, Disabled = 4, None = 999 };

// The sounds that all of the interface shares.
enum class SoundEventType {
    None,
    TapEnableButton,
    TapDisableButton,
    OpenPopup,
    MovePage,
    ClosePopup,
    AlertNegative,
};

// Plays one sound at one moment of its object's life.
class SoundPlayOneShotBehaviourBase : public Component, public IPointerClickHandler, public IAudioSoundBehaviourTag {
public:
    // Throws an ArgumentOutOfRangeException for None and for what is no such sound.
    static std::string_view GetEventName(SoundEventType soundEventType);

    void PlaySound(TriggerType inputTriggerType);
    void PlaySound();
    // In seconds of scaled time.
    Task<> PlaySound(float delay);

    void SetEvent(const EventReference& event);
    // Throws a SoundEventNotFoundException for a path that no bank has.
    void SetEvent(std::string_view eventPath) { SetEvent(EventReference::FromPath(eventPath)); }
    void InitializeDefaultButton();
    Guid GetGuid() const { return _event.Id(); }
    SoundEventType GetSoundEventType() const { return _soundEventType; }

    void OnPointerClick(PointerEventData&) override { PlaySound(TriggerType::UIClick); }
    void OnStart() override { PlaySound(TriggerType::Started); }
    void OnEnable() override { PlaySound(TriggerType::Enabled); }
    void OnDisable() override { PlaySound(TriggerType::Disabled); }
    void OnDestroy() override { PlaySound(TriggerType::Destroyed); }
    static void Describe(ComponentRecord<SoundPlayOneShotBehaviourBase>& record);

protected:
    Framework::SoundPlayer* SoundPlayer() const { return _soundPlayer.target; }

private:
    TriggerType _triggerType = TriggerType::UIClick;
    SoundEventType _soundEventType = SoundEventType::None;
    // Played when there is no sound type.
    EventReference _event;
    Optional<Framework::SoundPlayer> _soundPlayer;
};

class SoundPlayOneShotBehaviour : public SoundPlayOneShotBehaviourBase {};

// For objects that may wake before the title scene gives them the player.
class TitleSoundPlayOneShotBehaviour : public SoundPlayOneShotBehaviourBase {
public:
    void OnEnable() override;
    void OnStart() override;

private:
    bool _hasHeardEnable = false;
};

}

template <>
struct Nimb::Engine::EnumRange<Nimb::Framework::TriggerType> {
    static constexpr std::int64_t Min = 0;
    static constexpr std::int64_t Max = 999;
};
