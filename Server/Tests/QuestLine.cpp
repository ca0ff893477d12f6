/*
 * Plays the whole chain of quests twice with the same table of deeds, once against the rules
 * without a screen and once through the quest widget and its popups. A Beginner does the deeds.
 * Each fixture hands it one function that enters the game and returns its services, and one that
 * lets time pass. Both tests walk the table from top to bottom with a single player, so every deed
 * finds the money, land and buildings that earlier ones left behind.
 */
#include "Base/Time/Clock.h"
#include "Base/Time/ClockUtils.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Interface/Button.h"
#include "Engine/Platform/Paths.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Game/Quests/QuestProgressModel.h"
#include "Network/Player/CityRatingApi.h"
#include "Network/Player/CollectingBookApi.h"
#include "Network/Player/PipoApi.h"
#include "Network/Player/SocialApi.h"
#include "Network/Player/SpecialBlockGachaApi.h"
#include "Network/Player/StoreApis.h"
#include "Network/Player/UserApi.h"
#include "Network/World/BlueprintApi.h"
#include "Network/World/QuestApi.h"
#include "Network/World/SiteApis.h"
#include "Server/Tests/Beginner.h"
#include "Server/Tests/LandTest.h"
#include "Server/Tests/RuledGame.h"
#include "Services/UserService.pb.h"

namespace Nimb::Server {

using namespace Network;

// Plays without a screen: a RuledGame logs in at the server's game port and applies the rules, and
// the clock of the fixture stands in for real time.
class QuestLine : public ServerTest {
protected:
    QuestLine() {
        Paths::SetPersistentData(folder);
        // The server that is already running is let go first, and another is started in its place
        // whose players begin on empty land. The data folder is set before that.
        server.reset();
        Start(0, 0, PlayerStart::EmptyLand);
    }
    ~QuestLine() override { FrameLoop::Shutdown(); }
    Beginner NewBeginner() {
        const std::string account = Post("/v3/login", R"({"guest_secret":""})");
        Register(account);
        // Every call is a new login. The lambda owns the game, so the returned container is valid
        // until the next call, and nothing resolved from it may be kept beyond that.
        const auto enter = [this, mid = TextIn(account, "mid"), token = TextIn(account, "game_access_token"),
                            game = std::shared_ptr<RuledGame>()]() mutable -> Container& {
            // The old game goes before the new one logs in with the same player and token, so
            // there are not two of them at once.
            game.reset();
            game = std::make_shared<RuledGame>(server->GamePort(), mid, token, clock);
            return game->Rules();
        };
        // Waiting moves the server's time, and the clock of the rules is then set to it. If the
        // two drifted apart, the game and the server would disagree on what is finished.
        return Beginner(enter, [this](Seconds time) {
            Wait(time);
            clock.Time = now;
        });
    }

