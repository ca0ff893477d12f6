#include "Features/VillageEdit/Tiles/UITileSelectionCell.h"

#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"

namespace Nimb::Game {

void UITileSelectionCell::LoadContent(const std::string& iconPath, std::uint8_t tileSet) {
    _tileSet = tileSet;
    _imageAsync->SetCataloguedSpriteAsync(iconPath, Framework::Placeholder::Shown);
}

void UITileSelectionCell::SetSelected(bool isSelected) {
    _selectedBoundary->SetActive(isSelected);
    _image->Color = isSelected ? Color(0.5f, 0.5f, 0.5f) : Color::White;
}

void UITileSelectionCell::Describe(ComponentRecord<UITileSelectionCell>& record) {
    record.Field<&UITileSelectionCell::_selectedBoundary>();
    record.Field<&UITileSelectionCell::_imageAsync>();
    record.Field<&UITileSelectionCell::_image>();
    record.Operation("HandleOnClick", &UITileSelectionCell::HandleOnClick);
}

namespace {
const RegisterComponent<UITileSelectionCell> registeredUITileSelectionCell;
}

}
