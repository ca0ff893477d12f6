#include "Features/BuildMode/Editing/Lists/Colors/UIBlockInventoryColorRowPresenter.h"

#include "Data/Tables/Blocks/BlockMembershipTable.h"

namespace Nimb::Game {

void UIBlockInventoryColorCellPresenter::SetColor(const BlockMembershipInfo& info) {
    _colorKey = info.Key;
    _image->Color = info.ColorForUI();
}

void UIBlockInventoryColorCellPresenter::Describe(ComponentRecord<UIBlockInventoryColorCellPresenter>& record) {
    record.Field<&UIBlockInventoryColorCellPresenter::_image>();
    record.Field<&UIBlockInventoryColorCellPresenter::_selectIconGO>();
    record.Operation("HandleOnClick", &UIBlockInventoryColorCellPresenter::HandleOnClick);
}

void UIBlockInventoryColorRowPresenter::Init(const std::function<void(BlockMembershipColorKey)>& onClickColor) {
    for (const auto& cell : _cells) cell->OnClick = onClickColor;
}

void UIBlockInventoryColorRowPresenter::LoadContents(const BlockMembershipRichTable& colors, int startIndex,
                                                     BlockMembershipColorKey selected) {
    int index = startIndex;
    for (const auto& cell : _cells) {
        const bool isFilled = index < colors.Count();
        cell->Owner().SetActive(isFilled);
        if (!isFilled) continue;
        const BlockMembershipInfo& color = colors[index++].MembershipInfo;
        cell->SetColor(color);
        cell->SetSelected(color.Key == selected);
    }
}

void UIBlockInventoryColorRowPresenter::Describe(ComponentRecord<UIBlockInventoryColorRowPresenter>& record) {
    record.Field<&UIBlockInventoryColorRowPresenter::_selectedBGImage>();
    record.Field<&UIBlockInventoryColorRowPresenter::_cells>();
}

namespace {
const RegisterComponent<UIBlockInventoryColorCellPresenter> registeredUIBlockInventoryColorCellPresenter;
const RegisterComponent<UIBlockInventoryColorRowPresenter> registeredUIBlockInventoryColorRowPresenter;
}

}
