/*
 * Shows a gain effect from this object's place on screen whenever the component is enabled. The
 * reward is built from the total already in the wallet, which is read through a const pointer, so
 * it is there for show and adds nothing to the record.
 */
#include "Features/Onboarding/Landing/GreenEssenceGainEffectEmitter.h"

#include "Base/Geometry/CameraTranslator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Gains/GainFlow.h"
#include "Model/Records/Currencies/WalletRecord.h"

namespace Nimb::Game {

void GreenEssenceGainEffectEmitter::OnEnable() {
    const RewardGroup reward(RewardPair(_walletRecord->GreenEssence.Total()));
    // Not awaited: the effect runs on by itself. The position is converted once, at the start, so
    // later movement of this object is not followed.
    _gainFlow->RunWithTopCurrencyListAsync(*_topCurrencyListOpener, UICurrencyType::GreenEssence,
                                           (*_uiLayerManager)[Framework::UILayerType::TopCurrencyList], reward,
                                           _cameraTranslator->WorldPositionToUIPosition(GetTransform().Position()),
                                           Alignment::MiddleCenter, 0.3f);
}

void GreenEssenceGainEffectEmitter::Describe(ComponentRecord<GreenEssenceGainEffectEmitter>& record) {
    using Self = GreenEssenceGainEffectEmitter;
    record.Injects<&Self::_walletRecord, &Self::_uiLayerManager, &Self::_topCurrencyListOpener, &Self::_gainFlow,
                   &Self::_cameraTranslator>();
}

namespace {
const RegisterComponent<GreenEssenceGainEffectEmitter> registeredGreenEssenceGainEffectEmitter;
}

}
