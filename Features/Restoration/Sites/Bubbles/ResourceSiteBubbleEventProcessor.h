/*
 * Declares the link between an open bubble and the player's robots, items and essence. The stored
 * bubble, site and mode describe one connection, made by Connect and ended by DisconnectAndPurge,
 * and the subscriptions last just as long.
 */
#pragma once

#include <optional>

#include "Engine/Core/Event.h"
#include "Features/Restoration/Sites/Bubbles/UIResourceSiteBubblePresenter.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Engine {
class SignalBus;
}

namespace Nimb::Game {

// Keeps the open bubble up to date with what the player has.
class ResourceSiteBubbleEventProcessor : public Object {
public:
    // Stores references alone, so what is passed here must outlive this object.
    ResourceSiteBubbleEventProcessor(SignalBus& signalBus, TransactionNotifier& notifier, const SiteWorkCosts& costs,
                                     const EnoughChecker& enoughChecker, const CleanRobotRecordSet& robots,
                                     const FunctionalItemInventory& functionalItems)
        : _signalBus(signalBus),
          _notifier(notifier),
          _costs(costs),
          _enoughChecker(enoughChecker),
          _robots(robots),
          _functionalItems(functionalItems) {}

    void Connect(const SiteLayout& siteLayout, UIResourceSiteBubblePresenter& bubble, SiteBubbleEntrance entrance);
    void DisconnectAndPurge();

private:
    void Load(SiteBubbleEntrance entrance);
    void Subscribe();
    bool IsCleanRobotAffordable() const;
    int CountOwned(const ItemKeyAndAmount& item) const;
    void RefreshPrice();
    void RefreshItems();
    void HandleAddCleanRobot();

    SignalBus& _signalBus;
    TransactionNotifier& _notifier;
    const SiteWorkCosts& _costs;
    const EnoughChecker& _enoughChecker;
    const CleanRobotRecordSet& _robots;
    const FunctionalItemInventory& _functionalItems;

    // Null before Connect and after DisconnectAndPurge.
    Handle<UIResourceSiteBubblePresenter> _bubble;
    SiteLayout _site;
    // Chosen in Connect and not worked out again, so later refreshes follow the mode that the
    // bubble was loaded with.
    ResourceSiteBubbleMode _mode{};
    Subscriptions _changes;
};

}
