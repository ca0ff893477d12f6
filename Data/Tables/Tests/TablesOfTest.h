/*
 * Serves table and settings loads from JSON text held in memory, so they need no files. Both loads
 * end in the same parser, but a table load first looks up its text by JSON filename. The members
 * are public and read at each load, so a test can change them beforehand.
 */
#pragma once

#include <map>
#include <string>

#include "Data/Tables/TableLoadUtils.h"

namespace Nimb::Data {

// Tables of a few rows, by the names of their files. All others are empty.
struct TablesOfTest : ITableLoader {
    std::shared_ptr<void> LoadTable(const TableType& type) override {
        const auto found = Rows.find(type.Metadata.JsonFilename);
        // A name without rows is parsed as an empty array instead of failing here.
        return TableLoadUtils::ParseTable(type, found == Rows.end() ? "[]" : found->second);
    }
    std::shared_ptr<void> LoadSettings(const TableType& type) override {
        return TableLoadUtils::ParseTable(type, Settings);
    }

    // The same text serves each settings type: one row that names no field.
    std::string Settings = "[{}]";
    // What a player's records need.
    std::map<std::string, std::string> Rows{
        {"ItemTable_Functional", R"([
            {"Key":1,"FunctionalDefinitionGroup":"BlockGacha","Name":"Ticket","Desc":"Draws","HowToGetDesc":"Buy"},
            {"Key":2,"FunctionalDefinitionGroup":"PipoGacha"}, {"Key":3,"FunctionalDefinitionGroup":"TourTicket"},
            {"Key":4,"FunctionalDefinitionGroup":"PipoPickup"},
            {"Key":5,"FunctionalDefinitionGroup":"RenovationPermit"},
            {"Key":6,"FunctionalDefinitionGroup":"NameChange"},
            {"Key":7,"FunctionalDefinitionGroup":"BuildingSeed","Name":"Seed","HowToGetDesc":"Grow"}])"},
        {"Ability_Group", R"([{"GroupKey":"UserGreenEssenceStorageCap"}])"},
        {"Ability_Level",
         R"([{"Group":"UserGreenEssenceStorageCap","AbilityKey":"UserGreenEssenceStorageCap","Level":1,"Value1":500}])"},
    };
};

}
