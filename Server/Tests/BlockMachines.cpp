/*
 * Checks the machines that sell boxes of blocks, first by requests sent straight to a local
 * server, then through the buttons of the game. The request tests read the answer, where an empty
 * list of blocks means that the draw was refused. The screen tests log a client in, touch its
 * buttons and compare wallet and inventory with what should be paid and won. State that play would
 * reach too slowly is written into the saved player and takes effect with a new login. Time passes
 * by moving the server's clock, and the client's clock has to follow where a screen depends on it.
 */
#include <fstream>
#include <sstream>

#include "Base/Time/Clock.h"
#include "Engine/Core/ResourceFiles.h"
#include "Features/Gacha/Blocks/Entrances/UISpecialBlockGachaShopMainNewDotPresenter.h"
#include "Game/Openers/Attractions.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/Shops.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Saves.pb.h"
#include "Server/Players/Draws.h"
#include "Server/Tests/GainPlaces.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"
#include "Services/UserService.pb.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// The tests count these four to see what the Railway machine has brought. Track and curve are its
// common blocks, the wagon is worth more, and the locomotive most.
constexpr BlockKey track{233}, curve{234}, locomotive{235}, wagon{236};

}

// Talks to the server without a client. The player enters in the constructor, so each test can
// draw at once.
class RulesOfBlockMachines : public ServerTest {
protected:
    RulesOfBlockMachines() : player(NewPlayer()) { player.Enter(); }

    // Restarts the server on a changed copy of the sample world. The copy lies in the test's own
    // folder, so the resource that other tests read stays as it is. A second call in one test
    // would throw, because the copy doesn't overwrite files that are already there.
    void ChangeMachines(const std::string& before, const std::string& after) {
        const std::filesystem::path world = folder / "World";
        std::filesystem::copy(FindResource("SampleWorld"), world, std::filesystem::copy_options::recursive);
        const auto path = world / "PatchData/Tables/SpecialBlockGacha_BlockMachine.json";
        std::stringstream rows;
        rows << std::ifstream(path).rdbuf();
        std::string text = rows.str();
        // The text has to match the table to the letter: if it isn't found, replace gets npos as
        // its position and throws, and the test fails here instead of running on unchanged prices.
        // The temporary stream closes at the end of the statement, so the file is complete before
        // the server reads it.
        std::ofstream(path) << text.replace(text.find(before), before.size(), after);
        // Read while the old server still lives. The new one takes the same ports, so the player's
        // connection details stay valid, and the same folder, so his save does too.
        const int http = server->HttpPort(), game = server->GamePort();
        // The old server must be gone first. Assigning alone would build the new one while the old
        // one still held the ports.
        server.reset();
        server = std::make_unique<LocalServer>(ServerOptions{http, game, folder, world, PlayerCheck::Tokens, 3,
                                                             PlayerStart::Village, [this] { return now; }});
    }
    // Ten crystals less, for an hour.
    void BeginDiscount() {
        ChangeMachines(
            R"("DiscountAvailableTerm": {}, "AcquireMileageAmount": 5, "Price": {"Type": "Crystal", "Value": 30})",
            R"("DiscountAvailableTerm": {"StartDate": "2027-01-15T08:00:00Z", "EndDate": "2027-01-15T09:00:00Z"},
"AcquireMileageAmount": 5, "Price": {"Type": "Crystal", "Value": 30, "DiscountValue": 20})");
    }
    // An empty advertisement leaves the field unset, as a client does that has shown none.
    ProtoGachaPickUpSpecialBlockRes DrawBoxes(const char* machine, ProtoGachaPayKind payment,
                                              const std::string& advertisement = "") {
        ProtoGachaPickUpSpecialBlockReq request;
        request.set_blockmachinekey(machine);
        request.set_paykind(payment);
        if (!advertisement.empty()) request.set_adcontextid(advertisement);
        return player.Call(Rpcs::GachaPickUpSpecialBlock, request);
    }

    TestPlayer player;
};

