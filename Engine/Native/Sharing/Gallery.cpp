/*
 * Saves pictures and videos into an album folder under the user's pictures, beside files of the
 * same name rather than over them. Both entry points wrap their way of writing in a function and
 * start the same task, which does the file work on a worker. They return Granted without waiting
 * for the outcome, which comes through the callback.
 */
#include "Engine/Native/Sharing/Gallery.h"

#include <fmt/format.h>

#include "Engine/Core/Log.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Rendering/Texture.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Engine::Gallery {

namespace {

using Write = std::function<void(const std::filesystem::path&)>;

// Counts up from 2 until a name is free: with a.png and a (2).png present, the result is a
// (3).png.
std::filesystem::path FreePath(const std::filesystem::path& wanted) {
    std::filesystem::path path = wanted;
    for (int number = 2; std::filesystem::exists(path); ++number) {
        path.replace_filename(fmt::format("{} ({}){}", wanted.stem().string(), number, wanted.extension().string()));
    }
    return path;
}

Task<> SaveAsync(std::string album, std::string fileName, Write write, Saved saved) {
    std::filesystem::path path;
    try {
        path = co_await RunOnWorker([folder = Paths::Pictures() / album, fileName, write] {
            std::filesystem::create_directories(folder);
            const std::filesystem::path free = FreePath(folder / fileName);
            write(free);
            return free;
        });
    } catch (const std::exception&) {
        Log::Exception(std::current_exception());
    }
    // After a failure the path is still empty, which is how the callback can tell.
    if (saved) saved(path);
}

}

Permission SavePicture(const Texture2D& picture, const std::string& album, const std::string& fileName, Saved saved) {
    const auto write = [image = picture.Pixels()](const std::filesystem::path& path) { WritePngFile(image, path); };
    SaveAsync(album, fileName, write, std::move(saved));
    return Permission::Granted;
}

Permission SaveVideo(const std::filesystem::path& video, const std::string& album, const std::string& fileName,
                     Saved saved) {
    const auto write = [video](const std::filesystem::path& path) { std::filesystem::copy_file(video, path); };
    SaveAsync(album, fileName, write, std::move(saved));
    return Permission::Granted;
}

}
