/*
 * Shows one tile set as an icon with a selection border, and reports that tile set through OnClick
 * when the cell is pressed.
 */
#include "Features/VillageEdit/Tiles/UITileSelectionCell.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"

namespace Nimb::Game {

void UITileSelectionCell::LoadContent(const std::string& iconPath, std::uint8_t tileSet) {
    // HandleOnClick sends this number, so a cell that is loaded again reports its new tile set.
    _tileSet = tileSet;
    _imageAsync->SetCataloguedSpriteAsync(iconPath, Framework::Placeholder::Shown);
}

void UITileSelectionCell::SetSelected(bool isSelected) { _selectedBoundary->SetActive(isSelected); }

void UITileSelectionCell::Describe(ComponentRecord<UITileSelectionCell>& record) {
    using Self = UITileSelectionCell;
    record.Fields<&Self::_selectedBoundary, &Self::_imageAsync>();
    // HandleOnClick calls OnClick unchecked, so the owner must set it before a press can arrive.
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UITileSelectionCell> registeredUITileSelectionCell;
}

}
