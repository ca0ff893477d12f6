#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Data/Tables/Fwd.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

// People who made the game.
struct CreditsDataGroup {
    std::string Title;
    // How many names stand on one line.
    int NumberOfColumn = 0;
    std::vector<std::string> Name;
    // Each person's name, and mostly the part. Replaces the plain names.
    std::optional<std::vector<std::vector<std::string>>> NameAndPart;

    int Size() const { return static_cast<int>(NameAndPart ? NameAndPart->size() : Name.size()); }
    bool HasPart() const { return NameAndPart.has_value(); }
    static void Describe(Record<CreditsDataGroup>& record);
};

struct CreditsTable {
    std::vector<CreditsDataGroup> Group;

    static void Describe(Record<CreditsTable>& record);
};

}
