/*
 * Plays sounds when animation clips call for them, and keeps looping clips from repeating theirs
 * without end. Both components take a request through the mute checks, then MayBeHeard, then end
 * an earlier sound and start the new one with PlayAt. The improved one keeps a list of instances
 * and counts rounds of the clip, through an event that it adds to the clip's end; the other keeps
 * one instance and counts the sounds themselves. Both limits concern only 3D events near the
 * listener.
 */
#include "Framework/Sound/SfxAnimationBehaviours.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Engine/Animation/AnimationClip.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Sound/Sound.h"
#include "Framework/Sound/SoundPlayer.h"

namespace Nimb::Framework {

namespace {

constexpr DebugLogger animationSoundLogger{"SfxAnimationEventPlayBehaviour"};
constexpr const char* clipEndFunction = "IncreasePlayCount";

const RegisterSettings<SfxAnimationEvent> registeredSfxAnimationEvent;
const RegisterSettings<SfxAnimationConditionEvent> registeredSfxAnimationConditionEvent;
const RegisterComponent<SfxAnimationEventImprovedPlayBehaviour> registeredSfxAnimationImproved;
const RegisterComponent<SfxAnimationEventPlayBehaviour> registeredSfxAnimation;

// Reaches and the events' own distances are compared with half of the way.
float HalvedListenerDistance(const Component& component) {
    // Something 30 metres away counts as 15, so an event with a maximum distance of 20 is in range
    // up to 40 metres.
    return SoundListener::DistanceTo(component.GetTransform().Position()) / 2;
}

// One-shots play to their end.
void Finish(const SoundPlayer& player, SoundInstance& instance) {
    if (!instance.IsValid()) return;
    // A loop would not end by itself once its instance is dropped, so it is stopped.
    instance.Event().IsOneShot ? player.Release(instance) : player.Stop(instance, SoundStop::AllowFadeOut);
}

SoundInstance PlayAt(const SoundPlayer& player, const SoundEvent& event, const Component& place) {
    SoundInstance instance = player.Create(event.Id);
    if (event.Is3D) player.AttachToSceneObject(instance, place.Owner());
    player.Play(instance);
    return instance;
}

}

void SfxAnimationEvent::Describe(Record<SfxAnimationEvent>& record) {
    using Self = SfxAnimationEvent;
    record.Field("EventReference", &Self::EventReference);
    record.Field("DoNotPlayWhenFar", &Self::DoNotPlayWhenFar);
    record.Field("FarReach", &Self::FarReach);
}

void SfxAnimationConditionEvent::Describe(Record<SfxAnimationConditionEvent>& record) {
    record.Field("EventReferenceList", &SfxAnimationConditionEvent::EventReferenceList);
}

void SfxAnimationEventImprovedPlayBehaviour::OnEnable() {
    if (!_animator || !_animator->Controller()) return;
    if (auto* layer = _animator->GetBehaviour<AnimationLayerBehaviour>()) {
        _stateEntered = layer->OnStateEntered.Subscribe([this](int) { HandleStateEntered(); });
        _playCount = 0;
    } else if (_isPlayLimited) {
        // The message asks for an AnimationLayerBehaviour on the controller's base layer. Without
        // one no clip gets its end event from here, so the limit has no rounds to count.
        animationSoundLogger.Error(this, "컨트롤러의 BaseLayer에 AnimationLayerBehaviour를 설치해주세요");
    }
}

void SfxAnimationEventImprovedPlayBehaviour::HandleStateEntered() const {
    AnimationClip* clip = _animator ? _animator->CurrentClip() : nullptr;
    // The event calls IncreasePlayCount by name when the clip ends. It is looked for first because
    // a state can be entered many times, and a second event would count each round twice.
    if (clip && !clip->HasEvent(clipEndFunction)) clip->AddEvent({.Time = clip->Length, .Function = clipEndFunction});
}

bool SfxAnimationEventImprovedPlayBehaviour::MayBeHeard(const SoundEvent& event, const SfxAnimationEvent& data) {
    if (event.Is3D && !SoundListener::Current()) return false;
    const float distance = HalvedListenerDistance(*this);
    if (data.DoNotPlayWhenFar && distance > data.FarReach) return false;
    // The count rises at the clip's end, so with a limit of 3 the rounds that begin at 0, 1, 2 and
    // 3 are heard and the one at 4 is silent. Beyond the event's range the count returns to 0 and
    // the sound is still started.
    if (event.MaximumDistance > distance) return !(event.Is3D && _isPlayLimited && _playCount > _playLimit);
    _playCount = 0;
    return true;
}

void SfxAnimationEventImprovedPlayBehaviour::PlayOneShot(SfxAnimationEvent* data) {
    if (!_soundPlayer || !data || IsMuted || Sound::IsAllMuted()) return;
    const SoundEvent& event = data->EventReference.Event();
    if (!MayBeHeard(event, *data)) return;
    // Comes after MayBeHeard, so a refused request leaves the earlier sound of this event playing.
    TryStopSoundWhenItIsPlayingAlready(event);
    EventInstanceList.push_back(PlayAt(*_soundPlayer, event, *this));
}

void SfxAnimationEventImprovedPlayBehaviour::SetPlayLimit(int value) {
    _isPlayLimited = true;
    _playLimit = value;
}

void SfxAnimationEventImprovedPlayBehaviour::TryStopSoundWhenItIsPlayingAlready(const SoundEvent& event) {
    const auto playing = std::ranges::find_if(EventInstanceList, [&](const SoundInstance& instance) {
        return instance.IsValid() && instance.Event().Id == event.Id;
    });
    if (playing == EventInstanceList.end()) return;
    Finish(*_soundPlayer, *playing);
    // A released one-shot plays on but leaves the list, so TryStopSoundAll no longer reaches it.
    EventInstanceList.erase(playing);
}

void SfxAnimationEventImprovedPlayBehaviour::TryStopSoundAll() {
    // Ends one-shots too, unlike Finish.
    for (SoundInstance& instance : EventInstanceList) _soundPlayer->Stop(instance, SoundStop::AllowFadeOut);
    EventInstanceList.clear();
}

void SfxAnimationEventImprovedPlayBehaviour::TryStopSoundAllWithOut(const SoundEvent& event) {
    SoundInstance kept;
    for (SoundInstance& instance : EventInstanceList) {
        const bool isKept = instance.IsValid() && instance.Event().Id == event.Id;
        // The assignment is cast to void so that both arms have the same type.
        isKept ? void(kept = instance) : _soundPlayer->Stop(instance, SoundStop::AllowFadeOut);
    }
    EventInstanceList.clear();
    if (kept.IsValid()) EventInstanceList.push_back(kept);
}

void SfxAnimationEventImprovedPlayBehaviour::Describe(ComponentRecord<SfxAnimationEventImprovedPlayBehaviour>& record) {
    using Behaviour = SfxAnimationEventImprovedPlayBehaviour;
    record.Field("_animator", &Behaviour::_animator);
    record.Field("_isPlayLimited", &Behaviour::_isPlayLimited);
    record.Field("_playLimit", &Behaviour::_playLimit);
    record.Field("IsMuted", &Behaviour::IsMuted);
    record.Injects<&Behaviour::_soundPlayer>();
    record.Operations<&Behaviour::PlayOneShot, &Behaviour::IncreasePlayCount, &Behaviour::ResetCount,
                      &Behaviour::SetPlayLimit, &Behaviour::UnsetPlayLimit, &Behaviour::TryStopSoundAll>();
    // The name has three overloads; the cast picks the one that takes the asset a clip event
    // passes.
    record.Operation("TryStopSoundAllWithOut",
                     static_cast<void (Behaviour::*)(SfxAnimationEvent*)>(&Behaviour::TryStopSoundAllWithOut));
}

bool SfxAnimationEventPlayBehaviour::MayBeHeard(const SoundEvent& event) {
    if (!event.Is3D || !_isPlayLimited) return true;
    const bool isNear = event.MaximumDistance > HalvedListenerDistance(*this);
    // Here the count rises with each near request, before the test: with a limit of 3 the first
    // three sounds play and the fourth does not, until distance or ResetCound sets it to 0.
    _playCount = isNear ? _playCount + 1 : 0;
    return _playCount <= _playLimit;
}

void SfxAnimationEventPlayBehaviour::PlayOneShot(const EventReference& eventReference) {
    if (!_soundPlayer || IsMuted || Sound::IsAllMuted()) return;
    const SoundEvent& event = eventReference.Event();
    if (!MayBeHeard(event)) return;
    StopSound();
    EventInstance = PlayAt(*_soundPlayer, event, *this);
}

void SfxAnimationEventPlayBehaviour::PlayOneShotWithCondition(SfxAnimationConditionEvent* list) {
    // An index outside the list throws std::out_of_range; the cast turns a negative one into a
    // huge value, which throws the same way.
    PlayOneShot(list->EventReferenceList.at(static_cast<std::size_t>(CondtionIndex)));
}

void SfxAnimationEventPlayBehaviour::StopSound() {
    if (EventInstance) Finish(*_soundPlayer, *EventInstance);
    EventInstance.reset();
}

void SfxAnimationEventPlayBehaviour::StopSoundImmediately() {
    // Ends a one-shot as well, which StopSound would let play out; the event may still fade.
    if (EventInstance) _soundPlayer->Stop(*EventInstance, SoundStop::AllowFadeOut);
    EventInstance.reset();
}

void SfxAnimationEventPlayBehaviour::SetPlayLimit(int value) {
    _isPlayLimited = true;
    _playLimit = value;
}

void SfxAnimationEventPlayBehaviour::Describe(ComponentRecord<SfxAnimationEventPlayBehaviour>& record) {
    using Behaviour = SfxAnimationEventPlayBehaviour;
    record.Field("_isPlayLimited", &Behaviour::_isPlayLimited);
    record.Field("_playLimit", &Behaviour::_playLimit);
    record.Field("IsMuted", &Behaviour::IsMuted);
    record.Field("CondtionIndex", &Behaviour::CondtionIndex);
    record.Injects<&Behaviour::_soundPlayer>();
    record.Operation("PlayOneShot", static_cast<void (Behaviour::*)(SfxAnimationEvent*)>(&Behaviour::PlayOneShot));
    record.Operations<&Behaviour::PlayOneShotWithCondition, &Behaviour::StopSound, &Behaviour::StopSoundImmediately,
                      &Behaviour::ResetCound, &Behaviour::SetPlayLimit, &Behaviour::UnsetPlayLimit>();
}

}
