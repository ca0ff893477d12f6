/*
 * Builds screens for small presenters and checks what comes out: which handles are filled, where
 * parts are placed, and which operations are called by buttons, sliders, animations and timelines.
 * The components describe their fields and operations in records; those opened by address are
 * registered by constants, so they are known before a test starts. The fixture loads an original
 * from the catalog, copies it under a canvas and runs a few frames. Tests that call BuildScreen
 * with an entry of their own bypass the catalog and destroy the built root themselves. Buttons are
 * found by their text, so the tests also depend on the labels that the builder writes.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "Engine/Animation/Animator.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Log.h"
#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/DefaultScreens/ScreenBuilder.h"
#include "Engine/DefaultScreens/ScreenCatalog.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/DefaultScreens/TabPages.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Timelines/Director.h"

namespace Nimb::Engine {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct Wallet {
    // One purchase takes 30 of these, which is why the first test expects 70.
    int Coins = 100;
};

// The fixture's own container gets no wallet, so the pointer that the shop has injected depends on
// this binding.
struct ShopInstaller : Component, IInstaller {
    void InstallBindings(Container& container) override { container.BindValue(Wallet()); }
};

struct UIWareCell : Component {
    Handle<UIText> Name;
    Handle<SceneObject> SoldOut;
    int Taps = 0;
    void HandleOnClick() { ++Taps; }
    static void Describe(ComponentRecord<UIWareCell>& record) {
        using Self = UIWareCell;
        record.Field("_nameText", &Self::Name);
        record.Field("_soldOut", &Self::SoldOut);
        record.Operations<&Self::HandleOnClick>();
    }
};

struct UIWareDetail : Component {
    Handle<UIText> Price;
    Handle<CanvasGroup> Group;
    static void Describe(ComponentRecord<UIWareDetail>& record) {
        using Self = UIWareDetail;
        // The group has to sit on the detail's own object: the first test compares the field with
        // what GetComponent finds there, and expects none on the shop.
        record.Requires<CanvasGroup>();
        record.Field("_group", &Self::Group);
        record.Field("_priceText", &Self::Price);
    }
};

// Fills its list as soon as it starts, and sells by a button that stands in no field.
struct UIShopPresenter : Component {
    Handle<UIText> Title;
    Handle<ListView> Wares;
    Handle<UIWareDetail> Detail;
    Wallet* Money = nullptr;
    void OnStart() override {
        Title->Text = "Shop";
        // The list asks for an item by its index and is handed one that it made itself through
        // NewListViewItem. A hundred wares are announced, but the first test expects fewer than
        // thirty items to be shown.
        Wares->Initialize(100, [](ListView& list, int index) {
            ListViewItem& item = list.NewListViewItem();
            item.GetComponent<UIWareCell>()->Name->Text = std::to_string(index);
            return &item;
        });
    }
    // Money is used without a check, so the injection has to come before the first press. No label
    // is noted for the button, yet the test presses "Buy", so the text has to follow from the
    // method's name.
    void HandleOnClickBuy() { Money->Coins -= 30; }
    static void Describe(ComponentRecord<UIShopPresenter>& record) {
        using Self = UIShopPresenter;
        record.Injects<&Self::Money>();
        record.Field("_titleText", &Self::Title);
        // Tells what the cells are made of. The last test shows the fault that is reported for a
        // list without this note.
        record.Field("_wareList", &Self::Wares).With(MadeOf<UIWareCell>());
        record.Field("_detail", &Self::Detail);
        record.Operations<&Self::HandleOnClickBuy>();
    }
};
const RegisterComponent<UIWareDetail> registeredUIWareDetail;
const RegisterScreen<UIShopPresenter, ShopInstaller> registeredUIShopPresenter("UIShopPanel");

struct ShortText : UIText {};

struct TemplateOfKind {
    int Kind = 0;
    Handle<SceneObject> Template;
    // Kind is not described, so the record tells a builder nothing about it; its values come from
    // the initializers of the vector that holds these.
    static void Describe(Record<TemplateOfKind>& record) { record.Fields<&TemplateOfKind::Template>(); }
};

struct UIStar : Component {
    Handle<Button> Own;
    Handle<UIText> Label;
    Handle<Component> Above;
    // Defined after UIEverythingPresenter, because the record names that type, which holds stars
    // in turn.
    static void Describe(ComponentRecord<UIStar>& record);
};

// One field of each kind that its type or a note tells.
struct UIEverythingPresenter : Component {
    Handle<ShortText> Derived;
    std::vector<Handle<UIStar>> Stars;
    // The two elements are there before the screen is built, so no ElementCount is noted. The
    // kinds 1 and 2 stand in the order of the two classes in the MadeOf note.
    std::vector<TemplateOfKind> Templates{{1, {}}, {2, {}}};
    std::vector<float> Delays{0.5f, 1};
    Dictionary<std::string, Handle<UIImage>> Icons{{"coin", {}}, {"gem", {}}};
    Handle<SceneObject> PriceRoot;
    Handle<UIText> Price;
    Handle<Slider> Volume;
    Handle<UIText> Optional;
    Handle<TabPages> Pages;
    Handle<Animator> Mover;
    Handle<Director> Player;
    Handle<RectTransform> Target;
    Handle<SceneObject> NewDot;
    std::vector<std::string> Calls;

    // The test sets 0.5, which is above 0.4 and gives "loud"; 0.4 itself would still be "quiet".
    void HandleOnClickVolume(float value) { Calls.push_back(value > 0.4f ? "loud" : "quiet"); }
    void HandleOnClickLanguage(int index) { Calls.push_back("language " + std::to_string(index)); }
    void HandleShown() { Calls.push_back("shown"); }
    static void Describe(ComponentRecord<UIEverythingPresenter>& record) {
        using Self = UIEverythingPresenter;
        record.Field("_derivedText", &Self::Derived);
        // The vector starts out empty, so the number of elements comes from this note.
        record.Field("_stars", &Self::Stars).With(ElementCount{3});
        record.Field("_templates", &Self::Templates).With(MadeOf<UIWareCell, UIWareDetail>());
        record.Field("_delays", &Self::Delays);
        record.Field("_icons", &Self::Icons);
        record.Field("_priceRoot", &Self::PriceRoot);
        record.Field("_priceText", &Self::Price);
        record.Field("_volumeSlider", &Self::Volume);
        record.Field("_optionalText", &Self::Optional).With(LeftOut());
        // A state lists fields and operations by the names they have in this record. The slider
        // belongs to the first state, the price and the choice of languages to the second, which
        // is why the test presses "Two" before "Korean".
        record.Field("_pages", &Self::Pages)
            .With(States{{{"One", {"_volumeSlider"}}, {"Two", {"_priceRoot", "HandleOnClickLanguage"}}}});
        record.Field("_mover", &Self::Mover).With(AnimatorSteps{{{"Show", "Show", {"HandleShown"}}}});
        // HandleShown is an operation of this presenter while "Begin" is not, so one run of the
        // timeline adds a single entry to Calls.
        record.Field("_player", &Self::Player).With(Signals({"Begin", "HandleShown"}));
        record.Field("_tooltipTarget", &Self::Target);
        record.Field("_newDot", &Self::NewDot);
        record.Operations<&Self::HandleOnClickVolume>();
        // Choices are counted from zero, so "Korean" calls the operation with 1.
        record.Operation("HandleOnClickLanguage", &Self::HandleOnClickLanguage).With(Choices{{"English", "Korean"}});
        record.Operations<&Self::HandleShown>();
    }
};
void UIStar::Describe(ComponentRecord<UIStar>& record) {
    using Self = UIStar;
    record.Requires<Button>();
    record.Field("_button", &Self::Own);
    record.Field("_text", &Self::Label);
    // The field's type is the bare Component, so the note names the class that is meant; the test
    // expects the screen that holds the star.
    record.Field("_everything", &Self::Above).With(MadeOf<UIEverythingPresenter>());
}
const RegisterComponent<ShortText> registeredShortText;
const RegisterComponent<UIStar> registeredUIStar;
const RegisterScreen<UIEverythingPresenter> registeredUIEverythingPresenter("UIEverythingPopup");

struct UIHead : Component {
    Handle<UIText> Title;
    static void Describe(ComponentRecord<UIHead>& record) { record.Field("_titleText", &UIHead::Title); }
};
struct UISeat : Component {
    Handle<UIImage> Portrait;
    static void Describe(ComponentRecord<UISeat>& record) { record.Field("_portraitImage", &UISeat::Portrait); }
};
struct UICrew : Component {
    std::vector<Handle<UISeat>> Seats;
    void HandleOnClickHire() {}
    static void Describe(ComponentRecord<UICrew>& record) {
        using Self = UICrew;
        record.Field("_seats", &Self::Seats).With(ElementCount{4});
        record.Operations<&Self::HandleOnClickHire>();
    }
};
struct UILetterCell : Component {
    Handle<TabPages> State;
    Handle<UIText> Text;
    void HandleOnClickReceive() {}
    static void Describe(ComponentRecord<UILetterCell>& record) {
        using Self = UILetterCell;
        // Each state names one part of the cell and neither names the cell itself, whose object
        // has to stay active whichever state is chosen.
        record.Field("_state", &Self::State).With(States{{{"Old", {"_text"}}, {"New", {"HandleOnClickReceive"}}}});
        record.Field("_text", &Self::Text);
        record.Operations<&Self::HandleOnClickReceive>();
    }
};
struct UIHarbourPresenter : Component {
    Handle<UIHead> Head;
    Handle<UICrew> Crew;
    Handle<ListView> Letters;
    static void Describe(ComponentRecord<UIHarbourPresenter>& record) {
        using Self = UIHarbourPresenter;
        record.Field("_titlePresenter", &Self::Head);
        record.Field("_crew", &Self::Crew);
        record.Field("_letterList", &Self::Letters).With(MadeOf<UILetterCell>());
    }
};
const RegisterComponent<UIHead> registeredUIHead;
const RegisterComponent<UISeat> registeredUISeat;
const RegisterComponent<UICrew> registeredUICrew;
const RegisterScreen<UIHarbourPresenter> registeredUIHarbourPresenter("UIHarbourPopup");

struct BackKeyListener : Component {};
struct ShopExit : Component {
    int Calls = 0;
    void Execute() { ++Calls; }
    static void Describe(ComponentRecord<ShopExit>& record) { record.Operations<&ShopExit::Execute>(); }
};
struct UIAnswerPresenter : Component {
    bool IsAnswered = false;
    void HandleOnClickYes() { IsAnswered = true; }
    static void Describe(ComponentRecord<UIAnswerPresenter>& record) {
        // The text is a key here. The test's translation wraps it in angle brackets, which shows
        // on the button that it was translated.
        record.Operation("HandleOnClickYes", &UIAnswerPresenter::HandleOnClickYes).With(Label{"$client.Term.Yes"});
    }
};

struct UISightPresenter : Component {
    Handle<UIText> Title, Kind;
    static void Describe(ComponentRecord<UISightPresenter>& record) {
        using Self = UISightPresenter;
        record.Field("_titleText", &Self::Title);
        record.Field("_kindText", &Self::Kind);
    }
};
const RegisterScreen<UISightPresenter> registeredUISightPresenter("UISightPanel", ScreenKind::View);

struct PreviewStage : Component {
    Handle<Camera> View;
    Handle<Transform> Content;
    static void Describe(ComponentRecord<PreviewStage>& record) {
        using Self = PreviewStage;
        record.Field("_camera", &Self::View);
        record.Field("_contentRoot", &Self::Content);
    }
};

// Each field lacks the note that it needs: the list its cells, the interface a class to make, the
// object what it is a template of. The last test expects one fault for each, in the order of the
// record.
struct UIForgetfulPresenter : Component {
    Handle<ListView> List;
    Handle<IInstaller> Unknown;
    Handle<SceneObject> Original;
    static void Describe(ComponentRecord<UIForgetfulPresenter>& record) {
        using Self = UIForgetfulPresenter;
        record.Field("_list", &Self::List);
        record.Field("_unknown", &Self::Unknown);
        record.Field("_rowOriginal", &Self::Original);
    }
};

}

class ScreensTest : public testing::Test {
protected:
    ScreensTest() {
        AddScreens(*catalog);
        // Limits in the tests, such as 960 for half the width, are measured against this size.
        canvas.Rectangle().SetSize({1920, 1080});
        canvas.RenderMode = CanvasRenderMode::WorldSpace;
    }
    ~ScreensTest() override {
        // Members are destroyed after this body, so without the reset the catalog would outlive
        // the shutdown of the frame loop.
        catalog.reset();
        FrameLoop::Shutdown();
    }

    template <class T>
    T& Open(const std::string& address) {
        // The catalog hands out the original, so tests get a copy that they can change and close.
        // T has to be on the root of the screen, as the result of GetComponent is used without a
        // check.
        const SceneObject& original = *catalog->Load<SceneObject>(address);
        SceneObject& copy = Templates::Instantiate(original, &canvas.GetTransform(), container);
        Frame(3);
        return *copy.GetComponent<T>();
    }
    static void Frame(int count) {
        // Twenty frames make one second, so a test that runs 10 frames waits half a second, and
        // one that runs 30 waits 1.5.
        for (int i = 0; i < count; ++i) FrameLoop::Run(0.05f);
    }
    // By what the player reads on it.
    static void Press(const Component& screen, const std::string& label) {
        // Looks at the first text under each button and clicks the first button that matches;
        // those without a text are passed over. When none matches, the failure is noted but the
        // test goes on, so later checks may fail because of it.
        for (Button* button : screen.Owner().GetComponentsInChildren<Button>()) {
            const UIText* text = button->GetComponentInChildren<UIText>();
            if (text && text->Text == label) return button->Click();
        }
        ADD_FAILURE() << "There is no button " << label;
    }

    Owned<AssetCatalog> catalog = MakeOwned<AssetCatalog>();
    Canvas& canvas = SceneObject::Create<Canvas>("canvas");
    Container container;
};

TEST_F(ScreensTest, OpenShowTheirDataAndAreOperatedAndClosed) {
    UIShopPresenter& shop = Open<UIShopPresenter>("UIShopPanel");
    EXPECT_EQ("Shop", shop.Title->Text);
    EXPECT_THAT(shop.Wares->ShownItemCount(), testing::AllOf(testing::Gt(5), testing::Lt(30)));
    EXPECT_GT(shop.Detail->Price->Rectangle().Size().x, 300);
    EXPECT_EQ(shop.Detail->GetComponent<CanvasGroup>(), shop.Detail->Group.Get());
    EXPECT_FALSE(shop.GetComponent<CanvasGroup>());

    Press(shop, "Buy");
    EXPECT_EQ(70, shop.Money->Coins);
    ListViewItem& first = shop.Wares->ShownItem(0);
    first.GetComponent<Button>()->Click();
    EXPECT_EQ(1, first.GetComponent<UIWareCell>()->Taps);

    // Taken before the press, because the reference must not be used once the screen is destroyed;
    // the handle can still be asked and is then false.
    const Handle<UIShopPresenter> handle = shop;
    Press(shop, "\u2039");
    Frame(1);
    EXPECT_FALSE(handle);
}

TEST_F(ScreensTest, FillFieldsOfEveryKind) {
    UIEverythingPresenter& screen = Open<UIEverythingPresenter>("UIEverythingPopup");
    EXPECT_TRUE(screen.Derived);
    EXPECT_FALSE(screen.Optional);
    EXPECT_EQ(&screen.GetTransform(), screen.Target.Get());
    EXPECT_FALSE(screen.NewDot->IsActiveSelf());
    EXPECT_THAT(screen.Delays, ElementsAre(0.5f, 1));
    EXPECT_TRUE(screen.Price->GetTransform().IsChildOf(screen.PriceRoot->GetTransform()));

    ASSERT_EQ(3u, screen.Stars.size());
    const UIStar& star = *screen.Stars[1];
    EXPECT_EQ(star.GetComponent<Button>(), star.Own.Get());
    EXPECT_EQ(&star.GetTransform(), star.Label->GetTransform().Parent());
    EXPECT_EQ(&screen, star.Above.Get());

    ASSERT_EQ(2u, screen.Templates.size());
    EXPECT_TRUE(screen.Templates[0].Template->GetComponent<UIWareCell>());
    EXPECT_TRUE(screen.Templates[1].Template->GetComponent<UIWareDetail>());
    EXPECT_FALSE(screen.Templates[0].Template->IsActiveSelf());
    EXPECT_TRUE(screen.Icons["gem"]->GetTransform().IsChildOf(screen.GetTransform()));
}

TEST_F(ScreensTest, ControlsAnimationsAndTimelinesCallOperations) {
    UIEverythingPresenter& screen = Open<UIEverythingPresenter>("UIEverythingPopup");
    screen.Volume->SetValue(0.5f);
    EXPECT_THAT(screen.Calls, ElementsAre("loud"));
    screen.Calls.clear();

    screen.Mover->SetTrigger("Show");
    Frame(10);
    EXPECT_THAT(screen.Calls, ElementsAre("shown"));
    screen.Player->Play();
    // The list still holds the call from the animation, so two entries mean one call from the
    // timeline, which has stopped by then.
    Frame(30);
    EXPECT_THAT(screen.Calls, ElementsAre("shown", "shown"));
    EXPECT_EQ(PlayState::Stopped, screen.Player->State());

    EXPECT_TRUE(screen.Volume->IsActiveAndEnabled());
    EXPECT_FALSE(screen.PriceRoot->IsActiveSelf());
    Press(screen, "Two");
    EXPECT_FALSE(screen.Volume->IsActiveAndEnabled());
    EXPECT_TRUE(screen.PriceRoot->IsActiveSelf());
    Press(screen, "Korean");
    EXPECT_EQ("language 1", screen.Calls.back());
}

TEST_F(ScreensTest, LayersAboveSayHowScreensCloseAndLabelsAreTranslated) {
    const RegisterCommonPart<BackKeyListener> commonBackKeyListener(ScreenKind::Tooltip, CommonPlace::Root);
    const RegisterCommonPart<ShopExit> commonShopExit(ScreenKind::Popup, CommonPlace::CloseButton);
    const RegisterTranslation translation([](UIText& text, const std::string& key) { text.Text = "<" + key + ">"; });
    const ScreenEntry entry{"UIAnswerPopup", ScreenKind::Popup, &ComponentClass::Of<UIAnswerPresenter>(), {}};
    const BuiltScreen built = BuildScreen(entry, nullptr);
    SceneObject& copy = Templates::Instantiate(built.Root, &canvas.GetTransform());
    Press(*copy.GetComponent<UIAnswerPresenter>(), "<$client.Term.Yes>");
    EXPECT_TRUE(copy.GetComponent<UIAnswerPresenter>()->IsAnswered);
    Press(*copy.GetComponent<UIAnswerPresenter>(), "\u00D7");
    EXPECT_EQ(1, copy.GetComponentInChildren<ShopExit>()->Calls);
    EXPECT_FALSE(copy.GetComponent<BackKeyListener>());
    // The root was built for this test and did not come from the catalog, so it is destroyed here.
    DestroyImmediate(&built.Root);
    // Empties the whole list, not just these two parts, so that screens built by later tests do
    // not get them.
    CommonPart::All().clear();
}

TEST_F(ScreensTest, PlaceWhatIsNestedWhereItIsSeen) {
    UIHarbourPresenter& harbour = Open<UIHarbourPresenter>("UIHarbourPopup");
    harbour.Head->Title->Text = "Harbour";
    harbour.Letters->Initialize(50, [](ListView& list, int) { return &list.NewListViewItem(); });
    Frame(10);
    // Corner 1 is taken as the upper left one: its y tells which part stands higher, its x which
    // stands further right.
    const auto topOf = [](const Component& part) { return part.Owner().GetRectTransform().WorldCorners()[1]; };
    const std::vector<Handle<UISeat>>& seats = harbour.Crew->Seats;
    EXPECT_GT(topOf(*harbour.Head).y, topOf(*harbour.Crew).y);
    EXPECT_EQ(topOf(*seats[0]).y, topOf(*seats[3]).y);
    EXPECT_GT(topOf(*seats[3]).x, topOf(*seats[0]).x + 400);

    // More than a glimpse of a long list, and a cell stays in all of its states.
    EXPECT_GT(harbour.Letters->Viewport().Size().y, 400);
    EXPECT_TRUE(harbour.Letters->ShownItem(0).Owner().IsActiveSelf());

    // Buttons stand below all else, as long as their section is there.
    const auto* hire = harbour.GetTransform().Find("Frame/Box/Actions");
    ASSERT_TRUE(hire);
    EXPECT_TRUE(hire->Owner().IsActiveInHierarchy());
    harbour.Crew->Owner().SetActive(false);
    EXPECT_FALSE(hire->Owner().IsActiveInHierarchy());
}

TEST_F(ScreensTest, ViewsLeaveTheWorldToThePlayer) {
    auto& sight = Open<UISightPresenter>("UISightPanel");
    for (const Graphic* graphic : sight.Owner().GetComponentsInChildren<Graphic>()) {
        EXPECT_LT(graphic->Rectangle().GetRect().Size().x, 960) << graphic->Owner().Name;
    }
    EXPECT_EQ(sight.Title->GetTransform().Parent(), sight.Kind->GetTransform().Parent());
}

TEST_F(ScreensTest, PlacesInTheWorldHaveNoRectangles) {
    const ScreenEntry entry{"PreviewStage", ScreenKind::World, &ComponentClass::Of<PreviewStage>(), {}};
    const BuiltScreen built = BuildScreen(entry, nullptr);
    const PreviewStage& stage = *built.Root.GetComponent<PreviewStage>();
    EXPECT_THAT(built.Faults, IsEmpty());
    EXPECT_EQ(&built.Root.GetTransform(), stage.View->GetTransform().Parent());
    EXPECT_EQ(&built.Root.GetTransform(), stage.Content->Parent());
    EXPECT_FALSE(dynamic_cast<RectTransform*>(stage.Content.Get()));
    DestroyImmediate(&built.Root);
}

TEST_F(ScreensTest, FilesChangeWhatTheyNameAndUnknownAddressesLeadNowhere) {
    // The process number keeps test runs at the same time out of each other's folder.
    const auto folder = std::filesystem::temp_directory_path() / ("screens-" + std::to_string(getpid()));
    std::filesystem::create_directory(folder);
    // The stream is a temporary that closes at the end of the statement, so the file is complete
    // before UseScreenFiles is called.
    std::ofstream(folder / "UIShopPanel.json")
        << R"({"children": {"Frame/Header": {"components": {"LayoutElement": {"MinHeight": 200}}}}})";
    // No screen is registered under this name; the file alone makes the address open, with the
    // component that it lists.
    std::ofstream(folder / "CellStreamer.json") << R"({"components": {"UIWareDetail": {}}})";
    UseScreenFiles(folder);
    const UIShopPresenter& shop = Open<UIShopPresenter>("UIShopPanel");
    EXPECT_EQ(200, shop.GetTransform().Find("Frame/Header")->GetComponent<LayoutElement>()->MinHeight);
    EXPECT_EQ("Shop", shop.Title->Text);
    Open<UIWareDetail>("CellStreamer");
    std::filesystem::remove_all(folder);
    std::filesystem::create_directory(folder);
    // Named again now that it is empty, so that later tests are not changed by the files; the
    // folder itself goes after this call.
    UseScreenFiles(folder);
    std::filesystem::remove(folder);

    std::vector<std::string> errors;
    // Declared after the vector that it writes to, so it is destroyed first.
    const Log::Listener listener([&](const LogLine& line) { errors.push_back(line.Text); });
    EXPECT_EQ(0, catalog->Load<SceneObject>("UIForgottenPanel")->GetTransform().ChildCount());
    EXPECT_THAT(errors, ElementsAre("There is no screen UIForgottenPanel."));
    // Other things go their own ways when they are missing.
    EXPECT_EQ(nullptr, catalog->Load<SceneObject>("error_cube"));
}

TEST_F(ScreensTest, TheCheckOpensAllAndNamesWhatIsMissing) {
    // Covers the registered screens. The forgetful one below is left unregistered, so it does not
    // count here.
    EXPECT_THAT(FindScreenFaults(container), IsEmpty());

    const ScreenEntry forgetful{"UIForgetfulPanel", ScreenKind::Panel, &ComponentClass::Of<UIForgetfulPresenter>(), {}};
    const BuiltScreen built = BuildScreen(forgetful, [](std::string_view, const WantedObject&) { return nullptr; });
    EXPECT_THAT(built.Faults,
                ElementsAre(HasSubstr("UIForgetfulPresenter._list says what its cells are"),
                            HasSubstr("UIForgetfulPresenter._unknown says With(MadeOf<...>())"),
                            HasSubstr("UIForgetfulPresenter._rowOriginal says what it is a template of")));
    DestroyImmediate(&built.Root);
}

}
