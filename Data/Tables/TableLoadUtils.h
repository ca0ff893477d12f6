#pragma once

#include <memory>
#include <string_view>

#include "Data/Files/PathTranslator.h"
#include "Data/Tables/TableType.h"

namespace Nimb::Data {

class ITableLoader {
public:
    virtual ~ITableLoader() = default;
    // Log and pass on whatever goes wrong.
    virtual std::shared_ptr<void> LoadTable(const TableType& type) = 0;
    virtual std::shared_ptr<void> LoadSettings(const TableType& type) = 0;
};

// Reads the data files under "Tables". Each call reads the file again; containers keep what they got.
class TableLoader : public ITableLoader {
public:
    explicit TableLoader(const PathTranslator& pathTranslator) : _pathTranslator(pathTranslator) {}

    std::shared_ptr<void> LoadTable(const TableType& type) override;
    std::shared_ptr<void> LoadSettings(const TableType& type) override;

private:
    std::shared_ptr<void> Load(const TableType& type) const;

    const PathTranslator& _pathTranslator;
};

namespace TableLoadUtils {

// The path of a data file, without extension.
std::string GetPath(std::string_view filename);
// Throws a NotSupportedException for a type that is not registered.
const TableMetadataAttribute& GetMetadata(TypeKey tableType, std::string_view typeName = "");
template <class Table>
const TableMetadataAttribute& GetMetadata() {
    return GetMetadata(KeyOf<Table>(), TypeName<Table>());
}

// The file is read when the container is first asked for the table or one of its interfaces.
void BindTable(Container& container, ITableLoader& tableLoader, const TableType& type);
void BindSettings(Container& container, ITableLoader& tableLoader, const TableType& type);

// Makes a table of a text that came from elsewhere, by the rules of a file.
std::shared_ptr<void> ParseTable(const TableType& type, std::string_view json);
template <class Table>
std::shared_ptr<Table> ParseTable(std::string_view json) {
    const TableType* type = FindTableType(KeyOf<Table>());
    return std::static_pointer_cast<Table>(
        ParseTable(type ? *type : TableType::OfTable<Table>(TypeName<Table>()), json));
}

}

}
