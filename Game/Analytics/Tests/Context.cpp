/*
 * Checks what the game tells about the player and the device: the context sent with requests to
 * the game server, the player's state in events, the system version and the error reports. Much of
 * this lives in static state of the SDK, which event handlers and AppContextProvider fill in and
 * which is then read back in encoded form. Tests therefore set the data first, raise the event or
 * make the provider next, and put back what would reach later tests.
 */
#include "Base/Time/Clock.h"
#include "Base/Time/Scheduler.h"
#include "Base/Types/TimeZoneProvider.h"
#include "CorvishSDK/Account/CorvishEventBus.h"
#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Telemetry/Breadcrumb.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Engine/Core/Tests/HeardLog.h"
#include "Engine/Native/Crashes/Crashlytics.h"
#include "Framework/Pipeline/Tests/PipelineTest.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Analytics/Context/AppContextProvider.h"
#include "Game/Analytics/Context/CorvishLogContextManager.h"
#include "Game/Analytics/Crashes/FirebaseCrashlyticsUtils.h"
#include "Game/Analytics/Tests/AnalyticsTest.h"
#include "Game/Rules/Time/TimeCurrencyUpdateDaemon.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

using namespace NimbCommon::Shared;

namespace {

// The manager hands out bytes, so they are decoded again for the checks. The request id is new
// with each call, for tests that don't look at it.
CorvishLogContext Ask(CorvishLogContextManager& manager) {
    return CorvishLogContext::FromBytes(manager.Get(Guid::New(), true));
}

// Reads the whole file; the empty braces are the end iterator. A file that can't be opened gives
// an empty string.
std::string ReadReports() {
    std::ifstream file(Crashlytics::ReportFile());
    return {std::istreambuf_iterator<char>(file), {}};
}

}

TEST_F(AnalyticsTest, DescribesWhoAsksTheGameServer) {
    CorvishLogContextManager manager;
    const Guid request = Guid::New();
    const auto first = CorvishLogContext::FromBytes(manager.Get(request, true));
    EXPECT_EQ(request.ToString(), first.RequestId.ToString());
    EXPECT_EQ(IdentityProviderType::None, first.Platform);
    EXPECT_FALSE(first.AppContext.IsProvided);

    CorvishSDK::LoginData::SetLoggedIn({.google = true}, "7");
    // Raised after the login data is set, so that a listener reading the data finds the new login.
    // A login with google set is then told as Google and Email together.
    CorvishSDK::CorvishEventBus::OnChangedLoginStatus()();
    CorvishSDK::GameLanguageManager::SetCurrentLanguage(CorvishSDK::GameLanguage::In);
    CorvishSDK::CorvishEventBus::OnChangedAppContext()({.CurrentCoin = 12, .IsProvided = true});
    const auto second = Ask(manager);
    EXPECT_EQ(IdentityProviderType::Google | IdentityProviderType::Email, second.Platform);
    EXPECT_EQ(NimbCommon::Shared::GameLanguage::Undefined, second.LocaleOnGame);
    EXPECT_EQ(12, second.AppContext.CurrentCoin);
    EXPECT_EQ(manager.GetContextString(), manager.GetCacheString());
}

class PlayersState : public Framework::PipelineTest {
protected:
    // The members are initialised before this body runs, so the directory's path is ready although
    // it is declared further down.
    PlayersState() {
        Paths::SetPersistentData(device);
        AppContextProvider::InitAppContextFields();
    }
    // The SDK's state is static and outlives the fixture, hence the reset. Removing the directory
    // does nothing if none was made.
    ~PlayersState() override {
        CorvishSDK::States::Reset();
        std::filesystem::remove_all(device);
    }

    static std::string InEvents() {
        std::string state;
        CorvishSDK::JsonUtil::Encode(state, CorvishSDK::Breadcrumb::AppContext().Get());
        return state;
    }
    std::string TellOf(const RecordCollection& records) {
        // Never used by name, but it has to live until InEvents has encoded the state, which
        // happens before the locals are destroyed.
        const AppContextProvider provider(records, notifier, eventBus, seasons, timeCurrencies, clock);
        return InEvents();
    }

