/*
 * Tokens are flattened depth first into a list of words and rebuilt from it, both driven by the
 * field lists in TokenClass. Add writes prefix, variable type and fields, and Read takes them back
 * in that same order. Reading moves _index forward and never back, and TryRead turns an exception
 * at its own level into null.
 */
#include "Features/MultiPlay/Model/Tokens/PlayRuleParameterConverter.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Text.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Model/Tokens/TokenClass.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger parameterLogger("PlayRuleParameterConverter");
// Holds the place of a token that is not there, so that the fields after it still line up when
// read.
const std::string missingToken = "Null";
// Authors nest tokens three levels deep. Damaged words must not nest them until the stack is full.
constexpr int maxTokenDepth = 8;

// Other tokens with gaps are written with "Null" in them; this one is refused before its own words
// are added.
void CheckIsWhole(const IPlayRuleParameterToken& token) {
    const auto* random = dynamic_cast<const RandomSelectNumberToken*>(&token);
    if (random && !(random->NumberA && random->NumberB))
        throw MissingObjectException("A random number needs two ends.");
}

// Those without a prefix are known by their first field.
const ParameterType* TypeWithoutPrefix(const std::string& word) {
    static const std::vector<std::string> comparisons{"Equals", "LessThan", "LessThanOrEqualTo", "GreaterThan",
                                                      "GreaterThanOrEqualTo"};
    // The classes found here have an empty prefix, so the word tested is also the value of their
    // first field. A new class with an empty prefix has to be recognised here.
    if (ParseInt(word)) return &ParameterType::Of<RawNumberToken>();
    if (EqualsIgnoreCase(word, "True") || EqualsIgnoreCase(word, "False")) return &ParameterType::Of<BooleanToken>();
    return Contains(comparisons, word) ? &ParameterType::Of<ComparisonOperatorToken>() : nullptr;
}

}

// An AllPlayersInTeamToken without a team becomes "AllPlayersInTeam", "Null".
PlayRuleParameterConverter& PlayRuleParameterConverter::Add(const IPlayRuleParameterToken* token) {
    if (!token) {
        _parameter.push_back(missingToken);
        return *this;
    }
    CheckIsWhole(*token);
    const TokenClass& tokenClass = TokenClass::Of(*token);
    if (!tokenClass.Prefix.empty()) _parameter.push_back(tokenClass.Prefix);
    if (tokenClass.VariableType) _parameter.push_back(EnumName(*tokenClass.VariableType));
    for (const TokenField& field : tokenClass.Fields) {
        if (field.Type) {
            Add(field.GetToken(*token).get());
        } else {
            _parameter.push_back(field.GetWord(*token));
        }
    }
    return *this;
}

std::shared_ptr<IPlayRuleParameterToken> PlayRuleParameterConverter::Next() { return TryRead(0); }

std::shared_ptr<IPlayRuleParameterToken> PlayRuleParameterConverter::Next(const ParameterType& type) {
    return Next(type, 0);
}

// A token of the wrong class is dropped, but its words stay consumed, so reading goes on behind
// it.
std::shared_ptr<IPlayRuleParameterToken> PlayRuleParameterConverter::Next(const ParameterType& type, int depth) {
    auto token = TryRead(depth);
    if (!token || type.Holds(*token)) return token;
    parameterLogger.Error("파라미터의 타입이 유효하지 않습니다. expected: " + type.Name +
                          ", actual: " + token->TokenType().Name);
    return nullptr;
}

// Looks through parameters at every depth, since a token can be there while one nested in it is
// null.
bool PlayRuleParameterConverter::IsFinished(const IPlayRuleParameterToken* token) {
    if (!token) return false;
    for (int i = 0; i < token->Count(); ++i) {
        if (!IsFinished(token->Get(i).get())) return false;
    }
    return true;
}

std::shared_ptr<IPlayRuleParameterToken> PlayRuleParameterConverter::TryRead(int depth) {
    try {
        // The end of the words gives null without a log entry.
        return _index < _parameter.size() ? Read(depth) : nullptr;
    } catch (...) {
        parameterLogger.Exception(std::current_exception());
        return nullptr;
    }
}

std::shared_ptr<IPlayRuleParameterToken> PlayRuleParameterConverter::Read(int depth) {
    // Depths 0 to 8 are read. At 9 this throws before a word is taken, and the field one level up
    // becomes null.
    if (depth > maxTokenDepth) throw InvalidOperationException("Parameters are nested too deeply.");
    if (_parameter[_index] == missingToken) {
        ++_index;
        return nullptr;
    }
    const TokenClass& tokenClass = ReadClass();
    auto token = tokenClass.Create();
    for (const TokenField& field : tokenClass.Fields) {
        if (field.Type) {
            field.SetToken(*token, Next(*field.Type, depth + 1));
        } else {
            field.SetWord(*token, ReadWord());
        }
    }
    return token;
}

const TokenClass& PlayRuleParameterConverter::ReadClass() {
    const std::string& word = _parameter[_index];
    // _index stays put, because the word has yet to be read as a field.
    if (const ParameterType* type = TypeWithoutPrefix(word)) return TokenClass::Of(*type);
    ++_index;
    const auto sameWord = [&](const TokenClass& tokenClass) { return tokenClass.Prefix == word; };
    const TokenClass* found = TryGet(TokenClass::All(), sameWord);
    // An empty word would match the classes whose prefix is empty, so it is refused.
    if (!found || word.empty()) throw InvalidOperationException(word);
    if (!found->VariableType) return *found;

    const std::string& type = ReadWord();
    // With "PlayerScore", "Bool" the first search stops at PlayerScoreToken, and this one goes on
    // to PlayerSwitchToken.
    found = TryGet(TokenClass::All(), [&](const TokenClass& tokenClass) {
        return sameWord(tokenClass) && tokenClass.VariableType == ParseEnum<PlayVariableType>(type);
    });
    if (!found) throw ArgumentOutOfRangeException(type);
    return *found;
}

const std::string& PlayRuleParameterConverter::ReadWord() {
    if (_index >= _parameter.size()) throw IndexOutOfRangeException("The parameters end too early.");
    return _parameter[_index++];
}

}
