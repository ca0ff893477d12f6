#pragma once

#include <memory>

#include "Engine/Core/Object.h"
#include "Framework/Pipeline/Defs/PipelineDef.h"
#include "Framework/Pipeline/Links/IPipeEntrance.h"

namespace Nimb::Framework {

struct IProcessorFactory {
    virtual ~IProcessorFactory() = default;
    // Throws an ArgumentException for a kind that has no processor.
    virtual std::unique_ptr<IPipe> Create(const ProcessorDef* processorDef) const = 0;
};

struct IActionFactory {
    virtual ~IActionFactory() = default;
    // Throws an ArgumentException for a kind that has no action.
    virtual std::unique_ptr<IPipeEntrance<>> Create(const ActionDef* actionDef) const = 0;
};

struct IPipelineFactory {
    virtual ~IPipelineFactory() = default;
    // The first link, which owns all others.
    virtual std::unique_ptr<IPipeEntrance<>> Create(const PipelineDef& pipelineDef) const = 0;
};

class PipelineFactory : public Object, public IPipelineFactory {
public:
    using Interfaces = Types<IPipelineFactory>;

    PipelineFactory(const IActionFactory& actionFactory, const IProcessorFactory& processorFactory)
        : _actionFactory(actionFactory), _processorFactory(processorFactory) {}

    std::unique_ptr<IPipeEntrance<>> Create(const PipelineDef& pipelineDef) const override;

private:
    const IActionFactory& _actionFactory;
    const IProcessorFactory& _processorFactory;
};

}
