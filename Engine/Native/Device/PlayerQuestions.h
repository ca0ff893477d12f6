#pragma once

#include <functional>
#include <optional>
#include <string>

#include "Engine/Tasks/Task.h"

// What stores and laws have a phone ask its player. A desktop need not ask, so each is settled by the next frame.
namespace Nimb::Engine {

namespace AppReview {

enum class ErrorCode { NoError, Failed };

Task<ErrorCode> RequestFlowAsync();
Task<ErrorCode> LaunchFlowAsync();

}

namespace UserConsent {

// With what went wrong, if anything.
using Answered = std::function<void(const std::optional<std::string>& error)>;

void Update(Answered answered);
void ShowFormIfRequired(Answered answered);

}

}
