/*
 * Calls the plugins by their registered names, as the game would, and checks what comes back. Host
 * components sit on scene objects with the names that plugins send to, and all write into one
 * list. Answers makes sure that nothing came during the call itself, runs a frame and takes that
 * list. Plugins with a delegate answer a Recorder instead, and those tests step frames until a
 * line is there. Panels are worked through the names of their buttons or with the Escape key.
 */
#include "Engine/Input/Keyboard.h"
#include "Engine/Input/SyntheticInput.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Native/NativePanel.h"
#include "Engine/Native/Tests/NativeTest.h"
#include "Engine/Native/Web/PageBridge.h"
#include "Engine/Platform/ServerAddress.h"
#include "Engine/Web/Tests/HttpServer.h"
#include "Engine/Web/WebRequest.h"

// What the stand-ins for the plugins of a phone answer.
namespace Nimb::Engine {

namespace {

// Hears all that plugins may send.
struct Host : Component {
    template <int>
    void Hear(const std::string& text) {
        heard.push_back(text);
    }
    static void Describe(ComponentRecord<Host>& record) {
        for (const char* name :
             {"OnIAPInitialized", "OnFetchProduct", "OnPurchaseFinished", "OnSubscribeFinished",
              "OnPurchaseConsumeProduct", "OnPurchaseAcknowledgeProduct", "OnStoreAnswer", "OnCallback",
              "OnGoogleLoginCancel", "onCancel", "onAuthByGuest", "CallOnResponse", "CallOnLoaded", "CallOnClose"}) {
            // Every name leads to the same method, which keeps the text and not the name. Tests
            // therefore tell answers apart by text and order, and a plugin that sends under a new
            // name needs an entry in this list.
            record.Operation(name, &Host::Hear<0>);
        }
    }
    // Shared by all hosts, so answers to different scene objects end up in one order.
    static inline Lines heard;
};

class PluginTest : public NativeTest {
protected:
    PluginTest() {
        // The list is static and would otherwise still hold what an earlier test left.
        Host::heard.clear();
        SceneObject::Create<Host>(Native::HostObject);
    }

    static Lines Answers() {
        // An answer within the call would reach the game before its own call has returned; this
        // fails if one did.
        EXPECT_THAT(Host::heard, IsEmpty()) << "answered within the call";
        FrameLoop::Run(0.01f);
        return std::exchange(Host::heard, {});
    }
};

}

TEST_F(PluginTest, StoresAnswerThatTheyAreClosed) {
    NativeObject& store = Native::Class("com.quintarel.plugin.billing.InAppBillingHelper");
    EXPECT_FALSE(store.Call<bool>("isInAppStoreGooglePlayAvailable"));
    store.Call("Initialize", Lines{"gems"});
    // The quotation mark in the product's name has to come back escaped, or the answer would not
    // be valid JSON.
    store.Call("InitiatePurchase", "a\"b", "");
    store.Call("consumeProduct", "gems", "token");
    // One frame delivers all three answers in the order of the calls. Starting and buying end with
    // 3, consuming with 2.
    EXPECT_THAT(Answers(), ElementsAre(R"({"success":false,"result":3,"extra":{"productDetails":[],"purchases":[]}})",
                                       R"({"success":false,"result":3,"extra":{"productId":"a\"b"}})",
                                       R"({"success":false,"result":2,"extra":"gems"})"));
    const NativeReference activity =
        Native::Class("com.quintarel.plugin.base.CurrentActivity").Call<NativeReference>("get");
    Native::Class("com.quintarel.plugin.galaxystore.GalaxyStoreBillingHelper")
        .Call<NativeReference>("getInstance", activity)
        ->Call("initiatePurchase", "gems", "");
    Native::Class("com.quintarel.plugin.onestore.OnestoreBillingHelper")
        .Call<NativeReference>("getInstance", activity)
        ->Call("initiatePurchase", "gems", "");
    // Both stores answer the same object, so only the order tells them apart: 9200 comes from the
    // first and 12 from the second.
    EXPECT_THAT(Answers(), ElementsAre(R"({"request":"purchase","code":9200})", R"({"request":"purchase","code":12})"));
}

TEST_F(PluginTest, SignInsEndAsCancelled) {
    // These two plugins send to objects named after themselves, while the Google helper uses the
    // host object that the fixture made.
    SceneObject::Create<Host>("[CorvishSDK]AppleSignIn");
    SceneObject::Create<Host>("[CorvishSDK]SteamSignIn");
    Native::Class("com.quintarel.plugin.googlesignin.GoogleSignInHelper").Call("SignIn");
    Native::Class("com.quintarel.plugin.applesignin.AppleSignIn").Call("Open", "https://a");
    Native::Class("com.quintarel.plugin.steamsignin.SteamSignIn").Call("Open", "https://a", "https://b");
    EXPECT_THAT(Answers(), ElementsAre("12501", "1", "1"));
}

