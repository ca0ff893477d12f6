/*
 * Fills the bubble for one site and then refreshes the parts of it that depend on what the player
 * has. Connect stores the bubble, site and mode, loads once and subscribes; after that, signals
 * and commands call the refresh methods, which read that stored state. DisconnectAndPurge ends
 * this and must come before the next Connect, since Connect itself drops no earlier subscriptions.
 */
#include "Features/Restoration/Sites/Bubbles/ResourceSiteBubbleEventProcessor.h"

#include "Base/Scenes/DisplaySignals.h"
#include "Engine/Injection/SignalBus.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"

namespace Nimb::Game {

void ResourceSiteBubbleEventProcessor::Connect(const SiteLayout& siteLayout, UIResourceSiteBubblePresenter& bubble,
                                               SiteBubbleEntrance entrance) {
    _bubble = bubble;
    _site = siteLayout;
    _mode = _costs.GetMode(siteLayout);
    // Loads before subscribing, so that the refreshes work on a bubble that already has its
    // contents.
    Load(entrance);
    Subscribe();
}

void ResourceSiteBubbleEventProcessor::Load(SiteBubbleEntrance entrance) {
    const ResourceSiteBubbleContents contents{_mode, _costs.GetNeedTime(_site), IsCleanRobotAffordable(), entrance};
    if (_mode == ResourceSiteBubbleMode::Restrict) {
        const ItemKeyAndAmount item = _costs.GetNeedItem(_site);
        _bubble->LoadContents_Restrict(contents, item, CountOwned(item));
    } else {
        const GreenEssence price = _costs.GetPrice(_site);
        _bubble->LoadContents(contents, price, _enoughChecker.Check(price));
    }
}

void ResourceSiteBubbleEventProcessor::Subscribe() {
    // Starting work can take the last idle robot and finishing can free one, so both commands ask
    // the same question.
    const auto refreshRobots = [this] { _bubble->RefreshCleanRobotAffordability(IsCleanRobotAffordable()); };
    _changes += _signalBus.Subscribe<UIGreenEssenceChangedSignal>([this](const auto&) { RefreshPrice(); });
    _changes += _notifier.Subscribe<FinishWorkCleanRobotCommand>(refreshRobots);
    _changes += _notifier.Subscribe<StartWorkCleanRobotCommand>(refreshRobots);
    _changes += _notifier.Subscribe<AddCleanRobotCommand>([this] { HandleAddCleanRobot(); });
    _changes += _notifier.Subscribe<UpdateFunctionalItemAmountCommand>([this] { RefreshItems(); });
}

void ResourceSiteBubbleEventProcessor::DisconnectAndPurge() {
    // The callbacks follow _bubble without a test, so they are ended before it becomes null.
    _changes.Dispose();
    // With no bubble connected this line does nothing, so a repeated call, or one before the first
    // Connect, is allowed.
    if (const auto bubble = std::exchange(_bubble, nullptr)) bubble->Purge();
}

bool ResourceSiteBubbleEventProcessor::IsCleanRobotAffordable() const { return _robots.ToCountState().HasIdle(); }

int ResourceSiteBubbleEventProcessor::CountOwned(const ItemKeyAndAmount& item) const {
    return _functionalItems[FunctionalItemKey(item.Key.Value)];
}

void ResourceSiteBubbleEventProcessor::RefreshPrice() {
    // In Restrict mode Load gave the bubble an item and no price, so there is none to refresh.
    if (_mode != ResourceSiteBubbleMode::Clean) return;
    _bubble->RefreshGreenEssencePriceAffordability(_enoughChecker.Check(_costs.GetPrice(_site)));
}

void ResourceSiteBubbleEventProcessor::RefreshItems() {
    if (_mode != ResourceSiteBubbleMode::Restrict) return;
    const ItemKeyAndAmount item = _costs.GetNeedItem(_site);
    _bubble->RefreshFunctionalItemAmount(item, CountOwned(item));
}

void ResourceSiteBubbleEventProcessor::HandleAddCleanRobot() {
    _bubble->TryCloseCleanRobotListPopup();
    _bubble->RefreshCleanRobotAffordability(IsCleanRobotAffordable());
    _bubble->PlayCollectToCleanAnimation();
}

}
