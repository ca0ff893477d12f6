/*
 * Builds the frames that screens and popups stand in: panels before a meadow, cards with a close
 * button, leave buttons and rows of tabs. Panel sets title, body and purse into one content part
 * and hands it to MeadowPanel, which adds the background and the way out. Parts are passed by
 * value and moved along, so a caller gives up what it hands over. Children are added from back to
 * front.
 */
#include "Content/Art/Screens/ScreenKit.h"

#include <fmt/format.h>

namespace Nimb::Content::ScreenKit {

namespace {

struct Purse {
    const char *Name, *Sign;
    std::string_view Color;
};
// Panel uses the value of a Currency as the index here, so the order must be that of the enum, and
// a new currency needs its row.
constexpr Purse purses[] = {
    {"GreenEssence", "Essence", green}, {"BlockPiece", "Block", orange}, {"Crystal", "Crystal", "#3FA7F0FF"}};

ScreenPart TitlePlate(std::string_view key) {
    constexpr float width = 420;
    return ScreenPart("Title")
        .At({0, 1}, {156, -44}, {width, barHeight})
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .Add(Says("Text", key, {text, 34}).Fill({56, 16}));
}

// Far behind whatever stands before it.
ScreenPart Meadow() {
    return ScreenPart("Meadow")
        .Fill()
        .With("UIImage", Plate(white, 0))
        .With("GradientEffect", R"({"FirstColor":"#8CCBF0FF","SecondColor":"#D8EFF8FF"})")
        .Add(ScreenPart("Grass")
                 .Share({0, 0}, {1, 0.48f})
                 .With("UIImage", Plate(white, 0, R"("RaycastTarget":false)"))
                 .With("GradientEffect", R"({"FirstColor":"#A9DB7CFF","SecondColor":"#8CCB66FF"})"));
}

ScreenPart LeavePanelButton(std::string_view action) {
    ScreenPart button("Leave");
    button.At({0, 1}, {edge, -edge}, {104, 104}).With("UIImage", Plate(paper, 32, shadow)).Add(Glyph("Back", blue, 44));
    return std::move(MakeButton(button, "CatalogLeave", action, "{}", "Execute"));
}

ScreenPart Tab(const TabPlan& plan, Vector2 size) {
    // Plate, sign and text each have a pair of colours, the first for state 0, at rest, and the
    // second for state 1, selected. One controller switches all three, and TabFields sends it the
    // state. The dots must be called New and Free, as the fields point to them.
    return ScreenPart(std::string(plan.Name))
        .At({0, 1}, {}, size)
        .With("UIImage", Plate(inner, size.y * 0.45f))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton", TabFields(R"("_new":"@/New","_greenDot":"@/Free")"))
        .With("SimpleFSMController",
              TwoStates({"@:SimpleFSMGraphicColor", "@/Text:SimpleFSMGraphicColor", "@/Sign:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(inner, blue))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {22, 0}, {44, 44})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", plan.Sign), white))
                 .With("SimpleFSMGraphicColor", TwoColors(calm, white)))
        .Add(Says("Text", plan.Key, {text, 30, "MiddleLeft"})
                 .At({0, 0.5f}, {76, 0}, {size.x - 96, 48})
                 .With("SimpleFSMGraphicColor", TwoColors(text, white)))
        .Add(Dot("New", red))
        .Add(Dot("Free", green));
}

}

ScreenPart MeadowPanel(std::string_view component, std::string_view fields, ScreenPart content,
                       std::string_view leave) {
    // Only the content keeps to the safe area. The meadow is added outside it, so it also fills
    // the edges of the screen.
    content.Fill().With("SafeArea", safeArea).Add(LeavePanelButton(leave));
    return ScreenPart("")
        .Fill()
        .With("GlobalUIActiveBehaviour", "{}")
        .With("PanelExitOnBackKeyBehaviour", "{}")
        .With(component, fields)
        .Add(Meadow())
        .Add(std::move(content));
}

ScreenPart Panel(std::string_view component, std::string_view fields, std::string_view titleKey, ScreenPart body,
                 std::initializer_list<Currency> purse) {
    constexpr float room = 152;
    ScreenPart content("Content");
    // The body loses room + edge in height and moves down by half of room - edge. That leaves
    // exactly room above it, for the title and the purse, and edge below it.
    content.Add(TitlePlate(titleKey)).Add(std::move(body.Fill({edge * 2, room + edge}, {0, -(room - edge) / 2})));
    std::string pipes;
    float right = -44;
    for (const Currency currency : purse) {
        const auto& [name, sign, color] = purses[static_cast<int>(currency)];
        content.Add(Amount(name, sign, color, {right, -55}));
        // Amounts go from right to left in the order given: the first at -44, the second at -306,
        // the third at -568.
        right -= 262;
        pipes += (pipes.empty() ? "" : ",") + AmountPipe(name);
    }
    ScreenPart panel = MeadowPanel(component, fields, std::move(content));
    // Without a purse there is nothing to keep up to date, so the panel gets no pipeline
    // components.
    if (pipes.empty()) return panel;
    // The definitions are already joined with commas, so they go in as a single entry.
    return ConnectPipes(std::move(panel), {pipes});
}

ScreenPart SignedTitle(float width) {
    // The text starts at 86, which leaves space before it, and ends 30 before the right end: a
    // width of 420 gives it 304.
    return ScreenPart("Title")
        .At({0, 1}, {156, -44}, {width, barHeight})
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .Add(ScreenPart("Text")
                 .At({0, 0.5f}, {86, 0}, {width - 116, 52})
                 .With("UIText", FittingWords(text, 34, "MiddleLeft")));
}

ScreenPart Popup(std::string_view component, std::string_view fields, ScreenPart card) {
    return ScreenPart("").Fill().With("PopupConfigBehaviour", "{}").With(component, fields).Add(std::move(card));
}

ScreenPart Paper(Vector2 size) {
    return ScreenPart("Card").At({0.5f, 0.5f}, {}, size).With("UIImage", Plate(card, 44, shadow));
}

ScreenPart Card(Vector2 size, std::string_view titleKey) {
    ScreenPart close("Close"), paper = Paper(size);
    // The touch area reaches 14 beyond each edge, so a button seen as 76 wide can be tapped over
    // 104.
    close.At({1, 1}, {-36, -36}, {76, 76})
        .With("UIImage", Plate(inner, 38))
        .Add(ScreenPart("Touch").Fill({-28, -28}).With("TouchArea", "{}"))
        .Add(Glyph("Close", text, 40));
    if (!titleKey.empty()) {
        // Starting at 56 and 240 narrower than the card, the title ends 184 before the right edge.
        // The close button takes 112 of that, so a long title stays clear of it.
        paper.Add(Says("Title", titleKey, {text, 46, "MiddleLeft"}).At({0, 1}, {56, -36}, {size.x - 240, 76}));
    }
    return paper.Add(std::move(MakeButton(close, "CloseButton", "PopupCloseActionBehaviour", "{}", "Execute")));
}

ScreenPart CloseButton() {
    ScreenPart close("Close");
    // The positive offsets push the button 20 out over the corner of whatever it is added to.
    close.At({1, 1}, {20, 20}, {72, 72}).With("UIImage", Plate(white, 36, shadow)).Add(Glyph("Close", calm, 32));
    return MakeButton(close, "CloseButton", "PopupCloseActionBehaviour", "{}", "Execute");
}

ScreenPart LeaveButton(std::string_view action) {
    // The click and the back key both call Execute on the same component, so the two ways out
    // cannot drift apart. That component must be on the button itself, as "@" points there.
    const std::string leave = fmt::format("@:{}", action);
    ScreenPart button("Leave");
    button.At({0, 1}, {32, -32}, {104, 104})
        .With("UIImage", Plate(paper, 32, shadow))
        .With(action, "{}")
        .With("BackKeyTriggerBehaviour", Triggers(leave, "Execute"))
        .Add(Glyph("Back", blue, 44));
    CallsOnClick(button, leave, "Execute");
    // The safe area goes on a part that fills the screen, and the button keeps its distance from
    // that part's corner.
    return ScreenPart("Corner").Fill().With("SafeArea", safeArea).Add(std::move(button));
}

ScreenPart Slot(std::string_view address) {
    return ScreenPart(std::string(address)).With("UIHudSlot", fmt::format(R"({{"_address":"{}"}})", address));
}

std::string TabFields(std::string_view moreFields) {
    // This is a format string, so its doubled braces become single when the state is filled in: 1
    // when selected, 0 when not. The results are then passed as arguments and not read as formats
    // again.
    constexpr std::string_view show =
        R"({{"calls":[{{"target":"@:SimpleFSMController","operation":"SetStateWithoutTransition","argument":{}}}]}})";
    return fmt::format(R"({{"_button":"@"{}{},"_onSelect":{},"_onDeselect":{}}})", moreFields.empty() ? "" : ",",
                       moreFields, fmt::format(show, 1), fmt::format(show, 0));
}

ScreenPart Tabs(std::string_view name, std::initializer_list<TabPlan> plans, TabPlace place, Vector2 size) {
    constexpr float spacing = 12;
    ScreenPart tabs{std::string(name)};
    std::string list;
    for (const TabPlan& plan : plans) {
        // The group finds its tabs by these paths, so each plan's name must be unique within the
        // list.
        list += fmt::format(R"({}"@/{}")", list.empty() ? "" : ",", plan.Name);
        tabs.Add(Tab(plan, size));
    }
    const float count = static_cast<float>(plans.size());
    const bool isColumn = place == TabPlace::AtTheLeft;
    // Spacing lies only between tabs, so one is taken off again: three tabs 80 high in a column
    // give 92 * 3 - 12 = 264. At least one plan is needed for a sensible length.
    const Vector2 whole{isColumn ? size.x : (size.x + spacing) * count - spacing,
                        isColumn ? (size.y + spacing) * count - spacing : size.y};
    // The layout group puts the tabs in their places, and with both controls off they keep the
    // size given to Tab.
    return tabs.At({0, 1}, {edge, -132}, whole)
        .With(isColumn ? "VerticalLayoutGroup" : "HorizontalLayoutGroup",
              fmt::format(R"({{"ChildAlignment":"UpperLeft","Spacing":{},"ControlWidth":false,"ControlHeight":false}})",
                          spacing))
        .With("UIElementTabButtonGroup", fmt::format(R"({{"_tabs":[{}]}})", list));
}

}
