/*
 * Buys blueprints through the magazine's popups and checks that the price is paid a single time,
 * also when the answer is lost or late or the list runs out meanwhile. The tests press buttons by
 * their captions and compare with the blueprints and pieces the fixture counted before. Faults are
 * posted before the request they are meant for. Some tests write into the player database
 * themselves, so that the server knows something the client does not. The rest cover lists that
 * expire or change, themes that are still locked, and likes.
 */
#include "Base/Numbers/NumberText.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Features/BlueprintCatalog/BlueprintPrices.h"
#include "Features/BlueprintCatalog/Detail/BlueprintDetailPopupServant.h"
#include "Features/BlueprintCatalog/Detail/UIBlueprintInteractionUserListPresenter.h"
#include "Game/Openers/Blueprints.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/StructureModelRecordRepo.h"
#include "Saves.pb.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Tests/MagazineTest.h"

namespace Nimb::Server {

TEST_F(ReadingTheMagazine, LeadsToABlueprintAndToItsBuilding) {
    OpenWindmill();
    Press("Buy");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("New blueprint"); }));
    Press("Go");
    // The catalog shows it among the player's own.
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("More blueprints"); }));
    ExpectPaidOnce(100);
}

TEST_F(ReadingTheMagazine, ShowsWhatIsBoughtAfterTheOnlyBlueprintIsDeleted) {
    OpenWindmill();
    Press("Buy");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("New blueprint"); }));
    Press("Go");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("More blueprints"); }));
    // The same panel serves for the deletion and for the shop, so one reference is enough for
    // both.
    const Transform& catalog = Scenes::FindObject("UIBuildingCatalogPanel")->GetTransform();
    catalog.Find("Content/Detail/Delete")->GetComponent<Button>()->Click();
    Press("Yes");
    // Waits for zero, because the shop has to be opened from a catalog that shows no blueprint any
    // more.
    ASSERT_TRUE(StepUntil([] { return CountBlueprints() == 0; }));
    catalog.Find("Content/BlockPiece")->GetComponent<Button>()->Click();
    Press("20");
    // Counts from before the windmill was bought: with 5000 at the start, 100 go for it and 1000
    // come from the shop, which makes 5900.
    ASSERT_TRUE(StepUntil([this] { return CountPieces() == pieces - 100 + 1000; }));
    Rest();
    EXPECT_TRUE(Fingers::Find(ToStringInCommaStyle(CountPieces()))) << "The shop shows what he has.";
}

TEST_F(ReadingTheMagazine, KeepsThemesForLaterLevels) {
    OpenMagazine();
    Press("Academy");
    Press("Landmarks");
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Your home has to reach level 5 first."); }));
    EXPECT_FALSE(Scenes::FindObject("UIBlueprintListPanel"));
}

TEST_F(ReadingTheMagazine, AsksBeforeItSellsWhatCannotBeBuiltYet) {
    OpenWindmill();
    // Takes the feature away after the popup has opened, so the question has to come from the
    // state at the time of the press.
    Model::TransactorUtils::Commit(Services().Resolve<Model::Transactor>(),
                                   Model::Transaction::Of<Model::SetManagedFeatureCommand>(
                                       TransactionType::LevelUp, ManagedFeatureKey("BuildAttraction"), false));
    Press("Buy");
    Press("Cancel");
    // Cancelling must not buy. The check at the end covers the pieces too, as a payment made here
    // would add to the second one.
    EXPECT_EQ(blueprints, CountBlueprints());
    Press("Buy");
    Press("OK");
    ExpectPaidOnce(100);
}

TEST_F(ReadingTheMagazine, SellsOnceWhenTheAnswerIsLost) {
    OpenWindmill();
    // Must be set before the press, or the purchase would go through undisturbed. The payment may
    // then be neither missing nor doubled.
    Post("/control/faults?path=BuyBlueprintItemFromPreset&kind=lost");
    Press("Buy");
    Press("OK");
    ExpectPaidOnce(100);
}

