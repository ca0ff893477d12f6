#pragma once

#include <functional>
#include <typeindex>
#include <unordered_map>

#include "Base/Time/Clock.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/SignalBus.h"
#include "Framework/Pipeline/Sources/ISource.h"
#include "Framework/Pipeline/Sources/PlayerValues.h"
#include "Model/Records/Display/DisplayRecordValue.h"

namespace Nimb::Framework {

// Knows the player's name, currencies, levels and counters.
class GlobalSource : public IGlobalSource {
public:
    using Interfaces = Types<IGlobalSource, ISource>;

    GlobalSource(const IClock& clock, SignalBus& signalBus, const UserRecord& user, const WalletRecord& wallet,
                 DisplayRecordValue& display, const GeneralSettings& settings,
                 const IResidenceBlockPieceSupplyCalculator& supply,
                 const ITimeCurrencyStateCalculator& timeCurrencies);

    bool TryConnect(const PlugDef& plugDef, IPipeEntrance<>& entrance) override;
    // Throws a KeyNotFoundException for a plug that it does not know.
    void Connect(const PlugDef& plugDef, IPipeEntrance<>& entrance) override;
    void Disconnect(const PlugDef& plugDef, IPipeEntrance<>& entrance) override;

private:
    // Pushes the value as it is, and returns what pushes the next ones.
    using Begin = std::function<Subscription(IPipeEntrance<>& entrance)>;

    void AddDisplayedValues(const GeneralSettings& settings, const ITimeCurrencyStateCalculator& timeCurrencies);
    void AddUserName(SignalBus& signalBus, const UserRecord& user);
    void AddValuesToldOnce(const WalletRecord& wallet, const IResidenceBlockPieceSupplyCalculator& supply);

    template <class Plug, class Value>
    void Add(ObservableValue<Value>& value);
    // The plug gives what the function makes of the value.
    template <class Plug, class Value, class GetValue>
    void Add(ObservableValue<Value>& value, GetValue getValue);
    template <class Plug, class GetValue>
    void AddOnce(GetValue getValue);

    const IClock& _clock;
    DisplayRecordValue& _display;
    std::unordered_map<std::type_index, Begin> _connections;
    std::unordered_map<const IPipeEntrance<>*, Subscription> _subscriptions;
};

}
