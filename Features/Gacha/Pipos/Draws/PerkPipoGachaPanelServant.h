/*
 * Declares the service that turns a gate, a count and a price into a finished draw result.
 * DrawAsync is the one entry, and the two private calls behind it differ in the request they send.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/Gacha/Fwd.h"
#include "Features/Gacha/Pipos/Draws/PipoGates.h"
#include "Framework/Widgets/Prices/PurchasePriceModel.h"

namespace Nimb::Game {

// Asks the server for the Pipos of a draw.
class PerkPipoGachaPanelServant : public Object {
public:
    PerkPipoGachaPanelServant(Network::IPipoApi& api, Transactor& transactor, const PipoGachaPriceModelFactory& prices)
        : _api(api), _transactor(transactor), _prices(prices) {}

    // Gate and price come by value because the draw goes on after the caller's own objects may be
    // gone.
    Task<std::shared_ptr<PerkPipoGachaResultContext>> DrawAsync(PipoGate gate, int gachaCount,
                                                                Framework::PurchasePriceModel price);

private:
    Task<std::shared_ptr<PerkPipoGachaResultContext>> GachaPerkPipoAsync(PipoGachaGateInfo gate, int gachaCount,
                                                                         Framework::PurchasePriceModel price);
    Task<std::shared_ptr<PerkPipoGachaResultContext>> GachaTutorialPerkPipoAsync(PipoGachaTutorialKey tutorial,
                                                                                 int gachaCount);

    // All three are references, so their objects must outlive this one and each draw that is still
    // running.
    Network::IPipoApi& _api;
    Transactor& _transactor;
    const PipoGachaPriceModelFactory& _prices;
};

}
