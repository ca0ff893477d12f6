/*
 * Opens the building popup and gives a task for its showing, with the buildings loaded through a
 * callback.
 */
#include "Game/Flows/Unlocks/UnlockBuildingDetailPopupOpener.h"

#include "Base/Types/LevelKeys.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Flows/Unlocks/UIUnlockBuildingDetailPresenter.h"

namespace Nimb::Game {

Task<> UnlockBuildingDetailPopupOpener::PromptAsync(std::vector<Building> buildings) {
    using View = UIUnlockBuildingDetailPresenter;
    // The list is moved into the callback, since the argument does not outlive this call while the
    // task may.
    return PopupViews::ShowAsync<View>(
        _popupOpener, "UIUnlockBuildingDetailPopup",
        [buildings = std::move(buildings)](View& view) { view.LoadContents(buildings); });
}

}
