/*
 * Puts the tokens of rules into words. Of handles contexts and constants first and finds a
 * function for other tokens by their type, in the table that Functions holds. Such a function
 * picks a format and calls Of for the tokens inside, so the text grows from the inside out. Fixed
 * texts go through Say, and names given by authors through NameOf, which shows the kind of the
 * token when the named thing is gone. A new class of tokens needs a function and an entry in the
 * table, or Of throws.
 */
#include "Features/MapEditor/Rules/Texts/TokenTexts.h"

#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Data/Texts/Keys/PlayRuleTextKeys.h"
#include "Data/Texts/RichTextHelper.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Features/MapEditor/Rules/Texts/ChoiceTexts.h"
#include "Features/MapEditor/Rules/TokenFunctions.h"
#include "Features/MultiPlay/Model/Constants/PlayRuleConstantRepo.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Features/MultiPlay/Model/Tokens/StockTokens.h"

namespace Nimb::Game {

namespace {

using Keys = PlayRuleTextKeys;
using Texts = TokenTexts;
using SelectType = RandomSelectPlayerToken::SelectType;

FormattedTextKey SelectedText(SelectType type, int value) {
    // Count is the only type tested, so any other is worded as a percentage. Count with 3 puts 3
    // into the count text, and Percentage with 50 puts 50 into the percent text.
    return Format(type == SelectType::Count ? Keys::RandomSelectPlayerCountText : Keys::RandomSelectPlayerPercentText,
                  value);
}

std::string SomePlayers(const Texts& texts, const RandomSelectPlayerToken& token) {
    return texts.Say(SelectedText(token.Type, token.Value));
}
std::string SomeOfTeam(const Texts& texts, const RandomSelectPlayerInTeamToken& token) {
    // The team may not be chosen yet, in which case Of gives the name of its kind, and the
    // sentence still has something in that place.
    return texts.Say(Format(Keys::RandomSelectInTeam, texts.Of(token.Team), SelectedText(token.Type, token.Value)));
}
std::string AllPlayers(const Texts& texts, const AllPlayersToken&) {
    return texts.Say(ParameterTypeTextKeys::AllPlayersToken);
}
std::string TeamNumber(const Texts& texts, const TeamToken& token) {
    // Teams are numbered from zero in the enum and from one in texts, so the value 0 reads as 1.
    return texts.Say(Format(Keys::TeamToken, static_cast<int>(token.Team) + 1));
}
std::string WholeTeam(const Texts& texts, const AllPlayersInTeamToken& token) { return texts.Of(token.Team); }

std::string Looks(const Texts& texts, const PropAppearanceToken& token) {
    return texts.Say(Format(Keys::BlockKeyToken, token.AppearanceKey.GetValue()));
}
std::string AnyArea(const Texts& texts, const InstanceFromConstAreaStockToken& token) {
    return texts.Say(Format(Keys::AreaFromStockFormat, texts.Of(token.ConstAreaStockToken)));
}
std::string AnyProp(const Texts& texts, const InstanceFromConstPropStockToken& token) {
    return texts.Say(Format(Keys::PropFromStockFormat, texts.Of(token.ConstPropStockToken)));
}
std::string OneArea(const Texts& texts, const InstanceFromConstAreaStockInstanceToken& token) {
    // One instance reads just like the token inside it, whereas AnyArea and AnyProp put the stock
    // into a format of their own.
    return texts.Of(token.ConstAreaStockInstanceToken);
}
std::string OneProp(const Texts& texts, const InstanceFromConstPropStockInstanceToken& token) {
    return texts.Of(token.ConstPropStockInstanceToken);
}

std::string Comparison(const Texts& texts, const ComparisonOperatorToken& token) {
    // The text of the operator is itself the format, and the operand goes into it, so the text
    // decides the order of the words.
    return texts.Say(Format(ChoiceText(token.Operator), texts.Of(token.Operand)));
}
// The first parameter is not used but must stay, since the table takes only functions of one
// signature.
std::string Number(const Texts&, const RawNumberToken& token) { return std::to_string(token.Value); }
std::string RandomNumber(const Texts& texts, const RandomSelectNumberToken& token) {
    return texts.Say(Format(Keys::RandomSelectNumberFormat, texts.Of(token.NumberA), texts.Of(token.NumberB)));
}
std::string ValueOfAll(const Texts& texts, const NumberFromGlobalScoreToken& token) {
    return texts.Say(Format(Keys::NumberFromGlobalScoreFormat, texts.Of(token.GlobalScoreToken)));
}
std::string ValueOfPlayer(const Texts& texts, const NumberFromPlayerScoreToken& token) {
    return texts.Say(Format(Keys::NumberFromPlayerScoreFormat, texts.Of(token.PlayerInContextToken),
                            texts.Of(token.PlayerScoreToken)));
}

template <class Token, auto Key>
std::string Variable(const Texts& texts, const Token& token) {
    // Scores and switches for all are both found among GlobalVariables by VariableId. Key tells
    // which field of the token holds the id, so that one function serves both classes.
    return texts.NameOf(token, texts.Names.PlayMap.GlobalVariables, &PlayGlobalVariableEdited::VariableId, token.*Key);
}
template <class Token, auto Key>
std::string Score(const Texts& texts, const Token& token) {
    return texts.NameOf(token, texts.Names.PlayMap.PlayerScores, &PlayPlayerScoreEdited::ScoreId, token.*Key);
}
template <class Token, auto Key>
std::string EventName(const Texts& texts, const Token& token) {
    return texts.NameOf(token, texts.Names.PlayMap.Events, &PlayEventEdited::EventId, token.*Key);
}

template <class Token, auto Value>
std::string Choice(const Texts& texts, const Token& token) {
    // The type of the field selects the overload of ChoiceText, so a new enum needs an overload
    // there before it can be listed in Functions.
    return texts.Say(ChoiceText(token.*Value));
}
std::string YesOrNo(const Texts& texts, const BooleanToken& token) {
    return texts.Say(token.Value ? Keys::True : Keys::False);
}
std::string IsSo(const Texts& texts, const EqualsToken& token) {
    return texts.Say(token.Value ? Keys::EqualsTrue : Keys::EqualsFalse);
}
std::string FromPlayer(const Texts& texts, const PlayerBasedDirectionToken& token) {
    return texts.Say(Format(Keys::PlayerBasedDirectionFormat, texts.Of(token.PlayerTypeToken), ChoiceText(token.Dir)));
}
std::string SceneNumber(const Texts& texts, const SceneIndexToken& token) {
    // Scenes are counted from zero in rules, so the value 0 reads as 1.
    return texts.Say(Format(Keys::SceneIndexFormat, token.Value + 1));
}

std::string SettingValue(const Texts& texts, const PlayerSettingToken& token) {
    const auto* options =
        dynamic_cast<const PlaySettingSelector*>(texts.Names.Settings.PlayerSettings().At(token.Type).get());
    // Only a selector has texts for its options. For another kind of setting the value is
    // described as a token, or by the name of its kind when there is none.
    if (!options) return texts.Of(token.Value);
    // A selector without a chosen value shows its default option.
    const int index = token.Value ? token.Value->Value : options->DefaultIndex;
    // A number outside the options is moved to the nearest one: of three options, 7 shows the
    // last, at index 2, and -1 shows the first.
    return texts.Say(TextKey(options->OptionText(std::clamp(index, 0, LastIndex(options->Options)))));
}
std::string Setting(const Texts& texts, const PlayerSettingToken& token) {
    return texts.Say(Format(Keys::PlayerSettingOverrideFormat, ChoiceText(token.Type), SettingValue(texts, token)));
}
std::string Pipo(const Texts& texts, const PerkPipoToken& token) {
    return texts.Say(texts.Names.PerkPipos[token.PerkKey].Name);
}
std::string Pose(const Texts& texts, const DialogueSpeakerPoseToken& token) {
    return texts.Say(texts.Names.Poses[token.Pose].Text);
}

using TextFunctions = TokenFunctions<std::string(const Texts&)>;
const TextFunctions& Functions() {
    // The table is built on the first call and shared from then on. Each entry is filed under the
    // token type in the signature of its function, so the order does not matter, but a template
    // must be listed once for each class it serves. If two functions take the same class, the
    // first one stays.
    static const TextFunctions functions = TextFunctions::Of<
        &SomePlayers, &SomeOfTeam, &AllPlayers, &TeamNumber, &WholeTeam, &Looks, &AnyArea, &AnyProp, &OneArea, &OneProp,
        &Comparison, &Number, &RandomNumber, &ValueOfAll, &ValueOfPlayer,
        &Variable<GlobalScoreToken, &GlobalScoreToken::GlobalScoreKey>,
        &Variable<GlobalSwitchToken, &GlobalSwitchToken::GlobalSwitchKey>,
        &Score<PlayerScoreToken, &PlayerScoreToken::ScoreKey>, &Score<PlayerSwitchToken, &PlayerSwitchToken::SwitchKey>,
        &EventName<EventToken, &EventToken::EventKey>, &EventName<HostMenuTypeToken, &HostMenuTypeToken::EventId>,
        &Choice<ArithmeticOperatorToken, &ArithmeticOperatorToken::Operator>,
        &Choice<SwitchActionToken, &SwitchActionToken::SwitchAction>, &Choice<DirectionToken, &DirectionToken::Dir>,
        &Choice<FlashDisplayTypeToken, &FlashDisplayTypeToken::Type>,
        &Choice<PipoVfxTypeToken, &PipoVfxTypeToken::Type>, &Choice<OrderByToken, &OrderByToken::Type>,
        &Choice<DialogueSpeakerPositionToken, &DialogueSpeakerPositionToken::Type>, &YesOrNo, &IsSo, &FromPlayer,
        &SceneNumber, &Setting, &Pipo, &Pose>();
    return functions;
}

}

std::string TokenTexts::Of(const IPlayRuleParameterToken& token) const {
    // This check and the next go by a base that several classes can share, while the table needs
    // the exact type, so they come before the lookup.
    if (const auto* named = dynamic_cast<const IContextToken*>(&token)) {
        return Say(TextKey("$client.ContextSubType." + EnumName(named->GetContextId().ContextSubType)));
    }
    if (const auto* reference = dynamic_cast<const ConstantReference*>(&token)) {
        const auto& constant = Constants.Find(reference->ConstKey);
        // A constant that is gone gives a null name, which makes NameOf show the kind of the
        // token.
        return NameOf(token, constant ? &constant->Name : nullptr);
    }
    return Functions().Get(token)(*this, token);
}

std::string TokenTexts::NameOf(const IPlayRuleParameterToken& token, const std::string* name) const {
    // The name ends up inside rich text with colours, so it goes through AsWritten first. The name
    // of the kind is the program's own text and does not.
    return name ? RichTextHelper::AsWritten(*name) : _builder.GetParameterName(token.TokenType());
}

std::string TokenTexts::Say(const FormattedTextKey& text) const { return TextRepoUtils::Format(Names.TextRepo, text); }

}
