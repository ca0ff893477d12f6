#include "CorvishSDK/Core/BillingListener.h"
#include "CorvishSDK/Core/DeepLinks.h"
#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/LocalNotificationCache.h"
#include "CorvishSDK/Core/LocalizationManager.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/QuintarelGameObject.h"
#include "CorvishSDK/Core/Tests/SdkTest.h"
#include "Engine/Native/Device/Activity.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Platform/PlayerPreferences.h"

// What the device says, and what it is told.
namespace Nimb::CorvishSDK {

TEST_F(SdkTest, PluginsReachTheHostObject) {
    struct Listener : IGoogleEventListener {
        void OnGoogleLoginFinished(const std::string& token, const std::string& id) override {
            heard.push_back(token + "/" + id);
        }
        void OnGoogleLoginError(int status) override { heard.push_back(std::to_string(status)); }
        std::vector<std::string> heard;
    } listener;
    QuintarelGameObject::Instance()->AddGoogleEventListener(listener);
    std::vector<std::string> links;
    const Subscription subscription = CustomLinkHandler::OnApplicationOpenedByCustomLink().Subscribe(
        [&](const std::string& scheme, const std::string& parameter) { links.push_back(scheme + "," + parameter); });
    const auto send = [](const char* message, const char* text) {
        Native::SendMessage(QuintarelGameObject::GameObjectName(), message, text);
    };
    send("OnGoogleLoginFinished", "token:id");
    send("OnGoogleLoginFinished", "a:b:c");
    send("OnGoogleLoginCancel", "12501");
    send("OnIAPInitialized", R"({"success":true})");
    send("OnAppsflyerAppOpenAttribution", R"({"link":"lumaret://open/shop"})");
    send("OnAppsflyerAppOpenAttribution", R"({"link":"://plain"})");
    FrameLoop::Run(0.01f);
    EXPECT_THAT(listener.heard, ElementsAre("token/id", "/", "12501"));
    EXPECT_THAT(links, ElementsAre("lumaret,open/shop", "plain,open/shop"));

    DestroyImmediate(&QuintarelGameObject::Instance()->Owner());
    EXPECT_EQ(nullptr, QuintarelGameObject::Instance());
}

TEST_F(SdkTest, LinksWithAnActionAreFollowed) {
    std::vector<std::string> actions;
    const Subscription subscription = OneLinkHandler::OnDeepLinking().Subscribe(
        [&](const DeepLinkParameters& link) { actions.push_back(link.deep_link_action + link.deep_link_value); });
    for (const char* link : {R"({"deep_link_action":"a","deep_link_value":"b"})", R"({"deep_link_value":"b"})", "{"}) {
        OneLinkHandler::ParseOnDirectDeepLinking(link);
    }
    EXPECT_THAT(actions, ElementsAre("ab"));
}

TEST_F(SdkTest, AdvertisingIdsComeInTheOrderOfTheQuestions) {
    std::vector<std::string> answers;
    const auto note = [&](const char* name) {
        NativeDeviceInfo::InitAdvertisingId([&answers, name](const std::string&, bool isLimited, const std::string&) {
            answers.push_back(name + std::string(isLimited ? " limited" : ""));
        });
    };
    note("first");
    note("second");
    EXPECT_TRUE(StepUntil([&] { return answers.size() == 2; }));
    EXPECT_THAT(answers, ElementsAre("first limited", "second limited"));
    Native::SendMessage(QuintarelGameObject::GameObjectName(), "OnCallback", "{}");
    FrameLoop::Run(0.01f);
    note("third");
    EXPECT_TRUE(StepUntil([&] { return answers.size() == 3; }));
    // An answer to nobody is dropped, so the third gets its own.
    EXPECT_EQ("third limited", answers.back());
}

TEST_F(SdkTest, PlannedNotificationsOutlastARestart) {
    const auto plan = [](int id, int hours) {
        LocalPushNotificationData data;
        data.notificationId = id;
        data.fireDateUtc = DateTime::UtcNow().AddHours(hours);
        data.title = "Level " + std::to_string(id);
        PushNotificationManager::SetLocalNotification(data);
    };
    const auto kept = [] {
        std::vector<int> ids;
        for (const auto& data : LocalNotificationCache::Read()) ids.push_back(data.notificationId);
        return ids;
    };
    plan(1, 2);
    plan(2, -1);
    plan(3, 3);
    PlayerPreferences::SetString("QuintarelTrelmSDKLocalPushData3", "{damaged");
    plan(4, 4);
    Restart();
    PushNotificationManager::Init();
    EXPECT_THAT(kept(), ElementsAre(1, 4));
    PushNotificationManager::CancelAllLocalNotifications();
    PushNotificationManager::RefreshLocalPushNotifications();
    EXPECT_THAT(PushNotificationManager::GetScheduledLocalNotificationIds(), ElementsAre(1, 4));
    EXPECT_THAT(kept(), ElementsAre(1, 4));
    EXPECT_EQ("Level 4", LocalNotificationCache::Read().back().title);
}

TEST_F(SdkTest, TheFirstListenerHearsOfTheTapThatStartedTheGame) {
    NativeJavaClass::Init();
    NativeJavaClass::GetLaunchActivityIntent()->Call("putExtra", "trelmsdk_notification_data", "{}");
    int taps = 0;
    for (int i = 0; i < 2; ++i) {
        const Subscription subscription = PushNotificationManager::SubscribeOnClicked([&](const auto&) { ++taps; });
    }
    EXPECT_EQ(1, taps);
}

TEST(PushNotificationManager, KnowsTheNight) {
    for (const auto& [time, isNight] : {std::pair("08:00:00", true), std::pair("08:00:01", false),
                                        std::pair("20:59:59", false), std::pair("21:00:00", true)}) {
        EXPECT_EQ(isNight, PushNotificationManager::IsNight(DateTime::Parse(std::string("2026-01-01 ") + time)))
            << time;
    }
}

TEST_F(SdkTest, DownloadedTextsGoBeforePackagedOnes) {
    GameLanguageManager::SetCurrentLanguage(GameLanguage::Ko);
    Write("Texts/ko.xml",
          R"(<resources><string name="Key">heading</string><string name="a">1\n2</string></resources>)");
    EXPECT_TRUE(LocalizationManager::SetPatchResource({folder / "Texts"}));
    EXPECT_EQ("1\n2", LocalizationManager::GetLocalizedValue("a"));
    EXPECT_EQ("none", LocalizationManager::GetLocalizedValue("Key", "none"));

    // A table that cannot be read leaves all texts as they were.
    Write("Texts/en.xml", "<resources><string name='a'>b</resources>");
    EXPECT_FALSE(LocalizationManager::LoadLanguage(GameLanguage::En, true));
    EXPECT_EQ("1\n2", LocalizationManager::GetLocalizedValue("a"));
    Write("Texts/en.xml", R"(<!DOCTYPE r [<!ENTITY x "xx">]><resources><string name="a">&x;</string></resources>)");
    EXPECT_FALSE(LocalizationManager::LoadLanguage(GameLanguage::En, true));

    Restart();
    EXPECT_EQ(GameLanguage::Ko, GameLanguageManager::CurrentLanguage());
}

TEST_F(SdkTest, TheFirstLanguageIsThatOfTheDevice) {
    const std::string before = std::getenv("LC_ALL") ? std::getenv("LC_ALL") : "";
    for (const auto& [locale, code] : {std::pair("zh_TW.UTF-8", "zh-Hant"), std::pair("zh_CN.UTF-8", "zh-Hans"),
                                       std::pair("id_ID.UTF-8", "in"), std::pair("it_IT.UTF-8", "en")}) {
        setenv("LC_ALL", locale, 1);
        States::Reset();
        PlayerPreferences::DeleteAll();
        EXPECT_EQ(code, GetISOCode(GameLanguageManager::CurrentLanguage())) << locale;
    }
    before.empty() ? unsetenv("LC_ALL") : setenv("LC_ALL", before.c_str(), 1);
}

}
