/*
 * Feeds the player's name, currencies and counters to pipe entrances. The constructor fills
 * _connections with one function per plug type. TryConnect looks up the plug's type, runs its
 * function and keeps the returned Subscription under the entrance, until Disconnect drops it. The
 * functions hold references to the records and services given to the constructor, and
 * subscriptions hold one to their entrance, so the former must outlive this source and an entrance
 * must be disconnected before it is destroyed.
 */
#include "Framework/Pipeline/Sources/GlobalSource.h"

#include "Base/Time/ClockUtils.h"
#include "Engine/Core/TypeName.h"
#include "Framework/Pipeline/Sources/PlugDefs.h"
#include "Framework/Pipeline/Sources/RecordSource.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Framework {

GlobalSource::GlobalSource(const IClock& clock, SignalBus& signalBus, const UserRecord& user,
                           const WalletRecord& wallet, DisplayRecordValue& display, const GeneralSettings& settings,
                           const IResidenceBlockPieceSupplyCalculator& supply,
                           const ITimeCurrencyStateCalculator& timeCurrencies)
    : _clock(clock), _display(display) {
    AddUserName(signalBus, user);
    AddDisplayedValues(settings, timeCurrencies);
    AddValuesToldOnce(wallet, supply);
}

namespace {

// Whatever fails leaves nothing connected.
template <class T, class Begin>
Subscription ConnectAs(IPipeEntrance<>& entrance, Begin begin) {
    // Done before OnConnect, so if this throws for an entrance that does not take T, there is no
    // OnConnect to undo.
    auto& typed = EntranceFor<T>(entrance);
    typed.OnConnect();
    try {
        return begin(typed);
    } catch (...) {
        typed.OnDisconnect();
        throw;
    }
}

}

// Given is the type that getValue returns, without const or reference, and the entrance has to
// take that type. std::invoke lets getValue be a lambda or a pointer to a member function.
template <class Plug, class Value, class GetValue>
void GlobalSource::Add(ObservableValue<Value>& value, GetValue getValue) {
    using Given = std::remove_cvref_t<std::invoke_result_t<GetValue, const Value&>>;
    _connections[typeid(Plug)] = [&value, getValue](IPipeEntrance<>& entrance) {
        return ConnectAs<Given>(entrance, [&](IPipeEntrance<Given>& typed) {
            // The subscription outlives this call, so it keeps its own copy of getValue; typed
            // refers to the entrance itself, not to a local.
            return value.Subscribe(
                [&typed, getValue](const Value& next) { typed.ProcessInput(std::invoke(getValue, next)); });
        });
    };
}

template <class Plug, class Value>
void GlobalSource::Add(ObservableValue<Value>& value) {
    Add<Plug>(value, [](const Value& same) { return same; });
}

// getValue runs at each connection, not when the source is built. The returned Subscription is
// empty, so a later change reaches the entrance only if it is connected again.
template <class Plug, class GetValue>
void GlobalSource::AddOnce(GetValue getValue) {
    using Given = std::invoke_result_t<GetValue>;
    _connections[typeid(Plug)] = [getValue](IPipeEntrance<>& entrance) {
        return ConnectAs<Given>(entrance, [&](IPipeEntrance<Given>& typed) {
            typed.ProcessInput(getValue());
            return Subscription();
        });
    };
}

void GlobalSource::AddUserName(SignalBus& signalBus, const UserRecord& user) {
    _connections[typeid(MyUserNamePlugDef)] = [&signalBus, &user](IPipeEntrance<>& entrance) {
        return ConnectAs<std::string>(entrance, [&](IPipeEntrance<std::string>& typed) {
            // The first name comes from the record and later ones from the signal itself, so the
            // record need not be up to date when the signal fires.
            typed.ProcessInput(user.Name);
            return signalBus.Subscribe<UIUserNameChangeSignal>(
                [&typed](const UIUserNameChangeSignal& signal) { typed.ProcessInput(signal.UserName); });
        });
    };
}

