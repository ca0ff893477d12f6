#pragma once

#include <optional>
#include <ranges>
#include <string>

#include "Data/Preferences/MarkRegistry.h"
#include "Engine/Core/Dictionary.h"

namespace Nimb::Data {

// What the player is doing right now, one entry for each kind. Those that are there at the start were cut off.
class ForceQuittedContentsInfoLogRegistry : public Object {
public:
    explicit ForceQuittedContentsInfoLogRegistry(PrefTable<ForceQuittedContentsInfoLogEntry>& table);

    // Takes the place of what was there.
    void Add(ContentsInfoLogType type, const std::optional<Guid>& content, std::string optionalArgument);
    void Remove(ContentsInfoLogType type);
    void Clear();

    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }

private:
    using Cache = Dictionary<ContentsInfoLogType, ForceQuittedContentsInfoLogEntry>;

    PrefTable<ForceQuittedContentsInfoLogEntry>& _table;
    Cache _cached;
    std::ranges::values_view<std::ranges::ref_view<const Cache>> _entries{std::ranges::ref_view<const Cache>(_cached)};
};

}
