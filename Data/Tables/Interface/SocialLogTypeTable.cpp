#include "Data/Tables/Interface/SocialLogTypeTable.h"

namespace Nimb::Data {

void SocialLogTypeInfo::Describe(Record<SocialLogTypeInfo>& record) {
    record.Field("Key", &SocialLogTypeInfo::Key).With(TV::Key(), TV::Required());
    record.Field("SocialEventType", &SocialLogTypeInfo::SocialEventType);
    record.Field("IconAsset", &SocialLogTypeInfo::IconAsset);
    record.Field("LogText", &SocialLogTypeInfo::LogText);
}

const RegisterTable<SocialLogTypeTable> registeredSocialLogTypeTable(121, "Social_LogType");

}
