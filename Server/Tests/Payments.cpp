/*
 * Takes purchases from the store's endpoints to the game server's calls and checks what the player
 * gets for them. Join supplies a player with his mid, Pay opens, pays and consumes an order tied
 * to that mid and wraps its payload as a receipt, and Buy hands the receipt in and returns the
 * error. An order has to be opened before it is paid, and a paid one blocks the product until it
 * is consumed or given up. The tests move the clock, restart the server or delete its saves
 * between these steps.
 */
#include <fmt/format.h>

#include "Base/Time/GameDateConverter.h"
#include "CorvishSDK/Core/Ciphers.h"
#include "Engine/Records/Json.h"
#include "Saves.pb.h"
#include "Server/Accounts/Credentials.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Tests/ServerTest.h"

namespace Nimb::Server {

using namespace Protocol;

// What players say that they have paid.
class Payments : public ServerTest {
protected:
    // The mid stays beside the player because the store's account is derived from it. It is known
    // only after the world has been entered, which Join does.
    struct Payer {
        TestPlayer Player;
        std::string Mid = {};
    };
    Payer Join() {
        Payer payer{NewPlayer()};
        payer.Mid = payer.Player.Enter().simpleuserinfo().mid();
        return payer;
    }
    // Puts the braces and the device around bare members, so callers pass "product":"crystals_100"
    // without braces or a comma at either end.
    std::string Ask(const char* path, const std::string& members) const {
        return Post(std::string("/store/") + path, R"({"device":"phone",)" + members + "}");
    }
    // The receipt of a purchase that was paid at once.
    ProtoCashShopPaymentInfo Pay(const Payer& payer, const std::string& product) const {
        // The store knows the payer as the hex SHA-1 of his mid. LeaveWithTheirPayer derives the
        // account in the same way, and the two have to agree.
        const std::string account = CorvishSDK::ToHex(CorvishSDK::Sha1(payer.Mid));
        const std::string order =
            TextIn(Ask("open", R"("product":")" + product + R"(","account":")" + account + "\""), "order");
        const std::string paid = Ask("pay", R"("order":")" + order + R"(","payment":"now")");
        // The 10 is the length of "payload": with its quotes and colon, so the text starts at the
        // value itself.
        const std::string payload = paid.substr(paid.find(R"("payload":)") + 10);
        ProtoCashShopPaymentInfo payment;
        // The payload reaches up to the first quote followed by a closing brace, and the + 2 keeps
        // these two characters.
        payment.set_receipt(R"({"Payload":)" + Json::Write(payload.substr(0, payload.find("\"}") + 2)) + "}");
        // Otherwise the store sells no other.
        Ask("consume", R"("order":")" + order + "\"");
        // No purchase call has been made yet, so a test decides who hands the payment in, when and
        // how often.
        return payment;
    }
    // The error, or nothing.
    static std::string Buy(Payer& payer, const char* key, const ProtoCashShopPaymentInfo& payment,
                           ProtoMerchandiseKind kind = PACKAGE) {
        ProtoBuyMerchandiseByCashReq request;
        request.set_key(key);
        // PACKAGE suits what is bought once, such as Crystals100. DailyCrystals has to be asked
        // for as PERIODIC.
        request.set_merchandisekind(kind);
        *request.mutable_paymentinfo() = payment;
        payer.Player.Call(Rpcs::BuyMerchandiseByCash, request);
        return payer.Player.Error;
    }
    // Enters the world anew, so the figure comes from the server's answer at that moment. Only the
    // paid amount is read: free crystals do not count, and a player without a crystal entry has 0.
    static std::int64_t CrystalsOf(Payer& payer) {
        const ProtoEnterWorld2Res world = payer.Player.Enter();
        for (const auto& currency : world.currencyinfos()) {
            if (currency.currencytype() == ProtoCurrencyType::Crystal) return currency.paidamount();
        }
        return 0;
    }
};

// Buy returns a std::string, so EXPECT_EQ compares these by their content. Two of the bare
// pointers would be compared by address.
constexpr const char *notGenuine = "SVR_ERROR_53813_FAIL_TO_VERIFY_RECEIPT",
                     *alreadyTaken = "SVR_ERROR_53815_ALREADY_COMPLETED_RECEIPT",
                     *ofSomebodyElse = "SVR_ERROR_53822_RECEIPT_BELONG_TO_OTHER_USER";

