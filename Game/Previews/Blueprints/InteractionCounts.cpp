/*
 * Shows the likes of one blueprint, and the total likes and purchases of one player. The first
 * presenter remembers its number and raises it when a like command for its blueprint is reported.
 * The second asks the server, shows a loading indicator meanwhile, and numbers its requests so
 * that an outdated answer is dropped.
 */
#include "Game/Previews/Blueprints/InteractionCounts.h"

#include "Base/Interface/Texts.h"
#include "Engine/Tasks/IfAlive.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Network/World/UserInteractionApi.h"
#include "Protocol/Conversions.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIBlueprintInteractionCountPresenter> registeredUIBlueprintInteractionCountPresenter;
const RegisterComponent<UIUserInteractionTotalCountPresenter> registeredUIUserInteractionTotalCountPresenter;

// Without the unit the digits are written plainly, so 12345 becomes "12345".
std::string TextOf(int count, bool hasUnit) { return hasUnit ? ToStringWithSIUnit(count) : std::to_string(count); }

}

void UIBlueprintInteractionCountPresenter::Construct(Model::TransactionNotifier& notifier) {
    // The callback holds this, so the subscription is kept in _likes and disposed of in OnDestroy.
    _likes = notifier.Subscribe<LikeBlueprintCommand>([this](const LikeBlueprintCommand& command) {
        // Counts on from the number last shown without asking the server: 41 becomes 42. After
        // ForceSet the guid is the default one, and only a command with that same guid would
        // match.
        if (_enableAutoRefresh && command.BlueprintGuid == _blueprintGuid) Show(_likeCount + 1);
    });
}

void UIBlueprintInteractionCountPresenter::LoadContents(BlueprintGuid blueprintGuid, int likeCount) {
    _blueprintGuid = blueprintGuid;
    Show(likeCount);
}

void UIBlueprintInteractionCountPresenter::Show(int likeCount) {
    _likeCount = likeCount;
    SetText(_likeCountText, TextOf(likeCount, _formatWithSIUnit));
}

void UIBlueprintInteractionCountPresenter::Describe(ComponentRecord<UIBlueprintInteractionCountPresenter>& record) {
    using Self = UIBlueprintInteractionCountPresenter;
    record.Fields<&Self::_likeCountText, &Self::_formatWithSIUnit, &Self::_enableAutoRefresh>();
    record.Construct(&Self::Construct);
}

void UIUserInteractionTotalCountPresenter::LoadContents(Mid mid) {
    // The old numbers go at once, because without an indicator the contents stay visible during
    // the wait.
    SetText(_likeCountText, "");
    SetText(_blueprintBuyCountText, "");
    LoadAsync(mid);
}

Task<> UIUserInteractionTotalCountPresenter::LoadAsync(Mid mid) {
    // If player A is request 1 and player B request 2, A's answer finds 1 against 2 and is
    // dropped. The indicator then stays until B's answer arrives.
    const int request = ++_requestCount;
    ShowLoading(true);
    // Members are used after the wait, so it is tied to the life of this component.
    const auto answer = co_await IfAlive(*this, _userInteractionApi->GetUserTotalInteractionCountsAsync(mid));
    if (request != _requestCount) co_return;
    const TotalSegmentInteractionCount counts = Protocol::FromProto(*answer);
    LoadContents(counts.LikeCount, counts.BlueprintBuyCount);
}

void UIUserInteractionTotalCountPresenter::ShowLoading(bool isLoading) {
    if (_loadingIndicator) _loadingIndicator->SetActive(isLoading);
    // The contents are hidden only while loading, and only if an indicator can take their place.
    _contentsRoot->SetActive(!isLoading || !_loadingIndicator);
}

void UIUserInteractionTotalCountPresenter::LoadContents(int likeCount, int blueprintBuyCount) {
    // Makes a request still under way outdated, so its late answer cannot overwrite these numbers.
    ++_requestCount;
    ShowLoading(false);
    SetText(_likeCountText, TextOf(likeCount, _formatWithSIUnit));
    SetText(_blueprintBuyCountText, TextOf(blueprintBuyCount, _formatWithSIUnit));
}

void UIUserInteractionTotalCountPresenter::Describe(ComponentRecord<UIUserInteractionTotalCountPresenter>& record) {
    using Self = UIUserInteractionTotalCountPresenter;
    record.Fields<&Self::_likeCountText, &Self::_blueprintBuyCountText, &Self::_contentsRoot, &Self::_loadingIndicator,
                  &Self::_formatWithSIUnit>();
    record.Injects<&Self::_userInteractionApi>();
}

}
