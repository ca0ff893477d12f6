/*
 * Opens the notice about a tour's rewards as a popup and fills it from the tour's record.
 * OpenAsync loads the template, opens it on the stack and hands the counts to its presenter; one
 * view serves both notices, told apart by a flag.
 */
#include "Features/CityTour/Ways/CityTourEntryRewardNotiOpener.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Features/CityTour/Finds/CityTourModeInputModel.h"
#include "Features/CityTour/Ways/UICityTourEntryRewardNotiPresenter.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Model/Records/Cities/CityTourRecords.h"

namespace Nimb::Game {

// Shares ownership of the record, so it stays valid without the input model.
CityTourEntryRewardNotiOpener::CityTourEntryRewardNotiOpener(Framework::PopupStack& popupStack,
                                                             const CityTourModeInputModel& tour)
    : _popupStack(popupStack), _cityTourRecord(tour.CityTourRecord) {}

Task<UICityTourEntryRewardNotiPresenter*> CityTourEntryRewardNotiOpener::OpenAsync(CityTourNotice notice) const {
    const auto* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>("CityTourEntryRewardNoti");
    SceneObject* opened = _popupStack.Open(*original, {.Background = Framework::PopupBackgroundCoverMode::None});
    // Null if the popup did not open or has no presenter.
    auto* view = opened ? opened->GetComponent<UICityTourEntryRewardNotiPresenter>() : nullptr;
    const CityTourRecord& tour = *_cityTourRecord;
    if (view) {
        view->LoadContents(tour.TotalRewardCount(), tour.TotalRemainRewardCount(), tour.PickUpPerkPipoKey ? 1 : 0,
                           tour.PerkPipoStatus, notice == CityTourNotice::Completion);
    }
    co_return view;
}

}
