/*
 * Declares the popup with two ways to buy the same currency, each with its own image, reward count
 * and button. The click handlers lead to one shared purchase path, and the button components work
 * out themselves how many purchases are left. Tables, records and services come by injection, the
 * widgets as fields.
 */
#pragma once

#include "Base/Records/ItemTypes.h"
#include "Base/Types/ShopTypes.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Network {
struct ITimeCurrencyApi;
}

namespace Nimb::Game {

class UITimeCurrencyPurchaseButton;
struct IAdService;

// Sells a currency that comes back with time to players who do not want to wait.
class UITimeCurrencyPurchasePopupPresenter : public Component {
public:
    // Must run before a click, since it sets the currency that will be bought.
    void LoadContents(TimeCurrencyType type);

    void HandleOnClickAdPurchaseButton();
    void HandleOnClickCrystalPurchaseButton();
    static void Describe(ComponentRecord<UITimeCurrencyPurchasePopupPresenter>& record);

private:
    std::string GetTitleByTimeCurrencyType(const TimeCurrencyInfo& info) const;
    // Takes the button to ask whether it is sold out, and the step to run if it is not.
    void Buy(const UITimeCurrencyPurchaseButton& button, Task<> (UITimeCurrencyPurchasePopupPresenter::*buy)());
    Task<> BuyForAdvertisementAsync();
    Task<> BuyForCrystalsAsync();
    // The id is empty when crystals pay.
    Task<> BuyAsync(TimeCurrencyPayKind payKind, std::optional<std::string> adContextId);

    Handle<UIText> _titleText;
    Handle<Framework::ShowTopCurrencyListBehaviour> _showTopCurrencyListBehaviour;
    // What is bought flies from these.
    Handle<RectTransform> _adCurrencyImage, _crystalCurrencyImage;
    Handle<UIText> _adRewardCountText, _crystalRewardCountText;
    Handle<UITimeCurrencyPurchaseButton> _adRewardPurchaseButton, _crystalRewardPurchaseButton;
    const TimeCurrencyTable* _timeCurrencyTable = nullptr;
    const TimeCurrencyRecord* _timeCurrencyRecord = nullptr;
    const TextRepo* _textRepo = nullptr;
    IAdService* _adService = nullptr;
    INotEnoughOpener* _notEnoughOpener = nullptr;
    Network::ITimeCurrencyApi* _timeCurrencyApi = nullptr;
    Transactor* _transactor = nullptr;
    GainFlow* _gainFlow = nullptr;
    Framework::Alert* _alert = nullptr;

    TimeCurrencyType _timeCurrencyType{};
    // One for both buttons, so a purchase by crystals and one by advertisement share the same
    // flow.
    OneFlow _purchase;
};

}
