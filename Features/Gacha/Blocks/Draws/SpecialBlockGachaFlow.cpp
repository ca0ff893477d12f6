/*
 * Runs block draws in a row, for as long as the player wants another and can pay for it. RunAsync
 * checks the first price and counts the run, then RecursiveRunAsync loops: draw, show the result,
 * ask again. AskAgainAsync waits for the popup's answer and has PrepareNextAsync work out a new
 * payment, with an advertisement if need be. The results come from one of two server calls, whose
 * changes are committed before anything is shown.
 */
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaFlow.h"

#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaPriceModelFactory.h"
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaTutorial.h"
#include "Features/Gacha/Blocks/Results/SpecialBlockGachaResultPopupOpener.h"
#include "Features/Gacha/Blocks/Results/UISpecialBlockGachaResultPopupPresenter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Analytics/Ads/AdService.h"
#include "Game/Analytics/Events/ClientLogger.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/SpecialBlockGachaApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

using Framework::PurchasePriceModel;
using Mileage = SpecialBlockGachaResult::Mileage;

namespace {

// A template because the tutorial and the usual draw answer with different message types that both
// have a block list.
template <class Response>
SpecialBlockGachaResult Summarize(SpecialBlockMachineKey machine, const Response& response,
                                  const ItemUpdateCommitResult& update, const Mileage& mileage) {
    std::vector<BlockKeyAndAmount> blocks;
    for (const auto& block : response.blocklist()) blocks.emplace_back(BlockKey(block.blockkey()), block.amount());
    return {machine, std::move(blocks), update.NewBlockKeys, mileage};
}

Mileage MileageOf(const Protocol::ProtoGachaPickUpSpecialBlockRes& response, const RewardGroup& rewards) {
    // Season mileage goes first: if the rewards hold both kinds, only the season's is reported,
    // along with its own membership bonus and the season itself.
    if (const auto season = rewards.TryGetSeasonBlockMileage()) {
        return {season->second, BlockMileage(response.membershipbonusseasonmileage()), season->first};
    }
    const auto total = rewards.TryGetBlockMileage();
    // Without any mileage in the rewards the result is an empty Mileage.
    return total ? Mileage{*total, BlockMileage(response.membershipbonusveskmileage()), {}} : Mileage();
}

}

Task<bool> SpecialBlockGachaFlow::RunAsync(SpecialBlockGachaMachineInfo machine, Payment payment) {
    // False means that no draw took place; after at least one draw the answer is true, even if the
    // player then stops.
    if (!CheckGachaCondition(payment.Price)) co_return false;
    ++_runs;
    // Takes the run off the count when this coroutine's scope ends, so it must be made right after
    // the increment. A count, unlike a flag, stays right if runs overlap.
    const Subscription ended([this] { --_runs; });
    co_await RecursiveRunAsync(std::move(machine), std::move(payment));
    co_return true;
}

bool SpecialBlockGachaFlow::CheckGachaCondition(const PurchasePriceModel& price) {
    if (price.IsEnough()) return true;
    _services.NotEnough.CheckAndAlertNotEnough(*price.Price);
    return false;
}

Task<> SpecialBlockGachaFlow::RecursiveRunAsync(SpecialBlockGachaMachineInfo machine, Payment payment) {
    Handle<UISpecialBlockGachaResultPopupPresenter> popup;
    std::optional<Payment> next = std::move(payment);
    while (next) {
        // Asked anew in each round, because a draw may have ended the tutorial for this machine.
        const auto kind =
            _tutorial.Includes(machine.Key) ? SpecialBlockGachaDraw::Tutorial : SpecialBlockGachaDraw::Usual;
        const SpecialBlockGachaResult result =
            co_await (kind == SpecialBlockGachaDraw::Tutorial ? GetTutorialResultAsync(machine.Key)
                                                              : GetSpecialBlockGachaResultAsync(machine.Key, *next));
        // The same popup is used again for further draws. If it went away while the draw was under
        // way, a new one is opened.
        if (popup) {
            popup->Reset();
            popup->LoadContents(result, kind);
        } else {
            popup = co_await _services.Popups.PromptAsync(result, kind);
        }
        // The wallet already has the new amount from the commit; the displayed one follows only
        // once the popup has the result.
        _services.Display.SetCrystal(_services.Wallet.Crystal);
        next = co_await AskAgainAsync(popup, machine, *next);
    }
}

