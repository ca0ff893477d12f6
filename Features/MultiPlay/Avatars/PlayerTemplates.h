#pragma once

#include "Features/MultiPlay/Room/Manager/MultiPlayTemplates.h"

namespace Nimb::Game {

// For devices on which somebody plays.
MultiPlayTemplates LoadPlayerTemplates();

}
