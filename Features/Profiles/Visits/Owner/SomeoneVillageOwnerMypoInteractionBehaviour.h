/*
 * Declares the component that makes a village owner someone to talk to. It is registered with the
 * interaction manager from Init on, except while a talk runs, and remembers in shared preferences
 * whom the player has spoken to today.
 */
#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Data/Preferences/SeenMarks.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Base {
class Calendar;
}
namespace Nimb::Model {
class CharacterControllerLock;
}

namespace Nimb::Game {

class VillageInteractionObjectManager;
class VillagerDirectInteractionBubbleBehaviour;
struct Character;
struct IStoryPlayer;

// Lets visitors talk to the owner of a village. The first talk of a day is another one than those after it.
class SomeoneVillageOwnerMypoInteractionBehaviour : public Component, public IVillageInteractableObject {
public:
    // Call it once the fields are injected, since it registers with _manager right away.
    void Init(VillagerDirectInteractionBubbleBehaviour& bubble, std::shared_ptr<Character> character, Mid mid);
    void OnInteraction(PipoCharacterController& pipo) override;
    // Stays true during a talk as well; it is Unregister that takes him out of the manager for
    // that time.
    bool IsEnableInteraction() const override { return true; }

    void OnDestroy() override;
    static void Describe(ComponentRecord<SomeoneVillageOwnerMypoInteractionBehaviour>& record);

private:
    enum class Talk { FirstOfDay, Repeated };

    void Register();
    void Unregister();
    Task<> InteractAsync(Vector3 lookTarget);
    Talk RecordTalk();
    std::string PickStory(Talk talk) const;
    void RaisePlayEvents(Talk talk) const;

    const Base::Calendar* _calendar = nullptr;
    Model::CharacterControllerLock* _characterControllerLock = nullptr;
    IStoryPlayer* _dialoguePlayer = nullptr;
    Framework::GlobalEventBus* _globalEventBus = nullptr;
    const NPCDataTable* _npcDataTable = nullptr;
    PreferenceCollection* _preferences = nullptr;
    // Holds the owners spoken to on the day stored in _preferences. The two are updated together
    // in RecordTalk.
    Data::SomeoneVillageOwnerMypoTalkRegistry* _talks = nullptr;
    VillageInteractionObjectManager* _manager = nullptr;
    const CostumeItemTable* _costumeItemTable = nullptr;

    std::shared_ptr<Character> _character;
    Mid _mid;
    Handle<VillagerDirectInteractionBubbleBehaviour> _bubble;
    // Set only while he is registered, so it also tells whether there is anything to undo.
    Handle<VillageInteractionObjectManager> _registeredWith;
    OneFlow _talk;
    // Cancelled in OnDestroy, which stops the turns and keeps an ending talk from registering him
    // again.
    CancellationSource _life;
};

}
