#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <typeinfo>
#include <vector>

#include "Data/Preferences/Fwd.h"
#include "Engine/Core/FunctionRef.h"

namespace Nimb::Data {

enum class Compare { Equal, AtLeast };

// What PrefTable does for entries of any type. The columns are the fields of the entry's description, the first of them
// the key. Each operation is a transaction of its own, unless the caller has opened one.
class EntryTable {
public:
    enum class KeyIndex { None, Unique };

    // Makes the table or adds the columns that it lacks. One that cannot be completed is damaged and begins anew.
    EntryTable(PreferenceDatabase& database, std::string name, const RecordType& entry, KeyIndex index);
    ~EntryTable();
    EntryTable(const EntryTable&) = delete;
    EntryTable& operator=(const EntryTable&) = delete;

    PreferenceDatabase& GetDatabase() const { return _database; }
    int Count() const;
    bool Any() const { return HasRow(nullptr); }
    void DeleteAll() { DeleteRows(nullptr); }

protected:
    // The column is the place of its field in the entry. The value is only referred to.
    struct RowCondition {
        std::ptrdiff_t Column;
        Data::Compare Compare;
        const void* Value;
    };
    enum class Order { Ascending, Descending };
    struct RowQuery {
        const RowCondition* Where = nullptr;
        std::optional<std::ptrdiff_t> OrderBy;
        EntryTable::Order Order = Order::Ascending;
        bool OnlyFirst = false;
    };

    bool HasRow(const RowCondition* condition) const;
    struct RowReader {
        // Makes an empty entry.
        FunctionRef<void*()> Add;
        // Throws for an entry that makes no sense, after damage or from another version of the game.
        FunctionRef<void()> Check;
        FunctionRef<void()> TakeBack;
    };
    // Logs what makes no sense, and leaves it out.
    void ReadRows(const RowQuery& query, const RowReader& reader) const;
    void InsertRow(const void* entry);
    void ReplaceRow(const void* entry);
    void UpdateRow(const void* entry);
    void DeleteRows(const RowCondition* condition);
    // Throws an ArgumentException for a value of another type than the key's.
    RowCondition KeyIs(const std::type_info& type, const void* value) const;

private:
    struct ValueForm;
    struct Column {
        std::string Name;
        std::ptrdiff_t Offset;
        const ValueForm* Form;

        std::string Declaration(bool isKey) const;
    };

    static const ValueForm& FormOf(const std::type_info& type);
    void Open(KeyIndex index);
    void CreateTable(KeyIndex index);
    void AddMissingColumns();
    const Column& ColumnAt(std::ptrdiff_t offset) const;
    std::string ColumnList() const;
    std::string Where(const RowCondition* condition) const;
    SqliteStatement Prepare(const std::string& sql, const RowCondition* condition) const;
    void WriteRow(const std::string& verb, const void* entry);

    PreferenceDatabase& _database;
    std::string _name;
    std::vector<Column> _columns;
};

}
