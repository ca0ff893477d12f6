#pragma once

#include <string>
#include <vector>

#include "CorvishSDK/Core/Fwd.h"

namespace Nimb::CorvishSDK {

// By what an account can be logged in to.
struct LinkStatus {
    bool guest = false;
    bool facebook = false;
    bool google = false;
    bool gpgs = false;
    bool apple = false;
    bool steam = false;

    // Names with commas between them. An account that is logged in and no guest has an e-mail address, too.
    std::string ToString() const;
    std::vector<std::string> ToStringArray() const;
    static void Describe(Record<LinkStatus>& record);
};

}
