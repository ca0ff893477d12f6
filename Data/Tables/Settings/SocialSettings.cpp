/*
 * Binds two settings records to their fields and rules, registers them by name, and answers
 * lookups by grade or player from the vectors that the records hold.
 */
#include "Data/Tables/Settings/SocialSettings.h"

#include <algorithm>

#include "Data/Tables/TableRules.h"

namespace Nimb::Data {

// S takes index 3, A 2, B 1 and any other grade 0. With three texts, A gets the last one and S
// throws; with an empty list every grade throws. The result refers into the vector, so it must not
// outlive the settings.
const TextKey& SocialSettings::GetBlockGiftLogFeedbackDesc(BlockGrade blockGrade) const {
    std::size_t index = 0;
    switch (blockGrade) {
        case BlockGrade::S: index = 3; break;
        case BlockGrade::A: index = 2; break;
        case BlockGrade::B: index = 1; break;
        default: break;
    }
    if (index < BlockGiftLogFeedbackDesc.size()) return BlockGiftLogFeedbackDesc[index];
    throw IndexOutOfRangeException("BlockGiftLogFeedbackDesc " + std::to_string(index));
}

void SocialSettings::Describe(Record<SocialSettings>& record) {
    using Self = SocialSettings;
    record.Field<&Self::SummaryGetIntervalSec>().With(TV::Required());
    record.Field<&Self::FollowRequestRowCount>().With(TV::Required());
    // No rule is set on the list here, so its length is checked on lookup instead.
    record.Fields<&Self::BlockGiftLogFeedbackDesc>();
    record.Field<&Self::LogDeleteAfterReceiveSec>().With(TV::PositiveNum(), TV::Required());
}

bool UserListSettings::IsDeveloper(Mid mid) const { return std::ranges::find(Developer, mid) != Developer.end(); }

// A developer passes without being entered in User as well.
bool UserListSettings::IsValid(Mid mid) const { return std::ranges::find(User, mid) != User.end() || IsDeveloper(mid); }

void UserListSettings::Describe(Record<UserListSettings>& record) {
    using Self = UserListSettings;
    record.Fields<&Self::User, &Self::Developer>();
}

// Nothing refers to these objects by name; their work is done by their constructors while static
// objects are set up.
const RegisterSettingsRecord<UserListSettings> registeredUserListSettings("UserList");
const RegisterSettingsRecord<SocialSettings> registeredSocialSettings("Social_Setting");

}
