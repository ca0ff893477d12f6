#pragma once

#include <optional>

#include "Base/Types/PipoTypes.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

// One thing that a player wears. A tap tells more of it.
class UILeaderboardCostumeSlotPresenter : public Component {
public:
    void LoadContents(std::optional<CostumeItemKey> costumeItemKey, std::optional<PipoFashionKey> hairKey);
    static void Describe(ComponentRecord<UILeaderboardCostumeSlotPresenter>& record);

private:
    void HandleOnClick();

    Handle<Framework::UIContentsLoaderCostume> _contentsLoaderCostume;
    // Its states: empty and filled.
    Handle<SimpleFSMController> _simpleFSMController;
    Optional<ICostumeDetailPopupOpener> _costumeDetailPopupOpener;
    std::optional<CostumeItemKey> _costumeItemKey;
};

}