TEST_F(PluginTest, TheLoginGateLetsGuestsIn) {
    SceneObject::Create<Host>("[CorvishSDK]SocialAuth");
    NativeObject& gate = Native::Class("com.quintarel.plugin.socialauth.SocialAuth");
    // Nothing is hidden, so all three choices are offered.
    gate.Call("Open", "en", "");
    // Opening the gate sends nothing; a message comes only once the player has chosen.
    EXPECT_THAT(Answers(), IsEmpty());
    Click("Play as a guest");
    FrameLoop::Run(0.01f);
    // A message sent without a text is heard as an empty one.
    EXPECT_THAT(Host::heard, ElementsAre(""));
    EXPECT_EQ(nullptr, Scenes::FindObject("NativePanel"));
}

TEST_F(PluginTest, WebPagesAreLoadedAndCanBeClosed) {
    SceneObject::Create<Host>("WebViewObject");
    const NativeReference view = Native::New("net.gree.corvishwebview.CorvishWebViewPlugin");
    view->Call("Init", "WebViewObject", false, "", "Promotion");
    // Hidden before the page is loaded: the two answers about loading still come, but no panel may
    // appear until the view is shown.
    view->Call("SetVisibility", false);
    view->Call("LoadURL", "https://example.com?token=secret");
    EXPECT_THAT(Answers(), ElementsAre("200", "https://example.com?token=secret"));
    EXPECT_FALSE(view->Get<bool>("canGoBack"));
    EXPECT_EQ(nullptr, Scenes::FindObject("NativePanel"));
    view->Call("SetVisibility", true);
    // The player sees the host alone; the query with its token stays out of the message.
    EXPECT_EQ("It opens in your browser.\nexample.com", Scenes::FindObject("Message")->GetComponent<UIText>()->Text);
    Click("Close");
    EXPECT_THAT(std::exchange(Host::heard, {}), ElementsAre(""));
    view->Call("LoadHTML", "<html></html>", "");
    // Destroying the view has to leave no panel behind, even after a page has been loaded once
    // more.
    view->Call("Destroy");
    FrameLoop::Run(0.01f);
    EXPECT_EQ(nullptr, Scenes::FindObject("NativePanel"));
}

TEST_F(PluginTest, WindowsInFrontHaveTheKeys) {
    Lines heard;
    const auto hear = [&](const char* what) { return [&heard, what] { heard.emplace_back(what); }; };
    // Strikes Escape for one frame and returns who noticed. "game" is added if the key still
    // reaches the keyboard's ordinary readers, so it appears when no window took the key. The list
    // is emptied each time, so one press does not show up in the next.
    const auto press = [&] {
        SyntheticInput::Strike(Key::Escape);
        FrameLoop::Run(0.01f);
        if (Keyboard::WentDown(Key::Escape)) heard.emplace_back("game");
        return std::exchange(heard, {});
    };
    NativePanel& page = NativePanel::Open("Page", "", {{"Read", hear("read")}, {"Close", hear("closed")}});
    NativePanel::Open("Store", "", {{"Buy", hear("bought")}, {"Cancel", hear("cancelled")}});
    // The window opened last takes the key, and Escape stands for its last choice, here "Cancel".
    EXPECT_THAT(press(), ElementsAre("cancelled"));
    page.Owner().SetActive(false);
    // The page is still open but inactive, so the key passes it by and reaches the game.
    EXPECT_THAT(press(), ElementsAre("game"));
    page.Owner().SetActive(true);
    EXPECT_THAT(press(), ElementsAre("closed"));
    // Its last choice has closed the page, so nothing stands in front of the game any more.
    EXPECT_THAT(press(), ElementsAre("game"));
}

