/*
 * Fetches blueprints from the blueprint and magazine services and turns the answers into records.
 * For a custom category, CustomMagazinePages decides which page comes next: the caller reads
 * NextStart, requests that page and hands the answer to Take, which moves on. The two magazine
 * requests go through CommitAsync and then read block heights from _structures, while the lookup
 * by guid puts the structures there itself.
 */
#include "Features/BlueprintCatalog/Lists/BlueprintListPanelServant.h"

#include "Base/Collections/Shuffle.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Wire/Blueprints.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BlueprintApi.h"
#include "Network/World/BlueprintMagazineApi.h"
#include "Network/World/StructureModelRecordRepo.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

// The seed comes from the date alone, so opening the category again on the same day gives the same
// order.
CustomMagazinePages::CustomMagazinePages(CustomMagazineCategoryInfoRecord category, int pageSize, GameDate today)
    : _category(std::move(category)), _seed(static_cast<std::uint32_t>(today.GetValue())) {
    // A Count of 25 with pages of 10 gives the starts 0, 10 and 20, and a Count of 0 gives none,
    // so that HasNext is false at once. The page size must be above zero, or the loop would not
    // end.
    for (int start = 0; start < _category.Count; start += pageSize) _starts.push_back(start);
    Shuffle(_starts, _seed);
}

// Call this once for each page that has arrived, since it moves on even when the page is empty. A
// request that failed leaves NextStart where it was.
CustomMagazinePages::Records CustomMagazinePages::Take(Records page) {
    ++_next;
    Shuffle(page, _seed);
    return page;
}

bool BlueprintListPanelServant::IsPaginationNeeded(const BlueprintMagazineCategoryKey& category) {
    return category == BlueprintMagazineCategoryKey::SeasonUserBlueprints;
}

Task<BlueprintListPanelServant::Page> BlueprintListPanelServant::GetBlueprintRankInfosAsync(
    BlueprintMagazineCategoryKey category, int count, std::string lastOrderId) {
    const auto type = TryInferBlueprintType(category);
    if (!type) throw InvalidOperationException("No player's blueprints are in " + category.ToString());
    // A category without pages is asked from its beginning, whatever id the caller still holds.
    if (!IsPaginationNeeded(category)) lastOrderId.clear();
    const auto [answer, commits] = co_await CommitAsync(
        _transactor, _blueprintApi.GetBlueprintMagazineListAsync(*ToBlueprintReferrer(*type), count, lastOrderId));
    const auto response = answer.TryGetResponse();
    // No response looks like an empty page to the callers, not like an error.
    if (!response) co_return Page();
    Page page{.LastOrderId = response->lastorderid()};
    for (const auto& info : response->rankinfolist()) {
        const auto guid = BlueprintGuid::FromByteString(info.blueprintguidbytes());
        page.Blueprints.push_back(std::make_shared<MagazineBlueprintRecord>(
            category, info, *type, _structures.TryGetStructure(guid)->MaxHeight));
    }
    co_return page;
}

Task<std::optional<BlueprintListPanelServant::Records>> BlueprintListPanelServant::GetCustomMagazineBlueprintListAsync(
    Guid category, int version, int start, int count) {
    const auto [answer, commits] = co_await CommitAsync(
        _transactor, _magazineApi.GetCustomMagazineBlueprintListAsync(category, version, start, count));
    // Nothing is not the same as an empty list here: it tells the caller that its version of the
    // category is out of date.
    if (answer.Response->needupdate()) co_return std::nullopt;
    Records blueprints;
    for (const auto& info : answer.Response->blueprints()) {
        const auto guid = BlueprintGuid::FromByteString(info.baseinfo().blueprintguidbytes());
        blueprints.push_back(std::make_shared<MagazineBlueprintRecord>(
            std::nullopt, info, BlueprintType::CustomMagazine, _structures.TryGetStructure(guid)->MaxHeight));
    }
    co_return blueprints;
}

Task<BlueprintListPanelServant::Records> BlueprintListPanelServant::GetBlueprintInfoListByGuidAsync(
    std::vector<BlueprintGuid> guids) {
    const auto response = co_await _blueprintApi.GetBlueprintInfoListByGuidAsync(std::move(guids));
    Records blueprints;
    // The records follow the order of the answer, which need not be that of the guids.
    for (const auto& info : response->blueprintinfolist()) {
        blueprints.push_back(std::make_shared<SearchResultBlueprintRecord>(info));
        _structures.Add(blueprints.back()->Guid, Unmarshal(info.blueprint()));
    }
    co_return blueprints;
}

}
