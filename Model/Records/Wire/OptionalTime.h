#pragma once

#include <optional>

#include "Base/Types/TimeValues.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

// For the times that the server sends as 0 when there are none.
inline std::optional<UtcTime> ReadOptionalTime(std::int64_t milliseconds) {
    return milliseconds == 0 ? std::nullopt : std::optional(UtcTime(milliseconds));
}

}
