#include "Base/Time/ClockUtils.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Features/BlueprintCatalog/BlueprintPrices.h"
#include "Features/BlueprintCatalog/Detail/BlueprintDetailPopupServant.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListPanelServant.h"
#include "Features/BlueprintCatalog/Lists/UIBlueprintListPanelOpener.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/Blueprints.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Blueprints/CustomMagazineCategoryRecords.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Network/World/StructureModelRecordRepo.h"
#include "Saves.pb.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

class ReadingTheMagazine : public WholeGameTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<InterruptionManager>().AnyReserved(); }));
        pieces = CountPieces();
        blueprints = CountBlueprints();
    }
    static void Press(const char* button) {
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(button); })) << button;
        Rest();
        Fingers::Tap(button);
    }
    static void Rest() {
        for (int i = 0; i < 60; ++i) FrameLoop::Run(0.02f);
    }
    static void OpenMagazine() {
        Press("Build");
        Press("Attractions");
        Press("Look for blueprints");
    }
    static void OpenWindmill() {
        OpenMagazine();
        Press("Academy");
        Press("A green town");
        Press("Windmill");
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Buy"); }));
    }
    template <class Duration>
    static void OpenListFor(Duration time) {
        OpenMagazine();
        const auto& categories = Services().Resolve<Model::CustomMagazineCategoryListRecord>();
        ASSERT_TRUE(StepUntil([&] { return categories.begin() != categories.end(); }));
        auto category = *categories.begin();
        category.StartDateMilliSec = Base::ClockUtils::Now(Services().Resolve<Base::IClock>());
        category.EndDateMilliSec = category.StartDateMilliSec + time;
        Services().Resolve<UIBlueprintListPanelOpener>().OpenAsync(category);
        ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UIBlueprintListPanel"); }));
    }
    // One that everybody buys.
    static std::shared_ptr<MagazineBlueprintRecord> FindNeighborsBlueprint() {
        const auto page = Services().Resolve<BlueprintListPanelServant>().GetBlueprintRankInfosAsync(
            BlueprintMagazineCategoryKey::Popular, 15, "");
        StepUntil([&] { return page.IsCompleted(); });
        return std::dynamic_pointer_cast<MagazineBlueprintRecord>(page.GetResult().Blueprints.at(0));
    }
    static std::int64_t CountPieces() { return Services().Resolve<WalletRecord>().BlockPiece.Total().GetValue(); }
    static int CountBlueprints() { return Services().Resolve<BlueprintItemRecordSet>().Count(); }
    // After a new login, the server says what the player has.
    void ExpectPaidOnce(std::int64_t price) {
        ASSERT_TRUE(StepUntil([this] { return CountBlueprints() > blueprints; }));
        EXPECT_EQ(pieces - price, CountPieces());
        Services().Resolve<Framework::PopupStack>().CloseAll();
        Services().Resolve<Framework::PanelStack>().RemoveAllImmediateWithoutPersistentPanel();
        StepUntil([] { return FindLeftovers(Services()).empty(); });
        EXPECT_EQ("", FindLeftovers(Services()));
        ASSERT_TRUE(EnterVillage());
        EXPECT_EQ(pieces - price, CountPieces());
        EXPECT_EQ(blueprints + 1, CountBlueprints());
    }

    std::int64_t pieces = 0;
    int blueprints = 0;
};

TEST_F(ReadingTheMagazine, LeadsToABlueprintAndToItsBuilding) {
    OpenWindmill();
    Press("Buy");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("New blueprint"); }));
    Press("Shortcut");
    // The catalog shows it among the player's own.
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Draw your own"); }));
    ExpectPaidOnce(100);
}

TEST_F(ReadingTheMagazine, SellsOnceWhenTheAnswerIsLost) {
    OpenWindmill();
    Post("/control/faults?path=BuyBlueprintItemFromPreset&kind=lost");
    Press("Buy");
    Press("OK");
    ExpectPaidOnce(100);
}

TEST_F(ReadingTheMagazine, PaysNeighborsOnceWhenTheAnswerIsLost) {
    const auto blueprint = FindNeighborsBlueprint();
    Services().Resolve<IBlueprintDetailPopupOpener>().OpenAsync(blueprint, blueprint->OriginMaker, NameEditable::No);
    const auto structure = Services().Resolve<Network::StructureModelRecordRepo>().TryGetStructure(blueprint->Guid);
    const auto price = PriceOf(*blueprint, structure->Count(), Services().Resolve<Data::BlueprintSettings>());
    Post("/control/faults?path=BuyBlueprintItem2&kind=lost");
    Press("Buy");
    Press("OK");
    ExpectPaidOnce(price.GetValue());
}

