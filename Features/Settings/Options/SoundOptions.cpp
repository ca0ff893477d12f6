/*
 * Shows and switches the music and effects sound in the settings popup, as a part of
 * UISettingPopup. ShowSound sets switches and sliders from the sound player and connects the
 * sliders; later clicks go through SwitchBus. The total switch is on while at least one of the two
 * buses is.
 */
#include "Engine/Interface/Slider.h"
#include "Features/Settings/Options/UISettingPopup.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Sound/SoundPlayBehaviours.h"
#include "Framework/Sound/SoundPlayer.h"

namespace Nimb::Game {

namespace {
// The slider listeners keep these pointers, which works because string literals live as long as
// the program.
constexpr const char* musicBus = "bus:/music";
constexpr const char* effectsBus = "bus:/se";
}

void UISettingPopup::ShowSound() {
    ShowBus(musicBus, _musicSoundMuteFSMController, *_musicSlider);
    ShowBus(effectsBus, _seSoundMuteFSMController, *_seSlider);
    const bool isSilent = _soundPlayer->GetBusMute(musicBus) && _soundPlayer->GetBusMute(effectsBus);
    _totalSoundMuteFSMController->SetStateWithoutTransition(!isSilent);
}

// Adds a listener on each call, so it should run once for each slider; a second call would handle
// every move twice.
void UISettingPopup::ShowBus(const char* bus, const States& isOn, Slider& volume) {
    const bool isMuted = _soundPlayer->GetBusMute(bus);
    isOn->SetStateWithoutTransition(!isMuted);
    volume.Interactable = !isMuted;
    // Set without notice, so showing the stored volume does not count as a move by the player.
    volume.SetValueWithoutNotify(_soundPlayer->GetBusVolume(bus));
    constexpr float tick = 0.05f;
    // Shared, so that the listener keeps it alive and the same object sees one move after another.
    const auto ticks = std::make_shared<Framework::SlideSoundPlayer>(*_soundPlayer, tick);
    volume.OnValueChanged.AddListener([this, bus, ticks](float value) {
        _soundPlayer->SetBusVolume(bus, value);
        ticks->HandleSlideEvent(value);
    });
}

// Type 1 turns the bus on and 0 mutes it. The volume itself is left alone, and the slider is
// locked while muted.
void UISettingPopup::SwitchBus(const char* bus, const States& isOn, Slider& volume, int type) {
    isOn->TransitionToState(type);
    _soundPlayer->SetBusMute(bus, type == 0);
    volume.Interactable = type == 1;
}

void UISettingPopup::HandleOnClickTotalSoundMute(int type) {
    _totalSoundMuteFSMController->TransitionToState(type);
    SwitchBus(musicBus, _musicSoundMuteFSMController, *_musicSlider, type);
    SwitchBus(effectsBus, _seSoundMuteFSMController, *_seSlider, type);
}

void UISettingPopup::HandleOnClickMusicSoundMute(int type) {
    SwitchBus(musicBus, _musicSoundMuteFSMController, *_musicSlider, type);
    // Turning one bus on turns the total on, but turning it off does so only if the other is off
    // too. With both on, muting music leaves the total on; muting the effects next switches it
    // off.
    if (type == 1 || type == _seSoundMuteFSMController->CurrentState()) {
        _totalSoundMuteFSMController->TransitionToState(type);
    }
}

void UISettingPopup::HandleOnClickSESoundMute(int type) {
    SwitchBus(effectsBus, _seSoundMuteFSMController, *_seSlider, type);
    if (type == 1 || type == _musicSoundMuteFSMController->CurrentState()) {
        _totalSoundMuteFSMController->TransitionToState(type);
    }
}

}
