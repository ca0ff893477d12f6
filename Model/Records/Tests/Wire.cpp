/*
 * Checks the conversions between protocol messages and the model's own types. Enums are compared
 * by name or by a round trip, so an unmatched value shows up here, and values outside the known
 * ones must throw. Other cases cover fields that are unset or count in certain states alone, and
 * texts that carry a meaning, such as robot names and error ids.
 */
#include <gmock/gmock.h>

#include "Base/Geometry/SegmentPlacement.h"
#include "Base/Records/BuildingBlueprint.h"
#include "Base/Types/AbilityLevelMap.h"
#include "Engine/Core/Log.h"
#include "Model/Records/Players/UserSummaries.h"
#include "Model/Records/Wire/Amounts.h"
#include "Model/Records/Wire/Blueprints.h"
#include "Model/Records/Wire/Errors.h"
#include "Model/Records/Wire/Segments.h"
#include "Model/Records/Wire/Users.h"
#include "Model/Records/Wire/Villages.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"
#include "Protocol/Entities/SimpleUser.pb.h"

namespace Nimb::Model {

using testing::Pair;

TEST(Wire, FindsTheCurrencyByItsName) {
    google::protobuf::RepeatedPtrField<Protocol::ProtoCurrencyInfo> infos;
    auto& pieces = *infos.Add();
    pieces.set_currencytype(Protocol::ProtoCurrencyType::BlockPiece);
    pieces.set_freeamount(7);
    pieces.set_paidamount(3);
    // The pair is the free amount, then the paid one. A currency that is not in the list gives 0
    // and 0.
    EXPECT_THAT(GetCurrency(infos, CurrencyType::BlockPiece), Pair(7, 3));
    EXPECT_THAT(GetCurrency(infos, CurrencyType::Crystal), Pair(0, 0));
    // An unknown currency in the list throws even when another one is asked for; it is not passed
    // over.
    infos.Add()->set_currencytype(static_cast<Protocol::ProtoCurrencyType>(7));
    EXPECT_THROW(GetCurrency(infos, CurrencyType::Crystal), ArgumentOutOfRangeException);
}

TEST(Wire, NumbersBuildingsAndTheirStatesAsTheServerDoes) {
    // Going through all building types means that a new one without a namesake in the protocol
    // fails here.
    for (const BuildingType type : BuildingTypeUtils::All) {
        EXPECT_EQ(EnumName(type), ProtoSegmentUseType_Name(Marshal(type)));
        EXPECT_EQ(type, GetBuildingType(Marshal(type)));
    }
    for (const auto type :
         {BlueprintRewardType::Registration, BlueprintRewardType::SellReward, BlueprintRewardType::GradeUp}) {
        // The protocol's names carry the prefix Blueprint, which is added before comparing.
        EXPECT_EQ("Blueprint" + EnumName(type), ProtoBlueprintRewardType_Name(Marshal(type)));
        EXPECT_EQ(type, Unmarshal(Marshal(type)));
    }
    EXPECT_EQ(SegmentState::UnderConstruction, GetState(Protocol::Constructing));
    EXPECT_EQ(SegmentState::Archived, GetState(Protocol::Archive));
    EXPECT_TRUE(IsClosed(Protocol::Renovation));
    EXPECT_FALSE(IsClosed(Protocol::ProtoSegmentState::Running));
    // An archived segment is neither open nor closed, so the question itself is refused.
    EXPECT_THROW(IsClosed(Protocol::Archive), ArgumentOutOfRangeException);
    // Archived can be read from the server's state, as above, but not turned back into one.
    EXPECT_THROW(GetState(SegmentState::Archived), ArgumentOutOfRangeException);
    EXPECT_THROW(GetState(Protocol::Remove), ArgumentOutOfRangeException);
}

TEST(Wire, ReadsWhereABuildingStandsAndWhenItIsDone) {
    Protocol::ProtoSegment segment;
    segment.mutable_chunksize()->set_width(3);
    segment.mutable_chunksize()->set_length(5);
    segment.set_rotationcw(1);
    segment.set_state(Protocol::ProtoSegmentState::Running);
    segment.set_buildcompletetimemillisec(1000);
    // One quarter turn swaps the sides: width 3 and length 5 become 5 by 3.
    EXPECT_EQ(UChunk2(5, 3), GetRotatedSize(segment));
    // The message does hold a completion time, but it counts only while the building is under
    // construction.
    EXPECT_EQ(std::nullopt, GetBuildCompleteTime(segment));
    segment.set_state(Protocol::Constructing);
    EXPECT_EQ(UtcTime(1000), GetBuildCompleteTime(segment));
    EXPECT_EQ(std::nullopt, GetLastCollectTime(segment));
}

TEST(Wire, CutsTheCentreOfAVillageToMetres) {
    Protocol::ProtoVillageBase village;
    village.set_centerchunkcoordx(2.5f);
    village.set_centerchunkcoordz(-0.05f);
    // A chunk is 12 metres, so 2.5 gives 30. The other coordinate is -0.6 metres, which is cut
    // towards zero; rounding or flooring would give -1.
    EXPECT_EQ(CMeter2(30, 0), GetCenterMeter(village));
    EXPECT_EQ(std::nullopt, GetSignatureSegmentGuid(village));
    EXPECT_EQ(std::nullopt, GetOwner(village));
}

TEST(Wire, KeepsTheStepsOfABlueprint) {
    const BlockNode tree(BlockKey(7), BlockCoord3(-3, 5, 2)), lamp(BlockKey(1), BlockCoord3(1, 1, 1));
    // The middle step has no blocks and one coordinate is negative; both must survive the round
    // trip.
    const BuildingBlueprint blueprint{"", {{{tree, lamp}, false}, {{}, true}, {{tree}, true}}};
    EXPECT_EQ(blueprint, Unmarshal(Marshal(blueprint)));
}

TEST(Wire, KeepsWhatAPipoWears) {
    PipoCostumeAppearance appearance{.SkinColorFashionKey = PipoFashionKey(1)};
    appearance.MouthFashionKey = PipoFashionKey(4);
    appearance.CoatItemKey = CostumeItemKey(9);
    const PipoCostumeAppearance read = Unmarshal(Marshal(appearance));
    EXPECT_EQ(PipoFashionKey(4), read.MouthFashionKey.Value());
    // A fashion key that was not set reads as 0, whereas an item that is not worn has no value at
    // all.
    EXPECT_EQ(PipoFashionKey(0), read.EyeFashionKey.Value());
    EXPECT_EQ(CostumeItemKey(9), read.CoatItemKey.Value());
    EXPECT_FALSE(read.TopItemKey.HasValue());
}

TEST(Wire, KnowsRobotsAndErrorsByTheirTexts) {
    EXPECT_TRUE(IsRobot("@!@ROBOT-7"));
    // The mark has to stand at the very start and in capitals.
    EXPECT_FALSE(IsRobot("x@!@ROBOT-7"));
    EXPECT_FALSE(IsRobot("@!@robot-7"));
    EXPECT_EQ("20005", ParseIntErrorId("SVR_ERROR_20005_DEPRECATED_PATCH_DATA_VERSION"));
    // A text without a number gives an empty id, not an error.
    EXPECT_EQ("", ParseIntErrorId("UNAVAILABLE"));
}

TEST(UserSummaries, FillWhatTheMessageLacks) {
    // Braces again, since parentheses would make this the declaration of a function.
    const UserInfoRecord empty{Protocol::ProtoUserInfo()};
    EXPECT_EQ(UserInfoRecord(), empty);

    Protocol::ProtoUserInfo info;
    info.mutable_simpleuser()->set_name("Bo");
    info.mutable_simpleuser()->set_serialtag(42);
    info.mutable_simpleuser()->set_creatorgrade("Gold");
    // Calling the mutable accessor is enough to mark the field as present, so even an empty
    // appearance gives the user a Mypo.
    info.mutable_mypoappearance();
    // The tag is padded to six digits, but a longer one, as below, is not cut.
    EXPECT_EQ("Bo#000042", UserInfoRecord(info).ToNameAndSerialTag());
    EXPECT_EQ(CreatorGrade::Gold, UserInfoRecord(info).User.CreatorGrade);
    EXPECT_TRUE(UserInfoRecord(info).Mypo);
    EXPECT_EQ("Bo#1234567",
              SimpleUserRecord(Mid(), "Bo", Level::One, SerialTag(1234567), CreatorGrade::None, CreatorExp())
                  .ToNameAndSerialTag());
}

}
