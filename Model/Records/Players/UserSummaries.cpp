/*
 * Converts between server messages and the short player records. The message helpers pull out
 * single values, which the constructors pass on to one another, and both profile types share one
 * template.
 */
#include "Model/Records/Players/UserSummaries.h"

#include <fmt/format.h>

#include "Data/Texts/RichTextHelper.h"
#include "Model/Records/Wire/Users.h"
#include "Model/Records/Wire/Villages.h"
#include "Protocol/Entities/Profile.pb.h"

namespace Nimb::Model {

namespace {

// A template, so that one body serves two message types by the field names they have in common.
template <class Profile>
UserInfoRecord SummarizeProfile(const Profile& profile) {
    // No home level or address is taken from a profile, so the level is zero and the address below
    // is empty.
    SimpleUserRecord user(Mid(profile.mid()), RichTextHelper::AsWritten(profile.username()), Level::Zero,
                          SerialTag(profile.serialtag()), GetCreatorGrade(profile.creatorgrade()),
                          CreatorExp(profile.creatorexp()));
    return {std::move(user), HomeAddress(), GetAppearance(profile)};
}

}

SimpleUserRecord::SimpleUserRecord(const Protocol::ProtoSimpleUser& user)
    : SimpleUserRecord(GetMid(user), RichTextHelper::AsWritten(user.name()), GetLevel(user), GetSerialTag(user),
                       GetCreatorGrade(user), GetCreatorExp(user)) {
    // Set in the body, because a constructor that delegates cannot initialize members itself.
    VeskMasterLevel = GetVeskMasterLevel(user);
}

// Pads with zeros to at least six digits: 42 becomes "#000042", while 1234567 keeps its seven.
std::string SimpleUserRecord::ToNameAndSerialTag() const { return fmt::format("{}#{:06}", Name, SerialTag.GetValue()); }

HomeAddress::HomeAddress(const Protocol::ProtoHomeAddress& address)
    : HomeAddress(GetWorldId(address), GetGuid(address)) {}

UserInfoRecord::UserInfoRecord(const Protocol::ProtoUserInfo& info)
    : Address(info.homeaddress()), Mypo(GetAppearance(info)) {
    // Without this check, a missing user would be built from an empty default message instead of
    // staying a default record.
    if (info.has_simpleuser()) User = SimpleUserRecord(info.simpleuser());
}

CreatorSimpleRecord::CreatorSimpleRecord(const Protocol::ProtoSimpleUser& user)
    : CreatorSimpleRecord(GetCreatorGrade(user), GetCreatorExp(user)) {}

// Carries four values; the creator's grade and experience and the master level are not sent, so a
// round trip loses them.
Protocol::ProtoSimpleUser Marshal(const SimpleUserRecord& user) {
    Protocol::ProtoSimpleUser message;
    message.set_homelevel(user.Level.GetValue());
    message.set_mid(user.Mid.Text());
    message.set_name(user.Name);
    message.set_serialtag(user.SerialTag.GetValue());
    return message;
}

UserInfoRecord ToUserInfoRecord(const Protocol::ProtoProfileTypeB& profile) { return SummarizeProfile(profile); }
UserInfoRecord ToUserInfoRecord(const Protocol::ProtoProfileTypeC& profile) { return SummarizeProfile(profile); }

}
