/*
 * Encodes painted pictures as a video in a temporary file, under a new name for each call, and
 * returns the bytes of that file.
 */
#include "Content/Art/Tools/Film.h"

#include <filesystem>
#include <fstream>
#include <iterator>

#include "Engine/Core/Guid.h"
#include "Engine/Video/VideoWriter.h"

namespace Nimb::Content {

using namespace Engine;

std::string MakeFilm(int pictures, int pixels, FunctionRef<Image(float progress)> paint) {
    constexpr int picturesPerSecond = 20;
    const std::filesystem::path file = std::filesystem::temp_directory_path() / (Guid::New().ToString() + ".mp4");
    VideoWriter writer(file, pixels, pixels, picturesPerSecond);
    // Progress starts at 0 and stays below 1: four pictures are painted at 0, 0.25, 0.5 and 0.75.
    for (int i = 0; i < pictures; ++i) writer.Add(paint(static_cast<float>(i) / static_cast<float>(pictures)), i);
    writer.Finish();
    std::string content(std::istreambuf_iterator<char>(std::ifstream(file, std::ios::binary).rdbuf()), {});
    std::filesystem::remove(file);
    return content;
}

}
