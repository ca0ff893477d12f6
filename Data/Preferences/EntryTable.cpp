/*
 * Maps entry types to SQLite tables at run time. The constructor turns the fields of a RecordType
 * into columns, each with a byte offset and a ValueForm, then creates the table or extends an
 * existing one. Reads and writes build their SQL from these columns and move values between
 * statement parameters and raw memory at the offsets. The order of columns ties everything
 * together: it sets the positions in the select list and the parameters, and the first column is
 * the key.
 */
#include "Data/Preferences/EntryTable.h"

#include <algorithm>
#include <set>

#include "Data/Preferences/PreferenceDatabase.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

// How the values of a type stand in a column.
struct EntryTable::ValueForm {
    // The type that the untyped pointers must point to; Bind and Read cast to it without a check.
    const std::type_info& Type;
    std::string_view Declaration;
    void (*Bind)(SqliteStatement& statement, int parameter, const void* value);
    void (*Read)(const SqliteStatement& statement, int column, void* value);

    template <class T>
    static ValueForm Number() {
        // Serves int, bool and 64-bit numbers: values widen to 64 bits when bound and are cast
        // back when read.
        return {typeid(T), "integer",
                [](auto& statement, int parameter, const void* value) {
                    statement.Bind(parameter, std::int64_t{*static_cast<const T*>(value)});
                },
                [](const auto& statement, int column, void* value) {
                    *static_cast<T*>(value) = static_cast<T>(statement.GetInteger(column));
                }};
    }
    static ValueForm Text() {
        return {typeid(std::string), "varchar",
                [](auto& statement, int parameter, const void* value) {
                    statement.Bind(parameter, std::string_view(*static_cast<const std::string*>(value)));
                },
                [](const auto& statement, int column, void* value) {
                    *static_cast<std::string*>(value) = statement.GetText(column);
                }};
    }
    static ValueForm Bytes() {
        using List = std::vector<std::uint8_t>;
        return {typeid(List), "blob",
                [](auto& statement, int parameter, const void* value) {
                    statement.Bind(parameter, std::span<const std::uint8_t>(*static_cast<const List*>(value)));
                },
                [](const auto& statement, int column, void* value) {
                    *static_cast<List*>(value) = statement.GetBytes(column);
                }};
    }
    static ValueForm GuidText() {
        return {typeid(Guid), "varchar(36)",
                [](auto& statement, int parameter, const void* value) {
                    statement.Bind(parameter, std::string_view(static_cast<const Guid*>(value)->ToString()));
                },
                [](const auto& statement, int column, void* value) {
                    // Empty text gives a default Guid instead of going to Parse.
                    const std::string text = statement.GetText(column);
                    *static_cast<Guid*>(value) = text.empty() ? Guid() : Guid::Parse(text);
                }};
    }
};

const EntryTable::ValueForm& EntryTable::FormOf(const std::type_info& type) {
    // Static, because the columns keep pointers to these forms for as long as the tables live.
    static const ValueForm forms[] = {
        ValueForm::Number<int>(), ValueForm::Number<bool>(), ValueForm::Number<std::int64_t>(),
        ValueForm::Text(),        ValueForm::Bytes(),        ValueForm::GuidText()};
    const auto found = std::ranges::find_if(forms, [&](const ValueForm& form) { return form.Type == type; });
    // Thrown while a table is constructed, so an entry with an unsupported member fails at once
    // and not at its first read.
    if (found == std::end(forms)) throw NotSupportedException("A column cannot hold this: " + TypeName(type));
    return *found;
}

namespace {

// Names come from descriptions of entries alone.
std::string Quoted(const std::string& name) { return '"' + name + '"'; }

}

// Columns other than the key may be null and have no default. SQLite can therefore add them later
// to a table that already has rows.
std::string EntryTable::Column::Declaration(bool isKey) const {
    return Quoted(Name) + " " + std::string(Form->Declaration) + " " + (isKey ? "primary key not null " : "");
}

