#include "Data/Tables/Quests/QuestPlayConditionTable.h"

#include "Base/Records/PlayCondition.h"

namespace Nimb::Data {

namespace {

// Only the exact names; others are logged.
struct EventName {
    static void Read(JsonReader& reader, PlayEventType& value) {
        value = PlayConditionTypeUtils::Parse(reader.ReadText());
    }
    static void Write(JsonWriter& writer, PlayEventType value) { writer.WriteText(EnumName(value)); }
};

}

void QuestPlayConditionInfo::Describe(Record<QuestPlayConditionInfo>& record) {
    auto key = record.Field("key", &QuestPlayConditionInfo::Key);
    key.As<EventName>();
    key.With(TV::Required(), TV::Key());
    record.Field("Desc", &QuestPlayConditionInfo::Desc);
}

const RegisterTable<QuestPlayConditionTable> registered(19, "Quest_Condition");

}
