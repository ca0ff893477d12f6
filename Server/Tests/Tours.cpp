#include "Features/CityTour/Finds/CityTourBoxRewardInteractionBehaviour.h"
#include "Features/CityTour/Finds/CityTourModeInputModel.h"
#include "Features/CityTour/Ways/Entry/UICityTourEntryCellPresenter.h"
#include "Features/VillageLife/NpcVillage/NPCInteractionBehaviour.h"
#include "Game/Openers/CityTours.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Server/Tests/Items.h"
#include "Server/Tests/WalkTest.h"

namespace Nimb::Server {

// The player walks through the village of somebody else, and looks for what is hidden there.
class ToursOfTheGame : public WalkTest {
protected:
    static constexpr int boxesOfTour = 6;
    static const FunctionalItemKey ticket, present;

    // Enough for whoever waits on the tour.
    void SetUp() override {
        WalkTest::SetUp();
        ChangePlayer(Get<Model::UserRecord>().Mid.ToString(),
                     [](Saves::Player& player) { SetAmount(player, present, 100); });
        Login();
    }
    static int Owned(FunctionalItemKey item) { return Get<Model::FunctionalItemInventory>()[item]; }
    static void OpenList() {
        Get<ICityTourEntryPanelOpener>().OpenAsync();
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Tours"); }));
        Rest();
    }
    static void StartFirstOfList() {
        OpenList();
        std::vector<UICityTourEntryCellPresenter*> villages;
        ASSERT_TRUE(StepUntil([&] {
            for (const Canvas* canvas : Canvas::Roots()) {
                if (villages.empty())
                    villages = canvas->Owner().GetComponentsInChildren<UICityTourEntryCellPresenter>();
            }
            return !villages.empty();
        }));
        villages.front()->HandleClickCell();
        Touch("Visit");
    }
    // Null when he does not get there.
    static PipoCharacterController* Enter() {
        StartFirstOfList();
        return StartToWalk(GameModeKeys::CityTour);
    }
    static Container& Mode() {
        const SceneObject& activity = *Get<GameModeManager>().CurrentGameModeEnvironment()->GetActivity();
        return activity.GetComponent<ObjectContext>()->GetContainer();
    }
    static const Model::CityTourRecord& Tour() { return *Mode().Resolve<CityTourModeInputModel>().CityTourRecord; }
    static std::vector<CityTourBoxRewardInteractionBehaviour*> Boxes() {
        return Mode()
            .Resolve<SceneObject>("CityTourBoxRewardInteractionObjectRoot")
            .GetComponentsInChildren<CityTourBoxRewardInteractionBehaviour>();
    }
    // Taps on whatever waits for it.
    template <class Condition>
    static bool TapUntil(Condition condition) {
        return StepUntil([&] {
            if (condition()) return true;
            SyntheticInput::Tap({30, 30});
            Step(10);
            return false;
        });
    }
    static bool IsFree() { return !Get<Model::CharacterControllerLock>().Locked(); }
    // As hasty players do.
    static void OpenBoxes(int count) {
        for (auto* box : Boxes()) {
            if (count-- == 0) return;
            const int left = Tour().TotalRemainRewardCount();
            box->HandleOnInteraction();
            box->HandleOnInteraction();
            ASSERT_TRUE(TapUntil([&] { return Tour().TotalRemainRewardCount() < left && IsFree(); }));
            Rest();
            EXPECT_EQ(left - 1, Tour().TotalRemainRewardCount());
        }
    }
    static void TakePipoHome(PipoCharacterController& player) {
        const SceneObject* pipo = nullptr;
        ASSERT_TRUE(StepUntil([&] { return pipo = Scenes::FindObject("PerkPipo"); }));
        pipo->GetComponent<NPCInteractionBehaviour>()->OnInteraction(player);
        ASSERT_TRUE(TapUntil([] { return Fingers::Find("Take home"); }));
        Touch("Take home");
        ASSERT_TRUE(TapUntil([] { return Tour().PerkPipoStatus == Model::CityTourPerkPipoStatus::Done && IsFree(); }));
        Rest();
    }
    // Names what is left over at home.
    static std::string Leave() {
        SyntheticInput::Strike(Key::Escape);
        Touch("OK");
        TapUntil(
            [] { return IsIn(GameModeKeys::MyVillage) && FindLeftovers(Scenes::Active().GetContainer()).empty(); });
        return WaitForRest();
    }
};

const FunctionalItemKey ToursOfTheGame::ticket(1006), ToursOfTheGame::present(1007);

TEST_F(ToursOfTheGame, PayOnceForAllThatIsThere) {
    const int tickets = Owned(ticket), presents = Owned(present);
    PipoCharacterController* player = Enter();
    ASSERT_TRUE(player);
    EXPECT_EQ(tickets - 1, Owned(ticket));
    const auto boxes = Boxes();
    ASSERT_EQ(boxesOfTour, boxes.size());
    for (const auto* box : boxes) {
        for (const auto* other : boxes) {
            const float apart = Distance(box->GetTransform().Position(), other->GetTransform().Position());
            EXPECT_TRUE(box == other || apart >= 60) << apart;
        }
    }
    OpenBoxes(boxesOfTour);
    TakePipoHome(*player);
    EXPECT_LT(Owned(present), presents);
    EXPECT_TRUE(Tour().ReceivedAllReward());
    const PerkKey pipo = *Tour().PickUpPerkPipoKey;
    EXPECT_EQ("", Leave());
    EXPECT_TRUE(Get<Model::PerkPipoRecordSet>().TryGet(pipo));
    ExpectLoginToAgree();
}

}
