#pragma once

#include "Features/CreatorStudio/Published/UIPublishedBlueprintListPresenterBase.h"

namespace Nimb::Game {

class UIPublishedBlueprintCellPresenter;

// The one or two cells of a row.
class UIPublishedBlueprintDoubleCellPresenter : public Component {
public:
    void LoadContents(const BlueprintListItem& row);
    static void Describe(ComponentRecord<UIPublishedBlueprintDoubleCellPresenter>& record);

private:
    std::vector<Handle<UIPublishedBlueprintCellPresenter>> _presenters;
};

// The player's own blueprints.
class UIPublishedBlueprintListPresenter : public UIPublishedBlueprintListPresenterBase {
public:
    static void Describe(ComponentRecord<UIPublishedBlueprintListPresenter>& record);

private:
    BlueprintListItems MakeRows(const SortedPublishedBlueprintListProvider& provider, BlueprintListSortType sortType,
                                RewardsFirst rewardsFirst) override;
    int TemplateOf(const BlueprintListItem& row) const override;
    void LoadCell(const ListViewItem& cell, const BlueprintListItem& row) override;

    // Whether cells are as large as the buildings are, and small ones share a row.
    bool _useHalf = false;
};

}
