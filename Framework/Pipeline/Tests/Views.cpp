/*
 * Tries whole views, from the source of a value to the text or picture on the screen. A view is
 * built with its sources and then connected in one of two ways: Connect follows the object and
 * throws on failure, while Reconnect keeps the connection in a handle, uses it again and logs
 * failures. The tests hide, show, move and destroy views in between, and an empty log at the end
 * means that nothing went wrong unseen. Shelf and its source let a test feed a value of whatever
 * type through a plug of its own.
 */
#include "Data/Texts/RichTextHelper.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Rendering/Texture.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Pipeline/Connecting/PlugAutoConnectBehaviour.h"
#include "Framework/Pipeline/Sources/PlugDefs.h"
#include "Framework/Pipeline/Sources/RecordSources.h"
#include "Framework/Pipeline/Tests/PipelineTest.h"

namespace Nimb::Framework {

using testing::HasSubstr;

struct Views : PipelineTest {};

// Counts for one second, and a frame is a tenth of that, so each frame covers a tenth of the way.
constexpr const char* CrystalsInA = R"("type": "SetCurrencyTextWithTweenActionDef", "Text": "A", "Duration": 1)";

TEST_F(Views, FollowTheirValuesWhileTheyAreShown) {
    auto& view = AddView(Show("CrystalChangePlugDef", "", CrystalsInA) + "," +
                         Show("MyUserNamePlugDef", "", R"("type": "SetTextActionDef", "Text": "B")"));
    // The text shows the sum of both numbers. The first value is there at once, without counting.
    display.Crystal.Set({1000, 500});
    Pipelines().Build(view).Connect();
    EXPECT_EQ("1,500", TextOf(view));
    EXPECT_EQ("Mira", TextOf(view, "B"));

    display.Crystal.Set({1000, 1500});
    signals.Fire(UIUserNameChangeSignal{"Otto"});
    // Half of the second has passed: halfway from 1,500 to 2,500 is 2,000.
    Frames(5);
    EXPECT_EQ("2,000", TextOf(view));
    EXPECT_EQ("Otto", TextOf(view, "B"));
    // From where it stands to the newest value.
    display.Crystal.Set({0, 3000});
    // The new count starts at the 2,000 on show and not at the old goal of 2,500. A tenth of the
    // way to 3,000 is 2,100.
    Frames(1);
    EXPECT_EQ("2,100", TextOf(view));
    // Hiding ends the count at its goal, so no half-counted number is left on the text.
    view.Owner().SetActive(false);
    EXPECT_EQ("3,000", TextOf(view));

    // While hidden, the view is disconnected and neither change reaches it.
    display.Crystal.Set({0, 7});
    signals.Fire(UIUserNameChangeSignal{"Juna"});
    Frames(2);
    EXPECT_EQ("3,000", TextOf(view));
    EXPECT_EQ("Otto", TextOf(view, "B"));
    // Showing connects anew with the values of now, and 7 appears without counting. The name is
    // Mira again because the signals told of other names but did not change the record.
    view.Owner().SetActive(true);
    EXPECT_EQ("7", TextOf(view));
    EXPECT_EQ("Mira", TextOf(view, "B"));
}

TEST_F(Views, ConnectOnceTheyAreShownAndUntilTheyAreTakenOff) {
    auto& view = AddView(Show("UILevelChangePlugDef"));
    // Hidden before it is connected: Connect then just waits, and the text stays empty until the
    // view is shown.
    view.Owner().SetActive(false);
    display.Level.Set(Level(3));
    Pipelines().Build(view).Connect();
    EXPECT_EQ("", TextOf(view));
    view.Owner().SetActive(true);
    EXPECT_EQ("3", TextOf(view));

    // Takes the connection off the object but leaves the object itself, so its last text can still
    // be read.
    Pipelines().Destroy(view.Owner());
    Frames(1);
    display.Level.Set(Level(4));
    EXPECT_EQ("3", TextOf(view));
    EXPECT_EQ("", TakeLog());
}

// Holds a value of any type.
struct Shelf {
    // The lambda remembers the type of the value, so Shelf itself needs no type parameter and a
    // single binding serves every test.
    template <class Value>
    explicit Shelf(Value value)
        : Push([value](IPipeEntrance<>& entrance) { EntranceFor<Value>(entrance).ProcessInput(value); }) {}