void GlobalSource::AddDisplayedValues(const GeneralSettings& settings,
                                      const ITimeCurrencyStateCalculator& timeCurrencies) {
    Add<GreenEssenceChangePlugDef>(_display.GreenEssence);
    Add<CrystalChangePlugDef>(_display.Crystal);
    Add<BlockPieceChangePlugDef>(_display.BlockPiece);
    Add<UILevelChangePlugDef>(_display.Level);
    Add<HappinessPointPlugDef>(_display.HappinessPoint);
    // Two plugs watch the same state. With Idle 2, Total 5 and a CleanRobotMaxCount of 5, this one
    // gives "2 / 5" and the next one true, as only Total counts towards the limit.
    Add<CleanRobotCountStateChangePlugDef>(_display.CleanRobotState, &CleanRobotSetCountState::ToDisplayString);
    Add<CleanRobotIsMaxPlugDef>(_display.CleanRobotState,
                                [&settings](const CleanRobotSetCountState& state) { return state.IsFull(settings); });
    Add<SpecialBlockGachaTicketChangePlugDef>(_display.SpecialBlockGachaTicketCount);
    Add<PerkPipoGachaTicketChangePlugDef>(_display.PerkPipoGachaTicketCount);
    Add<TourTicketChangePlugDef>(_display.TourTicketCount);
    Add<TourTokenChangePlugDef>(_display.TourToken);
    Add<PipoPickupChangePlugDef>(_display.PipoPickup);
    Add<RenovationPermitChangePlugDef>(_display.RenovationPermitCount);
    Add<CreatorCreditPlugDef>(_display.CreatorCredit);
    Add<VeskMasterLevelChangePlugDef>(_display.VeskMasterLevel);
    Add<VeskMasterExpChangePlugDef>(_display.VeskMasterExp);
    Add<BlockMileageChangePlugDef>(_display.BlockMileage);
    Add<CostumeMileageChangePlugDef>(_display.CostumeMileage);
    // The new amount serves only as a trigger. The entrance gets a whole TimeCurrencyState, worked
    // out afresh, and has to take that type rather than MultiPlayToken.
    Add<MultiPlayTokenChangePlugDef>(_display.MultiPlayToken, [&timeCurrencies](MultiPlayToken) {
        return timeCurrencies.Summary(TimeCurrencyType::MultiPlayToken);
    });
    Add<PlayConditionCurrentPlugDef>(_display.PlayConditionCurrent);
    Add<NameChangeTicketChangePlugDef>(_display.NameChangeTicket);
}

void GlobalSource::AddValuesToldOnce(const WalletRecord& wallet, const IResidenceBlockPieceSupplyCalculator& supply) {
    AddOnce<TotalBlockPiecePlugDef>([&wallet] { return wallet.BlockPiece.GetTotalValue(); });
    // The clock is read at the connection, so this amount and the time span below can rest on
    // slightly different moments.
    AddOnce<BlockPieceSupplyAmountPlugDef>(
        [this, &supply] { return supply.Summarize(ClockUtils::Now(_clock)).TotalBlockPiece; });
    AddOnce<BlockPieceSupplyTimePlugDef>([this, &supply] {
        const ResidenceBlockPieceSupplySummary summary = supply.Summarize(ClockUtils::Now(_clock));
        return UtcFromTo(summary.LastCollectedTime, summary.BeCollectibleTime);
    });
}

bool GlobalSource::TryConnect(const PlugDef& plugDef, IPipeEntrance<>& entrance) {
    const auto found = _connections.find(typeid(plugDef));
    if (found == _connections.end()) return false;
    // The right side runs first, so if it throws, no entry is left for the entrance.
    _subscriptions[&entrance] = found->second(entrance);
    return true;
}

void GlobalSource::Connect(const PlugDef& plugDef, IPipeEntrance<>& entrance) {
    if (!TryConnect(plugDef, entrance)) throw KeyNotFoundException(TypeName(typeid(plugDef)));
}

void GlobalSource::Disconnect(const PlugDef&, IPipeEntrance<>& entrance) {
    // Dropping the subscription before OnDisconnect keeps later values from reaching an entrance
    // that has been told it is disconnected.
    _subscriptions.erase(&entrance);
    entrance.OnDisconnect();
}

namespace {

// Registering a plug gives it no value by itself: TryConnect finds only what the constructor has
// put into _connections.
const RegisterPlugs<
    MyUserNamePlugDef, GreenEssenceChangePlugDef, CrystalChangePlugDef, BlockPieceChangePlugDef, UILevelChangePlugDef,
    HappinessPointPlugDef, CleanRobotCountStateChangePlugDef, CleanRobotIsMaxPlugDef,
    SpecialBlockGachaTicketChangePlugDef, PerkPipoGachaTicketChangePlugDef, TourTicketChangePlugDef,
    TourTokenChangePlugDef, PipoPickupChangePlugDef, RenovationPermitChangePlugDef, CreatorCreditPlugDef,
    VeskMasterLevelChangePlugDef, VeskMasterExpChangePlugDef, BlockMileageChangePlugDef, CostumeMileageChangePlugDef,
    MultiPlayTokenChangePlugDef, PlayConditionCurrentPlugDef, NameChangeTicketChangePlugDef, TotalBlockPiecePlugDef,
    BlockPieceSupplyAmountPlugDef, BlockPieceSupplyTimePlugDef, BlockPieceRewardChangePlugDef, LikeChangePlugDef,
    SiteSizePlugDef, PlayConditionDescAndProgressPlugDef>
    registeredPlayerPlugs;

}

}
