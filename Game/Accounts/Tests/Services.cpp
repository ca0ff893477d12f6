/*
 * Covers provisioning, planned notifications, deep links and the services bound for the whole
 * process. The provisioning tests point the SDK at the test server through a file and let the flow
 * run to its end. The notification test works the scheduler by hand and compares the registry, the
 * device and the timers after each step. The last two send a link through the SDK and resolve the
 * login from a container of their own.
 */
#include "Base/Scenes/EngineApp.h"
#include "CorvishSDK/Core/DeepLinks.h"
#include "CorvishSDK/Core/PushNotificationManager.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Interface/PushNotificationTable.h"
#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Game/Accounts/AccountInstaller.h"
#include "Game/Accounts/Endpoints.h"
#include "Game/Accounts/ProvisioningFlow.h"
#include "Game/Accounts/PushNotificationWrap.h"
#include "Game/Accounts/Tests/GameAccountTest.h"
#include "Game/Accounts/WordFilter.h"

// What else the game has from the maker's services.
namespace Nimb::Game {

namespace {

class ProvisioningTest : public GameAccountTest {
protected:
    // The address has to be in the file before a flow starts, as this is how provisioning finds
    // the test server.
    ProvisioningTest() { Write("Provisioning.json", R"({"reception":")" + server.Url() + R"("})"); }
    // A flow that ends for good may leave the application quitting, a state that the next test
    // would inherit.
    ~ProvisioningTest() override { ApplicationState::SetIsQuitting(false); }
};

struct TextNames : ITextProvider {
    // Each key is its own text, so the notifications need no tables of texts.
    std::optional<std::string> TryGet(const TextKey& key) const override { return std::string(key.Text()); }
    void Clear() override {}
};

// A clock that stands still at the time of construction, with actions that run only on request.
// The multimap sorts them by time and allows several at the same moment.
struct HandScheduler : IScheduler {
    UtcTime Now() const override { return UtcTime(NowMs); }
    void Register(ScheduledItemToken token, UtcTime time, ScheduledAction action) override {
        Waiting.emplace(time, std::pair(token, std::move(action)));
    }
    bool TryCancel(ScheduledItemToken token) override {
        return std::erase_if(Waiting, [&](const auto& item) { return item.second.first == token; }) > 0;
    }
    void Cancel2(ScheduledItemToken token) override { TryCancel(token); }
    void RunNext() {
        // The action is copied and removed before it runs, because it may itself register or
        // cancel and so change the map. At least one must be waiting.
        const ScheduledAction action = Waiting.begin()->second.second;
        Waiting.erase(Waiting.begin());
        action.Run();
    }

    std::int64_t NowMs = DateTime::UtcNow().Milliseconds();
    std::multimap<UtcTime, std::pair<ScheduledItemToken, ScheduledAction>> Waiting;
};

}

TEST_F(ProvisioningTest, GoesOnWhenTheServersAreThere) {
    // The first request finds no answer and leads to the question; the hook then supplies one, so
    // the second try succeeds.
    prompt.OnAsked = [&] {
        server.Answer("/v3/metadata",
                      {R"({"code":20000,"game_endpoints":["api","g"],"resource_endpoints":["data","d"]})"});
    };
    ProvisioningFlow flow(prompt);
    EXPECT_EQ("", End(flow.RunAsync()));
    EXPECT_THAT(prompt.Asked, ElementsAre("No connection: The account service cannot be reached."));
    const EndpointOrigins origins = EndpointSetApi::Request();
    EXPECT_EQ("g", origins.GameApi);
    EXPECT_THAT(origins.Data, ElementsAre("d"));
    // Without an endpoint for resources the request throws instead of returning half a set.
    CorvishSDK::ServerEndPoint::Set({"api", "g"}, {});
    EXPECT_THROW(EndpointSetApi::Request(), InvalidOperationException);
}

TEST_F(ProvisioningTest, EndsDuringMaintenance) {
    server.Answer("/v3/metadata", {R"({"code":20000,"maintenance":{"ongoing":true,"message":"Back soon",
        "end_time":15000000,"extra":"{0:yyyy}"}})"});
    ProvisioningFlow flow(prompt);
    EXPECT_NE("", End(flow.RunAsync()));
    // The extra text is a format for the end time: {0:yyyy} gives 1970, on a line below the
    // message. One question shows that the flow does not try again.
    EXPECT_THAT(prompt.Asked, ElementsAre("Maintenance: Back soon\n1970"));
}

