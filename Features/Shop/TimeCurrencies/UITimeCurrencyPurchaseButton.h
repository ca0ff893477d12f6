/*
 * Declares the button component for one way of paying, by crystals or by advertisement. Its owner
 * calls LoadContents to choose the way and the currency, asks IsSoldOut before a purchase, and
 * calls LoadContents again afterwards to show the new count.
 */
#pragma once

#include "Base/Records/ItemTypes.h"
#include "Base/Types/ShopTypes.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Framework {
class GlobalEventBus;
class UIPurchaseButtonElement;
}

namespace Nimb::Game {

class EnoughChecker;

// One way to pay for a time currency. Each can be used a few times a day.
class UITimeCurrencyPurchaseButton : public Component {
public:
    void LoadContents(TimeCurrencyPayKind purchaseType, TimeCurrencyType type);
    // What is sold out comes back tomorrow.
    bool IsSoldOut() const { return CountLeft() <= 0; }

    void Construct(Framework::GlobalEventBus& globalEvents, GameEventBus& gameEvents);
    // The handlers capture this, so they must not outlive the component.
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UITimeCurrencyPurchaseButton>& record);

private:
    // Const because it changes the widget behind the handle and no field of this class.
    void Refresh() const;
    int CountLeft() const;
    int Limit() const;

    Handle<Framework::UIPurchaseButtonElement> _button;
    // Filled by injection, as are the pointers below.
    const TimeCurrencyTable* _timeCurrencyTable = nullptr;
    const TimeCurrencyRecord* _timeCurrencyRecord = nullptr;
    const VeskPassRecord* _veskPassRecord = nullptr;
    const EnoughChecker* _enoughChecker = nullptr;
    const Calendar* _calendar = nullptr;
    const TextRepo* _textRepo = nullptr;

    // Meaningful once LoadContents has run.
    TimeCurrencyPayKind _purchaseType{};
    TimeCurrencyType _type{};
    Subscriptions _subscriptions;
};

}
