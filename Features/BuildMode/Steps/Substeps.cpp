#include "Features/BuildMode/Steps/Substeps.h"

namespace Nimb::Game {

int CountSubstepInStep(std::span<const Base::BlockNode> step, int maxBlockPerSubstep) {
    int count = 0, blocks = 0;
    for (std::size_t i = 0; i < step.size(); ++i) {
        const bool isNew = i == 0 || step[i].BlockKey != step[i - 1].BlockKey || blocks >= maxBlockPerSubstep;
        count += isNew;
        blocks = isNew ? 1 : blocks + 1;
    }
    return count;
}

}
