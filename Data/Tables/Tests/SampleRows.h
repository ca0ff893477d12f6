#pragma once

#include <string>

#include "Data/Tables/TableType.h"

namespace Nimb::Data {

// A row with a value of its own in each column, found by trying what the column reads and writes back unchanged.
std::string MakeFullRow(const TableType& type);
// The rows as the table's type reads and writes them.
std::string ReadAndWrite(const TableType& type, std::string_view rows);

}
