#include "Data/Tables/Tests/SampleRows.h"

#include <fmt/format.h>

#include <functional>

namespace Nimb::Data {

namespace {

class SampleMaker {
public:
    explicit SampleMaker(const TableType& type) : _type(type) {}

    // Puts a value into the text of a list of rows.
    using Place = std::function<std::string(const std::string& value)>;

    std::string Record(const RecordType& record, const Place& place) {
        std::string members;
        for (const RecordField& field : record.Fields) {
            const std::string name = fmt::format("{}\"{}\":", members.empty() ? "" : ",", field.Name);
            const Place inner = [&](const std::string& value) {
                return place("{" + name.substr(members.empty() ? 0 : 1) + value + "}");
            };
            members += name + (field.Read == field.Type->Read ? Value(*field.Type, inner) : Simple(inner));
        }
        return "{" + members + "}";
    }

private:
    std::string Value(const ValueType& type, const Place& place) {
        if (type.Fields) return Record(type.Fields(), place);
        if (!type.Item) return Simple(place);
        return "[" + Value(*type.Item, [&](const std::string& value) { return place("[" + value + "]"); }) + "]";
    }

    std::string Simple(const Place& place) {
        const int number = ++_count;
        const std::string texts[] = {std::to_string(number),
                                     fmt::format("\"Text {}\"", number),
                                     "true",
                                     fmt::format("{}.5", number),
                                     "[1,2]",
                                     "[1,2,3]",
                                     "[\"Event\",\"1\"]",
                                     "\"2024-01-02T03:04:05Z\"",
                                     "\"2024-01-02-03\"",
                                     "[]",
                                     "{}"};
        std::string accepted;
        for (const std::string& text : texts) {
            try {
                if (ReadAndWrite(_type, place(text)).find(text) != std::string::npos) return text;
                if (accepted.empty()) accepted = text;
            } catch (const std::exception&) {
            }
        }
        if (accepted.empty()) throw FormatException("No sample fits: " + place("?"));
        return accepted;
    }

    const TableType& _type;
    // Small enough for the smallest numbers.
    int _count = 10;
};

}

std::string ReadAndWrite(const TableType& type, std::string_view rows) {
    const std::shared_ptr<void> read = type.CreateRows();
    JsonReader::Read(rows, [&](JsonReader& reader) { type.Metadata.JsonType->Read(reader, read.get()); });
    JsonWriter writer;
    type.Metadata.JsonType->Write(writer, read.get());
    return writer.TakeText();
}

std::string MakeFullRow(const TableType& type) {
    return SampleMaker(type).Record(type.Metadata.JsonType->Item->Fields(),
                                    [](const std::string& row) { return "[" + row + "]"; });
}

}
