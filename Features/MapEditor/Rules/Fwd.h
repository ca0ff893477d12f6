#pragma once

#include "Features/MultiPlay/Props/Fwd.h"

// How players write the rules of their maps, and which scene of a map they work on.
namespace Nimb::Game {

class ConstantEditor;
class ParameterPicker;
class PlayMapInstanceEdited;
class PlayMapNameInputPopupOpener;
class PlayMapPresetRequirementState;
class PlayRuleTextBuilder;
class PlayRuleTextColorSet;
class PlayRuleTextFormat;
class PlaySceneEditedModel;
class RuleDetailPopupOpener;
class SelectPopupOpener;
class SelectSharedObjectFlow;
class StockSelectionPopupOpener;
class UIPlayRuleConstantList;
class UIPlayRuleSetEditorPresenter;
struct PlayRuleNames;
struct RuleHolderInfo;

}
