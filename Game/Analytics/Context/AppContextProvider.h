#pragma once

#include "CorvishSDK/Core/JsonUtil.h"
#include "Data/Tables/Fwd.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Analytics/Fwd.h"

namespace Nimb::Game {

class TimeCurrencyUpdateDaemon;

// Keeps what events and requests say of the player's state up to date, for as long as the main scene lives.
class AppContextProvider : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    AppContextProvider(const RecordCollection& records, TransactionNotifier& notifier, GlobalEventBus& globalEventBus,
                       const SeasonTable& seasons, TimeCurrencyUpdateDaemon& timeCurrencies, const IClock& clock);
    void Dispose() override { _subscriptions.Dispose(); }

    // Declares the fields, so that events have them from the start. Does something only the first time.
    static void InitAppContextFields();

private:
    using JsonValue = CorvishSDK::JsonValue;

    void UpdateFields();
    JsonValue::Map ReadFields() const;
    std::string SeasonKey() const;
    bool IsMember() const;
    void PublishSnapshot() const;
    void HandleOnTransactionNotified(const Transaction& transaction);

    const RecordCollection& _records;
    const SeasonTable& _seasons;
    const IClock& _clock;
    // It changes only with a restart of the game.
    const std::string _resourceKey;
    // What was told last.
    JsonValue::Map _told;
    Subscriptions _subscriptions;
};

}
