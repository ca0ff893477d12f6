/*
 * Saves pictures and videos to the player's gallery and copies links to the clipboard, with an
 * alert for the outcome. A save can speak up at two points: TellIfDenied looks at the permission
 * that the call returns, and the callback from TellThrough tells the result once the gallery has
 * one.
 */
#include "Features/Sharing/ShareUtils.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Core/DateTime.h"
#include "Engine/Native/Sharing/Gallery.h"
#include "Engine/Platform/Device.h"
#include "Framework/Screens/Notices/Alert.h"

namespace Nimb::Game::ShareUtils {

using Data::ShareTextKeys;

namespace {

constexpr const char* album = "LUMARET";

// The time is local and goes down to the second, so two files of one kind made within the same
// second get the same name.
std::string NameNow(std::string_view kind, std::string_view ending) {
    const std::string time = DateTime::UtcNow().ToLocalTime().ToString("yyyyMMdd-HHmmss");
    return "LUMARET_" + std::string(kind) + "_" + time + std::string(ending);
}

// The player may be elsewhere by then.
Gallery::Saved TellThrough(Alert& alert) {
    return [alert = Handle(&alert)](const std::filesystem::path& path) {
        // An empty path stands for a failed save.
        if (alert) alert->Pop(path.empty() ? ShareTextKeys::SaveFailed : ShareTextKeys::SaveComplete);
    };
}

void TellIfDenied(Gallery::Permission permission, Alert& alert) {
    if (permission != Gallery::Permission::Granted) alert.Pop(ShareTextKeys::SaveFailed);
}

}

void SaveTexture(const Texture2D& texture, Alert& alert) {
    TellIfDenied(Gallery::SavePicture(texture, album, NameNow("SHARE", ".png"), TellThrough(alert)), alert);
}

void SaveVideo(const std::filesystem::path& filePath, Alert& alert) {
    TellIfDenied(Gallery::SaveVideo(filePath, album, NameNow("TIMELAPSE", ".mp4"), TellThrough(alert)), alert);
}

void CopyDeepLink(const std::string& deepLink, Alert& alert) {
    Clipboard::SetText(deepLink);
    alert.Pop(ShareTextKeys::CopiedToClipboard);
}

}