// The rows are one story of one player, so their order counts. Lucky gives its free draw once,
// then refuses a second one, an advertisement without an id, and the id 1 when it comes again. Id
// 3 is refused although it is new, because 1 and 2 have used up the two advertisements of the day.
TEST_F(RulesOfBlockMachines, TakeOnlyWhatTheyAsk) {
    const struct {
        const char* Machine;
        ProtoGachaPayKind Payment;
        const char* Advertisement;
        bool IsTaken;
    } draws[] = {
        {"Railway", GACHA_PAY_KIND_CRYSTAL, "", true},       {"Railway", GACHA_PAY_KIND_BLOCK_PIECE, "", false},
        {"Railway", GACHA_PAY_KIND_FREE, "", false},         {"Railway", GACHA_PAY_KIND_GACHA_TICKET, "", false},
        {"Rides", GACHA_PAY_KIND_BLOCK_PIECE, "", true},     {"Rides", GACHA_PAY_KIND_GACHA_TICKET, "", false},
        {"Rides", GACHA_PAY_KIND_ADVERTISEMENT, "0", false}, {"Lucky", GACHA_PAY_KIND_FREE, "", true},
        {"Lucky", GACHA_PAY_KIND_FREE, "", false},           {"Lucky", GACHA_PAY_KIND_ADVERTISEMENT, "", false},
        {"Lucky", GACHA_PAY_KIND_ADVERTISEMENT, "1", true},  {"Lucky", GACHA_PAY_KIND_ADVERTISEMENT, "1", false},
        {"Lucky", GACHA_PAY_KIND_ADVERTISEMENT, "2", true},  {"Lucky", GACHA_PAY_KIND_ADVERTISEMENT, "3", false}};
    for (const auto& [machine, payment, advertisement, isTaken] : draws) {
        EXPECT_EQ(isTaken ? 5 : 0, DrawBoxes(machine, payment, advertisement).blocklist_size())
            << machine << " " << payment << " " << advertisement;
    }
    // A new day brings back the free draw, but an advertisement that has been used stays used.
    Wait(Seconds::_1Day);
    EXPECT_EQ(5, DrawBoxes("Lucky", GACHA_PAY_KIND_FREE).blocklist_size());
    EXPECT_EQ(0, DrawBoxes("Lucky", GACHA_PAY_KIND_ADVERTISEMENT, "1").blocklist_size()) << "It was seen yesterday.";
}

TEST_F(RulesOfBlockMachines, KeepADiscountForWhoeverIsLate) {
    BeginDiscount();
    // Measures the price as the difference between two purses. Each is read by entering again, so
    // it is the server's own count. A refused draw would show up as a price of 0.
    const auto pay = [&] {
        const auto crystals = [&] {
            const auto purse = player.Enter().currencyinfos();
            return std::ranges::find(purse, ProtoCurrencyType::Crystal, &ProtoCurrencyInfo::currencytype)
                ->totalamount();
        };
        const auto before = crystals();
        DrawBoxes("Railway", GACHA_PAY_KIND_CRYSTAL);
        return before - crystals();
    };
    // The discount lasts for 3600 seconds, yet a draw after 3660 still costs 20. One second later
    // it costs 30, so the minute of grace includes its last second.
    Wait(Seconds::_1Hour + Seconds(60));
    EXPECT_EQ(20, pay());
    Wait(Seconds(1));
    EXPECT_EQ(30, pay());
}

TEST_F(RulesOfBlockMachines, GiveMembersMore) {
    // Written straight into the save, since nothing here sells a membership. The benefit ends
    // after two days, between the draws of today and those three days on.
    ChangePlayer(player.Enter().simpleuserinfo().mid(), [this](Saves::Player& member) {
        auto& membership = *member.mutable_payments()->add_memberships();
        membership.set_membershipkey("Friend");
        membership.set_benefitexpiretime((now + Seconds::_1Day * 2).GetValue());
    });
    player.Enter();
    // Members have two free draws a day, and the third is refused.
    for (const int boxes : {5, 5, 0}) EXPECT_EQ(boxes, DrawBoxes("Lucky", GACHA_PAY_KIND_FREE).blocklist_size());
    EXPECT_EQ(1, DrawBoxes("Railway", GACHA_PAY_KIND_CRYSTAL).membershipbonusveskmileage()) << "Of five.";
    // By now the benefit has run out. The new day gives one free draw, as to anyone, and the bonus
    // mileage falls from 1 to 0.
    Wait(Seconds::_1Day * 3);
    for (const int boxes : {5, 0}) EXPECT_EQ(boxes, DrawBoxes("Lucky", GACHA_PAY_KIND_FREE).blocklist_size());
    EXPECT_EQ(0, DrawBoxes("Railway", GACHA_PAY_KIND_CRYSTAL).membershipbonusveskmileage());
}

