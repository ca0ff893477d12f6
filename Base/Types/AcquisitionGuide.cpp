/*
 * Turns guide entries into log text and to and from a JSON array of one or two strings, the type's
 * name and an optional value.
 */
#include "Base/Types/AcquisitionGuide.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Records/JsonForm.h"

namespace Nimb {

namespace Base {

std::string AcquisitionGuideEntry::ToString() const {
    const std::string text = "Type: " + EnumName(Type);
    return Value.empty() ? text : text + ", Value: " + Value;
}

}

namespace Engine {

void JsonForm<Base::AcquisitionGuideEntry>::Read(JsonReader& reader, Base::AcquisitionGuideEntry& value) {
    // Clears what the caller's object held, since a short list or an unknown type leaves fields
    // untouched below.
    value = {};
    std::vector<std::string> texts;
    JsonForm<std::vector<std::string>>::Read(reader, texts);
    // An empty list has to stop here, as the next line reads the first text.
    if (texts.empty()) reader.Fail("the list is too short");
    if (const auto type = ParseEnum<Base::AcquisitionGuideType>(texts[0])) {
        value.Type = *type;
    } else {
        // An unknown type is logged and keeps the default, and the value after it is still read.
        Base::DebugLogger("AcquisitionGuideEntryConverter")
            .Error("AcquisitionGuideType 파싱에 실패했습니다. (" + texts[0] + ")");
    }
    if (texts.size() > 1) value.Value = texts[1];
}

void JsonForm<Base::AcquisitionGuideEntry>::Write(JsonWriter& writer, const Base::AcquisitionGuideEntry& value) {
    writer.WriteArray([&] {
        writer.WriteText(EnumName(value.Type));
        if (!value.Value.empty()) writer.WriteText(value.Value);
    });
}

}

}
