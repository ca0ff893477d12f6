/*
 * Answers questions about the game's data from the file tree, which it only refers to, so the tree
 * must outlive it. Tables are parsed once and kept, whereas structures and blueprints are parsed
 * anew at each call from the files that AddBuildingFiles writes.
 */
#include "Server/Content/GameRules.h"

#include "Base/Records/StructureFiles.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Records/Json.h"
#include "Server/Calls/CallTable.h"

namespace Nimb::Server {

const Data::BuildingInfo& GameRules::Building(const std::string& key) const {
    const BuildingKey building(key);
    // The tables are asked in turn, and the first that has the key wins.
    const Data::BuildingInfo* found = Get<Data::SpecialBuildingTable>().TryGet(building);
    if (!found) found = Get<Data::ResidenceBuildingTable>().TryGet(building);
    if (!found) found = Get<Data::ShopBuildingTable>().TryGet(building);
    if (!found) found = Get<Data::AttractionBuildingTable>().TryGet(building);
    if (!found) throw Refusal();
    return *found;
}

const std::string& GameRules::File(const std::string& path) const {
    const auto file = _files.find(path);
    if (file == _files.end()) throw FileNotFoundException(path);
    return file->second;
}

StructureModel GameRules::Structure(const std::string& buildingTemplate) const {
    return Json::Read<StructureModelSerde>(File("BuildingTemplate/" + buildingTemplate + ".json")).Unmarshal();
}

BuildingBlueprint GameRules::Blueprint(const std::string& buildingTemplate) const {
    return Json::Read<BuildingBlueprintSerde>(File("BuildingBlueprint/" + buildingTemplate + ".json")).Unmarshal();
}

const void* GameRules::Find(TypeKey key) const {
    // The subscript makes an empty entry, which the reference then fills in place. If the type is
    // unknown or its file is absent, the entry stays empty and the next call tries again. Once
    // parsed, a table no longer follows changes to its file.
    std::shared_ptr<void>& table = _tables[key];
    if (!table) {
        const Data::TableType* type = Data::FindTableType(key);
        if (!type) throw NotSupportedException("There is no such table.");
        const std::string& json = File(Data::TableLoadUtils::GetPath(type->Metadata.JsonFilename) + ".json");
        table = Data::TableLoadUtils::ParseTable(*type, json);
    }
    return table.get();
}

}
