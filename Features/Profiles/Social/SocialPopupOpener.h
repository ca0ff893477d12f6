/*
 * Opens the social popup on a chosen tab. OpenAsync passes each request through _opening to
 * ShowAsync, which starts a log refresh, fetches the follow counts, and then gives the refresh
 * until two seconds after the start before it opens the popup.
 */
#pragma once

#include "Engine/Tasks/OneFlow.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Game {

struct ISocialLogCollector;

// In the order of the tabs.
enum class SocialContentsType { SocialLog, GiftLog, Follow, Search };

class SocialPopupOpener : public Object {
public:
    SocialPopupOpener(Network::ISocialApi& socialApi, Transactor& transactor, const UserRecord& user,
                      Framework::PopupOpener& popupOpener, ISocialLogCollector& news, Framework::ILoadingFlag& loading)
        : _socialApi(socialApi),
          _transactor(transactor),
          _user(user),
          _popupOpener(popupOpener),
          _news(news),
          _loading(loading) {}

    // Ends when it is open.
    Task<> OpenAsync(SocialContentsType type);

private:
    // The counts must arrive before the popup opens, but the logs may still be on their way.
    Task<> ShowAsync(SocialContentsType type);

    Network::ISocialApi& _socialApi;
    Transactor& _transactor;
    const UserRecord& _user;
    Framework::PopupOpener& _popupOpener;
    ISocialLogCollector& _news;
    Framework::ILoadingFlag& _loading;
    // Shared by all calls of OpenAsync, whatever tab they ask for.
    OneFlow _opening;
};

}
