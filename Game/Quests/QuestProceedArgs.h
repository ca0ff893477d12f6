#pragma once

#include <optional>

#include "Base/Records/QuestKeys.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Quests/Fwd.h"

namespace Nimb::Game {

constexpr const char* QuestStoryTheme = "UIDialoguePopup";

// Why the player is shown a quest.
enum class QuestActivationType { Initialize, QuestComplete, Skip };

// What the interruption of the type QuestProceed is to show: the end of one quest, the start of another, or both.
struct QuestProceedArgs : InterruptionArgument {
    QuestProceedArgs(std::optional<QuestKey> toComplete, std::optional<QuestKey> toActivate, QuestActivationType type)
        : QuestToComplete(toComplete), QuestToActivate(toActivate), ActivationType(type) {}

    std::optional<QuestKey> QuestToComplete, QuestToActivate;
    QuestActivationType ActivationType;
};

}
