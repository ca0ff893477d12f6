/*
 * Tests the map editor inside the running game, from entering it to saving, restoring and leaving.
 * Some tests open a map that only the game knows, through EditAsync; others first create one on
 * the server with CreateMap. They then act by finger, by button or by signal, and check the edited
 * scene, the camera or what comes back when the map is opened again. Editor looks things up in the
 * editor that is open at that moment, so each test first waits until the mode has its activity,
 * and asks anew after leaving or reloading.
 */
#include "Base/Types/KeySets.h"
#include "Data/Files/PatchDataPath.h"
#include "Data/Preferences/AutoSaves.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Engine/Interface/Button.h"
#include "Engine/Objects/ObjectContext.h"
#include "Features/CreatorStudio/Studio/CreatorStudioBridgePanelOpener.h"
#include "Features/MapEditor/Editing/Areas/PlayMapCreator.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorStarter.h"
#include "Features/MapEditor/Editing/Saving/PlayMapAutoSaveService.h"
#include "Features/MapEditor/Editing/Saving/PlayMapReloadVillageService.h"
#include "Features/MapEditor/Editing/Saving/PlayMapSaveState.h"
#include "Features/MapEditor/Editing/Saving/PlayMapSaver.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceCollection.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Features/MultiPlay/Model/Settings/PlaySettingProperties.h"
#include "Game/Modes/GameModeManager.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/CellApi.h"
#include "Protocol/PlayMaps.h"
#include "Saves.pb.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/ModeStarts.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Boundaries/RectBoundCamera.h"

