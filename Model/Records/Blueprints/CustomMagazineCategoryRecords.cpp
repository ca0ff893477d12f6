#include "Model/Records/Blueprints/CustomMagazineCategoryRecords.h"

#include "Data/Tables/Blueprints/BlueprintMagazineTables.h"
#include "Engine/Records/Json.h"
#include "Protocol/Entities/Blueprint.pb.h"

namespace Nimb::Model {

CustomMagazineCategoryInfoRecord::CustomMagazineCategoryInfoRecord(
    const Protocol::ProtoCustomMagazineCategoryInfo& info)
    : CategoryGuid(Guid::Parse(info.categoryguid())),
      Version(info.version()),
      SortOrder(info.sortorder()),
      Count(info.blueprintscount()),
      StartDateMilliSec(info.startdatemillisec()),
      EndDateMilliSec(info.enddatemillisec()),
      Type(ConvertToType(info.type())),
      ButtonSize(ConvertToButtonSize(info.buttonsize())),
      ButtonImageUrl(info.buttonimageurl()),
      CategoryTitle(SelfLocalizedText::Deserialize(info.categorytitlejsonstr())),
      CategoryDescription(SelfLocalizedText::Deserialize(info.categorydescriptionjsonstr())),
      HeaderImageUrl(info.headerimageurl()),
      HeaderTitle(SelfLocalizedText::Deserialize(info.headertitlejsonstr())),
      HeaderDescription(SelfLocalizedText::Deserialize(info.headerdescriptionjsonstr())),
      MidForProfile(info.midforprofile()),
      SeasonKey(info.seasonkey()),
      AcquisitionGuide(Json::Read<Base::AcquisitionGuide>(info.acquisitionguidejsonstr())) {}

CustomMagazineCategoryType CustomMagazineCategoryInfoRecord::ConvertToType(int type) {
    const auto converted = static_cast<CustomMagazineCategoryType>(type);
    const bool isKnown =
        CustomMagazineCategoryType::Default <= converted && converted <= CustomMagazineCategoryType::HeadTextWithSeason;
    return isKnown ? converted : CustomMagazineCategoryType::Default;
}

CategoryButtonSize CustomMagazineCategoryInfoRecord::ConvertToButtonSize(int size) {
    return size == Protocol::ProtoCustomMagazineCategoryInfo::Half ? CategoryButtonSize::Half
                                                                   : CategoryButtonSize::Normal;
}

}