TEST_F(PluginTest, PagesWithCookiesSpeakWithTheGame) {
    Lines heard;
    std::mutex mutex;
    PageBridge bridge("https://maker.example/page?a=b", "token=a\"b;lang=ko", [&](const std::string& message) {
        // The lock is there because the bridge may call this on a thread other than the test's.
        const std::lock_guard lock(mutex);
        heard.push_back(message);
    });
    // The page's address keeps its query, and the part after "#game=" is the address at which the
    // page reaches the game.
    const std::string start = "https://maker.example/page?a=b#game=";
    ASSERT_TRUE(bridge.Address().starts_with(start));
    const std::string game = bridge.Address().substr(start.size());
    // A message makes the request a POST, an empty one a GET. The result is the status, a space
    // and the body, so an empty body gives "200 " with the space at its end.
    const auto ask = [](const std::string& url, const char* origin, const char* message = "") {
        WebTransfer transfer(
            {.Url = url, .Method = *message ? "POST" : "GET", .Headers = {{"Origin", origin}}, .Body = message});
        transfer.Wait();
        return std::to_string(transfer.Status()) + " " + transfer.Body();
    };
    // The cookie text is split at the semicolon into names and values, and the quotation mark in
    // the first value is escaped.
    EXPECT_THAT(ask(game + "/bridge.js", ""), HasSubstr(R"(cookies: {"token":"a\"b","lang":"ko"})"));
    EXPECT_EQ("200 ", ask(game + "/message", "https://maker.example", "hello"));
    bridge.Evaluate("f(1)");
    // The script waited in the bridge until the page asked for it.
    EXPECT_EQ("200 f(1)", ask(game + "/scripts?page=1", "https://maker.example"));
    // Loaded anew.
    ask(game + "/bridge.js", "");
    bridge.Evaluate("f(2)");
    // Fetching bridge.js a second time began page 2. Page 1 is turned away with 410 and does not
    // use up the script, which page 2 still receives.
    EXPECT_EQ("410 ", ask(game + "/scripts?page=1", "https://maker.example"));
    EXPECT_EQ("200 f(2)", ask(game + "/scripts?page=2", "https://maker.example"));
    // The right address with another origin gives 403, and the right origin with a changed address
    // gives 404. Neither message may reach the handler, which has heard only "hello" at the end.
    EXPECT_EQ("403 ", ask(game + "/message", "https://evil.example", "evil"));
    EXPECT_EQ("404 ", ask(game + "0/message", "https://maker.example", "guessed"));
    EXPECT_THAT(heard, ElementsAre("hello"));
}

TEST_F(PluginTest, IdentifiersLast) {
    const auto id = [](const char* name, const NativeReference& flag) {
        return Native::Class(name).Call<std::string>("get", flag);
    };
    constexpr const char* installed = "com.quintarel.plugin.identifier.AppInstalledId";
    // The flag is an object that the call to get fills in, as a second result beside the
    // identifier. The dollar sign is how Java names a nested class.
    const NativeReference first = Native::New(std::string(installed) + "$IsFirstCreated");
    const NativeReference second = Native::New(std::string(installed) + "$IsFirstCreated");
    EXPECT_EQ(id(installed, first), id(installed, second));
    EXPECT_TRUE(first->Call<bool>("get"));
    EXPECT_FALSE(second->Call<bool>("get"));
    Native::Class("com.quintarel.plugin.util.adid.AdvertisingIdInfo").Call("getAdvertisingInfo", Native::HostObject);
    EXPECT_THAT(Answers(), ElementsAre(HasSubstr(R"("isTrackingLimitEnable":true)")));
}

TEST_F(PluginTest, ProvisioningAsksTheServer) {
    // Each load has a recorder of its own, so lines of an earlier one cannot be taken for its
    // answer.
    const auto load = [] {
        const auto recorder = std::make_shared<Recorder>();
        Native::Class("com.corvish.provisioning.manager.ProvisioningManager").Call("load", NativeValue(), recorder);
        EXPECT_TRUE(StepUntil([&] { return !recorder->lines.empty(); }));
        return recorder->Take();
    };
    HttpServer server;
    const auto answer = [&](const char* json) { server.Answer("/v3/metadata", {json}); };
    // This file in the persistent folder names the server to ask; the test removes it later to
    // reach the other way of finding one.
    Write("Provisioning.json", R"({"reception":")" + server.Url() + R"("})");
    answer(R"({"code":20000,"game_endpoints":["api","127.0.0.1:7001"]})");
    EXPECT_THAT(load(), ElementsAre(HasSubstr(R"(succeeded {"code":20000)")));
    EXPECT_THAT(Native::Class("com.corvish.core.Gateway").Call<std::string>("getJsonString"), HasSubstr(server.Url()));
    // "game_endpoints" comes back as "game", and what the server left out becomes an empty text or
    // list.
    EXPECT_EQ(R"({"resourceHash":"","resource":[],"game":["api","127.0.0.1:7001"]})",
              Native::Class("com.corvish.core.ServerEndpoint").Call<std::string>("getJsonString"));
    // The code is the same as for a success, yet ongoing maintenance is reported through its own
    // callback.
    answer(R"({"code":20000,"maintenance":{"ongoing":true,"message":"Back \"soon\"","end_time":9}})");
    EXPECT_THAT(load(), ElementsAre(R"(maintenance {"appMaintenanceType":1,"url":"","message":"Back \"soon\"",)"
                                    R"("endTime":9,"extra":""})"));
    // Any other code of the server is handed on unchanged as the failure.
    answer(R"({"code":40001})");
    EXPECT_THAT(load(), ElementsAre("failed 40001"));
    // An answer that is not JSON, such as the login page of a network, has a code of its own.
    answer("<html>Log in to this network</html>");
    EXPECT_THAT(load(), ElementsAre("failed 100021"));
    // Players who chose no servers have their own, which may still be starting.
    std::filesystem::remove(folder / "Provisioning.json");
    const ServerAddress address(ServerAddress::OwnFolder());
    // As long as the first address for this folder lives, a second one is refused.
    EXPECT_THROW(ServerAddress{ServerAddress::OwnFolder()}, IoException);
    // Told only after 0.2 seconds, when the load is already waiting. The server still sends the
    // HTML, so 100021 shows that it was found and asked.
    Delay(0.2, DelayClock::RealTime).ContinueWith([&](const Task<>&) { address.Tell(server.Url()); });
    EXPECT_THAT(load(), ElementsAre("failed 100021"));
    server.Stop();
    // With the server stopped nobody answers at the address, which gives 100020 instead of 100021.
    EXPECT_THAT(load(), ElementsAre("failed 100020"));
}

