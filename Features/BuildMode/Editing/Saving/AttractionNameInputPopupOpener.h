#pragma once

#include <string>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Object.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Data {
class BuildingTextRepo;
}

namespace Nimb::Framework {
class InputPopupOpener;
class UIInputPopup;
}

namespace Nimb::Game {

// Asks what an attraction is to be called. Whoever has opened the popup closes it, once the server takes the name.
class AttractionNameInputPopupOpener : public Object {
public:
    AttractionNameInputPopupOpener(Framework::InputPopupOpener& inputPopupOpener, const BuildingTextRepo& buildingTexts)
        : _inputPopupOpener(inputPopupOpener), _buildingTexts(buildingTexts) {}

    // Proposes what all buildings of the kind are called.
    Framework::UIInputPopup& Open(const BuildingKey& buildingKey) const;
    Framework::UIInputPopup& Open(const std::string& defaultText) const;

private:
    Framework::InputPopupOpener& _inputPopupOpener;
    const BuildingTextRepo& _buildingTexts;
};

}
