#include "Data/Tables/TableType.h"

#include <algorithm>
#include <map>

namespace Nimb::Data {

namespace {

struct Registered {
    std::vector<TableType> Types;
    std::vector<int> Numbers;

    // Source files register in any order.
    void Add(TableType type, int number) {
        const auto place = std::ranges::upper_bound(Numbers, number) - Numbers.begin();
        Numbers.insert(Numbers.begin() + place, number);
        Types.insert(Types.begin() + place, std::move(type));
    }
};

Registered& All(TableUse use) {
    static std::map<TableUse, Registered> registered;
    return registered[use];
}

}

std::span<const TableType> TableTypeCollection::Items() { return All(TableUse::Table).Types; }
std::span<const TableType> SettingsTypeCollection::Items() { return All(TableUse::Settings).Types; }

void AddTableType(TableType type, TableUse use, int number) { All(use).Add(std::move(type), number); }

const TableType* FindTableType(TypeKey type) {
    for (const TableUse use : {TableUse::Table, TableUse::Settings, TableUse::OnlyDeclared}) {
        const auto& types = All(use).Types;
        const auto found = std::ranges::find(types, type, &TableType::Key);
        if (found != types.end()) return &*found;
    }
    return nullptr;
}

}
