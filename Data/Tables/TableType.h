#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "Data/Tables/Fwd.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Injection/Binding.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

struct TableMetadataAttribute {
    // The list of rows that the file holds.
    const ValueType* JsonType;
    // Without folder and extension.
    std::string JsonFilename;
};

// One kind of owner for all tables.
std::shared_ptr<void> OwnedObject(void* made, void (*destroy)(void* made));
template <class T>
std::shared_ptr<void> OwnedObject(T* made) {
    return OwnedObject(made, [](void* table) { delete static_cast<T*>(table); });
}

// What the loader and the container need to know of a table or a record of settings.
struct TableType {
    std::string Name;
    TypeKey Key;
    TableMetadataAttribute Metadata;
    std::vector<Binding::Contract> Contracts;
    std::shared_ptr<void> (*CreateRows)();
    // Takes the rows away from the list.
    std::shared_ptr<void> (*Create)(void* rows);

    // Each table names the type of its rows as Row.
    template <class Table>
    static TableType OfTable(std::string filename);
    template <class Settings>
    static TableType OfSettings(std::string filename);

private:
    template <class T, class Row>
    static TableType Of(std::string filename, std::shared_ptr<void> (*create)(void* rows));
    template <class T, class... Interface>
    static std::vector<Binding::Contract> ContractsOf(Types<Interface...>) {
        return {{KeyOf<T>(), [](void* table) { return table; }},
                {KeyOf<Interface>(),
                 [](void* table) -> void* { return static_cast<Interface*>(static_cast<T*>(table)); }}...};
    }
};

// The types that the game loads, in the order of their names.
namespace TableTypeCollection {
std::span<const TableType> Items();
}
namespace SettingsTypeCollection {
std::span<const TableType> Items();
}

enum class TableUse { Table, Settings, OnlyDeclared };
void AddTableType(TableType type, TableUse use);
// Null for what is not registered.
const TableType* FindTableType(TypeKey type);

// Stands in the source file of each table, with the name of its data file.
template <class Table>
struct RegisterTable {
    explicit RegisterTable(std::string filename) {
        AddTableType(TableType::OfTable<Table>(std::move(filename)), TableUse::Table);
    }
};

template <class Settings>
struct RegisterSettingsRecord {
    explicit RegisterSettingsRecord(std::string filename) {
        AddTableType(TableType::OfSettings<Settings>(std::move(filename)), TableUse::Settings);
    }
};

// For tables that are not read from a file of the game. The name is for those that refer to them.
template <class Table>
struct DeclareTable {
    explicit DeclareTable(std::string filename) {
        AddTableType(TableType::OfTable<Table>(std::move(filename)), TableUse::OnlyDeclared);
    }
};

template <class Settings>
struct DeclareSettingsRecord {
    explicit DeclareSettingsRecord(std::string filename) {
        AddTableType(TableType::OfSettings<Settings>(std::move(filename)), TableUse::OnlyDeclared);
    }
};

template <class T, class Row>
TableType TableType::Of(std::string filename, std::shared_ptr<void> (*create)(void* rows)) {
    std::vector<Binding::Contract> contracts;
    if constexpr (requires { typename T::Interfaces; }) {
        contracts = ContractsOf<T>(typename T::Interfaces());
    } else {
        contracts = ContractsOf<T>(Types<>());
    }
    return {TypeName<T>(),
            KeyOf<T>(),
            {&ValueType::Of<std::vector<Row>>(), std::move(filename)},
            std::move(contracts),
            []() -> std::shared_ptr<void> { return OwnedObject(new std::vector<Row>()); },
            create};
}

template <class Table>
TableType TableType::OfTable(std::string filename) {
    using Row = typename Table::Row;
    return Of<Table, Row>(std::move(filename), [](void* rows) -> std::shared_ptr<void> {
        return OwnedObject(new Table(std::move(*static_cast<std::vector<Row>*>(rows))));
    });
}

template <class Settings>
TableType TableType::OfSettings(std::string filename) {
    return Of<Settings, Settings>(std::move(filename), [](void* rows) -> std::shared_ptr<void> {
        auto& records = *static_cast<std::vector<Settings>*>(rows);
        if (records.empty()) throw ArgumentOutOfRangeException("The list of settings is empty.");
        return OwnedObject(new Settings(std::move(records.front())));
    });
}

}
