#pragma once

#include <optional>
#include <vector>

#include "Engine/Interface/ListView.h"
#include "Game/Previews/Lists/CategoryPresenter.h"

namespace Nimb::Game {

// Several categories one below the other, in one list. Only the rows in sight have cells. Screens get their looks from
// ListParts in Content/Art/Screens.
class UICategoryListPresenter : public Component {
public:
    // Once. Empty categories are hidden. The container gives the cells their services, and outlives the list.
    void LoadContents(const std::vector<CategoryPresenter*>& categoryPresenters, Container& diContainer);
    // Fills all cells in sight anew.
    void Refresh() { _listView->RefreshAllShownItems(); }
    static void Describe(ComponentRecord<UICategoryListPresenter>& record);

private:
    // Without a category it is an edge of the list.
    struct Row {
        CategoryPresenter* Category = nullptr;
        int Index = 0;
        // The room below it.
        float Padding = 0;

        Vector2 Size() const;
    };

    void AddRows(CategoryPresenter& category);
    void ShowRows();
    ListViewItem* OnGetItemByIndex(ListView& listView, int itemIndex);
    static void AddCells(const Row& row, RowCellProvider& provider);

    Handle<ListView> _listView;
    // Holds the grounds of the categories, in the content of the list and behind its rows.
    Handle<VerticalLayoutGroup> _contentVerticalLayoutGroup;
    int _singlePoolCapacity = 32;

    std::vector<Row> _rows;
    std::optional<CellPoolManager> _cellPoolManager;
};

}
