#include "Features/Profiles/Social/SocialPopupOpener.h"

#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/Profiles/Social/UISocialPopupPresenter.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Openers/Players.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/SocialApi.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

Task<> SocialPopupOpener::OpenAsync(SocialContentsType type) {
    return _opening.Run([=, this] { return ShowAsync(type); });
}

Task<> SocialPopupOpener::ShowAsync(SocialContentsType type) {
    // What friends did a moment ago is what the player looks for, but not worth a long wait.
    constexpr double patience = 2;
    const double latest = Time::RealNow() + patience;
    // The popup would lie over whatever the player began meanwhile.
    const Framework::LoadingFlagScope loading(_loading);
    const Task<> news = _news.RequestLogAsync();
    const auto [counts, commits] = co_await CommitAsync(_transactor, _socialApi.GetFollowCountInfoAsync(_user.Mid));
    co_await WaitUntil([&] { return news.IsCompleted() || Time::RealNow() > latest; });
    auto* popup = co_await PopupViews::OpenAsync<UISocialPopupPresenter>(_popupOpener, "UISocialPopup");
    popup->InitFollowCount(counts.Response->sendfollowcount(), counts.Response->receivefollowcount());
    popup->LoadContents(type);
}

}
