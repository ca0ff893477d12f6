/*
 * Builds a row for a table by trial. It walks the described fields recursively, proposes JSON
 * values for each, and tests a proposal by reading it with the table's own type and writing it
 * again. Objects and lists hand down a function that wraps an inner value in all that surrounds
 * it, so even a deep value is tested as a complete list of rows. Numbered values that survive are
 * collected, so that a caller can look for them in text written later.
 */
#include "Data/Tables/Tests/SampleRows.h"

#include <fmt/format.h>

#include <functional>

namespace Nimb::Data {

namespace {

class SampleMaker {
public:
    explicit SampleMaker(const TableType& type) : _type(type) {}

    FullRow Make() {
        const RecordType& row = _type.Metadata.JsonType->Item->Fields();
        std::string text = Object(row, [](const std::string& value) { return "[" + value + "]"; });
        // Moves the collected values out, so a maker is good for one row.
        return {std::move(text), std::move(_values)};
    }

private:
    // Puts a value into the text of a list of rows.
    using Place = std::function<std::string(const std::string& value)>;

    // Some records hold times as texts, and are only read when all of them are times.
    std::string Object(const RecordType& record, const Place& place) {
        // The first number is 101, which gives "Text 101", then "2101-01-02", then
        // "2101-01-02-03". The next format is tried when the finished object is refused, although
        // its fields passed one by one.
        for (const char* format : {"\"Text {}\"", "\"2{}-01-02\"", "\"2{}-01-02-03\""}) {
            _textFormat = format;
            const std::size_t count = _values.size();
            std::string object = Members(record, place);
            if (!Written(place(object)).empty()) return object;
            // Drops the values of the refused attempt, which are no longer in the text. The
            // counter runs on, so later numbers stay distinct.
            _values.resize(count);
        }
        throw FormatException("No samples fit together: " + place("?"));
    }

    std::string Members(const RecordType& record, const Place& place) {
        std::vector<std::string> members;
        for (const RecordField& field : record.Fields) {
            const std::string start = "\"" + field.Name + "\":";
            // Tests the field as the sole member of its object. The lambda refers to locals of
            // this loop and must not outlive the iteration.
            const Place inner = [&](const std::string& value) { return place("{" + start + value + "}"); };
            // A field with a reader of its own need not look like its type, so it is sampled as a
            // single value instead of being taken apart.
            members.push_back(start + (field.Read == field.Type->Read ? Value(*field.Type, inner) : Simple(inner)));
        }
        return fmt::format("{{{}}}", fmt::join(members, ","));
    }

    std::string Value(const ValueType& type, const Place& place) {
        if (type.Fields) return Object(type.Fields(), place);
        if (!type.Item) return Simple(place);
        // A list gets one element, and the brackets are added both to the result and to the text
        // used for testing.
        return "[" + Value(*type.Item, [&](const std::string& value) { return place("[" + value + "]"); }) + "]";
    }

    std::string Simple(const Place& place) {
        const int number = ++_count;
        for (const std::string& value : {
                 // Texts take numbers as well, but numbers take no texts.
                 fmt::format(fmt::runtime(_textFormat), number),
                 fmt::format("{}", number),
                 fmt::format("{}.5", number),
                 fmt::format("\"Group{}:1\"", number),
                 fmt::format("\"00000{}-0000-0000-0000-000000000000\"", number),
                 fmt::format("[{},1]", number),
                 fmt::format("[{},1,2]", number),
                 fmt::format(R"(["UserLevel",">=","{}"])", number),
             }) {
            // Being readable is not enough: the value must appear unchanged in the written text. A
            // refused value yields an empty text, in which nothing is found.
            if (Written(place(value)).find(value) == std::string::npos) continue;
            _values.push_back(value);
            return value;
        }
        // Last resort for columns such as flags that cannot carry a number. These need only be
        // readable and are not collected, since they may repeat or be written differently.
        for (const char* value :
             {"true", "1", "\"2024-01-02T03:04:05Z\"", "\"2024-01-02-03\"", "{}", "[]", "[\"1\"]"}) {
            if (!Written(place(value)).empty()) return value;
        }
        throw FormatException("No sample fits: " + place("?"));
    }

    std::string Written(const std::string& rows) const {
        try {
            return ReadAndWrite(_type, rows);
        } catch (const std::exception&) {
            // Empty text is the sign for refusal, which the callers test for.
            return {};
        }
    }

    const TableType& _type;
    const char* _textFormat = nullptr;
    std::vector<std::string> _values;
    // Three digits are hard to find by chance, and still fit into a byte.
    int _count = 100;
};

}

FullRow MakeFullRow(const TableType& type) { return SampleMaker(type).Make(); }

std::string ReadAndWrite(const TableType& type, std::string_view rows) {
    // The type of the rows is erased here, so the same table type must create, fill and write
    // them.
    const std::shared_ptr<void> read = type.CreateRows();
    JsonReader::Read(rows, [&](JsonReader& reader) { type.Metadata.JsonType->Read(reader, read.get()); });
    JsonWriter writer;
    type.Metadata.JsonType->Write(writer, read.get());
    return writer.TakeText();
}

}
