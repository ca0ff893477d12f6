/*
 * Draws Pipos by the buttons of the running game and checks what appears on the screen and what
 * leaves the purse, then asks the server directly about opening times and chances. With the game,
 * a test usually goes from Open through the film with WelcomePipos to the summary, and from there
 * on with TakeAgain or LeaveScreens. Draw and the reward flow start a film with Pipos that the
 * test has chosen. The game moves on as the tests run its frames, so they wait for a text to
 * appear before they tap.
 */
#include <fstream>
#include <map>
#include <set>

#include "Data/Tables/Gacha/PipoGachaGateTable.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Core/Text.h"
#include "Features/Gacha/Pipos/Arrivals/PerkPipoGachaResultFlow.h"
#include "Game/Openers/Flows.h"
#include "Game/Openers/Guides.h"
#include "Game/Openers/Shops.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/PipoCommands.h"
#include "Saves.pb.h"
#include "Server/Content/PatchData.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"
#include "Services/UserService.pb.h"

namespace Nimb::Server {

using namespace Protocol;

// By the buttons of the game.
class PipoGates : public WholeGameTest {
protected:
    void SetUp() override { Login(); }

    // ASSERT_TRUE needs a function that returns void, and its failure leaves only this function,
    // not the test that called it.
    static void Open() {
        Services().Resolve<Nimb::Game::IForceUIMoveService>().Move(PlayEventType::PipoGachaCount, false);
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Pipo gates") && Fingers::Find("×1"); }));
        Rest();
    }
    // Until there is something else to read. No haste keeps the film from its end.
    static bool WelcomePipos(const char* end = "Welcome!") {
        // Taps begin once the gate asks for them and follow every five frames, 0.1 seconds of the
        // game's time. The end is looked for before each tap, so that the summary itself is not
        // tapped.
        return StepUntil([] { return Fingers::Find("Tap the gate"); }) && StepUntil([=] {
                   if (Fingers::Find(end)) return true;
                   SyntheticInput::Tap({60, 200});
                   for (int i = 0; i < 5; ++i) FrameLoop::Run(0.02f);
                   return false;
               });
    }
    // The result is made up here, so the test and not chance decides who comes.
    static void Draw(std::initializer_list<int> newPipos) {
        Model::ApplyPerkPipoAddResultCommitResult pipos;
        const Mid me = Services().Resolve<Model::UserRecord>().Mid;
        // From level zero to level one means that the player did not have this Pipo before.
        for (const int pipo : newPipos) pipos.Add({me, PerkKey(pipo)}, Level::Zero, Level::One);
        const auto& prices = Services().Resolve<Nimb::Game::PipoGachaPriceModelFactory>();
        // Nobody waits for the flow here. It goes on during the frames that the test runs
        // afterwards.
        Services().Resolve<Nimb::Game::PerkPipoGachaResultFlow>().PlayAsync(
            std::make_shared<Nimb::Game::PerkPipoGachaResultContext>(prices, std::move(pipos), RewardGroup(),
                                                                     std::nullopt, 1));
    }
    // The grades that they tell.
    static std::string LitLamps() {
        // Names of lamps that are lit together are joined, as in "CitizenMaster", so a test
        // notices when more than one is on. Without a "Grades" object, or with all lamps dark, the
        // text is empty.
        std::string lit;
        const SceneObject* grades = Scenes::FindObject("Grades");
        for (int i = 0; grades && i < grades->GetTransform().ChildCount(); ++i) {
            const SceneObject& grade = grades->GetTransform().GetChild(i).Owner();
            if (grade.IsActiveSelf()) lit += grade.Name;
        }
        return lit;
    }
    static void TakeAgain() {
        // The button wants a player who has seen who has come.
        for (int i = 0; i < 2; ++i) Rest();
        Touch("Again");
    }
    // Returned by value, so a test can keep the sum from before a draw while the record changes.
    static Crystal Purse() { return Services().Resolve<Model::WalletRecord>().Crystal.Total(); }
};

TEST_F(PipoGates, BringFivePiposAgainAndAgain) {
    Open();
    // Impatience costs nothing.
    Fingers::Tap("×5");
    // The frame in between lets the game take the first tap before the second one comes.
    FrameLoop::Run(0.02f);
    Fingers::Tap("×5");
    ASSERT_TRUE(WelcomePipos());
    // The player starts with 500, and five Pipos cost 5 × 30 = 150. Had the second tap bought as
    // well, 200 would be left.
    EXPECT_EQ(Crystal(350), Purse());
    TakeAgain();
    // "Welcome!" is what ends the next loop, so the second film has to be under way before that
    // loop looks for it.
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Skip"); }));
    // The way to the gate, the first Pipo, and then masters alone.
    ASSERT_TRUE(StepUntil([] {
        if (Fingers::Find("Welcome!")) return true;
        // The button is looked for in each round because it is not there all the time. Where it is
        // missing, a tap on the film leads on.
        Fingers::Find("Skip") ? Fingers::Tap("Skip") : SyntheticInput::Tap({60, 200});
        for (int i = 0; i < 10; ++i) FrameLoop::Run(0.02f);
        return false;
    }));
    EXPECT_EQ(Crystal(200), Purse());
    LeaveScreens();
    ExpectLoginToAgree();
}

// Who hurries his Pipos taps on for a while, also where the next ones are called by then. Whoever takes his time taps
// the gate and the cards.
TEST_F(PipoGates, SellNothingToHaste) {
    Open();
    Touch("×1");
    const Vector2Int screen = GraphicsDevice::Current().ScreenSize();
    // What is left of 500 after the first draw. Each round takes 30 more, so the four rounds
    // expect 470, 440, 410 and 380.
    int crystals = 470;
    // Frames between two taps, at 0.02 seconds each, and the tap's height as a share of the
    // screen. The hurried ones tap every 0.2, 0.4 and 0.7 seconds, the patient one every 2
    // seconds.
    for (const auto& [frames, height] : {std::pair{10, 0.79f}, {20, 0.79f}, {35, 0.79f}, {100, 0.14f}}) {
        const Vector2 place{static_cast<float>(screen.x) / 2, static_cast<float>(screen.y) * height};
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Tap the gate"); }));
        // Only rounds that end with the summary in sight are counted. So three more taps land
        // after it has first been seen, and one that bought another draw would leave 30 crystals
        // too few.
        for (int late = 0; late < 4; late += Fingers::Find("Welcome!") ? 1 : 0) {
            SyntheticInput::Tap(place);
            for (int i = 0; i < frames; ++i) FrameLoop::Run(0.02f);
        }
        EXPECT_EQ(Crystal(crystals), Purse()) << frames;
        TakeAgain();
        crystals -= 30;
    }
}

TEST_F(PipoGates, TakeNothingForAnotherGateOnceTheirsHasClosed) {
    Services().Resolve<Nimb::Game::IAcquisitionGuideService>().TryExecuteAsync(
        {{AcquisitionGuideType::StaticPipoGate, "Gardens"}});
    Touch("×1");
    ASSERT_TRUE(WelcomePipos());
    const Crystal left = Purse();
    const auto& gate = Services().Resolve<Data::PipoGachaGateTable>()[PipoGachaGateKey("Gardens")];
    // Closes the gate while its summary is still on the screen. The table's own entry is changed
    // through the reference, so "Again" meets the new term without another login.
    const_cast<Data::PipoGachaGateInfo&>(gate).AvailableTerm.FromTo = UtcFromTo(UtcTime(), UtcTime(1));
    TakeAgain();
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Gate closed"); }));
    // The notice has to come instead of a draw and not after a paid one.
    EXPECT_EQ(left, Purse());
    Touch("OK");
    EXPECT_EQ("", WaitForRest());
}

TEST_F(PipoGates, BeginWithAPresent) {
    // SetUp has logged in already, so the change to the save needs the second Login to reach the
    // game.
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [](Saves::Player& player) {
        auto& quests = *player.mutable_world()->mutable_questinfo();
        quests.set_questflags("xoooooooo3");
        auto& detail = *quests.add_questdetails();
        detail.set_questgroupkey(9);
        detail.set_detailjsonstr(R"([["PipoGachaCount","0"]])");
        player.set_maydrawfirstpipos(true);
    });
    Login();
    const auto& pipos = Services().Resolve<Model::PerkPipoRecordSet>();
    const int before = pipos.Count();
    const Crystal crystals = Purse();
    Open();
    // The present is a single Pipo: there is no button for five, and no "Again" after it.
    EXPECT_FALSE(Fingers::Find("×5"));
    Touch("×1");
    ASSERT_TRUE(WelcomePipos());
    EXPECT_FALSE(Fingers::Find("Again"));
    EXPECT_EQ(crystals, Purse());
    // The present may be a Pipo whom the player has already, and then the count stays as it was.
    EXPECT_GE(pipos.Count(), before);
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("×5"); })) << "The next one is like all others.";
    LeaveScreens();
    Open();
    Touch("×1");
    ASSERT_TRUE(WelcomePipos());
    // The second draw has its usual price of 30, so the present was given only once.
    EXPECT_EQ(crystals - Crystal(30), Purse());
    LeaveScreens();
}

