#include "Data/Tables/Blocks/BlockDetailInfo.h"

#include <limits>

#include "Data/Tables/Table.h"

namespace Nimb::Data {

BlockDetailInfo BlockDetailInfo::CreateErrorInfo(Base::BlockKey key) {
    BlockDetailInfo info;
    info.Key = key;
    info.TemplateKey = ErrorFieldBuilder::ErrorField("TemplateKey", key);
    info.Category = BlockCategoryKey(ErrorFieldBuilder::ErrorField("Category", key));
    info.ArtAsset = ErrorFieldBuilder::ErrorField("ArtAsset", key);
    info.SortBy = std::numeric_limits<int>::max();
    info.AltBlockKey = Base::BlockKey::Error;
    info.Grade = BlockGrade::Normal;
    info.CodeName = "ERROR";
    return info;
}

void BlockDetailInfo::InitAcquisitionGuide() {
    for (AcquisitionGuideEntry& entry : AcquisitionGuide) {
        if (entry.Type == AcquisitionGuideType::DynamicBlockMachine) entry.Value = Key.ToString();
    }
}

void BlockDetailInfo::Describe(Record<BlockDetailInfo>& record) {
    using Info = BlockDetailInfo;
    const ValidationCondition isSpecial = Where("Grade", "!=", -1);
    record.Field("Key", &Info::Key).With(TV::PositiveNum(), TV::Key(), TV::Required());
    record.Field("TemplateKey", &Info::TemplateKey).With(TV::Required());
    record.Field("Category", &Info::Category).With(TV::TableKeyRef<BlockCategoryTable>(), TV::Required());
    record.Field("IsEmissive", &Info::IsEmissive);
    record.Field("IsSoundIncluded", &Info::IsSoundIncluded);
    record.Field("SortBy", &Info::SortBy).With(TV::Required(), TV::GreaterThanOrEqual(0));
    record.Field("ArtAsset", &Info::ArtAsset).With(TV::BlockAssetBundle(), TV::Required());
    record.Field("RoamingModeArtAsset", &Info::RoamingModeArtAsset).With(TV::CataloguedTemplate());
    record.Field("ControlModeArtAsset", &Info::ControlModeArtAsset).With(TV::CataloguedTemplate());
    record.Field("BlockGachaResultArtAsset", &Info::BlockGachaResultArtAsset).With(TV::CataloguedTemplate());
    record.Field("CustomColliderKey", &Info::CustomColliderKey).With(TV::CataloguedTemplate());
    record.Field("Verts", &Info::Verts);
    record.Field("IsWallPart", &Info::IsWallPart);
    record.Field("IsMannequin", &Info::IsMannequin);
    record.Field("IsMembership", &Info::IsMembership);
    record.Field("ShowOutlineWhenSelect", &Info::ShowOutlineWhenSelect);
    record.Field("IsColorVariant", &Info::IsColorVariant);
    record.Field("ShowTemplateArea", &Info::ShowTemplateArea);
    record.Field("Existable", &Info::Existable).With(TV::Required());
    record.Field("Unlockable", &Info::Unlockable).With(TV::Required());
    record.Field("AltBlockKey", &Info::AltBlockKey)
        .With(TV::TableKeyRef<BlockDetailTable>(), TV::RequiredIf(isSpecial));
    record.Field("BlockPiecePrice", &Info::BlockPiecePrice).With(TV::PositiveNum(), TV::Required());
    record.Field("BlockMileagePrice", &Info::BlockMileagePrice).With(TV::Required(), TV::PositiveNumIf(isSpecial));
    record.Field("SeasonBlockMileagePrice", &Info::SeasonBlockMileagePrice).With(TV::Required());
    record.Field("Grade", &Info::Grade).With(TV::Required());
    record.Field("Name", &Info::Name);
    record.Field("Desc", &Info::Desc);
    record.Field("AcquisitionGuide", &Info::AcquisitionGuide);
    record.Field("ColorKey", &Info::ColorKey)
        .With(TV::TableKeyRef<BlockColorTable>(), TV::RequiredIf(Where("IsColorVariant", "==", true)));
    record.Field("CodeName", &Info::CodeName)
        .With(TV::AllowedChar(CharCategory::Letter | CharCategory::Number),
              TV::RequiredIf(Where("ExistableAndUnlockable", "==", true)), TV::Unique());
    record.Field("AcquireBlockMileageAmountByGift", &Info::AcquireBlockMileageAmountByGift)
        .With(TV::PositiveNumIf(isSpecial));
    record.AfterReading<&Info::InitAcquisitionGuide>();
}

}
