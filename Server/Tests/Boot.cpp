/*
 * Starts the game from its splash scene against a test server and follows it to the village, to a
 * question or to its end. The tests load Splash, run frames until a text or the main scene
 * appears, and answer by tapping the texts on the screen. Faults and maintenance are posted to the
 * server before the start that is to meet them, so that order has to stay. The first test is one
 * long story: its first download leaves files and preferences behind, and the quiet second start
 * and the rounds of faults build on them.
 */
#include "Base/Types/CorvishLogContext.h"
#include "Data/Files/BuildFiles.h"
#include "Engine/Frame/Application.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Network/Login/AccountApi.h"
#include "Network/Requests/MetadataProvider.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

class BootTest : public WholeGameTest {
protected:
    // Opens the log anew on each call, so it can be polled while the server writes. A file that is
    // not there yet reads as an empty string.
    std::string ReadEvents() const {
        std::ifstream file(folder / "events.log");
        return {std::istreambuf_iterator<char>(file), {}};
    }
    // However the first try fails, the player is told, and the next one goes well.
    static void ExpectToDownloadAgain(const char* fault) {
        // Without the patch data the next start has to ask for the download once more.
        std::filesystem::remove_all(Paths::PersistentData() / "PatchData");
        Scenes::Load("Splash");
        int taps = 0;
        // Each OK is tapped and counted as it appears. Two taps are the question before the
        // download and one message about the failure, so a fault that passes unseen or is told
        // twice fails here.
        EXPECT_TRUE(StepUntil([&taps] {
            if (Fingers::Find("OK")) Fingers::Tap("OK"), ++taps;
            return Nimb::Game::MainScene::IsInPlay();
        })) << fault;
        EXPECT_EQ(2, taps) << fault;
    }
};

// Each stands behind the one before.
void ExpectInOrder(const std::string& text, std::initializer_list<const char*> parts) {
    // The search goes on from the start of the last part that was found. A missing part leaves
    // this place alone, so the parts after it are still checked. The same part twice in a row
    // would match one place.
    std::size_t at = 0;
    for (const char* part : parts) {
        const std::size_t found = text.find(part, at);
        EXPECT_NE(std::string::npos, found) << part << " after " << text.substr(at, 200);
        if (found != std::string::npos) at = found;
    }
}

