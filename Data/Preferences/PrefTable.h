/*
 * Puts typed access on top of EntryTable, which knows entries only as addresses and columns as
 * offsets. Conditions turn a pointer to a member into such an offset, and writes hand down the
 * address of the entry. Reads go through First or Read, which give ReadRows the callbacks that
 * make, check and take back an entry. The selecting lists, the sets and the dictionaries are then
 * built in memory from ToList.
 */
#pragma once

#include <bit>
#include <optional>
#include <ranges>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <vector>

#include "Data/Preferences/EntryTable.h"
#include "Data/Preferences/PreferenceDatabase.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

// All entries of one type, in a table with the type's name.
template <class Entry>
class PrefTable : public EntryTable {
public:
    // table.FirstOrDefault({&PlayMapLikeEntry::Key, key}). It only refers to the value.
    struct Condition : RowCondition {
        // type_identity_t keeps the value out of the deduction, so the member alone decides the
        // type and a literal may be given for a std::string column. The temporary made for it
        // lasts until the end of the full expression, so such a condition must be used at once.
        template <class Member, class Owner>
        Condition(Member Owner::* column, const std::type_identity_t<Member>& value)
            : Condition(column, Data::Compare::Equal, value) {}
        template <class Member, class Owner>
        Condition(Member Owner::* column, Data::Compare compare, const std::type_identity_t<Member>& value)
            : RowCondition{PlaceOf(column), compare, &value} {}
    };

    explicit PrefTable(PreferenceDatabase& database)
        : EntryTable(database, TypeName<Entry>(), RecordTypeOf<Entry>(), IndexOfKey()) {}

    std::optional<Entry> FirstOrDefault(const Condition& condition) const {
        return First({.Where = &condition, .OnlyFirst = true});
    }
    template <class Member, class Owner>
    std::optional<Entry> GetMax(Member Owner::* column) const {
        // Sorts from the highest down and takes the first row. An empty table gives nullopt.
        return First({.OrderBy = PlaceOf(column), .Order = Order::Descending, .OnlyFirst = true});
    }
    template <class Member, class Owner>
    std::optional<Entry> GetMin(Member Owner::* column) const {
        return First({.OrderBy = PlaceOf(column), .OnlyFirst = true});
    }
    using EntryTable::Any;
    // Makes no entry and so does not run CheckKey, unlike FirstOrDefault.
    bool Any(const Condition& condition) const { return HasRow(&condition); }

    std::vector<Entry> ToList() const { return Read({}); }
    std::vector<Entry> ToListWhere(const Condition& condition) const { return Read({.Where = &condition}); }
    template <class Select>
    auto ToList(Select select) const {
        return ToListWhereSelect([](const Entry&) { return true; }, std::move(select));
    }
    template <class Filter, class Select>
    auto ToListWhereSelect(Filter filter, Select select) const {
        std::vector<std::decay_t<std::invoke_result_t<Select&, const Entry&>>> values;
        // Reads the whole table and filters afterwards. Where a comparison with one column is
        // enough, ToListWhere leaves the filtering to the query.
        for (const Entry& entry : ToList()) {
            if (filter(entry)) values.push_back(select(entry));
        }
        return values;
    }
    auto ToHashSet() const {
        return ToHashSet([](const Entry& entry) { return entry; });
    }
    template <class Select>
    auto ToHashSet(Select select) const {
        std::unordered_set<std::decay_t<std::invoke_result_t<Select&, const Entry&>>> values;
        // Entries for which select returns equal values become one.
        for (const Entry& entry : ToList()) values.insert(select(entry));
        return values;
    }
    template <class SelectKey, class SelectValue>
    auto ToDictionary(SelectKey selectKey, SelectValue selectValue) const {
        std::unordered_map<std::decay_t<std::invoke_result_t<SelectKey&, const Entry&>>,
                           std::decay_t<std::invoke_result_t<SelectValue&, const Entry&>>>
            values;
        // When two entries give the same key, the one read later wins: values 1 and then 2 leave
        // 2.
        for (const Entry& entry : ToList()) values.insert_or_assign(selectKey(entry), selectValue(entry));
        return values;
    }
    // Reads the table each time it is walked.
    template <class Select>
    auto AsEnumerable(Select select) const {
        // The view holds the pointer and runs ToList when it is walked, not when it is made. The
        // table therefore has to outlive the view.
        return std::views::single(this) | std::views::transform([select = std::move(select)](const PrefTable* table) {
                   return table->ToList(select);
               }) |
               std::views::join;
    }

