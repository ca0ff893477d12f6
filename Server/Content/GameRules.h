#pragma once

#include <map>
#include <memory>

#include "Base/Records/StructureModel.h"
#include "Data/Tables/TableType.h"
#include "Server/Content/PatchData.h"

namespace Nimb::Data {
class BuildingInfo;
}

namespace Nimb::Server {

// The tables that the client downloads, so that both sides agree on prices and times.
class GameRules {
public:
    explicit GameRules(const FileTree& files) : _files(files) {}

    template <class Table>
    const Table& Get() const {
        return *static_cast<const Table*>(Find(KeyOf<Table>()));
    }

    // Of any kind. Throws a Refusal for a key that there is not.
    const Data::BuildingInfo& Building(const std::string& key) const;
    // The blocks of a ready-made building.
    StructureModel Structure(const std::string& buildingTemplate) const;

private:
    const void* Find(TypeKey type) const;

    const FileTree& _files;
    // Each is read when it is first asked for.
    mutable std::map<TypeKey, std::shared_ptr<void>> _tables;
};

}
