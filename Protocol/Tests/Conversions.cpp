/*
 * Checks how messages and enums of the protocol become the game's own types: currencies, request
 * flags, map sources, rewards and cell owners. The tests build messages by hand and compare whole
 * results, including order. Values that cannot be converted have to throw, apart from those that
 * the reward list passes over.
 */
#include "Protocol/Conversions.h"

#include <gmock/gmock.h>

#include "Engine/Core/Errors.h"
#include "Protocol/CellSimple.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"
#include "Protocol/Entities/MultiMode.pb.h"
#include "Protocol/Rewards.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Protocol {

using namespace Engine;
using namespace Base;
using testing::ElementsAre;

TEST(Conversions, GoByNamesAndNotByNumbers) {
    // The numbers 0 to 6 are compared by name and sent there and back; 7 is the first number that
    // has to be refused.
    for (int i = 0; i < 7; ++i) {
        const auto currency = static_cast<CurrencyType>(i);
        EXPECT_EQ(EnumName(currency), ProtoCurrencyType_Name(ToProtoCurrencyType(currency)));
        EXPECT_EQ(currency, ToCurrencyType(ToProtoCurrencyType(currency)));
    }
    EXPECT_THROW(ToCurrencyType(static_cast<ProtoCurrencyType>(7)), ArgumentOutOfRangeException);

    using enum GetUserInfoReqKindFlag;
    EXPECT_THAT(ToProtoGetUserInfoReqKindList(All),
                ElementsAre(SimpleUser, ProtoGetUserInfoReqKind::Mypo, HomeAddress));
    // A combination becomes one list entry for each flag, in a fixed order. The singular
    // conversion below has no single value for a combination and throws.
    EXPECT_THAT(ToProtoGetUserInfoReqKindList(User | Address), ElementsAre(SimpleUser, HomeAddress));
    EXPECT_THROW(ToProtoGetUserInfoReqKind(All), ArgumentOutOfRangeException);
}

TEST(Conversions, KeepWhereAMapComesFrom) {
    constexpr const char* guid = "01234567-89ab-cdef-0123-456789abcdef";
    EXPECT_EQ(ProtoCreateMultiModePlayMapSource_CopyFromPreset, ToProto(PlayMapCreateSource::LoadPreset));
    // The detail is read according to the source. A copied map needs a guid, so "Race" is refused
    // there, while a preset takes it as a plain name.
    EXPECT_EQ(guid, FromProto(ProtoCreateMultiModePlayMapSource_CopyFromMap, guid).SourceDetail);
    EXPECT_EQ("Race", FromProto(ProtoCreateMultiModePlayMapSource_CopyFromPreset, "Race").SourceDetail);
    // The way back is not exact: a map from Admin counts as New.
    EXPECT_EQ(PlayMapCreateSource::New, FromProto(ProtoCreateMultiModePlayMapSource_Admin, "").Source);
    EXPECT_THROW(FromProto(ProtoCreateMultiModePlayMapSource_CopyFromMap, "Race"), FormatException);
}

TEST(Conversions, ListWhatWasReceived) {
    ProtoItemUpdateResult result;
    const auto addCurrency = [&](ProtoCurrencyType type, int amount) {
        auto& update = *result.add_currencyupdateresult();
        update.set_currencytype(type);
        update.mutable_updateresult()->set_acquireamount(amount);
    };
    // The item lists have different message types with the same two setters, hence the auto
    // pointer.
    const auto addItem = [](auto* update, int key, int amount) {
        update->set_itemkey(key);
        update->set_acquireamount(amount);
    };
    EXPECT_TRUE(Parse(result).IsEmpty());
    // The lists are filled in nearly the reverse of the expected order, which shows that the order
    // comes from Parse and not from the filling.
    result.add_perkpipoaddresults()->set_perkpipokey(4);
    // Setting even a zero creates the submessage, so Parse sees it as present and lists a gain of
    // 0.
    result.mutable_veskmasterexpupdateresult()->set_afteraccumulatedexp(0);
    result.add_unlockedblockkeylist(7);
    // Block 7 also stands in the unlocked list, so it is expected twice: 3 from this update and 1
    // from the unlocking.
    addItem(result.add_specialblockitemupdateresults(), 7, 3);
    addItem(result.add_mannequinblockitemupdateresults(), 8, 1);
    addItem(result.add_costumeitemupdateresults(), 9, 0);
    // The type stays unset and so reads as 0, which is expected as MultiPlayToken.
    result.add_timecurrencyupdateresults()->set_acquireamount(2);
    addCurrency(ProtoCurrencyType::BlockPiece, 50);
    addCurrency(ProtoCurrencyType::Crystal, 0);
    // One that only newer programs know.
    addCurrency(static_cast<ProtoCurrencyType>(99), 0);
    EXPECT_THAT(
        Parse(result).Iterate(),
        ElementsAre(RewardPair(ItemCurrencyType::BlockPiece, 50), RewardPair(TimeCurrencyType::MultiPlayToken, 2),
                    RewardPair(BlockKey(8), 1), RewardPair(BlockKey(7), 3), RewardPair(BlockKey(7), 1),
                    RewardPair(MiscItemType::VeskMasterExp, 0), RewardPair(PerkKey(4), 1)));
}

TEST(Conversions, FindWhoOwnsACell) {
    ProtoGetCellsRes response;
    const auto addCell = [&](const char* id, int village) {
        response.add_cells()->set_id(id);
        response.mutable_cells()->rbegin()->set_villageid(village);
    };
    const auto addVillage = [&](int id, const char* owner) {
        response.add_villagebaseinfos()->set_id(id);
        response.mutable_villagebaseinfos()->rbegin()->set_ownermid(owner);
    };
    addCell("3_4_-5", 0);
    // Villages are added below in another order than the cells name them, so a match by position
    // instead of id would fail.
    addCell("3_4_6", 12);
    addCell("3_4_7", 11);
    addVillage(11, "ann");
    addVillage(12, "");
    response.add_simpleusers()->set_mid("ann");
    std::vector<CellSimple> cells;
    CellSimple::FromCellList(response, WorldId(1), cells);
    ASSERT_EQ(3, cells.size());
    // "3_4_-5" is taken apart as island 3 and the cell at 4, -5.
    EXPECT_EQ(CellAddress(WorldId(1), IslandId(std::int64_t{3}), {4, -5}), cells[0].CellAddress);
    // Village id 0 means no village, and an empty owner id means a village without owner. Both
    // give null and no error.
    EXPECT_EQ(nullptr, cells[0].Village);
    EXPECT_EQ(12, cells[1].Village->id());
    EXPECT_EQ(nullptr, cells[1].Owner);
    EXPECT_EQ("ann", cells[2].Owner->mid());

    // The village still names ann, but no user of that id comes with the answer any more. That is
    // an error, unlike an empty owner.
    response.clear_simpleusers();
    EXPECT_THROW(CellSimple::FromCellList(response, WorldId(1), cells), InvalidOperationException);
}

}
