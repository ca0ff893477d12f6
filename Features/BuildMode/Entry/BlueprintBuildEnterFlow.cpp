#include "Features/BuildMode/Entry/BlueprintBuildEnterFlow.h"

#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildMode/Entry/BuildModeStarter.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

Task<> BlueprintBuildEnterFlow::EnterAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    const Subscription flow = _interruptionLock.BeginFlowScope(*this);
    co_await IfAlive(*this, EnterAttractionBuildModeAsync(segmentRecord));
}

Task<> BlueprintBuildEnterFlow::EnterAttractionBuildModeAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    return _buildModeStarter.StartAttractionActivationBuildModeAsync(std::move(segmentRecord));
}

}
