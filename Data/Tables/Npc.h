#pragma once

#include <string>
#include <vector>

#include "Base/Types/PipoKeys.h"
#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

// Who speaks, and the face that they make. Both throw an IndexOutOfRangeException where the row leaves them out.
struct Npc {
    std::vector<std::string> Texts;

    NpcKey NpcName() const { return NpcKey(At(0)); }
    const std::string& Emotion() const { return At(1); }

private:
    const std::string& At(std::size_t index) const;
};

}

namespace Nimb::Engine {

template <class T>
struct JsonForm;

// The list of both.
template <>
struct JsonForm<Data::Npc> {
    static void Read(JsonReader& reader, Data::Npc& value);
    static void Write(JsonWriter& writer, const Data::Npc& value);
};

}
