/*
 * Shows how likely each Pipo of a gate is. The chances are added up, sorted into one row per
 * category, and shown twice: as a strip of category buttons and as a scrolling list. Both use the
 * position in _rows as their index, so the rows have to be complete before either is built and
 * must keep their order afterwards. The list creates its items on request, while their heights are
 * given to it in advance.
 */
#include "Features/Gacha/Pipos/Chances/UIPerkPipoGachaProbabilityPopupPresenter.h"

#include <algorithm>

#include "Data/Tables/Gacha/PipoGachaGateTable.h"
#include "Data/Tables/Pipos/PerkCategoryTable.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Engine/Interface/Button.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/Gacha/Pipos/Chances/PipoProbabilityRows.h"
#include "Framework/Widgets/Pipos/UIPerkCategoryIcon.h"

namespace Nimb::Game {

void UIPerkPipoGachaProbabilityPopupPresenter::LoadContents(PipoGachaGateKey gateKey) {
    const std::vector<PipoGachaChance> chances = (*_chances)[(*_pipoGachaGateTable)[gateKey]];
    // Summed over all chances before the sorting, so a Pipo listed in no category still counts in
    // the total.
    for (const PipoGachaChance& chance : chances) _totalWeight += chance.Weight;
    _rows = SortIntoRows(chances);
    ShowButtons();
    ShowRows();
}

std::vector<UIPerkPipoGachaProbabilityPopupPresenter::Row> UIPerkPipoGachaProbabilityPopupPresenter::SortIntoRows(
    const std::vector<PipoGachaChance>& chances) const {
    std::vector<Row> rows;
    for (const PerkCategoryInfo& category : *_perkCategoryTable) {
        // Points into the category table, which has to outlive the rows.
        Row row{&category, {}};
        // A Pipo listed in two categories is copied into both rows.
        std::ranges::copy_if(chances, std::back_inserter(row.Pipos), [&](const PipoGachaChance& chance) {
            return std::ranges::find(category.PerkEntry, chance.Pipo) != category.PerkEntry.end();
        });
        std::ranges::sort(row.Pipos, {}, [this](const PipoGachaChance& chance) {
            // The negated grade puts the highest first, and the key settles ties. Grades 1, 3 and
            // 3 with keys 7, 9 and 4 come out as keys 4, 9 and 7.
            return std::pair(-static_cast<int>((*_perkPipoDetailTable)[chance.Pipo].Grade), chance.Pipo);
        });
        // Categories without a Pipo behind this gate get neither a button nor a row.
        if (!row.Pipos.empty()) rows.push_back(std::move(row));
    }
    return rows;
}

void UIPerkPipoGachaProbabilityPopupPresenter::ShowButtons() {
    _categoryButtonOriginal->Owner().SetActive(false);
    for (int i = 0; i < std::ssize(_rows); ++i) {
        auto& button = Templates::Instantiate(*_categoryButtonOriginal, _categoryButtonRoot.Get(), *_container);
        button.LoadContents(_rows[static_cast<std::size_t>(i)].Category->Key);
        // The index is captured by value, as i moves on while the listener stays. Button i belongs
        // to row i.
        button.GetComponent<Button>()->OnClick.AddListener([this, i] { HandleOnClickPerkCategoryButton(i); });
        button.Owner().SetActive(true);
    }
}

void UIPerkPipoGachaProbabilityPopupPresenter::ShowRows() {
    // The template is used just to calculate: heights are needed before any row has been created,
    // and CalculateHeight reads nothing but the grid.
    const auto& original =
        *_scrollView->ItemTemplates.front().Original->GetComponent<UIPerkCategoryGachaProbabilityGroupCellPresenter>();
    // Tells the list the number of rows first; the sizes below are set by index.
    _scrollView->Initialize(static_cast<int>(_rows.size()),
                            [this](ListView&, int index) { return OnGetItemByIndex(index); });
    for (int i = 0; i < std::ssize(_rows); ++i) {
        const auto count = static_cast<int>(_rows[static_cast<std::size_t>(i)].Pipos.size());
        // Rows differ in height with their number of Pipos, so each one gets its own size.
        _scrollView->SetItemSize(i, original.CalculateHeight(count), _scrollView->ItemTemplates.front().Padding);
    }
    // Once all sizes are known, the visible items are brought up to date.
    _scrollView->RefreshAllShownItems();
}

ListViewItem* UIPerkPipoGachaProbabilityPopupPresenter::OnGetItemByIndex(int index) {
    // An index outside the rows yields no item.
    if (index < 0 || index >= std::ssize(_rows)) return nullptr;
    ListViewItem& item = _scrollView->NewListViewItem();
    // Has to precede LoadContents, which uses the injected texts and container of the row.
    item.InjectOnce(*_container);
    const auto& [category, pipos] = _rows[static_cast<std::size_t>(index)];
    // The total of the whole gate goes to each row, so chances can be compared across categories.
    item.GetComponent<UIPerkCategoryGachaProbabilityGroupCellPresenter>()->LoadContents(*category, pipos, _totalWeight);
    return &item;
}

void UIPerkPipoGachaProbabilityPopupPresenter::Describe(
    ComponentRecord<UIPerkPipoGachaProbabilityPopupPresenter>& record) {
    using Self = UIPerkPipoGachaProbabilityPopupPresenter;
    // Both the button original and the list's own item template are cloned, not shown themselves.
    record.Fields<&Self::_scrollView, &Self::_categoryButtonRoot, &Self::_categoryButtonOriginal>();
    record.Injects<&Self::_chances, &Self::_pipoGachaGateTable, &Self::_perkCategoryTable, &Self::_perkPipoDetailTable,
                   &Self::_container>();
}

namespace {
const RegisterComponent<UIPerkPipoGachaProbabilityPopupPresenter> registeredUIPerkPipoGachaProbabilityPopupPresenter;
}

}
