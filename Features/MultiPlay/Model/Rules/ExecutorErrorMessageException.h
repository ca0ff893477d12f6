#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Engine/Core/Errors.h"
#include "Features/MultiPlay/Model/Fwd.h"

namespace Nimb::Game {

// An action cannot be done, and the players are told why. The rule goes on with the next one unless it is forced to
// end.
struct ExecutorErrorMessageException : Exception {
    explicit ExecutorErrorMessageException(TextKey errorText, bool forceExit = false)
        : Exception(errorText.ToString()), ErrorText(errorText), ForceExit(forceExit) {}

    TextKey ErrorText;
    bool ForceExit;
};

}
