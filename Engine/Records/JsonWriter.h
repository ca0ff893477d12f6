#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "Engine/Core/FunctionRef.h"
#include "Engine/Records/Fwd.h"

namespace Nimb::Engine {

// Compact is one line without blanks; indented puts every member on a line of its own.
enum class JsonLayout { Compact, Indented };

class JsonWriter {
public:
    explicit JsonWriter(JsonLayout layout = JsonLayout::Compact) : _layout(layout) { _text.reserve(256); }

    void WriteNull() { Put("null"); }
    void WriteBool(bool value) { Put(value ? "true" : "false"); }
    void WriteInteger(std::int64_t value);
    // Always with a fraction or an exponent, so that it reads back as one. Throws an ArgumentException for what JSON
    // cannot hold.
    void WriteNumber(double value);
    void WriteNumber(float value);
    void WriteText(std::string_view text);
    // A value that is JSON already.
    void WriteRaw(std::string_view json) { Put(json); }

    void WriteArray(FunctionRef<void()> writeItems);
    void WriteObject(FunctionRef<void()> writeMembers);
    // Stands before each member's value.
    void WriteKey(std::string_view key);

    std::string TakeText() { return std::move(_text); }

private:
    void Put(std::string_view token);
    void PutQuoted(std::string_view text);
    void Nest(char open, char close, FunctionRef<void()> write);
    void BreakLine();

    std::string _text;
    JsonLayout _layout;
    int _depth = 0;
    bool _first = true;
    bool _behindKey = false;
};

}
