/*
 * Keeps the registered types in one list per use, sorted by name as they arrive, for walking
 * through in order or finding by key.
 */
#include "Data/Tables/TableType.h"

#include <algorithm>
#include <map>

namespace Nimb::Data {

namespace {

std::vector<TableType>& All(TableUse use) {
    // Built on first use, so a registration may run before this file's own statics.
    static std::map<TableUse, std::vector<TableType>> registered;
    return registered[use];
}

}

std::shared_ptr<void> OwnedObject(void* made, void (*destroy)(void* made)) { return {made, destroy}; }

std::span<const TableType> TableTypeCollection::Items() { return All(TableUse::Table); }
std::span<const TableType> SettingsTypeCollection::Items() { return All(TableUse::Settings); }

// Source files register in any order.
void AddTableType(TableType type, TableUse use) {
    auto& types = All(use);
    // An equal name goes after those already there. Inserting may move the list, which ends
    // earlier spans and pointers into it.
    types.insert(std::ranges::upper_bound(types, type.Name, {}, &TableType::Name), std::move(type));
}

const TableType* FindTableType(TypeKey type) {
    for (const TableUse use : {TableUse::Table, TableUse::Settings, TableUse::OnlyDeclared}) {
        const auto& types = All(use);
        const auto found = std::ranges::find(types, type, &TableType::Key);
        if (found != types.end()) return &*found;
    }
    return nullptr;
}

}
