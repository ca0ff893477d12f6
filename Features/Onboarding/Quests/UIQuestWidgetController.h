/*
 * Declares the component between the quest events and the widget's presenter. It holds the key of
 * the shown quest rather than its model, so each refresh works with the model that an event or the
 * quest system hands over.
 */
#pragma once

#include "Engine/Interface/LayoutElement.h"
#include "Features/Onboarding/Quests/UIQuestWidgetPresenter.h"
#include "Game/Quests/QuestEventBus.h"

namespace Nimb::Data {
class PreferenceCollection;
}

namespace Nimb::Game {

// Shows the quest that the player has to open himself. Those of the tutorial go on without him.
class UIQuestWidgetController : public Component {
public:
    void OnAwake() override;
    void OnEnable() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIQuestWidgetController>& record);

private:
    void HandleOnQuestStartedOnServerSide(const QuestProgressModel& quest);
    void HandleOnChange(const QuestProgressModel& quest);
    void HandleOnCompleteQuest();
    void HandleOnClickCell();
    void Show(const QuestProgressModel& quest);
    void SetActiveQuestWidget(bool isActive);
    UIQuestWidgetPresenter::ProgressState GetProgressState(const QuestProgressModel& quest) const;

    Handle<UIQuestWidgetPresenter> _presenter;
    Handle<LayoutElement> _layoutElement;
    QuestSystem* _questSystem = nullptr;
    QuestEventBus* _events = nullptr;
    QuestActivationFlow* _activationFlow = nullptr;
    IQuestDetailPopupOpener* _detailPopup = nullptr;
    const PreferenceCollection* _preferences = nullptr;

    // Has a value exactly while a quest is shown: Show sets it, HandleOnCompleteQuest clears it,
    // and clicks without it are ignored.
    std::optional<QuestKey> _shownQuest;
    // The handlers capture this, so OnDestroy must dispose of them.
    Subscriptions _subscriptions;
};

}
