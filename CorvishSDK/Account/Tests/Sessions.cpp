/*
 * Follows logins from the first request to the logout against scripted answers of the service. The
 * tests read the outcome from the codes, the session and the requests the server received. They
 * tell three things apart: a refusal by the service, an answer that says nothing, and an answer
 * that comes too late. A soft logout leaves what the next automatic login needs, while a hard one
 * removes it.
 */
#include "CorvishSDK/Account/Login/IdpStatus.h"
#include "CorvishSDK/Account/Login/Terms.h"
#include "CorvishSDK/Account/Tests/AccountTest.h"
#include "CorvishSDK/Core/RemoteConfigManager.h"

// How logins begin, last and end.
namespace Nimb::CorvishSDK {

TEST_F(AccountTest, RequestsSayWhereTheyComeFrom) {
    server.Answer("/v3/login", {Welcome("7")});
    LoginAsGuest();
    const std::string request = RequestsTo("/v3/login").front();
    EXPECT_THAT(request, HasSubstr("X-Env: dev\r\n"));
    EXPECT_THAT(request, HasSubstr("X-SDK-Version: 1.0.5\r\n"));
    EXPECT_THAT(request, HasSubstr("X-Os-Name: QU5EUk9JRA==\r\n"));
    EXPECT_THAT(request, HasSubstr("Content-Type: application/json\r\n"));
    // The body begins after the empty line, whose two line breaks are 4 characters long.
    const std::string body = request.substr(request.find("\r\n\r\n") + 4);
    // The beginning and the end are compared as text, so another order of the fields there fails
    // the test.
    EXPECT_THAT(body, testing::StartsWith(R"({"lc":{"app_build":")"));
    EXPECT_THAT(body, HasSubstr(R"("library_version":"1.0.5","library_name":"Corvish Engine SDK")"));
    EXPECT_THAT(body, HasSubstr(R"("device_type":"android","push_token":"")"));
    EXPECT_THAT(body,
                testing::EndsWith(R"("terms_updates":[],"admission_token":"","admission_id":"","guest_secret":""})"));
}

TEST_F(AccountTest, OnlySoundAnswersLogIn) {
    struct Case {
        const char* body;
        int status;
        ResponseCode expected;
    };
    // The status goes before the body, so a 500 is an HttpError even with a good code inside. A
    // good code without member and tokens counts as empty, as does a page of HTML that some
    // network puts in the way.
    for (const Case& answer : {Case{R"({"code":40102})", 200, ResponseCode::BlockedAccount},
                               Case{R"({"code":20000})", 500, ResponseCode::HttpError},
                               Case{"<html>Log in to this network</html>", 200, ResponseCode::ResponseIsEmpty},
                               Case{"", 200, ResponseCode::ResponseIsEmpty},
                               Case{R"({"code":20000})", 200, ResponseCode::ResponseIsEmpty}}) {
        server.Answer("/v3/login", {answer.body, answer.status});
        EXPECT_EQ(answer.expected, LoginAsGuest()) << answer.body;
        EXPECT_FALSE(LoginData::IsLoggedIn());
    }
    // With nobody listening the outcome is the same as for a bad status.
    server.Stop();
    EXPECT_EQ(ResponseCode::HttpError, LoginAsGuest());
}

TEST_F(AccountTest, TheNextStartLogsInByItself) {
    // Nothing is stored yet, so the call returns false instead of sending a request.
    EXPECT_FALSE(LoginManager::AutoLogin(Note(), nullptr));
    server.Answer("/v3/login", {Welcome("7", WithSecret("s7"))});
    // The value is split at the comma, without regard to blanks or case, and gpgs is read as
    // GooglePlay.
    server.Answer("/v3/login/refresh",
                  {Welcome("7", R"(,"remote_configs":[{"key":"disable-idp","value":"APPLE, gpgs"}])")});
    LoginAsGuest();
    // The mid and the refresh token of the next request must come from storage, since the session
    // is gone with the process.
    RestartGame();
    EXPECT_EQ(ResponseCode::Success, AutoLogin());
    EXPECT_THAT(RequestsTo("/v3/login/refresh").back(), HasSubstr(R"("mid":"7","refresh_token":"refresh 7")"));
    EXPECT_THAT(IdpStatus::GetDisableIdpList(), ElementsAre(LoginPlatform::Apple, LoginPlatform::GooglePlay));

    // A guest whose token is refused still has the secret.
    LoginManager::Logout(LogoutKind::Soft);
    // The list of disabled platforms goes with the session that brought it.
    EXPECT_EQ("", IdpStatus::GetDisableIdpListString());
    // The refresh is refused, so the automatic login goes on to /v3/login with the secret, and the
    // caller sees only the success.
    server.Answer("/v3/login/refresh", {R"({"code":40005})"});
    EXPECT_EQ(ResponseCode::Success, AutoLogin());
    EXPECT_THAT(RequestsTo("/v3/login").back(), HasSubstr(R"("guest_secret":"s7")"));

    // Without an answer nothing is lost.
    LoginManager::Logout(LogoutKind::Soft);
    server.Answer("/v3/login/refresh", {"<html>"});
    EXPECT_EQ(ResponseCode::ResponseIsEmpty, AutoLogin());
    EXPECT_TRUE(LoginManager::CanAutoLogin());
    // Without the secret there is no second way. The refusal now reaches the caller and ends
    // automatic logins.
    LoginManager::ResetGuestSecret();
    server.Answer("/v3/login/refresh", {R"({"code":40004})"});
    EXPECT_EQ(ResponseCode::WrongRefreshToken, AutoLogin());
    EXPECT_FALSE(LoginManager::CanAutoLogin());
}

TEST_F(AccountTest, OnlyTheServiceEndsASessionThatHolds) {
    server.Answer("/v3/login", {Welcome("7")});
    LoginAsGuest();
    // The answer holds game_access_token twice, and the later one counts: "new" instead of "game
    // 7".
    server.Answer("/v3/refresh", {Welcome("7", R"(,"game_access_token":"new")")});
    EXPECT_EQ(ResponseCode::Success, Refresh());
    EXPECT_EQ("new", LoginData::Session().GameAccessToken());
    // None of these is a refusal, and the access token still has most of its 1000 seconds, so the
    // session and its tokens stay as they are.
    for (const HttpAnswer& unanswered : {HttpAnswer{"<html>"}, HttpAnswer{"", 503}, HttpAnswer{R"({"code":20000})"}}) {
        server.Answer("/v3/refresh", unanswered);
        EXPECT_NE(ResponseCode::Success, Refresh());
        EXPECT_TRUE(LoginData::IsLoggedIn());
        EXPECT_EQ("new", LoginData::Session().GameAccessToken());
    }
    // A refusal ends the session even though its token has time left, and the expiry callback
    // runs. The stored login remains, so an automatic login may still be tried.
    server.Answer("/v3/refresh", {R"({"code":40004})"});
    EXPECT_EQ(ResponseCode::WrongRefreshToken, Refresh());
    EXPECT_FALSE(LoginData::IsLoggedIn());
    EXPECT_EQ(1, expiredCount);
    EXPECT_TRUE(LoginManager::CanAutoLogin());

    // This token expired 5 seconds ago. Now a 503 is enough to end the session, as there is
    // nothing left that holds, and the count goes from 1 to 2.
    server.Answer("/v3/login", {Welcome("7", "", -5)});
    LoginAsGuest();
    server.Answer("/v3/refresh", {"", 503});
    EXPECT_EQ(ResponseCode::HttpError, Refresh());
    EXPECT_EQ(2, expiredCount);
}

TEST_F(AccountTest, AnswersToAnEarlierSessionAreIgnored) {
    server.Answer("/v3/login", {Welcome("7")});
    LoginAsGuest();
    // Neither a good answer nor a refusal may touch the session that has since taken the place of
    // the one that asked.
    for (const std::string& late : {Welcome("old"), std::string(R"({"code":40004})")}) {
        server.Answer("/v3/refresh", {late});
        LoginManager::RequestRefreshAccessToken([this](ResponseCode code) { codes.push_back(code); });
        // Set before a frame has run, so the answer finds another session. In the second round the
        // new one has the same mid and game token as the one it replaces, so equal values do not
        // make it the same session.
        LoginData::Session().Set("game 8", Token(1000), "refresh 8", {.mid = "8"});
        EXPECT_EQ(ResponseCode::NotLoggedIn, NextCode());
        EXPECT_EQ("game 8", LoginData::Session().GameAccessToken());
        EXPECT_TRUE(LoginData::IsLoggedIn());
    }
}

TEST_F(AccountTest, LogoutsTellTheServiceAndForget) {
    server.Answer("/v3/login", {Welcome("7")});
    server.Answer("/v3/logout", {R"({"code":20000})"});
    LoginAsGuest();
    // Copied before the logout empties the session, because the request must still carry it.
    const std::string token = LoginData::Session().TrelmAccessToken();
    LoginManager::Logout(LogoutKind::Hard);
    EXPECT_FALSE(LoginManager::CanAutoLogin());
    // The mid outlasts even a hard logout, but it logs nobody in.
    EXPECT_EQ("7", LoginData::LastLoggedInMidOnlyForReference());
    EXPECT_TRUE(StepUntil([&] { return !RequestsTo("/v3/logout").empty(); }));
    EXPECT_THAT(RequestsTo("/v3/logout").front(), HasSubstr(R"("trelm_access_token":")" + token));
    EXPECT_TRUE(StepUntil([&] { return WasLogged("Logout Response Callback Complete"); }));
    LoginManager::UpdateSettings([this](ResponseCode code) { codes.push_back(code); });
    EXPECT_EQ(ResponseCode::NotLoggedIn, NextCode());
}

TEST_F(AccountTest, NobodyPlaysWithoutTheTerms) {
    const std::string terms = R"(,"terms_contents":[{"version_id":3,"is_required":true,"agreement_text":"Be kind"}])";
    server.Answer("/v3/login", {Welcome("7", terms)});
    server.Answer("/v3/terms", {R"({"code":20000})"});
    LoginManager::Login(LoginPlatform::Guest, Note());
    // The service has accepted the login by now, yet declining undoes it on this side, and no
    // agreement is sent.
    Click("Decline");
    EXPECT_EQ(ResponseCode::UserCanceledLogin, NextCode());
    EXPECT_FALSE(LoginData::IsLoggedIn());
    EXPECT_THAT(RequestsTo("/v3/terms"), IsEmpty());

    // The question comes again with the next login, since nothing was agreed to.
    LoginManager::Login(LoginPlatform::Guest, Note());
    Click("Agree");
    EXPECT_EQ(ResponseCode::Success, NextCode());
    EXPECT_TRUE(LoginData::IsLoggedIn());
    EXPECT_EQ(1u, RequestsTo("/v3/terms").size());
    EXPECT_FALSE(Terms::MustOpen());
}

// Each round logs out while the question is open and starts an automatic login that brings the
// same question again.
TEST_F(AccountTest, ALogoutEndsTheQuestionForTerms) {
    const std::string terms = R"(,"terms_contents":[{"version_id":3,"is_required":true,"agreement_text":"Be kind"}])";
    server.Answer("/v3/login", {Welcome("7", terms)});
    server.Answer("/v3/login/refresh", {Welcome("7", terms)});
    server.Answer("/v3/terms", {R"({"code":20000})"});
    LoginManager::Login(LoginPlatform::Guest, Note());
    for (std::size_t times = 1; times <= 2; ++times) {
        // The session exists while the question is still open. Asking for both keeps a button left
        // from an earlier question from being taken for the new one.
        ASSERT_TRUE(StepUntil([] { return LoginData::IsLoggedIn() && Scenes::FindObject("Agree"); })) << times;
        LoginManager::Logout(LogoutKind::Soft);
        EXPECT_TRUE(LoginManager::AutoLogin(Note(), nullptr));
        // Waits until the server has this round's request, so that the next round begins with a
        // login under way.
        ASSERT_TRUE(StepUntil([&] { return RequestsTo("/v3/login/refresh").size() == times; }));
    }
    // Only the last question is open, and nobody waits for those before.
    EXPECT_EQ(ResponseCode::UserCanceledLogin, NextCode());
    ASSERT_TRUE(StepUntil([] { return LoginData::IsLoggedIn(); }));
    FrameLoop::Run(0.01f);
    Click("Agree");
    // Note() was handed to one login and two automatic ones, so three codes are taken: one cancel
    // and two successes.
    EXPECT_EQ(ResponseCode::Success, NextCode());
    EXPECT_EQ(ResponseCode::Success, NextCode());
    EXPECT_TRUE(LoginData::IsLoggedIn());
    FrameLoop::Run(0.01f);
    // Agreeing once is enough, with no older question left beneath it.
    EXPECT_EQ(nullptr, Scenes::FindObject("Agree"));
}

TEST_F(AccountTest, SignInsOfOtherServicesAreCancelledHere) {
    // Apple and Steam report a plain cancel, the others an error of their own. A platform that
    // never called back would show as Unknown, which is none of the expected codes.
    for (const auto& [platform, expected] : {std::pair(LoginPlatform::Apple, ResponseCode::UserCanceledLogin),
                                             std::pair(LoginPlatform::Steam, ResponseCode::UserCanceledLogin),
                                             std::pair(LoginPlatform::GooglePlay, ResponseCode::GPGSError),
                                             std::pair(LoginPlatform::Facebook, ResponseCode::FacebookInternalError),
                                             std::pair(LoginPlatform::Google, ResponseCode::GoogleNotInit),
                                             std::pair(LoginPlatform::None, ResponseCode::UnknownLoginPlatform)}) {
        LoginManager::Login(platform, Note());
        EXPECT_EQ(expected, NextCode()) << ToCamelCase(platform);
    }
}

}
