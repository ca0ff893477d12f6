#pragma once

#include <functional>

#include "Engine/Tasks/Task.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

struct IYesNoPopupOpener {
    virtual ~IYesNoPopupOpener() = default;
    // Completes when the popup is closed, by whichever answer.
    virtual Task<> OpenYesNoPopupAsync(const TextKey& text, std::function<void()> onYes) = 0;
};

}
