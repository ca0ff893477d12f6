/*
 * Checks the collection books: when a full book pays, that it pays once, and how the panels around
 * them show, search and leave. Blocks are mostly bought through the purchase service, and the
 * books are then opened and touched like a player would. Rewards are judged by the totals in the
 * wallet record and by the state of the book's group. Several waits end on a total or a state
 * instead of a number of frames, because the answers come from the server later.
 */
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/InputField.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseService.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Openers/Details.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"
#include "Game/Rules/Collections/CollectingBookChecker.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Items/Inventories.h"
#include "Server/Tests/BuildingTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// By the books of the collections.
class Collecting : public BuildingTest {
protected:
    void SetUp() override { Login(); }

    // Pushes the panel directly instead of looking for a way to it through the village. The result
    // is taken only once the opening is completed.
    static void OpenBooks() {
        const auto opening = Services().Resolve<Framework::PanelOpener>().PushAsync("UICollectionBookPanel");
        ASSERT_TRUE(StepUntil([&] { return opening.IsCompleted(); }));
        opening.GetResult();
        Rest();
    }
    // Buys without the shop's screens, so the tests about books do not depend on them. It returns
    // after the purchase has succeeded.
    static void Buy(const char* package) {
        const auto purchase =
            Services().Resolve<CashShopPurchaseService>().PurchasePackageAsync(MerchandiseKey(package), {});
        ASSERT_TRUE(StepUntil([&] { return purchase.IsCompleted(); }));
        ASSERT_TRUE(purchase.GetResult());
    }
    static std::int64_t CountCrystals() { return Services().Resolve<Model::WalletRecord>().Crystal.Total().GetValue(); }
    static const Model::SpecialBlockInventory& Bag() { return Services().Resolve<Model::SpecialBlockInventory>(); }
    // Asks the checker anew at each call, so the answer follows the records as they are then.
    static CollectingBookGroupState StateOf(int group) {
        return Services().Resolve<CollectingBookChecker>().GetGroupState(BlockGroupKey(group));
    }
};

TEST_F(Collecting, PaysOnceForAFullBook) {
    constexpr int blueRoofs = 3;
    Buy("Roofs_blue");
    OpenBooks();
    Touch("Blue roofs");
    // A second finger comes along.
    Fingers::Tap("Claim");
    // No frame runs between the two taps, so the second comes before an answer to the first. The
    // button may already be gone, which is fine as well.
    if (Fingers::Find("Claim")) Fingers::Tap("Claim");
    ASSERT_TRUE(StepUntil([] { return CountCrystals() == 520; }));
    EXPECT_EQ(CollectingBookGroupState::ReceivedReward, StateOf(blueRoofs));
    LeaveScreens();
    // The wait above ends as soon as the total is 520 and would not notice a second payment after
    // it. Logging in again and comparing once more does.
    Login();
    EXPECT_EQ(520, CountCrystals());
    EXPECT_EQ(CollectingBookGroupState::ReceivedReward, StateOf(blueRoofs));
}

TEST_F(Collecting, ShowsInThePurseWhatABookHasPaidThoughItIsClosedByThen) {
    Buy("Roofs_blue");
    OpenBooks();
    Touch("Blue roofs");
    // Delays the answer by three seconds, so that the popups are closed while the reward is still
    // on its way.
    Post("/control/faults?path=GetBlockCollectingBookReward&delay=3000");
    Touch("Claim");
    Services().Resolve<Framework::PopupStack>().CloseAll();
    ASSERT_TRUE(StepUntil([] { return CountCrystals() == 520; }));
    // The total on display is kept apart from the wallet and can follow it later, so it is awaited
    // on its own after the wallet has its 520.
    const auto& purse = Services().Resolve<Model::DisplayRecordValue>().Crystal;
    EXPECT_TRUE(StepUntil([&] { return purse.Get().Total().GetValue() == 520; }));
    LeaveScreens();
}

TEST_F(Collecting, LeadsOverABridgeToTheBooks) {
    // Reads how opaque the ways are. A panel that does not exist counts as 0, like one that has
    // faded out, so the lambda can be asked before the panel has opened.
    const auto seen = [] {
        const auto* ways = Scenes::FindObject("UICollectingBookBridgePanel");
        return ways ? ways->GetTransform().Find("Content/Ways/Blocks")->GetComponent<CanvasGroup>()->Alpha : 0;
    };
    Services().Resolve<Framework::PanelOpener>().PushAsync("UICollectingBookBridgePanel");
    ASSERT_TRUE(StepUntil([&] { return seen() == 1; }));
    Fingers::Tap("Blocks");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Blue roofs"); }));
    // Returns from the books to the bridge, whose ways must fade in again.
    SyntheticInput::Strike(Key::Escape);
    // It had flown away.
    EXPECT_TRUE(StepUntil([&] { return seen() == 1; }));
    LeaveScreens();
    EXPECT_FALSE(Scenes::FindObject("UICollectingBookBridgePanel"));
}

