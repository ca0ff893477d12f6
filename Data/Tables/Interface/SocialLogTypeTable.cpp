/*
 * Declares the columns of the social log rows, where only the key carries rules, and registers
 * their table as Social_LogType.
 */
#include "Data/Tables/Interface/SocialLogTypeTable.h"

namespace Nimb::Data {

void SocialLogTypeInfo::Describe(Record<SocialLogTypeInfo>& record) {
    using Self = SocialLogTypeInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Fields<&Self::SocialEventType, &Self::IconAsset, &Self::LogText>();
}

const RegisterTable<SocialLogTypeTable> registeredSocialLogTypeTable("Social_LogType");

}
