/*
 * Holds the account events in one state object and hands out references into it, so those who
 * listen and those who raise meet at the same event.
 */
#include "CorvishSDK/Account/CorvishEventBus.h"

#include "CorvishSDK/Core/State.h"

namespace Nimb::CorvishSDK::CorvishEventBus {

namespace {

struct AccountEvents {
    Engine::Event<> SessionTokenExpired, ChangedLoginStatus, ChangedFetchMetadata;
    // Passed by reference, so the declaration of AppContext in the header is enough here.
    Engine::Event<const Base::NimbCommon::Shared::AppContext&> ChangedAppContext;
};

}

Engine::Event<>& OnSessionTokenExpired() { return State<AccountEvents>().SessionTokenExpired; }
Engine::Event<>& OnChangedLoginStatus() { return State<AccountEvents>().ChangedLoginStatus; }
Engine::Event<>& OnChangedFetchMetadata() { return State<AccountEvents>().ChangedFetchMetadata; }
Engine::Event<const Base::NimbCommon::Shared::AppContext&>& OnChangedAppContext() {
    return State<AccountEvents>().ChangedAppContext;
}

}
