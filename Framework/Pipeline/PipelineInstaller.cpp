/*
 * Binds the services that build and feed pipelines, and remembers the container for callers that
 * cannot be injected. InstallBindings has to run before PipelineSystemFactory is asked for.
 */
#include "Framework/Pipeline/PipelineInstaller.h"

#include "Framework/Pipeline/Actions/Action.h"
#include "Framework/Pipeline/Processors/Processor.h"
#include "Framework/Pipeline/Sources/GlobalSource.h"
#include "Framework/Pipeline/Sources/RecordSources.h"

namespace Nimb::Framework {

namespace {

Handle<Container> latest;

}

void PipelineInstaller::InstallBindings(Container& container) {
    container.BindInterfacesSingle<GlobalSource>();
    container.BindInterfacesSingle<ActionFactory>();
    container.BindInterfacesSingle<ProcessorFactory>();
    container.BindInterfacesSingle<PipelineFactory>();
    // std::ref hands over the container itself instead of a copy.
    container.BindInterfacesSingle<SourceBuilder>().WithArguments(std::ref(container));
    container.BindInterfacesSingle<PipelineSystemFactory>();
    RecordSourceInstaller::InstallBindings(container);
    // A later install replaces this one, so the static access follows the newest container.
    latest = container;
}

IPipelineSystemFactory& PipelineServiceContainer::PipelineSystemFactory() {
    return latest->Resolve<IPipelineSystemFactory>();
}

}
