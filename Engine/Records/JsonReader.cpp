/*
 * Walks a JSON text with simdjson's on-demand parser, which moves forward only and examines a
 * value when it is asked for. One State holds the current value and the steps that lead to it, and
 * the same JsonReader is passed to all nested callbacks. ReadArray and ReadObject move the State
 * onto each child through Enter, so a failure at any depth can name its place. Read owns the
 * buffers and turns the exceptions that escape into a JsonException with that path.
 */
#include "Engine/Records/JsonReader.h"

#include <fmt/format.h>
#include <simdjson.h>

#include <array>
#include <span>

#include "Engine/Core/Text.h"

namespace Nimb::Engine {

using simdjson::error_code;
using simdjson::ondemand::json_type;

// Lives on the stack of JsonReader::Read. A JsonReader holds just a reference to it and must not
// be kept after that call.
struct JsonReader::State {
    struct Step {
        std::string_view Key;
        std::size_t Index;
    };

    // Stands around every step of the parser, so the failure itself is kept out of the way.
    void Check(error_code error) const {
        if (error) [[unlikely]]
            Fail(error);
    }
    [[noreturn, gnu::noinline]] void Fail(error_code error) const {
        throw JsonException(Path() + simdjson::error_message(error));
    }
    // Steps are taken back only when all went well, so that the path of a failure is still there when it is caught.
    template <class ReadValue>
    void Enter(Step step, simdjson::ondemand::value inner, ReadValue read) {
        const std::size_t depth = Depth;
        // Checked before the step is stored, since Steps has a fixed size.
        if (depth == Steps.size()) throw JsonException("nested deeper than " + std::to_string(depth) + " values");
        Steps[Depth++] = step;
        // The parent's value is not put back afterwards. Callers therefore iterate over a local
        // list or object, and once the children are read, only Fail, which needs just the path, is
        // still useful on the parent.
        Value = inner;
        read();
        Depth = depth;
    }
    std::string Path() const {
        std::string path;
        for (const Step& step : std::span(Steps).first(Depth)) {
            // Steps into a list carry a default key, whose data pointer is null. Testing the
            // pointer instead of the length keeps them apart from a member whose name is empty.
            if (step.Key.data()) {
                path += path.empty() ? std::string(step.Key) : fmt::format(".{}", step.Key);
            } else {
                path += fmt::format("[{}]", step.Index);
            }
        }
        // A failure at the outermost value has no path, so its message stands without a colon.
        return path.empty() ? path : path + ": ";
    }

