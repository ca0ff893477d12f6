/*
 * Reads progress towards conditions from JSON text and compares it with what conditions need.
 * Lookups walk the list of entries and take the first that matches. Amounts are only added to
 * entries that exist, so an event without an entry leaves the record unchanged.
 */
#include "Model/Records/Quests/QuestRecord.h"

#include "Base/Collections/Lists.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/Json.h"

namespace Nimb::Model {

namespace {

constexpr DebugLogger playConditionRecordLogger("PlayConditionRecord");

// Of {type, "3"} the key is empty and the value 3; of {type, "a", "3"} the key is "a". A value
// that is no number becomes 0.
PlayConditionRecord::Progress ReadProgress(const std::vector<std::string>& texts) {
    if (texts.empty()) throw FormatException("A progress without an event type.");
    return {.EventType = PlayConditionTypeUtils::Parse(texts.front()),
            .Key = texts.size() == 3 ? texts[1] : std::string(),
            .Value = ParseInt(texts.back()).value_or(0)};
}

}

PlayConditionRecord::PlayConditionRecord(std::string_view detailJson) {
    // An empty text is not valid JSON, so it is taken as a list without progress.
    if (detailJson.empty()) return;
    for (const auto& texts : Json::Read<std::vector<std::vector<std::string>>>(detailJson)) {
        _progressList.push_back(ReadProgress(texts));
    }
}

int PlayConditionRecord::GetProgressValueForPlayCondition(const PlayCondition& condition) const {
    const Progress* found = TryGet(_progressList, [&](const Progress& progress) {
        // The key is compared only for conditions that Is4Condition reports; for others the event
        // type alone decides.
        return progress.EventType == condition.Key && (!condition.Is4Condition() || progress.Key == condition.Value1);
    });
    if (found) return found->Value;
    playConditionRecordLogger.KeyNotFound(condition.Key);
    return 0;
}

bool QuestRecord::IsFulfilled(const PlayCondition& condition) const {
    // Unknown progress counts as 0, and reaching the needed value exactly is enough.
    return GetProgressValueForPlayCondition(condition) >= condition.NeedValueAsInt();
}

void QuestRecord::AddProgressValue(PlayEventType eventType, int amount) {
    // The key is ignored here, so an entry with a key can match too.
    Progress* found = TryGet(_progressList, [&](const Progress& progress) { return progress.EventType == eventType; });
    if (found) found->Value += amount;
}

void QuestRecord::AddProgressValue(PlayEventType eventType, std::string_view key, int amount) {
    Progress* found = TryGet(_progressList, [&](const Progress& progress) {
        return progress.EventType == eventType && progress.Key == key;
    });
    if (found) found->Value += amount;
}

}
