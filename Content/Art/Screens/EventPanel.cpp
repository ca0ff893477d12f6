/*
 * Builds UIEventPanel, the full screen with a bar of tabs and an empty Page for the chosen event,
 * and UIEventButton, which opens it. TabList is given hidden templates for a section title and a
 * tab, and the panel presenter gets the list and the Page by path. The same kind of dot presenter
 * serves the tabs and the button, with a red dot called New and a green one called Free.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/EventParts.h"
#include "Content/Art/Screens/Screens.h"

// The panel of events with its tabs, and the button that leads to it.
namespace Nimb::Content {

using namespace EventParts;

namespace {

constexpr float tabWidth = 352;

ScreenPart PanelName() {
    return ScreenPart("Title")
        .At({0, 1}, {156, -44}, {264, barHeight})
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {28, 0}, {44, 44}).With("UIImage", Picture("Glyph_Event", orange)))
        .Add(Says("Text", "Event.Title", {text, 34, "MiddleLeft"}).At({0, 0.5f}, {86, 0}, {158, 52}));
}

ScreenPart SectionTitle() {
    return ScreenPart("Section")
        .At({0, 1}, {}, {tabWidth, 52})
        .Hidden()
        .With("UIEventTabTitlePresenter", R"({"_title":"@/Text"})")
        .Add(Told("Text", {muted, 27, "MiddleLeft"}).Fill({24, 8}));
}

ScreenPart EventTab() {
    constexpr float height = 112;
    // Tab and label have a machine each, and their first colours belong together, as do their
    // second: inner with text, blue with white. The words begin 16 after the window, at 14 + 84 +
    // 16 = 114, and end 18 before the edge. They take no raycasts, so touches on them get to the
    // button.
    return ScreenPart("Tab")
        .At({0, 1}, {}, {tabWidth, height})
        .Hidden()
        .With("UIImage", Plate(inner, 32))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton", TabFields(R"("_text":"@/Text")"))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor", "@/Text:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(inner, blue))
        .With("EventDotPresenter", R"({"_newDot":"@/New","_greenDot":"@/Free"})")
        .With("UIEventTabCellPresenter",
              R"({"_title":"@/Text","_icon":"@/Window/Picture","_tabButton":"@","_eventDotPresenter":"@"})")
        .Add(ScreenPart("Window")
                 .At({0, 0.5f}, {14, 0}, {84, 84})
                 .With("UIImage", Plate("#DDEFF8FF", 24, unseen))
                 .Add(Image("Picture").Fill({8, 8})))
        .Add(ScreenPart("Text")
                 .At({0, 0.5f}, {114, 0}, {tabWidth - 132, 84})
                 .With("UIText", fmt::format(R"({{"Color":"{}","RaycastTarget":false,"Style":{{"IsBold":true,
"Alignment":"MiddleLeft","BestFit":true,"BestFitMinSize":18,"BestFitMaxSize":30,"Horizontal":"Wrap"}}}})",
                                             text))
                 .With("SimpleFSMGraphicColor", TwoColors(text, white)))
        .Add(Dot("New", red))
        .Add(Dot("Free", green));
}

// As high as it has to be, up to the lower edge.
ScreenPart TabList() {
    ScreenPart content("Content");
    content.At({0, 1}, {}, {tabWidth + 36, 100})
        .With("VerticalLayoutGroup", R"({"ChildAlignment":"UpperCenter","Spacing":12,
"Padding":{"Top":10,"Bottom":18},"ControlWidth":false,"ControlHeight":false})")
        .With("ContentSizeFitter", R"({"VerticalFit":"PreferredSize"})")
        .With("UIImage", Plate(paper, 40, shadow))
        .With("UIElementTabButtonGroup", "{}");
    // Scroll makes the View between Tabs and Content, hence the longer path to the button group.
    // The templates are added beside View, outside the column, which lays out and measures just
    // its own children. EventParts.cpp has the end of the tabs as left and the same 160 as top, so
    // a change here has to be made there too.
    return Scroll("Tabs", std::move(content))
        .Column(0, {edge, edge}, tabWidth + 36, 160 + edge)
        .With(
            "UIEventTabListPresenter",
            R"({"_scrollRect":"@","_tabButtonGroup":"@/View/Content","_titleTemplate":"@/Section","_cellTemplate":"@/Tab"})")
        .Add(SectionTitle())
        .Add(EventTab());
}

ScreenPart EventPanel() {
    ScreenPart bar("Bar");
    bar.Fill().With("SafeArea", safeArea).Add(PanelName()).Add(TabList());
    // Later parts lie over earlier ones: a page covers the land, and the bar and the leave button
    // stay above the page. Page fills the whole screen because EventPage brings its own SafeArea.
    return ScreenPart("")
        .Fill()
        .With("GlobalUIActiveBehaviour", "{}")
        .With("EventPanelInstaller", "{}")
        .With("UIEventPanelPresenter", R"({"_tabList":"Bar/Tabs","_pageRoot":"Page"})")
        .Add(OpenLand("#8CCBF0FF", "#D8EFF8FF", "#8CCB66FF").Fill())
        .Add(ScreenPart("Page").Fill())
        .Add(std::move(bar))
        .Add(LeaveButton("PanelExitActionBehaviour"));
}

ScreenPart EventButton() {
    ScreenPart button("");
    button.Fill()
        .With("UIImage", Plate(paper, 40, shadow))
        .With("OpenEventPanelActionBehaviour", "{}")
        .With("EventDotPresenter", R"({"_newDot":"New","_greenDot":"Free","_setActiveOnFirstEnable":true})")
        .With("SceneObjectRegisterBehaviour", R"({"Id":"EventButton"})")
        .Add(Glyph("Event", calm, 34));
    return std::move(CallsOnClick(button, ".:OpenEventPanelActionBehaviour", "Execute"))
        .Add(Dot("New", red))
        .Add(Dot("Free", green));
}

const RegisterScreens eventPanel([](ScreenFolder& screens) {
    screens.Add("UIEventPanel", EventPanel());
    screens.Add("UIEventButton", EventButton());
});

}

}