// Four refusals come before the rightful purchase, which still has to succeed: a refused attempt
// must not use the receipt up.
TEST_F(Payments, CountOnceAndForThePayerAlone) {
    Payer payer = Join(), thief = Join();
    const ProtoCashShopPaymentInfo payment = Pay(payer, "crystals_100");
    EXPECT_EQ(ofSomebodyElse, Buy(thief, "Crystals100", payment));
    EXPECT_EQ(notGenuine, Buy(payer, "Crystals1200", payment));
    EXPECT_EQ(notGenuine, Buy(payer, "Essence", payment)) << "That is not sold for money.";
    ProtoCashShopPaymentInfo forged = payment;
    std::string& receipt = *forged.mutable_receipt();
    // Only the product's name changes, 12 characters for 12, and the rest of the receipt stays as
    // the store issued it. If the name were not found, replace would throw, so the test cannot
    // pass with an unchanged receipt.
    receipt.replace(receipt.find("crystals_100"), 12, "crystals_550");
    EXPECT_EQ(notGenuine, Buy(payer, "Crystals550", forged));
    EXPECT_EQ(0, CrystalsOf(payer) + CrystalsOf(thief));

    EXPECT_EQ("", Buy(payer, "Crystals100", payment));
    EXPECT_EQ(alreadyTaken, Buy(payer, "Crystals100", payment));
    // A receipt that was remembered in memory alone would be accepted again after this.
    Restart();
    EXPECT_EQ(alreadyTaken, Buy(payer, "Crystals100", payment));
    // The receipt was handed in three times by its payer, and 100 rather than 300 shows that it
    // counted once.
    EXPECT_EQ(100, CrystalsOf(payer));
}

// Nobody else could collect it, and the store sells no other until somebody does.
TEST_F(Payments, LeaveWithTheirPayer) {
    const Payer payer = Join();
    const auto open = [&](const std::string& account) {
        return Ask("open", R"("product":"crystals_100","account":")" + account + "\"");
    };
    const std::string account = CorvishSDK::ToHex(CorvishSDK::Sha1(payer.Mid));
    // A payment that is still to come holds the product as well: the next order for another
    // account comes back empty.
    Ask("pay", R"("order":")" + TextIn(open(account), "order") + R"(","payment":"later")");
    EXPECT_EQ("", TextIn(open("another"), "order"));
    // The payer is const here, so a copy of his player makes the call.
    TestPlayer(payer.Player).Call(Rpcs::QuitGameAccount);
    EXPECT_NE("", TextIn(open("another"), "order"));

    // Now the payment is made after the account has been given up, so quitting can no longer
    // release the product.
    Ask("pay", R"("order":")" + TextIn(open(account), "order") + R"(","payment":"now")");
    EXPECT_EQ("", TextIn(open("another"), "order"));
    // The key from the server's own store yields a refresh token for the mid, as the payer's
    // device would hold one. Its refresh releases the product: the order before it is refused, the
    // one after it granted.
    const Credentials credentials(PlayerStore(folder / "players.db", {}).Setting("key", nullptr));
    Post("/v3/refresh",
         fmt::format(R"({{"mid":"{}","refresh_token":"{}"}})", payer.Mid, credentials.RefreshToken(payer.Mid)));
    EXPECT_NE("", TextIn(open("another"), "order"))
        << "He has heard too late that another device has deleted his account.";
}

TEST_F(Payments, ComeAgainToAVillageThatHasLostThem) {
    Payer payer = Join();
    EXPECT_EQ("", Buy(payer, "Crystals100", Pay(payer, "crystals_100")));
    // This parts what comes back from what is lost. Without players.db the payer has the 100 from
    // before it again, while the 550 and the newcomer's 1200 from after it turn up as open
    // purchases.
    Restart();
    EXPECT_EQ("", Buy(payer, "Crystals550", Pay(payer, "crystals_550")));
    Payer newcomer = Join();
    EXPECT_EQ("", Buy(newcomer, "Crystals1200", Pay(newcomer, "crystals_1200")));
    // The ports are read while the server still exists and are used again, so that the players
    // reach the new one. The server has to go before its files do, as it works with them.
    const auto lose = [&](const std::vector<const char*>& files) {
        const int http = server->HttpPort(), game = server->GamePort();
        server.reset();
        for (const char* file : files) std::filesystem::remove(folder / file);
        Start(http, game);
    };
    lose({"players.db"});
    EXPECT_EQ(100, CrystalsOf(payer));
    // Product names that stand before the purchases in the answer must not count as bought.
    const std::string list = Ask("list", R"("product":"")"), purchases = list.substr(list.find("\"purchases\""));
    EXPECT_EQ("crystals_550", TextIn(purchases, "productId"));
    EXPECT_NE(std::string::npos, purchases.find("crystals_1200")) << "He begins anew, but not without it.";
    EXPECT_EQ(std::string::npos, purchases.find("crystals_100"));

    lose({"players.db", "players.db.copy"});
    EXPECT_NE("", TextIn(Ask("open", R"("product":"crystals_550","account":"another")"), "order"))
        << "Nobody is known any more who could collect the other one.";
}