TEST_F(BootTest, LeadsIntoTheVillage) {
    // The village will be gone when this answer comes.
    Post("/control/faults?path=GetGiftStackedAttractionInfos&delay=2000");
    Scenes::Load("Splash");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Download") != nullptr; }));
    Fingers::Tap("OK");
    ASSERT_TRUE(StepUntil([] { return Nimb::Game::MainScene::IsInPlay(); }));
    // No feature asks for something that nobody has bound.
    EXPECT_NO_THROW(Scenes::Active().GetContainer().ResolveEverything());
    // A key that no event has must give a plain false. An exception would fail the test too.
    const auto& conditions = Scenes::Active().GetContainer().Resolve<Nimb::Game::IAccountConditionChecker>();
    EXPECT_FALSE(conditions.IsFulfilled(Base::EventMissionKey("of last year")));

    // The server knows how the player came.
    ASSERT_TRUE(StepUntil([this] { return ReadEvents().find("EnterWorld2Async") != std::string::npos; }));
    // The last part of this list has been awaited above, so one reading of the log holds all that
    // came before it.
    ExpectInOrder(ReadEvents(), {" applicationOpened ", " applicationInstalled ",
                                 "\"corvish_server_login\", \"funnelStatus\": \"End\"", " cdnDownloadStart ",
                                 " cdnUnzipComplete ", "EnterWorld2Async"});

    // So does every request.
    Container& container = Scenes::Active().GetContainer();
    // The provider gives bytes, which are parsed back here, so the check covers what is written
    // into them and not just the record behind it.
    const auto context = Base::NimbCommon::Shared::CorvishLogContext::FromBytes(
        container.Resolve<Network::ICorvishLogContextProvider>().Get(Guid::New(), true));
    EXPECT_EQ(container.Resolve<Model::UserRecord>().Name, context.AppContext.Nickname.data());
    EXPECT_TRUE(context.AppContext.IsProvided);

    // Assets from the web belong to a version, which the title must know of.
    EXPECT_TRUE(PlayerPreferences::HasKey(Data::AssetVersionReader::Read() + "_PrevRemotePath"));

    // Players may leave at any moment.
    for (const int frames : {1, 20, 60, 120, 200}) {
        Scenes::Load("Splash");
        // At 0.02 seconds a frame the starts are cut off after 0.02, 0.4, 1.2, 2.4 and 4 seconds,
        // each at another stage of loading.
        for (int i = 0; i < frames; ++i) FrameLoop::Run(0.02f);
    }

    // The second start asks nothing.
    Scenes::Load("Splash");
    // Nothing is tapped here, so a question would hold up the start and fail the test.
    EXPECT_TRUE(StepUntil([] { return Nimb::Game::MainScene::IsInPlay(); }));

    // One fault for each round: a size that is refused in two ways, a garbled checksum, and an
    // archive that is garbled or lost. The first try has to use the fault up, or the second could
    // not go well.
    for (const char* fault : {"path=.size&kind=refused&status=404", "path=.size&kind=refused&status=500",
                              "path=.crc&kind=garbled", "path=.zip&kind=garbled", "path=.zip&kind=lost"}) {
        Post(std::string("/control/faults?") + fault);
        ExpectToDownloadAgain(fault);
    }
}

TEST_F(BootTest, BeginsAnewWhenTheLoginIsLost) {
    Post("/control/faults?path=EnterWorld2&kind=refused&status=14&times=4");
    Scenes::Load("Splash");
    std::string said;
    // A title is noted in the same step in which its dialog is answered, so each message stands in
    // the text once. Four refusals make three times "No answer" and then "Disconnected", after
    // which the start goes through from the beginning.
    EXPECT_TRUE(StepUntil([&said] {
        for (const char* title : {"No answer", "Disconnected"}) {
            if (Fingers::Find(title)) said += title + std::string(", ");
        }
        for (const char* answer : {"Download", "OK"}) {
            if (Fingers::Find(answer)) Fingers::Tap(answer);
        }
        return Nimb::Game::MainScene::IsInPlay();
    }));
    EXPECT_EQ("No answer, No answer, No answer, Disconnected, ", said);
}

// The game would begin a new village instead, as if it belonged to an account.
TEST_F(BootTest, AsksWhoPlaysOnceAnotherDeviceHasDeletedTheAccount) {
    ASSERT_TRUE(EnterVillage());
    // A JSON field with its comma, to stand in front of the other fields of both bodies below.
    const std::string token = R"("token":")" + CorvishSDK::LoginData::Session().TrelmAccessToken() + R"(",)";
    Post("/ingame/join", "{" + token + R"("email":"ann@example.com","password":"long enough"})");
    KillGame();
    Post("/ingame/delete", "{" + token + R"("email":""})");
    // The result is dropped. What counts is where the game goes after this request for a deleted
    // account: past its messages to the question of who plays.
    Scenes::Active().GetContainer().Resolve<Network::IAccountApi>().GetMyHomeInfoAsync();
    EXPECT_TRUE(StepUntil([] {
        if (Fingers::Find("OK")) Fingers::Tap("OK");
        return Fingers::Find("Play as a guest") != nullptr;
    }));
}

TEST_F(BootTest, EndsForAMaintenance) {
    Post("/control/maintenance?minutes=5");
    Scenes::Load("Splash");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Maintenance") != nullptr; }));
    Fingers::Tap("OK");
    EXPECT_TRUE(StepUntil([] { return Application::IsQuitRequested(); }));
}

}