TEST_F(PluginTest, SettingsOfTheLoginGoBeforeDefaults) {
    NativeObject& store = Native::Class("com.corvish.core.RemoteConfigStore");
    store.Call("setInAppDefault", "pulse", std::int64_t{5});
    store.Call("setInAppDefault", "isOn", true);
    // One entry that cannot be read must not stop the others. "neither" is no truth value, so isOn
    // keeps its default of true, while pulse goes from 5 to 30000.
    store.Call("updateRemoteConfigFromLoginRegister", Lines{R"({"key":"pulse","value":"30000","type":"int"})", "broken",
                                                            R"({"key":"isOn","value":"neither","type":"bool"})"});
    EXPECT_EQ(30000, store.Call<std::int64_t>("getInt64", "pulse"));
    EXPECT_TRUE(store.Call<bool>("getBoolean", "isOn"));
    EXPECT_EQ("", store.Call<std::string>("getString", "missing"));
    // Logging out drops the values of the login and uncovers the defaults again.
    store.Call("updateRemoteConfigFromLogout");
    EXPECT_EQ(5, store.Call<std::int64_t>("getInt64", "pulse"));
}

TEST_F(PluginTest, OnlyRequiredTermsAreAskedFor) {
    NativeObject& terms = Native::Class("com.corvish.provisioning.manager.TermsManager");
    const auto set = [&](const char* contents) { terms.Call("setTermsData", "", "", contents); };
    set(R"({"terms_contents":[{"is_required":false,"agreement_text":"Advertising"}]})");
    // The only term is optional and was dropped when it was set, so there is nothing to ask.
    EXPECT_FALSE(terms.Call<bool>("isTermsMustOpen"));
    set(R"({"terms_contents":[{"is_required":true,"agreement_text":"Be kind"}]})");
    EXPECT_TRUE(terms.Call<bool>("isTermsMustOpen"));
    const auto recorder = std::make_shared<Recorder>();
    terms.Call("openExtraTerms", NativeValue(), recorder);
    Click("Decline");
    EXPECT_TRUE(StepUntil([&] { return !recorder->lines.empty(); }));
    // Declining calls onError with 1, which the recorder writes down as "failed 1".
    EXPECT_THAT(recorder->Take(), ElementsAre("failed 1"));
    // Declining does not empty the list, so the terms stay due until they are cleared here.
    terms.Call("clearTermsData");
    EXPECT_FALSE(terms.Call<bool>("isTermsMustOpen"));
}

TEST_F(PluginTest, NotificationsAreKeptInAFile) {
    const NativeReference push = Native::Class("com.corvish.push.PushManager").Call<NativeReference>("getInstance");
    // The second 7 replaces the first and moves to the end, so the list is 8, 7 and not 7, 8, 7.
    for (const int id : {7, 8, 7}) {
        // This time is too large for a 32-bit number.
        push->Call("scheduleLocalPush", id, std::int64_t{4'000'000'000'000}, "title", "body", "", "", "", "");
    }
    push->Call("saveAgreementAdNightPush", true);
    EXPECT_THAT(push->Call<std::vector<int>>("getNotificationIds"), ElementsAre(8, 7));
    push->Call("cancelLocalPush", 8);
    EXPECT_THAT(push->Call<std::vector<int>>("getNotificationIds"), ElementsAre(7));
    EXPECT_TRUE(push->Call<bool>("isAgreementAdNightPush"));
    // Agreeing for the night leaves the day as it was.
    EXPECT_FALSE(push->Call<bool>("isAgreementAdDayPush"));
    EXPECT_TRUE(std::filesystem::exists(folder / "Notifications.json"));
}

}
