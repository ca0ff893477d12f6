/*
 * Declares a popup that lists a gate's chances in rows, one for each perk category, with buttons
 * for the categories above the list. LoadContents starts from a gate key, and OnGetItemByIndex
 * hands the list its items by row index. A button passes its own index straight to the list, so
 * buttons and rows have to stand in the same order.
 */
#pragma once

#include <vector>

#include "Data/Tables/Gacha/PipoGachaChances.h"
#include "Engine/Interface/ListView.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Data {
struct PerkCategoryInfo;
}
namespace Nimb::Framework {
class UIPerkCategoryIcon;
}

namespace Nimb::Game {

// How likely each Pipo comes through a gate, by what they are good at. The buttons above lead to their row.
class UIPerkPipoGachaProbabilityPopupPresenter : public Component {
public:
    void LoadContents(PipoGachaGateKey gateKey);
    void HandleOnClickPerkCategoryButton(int index) { _scrollView->MoveToItem(index); }
    static void Describe(ComponentRecord<UIPerkPipoGachaProbabilityPopupPresenter>& record);

private:
    struct Row {
        // Points to a category held elsewhere, which the row does not own and must not outlive.
        const PerkCategoryInfo* Category;
        // The best grade first.
        std::vector<PipoGachaChance> Pipos;
    };

    std::vector<Row> SortIntoRows(const std::vector<PipoGachaChance>& chances) const;
    void ShowButtons();
    void ShowRows();
    ListViewItem* OnGetItemByIndex(int index);

    Handle<ListView> _scrollView;
    Handle<Transform> _categoryButtonRoot;
    Handle<Framework::UIPerkCategoryIcon> _categoryButtonOriginal;
    const PipoGachaChances* _chances = nullptr;
    const PipoGachaGateTable* _pipoGachaGateTable = nullptr;
    const PerkCategoryTable* _perkCategoryTable = nullptr;
    const PerkPipoDetailTable* _perkPipoDetailTable = nullptr;
    Container* _container = nullptr;

    std::vector<Row> _rows;
    int _totalWeight = 0;
};

}
