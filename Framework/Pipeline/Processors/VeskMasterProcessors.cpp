#include "Framework/Pipeline/Processors/Processor.h"
#include "Framework/Pipeline/Sources/PlayerValues.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Players/AccountRecords.h"

// How far the player has come within the master level. The value only tells that it is time to look.
namespace Nimb::Framework {

namespace {

const auto& Need(const auto* service) {
    if (service) return *service;
    throw InvalidOperationException("There is no player in this scene.");
}

struct VeskMasterExpToRatioFloatProcessorDef : ProcessorDef {};
struct VeskMasterExpToRatioFloatProcessor
    : Processor<VeskMasterExpToRatioFloatProcessorDef, PipeExit<float>, VeskMasterExp> {
    float Process(VeskMasterExp) const {
        return Need(Services->VeskMasterLevels).GetCurrentExpRatio100(Need(Services->User).VeskMasterLevel);
    }
};
const RegisterProcessor<VeskMasterExpToRatioFloatProcessor> registeredVeskMasterExpToRatioFloatProcessor;

// Runs past 100 once for each level that the player has reached but not been shown.
struct VeskMasterExpDeltaToRatioFloatProcessorDef : ProcessorDef {};
struct VeskMasterExpDeltaToRatioFloatProcessor
    : Processor<VeskMasterExpDeltaToRatioFloatProcessorDef, PipeExit<float>, VeskMasterExp> {
    float Process(VeskMasterExp) const {
        const IVeskMasterLevels& levels = Need(Services->VeskMasterLevels);
        const VeskMasterExp exp = Need(Services->Display).VeskMasterExp.Get();
        const Level shown = Need(Services->Display).VeskMasterLevel.Get();
        const Level reached = levels.GetLevelFromExp(exp);
        if (reached > shown) {
            return static_cast<float>((reached - shown).GetValue()) * 100 + levels.GetCurrentExpRatio100(reached);
        }
        const float ratio = levels.GetExpRatio100(shown, exp);
        // A bar that wraps at 100 stays full at the last level.
        return ratio >= 100 && shown == levels.GetMaxLevel() ? 99.999f : ratio;
    }
};
const RegisterProcessor<VeskMasterExpDeltaToRatioFloatProcessor> registeredVeskMasterExpDeltaToRatioFloatProcessor;

}

}
