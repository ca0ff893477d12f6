/*
 * Opens the popup of grade benefits and gives a task for its showing, with benefits and summary
 * loaded through a callback.
 */
#include "Game/Flows/Unlocks/UnlockCreatorGradeBenefitPopupOpener.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Flows/Unlocks/UIUnlockCreatorGradeBenefitPopupPresenter.h"
#include "Game/Openers/Blueprints.h"
#include "Model/Records/RecordCollection.h"

namespace Nimb::Game {

Task<> UnlockCreatorGradeBenefitPopupOpener::PromptAsync(std::vector<Benefit> benefits,
                                                         CreatorBlueprintSummaryRecord summary) {
    using View = UIUnlockCreatorGradeBenefitPopupPresenter;
    // Both arguments move into the callback, which may run after this function has returned. The
    // view takes its own copies, so it does not depend on the callback later.
    return PopupViews::ShowAsync<View>(_popupOpener, "UIUnlockCreatorGradeBenefitPopup",
                                       [benefits = std::move(benefits), summary = std::move(summary)](View& view) {
                                           view.LoadContents(benefits, summary);
                                       });
}

}
