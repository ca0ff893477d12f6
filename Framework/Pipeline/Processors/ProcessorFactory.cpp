/*
 * Hands a processor definition and the factory's services to the catalogue, which creates the
 * pipe.
 */
#include "Framework/Pipeline/Processors/Processor.h"

namespace Nimb::Framework {

std::unique_ptr<IPipe> ProcessorFactory::Create(const ProcessorDef* processorDef) const {
    return Catalogue<ProcessorDef, IPipe, ProcessorServices>::Create(processorDef, _services);
}

}
