/*
 * Declares a button that offers more of a currency, split into a base that handles enabling and
 * clicks and two classes that each supply a guide from their own table. Enabling the component
 * starts the refresh, which decides whether the button can be used.
 */
#pragma once

#include "Base/Types/AcquisitionGuide.h"
#include "Base/Types/CurrencyTypes.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Tasks/Task.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Data {
class TimeCurrencyTable;
}

namespace Nimb::Game {

// The plus beside a currency: leads to where the player gets more. Without such a place it is not there.
class UIAddCurrencyButtonBase : public Component {
public:
    void HandleOnClick();
    // The task is not awaited. It runs again at each enabling, so a change in what the guide
    // allows shows only after the next one.
    void OnEnable() override { RefreshAsync(); }
    static void Describe(ComponentRecord<UIAddCurrencyButtonBase>& record);

protected:
    // Asked for anew on a click and not kept from the refresh. It returns a reference, so the
    // guide must live in a table or the like and not in a local.
    virtual const AcquisitionGuide& Guide() const = 0;

private:
    Task<> RefreshAsync();

    Handle<Button> _button;
    Handle<UIImage> _iconImage;
    Optional<IAcquisitionGuideService> _acquisitionGuideService;
};

class UIAddCurrencyButton : public UIAddCurrencyButtonBase {
public:
    static void Describe(ComponentRecord<UIAddCurrencyButton>& record);

private:
    const AcquisitionGuide& Guide() const override;

    CurrencyType _currencyType{};
    const ItemCurrencyTable* _itemCurrencyTable = nullptr;
};

class UIAddTimeCurrencyButton : public UIAddCurrencyButtonBase {
public:
    static void Describe(ComponentRecord<UIAddTimeCurrencyButton>& record);

private:
    const AcquisitionGuide& Guide() const override;

    TimeCurrencyType _timeCurrencyType{};
    const TimeCurrencyTable* _timeCurrencyTable = nullptr;
};

}
