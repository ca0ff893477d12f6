#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/Injection/Container.h"
#include "Features/Mail/Box/UnreadMailStatusUpdater.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindMail(Container& container) { container.BindInterfacesAndSelfSingle<UnreadMailStatusUpdater>().Eager(); }

const RegisterSign playSign("Glyph_PlayCircle", 0xF40C);
const Framework::RegisterMainScenePart registeredMail("Mail", &BindMail);

}

}
