#pragma once

#include "Framework/Widgets/Fwd.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Data {
enum class BlueprintSource;
}

namespace Nimb::Game {

// Tells who makes blueprints that no player has made.
class BlueprintSourceTooltipService : public Object {
public:
    explicit BlueprintSourceTooltipService(Framework::UICommonTooltipOpener& commonTooltipOpener)
        : _commonTooltipOpener(commonTooltipOpener) {}

    // Nothing for all others.
    void OpenHjwTooltip(RectTransform& rect, Data::BlueprintSource blueprintSource) const;

private:
    Framework::UICommonTooltipOpener& _commonTooltipOpener;
};

}
