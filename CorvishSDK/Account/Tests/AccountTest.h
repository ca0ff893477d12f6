/*
 * Gives account tests a local HttpServer with scripted answers and helpers that log in, log in
 * again or refresh, then step the frames until a result has come. Results land in codes, mostly
 * through Note(), and NextCode() takes them out in the order in which they came. Welcome() builds
 * the answer to a good login, with an access token from Token() inside.
 */
#pragma once

#include "CorvishSDK/Account/Login/LoginManager.h"
#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/LoginPlatform.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "CorvishSDK/Core/Tests/SdkTest.h"
#include "Engine/Core/Base64.h"
#include "Engine/Interface/Button.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Web/Tests/HttpServer.h"

namespace Nimb::CorvishSDK {

// Plays the account service.
class AccountTest : public SdkTest {
protected:
    AccountTest() { UseServer(); }

    void UseServer() const { ServerEndPoint::Set(server.Url(), "", server.Url("/ingame")); }
    // As a new process on the same device.
    void RestartGame() {
        Restart();
        UseServer();
    }

    // Three parts joined by dots, of which only the middle one carries data: the expiry in seconds
    // since 1970. A negative secondsLeft gives a token that has already expired.
    static std::string Token(std::int64_t secondsLeft) {
        const std::string payload =
            "{\"exp\":" + std::to_string(DateTime::UtcNow().Milliseconds() / 1000 + secondsLeft) + "}";
        return "h." + Base64::Encode({reinterpret_cast<const std::uint8_t*>(payload.data()), payload.size()}) + ".s";
    }
    // More members begin with a comma.
    static std::string Welcome(const std::string& mid, const std::string& more = "", std::int64_t secondsLeft = 1000) {
        // The mid is part of the tokens too, so Welcome("7") brings "refresh 7" and "game 7",
        // which tests can look for in requests and logs.
        return R"({"code":20000,"refresh_token":"refresh )" + mid + R"(","game_access_token":"game )" + mid +
               R"(","trelm_access_token":")" + Token(secondsLeft) + R"(","member":{"mid":")" + mid +
               R"("},"link_status":{"guest":true})" + more + "}";
    }
    static std::string WithSecret(const std::string& secret) { return R"(,"guest_secret":")" + secret + "\""; }

    OnLoginResponse Note() {
        return [this](const LoginResponse& response) { codes.push_back(response.code); };
    }
    ResponseCode LoginAsGuest() {
        LoginManager::Login(LoginPlatform::Guest, Note(), [this] { ++expiredCount; });
        return NextCode();
    }
    ResponseCode AutoLogin() {
        EXPECT_TRUE(LoginManager::AutoLogin(Note(), [this] { ++expiredCount; }));
        return NextCode();
    }
    ResponseCode NextCode() {
        // A callback that never comes ends as Unknown, which fails the caller's comparison instead
        // of reading an empty vector.
        if (!StepUntil([&] { return !codes.empty(); })) return ResponseCode::Unknown;
        const ResponseCode code = codes.front();
        codes.erase(codes.begin());
        return code;
    }
    ResponseCode Refresh() {
        LoginManager::RequestRefreshAccessToken([this](ResponseCode code) { codes.push_back(code); });
        return NextCode();
    }

    // The requests to a path, in their order.
    std::vector<std::string> RequestsTo(const std::string& path) const {
        std::vector<std::string> found;
        for (const std::string& request : server.Requests()) {
            // The path must stand between blanks before the first line break, that is in the
            // request line. So "/v3/login" does not count "/v3/login/refresh", nor a path named in
            // a body.
            if (request.find(" " + path + " ") < request.find('\r')) found.push_back(request);
        }
        return found;
    }
    static void Click(const char* button) {
        // A failed assertion leaves this method, so the button below is never null.
        ASSERT_TRUE(StepUntil([&] { return Scenes::FindObject(button) != nullptr; })) << button;
        Scenes::FindObject(button)->GetComponent<Button>()->Click();
    }

    HttpServer server;
    std::vector<ResponseCode> codes;
    int expiredCount = 0;
};

}
