/*
 * Makes the row that stands in for an unknown block, ties dynamic machine guides to their block,
 * and lists the rules for block rows. Several rules depend on other fields of the same row, above
 * all on the grade.
 */
#include "Data/Tables/Blocks/BlockDetailInfo.h"

#include <limits>

#include "Data/Tables/Table.h"

namespace Nimb::Data {

BlockDetailInfo BlockDetailInfo::CreateErrorInfo(Base::BlockKey key) {
    // Existable and Unlockable stay false, and the icon is the common one from the constructor.
    BlockDetailInfo info;
    info.Key = key;
    info.TemplateKey = ErrorFieldBuilder::ErrorField("TemplateKey", key);
    info.Category = BlockCategoryKey(ErrorFieldBuilder::ErrorField("Category", key));
    info.ArtAsset = ErrorFieldBuilder::ErrorField("ArtAsset", key);
    // The highest int puts the row last in an ascending sort.
    info.SortBy = std::numeric_limits<int>::max();
    info.AltBlockKey = Base::BlockKey::Error;
    // Has to be set, since an untouched Grade is 0, which is none of the enum's values.
    info.Grade = BlockGrade::Normal;
    info.CodeName = "ERROR";
    return info;
}

void BlockDetailInfo::InitAcquisitionGuide() {
    for (AcquisitionGuideEntry& entry : AcquisitionGuide) {
        // Replaces any value the row had, so Key has to be set before. Entries of other types keep
        // theirs.
        if (entry.Type == AcquisitionGuideType::DynamicBlockMachine) entry.Value = Key.ToString();
    }
}

void BlockDetailInfo::Describe(Record<BlockDetailInfo>& record) {
    using Info = BlockDetailInfo;
    // Normal is -1, so the condition holds for the grades S to C, which are 1 to 4.
    const ValidationCondition isSpecial = Where("Grade", "!=", -1);
    record.Field<&Info::Key>().With(TV::PositiveNum(), TV::Key(), TV::Required());
    record.Field<&Info::TemplateKey>().With(TV::Required());
    record.Field<&Info::Category>().With(TV::TableKeyRef<BlockCategoryTable>(), TV::Required());
    record.Fields<&Info::IsEmissive, &Info::IsSoundIncluded>();
    record.Field<&Info::SortBy>().With(TV::Required(), TV::GreaterThanOrEqual(0));
    record.Field<&Info::ArtAsset>().With(TV::BlockAssetBundle(), TV::Required());
    record.Field<&Info::RoamingModeArtAsset>().With(TV::CataloguedTemplate());
    record.Field<&Info::ControlModeArtAsset>().With(TV::CataloguedTemplate());
    record.Field<&Info::BlockGachaResultArtAsset>().With(TV::CataloguedTemplate());
    record.Field<&Info::CustomColliderKey>().With(TV::CataloguedTemplate());
    record.Fields<&Info::Verts, &Info::IsWallPart, &Info::IsMannequin, &Info::IsMembership,
                  &Info::ShowOutlineWhenSelect, &Info::IsColorVariant, &Info::ShowTemplateArea>();
    record.Field<&Info::Existable>().With(TV::Required());
    record.Field<&Info::Unlockable>().With(TV::Required());
    record.Field<&Info::AltBlockKey>().With(TV::TableKeyRef<BlockDetailTable>(), TV::RequiredIf(isSpecial));
    record.Field<&Info::BlockPiecePrice>().With(TV::PositiveNum(), TV::Required());
    // Zero is fine for a normal block, while a special one has to cost more than that.
    record.Field<&Info::BlockMileagePrice>().With(TV::Required(), TV::PositiveNumIf(isSpecial));
    record.Field<&Info::SeasonBlockMileagePrice>().With(TV::Required());
    record.Field<&Info::Grade>().With(TV::Required());
    record.Fields<&Info::Name, &Info::Desc, &Info::AcquisitionGuide>();
    record.Field<&Info::ColorKey>().With(TV::TableKeyRef<BlockColorTable>(),
                                         TV::RequiredIf(Where("IsColorVariant", "==", true)));
    // A block that lacks either flag may go without a code name.
    record.Field<&Info::CodeName>().With(TV::AllowedChar(CharCategory::Letter | CharCategory::Number),
                                         TV::RequiredIf(Where("ExistableAndUnlockable", "==", true)), TV::Unique());
    record.Field<&Info::AcquireBlockMileageAmountByGift>().With(TV::PositiveNumIf(isSpecial));
}

}
