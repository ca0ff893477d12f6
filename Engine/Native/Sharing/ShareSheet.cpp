/*
 * Wraps the caller's callback into one for the gallery, which opens the folder and turns an empty
 * path into NotShared; links go to the clipboard and report Shared on the main thread.
 */
#include "Engine/Native/Sharing/ShareSheet.h"

#include "Engine/Native/Sharing/Gallery.h"
#include "Engine/Platform/Device.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Engine::ShareSheet {

namespace {

constexpr const char* album = "LUMARET";

Gallery::Saved OpenFolderThen(Shared shared) {
    return [shared = std::move(shared)](const std::filesystem::path& path) {
        if (!path.empty()) OpenFile(path.parent_path());
        if (shared) shared(path.empty() ? Result::NotShared : Result::Shared, "file");
    };
}

}

void SharePicture(const Texture2D& picture, const std::string& fileName, Shared shared) {
    Gallery::SavePicture(picture, album, fileName, OpenFolderThen(std::move(shared)));
}

// The film keeps its own file name in the album.
void ShareVideo(const std::filesystem::path& video, Shared shared) {
    Gallery::SaveVideo(video, album, video.filename().string(), OpenFolderThen(std::move(shared)));
}

void ShareLink(const std::string& url, const std::string& text, Shared shared) {
    // The link comes last, on its own line; an empty text adds no blank line.
    Clipboard::SetText(text.empty() ? url : text + "\n" + url);
    if (shared) RunOnMainThread([shared = std::move(shared)] { shared(Result::Shared, "clipboard"); });
}

}
