/*
 * Asks a yes or no question in a popup and waits for the answer; a yes opens the review request,
 * and a no ends the task with nothing done.
 */
#include "Features/Dialogues/Triggers/StoreReviewPopupOpener.h"

#include "CorvishSDK/Account/Start/PlayerRequests.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Game/Popups/CommonPopupOpener.h"

namespace Nimb::Game {

Task<> StoreReviewPopupOpener::PlayAsync() const {
    using Keys = StoreReivewTextKeys;
    const bool agrees = co_await _commonPopupOpener.OpenYesNoPopupAsync(Keys::TermReviewTitle, Keys::ReviewDesc);
    if (agrees) CorvishSDK::StoreReview::OpenRequestReview(CorvishSDK::StoreReview::Place::InGame);
}

}
