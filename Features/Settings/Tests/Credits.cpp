/*
 * Tests the credits panel by building it from a JSON template, giving it a small table and reading
 * its active texts after a number of frames. An exit that only counts its calls stands in for the
 * real one, so leaving shows up as a number.
 */
#include "Data/Tables/Settings/CreditsTable.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Records/Json.h"
#include "Features/Settings/Credits/UICreditsPanelPresenter.h"
#include "Framework/Screens/Panels/PanelExits.h"

namespace Nimb::Game {

namespace {

// The view holds four rows. Each takes a second, or a fifth of one.
constexpr std::string_view panelText = R"({"rect":{"size":[400,400]},"components":{
"UICreditsPanelPresenter":{"_scrollView":"Rows","_durationPerItem":1,"_fast":0.2}},"children":{
"Rows":{"rect":{"size":[400,400]},"components":{"ScrollRect":{"Content":"Rows/Content","Horizontal":false},
"GridView":{"ItemTemplates":[{"Original":"Title"},{"Original":"Names"},{"Original":"Nothing"}],"FixedCount":1}},
"children":{"Content":{"rect":{}}}},
"Title":{"rect":{"size":[400,100]},"components":{"UIText":{},"CreditsSubtitlePresenter":{"_subtitleText":"Title"}}},
"Names":{"rect":{"size":[400,100]},"components":{"CreditsNamesPresenter":{"_nameTexts":["Names/A","Names/B"],
"_partTexts":["Names/PartA","Names/PartB"]}},"children":{"A":{"rect":{},"components":{"UIText":{}}},
"B":{"rect":{},"components":{"UIText":{}}},"PartA":{"rect":{},"components":{"UIText":{}}},
"PartB":{"rect":{},"components":{"UIText":{}}}}},
"Nothing":{"rect":{"size":[400,100]}}}})";

struct ExitOfTest : Object, Framework::IPanelExit {
    using Interfaces = Types<Framework::IPanelExit>;
    Task<> ExitAsync() override {
        ++Exits;
        return {};
    }
    void ExitImmediate() override { ++Exits; }
    int Exits = 0;
};

}

class Credits : public FrameTest {
protected:
    // Has to come first in a test, as it sets the panel. The table and the exit are bound before
    // the panel is made from the container.
    void Show(const char* groups) {
        table = Json::Read<Data::CreditsTable>(groups);
        container.BindSingle(table);
        container.BindInterfacesSingle(exit);
        SceneObject& original =
            ReadTemplate("Panel", panelText, [](std::string_view, const WantedObject&) { return nullptr; });
        panel = &Templates::Instantiate(*original.GetComponent<UICreditsPanelPresenter>(), nullptr, container);
        panel->Prompt();
    }
    // What stands in the view now.
    std::string Read() {
        // Each active text adds a space after it, even an empty one, so the expected strings end
        // in a space and unused texts must be inactive.
        std::string words;
        for (const UIText* text : panel->Owner().GetComponentsInChildren<UIText>()) {
            if (text->Owner().IsActiveInHierarchy()) words += text->Text + " ";
        }
        return words;
    }

    Container& container = Scenes::Active().GetContainer();
    Data::CreditsTable table;
    ExitOfTest exit;
    UICreditsPanelPresenter* panel = nullptr;
};

TEST_F(Credits, RollOnceAndHurryUnderAFinger) {
    // Three names in two columns take two rows, and the second place of the last row stays unused.
    Show(R"({"Group":[{"Title":"Makers","NumberOfColumn":2,"Name":["Ann","Bo","Cho"]}]})");
    Frames(39);
    EXPECT_EQ("Makers Ann Bo Cho ", Read());
    panel->HandleOnClickToSkip(true);
    // Five frames at a fifth of the duration roll as far as 25 ordinary ones. With the 39 before
    // them that makes 64, or about six and a half rows at ten frames a row.
    Frames(5);
    panel->HandleOnClickToSkip(false);
    EXPECT_EQ(0, exit.Exits);
    // Seven rows, of which six and a half have gone.
    Frames(12);
    // The 12 frames before this carry the roll past its seventh row. The back key and the frames
    // after it must not add a second exit.
    panel->HandleBackKeyInvoke();
    Frames(20);
    EXPECT_EQ(1, exit.Exits);
}

TEST_F(Credits, TellWhoDidWhat) {
    // Eli has no part. The expected string has no extra space for it, so the missing part must be
    // inactive and not just empty.
    Show(R"({"Group":[{"Title":"Music","NumberOfColumn":1,"NameAndPart":[["Dee","Piano"],["Eli"]]}]})");
    Frames(40);
    EXPECT_EQ("Music Dee Piano Eli ", Read());
}

}
