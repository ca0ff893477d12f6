/*
 * Tests the web pages for login and account care by playing the page: messages go to the
 * WebViewObject as the page's script would send them, and the tests watch the session, the stored
 * tokens and the codes. A page can log a player in only from an address of the service, which the
 * fixture sets to the server's /ingame. Further tests cover notices, the login gate, the
 * shortening of mail addresses and the escaping of query text.
 */
#include "CorvishSDK/Account/Pages/CorvishLogin.h"
#include "CorvishSDK/Account/Pages/Notices.h"
#include "CorvishSDK/Account/Pages/SocialAuth.h"
#include "CorvishSDK/Account/Pages/WebView.h"
#include "CorvishSDK/Account/Tests/AccountTest.h"
#include "CorvishSDK/Core/UrlText.h"
#include "Engine/Native/NativeBridge.h"

// What the maker's pages may do for the player.
namespace Nimb::CorvishSDK {

namespace {

class PageTest : public AccountTest {
protected:
    // As the page would, from wherever the view is.
    static void Send(const std::string& message) {
        // Goes through the bridge by the names of object and method. The frame after it gives the
        // message time to take effect.
        Native::SendMessage("WebViewObject", "CallFromJS", message);
        FrameLoop::Run(0.01f);
    }
    static void Request(const std::string& action, const std::string& payload = "") {
        // The payload is JSON inside a JSON string, so it is escaped once more. Backslashes go
        // first: a"b becomes a\"b, while the other order would double the new backslash and the
        // quote would end the string early.
        const std::string escaped = Replace(Replace(payload, "\\", "\\\\"), "\"", "\\\"");
        Send(R"({"requestId":1,"action":")" + action + R"(","payload":")" + escaped + "\"}");
    }
    static void MoveTo(const std::string& address) {
        Native::SendMessage("WebViewObject", "CallOnLoaded", address);
        FrameLoop::Run(0.01f);
    }
    void LogInByPage(const std::string& mid) {
        CorvishLogin::Login(Note(), LoginPlatform::Corvish, {});
        // Welcome() describes a guest, so the link is changed to google to get an account that
        // came by a page.
        Request("account/login", Replace(Welcome(mid), R"("guest":true)", R"("google":true)"));
        EXPECT_EQ(ResponseCode::Success, NextCode());
    }
};

}

TEST_F(PageTest, LogPlayersIn) {
    LogInByPage("9");
    EXPECT_EQ("9", LoginData::Session().Member().mid);
    // The answer names only google, and the status lists email beside it, as it does for apple in
    // a later test.
    EXPECT_EQ("google,email", LoginData::LinkStatus().ToString());
    EXPECT_FALSE(WebView::IsOpen());
    EXPECT_THAT(codes, IsEmpty());
}

TEST_F(PageTest, OfOthersCannotActForThePlayer) {
    CorvishLogin::Login(Note(), LoginPlatform::Corvish, {});
    // The second address begins with the same text as the right one, so a mere comparison of
    // beginnings would let it in. The path has to end or go on with a new part after /ingame.
    for (const std::string& elsewhere : {std::string("https://evil.example/ingame"), server.Url("/ingame.evil/")}) {
        MoveTo(elsewhere);
        Request("account/login", Welcome("9"));
        EXPECT_FALSE(LoginData::IsLoggedIn()) << elsewhere;
    }
    // Closing works from a foreign address too, so the player can always leave and the login still
    // gets its code.
    Send("close:cancel");
    EXPECT_EQ(ResponseCode::UserCanceledLogin, NextCode());
}

