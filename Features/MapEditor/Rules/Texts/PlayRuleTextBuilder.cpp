/*
 * Writes conditions and actions as sentences by filling a format from the tables with one coloured
 * text for each parameter. The constructor prepares a text for each declared type, with the names
 * of its parameters in the places, and CreateText later fills the same formats with what a rule
 * really holds. TokenTexts puts the single tokens into words and calls back into this class for
 * tokens inside them, so the two take turns until the innermost token is reached. The names,
 * tables and colours are kept by reference and must outlive the builder.
 */
#include "Features/MapEditor/Rules/Texts/PlayRuleTextBuilder.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/PlayMaps/PlayRuleTables.h"
#include "Data/Texts/RichTextHelper.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Features/MapEditor/Rules/Texts/PlayRuleTextColorSet.h"
#include "Features/MapEditor/Rules/Texts/TokenTexts.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleParts.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleTypes.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger playRuleTextBuilderLogger("PlayRuleTextBuilder");

// Data may lag behind the program.
template <class Table, class Type>
TextKey FormatOf(const Table& table, Type type) {
    // A type without a row uses its enum name as the key, so there is a format to work with for
    // each type.
    const auto* row = table.TryGetValue(type);
    return row ? row->Text : TextKey(EnumName(type));
}

template <class Type>
std::vector<Type> AllValues() {
    std::vector<Type> values;
    for (const EnumEntry& entry : EnumEntries<Type>()) values.push_back(static_cast<Type>(entry.Value));
    return values;
}

}

PlayRuleTextBuilder::PlayRuleTextBuilder(const PlayRuleNames& names, const PlayRuleConditionTable& conditionTable,
                                         const PlayRuleActionTable& actionTable, const PlayRuleTextColorSet& colorSet)
    : _names(names), _conditionTable(conditionTable), _actionTable(actionTable), _colorSet(colorSet) {
    for (const auto type : AllValues<PlayRuleConditionType>()) {
        const ConditionClass& condition = PlayRuleTypes::GetConditionType(type);
        // A condition is listed under each holder that allows it, so one type can stand in several
        // lists.
        for (const RuleHolderType holder : condition.GetHolderTypes()) _conditionTypes.Add(holder, type);
        _conditionTypeTexts.Add(type, CreateTypeText(GetFormat(type), condition.Parameters));
    }
    // Actions are not sorted by holder, so only their texts are prepared.
    for (const auto type : AllValues<PlayRuleActionType>()) {
        _actionTypeTexts.Add(type, CreateTypeText(GetFormat(type), PlayRuleTypes::GetActionType(type).Parameters));
    }
}

std::string PlayRuleTextBuilder::CreateText(const IPlayRuleCondition& condition,
                                            const PlayRuleConstantRepo& constants) const {
    // The cast selects the private overload for holders. Without it the call would pick this same
    // function again and never end. The overload for actions needs its cast for the same reason.
    return CreateText(static_cast<const IPlayRuleParameterHolder&>(condition), constants);
}
std::string PlayRuleTextBuilder::CreateText(const IPlayRuleAction& action,
                                            const PlayRuleConstantRepo& constants) const {
    return CreateText(static_cast<const IPlayRuleParameterHolder&>(action), constants);
}
std::string PlayRuleTextBuilder::CreateText(const IPlayRuleParameterHolder& holder,
                                            const PlayRuleConstantRepo& constants) const {
    return Fill(GetFormat(holder), DescribeParameters(holder, constants));
}

std::string PlayRuleTextBuilder::CreateText(const IPlayRuleParameterToken* parameter,
                                            const ParameterType& parameterType,
                                            const PlayRuleConstantRepo& constants) const {
    // Null means that nothing has been chosen yet. No colour is added, because tokens inside other
    // tokens come through here too and share the colour of the whole parameter.
    return parameter ? TokenTexts(*this, _names, constants).Of(*parameter) : GetParameterName(parameterType);
}

