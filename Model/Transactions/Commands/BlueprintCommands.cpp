/*
 * Turns blueprint messages into commands that own their data. Item and published blueprints become
 * new shared records, while the drawing itself goes through Unmarshal into a BuildingBlueprint.
 * The list constructors walk their message once and keep its order, so an empty message gives a
 * command with an empty list.
 */
#include "Model/Transactions/Commands/BlueprintCommands.h"

#include "Model/Records/Wire/Blueprints.h"
#include "Protocol/Entities/Blueprint.pb.h"

namespace Nimb::Model {

// The message carries plain ints; each becomes a BlockKey, without a check for duplicates here.
UnlockBlockCommand::UnlockBlockCommand(const google::protobuf::RepeatedField<int>& keys) {
    for (const int key : keys) UnlockedBlockKeys.emplace_back(key);
}

// The info is used twice: for the record and, through its blueprint, for the drawing. Model:: is
// needed because the member hides the type of the same name.
AddBlueprintItemCommand::AddBlueprintItemCommand(const Protocol::ProtoBlueprintItem& item,
                                                 const Protocol::ProtoSimpleBlueprintInfo& info, BlueprintSource source)
    : BlueprintItemRecord(std::make_shared<Model::BlueprintItemRecord>(item, info, source)),
      BuildingBlueprint(Unmarshal(info.blueprint())) {}

// There is no item message for a reward, so the guid comes from the caller and the record is made
// without a source.
AddRewardBlueprintItemCommand::AddRewardBlueprintItemCommand(BlueprintItemGuid guid,
                                                             const Protocol::ProtoSimpleBlueprintInfo& info,
                                                             Base::BlueprintPresetKey presetKey)
    : BlueprintItemRecord(std::make_shared<Model::BlueprintItemRecord>(guid, info)),
      BuildingBlueprint(Unmarshal(info.blueprint())),
      BlueprintPresetKey(presetKey) {}

AddPublishedBlueprintCommand::AddPublishedBlueprintCommand(const Protocol::ProtoSaleBlueprintSimpleInfo& info)
    : PublishedBlueprintRecord(std::make_shared<Model::PublishedBlueprintRecord>(info)) {}
AddPublishedBlueprintCommand::AddPublishedBlueprintCommand(const Protocol::ProtoSimpleBlueprintInfo& info)
    : PublishedBlueprintRecord(std::make_shared<Model::PublishedBlueprintRecord>(info)) {}

AddStructureModelRecordCommand::AddStructureModelRecordCommand(
    const ProtoList<Protocol::ProtoBlueprintRankInfo2>& infos) {
    for (const auto& info : infos) {
        // Pairs the guid, read from its byte form, with the unmarshalled drawing, so neither
        // refers to the message afterwards.
        BuildingBlueprintList.emplace_back(BlueprintGuid::FromByteString(info.blueprintguidbytes()),
                                           Unmarshal(info.blueprint()));
    }
}

AddStructureModelRecordCommand::AddStructureModelRecordCommand(
    const ProtoList<Protocol::ProtoCustomMagazineBlueprintInfo>& infos) {
    for (const auto& info : infos) {
        // The same pair as above, but guid and drawing lie one level deeper, in baseinfo.
        BuildingBlueprintList.emplace_back(BlueprintGuid::FromByteString(info.baseinfo().blueprintguidbytes()),
                                           Unmarshal(info.baseinfo().blueprint()));
    }
}

UpdateCustomMagazineCategoryInfoCommand::UpdateCustomMagazineCategoryInfoCommand(
    const ProtoList<Protocol::ProtoCustomMagazineCategoryInfo>& messages) {
    for (const auto& message : messages) Infos.emplace_back(message);
}

}
