/*
 * Makes a list grow by a page when its loading cell is served. RequestMore starts a single flow,
 * in which the subclass fetches and appends a page and says whether more may follow; then the list
 * is refreshed where the player stands. The lists differ in how they know their next page: by the
 * last order id, by a shuffled row of starts, or by an index into known guids. Awaits go through
 * IfAlive because the list can be gone before an answer comes.
 */
#include "Features/BlueprintCatalog/Lists/PagedBlueprintListDecorators.h"

#include <algorithm>

#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Screens/Panels/PanelStackUtils.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"

namespace Nimb::Game {

void PagedBlueprintListDecorator::SetHasMore(bool hasMore) {
    _hasMore = hasMore;
    // While more may come, a lone Half stays out of the rows, as the next page may bring its
    // partner. At the end it gets a row of its own, or it would not be shown.
    if (!hasMore) AppendUnpairedHalf();
}

void PagedBlueprintListDecorator::RequestMore() {
    // The loading cell can be served again while a page is under way. Without this check the same
    // page could be requested twice.
    if (!_request.IsRunning()) RequestAdditionalDataAndUpdateAsync();
}

Task<> PagedBlueprintListDecorator::RequestAdditionalDataAndUpdateAsync() {
    co_await IfAlive(*this, _request.Run([this] { return LoadPageAsync(); }));
    // By now the page is appended and _hasMore is set, so the count includes the loading cell only
    // if it is still needed.
    RefreshListView(ListPosition::Kept);
}

Task<> PagedBlueprintListDecorator::LoadPageAsync() {
    // Not while the list is being filled.
    co_await IfAlive(*this, Yield());
    SetHasMore(co_await IfAlive(*this, RequestPageAsync()));
}

UserBlueprintListDecorator::UserBlueprintListDecorator(const Services& services, const PageServices& pages,
                                                       BlueprintMagazineCategoryKey category,
                                                       BlueprintListPanelServant::Page firstPage)
    : PagedBlueprintListDecorator(services, pages, BlueprintOrder::Paired),
      _category(category),
      _lastOrderId(std::move(firstPage.LastOrderId)) {
    // The constructor already runs this class's AddInfo, so repeats within the first page are
    // merged too.
    AppendInfos(firstPage.Blueprints);
}

void UserBlueprintListDecorator::AddInfo(Record blueprint) {
    const Record known = Find(blueprint->Guid);
    if (!known) return BlueprintListDecorator::AddInfo(std::move(blueprint));
    // The record that is already shown stays and takes the higher grade of the two, so a repeat
    // can raise it but not lower it.
    known->UpdateGrade(std::max(known->Grade, blueprint->Grade));
}

Task<bool> UserBlueprintListDecorator::RequestPageAsync() {
    // Counts rows, not blueprints. With a maximum of 100, 95 rows and a request size of 20, only 5
    // more are asked for.
    const int room = Pages().Settings.ListMaxCount - static_cast<int>(CurrentBlueprints().size());
    if (room < 1) co_return false;
    // Count includes a waiting Half, so a page whose one new blueprint has no row yet still counts
    // as progress.
    const std::size_t before = Count();
    const auto page =
        co_await IfAlive(*this, Pages().Servant.GetBlueprintRankInfosAsync(
                                    _category, std::min(Pages().Settings.ListRequestDataCount, room), _lastOrderId));
    _lastOrderId = page.LastOrderId;
    AppendInfos(page.Blueprints);
    // The server has begun to repeat itself otherwise.
    co_return Count() > before;
}

CustomCategoryBlueprintListDecorator::CustomCategoryBlueprintListDecorator(
    const Services& services, const PageServices& pages, CustomMagazinePages order,
    const BlueprintListPanelServant::Records& firstPage)
    : PagedBlueprintListDecorator(services, pages, BlueprintOrder::Kept), _order(std::move(order)) {
    // This reaches GetBlueprintButtonSize below, which reads _order, so _order must be set before.
    AppendInfos(firstPage);
    SetHasMore(_order.HasNext());
}

BlueprintButtonSize CustomCategoryBlueprintListDecorator::GetBlueprintButtonSize(
    const BlueprintRecord& blueprint) const {
    const BlueprintButtonSize size = BlueprintListDecorator::GetBlueprintButtonSize(blueprint);
    const bool needsRoom = _order.Category().Type == CustomMagazineCategoryType::BlueprintText;
    // Append puts two Half blueprints into one row. As Normal, a small one keeps a row to itself.
    return needsRoom && size == BlueprintButtonSize::Half ? BlueprintButtonSize::Normal : size;
}

Task<bool> CustomCategoryBlueprintListDecorator::RequestPageAsync() {
    const auto page = co_await IfAlive(*this, Pages().Servant.GetCustomMagazineBlueprintListAsync(
                                                  _order.Category().CategoryGuid, _order.Category().Version,
                                                  _order.NextStart(), Pages().Settings.ListRequestDataCount));
    if (!page) {
        // Not awaited, so that the request can end and the loading cell can go while the popup is
        // open.
        LeaveAsync();
        co_return false;
    }
    // Take moves on to the next start, so HasNext must be asked after it.
    AppendInfos(_order.Take(*page));
    co_return _order.HasNext();
}

Task<> CustomCategoryBlueprintListDecorator::LeaveAsync() {
    co_await IfAlive(*this, Pages().Popups.OpenOkPopupAsync(BlueprintMagazineTextKeys::AskUpdatedCustomCategoryInfo));
    Framework::PanelStackUtils::RemoveNearestPanelImmediate(List().Owner());
}

SearchResultBlueprintListDecorator::SearchResultBlueprintListDecorator(const Services& services,
                                                                       const PageServices& pages,
                                                                       std::vector<BlueprintGuid> blueprintGuids)
    : PagedBlueprintListDecorator(services, pages, BlueprintOrder::Paired), _blueprintGuids(std::move(blueprintGuids)) {
    // Nothing is fetched here. The loading cell brings even the first page, and without guids
    // there is no such cell.
    SetHasMore(!_blueprintGuids.empty());
}

Task<bool> SearchResultBlueprintListDecorator::RequestPageAsync() {
    const auto first = _blueprintGuids.begin() + static_cast<std::ptrdiff_t>(_nextIndex);
    // With 25 guids and a request size of 10, the lengths are 10, 10 and 5, and the third page
    // ends the list.
    const auto length = std::min<std::ptrdiff_t>(Pages().Settings.ListRequestDataCount, _blueprintGuids.end() - first);
    AppendInfos(co_await IfAlive(*this, Pages().Servant.GetBlueprintInfoListByGuidAsync({first, first + length})));
    // Moves by the guids asked for, not by the records received, so a guid without an answer is
    // not asked for again. If the request throws, the index stays and the same page can be tried
    // again.
    _nextIndex += static_cast<std::size_t>(length);
    co_return _nextIndex < _blueprintGuids.size();
}

}
