#pragma once

#include "Base/Scenes/Endings.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// Takes a notice away that has no animation for that.
struct NoticeEnd : SelfDestroy {
    void OnStart() override { DestroySelf(4); }
};

}
