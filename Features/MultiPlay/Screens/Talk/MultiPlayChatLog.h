#pragma once

#include <queue>
#include <string>
#include <vector>

#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Event.h"

namespace Nimb::Game {

// A line that somebody in the room has written.
struct MultiPlayChatLog {
    Base::Mid Mid;
    // By the clock of this device.
    UtcTime Time;
    std::string Message;
};

// All that is said in the room since the player came in, for whoever shows it.
struct IMultiPlayCommunicationBehaviour {
    virtual ~IMultiPlayCommunicationBehaviour() = default;

    Event<const MultiPlayChatLog&> OnHandleReceiveChatMessage;
    Event<> OnHandleReceivePublicMessage;

    // The oldest line first.
    virtual const std::vector<MultiPlayChatLog>& MultiPlayChatLogs() const = 0;
    // Announcements that were not shown yet. Whoever shows one takes it out.
    virtual std::queue<std::string>& MultiPlayPublicMessageQueue() = 0;
    // It comes back from the room like everybody else's, perhaps with masked words.
    virtual void SendChat(const std::string& chatMessage) = 0;
};

}
