#pragma once

#include <vector>

#include "Engine/Interface/ListView.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

class UIPanelBlockInventoryModel;

// Blocks in rows, special ones first. Only the rows in sight have cells.
class BlockInventoryScrollView : public Component {
public:
    // In their order. Titles stand between the kinds where the list has all of them.
    void LoadContents(const std::vector<BlockKey>& blocks, const std::vector<BlockKey>& favorites, bool infinite);
    // 1 is the top.
    float NormalizedScrollPosition() const { return _listView->Scroll().NormalizedPosition().y; }
    void SetNormalizedScrollPosition(float position) { _listView->Scroll().SetNormalizedPosition({0, position}); }
    static void Describe(ComponentRecord<BlockInventoryScrollView>& record);

private:
    enum class RowType { NormalBlock, SpecialBlockTitle, NormalBlockTitle };
    struct Row {
        RowType Type{};
        // None in a title.
        std::vector<BlockKey> Blocks;
    };

    void AddRows(const std::vector<BlockKey>& blocks, RowType title);
    int CountColumns() const;
    ListViewItem* GetItem(ListView& list, int index);
    void FillRow(ListViewItem& item, const std::vector<BlockKey>& blocks);

    Handle<ListView> _listView;
    Handle<SceneObject> _cellTemplate, _activeOnEmpty;
    float _itemWidthSize = 144, _itemPadding = 12;
    const BlockDetailTable* _blockDetailTable = nullptr;
    IBuildModeBlockInventory* _inventory = nullptr;
    UIPanelBlockInventoryModel* _model = nullptr;
    Container* _container = nullptr;
    std::vector<Row> _rows;
    std::vector<BlockKey> _favorites;
    bool _infinite = false;
    bool _isInitialized = false;
};

}
