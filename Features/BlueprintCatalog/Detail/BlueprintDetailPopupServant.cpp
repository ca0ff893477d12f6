/*
 * Runs buying and liking from the detail popup. A purchase checks the price and the player's wish,
 * asks the server, and only then changes the shared record and tells the event bus, so that lists
 * and popups read the new values. The buying methods return what was paid, or nothing if there was
 * no purchase; by then they have already told the player why.
 */
#include "Features/BlueprintCatalog/Detail/BlueprintDetailPopupServant.h"

#include <algorithm>
#include <cstdlib>

#include "Data/Tables/Blueprints/BlueprintVoteGroupTable.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Features/BlueprintCatalog/BlueprintEventBus.h"
#include "Features/BlueprintCatalog/BlueprintPrices.h"
#include "Features/BlueprintCatalog/Detail/NoticeNewBlueprintAcquiredService.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Previews/Spending/SpendEffectPlayers.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"
#include "Model/Events/SessionDataStore.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Wire/Amounts.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BlueprintApi.h"
#include "Network/World/StructureModelRecordRepo.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

// Serves the responses of both ways to buy. The change of the balance loses its sign: -300 becomes
// 300 paid.
template <class Response>
BlockPiece PaidBy(const Response& response) {
    return BlockPiece(std::abs(GetDelta(response.blockpieceupdateres())));
}

}

// Owned means made by this player. Such a purchase skips the check of the balance and does not
// count towards PurchasedCount.
bool BlueprintDetailPopupServant::IsOwned(const PublishedBlueprintRecord& blueprint) const {
    return blueprint.OriginMakerMid == _services.User.Mid;
}

Task<> BlueprintDetailPopupServant::RunPurchaseBlueprintFlowAsync(Blueprint blueprint, Handle<SceneObject> popup,
                                                                  Vector2 gainEffectPosition) {
    // The lambda refers to the parameters and moves the blueprint out, so Run has to call it
    // before this method returns, and no more than once.
    return _purchase.Run([&] { return PurchaseAsync(std::move(blueprint), popup, gainEffectPosition); });
}

Task<> BlueprintDetailPopupServant::PurchaseAsync(Blueprint blueprint, Handle<SceneObject> popup,
                                                  Vector2 gainEffectPosition) {
    const auto structure = _services.Structures.TryGetStructure(*blueprint);
    // Without the structure there is no block count and so no price; the flow ends without a
    // message.
    if (!structure) co_return;
    const Price price = PriceOf(*blueprint, structure->Count(), _services.BlueprintSettings);
    if (!IsOwned(*blueprint) && _services.NotEnoughOpener.CheckAndAlertNotEnough(price)) co_return;
    // Asked after the balance check, so nobody confirms a purchase that they cannot pay.
    if (!co_await IsWantedAsync(blueprint->BuildingKey)) co_return;
    const auto preset = std::dynamic_pointer_cast<PresetBlueprintRecord>(blueprint);
    const auto paid = co_await (preset ? BuyPresetAsync(preset) : BuyAsync(blueprint));
    if (!paid) co_return;
    // What else is shown may be too dear now.
    _services.EventBus.OnRefresh(blueprint->Guid);
    // The popup may have gone during the waits above, so its handle is tested only now.
    if (popup) Framework::PopupUtils::ExitNearestPopupAsync(*popup);
    _services.Notices.NoticeNewBlueprintAcquired(1);
    const auto& category = blueprint->CategoryKey;
    _services.GlobalEventBus.InvokePlayEvent(PlayEventType::Home_BuyBlueprintMagazineCategoryKey,
                                             Framework::PlayEventArgs(category ? category->ToString() : ""));
    // Goes by what the server took, not by the price worked out above. A purchase that cost
    // nothing plays no effect.
    if (*paid <= BlockPiece::Zero) co_return;
    _services.SpendEffects.Play(price.Type, static_cast<int>(paid->GetValue()), gainEffectPosition,
                                SpendItemEffectType::Spend);
}

// Asks only when the plot for the building is still locked, since the blueprint is then of use
// only later. Otherwise the answer is yes without a question.
Task<bool> BlueprintDetailPopupServant::IsWantedAsync(const BuildingKey& plot) {
    const BuildingUnlockConditionSummary plots = _services.Unlocks.Summarize(plot);
    if (!plots.IsLocked()) co_return true;
    co_return co_await _services.Questions.OpenYesNoPopupAsync(TextKey("$client.BlueprintMagazine.BuyForLaterTitle"),
                                                               TextKey("$client.BlueprintMagazine.BuyForLater"));
}

