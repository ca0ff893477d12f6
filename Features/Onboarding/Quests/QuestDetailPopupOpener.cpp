/*
 * Opens the quest popup and fills it with the quest in progress, or closes it again when there is
 * none.
 */
#include "Features/Onboarding/Quests/QuestDetailPopupOpener.h"

#include "Features/Onboarding/Quests/UIQuestDetailPopupPresenter.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Quests/QuestSystem.h"
#include "Model/Records/Quests/QuestRecordSet.h"

namespace Nimb::Game {

Task<> QuestDetailPopupOpener::OpenAsync(QuestKey) {
    auto* popup = co_await PopupViews::OpenAsync<UIQuestDetailPopupPresenter>(_popupOpener, "UIQuestDetailPopup");
    // Read after the popup has opened, since the quest may have changed during the wait.
    const QuestProgressModel* quest = _questSystem.TryGetProgressModelEvenIfNotActivated();
    const QuestRecord* record = _quests.TryGetQuestOnProgress();
    if (!quest || !record) co_return co_await Framework::PopupUtils::ExitNearestPopupAsync(popup->Owner());
    // Progress is brought up to date on a copy, so the quest system's own model stays unchanged.
    QuestProgressModel shown = *quest;
    shown.UpdateProgress(*record, _checker);
    popup->LoadContents(shown);
}

}