// All tracks and wagons go into the attraction that is being built.
TEST_F(Collecting, RemembersBlocksThatAreUsedUp) {
    // The group of the book that holds both packages bought below.
    constexpr int railway = 1;
    for (const char* package : {"Tracks", "Wagons"}) Buy(package);
    site = Buildings().SelectUnderConstruction().front();
    EnterBuildMode();
    int placed = 0;
    for (const auto& [block, amount] : Bag()) {
        // Lays the blocks out in rows of five, four cells apart, so that they do not meet. The
        // eighth block, with placed at 7, goes to x = 2 + 4 * 2 = 10 and y = 2 + 4 * 1 = 6. The
        // counter runs on across the kinds of blocks.
        for (int i = 0; i < amount; ++i, ++placed) Place(block, {2 + 4 * (placed % 5), 2 + 4 * (placed / 5), 0});
    }
    for (const char* button : {"Save", "Not yet"}) Press(button);
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    Login();
    // The bag is empty, yet the book can still be claimed: a collection goes by what the player
    // has had, not by what is left. The login before it makes sure that this was kept beyond the
    // running client.
    EXPECT_EQ(0, Bag().TotalCount());
    EXPECT_EQ(CollectingBookGroupState::CanReceiveReward, StateOf(railway));
    OpenBooks();
    Touch("The little railway");
    Touch("Claim");
    EXPECT_TRUE(StepUntil([] { return CountCrystals() == 520; }));
}

TEST_F(Collecting, PaysForPiposAndThenForTheirLevels) {
    OpenBooks();
    Touch("Pipos");
    Touch("People of the old town");
    // Two taps in a row again, of which only one may pay.
    Fingers::Tap("Claim");
    if (Fingers::Find("Claim")) Fingers::Tap("Claim");
    ASSERT_TRUE(StepUntil([] { return CountCrystals() == 550; }));
    Touch("Level rewards");
    // The level reward is paid in block pieces, not in crystals: 20,000 and the 200 touched here
    // make 20,200.
    Touch("200");
    EXPECT_TRUE(
        StepUntil([] { return Services().Resolve<Model::WalletRecord>().BlockPiece.Total() == BlockPiece(20'200); }));
}

// The popup gives its caller an answer when it closes. Following "Get more" must be told apart
// from merely closing it, as the caller has to make way for the shop.
TEST_F(Collecting, TellsWhoeverShowsABlockThatThePlayerWentToGetIt) {
    using Result = IBlockDetailPopupOpener::Result;
    const auto& blocks = Services().Resolve<Data::BlockRichTable>();
    // Looked up by its code name to get the key. The table has to contain it, since the result is
    // used without asking.
    const auto locomotive = std::ranges::find_if(
        blocks, [](const Data::BlockRichInfo& block) { return block.Detail.CodeName == "Locomotive"; });
    // The second time, the shop opens without having to be loaded.
    for (int i = 0; i < 2; ++i) {
        const auto answer = Services().Resolve<IBlockDetailPopupOpener>().OpenAsync(
            std::vector<BlockKeyAndAmount>{{locomotive->Key(), 1}}, 0);
        Touch("Get more");
        ASSERT_TRUE(StepUntil([&] { return answer.IsCompleted(); }));
        EXPECT_EQ(Result::MoveAndClose, answer.GetResult());
        // More than one panel means that the shop lies over the one at the bottom. Leaving it
        // afterwards gives the second round the same start as the first.
        ASSERT_TRUE(StepUntil([] { return Services().Resolve<Framework::PanelStack>().Count() > 1; }));
        LeaveScreens();
    }
}

TEST_F(Collecting, MarksWhatThePlayerHasGotMeanwhile) {
    // Counts the marks that can be seen. Inactive parts are skipped, since a cell without the
    // block may keep its mark hidden.
    const auto marks = [] {
        std::size_t count = 0;
        Scenes::FindObject("Browse")->Visit(Inactive::Skipped,
                                            [&](SceneObject& part) { count += part.Name == "Have"; });
        return count;
    };
    OpenBooks();
    Touch("All blocks");
    Touch("Roofs");
    const std::size_t before = marks();
    SyntheticInput::Strike(Key::Escape);
    Rest();
    // Bought while the list is closed. Opening it again must show more marks than before, so the
    // list may not rely on what it knew the first time.
    Buy("Roofs_blue");
    Touch("All blocks");
    EXPECT_LT(before, marks());
}

TEST_F(Collecting, FindsBlocksByTheirNames) {
    // Counts the cells that exist below any root canvas, on screen or not.
    const auto cells = [] {
        std::size_t count = 0;
        for (const Canvas* canvas : Canvas::Roots()) {
            count += canvas->Owner().GetComponentsInChildren<UIBlockCollectionInventoryCell>().size();
        }
        return count;
    };
    OpenBooks();
    Touch("All blocks");
    EXPECT_TRUE(Fingers::Find("CubeCream"));
    // Of more than 300 blocks.
    EXPECT_GT(80u, cells());
    Scenes::FindObject("SearchButton")->GetComponent<Button>()->Click();
    Rest();
    auto& field = *Scenes::FindObject("Search")->GetComponentInChildren<InputField>();
    // The field drops the signs that are not part of a name, so "#loco!" becomes "loco" and still
    // finds the block.
    field.SetText("#loco!");
    Rest();
    EXPECT_EQ("loco", field.Text());
    EXPECT_TRUE(Fingers::Find("Locomotive"));
    // The next search begins anew.
    for (const char* button : {"BrowseButton", "SearchButton"}) {
        Scenes::FindObject(button)->GetComponent<Button>()->Click();
        Rest();
    }
    // Leaving the search and coming back has emptied the field, and the unfiltered list is there
    // again.
    EXPECT_EQ("", field.Text());
    EXPECT_TRUE(Fingers::Find("CubeCream"));
    field.SetText("loco");
    Rest();
    Touch("Locomotive");
    // Touching a result opens the details of that block, with the way to get more of it.
    EXPECT_TRUE(Fingers::Find("ID. Locomotive"));
    EXPECT_TRUE(Fingers::Find("Get more"));
}

}
