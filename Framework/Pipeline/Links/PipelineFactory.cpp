/*
 * Makes the links of a pipeline and chains them from the back, since each link takes ownership of
 * the next. Processors A and B with an action give A, which owns B, which owns the action. Without
 * processors the action itself is returned.
 */
#include "Framework/Pipeline/Links/PipelineFactory.h"

#include <ranges>

namespace Nimb::Framework {

std::unique_ptr<IPipeEntrance<>> PipelineFactory::Create(const PipelineDef& pipelineDef) const {
    std::vector<std::unique_ptr<IPipe>> pipes;
    for (const auto& processorDef : pipelineDef.Processors) {
        pipes.push_back(_processorFactory.Create(processorDef.Get().get()));
    }
    std::unique_ptr<IPipeEntrance<>> entrance = _actionFactory.Create(pipelineDef.Action.Get().get());
    for (std::unique_ptr<IPipe>& pipe : pipes | std::views::reverse) {
        pipe->ConnectOutputTo(std::move(entrance));
        entrance = std::move(pipe);
    }
    return entrance;
}

}