Task<std::optional<BlockPiece>> BlueprintDetailPopupServant::BuyPresetAsync(
    std::shared_ptr<PresetBlueprintRecord> preset) {
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor, _services.BlueprintApi.BuyBlueprintItemFromPresetAsync(
                                  preset->PresetKey, Protocol::FromBalanceScript, preset->CategoryKey));
    if (const auto response = answer.TryGetResponse()) co_return PaidBy(*response);
    _services.Alert.Pop(BlueprintTextKeys::FullBlueprintInventoryMessage);
    co_return std::nullopt;
}

// Sends the grade known here, so that the server can tell if it is out of date. Say the record has
// grade 2 and the answer brings 3: the record takes 3, the player is told, the lists refresh and
// nothing counts as bought. A new try then works with the new price.
Task<std::optional<BlockPiece>> BlueprintDetailPopupServant::BuyAsync(Blueprint blueprint) {
    using enum Network::BuyBlueprintItem2Error;
    const bool isOwned = IsOwned(*blueprint);
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor,
        _services.BlueprintApi.BuyBlueprintItem2Async(
            {blueprint->Guid, blueprint->Grade, isOwned, blueprint->Type(), blueprint->CategoryKey}));
    // Has to come before the general failure below, which would mark a blueprint as deleted just
    // because the inventory is full.
    if (answer.TryGetError() == SVR_ERROR_52704_BLUEPRINT_INVENTORY_IS_FULL) {
        _services.Alert.Pop(BlueprintTextKeys::FullBlueprintInventoryMessage);
        co_return std::nullopt;
    }
    if (answer.Failed()) {
        MarkAsDeleted(*blueprint, BlueprintTextKeys::CanNotBuyDeletedBlueprintMessage);
        co_return std::nullopt;
    }
    const auto response = answer.TryGetResponse();
    if (response->has_changedblueprintinfo()) {
        // With its grade, its price has changed, too.
        blueprint->UpdateGrade(response->changedblueprintinfo().grade());
        _services.Alert.Pop(BlueprintTextKeys::BlueprintGradeMismatchMessage);
        _services.EventBus.OnRefresh(blueprint->Guid);
        co_return std::nullopt;
    }
    // Raised before the caller sends OnRefresh, so the lists show the new count.
    if (!isOwned) ++blueprint->PurchasedCount;
    co_return PaidBy(*response);
}

// Changes the record before it raises the event, because listeners get only the guid and have to
// look up the state themselves.
void BlueprintDetailPopupServant::MarkAsDeleted(PublishedBlueprintRecord& blueprint, const ClientTextKey& alert) const {
    blueprint.State = BlueprintState::Deleted;
    _services.Alert.Pop(alert);
    _services.EventBus.OnRefresh(blueprint.Guid);
}

// Returns false only when the blueprint is now marked as deleted. One that was already liked gives
// true, but its count stays and no event goes out.
Task<bool> BlueprintDetailPopupServant::LikeBlueprintAsync(Blueprint blueprint) {
    using enum Network::LikeBlueprintError;
    // Only lists that the server recommends are told of it.
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor, _services.BlueprintApi.LikeBlueprintAsync(blueprint->Guid, blueprint->CategoryKey));
    if (answer.TryGetError() == SVR_ERROR_52712_CANT_LIKE_BLUEPRINT_ONE_MORE) {
        _services.Alert.Pop(BlueprintTextKeys::CanNotLikeBlueprintOneMore);
        co_return true;
    }
    if (answer.Failed()) {
        MarkAsDeleted(*blueprint, BlueprintTextKeys::CanNotLikeDeletedBlueprintMessage);
        co_return false;
    }
    // Goes out while LikeCount still has its old value; whoever shows the count has to wait for
    // OnRefresh, which follows the increase.
    _services.EventBus.OnLike(blueprint->Guid);
    // A like for a blueprint in a vote group also marks the mail as out of date.
    if (IsVotedFor(blueprint->Guid)) _services.SessionDataStore.NeedToRefreshMail = true;
    ++blueprint->LikeCount;
    _services.EventBus.OnRefresh(blueprint->Guid);
    co_return true;
}

// Searches the lists of all vote groups one by one; without any groups the answer is no.
bool BlueprintDetailPopupServant::IsVotedFor(BlueprintGuid guid) const {
    return std::ranges::any_of(_services.VoteGroups, [guid](const BlueprintVoteGroupInfo& group) {
        return std::ranges::find(group.BlueprintGuidList, guid) != group.BlueprintGuidList.end();
    });
}

}
