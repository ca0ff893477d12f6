/*
 * Sends a creator's claims to the server, commits the answers, and shows what they brought. The
 * two requests share GainsOf, which joins the response with the commits in one result. Showing is
 * separate: a caller hands that result to GainRewardAsync, or the new grade to PresentGradeAsync.
 */
#include "Features/CreatorStudio/Grades/CreatorRewardPanelServant.h"

#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Features/CreatorStudio/Grades/CreatorUpgradePopup.h"
#include "Game/Flows/Unlocks/UnlockCreatorGradeBenefitPopupOpener.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Openers/Flows.h"
#include "Model/Records/Creators/CreatorRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CreatorApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {

// Serves both requests, because both responses offer itemupdateresult. A further Result type must
// offer it too.
template <class Result>
ItemUpdateCommitResult GainsOf(const Committed<Result>& committed) {
    return {committed.Answer.Response->itemupdateresult(), committed.Commits};
}

}

Task<ItemUpdateCommitResult> CreatorRewardPanelServant::ReceiveCreatorRewardAsync(CreatorExp exp) {
    co_return GainsOf(co_await CommitAsync(_services.Transactor, _services.Api.ReceiveCreatorRewardAsync(exp)));
}

Task<ItemUpdateCommitResult> CreatorRewardPanelServant::GradeUpCreatorAsync(CreatorGrade grade) {
    co_return GainsOf(co_await CommitAsync(_services.Transactor, _services.Api.GradeUpCreatorAsync(grade)));
}

Task<> CreatorRewardPanelServant::PresentGradeAsync(const CreatorGradeInfo& grade) {
    // The popups come one after the other: the benefits wait until the upgrade popup has ended,
    // and are left out when the grade brings none.
    co_await _services.UpgradePopup.OpenAsync(grade);
    std::vector<UnlockCreatorGradeBenefitPopupOpener::Benefit> benefits;
    for (const auto& [content, isLicense] : _services.Benefits.Get(grade)) benefits.emplace_back(content, isLicense);
    if (!benefits.empty()) {
        co_await _services.BenefitPopup.PromptAsync(std::move(benefits), _services.Summary);
    }
}

Task<> CreatorRewardPanelServant::GainRewardAsync(ItemUpdateCommitResult result, Vector2 hudPosition,
                                                  Handle<RectTransform> panel) {
    const RewardGroup& rewards = result.RewardGroup;
    // The count is tested first, so an empty group is never indexed. It counts as no currency and
    // takes the popup path, as do two currencies together.
    const bool isCurrency = rewards.Count() == 1 && rewards[0].Key.Type == ItemType::Currency;
    if (!isCurrency) return _services.Rewards.RunAsync(std::move(result), {});
    const UICurrencyType shown = FilterOutCurrencyTypes(rewards, _services.FunctionalItems);
    // Without a panel the flight is skipped, but the result was committed before it came here. A
    // caller who awaits this method waits for the popup flow, yet not for the flight.
    if (!panel) return {};
    // Beside the ladder, of which the player is to see all.
    _services.Gains.RunWithTopCurrencyListAsync(_services.Currencies, shown, *panel, rewards, hudPosition,
                                                Alignment::UpperCenter);
    return {};
}

}