TEST_F(PipoGates, BringRewardedPiposWithoutSummary) {
    const auto& user = Services().Resolve<Model::UserRecord>();
    Model::ApplyPerkPipoAddResultCommitResult pipos;
    // The level is 5 before and after, so the Pipo is shown although nothing about him is new.
    pipos.Add({user.Mid, PerkKey(1)}, Level(5), Level(5));
    // No summary ends this flow, so its task is kept: its completion is the sign that the last tap
    // has been made.
    const Task<> shown = Services().Resolve<Nimb::Game::IPerkPipoRewardFlow>().ShowAsync(pipos);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("“One more tray for you!”"); }));
    EXPECT_FALSE(Fingers::Find("Skip"));
    EXPECT_TRUE(StepUntil([&] {
        SyntheticInput::Tap({60, 200});
        for (int i = 0; i < 5; ++i) FrameLoop::Run(0.02f);
        return shown.IsCompleted();
    }));
    EXPECT_EQ("", WaitForRest());
}

TEST_F(PipoGates, AnnounceNewMastersBeforeTheySpeak) {
    Model::ApplyPerkPipoAddResultCommitResult pipos;
    pipos.Add({Services().Resolve<Model::UserRecord>().Mid, PerkKey(15)}, Level::Zero, Level(1));
    const Task<> shown = Services().Resolve<Nimb::Game::IPerkPipoRewardFlow>().ShowAsync(pipos);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("“Somebody has left the oven on for me.”"); }));
    // The first round's tap must leave the flow open and the second one's must end it. The rests
    // before each tap show that it does not end by itself.
    for (const bool isOver : {false, true}) {
        for (int i = 0; i < 3; ++i) Rest();
        EXPECT_FALSE(shown.IsCompleted());
        SyntheticInput::Tap({60, 200});
        Rest();
        EXPECT_EQ(isOver, shown.IsCompleted());
    }
    EXPECT_EQ("", WaitForRest());
}

