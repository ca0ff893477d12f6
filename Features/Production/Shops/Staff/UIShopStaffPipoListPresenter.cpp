/*
 * Spreads a shop's staff over its cells, where slot, cell and entry in placed share one index.
 * Free slots take their category from the servant, which also names the Pipos that could be placed
 * there. LoadContents fills the cells anew, while RefreshNewDots only looks again for candidates
 * that have not been seen.
 */
#include "Features/Production/Shops/Staff/UIShopStaffPipoListPresenter.h"

#include <algorithm>

#include "Data/Preferences/LastSeenValues.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Production/Shops/ShopDetailPanelServant.h"

namespace Nimb::Game {

void UIShopStaffPipoListPresenter::Init(const UIShopStaffPipoCellPresenter::OnClickEmptyCell& onClickEmptyCell,
                                        const UIShopStaffPipoCellPresenter::OnClickPipoCell& onClickPipoCell) {
    for (const auto& cell : _cells) cell->Init(onClickEmptyCell, onClickPipoCell);
}

void UIShopStaffPipoListPresenter::LoadContents(SegmentGuid shop, const PlacedPipos& placed) {
    const std::vector<PerkCategoryKey>& slots = _servant->GetTargetSlots(shop);
    for (int i = 0; i < std::ssize(placed); ++i) {
        const auto slot = static_cast<std::size_t>(i);
        const auto& pipo = placed[slot];
        // A Pipo is shown even beyond the target slots. With two target slots and four entries of
        // which only the last is filled, cells 0, 1 and 3 are active and cell 2 is hidden.
        CellAt(i).Owner().SetActive(pipo || slot < slots.size());
        if (pipo) {
            CellAt(i).LoadContents(*pipo, i);
        } else if (slot < slots.size()) {
            LoadFreeSlot(i, slots[slot]);
        }
    }
}

void UIShopStaffPipoListPresenter::LoadFreeSlot(int index, const PerkCategoryKey& category) {
    const Candidates candidates = _servant->GetPlaceablePipos(category);
    if (candidates.empty()) return CellAt(index).LoadContentsAsCanNotPlace(index, category);
    CellAt(index).LoadContentsAsEmpty(index, category);
    // Must follow the load, which turns the dot off.
    CellAt(index).SetActiveNewDot(IsAnyNew(candidates));
}

void UIShopStaffPipoListPresenter::RefreshNewDots(SegmentGuid shop, const PlacedPipos& placed) {
    const std::vector<PerkCategoryKey>& slots = _servant->GetTargetSlots(shop);
    // The two lists can differ in length, and only indices found in both are free slots with a
    // category. A slot without candidates loses its dot.
    for (std::size_t slot = 0; slot < std::min(slots.size(), placed.size()); ++slot) {
        if (placed[slot]) continue;
        CellAt(static_cast<int>(slot)).SetActiveNewDot(IsAnyNew(_servant->GetPlaceablePipos(slots[slot])));
    }
}

bool UIShopStaffPipoListPresenter::IsAnyNew(const Candidates& candidates) const {
    // A candidate is new while the registry has no entry for its perk key, whatever its level. No
    // candidates means no dot.
    return std::ranges::any_of(candidates,
                               [&](const auto& candidate) { return !_lastCheckedLevels->Exist(candidate.first); });
}

void UIShopStaffPipoListPresenter::SetSelectState(std::optional<int> index) {
    // An empty optional equals no index, so passing none clears the frame of every cell.
    for (int i = 0; i < std::ssize(_cells); ++i) CellAt(i).SetSelectFrame(i == index);
}

Vector2 UIShopStaffPipoListPresenter::GetCellPosition(int index) const {
    const Vector3 place = CellAt(index).GetTransform().Position();
    return {place.x, place.y};
}

void UIShopStaffPipoListPresenter::Describe(ComponentRecord<UIShopStaffPipoListPresenter>& record) {
    using Self = UIShopStaffPipoListPresenter;
    record.Fields<&Self::_cells>();
    record.Injects<&Self::_servant, &Self::_lastCheckedLevels>();
}

namespace {
const RegisterComponent<UIShopStaffPipoListPresenter> registeredUIShopStaffPipoListPresenter;
}

}
