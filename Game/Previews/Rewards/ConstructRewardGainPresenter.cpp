/*
 * Counts a reward towards its new total while each gain appears as a text of its own from a pool.
 * SetAmount shows an amount at once, whereas UpdateTotalAmount announces the gain and lets a tween
 * move the displayed amount. Subclasses say what block pieces are worth and how the amount is
 * drawn. OnAwake has to come first, as it creates the pool.
 */
#include "Game/Previews/Rewards/ConstructRewardGainPresenter.h"

#include "Base/Interface/Texts.h"
#include "Base/Scenes/SceneObjectPoolManager.h"
#include "Base/Scenes/Triggers.h"
#include "Data/Tables/Settings/GeneralSettings.h"

namespace Nimb::Game {

void ConstructRewardGainPresenter::OnAwake() {
    // Only a template from here on. Its copies start switched off too, which CreateText relies on.
    _originalGainTextEffect->Owner().SetActive(false);
    _effectTextPool.emplace([this](Transform* parent) -> UIText& { return CreateText(parent); });
}

UIText& ConstructRewardGainPresenter::CreateText(Transform* parent) {
    SceneObject& made = Templates::Instantiate(_originalGainTextEffect->Owner(), parent);
    auto& text = *made.GetComponent<UIText>();
    // Added before the copy is switched on, since the delay that ends in this return starts with
    // that.
    made.GetComponent<DelayAfterEnableTriggerBehaviour>()->AddAction(
        [pool = *_effectTextPool, text = Handle(text)] { pool.Return(text); });
    made.SetActive(true);
    return text;
}

void ConstructRewardGainPresenter::SetAmount(std::int64_t amount) {
    ClearEffects();
    // A count still running would overwrite the amount set here.
    _counting.Kill();
    _totalGainAmount = _displayAmount = amount;
    Show(amount);
}

void ConstructRewardGainPresenter::UpdateTotalAmount(BlockPiece blockPiece) {
    constexpr float countingTime = 0.3f;
    const std::int64_t total = Exchange(blockPiece);
    // Measured against the last total and not the displayed amount: from 100 to 130 it is 30, even
    // if the display has only reached 90. A lower total shows no gain, but the count still runs
    // down to it.
    const std::int64_t gain = total - std::exchange(_totalGainAmount, total);
    if (gain > 0) ShowGain(gain);
    _counting.Kill();
    _counting = TweenValue<std::int64_t>([this] { return _displayAmount; },
                                         [this](std::int64_t amount) {
                                             _displayAmount = amount;
                                             Show(amount);
                                         },
                                         total, countingTime);
    _counting.SetEase(Ease::Linear).SetTarget(*this);
}

void ConstructRewardGainPresenter::ShowGain(std::int64_t gain) {
    _effectTextPool->Borrow(_parentEffectRoot.Get()).Text = "+" + std::to_string(gain);
}

void ConstructRewardGainPresenter::ClearEffects() {
    SceneObjectPoolUtils::ReturnAllChildrenWithComponent(*_effectTextPool, *_parentEffectRoot);
}

void ConstructRewardGainPresenter::OnDestroy() { _effectTextPool->Dispose(); }

void ConstructRewardGainPresenter::Describe(ComponentRecord<ConstructRewardGainPresenter>& record) {
    using Self = ConstructRewardGainPresenter;
    record.Fields<&Self::_originalGainTextEffect, &Self::_parentEffectRoot, &Self::_vfxMaxCount>();
    record.Injects<&Self::_blockPieceSettings>();
}

}
