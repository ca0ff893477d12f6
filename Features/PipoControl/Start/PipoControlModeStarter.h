#pragma once

#include <memory>

#include "Base/Geometry/CellAddress.h"
#include "Engine/Core/Object.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/PipoControl/Fwd.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Model {
struct RecordCollection;
}
namespace Nimb::Network {
struct ICellApi;
}

namespace Nimb::Game {

// Lets the player walk through a village, from wherever he looks at one.
class PipoControlModeStarter : public Object {
public:
    PipoControlModeStarter(Container& container, GameModeManager& gameModeManager,
                           const PipoControlModeInputFactory& inputFactory,
                           const VillagePlaceCandidatePointCalculator& places, const MypoRecord& mypo,
                           const PipoAppearanceServiceCollection& appearances)
        : _container(container),
          _gameModeManager(gameModeManager),
          _inputFactory(inputFactory),
          _places(places),
          _mypo(mypo),
          _appearances(appearances) {}

    // The place is on the ground, and the heading in degrees. The blueprints of the owner may be null.
    Task<> StartAsync(std::shared_ptr<VillageRecord> village, UserInfoRecord owner, XZ startPosition,
                      float startRotation, std::shared_ptr<PublishedBlueprintRecordSet> blueprints);
    // Asks for the village first. A failure is told to the player, who stays where he is.
    Task<> StartAsync(CellAddress cellAddress, XZ startPosition, float startRotation);
    // The village that is on the screen, near the middle of the view.
    void StartHere();

private:
    Task<> StartInCellAsync(CellAddress cellAddress, XZ startPosition, float startRotation);
    PipoControlModeInputModel CreateInputs(const std::shared_ptr<VillageRecord>& village, const UserInfoRecord& owner,
                                           XZ startPosition, float startRotation) const;

    Container& _container;
    GameModeManager& _gameModeManager;
    const PipoControlModeInputFactory& _inputFactory;
    const VillagePlaceCandidatePointCalculator& _places;
    const MypoRecord& _mypo;
    const PipoAppearanceServiceCollection& _appearances;
    OneFlow _flow;
};

}
