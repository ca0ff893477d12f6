#pragma once

namespace Nimb::Base {

// The view for which a building is shown. Some blocks look different in each.
enum class SegmentRenderMode { Simple = 0, Roaming = 1, PipoControl = 2, BlockGacha = 3 };

}
