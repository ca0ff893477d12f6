/*
 * Sets up a small game in which guides can be started, tapped and checked. The fixture binds
 * records, tables and a double of the game into its container and then installs the part named
 * "Guides". The double answers for the game mode, the camera, the building router and the sound
 * player. Camera looks, opened buildings, button clicks and finished touch guides all append to
 * one journal string, so a test can check what happened and in which order by comparing one text.
 * What a guide still holds is asked for separately.
 */
#pragma once

#include "Base/Geometry/CameraTranslator.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Base/Records/VillageLayout.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Guides/ContentsGuideTable.h"
#include "Data/Tables/Guides/GuideTables.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Input/Screen.h"
#include "Engine/Interface/Button.h"
#include "Engine/Records/Json.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/ISoundPlayer.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Interruptions/InterruptionEnvironmentState.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/Guides.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Camera/Tweens/CameraArmTweens.h"
#include "World/Taps/TapHandlerChain.h"

namespace Nimb::Game {

// Notes what guides do to the game.
struct GameOfTest : Object, ICurrentGameMode, ICameraArmTweenHelper, IMyVillageBuildingRouter, Framework::ISoundPlayer {
    using Interfaces =
        Types<ICurrentGameMode, ICameraArmTweenHelper, IMyVillageBuildingRouter, Framework::ISoundPlayer>;

    // Reads the field on each call, so a test can change Mode at any point and the next question
    // gets the new answer.
    std::optional<GameModeKey> CurrentGameModeKey() const override { return Mode; }
    std::optional<CameraConfigKey> CurrentCameraConfigKey() const override { return std::nullopt; }
    Task<> TweenAsync(const GMeter2&, float) override { return {}; }
    Task<> TweenAsync(const GMeter2&, Vector2, float) override { return {}; }
    // Of the camera overloads only this one leaves a trace. The comma appends first and then
    // yields the empty task that is returned.
    Task<> TweenAsync(const XZ& place, float) override {
        return Journal += " look at " + FMeter2::Round(place).ToString(), Task<>();
    }
    Task<> TweenWithPreferredDistanceAsync(const XZ&, float) override { return {}; }
    // The id is not noted, so the journal tells that a building was opened but not which one.
    Task<> RouteAsync(SegmentGuid) override { return Journal += " open", Task<>(); }
    Task<> RouteHomeAsync() override { return {}; }
    void PlayOneShot(std::string_view) override {}
    void PlayOneShot(const Guid&) override {}

    GameModeKey Mode = GameModeKeys::MyVillage;
    std::string Journal;
};

// The guides of the program over a village without a world.
class GuidesTest : public Framework::ScreensTest {
protected:
    GuidesTest() {
        AddProgramArt();
        container.BindSingle<InterruptionEnvironmentState>();
        container.BindInterfacesAndSelfSingle<InterruptionLock>();
        container.BindSingle<GameEventBus>();
        container.BindInterfacesSingle(game);
        container.BindSingle<ICoordTranslator>(coordTranslator);
        container.BindSingle(village);
        container.BindSingle(layout);
        container.BindSingle(user);
        container.BindSingle(siteTaps);
        container.BindSingle(touchGuides);
        container.BindSingle(contentsGuides);
        container.BindSingle(messageGuides);
        container.BindSingle(dragGuides);
        // The UI camera fills both places of the translator, so no world camera has to exist.
        const Camera& camera = *Get<Framework::SystemServiceContainer>().UICamera;
        container.BindSingle(std::make_shared<CameraTranslator>(camera, camera));
        Framework::MainSceneParts::InstallPart("Guides", container);
        auto& bus = Get<GameEventBus>();
        // The handler writes through this fixture, and the subscription is kept in a member
        // because a local one would end with the constructor.
        listening += bus.OnTouchGuideDone.Subscribe([this](const auto& key) { game.Journal += " done:" + key; });
    }

    // In the middle of the screen.
    Button& MakeButton(const std::string& id) {
        // The id serves as the object's name, as its key in the registry and as its word in the
        // journal. One click on MakeButton("Save") adds " click:Save", and guide rows that aim at
        // "Save" need a button made with just that id.
        auto& button =
            SceneObject::Create<Button>(id, &Get<Framework::UILayerManager>()[Framework::UILayerType::Panel]);
        button.Owner().AddComponent<TouchArea>();
        button.OnClick.AddListener([this, id] { game.Journal += " click:" + id; });
        Get<Framework::SceneObjectRegistry>().Add(id, button.Owner());
        return button;
    }
    static void TapAtMiddle() {
        // Halving as float keeps the exact middle for odd sizes: a width of 375 gives 187.5. The
        // frames afterwards let the tap take effect before the caller looks.
        const Vector2Int size = Screen::Size();
        SyntheticInput::Tap({static_cast<float>(size.x) / 2, static_cast<float>(size.y) / 2});
        Frames(4);
    }
    // Empty when a guide has given back all that it took.
    std::string Leftovers() {
        // Joins one word for each thing still held: the ignored back key, the flag of a running
        // flow and a child under "TouchGuides". That object must exist by now, since its transform
        // is read directly.
        std::string left = Get<Framework::BackKeyIgnoreFlag>() ? "input " : "";
        if (Get<InterruptionEnvironmentState>().OnGoingFlowFlag) left += "interruptions ";
        return left + (Scenes::FindObject("TouchGuides")->GetTransform().ChildCount() > 0 ? "marker" : "");
    }
    // Empties the journal while handing it over, so the next check sees only what was noted since
    // this one.
    std::string TakeJournal() { return std::exchange(game.Journal, {}); }

