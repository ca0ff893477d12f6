#pragma once

#include "Base/Types/Amounts.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildingDetail/Fwd.h"

namespace Nimb::Game {

// What an attraction brings once all its special blocks are there.
class UIAttractionFillCompleteRewardPresenter : public Component {
public:
    void LoadContents(GreenEssence greenEssence, VeskMasterExp veskMasterExp);
    void LoadContents(BlockPiece blockPiece);
    void UpdateWithTween(BlockPiece blockPiece);
    // From here to the player's purse and level, which show above for that time.
    Task<> PlayGainFlowAsync();
    static void Describe(ComponentRecord<UIAttractionFillCompleteRewardPresenter>& record);

private:
    Task<> PlayGreenEssenceAsync();
    Task<> PlayVeskMasterExpAsync();

    Handle<UIConstructRewardGainGreenEssencePresenter> _greenEssencePresenter;
    Handle<UIConstructRewardGainVeskMasterExpPresenter> _veskMasterExpPresenter;
    // Where the purse and the level show. Only where gains are to fly.
    Handle<RectTransform> _purse, _level;
    GainFlow* _gainFlow = nullptr;
    Framework::TopCurrencyListOpener* _topCurrencyListOpener = nullptr;
    UITopLeftThumbOpener* _topLeftThumbOpener = nullptr;
    const GainEffectSettings* _gainEffectSettings = nullptr;
    GreenEssence _greenEssence;
    VeskMasterExp _veskMasterExp;
};

}
