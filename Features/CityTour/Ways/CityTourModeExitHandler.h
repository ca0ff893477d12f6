#pragma once

#include <memory>
#include <optional>

#include "Base/Records/RewardGroup.h"
#include "Base/Types/PipoKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"
#include "Game/Modes/GameModeExits.h"

namespace Nimb::Framework {
class GlobalEventBus;
}

namespace Nimb::Game {

class CityTourResultPopupOpener;
class CityTourTransitioner;
class GlobalUIActiveStackCollection;

// What the player brings home from a tour. Filled when he leaves.
struct CityTourTotalRewardContainer {
    Base::RewardGroup RewardGroup;
    // Who came with the end of the tour.
    std::optional<PerkKey> PerkPipo;
};

// Takes the player home, and shows him there what he has got.
class CityTourModeExitHandler : public Object, public IGameModeExitHandler {
public:
    struct Services {
        CityTourTransitioner& Transitioner;
        const PerkPipoRecordSet& Pipos;
        CityTourResultPopupOpener& Results;
        Optional<IPerkPipoRewardFlow> PipoFlow;
        GlobalUIActiveStackCollection& Interface;
        Framework::GlobalEventBus& EventBus;
        InterruptionLock& Interruptions;
    };

    CityTourModeExitHandler(const Services& services, const std::shared_ptr<CityTourTotalRewardContainer>& found)
        : _services(services), _found(found) {}
    void HandleExitRequest(const GameModeKey& gameModeKey) override;

private:
    // They last as long as the first service does, since the mode takes the handler along.
    static Task<> HandleExitAsync(CityTourTransitioner& transitioner, Services services,
                                  std::shared_ptr<const CityTourTotalRewardContainer> found);
    static Task<> ShowPipoAsync(CityTourTransitioner& transitioner, Services services, PerkKey pipo);

    const Services _services;
    const std::shared_ptr<CityTourTotalRewardContainer> _found;
};

}
