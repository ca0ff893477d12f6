#include <gmock/gmock.h>

#include <cstdlib>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/GraphicsContext.h"

namespace Nimb::Samples {
namespace {

using namespace Engine;

// Of all colour values, which go to 255.
double MeanDifference(const Image& left, const Image& right) {
    double sum = 0;
    for (std::size_t i = 0; i < left.Pixels.size(); ++i) {
        const Color32 a = left.Pixels[i];
        const Color32 b = right.Pixels[i];
        sum += std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b);
    }
    return sum / static_cast<double>(left.Pixels.size()) / 3;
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
    const Image stored = ReadImageFile(std::string("Samples/Tests/") + GetParam() + ".png");
    // Drivers differ along edges.
    if (MeanDifference(picture, stored) > 2) {
        const auto path = std::filesystem::temp_directory_path() / (std::string(GetParam()) + ".png");
        WritePngFile(picture, path, PngAlpha::Drop);
        ADD_FAILURE() << "It looks otherwise now, see " << path;
    }
    // A lost batch would only show in the time.
    EXPECT_GT(after.Instances - before.Instances, 100000);
    EXPECT_LT(after.Draws - before.Draws, 200);
}

INSTANTIATE_TEST_SUITE_P(Scenes, City, testing::Values("city", "city-night", "city-above"));

}
}
