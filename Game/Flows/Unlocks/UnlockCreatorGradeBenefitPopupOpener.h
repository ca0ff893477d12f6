#pragma once

#include <utility>
#include <vector>

#include "Data/Tables/Creators/CreatorUnlockContentsTable.h"
#include "Engine/Tasks/Task.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Game {

// Presents what a new grade brings to a creator.
class UnlockCreatorGradeBenefitPopupOpener : public Object {
public:
    // The mark is set for the grade's licence.
    using Benefit = std::pair<CreatorUnlockContentsInfo, bool>;

    explicit UnlockCreatorGradeBenefitPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    Task<> PromptAsync(std::vector<Benefit> benefits, CreatorBlueprintSummaryRecord summary);

private:
    Framework::PopupOpener& _popupOpener;
};

}
