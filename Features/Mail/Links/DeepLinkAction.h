#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/Sharing/Links/DeepLinkParser.h"

namespace Nimb::Game {

// Knows what to do with one kind of links. Their values are still packed.
struct IDeepLinkAction {
    virtual ~IDeepLinkAction() = default;
    virtual DeepLinkActionType ActionType() const = 0;
    // Whether it leads to something that is there and may be seen.
    virtual Task<bool> ValidateDeepLink(std::string args) = 0;
    // Whether the player wants to go there.
    virtual Task<bool> AskWillExecuteAsync() = 0;
    virtual Task<> ExecuteAsync(std::string args) = 0;
};

}
