/*
 * Sends robots to work through the game's own network interfaces and checks that price and
 * duration in the server's answers agree with what the game's tables and rules give. Each test
 * first shapes the save with Change, then sends requests with Do, and reads the answer or the
 * records of the game. The order matters: buffs and owned land have to be in place before the work
 * starts whose cost they influence.
 */
#include "Base/Records/VillageLayout.h"
#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Data/Tables/Village/TimePriceTables.h"
#include "Data/Tables/Village/VillageBuffTable.h"
#include "Game/Rules/Villages/VillageBuffValueCalculator.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Network/Player/MailApi.h"
#include "Network/Player/UserApi.h"
#include "Network/World/CleanRobotApi.h"
#include "Network/World/SiteApis.h"
#include "Saves.pb.h"
#include "Server/Content/VillageLayoutFile.h"
#include "Server/Players/Letters.h"
#include "Server/Players/SiteFlags.h"
#include "Server/Tests/Agreement.h"

namespace Nimb::Server {

using namespace Network;

// Robots at work on the land, for a player who has come further.
class Restoration : public Agreement {
protected:
    Restoration() {
        Change([](Saves::Player& player) { player.mutable_world()->mutable_simpleuserinfo()->set_homelevel(10); });
    }
    // So many chunks, and all restricted areas besides. What stands on the other sites is collected.
    void Own(int chunks) {
        // Leaving out nothing gives the full set of restricted sites.
        const auto restricted = game->Ask<Data::IRestrictAreaChecker>().ExceptWith({});
        Change([&](Saves::Player& player) {
            Protocol::ProtoVillageDetail& village = *player.mutable_world()->mutable_villagedetailinfo();
            village.set_unlockedsitegroupflags(allGroups);
            for (const SiteLayout& site : layout.Sites()) {
                const bool isRestricted = restricted.contains(site.Index);
                // The area is taken off before the check, so a site that does not fit whole is not
                // owned, and neither is any free site after it. With 6 chunks and areas of 4, 4
                // and 1 the rest is 2, -2 and -3, and only the first is owned. The player may thus
                // own a little less than asked for.
                if (!isRestricted) chunks -= site.Size.Area();
                if (isRestricted || chunks >= 0) {
                    SiteFlags::SetCleaned(village, site.Index);
                } else {
                    SiteFlags::SetCollectedCount(village, site.Index, 1);
                }
            }
        });
    }
    // With the milliseconds that the robot needs for it.
    std::pair<int, std::int64_t> Clean(VillageSiteIndex site) {
        const auto started = game->Do(game->Ask<ISiteCleanApi>().StartWorkResourceSiteAsync(site)).Response;
        const auto& robot = started->cleanrobot();
        // The answer must name at least one currency, the first of which is the price. The
        // duration is the difference of the robot's two times, so the present time plays no part
        // in it.
        return {started->itemupdateresult().currencyupdateresult(0).updateresult().consumeamount(),
                robot.completetimemillisec() - robot.starttimemillisec()};
    }

    // Call it before both Clean and Shorten, so that server and game reckon with the same buff.
    void QuickenRobots() {
        Change([](Saves::Player& player) {
            Protocol::ProtoVillageBuff& buff = *player.mutable_world()->add_villagebuffs();
            buff.set_buildingkey("pTownSquare");
            buff.set_buffkey(1);
        });
    }
    // As the game shows it.
    Milliseconds Shorten(Seconds work) {
        const Nimb::Game::VillageBuffValueCalculator buffs(game->Records().VillageBuffRecord,
                                                           game->Ask<Data::VillageBuffTable>());
        return buffs.Calculate(VillageBuffType::CleanTimeDecrease, work);
    }

