#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Objects/Component.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// A blueprint that comes with the game, and what it is called.
class UIBlueprintPresetPresenter : public Component {
public:
    void LoadContents(const BlueprintPresetKey& blueprintPresetKey);
    static void Describe(ComponentRecord<UIBlueprintPresetPresenter>& record);

private:
    Handle<BuildingPreviewImage> _buildingPreviewImage;
    Handle<UIText> _nameText;
    const TextRepo* _textRepo = nullptr;
    const Data::BlueprintPresetTable* _blueprintPresetTable = nullptr;
    Network::StructureModelRecordRepo* _structureModelRecordRepo = nullptr;
};

// A title, and a line below it that says more.
class UICommonTitlePresenter : public Component {
public:
    void SetText(const std::string& title, const std::string& subText);
    void SetTitle(const std::string& text);
    void SetSubText(const std::string& text);
    static void Describe(ComponentRecord<UICommonTitlePresenter>& record);

private:
    Handle<UIText> _titleText, _subText;
};

}