TEST_F(ReadingTheMagazine, NamesANewPriceBeforeItSells) {
    const auto blueprint = FindNeighborsBlueprint();
    PlayerStore store(folder / "players.db", {});
    Saves::Blueprint sold = *store.FindBlueprint(blueprint->Guid.ToByteString());
    const int grade = blueprint->Grade == 1 ? 2 : 1;
    sold.mutable_info()->mutable_simpleblueprintinfo()->set_grade(grade);
    store.SaveBlueprint(sold);
    Services().Resolve<IBlueprintDetailPopupOpener>().OpenAsync(blueprint, blueprint->OriginMaker, NameEditable::No);
    Press("Buy");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("This blueprint has a new grade now."); }));
    EXPECT_EQ(pieces, CountPieces());
    EXPECT_EQ(grade, blueprint->Grade);
    Press("Buy");
    const auto structure = Services().Resolve<Network::StructureModelRecordRepo>().TryGetStructure(blueprint->Guid);
    ExpectPaidOnce(PriceOf(*blueprint, structure->Count(), Services().Resolve<Data::BlueprintSettings>()).GetValue());
}

TEST_F(ReadingTheMagazine, SellsAlsoWhenThePlayerIsGoneByThen) {
    OpenWindmill();
    Press("Buy");
    // The finger goes down and up, and the request is on its way.
    for (int i = 0; i < 3; ++i) FrameLoop::Run(0.02f);
    Services().Resolve<Framework::PopupStack>().CloseAll();
    ExpectPaidOnce(100);
}

TEST_F(ReadingTheMagazine, SellsAlsoWhenItsListEndsMeanwhile) {
    const auto blueprint = FindNeighborsBlueprint();
    OpenListFor(Seconds(60));
    Services().Resolve<IBlueprintDetailPopupOpener>().OpenAsync(blueprint, blueprint->OriginMaker, NameEditable::No);
    const auto structure = Services().Resolve<Network::StructureModelRecordRepo>().TryGetStructure(blueprint->Guid);
    const auto price = PriceOf(*blueprint, structure->Count(), Services().Resolve<Data::BlueprintSettings>());
    Post("/control/faults?path=BuyBlueprintItem2&delay=3000");
    Press("Buy");
    for (int i = 0; i < 3; ++i) FrameLoop::Run(0.02f);
    Services().Resolve<Base::IClockAdjustable>().AdjustOffsetMs += 60'000;
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("List expired"); }));
    EXPECT_EQ(blueprints, CountBlueprints()) << "The answer is still on its way.";
    ExpectPaidOnce(price.GetValue());
}

TEST_F(ReadingTheMagazine, ClosesAListWhoseTimeIsOver) {
    OpenListFor(Seconds(3));
    EXPECT_FALSE(Fingers::Find("List expired"));
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("List expired"); }));
    Press("OK");
    EXPECT_TRUE(StepUntil([] { return !Scenes::FindObject("UIBlueprintListPanel"); }));
    EXPECT_TRUE(Fingers::Find("Academy"));
}

TEST_F(ReadingTheMagazine, SaysThatAListIsOverInFrontOfWhatWasOpenThere) {
    const auto blueprint = FindNeighborsBlueprint();
    OpenListFor(Seconds(12));
    Services().Resolve<IBlueprintDetailPopupOpener>().OpenAsync(blueprint, blueprint->OriginMaker, NameEditable::No);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Buy"); }));
    Services().Resolve<IEmptyAttractionCatalogPanelOpener>().OpenAsync();
    ASSERT_TRUE(StepUntil([] { return !Scenes::FindObject("UIBlueprintListPanel"); }));
    const auto& clock = Services().Resolve<Base::IClock>();
    const auto end = Base::ClockUtils::Now(clock) + Seconds(13);
    ASSERT_TRUE(StepUntil([&] { return Base::ClockUtils::Now(clock) > end; }));
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("List expired"); }));
    Rest();
    EXPECT_FALSE(Fingers::Find("Buy"));
}

TEST_F(ReadingTheMagazine, FindsBlueprintsByPartsOfTheirNames) {
    OpenMagazine();
    Press("Find a blueprint");
    SyntheticInput::Type("wind");
    Rest();
    SyntheticInput::Strike(Key::Enter);
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Bruno's windmill"); }));
    EXPECT_FALSE(Fingers::Find("Academy"));
}

TEST_F(ReadingTheMagazine, CountsALikeOnce) {
    const auto liked = FindNeighborsBlueprint();
    const int likes = liked->LikeCount;
    for (int i = 0; i < 2; ++i) {
        const auto like = Services().Resolve<BlueprintDetailPopupServant>().LikeBlueprintAsync(liked);
        ASSERT_TRUE(StepUntil([&] { return like.IsCompleted(); }));
        EXPECT_TRUE(like.GetResult());
    }
    EXPECT_EQ(likes + 1, liked->LikeCount);
    EXPECT_TRUE(Fingers::Find("You like this blueprint already."));
}

}
