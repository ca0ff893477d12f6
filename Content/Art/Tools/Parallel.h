#pragma once

#include <functional>

namespace Nimb::Content {

// Calls the work for each number below the count, on all processors. The first failure is thrown once all have ended.
void InParallel(std::size_t count, const std::function<void(std::size_t)>& work);

}