TEST_F(PipoGates, LightTheirLampsForWhoeverComes) {
    Draw({15, 2});
    // The lamps are read once a round, so the same state is seen many times and the set keeps it
    // once. Pipo 15 is a master and 2 a citizen. The empty text stands for the time when no lamp
    // is lit.
    std::set<std::string> lit;
    EXPECT_TRUE(StepUntil([&] {
        lit.insert(LitLamps());
        SyntheticInput::Tap({60, 200});
        for (int i = 0; i < 5; ++i) FrameLoop::Run(0.02f);
        return Fingers::Find("Welcome!") != nullptr;
    }));
    EXPECT_EQ((std::set<std::string>{"", "Citizen", "Master"}), lit);
}

TEST_F(PipoGates, LetMastersInWhoAreSkipped) {
    Draw({15});
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Tap the gate"); }));
    Touch("Skip");
    // Skipping leaves out the gate but not the master's announcement.
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("A master!"); }));
    EXPECT_FALSE(Fingers::Find("Tap the gate"));
}

TEST_F(PipoGates, AreFoundFromTheirPipos) {
    using enum AcquisitionGuideType;
    const struct {
        AcquisitionGuideEntry Guide;
        // The title "Pipo gates" would be there for a wrong gate too, so each way names a second
        // text that has to be in sight.
        const char* Sight;
    } ways[] = {{{StaticPipoGate, "Gardens"}, "2"}, {{DynamicPipoGate, "15"}, "1"}};
    for (const auto& [guide, sight] : ways) {
        Services().Resolve<Nimb::Game::IAcquisitionGuideService>().TryExecuteAsync({guide});
        EXPECT_TRUE(StepUntil([&] { return Fingers::Find("Pipo gates") && Fingers::Find(sight); })) << sight;
        LeaveScreens();
    }
}

