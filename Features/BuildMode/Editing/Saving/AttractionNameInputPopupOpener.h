#pragma once

#include <string>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Game/Modes/IGameModePlugin.h"

namespace Nimb::Data {
class BuildingTextRepo;
}

namespace Nimb::Framework {
class InputPopupOpener;
class UIInputPopup;
}

namespace Nimb::Game {

// Asks what an attraction is to be called. Whoever has opened the popup closes it, once the server takes the name.
// It does not outlive the mode.
class AttractionNameInputPopupOpener : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    AttractionNameInputPopupOpener(Framework::InputPopupOpener& inputPopupOpener, const BuildingTextRepo& buildingTexts)
        : _inputPopupOpener(inputPopupOpener), _buildingTexts(buildingTexts) {}

    // Proposes what all buildings of the kind are called.
    Framework::UIInputPopup& Open(const BuildingKey& buildingKey);
    Framework::UIInputPopup& Open(const std::string& defaultText);
    void OnBeforeGameModeExit() override;

private:
    Framework::InputPopupOpener& _inputPopupOpener;
    const BuildingTextRepo& _buildingTexts;
    Handle<Framework::UIInputPopup> _popup;
};

}