    std::function<void(IPipeEntrance<>&)> Push;
};
struct ShelfPlugDef : PlugDef {};
// Lets the JSON of a view name this plug.
const RegisterKind<PlugDef, ShelfPlugDef> registeredShelfPlugDef;

// Serves its own plug, and one that the global source has as well.
struct ShelfSource : ISource {
    explicit ShelfSource(const Shelf& option) : shelf(option) {}

    // Returns false for a plug it does not know, without touching the entrance.
    bool TryConnect(const PlugDef& plugDef, IPipeEntrance<>& entrance) override {
        if (!dynamic_cast<const ShelfPlugDef*>(&plugDef) && !dynamic_cast<const UILevelChangePlugDef*>(&plugDef)) {
            return false;
        }
        // The entrance must be connected before the first value comes in.
        entrance.OnConnect();
        shelf.Push(entrance);
        return true;
    }
    void Connect(const PlugDef& plugDef, IPipeEntrance<>& entrance) override { TryConnect(plugDef, entrance); }
    void Disconnect(const PlugDef&, IPipeEntrance<>& entrance) override { entrance.OnDisconnect(); }

    Shelf shelf;
};

TEST_F(Views, MoveToAnotherRecordOnTheSamePipelines) {
    // Without this binding, Add(Shelf(...)) would throw as Add(3.5f) does at the end of this test.
    BindSource<Shelf, ShelfSource>(container);
    auto& view = AddView(Show("ShelfPlugDef") + "," +
                         Show("UILevelChangePlugDef", "", R"("type": "SetTextActionDef", "Text": "B")"));
    display.Level.Set(Level(3));
    // Starts out empty. The first Reconnect fills it, and later ones find the connection through
    // it.
    Handle<PlugConnectBehaviour> connection;
    Pipelines().Build(view).Add(Shelf(1)).Reconnect(connection);
    const PlugConnectBehaviour* first = connection.Get();
    EXPECT_EQ("1", TextOf(view));
    // The shelf serves this plug as well and would give 1. The global source was added first, so
    // its 3 wins.
    EXPECT_EQ("3", TextOf(view, "B"));
    // Same handle, new record: the component on the view stays the same and just changes its
    // source. The factory comes from PipelineServiceContainer this time, as for code that has no
    // container at hand.
    PipelineServiceContainer::PipelineSystemFactory().Build(view).Add(Shelf(2)).Reconnect(connection);
    EXPECT_EQ(first, connection);
    EXPECT_EQ("2", TextOf(view));

    // A connection that stands must be disconnected before it is connected again, and it cannot be
    // disconnected twice.
    EXPECT_THROW(connection->Connect(container.Resolve<IGlobalSource>()), InvalidOperationException);
    connection->Disconnect();
    EXPECT_THROW(connection->Disconnect(), InvalidOperationException);
    display.Level.Set(Level(4));
    EXPECT_EQ("3", TextOf(view, "B"));
    EXPECT_THROW(Pipelines().Build(view).Add(3.5f), KeyNotFoundException);
}

TEST_F(Views, GoOnWithoutThePipelineThatFails) {
    // The first pipeline has no source for its plug, the second gets an index outside its list,
    // and the third is sound and must still work.
    auto& view = AddView(Show("ShelfPlugDef") + "," +
                         Show("PipoPickupChangePlugDef", R"({"type": "IndexToIntProcessorDef", "IndexToInt": [5]})") +
                         "," + Show("NameChangeTicketChangePlugDef", "", R"("type": "SetTextActionDef", "Text": "B")"));
    // The list has one entry, so index 1 throws while the view is being connected.
    display.PipoPickup.Set(1);
    Handle<PlugConnectBehaviour> connection;
    Pipelines().Build(view).Reconnect(connection);
    EXPECT_EQ("0", TextOf(view, "B"));
    // Taking the log also empties it, so the check after Disconnect sees new entries alone.
    const std::string log = TakeLog();
    EXPECT_THAT(log, HasSubstr("Plug 를 연결하는 도중에 예외가 발생했습니다: name=View plug=ShelfPlugDef"));
    EXPECT_THAT(log, HasSubstr("Pipe를 연결할 수 없습니다: ShelfPlugDef"));
    EXPECT_THAT(log, HasSubstr("plug=PipoPickupChangePlugDef"));

    // The one that failed is not connected, so it hears of nothing.
    display.PipoPickup.Set(0);
    // Index 0 would give 5 if the second pipeline were still listening.
    EXPECT_EQ("", TextOf(view));
    // Must pass over the two pipelines that were not connected, or the log would not stay empty.
    connection->Disconnect();
    EXPECT_EQ("", TakeLog());
    // That which follows its object tells its caller instead.
    EXPECT_THROW(Pipelines().Build(view).Connect(), InvalidOperationException);
}

TEST_F(Views, LeaveNothingBehind) {
    const std::string pipeline = Show("CrystalChangePlugDef", "", CrystalsInA);
    // Goes through both ways to connect, once for views on show and once for hidden ones, since a
    // hidden view is not connected when it is destroyed.
    for (const bool isShown : {true, false}) {
        auto& followed = AddView(pipeline);
        auto& kept = AddView(pipeline);
        followed.Owner().SetActive(isShown);
        kept.Owner().SetActive(isShown);
        Handle<PlugConnectBehaviour> connection;
        Pipelines().Build(followed).Connect();
        Pipelines().Build(kept).Reconnect(connection);
        // In the shown views this starts a count of ten frames. They are destroyed after one, in
        // the middle of it.
        display.Crystal.Set({0, isShown ? 5 : 50});
        Frames(1);
        Destroy(&followed.Owner());
        Destroy(&kept.Owner());
        Frames(1);
        // A pipeline that was still connected would now write into a destroyed text.
        display.Crystal.Set({0, 10});
        Frames(2);
    }
    // A view that was never shown hears of no end, but its pipelines do.
    SceneObject& hidden = SceneObject::Create("Hidden");
    // The parent is hidden before the copy is made, so the copy is not active for a single moment.
    hidden.SetActive(false);
    auto& view = AddView(pipeline);
    SceneObject& copy = Templates::Instantiate(view.Owner(), &hidden.GetTransform(), container);
    Handle<PlugConnectBehaviour> connection;
    Pipelines().Build(*copy.GetComponent<PipelineDefComponent>()).Reconnect(connection);
    // Goes at once and takes the copy along, with no frame in between for tidying up.
    DestroyImmediate(&hidden);
    display.Crystal.Set({0, 20});
    EXPECT_EQ("", TakeLog());
}

TEST_F(Views, ForgetPicturesThatComeTooLate) {
    BindSource<Shelf, ShelfSource>(container);
    Texture2D texture(2, 2);
    Sprite sprite(texture);
    // First a view that is disconnected before its picture comes, which must stay without it, then
    // one that keeps waiting and must show it.
    for (const auto& [isDisconnected, isShown] : {std::pair(true, false), std::pair(false, true)}) {
        auto& view =
            AddView(Show("ShelfPlugDef", "", R"("type": "SetSpriteAsyncActionDef", "ImageAsync": "Image")"),
                    R"("Image": {"components": {"UIImage": {}, "UIElementImageAsync": {"_image": "Image"}}},)");
        // Tasks that stay open until the test sets their result, like pictures still being loaded.
        CompletionSource<Sprite*> coming, neverSeen;
        Handle<PlugConnectBehaviour> connection;
        Pipelines().Build(view).Add(Shelf(coming.GetTask())).Reconnect(connection);
        if (isDisconnected) connection->Disconnect();
        coming.SetResult(&sprite);
        // Gives the waiting action a frame in which to go on.
        Frames(1);
        EXPECT_EQ(isShown, view.GetComponentInChildren<UIImage>()->Sprite == &sprite);

        // The second picture is asked for on the same view, whether or not the first connection
        // still stood.
        Pipelines().Build(view).Add(Shelf(neverSeen.GetTask())).Reconnect(connection);
        DestroyImmediate(&view.Owner());
        // The image is gone by now. The result must be dropped without a word in the log.
        neverSeen.SetResult(&sprite);
        Frames(1);
    }
    EXPECT_EQ("", TakeLog());
}

// As lists do that are filled and then refreshed.
TEST_F(Views, ShowPicturesAlsoWhenTheyAreFilledTwiceInAFrame) {
    BindSource<Shelf, ShelfSource>(container);
    Texture2D texture(2, 2);
    Sprite sprite(texture);
    auto& view = AddView(Show("ShelfPlugDef", "", R"("type": "SetSpriteAsyncActionDef", "ImageAsync": "Image")"),
                         R"("Image": {"components": {"UIImage": {}, "UIElementImageAsync": {"_image": "Image"}}},)");
    CompletionSource<Sprite*> coming;
    // No frame passes between the rounds, so the first connection is taken off and replaced within
    // the same frame. Its end must not call off the picture the second one waits for. In the first
    // round there is nothing to take off yet, which does no harm.
    for (int i = 0; i < 2; ++i) {
        Pipelines().Destroy(view.Owner());
        Pipelines().Build(view).Add(Shelf(coming.GetTask())).Connect();
    }
    Frames(1);
    coming.SetResult(&sprite);
    Frames(1);
    EXPECT_EQ(&sprite, view.GetComponentInChildren<UIImage>()->Sprite);
}

TEST_F(Views, OutliveTheSourceOfTheirValues) {
    auto& view = AddView(Show("CrystalChangePlugDef", "", CrystalsInA));
    Pipelines().Build(view).Connect();
    display.Crystal.Set({0, 50});
    // The services go first, in the middle of a count. When the view then disconnects, its source
    // no longer exists, and this must not end in an error.
    container.Dispose();
    Destroy(&view.Owner());
    Frames(1);
    EXPECT_EQ("", TakeLog());
}

TEST_F(Views, MayHideThemselves) {
    // The target "." is the view itself, so the first pipeline can hide the object that carries it
    // and thereby disconnect both from within its own call.
    auto& view = AddView(Show("CleanRobotIsMaxPlugDef", "", R"("type": "SceneObjectActiveActionDef", "Target": ".")") +
                         "," + Show("UILevelChangePlugDef"));
    display.CleanRobotState.Set({1, 3});
    Pipelines().Build(view).Connect();
    EXPECT_EQ("0", TextOf(view));
    // With {1, 3} the plug said yes and the view stayed. With {1, 2} it says no and the view
    // hides.
    display.CleanRobotState.Set({1, 2});
    EXPECT_FALSE(view.Owner().IsActiveSelf());
    // Showing connects again, the plug still says no, and the view is hidden while it is being
    // connected.
    view.Owner().SetActive(true);
    EXPECT_FALSE(view.Owner().IsActiveSelf());
    // The level pipeline must be disconnected too, although the hiding came in the midst of
    // connecting.
    display.Level.Set(Level(9));
    EXPECT_EQ("0", TextOf(view));
    EXPECT_EQ("", TakeLog());
}

TEST_F(Views, OfASceneFollowTheirOwnObjects) {
    // Here no test code builds or connects: the behaviour on the root does so for the views listed
    // in the group. The list has a gap, which must be passed over, and a view that starts hidden.
    SceneObject& original = ReadTemplate("Scene", R"({
        "components": {
            "PipelineDefGroupComponent": {"_pipelineDefBehaviours": ["Level", null, "Name"]},
            "ScenePipelineSystemBehaviour": {"_pipelineDefGroup": "."}},
        "children": {
            "Level": {"components": {"UIText": {}, "PipelineDefComponent": {"_pipelineDefs": [
                {"Plug": {"type": "UILevelChangePlugDef"}, "Action": {"type": "SetTextActionDef", "Text": "Level"}}]}}},
            "Name": {"active": false, "components": {"UIText": {}, "PipelineDefComponent": {"_pipelineDefs": [
                {"Plug": {"type": "MyUserNamePlugDef"}, "Action": {"type": "SetTextActionDef", "Text": "Name"}}]}}}}})",
                                         [](std::string_view, const WantedObject&) { return nullptr; });
    const Transform& scene = Templates::Instantiate(original, nullptr, container).GetTransform();
    const auto textOf = [&](const char* name) { return scene.Find(name)->Owner().GetComponent<UIText>()->Text; };
    Frames(1);
    EXPECT_EQ("0", textOf("Level"));
    EXPECT_EQ("", textOf("Name"));
    // Listed while hidden, it is connected when it first shows.
    scene.Find("Name")->Owner().SetActive(true);
    EXPECT_EQ("Mira", textOf("Name"));
}

