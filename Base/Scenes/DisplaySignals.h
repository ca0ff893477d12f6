#pragma once

namespace Nimb::Base {

// The player's green essence on display was set, even to the same amount.
struct UIGreenEssenceChangedSignal {};

}
