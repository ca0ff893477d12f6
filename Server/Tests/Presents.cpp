/*
 * Gives players rewards in several ways and compares their records before and after. Change writes
 * the starting state straight into the saved player, and requests through the game's own
 * interfaces then do what is tested. Whatever comes by mail, put there by a test or sent by the
 * server, is taken by OpenLastMail, so that it reaches the records in the way a player would
 * receive it.
 */
#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Network/Player/MailApi.h"
#include "Network/Player/PipoApi.h"
#include "Network/World/FillSpecialBlockApi.h"
#include "Saves.pb.h"
#include "Server/Players/Letters.h"
#include "Server/Players/Structures.h"
#include "Server/Tests/Agreement.h"

namespace Nimb::Server {

using namespace Network;

// What players are given besides money, on all ways that there are.
class Presents : public Agreement {
protected:
    // The rewards are JSON, with the kind as the name and a list of what is given.
    void GiveByMail(const char* rewards) {
        Change([&](Saves::Player& player) { SendMail(player, "Present", rewards, now); });
        OpenLastMail();
    }
    void OpenLastMail() {
        // The same request at the same time would count as a repeated one.
        Wait(Seconds(1));
        auto& mails = game->Ask<IMailApi>();
        // Takes the last mail of the list, so there has to be one, and the mail in question must
        // be the latest.
        const std::string guid = Game::Await(mails.GetMailListAsync())->mails().rbegin()->mailguid();
        game->Do(mails.ReceiveMailItemsAsync({MailGuid(guid)}, {}));
    }
};

// Three of its Pipos are enough for the first step, and the fourth one brings the second.
TEST_F(Presents, OfTheTownSquareGrowWithItsPipos) {
    const BuildingKey square("pTownSquare");
    // Sets the Pipos to exactly 1, 5 and 6, because the buff depends on how many there are. The
    // mail then brings Pipo 2 as the fourth.
    Change([](Saves::Player& player) {
        player.mutable_world()->mutable_simpleuserinfo()->set_homelevel(3);
        player.mutable_pipos()->clear_perkpipolist();
        player.mutable_shops()->clear_segmentslotpipoinfolist();
        for (const int pipo : {1, 5, 6}) {
            player.mutable_pipos()->add_perkpipolist()->set_perkpipokey(pipo);
            player.mutable_pipos()->mutable_perkpipolist()->rbegin()->set_pipolevel(1);
        }
    });
    Build("pTownSquare");
    EXPECT_EQ(VillageBuffKey(1), game->Records().VillageBuffRecord.TryGetActivatedBuff(square));
    GiveByMail(R"({"Pipo":[2]})");
    EXPECT_EQ(VillageBuffKey(5), game->Records().VillageBuffRecord.TryGetActivatedBuff(square));
}

// A railway of three tracks, of which two were missing. Friends have sent one, and the player puts both in.
TEST_F(Presents, AreLeftOverWhenAnAttractionIsComplete) {
    constexpr BlockKey track(233), replacement(238);
    const SegmentGuid railway = Find("aAttraction2x2").Guid;
    Change([&](Saves::Player& player) {
        // Node 0 is a real track, and nodes 1 and 2 hold the replacement. These are the two places
        // that are filled below.
        const StructureModel blocks(std::vector<BlockNode>{{track, {}}, {replacement, {}}, {replacement, {}}});
        for (auto& segment : *player.mutable_world()->mutable_villagedetailinfo()->mutable_segments()) {
            if (segment.segmentguidbytes() == railway.ToByteString()) Structures::Set(segment, blocks);
        }
        Saves::MissingBlocks& missing = *player.add_missingblocks();
        missing.set_segmentguid(railway.ToByteString());
        missing.add_kinds()->set_specialblockkey(track.GetValue());
        // Has to agree with the two replacements in the structure. With one gift and two of his
        // own there are three tracks for two places, so one is left over.
        missing.mutable_kinds(0)->set_initialalterblockcount(2);
        missing.mutable_kinds(0)->set_giftblockcount(1);
    });
    auto& api = game->Ask<IFillSpecialBlockApi>();
    game->Do(api.FillSpecialBlockToAttractionAsync(railway, {{1, {track, {}}}, {2, {track, {}}}}));
    // Read after the filling and before the completion, so that the differences show what the
    // completion alone has brought.
    const GreenEssence before = game->Records().Wallet.GreenEssence.Total();
    const VeskMasterExp exp = game->Records().VeskMasterRewardRecord.VeskMasterAccumulatedExp;
    EXPECT_TRUE(game->Do(api.CompleteAttractionByFillSpecialBlockAsync(railway)).Response->ismailsent());

    // All three tracks of the railway are counted, not just the two that were missing.
    const BlockPiece worth = game->Ask<Data::BlockPiecePriceTable>()[track] * 3;
    const auto& rates = game->Ask<Data::BlockPieceSettings>();
    EXPECT_EQ(rates.ExchangeBlockPieceToGreenEssence(worth), game->Records().Wallet.GreenEssence.Total() - before);
    EXPECT_EQ(rates.ExchangeBlockPieceToVeskMasterExp(worth),
              game->Records().VeskMasterRewardRecord.VeskMasterAccumulatedExp - exp);
    // Read before the mail is opened, which must bring back exactly the one track that was not
    // needed.
    const int left = game->Records().SpecialBlockInventory[track];
    OpenLastMail();
    EXPECT_EQ(left + 1, game->Records().SpecialBlockInventory[track]);
}

TEST_F(Presents, CanBeBlueprintsWithTheirBlocks) {
    // With no block unlocked, a blueprint that brings its blocks must make the number grow.
    Change([](Saves::Player& player) { player.clear_unlockedblocks(); });
    GiveByMail(R"({"Blueprint":[["Grove","2","Alone"]]})");
    EXPECT_EQ(2, game->Records().BlueprintItemRecordSet.Count());
    // Counted after the first blueprint, so the growth comes from the second one, which is given
    // with WithVesk instead of Alone.
    const int known = game->Records().BlockUnlockInfoRecord.Count();
    GiveByMail(R"({"Blueprint":[["Castle","1","WithVesk"]]})");
    EXPECT_GT(game->Records().BlockUnlockInfoRecord.Count(), known);
}

TEST_F(Presents, AreBroughtByNewPipos) {
    GiveByMail(R"({"Pipo":[10]})");
    const auto first = game->Do(game->Ask<IPipoApi>().ReceivePipoFirstCollectRewardAsync(PerkKey(10))).Response;
    EXPECT_EQ(50, first->itemupdateresult().currencyupdateresult(0).updateresult().acquireamount());
    // The same Pipo a second time must not make the reward for the first one available again.
    GiveByMail(R"({"Pipo":[10]})");
    EXPECT_FALSE(game->Records().PipoFirstCollectRewardRecord.CanReceive(PerkKey(10)));
}

}
