/*
 * Holds the frames and text parts that the screens for map rules share. Sheet and SidePanel both
 * put a card with a title and a cross around the content they are given, one at the right and one
 * at the left. The content keeps its own name below "Safe/Card", and callers build their paths on
 * that. RuleSetEditor combines the scrolling rules, the row that is being dragged and the strip of
 * constants.
 */
#include "Content/Art/Screens/MapRuleParts.h"

#include <fmt/format.h>

namespace Nimb::Content::MapRuleParts {

namespace {

ScreenPart Cross(std::string_view action) {
    ScreenPart close("Close");
    // The cross measures 80, but its touch area sticks out by 12 on each side and measures 104.
    close.At({1, 1}, {-28, -28}, {80, 80})
        .With("UIImage", Plate(inner, 40))
        .Add(ScreenPart("Touch").Fill({-24, -24}).With("TouchArea", "{}"))
        .Add(Glyph("Close", text, 42));
    return std::move(MakeButton(close, "CloseButton", action, "{}", "Execute"));
}

ScreenPart Paper(float side, float width) {
    // The shift changes its sign with the side, so the card stays 32 inside the edge at the left
    // as well as at the right.
    return ScreenPart("Card")
        .Column(side, {side > 0 ? -32.0f : 32.0f, 32}, width, 64)
        .With("UIImage", Plate(card, 44, shadow));
}

// Follows the finger, and lets it feel what lies below.
ScreenPart DraggedRow() {
    // The controller has no states, but "_incompleteState" points at this part and finds one
    // there. The text has the same margins as in an action row, so it doesn't jump when the drag
    // begins.
    return ScreenPart("Dragged")
        .At({0, 1}, {}, {900, 76})
        .Hidden()
        .With("UIImage", Plate(white, 24, fmt::format("{},{},{}", unseen, shadow, Border(blue, 4))))
        .With("CanvasGroup", R"({"BlocksRaycasts":false})")
        .With("UIPlayRuleItem", R"({"_text":"@/Text","_incompleteState":"@"})")
        .With("SimpleFSMController", "{}")
        .With("UIPlayRuleDragProxy", R"({"_actionRowItem":"@"})")
        .Add(Sentence(26, 92));
}

}

ScreenPart Sentence(float left, float right) {
    // Fill takes off the sum of both margins and moves the middle by half their difference. For 26
    // and 92 that is 118 and -33, which leaves 26 at the left and 92 at the right.
    return ScreenPart("Text")
        .Fill({left + right, 16}, {(left - right) / 2, 0})
        .With("UIText", fmt::format(R"({{"Color":"{}","RaycastTarget":false,"Style":{{"FontSize":30,"IsBold":true,
"Alignment":"MiddleLeft","Vertical":"Overflow"}}}})",
                                    text));
}

ScreenPart BoldLines(std::string_view name, const TextLook& look) {
    // Letters shrink to half the size at most, from 40 down to 20 for the title of a sheet. Braces
    // are doubled because the text goes through fmt.
    return ScreenPart(std::string(name))
        .With("UIText", fmt::format(R"({{"Color":"{}","RaycastTarget":false,"Style":{{"IsBold":true,"Alignment":"{}",
"BestFit":true,"BestFitMinSize":{},"BestFitMaxSize":{},"Horizontal":"Wrap"}}}})",
                                    look.Color, look.Alignment, look.Size / 2, look.Size));
}

