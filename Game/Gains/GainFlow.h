#pragma once

#include <map>

#include "Base/Records/RewardGroup.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/Vector.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Notices/GameServices.h"
#include "Framework/Widgets/PlayerServices.h"
#include "Game/Gains/Fwd.h"

namespace Nimb::Game {

class GainEffectPlayer;
struct CurrencyState;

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
    GainFlow(GainEffectPlayer& player, Framework::IItemIconRepo& icons, const WalletRecord& wallet,
             SignalBus& signalBus, DisplayRecordValue& display, const UserRecord& user,
             const VeskMasterRewardRecord& veskMaster, const SeasonCurrencyRecordSet& seasonCurrencies,
             const TimeCurrencyRecord& timeCurrencies)
        : _player(player),
          _icons(icons),
          _wallet(wallet),
          _signalBus(signalBus),
          _display(display),
          _user(user),
          _veskMaster(veskMaster),
          _seasonCurrencies(seasonCurrencies),
          _timeCurrencies(timeCurrencies) {}

    // Holds the source for as long as its effects fly, and longer if the caller wants it.
    Subscription IssueToken(GainEffectSource source);
    bool IsAlive(GainEffectSource source) const;

    // Side by side, one after the other. Ends with the last one.
    Task<> RunAsync(RewardGroup rewards, Vector2 hudPosition);
    Task<> RunAsync(RewardPair reward, Vector2 hudPosition, float startDelay = 0);
    Task<> RunWithTrackingAsync(GainEffectSource source, RewardGroup rewards, Vector2 hudPosition);

private:
    void Land(GainEffectType type, const RewardPair& reward, const CurrencyState& wallet);

    GainEffectPlayer& _player;
    Framework::IItemIconRepo& _icons;
    const WalletRecord& _wallet;
    SignalBus& _signalBus;
    DisplayRecordValue& _display;
    const UserRecord& _user;
    const VeskMasterRewardRecord& _veskMaster;
    const SeasonCurrencyRecordSet& _seasonCurrencies;
    const TimeCurrencyRecord& _timeCurrencies;
    std::map<GainEffectSource, int> _alive;
};

}
