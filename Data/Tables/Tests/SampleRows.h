#pragma once

#include <string>
#include <vector>

#include "Data/Tables/TableType.h"

namespace Nimb::Data {

// Has a value of its own in each column, found by trying what the column takes.
struct FullRow {
    std::string Text;
    // What must still be there when the row is written again. No two are alike, so that columns cannot be mixed up.
    std::vector<std::string> Values;
};
FullRow MakeFullRow(const TableType& type);

// The rows as the table's type reads and writes them.
std::string ReadAndWrite(const TableType& type, std::string_view rows);

}
