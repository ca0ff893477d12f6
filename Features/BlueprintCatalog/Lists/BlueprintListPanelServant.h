#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Base/Time/GameDate.h"
#include "Base/Types/BuildingKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/BlueprintCatalog/Fwd.h"
#include "Model/Records/Blueprints/CustomMagazineCategoryRecords.h"

namespace Nimb::Game {

// Which pages of a category that the server has made up come next. Each day they have another order.
class CustomMagazinePages {
public:
    using Records = std::vector<std::shared_ptr<BlueprintRecord>>;

    CustomMagazinePages(CustomMagazineCategoryInfoRecord category, int pageSize, GameDate today);

    const CustomMagazineCategoryInfoRecord& Category() const { return _category; }
    bool HasNext() const { return _next < _starts.size(); }
    int NextStart() const { return _starts.at(_next); }
    // The blueprints of a page have the order of the day as well.
    Records Take(Records page);

private:
    CustomMagazineCategoryInfoRecord _category;
    std::vector<int> _starts;
    std::size_t _next = 0;
    std::uint32_t _seed;
};

// Asks the server for blueprints, and keeps their blocks.
class BlueprintListPanelServant : public Object {
public:
    using Records = CustomMagazinePages::Records;
    struct Page {
        Records Blueprints;
        // Behind which the next page begins. Most lists are chosen anew for each page, and have none.
        std::string LastOrderId = {};
    };

    BlueprintListPanelServant(Network::IBlueprintApi& blueprintApi, Network::IBlueprintMagazineApi& magazineApi,
                              Transactor& transactor, Network::StructureModelRecordRepo& structures)
        : _blueprintApi(blueprintApi), _magazineApi(magazineApi), _transactor(transactor), _structures(structures) {}

    static bool IsPaginationNeeded(const BlueprintMagazineCategoryKey& category);
    // Empty when there is nothing to recommend. Throws an InvalidOperationException for a category without blueprints
    // of players.
    Task<Page> GetBlueprintRankInfosAsync(BlueprintMagazineCategoryKey category, int count, std::string lastOrderId);
    // Nothing when the category has changed since the player was told of it.
    Task<std::optional<Records>> GetCustomMagazineBlueprintListAsync(Guid category, int version, int start, int count);
    Task<Records> GetBlueprintInfoListByGuidAsync(std::vector<BlueprintGuid> guids);

private:
    Network::IBlueprintApi& _blueprintApi;
    Network::IBlueprintMagazineApi& _magazineApi;
    Transactor& _transactor;
    Network::StructureModelRecordRepo& _structures;
};

}
