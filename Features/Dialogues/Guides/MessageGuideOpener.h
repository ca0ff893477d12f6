#pragma once

#include "Data/Tables/Guides/GuideTables.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Tasks/Task.h"
#include "Features/Dialogues/Fwd.h"

namespace Nimb::Framework {
class InputIgnoreFlag;
}

namespace Nimb::Game {

class GuideDialoguePlayer;
class GuideLocks;

// Says something until the next tap.
class MessageGuideOpener : public Object {
public:
    MessageGuideOpener(Named<RectTransform, "GuideDialogueRoot"> root, GuideDialoguePlayer& guideDialoguePlayer,
                       const MessageGuideTable& messageGuideTable, const GuideLocks& locks,
                       Framework::InputIgnoreFlag& inputIgnoreFlag)
        : _root(root),
          _guideDialoguePlayer(guideDialoguePlayer),
          _messageGuideTable(messageGuideTable),
          _locks(locks),
          _inputIgnoreFlag(inputIgnoreFlag) {}

    // Nothing is shown for a key without a row.
    Task<> OpenAsync(std::string messageGuideKey);

private:
    // Takes all touches from the game for as long as the subscription lasts.
    Task<Subscription> OpenBackgroundAsync();
    void CompleteCurrent();

    RectTransform& _root;
    GuideDialoguePlayer& _guideDialoguePlayer;
    const MessageGuideTable& _messageGuideTable;
    const GuideLocks& _locks;
    Framework::InputIgnoreFlag& _inputIgnoreFlag;
    std::optional<int> _currentGuideDialogue;
};

}