TEST_F(PageTest, AlwaysTellHowTheyEnded) {
    CorvishLogin::Login(Note(), LoginPlatform::Corvish, {});
    // The second login takes the place of the first, whose caller hears of a cancel.
    CorvishLogin::Login(Note(), LoginPlatform::Corvish, {});
    EXPECT_EQ(ResponseCode::UserCanceledLogin, NextCode());
    // A payload that is no record is reported, but the view stays open, as the checks below show.
    // Closing it later brings a code of its own.
    Request("account/login", "no record");
    EXPECT_EQ(ResponseCode::ResponseIsEmpty, NextCode());
    // The page goes on to another one, which is no end.
    Request("account/register", R"({"fallback_email":"a b@c"})");
    EXPECT_TRUE(WebView::IsOpen());
    EXPECT_THAT(codes, IsEmpty());
    LoginManager::Close();
    EXPECT_EQ(ResponseCode::UserCanceledLogin, NextCode());
    EXPECT_THAT(codes, IsEmpty());
    CorvishLogin::Login(Note(), LoginPlatform::Corvish, {});
    Send("close");
    EXPECT_EQ(ResponseCode::UserCanceledLogin, NextCode());

    // A new account counts although the player closes the page by hand.
    CorvishLogin::Login(Note(), LoginPlatform::Corvish, {});
    Request("account/join", Welcome("9", R"(,"is_join":true)"));
    // The success is held back until the view closes. The cancel then reports it once, in place of
    // UserCanceledLogin.
    EXPECT_THAT(codes, IsEmpty());
    Send("close:cancel");
    EXPECT_EQ(ResponseCode::Success, NextCode());
    EXPECT_THAT(codes, IsEmpty());
}

TEST_F(PageTest, ChangeAndDeleteAccounts) {
    LogInByPage("9");
    std::vector<std::string> told;
    const auto open = [&] {
        // Captures the word by value, because the callbacks outlive this call.
        const auto tell = [&told](const char* what) { return [&told, what] { told.emplace_back(what); }; };
        EXPECT_TRUE(LoginManager::OpenAccountInfo(Note(), tell("changed"), tell("deleted"), tell("closed")));
    };
    open();
    // The new link status replaces the old one as a whole: google is gone and apple stands in its
    // place.
    Request("account/change", R"({"link_status":{"apple":true},"type":"link","target":"apple","refresh_token":"r2"})");
    EXPECT_EQ("apple,email", LoginData::LinkStatus().ToString());
    // Changes without a new token leave the old one.
    Request("account/change", R"({"link_status":{"google":true},"type":"link","target":"google"})");
    // Counts as a change as well, which makes three in the list below, although neither this
    // message nor the one before brings a token.
    Request("account/refresh_token", R"({"link_status":{"google":true}})");
    EXPECT_EQ("google,email", LoginData::LinkStatus().ToString());
    EXPECT_EQ("r2", LoginData::GetPlatformStorage().RefreshToken.GetOrDefault());
    EXPECT_EQ("r2", LoginData::Session().RefreshToken());
    Send("close");
    open();
    Request("account/delete");
    // The "closed" belongs to the first opening. The deletion ends the second one with "deleted"
    // alone.
    EXPECT_THAT(told, ElementsAre("changed", "changed", "changed", "closed", "deleted"));
    EXPECT_FALSE(LoginData::IsLoggedIn());
    EXPECT_FALSE(LoginManager::CanAutoLogin());
}

TEST_F(PageTest, LogNobodyInAgainByAChange) {
    LogInByPage("9");
    LoginManager::OpenAccountInfo(Note(), nullptr, nullptr, nullptr);
    LoginManager::Logout(LogoutKind::Soft);
    // The page outlives the soft logout. Its token r2 is stored for player 9, whose login can
    // still be renewed, but the session stays empty.
    Request("account/change", R"({"link_status":{"apple":true},"type":"link","target":"apple","refresh_token":"r2"})");
    EXPECT_FALSE(LoginData::IsLoggedIn());
    // The next login needs the new token all the same.
    EXPECT_EQ("9", LoginData::GetPlatformStorage().LastLoggedInMidForLogin.GetOrDefault());
    EXPECT_EQ("r2", LoginData::GetPlatformStorage().RefreshToken.GetOrDefault());
    LoginManager::Logout(LogoutKind::Hard);
    // After a hard logout there is no stored login to renew, so a late token must not bring one
    // back.
    Request("account/refresh_token", R"({"link_status":{"apple":true},"refresh_token":"r3"})");
    EXPECT_FALSE(LoginManager::CanAutoLogin());
}

