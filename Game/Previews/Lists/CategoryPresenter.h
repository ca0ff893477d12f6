#pragma once

#include "Engine/Interface/LayoutGroup.h"
#include "Game/Previews/Lists/RowCellProvider.h"

namespace Nimb::Game {

// What belongs together in a list of several kinds of things. Its object is the ground behind its cells.
class CategoryPresenter : public Component {
public:
    virtual int ItemCount() const = 0;
    // Borrowed from the row, and filled.
    virtual SceneObject& GetCell(RowCellProvider& rowCellProvider, int index) = 0;

    int ColumnCount() const { return _gridLayoutGroup->ConstraintCount; }
    int RowCount() const;
    const Engine::Padding& Padding() const { return _gridLayoutGroup->Padding; }
    Vector2 Spacing() const { return _gridLayoutGroup->Spacing; }
    Vector2 CellSize() const { return _gridLayoutGroup->CellSize; }
    // Whether the cells of a row that is not full stand in its middle.
    bool AlignCenter() const { return _alignCenter; }
    // With the room above and below the cells.
    float Height() const;

    static void Describe(ComponentRecord<CategoryPresenter>& record);

private:
    // Holds no cells, only their measures.
    Handle<GridLayoutGroup> _gridLayoutGroup;
    bool _alignCenter = true;
};

}
