/*
 * Holds the rows of the data tables against the rules noted on their columns and lists what breaks
 * them. The check goes from table to row to field, and into records and lists inside a row. A
 * Place goes along with it and carries the record in memory together with the raw JSON of the same
 * row: validators need the first, conditions on other columns the second. Faults are collected
 * instead of thrown, and text keys are gathered on the way. Values, tables and structures that
 * rules refer to are kept in members for later questions.
 */
#include "Server/Tests/ContentChecker.h"

#include <fmt/format.h>

#include "Base/Records/StructureFiles.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/Json.h"

namespace Nimb::Server {

using namespace Data;

namespace {

// Optional keys stand in an object of their own.
constexpr std::string_view wrappedStart = R"({"_container":{"_hasValue":)";

// Turns an optional key into its bare value: {"_container":{"_hasValue":true,"_value":7}} gives 7,
// and one without a value gives null. Other text is returned unchanged.
std::string Unwrap(std::string value) {
    if (!value.starts_with(wrappedStart)) return value;
    const std::size_t start = value.find(R"("_value":)");
    // The character right after the start is the first letter of true or false.
    if (value[wrappedStart.size()] != 't' || start == std::string::npos) return "null";
    // The 9 is the length of "_value": with its quotes and colon. The value ends at the first
    // closing brace, so it has to be a plain one and not an object.
    return value.substr(start + 9, value.find('}') - start - 9);
}

// Writes the field out again as JSON instead of taking it from the file, so defaults and optional
// keys appear in the form the record has after reading.
std::string TextOf(const RecordField& field, const void* record) {
    JsonWriter writer;
    field.Write(writer, field.In(record));
    return Unwrap(writer.TakeText());
}

// Of a list, or the values of a dictionary.
std::vector<std::string> ItemsOf(const std::string& text) {
    // Items stay raw JSON, quotes included, so that they can be compared with the values collected
    // from other tables. The object {"a":5,"b":6} gives 5 and 6, without its keys, and null gives
    // an empty list.
    std::vector<std::string> items;
    if (text == "null") return items;
    const auto add = [&](JsonReader& item) { items.push_back(item.ReadRaw()); };
    JsonReader::Read(text, [&](JsonReader& reader) {
        if (!text.starts_with('{')) return reader.ReadArray(add);
        reader.ReadObject([&](std::string_view, JsonReader& item) { add(item); });
    });
    return items;
}

// Values by which a column says that it refers to nothing. The rules about keys and files skip
// them.
bool IsNothing(const std::string& value) {
    return value == "null" || value == R"("")" || value == "0" || value == "-1" || value == "{}";
}
// Takes off the outer quotes only. Escaped characters inside stay as they are written.
std::string Unquote(const std::string& value) {
    return value.starts_with('"') ? value.substr(1, value.size() - 2) : value;
}

template <class Rule>
std::string FaultOfRange(const Rule& rule, const std::string& value) {
    // Both ends belong to the range. Text that is not a number passes, since whether a value must
    // be there is the matter of another rule.
    const auto number = ParseDouble(value);
    const bool holds =
        !number || (*number >= static_cast<double>(rule.Min) && *number <= static_cast<double>(rule.Max));
    return holds ? "" : rule.PassDesc();
}

// Gives the raw JSON of one member, or null if it is missing or the text is not an object.
std::string MemberOf(const std::string& object, std::string_view name) {
    std::string value = "null";
    if (!object.starts_with('{')) return value;
    JsonReader::Read(object, [&](JsonReader& reader) {
        reader.ReadObject([&](std::string_view key, JsonReader& member) {
            // Read for each member, wanted or not, to bring the reader to the next one. If a name
            // occurs twice, the last one counts.
            const std::string text = member.ReadRaw();
            if (key == name) value = text;
        });
    });
    return value;
}

// The column that other tables refer to.
std::string KeyColumnOf(const RecordType& record) {
    for (const RecordField& field : record.Fields) {
        for (const auto* rule : field.Notes.FindFamily<TableFieldValidationAttribute>()) {
            if (dynamic_cast<const TV::Key*>(rule)) return field.Name;
        }
    }
    // Without a rule that marks the key, the first column serves as the key. The record must have
    // at least one.
    return record.Fields.front().Name;
}

bool HasRuleForValues(const RecordField& field) {
    // Tells a dictionary from a record, as both are written as JSON objects.
    return std::ranges::any_of(field.Notes.FindFamily<TableFieldValidationAttribute>(),
                               [](const auto* rule) { return rule->ApplyTo == ApplyTo::DictionaryValue; });
}

// Some rows are named by others as a group: "ReferenceSalePool" names all rows with that "SalePool".
std::string NamesakeOf(TypeKey table, const std::string& column) {
    // The first column whose name ends the given one is taken. An empty result makes ValuesOf fall
    // back to the key column.
    for (const RecordField& field : FindTableType(table)->Metadata.JsonType->Item->Fields().Fields) {
        if (column.ends_with(field.Name)) return field.Name;
    }
    return "";
}

}

ContentChecker::ContentChecker(const FileTree& files, const std::filesystem::path& folder)
    : _files(files), _paths(folder) {}

// Goes through the game tables and the settings first, and then through three tables of the shop's
// catalogue, which are looked up one by one. The faults and the text keys of them all end up in
// the same members.
std::vector<std::string> ContentChecker::FindFaults() {
    for (const auto types : {TableTypeCollection::Items(), SettingsTypeCollection::Items()}) {
        for (const TableType& type : types) CheckTable(type);
    }
    for (const TypeKey catalog :
         {KeyOf<MerchandiseGroupTable>(), KeyOf<MerchandisePackageTable>(), KeyOf<CashShopTabInfoTable>()}) {
        CheckTable(*FindTableType(catalog));
    }
    return _faults;
}

void ContentChecker::CheckTable(const TableType& type) {
    const std::shared_ptr<void> rows = type.CreateRows();
    const std::string path = TableLoadUtils::GetPath(type.Metadata.JsonFilename) + ".json";
    const RecordType& record = type.Metadata.JsonType->Item->Fields();
    // A table without a file throws here and ends the check, unlike the lookups further down,
    // which take a missing file as empty.
    JsonReader::Read(_files.at(path), [&](JsonReader& reader) {
        int index = 0;
        reader.ReadArray([&](JsonReader& item) {
            // Takes the raw text of one row and then reads it again as a list of one. This gives
            // the text and the record of the same row side by side.
            const std::string row = item.ReadRaw();
            const std::shared_ptr<void> single = type.CreateRows();
            JsonReader::Read("[" + row + "]",
                             [&](JsonReader& inner) { type.Metadata.JsonType->Read(inner, single.get()); });
            // A list of one row holds it at its start.
            const void* first = *static_cast<const void* const*>(single.get());
            // The record lies inside the list just read, which lives until the end of this step.
            // Nothing may keep the pointer beyond it. The index becomes part of the path in a
            // fault, as in "Items[3]".
            CheckRecord({type, fmt::format("{}[{}]", type.Metadata.JsonFilename, index++), record, first, row});
        });
    });
}

void ContentChecker::CheckRecord(const Place& place) {
    for (const RecordField& field : place.Record.Fields) CheckField(place, field);
}

// Handles one field in several ways that do not exclude each other: its text key, the validator of
// its type, its values, and then the records inside it.
void ContentChecker::CheckField(const Place& place, const RecordField& field) {
    if (field.Type->Type == typeid(TextKey)) {
        const std::string key = Unquote(TextOf(field, place.Row));
        if (!key.empty() && key != "null") _textKeys.insert(key);
    }
    if (const ITableTypeValidator* validator = FindTypeValidator(field.Type->Type)) Validate(place, field, *validator);
    const std::string text = TextOf(field, place.Row);
    // An object counts as a dictionary if its type has no fields, or if a rule asks for the values
    // of a dictionary. Otherwise it is a record and goes to the rules in one piece.
    const bool isDictionary = text.starts_with('{') && (!field.Type->Fields || HasRuleForValues(field));
    if (field.Type->Item || isDictionary) {
        // A list of lists is opened one level further: [[1,2],[3]] is checked as 1, 2 and 3. An
        // empty list has no values, so no rule is tried on it.
        const bool isNested = field.Type->Item && field.Type->Item->Item;
        for (const std::string& item : ItemsOf(text)) {
            for (const std::string& value : isNested ? ItemsOf(item) : std::vector{item})
                CheckValue(place, field, value);
        }
    } else {
        CheckValue(place, field, text);
    }
    // Goes down only if the field is read in the usual way of its type. A field with a reader of
    // its own may look different in the file, and its members could not be matched.
    if (field.Type->Fields && field.Read == field.Type->Read) {
        CheckRecord({place.Table, place.Path + "." + field.Name, field.Type->Fields(), field.In(place.Row),
                     MemberOf(place.Json, field.Name)});
    }
    if (field.Type->Item && field.Type->Item->Fields) CheckItems(place, field);
}

void ContentChecker::CheckItems(const Place& place, const RecordField& field) {
    const void* list = field.In(place.Row);
    const std::vector<std::string> texts = ItemsOf(MemberOf(place.Json, field.Name));
    // Records and texts are paired by their position, which holds only if there are as many of one
    // as of the other. Stopping at an empty list also avoids dividing by zero below.
    if (texts.empty() || texts.size() != field.Type->Count(list)) return;
    // A list begins with where its items begin and end.
    const auto* const* ends = static_cast<const std::byte* const*>(list);
    // The type of the items is not known here, so their size is worked out: three items in 120
    // bytes take 40 each, and the third begins at byte 80. This relies on items lying one after
    // another.
    const std::ptrdiff_t size = (ends[1] - ends[0]) / std::ssize(texts);
    for (std::ptrdiff_t i = 0; i < std::ssize(texts); ++i) {
        CheckRecord({place.Table, fmt::format("{}.{}[{}]", place.Path, field.Name, i), field.Type->Item->Fields(),
                     ends[0] + i * size, texts[static_cast<std::size_t>(i)]});
    }
}

void ContentChecker::CheckValue(const Place& place, const RecordField& field, const std::string& value) {
    for (const auto* rule : field.Notes.FindFamily<TableFieldValidationAttribute>()) {
        if (!Applies(place, *rule)) continue;
        // Such a rule brings its own validator, which looks at the whole field and not at this one
        // value.
        if (const auto* own = dynamic_cast<const TV::FieldValidatorRule*>(rule)) {
            Validate(place, field, *own->Validator);
        } else if (const std::string fault = Fault(*rule, field.Name, Unwrap(value)); !fault.empty()) {
            Report(place, field, value + ": " + fault);
        }
    }
}

// A condition names either the tables in which the rule holds or another column of the same row
// with the value it must have. Named tables decide alone, and the column is then not looked at.
bool ContentChecker::Applies(const Place& place, const TableFieldValidationAttribute& rule) const {
    if (!rule.ValidationCondition) return true;
    const ValidationCondition& condition = *rule.ValidationCondition;
    if (!condition.TableTypes.empty())
        return std::ranges::find(condition.TableTypes, place.Table.Key) != condition.TableTypes.end();
    const std::string text = Unquote(MemberOf(place.Json, condition.FieldName));
    // A column left out of the row counts as "None".
    const bool isNone = text == "null" && condition.FieldValue == "None";
    // With "==" the rule holds if the values agree, with another comparison if they differ. For a
    // wanted "Coat" and a row with "coat" the left side is true, so "==" applies the rule and "!="
    // does not.
    return (isNone || EqualsIgnoreCase(text, condition.FieldValue)) == (condition.CompareType == "==");
}

// Gives an empty string if the value obeys the rule, otherwise the rule's own description. The
// order counts: rules about presence and numbers see the value first, and those about keys and
// files only after empty values have been let through.
std::string ContentChecker::Fault(const TableFieldValidationAttribute& rule, const std::string& column,
                                  const std::string& value) {
    if (dynamic_cast<const TV::Required*>(&rule)) return value == "null" || value == R"("")" ? rule.PassDesc() : "";
    if (const auto* range = dynamic_cast<const TV::Range*>(&rule)) return FaultOfRange(*range, value);
    if (const auto* range = dynamic_cast<const TV::RangeFloat*>(&rule)) return FaultOfRange(*range, value);
    // What is not a number counts as 1, which neither the positive nor the non-negative rule
    // objects to.
    const double number = ParseDouble(value).value_or(1);
    if (dynamic_cast<const TV::PositiveNum*>(&rule)) return number < 1 ? rule.PassDesc() : "";
    if (dynamic_cast<const TV::NonNegativeNum*>(&rule)) return number < 0 ? rule.PassDesc() : "";
    if (const auto* least = dynamic_cast<const TV::GreaterThanOrEqual*>(&rule)) {
        return number < static_cast<double>(least->Value) ? rule.PassDesc() : "";
    }
    // Stands below the rules for numbers because 0 means something else there: a positive number
    // may not be 0, while a key of 0 refers to no row.
    if (IsNothing(value)) return "";
    if (const auto* keys = dynamic_cast<const TV::TableKeyRule*>(&rule)) {
        const bool isKey = std::ranges::any_of(keys->TableTypes, [&](TypeKey table) {
            // Tries the key column first, then the column whose name ends that of this one, so a
            // row can be named by its key or by its group. One match in one of the tables is
            // enough.
            return ValuesOf(table, "").contains(value) || ValuesOf(table, NamesakeOf(table, column)).contains(value);
        });
        return isKey ? "" : rule.PassDesc();
    }
    if (const auto* other = dynamic_cast<const TV::TableFieldRule*>(&rule)) {
        return ValuesOf(other->TableType, other->FieldName).contains(value) ? "" : rule.PassDesc();
    }
    // File names are compared without quotes, unlike the keys above.
    return FaultOfFile(rule, Unquote(value));
}

// Turns the rule into a path in the file tree: a building template named "House" has to be there
// as "BuildingTemplate/House.json". A rule that is none of these leaves the path empty and finds
// no fault.
std::string ContentChecker::FaultOfFile(const TableFieldValidationAttribute& rule, const std::string& name) const {
    std::string path;
    if (dynamic_cast<const TV::PatchDataBuildingTemplate*>(&rule)) path = "BuildingTemplate/" + name;
    if (dynamic_cast<const TV::PatchDataBuildingBlueprint*>(&rule)) path = "BuildingBlueprint/" + name;
    if (dynamic_cast<const TV::PatchDataMannequinTemplate*>(&rule)) path = "BuildingMannequin/" + name;
    if (dynamic_cast<const TV::PatchDataVillageLayout*>(&rule)) path = "VillageLayout/" + name;
    if (dynamic_cast<const TV::PatchDataDialogue*>(&rule)) {
        return _files.contains("InkDialogueLocalized/" + name + ".ink") ? "" : rule.PassDesc();
    }
    if (const auto* file = dynamic_cast<const TV::PatchDataFile*>(&rule)) {
        return _files.contains(name + "." + file->Extension) ? "" : rule.PassDesc();
    }
    return path.empty() || _files.contains(path + ".json") ? "" : rule.PassDesc();
}

// Validators tell of a fault by throwing. It is caught for one field at a time, so the check goes
// on with the next. The checker hands itself over as the source of whatever else they have to
// load.
void ContentChecker::Validate(const Place& place, const RecordField& field, const ITableTypeValidator& validator) {
    try {
        validator.Validate(field.In(place.Row), *this, TextOf(field, place.Row));
    } catch (const std::exception& fault) {
        Report(place, field, fault.what());
    }
}

// Of the key column when none is named, or when there is none of the name.
const std::set<std::string>& ContentChecker::ValuesOf(TypeKey table, std::string column) {
    const TableType& type = *FindTableType(table);
    const RecordType& record = type.Metadata.JsonType->Item->Fields();
    // Done before the cache is asked, so that an empty or unknown name and the key column's own
    // name share one entry.
    if (!record.Find(column)) column = KeyColumnOf(record);
    // An entry that was there already is complete. A new one is filled below, or stays empty if
    // the table has no file, and then no reference to it is accepted.
    const auto [entry, isNew] = _values.try_emplace({table, column});
    if (!isNew) return entry->second;
    const auto file = _files.find(TableLoadUtils::GetPath(type.Metadata.JsonFilename) + ".json");
    if (file == _files.end()) return entry->second;
    JsonReader::Read(file->second, [&](JsonReader& reader) {
        reader.ReadArray([&](JsonReader& row) {
            const std::string text = row.ReadRaw();
            entry->second.insert(MemberOf(text, column));
            // Quests are named by their group and their number in it.
            const std::string group = Unquote(MemberOf(text, "GroupName"));
            // A quest with the group "Main" and the number 3 can be referred to as "Main:3". The
            // quotes are added because the set holds raw JSON.
            entry->second.insert(fmt::format("\"{}:{}\"", group, MemberOf(text, "MemberKey")));
        });
    });
    return entry->second;
}

// The path leads from the table over the row to the field, as in "Items[3].Price: ", followed by
// the fault.
void ContentChecker::Report(const Place& place, const RecordField& field, const std::string& fault) {
    _faults.push_back(fmt::format("{}.{}: {}", place.Path, field.Name, fault));
}

const StructureModel& ContentChecker::LoadBuildingTemplate(std::string_view filename) {
    const auto file = _files.find(fmt::format("BuildingTemplate/{}.json", filename));
    if (file == _files.end()) return StructureModel::Error;
    // Stored in a member, since the caller gets a reference which has to outlive this call. Asking
    // for the same file again replaces the structure under that reference.
    return _structures[file->first] = Json::Read<StructureModelSerde>(file->second).Unmarshal();
}

const void* ContentChecker::LoadTable(TypeKey table) {
    // A reference to the entry in the map, so what is loaded below is kept there and later calls
    // find it.
    std::shared_ptr<void>& loaded = _tables[table];
    if (!loaded) {
        const TableType& type = *FindTableType(table);
        const auto file = _files.find(TableLoadUtils::GetPath(type.Metadata.JsonFilename) + ".json");
        // A table without a file is read as an empty list, so a validator finds no rows in it
        // instead of getting an error.
        loaded = TableLoadUtils::ParseTable(type, file == _files.end() ? "[]" : file->second);
    }
    // The map keeps the table, and the pointer is good for as long as this checker lives.
    return loaded.get();
}

}
