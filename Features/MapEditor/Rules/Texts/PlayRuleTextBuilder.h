#pragma once

#include "Base/Collections/ListDictionary.h"
#include "Base/Types/PlayRuleTypes.h"
#include "Data/Texts/TextKeys.h"
#include "Features/MapEditor/Rules/Texts/PlayRuleTextFormat.h"
#include "Features/MultiPlay/Model/Rules/RuleClass.h"

namespace Nimb::Data {
class PerkPipoDetailTable;
class PlayMapDialogueAnimationTable;
class PlayRuleActionTable;
class PlayRuleConditionTable;
}

namespace Nimb::Game {

// The texts and tables that tell what is meant by the numbers in rules.
struct PlayRuleNames {
    const PlayMapEdited& PlayMap;
    const PlaySettingProperties& Settings;
    const PlayMapDialogueAnimationTable& Poses;
    const PerkPipoDetailTable& PerkPipos;
    const Data::TextRepo& TextRepo;
};

// Writes rules as sentences, in which each parameter has a colour of its own. What is still to be chosen, or is gone,
// shows in parentheses what belongs there.
class PlayRuleTextBuilder : public Object {
public:
    PlayRuleTextBuilder(const PlayRuleNames& names, const PlayRuleConditionTable& conditionTable,
                        const PlayRuleActionTable& actionTable, const PlayRuleTextColorSet& colorSet);

    std::string CreateText(const IPlayRuleCondition& condition, const PlayRuleConstantRepo& constants) const;
    std::string CreateText(const IPlayRuleAction& action, const PlayRuleConstantRepo& constants) const;
    // Without a colour. The type is what belongs there when there is no parameter.
    std::string CreateText(const IPlayRuleParameterToken* parameter, const ParameterType& parameterType,
                           const PlayRuleConstantRepo& constants) const;

    // The sentence with a place for this one of its parameters. Throws an InvalidCastException for what is neither a
    // condition nor an action, and an ArgumentOutOfRangeException for a parameter that it does not have.
    PlayRuleTextFormat CreateTextFormat(const IPlayRuleParameterHolder& holder, const PlayRuleConstantRepo& constants,
                                        int index) const;

    TextKey GetFormat(PlayRuleConditionType type) const;
    TextKey GetFormat(PlayRuleActionType type) const;
    TextKey GetFormat(const IPlayRuleParameterHolder& holder) const;

    std::string GetParameterNameWithoutParentheses(const ParameterType& parameterType) const;
    std::string GetParameterName(const ParameterType& parameterType) const;
    std::string GetParameterName(const ParameterType& parameterType, int index) const;
    std::string GetColoredText(const std::string& text, int index) const;

    // What rules of scenes, areas and props can begin with.
    const ListDictionary<RuleHolderType, PlayRuleConditionType>& ConditionTypes() const { return _conditionTypes; }
    // With the names of what they take.
    const std::string& ConditionTypeText(PlayRuleConditionType type) const { return _conditionTypeTexts.At(type); }
    const std::string& ActionTypeText(PlayRuleActionType type) const { return _actionTypeTexts.At(type); }

private:
    using Arguments = std::vector<TextArgument>;
    friend class PlayRuleTextFormat;

    Arguments DescribeParameters(const IPlayRuleParameterHolder& holder, const PlayRuleConstantRepo& constants) const;
    std::string CreateText(const IPlayRuleParameterHolder& holder, const PlayRuleConstantRepo& constants) const;
    std::string CreateTypeText(const TextKey& format, const ParameterTypes& parameters) const;
    std::string Fill(const TextKey& format, const Arguments& arguments) const;

    const PlayRuleNames& _names;
    const PlayRuleConditionTable& _conditionTable;
    const PlayRuleActionTable& _actionTable;
    const PlayRuleTextColorSet& _colorSet;
    ListDictionary<RuleHolderType, PlayRuleConditionType> _conditionTypes;
    Dictionary<PlayRuleConditionType, std::string> _conditionTypeTexts;
    Dictionary<PlayRuleActionType, std::string> _actionTypeTexts;
};

}
