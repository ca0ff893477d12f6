/*
 * Holds the compiled schema against fixed expectations, since the server reads the same messages.
 * Descriptors from protobuf's generated pool give the totals and the declarations of single
 * fields; other tests compare the serialised bytes and the JSON text. The files are found through
 * a relative path, so the tests have to run in the directory that contains Protocol.
 */
#include <google/protobuf/descriptor.h>
#include <google/protobuf/util/json_util.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "Protocol/Entities/Segment.pb.h"
#include "Protocol/Fwd.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Protocol {

namespace {

using google::protobuf::Descriptor;
using google::protobuf::DescriptorPool;
using google::protobuf::FieldDescriptor;
using google::protobuf::FileDescriptor;

struct Counts {
    int Files = 0;
    int Messages = 0;
    int Fields = 0;
    int Enums = 0;
    int Services = 0;
    int Methods = 0;

    bool operator==(const Counts&) const = default;
};

// Goes down into nested messages, whose fields and enums count as well. Protobuf also lists the
// entry types of map fields as nested messages.
void Add(Counts& counts, const Descriptor& message) {
    ++counts.Messages;
    counts.Fields += message.field_count();
    counts.Enums += message.enum_type_count();
    for (int i = 0; i < message.nested_type_count(); ++i) Add(counts, *message.nested_type(i));
}

// Imports are not followed, so the walk over the directories counts each file once.
void Add(Counts& counts, const FileDescriptor& file) {
    ++counts.Files;
    counts.Enums += file.enum_type_count();
    counts.Services += file.service_count();
    for (int i = 0; i < file.message_type_count(); ++i) Add(counts, *file.message_type(i));
    for (int i = 0; i < file.service_count(); ++i) counts.Methods += file.service(i)->method_count();
}

// An unknown message or number gives an empty text and no failure. The table below uses this to
// state that a number is free, as 3 in ProtoUserResources. DebugString ends with a line break,
// hence the "\n" in the expected texts.
std::string Declaration(const std::string& message, int number) {
    const auto* type = DescriptorPool::generated_pool()->FindMessageTypeByName("Protocol.Protobuf." + message);
    const auto* field = type ? type->FindFieldByNumber(number) : nullptr;
    return field ? field->DebugString() : "";
}

// Takes ints because values above 0x7F, such as 0xAC, may not fit a char in a braced list.
std::string Bytes(std::initializer_list<int> bytes) { return {bytes.begin(), bytes.end()}; }

}

TEST(Schema, IsComplete) {
    Counts counts;
    for (const std::string folder : {"Entities", "Services"}) {
        for (const auto& entry : std::filesystem::directory_iterator("Protocol/" + folder)) {
            const auto name = folder + "/" + entry.path().filename().string();
            // The pool knows a file by its path below Protocol. The result is null for one that is
            // not built into the program, so a stray file in the folder fails here too.
            const auto* file = DescriptorPool::generated_pool()->FindFileByName(name);
            ASSERT_TRUE(file) << name;
            Add(counts, *file);
        }
    }
    // In the order of the members: files, messages, fields, enums, services, methods. A change of
    // the schema has to change these numbers too.
    EXPECT_EQ(counts, (Counts{65, 1077, 2500, 67, 9, 542}));
}

// Names that look like slips, numbers that leave gaps or change their order: the server has them exactly so.
TEST(Schema, KeepsItsOddFields) {
    const struct {
        std::string Message;
        int Number;
        std::string Declaration;
    } fields[] = {
        {"ProtoUnlockVeskPassLevelByCrystalRes", 2, ".Protocol.Protobuf.ProtoItemUpdateResult ItemUpateResult = 2;\n"},
        {"ProtoGetLimitedBuyLogListByStoreRes", 1,
         "repeated .Protocol.Protobuf.ProtoItemStoreLimitedBuyLog temStoreLimitedBuyLogList = 1;\n"},
        {"ProtoAllKickIgnoreInfo", 3, "int64 RegsiterUnixTime = 3;\n"},
        {"ProtoReceiveAllBlueprintRewardRes", 2, "int64 finalCreatorAccumulatedExp = 2;\n"},
        {"ProtoProfileTypeCList", 2, "repeated .Protocol.Protobuf.ProtoProfileTypeC ProfileList = 2;\n"},
        {"ProtoUserResources", 3, ""},
        {"ProtoUserResources", 4, "int64 BlockPiece = 4;\n"},
        {"ProtoStepClearBlockEditTutorialReq", 4, "bytes SegmentGuidBytes = 4;\n"},
        {"ProtoDeliveryCenterSlotInfo", 7, "int32 PriceBlockPiece = 7;\n"},
        {"ProtoCityRatingInfo2", 2, "int32 RatingScore = 2;\n"},
        {"ProtoSetVeskPassExpReq", 2, "int32 VeskPassKey = 2;\n"},
        {"ProtoSaleBlueprintSimpleInfo", 8, "int32 CreateUnixTimeSec = 8;\n"},
        {"ProtoMannequinPlaceInfo", 2, "optional int32 PerkPipoKey = 2;\n"},
        {"ProtoGmToolShopBuildingInfo", 7,
         "repeated .Protocol.Protobuf.ProtoGmToolShopBuildingInfo.ProtoPerkPipo PerkPipoList = 7;\n"},
    };
    // Compares the whole declaration, so a change of type, label, name or number is noticed.
    for (const auto& field : fields) EXPECT_EQ(Declaration(field.Message, field.Number), field.Declaration);
}

TEST(Schema, WritesPresentZerosAndHeightLast) {
    ProtoMannequinPlaceInfo info;
    info.set_mannequinblockkey(300);
    // The field is optional, so a zero that was set is present and gets written, as 0x10 0x00.
    info.set_perkpipokey(0);
    info.mutable_pos()->set_x(1);
    info.mutable_pos()->set_z(2);
    info.mutable_pos()->set_y(3);
    // Fields are written by number and not in the order of the setters. The key 300 takes two
    // bytes, its lower seven bits first: 44 + 128 = 0xAC, then 2. In the position z has number 2
    // and y number 3.
    EXPECT_EQ(info.SerializeAsString(),
              Bytes({0x08, 0xAC, 0x02, 0x10, 0x00, 0x1A, 0x06, 0x08, 0x01, 0x10, 0x02, 0x18, 0x03}));
}

TEST(Schema, ReadsListsInBothFormsAndKeepsUnknownFields) {
    ProtoStepClearBlockEditTutorialRes response;
    // Field 4 comes first as a single value, 5, and then as a packed run of three bytes with 6 and
    // 300. Field 6 is not known to this message. Writing joins the values into one packed run of
    // four bytes and puts the unknown field after it.
    ASSERT_TRUE(response.ParseFromString(Bytes({0x20, 0x05, 0x22, 0x03, 0x06, 0xAC, 0x02, 0x30, 0x01})));
    EXPECT_EQ(response.SerializeAsString(), Bytes({0x22, 0x04, 0x05, 0x06, 0xAC, 0x02, 0x30, 0x01}));
}

TEST(Schema, ShowsFieldsUnderTheirNames) {
    ProtoSegmentProductionInfo info;
    info.set_lastupdatetimemillisec(5);
    std::string text;
    ASSERT_TRUE(google::protobuf::util::MessageToJsonString(info, &text).ok());
    // The name keeps its capital first letter, and protobuf's JSON puts 64-bit integers in quotes.
    EXPECT_EQ(text, R"({"LastUpdateTimeMilliSec":"5"})");
}

}
