/*
 * Runs a visitor's talk with the owner of a village. Init registers the owner with the interaction
 * manager, which needs the injected fields to be in place. OnInteraction then starts
 * InteractAsync: he is unregistered, turns to the visitor, plays a story and turns back, and is
 * registered again at the end. RecordTalk decides whether this is the first talk of the day, and
 * that result picks both the story and the events. The token of _life ties the turns and the new
 * registration to the life of the component.
 */
#include "Features/Profiles/Visits/Owner/SomeoneVillageOwnerMypoInteractionBehaviour.h"

#include "Base/Scenes/Tweens.h"
#include "Base/Time/Calendar.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Dialogues/DialogueTables.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Engine/Core/Random.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/VillageLife/Near/VillageInteractionObjectManager.h"
#include "Features/VillageLife/Near/VillagerDirectInteractionBubbleBehaviour.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Openers/Character.h"
#include "Game/Openers/Stories.h"
#include "Model/Events/CharacterControllerLock.h"

namespace Nimb::Game {

void SomeoneVillageOwnerMypoInteractionBehaviour::Init(VillagerDirectInteractionBubbleBehaviour& bubble,
                                                       std::shared_ptr<Character> character, Mid mid) {
    _bubble = bubble;
    bubble.SetInteractableObj(Owner());
    _character = std::move(character);
    _character->Body = GetTransform();
    _mid = mid;
    Register();
}

void SomeoneVillageOwnerMypoInteractionBehaviour::Register() {
    // Remembers where he was registered, so that Unregister addresses the same manager.
    _registeredWith = _manager;
    _manager->RegisterObject(VillageInteractionObjectType::VillageOwnerMypo, Owner(), this, _bubble.Get());
}
void SomeoneVillageOwnerMypoInteractionBehaviour::Unregister() {
    // The exchange empties the handle, so a second call does nothing, for instance when he is
    // destroyed during a talk that has already unregistered him.
    if (const auto manager = std::exchange(_registeredWith, {})) manager->UnregisterObject(Owner());
}

void SomeoneVillageOwnerMypoInteractionBehaviour::OnInteraction(PipoCharacterController& pipo) {
    // Only the position is passed on, by value, so the talk does not hold on to the visitor's
    // controller while it waits.
    _talk.Run([&] { return InteractAsync(pipo.GetTransform().Position()); });
}

Task<> SomeoneVillageOwnerMypoInteractionBehaviour::InteractAsync(Vector3 lookTarget) {
    constexpr float tweenDurationSeconds = 0.3f;
    const Model::CharacterControllerLockScope lock(*_characterControllerLock);
    const CancellationToken life = _life.Token();
    Unregister();
    // He can be spoken to again, however this ends.
    const Subscription ended([self = Handle(this), life] {
        if (self && !life.IsRequested()) self->Register();
    });
    // A point in front of him, taken before he turns, so that the last tween can bring him back to
    // where he looked.
    const Vector3 ahead = GetTransform().Position() + GetTransform().Rotation() * Vector3::Forward;
    co_await WaitAndKillAsync(TweenLookAt(GetTransform(), lookTarget, tweenDurationSeconds, TurnAxis::Y), life);
    // Recorded before the story plays, so a talk that is broken off during the story still counts
    // as the first of the day.
    const Talk talk = RecordTalk();
    RaisePlayEvents(talk);
    co_await IfAlive(*this, _dialoguePlayer->PlayAsync(PickStory(talk), _character));
    co_await WaitAndKillAsync(TweenLookAt(GetTransform(), ahead, tweenDurationSeconds, TurnAxis::Y), life);
}

SomeoneVillageOwnerMypoInteractionBehaviour::Talk SomeoneVillageOwnerMypoInteractionBehaviour::RecordTalk() {
    const int today = _calendar->Today().GetValue();
    // The first talk on a later day empties the registry for all owners: with 100 stored and 101
    // today it is cleared, while another talk on 101 leaves it alone. Each owner thus has a first
    // talk of his own every day.
    if (_preferences->LastSomeoneVillageOwnerMypoTalkDate.GetOrDefault(0) < today) {
        _talks->Clear();
        _preferences->LastSomeoneVillageOwnerMypoTalkDate.Set(today);
    }
    if (_talks->Contains(_mid)) return Talk::Repeated;
    _talks->Add(_mid);
    return Talk::FirstOfDay;
}

// Both lists belong to one fixed NPC row, so every owner draws from the same stories.
std::string SomeoneVillageOwnerMypoInteractionBehaviour::PickStory(Talk talk) const {
    const auto& stories = (*_npcDataTable)[NPCDataKey::PipoControlModeUserNPC].RandomDialogueInfo;
    const auto& choice = talk == Talk::FirstOfDay ? stories.DailyFirstInteraction : stories.RepeatInteraction;
    return choice.at(static_cast<std::size_t>(Random::Range(0, static_cast<int>(choice.size()))));
}

void SomeoneVillageOwnerMypoInteractionBehaviour::RaisePlayEvents(Talk talk) const {
    using enum PlayEventType;
    if (talk == Talk::FirstOfDay) {
        _globalEventBus->InvokePlayEvent(Event_InteractionNPC_ClientCheckOnly,
                                         Framework::PlayEventArgs(NPCDataKey::PipoControlModeUserNPC.Text()));
    }
    // Only a portrait that holds a PipoAppearance has fashions to report. Without one the costume
    // events are left out, but the event above has already been raised.
    const auto* looks = _character->PortraitDef ? std::get_if<PipoAppearance>(&*_character->PortraitDef) : nullptr;
    if (!looks) return;
    // Raised for repeated talks too, once for each fashion worn that has a costume item.
    for (const PipoFashionKey fashion : looks->GetEquipFashionKeys()) {
        const auto costume = _costumeItemTable->FashionKeyToCostumeItemKey(fashion);
        if (!costume) continue;
        _globalEventBus->InvokePlayEvent(Event_OnceCostumeInteractionInPipoControlMode_ClientCheckOnly,
                                         Framework::PlayEventArgs(costume->GetValue()));
    }
}

void SomeoneVillageOwnerMypoInteractionBehaviour::OnDestroy() {
    // Cancelled before unregistering, so that a talk ending because of this sees the request and
    // does not register him again.
    _life.CancelAndDispose();
    Unregister();
}

void SomeoneVillageOwnerMypoInteractionBehaviour::Describe(
    ComponentRecord<SomeoneVillageOwnerMypoInteractionBehaviour>& record) {
    using Self = SomeoneVillageOwnerMypoInteractionBehaviour;
    record
        .Injects<&Self::_calendar, &Self::_characterControllerLock, &Self::_dialoguePlayer, &Self::_globalEventBus,
                 &Self::_npcDataTable, &Self::_preferences, &Self::_talks, &Self::_manager, &Self::_costumeItemTable>();
}

}
