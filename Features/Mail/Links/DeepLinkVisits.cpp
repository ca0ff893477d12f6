/*
 * Looks up players, brings the player to a village and shows the popups that go with links.
 * VisitAsync joins the parts: FindAsync gives the owner, whose world id the visit needs, and
 * IsPlayer chooses between a visit and GoHomeAsync. Beyond its references the class keeps no
 * state.
 */
#include "Features/Mail/Links/DeepLinkVisits.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Roaming/Visits/ImmediatelyVillageVisitService.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Network/Player/SocialApi.h"
#include "Network/Player/UserQueryApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

using Data::DeepLinkTextKeys, Data::TermTextKeys;

bool DeepLinkVisits::IsPlayer(const Mid& mid) const { return mid == _user.Mid; }

Task<bool> DeepLinkVisits::IsVisitableAsync(Mid mid) {
    // A request without a response gives false, too, so callers cannot tell it from a village that
    // is closed to visits.
    const auto answer = co_await _social.IsVisitableVillageAsync(mid);
    const auto response = answer.TryGetResponse();
    co_return response && response->isvisitable();
}

Task<UserInfoRecord> DeepLinkVisits::FindAsync(Mid mid) { return _users.GetSimpleUserAsync(mid); }

Task<UserInfoRecord> DeepLinkVisits::VisitAsync(Mid mid) {
    // Fetched even when the player goes home, since the record is also the result.
    UserInfoRecord owner = co_await FindAsync(mid);
    // Visits of the player himself would leave open what hides his village.
    co_await (IsPlayer(mid) ? GoHomeAsync() : _visits.GoAsync(mid, owner.WorldId(), {}, ResetUI::Yes));
    co_return owner;
}

Task<> DeepLinkVisits::GoHomeAsync() { return _visits.GoHomeAsync({}, ResetUI::Yes); }

// Callers choose the texts of the question and of the button that goes on, while the other button
// is the same Cancel for all.
Task<bool> DeepLinkVisits::AskAsync(const TextKey& title, const TextKey& description, const TextKey& go) {
    return _popups.Open(FormattedTextKey(title))
        .ShowDescription(FormattedTextKey(description))
        .ShowActionButtonWithClose(FormattedTextKey(go), FormattedTextKey(TermTextKeys::Cancel))
        .WaitAsync();
}

Task<> DeepLinkVisits::TellFailureAsync() {
    return _popups.OpenOkPopupAsync(DeepLinkTextKeys::FailedOpenDeepLinkTitle,
                                    DeepLinkTextKeys::FailedOpenDeepLinkDesc);
}

}
