/*
 * Checks that an offscreen context begins two frames in a row as opaque black, up to its last
 * pixel at (39, 29).
 */
#include "Engine/Rendering/GraphicsContext.h"

#include <gmock/gmock.h>

namespace Nimb::Engine {
namespace {

TEST(GraphicsContext, StartsFramesBlackWithoutAWindow) {
    const auto context = GraphicsContext::OpenOffscreen(40, 30);
    for (int frame = 0; frame < 2; ++frame) {
        context->BeginFrame();
        const Color32 pixel = context->ReadPixels().At(39, 29);
        EXPECT_EQ(std::vector<int>({pixel.r, pixel.g, pixel.b, pixel.a}), std::vector<int>({0, 0, 0, 255}));
        context->Present();
    }
}

}
}
