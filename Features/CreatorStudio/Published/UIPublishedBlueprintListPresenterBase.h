#pragma once

#include "Engine/Interface/ListView.h"
#include "Engine/Tasks/Task.h"
#include "Features/BlueprintCatalog/Published/SortedPublishedBlueprintListProvider.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Framework {
class MovingDetectBehaviour;
}

namespace Nimb::Game {

// What one creator has published. Blocks that are missing are asked for whenever the list has come to rest.
class UIPublishedBlueprintListPresenterBase : public Component {
public:
    void LoadContents(BlueprintListSortType sortType, RewardsFirst rewardsFirst);
    // Keeps the order of rows that are kept.
    enum class Rows { Kept, Anew };
    void RefreshList(Rows rows, ListPosition position);
    // False when there is no such blueprint.
    bool FocusBlueprint(BlueprintGuid guid);
    Task<> RequestAndRefreshAsync();

    void OnAwake() override;
    static void Describe(ComponentRecord<UIPublishedBlueprintListPresenterBase>& record);

protected:
    virtual BlueprintListItems MakeRows(const SortedPublishedBlueprintListProvider& provider,
                                        BlueprintListSortType sortType, RewardsFirst rewardsFirst) = 0;
    virtual int TemplateOf(const BlueprintListItem& row) const = 0;
    virtual void LoadCell(const ListViewItem& cell, const BlueprintListItem& row) = 0;

private:
    ListViewItem* OnGetItemByIndex(int index);
    // In sight, and without their blocks.
    std::vector<BlueprintGuid> ListMissing() const;

    Handle<ListView> _listView;
    Handle<Framework::MovingDetectBehaviour> _endMovingDetectBehaviour;
    Handle<UIPublishedBlueprintListShownIndexPresenter> _shownIndexPresenter;
    Container* _container = nullptr;
    const SortedPublishedBlueprintListProvider* _provider = nullptr;
    Network::StructureModelRecordRepo* _structures = nullptr;
    BlueprintListSortType _sortType = BlueprintListSortType::Newest;
    RewardsFirst _rewardsFirst = RewardsFirst::No;
    BlueprintListItems _rows;
};

}
