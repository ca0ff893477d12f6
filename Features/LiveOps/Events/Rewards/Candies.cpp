/*
 * Adds the numbers of sweets to a reward page and to its cells without changing either: both
 * components hook into the load callbacks of the presenter they sit beside. The page part shows
 * the player's progress, again after each load and each taken reward. The cell part shows what the
 * condition of its mission needs.
 */
#include "Features/LiveOps/Events/Rewards/Candies.h"

#include "Data/Tables/Events/EventMissionTables.h"
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Events/Rewards/UIEventRewardCellPresenter.h"
#include "Features/LiveOps/Events/Rewards/UIEventRewardPagePresenter.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"

namespace Nimb::Game {

void UIHalloween2023CandyEventPagePresenter::OnAwake() {
    // The handlers capture this, so the subscriptions are kept and disposed of in OnDestroy.
    _subscriptions += _uiEventRewardPagePresenter->OnLoadContents.Subscribe([this] { Refresh(); });
    _subscriptions += _uiEventRewardPagePresenter->OnRefreshCell.Subscribe([this](int) { Refresh(); });
}

// All missions count the same sweets.
void UIHalloween2023CandyEventPagePresenter::Refresh() const {
    const auto& items = _uiEventRewardPagePresenter->Items();
    if (!items.empty()) {
        // The last item serves as well as another, because the count is shared. Without items the
        // text stays as it was.
        _text->Text = std::to_string(_accountConditionChecker->GetProgress(items.back().first->Key).Current);
    }
}

void UIHalloween2023CandyEventPagePresenter::Describe(ComponentRecord<UIHalloween2023CandyEventPagePresenter>& record) {
    using Self = UIHalloween2023CandyEventPagePresenter;
    record.Fields<&Self::_text, &Self::_uiEventRewardPagePresenter>();
    record.Injects<&Self::_accountConditionChecker>();
}

void UIHalloween2023CandyEventCellPresenter::OnAwake() {
    // This is a single function, not an event, so the assignment replaces a handler set before.
    // The cell stores its mission before it calls this, so the condition belongs to the mission
    // just loaded.
    _uiEventRewardCellPresenter->OnLoadContents = [this] {
        const auto& condition = _uiEventRewardCellPresenter->EventMissionMemberInfo()->Condition();
        _text->Text = std::to_string(condition->NeedValueAsInt());
    };
}

void UIHalloween2023CandyEventCellPresenter::Describe(ComponentRecord<UIHalloween2023CandyEventCellPresenter>& record) {
    using Self = UIHalloween2023CandyEventCellPresenter;
    record.Fields<&Self::_text, &Self::_uiEventRewardCellPresenter>();
}

namespace {
const RegisterSign candySign("Glyph_Candy", 0xF10A);
const RegisterComponent<UIHalloween2023CandyEventPagePresenter> registeredUIHalloween2023CandyEventPagePresenter;
const RegisterComponent<UIHalloween2023CandyEventCellPresenter> registeredUIHalloween2023CandyEventCellPresenter;
}

}
