#pragma once

#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/Vector.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tweens/Ease.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Data {
class BlockMembershipRichTable;
class PreferenceCollection;
struct BlockMembershipRichInfo;
}

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

class UIBlockInventoryColorRowPresenter;

// The colours of the members' blocks, a row at a time or all together. The player finds his last choice again.
class UIBlockInventoryColorPalettePresenter : public Component {
public:
    Event<const BlockMembershipRichInfo&> OnClickColor;

    // No colour at all when there is none to choose.
    const BlockMembershipRichInfo& SelectedColorInfo() const;
    void SelectColorKey(BlockMembershipColorKey key);
    void SelectColorKeyWithoutNotify(BlockMembershipColorKey key);

    void HandleOnToggleExpanded();
    void HandleOnClickSelectPreviousRow();
    void HandleOnClickSelectNextRow();

    void Construct(const BlockMembershipRichTable& colors, PreferenceCollection& preferences);
    void OnStart() override;
    static void Describe(ComponentRecord<UIBlockInventoryColorPalettePresenter>& record);

private:
    int IndexOf(BlockMembershipColorKey key) const;
    int ColumnCount() const;
    int RowCount() const;
    UIBlockInventoryColorRowPresenter& CopyRow(Transform& parent);
    void AddExpandedRow();
    void LoadRow(UIBlockInventoryColorRowPresenter& presenter, int row) const;
    void SelectRowWithoutTransition(int row);
    enum class Way { Up, Down };
    void SelectRow(int row, Way way);
    void Slide(RectTransform& row, Vector2 from, Vector2 to) const;

    Handle<UIBlockInventoryColorRowPresenter> _mainRowPresenter;
    // Lies over the palette while all rows are shown.
    Handle<RectTransform> _expandedRows;
    Handle<Framework::SimpleFSMController> _expandedFSMController;
    BlockMembershipColorKey _initialMembershipColorKey;
    float _rowHeight = 110;
    // In seconds.
    float _rowSwitchDuration = 0.2f;
    Ease _rowSwitchEasingFunction = Ease::OutQuad;
    float _expandedRowSpacing = 10;
    const BlockMembershipRichTable* _colors = nullptr;
    PreferenceCollection* _preferences = nullptr;

    // Shows the row that leaves.
    Handle<UIBlockInventoryColorRowPresenter> _subRowPresenter;
    std::vector<Handle<UIBlockInventoryColorRowPresenter>> _expandedColorRowPresenters;
    Vector2 _rowAnchoredPosition;
    int _selectedIndex = 0;
    int _selectedRowIndex = 0;
    bool _expanded = false;
};

}
