/*
 * Runs a validator against tables written as JSON and turns its complaint into text to compare.
 * The fixture passes itself as the loader, so the validator reads the tables and structures that
 * the test stored here beforehand.
 */
#pragma once

#include <unordered_map>

#include "Data/Tables/TableValidators.h"
#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

// Has the tables that a test gives to it.
class ValidatorTest : public TableTest, protected ICachedLoader {
protected:
    template <class Table>
    void Add(std::string_view rows) {
        _tables[KeyOf<Table>()] = Parse<Table>(rows);
    }
    // The message of the fault, or nothing.
    template <class Validator, class T>
    std::string Fault(const T& value, std::string_view json = "") {
        try {
            // The interface takes an untyped pointer, so T must be the very type that the
            // validator expects.
            static_cast<const ITableTypeValidator&>(Validator()).Validate(&value, *this, json);
        } catch (const TableValidationException& fault) {
            return fault.Message();
        }
        return "";
    }

    const Data::PathTranslator& PathTranslator() override { return pathTranslator; }
    const StructureModel& LoadBuildingTemplate(std::string_view filename) override {
        const auto found = structures.find(std::string(filename));
        return found == structures.end() ? StructureModel::Error : found->second;
    }

    std::unordered_map<std::string, StructureModel> structures;

private:
    // A table that was not added throws std::out_of_range. Fault does not catch it, so the test
    // fails instead of reporting a fault.
    const void* LoadTable(TypeKey table) override { return _tables.at(table).get(); }

    std::unordered_map<TypeKey, std::shared_ptr<void>> _tables;
};

}
