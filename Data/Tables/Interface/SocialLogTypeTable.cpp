#include "Data/Tables/Interface/SocialLogTypeTable.h"

namespace Nimb::Data {

void SocialLogTypeInfo::Describe(Record<SocialLogTypeInfo>& record) {
    record.Field<&SocialLogTypeInfo::Key>().With(TV::Key(), TV::Required());
    record.Field<&SocialLogTypeInfo::SocialEventType>();
    record.Field<&SocialLogTypeInfo::IconAsset>();
    record.Field<&SocialLogTypeInfo::LogText>();
}

const RegisterTable<SocialLogTypeTable> registeredSocialLogTypeTable("Social_LogType");

}
