/*
 * Declares the opener that quest flows reach through IQuestDetailPopupOpener. It stores no quest
 * and looks up the current one on each call.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Onboarding/Fwd.h"
#include "Game/Quests/QuestActivationFlow.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

// Bound by its interface, so callers need not know the popup's presenter.
class QuestDetailPopupOpener : public Object, public IQuestDetailPopupOpener {
public:
    using Interfaces = Types<IQuestDetailPopupOpener>;

    QuestDetailPopupOpener(Framework::PopupOpener& popupOpener, const QuestSystem& questSystem,
                           const QuestRecordSet& quests, const IQuestPlayConditionChecker& checker)
        : _popupOpener(popupOpener), _questSystem(questSystem), _quests(quests), _checker(checker) {}

    // Shows the quest that is played now, whatever it was opened for.
    Task<> OpenAsync(QuestKey quest) override;

private:
    Framework::PopupOpener& _popupOpener;
    const QuestSystem& _questSystem;
    const QuestRecordSet& _quests;
    // Passed to UpdateProgress when the shown copy of the quest is brought up to date.
    const IQuestPlayConditionChecker& _checker;
};

}
