/*
 * Paints roads and ground in the village editor with a synthetic finger and checks what is drawn,
 * saved, undone or thrown away. Take opens the editor with a tile set, FindFreeRow looks for land
 * that can be painted and seen, and PaintRow or PaintAtOnce draws a stroke over it. The tests then
 * compare two counts: CountDrawn for the roads on the screen, and the village's RoadTileMap for
 * those on record. They differ while a painting is unsaved and must agree again once it is thrown
 * away.
 */
#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Input/Screen.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Tiles/EditableTileChunks.h"
#include "Features/VillageEdit/Tiles/RoadTileEditMap.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Model/Events/GameEventBus.h"
#include "Server/Tests/VillageEditTest.h"
#include "World/Core/Components/Land.h"
#include "World/Land/CellEntities.h"

namespace Nimb::Server {

// Roads and ground of the sample village, with a finger on the screen.
class PaintingTheVillage : public VillageEditTest {
protected:
    // The order matters: the tile set is announced on the editor's own event bus, so the mode has
    // to be running first.
    static void Take(VillageEditType type, std::uint8_t tileSet) {
        Services().Resolve<Nimb::Game::IVillageEditModeStarter>().StartAsync(type);
        ASSERT_TRUE(WaitFor(Base::GameModeKeys::VillageEdit));
        Edit().Resolve<Nimb::Game::VillageEditModeEventBus>().OnTileSelect(Nimb::Game::SelectedTileSet{type, tileSet});
    }
    static Vector2 OnScreen(const CChunk2& chunk) {
        // A chunk counts from the corner of its cell, so that corner is added before the camera
        // projects the point. The result holds only as long as the camera stands still.
        const Vector3 place = Edit().Resolve<FCell2>().Min().ToUnit3F() + chunk.Center().ToUnit3F();
        const Vector3 point = Services().Resolve<Camera>("WorldCamera").WorldToScreenPoint(place);
        return {point.x, point.y};
    }
    enum class Start { OnFreeLand, AtBuilding };
    // Free land without a road, in the part of the screen that no button covers.
    static std::vector<CChunk2> FindFreeRow(int length, Start start = Start::OnFreeLand) {
        const auto& chunks = Edit().Resolve<Nimb::Game::EditableTileChunks>();
        const auto& roads = Edit().Resolve<Nimb::Game::RoadTileEditMap>();
        const auto isSeen = [](const CChunk2& chunk) {
            const Vector2Int size = Screen::Size();
            // On a screen of 1000 by 500 this is 200 to 800 across and 200 to 400 upwards.
            return Rect(size.x * 0.2f, size.y * 0.4f, size.x * 0.6f, size.y * 0.4f).Contains(OnScreen(chunk));
        };
        const auto isFree = [&](const CChunk2& chunk) {
            return chunks.IsVacant(chunk) && !roads.ContainsTile(chunk) && isSeen(chunk);
        };
        // Takes the first row that fits, running in the direction of x. Nothing is marked as
        // taken, so two calls give the same row until something is painted on it. An empty result
        // means that no row fits.
        for (const CChunk2& first : chunks.AllEditable()) {
            std::vector<CChunk2> row;
            for (int i = 0; i < length; ++i) row.push_back(first.Translate(i, 0));
            const CChunk2 before = first.Translate(-1, 0);
            // The chunk before the row must be built on and visible, so that a stroke can begin on
            // it.
            const bool isAtBuilding = chunks.IsEditable(before) && !chunks.IsVacant(before) && isSeen(before);
            if (std::ranges::all_of(row, isFree) && (start == Start::OnFreeLand || isAtBuilding)) return row;
        }
        return {};
    }
    // As a slow device hears of it.
    static void PaintAtOnce(const CChunk2& from, const CChunk2& to) {
        // No frame runs between press, move and release, so the game learns of the whole stroke at
        // once and has to fill in the chunks between.
        SyntheticInput::Press(OnScreen(from));
        SyntheticInput::MoveTo(OnScreen(to));
        SyntheticInput::Release(OnScreen(to));
        Rest(2);
    }
    static int CountDrawn() {
        // Counts the road entities in the cell of the village. Ground tiles are not among them, so
        // this says nothing about a stroke of SiteTile.
        const FCell2 cell = Services().Resolve<ICoordTranslator>().ToFloating(Village().CellCoord());
        auto& entities = Services().Resolve<EntityManager>("WorldRoaming");
        return Nimb::Game::QueryCell<Nimb::Game::RoadTileTagComponent>(entities, cell).Count();
    }
    // Faster than chunk by chunk. A quick finger still moves when it is lifted.
    enum class Lift { No, Yes };
    static std::vector<CChunk2> PaintRow(int length, Lift lift = Lift::Yes) {
        const std::vector<CChunk2> row = FindFreeRow(length);
        EXPECT_FALSE(row.empty());
        // The expectation above does not stop the helper, and the lines below read the first two
        // chunks. A row therefore needs a length of at least two.
        if (row.empty()) return row;
        SyntheticInput::Press(OnScreen(row.front()));
        Rest(2);
        // Goes 0.4 of the way to the next chunk, so the finger moves but is still over the first
        // one. The rest follows in one leap.
        SyntheticInput::MoveTo(OnScreen(row.front()) + (OnScreen(row[1]) - OnScreen(row[0])) * 0.4f);
        Rest(2);
        SyntheticInput::MoveTo(OnScreen(row.back()));
        // With Lift::No the finger stays down, and the test has to deal with that.
        if (lift == Lift::Yes) SyntheticInput::Release(OnScreen(row.back()));
        Rest(2);
        return row;
    }
};

TEST_F(PaintingTheVillage, IsForgottenOnceItIsUndone) {
    // Any attempt to save would be refused. Reaching the village therefore shows that an undone
    // stroke leaves nothing to save.
    Post("/control/faults?path=UpdateSegmentPlacement&kind=refused");
    for (const VillageEditType type : {VillageEditType::RoadTile, VillageEditType::SiteTile}) {
        Take(type, 1);
        PaintRow(5);
        auto& history = Edit().Resolve<Nimb::Game::EditHistory>();
        // Five tiles in one stroke are one entry, so a single Undo takes them all back.
        EXPECT_EQ(1u, history.EditHistories().size());
        history.Undo();
        SyntheticInput::Strike(Key::Escape);
        EXPECT_TRUE(WaitFor(Base::GameModeKeys::MyVillage)) << "Somebody asks, or the server has refused.";
        StepUntil([] { return Nimb::Game::FindLeftovers(Services()).empty(); });
        EXPECT_EQ("", Nimb::Game::FindLeftovers(Services()));
    }
}

// The first attempt does not reach the server, and the answer to the second is lost.
TEST_F(PaintingTheVillage, IsSavedOnceOnABadLine) {
    const int roadsBefore = Village().RoadTileMap.Count();
    Take(VillageEditType::RoadTile, 1);
    const auto row = PaintRow(5);
    Post("/control/faults?path=UpdateSegmentPlacement&kind=refused&status=14");
    Post("/control/faults?path=UpdateSegmentPlacement&kind=lost");
    Fingers::Tap("Save");
    for (int attempt = 0; attempt < 2; ++attempt) {
        ASSERT_TRUE(StepUntil([] { return Fingers::Find(lostAnswerQuestion); }));
        // The record must not change before an answer has arrived, not even in the second attempt,
        // which the server has carried out.
        EXPECT_EQ(roadsBefore, Village().RoadTileMap.Count());
        Rest();
        Fingers::Tap("OK");
        // Without this wait the next turn could find the old question and take it for a new one.
        ASSERT_TRUE(StepUntil([] { return !Fingers::Find(lostAnswerQuestion); }));
    }
    ASSERT_TRUE(WaitFor(Base::GameModeKeys::MyVillage));
    // The third request repeats what the second has already saved: five roads more, not ten.
    EXPECT_EQ(roadsBefore + 5, Village().RoadTileMap.Count());

    Enter();
    EXPECT_EQ(roadsBefore + 5, Village().RoadTileMap.Count());
    for (const CChunk2& chunk : row) {
        EXPECT_TRUE(std::ranges::any_of(Village().RoadTileMap,
                                        [&](const auto& road) { return road.PositionAsChunk() == chunk; }));
    }
}

TEST_F(PaintingTheVillage, TakesAllFreeLandThatAFingerPasses) {
    Take(VillageEditType::RoadTile, 1);
    const int before = CountDrawn();
    const std::vector<CChunk2> row = FindFreeRow(4);
    ASSERT_FALSE(row.empty());
    // The strokes add two tiles each. The first covers chunks 0 and 1. The second begins on chunk
    // 1, which has its road already, and adds 2 and 3. The third begins on a building, which gets
    // none, and adds the two chunks beside it.
    PaintAtOnce(row[0], row[1]);
    EXPECT_EQ(before + 2, CountDrawn());
    PaintAtOnce(row[1], row[3]);
    EXPECT_EQ(before + 4, CountDrawn()) << "The road goes on.";
    // Looked for after the strokes above, so that their roads are left out and the count cannot
    // overlap.
    const std::vector<CChunk2> way = FindFreeRow(2, Start::AtBuilding);
    ASSERT_FALSE(way.empty());
    PaintAtOnce(way[0].Translate(-1, 0), way[1]);
    EXPECT_EQ(before + 6, CountDrawn()) << "It begins under a roof.";
    EXPECT_EQ(3u, Edit().Resolve<Nimb::Game::EditHistory>().EditHistories().size());
}

TEST_F(PaintingTheVillage, CanBeThrownAway) {
    const int roads = Village().RoadTileMap.Count();
    EXPECT_EQ(roads, CountDrawn());
    Take(VillageEditType::RoadTile, 1);
    // The same row that PaintRow finds below, as nothing is painted in between. It must exist,
    // since front is called unchecked.
    const CChunk2 place = FindFreeRow(3).front();
    const Vector2 before = OnScreen(place);
    PaintRow(3);
    EXPECT_EQ(roads + 3, CountDrawn());
    Rest();
    // The same chunk is projected again, so equal points mean that the camera has not moved while
    // the finger painted.
    EXPECT_EQ(before, OnScreen(place)) << "The map has followed the finger.";
    LeaveWithoutSaving();
    EXPECT_EQ(roads, Village().RoadTileMap.Count());
    EXPECT_EQ(roads, CountDrawn());
}

TEST_F(PaintingTheVillage, StaysWhenALinkIsNotFollowed) {
    Take(VillageEditType::RoadTile, 1);
    PaintRow(3);
    const int painted = CountDrawn();
    // The task stays open while the player is asked. Escape answers it with false, and the editor
    // must then go on taking strokes, hence three more tiles.
    const Task<bool> answer = Services().Resolve<Model::GameEventBus>().OnBeforeDeepLinkExecute();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Save your changes?"); }));
    Rest();
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([&] { return answer.IsCompleted(); }));
    EXPECT_FALSE(answer.GetResult());
    EXPECT_EQ(painted, CountDrawn());
    PaintRow(3);
    EXPECT_EQ(painted + 3, CountDrawn());
}