TEST_F(GameAccountTest, NotificationsAreTheEarliestTwo) {
    using enum LocalPushNotificationType;
    PreferenceCollection preferences(Mid("7"));
    PushNotificationRegistry registry(preferences.PushNotificationTable, preferences.LastLocalPushNotificationId);
    const PushNotificationTable table(std::vector<PushNotificationInfo>{
        {.Key = "Push_HomeLevelUp"}, {.Key = "Push_VillageLike"}, {.Key = "Push_CityRatingVote"}});
    const TextRepo texts(std::make_unique<TextNames>());
    HandScheduler scheduler;
    PushNotificationWrap wrap(registry, table, preferences, texts, scheduler);
    const auto add = [&](int hours, LocalPushNotificationType type) {
        wrap.TryAddNotification(UtcTime(scheduler.NowMs + hours * 3'600'000), type);
    };
    // Each call also checks that the registry, the device and the scheduler hold the same number.
    const auto types = [&] {
        std::vector<LocalPushNotificationType> all;
        for (const PushNotificationEntry& entry : wrap.ReadNotifications()) all.push_back(entry.NotificationType());
        EXPECT_EQ(all.size(), CorvishSDK::PushNotificationManager::GetScheduledLocalNotificationIds().size());
        EXPECT_EQ(all.size(), scheduler.Waiting.size());
        return all;
    };
    add(10, Push_HomeLevelUp);
    add(11, Push_VillageLike);
    // Later than both that are kept, so it is refused; the next lies an hour in the past and is
    // refused too.
    add(12, Push_CityRatingVote);
    add(-1, Push_CityRatingVote);
    EXPECT_THAT(types(), ElementsAre(Push_HomeLevelUp, Push_VillageLike));
    add(9, Push_CityRatingVote);
    // At 9 h it pushes out the one at 11 h. The registry lists in the order of adding, so the one
    // at 10 h still comes first.
    EXPECT_THAT(types(), ElementsAre(Push_HomeLevelUp, Push_CityRatingVote));

    std::vector<LocalPushNotificationType> due;
    const Subscription subscription = wrap.OnNotification.Subscribe([&](auto type, UtcTime) { due.push_back(type); });
    scheduler.RunNext();
    EXPECT_THAT(due, ElementsAre(Push_CityRatingVote));
    preferences.AllowLocalPushNotification.Set(false);
    // Pushes are off, so nothing new is planned, yet the one of the same type at 10 h is cancelled
    // and nothing remains.
    add(8, Push_HomeLevelUp);
    EXPECT_THAT(wrap.ReadNotifications(), testing::IsEmpty());
}

TEST_F(GameAccountTest, LinksAreHeardOnce) {
    DeepLinkListener listener;
    CorvishSDK::OneLinkHandler::ParseOnDirectDeepLinking(R"({"deep_link_action":"profile","deep_link_value":"x"})");
    std::vector<std::string> heard;
    const Subscription subscription = listener.Subscribe(
        [&](const std::optional<DeepLinkParam>& link) { heard.push_back(link ? link->ToString() : "(null)"); });
    listener.BeforeProvisioning();
    listener.BeforeProvisioning();
    // The link came before the subscription and is heard on subscribing. The first
    // BeforeProvisioning clears it; the second changes nothing and is not heard.
    EXPECT_THAT(heard, ElementsAre("(profile: x)", "(null)"));
}

TEST_F(GameAccountTest, AreBoundForTheWholeProcess) {
    Container project;
    project.BindSingle(EngineApp::Instance());
    AccountInstaller::InstallProjectServices(project);
    server.Answer("/v3/login", {Welcome("7")});
    LoginAsGuest();
    // Bound before anyone logged in, the service must still give the id of the later session.
    EXPECT_EQ("7", project.Resolve<ILoginManager>().Mid());
    EXPECT_EQ("OK", EmbeddedTextRepo::Get(EmbeddedTermTextKeys::OK));
}

}