Task<std::optional<SpecialBlockGachaFlow::Payment>> SpecialBlockGachaFlow::AskAgainAsync(
    Handle<UISpecialBlockGachaResultPopupPresenter> popup, SpecialBlockGachaMachineInfo machine, Payment last) {
    // A popup that is gone, or an answer of no, ends the loop and with it the run.
    while (popup && co_await popup->WaitForResult()) {
        if (auto next = co_await PrepareNextAsync(machine, last)) co_return next;
        // The next payment failed, so the question is put again. The handle is checked once more
        // because the popup may have closed during the advertisement.
        if (popup) popup->AskRetryAgain();
    }
    co_return std::nullopt;
}

Task<std::optional<SpecialBlockGachaFlow::Payment>> SpecialBlockGachaFlow::PrepareNextAsync(
    SpecialBlockGachaMachineInfo machine, Payment last) {
    // Counted afresh, since the draw before may have used up a free or advertised turn and so
    // changed the price.
    const auto remaining = _services.Prices.GetRemainCount(machine);
    Payment next{_services.Prices.Create(machine, remaining), std::move(last.AdContextId)};
    if (next.Price.Type == PurchasePriceModel::PriceType::Advertisement) {
        // With 0 advertised draws left the player sees an alert, and the empty result leads
        // AskAgainAsync to ask again.
        if (remaining.Advertisement < 1) {
            _services.Alert.Pop(SpecialBlockGachaMachineTextKeys::AlertNotEnoughDailyAvailableCount);
            co_return std::nullopt;
        }
        const AdResult seen = co_await _services.Advertisements.LoadAndShowAdAsync(AdPlacementId::VeskGacha);
        // Only a rewarded view pays for a draw, and its id then goes to the server with the
        // request.
        if (!seen.IsRewarded) co_return std::nullopt;
        next.AdContextId = seen.AdContextId;
    }
    // Comes after the advertisement branch, so every kind of price passes the same check as the
    // first draw.
    if (!CheckGachaCondition(next.Price)) co_return std::nullopt;
    co_return next;
}

// The request names no machine and no price; the key only goes into the result. Missing mileage
// counts as zero, and neither bonus nor season is reported.
Task<SpecialBlockGachaResult> SpecialBlockGachaFlow::GetTutorialResultAsync(SpecialBlockMachineKey machine) {
    const auto [answer, commits] =
        co_await CommitAsync(_services.Changes, _services.Api.GachaTutorialPickUpSpecialBlockAsync());
    const ItemUpdateCommitResult update(answer.Response->updateresult(), commits);
    const auto total = update.RewardGroup.TryGetBlockMileage();
    co_return Summarize(machine, *answer.Response, update, {total.value_or(BlockMileage::Zero), {}, {}});
}

Task<SpecialBlockGachaResult> SpecialBlockGachaFlow::GetSpecialBlockGachaResultAsync(SpecialBlockMachineKey machine,
                                                                                     Payment payment) {
    const auto [answer, commits] = co_await CommitAsync(
        _services.Changes,
        _services.Api.GachaPickUpSpecialBlockAsync(payment.Price.GetProtoGachaPayKind(), machine, payment.AdContextId));
    // Reached only after the answer has been committed, so a draw that throws before that is not
    // logged.
    AppsFlyersLogger::Log(AppsFlyerEventName::SpecialBlockGacha);
    const ItemUpdateCommitResult update(answer.Response->updateresult(), commits);
    co_return Summarize(machine, *answer.Response, update, MileageOf(*answer.Response, update.RewardGroup));
}

}