// Notes whom a view's button names.
struct PressedUser : Entrances<PressedUser, Types<Mid>> {
    // Adds a word for each click, so the text tells how many came and whose they were.
    void Take(Mid mid) { Pressed += mid.ToString() + " "; }
    void OnConnect() override {}
    void OnDisconnect() override { Pressed += "- "; }
    std::string Pressed;
};

TEST_F(Views, ShowOnePlayer) {
    // Gives both texts as one: the serial tag, then 1 for another player or 0 for the one who
    // plays.
    const auto show = [this](const SimpleUserRecord& user) {
        auto& view = AddView(Show("SerialTagPlugDef") + "," +
                             Show("IsOtherPlayerUserPlugDef", R"({"type": "BoolToIntProcessorDef"})",
                                  R"("type": "SetTextActionDef", "Text": "B")"));
        Pipelines().Build(view).Add(SourceOption_SimpleUserRecord{user}).Connect();
        return TextOf(view) + " " + TextOf(view, "B");
    };
    const SimpleUserRecord friendly(Mid("she"), "Juna", Level(3), SerialTag(42), {}, {});
    EXPECT_EQ("42 1", show(friendly));
    // Has the id of the player in BindRecords, so it counts as the player herself.
    EXPECT_EQ("0 0", show({Mid("me"), "Mira", {}, {}, {}, {}}));

    // Asks the source directly, without a view, so that two entrances can hang on one button.
    const auto source = container.Resolve<ISourceFactory<SourceOption_SimpleUserRecord>>().Create({friendly});
    Button& button = SceneObject::Create<Button>("Button");
    UserMidButtonClickPlugDef plug;
    plug.Button = button;
    PressedUser first, second;
    ASSERT_TRUE(source->TryConnect(plug, first) && source->TryConnect(plug, second));
    button.OnClick.Invoke();
    // Takes off the first entrance alone. The second must still hear the next click, hence "she
    // she " there and one "she " here.
    source->Disconnect(plug, first);
    button.OnClick.Invoke();
    EXPECT_EQ("she - ", first.Pressed);
    EXPECT_EQ("she she ", second.Pressed);
    // Nobody knows what she looks like.
    EXPECT_THROW(source->TryConnect(MypoCostumeAppearancePlugDef(), first), Exception);
    // The server may not know it either.
    const auto gone = container.Resolve<ISourceFactory<SourceOption_UserInfoRecord>>().Create({{friendly, {}, {}}});
    // The full record is there, even though its looks are empty. That is enough for the plug to be
    // served, where the short record made it throw.
    EXPECT_TRUE(gone->TryConnect(MypoCostumeAppearancePlugDef(), first));
}

