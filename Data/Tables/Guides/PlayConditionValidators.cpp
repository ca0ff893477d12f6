/*
 * Checks play conditions in table data. The first validator goes back to the JSON text to judge
 * its form and event name, and the second judges the condition already read.
 */
#include "Data/Tables/Guides/PlayConditionValidators.h"

#include "Engine/Records/Json.h"

namespace Nimb::Data {

namespace {

struct ConditionText {
    bool IsObject = false;
    // Empty where there is no condition.
    std::string Event;
};

ConditionText Read(std::string_view json) {
    ConditionText text;
    // Empty text counts as no condition and passes the checks.
    if (json.empty()) return text;
    JsonReader::Read(json, [&](JsonReader& reader) {
        if (reader.Kind() == JsonKind::Object) {
            reader.ReadObject([&](std::string_view, JsonReader& member) {
                text.IsObject = true;
                member.Skip();
            });
        } else if (reader.Kind() == JsonKind::Array) {
            reader.ReadArray([&](JsonReader& item) {
                // Keeps the first text that isn't empty as the event. Later items are still
                // skipped one by one, because the reader has to move past them.
                if (!text.Event.empty()) return item.Skip();
                text.Event = item.ReadAnyText();
            });
        } else {
            reader.Skip();
        }
    });
    return text;
}

}

void PlayConditionTypeValidator::ValidateTyped(const PlayCondition&, ICachedLoader&, std::string_view json) const {
    const ConditionText text = Read(json);
    if (text.IsObject) throw TableValidationException("json에서 배열로 지정되지 않았습니다.");
    if (!text.Event.empty() && !ParseEnum<PlayEventType>(text.Event)) {
        throw TableValidationException("잘못된 값 = " + text.Event + "입니다. PlayEventType을 참고하세요");
    }
}

void EventCollectingConditionValidator::ValidateTyped(const PlayCondition& value, ICachedLoader&,
                                                      std::string_view) const {
    // The key is compared first, so the first value is taken as a currency type just for the event
    // that spends one.
    if (value.Key == PlayEventType::Event_SpendCurrencyItem &&
        PlayConditionUtils::GetValue1AsItemCurrencyType(value) == ItemCurrencyType::BlockPiece) {
        throw TableValidationException("Key가 Event_SpendCurrencyItem인데 BlockPiece가 사용되었습니다.");
    }
}

const TV::TypeValidator<PlayConditionTypeValidator> validatorOfPlayConditionType;

}
