/*
 * Turns words into tokens and back and checks that nothing is lost on the way. Reader splits a
 * line into words, the converter's Next takes as many as one token needs, and WordsOf writes a
 * token out again for comparison. The tests cover a sample of each registered token type, damaged
 * or endless input, and the type checks on setting parameters. HeardLog gathers what is logged
 * while it lives, so it has to be created before the reading that it is to watch.
 */
#include <gmock/gmock.h>

#include "Engine/Core/Tests/HeardLog.h"
#include "Engine/Core/Text.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleTypes.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Model/Tokens/PlayRuleParameterConverter.h"
#include "Features/MultiPlay/Model/Tokens/StockTokens.h"

namespace Nimb::Game {

namespace {

// Words are split at single spaces, so no sample can have a space within a word.
PlayRuleParameterConverter Reader(std::string_view words) { return PlayRuleParameterConverter(Split(words, ' ')); }

// A null token is written as Null, which lets the tests compare missing tokens as text too.
std::string WordsOf(const std::shared_ptr<IPlayRuleParameterToken>& token) {
    return Join(" ", PlayRuleParameterConverter().Add(token.get()).Build());
}

}

// Files, the server and all players of a room hold these words.
TEST(Tokens, AreTheSameAfterTheJourneyThroughAFile) {
    // The order matters: it must be that of PlayRuleTypes::ParameterTokenTypes(), with samples of
    // one type side by side, because the types seen are compared with that list at the end. A new
    // token type needs a sample at its own position here and a higher count below.
    const std::vector<std::pair<const ParameterType*, std::string>> all{
        {&ParameterType::Of<PlayerInContextToken>(), "PlayerInContext CollidedPlayer -1"},
        {&ParameterType::Of<AreaInstanceInContextToken>(), "AreaInContext EachAreaInstance 4"},
        {&ParameterType::Of<PropInstanceInContextToken>(), "PropInContext ThisPropInstance -1"},
        {&ParameterType::Of<NumberInContextToken>(), "NumberInContext IndexNumber 2"},
        {&ParameterType::Of<AllPlayersToken>(), "AllPlayers"},
        {&ParameterType::Of<AllPlayersInTeamToken>(), "AllPlayersInTeam Team Team2"},
        {&ParameterType::Of<RandomSelectPlayerToken>(), "RandomSelectPlayer Percentage 50"},
        {&ParameterType::Of<RandomSelectPlayerInTeamToken>(), "RandomSelectPlayerInTeam Team Team6 Count 3"},
        {&ParameterType::Of<PropAppearanceToken>(), "PropAppearanceKey 38"},
        {&ParameterType::Of<ComparisonOperatorToken>(), "Equals 7"},
        {&ParameterType::Of<ComparisonOperatorToken>(), "GreaterThanOrEqualTo RandomSelectNumber 1 6"},
        {&ParameterType::Of<RawNumberToken>(), "-12"},
        {&ParameterType::Of<ConstNumberToken>(), "ConstNumber 4"},
        {&ParameterType::Of<ConstTextToken>(), "ConstText 5"},
        {&ParameterType::Of<ConstAreaStockToken>(), "ConstArea 1"},
        {&ParameterType::Of<ConstAreaStockInstanceToken>(), "ConstAreaInstance 1"},
        {&ParameterType::Of<ConstPropStockToken>(), "ConstProp 1"},
        {&ParameterType::Of<ConstPropStockInstanceToken>(), "ConstPropInstance 1"},
        {&ParameterType::Of<ConstPropAppearanceToken>(), "ConstPropAppearance 1"},
        {&ParameterType::Of<InstanceFromConstAreaStockToken>(), "AreaInstanceFromStock ConstArea 2"},
        {&ParameterType::Of<InstanceFromConstAreaStockInstanceToken>(),
         "InstanceFromConstAreaStockInstance ConstAreaInstance 2"},
        {&ParameterType::Of<InstanceFromConstPropStockToken>(), "PropInstanceFromStock ConstProp 2"},
        {&ParameterType::Of<InstanceFromConstPropStockInstanceToken>(),
         "InstanceFromConstPropStockInstance ConstPropInstance 2"},
        {&ParameterType::Of<PlayerScoreToken>(), "PlayerScore Int 2"},
        {&ParameterType::Of<NumberFromGlobalScoreToken>(), "NumberFromGlobalScore GlobalVariable Int 4"},
        {&ParameterType::Of<NumberFromPlayerScoreToken>(),
         "NumberFromPlayerScore PlayerInContext EachPlayer 3 PlayerScore Int 1"},
        {&ParameterType::Of<PlayerSwitchToken>(), "PlayerScore Bool 3"},
        {&ParameterType::Of<GlobalScoreToken>(), "GlobalVariable Int 2"},
        {&ParameterType::Of<GlobalSwitchToken>(), "GlobalVariable Bool 2"},
        {&ParameterType::Of<EventToken>(), "Event 1"},
        {&ParameterType::Of<ArithmeticOperatorToken>(), "Arithmetic Divide"},
        {&ParameterType::Of<HostMenuTypeToken>(), "HostMenuType 1"},
        {&ParameterType::Of<TeamToken>(), "Team Team1"},
        {&ParameterType::Of<SwitchActionToken>(), "SwitchAction Toggle"},
        {&ParameterType::Of<BooleanToken>(), "False"},
        {&ParameterType::Of<EqualsToken>(), "EqualsBool True"},
        {&ParameterType::Of<DirectionToken>(), "Direction Forward"},
        {&ParameterType::Of<PlayerBasedDirectionToken>(), "PlayerBasedDirection AllPlayers AwayFromPlayer"},
        {&ParameterType::Of<FlashDisplayTypeToken>(), "FlashDisplay Go"},
        {&ParameterType::Of<PipoVfxTypeToken>(), "PipoVfx Green"},
        {&ParameterType::Of<OrderByToken>(), "OrderBy Ascending"},
        {&ParameterType::Of<SceneIndexToken>(), "SceneIndex 2"},
        {&ParameterType::Of<RandomSelectNumberToken>(), "RandomSelectNumber 1 6"},
        {&ParameterType::Of<PlayerSettingToken>(), "PlayerSetting JumpHeight 200"},
        {&ParameterType::Of<PerkPipoToken>(), "PerkPipo 77"},
        {&ParameterType::Of<DialogueSpeakerPositionToken>(), "DialoguePosition Right"},
        {&ParameterType::Of<DialogueSpeakerPoseToken>(), "DialoguePose 42"}};

    const HeardLog log;
    std::vector<const ParameterType*> seen;
    for (const auto& [type, words] : all) {
        // The 99 is a marker behind the token. It is read next only if the token took exactly its
        // own words, neither one too few nor one too many.
        PlayRuleParameterConverter reader = Reader(words + " 99");
        const auto token = reader.Next();
        ASSERT_TRUE(token) << words;
        EXPECT_EQ(type->Name, token->TokenType().Name);
        EXPECT_EQ(words, WordsOf(token));
        EXPECT_EQ("99", WordsOf(reader.Next())) << words;
        // Samples of the same type in a row count once: 47 samples, two of them comparisons, give
        // 46 types.
        if (seen.empty() || seen.back() != type) seen.push_back(type);

        // What is in it may still be missing.
        if (token->Count() == 0 || type == &ParameterType::Of<RandomSelectNumberToken>()) continue;
        // Empties each parameter that is a token itself; plain values such as enumerators stay.
        // "Equals 7" becomes "Equals Null", and this must survive reading and writing as well.
        for (int i = 0; i < token->Count(); ++i) token->Set(i, nullptr);
        const std::string unfinished = WordsOf(token);
        EXPECT_THAT(unfinished, testing::HasSubstr("Null"));
        EXPECT_EQ(unfinished, WordsOf(Reader(unfinished).Next()));
    }
    EXPECT_EQ(PlayRuleTypes::ParameterTokenTypes(), seen);
    EXPECT_EQ(46u, seen.size());
    // Nothing may have been logged for any sample, the unfinished ones included. Null is a valid
    // word and no damage.
    EXPECT_EQ("", log.Text());
}

// Every case asks for a player token and gets null along with a message. What counts is where
// reading goes on afterwards, since words lost there would shift all later parameters.
TEST(Tokens, CostNoMoreThanOneParameterWhenDamaged) {
    const struct {
        std::string Words;
        // What the following read must give. In "PlayerInContext Nobody -1" the name and the bad
        // enumerator are used up and -1 is read as a number. "Team Team2 4" holds a sound token of
        // the wrong type, which is skipped whole. After a lone "ConstNumber" no words are left,
        // hence Null.
        std::string Next;
    } cases[] = {{"NoSuchToken 5", "5"},        {"PlayerInContext Nobody -1", "-1"},
                 {"PlayerScore Text 3", "3"},   {"ConstNumber many 4", "4"},
                 {"EqualsBool perhaps 4", "4"}, {"Team Team2 4", "4"},
                 {"ConstNumber", "Null"},       {"Equal 7", "7"}};
    for (const auto& [words, next] : cases) {
        HeardLog log;
        PlayRuleParameterConverter reader = Reader(words);
        EXPECT_EQ(nullptr, reader.Next<IPlayerTypeToken>()) << words;
        // Take returns the text and empties the log, unlike Text, which is enough where the log is
        // read once.
        EXPECT_NE("", log.Take()) << words;
        EXPECT_EQ(next, WordsOf(reader.Next())) << words;
    }

    HeardLog log;
    // NextNotNull throws where Next returns null, but the message about the wrong type is logged
    // all the same.
    EXPECT_THROW(Reader("ConstNumber 4").NextNotNull<IPlayerTypeToken>(), ParameterIsNullException);
    EXPECT_EQ(
        "[PlayRuleParameterConverter] 파라미터의 타입이 유효하지 않습니다. expected: IPlayerTypeToken, actual: "
        "ConstNumberToken\n",
        log.Take());
    // Running out of words before a token begins gives null silently. Running out in the middle of
    // one is logged, as the lone "ConstNumber" above shows.
    EXPECT_EQ(nullptr, PlayRuleParameterConverter().Next<IPlayerTypeToken>());
    EXPECT_EQ("", log.Take());

    // A map from somewhere else must not end the game.
    std::vector<std::string> endless(100'000, "Equals");
    // Each Equals wants a number and finds another Equals instead. A reader that went one call
    // deeper for every word would nest 100,000 calls and could exhaust the stack.
    EXPECT_NE(nullptr, PlayRuleParameterConverter(endless).Next<ComparisonOperatorToken>());
    // This token refuses to be written with an end missing, which is why the round trip above
    // leaves it out when it empties parameters.
    EXPECT_THROW(WordsOf(NewToken<RandomSelectNumberToken>(nullptr, nullptr)), MissingObjectException);
}

TEST(Tokens, TakeOnlyParametersOfTheirType) {
    const auto comparison =
        NewToken<ComparisonOperatorToken>(PlayConditionOperator::LessThan, NewToken<RawNumberToken>(3));
    // The operator is a plain value and no parameter, so only the operand is counted, at index 0.
    ASSERT_EQ(1, comparison->Count());
    EXPECT_EQ(ParameterType::Of<INumberTypeToken>(), comparison->GetType(0));
    EXPECT_THROW(comparison->Set(0, NewToken<AllPlayersToken>()), InvalidCastException);
    // Set passes over an index beyond the last parameter without checking the type, whereas Get
    // throws for the same index.
    comparison->Set(1, NewToken<AllPlayersToken>());
    EXPECT_EQ("LessThan 3", WordsOf(comparison));
    EXPECT_THROW(comparison->Get(1), ArgumentOutOfRangeException);

    std::vector<std::string> directions;
    for (const ParameterType* type : PlayRuleTypes::ParameterTokenTypes()) {
        // Accepts asks whether a token type fits a parameter declared with the interface, so both
        // kinds of direction can fill the same place.
        if (ParameterType::Of<IDirectionTypeToken>().Accepts(*type)) directions.push_back(type->Name);
    }
    EXPECT_THAT(directions, testing::ElementsAre("DirectionToken", "PlayerBasedDirectionToken"));
}

}
