#pragma once

#include "Base/Types/CurrencyTypes.h"
#include "Engine/Objects/Component.h"
#include "Features/Settings/Fwd.h"

namespace Nimb::Model {
struct WalletRecord;
}

namespace Nimb::Game {

// How much of a currency was given to the player, and how much he has paid for.
class UICurrencyCellPresenter : public Component {
public:
    void OnEnable() override;
    static void Describe(ComponentRecord<UICurrencyCellPresenter>& record);

private:
    template <class Amount>
    void Show(const Amount& amount);

    CurrencyType _currencyType = CurrencyType::GreenEssence;
    Handle<UIText> _freeText, _paidText;
    const Model::WalletRecord* _walletRecord = nullptr;
};

}
