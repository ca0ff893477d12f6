/*
 * Keeps planned notifications in the player preferences as a count and one JSON text for each
 * place, numbered from 1. Adding writes behind the last place, saving clears the places and adds
 * each notification again, and reading walks from 1 up to the count. The fire date stands in the
 * JSON as a number of ticks, which hooks of the record turn into a date after reading and back
 * before writing.
 */
#include "CorvishSDK/Core/LocalNotificationCache.h"

#include "CorvishSDK/Core/Log.h"
#include "Engine/Platform/PlayerPreferences.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

namespace {

constexpr std::int64_t ticksPerMillisecond = 10'000;
// The time from the start of 1601, where Windows file times begin, to the start of 1970.
constexpr std::int64_t millisecondsUntil1970 = 11'644'473'600'000;

}

void LocalPushNotificationData::ReadFileTime() {
    // What is less than a millisecond is cut off. 116'444'736'000'000'000 ticks are
    // 11'644'473'600'000 milliseconds, which leaves 0, the start of 1970.
    const std::int64_t milliseconds = jsonFireDateUtc / ticksPerMillisecond - millisecondsUntil1970;
    fireDateUtc = DateTime::FromMilliseconds(milliseconds, DateTimeKind::Utc);
}
void LocalPushNotificationData::WriteFileTime() {
    jsonFireDateUtc = (fireDateUtc.Milliseconds() + millisecondsUntil1970) * ticksPerMillisecond;
}

void LocalPushNotificationData::Describe(Record<LocalPushNotificationData>& record) {
    using Self = LocalPushNotificationData;
    record.Fields<&Self::notificationId, &Self::jsonFireDateUtc, &Self::title, &Self::body, &Self::soundResName,
                  &Self::tag, &Self::textColor, &Self::iconResName, &Self::repeatInterval>();
    record.AfterReading<&Self::ReadFileTime>();
    record.BeforeWriting<&Self::WriteFileTime>();
}

namespace LocalNotificationCache {

namespace {

constexpr const char* countKey = "QuintarelTrelmSDKLocalPushCount";

std::string DataKey(int place) { return "QuintarelTrelmSDKLocalPushData" + std::to_string(place); }
int Count() { return PlayerPreferences::GetInt(countKey); }

}

std::vector<LocalPushNotificationData> Read() {
    std::vector<LocalPushNotificationData> all;
    for (int place = 1; place <= Count(); ++place) {
        const std::string text = PlayerPreferences::GetString(DataKey(place));
        if (text.empty()) continue;
        try {
            all.push_back(Json::Read<LocalPushNotificationData>(text));
        } catch (const Exception& error) {
            Log::W("[Quintarel.PushNotificationManager] A planned notification is damaged: " + error.Message());
        }
    }
    return all;
}

void Add(const LocalPushNotificationData& data) {
    const int place = Count() + 1;
    // The count is raised first, so a text that does not get written leaves a counted place. Read
    // passes by a place with an empty text.
    PlayerPreferences::SetInt(countKey, place);
    PlayerPreferences::SetString(DataKey(place), Json::Write(data));
}

void Save(const std::vector<LocalPushNotificationData>& all) {
    // Without this the new texts would go behind the old ones.
    Clear();
    for (const LocalPushNotificationData& data : all) Add(data);
}

void Clear() {
    // Taken before its key is deleted, since the data keys can be found through the count alone.
    const int count = Count();
    for (int place = 1; place <= count; ++place) PlayerPreferences::DeleteKey(DataKey(place));
    PlayerPreferences::DeleteKey(countKey);
}

}

}
