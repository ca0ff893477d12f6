/*
 * Tests how the answer to /v3/metadata becomes one outcome for the listener, and how several
 * callers share one start of the SDK. OutcomeNotes turns each call into a line of text, so
 * Provision() can return what happened as a string to compare. What an answer sets is then read
 * from ServerEndPoint, GameLanguageManager and ProvisioningResult.
 */
#include "CorvishSDK/Account/Start/Provisioning.h"
#include "CorvishSDK/Account/Start/SDKInitializer.h"
#include "CorvishSDK/Account/Tests/AccountTest.h"
#include "CorvishSDK/Core/GameLanguageManager.h"

// The first words with the maker's servers.
namespace Nimb::CorvishSDK {

namespace {

struct OutcomeNotes : Provisioning::ProvisioningInitializeListener {
    void OnSucceeded(bool softUpdate) override { lines.push_back(softUpdate ? "soft update" : "succeeded"); }
    void OnFailed(ResponseCode code) override { lines.push_back("failed " + NameOf(code)); }
    void OnMaintenance(const AppMaintenanceInfo& info) override { lines.push_back("maintenance " + info.message); }
    void OnForceUpdate(const AppMaintenanceInfo& info, bool) override { lines.push_back("update " + info.url); }

    std::vector<std::string> lines;
};

class StartTest : public AccountTest {
protected:
    // The file names the test's own server as the reception, which is where the metadata is asked
    // for.
    StartTest() { Write("Provisioning.json", R"({"reception":")" + server.Url() + R"(","logging":"l","ingame":"i"})"); }

    std::string Provision(const std::string& metadata) {
        server.Answer("/v3/metadata", {metadata});
        const auto notes = std::make_shared<OutcomeNotes>();
        Provisioning::Initialize(notes);
        EXPECT_TRUE(StepUntil([&] { return !notes->lines.empty(); }));
        // All lines are joined, so a second outcome noted by then would show as "succeeded, soft
        // update" and fail the comparison.
        return Join(", ", notes->lines);
    }
};

}

TEST_F(StartTest, ProvisioningSaysWhereTheServersAre) {
    EXPECT_EQ("succeeded", Provision(R"({"code":20000,"game_endpoints":["api","g:1"],"country_code":"KR",
        "resource_endpoints":["data","d"],"is_in_review":true,"update":{"type":"Soft"}})"));
    // The endpoints come as a flat list in which names and addresses take turns, so "api" leads to
    // "g:1".
    EXPECT_EQ("g:1", ServerEndPoint::Game().at("api"));
    // The answer names no logging server, so the one from the file stays.
    EXPECT_EQ("l", ServerEndPoint::Logging());
    EXPECT_EQ("KR", GameLanguageManager::CountryCode());
    EXPECT_TRUE(ProvisioningResult::Last().IsInReview);
    // The same name twice in the endpoints fails the whole answer instead of choosing between "a"
    // and "b". A running maintenance or forced update comes with the good code 20000, so the code
    // alone does not mean success.
    for (const auto& [metadata, expected] :
         {std::pair(R"({"code":20000,"update":{"type":"soft"}})", "soft update"),
          std::pair(R"({"code":20000,"maintenance":{"ongoing":true,"message":"Back soon"}})", "maintenance Back soon"),
          std::pair(R"({"code":20000,"update":{"ongoing":true,"type":"forced","download_url":"u"}})", "update u"),
          std::pair(R"({"code":20000,"game_endpoints":["api","a","api","b"]})", "failed Unknown"),
          std::pair(R"({"code":40001})", "failed WrongBundleId"), std::pair("<html>", "failed ResponseIsEmpty")}) {
        EXPECT_EQ(expected, Provision(metadata));
    }
}

TEST_F(StartTest, AllWaitForTheSameStart) {
    int ready = 0;
    for (int i = 0; i < 3; ++i) SDKInitializer::Initialize([&] { ++ready; });
    // Not even the first call runs its callback at once.
    EXPECT_EQ(0, ready);
    EXPECT_TRUE(StepUntil([] { return SDKInitializer::IsInitialized(); }));
    // No frame passes between Done and the callbacks, so all three have run as soon as
    // IsInitialized() is seen to be true.
    EXPECT_EQ(3, ready);
    EXPECT_NE("", AnonymousId::ToString());
}

}
