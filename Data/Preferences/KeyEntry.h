/*
 * Converts typed keys into the values that a column holds, and back. KeyForm chooses the
 * conversion by the kind of key, KeyEntry keeps the converted value as a field, and the functions
 * at the end pass between entries and typed keys through the entry's own Form. Store and Load have
 * to undo each other, or a key read back would not match the one that was written.
 */
#pragma once

#include <string>

#include "Base/Types/LevelKeys.h"
#include "Data/Preferences/Fwd.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

// How a key stands in its column, from which it is read back.
template <class Key>
struct KeyForm;

template <IIntLike Key>
struct KeyForm<Key> {
    static int Store(Key key) { return key.GetValue(); }
    static Key Load(int number) { return Key(number); }
};
template <IStringLike Key>
struct KeyForm<Key> {
    // Returns a reference into the key, so the result must not outlive it.
    static const std::string& Store(const Key& key) { return key.Text(); }
    static Key Load(const std::string& text) { return Key(text); }
};
template <IGuidLike Key>
struct KeyForm<Key> {
    static std::string Store(const Key& key) { return key.ToString(); }
    static Key Load(const std::string& text) { return Key::Parse(text); }
};
template <>
struct KeyForm<Guid> {
    static std::string Store(const Guid& guid) { return guid.ToString(); }
    static Guid Load(const std::string& text) { return Guid::Parse(text); }
};
template <>
struct KeyForm<InternedText> {
    static const std::string& Store(const InternedText& text) { return text.String(); }
    static InternedText Load(const std::string& text) { return text; }
};
// By name, so that the numbers may change.
template <class Key>
    requires std::is_enum_v<Key>
struct KeyForm<Key> {
    static std::string Store(Key key) { return EnumName(key); }
    static Key Load(const std::string& text) {
        // A name that the enum no longer has ends in the exception below, which lets the table
        // leave out that row instead of reading a wrong key.
        if (const auto key = ParseEnum<Key>(text)) return *key;
        throw FormatException("No " + TypeName<Key>() + ": " + text);
    }
};
// "sHotdogStand,3"
template <>
struct KeyForm<BuildingVillageBuffKey> {
    static std::string Store(const BuildingVillageBuffKey& key) { return key.ToString(); }
    static BuildingVillageBuffKey Load(const std::string& text);
};

// For the one column that was declared for GUIDs.
template <IGuidLike Key>
struct GuidKeyForm {
    // Stores the Guid itself instead of its text. An entry gets this form by naming it as the
    // third argument of KeyEntry.
    static Guid Store(const Key& key) { return key.GetValue(); }
    static Key Load(const Guid& guid) { return Key(guid); }
};

// An entry that holds a key in its first column; more may follow in what derives from it.
template <class TypedKey, FixedText Column = "Key", class KeyForm = Data::KeyForm<TypedKey>>
struct KeyEntry {
    using KeyType = TypedKey;
    using Form = KeyForm;

    // Has whatever type Store returns, without reference and const: int for an int-like key,
    // std::string for a text-like one.
    std::decay_t<decltype(Form::Store(std::declval<const TypedKey&>()))> Key{};

    template <class Entry>
    static void Describe(Record<Entry>& record) {
        // What derives from this must describe the key before its own fields, because the table
        // takes the first column for the key.
        record.Field(Column.characters, &Entry::Key);
    }
};

template <class Entry>
using KeyOfEntry = typename Entry::KeyType;

template <class Entry>
KeyOfEntry<Entry> KeyIn(const Entry& entry) {
    // Passes on what Load throws for a stored value that is no key.
    return Entry::Form::Load(entry.Key);
}
template <class Entry>
decltype(auto) StoredKey(const KeyOfEntry<Entry>& key) {
    // decltype(auto) keeps a reference that Store returns, so a text key is not copied here.
    return Entry::Form::Store(key);
}
template <class Entry>
Entry EntryOf(const KeyOfEntry<Entry>& key) {
    // The fields other than the key keep their defaults until the caller sets them.
    Entry entry;
    entry.Key = StoredKey<Entry>(key);
    return entry;
}

}
