/*
 * Turns block pieces into green essence through the block piece settings, shows an amount as a
 * price and plays a pooled effect for a gain. The pool manager is made by the first ShowGain.
 * ClearEffects gives back what is still playing, and OnDestroy drops the manager, each along with
 * the same step of the base class.
 */
#include "Game/Previews/Rewards/UIConstructRewardGainGreenEssencePresenter.h"

#include "Data/Tables/Settings/GeneralSettings.h"
#include "Game/Previews/Rewards/BuildModeBlockPlaceEffectCatalog.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIConstructRewardGainGreenEssencePresenter>
    registeredUIConstructRewardGainGreenEssencePresenter;
}

GreenEssence UIConstructRewardGainGreenEssencePresenter::ExchangeBlockPieceToGreenEssence(BlockPiece blockPiece) const {
    return _blockPieceSettings->ExchangeBlockPieceToGreenEssence(blockPiece);
}

void UIConstructRewardGainGreenEssencePresenter::Show(std::int64_t amount) {
    // A gain costs nothing, so the price is marked affordable without a look at what the player
    // owns.
    _amount->LoadContents(Price(GreenEssence(amount)), Framework::Affordable::Yes);
}

void UIConstructRewardGainGreenEssencePresenter::ShowGain(std::int64_t gain) {
    ConstructRewardGainPresenter::ShowGain(gain);
    if (!_effectPoolManager) {
        _effectPoolManager = MakeOwned<GreenEssenceVfxPoolManager>(
            *_container, GreenEssenceVfxPoolType::UI, *_greenEssenceVFXSettings, *_effectCatalog, _vfxMaxCount);
    }
    _effectPoolManager->Borrow(GreenEssence(gain), *_parentEffectRoot);
}

void UIConstructRewardGainGreenEssencePresenter::ClearEffects() {
    ConstructRewardGainPresenter::ClearEffects();
    // Null until the first gain, when there is nothing to give back.
    if (_effectPoolManager) _effectPoolManager->AllActiveReturnToPool();
}

void UIConstructRewardGainGreenEssencePresenter::OnDestroy() {
    _effectPoolManager.reset();
    ConstructRewardGainPresenter::OnDestroy();
}

void UIConstructRewardGainGreenEssencePresenter::Describe(
    ComponentRecord<UIConstructRewardGainGreenEssencePresenter>& record) {
    using Self = UIConstructRewardGainGreenEssencePresenter;
    record.Extends<ConstructRewardGainPresenter>();
    record.Fields<&Self::_amount, &Self::_effectCatalog>();
    record.Injects<&Self::_greenEssenceVFXSettings, &Self::_container>();
}

}
