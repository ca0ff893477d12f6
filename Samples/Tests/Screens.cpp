#include <gmock/gmock.h>

#include "Engine/Objects/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Screens/ScreenCatalog.h"

namespace Nimb::Samples {

// Grows by itself with every screen that is registered.
TEST(Screens, AllOfThemOpen) {
    Engine::Scenes::Load("screens");
    EXPECT_THAT(Engine::FindScreenFaults(Engine::Scenes::Active().GetContainer()), testing::IsEmpty());
    Engine::FrameLoop::Shutdown();
}

}