    // Fits tables that name their row type Row and can be built from a vector of rows; the text
    // must be a JSON array.
    template <class Table>
    static Table Read(std::string_view rows) {
        return Table(Json::Read<std::vector<typename Table::Row>>(rows));
    }

    // Does not go through Read, because values shared by the rows are filled in between parsing
    // and building the table.
    static TouchGuideTable ReadTouchGuides() {
        auto rows = Json::Read<std::vector<TouchGuideInfo>>(R"([
            {"Key": "Button", "Target": {"Type": "SceneObjectId", "Id": "Save"}},
            {"Key": "Look", "Target": {"Type": "SceneObjectId", "Id": "Save"}, "UseTargetActionInvoke": false},
            {"Key": "Maybe", "Target": {"Type": "SceneObjectIdIfExist", "Id": "Save"}},
            {"Key": "Cell", "Target": {"Type": "SceneObjectResolver", "Id": "List.3"}},
            {"Key": "Shop", "Target": {"Type": "MyTownBuildingKey", "Id": "sBakery_2"}},
            {"Key": "Site", "Target": {"Type": "ResourceProp", "Id": "3"}},
            {"Key": "Hint", "Target": {"Type": "SceneObjectId", "Id": "Save"},
             "BackgroundTemplate": "TouchGuide_BGTransparent_CloseGuide"}])");
        for (TouchGuideInfo& row : rows) {
            row.Template = "TouchGuide_Marker";
            // Fills only a gap, so "Hint" keeps the background it names while "Button" gets the
            // common one.
            if (row.BackgroundTemplate.empty()) row.BackgroundTemplate = "TouchGuide_Background";
            row.GuideSize = {100, 100};
        }
        return TouchGuideTable(std::move(rows));
    }

    // Members are built before the constructor body runs, so these are ready when it binds them.
    GameOfTest game;
    CoordTranslator coordTranslator{GZone2(0, 0)};
    Model::VillageRecord village;
    // The number 3 is the PropKey of sites 1 and 2 but the Index of site 3, so mixing up the two
    // leads to a different place. The group is 11 wide because site 1 starts at 9 and is 2 wide.
    VillageLayout layout = Json::Read<VillageLayoutSerde>(R"({
        "Sites": [{"Index": 1, "ChunkMin": [9, 0], "PropKey": 3, "Size": [2, 2], "GroupIndex": 0},
                  {"Index": 2, "ChunkMin": [4, 0], "PropKey": 3, "Size": [2, 2], "GroupIndex": 0},
                  {"Index": 3, "ChunkMin": [2, 0], "PropKey": 5, "Size": [2, 2], "GroupIndex": 0}],
        "SiteGroups": [{"Index": 0, "Rect": {"Min": [0, 0], "Size": [11, 2]}}],
        "AdjacentSiteIndexMap": [], "AdjacentSiteGroupIndexMap": [],
        "SiteGroupIncludeSiteIndexMap": [[0, 1, 2, 3]], "AdjacentSiteBySiteGroupIndexMap": []})")
                               .Bake();
    Model::UserRecord user{Mid("1"), "Mira", Level(1), {}, Level::One};
    SiteTapHandlerChain siteTaps;
    TouchGuideTable touchGuides = ReadTouchGuides();
    // One guide has two pages to turn and the other has none, which covers the empty list.
    ContentsGuideTable contentsGuides = Read<ContentsGuideTable>(R"([{"Key": "Blocks", "Title": "Blocks", "Guide": [
        {"ImageName": "Glyph_Block", "Desc": "Drag"}, {"ImageName": "Glyph_Block", "Desc": "Turn"}]},
        {"Key": "Empty", "Title": "Empty", "Guide": []}])");
    // "Closed" gives a delay and leaves out AllowTouch, "Open" does the reverse, so each of the
    // two fields is met both given and absent.
    MessageGuideTable messageGuides = Read<MessageGuideTable>(R"([
        {"Key": "Closed", "MessageTextKey": "Wait", "MessagePlacement": "Top,0,0", "DelayMilliseconds": 400},
        {"Key": "Open", "MessageTextKey": "Play", "MessagePlacement": "Top,0,0", "AllowTouch": true}])");
    // The triggers that complete and abort the guide are separate lists, here with one event each.
    DragGuideTable dragGuides = Read<DragGuideTable>(R"([{"Key": "Drag", "PointFrom": "Bar", "PointTo": "Plot",
        "PointerTemplate": "DragGuide", "DragTarget": "Block", "CompleteTrigger": ["PutRoad"],
        "AbortTrigger": ["PanelClosed"]}])");
};

}
