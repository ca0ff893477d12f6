#pragma once

#include "Base/Types/RenderTypes.h"
#include "World/Core/Fwd.h"

namespace Nimb::Game {

// What a world shows at most. Only the managers of the two masks write it.
struct RenderMaskProvider {
    Base::RenderMask RenderMask = Base::RenderMask::All;
    Base::ElementMask ElementMask = Base::ElementMask::All;
};

}
