#pragma once

#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaResult.h"
#include "Features/Gacha/Fwd.h"
#include "Framework/Widgets/Prices/PurchasePriceModel.h"

namespace Nimb::Game {

// Draws from one machine, again and again for as long as the player wants more. The only place that asks the server for
// drawn blocks.
class SpecialBlockGachaFlow : public Object {
public:
    // How the player pays for a draw. The name of an advertisement that he has watched stays with the whole run, since
    // the server counts it once.
    struct Payment {
        Framework::PurchasePriceModel Price;
        std::optional<std::string> AdContextId = {};
    };
    struct Services {
        SpecialBlockGachaResultPopupOpener& Popups;
        const SpecialBlockGachaPriceModelFactory& Prices;
        INotEnoughOpener& NotEnough;
        IAdService& Advertisements;
        Framework::Alert& Alert;
        Network::ISpecialBlockGachaApi& Api;
        Transactor& Changes;
        DisplayRecordValue& Display;
        const WalletRecord& Wallet;
    };

    SpecialBlockGachaFlow(const Services& services, const SpecialBlockGachaTutorial& tutorial)
        : _services(services), _tutorial(tutorial) {}

    // False when the player cannot pay; then he knows why, and nothing else has happened. Ends when he has closed the
    // result.
    Task<bool> RunAsync(SpecialBlockGachaMachineInfo machine, Payment payment);
    bool IsRunning() const { return _runs > 0; }

private:
    Task<> RecursiveRunAsync(SpecialBlockGachaMachineInfo machine, Payment payment);
    // The next one. Nothing when the player has had enough.
    Task<std::optional<Payment>> AskAgainAsync(Handle<UISpecialBlockGachaResultPopupPresenter> popup,
                                               SpecialBlockGachaMachineInfo machine, Payment last);
    // Nothing when he cannot pay now, which he is told.
    Task<std::optional<Payment>> PrepareNextAsync(SpecialBlockGachaMachineInfo machine, Payment last);
    bool CheckGachaCondition(const Framework::PurchasePriceModel& price);

    Task<SpecialBlockGachaResult> GetSpecialBlockGachaResultAsync(SpecialBlockMachineKey machine, Payment payment);
    Task<SpecialBlockGachaResult> GetTutorialResultAsync(SpecialBlockMachineKey machine);

    const Services& _services;
    const SpecialBlockGachaTutorial& _tutorial;
    int _runs = 0;
};

}