TEST_F(RulesOfBlockMachines, KeepTheBestForLast) {
    // Ranks a box by its block: 2 for the locomotive, 1 for the wagon, 0 for the rest. Boxes of
    // equal rank may come in either order, so 0, 0, 1, 1, 2 is right and 0, 1, 0 is not.
    const auto worthOf = [](const ProtoGachaPickUpSpecialBlockInfo& box) {
        const BlockKey block(box.blockkey());
        return block == locomotive ? 2 : block == wagon ? 1 : 0;
    };
    // What a draw brings is left to chance, so one draw could be in order by luck. Fifteen cost
    // 450 crystals at 30 each.
    for (int draw = 0; draw < 15; ++draw) {
        const auto result = DrawBoxes("Railway", GACHA_PAY_KIND_CRYSTAL);
        EXPECT_TRUE(std::ranges::is_sorted(result.blocklist(), {}, worthOf)) << result.ShortDebugString();
    }
}

// The chances that the game shows are shares of these weights.
TEST(Draws, AreAsLikelyAsTheirWeights) {
    constexpr int draws = 200'000;
    // They add up to 100, so each weight is also its share in percent and can be compared with the
    // counts directly.
    const std::vector<int> weights{40, 40, 5, 15};
    std::vector<int> counts(weights.size());
    for (int i = 0; i < draws; ++i) ++counts[Draw(weights)];
    for (std::size_t i = 0; i < weights.size(); ++i) {
        // With 200,000 draws a share of 40 percent strays by about 0.11 points as its standard
        // deviation. A tolerance of one point is some nine times that, so chance alone practically
        // never fails the test.
        EXPECT_NEAR(weights[i], counts[i] * 100.0 / draws, 1);
    }
}

// By the buttons of the game.
class BlockMachines : public WholeGameTest {
protected:
    void SetUp() override { Login(); }

    // Needs the login from SetUp, because the player's id comes from the client's own record. The
    // second login makes the client load what has been changed.
    void LoginWith(const std::function<void(Saves::Player& player)>& change) {
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), change);
        Login();
    }
    // Sets the free part along with the total, so that the two agree. A player without an entry
    // for this currency is left as he is.
    static void GiveMileage(Saves::Player& player, int amount) {
        for (ProtoCurrencyInfo& currency : *player.mutable_world()->mutable_currencyinfos()) {
            if (currency.currencytype() != ProtoCurrencyType::BlockMileage) continue;
            currency.set_totalamount(amount);
            currency.set_freeamount(amount);
        }
    }
    // Starts from the village and ends in front of the machine, where its Draw button is.
    static void Open(const char* machine) {
        Touch("Blocks");
        Touch(machine);
    }
    // Until all boxes are open.
    static bool SeeBoxes() {
        return StepUntil([] { return Fingers::Find("Skip"); }) && StepUntil([] {
                   SyntheticInput::Tap({50, 50});
                   for (int i = 0; i < 5; ++i) FrameLoop::Run(0.02f);
                   return !Fingers::Find("Skip");
               });
    }
    static constexpr float frame = 0.02f;
    // Gives up after 1000 frames, which is 20 seconds. Boxes that never open thus return a number
    // above the limits of the tests, and no test hangs.
    static int CountFramesUntilOpen() {
        int frames = 0;
        for (; Fingers::Find("Skip") && frames < 1000; ++frames) FrameLoop::Run(frame);
        return frames;
    }
    static void TakeAgain() {
        // The button wants a player who has seen what he has got.
        for (int i = 0; i < 2; ++i) Rest();
        Touch("Again");
    }
    // Some of its letters may be coloured.
    static bool IsShown(std::string_view endOfText) {
        return std::ranges::any_of(Canvas::Roots(), [=](const Canvas* canvas) {
            return std::ranges::any_of(canvas->Owner().GetComponentsInChildren<UIText>(),
                                       [=](const UIText* text) { return text->Text.ends_with(endOfText); });
        });
    }
    static const Model::WalletRecord& Purse() { return Services().Resolve<Model::WalletRecord>(); }
    static int CountOf(BlockKey block) { return Services().Resolve<Model::SpecialBlockInventory>()[block]; }
};

