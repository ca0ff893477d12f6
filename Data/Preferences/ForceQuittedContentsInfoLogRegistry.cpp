/*
 * Mirrors a table in a dictionary that is filled once, by the constructor. Walks read the
 * dictionary alone, and Remove asks it whether the table has to be touched, so both must change
 * together.
 */
#include "Data/Preferences/ForceQuittedContentsInfoLogRegistry.h"

namespace Nimb::Data {

ForceQuittedContentsInfoLogRegistry::ForceQuittedContentsInfoLogRegistry(
    PrefTable<ForceQuittedContentsInfoLogEntry>& table)
    : _table(table) {
    for (const ForceQuittedContentsInfoLogEntry& entry : table.ToList()) _cached.Set(entry.ContentsLogType(), entry);
}

void ForceQuittedContentsInfoLogRegistry::Add(ContentsInfoLogType type, const std::optional<Guid>& content,
                                              std::string optionalArgument) {
    // Joins the delete and the insert, which would otherwise be two transactions.
    const auto scope = _table.GetDatabase().BeginTransactionScope();
    // Insert throws for a key that is there already, so the old entry has to go first.
    Remove(type);
    auto entry = EntryOf<ForceQuittedContentsInfoLogEntry>(type);
    if (content) entry.Guid = content->ToString();
    entry.OptionalArgument = std::move(optionalArgument);
    _table.Insert(_cached.Add(type, std::move(entry)));
}

void ForceQuittedContentsInfoLogRegistry::Remove(ContentsInfoLogType type) {
    // The column holds the kind by its name, so the name is what Delete must be given.
    if (_cached.Remove(type)) _table.Delete(EnumName(type));
}

void ForceQuittedContentsInfoLogRegistry::Clear() {
    _cached.Clear();
    _table.DeleteAll();
}

}
