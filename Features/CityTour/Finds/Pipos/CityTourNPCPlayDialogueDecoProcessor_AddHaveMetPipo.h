/*
 * Declares the step that is hung around a talk to report a first meeting. It is built with its
 * services, gets its key through SetPerkKey, and is then called once before and once after a
 * dialogue. Between those two calls it holds a subscription from the event bus.
 */
#pragma once

#include "Base/Types/PipoKeys.h"
#include "Engine/Core/Event.h"
#include "Features/CityTour/Fwd.h"
#include "Features/VillageLife/NpcVillage/NPCInteractionBehaviour.h"

namespace Nimb::Framework {
class InputIgnoreFlag;
}

namespace Nimb::Game {

class CityTourPickupPipoNoticeOpener;

// Tells the server when the player speaks to a Pipo whom he has never met.
class CityTourNPCPlayDialogueDecoProcessor_AddHaveMetPipo : public Object, public INPCPlayDialogueDecoProcessor {
public:
    CityTourNPCPlayDialogueDecoProcessor_AddHaveMetPipo(const CityTourModeInputModel& tour,
                                                        Framework::InputIgnoreFlag& inputIgnoreFlag,
                                                        ICityTourApiProcessor& cityTourApiProcessor,
                                                        const CityTourPickupPipoNoticeOpener& noticeOpener,
                                                        CityTourModeEventBus& eventBus,
                                                        Framework::SoundPlayer& soundPlayer)
        : _tour(tour),
          _inputIgnoreFlag(inputIgnoreFlag),
          _cityTourApiProcessor(cityTourApiProcessor),
          _noticeOpener(noticeOpener),
          _eventBus(eventBus),
          _soundPlayer(soundPlayer) {}

    // Has to be called before the first dialogue, as RequestAsync sends whatever key is there.
    void SetPerkKey(PerkKey perkKey) { _perkKey = perkKey; }
    Task<> OnBeforeStartDialogue() override;
    void OnAfterEndDialogue() override;

private:
    // Input is ignored from its start until it returns or throws.
    Task<> RequestAsync();

    // Plain references, so the tour model and the services have to outlive this object.
    const CityTourModeInputModel& _tour;
    Framework::InputIgnoreFlag& _inputIgnoreFlag;
    ICityTourApiProcessor& _cityTourApiProcessor;
    const CityTourPickupPipoNoticeOpener& _noticeOpener;
    CityTourModeEventBus& _eventBus;
    Framework::SoundPlayer& _soundPlayer;
    PerkKey _perkKey;
    // Filled at the end of OnBeforeStartDialogue and disposed in OnAfterEndDialogue.
    Subscription _dialogue;
};

}