ScreenPart Sheet(std::string_view component, std::string_view fields, ScreenPart content, std::string_view titleKey) {
    ScreenPart safe("Safe"), paper = Paper(1, sheetWidth);
    ScreenPart title = BoldLines("Title", {text, 40, "MiddleLeft"});
    // Ends at 44 + 536 = 580, just before the touch area of the cross, which begins at 592.
    title.At({0, 1}, {44, -16}, {sheetWidth - 188, 104});
    // With a key such as "Term.OK" the title shows "$client.Term.OK". Without one there is no
    // LocalizedText that could overwrite what a presenter puts there.
    if (!titleKey.empty()) {
        title.With("LocalizedText", fmt::format(R"({{"Text":"@","_overrideKey":true,"_key":"$client.{}"}})", titleKey));
    }
    // Takes 188 off the height and moves the middle down by 62, so the content begins at sheetHead
    // and ends 32 above the lower edge of the card.
    paper.Add(std::move(title))
        .Add(std::move(content.Fill({64, sheetHead + 32}, {0, (32 - sheetHead) / 2})))
        .Add(Cross("PopupCloseActionBehaviour"));
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", R"({"BackgroundCoverMode":"Transparent"})")
        .With(component, fields)
        .Add(std::move(safe.Fill().With("SafeArea", safeArea).Add(std::move(paper))));
}

ScreenPart SidePanel(std::string_view component, std::string_view fields, ScreenPart content) {
    ScreenPart safe("Safe"), paper = Paper(0, panelWidth);
    // The title ends 108 below the upper edge, and the content begins at 124 and leaves 32 below
    // it. Its width is 1100 - 64 = 1036.
    paper.Add(Told("Title", {text, 46, "MiddleLeft"}).At({0, 1}, {44, -28}, {panelWidth - 200, 80}))
        .Add(std::move(content.Fill({64, 156}, {0, -46})))
        .Add(Cross("PanelExitActionBehaviour"));
    return ScreenPart("")
        .Fill()
        .With("PanelExitOnBackKeyBehaviour", "{}")
        .With(component, fields)
        .Add(std::move(safe.Fill().With("SafeArea", safeArea).Add(std::move(paper))));
}

ScreenPart RuleSetEditor(std::string_view name) {
    constexpr float valuesHeight = 120;
    ScreenPart values("Values");
    // A strip of 120 along the lower edge. The rules end 16 above it, and the thin line is drawn
    // in the middle of that gap.
    values.Share({0, 0}, {1, 0}, {0, valuesHeight}, {0, valuesHeight / 2})
        .With("UIPlayRuleConstantList", R"({"_settingsView":"@/List","_emptyText":"@/Empty"})")
        .Add(ScreenPart("Line").Share({0, 1}, {1, 1}, {0, 2}, {0, 7}).With("UIImage", Plate("#DDE5EBFF", 0, unseen)))
        .Add(Says("Label", "MapRules.Values", {muted, 28, "MiddleLeft"}).At({0, 0.5f}, {8, 0}, {160, 60}))
        .Add(ScrollView("List", "ListView", R"({"ItemTemplates":[{"Original":"UIPlayRuleConstantItem","Padding":16}]})",
                        ScreenPart("Content").At({0, 0.5f}, {}, {100, valuesHeight}), ScrollWay::Across)
                 .Fill({180, 0}, {90, 0}))
        .Add(Says("Empty", "MapRules.NoValues", {muted, 26, "MiddleLeft"}).Fill({200, 30}, {96, 0}));
    // The dragged row is added after the list, so it is drawn above the rows. The templates are
    // names of screens, which have to be registered under exactly these names.
    return ScreenPart(std::string(name))
        .With("UIPlayRuleSetEditorPresenter", R"({"_rulePresenter":"@/Rules","_ruleConstantList":"@/Values"})")
        .Add(ScreenPart("Rules")
                 .Fill()
                 .With("UIPlayRulePresenter", R"({"_listView2":"@/List","_dragProxy":"@/Dragged"})")
                 .Add(ScrollView("List", "ListView", R"({"ItemTemplates":[{"Original":"UIPlayRuleConditionRow"},
{"Original":"UIPlayRuleActionRow"},{"Original":"UIPlayRuleAddActionRow"},{"Original":"UIPlayRuleEmptyRow"},
{"Original":"UIPlayRuleSpacingRow"},{"Original":"UIPlayRuleAddConditionRow"}]})")
                          .Fill({0, valuesHeight + 16}, {0, (valuesHeight + 16) / 2}))
                 .Add(DraggedRow()))
        .Add(std::move(values));
}

}
