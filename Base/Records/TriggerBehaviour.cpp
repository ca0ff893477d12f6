/*
 * Converts a trigger behaviour by way of a list of optional texts. A type name that does not parse
 * is logged and leaves Error in place, and the target is still read.
 */
#include "Base/Records/TriggerBehaviour.h"

#include "Base/Types/DebugLogger.h"

namespace Nimb::Engine {

using Texts = std::vector<std::optional<std::string>>;

void JsonForm<Base::TriggerBehaviour>::Read(JsonReader& reader, Base::TriggerBehaviour& value) {
    value = {};
    Texts texts;
    JsonForm<Texts>::Read(reader, texts);
    if (texts.empty()) reader.Fail("the list is too short");
    const std::string type = texts[0].value_or("");
    if (const auto found = ParseEnum<Base::TriggerBehaviourType>(type)) {
        value.Type = *found;
    } else {
        Base::DebugLogger("TriggerBehaviourConverter")
            .Error("TriggerBehaviourType 파싱에 실패했습니다. (" + type + ")");
    }
    // A list of one text leaves TargetId null, and texts after the second are ignored.
    if (texts.size() > 1) value.TargetId = texts[1];
}

void JsonForm<Base::TriggerBehaviour>::Write(JsonWriter& writer, const Base::TriggerBehaviour& value) {
    JsonForm<Texts>::Write(writer, {EnumName(value.Type), value.TargetId});
}

}