TEST_F(ReadingTheMagazine, PaysNeighborsOnceWhenTheAnswerIsLost) {
    const auto blueprint = FindNeighborsBlueprint();
    Services().Resolve<IBlueprintDetailPopupOpener>().OpenAsync(blueprint, blueprint->OriginMaker, NameEditable::No);
    const auto structure = Services().Resolve<Network::StructureModelRecordRepo>().TryGetStructure(blueprint->Guid);
    // There is no fixed price as for the windmill. It follows from the blueprint, the count of its
    // structure and the settings.
    const auto price = PriceOf(*blueprint, structure->Count(), Services().Resolve<Data::BlueprintSettings>());
    Post("/control/faults?path=BuyBlueprintItem2&kind=lost");
    Press("Buy");
    Press("OK");
    ExpectPaidOnce(price.GetValue());
}

TEST_F(ReadingTheMagazine, NamesANewPriceBeforeItSells) {
    const auto blueprint = FindNeighborsBlueprint();
    // Opens the database of the running server a second time, to change a blueprint without the
    // client hearing of it.
    PlayerStore store(folder / "players.db", {});
    Saves::Blueprint sold = *store.FindBlueprint(blueprint->Guid.ToByteString());
    // Picks a grade that surely differs from the one the client knows: 1 becomes 2, and 3 becomes
    // 1.
    const int grade = blueprint->Grade == 1 ? 2 : 1;
    sold.mutable_info()->mutable_simpleblueprintinfo()->set_grade(grade);
    store.SaveBlueprint(sold);
    Services().Resolve<IBlueprintDetailPopupOpener>().OpenAsync(blueprint, blueprint->OriginMaker, NameEditable::No);
    Press("Buy");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("This blueprint has a new grade now."); }));
    // The first press costs nothing. It brings the new grade into the record the client already
    // holds, which is why the same pointer shows it in the next check.
    EXPECT_EQ(pieces, CountPieces());
    EXPECT_EQ(grade, blueprint->Grade);
    Press("Buy");
    // The price is worked out after the grade has changed; taken before the first press, it would
    // be the old one.
    const auto structure = Services().Resolve<Network::StructureModelRecordRepo>().TryGetStructure(blueprint->Guid);
    ExpectPaidOnce(PriceOf(*blueprint, structure->Count(), Services().Resolve<Data::BlueprintSettings>()).GetValue());
}

TEST_F(ReadingTheMagazine, OffersThePlayerToFollowOtherBuyersOnly) {
    const auto blueprint = FindNeighborsBlueprint();
    PlayerStore store(folder / "players.db", {});
    Saves::Blueprint sold = *store.FindBlueprint(blueprint->Guid.ToByteString());
    // Empties the buyers first, so that exactly two remain in a known order: the player himself,
    // then a neighbor.
    sold.clear_buyers();
    sold.add_buyers(Services().Resolve<Model::UserRecord>().Mid.ToString());
    sold.add_buyers("neighbor2");
    store.SaveBlueprint(sold);
    Services().Resolve<IBlueprintDetailPopupOpener>().OpenAsync(blueprint, blueprint->OriginMaker, NameEditable::No);
    Press("Buyers");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Follow"); }));
    // Collects one sign for each cell, a plus where the button to follow is active. "-+" therefore
    // means none for the player and one for the neighbor, and a missing or additional cell fails
    // as well.
    std::string offers;
    for (const Canvas* canvas : Canvas::Roots()) {
        for (auto* buyer : canvas->Owner().GetComponentsInChildren<UIBlueprintInteractionUserListCellPresenter>()) {
            offers += buyer->GetTransform().Find("Follow")->Owner().IsActiveSelf() ? "+" : "-";
        }
    }
    EXPECT_EQ("-+", offers);
}

TEST_F(ReadingTheMagazine, SellsAlsoWhenThePlayerIsGoneByThen) {
    OpenWindmill();
    Press("Buy");
    // The finger goes down and up, and the request is on its way.
    for (int i = 0; i < 3; ++i) FrameLoop::Run(0.02f);
    // Closes the popup that began the purchase, so the rest of it has to get along without that
    // popup.
    Services().Resolve<Framework::PopupStack>().CloseAll();
    ExpectPaidOnce(100);
}

