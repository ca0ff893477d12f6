/*
 * Runs the login on the title and the account functions of the settings against a server whose
 * answers are set by path. An answer holds until the test sets another for the same path, which is
 * how a test changes the server's mind halfway. TitleLogin drives a LoginFlow to its end, while
 * AccountSettings starts with a guest logged in and plays the part of the web page by sending its
 * messages. The noted questions and requests show which way a login took.
 */
#include "Base/Scenes/EngineApp.h"
#include "CorvishSDK/Account/CorvishEventBus.h"
#include "CorvishSDK/Account/Login/GuestLoginKeyChain.h"
#include "CorvishSDK/Account/Pages/WebView.h"
#include "Engine/Frame/Application.h"
#include "Engine/Native/NativeBridge.h"
#include "Game/Accounts/LoginFlow.h"
#include "Game/Accounts/LoginManagerBridge.h"
#include "Game/Accounts/LoginWrap.h"
#include "Game/Accounts/Tests/GameAccountTest.h"
#include "Model/Events/GameEventBus.h"

// From the title to an account, whatever the servers say.
namespace Nimb::Game {

namespace LoginData = CorvishSDK::LoginData;
namespace LoginManager = CorvishSDK::LoginManager;

namespace {

class TitleLogin : public GameAccountTest {
protected:
    // The id of the account, or what the start ended with.
    std::string Login() {
        // The result is read only if there was no error, so one comparison in a test covers both
        // ways to end.
        const Task<Mid> login = flow.LoginOnTitleSceneAsync();
        const std::string error = End(login);
        return error.empty() ? std::string(login.GetResult().Text()) : error;
    }

    LoginFlow flow{prompt, restarts};
};

}

TEST_F(TitleLogin, FindsTheSamePlayerAgain) {
    server.Answer("/v3/login", {Welcome("7", WithSecret("s7"))});
    server.Answer("/v3/login/refresh", {Welcome("7")});
    EXPECT_EQ("7", Login());
    EXPECT_EQ("7", Login());
    RestartGame();
    EXPECT_EQ("7", Login());
    EXPECT_THAT(prompt.Asked, testing::IsEmpty());
    // Only the first login may use this path. The later ones, even after the restart, have to rely
    // on what was stored.
    EXPECT_EQ(1u, RequestsTo("/v3/login").size());
}

TEST_F(TitleLogin, TriesAgainUntilTheServerAnswers) {
    server.Answer("/v3/login", {"", 500});
    int tries = 0;
    // The first question changes nothing, so the next try meets the 500 again. The second brings
    // in an answer that is not JSON, the third a good one: three questions, the last with another
    // text.
    prompt.OnAsked = [&] {
        if (++tries == 2) server.Answer("/v3/login", {"<html>"});
        if (tries == 3) server.Answer("/v3/login", {Welcome("7")});
    };
    EXPECT_EQ("7", Login());
    EXPECT_THAT(prompt.Asked, ElementsAre("No connection: The account service cannot be reached.",
                                          "No connection: The account service cannot be reached.",
                                          "No connection: The answer of the account service cannot be read."));
}

TEST_F(TitleLogin, AsksWhoPlaysOnceTheAccountIsGone) {
    server.Answer("/v3/login", {Welcome("7")});
    Login();
    // Both ways back into the account are refused, so the flow has to let the player choose.
    for (const char* path : {"/v3/refresh", "/v3/login/refresh"}) server.Answer(path, {R"({"code":40004})"});
    const Task<Mid> login = flow.LoginOnTitleSceneAsync();
    // The flow waits for this choice, so the click has to come before End, which would otherwise
    // step in vain.
    Click("Play as a guest");
    EXPECT_EQ("", End(login));
    EXPECT_THAT(prompt.Asked, ElementsAre("Login expired: Your login is no longer valid."));
}

TEST_F(TitleLogin, RenewsASessionThatHasRunOut) {
    // The -5 makes a session that has already run out when it arrives, so the second login has to
    // renew it.
    server.Answer("/v3/login", {Welcome("7", "", -5)});
    server.Answer("/v3/refresh", {Welcome("7")});
    Login();
    EXPECT_EQ("7", Login());
    EXPECT_EQ(1u, RequestsTo("/v3/refresh").size());
    EXPECT_FALSE(LoginData::CheckAccessTokenIsExpired());

    // What cannot be renewed is logged in again.
    LoginData::Session().RefreshSet("old", Token(-5));
    server.Answer("/v3/refresh", {R"({"code":40005})"});
    server.Answer("/v3/login/refresh", {Welcome("7")});
    EXPECT_EQ("7", Login());
    EXPECT_EQ("game 7", LoginData::Session().GameAccessToken());
}

TEST_F(TitleLogin, EndsWithTheTitle) {
    server.Answer("/v3/login", {"", 500});
    auto gone = MakeOwned<Questions>();
    LoginFlow earlier(*gone, restarts);
    const Task<Mid> login = earlier.LoginOnTitleSceneAsync();
    // The prompt goes while the login is still under way. The 500 must then lead to neither a
    // question nor a second request.
    gone.reset();
    EXPECT_THAT(End(login), HasSubstr("OperationCancelledException"));
    EXPECT_EQ(1u, RequestsTo("/v3/login").size());
}

TEST_F(TitleLogin, BlockedPlayersLogOutOrQuit) {
    server.Answer("/v3/login", {R"({"code":40102})"});
    // With no answers set the reply is yes, which logs out and restarts. The false below makes the
    // second attempt quit instead.
    EXPECT_THAT(Login(), HasSubstr("RestartWhileLoginException"));
    EXPECT_EQ(1, restarts.Count);
    CorvishSDK::GuestLoginKeyChain::Set({"7", "s7"});
    prompt.Answers = {false};
    EXPECT_THAT(Login(), HasSubstr("QuitWhileLoginException"));
    EXPECT_THAT(prompt.Asked.back(), HasSubstr("This account is blocked."));
    // Quitting is a state of the whole application and would otherwise carry over into later
    // tests.
    Application::EndQuitting();
}

TEST_F(TitleLogin, ThoseWhoLoggedOutChooseThemselves) {
    server.Answer("/v3/login", {Welcome("7")});
    Login();
    InternalLoginManagerWrap::LogoutExplicit();
    const Task<Mid> login = flow.LoginOnTitleSceneAsync();
    // Each cancel has to bring the choice back, however often it comes. The two frames give it
    // time to appear again before the next click.
    for (int i = 0; i < 3; ++i) {
        Click("Cancel");
        FrameLoop::Run(0.01f);
        FrameLoop::Run(0.01f);
    }
    Click("Play as a guest");
    EXPECT_EQ("", End(login));
}

TEST_F(TitleLogin, DevelopersPlayWithoutTheService) {
    // The id from the key chain comes back as it is, and the empty list of requests proves that no
    // server was asked.
    CorvishSDK::GuestLoginKeyChain::Set({"42", "QORTHAN_KEZ"});
    EXPECT_EQ("42", Login());
    EXPECT_THAT(server.Requests(), testing::IsEmpty());
}

TEST_F(TitleLogin, ALoginThatCannotBeginFails) {
    const auto login = InternalLoginManagerWrap::AutoLoginAsync(nullptr);
    // The task itself ends without an error; the failure is told by its result.
    EXPECT_EQ("", End(login));
    EXPECT_FALSE(login.GetResult().success());
}

namespace {

struct Accounts : IGameAccounts {
    GameAccount Current() const override { return {Mid("7"), "Ann", 3}; }
    Task<GameAccount> FindAsync(Mid mid) override {
        // Only account 3 can be found. For others the task carries the error, so the caller meets
        // it when it awaits and not at the call.
        if (mid.Text() != "3") return Task<GameAccount>::FromError(std::make_exception_ptr(IoException("nobody")));
        return Task<GameAccount>::FromResult({mid, "Ben", 9});
    }
};

class AccountSettings : public GameAccountTest {
protected:
    AccountSettings() {
        server.Answer("/v3/login", {Welcome("7", WithSecret("s7"))});
        LoginAsGuest();
    }
    static void Send(const std::string& message) {
        // Takes the way of a message from the page's script, and the frame after it lets the
        // message be handled.
        Native::SendMessage("WebViewObject", "CallFromJS", message);
        FrameLoop::Run(0.01f);
    }
    static std::string Request(const char* action, const std::string& payload) {
        // The payload is JSON within a JSON string, so its quotes are escaped: {"code":1} becomes
        // {\"code\":1}. It must hold no backslashes of its own.
        return std::string(R"({"requestId":1,"action":")") + action + R"(","payload":")" +
               Replace(payload, "\"", "\\\"") + "\"}";
    }

