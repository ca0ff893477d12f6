/*
 * Plays one emoji on an animator and gives the pin back to its factory when that is over. With an
 * entity, the pin also follows it and plays a sound in a voice chosen by the entity's index. Each
 * update checks for the end first and moves the pin afterwards.
 */
#include "Game/Previews/Bubbles/UISimpleInteractionPin.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Sound/SoundEventCatalog.h"
#include "Framework/Sound/SoundPlayer.h"
#include "World/DayNight/Behaviours/AnimationUtilities.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UISimpleInteractionPin> registeredUISimpleInteractionPin;

constexpr auto emojiParameter = "Emoji";
constexpr int noEmoji = -1;

}

void UISimpleInteractionPin::Initialize(Entity pipo, ISimpleInteractionPinFactory& factory, EmojiRange emojis) {
    // Must come first, because it resets the entity to null.
    Initialize(factory, emojis);
    _pipoEntity = pipo;
    FollowPipo();
    SpeakAsync(pipo.Index);
}

void UISimpleInteractionPin::Initialize(ISimpleInteractionPinFactory& factory, EmojiRange emojis) {
    _pipoEntity = Entity::Null;
    _factory = &factory;
    ShowEmoji(emojis);
}

void UISimpleInteractionPin::ShowEmoji(EmojiRange emojis) {
    // Clears the number of the last use, so that SpeakAsync can tell whether a new one has been
    // set.
    _animator->SetInteger(emojiParameter, noEmoji);
    if (auto* random = _animator->GetBehaviour<SetRandomIntParameterBehaviour>()) {
        random->Min = emojis.Min;
        random->Max = emojis.Max;
    }
    _animator->Play("Init", 0);
}

Task<> UISimpleInteractionPin::SpeakAsync(int voice) {
    // Gives the animator a frame in which to choose the emoji. If the number is still -1, no sound
    // is played.
    co_await IfAlive(*this, NextFrame());
    const int emoji = _animator->GetInteger(emojiParameter);
    if (emoji != noEmoji) _soundEventCatalog->PlayOneShotSimplePipoEmotion(*_soundPlayer, emoji, voice);
}

void UISimpleInteractionPin::OnUpdate() {
    if (IsOver()) {
        _animator->WriteDefaultValues();
        // Leaves at once, as FollowPipo would ask an entity that may no longer exist for its
        // component.
        return _factory->ReturnPin(*this);
    }
    if (_pipoEntity != Entity::Null) FollowPipo();
}

bool UISimpleInteractionPin::IsOver() const {
    const bool hasGone = _pipoEntity != Entity::Null && !_world->Entities().Exists(_pipoEntity);
    // A normalized time of 1 is one full run of the state. A pin without an entity ends in this
    // way alone.
    return hasGone || _animator->CurrentState().NormalizedTime > 1;
}

void UISimpleInteractionPin::FollowPipo() {
    GetTransform().SetPosition(_world->Entities().GetComponent<LocalToWorld>(_pipoEntity).Value.Position());
}

void UISimpleInteractionPin::Describe(ComponentRecord<UISimpleInteractionPin>& record) {
    using Self = UISimpleInteractionPin;
    record.Fields<&Self::_animator, &Self::_soundEventCatalog>();
    record.Injects<&Self::_soundPlayer, &Self::_world>();
}

}
