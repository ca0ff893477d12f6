/*
 * Shows the picture, title and price of the season and the one thing the pass offers next. A load
 * reads the present state from the servant and chooses among three offers. Two things happen over
 * time: a refresh can wait for the attention animation, and the experience beyond the last level
 * can count up in a tween. The tween and a load write to the same text and gauge, so a load stops
 * the tween before it shows anything.
 */
#include "Features/LiveOps/Season/Pass/Banner/UIVeskPassBannerPresenter.h"

#include <fmt/format.h>

#include <algorithm>

#include "Base/Numbers/NumberText.h"
#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Data/Tables/SeasonPass/VeskPassSettings.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/LiveOps/Season/Pass/Purchases/ActivateVeskPassService.h"
#include "Features/LiveOps/Season/Pass/VeskPassPanelServant.h"
#include "Framework/Assets/LoadedFromFileTextureRepo.h"
#include "Framework/Looks/Images/UIElementRawImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Gains/GainEffectTargets.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIVeskPassBannerPresenter> registeredUIVeskPassBannerPresenter;

// The animation calls earlier than that, if there is one.
constexpr float longestAttention = 1.1f;

}

void UIVeskPassBannerPresenter::Init(std::function<void()> onClickPurchaseVeskPass,
                                     std::function<void(Level level)> onClickUnlockNextSpecialReward) {
    _onClickPurchaseVeskPass = std::move(onClickPurchaseVeskPass);
    _onClickUnlockNextSpecialReward = std::move(onClickUnlockNextSpecialReward);
}

bool UIVeskPassBannerPresenter::IsEnabledMaxLevelRepeatReward() const {
    return _servant->GetMaxLevelRewardItem().has_value();
}

bool UIVeskPassBannerPresenter::IsActivatedMaxLevelGainEffectTarget() const {
    return _maxLevelGainEffectTarget->IsActiveAndEnabled();
}

void UIVeskPassBannerPresenter::LoadContents(SeasonPicture picture) {
    const VeskPassPeriodInfo* period = _servant->GetPeriodInfo();
    // The panel is about to close.
    if (!period) return;
    // Left running, the count would replace the current experience with older values in between.
    _counting.Kill();
    // With Kept, the texture already on the image stays and nothing is loaded.
    if (picture == SeasonPicture::Loaded) _seasonImage->SetTexture(_pictures->LoadTexture(period->PassImage.BeforeBuy));
    for (const auto& title : _titles) title->Text = (*_textRepo)[period->Title];
    _price->Text = _store->GetPrice(*period);
    // Only a special reward sets the level again. Without this, a click after the offer has
    // changed would still ask for the old level.
    _nextSpecialLevel.reset();
    // The order decides: without the paid pass, the pass itself is offered even if special rewards
    // lie ahead. The repeat reward comes last, when the pass is active and no special reward is
    // left.
    if (!_servant->IsActivatedPaidVeskPassReward()) {
        _offer->SetStateWithoutTransition(static_cast<int>(Offer::Pass));
    } else if (const auto next = _servant->GetNextSpecialReward()) {
        ShowSpecialReward(next->first, next->second);
    } else {
        ShowRepeatReward();
    }
}

void UIVeskPassBannerPresenter::ShowSpecialReward(Level level, const RewardPair& reward) {
    // The controller is addressed by the place in the enum: 0 for Pass, 1 for SpecialReward, 2 for
    // RepeatReward. Reordering either side alone would show the wrong offer.
    _offer->SetStateWithoutTransition(static_cast<int>(Offer::SpecialReward));
    _nextSpecialLevel = level;
    _specialLevel->Text = std::to_string(level.GetValue());
    _specialReward->LoadContents(reward.Key, reward.Amount);
}

void UIVeskPassBannerPresenter::ShowRepeatReward() {
    _offer->SetStateWithoutTransition(static_cast<int>(Offer::RepeatReward));
    const auto [blockPiece, crystal] = _settings->MaxLevelReward();
    _blockPiece->Text = ToStringInCommaStyle(blockPiece.GetValue());
    _crystal->Text = ToStringInCommaStyle(crystal.GetValue());
    SetVeskPassExp(_servant->VeskPassExp());
}

