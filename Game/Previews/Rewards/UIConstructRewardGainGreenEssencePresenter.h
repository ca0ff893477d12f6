/*
 * Declares the presenter of green essence. Essence and block pieces both become plain 64-bit
 * amounts: LoadContents hands the value to SetAmount, and Exchange turns a piece into the same
 * kind of number for the base class.
 */
#pragma once

#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Previews/Rewards/ConstructRewardGainPresenter.h"
#include "Game/Previews/Rewards/GreenEssenceVfxPoolManager.h"

namespace Nimb::Game {

// Its gains sparkle.
class UIConstructRewardGainGreenEssencePresenter : public ConstructRewardGainPresenter {
public:
    using ConstructRewardGainPresenter::LoadContents;
    void LoadContents(GreenEssence greenEssence) { SetAmount(greenEssence.GetValue()); }
    GreenEssence ExchangeBlockPieceToGreenEssence(BlockPiece blockPiece) const;
    void ClearEffects() override;

    void OnDestroy() override;
    static void Describe(ComponentRecord<UIConstructRewardGainGreenEssencePresenter>& record);

private:
    std::int64_t Exchange(BlockPiece blockPiece) const override {
        return ExchangeBlockPieceToGreenEssence(blockPiece).GetValue();
    }
    void Show(std::int64_t amount) override;
    void ShowGain(std::int64_t gain) override;

    Handle<Framework::UIElementPrice> _amount;
    Handle<BuildModeBlockPlaceEffectCatalog> _effectCatalog;
    // Needed, like the container, by the first ShowGain, so both must be injected before it.
    const Data::GreenEssenceVFXSettings* _greenEssenceVFXSettings = nullptr;
    Container* _container = nullptr;
    // Empty until the first ShowGain and again after OnDestroy.
    Owned<GreenEssenceVfxPoolManager> _effectPoolManager;
};

}