TEST_F(PageTest, NameBothAccountsOfAConflict) {
    CorvishLogin::Login(Note(), LoginPlatform::Corvish, {});
    // The other account goes to the conflict session and the caller gets AccountConflict. The view
    // stays open for the player's choice.
    Request("account/select", R"({"code":20000,"duplicate_game":{"mid":"3"},"duplicate_token":"t"})");
    EXPECT_EQ(ResponseCode::AccountConflict, NextCode());
    EXPECT_EQ("3", LoginData::ConflictSession().Member().mid);
    EXPECT_TRUE(WebView::IsOpen());
}

TEST_F(PageTest, NoticesAreShownWhenTheyAreLoaded) {
    int closed = 0;
    NoticeBoard::AutoOpen([&] { ++closed; });
    // Click steps the frames until the button exists, so the test does not depend on how long the
    // loading takes.
    Click("Close");
    EXPECT_TRUE(StepUntil([&] { return closed == 1; }));
    EXPECT_FALSE(WebView::IsOpen());
}

TEST_F(AccountTest, NoticesComeAsRecords) {
    server.Answer("/v3/notice",
                  {R"({"code":20000,"max_page":1,"notices":[{"id":4,"title":"New","images":[{"url":"u"}]}]})"});
    std::vector<std::string> titles;
    NoticeApi::Notice(
        [&](ResponseCode code, const NoticeCollection& collection) {
            codes.push_back(code);
            for (const NoticeContent& notice : collection.notices) titles.push_back(notice.title);
        },
        1, 10);
    EXPECT_EQ(ResponseCode::Success, NextCode());
    EXPECT_THAT(titles, ElementsAre("New"));
    // The last two arguments of Notice are sent as page and page_size.
    EXPECT_THAT(RequestsTo("/v3/notice").front(), HasSubstr(R"("page":1,"page_size":10)"));
}

TEST_F(AccountTest, TheGateLeadsToALogin) {
    server.Answer("/v3/login", {Welcome("7")});
    LoginManager::CorvishGate(Note(), nullptr);
    // Leaving the gate is an answer too, and the gate can be opened again afterwards.
    Click("Cancel");
    EXPECT_EQ(ResponseCode::UserCanceledLogin, NextCode());
    LoginManager::CorvishGate(Note(), nullptr);
    Click("Play as a guest");
    EXPECT_EQ(ResponseCode::Success, NextCode());
}

TEST(SocialAuth, ShowsLongAddressesInPart) {
    const auto address = [](int name, int domain) {
        return std::string(static_cast<std::size_t>(name), 'n') + "@" +
               std::string(static_cast<std::size_t>(domain), 'd');
    };
    // 20 + 1 + 9 makes 30 characters, the most that is shown whole.
    EXPECT_EQ(address(20, 9), SocialAuth::CheckEmailLength(address(20, 9)));
    // Of 40 characters 30 are left: the name is cut to 12 and the domain to 11, with 3 dots after
    // each and the sign between them.
    EXPECT_EQ(std::string(12, 'n') + "...@" + std::string(11, 'd') + "...",
              SocialAuth::CheckEmailLength(address(16, 23)));
    // A name of 8 stays whole. The domain loses its end: 8 + 1 + 18 + 3 is 30 again.
    EXPECT_EQ(address(8, 18) + "...", SocialAuth::CheckEmailLength(address(8, 22)));
    // Once the name is cut, the domain of 9 fits and keeps its end, so the whole has only 25
    // characters.
    EXPECT_EQ(std::string(12, 'n') + "...@" + std::string(9, 'd'), SocialAuth::CheckEmailLength(address(30, 9)));
    // Text without an @ is no address and comes back unchanged, however long.
    EXPECT_EQ(std::string(40, 'x'), SocialAuth::CheckEmailLength(std::string(40, 'x')));
}

TEST(UrlText, TellsDataFromAddress) {
    // A blank is written as %20, é as its two UTF-8 bytes, and an empty value keeps its equals
    // sign.
    EXPECT_EQ("a=b%26c%20%C3%A9&d=", JoinQuery({{"a", "b&c é"}, {"d", ""}}));
    // Reading also takes a plus for a blank, and a lone percent sign at the end stays as it is.
    EXPECT_EQ("b&c é%", UnescapeUrlText("b%26c+%C3%A9%"));
}

}
