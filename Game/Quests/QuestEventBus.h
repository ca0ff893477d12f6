#pragma once

#include "Base/Records/QuestKeys.h"
#include "Engine/Core/Event.h"
#include "Game/Quests/Fwd.h"

namespace Nimb::Game {

// What a quest waits for when it can be completed.
enum class QuestCompletion { Fulfilled, Skippable };
// Whether it was so from the moment at which the player saw the quest.
enum class QuestMoment { JustActivated, Later };

struct QuestEventBus {
    // The player has yet to see it.
    Event<const QuestProgressModel&> OnQuestStartedOnServerSide;
    Event<const QuestProgressModel&> OnQuestActivationFlowDone;
    Event<const QuestProgressModel&, QuestMoment, QuestCompletion> OnChangedToCompletable;
    Event<QuestKey> OnQuestCompleted;
    Event<const QuestProgressModel&> OnChangeFulfilled;
    // Whether or not the player has seen it yet.
    Event<const QuestProgressModel&> OnProgress;
};

}