TEST_F(BlockMachines, GiveBoxesAgainAndAgain) {
    const int before = CountOf(track) + CountOf(curve) + CountOf(locomotive) + CountOf(wagon);
    Open("Railway machine");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Draw"); }));
    Rest();
    // Impatience costs nothing.
    Fingers::Tap("Draw");
    // One frame lies between the taps, so the second comes while the first is still being worked
    // on. 470 crystals below prove that a single draw was paid.
    FrameLoop::Run(0.02f);
    Fingers::Tap("Draw");
    ASSERT_TRUE(SeeBoxes());
    EXPECT_EQ(Crystal(470), Purse().Crystal.Total());
    EXPECT_EQ(BlockMileage(6), Purse().BlockMileage);
    // At least five more, since a box may hold more than one block.
    EXPECT_GE(CountOf(track) + CountOf(curve) + CountOf(locomotive) + CountOf(wagon), before + 5);

    TakeAgain();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Skip"); }));
    Fingers::Tap("Skip");
    // Fewer than 15 frames, so Skip opens all boxes at once and doesn't merely hurry them.
    EXPECT_LT(CountFramesUntilOpen(), 0.3 / frame);
    EXPECT_TRUE(HasPlace(GainEffectType::BlockMileage));
    EXPECT_EQ(Crystal(440), Purse().Crystal.Total());
    LeaveScreens();
}

// Who hurries the boxes taps on for a while, where the next draw is sold by then.
TEST_F(BlockMachines, SellNothingToHaste) {
    Open("Railway machine");
    Touch("Draw");
    // What is left after the first draw. Each round ends with one wanted draw of 30, so the rounds
    // expect 470, 440 and 410.
    int crystals = 470;
    for (const float pause : {0.2f, 0.4f, 0.7f}) {
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Skip"); }));
        // Counts only the passes that end with the boxes open. The tapping therefore lasts through
        // the opening and goes on for about four pauses after it, which is when an eager tap could
        // buy the next draw.
        for (int late = 0; late < 4; late += Fingers::Find("Skip") ? 0 : 1) {
            Fingers::Tap("Again");
            for (float time = 0; time < pause; time += frame) FrameLoop::Run(frame);
        }
        // A draw sold to haste would have taken 30 crystals more.
        EXPECT_EQ(Crystal(crystals), Purse().Crystal.Total()) << pause;
        // Whoever taps once a second means it.
        for (int tap = 0; tap < 3 && !Fingers::Find("Skip"); ++tap) {
            for (float time = 0; time < 1; time += frame) FrameLoop::Run(frame);
            if (!Fingers::Find("Skip")) Fingers::Tap("Again");
        }
        Rest();
        crystals -= 30;
    }
}

TEST_F(BlockMachines, ShowWhatWasWonBeforeTheyAreLeft) {
    Open("Railway machine");
    Touch("Draw");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Skip"); }));
    // The first Escape doesn't leave but opens all boxes, and only the second one closes the
    // result.
    SyntheticInput::Strike(Key::Escape);
    EXPECT_LT(CountFramesUntilOpen(), 0.3 / frame);
    Rest();
    ASSERT_TRUE(Fingers::Find("Again"));
    SyntheticInput::Strike(Key::Escape);
    EXPECT_TRUE(StepUntil([] { return !Fingers::Find("Again"); }));
    EXPECT_TRUE(Fingers::Find("Draw")) << "The machine is still there.";
    LeaveScreens();
}

