#pragma once

#include "Features/MultiPlay/Props/Fwd.h"

// How players write the rules of their maps, and which scene of a map they work on.
namespace Nimb::Game {

class ParameterPicker;
class PlayMapInstanceEdited;
class PlayMapNameInputPopupOpener;
class PlayRuleTextBuilder;
class PlayRuleTextColorSet;
class PlayRuleTextFormat;
class PlaySceneEditedModel;
class SelectPopupOpener;
class SelectSharedObjectFlow;
class StockSelectionPopupOpener;
struct PlayRuleNames;
struct RuleHolderInfo;

}
