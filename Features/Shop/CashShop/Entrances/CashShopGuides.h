/*
 * Three providers, one for each guide type, turn a guide entry into an action that opens the shop.
 * The group provider works alone, since it focuses a group and resolves its new dot. The periodic
 * and membership providers share a base that finds the right tab and opens the shop there. They
 * hold their services by reference, and the actions point back to the provider, so both have to
 * outlive any action handed out.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Shop/Fwd.h"
#include "Game/Openers/Guides.h"
#include "Game/Openers/Shops.h"

// Lead players to the shop who lack what it sells.
namespace Nimb::Game {

// Reads the entry's value as a group key, and gives an action only if the shop is unlocked and
// both the group and its displayed package are available.
class AcquisitionGuideActionProvider_CashShopGroup : public Object, public IAcquisitionGuideActionProvider {
public:
    using Interfaces = Types<IAcquisitionGuideActionProvider>;
    AcquisitionGuideActionProvider_CashShopGroup(ICashShopOpener& opener, const Framework::IFeatureLock& featureLock,
                                                 const MerchandiseAvailabilityRepo& repo,
                                                 CashShopPanelNewDotService& newDots)
        : _opener(opener), _featureLock(featureLock), _repo(repo), _newDots(newDots) {}

    AcquisitionGuideType Type() const override { return AcquisitionGuideType::CashShopGroup; }
    TextKey ActionButtonTextKey() const override;
    // Judges the moment of the call. The action does not check again when it runs, so it should
    // not be kept for long.
    std::optional<Action> TryGetAction(const AcquisitionGuideEntry& entry) override;

private:
    ICashShopOpener& _opener;
    const Framework::IFeatureLock& _featureLock;
    const MerchandiseAvailabilityRepo& _repo;
    CashShopPanelNewDotService& _newDots;
};

// Something that has a tab of its own.
class AcquisitionGuideActionProvider_CashShopTab : public Object, public IAcquisitionGuideActionProvider {
public:
    AcquisitionGuideActionProvider_CashShopTab(ICashShopOpener& opener, const Framework::IFeatureLock& featureLock,
                                               const CashShopScriptRecord& script)
        : _opener(opener), _featureLock(featureLock), _script(script) {}

    // Does the whole search for the derived classes, which add only their type, their button text
    // and Sells.
    std::optional<Action> TryGetAction(const AcquisitionGuideEntry& entry) override;

protected:
    // Called for one tab after another until one answers true, so it should change nothing. The
    // key is the entry's raw text, which each class turns into its own kind of key.
    virtual bool Sells(const CashShopTabInfo& tab, const std::string& key) const = 0;

private:
    ICashShopOpener& _opener;
    const Framework::IFeatureLock& _featureLock;
    const CashShopScriptRecord& _script;
};

// Looks only at the goods that the tab table lists. Whether they can be bought just now is not
// asked, so the action may lead to a tab where they are unavailable.
class AcquisitionGuideActionProvider_CashShopPeriodic : public AcquisitionGuideActionProvider_CashShopTab {
public:
    using Interfaces = Types<IAcquisitionGuideActionProvider>;
    using AcquisitionGuideActionProvider_CashShopTab::AcquisitionGuideActionProvider_CashShopTab;

    AcquisitionGuideType Type() const override { return AcquisitionGuideType::CashShopPeriodic; }
    TextKey ActionButtonTextKey() const override;

private:
    bool Sells(const CashShopTabInfo& tab, const std::string& key) const override;
};

// Takes the repo besides the script, because it is the repo that tells which membership a tab
// displays.
class AcquisitionGuideActionProvider_CashShopMembership : public AcquisitionGuideActionProvider_CashShopTab {
public:
    using Interfaces = Types<IAcquisitionGuideActionProvider>;
    AcquisitionGuideActionProvider_CashShopMembership(ICashShopOpener& opener,
                                                      const Framework::IFeatureLock& featureLock,
                                                      const CashShopScriptRecord& script,
                                                      const MerchandiseAvailabilityRepo& repo)
        : AcquisitionGuideActionProvider_CashShopTab(opener, featureLock, script), _repo(repo) {}

    AcquisitionGuideType Type() const override { return AcquisitionGuideType::CashShopMembership; }
    TextKey ActionButtonTextKey() const override;

private:
    // The one that is on show there.
    bool Sells(const CashShopTabInfo& tab, const std::string& key) const override;

    // Kept here rather than in the base, as the search for periodic goods does without it.
    const MerchandiseAvailabilityRepo& _repo;
};

}
