/*
 * Works the panel of a bakery by the labels of its buttons and checks the result in the game's
 * records, on the screen and after another login. The tests hire and dismiss Bram, collect what
 * was earned, and break off or spoil a change halfway. The helpers look up the services at each
 * call, because Login replaces the running game's state with what the server has saved. Actions
 * finish over several frames, so most effects are awaited with StepUntil and not read at once.
 */
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Features/Production/Shops/IShopDetailPanelOpener.h"
#include "Features/Production/Shops/ShopProductionSummarizeService.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"

namespace Nimb::Server {

// By the buttons of the bakery where the first Pipo works. The second one, Bram, is free.
class ShopPanels : public WholeGameTest {
protected:
    static constexpr PerkKey Baker{1}, Bram{2};

    void SetUp() override { Login(); }

    static const Model::ShopProductionRecord& Production() { return Services().Resolve<Model::ShopProductionRecord>(); }
    // A Pipo is identified by the player's id together with its key.
    static PerkPipoGuid GuidOf(PerkKey pipo) { return {Services().Resolve<Model::UserRecord>().Mid, pipo}; }
    static std::shared_ptr<Model::SegmentRecord> Bakery(bool isOther = false) {
        // The first bakery is wherever Baker works at this moment, so the answer changes when he
        // leaves. With isOther the first bakery without him is given, and null when there is none.
        const auto first = Production().GetPlacedSegmentGuid(GuidOf(Baker));
        for (const auto& shop : Services().Resolve<Model::SegmentRecordSet>().Shops()) {
            const bool isFirst = shop->Guid == first;
            if (shop->BuildingKey == BuildingKey("sBakery") && isFirst != isOther) return shop;
        }
        return nullptr;
    }
    // The default is worked out at each call, so it follows Baker's present place.
    static void Open(std::shared_ptr<Model::SegmentRecord> shop = Bakery()) {
        Services().Resolve<Nimb::Game::IShopDetailPanelOpener>().OpenAsync(std::move(shop));
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Team level"); }));
        Rest();
    }
    static const Nimb::Game::ShopProductionSummarizeService& Summaries() {
        return Services().Resolve<Nimb::Game::ShopProductionSummarizeService>();
    }
    static BlockPiece Receivable() { return Summaries().Summarize(Bakery()->Guid).ReceivableBlockPiece; }
    static Level TeamLevel() { return Summaries().GetTeamMasteryInfo(Bakery()->Guid).Level; }
    static BlockPiece Pieces() { return Services().Resolve<Model::WalletRecord>().BlockPiece.Total(); }
};

// Bram raises the team from level 1 to 2 and fills the last place, which is why the button to add
// somebody goes. With both at work, the other bakery has nobody to offer. Login in the middle
// proves that the server kept the hire, and the dismissal then undoes it.
TEST_F(ShopPanels, HireAndDismiss) {
    Open();
    Touch("Add a Pipo");
    Touch("Bram");
    Touch("Hire");
    Touch("Great!");
    EXPECT_EQ(Level(2), TeamLevel());
    EXPECT_FALSE(Fingers::Find("Add a Pipo"));
    // Puts the other bakery into the panel that is already open.
    Services().Resolve<Nimb::Game::IShopDetailPanelOpener>().ReloadContentsAsync(Bakery(true));
    EXPECT_TRUE(Fingers::Find("Nobody is free"));

    Login();
    EXPECT_EQ(Level(2), TeamLevel());
    Open();
    Touch("5");
    Touch("Bram");
    Touch("Let go");
    EXPECT_TRUE(StepUntil([] { return TeamLevel() == Level(1); }));
    EXPECT_TRUE(Fingers::Find("Add a Pipo"));
    SyntheticInput::Strike(Key::Escape);
    EXPECT_EQ("", WaitForRest());
}

TEST_F(ShopPanels, CloseInTheMiddleOfARise) {
    Open();
    Touch("Add a Pipo");
    Touch("Bram");
    // Only the tap itself, as the test has to go on while the hire is still running.
    Fingers::Tap("Hire");
    ASSERT_TRUE(StepUntil([] { return TeamLevel() == Level(2); }));
    // The level has risen in the records, but the celebration may not be on the screen yet. Here
    // the panels go from under it.
    Services().Resolve<Framework::PanelStack>().RemoveAllImmediateWithoutPersistentPanel();
    // The popup may have been on its way.
    for (int i = 0; i < 40; ++i) FrameLoop::Run(0.02f);
    // Both courses are right, with the popup or without it. What counts is that nothing is left
    // hanging and that the hire stands.
    if (Fingers::Find("Great!")) Fingers::Tap("Great!");
    EXPECT_EQ("", WaitForRest());
    Open();
    EXPECT_FALSE(Fingers::Find("Add a Pipo"));
}

// The way from one bakery to the other. Only the first time there is something to celebrate.
TEST_F(ShopPanels, AskBeforeTheLastPipoLeaves) {
    // One touch more than in HireAndDismiss, where Baker stayed behind: the last Pipo leaves only
    // after a question.
    const auto letGo = [] {
        Touch("5");
        Touch("Bram");
        Touch("Let go");
        Touch("OK");
    };
    Open(Bakery(true));
    Touch("Add a Pipo");
    Touch("Bram");
    Touch("Hire");
    Touch("Great!");
    letGo();
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Nobody works here"); }));
    // A notice lies over the place for a while.
    EXPECT_TRUE(StepUntil([] { return !Fingers::Find("Bakery sells nothing now."); }));
    Touch("Add a Pipo");
    Touch("Bram");
    Touch("Hire");
    // The second hire must not wait for "Great!", because its absence is what the end of the test
    // checks.
    EXPECT_TRUE(StepUntil([] { return !Fingers::Find("Nobody works here"); }));
    Rest();
    EXPECT_FALSE(Fingers::Find("Great!"));
}

TEST_F(ShopPanels, CollectWhatTheySay) {
    // A minute on the server's clock lets earnings gather, and the login brings them into the
    // game.
    Wait(Seconds(60));
    Login();
    Open();
    const BlockPiece before = Pieces();
    // It grows all the time.
    BlockPiece promised;
    // The amount is read again in each step and looked for on the screen in that same step. An
    // amount read once before would soon be out of date. Afterwards promised holds the number that
    // the player really saw.
    ASSERT_TRUE(StepUntil([&] {
        promised = Receivable();
        return Fingers::Find(promised.ToString());
    }));
    Touch("Collect all");
    // More may have been earned between the look and the tap, so the purse may gain more than was
    // promised, but never less.
    EXPECT_TRUE(StepUntil([&] { return Pieces() >= before + promised; }));
    EXPECT_LT(Receivable(), promised);
    const auto& shown = Services().Resolve<Model::DisplayRecordValue>();
    // The displayed purse follows the real one with a delay.
    EXPECT_TRUE(StepUntil([&] { return shown.BlockPiece.Get().Total() == Pieces(); }));
}

TEST_F(ShopPanels, BelongToShopsThatBreatheAtWork) {
    const auto heightOf = [](const Model::SegmentRecord& shop) {
        const SceneObject* object = Services().Resolve<Nimb::Game::SegmentSceneObjectGetter>().TryGet(shop.Guid);
        // A shop without a scene object counts as 1, so the first check just waits on until the
        // object is there and moves.
        return object ? object->GetTransform().LocalScale().y : 1;
    };
    EXPECT_TRUE(StepUntil([&] { return heightOf(*Bakery()) > 1.02f; }));
    EXPECT_EQ(1, heightOf(*Bakery(true)));
}

// The server knows nothing of Bram, so that he cannot take the place that has become free for him.
TEST_F(ShopPanels, ShowWhoIsThereAfterHalfASwap) {
    // Kept from before the swap, because Bakery() finds the shop by Baker's place, which he is
    // about to lose. The pointer also keeps the record alive over the login below.
    const auto bakery = Bakery();
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [](Saves::Player& player) {
        auto& pipos = *player.mutable_pipos()->mutable_perkpipolist();
        // Bram must be in the list, as the result of the search is erased unchecked. The running
        // game is not told and still offers him.
        pipos.erase(std::ranges::find(pipos, Bram.GetValue(), &Protocol::ProtoPerkPipo::perkpipokey));
    });
    Open();
    Touch("5");
    Touch("Bram");
    Touch("Hire");
    // Baker has left and Bram was refused, so the count falls from 1 to 0.
    EXPECT_TRUE(StepUntil([&] { return Production().GetPlacedPipoCount(bakery->Guid) == 0; }));
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Nobody works here"); }));
    Login();
    // The server agrees with what the game showed.
    EXPECT_EQ(0, Production().GetPlacedPipoCount(bakery->Guid));
}

}
