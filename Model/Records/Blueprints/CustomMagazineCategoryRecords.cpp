/*
 * Builds the record of a magazine category from the server's message. All the work is in the
 * initialiser list: plain values are copied, JSON texts are parsed, and the numbers for type and
 * button size become enums. The two converters fall back to a usual value instead of throwing, so
 * a category with a newer look still gets a record.
 */
#include "Model/Records/Blueprints/CustomMagazineCategoryRecords.h"

#include "Data/Tables/Blueprints/BlueprintMagazineTables.h"
#include "Engine/Records/Json.h"
#include "Protocol/Entities/Blueprint.pb.h"

namespace Nimb::Model {

namespace {

// Categories without a header or a season leave those texts out.
template <class T>
T ReadUnlessEmpty(const std::string& json) {
    // An empty string never reaches Json::Read; the result is then a default-constructed T.
    return json.empty() ? T() : Json::Read<T>(json);
}

}

// The GUID has no such way out as the texts: an empty one goes to Guid::Parse as it is.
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
      CategoryTitle(ReadUnlessEmpty<SelfLocalizedText>(info.categorytitlejsonstr())),
      CategoryDescription(ReadUnlessEmpty<SelfLocalizedText>(info.categorydescriptionjsonstr())),
      HeaderImageUrl(info.headerimageurl()),
      HeaderTitle(ReadUnlessEmpty<SelfLocalizedText>(info.headertitlejsonstr())),
      HeaderDescription(ReadUnlessEmpty<SelfLocalizedText>(info.headerdescriptionjsonstr())),
      MidForProfile(info.midforprofile()),
      SeasonKey(info.seasonkey()),
      AcquisitionGuide(ReadUnlessEmpty<Base::AcquisitionGuide>(info.acquisitionguidejsonstr())) {}

CustomMagazineCategoryType CustomMagazineCategoryInfoRecord::ConvertToType(int type) {
    // The enum's underlying type is int, so any int may be cast first and checked afterwards.
    const auto converted = static_cast<CustomMagazineCategoryType>(type);
    // Default is 0 and HeadTextWithSeason 4, so 4 is kept while 5 and -1 become Default. A type
    // added after the last one needs this bound moved.
    const bool isKnown =
        CustomMagazineCategoryType::Default <= converted && converted <= CustomMagazineCategoryType::HeadTextWithSeason;
    return isKnown ? converted : CustomMagazineCategoryType::Default;
}

CategoryButtonSize CustomMagazineCategoryInfoRecord::ConvertToButtonSize(int size) {
    // Compared with the protocol's own constant, so the client's enum may be numbered differently.
    return size == Protocol::ProtoCustomMagazineCategoryInfo::Half ? CategoryButtonSize::Half
                                                                   : CategoryButtonSize::Normal;
}

}
