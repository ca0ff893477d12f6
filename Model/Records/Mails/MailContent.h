#pragma once

#include "Base/Records/RewardGroup.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Data/Tables/SelfLocalizedText.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

// A mail in the player's box.
struct MailContent {
    enum class MailType { Reward, Advertisement };

    MailGuid Id;
    MailType Type = MailType::Reward;
    SelfLocalizedText Sender, Text;
    RewardGroup Reward;
    bool ReceivedItems = false;
    UtcTime SentTime, ExpireTime;
    // When it goes from the new mails to the old ones.
    UtcTime MoveToPastMailTime;
    // Who brings it.
    Base::PipoPresetKey PipoPresetKey;
};

}
