/*
 * Plays a quest's story when there is both a player and a text, and lets no exception of the
 * playing reach the caller: a cancellation is dropped silently, anything else is logged.
 */
#include "Game/Quests/QuestStories.h"

#include "Base/Types/DebugLogger.h"
#include "Game/Openers/Stories.h"
#include "Game/Quests/QuestProceedArgs.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger questStoryLogger("QuestStories");
}

Task<> TellQuestStoryAsync(Optional<IStoryPlayer> storyPlayer, std::optional<std::string> story) {
    if (!storyPlayer || !story) co_return;
    try {
        co_await storyPlayer->PlayAsync(*story, QuestStoryTheme);
    } catch (const OperationCancelledException&) {
        // Whoever waits sees for himself whether he is still there.
    } catch (...) {
        questStoryLogger.Exception(std::current_exception());
    }
}

}