namespace Nimb::Server {

using namespace Nimb::Game;

namespace {

// With things to place, but none placed yet.
PlayMapPacked UnfinishedMap() {
    Container& game = Services();
    PlayMapPacked map =
        game.Resolve<PlayMapPresetTable>()[PlayMapPresetKey("CoinHunt")].ReadFromFile(game.Resolve<PathTranslator>());
    map.MinChunk2 = {46, 7};
    map.MaxChunk2 = {57, 16};
    return map;
}

// With all the scenes, rules and things that a map can have.
PlayMapPacked FillUp(PlayMapPacked map) {
    // Takes the first scene, its first rule and that rule's first action as patterns, so the map
    // must have at least one of each. It works on its own copy and leaves the caller's map alone.
    const Data::PlayMapRestrictionInfo& limits = Services().Resolve<Data::MultiPlaySettings>().PlayMapRestriction;
    PlayScenePacked& scene = map.Scenes.front();
    PlayRulePacked rule = scene.RuleSet->Rules.front();
    // Copied out before the list is cleared, since a reference into it would then lead nowhere.
    const PlayRuleActionPacked action = rule.AllActions.front();
    rule.AllActions.clear();
    rule.Sequence = {0, 1, 2, 3, 4, 5, 6, 7};
    // The ids of the actions are the ones named in Sequence, so each step of the sequence finds
    // its action.
    for (const int id : rule.Sequence) rule.AllActions.push_back({id, action.ActionType, action.Parameters, {}});
    scene.RuleSet->Rules.assign(static_cast<std::size_t>(limits.MaxRuleCount), rule);
    // Adds to what the scene already holds, so the limit is met exactly only if the scene had no
    // things before.
    for (int id = 0; id < limits.MaxInstanceCountInScene; ++id) {
        // Thirty in a row, three apart, with the rows one apart. Number 31 stands at x = 560 + 3 =
        // 563 and z = 100 + 1 = 101.
        const Vector3 place{560 + 3 * static_cast<float>(id % 30), 0, 100 + static_cast<float>(id / 30)};
        scene.Instances.push_back(
            {PlayInstanceKey(id), id, PlayStockKey(0), place, Vector3::One, Quaternion::Identity, {}});
    }
    map.Scenes.assign(static_cast<std::size_t>(limits.MaxSceneCount), scene);
    return map;
}

// On the player's own village. The server knows of no map with this id.
Task<> EditAsync(PlayMapGuid guid) {
    Container& game = Services();
    const auto& own = game.Resolve<Model::VillageRecord>();
    const auto detail = co_await game.Resolve<Network::ICellApi>().GetVillageDetailAsync(own.Guid());
    Model::PlayMapInfoRecord info;
    info.PlayMapGuid = guid;
    EditedPlayMap map{.Village = std::make_shared<Model::VillageRecord>(*detail, own.CellAddress().WorldId),
                      .Info = info,
                      .Edited = {.MapName = "Coin hunt"},
                      .Content = UnfinishedMap(),
                      .IsSaved = true};
    co_await game.Resolve<PlayMapEditorStarter>().EnterAsync(std::move(map), PlayMapEditorStartOption::None);
}

// Always the same id, so that a map opened a second time finds what was kept for it the first
// time.
const PlayMapGuid mapOfTest = PlayMapGuid::Parse("6f1c02d4-64a9-4c1f-9a53-1c1f6d7a0e11");
// Lets the editor be started by its mode key. The task is dropped; whoever starts it has to watch
// for the mode itself.
const RegisterModeStart modeStart(GameModeKeys::PlayMapEditor, [] { EditAsync(mapOfTest); });

}

class EditorOfPlayMaps : public WholeGameTest {
protected:
    void SetUp() override { ASSERT_TRUE(EnterVillage()); }
    static void Enter() {
        // The task is not waited for, since the mode and its activity show when the editor is
        // ready.
        EditAsync(mapOfTest);
        ASSERT_TRUE(WaitFor(GameModeKeys::PlayMapEditor));
    }
    // Hands over only the record of the map, so that its content has to come from the server.
    static void Enter(const Model::PlayMapInfoRecord& map) {
        Services().Resolve<PlayMapEditorStarter>().EnterAsync(map, PlayMapEditorStartOption::None);
        ASSERT_TRUE(WaitFor(GameModeKeys::PlayMapEditor));
    }
    // On the server.
    static Model::PlayMapInfoRecord CreateMap() {
        const auto create = [] {
            return Services().Resolve<PlayMapCreator>().CreateAsync(UnfinishedMap(), {}, PlayMapVillage::Today);
        };
        // The second creation begins while the first is still running, like a double tap. Only one
        // map may come of it.
        const Task<bool> created = create(), again = create();
        EXPECT_TRUE(StepUntil([&] { return created.IsCompleted() && again.IsCompleted(); }));
        EXPECT_EQ(1, Services().Resolve<Model::PlayMapInfoRecordSet>().Count()) << "He pays once.";
        return *Services().Resolve<Model::PlayMapInfoRecordSet>().List().at(0);
    }
    static void WaitForHome() {
        ASSERT_TRUE(StepUntil(
            [] { return Modes().CurrentGameModeKey() != GameModeKeys::PlayMapEditor && Modes().HasActivity(); }));
        Rest();
    }
    static GameModeManager& Modes() { return Services().Resolve<GameModeManager>(); }
    // The key alone is not enough, because Editor reaches its container through the activity of
    // the mode.
    static bool WaitFor(const GameModeKey& mode) {
        const bool isThere = StepUntil([&] { return Modes().CurrentGameModeKey() == mode && Modes().HasActivity(); });
        Rest();
        return isThere;
    }
    // What this gives belongs to the editor that is open now. It must not be called before WaitFor
    // has seen the editor, nor kept once the editor has been left.
    template <class T>
    static T& Editor() {
        return Modes()
            .CurrentGameModeEnvironment()
            ->GetActivity()
            ->GetComponent<ObjectContext>()
            ->GetContainer()
            .Resolve<T>();
    }
    static PlaySceneEdited& Scene() { return *Editor<PlaySceneEditedModel>().CurrentScene().Get(); }
    // Tells all lists, as a finger does that lets go of it.
    static PlayMapInstanceEdited& Place(Vector3 place) {
        PlayMapInstanceEdited& thing = *Editor<PlayMapInstanceCollection>().CreateInstance(*Scene().Stocks.front());
        // The position is set on the transform first, and ApplyTransform then takes it over from
        // there.
        thing.GetTransform().SetLocalPosition(place);
        thing.ApplyTransform();
        return thing;
    }
    // Goes over the screen in steps of 100 pixels, beginning at 50, and leaves out the places
    // where the raycast meets something. Each tap gets a frame of its own.
    static void TapBesideButtons() {
        const Vector2Int screen = GraphicsDevice::Current().ScreenSize();
        for (int x = 50; x < screen.x; x += 100) {
            for (int y = 50; y < screen.y; y += 100) {
                const Vector2 place{static_cast<float>(x), static_cast<float>(y)};
                if (!Raycaster::RaycastAll(place).empty()) continue;
                SyntheticInput::Tap(place);
                FrameLoop::Run(0.02f);
            }
        }
        Rest();
    }
    // By two fingers, to the left. Gives where the camera looks then.
    static float TurnView(int degrees) {
        const auto offset = [](int angle) {
            return Vector2{std::cos(static_cast<float>(angle) * DegreesToRadians),
                           std::sin(static_cast<float>(angle) * DegreesToRadians)} *
                   200;
        };
        const Vector2 middle{960, 540};
        constexpr int first = SyntheticInput::FirstFinger, second = first + 1;
        SyntheticInput::Press(middle + offset(0), first), SyntheticInput::Press(middle - offset(0), second);
        for (int angle = 0; angle <= degrees; ++angle) {
            FrameLoop::Run(0.02f);
            SyntheticInput::MoveTo(middle + offset(angle), first),
                SyntheticInput::MoveTo(middle - offset(angle), second);
        }
        // Gives the last move a frame of its own before the fingers are lifted.
        FrameLoop::Run(0.02f);
        SyntheticInput::Release(middle + offset(degrees), first);
        SyntheticInput::Release(middle - offset(degrees), second);
        Rest();
        return Services().Resolve<CameraArm>().RootSpin();
    }
};

TEST_F(EditorOfPlayMaps, LeadsTheViewBackToTheBorderThatItHasCrossed) {
    Enter();
    const float border = Editor<IRectBoundCameraBoundaryProvider>().GetChunkRect().ToUnit().Min().x;
    const auto& camera = Services().Resolve<CameraArm>();
    // From as far away as he can go, since the pull grows with the distance.
    for (int notch = 0; notch < 20; ++notch, FrameLoop::Run(0.02f)) SyntheticInput::Scroll({640, 360}, {0, -1});
    Rest();
    for (int drag = 0; drag < 3; ++drag) {
        SyntheticInput::Press({1200, 400});
        for (float x = 1200; x >= 400; x -= 400) {
            FrameLoop::Run(0.02f);
            SyntheticInput::MoveTo({x, 400});
        }
        SyntheticInput::Release({400, 400});
    }
    // Looked at before the rest, while the view is still beyond the border. After the rest it has
    // been pulled back, and the crossing could no longer be seen.
    EXPECT_GT(border, camera.RootPosition().X);
    Rest();
    EXPECT_NEAR(border, camera.RootPosition().X, 10);
}

TEST_F(EditorOfPlayMaps, ChangesThingsByTheButtonsBelowThem) {
    Enter();
    PlayMapInstanceEdited& coin = Place({620, 0, 140});
    EXPECT_FALSE(Fingers::Find("Copy"));
    // Selected by signal and not by a tap, so the test does not depend on where the coin appears
    // on the screen.
    Editor<SignalBus>().Fire(SelectInstanceSignal{&coin});
    Rest();
    Touch("Copy");
    ASSERT_EQ(2u, Scene().Instances.size());
    // The copy is added at the end under a name of its own, and stands beside the first coin
    // instead of on top of it.
    EXPECT_EQ(1, Scene().Instances.back()->Name);
    EXPECT_NE(Scene().Instances.front()->Position, Scene().Instances.back()->Position);
    Touch("Delete");
    ASSERT_EQ(1u, Scene().Instances.size());
    // It is the copy that was deleted, so copying must have moved the selection to the new thing.
    EXPECT_EQ(coin.Instance, Scene().Instances.front());
    EXPECT_FALSE(Fingers::Find("Copy"));
}

TEST_F(EditorOfPlayMaps, StaysWhereItIsWhenAThingIsPulledLarger) {
    Enter();
    PlayMapInstanceEdited& coin = Place({620, 0, 140});
    Editor<SignalBus>().Fire(SelectInstanceSignal{&coin});
    Touch("Size");
    const Camera& view = Services().Resolve<Camera>("WorldCamera");
    const Vector3 before = view.GetTransform().Position();
    // The handle stands in the world, so its place on the screen has to be worked out before a
    // finger can press it.
    const Vector3 handle = view.WorldToScreenPoint(Scenes::FindObject("PlayMapScaleHandle")->GetTransform().Position());
    SyntheticInput::Press({handle.x, handle.y});
    for (const float way : {0, 20, 40}) {
        FrameLoop::Run(0.02f);
        SyntheticInput::MoveTo({handle.x, handle.y + way});
    }
    FrameLoop::Run(0.02f);
    // A quick finger still moves when it is lifted.
    SyntheticInput::MoveTo({handle.x, handle.y + 100});
    SyntheticInput::Release({handle.x, handle.y + 100});
    Rest();
    EXPECT_NE(Vector3::One, coin.GetTransform().LocalScale());
    // Compared exactly, because a pull at the handle must not move the view even a little.
    EXPECT_EQ(before, view.GetTransform().Position());
}

TEST_F(EditorOfPlayMaps, TakesPicturesFromAllSides) {
    Enter();
    const float usual = TurnView(20);
    Scenes::FindObject("Settings")->GetComponent<Button>()->Click();
    Touch("Take a picture");
    // Measured against the spin after the first turn, and without its sign, since only the amount
    // of the turn matters here.
    EXPECT_NEAR(20, std::abs(TurnView(20) - usual), 5);
    const auto& camera = Services().Resolve<CameraArm>();
    const float tilt = camera.ElbowTilt();
    SyntheticInput::Scroll({640, 360}, {0, -5});
    Rest();
    EXPECT_LT(tilt + 1, camera.ElbowTilt()) << "From afar, less of the horizon is seen.";
    GoBack();
    ASSERT_TRUE(StepUntil([] { return !Scenes::FindObject("PlayMapImageCapturePanel"); }));
    Rest();
    // The turn made for the picture is undone, while the one made before it in the editor stays.
    EXPECT_NEAR(usual, camera.RootSpin(), 0.1f);
    // Players may close the window at any time.
    Touch("Take a picture");
    EndProgram();
}

TEST_F(EditorOfPlayMaps, KeepsTheThingsOfAllScenesOnTheLandOfTheMap) {
    Enter();
    auto& map = Editor<PlayMapEdited>();
    // A copy of the current scene that is not the one being shown, so nothing on the screen stands
    // for its things.
    const auto& hidden = map.Scenes.emplace_back(std::make_shared<PlaySceneEdited>(Scene().Serialize()));
    // No position is set, so the coin starts off the land and has to be moved to it.
    const auto coin = std::make_shared<PlayPropInstancePacked>();
    coin->StockId = hidden->Stocks.front()->StockId;
    hidden->Instances = {coin};
    Editor<SignalBus>().Fire<RequestRefreshInstancePositionByAreaSignal>();
    const Vector2 corner = map.Rect.ToUnit().Min();
    // The land is flat: y of its corner is z in the world.
    EXPECT_EQ(Vector3(corner.x, 0, corner.y), coin->Position);
}

TEST_F(EditorOfPlayMaps, OffersWhatWasNotSavedWhenTheMapIsOpenedAgain) {
    Enter();
    Place({620, 0, 140});
    KillGame();
    Enter();
    EXPECT_TRUE(Scene().Instances.empty());
    // Saves while the question is still open. The empty map on the screen must not replace what
    // was kept, as the thing has to return after the answer.
    Editor<PlayMapAutoSaveService>().ForceSavePlayMap();
    Touch("Yes");
    EXPECT_EQ(1u, Scene().Instances.size());
    GoBack();
    Touch("Leave without saving");
    WaitForHome();
    Enter();
    // Leaving without saving has also thrown away what was kept, so there is nothing more to
    // offer.
    EXPECT_FALSE(Fingers::Find("Yes"));
    EXPECT_TRUE(Scene().Instances.empty());
}

TEST_F(EditorOfPlayMaps, ComesBackFromATestAsItWas) {
    Enter();
    Place({620, 0, 140});
    Touch("Test");
    ASSERT_TRUE(WaitFor(GameModeKeys::MultiPlay));
    GoBack();
    Touch("OK");
    ASSERT_TRUE(WaitFor(GameModeKeys::PlayMapEditor));
    EXPECT_EQ(1u, Scene().Instances.size());
    // The way through the test game has not turned the unsaved change into a saved one.
    EXPECT_TRUE(Fingers::Find("Save"));
    EXPECT_FALSE(Fingers::Find("Yes")) << "There is nothing to restore.";
}

TEST_F(EditorOfPlayMaps, ShowsWhatTheServerHasAgainstAText) {
    const Model::PlayMapInfoRecord map = CreateMap();
    Enter(map);
    Place({620, 0, 140});
    Editor<Base::PlayMapInfoEdited>().Description = "A stupid game";
    Touch("Save");
    // False as well while the field is not on the screen, so it can be used for waiting.
    const auto isRefused = [] {
        const SceneObject* text = Scenes::FindObject("Description");
        return text && text->GetTransform().Find("View/Text/Banned")->GetComponent<UIText>()->Text.find("stupid") !=
                           std::string::npos;
    };
    ASSERT_TRUE(StepUntil(isRefused));
    Rest();
    GoBack();
    Rest();
    EXPECT_TRUE(isRefused()) << "The settings stay until the text is changed.";
    KillGame();
    Enter(map);
    Touch("Yes");
    // The refused save has not cost the player anything: the thing was kept on the device and
    // comes back.
    EXPECT_EQ(1u, Scene().Instances.size());
}

TEST_F(EditorOfPlayMaps, HearsTheFirstTapAfterTyping) {
    Enter();
    Scenes::FindObject("Settings")->GetComponent<Button>()->Click();
    Touch("Coin hunt");
    SyntheticInput::Type("Great race");
    Rest();
    // The place is found beforehand, so that the tap follows the typing directly.
    const Vector2 button = Fingers::PlaceOf(*Fingers::Find("Take a picture"));
    SyntheticInput::Press(button);
    FrameLoop::Run(0.02f);
    SyntheticInput::Release(button);
    EXPECT_TRUE(StepUntil([] { return Scenes::FindObject("Shutter"); }));
    // The same tap has also ended the typing, and the name must have been taken over.
    EXPECT_TRUE(StepUntil([] { return Editor<Base::PlayMapInfoEdited>().MapName == "Great race"; }));
}

TEST_F(EditorOfPlayMaps, FindsOnTheServerWhatWasSaved) {
    const Model::PlayMapInfoRecord map = CreateMap();
    EXPECT_EQ("New map 1", map.MapName);
    Enter(map);
    // Begins to save before the thing is placed, so this save goes without it and must not mark
    // the map as saved.
    const Task<bool> saved = Editor<PlayMapSaver>().SaveAsync();
    Place({620, 0, 140});
    ASSERT_TRUE(StepUntil([&] { return saved.IsCompleted(); }));
    EXPECT_FALSE(Editor<PlayMapSaveState>().Saved()) << "It came too late.";
    Touch("Save");
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Saved"); }));
    GoBack();
    WaitForHome();
    Enter(map);
    ASSERT_EQ(1u, Scene().Instances.size());
    EXPECT_EQ(Vector3(620, 0, 140), Scene().Instances.front()->Position);
    EXPECT_FALSE(Fingers::Find("Yes")) << "Nothing is left to restore.";

    Editor<Base::PlayMapInfoEdited>().MapName = "One coin";
    // The mode has the same key before and after the reload. Without waiting for the old activity
    // to go, WaitFor would be content with the old editor.
    const Handle<SceneObject> old = Modes().CurrentGameModeEnvironment()->GetActivity();
    Editor<PlayMapReloadVillageService>().ReloadVillageAsync();
    Touch("Yes");
    ASSERT_TRUE(StepUntil([&] { return !old; }));
    ASSERT_TRUE(WaitFor(GameModeKeys::PlayMapEditor));
    EXPECT_EQ("One coin", Editor<Base::PlayMapInfoEdited>().MapName);
}

TEST_F(EditorOfPlayMaps, LeadsHomeWhenItCannotBegin) {
    const Model::PlayMapInfoRecord map = CreateMap();
    const std::string guid = map.PlayMapGuid.ToString();
    // Opens the database file in the test's folder, to change the stored map behind the game's
    // back.
    PlayerStore store(folder / "players.db", {});
    // Kept unchanged, to be put back at the end.
    const std::string file = store.PlayMapFile(guid);
    Protocol::ProtoMultiModePlayMapData strange;
    strange.ParseFromString(file);
    // A type that the game does not know, in otherwise readable content, so that it is the loading
    // of the map that fails.
    strange.mutable_playmaprule()->mutable_scenes(0)->mutable_stocks(0)->set_objecttype("Of another version");
    store.SavePlayMap(*store.FindPlayMap(guid), strange.SerializeAsString());
    // Two ways lead from the studio to the editor, and both must end at home with the message.
    const std::vector<const char*> ways[] = {{"Continue"}, {"Publish", "Edit"}};
    for (const auto& way : ways) {
        SCOPED_TRACE(way.front());
        Services().Resolve<CreatorStudioBridgePanelOpener>().OpenAsync(CreatorStudioTab::PlayMaps);
        for (const char* button : way) Touch(button);
        EXPECT_TRUE(StepUntil([] { return Fingers::Find("The map could not be loaded."); }));
        WaitForHome();
        EXPECT_EQ("", WaitForRest());
        EXPECT_EQ(GameModeKeys::MyVillage, Modes().CurrentGameModeKey());
        // The message has to be gone before the next way is tried, or that one would find the old
        // message and pass too early.
        EXPECT_TRUE(StepUntil([] { return !Fingers::Find("The map could not be loaded."); }));
    }
    store.SavePlayMap(*store.FindPlayMap(guid), file);
    // With its content put back the map opens, so the failures have left nothing behind that
    // blocks the editor.
    Enter(map);
}

TEST_F(EditorOfPlayMaps, BeginsWithAPresetFromTheStudio) {
    Services().Resolve<CreatorStudioBridgePanelOpener>().OpenAsync(CreatorStudioTab::PlayMaps);
    const auto pieces = [] { return Services().Resolve<Model::WalletRecord>().BlockPiece.Total().GetValue(); };
    const auto before = pieces();
    Touch("New map");
    Touch("Ready-made game");
    // Goes back and chooses again, so that the choice is made twice but the map is paid for once.
    GoBack();
    Touch("Ready-made game");
    Touch("Coin hunt");
    // Taps next to the buttons must neither close the panel nor lose the chosen preset.
    TapBesideButtons();
    Touch("Create map");
    const auto isThere = [] {
        // Checked at every step of the wait below, not only at its end, as the first page could
        // flash up for a moment.
        EXPECT_FALSE(Fingers::Find("Empty map")) << "He has chosen already.";
        return Modes().CurrentGameModeKey() == GameModeKeys::PlayMapEditor;
    };
    // Ends at the first failure, which would otherwise be reported again at each step.
    ASSERT_TRUE(StepUntil([&] { return HasFailure() || isThere(); }));
    ASSERT_TRUE(WaitFor(GameModeKeys::PlayMapEditor));
    EXPECT_EQ(before - 300, pieces());
    EXPECT_TRUE(Fingers::Find("What Coin hunt needs"));
}

TEST_F(EditorOfPlayMaps, KeepsAFullMapWhenTheServerCannotBeReached) {
    const Model::PlayMapInfoRecord map = CreateMap();
    Enter(map);
    const PlayMapPacked full = FillUp(Editor<PlayMapEdited>().Serialize());
    // Replaces the content of the open map in place. The scene then has to be refreshed and the
    // signal fired, so that the editor shows the new things.
    Editor<PlayMapEdited>() = PlayMapEdited(full, Editor<PlaySettingProperties>());
    Editor<PlaySceneEditedModel>().ForceRefreshScene(0);
    Editor<SignalBus>().Fire<AfterUpdateSceneSignal>();
    // Refuses so many times that no repeated attempt can get through before the fault is lifted.
    Post("/control/faults?path=TemporarySaveMultiModePlayMap&kind=refused&status=14&times=1000000");
    Touch("Save");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find(lostAnswerQuestion); }));
    EXPECT_TRUE(Fingers::Find("Save"));
    Touch("Restart");
    // Lifted before the village is entered, so that later saves reach the server again.
    Delete("/control/faults");
    ASSERT_TRUE(EnterVillage());
    Services().Resolve<CreatorStudioBridgePanelOpener>().OpenAsync(CreatorStudioTab::PlayMaps);
    Touch("Continue");
    ASSERT_TRUE(WaitFor(GameModeKeys::PlayMapEditor));
    Touch("Yes");
    // Only the number of things in the first scene is compared here; the full comparison comes
    // after the save.
    EXPECT_EQ(full.Scenes[0].Instances.size(), Scene().Instances.size());

    // Now the answer to the save is lost. After OK the save has to be completed, and the map must
    // count as saved.
    Post("/control/faults?path=TemporarySaveMultiModePlayMap&kind=lost&delay=50");
    Touch("Save");
    Touch("OK");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Saved"); }));
    GoBack();
    WaitForHome();
    Enter(map);
    EXPECT_FALSE(Fingers::Find("Yes"));
    // Compared as bytes, so that every scene, rule and thing must have come through the restoring,
    // the saving and the loading unchanged.
    EXPECT_EQ(Protocol::ToBytes(full), Protocol::ToBytes(Editor<PlayMapEdited>().Serialize()));
}

}