    FixedClock clock{now};
};

namespace {

// Quest is the name as the game writes it, group and member joined by a colon. Feature is what the
// player must have unlocked by then, or an empty string where nothing is checked. Fulfil is a
// plain function pointer, so the lambdas in the table cannot capture anything.
struct Deed {
    const char* Quest;
    const char* Feature;
    void (*Fulfil)(Beginner& player);
};

void BuyCostume(Beginner& player) {
    const StoreOrder order{ItemStoreKey("CostumeShop"), ItemStoreSalePoolKey("Costume2003"), 1};
    player.Do(&IItemStoreApi::BuyItemFromStoreAsync, {order});
}

// The guid is not known beforehand, so the first blueprint of the recommended list is taken. The
// list has to hold at least one, since the answer is used without a check.
void LikeBlueprint(Beginner& player) {
    const auto offers =
        player.Do(&IBlueprintApi::GetBlueprintMagazineListAsync, Protocol::FromCustomizeDateRecommend, 15, "");
    const std::string& guid = offers.TryGetResponse()->rankinfolist(0).blueprintguidbytes();
    player.Do(&IBlueprintApi::LikeBlueprintAsync, BlueprintGuid::FromByteString(guid), std::nullopt);
}

// Looking at a page changes nothing that the server could notice, so the client reports it as an
// event.
void LookIntoBlockBook(Beginner& player) {
    const Network::ClientSideCheckTarget seen{Protocol::HomeMission, PlayEventType::EnterVeskCollectionBook, {}};
    player.Do(&IUserApi::TriggerClientSideCheckConditionAsync, {seen});
}

void DrawBlocks(Beginner& player) {
    player.Do(&ISpecialBlockGachaApi::GachaPickUpSpecialBlockAsync, Protocol::GACHA_PAY_KIND_FREE,
              SpecialBlockMachineKey("Lucky"), std::nullopt);
}

// The cities are fetched before they are rated. Slots 0, 1 and 2 each get a score of 4, and the
// rewards of the cycle are claimed last, once all three are rated.
void RateCities(Beginner& player) {
    player.Do(&ICityRatingApi::GetCityRatingInfos2Async, false);
    for (int city = 0; city < 3; ++city) {
        player.Do(&ICityRatingApi::RateCityAsync, CityRatingSlotIndex(city), CityRatingScore(4));
    }
    player.Do(&ICityRatingApi::ReceiveCityRatingCycleRewardsAsync, 1);
}

// The order is that of the game. Both tests compare the name of the current quest with the entry
// before they act, so an entry that is missing or out of place stops them there. A deed may rely
// on what the ones above it have bought or built.
const Deed deeds[] = {
    {"Welcome:1", "", [](auto& player) { player.FinishHome(); }},
    {"Welcome:2", "CleanSite", [](auto& player) { player.Restore(124); }},
    {"Welcome:3", "BuildResidence", [](auto& player) { player.Build("rCottage"); }},
    {"Welcome:4", "VillageEditMode", [](auto& player) { player.LayRoads(6); }},
    {"Welcome:5", "", [](auto& player) { player.RaiseHome(); }},
    {"FirstAttraction:1", "Magazine.Academy", [](auto& player) { player.BuyBlueprint("Windmill"); }},
    {"FirstAttraction:2", "BuildAttraction", [](auto& player) { player.BuildAfterBlueprint(); }},
    {"FirstAttraction:3", "BuildAttraction", [](auto& player) { player.Renovate(); }},
    {"FirstAttraction:4", "BuildAttraction", [](auto& player) { player.PlaceMannequin(); }},
    {"FirstAttraction:5", "BuildAttraction",
     [](auto& player) {
         // A second blueprint, since Windmill was already used two quests earlier.
         player.BuyBlueprint("Grove");
         player.BuildAfterBlueprint();
     }},
    {"Trade:1", "BuildShop", [](auto& player) { player.Build("sBakery"); }},
    {"Trade:2", "", [](auto& player) { player.Employ(1); }},
    {"Trade:3", "",
     [](auto& player) {
         // Collecting once is not enough for this quest, so it is done three times in a row.
         for (int i = 0; i < 3; ++i) player.CollectFromShops();
     }},
    {"Trade:4", "BuildSpecial", [](auto& player) { player.Build("pCoinFountain"); }},
    {"Trade:5", "BuildResidence", [](auto& player) { player.Build("rCottage"); }},
    {"Land:1", "CleanSite", [](auto& player) { player.Restore(148); }},
    {"Land:2", "", [](auto& player) { player.RaiseHome(); }},
    {"Land:3", "", [](auto& player) { player.Do(&ISiteGroupApi::UnlockSiteGroupAsync, SiteGroupIndex(5)); }},
    {"Land:4", "CostumeShop", &BuyCostume},
    {"Walk:1", "Hud.Walk", [](auto& player) { player.Do(&IQuestApi::SetTutorialFlagAsync, 201); }},
    {"Walk:2", "Hud.Walk", [](auto& player) { player.Do(&IQuestApi::SetTutorialFlagAsync, 202); }},
    {"Neighbors:1", "VisitCity", [](auto& player) { player.Do(&ISocialApi::VisitHomeAsync, Mid("neighbor2")); }},
    {"Neighbors:2", "VisitCity", [](auto& player) { player.Do(&ISocialApi::LikeVillageAsync, Mid("neighbor2")); }},
    {"Neighbors:3", "Hud.Social", [](auto& player) { player.Do(&ISocialApi::FollowAsync, Mid("neighbor2")); }},
    {"Creator:1", "CreatorChallenge", [](auto& player) { player.BecomeCreator(); }},
    {"Creator:2", "BuildAttraction", [](auto& player) { player.Design("aAttraction1x1"); }},
    {"Creator:3", "Magazine.Popular", &LikeBlueprint},
    {"Creator:4", "Magazine.Academy", [](auto& player) { player.BuyBlueprint("Grove"); }},
    {"Town:1", "BuildSpecial", [](auto& player) { player.Build("pTownSquare"); }},
    {"Town:2", "BlockCollection",
     [](auto& player) { player.Do(&ICollectingBookApi::GetBlockCollectingBookRewardAsync, BlockGroupKey(2)); }},
    {"Town:3", "BuildResidence",
     [](auto& player) {
         for (int i = 0; i < 4; ++i) player.Build("rTownhouse");
     }},
    {"Town:4", "BuildShop",
     [](auto& player) {
         player.Build("sBakery");
         player.Build("sFlorist");
     }},
    {"Town:5", "BuildAttraction",
     [](auto& player) {
         // Builds after the blueprint bought in Creator:4, which nothing has used since. With the
         // two designs that makes three attractions.
         player.BuildAfterBlueprint();
         for (int i = 0; i < 2; ++i) player.Design("aAttraction1x1");
     }},
    {"Town:6", "",
     [](auto& player) {
         // Two rounds, each ending in a raise of the home: first land and the fountain from
         // Trade:4, then a cottage and a look into the block book. The calls are to stay in this
         // order.
         player.Restore(220);
         player.CollectFromFountain();
         player.RaiseHome();
         player.Build("rCottage");
         LookIntoBlockBook(player);
         player.RaiseHome();
     }},
    {"Town:7", "BuildResidence",
     [](auto& player) {
         player.Build("rRowHouses");
         player.Build("rTownhouse");
     }},
    {"Luck:1", "SpecialBlockGacha", &DrawBlocks},
    {"Luck:2", "BuildSpecial", [](auto& player) { player.Build("pSpacePort"); }},
    {"Luck:3", "PipoGacha",
     [](auto& player) { player.Do(&IPipoApi::GachaTutorialPerkPipoAsync, 1, PipoGachaTutorialKey("First")); }},
    {"Space:1", "CityRating", &RateCities},
    {"Space:2", "CityTour", [](auto& player) { player.OpenAllBoxes(); }},
    {"Space:3", "", [](auto& player) { player.TakePicture(); }},
    {"Play:1", "Hud.Play", [](auto& player) { player.PlayInARoom(); }},
};

}

TEST_F(QuestLine, CanBePlayed) {
    Beginner player = NewBeginner();
    player.Dress();
    for (const Deed& deed : deeds) {
        // Asked first, because the next line reads through the pointer. It is empty once no quest
        // is left.
        ASSERT_TRUE(player.Quest()) << deed.Quest;
        ASSERT_EQ(deed.Quest, player.Quest()->QuestNameKey().ToString());
        // The first character of an empty string is zero, so entries without a feature skip the
        // check.
        if (*deed.Feature) EXPECT_TRUE(player.Has(deed.Feature)) << deed.Quest;
        // Without this, a quest that earlier deeds had fulfilled by chance would pass, and its own
        // deed would prove nothing.
        EXPECT_FALSE(player.Quest()->IsFulfilled()) << deed.Quest;
        deed.Fulfil(player);
        EXPECT_TRUE(player.Quest()->IsFulfilled()) << deed.Quest;
        // The purse as the rules have reckoned it on this side. After a new login it comes from
        // the server, and any difference means that the two count differently.
        const std::string purse = player.Purse();
        player.EnterAgain();
        EXPECT_EQ(purse, player.Purse()) << deed.Quest;
        EXPECT_TRUE(player.Quest()->IsFulfilled()) << deed.Quest << " after a login";
        // Comes after the second login, so the reward is claimed for a quest whose fulfilment has
        // survived it. It also brings on the quest that the next entry expects.
        player.PassQuest();
    }
}

// The same on the screen, for a rich player without guides.
class QuestLineOnScreen : public LandOfABeginner {
protected:
    // The three looks of the widget: not yet opened, being played, and waiting for its reward to
    // be fetched.
    enum class QuestState { New, Active, Done };
    // In which the player leaves the game and comes back.
    const std::map<std::string, QuestState> breaks{
        {"Trade:2", QuestState::Active}, {"Creator:2", QuestState::Done}, {"Town:1", QuestState::New}};

