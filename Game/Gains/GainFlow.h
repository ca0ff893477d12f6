#pragma once

#include <map>

#include "Base/Records/RewardGroup.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/Vector.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Notices/GameServices.h"
#include "Framework/Widgets/Currencies/TopCurrencyListOpener.h"
#include "Framework/Widgets/PlayerServices.h"
#include "Game/Gains/GainEffectPlayer.h"

namespace Nimb::Game {

class GainEffectSettings;
class ItemGainToastSpawner;
struct CurrencyState;

struct GainOptions {
    float StartDelay = 0;
    GainPace Pace = {};
    // What the screen shall show, instead of what the player has when the first picture arrives.
    std::shared_ptr<const CurrencyState> WalletOverride = {};
};

enum class GainEffectSource {
    ShopProduction,
    ResidenceProduction,
    BlueprintSellReward,
    HarvestResourceSite,
    ActivateSpecialBuilding,
    CollectBasePart,
    CleanResourceSite
};

// Nothing for an item that does not fly anywhere.
std::optional<GainEffectType> TryToGainEffectType(const ItemKey& item);

// Shows what the player has gained, from a place on the screen. The records know of it already; the screen shows the
// new amount when the first picture arrives.
class GainFlow : public Object {
public:
    GainFlow(GainEffectPlayer& player, GainEffectTargetRegistry& targets, const ItemGainToastSpawner& toasts,
             Framework::IItemIconRepo& icons, const WalletRecord& wallet, SignalBus& signalBus,
             DisplayRecordValue& display, const UserRecord& user, const VeskMasterRewardRecord& veskMaster,
             const SeasonCurrencyRecordSet& seasonCurrencies, const TimeCurrencyRecord& timeCurrencies,
             const GainEffectSettings& settings)
        : _player(player),
          _targets(targets),
          _toasts(toasts),
          _icons(icons),
          _wallet(wallet),
          _signalBus(signalBus),
          _display(display),
          _user(user),
          _veskMaster(veskMaster),
          _seasonCurrencies(seasonCurrencies),
          _timeCurrencies(timeCurrencies),
          _settings(settings) {}

    // Holds the source for as long as its effects fly, and longer if the caller wants it.
    Subscription IssueToken(GainEffectSource source);
    bool IsAlive(GainEffectSource source) const;

    // Side by side, one after the other. Ends with the last one.
    Task<> RunAsync(RewardGroup rewards, Vector2 hudPosition, GainPace pace = {});
    Task<> RunAsync(RewardPair reward, Vector2 hudPosition, GainOptions options = {});
    Task<> RunWithTrackingAsync(GainEffectSource source, RewardGroup rewards, Vector2 hudPosition, GainPace pace = {});

    // A toast shows where blueprints are built.
    Task<> RunBlueprintAsync(Vector2 hudPosition);
    // These end when the first picture arrives. Who calls them shows the new amount.
    Task<> RunMasteryPointAsync(Vector2 hudPosition, int amount);
    Task<> RunVeskPassExpAsync(Vector2 hudPosition, int amount);
    Task<> RunAchievementPointAsync(Sprite* icon, Vector2 hudPosition, int amount);

    // For screens without the head-up display: a list of what is gained comes with it, and stays for a moment.
    Task<> RunWithTopCurrencyListAsync(Framework::TopCurrencyListOpener& currencyListOpener,
                                       UICurrencyType currencyFlags, RectTransform& parent, RewardGroup rewards,
                                       Vector2 hudPosition, Alignment childAlignment = Alignment::MiddleCenter,
                                       float startDelay = 0);
    // Gains fly to the list for as long as these are kept.
    std::vector<Subscription> RegisterTargets(const Framework::UITopCurrencyList& list, const RewardGroup& rewards,
                                              UICurrencyType shown);

private:
    Sprite* IconOf(const ItemKey& item) const;
    void Land(GainEffectType type, const RewardPair& reward, const CurrencyState& wallet);

    GainEffectPlayer& _player;
    GainEffectTargetRegistry& _targets;
    const ItemGainToastSpawner& _toasts;
    Framework::IItemIconRepo& _icons;
    const WalletRecord& _wallet;
    SignalBus& _signalBus;
    DisplayRecordValue& _display;
    const UserRecord& _user;
    const VeskMasterRewardRecord& _veskMaster;
    const SeasonCurrencyRecordSet& _seasonCurrencies;
    const TimeCurrencyRecord& _timeCurrencies;
    const GainEffectSettings& _settings;
    std::map<GainEffectSource, int> _alive;
};

}
