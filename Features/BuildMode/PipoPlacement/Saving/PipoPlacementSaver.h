#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"

namespace Nimb::Framework {
struct IAlert;
}

namespace Nimb::Game {

// What is to be saved before the player leaves, in whatever way.
class PipoPlacementSaver : public Object {
public:
    PipoPlacementSaver(const PipoPlacementRepo& repo, const PipoMannequinRecordSetProxy& mannequins,
                       IPipoPlacementResultApplier& resultApplier, Framework::IAlert& alert)
        : _repo(repo), _mannequins(mannequins), _resultApplier(resultApplier), _alert(alert) {}

    // Whether the mannequins of the attraction have changed.
    bool IsChanged() const;
    // And tells the player. Does nothing when there is nothing to save.
    Task<> SaveAsync();
    // Pipos whom the player has called from elsewhere have left there for good, whatever he does with the rest.
    Task<> SaveEjectedAsync();

private:
    const PipoPlacementRepo& _repo;
    const PipoMannequinRecordSetProxy& _mannequins;
    IPipoPlacementResultApplier& _resultApplier;
    Framework::IAlert& _alert;
};

}
