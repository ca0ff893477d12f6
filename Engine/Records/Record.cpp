/*
 * Reads, writes and visits records through a table of fields, each reached by its offset from the
 * record's start. The functions registered for a record run before its fields are written and
 * after all of them are read.
 */
#include "Engine/Records/Record.h"

#include <algorithm>

namespace Nimb::Engine {

namespace {

void Call(const std::vector<RecordCall>& calls, void* record) {
    for (const RecordCall& call : calls) call.Operation(static_cast<char*>(record) + call.Offset);
}

}

const RecordField* RecordType::Find(std::string_view name, std::size_t hint) const {
    // In a text that follows the description's order, each lookup succeeds here without a search.
    if (hint < Fields.size() && Fields[hint].Name == name) return &Fields[hint];
    const auto found = std::ranges::find(Fields, name, &RecordField::Name);
    return found == Fields.end() ? nullptr : &*found;
}

RecordField& RecordType::Add(std::string_view name, std::ptrdiff_t offset, const ValueType& type) {
    // The reference holds only until the next Add, which may move the fields. Read and Write are
    // copied from the type so that one field can replace them.
    return Fields.emplace_back(RecordField{std::string(name), offset, &type, type.Read, type.Write});
}

RecordType MakeRecordType(void (*describe)(RecordType& made)) {
    RecordType made;
    describe(made);
    return made;
}

void RecordType::Read(JsonReader& reader, void* record) const {
    std::size_t next = 0;
    reader.ReadObject([&](std::string_view key, JsonReader& member) {
        const RecordField* field = Find(key, next);
        if (!field) return member.Skip();
        // After field 2 the search starts at 3. Unknown members leave the hint alone.
        next = static_cast<std::size_t>(field - Fields.data()) + 1;
        if (field->ReadsNull || !member.IsNull()) field->Read(member, field->In(record));
    });
    Call(AfterReading, record);
}

void RecordType::Write(JsonWriter& writer, void* record) const {
    Call(BeforeWriting, record);
    writer.WriteObject([&] {
        for (const RecordField& field : Fields) {
            const void* value = field.In(record);
            if (field.Type->IsNull(value)) continue;
            writer.WriteKey(field.Name);
            field.Write(writer, value);
        }
    });
}

void RecordType::VisitReferences(void* record, VisitReference visit) const {
    for (const RecordField& field : Fields) field.Type->VisitReferences(field.In(record), visit);
}

}