    simdjson::ondemand::value Value;
    std::array<Step, simdjson::DEFAULT_MAX_DEPTH> Steps;
    std::size_t Depth = 0;
};

namespace {

// Has to happen before wrapping, because behind the added bracket the mark would no longer be at
// the start.
void SkipByteOrderMark(std::string_view& text) {
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
}

// A lone number or text is no value that can be walked into, so every text is wrapped into a list of one.
simdjson::padded_string Wrap(std::string_view text) {
    // The text 5 becomes [5]. padded_string also allocates the spare bytes behind the text that
    // simdjson may read.
    simdjson::padded_string wrapped(text.size() + 2);
    wrapped.data()[0] = '[';
    std::copy(text.begin(), text.end(), wrapped.data() + 1);
    wrapped.data()[text.size() + 1] = ']';
    return wrapped;
}

}

void JsonReader::Read(std::string_view text, FunctionRef<void(JsonReader&)> read) {
    SkipByteOrderMark(text);
    const simdjson::padded_string wrapped = Wrap(text);
    // Declared outside the try block because the handler still builds the path, and its keys are
    // views into the parser's memory.
    simdjson::ondemand::parser parser;
    simdjson::ondemand::document document;
    State state;
    JsonReader reader(state);
    try {
        state.Check(parser.iterate(wrapped).get(document));
        simdjson::ondemand::array list;
        state.Check(document.get_array().get(list));
        std::size_t count = 0;
        for (auto item : list) {
            state.Check(item.get(state.Value));
            // The text 1, 2 is wrapped into a sound list of two, so it has to be refused here. By
            // then the callback has already run for the first value.
            if (++count > 1) reader.Fail("more than one value");
            read(reader);
        }
        if (count == 0) reader.Fail("no value");
        // A text such as 1] [2 closes the added bracket early and yields one good item. Only a
        // parser that has reached the end of its input shows that nothing follows.
        if (document.current_location().error() != simdjson::OUT_OF_BOUNDS) reader.Fail("characters behind the value");
    } catch (const JsonException&) {
        // These already name their place; the next handler would put the path in front a second
        // time.
        throw;
    } catch (const std::exception& error) {
        // Covers exceptions from the callbacks, such as that for an unknown key, which know
        // nothing of the path. The original is passed along.
        throw JsonException(state.Path() + error.what(), std::current_exception());
    }
}

JsonKind JsonReader::Kind() {
    json_type type;
    _state.Check(_state.Value.type().get(type));
    switch (type) {
        case json_type::array: return JsonKind::Array;
        case json_type::object: return JsonKind::Object;
        case json_type::string: return JsonKind::Text;
        case json_type::boolean: return JsonKind::Bool;
        case json_type::null:
            // So far only the first letter was looked at.
            if (!IsNull()) Fail("not a value");
            return JsonKind::Null;
        default: break;
    }
    // Only numbers get this far. 5 is an Integer, 5.0 and 5e0 are Fractions. An integer too large
    // for 64 signed bits is still an Integer here, although ReadInteger fails on it.
    simdjson::ondemand::number_type number;
    _state.Check(_state.Value.get_number_type().get(number));
    return number == simdjson::ondemand::number_type::floating_point_number ? JsonKind::Fraction : JsonKind::Integer;
}

bool JsonReader::IsNull() {
    const auto isNull = _state.Value.is_null();
    // An error counts as not null, which leaves it to the read that follows to report the fault.
    return isNull.error() == simdjson::SUCCESS && isNull.value_unsafe();
}

bool JsonReader::ReadBool() {
    bool value = false;
    // get returns an error code that is zero on success, so the branch runs on failure and
    // replaces the parser's message with a plainer one.
    if (_state.Value.get_bool().get(value)) Fail("not true or false");
    return value;
}

std::int64_t JsonReader::ReadInteger() {
    std::int64_t value = 0;
    // 3.0 fails as well, even though its value is whole.
    if (_state.Value.get_int64().get(value)) Fail("not an integer");
    return value;
}

double JsonReader::ReadNumber() {
    double value = 0;
    if (_state.Value.get_double().get(value)) Fail("not a number");
    return value;
}

std::string_view JsonReader::ReadText() {
    std::string_view value;
    if (_state.Value.get_string().get(value)) Fail("not a text");
    return value;
}

std::string_view JsonReader::ReadAnyText() {
    // Taken before the value is read. For numbers and truth values the read that follows serves
    // only as a check; the result is the token, so 1.50 stays "1.50". The token can include blanks
    // up to the next one, hence the Trim.
    const std::string_view token = _state.Value.raw_json_token();
    switch (Kind()) {
        case JsonKind::Bool: ReadBool(); break;
        case JsonKind::Integer:
        case JsonKind::Fraction: ReadNumber(); break;
        default: return ReadText();
    }
    return Trim(token);
}

void JsonReader::ReadArray(FunctionRef<void(JsonReader&)> readItem) {
    simdjson::ondemand::array list;
    if (_state.Value.get_array().get(list)) Fail("not a list");
    std::size_t index = 0;
    for (auto item : list) {
        simdjson::ondemand::value value;
        _state.Check(item.get(value));
        _state.Enter({{}, index++}, value, [&] { readItem(*this); });
    }
}

void JsonReader::ReadObject(FunctionRef<void(std::string_view, JsonReader&)> readMember) {
    simdjson::ondemand::object object;
    if (_state.Value.get_object().get(object)) Fail("not an object");
    for (auto item : object) {
        simdjson::ondemand::field field;
        std::string_view key;
        _state.Check(std::move(item).get(field));
        // Escapes are resolved, so a key matches a field name however it was spelled. The view
        // lies in the parser's buffer, which lets the step keep it without a copy.
        _state.Check(field.unescaped_key().get(key));
        _state.Enter({key, 0}, field.value(), [&] { readMember(key, *this); });
    }
}

// Goes down to the last leaf because simdjson passes over an unread value without checking it.
// Null needs no further read, as Kind has already compared the whole word.
void JsonReader::Skip() {
    switch (Kind()) {
        case JsonKind::Array: return ReadArray([](JsonReader& item) { item.Skip(); });
        case JsonKind::Object: return ReadObject([](std::string_view, JsonReader& member) { member.Skip(); });
        case JsonKind::Text: ReadText(); return;
        case JsonKind::Bool: ReadBool(); return;
        case JsonKind::Null: return;
        default: ReadNumber(); return;
    }
}

std::string JsonReader::ReadRaw() {
    std::string_view text;
    switch (Kind()) {
        case JsonKind::Array: {
            simdjson::ondemand::array list;
            _state.Check(_state.Value.get_array().get(list));
            _state.Check(list.raw_json().get(text));
            break;
        }
        case JsonKind::Object: {
            simdjson::ondemand::object object;
            _state.Check(_state.Value.get_object().get(object));
            _state.Check(object.raw_json().get(text));
            break;
        }
        // Quotes and escapes of a text stay in, so the result is still JSON and fits
        // JsonWriter::WriteRaw.
        default: text = Trim(_state.Value.raw_json_token()); break;
    }
    return std::string(text);
}

// The path is that of the current step: inside a callback the item or member, after it the list or
// object around it.
void JsonReader::Fail(std::string_view message) const { throw JsonException(_state.Path() + std::string(message)); }

}
