#pragma once

#include <optional>

#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Showcase/Pictures/TakeRepresentativeResult.h"
#include "Game/Hud/Fwd.h"
#include "Game/Openers/Players.h"
#include "World/Core/ElementMaskManager.h"

namespace Nimb::Game {

class InterruptionLock;

enum class TakingRepresentativeImageSource { SocialPopup, UserProfilePopup, CompleteBuildAttraction };

// From the wish for a new picture of the village until it is there, or the player has given up.
class TakeRepresentativeImageFlow : public Object, public ITakeRepresentativeImageFlow {
public:
    using Interfaces = Types<ITakeRepresentativeImageFlow>;
    using Slot = RepresentativeImageSlotType;

    struct Screen {
        GlobalUIActiveStackCollection& GlobalUI;
        Framework::PopupOpener& Popups;
        Framework::Alert& Alert;
        InterruptionLock& Interruptions;
    };
    struct Village {
        const ICurrentGameMode& Mode;
        CleanableSiteFactory& Dirt;
        Named<ElementMaskManager, "WorldRoaming"> Elements;
    };
    struct SlotSelection {
        RepresentativeImageSlotType Slot = RepresentativeImageSlotType::Representative;
        bool ShouldSelectSlot = false;
        bool ShouldSelectSlotAfterTakingImage = false;
    };

    TakeRepresentativeImageFlow(RepresentativeImageTakeModeStarter& starter, RepresentativeImageRepo& repo,
                                const UserRecord& user, const Screen& screen, const Village& village)
        : _starter(starter), _repo(repo), _user(user), _screen(screen), _village(village) {}

    Task<bool> RunAsync(Slot slot) override;
    // Cancelled at once while another one runs, or when the player isn't at home.
    Task<TakeRepresentativeResult> RunAsync(Slot startSlot, TakingRepresentativeImageSource from);
    // Whoever has no picture yet begins with the one that others see first.
    Task<SlotSelection> GetSlotSelectionOption(Slot startSlot, TakingRepresentativeImageSource from);

private:
    Task<TakeRepresentativeResult> TakeAsync(SlotSelection selection);
    Task<TakeRepresentativeResult> TakeOnceAsync(SlotSelection selection);
    Task<std::optional<Slot>> SelectSlotAsync(Slot start);
    Subscription HidePopups() const;

    RepresentativeImageTakeModeStarter& _starter;
    RepresentativeImageRepo& _repo;
    const UserRecord& _user;
    const Screen _screen;
    const Village _village;
    OneFlow _flow;
};

}
