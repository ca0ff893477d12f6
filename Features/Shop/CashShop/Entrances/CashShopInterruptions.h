#pragma once

#include "Features/Shop/Offers/MerchandiseActivateService.h"
#include "Game/Interruptions/InterruptionManager.h"

// Offers that come up unasked.
namespace Nimb::Game {

struct CashShopAdvertisementArgument : InterruptionArgument {
    explicit CashShopAdvertisementArgument(CashShopInterruptionKey key) : Key(key) {}
    const CashShopInterruptionKey Key;
};

// At the start of the game, all of them wait for their turn.
class CashShopAdvertisementReserveDaemon : public Object {
public:
    CashShopAdvertisementReserveDaemon(const CashShopInterruptionTable& advertisements,
                                       InterruptionManager& interruptions, const Framework::IFeatureLock& featureLock);
};

// Shows one package after the other until the player buys one. Each comes once a day.
class CashShopAdvertisementInterruptionHandler : public Object, public IInterruptionHandler {
public:
    struct Services {
        const CashShopScriptRecord& Script;
        const MerchandiseAvailabilityRepo& Availabilities;
        const CashShopInterruptionTable& Advertisements;
        CashShopInterruptionDailySeenRegistry& Seen;
        const Calendar& Calendar;
        CashShopDetailPopupOpener& Popups;
        CashShopLoggingContextProvider& LoggingContexts;
    };

    explicit CashShopAdvertisementInterruptionHandler(const Services& services) : _services(services) {}

    void OnReserved(const SharedInterruptionArgument& argument) override;
    Task<> PlayAsync() override;

private:
    // Whether the player has bought it.
    Task<bool> ShowAsync(MerchandiseKey package);

    const Services& _services;
    CashShopInterruptionKey _cashShopInterruptionKey;
};

// Tells of an offer that has just begun.
class TimeDealPopupInterruptionHandler : public Object, public IInterruptionHandler {
public:
    TimeDealPopupInterruptionHandler(GameEventBus& gameEventBus, CashShopDetailPopupOpener& popups,
                                     const MerchandiseAvailabilityRepo& availabilities,
                                     CashShopLoggingContextProvider& loggingContexts)
        : _gameEventBus(gameEventBus),
          _popups(popups),
          _availabilities(availabilities),
          _loggingContexts(loggingContexts) {}

    void OnReserved(const SharedInterruptionArgument& argument) override;
    Task<> PlayAsync() override;

private:
    GameEventBus& _gameEventBus;
    CashShopDetailPopupOpener& _popups;
    const MerchandiseAvailabilityRepo& _availabilities;
    CashShopLoggingContextProvider& _loggingContexts;
    std::shared_ptr<const TimeDealPopupInterruptionArgs> _args;
};

}
