/*
 * Drives the blueprint list and the magazine's search frame by frame and checks what ends up on
 * the screen. One fixture opens the popular category, rolls through its list and counts the draws
 * made for a preview stage; the other types a name and looks for captions. The list panel has to
 * be open before the list is touched, since it is looked up anew on each use and dereferenced at
 * once.
 */
#include <chrono>

#include "Data/Tables/Blueprints/BlueprintMagazineTables.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/DrawRecorder.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/BlueprintCatalog/Magazine/UIBlueprintMagazineBridgeSearchPresenter.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Server/Tests/MagazineTest.h"

namespace Nimb::Server {

class RollingBlueprints : public ReadingTheMagazine {
protected:
    static ListView& List() { return *Scenes::FindObject("UIBlueprintListPanel")->GetComponentInChildren<ListView>(); }
    static void OpenPopular() {
        const auto& table = Services().Resolve<Data::BlueprintMagazineCategoryTable>();
        Services().Resolve<UIBlueprintListPanelOpener>().OpenAsync(*table[BlueprintMagazineCategoryKey::Popular]);
        ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UIBlueprintListPanel"); }));
        Rest();
    }
    // More come whenever the end is in sight. A busy server takes a moment for them.
    static void LoadAll() {
        using Clock = std::chrono::steady_clock;
        // An empty list equals this start value, so there is no move to row -1. Each growth moves
        // to the new last row and starts the two seconds again.
        int count = 0;
        for (auto last = Clock::now(); Clock::now() - last < std::chrono::seconds(2); FrameLoop::Run(0.02f)) {
            if (count == List().ItemCount()) continue;
            count = List().ItemCount();
            last = Clock::now();
            List().MoveToItem(count - 1);
        }
        Rest();
    }
    static void RollTo(int end) {
        // Goes row by row, a frame for each, so that the rows between are shown too. From 5 to 2
        // it moves to 5, 4 and 3 and stops before 2.
        for (int row = List().ShownItem(0).ItemIndex; row != end; row += end > row ? 1 : -1) {
            List().MoveToItem(row);
            FrameLoop::Run(0.02f);
        }
        Rest();
    }
    template <class Roll>
    static std::ptrdiff_t CountDrawsOfPictures(Roll roll) {
        // Has to exist before the frames run, or their draws would be missed.
        const DrawRecorder recorder;
        roll();
        return std::ranges::count_if(recorder.Draws, [](const RecordedDraw& draw) {
            return draw.Camera && draw.Camera->Owner().GetTransform().Root().Owner().Name == "BuildingPreviewStage";
        });
    }
};

TEST_F(RollingBlueprints, TakesAFewCellsAndDrawsEachPictureOnce) {
    const auto openAndLoadAll = [] {
        OpenPopular();
        LoadAll();
    };
    // Shows that the count sees pictures at all; without this the zero below would prove nothing.
    EXPECT_GT(CountDrawsOfPictures(openAndLoadAll), 0);
    const int last = List().ItemCount() - 1;
    ASSERT_GT(last, 30);
    const auto rollToAndFro = [=] {
        RollTo(0);
        RollTo(last);
    };
    // The first round may still create cells. The second has to manage with those and draw
    // nothing.
    rollToAndFro();
    const int cells = List().CreatedItemCount();
    EXPECT_LT(cells, 12);
    EXPECT_EQ(0, CountDrawsOfPictures(rollToAndFro));
    EXPECT_EQ(cells, List().CreatedItemCount());
}

TEST_F(RollingBlueprints, KeepsTheirPicturesForAWhileOnly) {
    OpenPopular();
    const Handle<Texture> picture =
        List().GetComponentInChildren<BuildingPreviewImage>()->GetComponent<RawImage>()->Texture;
    Services().Resolve<Framework::PanelStack>().RemoveAllImmediateWithoutPersistentPanel();
    Rest();
    EXPECT_TRUE(picture);
    // Runs on frame time in the longest steps, not on real time.
    for (const double end = Time::UnscaledNow() + 62; Time::UnscaledNow() < end;) FrameLoop::Run(Time::LongestDelta);
    EXPECT_FALSE(picture);
}

class SearchingBlueprints : public ReadingTheMagazine {
protected:
    void SetUp() override {
        ReadingTheMagazine::SetUp();
        OpenMagazine();
        Press("Find a blueprint");
    }
    static void Search(const char* name) {
        SyntheticInput::Type(name);
        Rest();
        SyntheticInput::Strike(Key::Enter);
    }
};

TEST_F(SearchingBlueprints, FindsThemByPartsOfTheirNames) {
    Search("wind");
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Bruno's windmill"); }));
    EXPECT_FALSE(Fingers::Find("Academy"));
}

TEST_F(SearchingBlueprints, ForgetsWhatWasCancelled) {
    Post("/control/faults?path=SearchBlueprintByName&delay=1500");
    Search("wind");
    Scenes::FindObject("UIBlueprintMagazineBridgePanel")
        ->GetComponentInChildren<UIBlueprintMagazineBridgeSearchPresenter>()
        ->HandleOnClickCancelSearch();
    // Two seconds outlast the delay of 1500, so a late answer would have shown by then.
    const auto answered = std::chrono::steady_clock::now() + std::chrono::seconds(2);
    ASSERT_TRUE(StepUntil([&] { return std::chrono::steady_clock::now() > answered; }));
    EXPECT_TRUE(Fingers::Find("Academy"));
    EXPECT_FALSE(Fingers::Find("Bruno's windmill"));
}

}
