#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Injection/Argument.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Game {

// Opens the shop, at the currencies unless it says otherwise. Does nothing where there is no shop.
class OpenCashShopActionBehaviour : public Base::ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<OpenCashShopActionBehaviour>& record);

private:
    bool _openForCurrency = true;
    Optional<ICashShopOpener> _cashShopOpener;
    Optional<Framework::IFeatureLock> _featureLock;
    Optional<Framework::Alert> _alert;
};

}
