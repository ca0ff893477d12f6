/*
 * Leads a quest from its story to its activation and tells the event bus when that is done.
 * ActivateAsync works by key and looks the quest up both before and after the story, as a pointer
 * from before the wait may no longer be valid.
 */
#include "Game/Quests/QuestActivationFlow.h"

#include "Data/Preferences/PreferenceCollection.h"
#include "Game/Quests/QuestStories.h"
#include "Game/Quests/QuestSystem.h"

namespace Nimb::Game {

const QuestProgressModel* QuestActivationFlow::TryFind(QuestKey quest) const {
    const QuestProgressModel* current = _questSystem.TryGetProgressModelEvenIfNotActivated();
    return current && current->QuestKey == quest ? current : nullptr;
}

bool QuestActivationFlow::BeginsByItself(const QuestProgressModel& quest) const {
    return quest.IsAutoComplete() || !_detailPopup || _preferences.HasQuestActivated(quest.QuestKey);
}

Task<> QuestActivationFlow::TellStoryAsync(const QuestProgressModel& quest, QuestActivationType type) {
    // A quest met again at initialization gets its reminder, even if it is skippable. A new one
    // gets its start dialogue unless it is skippable.
    const bool isNew = type != QuestActivationType::Initialize;
    if (isNew && quest.IsSkippable()) return {};
    return TellQuestStoryAsync(_storyPlayer, isNew ? quest.QuestMemberInfo.TryGetStartDialogue()
                                                   : quest.QuestMemberInfo.TryGetRemindDialogue());
}

Task<> QuestActivationFlow::ActivateAsync(QuestKey key, QuestActivationType type) {
    if (const QuestProgressModel* quest = TryFind(key)) co_await TellStoryAsync(*quest, type);
    // The quest may have been completed during its story.
    const QuestProgressModel* quest = TryFind(key);
    if (!quest) co_return;
    const bool isOrdinary = !quest->IsAutoComplete();
    if (isOrdinary) {
        // The mark is what lets BeginsByItself answer true for this quest later on.
        _preferences.TryMarkIfNotActivated(key);
        _questSystem.ActivateQuest();
    }
    _events.OnQuestActivationFlowDone(*quest);
    // Uses the key, and the popup follows only when the quest came up through the completion of
    // another.
    if (isOrdinary && _detailPopup && type == QuestActivationType::QuestComplete) co_await _detailPopup->OpenAsync(key);
}

}
