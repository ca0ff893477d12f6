/*
 * Checks that a guest's secret is kept twice, in a file and in the player preferences, and that
 * either copy brings the account back after a restart. The fixture logs in guest 7 with the secret
 * s7 and then lets the server answer without one, so a secret in a later request must come from
 * the device. The other tests cover a blocked write, logins at the same time and the answers that
 * do or do not wipe the secret.
 */
#include "CorvishSDK/Account/Login/GuestLoginKeyChain.h"
#include "CorvishSDK/Account/Tests/AccountTest.h"
#include "Engine/Platform/PlayerPreferences.h"

// A guest's account hangs on one secret, which must survive all but the loss of the device.
namespace Nimb::CorvishSDK {

namespace {

class GuestTest : public AccountTest {
protected:
    GuestTest() {
        server.Answer("/v3/login", {Welcome("7", WithSecret("s7"))});
        EXPECT_EQ(ResponseCode::Success, LoginAsGuest());
        server.Answer("/v3/login", {Welcome("7")});
    }

    // What the next login as a guest tells the service.
    std::string SecretAfterRestart() {
        // Saved first, because the restart stands for a new process, which can count only on what
        // was written.
        PlayerPreferences::Save();
        RestartGame();
        EXPECT_EQ(ResponseCode::Success, LoginAsGuest());
        const std::string request = RequestsTo("/v3/login").back();
        // 16 is the length of the text searched for, so start is the first character of the value.
        // An empty secret gives an empty string, as the next quote follows at once.
        const std::size_t start = request.find(R"("guest_secret":")") + 16;
        return request.substr(start, request.find('"', start) - start);
    }
    static std::string FileContent() {
        std::ifstream file(GuestLoginKeyChain::GetKeyChainFilePath(), std::ios::binary);
        return {std::istreambuf_iterator(file), {}};
    }
    static void Damage(const std::filesystem::path& file) { std::ofstream(file) << "damaged"; }
};

}

TEST_F(GuestTest, ComeBackByTheirSecret) {
    EXPECT_EQ("", GuestLoginKeyChain::Get()->mid == "7" ? "" : "another guest");
    EXPECT_EQ("s7", SecretAfterRestart());
    EXPECT_FALSE(WasLogged("s7"));
    EXPECT_FALSE(WasLogged("refresh 7"));
}

TEST_F(GuestTest, EitherCopyIsEnough) {
    const std::filesystem::path file = GuestLoginKeyChain::GetKeyChainFilePath();
    // With the file spoilt the secret must come from the preferences, and the bad file is set
    // aside under a new name.
    Damage(file);
    EXPECT_EQ("s7", SecretAfterRestart());
    EXPECT_TRUE(std::filesystem::exists(file.string() + ".damaged1"));

    // One that cannot be read.
    std::filesystem::remove(file);
    std::filesystem::create_directory(file);
    EXPECT_EQ("s7", SecretAfterRestart());

    // A file that cannot even be looked at.
    std::filesystem::remove(file);
    // A link to itself makes even a question about the file fail, which is not the same as finding
    // no file.
    std::filesystem::create_symlink(file, file);
    EXPECT_EQ("s7", SecretAfterRestart());

    // The key is the file's name without its first character. With the key gone the secret can
    // come only from the file, so the restart before must have put a whole file back in place of
    // the link.
    PlayerPreferences::DeleteKey(file.filename().string().substr(1));
    EXPECT_EQ("s7", SecretAfterRestart());
    // The key was deleted above, so now neither copy is left and the login sends an empty secret.
    std::filesystem::remove(file);
    EXPECT_EQ("", SecretAfterRestart());
}

TEST_F(GuestTest, AreWrittenLaterWhenTheDiskTookNothing) {
    const std::string blocked = GuestLoginKeyChain::GetKeyChainFilePath().string() + ".new";
    // A directory under the name of the new file keeps that file from being written.
    std::filesystem::create_directory(blocked);
    const std::string before = FileContent();
    GuestLoginKeyChain::Set({"8", "s8"});
    EXPECT_TRUE(WasLogged("writeKeychain"));
    // The file still has the guest before.
    EXPECT_EQ("s8", GuestLoginKeyChain::Get()->guestSecret);
    std::filesystem::remove(blocked);
    // Nothing calls Set again, so the frames alone must bring the second attempt. Then the
    // preferences are wiped, and s8 can come only from the file.
    ASSERT_TRUE(StepUntil([&] { return FileContent() != before; }));
    PlayerPreferences::DeleteAll();
    EXPECT_EQ("s8", SecretAfterRestart());
}

TEST_F(AccountTest, TwoLoginsAtATimeMakeOneGuest) {
    server.Answer("/v3/login", {Welcome("7", WithSecret("s7"))});
    // The first of three callers throws in its callback. The other two must still get their codes,
    // and all three share one request.
    LoginManager::Login(LoginPlatform::Guest,
                        [](const LoginResponse&) { throw InvalidOperationException("He fails."); });
    LoginManager::Login(LoginPlatform::Guest, Note());
    LoginManager::Login(LoginPlatform::Guest, Note());
    EXPECT_EQ(ResponseCode::Success, NextCode());
    EXPECT_EQ(ResponseCode::Success, NextCode());
    EXPECT_EQ(1u, RequestsTo("/v3/login").size());
    EXPECT_EQ(ResponseCode::AlreadyLoggedIn, LoginAsGuest());
}

TEST_F(GuestTest, AreForgottenOnlyWhenTheServiceSaysSo) {
    LoginManager::Logout(LogoutKind::Soft);
    // Another service may simply not know them.
    server.Answer("/v3/login", {R"({"code":40101})"});
    EXPECT_EQ(ResponseCode::InvalidLoginCredential, LoginAsGuest());
    EXPECT_EQ("s7", GuestLoginKeyChain::Get()->guestSecret);
    // This code, unlike 40101 above, empties the key chain.
    server.Answer("/v3/login", {R"({"code":40110})"});
    EXPECT_EQ(ResponseCode::MustDeleteGuestSecret, LoginAsGuest());
    EXPECT_EQ(std::nullopt, GuestLoginKeyChain::Get());
}

}