// One tap is enough for all of them.
TEST_F(BlockMachines, OpenBoxesByThemselves) {
    Open("Lucky machine");
    Touch("Draw");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Skip"); }));
    for (int i = 0; i < 3; ++i) Rest();
    ASSERT_TRUE(Fingers::Find("Skip")) << "Until then they wait.";
    SyntheticInput::Tap({50, 50});
    // A single tap starts the whole row, which then has 500 frames, or ten seconds, to open
    // without another one.
    EXPECT_LT(CountFramesUntilOpen(), 10 / frame);
    LeaveScreens();
}

TEST_F(BlockMachines, AreFreeOnceAndThenForAdvertisements) {
    Open("Lucky machine");
    Touch("Draw");
    ASSERT_TRUE(SeeBoxes());
    // The free draw is spent, and what is left now are the two for advertisements.
    EXPECT_TRUE(Fingers::Find("2 left today"));
    for (int i = 0; i < 2; ++i) {
        TakeAgain();
        ASSERT_TRUE(SeeBoxes());
    }
    // With both advertisements used, the result no longer offers another draw.
    EXPECT_FALSE(Fingers::Find("Again"));
    SyntheticInput::Strike(Key::Escape);
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("0 left today"); }));
    Touch("Draw");
    EXPECT_TRUE(Fingers::Find("Nothing is left for today."));
    LeaveScreens();
}

// The machine is still open when the membership ends, and one of its draws is left.
TEST_F(BlockMachines, GiveMembersNothingMoreOnceTheyAreNone) {
    LoginWith([this](Saves::Player& player) {
        auto& membership = *player.mutable_payments()->add_memberships();
        membership.set_membershipkey("Friend");
        membership.set_status(ProtoGameSubscriptionStatus::Active);
        membership.set_starttime(now.GetValue());
        membership.set_expiretime((now + Seconds(600)).GetValue());
        membership.set_benefitexpiretime((now + Seconds(600)).GetValue());
    });
    Open("Lucky machine");
    EXPECT_TRUE(StepUntil([] { return IsShown("2</color> left today"); })) << "One of them for members.";
    Touch("Draw");
    ASSERT_TRUE(SeeBoxes());
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([] { return !Fingers::Find("Again") && Fingers::Find("1 left today"); }));
    Rest();
    // The server's clock and the client's are moved by the same 660 seconds, 60 more than the
    // membership lasts. Moving only one would leave the two at odds over whether he is still a
    // member.
    Wait(Seconds(660));
    Services().Resolve<IClockAdjustable>().AdjustOffsetMs += 660'000;
    Touch("Draw");
    // The tap must not draw: the one free draw that everyone has was used before, and the members'
    // second ended with the membership.
    EXPECT_TRUE(Fingers::Find("2 left today")) << "They are for advertisements.";
    LeaveScreens();
}

TEST_F(BlockMachines, BeginWithAPresent) {
    LoginWith([](Saves::Player& player) {
        auto& quests = *player.mutable_world()->mutable_questinfo();
        quests.set_questflags("xoooooooo1");
        auto& detail = *quests.add_questdetails();
        detail.set_questgroupkey(9);
        detail.set_detailjsonstr("[]");
        player.set_maydrawfirstblocks(true);
    });
    const int tracks = CountOf(track), wagons = CountOf(wagon);
    Open("Lucky machine");
    Touch("Draw");
    ASSERT_TRUE(SeeBoxes());
    // The present is fixed, not drawn, so the test can ask for exact numbers: eight tracks and one
    // wagon.
    EXPECT_EQ(tracks + 8, CountOf(track));
    EXPECT_EQ(wagons + 1, CountOf(wagon));
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("1 left today"); })) << "It costs nothing.";
    Touch("Draw");
    ASSERT_TRUE(SeeBoxes());
    EXPECT_TRUE(Fingers::Find("2 left today"));
    LeaveScreens();
}

TEST_F(BlockMachines, TakeMileageForAsManyAsABoxHolds) {
    LoginWith([](Saves::Player& player) { GiveMileage(player, 9); });
    const int before = CountOf(track);
    Open("Railway machine");
    Touch("Mileage shop");
    Touch("Locomotive");
    // Nine are too few for a locomotive, and nothing is taken for the attempt.
    EXPECT_TRUE(Fingers::Find("You need more block mileage."));
    Touch("Straight track");
    Touch("Exchange");
    // Four tracks cost four of the nine, so five remain.
    ASSERT_TRUE(StepUntil([] { return Purse().BlockMileage == BlockMileage(5); }));
    EXPECT_EQ(before + 4, CountOf(track));
    LeaveScreens();
}

