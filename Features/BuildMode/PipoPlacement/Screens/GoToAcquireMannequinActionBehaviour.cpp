/*
 * Finds the first block in the table for which IsMannequin holds and opens its acquisition guide,
 * with an error text for the alert. The guide runs as a flow in _leading, so Execute returns
 * without waiting for it.
 */
#include "Features/BuildMode/PipoPlacement/Screens/GoToAcquireMannequinActionBehaviour.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Game/Openers/Shops.h"

namespace Nimb::Game {

void GoToAcquireMannequinActionBehaviour::Execute() {
    const BlockDetailInfo& mannequin = *std::ranges::find_if(*_blocks, &BlockDetailInfo::IsMannequin);
    // The reference is to the entry in the block table, not to a local, so it still holds after
    // Execute has returned.
    _leading.Run([this, &mannequin] {
        return WaitForEnd(_acquisitionGuideService->ExecuteOrErrorAlertAsync(
            mannequin.AcquisitionGuide, AcquisitionGuideTextKeys::NoPackageAvailable));
    });
}

void GoToAcquireMannequinActionBehaviour::Describe(ComponentRecord<GoToAcquireMannequinActionBehaviour>& record) {
    using Self = GoToAcquireMannequinActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Injects<&Self::_blocks, &Self::_acquisitionGuideService>();
}

namespace {
const RegisterComponent<GoToAcquireMannequinActionBehaviour> registeredGoToAcquireMannequinActionBehaviour;
}

}
