#include <gmock/gmock.h>

#include <cstdlib>

#include "Engine/Objects/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/GraphicsContext.h"

namespace Nimb::Samples {
namespace {

using namespace Engine;

struct Difference {
    int Largest = 0;
    double Mean = 0;
};

Difference Compare(const Image& left, const Image& right) {
    Difference difference;
    for (std::size_t i = 0; i < left.Pixels.size(); ++i) {
        const Color32 a = left.Pixels[i];
        const Color32 b = right.Pixels[i];
        for (const int channel : {a.r - b.r, a.g - b.g, a.b - b.b}) {
            difference.Largest = std::max(difference.Largest, std::abs(channel));
            difference.Mean += std::abs(channel);
        }
    }
    difference.Mean /= static_cast<double>(left.Pixels.size()) * 3;
    return difference;
}

// The stored pictures were looked at. Write them anew with
//     Lumaret --scene city --size 480x270 --picture Samples/Tests/city.png
class City : public testing::TestWithParam<const char*> {
protected:
    void TearDown() override { FrameLoop::Shutdown(); }
};

TEST_P(City, LooksAsItDid) {
    const auto context = GraphicsContext::OpenOffscreen(480, 270);
    Scenes::Load(GetParam());
    context->BeginFrame();
    FrameLoop::Run(1.0f / 60);
    const DrawStatistics before = GraphicsDevice::Current().Statistics();
    Graphics::RenderFrame();
    const DrawStatistics after = GraphicsDevice::Current().Statistics();
    const Image picture = context->ReadPixels();
    const Difference difference = Compare(picture, ReadImageFile(std::string("Samples/Tests/") + GetParam() + ".png"));
    // Drivers differ along edges.
    EXPECT_LT(difference.Mean, 2);
    // A lost batch would only show in the time.
    EXPECT_GT(after.Instances - before.Instances, 100000);
    EXPECT_LT(after.Draws - before.Draws, 200);
    if (HasFailure()) WritePngFile(picture, std::string(GetParam()) + "-now.png", PngAlpha::Drop);
    FrameLoop::Shutdown();
}

INSTANTIATE_TEST_SUITE_P(Scenes, City, testing::Values("city", "city-night", "city-above"));

}
}
