#pragma once

#include <string>

#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

// How a Pipo stands where it was placed.
struct PoseInfo {
    std::string Animation, Icon;

    static void Describe(Record<PoseInfo>& record);
};

}
