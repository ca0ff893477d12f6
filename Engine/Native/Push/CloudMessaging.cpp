/*
 * Answers the dependency check with Available after waiting for a frame, and holds the one token
 * event that listeners share.
 */
#include "Engine/Native/Push/CloudMessaging.h"

#include "Engine/Tasks/Await.h"

namespace Nimb::Engine {

Task<CloudMessaging::DependencyStatus> CloudMessaging::CheckDependenciesAsync() {
    co_await NextFrame();
    co_return DependencyStatus::Available;
}

Event<const std::string&>& CloudMessaging::OnTokenReceived() {
    static Event<const std::string&> event;
    return event;
}

}
