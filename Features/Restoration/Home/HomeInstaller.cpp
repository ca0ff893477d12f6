#include "Engine/Injection/Container.h"
#include "Features/Restoration/Home/EarthRestoreCenterStateProvider.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindHome(Container& container) { container.BindSingle<EarthRestoreCenterStateProvider>(); }

const Framework::RegisterMainScenePart registeredHome("EarthRestoreCenter", &BindHome);

}

}