TEST_F(BlockMachines, InviteThePlayerEachDay) {
    // Looks at the mark itself, which is switched on and off below the badge.
    const auto invites = [] {
        const auto* badge = Scenes::FindObject("UIHudBadge_Block")
                                ->GetComponentInChildren<Nimb::Game::UISpecialBlockGachaShopMainNewDotPresenter>();
        return badge->GetTransform().Find("New")->Owner().IsActiveSelf();
    };
    EXPECT_FALSE(invites());
    // Both clocks move on by a day, so that the client notices the new day and the server agrees
    // with it.
    Wait(Seconds::_1Day);
    Services().Resolve<IClockAdjustable>().AdjustOffsetMs += Milliseconds(Seconds::_1Day).GetValue();
    EXPECT_TRUE(StepUntil(invites));
    // Looking at the machines is enough to clear the mark, without a draw.
    Touch("Blocks");
    Touch("All machines");
    LeaveScreens();
    EXPECT_FALSE(invites());
}

TEST_F(BlockMachines, AreFoundFromTheirBlocks) {
    using enum AcquisitionGuideType;
    // One guide names its machine, the other carries only a number and has to be led to a machine
    // from there. Each is recognized by the words on its screen.
    const struct {
        AcquisitionGuideEntry Guide;
        const char* Sight;
    } ways[] = {{{StaticBlockMachine, "Railway"}, "Tracks, wagons, and once in a while a locomotive."},
                {{DynamicBlockMachine, "237"}, "Tracks, and with some luck a lift."}};
    for (const auto& [guide, sight] : ways) {
        Services().Resolve<Nimb::Game::IAcquisitionGuideService>().TryExecuteAsync({guide});
        EXPECT_TRUE(StepUntil([&] { return Fingers::Find(sight); })) << sight;
        LeaveScreens();
    }
}

// Of the railway, which lacks three of them.
TEST_F(BlockMachines, HelpWhereABuildingLacksBlocks) {
    LoginWith([](Saves::Player& player) {
        GiveMileage(player, 9);
        for (auto& inventory : *player.mutable_inventory()->mutable_inventories()) {
            for (auto& slot : *inventory.mutable_slotitems()) {
                // The kind is checked as well as the key, so a slot of another kind with the
                // number 233 keeps its amount.
                if (inventory.kind() == SPECIAL_BLOCK && slot.itemkey() == track.GetValue()) slot.set_amount(0);
            }
        }
    });
    const auto openRailway = [] {
        const auto& buildings = Services().Resolve<Model::VillageRecord>().SegmentRecordSet;
        Services().Resolve<Nimb::Game::IMyVillageBuildingRouter>().RouteAsync(
            buildings.First(BuildingKey("aAttraction6x2")).Guid);
        Touch("Get");
    };
    openRailway();
    Touch("To the block machines");
    EXPECT_TRUE(
        StepUntil([] { return Fingers::Find("One draw a day is free, and two more for an advertisement each."); }));
    LeaveScreens();
    openRailway();
    EXPECT_TRUE(Fingers::Find("3 needed"));
    Touch("Exchange");
    // The window asks for just the three that are missing. They cost three of the nine mileage,
    // which leaves six.
    ASSERT_TRUE(StepUntil([] { return CountOf(track) == 3; }));
    EXPECT_EQ(BlockMileage(6), Purse().BlockMileage);
    LeaveScreens();
    // A block that no machine offers gets a message in place of an exchange.
    Services().Resolve<Nimb::Game::IMileageShopBlockPurchasePopupOpener>().PromptAsFillBlockAsync(
        BlockKey(1), 1, Nimb::Game::PurchaseBlockEnterSource::FillMyBlock);
    EXPECT_TRUE(Fingers::Find("No machine has this block at the moment."));
}

}
