/*
 * Tests how maps, their constants and their settings are read, changed and stored. The Maps
 * fixture supplies two pieces of music, the properties built from them and a log to listen to;
 * Settings is the same fixture under another name. The tests of maps send packed maps through
 * PlayMapEdited and compare the result, or delete things and check that references to them are
 * emptied or renumbered. Those of constants need no fixture and work on repositories and single
 * constants.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "Base/Types/JsonConvertWrap.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Core/Tests/HeardLog.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleIterator.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleTypes.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Model/Tokens/StockTokens.h"

namespace Nimb::Game {

namespace {

class Maps : public testing::Test {
protected:
    PlayMapBgmTable bgm{
        {{PlayMapBgmKey("1"), "Calm", TextKey("$x.Calm")}, {PlayMapBgmKey("2"), "Fast", TextKey("$x.Fast")}}};
    // Has to stand after bgm: members are built in the order of their declaration, and this one
    // reads bgm.
    PlaySettingProperties properties{bgm};
    HeardLog log;
};

using Settings = Maps;

std::string ToJson(const PlayMapPacked& map) { return JsonConvertWrap::SerializePretty(map); }

bool IsFinished(const IPlayRuleParameterHolder& part) {
    // A parameter without a choice, or one whose choice was withdrawn by Restore, is a null token.
    return std::ranges::none_of(PlayRuleIterator::IterateParameters(part), [](auto* token) { return !token; });
}

void ExpectFinished(const PlayRuleSetEdited& ruleSet) {
    for (const auto& rule : ruleSet.Rules) {
        EXPECT_TRUE(IsFinished(*rule->Condition)) << EnumName(rule->Condition->Class().Type);
        for (const IPlayRuleAction* action : PlayRuleIterator::IterateActions(rule->Actions)) {
            EXPECT_TRUE(IsFinished(*action)) << EnumName(action->Class().Type);
        }
    }
}

}

TEST_F(Maps, OfTheSampleWorldAreTheSameAfterTheJourneyThroughTheEditor) {
    // Counts the .json files of both folders together, lest a run that finds none passes without
    // checking anything.
    int count = 0;
    for (const char* folder : {"PatchData/PlayMaps", "PlayMaps"}) {
        for (const auto& file : std::filesystem::directory_iterator(FindResource("SampleWorld") / folder)) {
            if (file.path().extension() != ".json") continue;
            SCOPED_TRACE(file.path().filename());
            std::ifstream stream(file.path());
            const auto packed = JsonConvertWrap::Deserialize<PlayMapPacked>(stream);
            PlayMapEdited map(packed, properties);
            // Both sides pass through the same serializer, so the layout of the file itself does
            // not matter.
            EXPECT_EQ(ToJson(packed), ToJson(map.Serialize()));

            // None speaks of anything that is not there.
            map.Restore();
            for (const auto& scene : map.Scenes) {
                scene->RestoreConstants();
                ExpectFinished(scene->RuleSet);
                for (const auto& stock : scene->Stocks) ExpectFinished(stock->RuleSet);
            }
            // Also catches changes by Restore that leave no token empty.
            EXPECT_EQ(ToJson(packed), ToJson(map.Serialize()));
            ++count;
        }
    }
    EXPECT_EQ(7, count);
    // Some faults, such as unreadable settings, are logged rather than thrown.
    EXPECT_EQ("", log.Take());
}

TEST_F(Maps, AreRefusedWhenAPartCannotBeRead) {
    const PlayRuleSetPacked noRules;
    const auto withStock = [&](std::string type, std::string appearance) {
        return PlayMapPacked{
            .Scenes = {{noRules, {{PlayStockKey(1), "Thing", std::move(type), std::move(appearance), noRules}}}}};
    };
    // Shows that the helper's map can be read, so the refusals of its variants below come from the
    // type or appearance.
    EXPECT_NO_THROW(PlayMapEdited(withStock("Prop", "12"), properties));
    // The faults in order: a prop's appearance that is no number, an unknown appearance of an
    // area, an unknown type of stock, a type that a variable cannot have, and a number constant
    // that is no number. Unlike an unreadable setting, one of them costs the whole map.
    const PlayMapPacked faulty[] = {withStock("Prop", "tree"),
                                    withStock("Area", "Visible"),
                                    withStock("Pipo", "1"),
                                    {.GlobalVariables = {{GlobalVariableKey(1), "Coins", "Text"}}},
                                    {.Scenes = {{PlayRuleSetPacked{{}, {{ConstantKey(1), "Far", "Number", "ten"}}}}}}};
    for (const PlayMapPacked& packed : faulty) EXPECT_THROW(PlayMapEdited(packed, properties), FormatException);
}

TEST_F(Maps, ForgetWhatIsDeleted) {
    PlayMapEdited map = PlayMapEdited::New();
    PlaySceneEdited& scene = *map.Scenes[0];
    PlayRuleSetEdited& ruleSet = scene.RuleSet;
    map.GlobalVariables.push_back(std::make_shared<PlayGlobalVariableEdited>());
    const auto number = ruleSet.Constants.Add<PlayConstantNumber>("Limit");
    const auto coin = ruleSet.Constants.Add<PlayConstantPropStock>("Coin");
    const auto field = ruleSet.Constants.Add<PlayConstantAreaStock>("Field");
    const auto firstCoin = ruleSet.Constants.Add<PlayConstantPropStockInstance>("First coin");

    // "If all players' points are at least the global score" hides the score two levels deep.
    ruleSet.Rules.push_back(std::make_shared<PlayRule>(PlayRuleConditionType::StartGame));
    PlayRule& rule = *ruleSet.Rules[0];
    rule.Actions.push_back(rule.CreateAction(PlayRuleTypes::GetActionType(PlayRuleActionType::IfPlayerScoreIs)));
    rule.Actions[0]->Set(2, NewToken<ComparisonOperatorToken>(PlayConditionOperator::Equal,
                                                              NewToken<NumberFromGlobalScoreToken>(
                                                                  NewToken<GlobalScoreToken>(GlobalVariableKey(0)))));
    rule.Actions.push_back(rule.CreateAction(PlayRuleTypes::GetActionType(PlayRuleActionType::Wait)));
    rule.Actions[1]->Set(0, NewToken<ConstNumberToken>(number->ConstId));

    const PlayRuleSetPacked noRules;
    // Area comes first and gets the stock id 0, Prop gets 1. The instances are added in the same
    // order, so Instances[1] belongs to the prop.
    for (const char* type : {"Area", "Prop"}) {
        const auto stock =
            IPlayStockEdited::Parse({scene.NextStockId(), type, type, type[0] == 'A' ? "Invisible" : "38", noRules});
        // In this order Worth gets the key 0 and Friend the key 1, to which the constants of the
        // instance below refer.
        stock->RuleSet.Constants.Add<PlayConstantNumber>("Worth");
        stock->RuleSet.Constants.Add<PlayConstantPropStock>("Friend");
        scene.Stocks.push_back(stock);
        auto& instance = *scene.Instances.emplace_back(std::make_shared<PlayPropInstancePacked>());
        // Of the three constants only Friend fits the stock: key 0 is a Number there, not a Text,
        // and key 3 does not exist. Friend's content is the id of the prop stock, which is added
        // only in the second pass, so restoring has to wait until after the loop.
        instance = {.InstanceId = scene.NextInstanceId(),
                    .StockId = stock->StockId,
                    .Constants = {{ConstantKey(0), "Once a name", "Text", "Coin"},
                                  {ConstantKey(1), "Friend", "Prop", "1"},
                                  {ConstantKey(3), "Gone", "Number", "5"}}};
    }
    field->StockId = PlayStockKey(0);
    coin->StockId = PlayStockKey(1);
    firstCoin->InstanceKey = scene.Instances[1]->InstanceId;

    // Nothing has been deleted yet, so only the misfit constants of the instances may go.
    map.Restore();
    scene.RestoreConstants();
    EXPECT_TRUE(ruleSet.ContainsVariableId(GlobalVariableKey(0)));
    EXPECT_TRUE(ruleSet.ContainsConst(number->ConstId));
    EXPECT_FALSE(ruleSet.ContainsScoreId(PlayerScoreKey(0)));
    EXPECT_TRUE(firstCoin->InstanceKey && coin->StockId && field->StockId);
    // Refers to the list within the first instance, which survives the deletions below, so it
    // shows the later state as well.
    const auto& own = scene.Instances[0]->Constants;
    ASSERT_EQ(1u, own.size());
    EXPECT_EQ("1", own[0].Content);

    map.GlobalVariables.clear();
    ruleSet.Constants.Remove(*number);
    // The last instance and the last stock are the prop's; those of the area stay.
    scene.Instances.pop_back();
    scene.Stocks.pop_back();
    map.Restore();
    scene.RestoreConstants();
    EXPECT_FALSE(ruleSet.ContainsVariableId(GlobalVariableKey(0)));
    EXPECT_FALSE(ruleSet.ContainsConst(number->ConstId));
    EXPECT_FALSE(firstCoin->InstanceKey || coin->StockId);
    EXPECT_TRUE(field->StockId);
    // The override itself stays, but the stock 1 it named is gone, and -1 is how the lack of a
    // choice is stored.
    EXPECT_EQ("-1", own[0].Content);
}

TEST_F(Maps, LeadToTheSameScenesAfterOneIsDeleted) {
    PlayMapEdited map = PlayMapEdited::New();
    map.Scenes.push_back(std::make_shared<PlaySceneEdited>());
    map.Scenes.push_back(std::make_shared<PlaySceneEdited>());
    // The rule belongs to scene 1, which itself moves to 0 by the deletion. Scenes and rules are
    // held by shared pointers, so the reference stays valid.
    auto& rule =
        *map.Scenes[1]->RuleSet.Rules.emplace_back(std::make_shared<PlayRule>(PlayRuleConditionType::StartGame));
    for (const int scene : {0, 1, 2}) {
        rule.Actions.push_back(rule.CreateAction(PlayRuleTypes::GetActionType(PlayRuleActionType::ChangeScene)));
        rule.Actions.back()->Set(0, NewToken<SceneIndexToken>(scene));
    }
    map.DeleteScene(0);
    const auto leadsTo = [&](std::size_t action) {
        const auto scene = std::dynamic_pointer_cast<SceneIndexToken>(rule.Actions[action]->Get(0));
        // The cast yields null for an emptied parameter, which is reported as -1.
        return scene ? scene->Value : -1;
    };
    EXPECT_EQ(-1, leadsTo(0)) << "It has to be chosen anew.";
    // What was scene 1 is now 0, and what was scene 2 is now 1.
    EXPECT_EQ(0, leadsTo(1));
    EXPECT_EQ(1, leadsTo(2));
}

TEST_F(Maps, GiveEachThingAnIdOfItsOwn) {
    PlayMapEdited map = PlayMapEdited::New();
    PlaySceneEdited& scene = *map.Scenes[0];
    EXPECT_EQ(PlayStockKey(0), scene.NextStockId());
    EXPECT_EQ(PlayInstanceKey(1), scene.NextInstanceId());
    for (const int stock : {4, 4, 2}) {
        // The id is asked for before the instance is added, so the three get 1, 2 and 3. Names are
        // numbered per stock, which is why stock 4 with two instances and stock 2 with one differ
        // below.
        PlayPropInstancePacked instance{.InstanceId = scene.NextInstanceId(), .StockId = PlayStockKey(stock)};
        instance.Name = scene.NextInstanceName(instance.StockId);
        scene.Instances.push_back(std::make_shared<PlayPropInstancePacked>(instance));
    }
    EXPECT_EQ(PlayInstanceKey(4), scene.NextInstanceId());
    EXPECT_EQ(2, scene.NextInstanceName(PlayStockKey(4)));
    EXPECT_EQ(1, scene.NextInstanceName(PlayStockKey(2)));
}

TEST(Constants, CanBeOverridden) {
    const auto makeRepo = [](std::initializer_list<std::array<const char*, 3>> constants) {
        std::vector<PlayConstantPacked> packed;
        // Only the first character is read, so ids have a single digit here.
        for (const auto& [id, type, content] : constants)
            packed.push_back({ConstantKey(id[0] - '0'), "Name", type, content});
        return PlayRuleConstantRepo(packed);
    };
    const auto contentsOf = [](const PlayRuleConstantRepo& repo) {
        std::string contents;
        // Follows the order of the repository, so comparing these texts checks the order too.
        for (const auto& constant : repo) contents += constant->ConstId.ToString() + "=" + constant->Content() + " ";
        return contents;
    };
    PlayRuleConstantRepo stock = makeRepo({{"0", "Text", "a"}, {"1", "Number", "5"}, {"2", "Number", "8"}});
    // Tells the stock's name from those of the overrides, which are all called "Name".
    stock.Get(ConstantKey(1)).Name = "Renamed";
    // The last one is a leftover of a constant whose id was given to another.
    const PlayRuleConstantRepo all =
        stock.OverrideWith(makeRepo({{"1", "Number", "7"}, {"9", "Text", "z"}, {"2", "Text", "y"}}));
    // 1 takes the new number, 2 keeps 8 because a Text cannot replace a Number, and 9, unknown to
    // the stock, is appended.
    EXPECT_EQ("0=a 1=7 2=8 9=z ", contentsOf(all));
    // The stock is unchanged, so overriding must not write to its constants.
    EXPECT_EQ("0=a 1=5 2=8 ", contentsOf(stock));
    EXPECT_EQ("Renamed", all.Get(ConstantKey(1)).Name);

    // 0 and 2 equal the stock's, and 9 has no counterpart there, so only 1 is stored.
    const auto stored = all.SerializeOverridesOf(stock);
    ASSERT_EQ(1u, stored.size());
    EXPECT_EQ("7", stored[0].Content);
    // Back to the stock's own value, which makes the override superfluous.
    all.Get<PlayConstantNumber>(ConstantKey(1)).Number = 5;
    EXPECT_TRUE(all.SerializeOverridesOf(stock).empty());
    EXPECT_THROW(all.Get<PlayConstantText>(ConstantKey(1)), InvalidCastException);
    EXPECT_THROW(all.Get(ConstantKey(5)), KeyNotFoundException);
}

TEST(Constants, KeepTheirValuesAsTexts) {
    // Texts keep their spaces. A key that names nothing is stored as -1, which covers -5 for a
    // Prop and 0 for a PropAppearance, while 0 is a proper key for an Area.
    const struct {
        std::string Type, Content, Stored;
    } cases[] = {{"Text", " 1 ", " 1 "},     {"Number", "-3", "-3"},        {"Area", "0", "0"},
                 {"Prop", "-5", "-1"},       {"PropAppearance", "0", "-1"}, {"PropAppearance", "1", "1"},
                 {"AreaInstance", "7", "7"}, {"PropInstance", "-1", "-1"}};
    for (const auto& [type, content, stored] : cases) {
        const PlayConstantPacked packed{ConstantKey(1), "Name", type, content};
        EXPECT_EQ(stored, IPlayConstant::Parse(packed)->Serialize().Content) << type;
        EXPECT_EQ(type, IPlayConstant::Parse(packed)->Serialize().ConstType);
    }
}

TEST_F(Settings, AreTheDefaultsUntilTheyAreChanged) {
    PlayMapSettings settings({}, properties);
    EXPECT_EQ(1, settings.TeamCount());
    EXPECT_EQ(12, settings.GetInt(GeneralSettingType::PlayerCount));
    EXPECT_EQ(DayNightStateType::FixedDay, settings.Get<DayNightStateType>(GeneralSettingType::DayNightState));
    EXPECT_EQ("$x.Calm", settings.Get(GeneralSettingType::BgmSelect));
    const PlaySettingParsedKey action(SettingTarget::Team1, PlayerSettingType::Action);
    EXPECT_EQ(PlayerActionType::MeleeAttack, settings.Get<PlayerActionType>(action));
    EXPECT_THROW(settings.GetIndex(GeneralSettingType::PlayerCount), InvalidCastException);
    EXPECT_THROW(settings.GetInt(GeneralSettingType::DayNightState), FormatException);
    // Asking for defaults must not store them.
    EXPECT_TRUE(settings.Serialize().empty());

    settings.Set(action, "RangeAttack");
    settings.Set({SettingTarget::Team3, PlayerSettingType::Run}, "Enabled");
    // Not among the options "1" to "6", so the count falls back to 1 although the text stays
    // stored.
    settings.Set(GeneralSettingType::TeamCount, "9");
    EXPECT_EQ(PlayerActionType::RangeAttack, settings.Get<PlayerActionType>(action));
    EXPECT_EQ(1, settings.TeamCount());
    // Removes Run of Team3. Action of Team1 and the general TeamCount remain, in the order in
    // which they were set.
    settings.TrimTeamSettings(2);
    ASSERT_EQ(2u, settings.Serialize().size());
    EXPECT_EQ("Team1/Action", settings.Serialize()[0].SettingKey.ToString());
    EXPECT_EQ("$client.PlayerSettingType.Action", action.ToTextKey().ToString());
}

TEST_F(Settings, ThatCannotBeReadAreLeftOut) {
    std::vector<PlayMapSettingPacked> packed;
    for (const char* key : {"General/TeamCount", "General/TeamCount", "Bogus/MoveSpeed", "General/Action", "Team1"}) {
        // The values count up from 2, so a TeamCount of 2 shows that the first of the two equal
        // keys is kept and the one with 3 refused.
        packed.push_back({PlaySettingKey(key), std::to_string(packed.size() + 2)});
    }
    const PlayMapSettings settings(packed, properties);
    EXPECT_EQ(2, settings.TeamCount());
    EXPECT_EQ(1u, settings.Stored().Count());
    // One line for each entry left out: the repeated key, the unknown target, the players' setting
    // under General and the key without a second name.
    EXPECT_EQ(4, std::ranges::count(log.Take(), '\n'));
}

}
