#include "Engine/Platform/Paths.h"
#include "Game/Quests/QuestProgressModel.h"
#include "Network/Player/SocialApi.h"
#include "Network/Player/SpecialBlockGachaApi.h"
#include "Network/Player/StoreApis.h"
#include "Network/Player/UserApi.h"
#include "Network/World/BlueprintApi.h"
#include "Network/World/QuestApi.h"
#include "Network/World/SiteApis.h"
#include "Server/Tests/Beginner.h"
#include "Server/Tests/ServerTest.h"
#include "Services/UserService.pb.h"

namespace Nimb::Server {

using namespace Network;

class QuestLine : public ServerTest {
protected:
    QuestLine() {
        Paths::SetPersistentData(folder);
        server.reset();
        Start(0, 0, PlayerStart::EmptyLand);
    }
    ~QuestLine() override { FrameLoop::Shutdown(); }
    Beginner NewBeginner() {
        const std::string account = Post("/v3/login", R"({"guest_secret":""})");
        Register(account);
        const auto enter = [this, mid = TextIn(account, "mid"), token = TextIn(account, "game_access_token")] {
            return std::make_unique<RuledGame>(server->GamePort(), mid, token, clock);
        };
        return Beginner(enter, [this](Seconds time) {
            Wait(time);
            clock.Time = now;
        });
    }

    FixedClock clock{now};
};

namespace {

struct Deed {
    const char* Quest;
    const char* Feature;
    void (*Fulfil)(Beginner& player);
};

void BuyCostume(Beginner& player) {
    const StoreOrder order{ItemStoreKey("CostumeShop"), ItemStoreSalePoolKey("Costume2003"), 1};
    player.Do(&IItemStoreApi::BuyItemFromStoreAsync, {order});
}

void LikeBlueprint(Beginner& player) {
    const auto offers =
        player.Do(&IBlueprintApi::GetBlueprintMagazineListAsync, Protocol::FromCustomizeDateRecommend, 15, "");
    const std::string& guid = offers.TryGetResponse()->rankinfolist(0).blueprintguidbytes();
    player.Do(&IBlueprintApi::LikeBlueprintAsync, BlueprintGuid::FromByteString(guid), std::nullopt);
}

void LookIntoBlockBook(Beginner& player) {
    const Network::ClientSideCheckTarget seen{Protocol::HomeMission, PlayEventType::EnterVeskCollectionBook, {}};
    player.Do(&IUserApi::TriggerClientSideCheckConditionAsync, {seen});
}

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
         player.BuyBlueprint("Grove");
         player.BuildAfterBlueprint();
     }},
    {"Trade:1", "BuildShop", [](auto& player) { player.Build("sBakery"); }},
    {"Trade:2", "", [](auto& player) { player.Employ(1); }},
    {"Trade:3", "",
     [](auto& player) {
         for (int i = 0; i < 3; ++i) player.CollectFromShops();
     }},
    {"Trade:4", "BuildSpecial", [](auto& player) { player.Build("pCoinFountain"); }},
    {"Trade:5", "", [](auto& player) { player.CollectFromFountain(); }},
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
         player.BuildAfterBlueprint();
         for (int i = 0; i < 2; ++i) player.Design("aAttraction1x1");
     }},
    {"Town:6", "",
     [](auto& player) {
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
};

}

TEST_F(QuestLine, CanBePlayed) {
    Beginner player = NewBeginner();
    player.Dress();
    for (const Deed& deed : deeds) {
        ASSERT_TRUE(player.Quest()) << deed.Quest;
        ASSERT_EQ(deed.Quest, player.Quest()->QuestNameKey().ToString());
        if (*deed.Feature) EXPECT_TRUE(player.Has(deed.Feature)) << deed.Quest;
        EXPECT_FALSE(player.Quest()->IsFulfilled()) << deed.Quest;
        deed.Fulfil(player);
        EXPECT_TRUE(player.Quest()->IsFulfilled()) << deed.Quest;
        const std::string purse = player.Purse();
        player.EnterAgain();
        EXPECT_EQ(purse, player.Purse()) << deed.Quest;
        EXPECT_TRUE(player.Quest()->IsFulfilled()) << deed.Quest << " after a login";
        player.PassQuest();
    }
}

}
