/*
 * Fills the player's account records from server messages and names the fields by which the user
 * and creator records are described. Names pass through RichTextHelper::AsWritten on the way in.
 */
#include "Model/Records/Players/AccountRecords.h"

#include "Base/Types/JsonConvertWrap.h"
#include "Data/Texts/RichTextHelper.h"
#include "Engine/Records/Record.h"
#include "Model/Records/Wire/Users.h"
#include "Protocol/Entities/User.pb.h"

namespace Nimb::Model {

// Delegates to the constructor with single values, which packs the grade and experience into the
// nested Creator.
UserRecord::UserRecord(const Protocol::ProtoSimpleUser& user)
    : UserRecord(GetMid(user), RichTextHelper::AsWritten(user.name()), GetLevel(user), GetSerialTag(user),
                 GetVeskMasterLevel(user), GetCreatorGrade(user), GetCreatorExp(user)) {}

std::string UserRecord::ToString() const { return JsonConvertWrap::SerializePretty(*this); }

void UserRecord::Describe(Record<UserRecord>& record) {
    using Self = UserRecord;
    // Creator is listed as a single field; its own Describe below names what is inside it.
    record.Fields<&Self::Mid, &Self::Name, &Self::Level, &Self::SerialTag, &Self::VeskMasterLevel, &Self::Creator>();
}

void CreatorSimpleRecord::Describe(Record<CreatorSimpleRecord>& record) {
    using Self = CreatorSimpleRecord;
    record.Fields<&Self::Grade, &Self::Exp>();
}

MiscRecord::MiscRecord(const Protocol::ProtoMiscInfos& infos)
    : LastBlockPieceCollectTime(infos.lastresidencecollecttimemillisec()),
      HasFreeNicknameChange(infos.isusernamefirstchangefree()) {}

}