EntryTable::EntryTable(PreferenceDatabase& database, std::string name, const RecordType& entry, KeyIndex index)
    : _database(database), _name(std::move(name)) {
    for (const RecordField& field : entry.Fields) {
        _columns.push_back({field.Name, field.Offset, &FormOf(field.Type->Type)});
    }
    // Only damage and a mismatch lead to a new table, which loses the stored rows; other errors go
    // on to the caller. The second Open is not guarded, so a failure there ends construction.
    try {
        Open(index);
    } catch (const SqliteException& error) {
        if (!error.IsDamage() && !error.IsMismatch()) throw;
        Log::Error("The preferences " + _name + " are damaged and begin anew: " + error.Message());
        _database.Connection().Execute("drop table if exists " + Quoted(_name));
        Open(index);
    }
    // Comes last, since the destructor does not run for a constructor that throws and would not
    // take the address out again.
    _database._tables.push_back(this);
}

// The scope covers both steps, creating the table and bringing an older one up to date.
void EntryTable::Open(KeyIndex index) {
    const auto scope = _database.BeginTransactionScope();
    CreateTable(index);
    AddMissingColumns();
}

EntryTable::~EntryTable() { std::erase(_database._tables, this); }

void EntryTable::CreateTable(KeyIndex index) {
    std::vector<std::string> declarations;
    // The first column is recognised by its address, not by its name.
    for (const Column& column : _columns) declarations.push_back(column.Declaration(&column == &_columns.front()));
    SqliteConnection& connection = _database.Connection();
    connection.Execute("create table if not exists " + Quoted(_name) + "(\n" + Join(",\n", declarations) + ")");
    if (index == KeyIndex::None) return;
    const std::string& key = _columns.front().Name;
    // The index name joins table and key, as in "NewBlockEntry_Key" for a table NewBlockEntry with
    // the column Key.
    connection.Execute("create unique index if not exists " + Quoted(_name + "_" + key) + " on " + Quoted(_name) + "(" +
                       Quoted(key) + ")");
}

void EntryTable::AddMissingColumns() {
    std::set<std::string> present;
    SqliteStatement names = _database.Connection().Prepare("select name from pragma_table_info(?)");
    names.Bind(1, std::string_view(_name));
    while (names.Step()) present.insert(names.GetText(0));
    // Create does nothing to a table that exists, so an older one may lack newer columns. If it
    // has just Key and the entry now has Level, Level is added as integer. A missing key column
    // cannot be added this way, as SQLite refuses primary keys here. Columns that the entry no
    // longer has stay untouched.
    for (const Column& column : _columns) {
        if (present.contains(column.Name)) continue;
        const std::string declaration = column.Declaration(&column == &_columns.front());
        _database.Connection().Execute("alter table " + Quoted(_name) + " add column " + declaration);
    }
}

// Members are identified by their offset in the entry, which is how conditions and orderings name
// a column.
const EntryTable::Column& EntryTable::ColumnAt(std::ptrdiff_t offset) const {
    const auto found = std::ranges::find(_columns, offset, &Column::Offset);
    if (found == _columns.end()) throw ArgumentException("This member is no column of " + _name);
    return *found;
}

std::string EntryTable::ColumnList() const {
    std::vector<std::string> names;
    for (const Column& column : _columns) names.push_back(Quoted(column.Name));
    return Join(", ", names);
}

// No condition gives no clause, so the statement covers the whole table. The value stays out of
// the text as ?1, which Prepare binds; both must get the same condition.
std::string EntryTable::Where(const RowCondition* condition) const {
    if (!condition) return "";
    const char* comparison = condition->Compare == Compare::Equal ? " = ?1" : " >= ?1";
    return " where " + Quoted(ColumnAt(condition->Column).Name) + comparison;
}

SqliteStatement EntryTable::Prepare(const std::string& sql, const RowCondition* condition) const {
    SqliteStatement statement = _database.Connection().Prepare(sql);
    // The form of the column decides how the value is read, so Value must point to that column's
    // type.
    if (condition) ColumnAt(condition->Column).Form->Bind(statement, 1, condition->Value);
    return statement;
}

int EntryTable::Count() const {
    const auto scope = _database.BeginTransactionScope();
    SqliteStatement statement = Prepare("select count(*) from " + Quoted(_name), nullptr);
    // An aggregate without grouping yields one row even for an empty table, so the result of Step
    // needs no check.
    statement.Step();
    return static_cast<int>(statement.GetInteger(0));
}

