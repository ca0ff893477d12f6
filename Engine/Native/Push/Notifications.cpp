/*
 * Keeps the notifications and the two agreements in one JSON file among the player's data. Nothing
 * stays in memory between calls: Load returns a fresh copy, and Save replaces the file with the
 * copy it is called on. A missing or damaged file reads as no notifications and no agreements.
 */
#include "Engine/Native/Push/Notifications.h"

#include <fstream>
#include <sstream>

#include "Engine/Core/DateTime.h"
#include "Engine/Core/Log.h"
#include "Engine/Platform/FileWriting.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Records/Json.h"

namespace Nimb::Engine {

namespace {

std::filesystem::path FilePath() { return Paths::PersistentData() / "Notifications.json"; }

}

void LocalNotification::Describe(Record<LocalNotification>& record) {
    using Self = LocalNotification;
    // These names are the keys in the file, so renaming one loses touch with what was saved
    // before.
    record.Field("id", &Self::Id);
    record.Field("fireTime", &Self::FireTime);
    record.Field("title", &Self::Title);
    record.Field("body", &Self::Body);
}

void NotificationFile::Describe(Record<NotificationFile>& record) {
    using Self = NotificationFile;
    record.Field("notifications", &Self::Notifications);
    record.Field("agreesToDayPush", &Self::AgreesToDayPush);
    record.Field("agreesToNightPush", &Self::AgreesToNightPush);
}

NotificationFile NotificationFile::Load() {
    std::ifstream file(FilePath());
    if (!file) return {};
    std::ostringstream text;
    text << file.rdbuf();
    try {
        return Json::Read<NotificationFile>(text.str());
    } catch (const JsonException& error) {
        Log::Warning("The notifications are damaged and begin anew: " + error.Message());
        return {};
    }
}

void NotificationFile::Save() const { ReplaceFile(FilePath(), Json::Write(*this, JsonLayout::Indented)); }

Notifications::PermissionStatus Notifications::RequestPermission() { return PermissionStatus::Allowed; }

void Notifications::RemoveDisplayed() {
    NotificationFile file = NotificationFile::Load();
    const std::int64_t now = DateTime::UtcNow().Milliseconds();
    const auto isDue = [now](const LocalNotification& notification) { return notification.FireTime <= now; };
    // A time equal to now counts as due: at 2000, those for 1000 and 2000 go and one for 3000
    // stays. The file is written only if something went.
    if (std::erase_if(file.Notifications, isDue) > 0) file.Save();
}

}
