#include "Features/Profiles/Social/SocialPopupOpener.h"

#include "Features/Profiles/Social/UISocialPopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/SocialApi.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

Task<> SocialPopupOpener::OpenAsync(SocialContentsType type) {
    return _opening.Run([=, this] { return ShowAsync(type); });
}

Task<> SocialPopupOpener::ShowAsync(SocialContentsType type) {
    const auto [counts, commits] = co_await CommitAsync(_transactor, _socialApi.GetFollowCountInfoAsync(_user.Mid));
    auto* popup = co_await PopupViews::OpenAsync<UISocialPopupPresenter>(_popupOpener, "UISocialPopup");
    popup->InitFollowCount(counts.Response->sendfollowcount(), counts.Response->receivefollowcount());
    popup->LoadContents(type);
}

}