TEST_F(Views, ShowDescriptionsOfMapsAsTheyWereTyped) {
    const auto map = std::make_shared<PlayMapInfoRecord>();
    // Holds markup that would change the size of the text if it were passed on raw.
    map->Description = "<size=90>Run!</size>";
    auto& view = AddView(Show("PlayMapDescPlugDef"));
    Pipelines().Build(view).Add(SourceOption_PlayMapInfoRecord{map}).Connect();
    EXPECT_EQ(RichTextHelper::AsWritten(map->Description), TextOf(view));
}

// Keeps just the newest value and pays no heed to connects, so it can be connected several times
// in a row.
template <class T>
struct LastValue : Entrances<LastValue<T>, Types<T>> {
    void Take(const T& value) { Value = value; }
    void OnConnect() override {}
    void OnDisconnect() override {}
    T Value;
};

// What a view shows that was hidden while the record changed.
template <class T>
T ShowAgain(ISource& source, const PlugDef& plug, const std::function<void()>& change) {
    LastValue<T> shown;
    source.Connect(plug, shown);
    source.Disconnect(plug, shown);
    // Happens while nothing is connected, so the new state can reach the entrance only through the
    // second connect.
    change();
    source.Connect(plug, shown);
    return shown.Value;
}

TEST_F(Views, ShowTheNewestStateWheneverTheyAppear) {
    auto& robots = container.Resolve<CleanRobotRecordSet>();
    const CleanRobotGuid id(0);
    robots.Add(CleanRobotRecord(id));
    // The option copies the robot before it has any work. The 900 set afterwards can therefore
    // come from the set alone.
    const auto robot = container.Resolve<ISourceFactory<SourceOption_CleanRobotRecord>>().Create({robots[id]});
    EXPECT_EQ(UtcTime(900), ShowAgain<UtcTime>(*robot, CleanRobotCompleteTimePlugDef(), [&] {
                  robots.SetWork(id, WorkStateType::HomeLevelUp, -1, UtcTime(900), UtcTime(100));
              }));

    const auto record = std::make_shared<PlayRoomInfoRecord>();
    record->MaxPlayerCount = 8;
    // The source shares this record with the test, so the count set later is seen without making a
    // new source.
    const auto room = container.Resolve<ISourceFactory<SourceOption_PlayRoomInfoRecord>>().Create({record});
    EXPECT_EQ("3 / 8",
              ShowAgain<std::string>(*room, PlayRoomPlayerCountPlugDef(), [&] { record->CurrentPlayerCount = 3; }));
}

