/*
 * Declares the flow behind IRenovationBuildEnterFlow, which joins the questions, the server call
 * and the two mode starters. The public method wraps the private one in a OneFlow, so callers
 * reach the steps only through that guard.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildMode/Entry/Fwd.h"
#include "Game/Openers/Buildings.h"

namespace Nimb::Game {

// Lets the player change an attraction that stands, or go on with that.
class RenovationBuildEnterFlow : public Object, public IRenovationBuildEnterFlow {
public:
    using Interfaces = Types<IRenovationBuildEnterFlow>;

    RenovationBuildEnterFlow(RenovationQuestions& questions, Network::IBuildingManagementApi& api,
                             Model::Transactor& transactor, const PipoMannequinRecordSet& mannequins,
                             BuildModeStarter& buildModeStarter, Optional<IBuildModeStarter> pipoPlacement,
                             InterruptionLock& interruptionLock)
        : _questions(questions),
          _api(api),
          _transactor(transactor),
          _mannequins(mannequins),
          _buildModeStarter(buildModeStarter),
          _pipoPlacement(pipoPlacement),
          _interruptionLock(interruptionLock) {}

    Task<> EnterAsync(std::shared_ptr<SegmentRecord> segmentRecord) override;

private:
    // One pass from question to mode. Call it through _flow and not directly, or the pass goes
    // round the guard.
    Task<> EnterOnceAsync(std::shared_ptr<SegmentRecord> segmentRecord);

    RenovationQuestions& _questions;
    Network::IBuildingManagementApi& _api;
    Model::Transactor& _transactor;
    // Read only after the player has chosen to place Pipos, by the Guid of the segment.
    const PipoMannequinRecordSet& _mannequins;
    BuildModeStarter& _buildModeStarter;
    // May be empty where no Pipo placement is bound; it is used only after the answer PlacePipos.
    const Optional<IBuildModeStarter> _pipoPlacement;
    InterruptionLock& _interruptionLock;
    OneFlow _flow;
};

}
