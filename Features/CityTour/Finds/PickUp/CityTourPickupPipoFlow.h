#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/CityTour/Finds/PickUp/PickupPipoPopupResult.h"
#include "Game/Openers/Stories.h"

namespace Nimb::Data {
class PerkPipoDetailTable;
}
namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

class CharacterRegistry;
class InterruptionLock;

// Asks whether the Pipo of a tour comes home with the player, when his story says so.
class CityTourPickupPipoFlow : public Object, public IDialogueEvent {
public:
    using Interfaces = Types<IDialogueEvent>;
    struct Services {
        GameModeManager& Modes;
        Framework::PopupOpener& Popups;
        const CharacterRegistry& Characters;
        IStoryPlayer& Stories;
        const TextRepo& Texts;
        const Data::PerkPipoDetailTable& Pipos;
        IRewardReceiveFlow& Rewards;
        InterruptionLock& Interruptions;
    };

    explicit CityTourPickupPipoFlow(const Services& services) : _services(services) {}

    Framework::DialogueEventType Type() const override {
        return Framework::DialogueEventType::CityTourPickupPerkPipoPopup;
    }
    // Throws a KeyNotFoundException outside of tours. The story that asked for it does not wait for its end, since it
    // tells another one.
    Task<> RunAsync() override;

private:
    struct Tour;

    static Task<> AskAsync(Services services, Tour tour);
    static Task<> PlayDialogueAfterClosePickupPopup(Services services, PickupPipoPopupResult result);
    static Task<> ShowRewardAsync(Services services, Tour tour, PickupPipoPopupResult result);

    const Services _services;
};

}