TEST_F(ReadingTheMagazine, SellsAlsoWhenItsListEndsMeanwhile) {
    const auto blueprint = FindNeighborsBlueprint();
    OpenListFor(Seconds(60));
    Services().Resolve<IBlueprintDetailPopupOpener>().OpenAsync(blueprint, blueprint->OriginMaker, NameEditable::No);
    const auto structure = Services().Resolve<Network::StructureModelRecordRepo>().TryGetStructure(blueprint->Guid);
    const auto price = PriceOf(*blueprint, structure->Count(), Services().Resolve<Data::BlueprintSettings>());
    // The delay keeps the purchase open long enough for the list to expire in between.
    Post("/control/faults?path=BuyBlueprintItem2&delay=3000");
    Press("Buy");
    for (int i = 0; i < 3; ++i) FrameLoop::Run(0.02f);
    // Adds 60,000 milliseconds, the whole 60 seconds of the list, so it is over without a real
    // minute of waiting.
    Services().Resolve<Base::IClockAdjustable>().AdjustOffsetMs += 60'000;
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("List expired"); }));
    EXPECT_EQ(blueprints, CountBlueprints()) << "The answer is still on its way.";
    ExpectPaidOnce(price.GetValue());
}

TEST_F(ReadingTheMagazine, ClosesAListWhoseTimeIsOver) {
    OpenListFor(Seconds(3));
    // Has to be checked right after opening, while the three seconds still run.
    EXPECT_FALSE(Fingers::Find("List expired"));
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("List expired"); }));
    Press("OK");
    EXPECT_TRUE(StepUntil([] { return !Scenes::FindObject("UIBlueprintListPanel"); }));
    EXPECT_TRUE(Fingers::Find("Academy"));
}

TEST_F(ReadingTheMagazine, TellsThatAListHasChanged) {
    OpenMagazine();
    const auto& categories = Services().Resolve<Model::CustomMagazineCategoryListRecord>();
    // The categories may arrive later than the magazine opens, and begin() of an empty list must
    // not be dereferenced.
    ASSERT_TRUE(StepUntil([&] { return categories.begin() != categories.end(); }));
    // Works on a copy, so the client's own record keeps its version. If that is 7, the list is
    // asked for with 6.
    auto former = *categories.begin();
    --former.Version;
    Services().Resolve<UIBlueprintListPanelOpener>().OpenAsync(former);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("The list has changed."); }));
    Press("OK");
    Rest();
    EXPECT_TRUE(Fingers::Find("Academy"));
}

TEST_F(ReadingTheMagazine, SaysThatAListIsOverInFrontOfWhatWasOpenThere) {
    const auto blueprint = FindNeighborsBlueprint();
    OpenListFor(Seconds(12));
    Services().Resolve<IBlueprintDetailPopupOpener>().OpenAsync(blueprint, blueprint->OriginMaker, NameEditable::No);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Buy"); }));
    Services().Resolve<IEmptyAttractionCatalogPanelOpener>().OpenAsync();
    // The catalog takes the place of the list, which therefore expires while it is out of sight.
    ASSERT_TRUE(StepUntil([] { return !Scenes::FindObject("UIBlueprintListPanel"); }));
    const auto& clock = Services().Resolve<Base::IClock>();
    // Thirteen seconds from here are more than the twelve of the list, however long the steps
    // before took.
    const auto end = Base::ClockUtils::Now(clock) + Seconds(13);
    ASSERT_TRUE(StepUntil([&] { return Base::ClockUtils::Now(clock) > end; }));
    // Goes back to where the list was. The notice is due now, and the popup with the button to buy
    // must not return along with it.
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("List expired"); }));
    Rest();
    EXPECT_FALSE(Fingers::Find("Buy"));
}

TEST_F(ReadingTheMagazine, CountsALikeOnce) {
    const auto liked = FindNeighborsBlueprint();
    // Kept as a number, since the record itself changes with the likes.
    const int likes = liked->LikeCount;
    for (int i = 0; i < 2; ++i) {
        const auto like = Services().Resolve<BlueprintDetailPopupServant>().LikeBlueprintAsync(liked);
        ASSERT_TRUE(StepUntil([&] { return like.IsCompleted(); }));
        // The second like succeeds too but adds nothing: 5 likes become 6 and stay 6. The player
        // is told by a message instead.
        EXPECT_TRUE(like.GetResult());
    }
    EXPECT_EQ(likes + 1, liked->LikeCount);
    EXPECT_TRUE(Fingers::Find("You like this blueprint already."));
}

}
