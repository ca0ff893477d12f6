/*
 * Pairs a table's type with a path inside it, as a value that can be compared and used as a key in
 * hashed containers.
 */
#pragma once

#include <functional>
#include <string>

#include "Data/Tables/Fwd.h"
#include "Engine/Injection/TypeKey.h"

namespace Nimb::Data {

// A place within a table.
struct TablePath {
    TypeKey TableType = nullptr;
    std::string Path;

    bool operator==(const TablePath&) const = default;
};

}

template <>
struct std::hash<Nimb::Data::TablePath> {
    // Must not use anything that operator== ignores, or equal paths could get different hashes.
    std::size_t operator()(const Nimb::Data::TablePath& path) const noexcept {
        return std::hash<Nimb::Engine::TypeKey>()(path.TableType) * 31 + std::hash<std::string>()(path.Path);
    }
};