void UIVeskPassBannerPresenter::SetVeskPassExp(VeskPassExp exp) {
    // Experience below the total of the last level would give a negative number and is shown as 0.
    // If that total is 1000 and the price 300, then 1240 gives 240/300 and a gauge of 0.8. The
    // price is a divisor below, so it has to be above 0.
    const std::int64_t surplus =
        std::max<std::int64_t>(0, (exp - _servant->MaxLevelExpOfActivatedVeskPass()).GetValue());
    const std::int64_t price = _settings->MaxLevelRewardPrice().GetValue();
    _surplus->Text = fmt::format("{}/{}", surplus, price);
    _surplusGauge->FillAmount = static_cast<float>(surplus) / static_cast<float>(price);
}

void UIVeskPassBannerPresenter::SetVeskPassExpWithTween(VeskPassExp previous, VeskPassExp target) {
    // Two counts at once would overwrite each other's numbers.
    _counting.Kill();
    SetVeskPassExp(previous);
    // Each step passes through SetVeskPassExp, so the part below the last level is not seen
    // moving. From 900 to 1100 with a total of 1000, the text stays at 0 until the count passes
    // 1000 and then climbs to 100.
    _counting = TweenValue<std::int64_t>([previous] { return previous.GetValue(); },
                                         [this](std::int64_t exp) { SetVeskPassExp(VeskPassExp(exp)); },
                                         target.GetValue(), _expTweenDuration);
    _counting.SetTarget(*this);
}

void UIVeskPassBannerPresenter::LoadContentsWithAttentionAnimation() {
    // The servant is read when this runs, not now, so the old offer stays in view during the
    // animation and the newest state follows it.
    _pendingRefresh = [this] { LoadContents(SeasonPicture::Kept); };
    _animator->SetTrigger(_attentionTrigger);
    GoOnWithoutAnimationAsync();
}

Task<> UIVeskPassBannerPresenter::GoOnWithoutAnimationAsync() {
    // Stands in for a call from the animation that does not come; after one that did, nothing is
    // pending any more.
    co_await IfAlive(*this, Delay(longestAttention));
    HandleOnRefresh();
}

void UIVeskPassBannerPresenter::HandleOnRefresh() {
    // Emptied before it runs, so a second call does not load again.
    if (const auto refresh = std::exchange(_pendingRefresh, nullptr)) refresh();
}

void UIVeskPassBannerPresenter::HandleOnClickPurchaseVeskPassButton() {
    if (_onClickPurchaseVeskPass) _onClickPurchaseVeskPass();
}

void UIVeskPassBannerPresenter::HandleOnClickUnlockNextSpecialRewardButton() {
    // A click is ignored while another offer is shown, as no level is set then.
    if (_onClickUnlockNextSpecialReward && _nextSpecialLevel) _onClickUnlockNextSpecialReward(*_nextSpecialLevel);
}

void UIVeskPassBannerPresenter::Describe(ComponentRecord<UIVeskPassBannerPresenter>& record) {
    using Self = UIVeskPassBannerPresenter;
    record.Fields<&Self::_animator, &Self::_attentionTrigger, &Self::_offer, &Self::_titles, &Self::_seasonImage,
                  &Self::_price, &Self::_specialLevel, &Self::_specialReward, &Self::_blockPiece, &Self::_crystal,
                  &Self::_surplus, &Self::_surplusGauge, &Self::_maxLevelGainEffectTarget, &Self::_expTweenDuration>();
    record.Injects<&Self::_servant, &Self::_settings, &Self::_store, &Self::_pictures, &Self::_textRepo>();
    record.Operations<&Self::HandleOnClickPurchaseVeskPassButton, &Self::HandleOnClickUnlockNextSpecialRewardButton,
                      &Self::HandleOnRefresh>();
}

}
