/*
 * Reads and writes the speaker as a bare list of strings, whose length is checked only when At is
 * asked for an entry, not while reading.
 */
#include "Data/Tables/Npc.h"

#include "Engine/Records/JsonForm.h"

namespace Nimb {

const std::string& Data::Npc::At(std::size_t index) const {
    if (index < Texts.size()) return Texts[index];
    throw IndexOutOfRangeException("The row does not say all of who speaks.");
}

namespace Engine {

void JsonForm<Data::Npc>::Read(JsonReader& reader, Data::Npc& value) {
    JsonForm<std::vector<std::string>>::Read(reader, value.Texts);
}

void JsonForm<Data::Npc>::Write(JsonWriter& writer, const Data::Npc& value) {
    JsonForm<std::vector<std::string>>::Write(writer, value.Texts);
}

}

}
