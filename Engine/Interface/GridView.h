#pragma once

#include <map>

#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/ListItems.h"
#include "Engine/Interface/ListView.h"

namespace Nimb::Engine {

// Which count stays the same, however many items there are. The grid scrolls along the other axis.
enum class GridFixedKind { ColumnCount, RowCount };

// Shows many equal cells in rows and columns, of which only those in sight exist. See ListView.
class GridView : public Component {
public:
    // Gives the cell for an item, made by NewListViewItem, or null when there is none.
    using ItemProvider = std::function<ListViewItem*(GridView& view, int index, int row, int column)>;

    std::vector<ListViewTemplate> ItemTemplates;
    GridFixedKind FixedKind = GridFixedKind::ColumnCount;
    // Around all cells.
    Engine::Padding Padding;
    // Between them.
    Vector2 ItemPadding;
    float DistanceForNew = 200;

    void Initialize(int itemCount, ItemProvider provider);
    void SetItemCount(int count, ListPosition position = ListPosition::Reset);
    int ItemCount() const { return _itemCount; }
    void RefreshAllShownItems();
    void RefreshItem(int index);
    ListViewItem& NewListViewItem(int templateIndex = 0);
    ListViewItem& NewListViewItem(std::string_view templateName);

    // Puts the upper left corner of the cell at this place from that of the view.
    void MoveToItem(int index, Vector2 offset = {});

    // Columns or rows.
    int FixedCount() const { return _fixedCount; }
    void SetFixedCount(int count);
    Vector2 ItemSize() const { return _itemSize; }
    // Takes over the size of the first template.
    void RefreshItemSize();

    int ShownItemCount() const { return static_cast<int>(_shown.size()); }
    ListViewItem& ShownItem(int position) const { return *std::next(_shown.begin(), position)->second; }
    // Null when the item has no cell now.
    ListViewItem* FindShownItem(int index) const;
    int CreatedItemCount() const { return _pool.CreatedCount(); }

    ScrollRect& Scroll() const;
    RectTransform& Content() const { return *Scroll().Content; }
    RectTransform& Viewport() const { return Scroll().ViewportRectangle(); }

    void OnLateUpdate() override;
    void OnRectangleChanged() override;
    static void Describe(ComponentRecord<GridView>& record);

private:
    bool IsVertical() const { return FixedKind == GridFixedKind::ColumnCount; }
    int RowOf(int index) const { return IsVertical() ? index / _fixedCount : index % _fixedCount; }
    int ColumnOf(int index) const { return IsVertical() ? index % _fixedCount : index / _fixedCount; }
    // From the upper left corner of the content, both to the right and down.
    Vector2 PlaceOf(int index) const;
    void SizeContent();
    void ReleaseAll();
    void KeepWithinEnds();
    void Fill();

    ItemProvider _provider;
    int _itemCount = 0;
    int _fixedCount = 1;
    Vector2 _itemSize{100, 100};
    // By their indices. Null where there is no cell for the item.
    std::map<int, ListViewItem*> _shown;
    std::vector<int> _refused;
    ListItemPool _pool;
};

}
