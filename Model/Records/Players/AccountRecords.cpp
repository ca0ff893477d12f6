#include "Model/Records/Players/AccountRecords.h"

#include "Base/Types/JsonConvertWrap.h"
#include "Engine/Records/Record.h"
#include "Model/Records/Wire/Users.h"
#include "Protocol/Entities/User.pb.h"

namespace Nimb::Model {

UserRecord::UserRecord(const Protocol::ProtoSimpleUser& user)
    : UserRecord(GetMid(user), user.name(), GetLevel(user), GetSerialTag(user), GetVeskMasterLevel(user),
                 GetCreatorGrade(user), GetCreatorExp(user)) {}

std::string UserRecord::ToString() const { return JsonConvertWrap::SerializePretty(*this); }

void UserRecord::Describe(Record<UserRecord>& record) {
    record.Field("Mid", &UserRecord::Mid);
    record.Field("Name", &UserRecord::Name);
    record.Field("Level", &UserRecord::Level);
    record.Field("SerialTag", &UserRecord::SerialTag);
    record.Field("VeskMasterLevel", &UserRecord::VeskMasterLevel);
    record.Field("Creator", &UserRecord::Creator);
}

void CreatorSimpleRecord::Describe(Record<CreatorSimpleRecord>& record) {
    record.Field("Grade", &CreatorSimpleRecord::Grade);
    record.Field("Exp", &CreatorSimpleRecord::Exp);
}

MiscRecord::MiscRecord(const Protocol::ProtoMiscInfos& infos)
    : LastBlockPieceCollectTime(infos.lastresidencecollecttimemillisec()),
      HasFreeNicknameChange(infos.isusernamefirstchangefree()) {}

}
