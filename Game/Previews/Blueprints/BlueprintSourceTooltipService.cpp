/*
 * Opens a tooltip with a fixed title and description for three sources of blueprints. The service
 * holds no state but a reference to the shared opener, which must outlive it.
 */
#include "Game/Previews/Blueprints/BlueprintSourceTooltipService.h"

#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/Widgets/Tooltips/UICommonTooltipOpener.h"

namespace Nimb::Game {

namespace {

const Framework::RegisterMainScenePart registeredBlueprintSources("BlueprintSources", [](Container& container) {
    container.BindSingle<BlueprintSourceTooltipService>();
});

}

void BlueprintSourceTooltipService::OpenHjwTooltip(RectTransform& rect, Data::BlueprintSource blueprintSource) const {
    using Keys = Data::HJWTextKeys;
    // Each known source picks its own pair of text keys, and the opener places the tooltip by the
    // given rectangle. Any other source returns without touching the opener, so callers need not
    // check the source first.
    switch (blueprintSource) {
        using enum Data::BlueprintSource;
        case VeskAcademy:
            return _commonTooltipOpener.Open(rect, Keys::VeskAcademyTooltipTitle, Keys::VeskAcademyTooltipDesc);
        case HjwPremium: return _commonTooltipOpener.Open(rect, Keys::PremiumTooltipTitle, Keys::PremiumTooltipDesc);
        case Hjw: return _commonTooltipOpener.Open(rect, Keys::TooltipTitle, Keys::TooltipDesc);
        default: return;
    }
}

}
