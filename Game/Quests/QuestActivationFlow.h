#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Game/Quests/QuestProceedArgs.h"

namespace Nimb::Data {
class PreferenceCollection;
}

namespace Nimb::Game {

// Shows what a quest is about, and lets players complete it.
struct IQuestDetailPopupOpener {
    virtual ~IQuestDetailPopupOpener() = default;
    // Ends when it is open.
    virtual Task<> OpenAsync(QuestKey quest) = 0;
};

// Tells the story of a quest that begins, and activates it.
class QuestActivationFlow : public Object {
public:
    QuestActivationFlow(QuestSystem& questSystem, QuestEventBus& events, PreferenceCollection& preferences,
                        Optional<IStoryPlayer> storyPlayer, Optional<IQuestDetailPopupOpener> detailPopup)
        : _questSystem(questSystem),
          _events(events),
          _preferences(preferences),
          _storyPlayer(storyPlayer),
          _detailPopup(detailPopup) {}

    // Does nothing when another quest is played by now.
    Task<> ActivateAsync(QuestKey quest, QuestActivationType type);
    // A tutorial's quest goes on by itself, and so does one that the player opened before the game was started anew.
    // All others wait for him to open them, if that is possible.
    bool BeginsByItself(const QuestProgressModel& quest) const;

private:
    Task<> TellStoryAsync(const QuestProgressModel& quest, QuestActivationType type);
    const QuestProgressModel* TryFind(QuestKey quest) const;

    QuestSystem& _questSystem;
    QuestEventBus& _events;
    PreferenceCollection& _preferences;
    const Optional<IStoryPlayer> _storyPlayer;
    const Optional<IQuestDetailPopupOpener> _detailPopup;
};

}
