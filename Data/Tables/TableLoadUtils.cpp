/*
 * Turns JSON into tables without knowing their types: a TableType creates the list of rows, its
 * JsonType fills that list, and its Create makes the table. TableLoader does so for files,
 * ParseTable for a text in memory, and both log a failure before passing it on. The Bind functions
 * put the loader behind a container entry, so that the work waits for the first request.
 */
#include "Data/Tables/TableLoadUtils.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Files/FileUtils.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

namespace {

// A file may hold null in place of its list.
void ReadRows(JsonReader& reader, const TableType& type, void* rows) {
    // A null is logged but is no failure: the rows stay as CreateRows made them, and the table is
    // still built.
    if (!reader.IsNull()) return type.Metadata.JsonType->Read(reader, rows);
    DebugLogger("DictionaryExtensionMethod").Error("주어진 ICollection이 null입니다.");
}

template <class Make>
std::shared_ptr<void> MakeLogged(const DebugLogger& logger, const std::string& message, Make make) {
    try {
        return make();
    } catch (...) {
        // The bare throw below passes on the same exception with its type intact, so callers can
        // still tell the causes apart.
        logger.Error(message);
        logger.Exception(std::current_exception());
        throw;
    }
}

}

std::shared_ptr<void> TableLoader::Load(const TableType& type) const {
    const auto file = _pathTranslator.TranslateJsonPath(TableLoadUtils::GetPath(type.Metadata.JsonFilename));
    // The rows are untyped here. CreateRows, the JsonType and Create must belong to the same
    // TableType, or the pointer would be read as a list of other rows.
    const std::shared_ptr<void> rows = type.CreateRows();
    FileUtils::Load(file, [&](JsonReader& reader) { ReadRows(reader, type, rows.get()); });
    return type.Create(rows.get());
}

std::shared_ptr<void> TableLoader::LoadTable(const TableType& type) {
    return MakeLogged(DebugLogger("TableLoader"), "테이블 생성에 실패했습니다: tableType=" + type.Name,
                      [&] { return Load(type); });
}

std::shared_ptr<void> TableLoader::LoadSettings(const TableType& type) {
    return MakeLogged(DebugLogger("TableLoader"), "세팅 로드에 실패했습니다: type=" + type.Name,
                      [&] { return Load(type); });
}

namespace TableLoadUtils {

// "Funnel_Log" becomes "Tables/Funnel_Log"; the PathTranslator does the rest.
std::string GetPath(std::string_view filename) { return "Tables/" + std::string(filename); }

// The typeName serves the message alone; the search goes by the key.
const TableMetadataAttribute& GetMetadata(TypeKey tableType, std::string_view typeName) {
    if (const TableType* type = FindTableType(tableType)) return type->Metadata;
    throw NotSupportedException(std::string(typeName) + " 에 TableMetadataAttribute가 붙어있지 않습니다.");
}

void BindTable(Container& container, ITableLoader& tableLoader, const TableType& type) {
    // The lambda keeps references to tableLoader and type, so both must live as long as the
    // container may still ask for the table.
    container.Add(type.Name, type.Contracts,
                  [&](Container&, const GivenArguments&) { return tableLoader.LoadTable(type); });
}

void BindSettings(Container& container, ITableLoader& tableLoader, const TableType& type) {
    container.Add(type.Name, type.Contracts,
                  [&](Container&, const GivenArguments&) { return tableLoader.LoadSettings(type); });
}

std::shared_ptr<void> ParseTable(const TableType& type, std::string_view json) {
    return MakeLogged(DebugLogger("TableLoadUtils"), "테이블 생성에 실패했습니다: tableType=" + type.Name, [&] {
        const std::shared_ptr<void> rows = type.CreateRows();
        JsonReader::Read(json, [&](JsonReader& reader) { ReadRows(reader, type, rows.get()); });
        return type.Create(rows.get());
    });
}

}

}
