/*
 * Turns blueprint messages from the server, and presets from the game's tables, into records. Each
 * constructor copies one shape of input into the shared BlueprintRecord fields, and what it does
 * not set keeps its default. Names from messages pass through RichTextHelper::AsWritten, while a
 * preset's name is taken as given. An unknown source or state in a message throws out of the
 * constructor, so no record comes of it.
 */
#include "Model/Records/Blueprints/BlueprintRecord.h"

#include "Base/Records/BuildingBlueprint.h"
#include "Data/Texts/RichTextHelper.h"
#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"
#include "Model/Records/Wire/Blueprints.h"
#include "Protocol/Entities/Blueprint.pb.h"

namespace Nimb::Model {

// Fills only what the item message holds. The building, the likes and the source are left to the
// two constructors that delegate here.
BlueprintItemRecord::BlueprintItemRecord(const Protocol::ProtoBlueprintItem& item)
    : ItemGuid(BlueprintItemGuid::FromByteString(item.itemguidbytes())) {
    Guid = BlueprintGuid::FromByteString(item.blueprintinfoguidbytes());
    CreatedTime = UtcTime(item.createtimemillisec());
    Name = RichTextHelper::AsWritten(item.blueprintname());
    Grade = item.grade();
}

BlueprintItemRecord::BlueprintItemRecord(const Protocol::ProtoBlueprintItem& item,
                                         const Protocol::ProtoBlueprintSortingInfo& sorting)
    : BlueprintItemRecord(item) {
    // Set in the body, since a constructor that delegates may not initialise members itself.
    BuildingKey = Base::BuildingKey(sorting.buildingkey());
    LikeCount = sorting.likecount();
    BlueprintSource = GetSource(sorting.blueprintsource());
}

BlueprintItemRecord::BlueprintItemRecord(const Protocol::ProtoBlueprintItem& item,
                                         const Protocol::ProtoSimpleBlueprintInfo& info, Data::BlueprintSource source)
    : BlueprintItemRecord(item) {
    BuildingKey = Base::BuildingKey(info.buildingkey());
    LikeCount = info.likecount();
    // The caller decides the source here; the one in info is not read.
    BlueprintSource = source;
}

// Needs no item message: the caller gives the GUID of the copy and info supplies the rest, its
// source included.
BlueprintItemRecord::BlueprintItemRecord(BlueprintItemGuid itemGuid, const Protocol::ProtoSimpleBlueprintInfo& info)
    : ItemGuid(itemGuid), BlueprintSource(GetSource(info.blueprintsource())) {
    Guid = BlueprintGuid::FromByteString(info.blueprintguidbytes());
    CreatedTime = UtcTime(info.createtimemillisec());
    Name = RichTextHelper::AsWritten(info.blueprintname());
    Grade = info.grade();
    BuildingKey = Base::BuildingKey(info.buildingkey());
    LikeCount = info.likecount();
}

PublishedBlueprintRecord::PublishedBlueprintRecord(const Protocol::ProtoSaleBlueprintSimpleInfo& info) {
    Guid = BlueprintGuid::FromByteString(info.blueprintguidbytes());
    BuildingKey = Base::BuildingKey(info.buildingkey());
    Name = RichTextHelper::AsWritten(info.blueprintname());
    OriginMakerMid = Mid(info.ownermid());
    // This message counts in seconds, others in milliseconds: 1700000000 here is the same moment
    // as 1700000000000 given to UtcTime.
    CreatedTime = UtcSeconds(info.createunixtimesec());
    MaxBlockHeight = static_cast<float>(info.maxblockheight());
    // Fills the counts and the grade by the same path as later refreshes.
    Update(info);
}

PublishedBlueprintRecord::PublishedBlueprintRecord(const Protocol::ProtoSimpleBlueprintInfo& info)
    : State(Unmarshal(info.blueprintstate())) {
    Guid = BlueprintGuid::FromByteString(info.blueprintguidbytes());
    BuildingKey = Base::BuildingKey(info.buildingkey());
    Name = RichTextHelper::AsWritten(info.blueprintname());
    OriginMakerMid = Mid(info.ownermid());
    CreatedTime = UtcTime(info.createtimemillisec());
    Grade = info.grade();
    LikeCount = info.likecount();
    // The height is worked out from the structure, so the whole design is unpacked for each record
    // made this way.
    MaxBlockHeight = SegmentRoughHeightCalculator::Calculate(Unmarshal(info.blueprint()).GetStructure());
}

// RefreshBlueprintAsync calls this on records already held, so whoever shares the pointer sees the
// new counts. Name, building and height stay as they were.
void PublishedBlueprintRecord::Update(const Protocol::ProtoSaleBlueprintSimpleInfo& info) {
    LikeCount = info.likecount();
    PurchasedCount = info.buycount();
    Grade = info.grade();
}

MagazineBlueprintRecord::MagazineBlueprintRecord(std::optional<BlueprintMagazineCategoryKey> category,
                                                 const Protocol::ProtoBlueprintRankInfo2& info, BlueprintType type,
                                                 float maxBlockHeight)
    : OriginMaker(info.userinfo()), _type(type) {
    Guid = BlueprintGuid::FromByteString(info.blueprintguidbytes());
    BuildingKey = Base::BuildingKey(info.buildingkey());
    Name = RichTextHelper::AsWritten(info.blueprintname());
    // OriginMaker is ready by now, as members are initialised before the body runs.
    OriginMakerMid = OriginMaker.User.Mid;
    CreatedTime = UtcSeconds(info.createunixtimesec());
    Grade = info.grade();
    MaxBlockHeight = maxBlockHeight;
    LikeCount = info.likecount();
    CategoryKey = category;
}

// All that is read lies in the nested rank info, so this only unwraps it.
MagazineBlueprintRecord::MagazineBlueprintRecord(std::optional<BlueprintMagazineCategoryKey> category,
                                                 const Protocol::ProtoCustomMagazineBlueprintInfo& info,
                                                 BlueprintType type, float maxBlockHeight)
    : MagazineBlueprintRecord(category, info.baseinfo(), type, maxBlockHeight) {}

// The maker, the creation time and the likes keep their defaults, as nothing here sets them.
PresetBlueprintRecord::PresetBlueprintRecord(BlueprintMagazineCategoryKey category, const BlueprintPresetInfo& preset,
                                             std::string name, float maxBlockHeight)
    : MagazineBlueprintRecord(BlueprintType::Preset),
      PresetKey(preset.Key),
      BlueprintSource(BlueprintPresetTable::GetSource(preset.CreatorType)),
      BlockPiecePrice(preset.BlockPiecePrice) {
    Guid = BlueprintGuid(Engine::Guid::New());
    BuildingKey = preset.AttractionBuildingKey;
    Name = std::move(name);
    Grade = preset.BlueprintGrade;
    MaxBlockHeight = maxBlockHeight;
    CategoryKey = category;
}

}
