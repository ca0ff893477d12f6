/*
 * Declares the component that shows a category's costumes as rows of cells in a list view. Its
 * inputs are the costume keys, the selected ones, a focus, a hair fashion key and a click
 * callback, and it holds them as state between calls. The rows are a flat vector of scroll data,
 * which subclasses can read but not change through Rows(). LoadContents is virtual, so a subclass
 * can extend the loading itself.
 */
#pragma once

#include <functional>

#include "Base/Types/CostumeTypes.h"
#include "Engine/Interface/ListView.h"
#include "Framework/Widgets/Costumes/CostumeItemScrollData.h"
#include "Framework/Widgets/Costumes/CostumeRows.h"

namespace Nimb::Framework {

// The costumes of a category, some to a row.
class UICostumeItemListPresenter : public Component {
public:
    using CostumeItemKeys = std::vector<CostumeItemKey>;
    using SortMethod = std::function<CostumeItemKeys(CostumeItemKeys)>;

    // A later call replaces the callback before it, so there is one listener at a time.
    void Init(std::function<void(CostumeItemKey)> onClickCell) { _onClickCell = std::move(onClickCell); }
    // Shows the first of the selected ones.
    virtual void LoadContents(CostumeCategoryType category, const CostumeItemKeys& keys, CostumeItemKeys selected);
    // Counts from the next load. Null brings back the usual order: the best grade first.
    void SetOverrideSortMethod(SortMethod sortMethod) { _overrideSortMethod = std::move(sortMethod); }
    void RefreshCostumeItemList(CostumeItemKeys selected);
    // It no longer has the focus.
    void RefreshCostumeItemCell(CostumeItemKey key);
    void SetFocus(CostumeItemKey key);
    void SetHairFashionKey(PipoFashionKey key);

    static void Describe(ComponentRecord<UICostumeItemListPresenter>& record);

protected:
    // This is a reference to the live vector and no copy, so don't keep references to its elements
    // across a change of the rows.
    const std::vector<CostumeItemScrollData>& Rows() const { return _costumeItemScrollDataList; }

private:
    enum class ListType { Default, SeparatedByParts };

    void Construct(Container& container);
    CostumeItemKeys Sort(CostumeItemKeys keys) const;
    CostumeItemKeys SortByGrade(CostumeItemKeys keys) const;
    void BuildRows(const CostumeItemKeys& keys);
    void AddPart(PipoFashionPartType part, const CostumeItemKeys& keys);
    void AddCells(const CostumeItemKeys& sorted);
    ListViewItem* ProvideRow(ListView& view, int index);
    // -1 when there is none.
    int RowOf(CostumeItemKey key) const;

    Handle<ListView> _listView;
    ListType _listType = ListType::Default;
    int _cellCountByRow = 4;
    bool _showTitleIfSinglePart = false;
    Container* _container = nullptr;
    const CostumeItemTable* _costumeItemTable = nullptr;
    const PipoFashionPartTable* _pipoFashionPartTable = nullptr;

    std::vector<CostumeItemScrollData> _costumeItemScrollDataList;
    CostumeItemKeys _selectedCostumeItemKeyList;
    CostumeCategoryType _costumeCategoryType{};
    // Empty means that no costume is the target, so no key has to be set aside to say so.
    std::optional<CostumeItemKey> _focusTargetCostumeItemKey;
    std::optional<PipoFashionKey> _hairFashionKey;
    std::function<void(CostumeItemKey)> _onClickCell;
    // Empty stands for the usual order. Calling an empty std::function throws, so test it first.
    SortMethod _overrideSortMethod;
};

}