PlayRuleTextFormat PlayRuleTextBuilder::CreateTextFormat(const IPlayRuleParameterHolder& holder,
                                                         const PlayRuleConstantRepo& constants, int index) const {
    // Throws when there is no such parameter.
    holder.GetType(index);
    // The list describes all parameters, also the one at index, whose entry PlayRuleTextFormat
    // replaces in a copy. The result keeps a pointer to this builder, so it must not outlive it.
    return PlayRuleTextFormat(*this, GetFormat(holder), DescribeParameters(holder, constants), index);
}

PlayRuleTextBuilder::Arguments PlayRuleTextBuilder::DescribeParameters(const IPlayRuleParameterHolder& holder,
                                                                       const PlayRuleConstantRepo& constants) const {
    Arguments arguments;
    for (int i = 0; i < holder.Count(); ++i) {
        // The index sets both the place in the format and the colour, so the parameter at 2 takes
        // the third colour. An index beyond the colour set throws.
        arguments.emplace_back(GetColoredText(CreateText(holder.Get(i).get(), holder.GetType(i), constants), i));
    }
    return arguments;
}

std::string PlayRuleTextBuilder::Fill(const TextKey& format, const Arguments& arguments) const {
    return TextRepoUtils::Format(_names.TextRepo, FormattedTextKey(format, arguments));
}

std::string PlayRuleTextBuilder::CreateTypeText(const TextKey& format, const ParameterTypes& parameters) const {
    Arguments arguments;
    // The count is taken before the new entry is added, so the first name gets 0 and the next 1.
    // The colours thus match those of DescribeParameters.
    for (const ParameterType* type : parameters) arguments.emplace_back(GetParameterName(*type, Count(arguments)));
    // The constructor calls this for each type, so a format that does not fit its parameters is
    // logged and shown unfilled, and the remaining types are still prepared. Other exceptions pass
    // through, and CreateText has no such fallback.
    try {
        return Fill(format, arguments);
    } catch (const FormatException&) {
        playRuleTextBuilderLogger.Exception(std::current_exception());
        const std::string text = _names.TextRepo[format];
        playRuleTextBuilderLogger.Error("포맷팅에 실패했습니다: " + text);
        return text;
    }
}

TextKey PlayRuleTextBuilder::GetFormat(PlayRuleConditionType type) const { return FormatOf(_conditionTable, type); }
TextKey PlayRuleTextBuilder::GetFormat(PlayRuleActionType type) const { return FormatOf(_actionTable, type); }
TextKey PlayRuleTextBuilder::GetFormat(const IPlayRuleParameterHolder& holder) const {
    // Conditions and actions have separate enums and tables, so the kind of the holder must be
    // found before its type can be looked up.
    if (const auto* action = dynamic_cast<const IPlayRuleAction*>(&holder)) return GetFormat(action->Class().Type);
    if (const auto* condition = dynamic_cast<const IPlayRuleCondition*>(&holder)) {
        return GetFormat(condition->Class().Type);
    }
    throw InvalidCastException("Only conditions and actions are sentences.");
}

std::string PlayRuleTextBuilder::GetParameterNameWithoutParentheses(const ParameterType& parameterType) const {
    // The name of the type is part of the key, so a renamed type needs a text under its new name.
    return _names.TextRepo[TextKey("$client.ParameterType." + parameterType.Name)];
}
std::string PlayRuleTextBuilder::GetParameterName(const ParameterType& parameterType) const {
    return "(" + GetParameterNameWithoutParentheses(parameterType) + ")";
}
std::string PlayRuleTextBuilder::GetParameterName(const ParameterType& parameterType, int index) const {
    // The parentheses are added before the colour and so are coloured too.
    return GetColoredText(GetParameterName(parameterType), index);
}

std::string PlayRuleTextBuilder::GetColoredText(const std::string& text, int index) const {
    return RichTextHelper::Color(_colorSet[index], text);
}

}
