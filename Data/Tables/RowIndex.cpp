/*
 * Turns a failure at one row of a table into a message that names the cell, then throws it or logs
 * it, as the caller chose.
 */
#include "Data/Tables/RowIndex.h"

#include <fmt/format.h>

#include "Base/Collections/Dictionaries.h"
#include "Data/Tables/TableRules.h"
#include "Data/Tables/TableType.h"

namespace Nimb::Data {

namespace {

bool IsKey(const RecordField& column) {
    for (const auto* rule : column.Notes.FindFamily<TableFieldValidationAttribute>()) {
        if (dynamic_cast<const TV::Key*>(rule) || dynamic_cast<const TV::Unique*>(rule)) return true;
    }
    return false;
}

}

std::string DescribeCell(const CellPlace& place) {
    const TableType* table = FindTableType(place.Table);
    std::string text = fmt::format("{}[{}]", table ? table->Metadata.JsonFilename : place.TableName, place.Row);
    if (!place.Columns) return text;
    for (const RecordField& column : place.Columns->Fields) {
        // A negative offset means the key was computed, so the first column with a Key or Unique
        // rule is named. Otherwise the column that starts at exactly that offset is.
        if (place.Offset < 0 ? IsKey(column) : column.Offset == place.Offset) return text + "." + column.Name;
    }
    return text;
}

void RejectRow(const CellPlace& place, DuplicateKeys duplicates, const std::exception& reason, const std::string& row) {
    const ArgumentException error(DescribeCell(place) + ": " + reason.what());
    if (duplicates == DuplicateKeys::Refuse) throw error;
    // Returning normally lets the loop in AddRows go on with the next row.
    LogSkippedElement(std::make_exception_ptr(error), row);
}

}
