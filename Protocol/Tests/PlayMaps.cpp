/*
 * Sends a play map to bytes and back and compares the two as JSON, then checks that incomplete
 * maps are refused in both directions. MakeMap supplies the sample for both tests.
 */
#include "Protocol/PlayMaps.h"

#include <gmock/gmock.h>

#include "Base/Types/JsonConvertWrap.h"
#include "Engine/Core/Errors.h"
#include "Protocol/Entities/MultiMode.pb.h"

namespace Nimb::Protocol {

using namespace Engine;
using namespace Base;

namespace {

// The first scene has rules, a stock and two instances, and the second has just rules, so filled
// and empty lists both make the journey.
PlayMapPacked MakeMap() {
    const PlayRuleSetPacked ruleSet{
        {{PlayRuleConditionPacked{"Touch", {"Me"}}, {2, 1}, {{1, "Wait", {"3", "s"}, {4}}, {2, "Jump", {}, {}}}}},
        {{ConstantKey(9), "Speed", "Number", "2.5"}}};
    const PlayPropInstancePacked instance{PlayInstanceKey(5), 6, PlayStockKey(7), {1, 2, 3}, {4, 5, 6}, {0, 1, 0, 0},
                                          ruleSet.Constants};
    return {.MinChunk2 = {-3, 5},
            .MaxChunk2 = {4, 12},
            .Scenes = {{ruleSet, {{PlayStockKey(7), "Tree", "Prop", "12", ruleSet}}, {instance, instance}}, {ruleSet}},
            .GlobalVariables = {{GlobalVariableKey(1), "Coins", "Number"}},
            .PlayerScores = {{PlayerScoreKey(2), "Points", "Number"}},
            .Events = {{PlayEventKey(3), "Start", "Event"}},
            .Settings = {{PlaySettingKeys::PlayerCount, "4"}}};
}

}

TEST(PlayMaps, AreTheSameAfterTheJourney) {
    PlayMapPacked map = MakeMap();
    // Taken before the version is set. The bytes do not carry it, so the map that comes back has
    // the default version again and matches this text.
    const std::string json = JsonConvertWrap::Serialize(map);
    map.Version = 3;
    EXPECT_EQ(json, JsonConvertWrap::Serialize(ToPlayMap(ToBytes(map))));
    EXPECT_EQ(ToBytes(map), ToBytes(MakeMap()));

    const ProtoMultiModePlayMapRule message = ToProto(map);
    EXPECT_EQ(-3, message.chunkrect().min().x());
    // The second number of a chunk pair travels as z: {4, 12} gives 12 here.
    EXPECT_EQ(12, message.chunkrect().max().z());
    EXPECT_EQ("Touch", message.scenes(0).ruleset().rules(0).condition().actiontype());
}

TEST(PlayMaps, AreRefusedWhenTheyLackAPart) {
    EXPECT_THROW(ToPlayMap("no map"), FormatException);
    EXPECT_THROW(ToPlayMap(""), FormatException);
    ProtoMultiModePlayMapRule message = ToProto(MakeMap());
    // Damages the second instance, so a check of the first one alone would not notice.
    message.mutable_scenes(0)->mutable_instances(1)->clear_scale();
    EXPECT_THROW(FromProto(message), FormatException);
    // One scene with a default rule set, and so without rules.
    EXPECT_THROW(ToProto({.Scenes = {{}}}), MissingObjectException);
}

}