    void SetUp() override {
        ASSERT_TRUE(EnterVillage());
        Change([](Saves::Player& player) {
            player.mutable_world()->mutable_simpleuserinfo()->set_name("Mira");
            for (auto& currency : *player.mutable_world()->mutable_currencyinfos()) {
                // Rewards need room in the store of essence.
                if (currency.currencytype() == Protocol::ProtoCurrencyType::GreenEssence) continue;
                // Free and total amount are set alike, so the total agrees with its only part.
                currency.set_freeamount(100'000);
                currency.set_totalamount(100'000);
            }
        });
    }
    // The same Beginner as in the other test, but its services are those of the running game, so
    // what it does also shows on the screen.
    Beginner Play() {
        const auto enter = [this]() -> Container& {
            EnterAgain();
            return Services();
        };
        return Beginner(enter, [this](Seconds time) {
            // One second more than asked, so that what ends exactly then is over: a wait of 60
            // seconds moves the clock by 61.
            ClockUtils::AddAdjustOffset(Get<IClockAdjustable>(), Seconds(time.GetValue() + 1));
            // Time goes on by itself for the player, but not for the server.
            now = ClockUtils::Now(Get<IClock>());
        });
    }
    // Looked up anew each time, since the widget is replaced when the village is entered again.
    // Null while there is none.
    static SceneObject* Widget() { return Get<Framework::SceneObjectRegistry>().TryGet("QuestWidget"); }
    // Active has no sign of its own: it is shown when both New and Done are hidden. For Done, the
    // sign New must be hidden as well. The widget is tested for null before its signs are read, so
    // the order of the conditions matters.
    static bool IsShownAs(QuestState state) {
        return StepUntil([=] {
            const auto shows = [](const char* sign) {
                return Widget()->GetTransform().Find(sign)->Owner().IsActiveSelf();
            };
            return Widget() && Widget()->IsActiveInHierarchy() && shows("New") == (state == QuestState::New) &&
                   shows("Done") == (state == QuestState::Done);
        });
    }
    static int Popups() { return Get<Framework::PopupStack>().Count(); }
    // Somebody may have something to say first.
    static bool Open(const std::string& title) {
        // One click is made, and then the loop looks for the title before it taps. This way a
        // popup that already shows the title is left alone, and only what stands before it is
        // tapped away.
        Widget()->GetComponent<Button>()->Click();
        return StepUntil([&] {
            if (Fingers::Find(title)) return true;
            if (Popups() > 0) SyntheticInput::Tap({200, 60});
            for (int i = 0; i < 5; ++i) FrameLoop::Run(0.02f);
            return false;
        });
    }
    static bool ClosePopups() {
        return StepUntil([] {
            if (Popups() == 0) return true;
            SyntheticInput::Strike(Key::Escape);
            // Half a second for the popup to close before they are counted again. Otherwise the
            // tap below would come while it is still on its way out.
            for (int i = 0; i < 10; ++i) FrameLoop::Run(0.05f);
            // Whoever speaks goes on after a tap.
            if (Popups() > 0) SyntheticInput::Tap({200, 60});
            for (int i = 0; i < 5; ++i) FrameLoop::Run(0.02f);
            return false;
        });
    }
};

TEST_F(QuestLineOnScreen, CanBePlayed) {
    Beginner player = Play();
    player.Dress();
    for (const Deed& deed : deeds) {
        SCOPED_TRACE(deed.Quest);
        // False also when there is no quest at all, which lets the wait after the last reward end.
        const auto isPlayed = [&] { return player.Quest() && player.Quest()->QuestNameKey().ToString() == deed.Quest; };
        ASSERT_TRUE(isPlayed());
        // These complete themselves and are not shown by the widget, so they are played without
        // the screen.
        if (player.Quest()->QuestMemberInfo.IsAutoComplete) {
            deed.Fulfil(player);
            player.PassQuest();
            continue;
        }
        // Checks the look of the widget and, for the quests in breaks, logs in again at that state
        // and checks once more. Trade:2, for example, is left while Active and must come back as
        // the same quest, still Active.
        const auto is = [&](QuestState state) {
            if (!IsShownAs(state)) return false;
            const auto found = breaks.find(deed.Quest);
            if (found == breaks.end() || found->second != state) return true;
            player.EnterAgain();
            return isPlayed() && IsShownAs(state);
        };
        // Taken as a copy while this quest is current, because it is needed both before and after
        // the deed.
        const std::string title = Get<Data::TextRepo>()[player.Quest()->QuestMemberInfo.Title];
        ASSERT_TRUE(is(QuestState::New));
        ASSERT_TRUE(Open(title));
        ASSERT_TRUE(ClosePopups());
        ASSERT_TRUE(is(QuestState::Active));
        deed.Fulfil(player);
        // The deed went straight to the services, so this shows that the widget follows the
        // progress without being touched.
        ASSERT_TRUE(is(QuestState::Done));
        ASSERT_TRUE(Open(title));
        // Where the server answers quickly, a notice still plays, which takes the tap.
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Get reward") && !Get<Framework::BackKeyIgnoreFlag>(); }));
        Touch("Get reward");
        // The reward is through when the next quest has come or none is left. Popups are closed
        // after that, since the reward brings some of its own.
        ASSERT_TRUE(StepUntil([&] { return !isPlayed(); }));
        Rest();
        ASSERT_TRUE(ClosePopups());
    }
    EXPECT_FALSE(player.Quest());
    EXPECT_TRUE(StepUntil([] { return !Widget() || !Widget()->IsActiveInHierarchy(); }));
    // Somebody has a last word.
    EXPECT_TRUE(StepUntil([] { return ClosePopups() && Nimb::Game::FindLeftovers(Services()).empty(); }));
}

}
