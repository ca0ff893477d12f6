/*
 * Turns a compiled story into JSON and back. Each part of the program is a list under its own key,
 * and places, externals and instructions are arrays without keys, whose meaning lies in the order
 * of their members. Overloads of Write and Read handle one item each, and the list templates pick
 * among them by the type of the item. Reading fills a new program, compares the version and
 * validates the whole before anyone gets it.
 */
#include "Engine/Records/JsonReader.h"
#include "Engine/Records/JsonWriter.h"
#include "Engine/Stories/StoryProgram.h"

namespace Nimb::Engine {

namespace {

// Rises with every change of the codes or their meaning.
constexpr int Version = 1;

// The cast there and back shows whether the number fits: 4294967301 would come out as 5, which
// differs, and is refused.
int ReadInt(JsonReader& reader) {
    const std::int64_t value = reader.ReadInteger();
    if (value != static_cast<int>(value)) reader.Fail("too large");
    return static_cast<int>(value);
}

// A value outside of the enumeration becomes its count, which no check lets pass.
template <class Enumeration>
Enumeration ReadEnumeration(JsonReader& reader) {
    // Relies on the values of the enumeration running from 0 up to Count without gaps.
    const std::int64_t value = reader.ReadInteger();
    const bool isKnown = value >= 0 && value < static_cast<std::int64_t>(Enumeration::Count);
    return isKnown ? static_cast<Enumeration>(value) : Enumeration::Count;
}

void Write(JsonWriter& writer, const std::string& text) { writer.WriteText(text); }

// The kind is kept by the form of the JSON value, as nothing else says what a constant is.
void Write(JsonWriter& writer, const StoryValue& value) {
    switch (value.Kind()) {
        case StoryValueKind::None: return writer.WriteNull();
        case StoryValueKind::Bool: return writer.WriteBool(value.ToBool());
        case StoryValueKind::Integer: return writer.WriteInteger(value.ToInteger());
        case StoryValueKind::Fraction: return writer.WriteNumber(value.ToFloat());
        case StoryValueKind::Text: return writer.WriteText(value.ToString());
    }
}

// The order of the members has to be the same as in the Read for places. A change on one side
// alone would mix up the numbers or be refused.
void Write(JsonWriter& writer, const StoryPlace& place) {
    writer.WriteArray([&] {
        writer.WriteText(place.Name);
        for (int number : {place.Parent, static_cast<int>(place.Kind), place.Address}) writer.WriteInteger(number);
    });
}

void Write(JsonWriter& writer, const StoryExternal& external) {
    writer.WriteArray([&] {
        writer.WriteText(external.Name);
        writer.WriteInteger(external.Substitute);
    });
}

// Five plain numbers: the code, its two operands, then file and line.
void Write(JsonWriter& writer, const StoryInstruction& step) {
    writer.WriteArray([&] {
        const int code = static_cast<int>(step.Code);
        for (int number : {code, step.First, step.Second, step.Position.File, step.Position.Line}) {
            writer.WriteInteger(number);
        }
    });
}

void Read(JsonReader& reader, std::string& text) { text = reader.ReadText(); }

void Read(JsonReader& reader, StoryValue& value) {
    switch (reader.Kind()) {
        // The value was just made by the list and is left as it is, which stands for no value.
        case JsonKind::Null: return;
        case JsonKind::Bool: value = reader.ReadBool(); return;
        case JsonKind::Integer: value = reader.ReadInteger(); return;
        case JsonKind::Fraction: value = static_cast<float>(reader.ReadNumber()); return;
        default: value = reader.ReadText(); return;
    }
}

// Reads a list in which each place has a meaning of its own.
template <class... Members>
void ReadMembers(JsonReader& reader, Members... readMember) {
    // Counts the members read so far, and so tells which reader's turn it is.
    std::size_t count = 0;
    reader.ReadArray([&](JsonReader& item) {
        std::size_t index = 0;
        // Goes through the readers until the index meets the count. For the third item, with a
        // count of 2, the first two comparisons fail, the third reader runs, and the comma makes
        // the result true, which ends the search. Past the last reader no comparison holds and the
        // list is too long.
        const bool isRead = ((index++ == count && (readMember(item), true)) || ...);
        if (!isRead) item.Fail("too many members");
        ++count;
    });
    if (count != sizeof...(Members)) reader.Fail("too few members");
}

// The reader made here keeps a reference, so the number has to live until the list is read.
auto Into(int& number) {
    return [&number](JsonReader& reader) { number = ReadInt(reader); };
}

auto Into(std::string& text) {
    return [&text](JsonReader& reader) { text = reader.ReadText(); };
}

// Takes the enumerations; for int and text the plain overloads above fit as well and go first.
template <class Enumeration>
auto Into(Enumeration& value) {
    return [&value](JsonReader& reader) { value = ReadEnumeration<Enumeration>(reader); };
}

void Read(JsonReader& reader, StoryPlace& place) {
    ReadMembers(reader, Into(place.Name), Into(place.Parent), Into(place.Kind), Into(place.Address));
}

void Read(JsonReader& reader, StoryExternal& external) {
    ReadMembers(reader, Into(external.Name), Into(external.Substitute));
}

void Read(JsonReader& reader, StoryInstruction& step) {
    ReadMembers(reader, Into(step.Code), Into(step.First), Into(step.Second), Into(step.Position.File),
                Into(step.Position.Line));
}

// The overloads of Write for the items have to stand above this template, since they are in an
// unnamed namespace and would not be found if they came later. The same holds for Read below.
template <class Item>
void WriteList(JsonWriter& writer, std::string_view key, const std::vector<Item>& items) {
    writer.WriteKey(key);
    writer.WriteArray([&] {
        for (const Item& item : items) Write(writer, item);
    });
}

template <class Item>
void ReadList(JsonReader& reader, std::vector<Item>& items) {
    // The item is added empty and then filled in place. If reading it fails, the exception leaves
    // a half-filled program, which is given up.
    reader.ReadArray([&](JsonReader& item) { Read(item, items.emplace_back()); });
}

// The keys have to match those written below. Their order does not matter, as nothing is compared
// before all are read.
void ReadMember(std::string_view key, JsonReader& reader, StoryProgram& program) {
    if (key == "Files") return ReadList(reader, program.Files);
    if (key == "Constants") return ReadList(reader, program.Constants);
    if (key == "Variables") return ReadList(reader, program.Variables);
    if (key == "Places") return ReadList(reader, program.Places);
    if (key == "Externals") return ReadList(reader, program.Externals);
    if (key == "Code") return ReadList(reader, program.Code);
    reader.Fail("unknown member");
}

}

std::string WriteStoryProgram(const StoryProgram& program) {
    JsonWriter writer;
    writer.WriteObject([&] {
        writer.WriteKey("Version");
        writer.WriteInteger(Version);
        WriteList(writer, "Files", program.Files);
        WriteList(writer, "Constants", program.Constants);
        WriteList(writer, "Variables", program.Variables);
        WriteList(writer, "Places", program.Places);
        WriteList(writer, "Externals", program.Externals);
        WriteList(writer, "Code", program.Code);
    });
    return writer.TakeText();
}

std::shared_ptr<const StoryProgram> ReadStoryProgram(std::string_view json) {
    auto program = std::make_shared<StoryProgram>();
    // Stays 0 if the text names no version, and is then refused like any other version.
    std::int64_t version = 0;
    try {
        JsonReader::Read(json, [&](JsonReader& reader) {
            reader.ReadObject([&](std::string_view key, JsonReader& member) {
                if (key == "Version") {
                    version = member.ReadInteger();
                } else {
                    ReadMember(key, member, *program);
                }
            });
        });
    } catch (const JsonException& error) {
        // The cause is kept inside of the new exception, so callers need to catch only one type.
        throw StoryException("The compiled story cannot be read: " + error.Message(), std::current_exception());
    }
    if (version != Version) throw StoryException("The compiled story has another version.");
    // Reading has checked just the form; indexes that point nowhere are found here. The version
    // comes first, because the codes of another one may mean something else.
    program->Validate();
    return program;
}

}
