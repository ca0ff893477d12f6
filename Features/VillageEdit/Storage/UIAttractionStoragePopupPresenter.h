/*
 * Declares the popup of the attraction storage and the state its methods share. The widgets and
 * the injected services are set from outside, while the selected record, the sort order and the
 * loading flag change as the player goes along. The cells are drawn from the storage's lists and
 * that state, so a change of either needs a new drawing to be seen.
 */
#pragma once

#include <vector>

#include "Base/Types/BuildingType.h"
#include "Engine/Core/Color.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/VillageEdit/Fwd.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Data {
class AttractionBuildingInfo;
}
namespace Nimb::Framework {
class PopupOpener;
class SimpleFSMController;
class UIDropdown;
class UIElementPrice;
}

namespace Nimb::Game {

class BuildingPreviewImage;
class SegmentEditReplay;
struct IBlockListPopupOpener;
struct IPlaceArchivedAttractionStarter;

// The attractions that are kept for later. Each can come back into the village, or go for good.
class UIAttractionStoragePopupPresenter : public Component, public Framework::IPopupRefresh {
public:
    using Record = std::shared_ptr<ArchivedAttractionRecord>;

    void LoadContents(AttractionStorageSortType sortType);
    void Refresh() override;
    void SelectAttraction(const Record& record);

    void HandleOnClickBlockListButton();
    void HandleOnClickRebuildButton();
    void HandleOnClickDeleteAttractionButton();
    void HandleOnChangedSort(int value);

    void OnAwake() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<UIAttractionStoragePopupPresenter>& record);

private:
    const std::vector<Record>& Records() const;
    ListViewItem* GetCell(GridView& view, int index);
    void ShowCells(ListPosition position);
    void ShowCount() const;
    const Data::AttractionBuildingInfo& BuildingOf(const ArchivedAttractionRecord& record) const;
    Task<> ChangeSortAsync(AttractionStorageSortType sortType);
    // Takes the record by value: the coroutine waits for an answer, and the selection may change
    // meanwhile.
    Task<> DeleteAsync(Record record);
    Task<> RequestAdditionalDataAndUpdateAsync();

    Handle<GridView> _gridView;
    // Its states: an empty storage, and one with something in it.
    Handle<Framework::SimpleFSMController> _existArchivedAttractionFSMController;
    Handle<Framework::UIDropdown> _sortDropDown;
    Handle<UIText> _currentAttractionRecordCountText, _maxAttractionStorageCountText;
    Color _fullFilledAmountTextColor, _amountTextColor;
    Handle<UIText> _selectedAttractionNameText, _selectedAttractionBuildingSizeText, _selectedAttractionBlockAmountText;
    Handle<BuildingPreviewImage> _selectedAttractionPreviewImage;
    Handle<Framework::UIElementPrice> _deletePrice;

    Container* _container = nullptr;
    Named<int, "AttractionStorageMaxCount"> _archivedAttractionStorageCount;
    const AttractionBuildingTable* _attractionBuildingTable = nullptr;
    const BlueprintItemRecordNameProvider* _nameProvider = nullptr;
    VillageEditModeArchiveAttractionRecordRepo* _storage = nullptr;
    SegmentEditReplay* _editReplay = nullptr;
    EditHistory* _editHistory = nullptr;
    Framework::PopupOpener* _popupOpener = nullptr;
    IPlaceArchivedAttractionStarter* _placeArchivedAttractionStarter = nullptr;
    // May be missing; the block list button then does nothing.
    Optional<IBlockListPopupOpener> _blockListPopupOpener;

    // Empty until the first SelectAttraction. The three buttons act on it.
    Record _selectedAttraction;
    AttractionStorageSortType _currentSortType = AttractionStorageSortType::ArchivedTimeMilliSec;
    // True while RequestAdditionalDataAndUpdateAsync runs. It adds the loading cell and holds back
    // a second request.
    bool _isUpdating = false;
    // Sort changes, placing and deleting share this flow; the loading of further pages runs
    // outside it.
    OneFlow _flow;
    // Its handler uses this popup, so the subscription is kept as a member and goes with it.
    Subscription _counting;
};

}
