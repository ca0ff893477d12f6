/*
 * Declares an action that starts one asynchronous flow from its injected table and guide service.
 * Both pointers stay null until injection, so Execute must come after it.
 */
#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"

namespace Nimb::Game {

// Leads to where the player gets more mannequins.
class GoToAcquireMannequinActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<GoToAcquireMannequinActionBehaviour>& record);

private:
    const BlockDetailTable* _blocks = nullptr;
    IAcquisitionGuideService* _acquisitionGuideService = nullptr;
    OneFlow _leading;
};

}
