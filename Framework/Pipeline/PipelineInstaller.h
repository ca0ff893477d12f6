#pragma once

#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"

namespace Nimb::Framework {

struct PipelineInstaller {
    // For a scene with a player. Sources for what views are about are bound beside it, by BindSource.
    static void InstallBindings(Container& container);
};

// For code that no container reaches.
struct PipelineServiceContainer {
    // That of the container installed last. Throws a MissingObjectException when there is none.
    static IPipelineSystemFactory& PipelineSystemFactory();
};

}
