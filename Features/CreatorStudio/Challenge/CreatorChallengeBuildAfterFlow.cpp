/*
 * Shows the player's new creator license at a moment that the interruption manager picks. Reserve
 * hands it a one-shot event, and playing that event leads back to PlayAsync, which opens the
 * popup.
 */
#include "Features/CreatorStudio/Challenge/CreatorChallengeBuildAfterFlow.h"

#include "Features/CreatorStudio/Challenge/UIGetCreatorLicensePopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Interruptions/OneShotInterruptionHandler.h"
#include "Model/Records/RecordCollection.h"

namespace Nimb::Game {

namespace {

struct LicenseEvent : IOneShotInterruptionEvent {
    explicit LicenseEvent(const CreatorChallengeBuildAfterFlow& flow) : Flow(flow) {}
    Task<> PlayAsync() const override { return Flow.PlayAsync(); }
    // Only a reference, so the flow has to outlive any event still waiting.
    const CreatorChallengeBuildAfterFlow& Flow;
};

}

void CreatorChallengeBuildAfterFlow::Reserve() {
    _interruptions.Reserve(InterruptionType::OneShot, std::make_shared<LicenseEvent>(*this));
}

Task<> CreatorChallengeBuildAfterFlow::PlayAsync() const {
    using View = UIGetCreatorLicensePopupPresenter;
    // The user info is read when the view is filled, not when the event was reserved.
    return PopupViews::ShowAsync<View>(_popupOpener, "UICreatorLicenseGet", [&records = _recordCollection](View& view) {
        view.LoadContents(records.ToUserInfoRecord());
    });
}

}
