#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <typeinfo>

#include "Engine/Core/Errors.h"
#include "Engine/Core/FunctionRef.h"
#include "Engine/Records/Fwd.h"

namespace Nimb::Engine {

// Names the member at which the text went wrong: "[12].Rewards[0].Amount: not an integer".
struct JsonException : FormatException {
    using FormatException::FormatException;
};

enum class JsonKind { Null, Bool, Integer, Fraction, Text, Array, Object };

// What a reference can point to.
struct WantedObject {
    const std::type_info& Type;
    bool (*Fits)(Object& object);
};

// Stands on one value of a text that is read once from start to end. Each value is read or skipped exactly once.
class JsonReader {
public:
    // Throws a JsonException unless the text holds one value, all of it sound, and the function reads it without fault.
    static void Read(std::string_view text, FunctionRef<void(JsonReader&)> read);

    JsonKind Kind();
    bool IsNull();

    // Each throws a JsonException for a value of another kind.
    bool ReadBool();
    std::int64_t ReadInteger();
    // Integers and fractions.
    double ReadNumber();
    // The text holds until the end of the whole read.
    std::string_view ReadText();
    // Numbers and truth values as well, as they stand there: tables leave out the quotes where a text is a number.
    std::string_view ReadAnyText();

    void ReadArray(FunctionRef<void(JsonReader&)> readItem);
    void ReadObject(FunctionRef<void(std::string_view key, JsonReader&)> readMember);
    // Checks the value, too.
    void Skip();
    // The value's own characters.
    std::string ReadRaw();

    // Finds the objects that templates refer to by a text. Unset outside of templates.
    std::function<Object*(std::string_view path, const WantedObject& wanted)> FindObject;

    [[noreturn]] void Fail(std::string_view message) const;

private:
    struct State;
    explicit JsonReader(State& state) : _state(state) {}

    State& _state;
};

}
