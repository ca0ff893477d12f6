#include "Engine/Rendering/GraphicsContext.h"

#include <gmock/gmock.h>

namespace Nimb::Engine {
namespace {

TEST(GraphicsContext, DrawsWithoutAWindow) {
    const auto context = GraphicsContext::OpenOffscreen(40, 30);
    context->BeginFrame();
    EXPECT_EQ(context->ReadPixels(), Image(40, 30, Color32(0, 0, 0, 255)));
    context->Present();
}

}
}
