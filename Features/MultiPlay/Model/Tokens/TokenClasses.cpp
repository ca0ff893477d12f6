/*
 * Builds the table that links each token class to its words, its fields and a way to create it.
 * Class<Token> turns the member pointers in Token::Fields into plain function pointers, which
 * convert through ToWord and FromWord or pass nested tokens on. All holds the finished table, and
 * both forms of Of search it, by dynamic type or by ParameterType. What ToWord writes, FromWord
 * must be able to read.
 */
#include <typeindex>
#include <unordered_map>

#include "Base/Types/EnumHelper.h"
#include "Engine/Core/Text.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Model/Tokens/StockTokens.h"
#include "Features/MultiPlay/Model/Tokens/TokenClass.h"

namespace Nimb::Game {

namespace {

std::string ToWord(const std::string& text) { return text; }
std::string ToWord(bool value) { return value ? "True" : "False"; }
std::string ToWord(int number) { return std::to_string(number); }
// Being no template, this is preferred to the one for enums below. Equal is stored as "Equals",
// and the other operators under their own names.
std::string ToWord(PlayConditionOperator comparison) {
    if (!IsDeclared(comparison)) throw ArgumentOutOfRangeException("Operator");
    return comparison == PlayConditionOperator::Equal ? "Equals" : EnumName(comparison);
}
template <class Value>
    requires std::is_enum_v<Value>
std::string ToWord(Value value) {
    return EnumName(value);
}
template <IIntLike Key>
std::string ToWord(Key key) {
    return key.ToString();
}

void FromWord(const std::string& word, std::string& text) { text = word; }
void FromWord(const std::string& word, bool& value) {
    value = EqualsIgnoreCase(word, "True");
    // The value is false by now for both "False" and an unknown word, so only the second may
    // throw.
    if (!value && !EqualsIgnoreCase(word, "False")) throw FormatException(word);
}
void FromWord(const std::string& word, int& number) {
    const auto read = ParseInt(word);
    if (!read) throw FormatException(word);
    number = *read;
}
template <class Value>
    requires std::is_enum_v<Value>
void FromWord(const std::string& word, Value& value) {
    const auto read = ParseEnum<Value>(word);
    if (!read) throw FormatException(word);
    value = *read;
}
void FromWord(const std::string& word, PlayConditionOperator& comparison) {
    // Naming the template argument picks the enum template. A plain call would come back to this
    // overload without end.
    FromWord<PlayConditionOperator>(word == "Equals" ? "Equal" : word, comparison);
}
template <IIntLike Key>
void FromWord(const std::string& word, Key& key) {
    int number = 0;
    // Keys are read as whole numbers, so a word that is no number throws before the key is
    // changed.
    FromWord(word, number);
    key = Key(number);
}

// The parameter has no name, as it serves only to deduce the type of the field. The lambdas use
// Member, a template argument, because a lambda with captures could not become a function pointer.
template <class Token, auto Member, class Value, class Owner>
TokenField WordField(Value Owner::*) {
    return {.GetWord =
                [](const IPlayRuleParameterToken& owner) { return ToWord(static_cast<const Token&>(owner).*Member); },
            .SetWord = [](IPlayRuleParameterToken& owner,
                          const std::string& word) { FromWord(word, static_cast<Token&>(owner).*Member); }};
}
// More specialised than the overload above, so it is chosen for fields that are shared pointers.
// Setting Type is what marks the field as a parameter.
template <class Token, auto Member, class Inner, class Owner>
TokenField WordField(std::shared_ptr<Inner> Owner::*) {
    return {.Type = &ParameterType::Of<Inner>(),
            .GetToken = [](const IPlayRuleParameterToken& owner) -> std::shared_ptr<IPlayRuleParameterToken> {
                return static_cast<const Token&>(owner).*Member;
            },
            .SetToken =
                [](IPlayRuleParameterToken& owner, std::shared_ptr<IPlayRuleParameterToken> token) {
                    // Nothing is checked here. Callers make sure of the type first, as
                    // IPlayRuleParameterToken::Set does with Check and the converter with Holds.
                    static_cast<Token&>(owner).*Member = std::static_pointer_cast<Inner>(std::move(token));
                }};
}

template <class Token, auto... Members>
std::vector<TokenField> FieldsOf(TokenFields<Members...>) {
    // The pack expands in the order of Token::Fields, which so becomes the order of the words.
    return {WordField<Token, Members>(Members)...};
}

template <class Token>
TokenClass Class(std::string prefix, std::optional<PlayVariableType> variableType = {}) {
    TokenClass made{.Type = &ParameterType::Of<Token>(),
                    .Create = []() -> std::shared_ptr<IPlayRuleParameterToken> { return std::make_shared<Token>(); },
                    .Prefix = std::move(prefix),
                    .VariableType = variableType,
                    .Fields = FieldsOf<Token>(typename Token::Fields())};
    // Keeps the fields whose Type is not null. RandomSelectPlayerInTeamToken has three fields but
    // one parameter, its team.
    std::ranges::copy_if(made.Fields, std::back_inserter(made.Parameters), &TokenField::Type);
    return made;
}

// Makes one token of each class, because typeid needs an object to give its dynamic type. The
// pointers stay valid since the vector in All is static and const.
std::unordered_map<std::type_index, const TokenClass*> IndexByType() {
    std::unordered_map<std::type_index, const TokenClass*> index;
    for (const TokenClass& tokenClass : TokenClass::All()) {
        const auto made = tokenClass.Create();
        const IPlayRuleParameterToken& token = *made;
        index.emplace(typeid(token), &tokenClass);
    }
    return index;
}

}

const std::vector<TokenClass>& TokenClass::All() {
    // A class must be listed here to be written, read or asked for its parameters. Classes that
    // share a prefix each need a variable type: "GlobalVariable" is followed by "Int" or "Bool".
    // Changing a prefix makes words already stored under the old one unreadable.
    static const std::vector<TokenClass> classes{
        Class<PlayerInContextToken>("PlayerInContext"),
        Class<AreaInstanceInContextToken>("AreaInContext"),
        Class<PropInstanceInContextToken>("PropInContext"),
        Class<NumberInContextToken>("NumberInContext"),
        Class<AllPlayersToken>("AllPlayers"),
        Class<AllPlayersInTeamToken>("AllPlayersInTeam"),
        Class<RandomSelectPlayerToken>("RandomSelectPlayer"),
        Class<RandomSelectPlayerInTeamToken>("RandomSelectPlayerInTeam"),
        Class<PropAppearanceToken>("PropAppearanceKey"),
        Class<ComparisonOperatorToken>(""),
        Class<RawNumberToken>(""),
        Class<ConstNumberToken>("ConstNumber"),
        Class<ConstTextToken>("ConstText"),
        Class<ConstAreaStockToken>("ConstArea"),
        Class<ConstAreaStockInstanceToken>("ConstAreaInstance"),
        Class<ConstPropStockToken>("ConstProp"),
        Class<ConstPropStockInstanceToken>("ConstPropInstance"),
        Class<ConstPropAppearanceToken>("ConstPropAppearance"),
        Class<InstanceFromConstAreaStockToken>("AreaInstanceFromStock"),
        Class<InstanceFromConstAreaStockInstanceToken>("InstanceFromConstAreaStockInstance"),
        Class<InstanceFromConstPropStockToken>("PropInstanceFromStock"),
        Class<InstanceFromConstPropStockInstanceToken>("InstanceFromConstPropStockInstance"),
        Class<PlayerScoreToken>("PlayerScore", PlayVariableType::Int),
        Class<NumberFromGlobalScoreToken>("NumberFromGlobalScore"),
        Class<NumberFromPlayerScoreToken>("NumberFromPlayerScore"),
        Class<PlayerSwitchToken>("PlayerScore", PlayVariableType::Bool),
        Class<GlobalScoreToken>("GlobalVariable", PlayVariableType::Int),
        Class<GlobalSwitchToken>("GlobalVariable", PlayVariableType::Bool),
        Class<EventToken>("Event"),
        Class<ArithmeticOperatorToken>("Arithmetic"),
        Class<HostMenuTypeToken>("HostMenuType"),
        Class<TeamToken>("Team"),
        Class<SwitchActionToken>("SwitchAction"),
        Class<BooleanToken>(""),
        Class<EqualsToken>("EqualsBool"),
        Class<DirectionToken>("Direction"),
        Class<PlayerBasedDirectionToken>("PlayerBasedDirection"),
        Class<FlashDisplayTypeToken>("FlashDisplay"),
        Class<PipoVfxTypeToken>("PipoVfx"),
        Class<OrderByToken>("OrderBy"),
        Class<SceneIndexToken>("SceneIndex"),
        Class<RandomSelectNumberToken>("RandomSelectNumber"),
        Class<PlayerSettingToken>("PlayerSetting"),
        Class<PerkPipoToken>("PerkPipo"),
        Class<DialogueSpeakerPositionToken>("DialoguePosition"),
        Class<DialogueSpeakerPoseToken>("DialoguePose")};
    return classes;
}

const TokenClass& TokenClass::Of(const IPlayRuleParameterToken& token) {
    // Built at the first call and then kept. Only the exact class matches, so a class derived from
    // a listed one is not found.
    static const auto index = IndexByType();
    const auto found = index.find(typeid(token));
    if (found == index.end()) throw ArgumentOutOfRangeException("token");
    return *found->second;
}

const TokenClass& TokenClass::Of(const ParameterType& type) {
    // Compares addresses, which works because ParameterType::Of keeps one object for each class.
    // An interface has no entry and throws.
    const auto found = std::ranges::find(All(), &type, &TokenClass::Type);
    if (found == All().end()) throw ArgumentOutOfRangeException(type.Name);
    return *found;
}

}
