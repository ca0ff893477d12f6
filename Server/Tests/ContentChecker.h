#pragma once

#include <functional>
#include <map>
#include <set>

#include "Data/Files/PathTranslator.h"
#include "Data/Tables/TableType.h"
#include "Data/Tables/TableValidators.h"
#include "Server/Content/GameRules.h"

namespace Nimb::Server {

// Holds the data files against the rules that the tables note beside their columns.
class ContentChecker : Data::ICachedLoader {
public:
    // The folder has the same files.
    ContentChecker(const FileTree& files, const std::filesystem::path& folder);

    // What is wrong, a line for each fault.
    std::vector<std::string> FindFaults();
    // The keys of all texts that the tables show.
    const std::set<std::string>& TextKeys() const { return _textKeys; }

private:
    struct Place {
        const Data::TableType& Table;
        std::string Path;
        const RecordType& Record;
        const void* Row;
        // As it stands in the file.
        std::string Json;
    };

    void CheckTable(const Data::TableType& type);
    void CheckRecord(const Place& place);
    void CheckField(const Place& place, const RecordField& field);
    // Records in a list.
    void CheckItems(const Place& place, const RecordField& field);
    void CheckValue(const Place& place, const RecordField& field, const std::string& value);
    bool Applies(const Place& place, const Data::TableFieldValidationAttribute& rule) const;
    // Empty when the value obeys the rule.
    std::string Fault(const Data::TableFieldValidationAttribute& rule, const std::string& column,
                      const std::string& value);
    std::string FaultOfFile(const Data::TableFieldValidationAttribute& rule, const std::string& name) const;
    void Validate(const Place& place, const RecordField& field, const Data::ITableTypeValidator& validator);
    const std::set<std::string>& ValuesOf(TypeKey table, std::string column);
    void Report(const Place& place, const RecordField& field, const std::string& fault);

    const Data::PathTranslator& PathTranslator() override { return _paths; }
    const StructureModel& LoadBuildingTemplate(std::string_view filename) override;
    const void* LoadTable(TypeKey table) override;

    const FileTree& _files;
    const Data::PathTranslator _paths;
    std::map<TypeKey, std::shared_ptr<void>> _tables;
    std::map<std::pair<TypeKey, std::string>, std::set<std::string>> _values;
    std::map<std::string, StructureModel> _structures;
    std::set<std::string> _textKeys;
    std::vector<std::string> _faults;
};

}