bool EntryTable::HasRow(const RowCondition* condition) const {
    const auto scope = _database.BeginTransactionScope();
    // Selecting a constant with a limit of one lets SQLite stop at the first match. Step tells
    // whether there was a row.
    return Prepare("select 1 from " + Quoted(_name) + Where(condition) + " limit 1", condition).Step();
}

void EntryTable::ReadRows(const RowQuery& query, const RowReader& reader) const {
    std::string sql = "select " + ColumnList() + " from " + Quoted(_name) + Where(query.Where);
    if (query.OrderBy) sql += " order by " + Quoted(ColumnAt(*query.OrderBy).Name);
    // Descending needs OrderBy as well, because the word has to follow the ordering column.
    if (query.Order == Order::Descending) sql += " desc";
    if (query.OnlyFirst) sql += " limit 1";

    const auto scope = _database.BeginTransactionScope();
    SqliteStatement statement = Prepare(sql, query.Where);
    while (statement.Step()) {
        // The reader provides the memory for the next entry, and the columns are written straight
        // into it at their offsets.
        char* entry = static_cast<char*>(reader.Add());
        try {
            for (int i = 0; const Column& column : _columns) column.Form->Read(statement, i++, entry + column.Offset);
            reader.Check();
        } catch (const Exception& error) {
            // A row that cannot be read or fails the check is logged and taken back, and reading
            // goes on with the next. With OnlyFirst the query has no next row, so the result is
            // then empty.
            Log::Error("One of the preferences " + _name + " makes no sense: " + error.Message());
            reader.TakeBack();
        }
    }
}

void EntryTable::WriteRow(const std::string& verb, const void* entry) {
    // One placeholder for each column, filled below in the same order as ColumnList; parameters
    // count from 1.
    std::vector<std::string> places(_columns.size(), "?");
    const auto scope = _database.BeginTransactionScope();
    SqliteStatement statement = _database.Connection().Prepare(verb + " into " + Quoted(_name) + "(" + ColumnList() +
                                                               ") values (" + Join(", ", places) + ")");
    for (int i = 1; const Column& column : _columns) {
        column.Form->Bind(statement, i++, static_cast<const char*>(entry) + column.Offset);
    }
    statement.Step();
}

// A plain insert fails when the key is already there, whereas the replacing one below removes the
// old row and writes the new one whole.
void EntryTable::InsertRow(const void* entry) { WriteRow("insert", entry); }
void EntryTable::ReplaceRow(const void* entry) { WriteRow("insert or replace", entry); }

void EntryTable::UpdateRow(const void* entry) {
    // An entry that is nothing but its key has nothing to update.
    if (_columns.size() == 1) return;
    std::vector<std::string> assignments;
    for (std::size_t i = 1; i < _columns.size(); ++i) {
        // Numbered parameters follow the position of the column, so the key can be ?1 although it
        // stands last. For Key and Level this gives: set "Level" = ?2 where "Key" = ?1.
        assignments.push_back(Quoted(_columns[i].Name) + " = ?" + std::to_string(i + 1));
    }
    const auto scope = _database.BeginTransactionScope();
    SqliteStatement statement =
        _database.Connection().Prepare("update " + Quoted(_name) + " set " + Join(", ", assignments) + " where " +
                                       Quoted(_columns.front().Name) + " = ?1");
    for (int i = 1; const Column& column : _columns) {
        column.Form->Bind(statement, i++, static_cast<const char*>(entry) + column.Offset);
    }
    // When no row has this key, nothing changes and no row is added.
    statement.Step();
}

// Null deletes all rows but leaves the table in place.
void EntryTable::DeleteRows(const RowCondition* condition) {
    const auto scope = _database.BeginTransactionScope();
    Prepare("delete from " + Quoted(_name) + Where(condition), condition).Step();
}

EntryTable::RowCondition EntryTable::KeyIs(const std::type_info& type, const void* value) const {
    const Column& key = _columns.front();
    // The type is checked here because the condition carries an untyped pointer that Bind later
    // casts. The value itself is not copied, so it must outlive the condition.
    if (type != key.Form->Type) throw ArgumentException("The key of " + _name + " is of another type.");
    return {key.Offset, Compare::Equal, value};
}

}
