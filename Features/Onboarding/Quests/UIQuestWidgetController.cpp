/*
 * Keeps the quest widget in step with the player's current quest. Quest events and OnEnable lead
 * either to Show, which remembers the key and refreshes state and progress, or to
 * HandleOnCompleteQuest, which forgets the key and hides the widget. A click on the presenter
 * comes back here and opens the details or starts the activation, depending on whether the quest
 * is activated.
 */
#include "Features/Onboarding/Quests/UIQuestWidgetController.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Game/Quests/QuestActivationFlow.h"
#include "Game/Quests/QuestSystem.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger questWidgetLogger("UIQuestWidgetController");
const RegisterComponent<UIQuestWidgetController> registeredUIQuestWidgetController;
}

void UIQuestWidgetController::OnAwake() {
    _presenter->OnClick = [this] { HandleOnClickCell(); };
    const auto change = [this](const QuestProgressModel& quest) { HandleOnChange(quest); };
    _subscriptions += _events->OnQuestStartedOnServerSide.Subscribe(
        [this](const QuestProgressModel& quest) { HandleOnQuestStartedOnServerSide(quest); });
    _subscriptions += _events->OnQuestActivationFlowDone.Subscribe(change);
    _subscriptions += _events->OnProgress.Subscribe(change);
    _subscriptions += _events->OnQuestCompleted.Subscribe([this](QuestKey) { HandleOnCompleteQuest(); });
}

void UIQuestWidgetController::OnEnable() {
    const QuestProgressModel* quest = _questSystem->TryGetProgressModelEvenIfNotActivated();
    // Catches up with whatever changed while the component was disabled. No quest, or one that
    // completes by itself, hides the widget.
    if (quest && !quest->IsAutoComplete()) return Show(*quest);
    HandleOnCompleteQuest();
}

void UIQuestWidgetController::HandleOnQuestStartedOnServerSide(const QuestProgressModel& quest) {
    // Merely logged: the new quest still replaces the old one below.
    if (_shownQuest) questWidgetLogger.Error("이미 보여주고 있는 퀘스트가 있습니다: " + _shownQuest->ToString());
    if (quest.IsAutoComplete()) return HandleOnCompleteQuest();
    Show(quest);
}

void UIQuestWidgetController::HandleOnChange(const QuestProgressModel& quest) {
    // An empty _shownQuest equals no key, so a change can refresh the widget but can't bring back
    // a hidden one.
    if (_shownQuest == quest.QuestKey) Show(quest);
}

void UIQuestWidgetController::HandleOnCompleteQuest() {
    _shownQuest.reset();
    SetActiveQuestWidget(false);
}

void UIQuestWidgetController::Show(const QuestProgressModel& quest) {
    _shownQuest = quest.QuestKey;
    SetActiveQuestWidget(true);
    _presenter->SetProgressState(GetProgressState(quest));
    _presenter->SetProgress(quest.GetProgressRate());
}

void UIQuestWidgetController::SetActiveQuestWidget(bool isActive) {
    _presenter->Owner().SetActive(isActive);
    // The layout skips the element while it is hidden, so both values must change together.
    _layoutElement->IgnoreLayout = !isActive;
}

UIQuestWidgetPresenter::ProgressState UIQuestWidgetController::GetProgressState(const QuestProgressModel& quest) const {
    using enum UIQuestWidgetPresenter::ProgressState;
    // Tested first, so a fulfilled quest is Completable even if the preferences hold no activation
    // for it.
    if (quest.IsFulfilled()) return Completable;
    return _preferences->HasQuestActivated(quest.QuestKey) ? OnProgress : New;
}

void UIQuestWidgetController::HandleOnClickCell() {
    if (!_shownQuest) return;
    if (_questSystem->TryGetProgressModelOnlyActivated()) {
        _detailPopup->OpenAsync(*_shownQuest);
    } else {
        _activationFlow->ActivateAsync(*_shownQuest, QuestActivationType::QuestComplete);
    }
}

void UIQuestWidgetController::Describe(ComponentRecord<UIQuestWidgetController>& record) {
    using Self = UIQuestWidgetController;
    record.Fields<&Self::_presenter, &Self::_layoutElement>();
    record.Injects<&Self::_questSystem, &Self::_events, &Self::_activationFlow, &Self::_detailPopup,
                   &Self::_preferences>();
}

}
