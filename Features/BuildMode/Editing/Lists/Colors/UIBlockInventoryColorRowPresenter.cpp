/*
 * Fills a fixed set of cells with a stretch of the colour table, beginning at a given index, and
 * marks the selected colour. The palette uses the same row for its single view and its expanded
 * one, and reloads it whenever the row or the choice changes.
 */
#include "Features/BuildMode/Editing/Lists/Colors/UIBlockInventoryColorRowPresenter.h"

#include "Data/Tables/Blocks/BlockMembershipTable.h"

namespace Nimb::Game {

void UIBlockInventoryColorCellPresenter::SetColor(const BlockMembershipInfo& info) {
    _colorKey = info.Key;
    _image->Color = info.ColorForUI();
}

void UIBlockInventoryColorCellPresenter::Describe(ComponentRecord<UIBlockInventoryColorCellPresenter>& record) {
    using Self = UIBlockInventoryColorCellPresenter;
    record.Fields<&Self::_image, &Self::_selectIconGO>();
    record.Operations<&Self::HandleOnClick>();
}

void UIBlockInventoryColorRowPresenter::Init(const std::function<void(BlockMembershipColorKey)>& onClickColor) {
    // The handler is given the key of a colour, so the same one serves every cell.
    for (const auto& cell : _cells) cell->OnClick = onClickColor;
}

void UIBlockInventoryColorRowPresenter::LoadContents(const BlockMembershipRichTable& colors, int startIndex,
                                                     BlockMembershipColorKey selected) {
    int index = startIndex;
    for (const auto& cell : _cells) {
        // Cells past the end of the table are hidden. With 13 colours and 6 cells, a start at 12
        // fills one cell and hides five.
        const bool isFilled = index < colors.Count();
        cell->Owner().SetActive(isFilled);
        if (!isFilled) continue;
        const BlockMembershipInfo& color = colors[index++].MembershipInfo;
        cell->SetColor(color);
        // Set for every filled cell, so a mark from an earlier load does not stay behind.
        cell->SetSelected(color.Key == selected);
    }
}

void UIBlockInventoryColorRowPresenter::Describe(ComponentRecord<UIBlockInventoryColorRowPresenter>& record) {
    using Self = UIBlockInventoryColorRowPresenter;
    record.Fields<&Self::_selectedBGImage, &Self::_cells>();
}

namespace {
const RegisterComponent<UIBlockInventoryColorCellPresenter> registeredUIBlockInventoryColorCellPresenter;
const RegisterComponent<UIBlockInventoryColorRowPresenter> registeredUIBlockInventoryColorRowPresenter;
}

}
