#pragma once

#include "Content/Art/Screens/ScreenKit.h"

// What the editor of play maps shows beside the world.
namespace Nimb::Content::MapRuleParts {

using namespace ScreenKit;

constexpr float panelWidth = 1100, sheetWidth = 724;
// Where the content of a sheet begins, from its upper edge.
constexpr float sheetHead = 156;

// Takes more lines before it gets smaller.
ScreenPart BoldLines(std::string_view name, const TextLook& look);
// What a rule says, in as many lines as it takes. Its row grows with it.
ScreenPart Sentence(float left, float right);
// Asks for something, at the right. One follows another in the same place. Without a key, somebody fills in the title
// at "Safe/Card/Title".
ScreenPart Sheet(std::string_view component, std::string_view fields, ScreenPart content,
                 std::string_view titleKey = {});
// A panel at the left. Its title is "Safe/Card/Title".
ScreenPart SidePanel(std::string_view component, std::string_view fields, ScreenPart content);
// The rules of a scene or a stock with their constants, for a UIPlayRuleSetEditorPresenter. It fills a side panel.
ScreenPart RuleSetEditor(std::string_view name);

}