// A late payment may come before the player has looked at the new season's pass.
TEST_F(Payments, BringThePassThatIsOn) {
    Payer payer = Join();
    const int last = payer.Player.Call(Rpcs::GetVeskPassInfo).veskpasskey();
    ProtoBuyVeskPassByCashReq request;
    request.set_uiveskpasskey(last);
    *request.mutable_paymentinfo() = Pay(payer, "season_pass");
    // The request still names the pass of 90 days ago, and by now another one is on. The purchase
    // has to activate that one.
    Wait(Seconds::_1Day * 90);
    payer.Player.Call(Rpcs::BuyVeskPassByCash, request);
    EXPECT_EQ("", payer.Player.Error);
    const ProtoGetVeskPassInfoRes pass = payer.Player.Call(Rpcs::GetVeskPassInfo);
    EXPECT_NE(last, pass.veskpasskey());
    EXPECT_TRUE(pass.isactivatedveskpass());
}

TEST_F(Payments, BringSomethingEachDay) {
    Payer payer = Join();
    EXPECT_EQ("", Buy(payer, "DailyCrystals", Pay(payer, "daily_crystals"), PERIODIC));
    EXPECT_EQ(50, CrystalsOf(payer));
    ProtoReceiveDailyRewardOfMerchandisePeriodicReq request;
    request.set_key("DailyCrystals");
    const auto receive = [&] {
        payer.Player.Call(Rpcs::ReceiveDailyRewardOfPeriodicMerchandise, request);
        return payer.Player.Error.empty();
    };
    const int mails = payer.Player.Call(Rpcs::GetMailList).mails_size();
    EXPECT_TRUE(receive());
    EXPECT_FALSE(receive());
    const auto letters = payer.Player.Call(Rpcs::GetMailList).mails();
    EXPECT_EQ(mails + 1, letters.size());
    EXPECT_TRUE(std::ranges::any_of(
        letters, [](const ProtoMail& mail) { return mail.sender().find("Mail.Deal.") != std::string::npos; }));
    // The reward is given 30 seconds before the day is full, but it is the next day's: when those
    // 30 seconds have passed, there is no other.
    Wait(Seconds::_1Day - Seconds(30));
    EXPECT_TRUE(receive()) << "The player's clock may have passed midnight.";
    Wait(Seconds(30));
    EXPECT_FALSE(receive());
    Wait(Seconds::_1Day * 28);
    EXPECT_TRUE(receive());
    // Who pays for the next month too early loses no day.
    EXPECT_EQ("", Buy(payer, "DailyCrystals", Pay(payer, "daily_crystals"), PERIODIC));
    // Counted from the first purchase, the clock goes from day 29 to day 59 and then to day 60.
    // Twice 30 days end at 60, so day 59 still brings something. A month that began anew on day 29
    // would have ended at 59.
    Wait(Seconds::_1Day * 30);
    EXPECT_TRUE(receive());
    Wait(Seconds::_1Day);
    EXPECT_FALSE(receive());
}

TEST_F(Payments, MakeMembersForAMonth) {
    Payer payer = Join();
    ProtoBuySubscriptionByCashReq request;
    request.set_merchandisekey("FriendMonthly");
    *request.mutable_paymentinfo() = Pay(payer, "friend_monthly");
    const auto bought = payer.Player.Call(Rpcs::BuySubscriptionByCash, request).gamesubscriptioninfo();
    EXPECT_EQ("Friend", bought.membershipkey());
    // The expiry can be compared exactly because the server's clock is the test's own now, which
    // moves only when a test waits.
    EXPECT_EQ((now + Seconds::_1Day * 30).GetValue(), bought.benefitexpiretime());
    payer.Player.Call(Rpcs::BuySubscriptionByCash, request);
    EXPECT_EQ(alreadyTaken, payer.Player.Error);
    const auto known = payer.Player.Call(Rpcs::GetGameSubscriptionInfo).subscriptionlist();
    ASSERT_EQ(1, known.size());
    // The refused second purchase has neither added a subscription nor moved the expiry, as the
    // serialized texts compare all fields at once.
    EXPECT_EQ(bought.SerializeAsString(), known[0].SerializeAsString());
}

}
