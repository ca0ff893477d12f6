#pragma once

#include <string>
#include <vector>

#include "CorvishSDK/Core/Fwd.h"

namespace Nimb::CorvishSDK {

// Which variant of a trial the account plays.
struct ABTestGroup {
    std::string testName, groupName, err;

    static void Describe(Record<ABTestGroup>& record);
};

// Of the last login; a logout empties them.
namespace ABTestGroupStore {

std::vector<ABTestGroup>& Groups();

}

}
