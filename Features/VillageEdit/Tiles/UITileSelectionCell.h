#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "Engine/Objects/Component.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

// A tile set to paint with, or the eraser.
class UITileSelectionCell : public Component {
public:
    // Called with the tile set.
    std::function<void(std::uint8_t)> OnClick;

    void LoadContent(const std::string& iconPath, std::uint8_t tileSet);
    void SetSelected(bool isSelected);
    std::uint8_t TileSet() const { return _tileSet; }
    void HandleOnClick() { OnClick(_tileSet); }
    static void Describe(ComponentRecord<UITileSelectionCell>& record);

private:
    Handle<SceneObject> _selectedBoundary;
    Handle<Framework::UIElementImageAsync> _imageAsync;
    std::uint8_t _tileSet = 0;
};

}
