/*
 * Declares the list that owns the order of a shop's staff cells. Callers never get a cell itself:
 * they name a slot by its index to animate it or find its position, and clicks come back with the
 * same index.
 */
#pragma once

#include <optional>

#include "Features/Production/Shops/ShopProductionSummary.h"
#include "Features/Production/Shops/Staff/UIShopStaffPipoCellPresenter.h"

namespace Nimb::Game {

// The slots of a shop.
class UIShopStaffPipoListPresenter : public Component {
public:
    using PlacedPipos = decltype(ShopProductionSummary::PlacedPipos);

    // Each cell gets its own copy of both callbacks.
    void Init(const UIShopStaffPipoCellPresenter::OnClickEmptyCell& onClickEmptyCell,
              const UIShopStaffPipoCellPresenter::OnClickPipoCell& onClickPipoCell);
    // Needs a cell for each entry of placed that it shows or hides, or CellAt throws.
    void LoadContents(SegmentGuid shop, const PlacedPipos& placed);
    // On the free slots for which there is somebody new.
    void RefreshNewDots(SegmentGuid shop, const PlacedPipos& placed);
    void SetSelectState(std::optional<int> index);
    Task<> PlayPlaceAnimationAsync(int index) { return CellAt(index).PlayPlaceAnimationAsync(); }
    Vector2 GetCellPosition(int index) const;
    static void Describe(ComponentRecord<UIShopStaffPipoListPresenter>& record);

private:
    using Candidates = std::unordered_map<PerkKey, std::shared_ptr<PerkPipoRecord>>;

    // The checked at() throws for an index past the end. A negative index turns into a huge
    // unsigned number and throws as well.
    UIShopStaffPipoCellPresenter& CellAt(int index) const { return *_cells.at(static_cast<std::size_t>(index)); }
    void LoadFreeSlot(int index, const PerkCategoryKey& category);
    bool IsAnyNew(const Candidates& candidates) const;

    // By their slots, one for each that a shop can have.
    std::vector<Handle<UIShopStaffPipoCellPresenter>> _cells;
    const ShopDetailPanelServant* _servant = nullptr;
    const Data::LastCheckedPipoLevelInShopRegistry* _lastCheckedLevels = nullptr;
};

}
