#include "Data/Tables/Guides/TriggerDataTable.h"

namespace Nimb {

namespace Data {

void TriggerDataInfo::Describe(Record<TriggerDataInfo>& record) {
    record.Field("Key", &TriggerDataInfo::Key).With(TV::Required(), TV::Unique());
    record.Field("TriggerCondition", &TriggerDataInfo::TriggerCondition);
    record.Field("WhenCondition", &TriggerDataInfo::WhenCondition);
    record.Field("DeadCondition", &TriggerDataInfo::DeadCondition);
    record.Field("Behaviors", &TriggerDataInfo::Behaviors);
    record.Field("OnceForSession", &TriggerDataInfo::OnceForSession);
}

const RegisterTable<TriggerDataTable> registered(22, "Trigger_Data");

}

namespace Engine {

void JsonForm<Data::TriggerBehaviour>::Read(JsonReader& reader, Data::TriggerBehaviour& value) {
    value = {};
    std::vector<std::string> texts;
    JsonForm<std::vector<std::string>>::Read(reader, texts);
    if (texts.empty()) reader.Fail("the list is too short");
    if (const auto type = ParseEnum<Data::TriggerBehaviourType>(texts[0])) {
        value.Type = *type;
    } else {
        Base::DebugLogger("TriggerBehaviourConverter")
            .Error("TriggerBehaviourType 파싱에 실패했습니다. (" + texts[0] + ")");
    }
    if (texts.size() > 1) value.TargetId = texts[1];
}

void JsonForm<Data::TriggerBehaviour>::Write(JsonWriter& writer, const Data::TriggerBehaviour& value) {
    writer.WriteArray([&] {
        writer.WriteText(EnumName(value.Type));
        value.TargetId.empty() ? writer.WriteNull() : writer.WriteText(value.TargetId);
    });
}

}

}