    // Whoever asks for the version of the data makes it.
    const std::filesystem::path device =
        std::filesystem::temp_directory_path() / ("lumaret-players-state-" + std::to_string(getpid()));
    TransactionNotifier notifier;
    Framework::GlobalEventBus eventBus;
    Scheduler scheduler{clock};
    TimeCurrencyRecord currencies;
    // Declared after the record, notifier, event bus and scheduler it is given, since members are
    // initialised in the order of their declaration.
    TimeCurrencyUpdateDaemon timeCurrencies{currencies, notifier, display, player, scheduler, eventBus};
    const SeasonTable seasons{std::vector<SeasonInfo>()};
};

TEST_F(PlayersState, StandsInEventsInItsUsualOrder) {
    EXPECT_THAT(InEvents(), testing::StartsWith("{\"currentCoin\": 0, \"currentCrystal\": 0"));
    EXPECT_THAT(InEvents(), testing::EndsWith("\"resourceKey\": \"\", \"isProvided\": false}"));
}

TEST_F(PlayersState, IsNotThatOfWhoeverPlayedBefore) {
    RecordCollection records;
    records.VeskPassRecord.IsActivatedPaidVeskPass = true;
    EXPECT_THAT(TellOf(records), HasSubstr("\"isVeskPass\": true"));
    // Default records must overwrite the true left by the first call, or one player's pass would
    // show in the next player's events.
    EXPECT_THAT(TellOf(RecordCollection()), HasSubstr("\"isVeskPass\": false"));
}

TEST(OSVersion, IsFoundInWhatTheSystemSays) {
    // Parts that aren't given become 0, so "13" is 13.0.0, and words before the number are
    // skipped. The 300 in "1.2.300" becomes 0 too, and a number too large to hold gives 0.0.0. The
    // 33 passed along doesn't stand in for a version: "none" still gives 0.0.0.
    const std::pair<const char*, const char*> cases[] = {{"13", "13.0.0"},
                                                         {"8.1.0", "8.1.0"},
                                                         {"12.1", "12.1.0"},
                                                         {"1.2.300", "1.2.0"},
                                                         {"Linux 6.1.0-18", "6.1.0"},
                                                         {"none", "0.0.0"},
                                                         {"999999999999999999999", "0.0.0"}};
    for (const auto& [text, version] : cases) EXPECT_EQ(version, ParseOSVersion(text, "", 33).ToString()) << text;
    // The first text has no number, so the second one decides. It yields the 13 after "Android OS"
    // and not the 33 after "API-".
    EXPECT_EQ("13.0.0", ParseOSVersion("Tiramisu", "Android OS 13 / API-33 (TP1A.2)", 33).ToString());
    const HeardLog log;
    EXPECT_EQ("0.0.0", ParseOSVersion("", "Android API-33 (TP1A.2)", 33).ToString());
    EXPECT_THAT(log.Text(), HasSubstr("OSVersion Regex에 실패했습니다. Android API-33 (TP1A.2)"));
}

TEST_F(AnalyticsTest, ReportsErrorsOnce) {
    FirebaseCrashlyticsUtils::RegisterEventHandler();
    // Registering again must not double the reports. The check below compares the first and last
    // position of the error's text, which differ as soon as it stands there twice.
    FirebaseCrashlyticsUtils::RegisterEventHandler();
    FirebaseCrashlyticsUtils::SetUserId(Mid("7"));
    Log::Warning("a warning");
    Log::Error("an error");
    // An unknown zone gives code 0 instead of an exception, and its name goes into the report.
    EXPECT_EQ(0u, TimeZoneProvider::ConvertStringToCustomTimeZoneCode("Mars/Base"));
    const std::string reports = ReadReports();
    EXPECT_EQ(std::string::npos, reports.find("a warning"));
    EXPECT_EQ(reports.find("an error"), reports.rfind("an error"));
    EXPECT_THAT(reports, HasSubstr("user: 7\n"));
    EXPECT_THAT(reports, HasSubstr("Mars/Base"));
    // These fallbacks are static and would stay in place for later tests, so both are cleared.
    TimeZoneProvider::Fallback_StringToCustomTimeZoneCodeConverter = nullptr;
    TimeZoneProvider::Fallback_CustomTimeZoneCodeToStringConverter = nullptr;
}

}
