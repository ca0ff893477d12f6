/*
 * Shows the essence and experience that a completed attraction brings, and lets them fly to the
 * player's purse and level. LoadContents with the two amounts must come before PlayGainFlowAsync,
 * because the flow plays the amounts stored there. The overloads for a BlockPiece only change what
 * the two child presenters show.
 */
#include "Features/BuildingDetail/Attractions/UIAttractionFillCompleteRewardPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Game/Gains/GainEffectSettings.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Hud/Profiles/UITopLeftThumb.h"
#include "Game/Previews/Rewards/UIConstructRewardGainGreenEssencePresenter.h"
#include "Game/Previews/Rewards/UIConstructRewardGainVeskMasterExpPresenter.h"

namespace Nimb::Game {

namespace {

// Drops z, since the gains start from a flat position.
Vector2 PlaceOf(const Component& component) {
    const Vector3 position = component.GetTransform().Position();
    return {position.x, position.y};
}

}

void UIAttractionFillCompleteRewardPresenter::LoadContents(GreenEssence greenEssence, VeskMasterExp veskMasterExp) {
    _greenEssence = greenEssence;
    _veskMasterExp = veskMasterExp;
    _greenEssencePresenter->LoadContents(greenEssence);
    _veskMasterExpPresenter->LoadContents(veskMasterExp);
}

void UIAttractionFillCompleteRewardPresenter::LoadContents(BlockPiece blockPiece) {
    // The stored amounts stay as they are, so a gain flow after this would still play those of the
    // other overload.
    _greenEssencePresenter->LoadContents(blockPiece);
    _veskMasterExpPresenter->LoadContents(blockPiece);
}

void UIAttractionFillCompleteRewardPresenter::UpdateWithTween(BlockPiece blockPiece) {
    _greenEssencePresenter->UpdateTotalAmount(blockPiece);
    _veskMasterExpPresenter->UpdateTotalAmount(blockPiece);
}

Task<> UIAttractionFillCompleteRewardPresenter::PlayGainFlowAsync() {
    // Both gains run at the same time, and the task ends when the longer one is done.
    return WhenAll(PlayGreenEssenceAsync(), PlayVeskMasterExpAsync());
}

Task<> UIAttractionFillCompleteRewardPresenter::PlayGreenEssenceAsync() {
    // Zero essence gives an empty group, yet the currency list is still asked to run, so the purse
    // is treated the same either way.
    const RewardGroup rewards =
        _greenEssence > GreenEssence::Zero ? RewardGroup(RewardPair(_greenEssence)) : RewardGroup();
    return _gainFlow->RunWithTopCurrencyListAsync(*_topCurrencyListOpener, UICurrencyType::GreenEssence, *_purse,
                                                  rewards, PlaceOf(*_greenEssencePresenter));
}

Task<> UIAttractionFillCompleteRewardPresenter::PlayVeskMasterExpAsync() {
    // Show is called while the captures are set up, so the level appears at once. It is hidden
    // when this object goes, at the end of the coroutine, delay included.
    const Subscription hide(
        [opener = Handle(_topLeftThumbOpener), thumb = Handle(&_topLeftThumbOpener->Show(*_level))] {
            // Handles are captured instead of this, and both are tested, since the opener or the
            // thumb may be gone by then.
            if (opener && thumb) opener->Hide(*thumb);
        });
    // Read before the wait, so nothing after it needs a member.
    const float remaining = _gainEffectSettings->TopCurrencyRemainingTime;
    // Without experience nothing flies, and the level just shows for the remaining time.
    if (_veskMasterExp > VeskMasterExp::Zero) {
        co_await IfAlive(*this, _gainFlow->RunAsync(RewardPair(_veskMasterExp), PlaceOf(*_veskMasterExpPresenter)));
    }
    co_await Delay(remaining);
}

void UIAttractionFillCompleteRewardPresenter::Describe(
    ComponentRecord<UIAttractionFillCompleteRewardPresenter>& record) {
    using Self = UIAttractionFillCompleteRewardPresenter;
    record.Fields<&Self::_greenEssencePresenter, &Self::_veskMasterExpPresenter, &Self::_purse, &Self::_level>();
    record.Injects<&Self::_gainFlow, &Self::_topCurrencyListOpener, &Self::_topLeftThumbOpener,
                   &Self::_gainEffectSettings>();
}

namespace {
const RegisterComponent<UIAttractionFillCompleteRewardPresenter> registeredUIAttractionFillCompleteRewardPresenter;
}

}
