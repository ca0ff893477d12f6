/*
 * Pairs each kind of social log entry with an event type, an icon and a text, in a table of such
 * rows.
 */
#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

enum class SocialEventType {
    VisitMyCity,
    LikeMyCity,
    FollowMe,
    LikeMyBlueprint,
    BuyMyBlueprint,
    TopCitySelectedInCityRating,
};

struct SocialLogTypeInfo {
    SocialLogTypeKey Key;
    /* Inside the struct the field's name hides the enum of the same name, so the type is written
       with Data::. */
    Data::SocialEventType SocialEventType = Data::SocialEventType::VisitMyCity;
    std::string IconAsset;
    TextKey LogText;

    static void Describe(Record<SocialLogTypeInfo>& record);
};

class SocialLogTypeTable : public SimpleKeyValueTable<SocialLogTypeTable, SocialLogTypeInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
};

}