// Works with a server and a TestPlayer alone, without the screens of the game.
class RulesOfPipoGates : public ServerTest {};

TEST_F(RulesOfPipoGates, LetInWhoseClockIsALittleLate) {
    const std::filesystem::path world = folder / "World", gates = world / "PatchData/Tables/PipoGacha_Gate.json";
    // The world gets a changed table, so the test works on a copy in its own folder and leaves the
    // sample as it is.
    std::filesystem::copy(FindResource("SampleWorld"), world, std::filesystem::copy_options::recursive);
    // Read in full before the file is opened for writing, as that empties it. The temporary stream
    // closes at the end of its statement, so the table is complete when the server starts.
    const std::string open = ReadFile(gates);
    std::ofstream(gates) << Replace(
        open, R"("AvailableTerm": {})",
        R"("AvailableTerm": {"StartDate": "2027-01-01T00:00:00-08:00", "EndDate": "2027-01-15T00:00:00-08:00"})");
    // Without this, the new server would be built before the assignment destroyed the old one, and
    // both would use the folder at once.
    server.reset();
    server = std::make_unique<LocalServer>(
        ServerOptions{0, 0, folder, world, PlayerCheck::Tokens, 3, PlayerStart::Village, [this] { return now; }});
    TestPlayer player = NewPlayer();
    player.Enter();
    ProtoGachaPerkPipo2Req request;
    request.set_gachacount(1);
    request.set_paykind(GACHA_PAY_KIND_CRYSTAL);
    request.set_gatekey("Town");
    // The draws come 40 and 80 seconds after the start. The first is still let in and the second
    // is not, so the allowance for a late clock ends between them.
    for (const bool isOpen : {true, false}) {
        Wait(Seconds(40));
        player.Call(Rpcs::GachaPerkPipo2, request);
        EXPECT_EQ(isOpen, player.Error.empty());
    }
}

// Players are told the same chances.
TEST_F(RulesOfPipoGates, BringPiposAsOftenAsTheySay) {
    constexpr int calls = 2'000, draws = 10;
    TestPlayer player = NewPlayer();
    const std::string mid = player.Enter().simpleuserinfo().mid();
    ChangePlayer(mid, [](Saves::Player& rich) {
        for (ProtoCurrencyInfo& currency : *rich.mutable_world()->mutable_currencyinfos()) {
            // Enough for all calls: 2'000 × 10 draws at 30 crystals are 600'000. The total has to
            // be raised along with the free amount.
            if (currency.currencytype() == ProtoCurrencyType::Crystal) currency.set_freeamount(calls * draws * 30);
            if (currency.currencytype() == ProtoCurrencyType::Crystal) currency.set_totalamount(calls * draws * 30);
        }
    });
    // Enters again so that the draws start from the changed save. The first time was needed to
    // learn the mid.
    player.Enter();
    std::map<int, int> counts;
    for (int i = 0; i < calls; ++i) {
        ProtoGachaPerkPipo2Req request;
        request.set_gachacount(draws);
        request.set_paykind(GACHA_PAY_KIND_CRYSTAL);
        request.set_gatekey("Town");
        const auto answer = player.Call(Rpcs::GachaPerkPipo2, request);
        ASSERT_EQ("", player.Error);
        for (const auto& pipo : answer.updateresult().perkpipoaddresults()) ++counts[pipo.perkpipokey()];
    }
    constexpr double allWeights = 335;
    // A weight of 5 out of 335 gives 0.015, 15 gives 0.045 and 30 gives 0.090. With 20'000 draws
    // the last one strays by about 0.002 as a rule, so 0.009 leaves room for more than four times
    // that and chance hardly ever fails the test.
    for (const auto& [pipo, weight] : {std::pair{15, 5}, {1, 15}, {11, 30}}) {
        EXPECT_NEAR(weight / allWeights, counts[pipo] / double{calls * draws}, 0.009) << pipo;
    }
}

}