    Accounts accounts;
    Model::GameEventBus bus;
    LoginManagerBridge bridge{accounts, bus, restarts};
};

}

TEST_F(AccountSettings, ConnectAGuest) {
    EXPECT_EQ(AccountPlatform::Guest, bridge.LoginPlatform());
    const Task<bool> connected = bridge.PromptConnectSocialPlatformAsync(prompt);
    // The same account comes back with google in place of guest, so the platform changes and the
    // key chain of the guest must be empty afterwards.
    const std::string answer = Replace(Welcome("7"), R"("guest":true)", R"("google":true)");
    Send(Request("account/login", answer));
    EXPECT_EQ("", End(connected));
    EXPECT_TRUE(connected.GetResult());
    EXPECT_EQ(AccountPlatform::Google, bridge.LoginPlatform());
    EXPECT_EQ(std::nullopt, CorvishSDK::GuestLoginKeyChain::Get());

    const Task<bool> closed = bridge.PromptConnectSocialPlatformAsync(prompt);
    Send("close");
    // Closing the page is an answer, not an error: the task ends with false.
    EXPECT_EQ("", End(closed));
    EXPECT_FALSE(closed.GetResult());
}

TEST_F(AccountSettings, NeverWaitForEver) {
    for (const char* other : {"3", "4"}) {
        const Task<bool> connected = bridge.PromptConnectSocialPlatformAsync(prompt);
        // The server reports that the chosen login already has another account in the game.
        // Accounts knows 3, so the page stays open; it does not know 4, so the page closes.
        Send(Request("account/select", std::string(R"({"code":20000,"duplicate_game":{"mid":")") + other + "\"}}"));
        // The first one's account is found, and the page waits for the choice.
        EXPECT_EQ(*other == '3', CorvishSDK::WebView::IsOpen());
        // For 3 this ends the wait for a choice. In both rounds the task must complete with false.
        LoginManager::Close();
        EXPECT_EQ("", End(connected));
        EXPECT_FALSE(connected.GetResult());
    }
}

TEST_F(AccountSettings, LogOut) {
    std::string left;
    const Subscription subscription = bus.OnLogout.Subscribe([&](const Mid& mid, LogoutSource) { left = mid.Text(); });
    bridge.Logout(LogoutSource::Setting);
    // The event has to name the player who left, although the session is being given up.
    EXPECT_EQ("7", left);
    EXPECT_FALSE(LoginManager::CanAutoLogin());
}

}
