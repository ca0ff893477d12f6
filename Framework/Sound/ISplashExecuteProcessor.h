#pragma once

#include "Engine/Tasks/Task.h"
#include "Framework/Sound/Fwd.h"

namespace Nimb::Framework {

// Work that has to be done before the splash scene shows its logo.
struct ISplashExecuteProcessor {
    virtual ~ISplashExecuteProcessor() = default;
    virtual Task<> ExecuteAsync() = 0;
};

}
