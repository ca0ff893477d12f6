#include "Features/CreatorStudio/Fwd.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindCreatorStudio(Container&) {}

const Framework::RegisterMainScenePart registeredCreatorStudio("CreatorStudio", &BindCreatorStudio);

}

}