    // The lower 48 bits are set, and the upper 16 stay clear.
    static constexpr std::uint64_t allGroups = 0xFFFF'FFFF'FFFF;
    const VillageLayout layout{MakeVillageLayout()};
};

// From 500 chunks on, land costs more. Restricted areas do not count, and sites with a robot do.
TEST_F(Restoration, CostsWhatTheGameShows) {
    Own(496);
    // The first site in the order of the layout that is not owned yet. Own goes in the same order,
    // so the free sites behind it are not owned either.
    const auto firstWild = std::ranges::find_if(layout.Sites(), [&](const SiteLayout& site) {
        return !game->Records().VillageRecord.SiteCleanRecordSet.IsOwnedSite(site.Index);
    });
    // 180 seconds are compared as 180,000 milliseconds, with no buff so far.
    EXPECT_EQ(std::pair(95, Milliseconds(Seconds(180)).GetValue()), Clean(firstWild->Index));

    QuickenRobots();
    const Milliseconds time = Shorten(Seconds(600));
    // The buff takes a fifth off 600 seconds. Whole seconds are compared here, but the next check
    // needs every millisecond.
    EXPECT_EQ(Seconds(480), time.FloorToSeconds());
    // The player has at most 496 chunks, but the site begun above counts already, which lifts the
    // sum to the dearer step.
    EXPECT_EQ(std::pair(120, time.GetValue()), Clean(std::next(firstWild)->Index));

    const auto& robot = *std::ranges::next(game->Records().CleanRobotRecordSet.begin());
    const auto done = game->Do(game->Ask<ICleanRobotApi>().CompleteImmediatelyCleanRobotAsync(robot.Id())).Response;
    // No time passes between start and finish, so the whole 480 seconds have to be paid for.
    EXPECT_EQ(game->Ask<Data::CleanRobotTimePriceTable>().CalculateTimePrice(time.FloorToSeconds()).GetValue(),
              done->crystalupdateres().consumeamount());
}

TEST_F(Restoration, OfTheHomeTakesAsLongAsTheGameShows) {
    constexpr Level level(3);
    Change([=](Saves::Player& player) {
        // Replaces the level 10 that the constructor has set.
        player.mutable_world()->mutable_simpleuserinfo()->set_homelevel(level.GetValue());
    });
    QuickenRobots();
    const auto started = game->Do(game->Ask<IUserApi>().StartWorkPlayerHomeLevelUpAsync(Find("Home").Guid)).Response;
    const auto& robot = started->cleanrobot();
    // The time stands in the row of the level the home has now, 3, and not in that of the level it
    // will reach.
    EXPECT_EQ(Shorten(game->Ask<Data::PlayerHomeLevelTable>()[level].BuildTimeSec).GetValue(),
              robot.completetimemillisec() - robot.starttimemillisec());
}

// All sites of a restricted area, for a repair kit.
TEST_F(Restoration, RepairsTheShipInTheWildLand) {
    constexpr RestrictAreaKey ship(1);
    // The kit comes by mail, one piece of item 1010, and belongs to the player only when the mail
    // has been received.
    Change([this](Saves::Player& player) { SendMail(player, "Present", R"({"FunctionalItem":[[1010,1]]})", now); });
    const auto mails = Game::Await(game->Ask<IMailApi>().GetMailListAsync());
    for (const auto& mail : mails->mails()) {
        game->Do(game->Ask<IMailApi>().ReceiveMailItemsAsync({MailGuid(mail.mailguid())}, {}));
    }
    game->Do(game->Ask<ISiteGroupApi>().UnlockSiteGroupAsync(SiteGroupIndex(1)));
    auto& sites = game->Ask<ISiteCleanApi>();
    // This is one of the two sites that the finished work yields below. The refusal holds even
    // though its group has just been unlocked.
    EXPECT_THROW(Game::Await(sites.StartWorkResourceSiteAsync(VillageSiteIndex(1'000'006))), Exception)
        << "Its sites are not for sale one by one.";

    const auto started = game->Do(sites.StartWorkRestrictAreaAsync(ship)).Response;
    EXPECT_EQ(1010, started->itemupdateresult().functionalitemupdateresults(0).itemkey());
    // The work takes no longer than these two minutes, so it can be finished without paying for
    // haste.
    Wait(Seconds(120));
    const auto done = game->Do(sites.FinishWorkRestrictAreaAsync(ship)).Response;
    // One piece of work yields both sites, in whatever order the answer lists them.
    EXPECT_THAT(done->ownedsiteindexes(), testing::UnorderedElementsAre(1'000'005, 1'000'006));
    EXPECT_EQ(300, done->itemupdateresult().currencyupdateresult(0).updateresult().acquireamount());
}

}
