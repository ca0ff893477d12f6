/*
 * Compares what the game calculates for shops and residences with what the wallet gains when it is
 * collected. Tests put Pipos into slots, move the clock with Wait and then Collect, which reads
 * the summary first and holds the payment against it. Change and ChangePlayer alter the saved
 * player, and SetLevel alters the running game's record as well, so that both sides count with the
 * same level. A promise has to be read before collecting, and Work leaves its slots empty for the
 * next team.
 */
#include <set>

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Pipos/PerkCategoryTable.h"
#include "Features/Production/Shops/ShopProductionSummarizeService.h"
#include "Game/Rules/Time/ResidenceBlockPieceSupplyCalculator.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Network/Player/UserApi.h"
#include "Network/World/BuildingManagementApi.h"
#include "Network/World/ShopProductionApi.h"
#include "Saves.pb.h"
#include "Server/Tests/Agreement.h"

namespace Nimb::Server {

using namespace Network;

// What the game shows is what the server pays. The player has all Pipos, and nobody works yet.
class Incomes : public Agreement {
protected:
    // Keys 1 to 20 are added in order to an emptied list, so a Pipo stands at its key minus one.
    // SetLevel relies on that.
    Incomes() {
        Change([](Saves::Player& player) {
            player.mutable_shops()->clear_segmentslotpipoinfolist();
            player.mutable_pipos()->clear_perkpipolist();
            for (int pipo = 1; pipo <= 20; ++pipo) {
                auto& added = *player.mutable_pipos()->add_perkpipolist();
                added.set_perkpipokey(pipo);
                added.set_pipolevel(1);
            }
        });
    }

    void SetLevel(PerkKey pipo, int level) {
        ChangePlayer(TextIn(account, "mid"), [&](Saves::Player& player) {
            // Pipo 5 is entry 4 of the list.
            player.mutable_pipos()->mutable_perkpipolist(pipo.GetValue() - 1)->set_pipolevel(level);
        });
        // The running game has loaded its records already, so it gets the level directly and needs
        // no new login.
        game->Records().PerkPipoRecordSet[pipo].SetLevel(Level(level));
    }
    // The Pipos of the perk category that the shop's first slot asks for. The shop must have a
    // slot.
    const std::vector<PerkKey>& Trade(const char* building) {
        const auto& shop = game->Ask<Data::ShopBuildingTable>()[BuildingKey(building)];
        return game->Ask<Data::PerkCategoryTable>()[shop.PipoSlotPerkCategory.front()].PerkEntry;
    }
    void Place(const char* building, PerkKey pipo, int slot) {
        const PerkPipoGuid guid{game->Records().User.Mid, pipo};
        game->Do(game->Ask<IShopProductionApi>().PlacePipoInSegmentSlotAsync(Find(building).Guid, guid, slot));
    }
    void Remove(const char* building, int slot) {
        game->Do(game->Ask<IShopProductionApi>().RemovePipoFromSegmentSlotAsync(Find(building).Guid, slot));
    }
    Nimb::Game::ShopProductionSummary Summarize(const char* building) {
        const auto service = game->Services().Instantiate<Nimb::Game::ShopProductionSummarizeService>();
        return service->Summarize(Find(building).Guid);
    }
    // Florists find something besides now and then, which nobody can foresee.
    void Collect(const char* building) {
        // This has to come before collecting, because afterwards the summary no longer tells what
        // was owed.
        const auto summary = Summarize(building);
        const BlockPiece before = game->Records().Wallet.BlockPiece.Total();
        game->Do(game->Ask<IShopProductionApi>().AllCollectProfitFromShopSegmentAsync({summary.SegmentGuid}));
        const BlockPiece paid = game->Records().Wallet.BlockPiece.Total() - before;
        const std::int64_t found = (paid - summary.ReceivableBlockPiece).GetValue();
        // Three items from the florist allow a surplus of 0 to 30, while other shops must pay
        // exactly what was promised. The std::string makes this compare the text and not the
        // pointers.
        const int mostFound = building == std::string("sFlorist") ? 10 * summary.ProducedItemCount : 0;
        EXPECT_THAT(found, testing::AllOf(testing::Ge(0), testing::Le(mostFound)));
        allFound += found;
    }
    // The one with the talent comes while an item is in work, and stays longer.
    void Work(const char* building, PerkKey first, PerkKey talented) {
        Place(building, first, 0);
        Wait(Seconds(13));
        Place(building, talented, 1);
        // The first collection comes 14 seconds after the first Pipo began and one second after
        // the second joined.
        for (const Seconds time : {Seconds(1), Seconds(20), Seconds::_1Day}) {
            Wait(time);
            Collect(building);
        }
        // The last collection covers 25 seconds of both together and 25 of the talented one alone.
        // It comes before the second removal, while somebody still works there.
        Wait(Seconds(25));
        Remove(building, 0);
        Wait(Seconds(25));
        Collect(building);
        Remove(building, 1);
    }

