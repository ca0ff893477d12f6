/*
 * Shows the current progress of one mission as a number. While enabled it listens for play
 * condition recalculations and refreshes on each, and OnDisable ends that.
 */
#include "Features/LiveOps/Events/Pages/UIEventPlayConditionProgressCountPresenter.h"

#include "Data/Tables/Events/EventMissionTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"
#include "Game/Rules/Commits/PlayConditionCommitSubscriber.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIEventPlayConditionProgressCountPresenter>
    registeredUIEventPlayConditionProgressCountPresenter;
}

void UIEventPlayConditionProgressCountPresenter::OnEnable() {
    _changes = _conditions->OnNeedRecalculate.Subscribe([this](const PlayConditionKinds&) { Refresh(); });
    // Recalculations while disabled were not heard, so the text is brought up to date at once.
    Refresh();
}

void UIEventPlayConditionProgressCountPresenter::Refresh() {
    // Sorted by needed value, the most demanding mission comes last. Needs of 10, 30 and 20 become
    // 10, 20, 30, and the progress of the 30 is shown. A mission without a condition counts as 0.
    const auto items = _eventMemberItemBuilder->BuildMissionItems(*_eventKey, [](const EventMissionItem& item) {
        const auto& condition = item.first->Condition();
        return condition ? condition->NeedValueAsInt() : 0;
    });
    // back() needs an element. With no missions the text keeps what it had.
    if (items.empty()) return;
    _text->Text = std::to_string(_accountConditionChecker->GetProgress(items.back().first->Key).Current);
}

void UIEventPlayConditionProgressCountPresenter::Describe(
    ComponentRecord<UIEventPlayConditionProgressCountPresenter>& record) {
    using Self = UIEventPlayConditionProgressCountPresenter;
    record.Fields<&Self::_text>();
    record.Injects<&Self::_eventKey, &Self::_accountConditionChecker, &Self::_eventMemberItemBuilder,
                   &Self::_conditions>();
}

}
