#pragma once

#include <map>
#include <memory>

#include "Base/Records/BuildingBlueprint.h"
#include "Base/Records/StructureModel.h"
#include "Data/Tables/TableType.h"
#include "Server/Accounts/WordFilter.h"
#include "Server/Content/PatchData.h"

namespace Nimb::Data {
class BuildingInfo;
}

namespace Nimb::Server {

// The tables that the client downloads, so that both sides agree on prices and times.
class GameRules {
public:
    explicit GameRules(const FileTree& files, WordFilter banned = WordFilter(""))
        : _files(files), _words(std::move(banned)) {}

    // What names must not hold.
    const WordFilter& Words() const { return _words; }

    template <class Table>
    const Table& Get() const {
        return *static_cast<const Table*>(Find(KeyOf<Table>()));
    }

    // A file as clients download it, such as "Tables/CityTour_Box.json".
    const std::string& File(const std::string& path) const;

    // Of any kind. Throws a Refusal for a key that there is not.
    const Data::BuildingInfo& Building(const std::string& key) const;
    // The blocks of a ready-made building.
    StructureModel Structure(const std::string& buildingTemplate) const;
    // The steps in which it is built.
    BuildingBlueprint Blueprint(const std::string& buildingTemplate) const;

private:
    const void* Find(TypeKey type) const;

    const FileTree& _files;
    const WordFilter _words;
    // Each is read when it is first asked for.
    mutable std::map<TypeKey, std::shared_ptr<void>> _tables;
};

}
