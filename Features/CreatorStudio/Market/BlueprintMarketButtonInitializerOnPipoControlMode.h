#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Model {
struct ISomeoneVillageVisitInfoProvider;
}

namespace Nimb::Game {

// Shows the way to a creator's market to those who walk through his village.
class BlueprintMarketButtonInitializerOnPipoControlMode : public Component {
public:
    void OnUpdate() override;
    static void Describe(ComponentRecord<BlueprintMarketButtonInitializerOnPipoControlMode>& record);

private:
    Handle<UIBlueprintMarketButton> _button;
    const Model::ISomeoneVillageVisitInfoProvider* _visit = nullptr;
    bool _isReady = false;
};

}
