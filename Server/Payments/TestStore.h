#pragma once

#include <filesystem>
#include <mutex>
#include <set>
#include <string>

#include "CorvishSDK/Core/BillingListener.h"
#include "Data/Preferences/Sqlite.h"
#include "Server/Calls/GameCalls.h"

namespace Nimb::Server {

// Stands in for the store of a phone, and charges nothing. Like that one it belongs to the device, whoever plays there.
// Takes and gives JSON; its answers are those that games hear from a phone. May be used from several threads.
class TestStore {
public:
    TestStore(const std::filesystem::path& file, std::string_view offers, const Credentials& credentials,
              ServerClock clock);

    // All that is sold, and what the device has bought and not used up.
    std::string List(std::string_view request);
    // The player looks at the price. What he does then belongs to this order, so that it happens once.
    std::string Open(std::string_view request);
    std::string Pay(std::string_view request);
    // The game has given him what he paid for.
    std::string Consume(std::string_view request) { return Finish(request, State::Consumed); }
    std::string Acknowledge(std::string_view request) { return Finish(request, State::Acknowledged); }

    // Nobody comes for what such a player has paid. The device can buy it again.
    void Forget(const std::string& account);
    // The villages have lost all but these, and get the others again.
    void GiveAgain(const std::set<std::string>& ordersLeft);

    // What games do without asking their players: "now", "later" or "cancel". They ask when it is empty.
    void SetOutcome(std::string outcome);
    void SettleLatePayments();

private:
    enum class State { Open, Late, Paid, Acknowledged, Consumed };
    struct Order {
        std::string Number, Account, Product;
        std::int64_t Time = 0;
        TestStore::State State = State::Open;
    };

    const CorvishSDK::ProductDetails* FindOffer(const std::string& productId) const;
    // Empty for an order that nobody has begun.
    std::vector<Order> Find(const char* column, const std::string& value);
    std::vector<Order> OwnedBy(const std::string& device);
    void SetState(const std::string& number, State state);
    std::string Finish(std::string_view request, State state);
    CorvishSDK::Purchase Describe(const Order& order) const;

    std::mutex _mutex;
    Data::SqliteConnection _file;
    const std::vector<CorvishSDK::ProductDetails> _offers;
    const Credentials& _credentials;
    const ServerClock _clock;
    std::string _outcome;
};

}