TEST_F(Views, RefuseWhatDoesNotFit) {
    struct Case {
        std::string pipeline, error;
    };
    // In turn: a level where a bool is wanted, the same with a second processor behind it, a
    // pipeline without an action, and a plug that no source serves.
    for (const auto& [pipeline, error] : std::vector<Case>{
             {Show("UILevelChangePlugDef", R"({"type": "NegationProcessorDef"})"), "형변환에 실패했습니다: from="},
             {Show("UILevelChangePlugDef",
                   R"({"type": "NegationProcessorDef"}, {"type": "FloatToPercentProcessorDef"})"),
              "형변환에 실패했습니다: from="},
             {R"({"Plug": {"type": "UILevelChangePlugDef"}})", "The ActionDef is missing."},
             {Show("ShelfPlugDef"), "Pipe를 연결할 수 없습니다: ShelfPlugDef"}}) {
        auto& view = AddView(pipeline);
        // Caught by hand, as the message matters here and not just that something was thrown.
        try {
            Pipelines().Build(view).Connect();
            // Reached when nothing was thrown, which would let a wrong pipeline pass.
            ADD_FAILURE() << pipeline;
        } catch (const Exception& exception) {
            EXPECT_THAT(exception.Message(), HasSubstr(error)) << pipeline;
        }
    }
}

}
