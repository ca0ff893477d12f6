#pragma once

#include "Data/Tables/Fwd.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Records/Json.h"

namespace Nimb::Data {

// For columns that hold exactly the name of an enumerator. What is no name is logged by the function that parses it.
template <auto Parse>
struct EnumNameForm {
    template <class Enum>
    static void Read(JsonReader& reader, Enum& value) {
        value = Parse(reader.ReadText());
    }
    template <class Enum>
    static void Write(JsonWriter& writer, Enum value) {
        writer.WriteText(EnumName(value));
    }
};

}
