/*
 * Builds the rows of the rule list, the items of the constants below it and a panel that shows
 * both. RuleRow is the common frame: it carries UIPlayRuleItem and a button, and the kinds of rows
 * differ in their content and fields. Rows with branches take their lines from Branches, which are
 * as high as the whole row and so join those of their neighbors. The list names its rows by the
 * strings registered at the end.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/MapRuleParts.h"
#include "Content/Art/Screens/Screens.h"

// The list in which players write the rules of their maps. Its rows stand without a gap, so that their lines meet.
namespace Nimb::Content {

using namespace MapRuleParts;

namespace {

// The width is that of the content in a side panel, 1100 - 64 = 1036. A row takes 84 and its plate
// 76. The 8 between plates belong to the row, because a gap in the list would break the lines.
constexpr float rowWidth = panelWidth - 64, rowPitch = 84, rowHeight = 76, levelWidth = 44, line = 4, radius = 24;
constexpr std::string_view lines = "#8FB5D6FF", quietSign = "#9DB0BCFF", seeThrough = "#FFFFFF00";
constexpr std::string_view row = ".:UIPlayRuleItem";

// From the row above down to the middle of this one, and round the corner.
ScreenPart Corner() {
    // The plate begins 8 below the upper edge, so its middle lies at 84 - 38 = 46. Half the line
    // is added, since the line is centered there: 48.
    constexpr float height = rowPitch - rowHeight / 2 + line / 2;
    // The window runs from 20 to 44, so its left edge meets the straight line, which takes 20 to
    // 24 of the level. Behind it lies a far larger frame, of which the window shows just the lower
    // left corner.
    return ScreenPart("Corner")
        .At({0, 1}, {(levelWidth - line) / 2, 0}, {(levelWidth + line) / 2, height})
        .With("RectangleMask", "{}")
        .Add(ScreenPart("Line")
                 .At({0, 0}, {}, {100, 120})
                 .With("UIImage", Plate(seeThrough, 16, fmt::format("{},{}", unseen, Border(lines, line)))));
}

ScreenPart Branches() {
    // Branch is a hidden template for one level, 44 wide. It holds a straight line and a corner,
    // and UIPlayRuleItemBranch gets both.
    return ScreenPart("Branches")
        .Fill()
        .Add(ScreenPart("Branch")
                 .Column(0, {}, levelWidth)
                 .Hidden()
                 .With("UIPlayRuleItemBranch", R"({"_straightLine":"@/Straight","_curvedLine":"@/Corner/Line"})")
                 .Add(ScreenPart("Straight")
                          .Share({0.5f, 0}, {0.5f, 1}, {line, 0})
                          .With("UIImage", Plate(lines, 0, unseen)))
                 .Add(Corner()));
}

ScreenPart Sign(const char* name, std::string_view sign, std::string_view color) {
    return ScreenPart(name)
        .At({0.5f, 0.5f}, {}, {42, 42})
        .With("UIImage", Picture(fmt::format("Glyph_{}", sign), color));
}

ScreenPart SmallSign(std::string_view sign, std::string_view color) {
    return ScreenPart("Sign")
        .At({1, 0.5f}, {-6, 0}, {34, 34})
        .With("UIImage", Picture(fmt::format("Glyph_{}", sign), color));
}

ScreenPart RowButton(const char* name, std::string_view operation, float right) {
    ScreenPart button(name);
    // Two buttons fit side by side: Delete begins 4 from the right edge and Arrow 84.
    button.At({1, 0.5f}, {-right, 0}, {84, rowHeight}).With("TouchArea", "{}");
    return std::move(CallsOnClick(button, row, operation));
}
// Nothing brings a rule back, and the next one moves up under the finger. Whoever deletes many may be quick.
ScreenPart DeleteButton() {
    return RowButton("Delete", "OnClickDelete", 4)
        .With("HastyTapFilter", R"({"_rest":0.5,"_pause":0.5})")
        .Add(Sign("Sign", "Trash", quietSign));
}

// Red while something in it is still to be chosen.
ScreenPart RowPlate(std::string_view color) {
    // The plate keeps 8 free at the top and reaches the lower edge: it loses 8 of its height and
    // moves down by 4. Complete is an empty part, so showing it merely takes the red edge away.
    ScreenPart plate("Content");
    plate.Fill({0, rowPitch - rowHeight}, {0, -(rowPitch - rowHeight) / 2})
        .With("UIImage", Plate(color, radius))
        .Add(ScreenPart("Complete"))
        .Add(ScreenPart("Incomplete")
                 .Fill()
                 .With("UIImage", Plate(seeThrough, radius, fmt::format("{},{}", unseen, Border(red, line)))));
    // The path holds only if the plate stands directly below the root of a row, as in the rows for
    // conditions and actions.
    return std::move(MakeStates(plate, "Content", {"Complete", "Incomplete"}));
}

ScreenPart RuleRow(std::string_view fields, ScreenPart content) {
    // The content has to be called "Content", as the button uses that part for its graphic.
    // Callers may still add parts, which then lie above it.
    return ScreenPart("")
        .At({0, 1}, {}, {rowWidth, rowPitch})
        .With("CanvasGroup", "{}")
        .With("UIPlayRuleItem", fields)
        .With("Button",
              fmt::format(R"({{"TargetGraphic":"Content","OnClick":{{"calls":[{}]}}}})", Call(row, "OnClick")))
        .Add(std::move(content));
}

ScreenPart ConditionRow() {
    // The text stops 176 from the right, because Arrow reaches 84 + 84 = 168. At the left it
    // begins at 78, behind a sign that ends at 64.
    ScreenPart content = RowPlate("#DCEBF8FF"), arrow = RowButton("Arrow", "OnClickCollapse", 84);
    arrow.Add(Sign("Open", "Up", calm)).Add(Sign("Collapsed", "Down", calm));
    // Has to happen before the arrow is moved into the content, since it changes the arrow in
    // place.
    MakeStates(arrow, "Content/Arrow", {"Open", "Collapsed"});
    content.Add(ScreenPart("Trigger").At({0, 0.5f}, {22, 0}, {42, 42}).With("UIImage", Picture("Glyph_Trigger", blue)))
        .Add(Sentence(78, 176))
        .Add(std::move(arrow))
        .Add(DeleteButton());
    return RuleRow(R"({"_text":"Content/Text","_content":"Content","_collapsedState":"Content/Arrow",
"_incompleteState":"Content","_canvasGroup":"."})",
                   std::move(content));
}

ScreenPart ActionRow() {
    ScreenPart content = RowPlate(inner);
    // Without an arrow the text can go on up to 92 from the right, where Delete ends at 88.
    content.Add(Sentence(26, 92)).Add(DeleteButton());
    return RuleRow(
               R"({"_text":"Content/Text","_content":"Content","_incompleteState":"Content","_branchRoot":"Branches",
"_branchTemplate":"Branches/Branch","_canvasGroup":".","_draggable":true})",
               std::move(content))
        .Add(Branches());
}

ScreenPart AddActionRow() {
    ScreenPart content("Content");
    // The visible plate is 112 wide, but the touch area is on the content, so the whole row can be
    // tapped. It has no red edge, as nothing in it could be incomplete.
    content.Fill({0, rowPitch - rowHeight}, {0, -(rowPitch - rowHeight) / 2})
        .Add(ScreenPart("Plate")
                 .At({0, 0.5f}, {}, {112, 66})
                 .With("UIImage", Plate(inner, radius))
                 .Add(Glyph("Plus", calm, 26)))
        .With("TouchArea", "{}");
    return RuleRow(R"({"_content":"Content","_branchRoot":"Branches","_branchTemplate":"Branches/Branch",
"_canvasGroup":".","_itemType":"Add"})",
                   std::move(content))
        .Add(Branches());
}

// Where a dragged action would land.
ScreenPart GapRow() {
    ScreenPart content("Content");
    // As high as an action and with branches of its own, so the lines go on through the gap while
    // something is dragged.
    content.Fill({0, rowPitch - rowHeight}, {0, -(rowPitch - rowHeight) / 2})
        .With("UIImage", Plate("#2F80C91E", radius, Border("#2F80C980", line)));
    return RuleRow(R"({"_content":"Content","_branchRoot":"Branches","_branchTemplate":"Branches/Branch",
"_canvasGroup":".","_itemType":"Empty"})",
                   std::move(content))
        .Add(Branches());
}

ScreenPart AddConditionRow() {
    // A new rule stands at the outermost level, so this row has no branches.
    ScreenPart content("Content");
    content.Fill({0, rowPitch - rowHeight}, {0, -(rowPitch - rowHeight) / 2})
        .With("UIImage", Plate(seeThrough, radius, Border("#B9CBD8FF", line)))
        .Add(ScreenPart("Plus").At({0, 0.5f}, {22, 0}, {42, 42}).With("UIImage", Picture("Glyph_Plus", calm)))
        .Add(Says("Label", "MapRules.NewRule", {calm, 30, "MiddleLeft"}).Fill({110, 12}, {26, 0}));
    return RuleRow(R"({"_content":"Content","_canvasGroup":"."})", std::move(content));
}

// Its upper half changes the name, and all else the value.
ScreenPart ConstantItem() {
    constexpr std::string_view constant = ".:UIPlayRuleConstantItem";
    ScreenPart item(""), rename("Rename"), remove("Delete");
    // The item is 360 wide and Delete takes 88 at the right, so Rename ends just where Delete
    // begins, at 272.
    rename.At({0, 1}, {}, {272, 50}).With("TouchArea", "{}").Add(SmallSign("Tag", quietSign));
    remove.At({1, 0.5f}, {-4, 0}, {84, 104}).With("TouchArea", "{}").Add(Sign("Sign", "Trash", quietSign));
    // Value and Hint have the same place and differ in color, so one of them has to be empty. The
    // two states differ in how opaque the item is, 1 or 0.6. Pencil has no call of its own, and a
    // tap on it counts for the item. Rename and Delete are added last and lie above the rest, so
    // they get their taps first.
    item.At({0, 0.5f}, {}, {360, 104})
        .With("UIImage", Plate(inner, radius))
        .With("CanvasGroup", "{}")
        .With("SimpleFSMController", TwoStates({".:SimpleFSMCanvasGroupAlpha"}))
        .With("SimpleFSMCanvasGroupAlpha", R"({"_target":".","StateDefs":[{"Alpha":1},{"Alpha":0.6}]})")
        .With("UIPlayRuleConstantItem", R"({"_title":"Name","_value":"Value","_hint":"Hint","_fsmController":".",
"_deleteButton":"Delete","_editNameButton":"Rename"})")
        .Add(Told("Name", {muted, 26, "MiddleLeft"}).At({0, 1}, {24, -8}, {200, 38}))
        .Add(
            ScreenPart("Value")
                .At({0, 0}, {24, 6}, {200, 50})
                .With(
                    "UITextWithEllipsis",
                    fmt::format(
                        R"({{"Color":"{}","RaycastTarget":false,"Style":{{"IsBold":true,"FontSize":32,"Alignment":"MiddleLeft"}}}})",
                        text)))
        .Add(Told("Hint", {calm, 32, "MiddleLeft"}).At({0, 0}, {24, 6}, {200, 50}))
        .Add(ScreenPart("Pencil").At({0, 0}, {}, {272, 56}).Add(SmallSign("Edit", blue)))
        .Add(std::move(CallsOnClick(rename, constant, "OnClickEditName")))
        .Add(std::move(CallsOnClick(remove, constant, "OnClickDelete").With("HastyTapFilter", "{}")));
    return std::move(CallsOnClick(item, constant, "OnClickEdit"));
}

// The rows are listed by these names in RuleSetEditor, and a new kind of row has to be added there
// as well.
const RegisterScreens mapRules([](ScreenFolder& screens) {
    screens.Add("UIPlayRuleConditionRow", ConditionRow());
    screens.Add("UIPlayRuleActionRow", ActionRow());
    screens.Add("UIPlayRuleAddActionRow", AddActionRow());
    screens.Add("UIPlayRuleEmptyRow", GapRow());
    // Nothing but height, to keep one rule apart from the next.
    screens.Add("UIPlayRuleSpacingRow", ScreenPart("").At({0, 1}, {}, {rowWidth, 28}));
    screens.Add("UIPlayRuleAddConditionRow", AddConditionRow());
    screens.Add("UIPlayRuleConstantItem", ConstantItem());
    // For whoever shows rules without the rest of the editor.
    screens.Add("UIPlayRuleSetPanel", SidePanel("CanvasGroup", "{}", RuleSetEditor("Body")));
});

}

}