    std::int64_t allFound = 0;
};

// Each pair of Pipos works at each pair of levels. The level of a third one follows from the others in a way that makes
// this true for its pairs as well.
TEST_F(Incomes, AgreeForEachTeam) {
    for (int levels = 0; levels < 9; ++levels) {
        for (const char* building : {"sBakery", "sFlorist", "sCafe", "sWorkshop"}) {
            const std::vector<PerkKey>& trade = Trade(building);
            const std::vector<PerkKey> pipos(trade.begin(), trade.begin() + 3);
            // Levels are the two digits of a number in base 3. For 5 they are 1 and 2, the third
            // is (1 + 2) % 3 = 0, and the Pipos get levels 2, 3 and 1. Any two of the digits
            // determine the third, so no pair of levels comes twice.
            const int level[] = {levels / 3, levels % 3, (levels / 3 + levels % 3) % 3};
            for (std::size_t i = 0; i < pipos.size(); ++i) SetLevel(pipos[i], 1 + level[i]);
            for (std::size_t first = 0; first < pipos.size(); ++first) {
                for (std::size_t second = first + 1; second < pipos.size(); ++second) {
                    SCOPED_TRACE(testing::Message() << building << " " << levels << " " << first << " " << second);
                    // The Pipo that stands earlier in the trade's list is the one that joins
                    // later.
                    Work(building, pipos[second], pipos[first]);
                }
            }
        }
    }
    // A single collection may bring nothing extra, so only the sum over the whole test must be
    // above zero.
    EXPECT_GT(allFound, 0);
}

TEST_F(Incomes, BeginInANewShopWithItsFirstPipo) {
    Change([](Saves::Player& player) {
        player.mutable_world()->mutable_simpleuserinfo()->set_homelevel(4);
        auto& segments = *player.mutable_world()->mutable_villagedetailinfo()->mutable_segments();
        // Moves the segments to keep to the front and returns the rest, which erase then cuts off.
        const auto cafes = std::ranges::remove(segments, "sCafe", &Protocol::ProtoSegment::buildingkey);
        segments.erase(cafes.begin(), cafes.end());
    });
    Build("sCafe");
    Wait(Seconds::_1Hour);
    Place("sCafe", PerkKey(5), 0);
    Wait(Seconds(480));
    // The three items stem from the 480 seconds with a Pipo. Had the empty hour counted, 4080
    // seconds would have brought more.
    EXPECT_EQ(3, Summarize("sCafe").ProducedItemCount);
    Collect("sCafe");
}

TEST_F(Incomes, GoOnWhenTheClockIsSetBack) {
    Place("sCafe", PerkKey(5), 0);
    Wait(-Seconds::_1Hour);
    Collect("sCafe");
    Wait(Seconds(480));
    // The clock is still 3120 seconds before the moment the Pipo was placed. Items are there only
    // if work is counted from the collection after the clock went back.
    EXPECT_EQ(3, Summarize("sCafe").ProducedItemCount);
    Collect("sCafe");
    // What still lies ahead counts as done now from the next login on.
    game.reset();
    // The old game is destroyed before the new one is made, so the two never run side by side.
    game = NewGame();
}

TEST_F(Incomes, FlowFromAFountainOnly) {
    const auto calculator = game->Services().Instantiate<Nimb::Game::ResidenceBlockPieceSupplyCalculator>();
    Wait(Seconds::_1Hour);
    const BlockPiece before = game->Records().Wallet.BlockPiece.Total();
    const std::int64_t promised = calculator->Summarize(now).TotalBlockPiece;
    game->Do(game->Ask<IBuildingManagementApi>().CollectResidenceAsync());
    EXPECT_EQ(promised, (game->Records().Wallet.BlockPiece.Total() - before).GetValue());

    // With its fountain under construction the village pays nothing: collecting is refused,
    // although another hour has passed.
    Change([](Saves::Player& player) {
        auto& segments = *player.mutable_world()->mutable_villagedetailinfo()->mutable_segments();
        std::ranges::find(segments, "pCoinFountain", &Protocol::ProtoSegment::buildingkey)
            ->set_state(Protocol::Constructing);
    });
    Wait(Seconds::_1Hour);
    EXPECT_THROW(Game::Await(game->Ask<IBuildingManagementApi>().CollectResidenceAsync()), Exception);
}

// With the home's one point, a townhouse is enough for the second step.
TEST_F(Incomes, StayWhileTheHomeGrows) {
    Change([](Saves::Player& player) {
        auto& segments = *player.mutable_world()->mutable_villagedetailinfo()->mutable_segments();
        std::set<std::string> kept{"Home", "pCoinFountain", "rTownhouse"};
        // Erasing a key gives 1 the first time and 0 afterwards, so one building of each kind
        // stays and a second townhouse goes. The set is captured by reference, so it is shared
        // even if the algorithm copies the lambda.
        const auto others = std::ranges::remove_if(
            segments, [&](const Protocol::ProtoSegment& segment) { return kept.erase(segment.buildingkey()) == 0; });
        segments.erase(others.begin(), others.end());
    });
    const auto calculator = game->Services().Instantiate<Nimb::Game::ResidenceBlockPieceSupplyCalculator>();
    const std::int64_t promised = calculator->Summarize(now).TotalBlockPiece;
    game->Do(game->Ask<IUserApi>().StartWorkPlayerHomeLevelUpAsync(Find("Home").Guid));
    // Read after the work has begun, so that a price paid for it does not enter the difference.
    // The promise dates from before, as the work must not lessen it.
    const BlockPiece before = game->Records().Wallet.BlockPiece.Total();
    game->Do(game->Ask<IBuildingManagementApi>().CollectResidenceAsync());
    EXPECT_EQ(promised, (game->Records().Wallet.BlockPiece.Total() - before).GetValue());
}

// Slots count from 0, so slot 2 would be a third one. After both refusals the shop must still be
// empty.
TEST_F(Incomes, ComeFromPiposOfTheTradeInSlotsThatThereAre) {
    EXPECT_THROW(Place("sBakery", PerkKey(3), 0), Exception);
    EXPECT_THROW(Place("sBakery", PerkKey(1), 2), Exception);
    EXPECT_EQ(Nimb::Game::ShopProductionState::EmptyPipo, Summarize("sBakery").State());
}

}
