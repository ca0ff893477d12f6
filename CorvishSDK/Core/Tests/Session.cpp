#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/LoginPlatform.h"
#include "CorvishSDK/Core/ResponseCode.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "CorvishSDK/Core/Tests/SdkTest.h"
#include "Engine/Core/Base64.h"

// Who is logged in, and until when.
namespace Nimb::CorvishSDK {

namespace {

std::string TokenWith(const std::string& payload) {
    std::string text = Base64::Encode({reinterpret_cast<const std::uint8_t*>(payload.data()), payload.size()});
    text = Replace(Replace(text, "+", "-"), "/", "_");
    return "header." + text.substr(0, text.find('=')) + ".signature";
}

}

TEST(Jwt, ReadsTokensOfThreeParts) {
    EXPECT_EQ(12, Jwt::DecodePayload(TokenWith(R"({"exp":12,"mid":"??>>~~","iat":5,"aud":["a"]})")).value().exp);
    for (const char* broken : {"", "a.b", "a.b.c.d", "a.!.c", "a.e30.c.d"}) {
        EXPECT_FALSE(Jwt::DecodePayload(broken)) << broken;
    }
}

TEST_F(SdkTest, SessionsEndWithTheirToken) {
    LoginSession session;
    const std::int64_t now = DateTime::UtcNow().Milliseconds() / 1000;
    session.Set("game", TokenWith("{\"exp\":" + std::to_string(now + 100) + "}"), "refresh", {.mid = "7"});
    EXPECT_FALSE(session.IsExpired());
    session.RefreshSet("game2", TokenWith("{\"exp\":" + std::to_string(now - 2) + "}"));
    EXPECT_TRUE(session.IsExpired());
    EXPECT_EQ("refresh", session.RefreshToken());
    // Whatever a token says, it is no reason to fail.
    session.RefreshSet("game3", TokenWith("{\"exp\":9223372036854775807}"));
    EXPECT_FALSE(session.IsExpired());
    const int number = session.Number();
    session.Clear();
    EXPECT_NE(number, session.Number());
    EXPECT_EQ("", session.GameAccessToken());
}

TEST_F(SdkTest, LinksNameTheWaysToLogIn) {
    LinkStatus status{.google = true, .steam = true};
    EXPECT_EQ("google,steam", status.ToString());
    LoginData::SetLoggedIn(status, "7");
    EXPECT_THAT(status.ToStringArray(), ElementsAre("google", "steam", "email"));
    status.guest = true;
    EXPECT_EQ("guest", status.ToString());
    LoginData::SetLoggedIn(status, "");
    LoginData::SetLoggedOut();
    EXPECT_EQ("7", LoginData::LastLoggedInMidOnlyForReference());
    EXPECT_EQ("", LoginData::LinkStatus().ToString());
}

TEST_F(SdkTest, IdsOfTheInstallationLast) {
    EXPECT_EQ("", AnonymousId::ToString());
    AnonymousId::Prepare();
    const std::string anonymous = AnonymousId::ToString();
    const std::string device = DeviceId::Get();
    EXPECT_EQ(36u, device.size());
    Restart();
    AnonymousId::Prepare();
    EXPECT_EQ(anonymous, AnonymousId::ToString());
    EXPECT_EQ(device, DeviceId::Get());
}

TEST_F(SdkTest, ServersComeAsListsOfPairs) {
    ServerEndPoint::Set({"api", "a:1"}, {"data", "x", "asset", "y", "data", "z", "rest"});
    EXPECT_EQ("a:1", ServerEndPoint::Game().at("api"));
    EXPECT_THAT(ServerEndPoint::Resource().at("data"), ElementsAre("x", "z"));
    EXPECT_THROW(ServerEndPoint::Set({"api", "a", "api", "b"}, {}), ArgumentException);
    EXPECT_EQ("a:1", ServerEndPoint::Game().at("api"));
    ServerEndPoint::Set("http://a", "logs", "");
    ServerEndPoint::Set("", "", "pages");
    EXPECT_EQ("http://a", ServerEndPoint::Reception());
    EXPECT_EQ("", ServerEndPoint::Logging());
    EXPECT_EQ("http://a/help", ServerEndPoint::CustomerService("a b&c"));
    LoginData::SetLoggedIn({}, "7");
    EXPECT_THAT(ServerEndPoint::CustomerService("a b&c"), testing::EndsWith("&extra=a%20b%26c"));
}

TEST(ResponseCode, HasTextsForPeople) {
    EXPECT_EQ("Blocked Account (40102)", ReasonForHuman(ResponseCode::BlockedAccount));
    EXPECT_EQ("Unknown Error", ReasonForHuman(ResponseCode::GoogleNotInit));
    EXPECT_EQ("Unknown Error", ReasonForHuman(static_cast<ResponseCode>(7)));
    EXPECT_EQ("HttpError", NameOf(ResponseCode::HttpError));
    EXPECT_EQ("gpgs", ToCamelCase(LoginPlatform::GooglePlay));
}

}