TEST_F(PaintingTheVillage, EndsWhenThePlayerLooksIntoHisStorage) {
    Take(VillageEditType::RoadTile, 1);
    PaintRow(3);
    const int painted = CountDrawn();
    Press("Storage");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Nothing is stored"); }));
    Rest();
    SyntheticInput::Strike(Key::Escape);
    Rest();
    // The same stroke as before, but it must draw nothing now: the visit to the storage has put
    // the brush away.
    PaintRow(3);
    EXPECT_EQ(painted, CountDrawn());
}

TEST_F(PaintingTheVillage, EndsInTheMiddleOfAStroke) {
    Take(VillageEditType::RoadTile, 1);
    // The finger is still down when the mode ends, and is lifted only in the village. The unsaved
    // stroke must be gone by then and leave nothing behind.
    const Vector2 end = OnScreen(PaintRow(3, Lift::No).back());
    Services().Resolve<Nimb::Game::IVillageRoamingStartService>().StartAsync_MyVillage(false);
    ASSERT_TRUE(WaitFor(Base::GameModeKeys::MyVillage));
    SyntheticInput::Release(end);
    StepUntil([] { return Nimb::Game::FindLeftovers(Services()).empty(); });
    EXPECT_EQ("", Nimb::Game::FindLeftovers(Services()));
    EXPECT_EQ(Village().RoadTileMap.Count(), CountDrawn());

    Take(VillageEditType::SiteTile, 1);
    PaintRow(3, Lift::No);
    // The scene changes in the middle of a stroke. Nothing is compared afterwards; the test asks
    // that loading and the frames after it get through.
    Scenes::Load("Title");
    Rest();
}

}
