/*
 * One row of colour cells. A cell keeps the key of the colour it holds and passes it to OnClick,
 * so the listener learns which colour was chosen and never has to work it out from the place of
 * the cell. The row has no setting for its width, which follows from the cells in its record.
 */
#pragma once

#include <functional>
#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Data {
class BlockMembershipInfo;
class BlockMembershipRichTable;
}

namespace Nimb::Game {

// A colour that the player can choose.
class UIBlockInventoryColorCellPresenter : public Component {
public:
    std::function<void(BlockMembershipColorKey)> OnClick;

    void SetColor(const BlockMembershipInfo& info);
    void SetSelected(bool isSelected) { _selectIconGO->SetActive(isSelected); }
    // OnClick has to be set before the first click, since an empty std::function throws when it is
    // called.
    void HandleOnClick() { OnClick(_colorKey); }
    static void Describe(ComponentRecord<UIBlockInventoryColorCellPresenter>& record);

private:
    Handle<UIImage> _image;
    Handle<SceneObject> _selectIconGO;
    BlockMembershipColorKey _colorKey;
};

// As many colours as there are cells.
class UIBlockInventoryColorRowPresenter : public Component {
public:
    // Cast because callers reckon start indices in int.
    int ColumnCount() const { return static_cast<int>(_cells.size()); }
    void Init(const std::function<void(BlockMembershipColorKey)>& onClickColor);
    // From the first one on. The last row may have fewer of them.
    void LoadContents(const BlockMembershipRichTable& colors, int startIndex, BlockMembershipColorKey selected);
    void SetAsSelectedRow(bool isSelected) { _selectedBGImage->SetEnabled(isSelected); }
    static void Describe(ComponentRecord<UIBlockInventoryColorRowPresenter>& record);

private:
    Handle<UIImage> _selectedBGImage;
    std::vector<Handle<UIBlockInventoryColorCellPresenter>> _cells;
};

}