    // Throws a SqliteException when the key is there already.
    void Insert(const Entry& entry) { InsertRow(&entry); }
    // Changes nothing when the key is not there.
    void Update(const Entry& entry) { UpdateRow(&entry); }
    // Needs no check beforehand, since a key that is there already is not an error here.
    void InsertOrReplace(const Entry& entry) { ReplaceRow(&entry); }
    // The entries before the first failure stay.
    template <std::ranges::input_range Entries>
    void InsertAll(const Entries& entries) {
        // One transaction for the whole range instead of one for each entry.
        const auto scope = GetDatabase().BeginTransactionScope();
        for (const Entry& entry : entries) Insert(entry);
    }
    template <std::ranges::input_range Entries>
    void InsertOrReplaceAll(const Entries& entries) {
        const auto scope = GetDatabase().BeginTransactionScope();
        for (const Entry& entry : entries) InsertOrReplace(entry);
    }
    template <class Key>
    void Delete(const Key& key) {
        // Key is deduced from the argument and must be the stored type, not the typed key. A
        // literal such as "a" is deduced as char[2], not std::string, and makes KeyIs throw.
        const RowCondition condition = KeyIs(typeid(Key), &key);
        DeleteRows(&condition);
    }
    void DeleteWhere(const Condition& condition) { DeleteRows(&condition); }

private:
    // A pointer to a member is the member's distance from the start of its object.
    template <class Member, class Owner>
    static std::ptrdiff_t PlaceOf(Member Owner::* column) {
        // The member may belong to a base such as KeyEntry. This conversion adds the place of the
        // base within Entry, and does not compile for a member of an unrelated type.
        Member Entry::* own = column;
        // Compiles only where a pointer to a member has the size of ptrdiff_t.
        return std::bit_cast<std::ptrdiff_t>(own);
    }
    static KeyIndex IndexOfKey() {
        // Asks whether the member exists, not what it holds: even a WithoutIndex that is false
        // turns the index off.
        if constexpr (requires { Entry::WithoutIndex; }) return KeyIndex::None;
        return KeyIndex::Unique;
    }
    static void CheckKey(const Entry& entry) {
        // Load is called just for its exception, which marks the row as senseless. Entries without
        // a KeyType are not checked.
        if constexpr (requires { typename Entry::KeyType; }) static_cast<void>(Entry::Form::Load(entry.Key));
    }
    std::optional<Entry> First(const RowQuery& query) const {
        std::optional<Entry> first;
        // Add makes the entry in place and hands out its address to be filled. Taking it back
        // empties the optional, so a rejected row is never returned.
        ReadRows(query, {[&] { return static_cast<void*>(&first.emplace()); }, [&] { CheckKey(*first); },
                         [&] { first.reset(); }});
        return first;
    }
    std::vector<Entry> Read(const RowQuery& query) const {
        std::vector<Entry> entries;
        // The address from emplace_back holds only until the vector grows, so a row has to be
        // filled and checked before the next Add. Check and TakeBack rely on the newest entry
        // being the last.
        ReadRows(query, {[&] { return static_cast<void*>(&entries.emplace_back()); }, [&] { CheckKey(entries.back()); },
                         [&] { entries.pop_back(); }});
        return entries;
    }
};

}
