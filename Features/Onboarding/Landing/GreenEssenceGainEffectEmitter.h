#pragma once

#include "Engine/Objects/Component.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Base {
class CameraTranslator;
}
namespace Nimb::Framework {
class TopCurrencyListOpener;
class UILayerManager;
}
namespace Nimb::Model {
struct WalletRecord;
}

namespace Nimb::Game {

class GainFlow;

// Lets all green essence that the player has fly from its place to the purse, each time it is switched on.
class GreenEssenceGainEffectEmitter : public Component {
public:
    void OnEnable() override;
    static void Describe(ComponentRecord<GreenEssenceGainEffectEmitter>& record);

private:
    const Model::WalletRecord* _walletRecord = nullptr;
    const Framework::UILayerManager* _uiLayerManager = nullptr;
    Framework::TopCurrencyListOpener* _topCurrencyListOpener = nullptr;
    GainFlow* _gainFlow = nullptr;
    const Base::CameraTranslator* _cameraTranslator = nullptr;
};

}
